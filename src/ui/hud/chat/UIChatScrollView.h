#pragma once

#include "ui/framework/lists/UIListView.h"

#include <optional>
#include <string>
#include <vector>

/// A line of the chat.
struct chat {
    int32_t Type = 0;
    std::string Nick, Message;
};

struct CHATDATA {
    int32_t Index = 0;
};

/// The latest lines of the chat as rows that can be touched.
class UIChatScrollView : public Component {
public:
    UIListView ListView;
    int32_t maxChatItemIndex = 100;

    void Initialize();
    /// Sends a line. An own whisper shows once it is on its way: nobody sends it back.
    void AddListViewItem(int32_t type, const std::string& nickName, const std::string& message);
    /// Nothing before Initialize.
    void ReceiveChat(int32_t chatType, const std::string& userNickName, const std::string& message);
    void ClearChatList();
    void ResetFresh() { ListView.Refresh(); }

    /// The oldest first; none before Initialize.
    const std::optional<std::vector<chat>>& GetChatList() const { return chatList; }
    /// Null for a place without a line.
    const chat* GetChatData(int32_t idx) const;

    static void Describe(Description& d);

private:
    void OnUpdateItem(int32_t index, const Ref<SceneObject>& row);
    int32_t OnGetItemCount() const { return chatList ? int32_t(chatList->size()) : 0; }

    std::optional<std::vector<chat>> chatList;
};
