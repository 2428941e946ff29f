/*
 * Fills one row of a chat list with a line's sender and text, both in the colour of its kind, and
 * answers a touch on it. SetChatData stores what OnClickSelectChat needs later: the kind, whether
 * the row belongs to the small chat, and who whispered. The touch then goes through UIInGame to
 * its UIInGameChat, and does nothing while either is missing.
 */
#include "ui/hud/chat/UIChatItem.h"

#include "core/ChatKind.h"
#include "engine/scene/Description.h"
#include "engine/ui/Label.h"
#include "engine/ui/TextLayout.h"
#include "engine/ui/TouchArea.h"
#include "rules/Colours.h"
#include "ui/framework/Widgets.h"
#include "ui/hud/UIInGame.h"
#include "ui/hud/chat/UIInGameChat.h"

using namespace UtilitySetting;

DESCRIBE(UIChatItem, Component, UserChatNickNameLabel, UserChatContentLabel, UserNickNameCollider, OnClickSelectChat);

Color UIChatItem::getCurrChatTypeColor(int32_t chatType) {
    switch (chatType) {
    case ChatKind::System:
    case ChatKind::Alarm:
        return Colours::Yellow;
    case ChatKind::Talk:
    case ChatKind::Normal:
        return Colours::White;
    case ChatKind::Whisper:
        return Color::Bytes(255, 84, 148);
    case ChatKind::Party:
        return Color::Bytes(65, 226, 116);
    case ChatKind::Guild:
        return Color::Bytes(159, 255, 116);
    case ChatKind::Broadcast:
        return {1, 0, 1};
    default:
        return {0, 0, 0, 0};
    }
}

void UIChatItem::SetChatData(int32_t itemIndex, const std::string& userNickName, const std::string& userChat,
                             int32_t chatType, bool isSmallChat) {
    CurrItemIndex = itemIndex;
    currChatType = chatType;
    isCurrSmallChatITem = isSmallChat;
    // A line of another kind leaves an older name here. OnClickSelectChat reads it only while the
    // kind is Whisper, and then it has been set together with that kind.
    if (chatType == ChatKind::Whisper)
        responNick = userNickName;
    setUserNickName(userNickName, chatType);
    setUserChat(userChat, chatType);
}

void UIChatItem::setUserNickName(const std::string& userNickName, int32_t chatType) {
    SET_LABEL(UserChatNickNameLabel, userNickName.empty() ? "" : " [" + engine::AsWritten(userNickName) + "]",
              getCurrChatTypeColor(chatType));
}

void UIChatItem::setUserChat(const std::string& userChat, int32_t chatType) {
    SET_LABEL(UserChatContentLabel, engine::AsWritten(userChat), getCurrChatTypeColor(chatType));
}

void UIChatItem::Reset() {
    // The kind becomes -1 before the labels are set, so that getCurrChatTypeColor falls to its
    // default and gives a colour with alpha 0.
    CurrItemIndex = currChatType = -1;
    setUserNickName("", currChatType);
    setUserChat("", currChatType);
}

void UIChatItem::setEnableUserNickNameCollider(bool isActive) {
    SET_ENABLE_BOXCOLLIDER(isActive, UserNickNameCollider);
}

void UIChatItem::OnClickSelectChat() {
    const Ref<UIInGame> hud = UIInGame::Instance();
    if (!hud || !hud->UIIngameChat)
        return;
    if (currChatType == ChatKind::Whisper && isCurrSmallChatITem)
        hud->UIIngameChat->OnChatWisper(responNick);
    else
        hud->UIIngameChat->OnClickChatDetaile();
}
