/*
 * Tests a scrolling chat list whose rows are made from stored lines. The fixture builds the list
 * on top of the common chat fixture, so a line sent or a row tapped here acts on the same window,
 * strip and server. Lines go in through the list, and the tests read both the stored data and the
 * visible rows.
 */
#include "ui/hud/chat/UIChatScrollView.h"

#include "engine/scene/Stage.h"
#include "engine/ui/Panel.h"
#include "tests/ui/hud/chat/ChatTest.h"
#include "ui/hud/chat/UIChatItem.h"

using namespace engine;

namespace {

class ChatListTest : public ChatTest {
protected:
    ChatListTest() {
        SceneObject& container = Create("list");
        container.Add<Panel>().SetBaseClip({0, 0, 420, 300});
        lines.ListView.m_ItemList = container;
        lines.ListView.E_UI_DetilType = E_UI_DETAIL_TYPE::E_CHAT_GENERAL;
        // A line that comes before Initialize is dropped: the first test finds no row for it.
        lines.ReceiveChat(ChatKind::Normal, "Joe", "too early");
        lines.Initialize();
    }
    Ref<UIChatItem> Row(int32_t index) const {
        const Ref<SceneObject> row = lines.ListView.GetItem(index);
        return row && row->Active() ? row->Get<UIChatItem>() : nullptr;
    }

    UIChatScrollView& lines = Create("chat").Add<UIChatScrollView>();
};

TEST_F(ChatListTest, ShowsTheLastHundredLines) {
    EXPECT_FALSE(Row(0));
    // These are 101 lines, 0 to 100, so the oldest falls out: index 0 holds "1", index 98 the
    // alliance line "99" and index 99 "100".
    for (int i = 0; i <= 100; ++i)
        lines.ReceiveChat(i == 99 ? ChatKind::Alliance : ChatKind::Guild, "Joe", std::to_string(i));
    // Three seconds of frames pass before the last rows are looked up.
    for (int i = 0; i < 90; ++i)
        RunFrame(1 / 30.f);
    ASSERT_EQ(lines.GetChatList()->size(), 100u);
    EXPECT_EQ(lines.GetChatData(0)->Message, "1");
    ASSERT_TRUE(Row(99) && Row(98));
    EXPECT_EQ(Row(99)->UserChatContentLabel->Text(), "100");
    EXPECT_EQ(Row(99)->UserChatNickNameLabel->Text(), " [Joe]");
    EXPECT_EQ(ToBytes(Row(99)->UserChatContentLabel->Tint()), 0x9FFF74FFu);
    EXPECT_EQ(Row(98)->UserChatContentLabel->Tint().a, 0);
    lines.ClearChatList();
    EXPECT_FALSE(Row(0));
}

TEST_F(ChatListTest, ATapAnswersOrOpensTheWindow) {
    lines.ReceiveChat(ChatKind::Whisper, "Joe", "psst");
    const Ref<UIChatItem> row = Row(0);
    ASSERT_TRUE(row);
    row->OnClickSelectChat();
    EXPECT_TRUE(strip.IsOpenUIChat());
    EXPECT_EQ(window->currChattingType, 0);
    // With the last argument true a tap answers the sender; the row as received only opened the
    // window.
    row->SetChatData(0, "Joe", "psst", ChatKind::Whisper, true);
    row->OnClickSelectChat();
    EXPECT_EQ(window->currChattingType, 4);
    EXPECT_EQ(window->InputNickName->Value(), "Joe");
}

TEST_F(ChatListTest, ShowsTheOwnWhisperOnceItIsSent) {
    net.mWaitForPacketResult = true;
    lines.AddListViewItem(ChatKind::Whisper, "Joe", "psst");
    EXPECT_TRUE(lines.GetChatList()->empty());
    net.mWaitForPacketResult = false;
    lines.AddListViewItem(ChatKind::Whisper, "Joe", "psst");
    lines.AddListViewItem(ChatKind::Normal, "", "hello");
    // Only the whisper is added here. The normal line is sent as well, but not listed on sending.
    EXPECT_EQ(lines.GetChatList()->size(), 1u);
    EXPECT_EQ(Heard(2).size(), 2u);
}

} // namespace
