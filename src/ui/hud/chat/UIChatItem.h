#pragma once

#include "engine/Engine.h"

#include <string>

/// A line of the chat as a row of a list.
class UIChatItem : public Component {
public:
    Ref<Label> UserChatNickNameLabel, UserChatContentLabel;
    Ref<TouchArea> UserNickNameCollider;
    int32_t CurrItemIndex = -1; // the line; -1 for none
    int32_t currChatType = -1;

    void SetChatData(int32_t itemIndex, const std::string& userNickName, const std::string& userChat, int32_t chatType,
                     bool isSmallChat);
    void Reset();
    void setEnableUserNickNameCollider(bool isActive);
    /// Answers a whisper of the small chat; anything else opens the chat's window.
    void OnClickSelectChat();

    /// Black that does not show for kinds without one.
    static Color getCurrChatTypeColor(int32_t chatType);

    static void Describe(Description& d);

private:
    void setUserNickName(const std::string& userNickName, int32_t chatType);
    void setUserChat(const std::string& userChat, int32_t chatType);

    bool isCurrSmallChatITem = false;
    std::string responNick; // who whispered
};
