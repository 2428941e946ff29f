/*
 * Decides whether a chat line may go out, and bans the character for a time after too many
 * repetitions. Ask is the question before sending; Said must follow once the line is out, since it
 * alone records what the next line is compared with. A repetition goes from Ask to Warn, and from
 * there to Ban at the third. Ban stores start, length and count in the settings, and
 * SetBatChatInfo reads them back for the current character.
 */
#include "rules/ChatRepetition.h"

#include "core/S01_GLOBAL_OBJECT.h"
#include "core/VDStringTable.h"
#include "engine/base/Clock.h"
#include "engine/device/Settings.h"
#include "records/G_AVATAR_INFO.h"
#include "rules/CurrentCharacter.h"

#include <algorithm>
#include <charconv>

using namespace engine;

namespace {

constexpr double SoonAgain = 10; // seconds
constexpr int32_t MostRepetitions = 3, ShortestBan = 30, LongestBan = 3600;

// The current character's name is part of the key, so the character must be known before
// SetBatChatInfo runs.
std::string OwnKey(std::string_view key) {
    return Format("{0}_{1}", key, UtilitySetting::GET_CURRENT_AVATAR().mAvatarName);
}

std::string BanTimeKey() {
    return OwnKey("CHAT_BAN_TIME");
}

std::string BanCountKey() {
    return OwnKey("CHAT_BAN_COUNT");
}

std::string BanSecondsKey() {
    return OwnKey("CHAT_BAN_FOR_SECOND");
}

std::string RemainingTime(double seconds) {
    constexpr int32_t minute = 60;
    const auto whole = int32_t(seconds);
    return whole < minute ? VDStringTable::Get(10347, whole)
                          : VDStringTable::Get(10510, whole / minute, whole % minute);
}

} // namespace

void ChatRepetition::SetBatChatInfo() {
    const StoredValues& stored = Settings();
    const std::string start = stored.Text(BanTimeKey());
    // If the stored text is empty or no number, from_chars leaves the ticks as they were.
    std::from_chars(start.data(), start.data() + start.size(), chatBanTime.ticks);
    if (const int32_t count = stored.Int(BanCountKey()); count > 0)
        currBanCount = count;
    if (const int32_t seconds = stored.Int(BanSecondsKey()); seconds > 0)
        chatBanForSecond = std::min(seconds, LongestBan);
    isChatBan = (LocalNow() - chatBanTime).TotalSeconds() <= chatBanForSecond;
}

ChatRepetition::Answer ChatRepetition::Ask(const std::string& line) {
    const DateTime now = LocalNow();
    if (StillBanned(now))
        return Answer::Wait;
    if (line != prevChatMsg)
        return Answer::MaySay;
    prevChatTime = std::min(prevChatTime, now); // a clock set back must not forbid it longer
    // A repetition within 10 seconds is refused but not counted towards a ban; later ones go to
    // Warn.
    if ((now - prevChatTime).TotalSeconds() <= SoonAgain)
        Global().SHOW_MESSAGE_1(10512);
    else
        Warn(now);
    return Answer::SaidAlready;
}

void ChatRepetition::Said(const std::string& line) {
    sameChatCount = 0;
    prevChatTime = LocalNow();
    prevChatMsg = line;
}

bool ChatRepetition::StillBanned(DateTime now) {
    if (!isChatBan)
        return false;
    chatBanTime = std::min(chatBanTime, now); // a clock set back must not make it longer
    const double remaining = chatBanForSecond - (now - chatBanTime).TotalSeconds();
    if (remaining >= 0) {
        Global().SHOW_MESSAGE_1(10511, RemainingTime(remaining));
        return true;
    }
    // The last line is forgotten with the ban, so the line that led to it may be said again.
    isChatBan = false;
    prevChatMsg.clear();
    return false;
}

void ChatRepetition::Warn(DateTime now) {
    // Starts the 10 seconds anew, so the next repetition counts only after another pause.
    prevChatTime = now;
    if (++sameChatCount < MostRepetitions)
        return Global().SHOW_MESSAGE_1(10514, sameChatCount);
    Ban(now);
    // Shows the count of 3 and sets it to 0 in one go, so warnings begin afresh after the ban.
    Global().SHOW_MESSAGE_1(10513, std::exchange(sameChatCount, 0));
}

void ChatRepetition::Ban(DateTime now) {
    isChatBan = true;
    chatBanTime = now;
    chatBanForSecond = ShortestBan;
    // Doubles once for each earlier ban: 30, 60, 120 seconds and so on. With a count of 7 it
    // reaches 3840, is cut to 3600, and the count returns to 0, so the ban after that is 30 again.
    // Stopping at LongestBan also keeps a large stored count from overflowing the number.
    for (int32_t i = 0; i < currBanCount && chatBanForSecond < LongestBan; ++i)
        chatBanForSecond *= 2;
    ++currBanCount;
    if (chatBanForSecond >= LongestBan) {
        chatBanForSecond = LongestBan;
        currBanCount = 0;
    }
    StoredValues& stored = Settings();
    const StoredValues::Together once(stored);
    stored.Set(BanTimeKey(), std::to_string(now.ticks));
    stored.Set(BanCountKey(), currBanCount);
    stored.Set(BanSecondsKey(), chatBanForSecond);
}
