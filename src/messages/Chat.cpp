/*
 * Sorts incoming chat lines by kind: fireworks go to the scene, broadcasts to a popup, the rest to
 * the chat window. Whispers first have to pass the player's own choice of who may write to him. A
 * line comes in one of two encodings, and both handlers share the same path. If a whisper is
 * turned down, its sender gets a refusal in the encoding he used.
 */
#include "core/ChatKind.h"
#include "core/Notices.h"
#include "core/OptionData.h"
#include "core/S01_GLOBAL_OBJECT.h"
#include "engine/base/Text.h"
#include "net/S02_NETWORK_OBJECT.h"
#include "records/G_AVATAR_INFO.h"
#include "records/G_GUILD_INFO.h"
#include "rules/CurrentCharacter.h"
#include "ui/hud/UIInGame.h"
#include "ui/hud/chat/ChatSoFar.h"
#include "ui/hud/chat/UIInGameChat.h"
#include "world/InGameManager.h"

#include <algorithm>

using namespace engine;

namespace {

struct ChatLine {
    int32_t kind;
    std::string sender, text;
};

template <class Width> ChatLine ReadLine(wire::WireReader& message, Width width) {
    const auto kind = message.Read<int32_t>();
    const std::string sender = message.Read(wire::Text(21));
    return {kind, sender, message.Read(width)};
}

/// Whether the player lets this one whisper to him. Whom he has written to may answer.
bool Welcomes(const std::string& sender) {
    constexpr int32_t friendsOnly = 1, nobody = 2;
    // Comes before the player's choice, so someone he has written to gets through even when he
    // admits nobody. This lookup ignores case; the lists of friends and guild members below need
    // the exact spelling.
    if (LastChat().writtenTo.contains(ToLower(sender)))
        return true;
    const int32_t choice = OptionData::Instance().OptionSetting.ReceiveJoinWisperRequest;
    const auto knows = [&](const Array<std::string>& names) { return std::ranges::find(names, sender) != names.end(); };
    // Choice 1 admits friends and guild members, 2 nobody, and any other value everybody.
    return choice == friendsOnly
               ? knows(UtilitySetting::GET_CURRENT_AVATAR().mFriendInfo) || knows(Global().mG_GUILD_INFO.mMemberName)
               : choice != nobody;
}

/// False when it is a whisper that the player does not want.
bool Take(const ChatLine& line) {
    constexpr int32_t broadcastStyle = 10_notice;
    if (line.kind == ChatKind::Firework) {
        if (const Ref<InGameManager> play = InGameManager::Instance())
            play->LoadSingleEffectFirecracker(line.sender, line.text);
    } else if (line.kind == ChatKind::Broadcast) {
        Global().SHOW_BROADCAST_MESSAGE_BY_STRING_POPUP(broadcastStyle, line.text);
    } else if (line.kind == ChatKind::Whisper && !Welcomes(line.sender)) {
        return false;
    } else if (const Ref<UIInGame> hud = Network().UI_InGame; hud && hud->UIIngameChat) {
        // Without a chat window the line is lost but still counts as taken, so no refusal goes
        // out.
        hud->UIIngameChat->ReceieveChat(line.kind, line.sender, line.text);
    }
    return true;
}

} // namespace

void S02_NETWORK_OBJECT::R_CHAT_INFO(wire::WireReader& message) {
    const ChatLine line = ReadLine(message, wire::Text(101));
    // The refusal has no text; its kind and the name of the sender say enough.
    if (!Take(line))
        T_CHAT(ChatKind::Refused, "", line.sender);
}

void S02_NETWORK_OBJECT::R_CHAT_INFO_UNICODE(wire::WireReader& message) {
    const ChatLine line = ReadLine(message, wire::Utf16Text(202));
    if (!Take(line))
        T_CHAT_UNICODE(ChatKind::Refused, "", line.sender);
}
