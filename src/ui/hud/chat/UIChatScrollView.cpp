/*
 * Keeps the latest chat lines and shows them as rows of a UIListView, which calls back for their
 * number and for the content of a row. Initialize has to come first: until then there is no list,
 * and received lines are dropped. Lines to send go to the network through AddListViewItem.
 */
#include "ui/hud/chat/UIChatScrollView.h"

#include "core/ChatKind.h"
#include "engine/scene/Description.h"
#include "net/S02_NETWORK_OBJECT.h"
#include "ui/hud/chat/UIChatItem.h"

DESCRIBE(UIChatScrollView, Component, ListView);

void UIChatScrollView::Initialize() {
    chatList.emplace();
    ListView.OnUpdateItem = std::bind_front(&UIChatScrollView::OnUpdateItem, this);
    ListView.OnGetItemCount = [this] { return OnGetItemCount(); };
    ListView.Init(0);
}

void UIChatScrollView::AddListViewItem(int32_t type, const std::string& nickName, const std::string& message) {
    if (Network().T_CHAT(type, message, nickName) == 1 && type == ChatKind::Whisper)
        ReceiveChat(type, nickName, message);
}

void UIChatScrollView::ReceiveChat(int32_t chatType, const std::string& userNickName, const std::string& message) {
    if (!chatList)
        return;
    chatList->push_back({chatType, userNickName, message});
    if (int32_t(chatList->size()) > maxChatItemIndex)
        chatList->erase(chatList->begin());
    ListView.SetFocus(int32_t(chatList->size()) - 1);
    ListView.Refresh();
}

void UIChatScrollView::ClearChatList() {
    if (chatList)
        chatList->clear();
    ListView.Reset();
}

const chat* UIChatScrollView::GetChatData(int32_t idx) const {
    return chatList && idx >= 0 && idx < std::ssize(*chatList) ? &(*chatList)[idx] : nullptr;
}

void UIChatScrollView::OnUpdateItem(int32_t index, const Ref<SceneObject>& row) {
    // The row stays as it was if the list is of a type outside this range or has no line at the
    // index.
    const bool shows = ListView.E_UI_DetilType >= E_UI_DETAIL_TYPE::E_CHAT_SYSTEM &&
                       ListView.E_UI_DetilType <= E_UI_DETAIL_TYPE::E_CHAT_SHOUT;
    const Ref<UIChatItem> item = shows ? row->Get<UIChatItem>() : nullptr;
    if (const chat* line = GetChatData(index); item && line)
        item->SetChatData(index, line->Nick, line->Message, line->Type, false);
}
