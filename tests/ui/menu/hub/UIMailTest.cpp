/*
 * Checks the mail window against a mailbox that the tests hold and send as the server would. Put
 * and Initialize change the mailbox, and Reload delivers it whole, which is when the window
 * rebuilds its list and goes on with receiving. Asked then tells which mail was requested and for
 * which bag slot. Real time runs with the frames, so time limits and the pause between refreshes
 * can be checked without waiting.
 */
#include "ui/menu/hub/UIMail.h"

#include "core/VDLocalization.h"
#include "core/VDStringTable.h"
#include "data/ITEM_DATA.h"
#include "data/S03_DATA_OBJECT.h"
#include "engine/base/Clock.h"
#include "engine/ui/Button.h"
#include "engine/ui/Label.h"
#include "engine/ui/ScrollView.h"
#include "engine/ui/WrappingRows.h"
#include "records/CopyOf.h"
#include "records/G_MEMBER_INFO.h"
#include "rules/InventorySearch.h"
#include "tests/ui/hud/PlayScreenTest.h"

using namespace engine;

namespace {

class UIMailTest : public PlayScreenTest {
protected:
    enum Message { Look = 80, Take = 81, Box = 128, Taken = 129 };
    enum Item { Jewel = 2080, Chest = 2004, Pill = 36 };

    UIMailTest() {
        TieRealTimeToFrames(true);
        // Put stamps its mails with the same second, 1000, so the seconds given there are the time
        // a mail has left.
        SetUtc(DateTime::FromUnix(1000));
        VDLocalization::RESetup();
        character.mAvatarName = "Me";
        Enter();
    }
    UIMail& Open() {
        const Ref<SceneObject> made = AssetLoad::CreateUIPrefabLoad("UIMail");
        made->Attach(root);
        UIMail& mail = *made->Get<UIMail>();
        mail.Init();
        Frames(0.1f);
        // Drops what opening the window has sent and ends the wait for its answer, so that a test
        // starts with nothing outstanding.
        Asked(0);
        return mail;
    }
    void Put(int32_t place, int32_t item, int32_t seconds = 600, const std::string& receiver = "Me",
             const std::string& sender = "[GM_REWARD]", const std::string& title = "") {
        MAILBOX_FACTOR& mail = account.mMailboxInfo[place];
        mail.mSender = sender;
        mail.mTitle = title;
        mail.mReceiver = receiver;
        mail.mSendTime = 1000;
        mail.mLimitTime = seconds;
        mail.mItemIndex = item;
        mail.mItemDuplication = 1;
    }
    void Reload() { Receive(Box, 0, account); }

    // The server's copy of the mailbox; the window sees a change here after the next Reload.
    G_MEMBER_INFO account = Fresh<G_MEMBER_INFO>();
};

TEST_F(UIMailTest, ShowsWhatIsForTheCharacterAndStillThere) {
    const UIMail& mail = Open();
    EXPECT_TRUE(mail.EmptyMailObj->Active());
    Put(1, Jewel, 600, "Other");
    Put(2, Jewel, 0);
    // 4565 minutes are 3 days (4320), 4 hours (240) and 5 minutes; the 59 seconds over are
    // dropped.
    Put(4, Jewel, 4565 * 60 + 59, "Me", "[BATTLE]", "3");
    // The sender is recognized in small letters too, and rank 7 gets its own title, while 3 stands
    // for the ranks 6 to 20.
    Put(9, Chest, 5, "Me", "[battle]", "7");
    Reload();
    EXPECT_FALSE(mail.EmptyMailObj->Active());
    EXPECT_EQ(mail.RemainMailCountLabel->Text(), "2/50");
    ASSERT_EQ(mail.mailItemInfos.size(), 2);
    // Places 1 and 2 are left out, one for its receiver and one for having no time left, so the
    // first entry keeps place 4 and not its row number.
    EXPECT_EQ(mail.mailItemInfos[0].Index, 4);
    EXPECT_EQ(mail.mailItemInfos[1].Title, "Battlefield, rank 7");
    const Ref<UIMailItem> row = mail.wrapContent->Object().GetBelow<UIMailItem>();
    EXPECT_EQ(row->TitleLabel->Text(), "Battlefield, rank 6~20");
    EXPECT_EQ(row->RemainTimeLabel->Text(), "3 d 4 h 5 min");
    row->OnClickReceiveButton();
    EXPECT_EQ(Asked(Take), "4 0 ") << "the place in the whole mailbox";
}

TEST_F(UIMailTest, StaysWhereItWasScrolledTo) {
    const UIMail& mail = Open();
    const auto place = [&] { return mail.scrollView->Object().Position().y; };
    for (int32_t i = 0; i < 12; ++i)
        Put(i, Jewel);
    Reload();
    const float start = place();
    mail.scrollView->SetAmount({0, 0.5f});
    const float scrolled = place();
    EXPECT_GT(scrolled, start + 100);
    // A thirteenth mail makes the list longer but must not move what the player is looking at.
    Put(12, Jewel);
    Reload();
    EXPECT_NEAR(place(), scrolled, 1);
    // Leaves two mails, too few to scroll, so the list returns to its start.
    for (int32_t i = 2; i < 13; ++i)
        account.mMailboxInfo[i].Initialize();
    Reload();
    EXPECT_NEAR(place(), start, 1) << "there is less than fits";
}

TEST_F(UIMailTest, ReceivesAllOneAfterTheOther) {
    UIMail& mail = Open();
    for (const int32_t place : {3, 5, 8})
        Put(place, Jewel);
    Reload();
    EXPECT_EQ(Asked(Take), "") << "not without being told";
    mail.OnClickReceiveAllItems();
    // Only the test's copy has it so far; the Reload after the first mail is taken brings it into
    // the round that is under way.
    Put(9, Jewel); // comes meanwhile
    for (const int32_t place : {3, 5, 8, 9}) {
        EXPECT_EQ(Asked(Take), std::to_string(place) + " 0 ");
        account.mMailboxInfo[place].Initialize();
        Receive(Taken, 0, place, 0);
        Reload();
    }
    Put(0, Jewel);
    Asked(0);
    Reload();
    EXPECT_EQ(Asked(Take), "") << "it has ended";

    mail.OnClickReceiveAllItems();
    EXPECT_EQ(Asked(Take), "0 0 ");
    // Mail 0 is still there after being asked for. Asking again would repeat without end, so the
    // round stops.
    Reload();
    EXPECT_EQ(Asked(Take), "") << "the server keeps it";
}

TEST_F(UIMailTest, AFullBagEndsReceivingUntilAskedAgain) {
    UIMail& mail = Open();
    Put(0, Chest);
    Reload();
    for (int32_t slot = 0; slot < character.mInventoryInfoSize; ++slot)
        Give(slot, 11101, 1);
    Notices();
    mail.OnClickReceiveAllItems();
    EXPECT_EQ(Notices(), std::vector<std::string>{"Your bag has no room for it."});
    Give(7, 0, 0);
    Reload();
    EXPECT_EQ(Asked(Take), "");
    mail.OnClickReceiveAllItems();
    EXPECT_EQ(Asked(Take), "0 7 ");
    mail.Close();

    // The chest still lies at place 0 and the bag is full again. The pill at place 3 can join the
    // five in slot 7, so it is requested past the chest.
    UIMail& next = Open();
    Data().mITEM_INFO[Pill].mTypeInfo = {1, 2}; // which stacks
    Give(7, Pill, 5);
    Put(3, Pill);
    Reload();
    next.OnClickReceiveAllItems();
    EXPECT_EQ(Asked(Take), "3 7 ") << "what finds room does not wait for what does not";
}

TEST_F(UIMailTest, SilverWaitsForRoomInThePurseAndHoldsNothingUp) {
    constexpr int32_t silver = 1;
    UIMail& mail = Open();
    character.mInventorySilverMoney = UtilitySetting::LIMIT_SILVER_AMOUNT;
    Put(0, silver);
    Put(1, Jewel);
    Reload();
    mail.OnClickReceiveAllItems();
    EXPECT_EQ(Asked(Take), "1 0 ");
    // The new mailbox alone carries the round on here; what is left is the silver, and now its
    // notice comes.
    account.mMailboxInfo[1].Initialize();
    Notices();
    Reload();
    EXPECT_EQ(Asked(Take), "");
    EXPECT_EQ(Notices(), std::vector<std::string>{"You cannot carry that much silver."});
}

TEST_F(UIMailTest, WhoeverTakesAMailKnowsWhereItLies) {
    const UIMail& mail = Open();
    Put(4, Jewel);
    Reload();
    Frames(1);
    const Vec2 take = PlaceOf(mail.wrapContent->Object().GetBelow<UIMailItem>()->ReceiveButton->Object());
    Notices();
    // An outstanding request for the mailbox: until it is answered, a press on a mail brings a
    // notice and no request.
    EXPECT_EQ(net.T_GET_MAILBOX_INFO(false), 1);
    HoldAt(take, 0.1f);
    EXPECT_EQ(Notices(), std::vector{VDStringTable::Get(990204)});
    EXPECT_EQ(Asked(Take), "") << "another one may lie there by then";
    HoldAt(take, 0.1f);
    EXPECT_EQ(Asked(Take), "4 0 ");
}

TEST_F(UIMailTest, LooksAgainOnceAMinute) {
    UIMail& mail = Open();
    const auto looks = [&] {
        mail.OnClickRefresh();
        const bool looked = net.mWaitForPacketResult;
        Asked(0);
        return looked;
    };
    // The refresh is held back while another answer is awaited, and goes out in the first frame
    // after that wait ends.
    net.mWaitForPacketResult = true; // for the answer to something else
    mail.OnClickRefresh();
    Asked(0);
    RunFrame(0);
    EXPECT_TRUE(net.mWaitForPacketResult) << "it has gone out now";
    Asked(0);
    EXPECT_FALSE(looks());
    EXPECT_FALSE(mail.RefreshButton->Enabled());
    // One second more than the minute for which the button stays disabled.
    Frames(61);
    EXPECT_TRUE(mail.RefreshButton->Enabled());
    EXPECT_TRUE(looks());
}

} // namespace
