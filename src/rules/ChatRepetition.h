#pragma once

#include "engine/base/DateTime.h"

#include <cstdint>
#include <string>

namespace UtilitySetting {

constexpr int32_t MAX_CHAT_LENGTH = 50; // of a line

} // namespace UtilitySetting

/// Keeps the player from saying one thing again and again: who goes on in spite of warnings is silent for a while,
/// longer each time. That holds for the character, even after a new start.
class ChatRepetition {
public:
    enum class Answer { MaySay, Wait, SaidAlready };

    /// Takes up what is stored for the current character.
    void SetBatChatInfo();
    /// Tells the player why not.
    Answer Ask(const std::string& line);
    /// Only what went out can be repeated.
    void Said(const std::string& line);

private:
    bool StillBanned(engine::DateTime now);
    void Warn(engine::DateTime now);
    void Ban(engine::DateTime now);

    engine::DateTime prevChatTime;
    std::string prevChatMsg;
    int32_t sameChatCount = 0;
    engine::DateTime chatBanTime;
    bool isChatBan = false;
    int32_t currBanCount = 0; // decides how long the next one is
    int32_t chatBanForSecond = 0;
};
