/*
 * Drives the raid screens by direct calls and broadcast messages, then reads back their labels,
 * sprites and notices, and the requests that reach a local test server. The base fixture loads the
 * item data and connects before a test builds its screen under a shared parent object. The auction
 * tests add an open window with two items and play the server's part by broadcasting start, bid,
 * success and cancel in turn. Game state is global and changed in place, so later steps of a test
 * build on earlier ones.
 */
#include "core/BroadCastMessenger.h"
#include "core/S01_GLOBAL_OBJECT.h"
#include "core/VDStringTable.h"
#include "data/CONTENTS_DATA.h"
#include "data/MONSTER_DATA.h"
#include "data/S03_DATA_OBJECT.h"
#include "engine/scene/Stage.h"
#include "engine/scene/Template.h"
#include "engine/ui/Grid.h"
#include "engine/ui/Label.h"
#include "engine/ui/Sprite.h"
#include "engine/ui/Tween.h"
#include "messages/Windows.h"
#include "net/S02_NETWORK_OBJECT.h"
#include "records/G_AVATAR_INFO.h"
#include "records/G_WORLD_INFO.h"
#include "rules/Colours.h"
#include "tests/Bundles.h"
#include "tests/Notices.h"
#include "testworld/GameServer.h"
#include "ui/contents/raids/UI6thRaid.h"
#include "ui/contents/raids/UIRaidEnter.h"
#include "ui/contents/raids/UIRaidEnterButton.h"
#include "ui/contents/raids/UIRaidStepClearNoticePopup.h"
#include "ui/contents/raids/UI_Item_Raid_Auction.h"
#include "ui/contents/raids/UI_Popup_Raid_Auction.h"
#include "ui/framework/MakeScreen.h"
#include "ui/hud/UIBuffSlot.h"

#include <gmock/gmock.h>

using namespace engine;
using testing::ElementsAre;
using testing::IsEmpty;
using Status = UI_Item_Raid_Auction::Status;

namespace {

/// The screens as players see them.
class RaidScreensTest : public testing::Test {
protected:
    // Members are built before this body runs, so the server already has a port to connect to.
    RaidScreensTest() {
        OpenSampleBundles();
        Data().LOAD_ITEM_INFO_FROM_CSV();
        Network().Connect_2("127.0.0.1", server.Port());
        ShowNotices();
    }
    static ITEM_FACTOR Item(int32_t number, int32_t amount = 1) {
        ITEM_FACTOR item;
        item.Initialize();
        item.mIndex = number;
        item.mDuplication = amount;
        return item;
    }

    testworld::GameServer server{testworld::Role::Zone};
    S01_GLOBAL_OBJECT& global = Global();
    // Bound through the reference above, so it has to be declared after it.
    G_AVATAR_INFO& own = global.mG_AVATAR_INFO[0];
    SceneObject& screens = Create("screens");
};

TEST_F(RaidScreensTest, StonesAndFlowersAreCountedOnce) {
    const Ref<UI6thRaid> raid = MakeScreen<UI6thRaid>("UI_6th_Raid", screens);
    ASSERT_TRUE(raid);
    constexpr int32_t stones = 618, flowers = 622;
    // Joins the counter's text with the name and count of each active buff icon, as in "2
    // B_Life2". With the counter off and no icon active it gives just "hidden".
    const auto seen = [&] {
        std::string seen = raid->m_objSkillCoolTime02->Active() ? raid->m_labelCooltime02->Text() : "hidden";
        for (const Ref<SceneObject>& buff : raid->uiGridBuff->Object().Children())
            if (buff->Active())
                seen += " " + buff->Name() + buff->Get<UIBuffSlot>()->countLabel->Text();
        return seen;
    };
    raid->SetBoss(UIRaidBoss::Boss02);
    EXPECT_EQ(seen(), "hidden");
    // The numbers say which stone it is, not how many: 7, 8 and 7 again make two stones, though
    // the icon is updated three times.
    for (const int32_t stone : {7, 8, 7}) { // one acts again
        raid->UpdateBossBuffIcons(true, stones);
        raid->AddStone(stone);
    }
    EXPECT_EQ(seen(), "2 B_Life2");
    raid->ResetBossBuffIcons(stones); // their boss comes after them
    EXPECT_EQ(seen(), "2 B_Life2");
    raid->UpdateBossBuffIcons(false, stones);
    raid->RemoveStone(7);
    // Stone 9 was never added, so taking it away must not lower the count: of 7 and 8 only 8 is
    // left.
    raid->RemoveStone(9);
    EXPECT_EQ(seen(), "1 B_Life1");
    raid->RemoveStone(8);
    EXPECT_EQ(seen(), "hidden");

    raid->SetBoss(UIRaidBoss::Boss03);
    // Flower 0 counts like the others, so 0 to 9 make the full ten, and the counter turns red.
    for (int32_t flower = 0; flower < 10; ++flower) {
        raid->UpdateBossBuffIcons(true, flowers);
        raid->AddFlower(flower);
    }
    EXPECT_EQ(seen(), "10/10 B_Defense10");
    EXPECT_EQ(raid->m_labelCooltime02->Tint(), Colours::Red);
}

TEST_F(RaidScreensTest, AFullRaidStandsStill) {
    SceneObject& icon = Create("icon");
    const Sprite& sprite = icon.Add<Sprite>();
    const TweenAlpha& pulse = icon.Add<TweenAlpha>();
    icon.Add<UIRaidEnter>();
    // Each row gives how full the raid is and how long one pulse then takes: the fuller, the
    // shorter, until it stops at 0.95. The last row goes back to 0.3 to show that a stopped pulse
    // starts again.
    const struct {
        float full, seconds; // 0: it stands
    } steps[] = {{0, 3}, {0.31f, 2}, {0.4f, 1}, {0.5f, 1}, {0.9f, 0.5f}, {0.95f, 0}, {1, 0}, {1, 0}, {0.3f, 2}};
    for (const auto& [full, seconds] : steps) {
        // Lets the pulse run on before the next message, so that the alpha may have left 1. An
        // icon that stops must be put back to 1 and not stay half faded.
        RunFrame(0.1f);
        BroadCastMessenger::Broadcast(BCMsgID::SERVER_R_HIGH_RAID_PLAYER_COUNT, 2, full);
        EXPECT_EQ(pulse.Enabled(), seconds > 0) << full;
        if (seconds > 0)
            EXPECT_EQ(pulse.duration, seconds) << full;
        else
            EXPECT_EQ(sprite.Alpha(), 1) << full;
    }
}

TEST_F(RaidScreensTest, TheSixthRaidAsksWhoComes) {
    UIRaidEnterButton& button = Create("button").Add<UIRaidEnterButton>();
    G_WORLD_INFO& world = global.mG_WORLD_INFO;
    auto& contents = Data().mCONTENTS_ACTIVE_INFO;
    contents[500] = {.mIndex = 500, .mActive = true};
    contents[504] = {.mIndex = 504, .mActive = true, .mScales = {146, 169}};
    own.mTribe = {1, 0};
    own.mLevel = 150;
    world.mDungeonRaidState(0, 0, 3) = 2;
    world.mDungeonRaidMaxPerson(0, 0, 3) = 50;
    // The changes are not undone between cases, so each one is tried on top of those before it.
    // The refusals therefore also fix the order of the checks: the zone is looked at first, then
    // the level, the killed players, the room in the raid, and the key last of all.
    const struct {
        const char* why;
        std::function<void()> changes;
        int32_t refusal;
    } cases[] = {
        {"no key", [] {}, 12282},
        {"full", [&] { world.mDungeonRaidNowPerson(0, 0, 3) = 50; }, 12052},
        {"killed players", [&] { own.mKillPlayerPoint[1] = 1; }, 10023},
        {"too weak", [&] { own.mLevel = 145; }, 10022},
        {"there already", [&] { global.mZONE_NUMBER = 181; }, 10720},
    };
    for (const auto& [why, changes, refusal] : cases) {
        changes();
        button.Onclick6thRaidButton();
        EXPECT_THAT(Notices(), ElementsAre(VDStringTable::Get(refusal))) << why;
    }
    EXPECT_THAT(server.TakeRequests(), IsEmpty());
    global.mZONE_NUMBER = 1;
    // 146 is the lower end of the scales set above and is let in, where 145 was refused.
    own.mLevel = 146;
    own.mKillPlayerPoint[1] = world.mDungeonRaidNowPerson(0, 0, 3) = 0;
    own.mInventoryInfoSize = 30;
    // This item serves as the key whose lack was refused with 12282; it may lie in any slot the
    // bag has, here the fifth.
    own.mInventoryInfo[4].mIndex = 1706;
    button.Onclick6thRaidButton();
    const auto requests = server.TakeRequests(1);
    ASSERT_EQ(requests.size(), 1u);
    EXPECT_EQ(requests[0].At<int32_t>(4), 13);
    // The zone asked for is the one in which he was told that he is there already.
    EXPECT_EQ(requests[0].At<int32_t>(8), 181);

    contents[503] = {.mIndex = 503, .mActive = true, .mScales = {135, 169}};
    world.mDungeonRaidState(0, 0, 2) = 2; // the high raid has a way in of its own
    Notices();
    button.Onclick6thRaidButton();
    EXPECT_THAT(Notices(), IsEmpty());
}

TEST_F(RaidScreensTest, AStepIsAnnouncedWithItsSpoils) {
    VDStringTable::Set(12054, "{0} in {1}");
    VDStringTable::Set(720611, "Dragon");
    // The monster's name is itself the number of a text: 720611 is looked up and gives "Dragon",
    // which then fills {0} of the message.
    Data().mMONSTER_INFO[611].mName = "720611";
    Ref<UIRaidStepClearNoticePopup> notice =
        MakeScreen<UIRaidStepClearNoticePopup>("UIRaidStepClearNoticePopup", screens);
    ASSERT_TRUE(notice);
    notice->SetStep(2);
    EXPECT_EQ(notice->MessageLabel->Text(), "Dragon in 5");
    EXPECT_EQ(notice->NoticeLabel->Text(), VDStringTable::Get(12057));
    // Twenty seconds are more than the notice lasts once it counts, so it would be gone by now if
    // the count had begun with SetStep.
    RunFrame(20);
    ASSERT_TRUE(notice) << "it counts once the spoils show";

    BroadCastMessenger::Broadcast(BCMsgID::SERVER_R_HIGH_RAID_STEP_ITEMS_SHOW);
    for (const int32_t item : {1025, 11104, 1703})
        BroadCastMessenger::Broadcast(BCMsgID::SERVER_R_HIGH_RAID_ITEMS_SHOW_START, Item(item));
    EXPECT_EQ(notice->grid->Object().ChildCount(), 2) << "one never shows";
    // Counts frames of a quarter second until the notice destroys itself and the reference turns
    // false. About 60 of them make 15 seconds; the limit of 70 ends the loop if it never goes.
    int quarters = 0;
    for (; notice && quarters < 70; ++quarters)
        RunFrame(0.25f);
    EXPECT_NEAR(quarters, 60, 2);
}

class AuctionTest : public RaidScreensTest {
protected:
    // Leaves the window open with its items listed but no auction begun; each test sends the first
    // start itself. The gold and the bag slots are needed because a bid is refused without them.
    AuctionTest() {
        own.mAvatarName = "Baekho";
        own.mGoldMoney = 1000;
        own.mInventoryInfoSize = 30;
        auction = MakeScreen<UI_Popup_Raid_Auction>("UI_Popup_Raid_Auction", screens);
        InitializeScreen(*auction);
        auction->ActivateUI();
        BringItems();
    }
    void BringItems() {
        for (const int32_t item : {11104, 1025})
            BroadCastMessenger::Broadcast(BCMsgID::UI_AUCTION_RECEIVE_ITEM_INFO, Item(item));
        BroadCastMessenger::Broadcast(BCMsgID::UI_AUCTION_RECEIVE_END);
    }
    // Sends the same arguments with every event. Item 1 is neither of the two listed, and the rows
    // still move on, so the window follows the order of its list and not the item in the message.
    template <class Event> static void Tell(Event event, const std::string& name = "", int32_t price = 0) {
        BroadCastMessenger::Broadcast(event, Item(1), name, price, 30);
    }
    std::vector<Status> Rows() {
        std::vector<Status> rows;
        for (const Ref<UI_Item_Raid_Auction>& row : auction->UIItemInfoList)
            rows.push_back(row->E_Status);
        return rows;
    }
    /// What the bid button sends, or why it does not.
    std::string Bid() {
        // Drops notices left from before, so that one found after the click belongs to this bid.
        Notices();
        auction->OnClickOK();
        const std::vector<std::string> refusals = Notices();
        if (!refusals.empty())
            return refusals[0];
        const auto requests = server.TakeRequests(1);
        // Cleared by hand so that the wait for an answer to this bid does not hold back the next
        // one.
        Network().mWaitForPacketResult = false;
        return requests.empty() ? "nothing" : std::to_string(requests[0].At<int32_t>(4));
    }

    Ref<UI_Popup_Raid_Auction> auction;
};

TEST_F(AuctionTest, BidsStartFromTheHighest) {
    using Id = BCMsgID;
    Tell(Id::UI_AUCTION_START);
    EXPECT_EQ(Bid(), "100") << "the opening bid";
    Tell(Id::UI_AUCTION_BID, "Somebody", 100);
    EXPECT_EQ(auction->Lb_CurBidder->Text(), "******");
    EXPECT_EQ(Bid(), VDStringTable::Get(11109)) << "he can't have seen that the price has followed";
    // Three frames make 0.9 seconds, after which the new price of 110 may be offered.
    for (int frame = 0; frame < 3; ++frame)
        RunFrame(0.3f);
    EXPECT_EQ(Bid(), "110");
    // His 110 still beats 105, so his price does not move and he can bid at once, without the
    // pause from before.
    Tell(Id::UI_AUCTION_BID, "Somebody", 105);
    EXPECT_EQ(Bid(), "110") << "while it is high enough, it stays";
    // The price is raised from the highest bid and not from his own offer: 105 gives 115, and a
    // second press gives 115 again.
    for (int press = 0; press < 2; ++press) {
        auction->OnClickUpPrice();
        EXPECT_EQ(auction->MyPrice, 115);
    }
    EXPECT_EQ(Bid(), "115");
    // What is left of 1000 after a bid of 115. The label is expected to follow once ShowMoney has
    // run.
    own.mGoldMoney = 885;
    ShowMoney(); // once the server has taken it
    EXPECT_EQ(auction->Lb_MyCurGold->Text(), "885");
    own.mGoldMoney = 1000;
    Tell(Id::UI_AUCTION_BID, "Baekho", 115);
    EXPECT_EQ(auction->Lb_CurBidder->Text(), "Baekho");
    // As the highest bidder he is refused either way, but with another text once he has raised his
    // price.
    EXPECT_EQ(Bid(), VDStringTable::Get(11108));
    auction->OnClickUpPrice();
    EXPECT_EQ(Bid(), VDStringTable::Get(11110));
    Tell(Id::UI_AUCTION_BID, "Somebody", 2000000000);
    auction->OnClickUpPrice();
    EXPECT_EQ(auction->MyPrice, 1000) << "no more than there is";
    own.mGoldMoney = 10;
    EXPECT_EQ(Bid(), VDStringTable::Get(10633));
    // The gold is still too little, so this text shows that the bag is checked before the money.
    own.mInventoryInfoSize = 0;
    EXPECT_EQ(Bid(), VDStringTable::Get(11107));
}

TEST_F(AuctionTest, WhoeverClosesTheNoticeIsThereWhenItBegins) {
    using Id = BCMsgID;
    const auto shows = [&] { return auction->Object().Active(); };
    // Closed before anything has begun, the window comes back with the start. Closed during an
    // auction, as further down, it stays away even when the next item starts.
    auction->OnClickClose();
    EXPECT_FALSE(shows());
    Tell(Id::UI_AUCTION_START);
    EXPECT_TRUE(shows());
    EXPECT_EQ(Bid(), "100");
    auction->OnClickClose(); // he has seen enough
    Tell(Id::UI_AUCTION_SUCCESS, "Somebody", 300);
    Tell(Id::UI_AUCTION_START);
    EXPECT_FALSE(shows());
}

TEST_F(AuctionTest, ItemsGoOneAfterTheOther) {
    using Id = BCMsgID;
    const auto covered = [&] { return auction->Obj_InputBlock->Active(); };
    EXPECT_FALSE(auction->Obj_Auction->Active());
    Tell(Id::UI_AUCTION_START);
    EXPECT_TRUE(auction->Obj_Auction->Active());
    EXPECT_THAT(Rows(), ElementsAre(Status::Process, Status::Wait));
    EXPECT_TRUE(auction->Img_GradeSmog->Object().Active());
    // Giving up blocks the bid button; the block is gone when the next item starts.
    auction->OnClickCancel();
    EXPECT_TRUE(auction->BlockOkBtn->Active());
    // Each restart gives its reason as a text and covers the window until the start that follows.
    // The first row is still the current one after all three.
    for (const auto& [reason, text] : {std::pair(1, 11102), {2, 11103}, {3, 11104}}) {
        Notices();
        BroadCastMessenger::Broadcast(Id::UI_AUCTION_RESTART, Item(1), std::string(), 0, 30, reason);
        EXPECT_THAT(Notices(), ElementsAre(VDStringTable::Get(text)));
        EXPECT_TRUE(covered());
        Tell(Id::UI_AUCTION_START);
        EXPECT_FALSE(covered());
    }
    // A sale only moves the row to Calculate. The next start turns it into Done and the row after
    // it into Process.
    Tell(Id::UI_AUCTION_SUCCESS, "Somebody", 300);
    EXPECT_TRUE(covered());
    EXPECT_THAT(Rows(), ElementsAre(Status::Calculate, Status::Wait));
    EXPECT_EQ(auction->UIItemInfoList[0]->Lb_BuyName->Text(), "******");
    Tell(Id::UI_AUCTION_START);
    EXPECT_FALSE(covered() || auction->BlockOkBtn->Active());
    EXPECT_THAT(Rows(), ElementsAre(Status::Done, Status::Process));
    EXPECT_FALSE(auction->Img_GradeSmog->Object().Active()) << "only the rarest have it";
    Tell(Id::UI_AUCTION_CANCEL);
    // Both rows are finished, so these must not reach past the end of the list.
    for (const auto late : {Id::UI_AUCTION_SUCCESS, Id::UI_AUCTION_CANCEL, Id::UI_AUCTION_START})
        Tell(late); // there is nothing left
    EXPECT_THAT(Rows(), ElementsAre(Status::Done, Status::Done));

    auction->DeActivateUI();
    auction->ActivateUI();
    EXPECT_FALSE(covered() || auction->Obj_Auction->Active());
    BringItems();
    EXPECT_EQ(auction->UIItemInfoList.size(), 2u) << "the rows of before are gone";
    // No items came in between, so a second end must neither add rows nor drop them, in the list
    // or in the scene.
    BroadCastMessenger::Broadcast(Id::UI_AUCTION_RECEIVE_END); // twice
    EXPECT_THAT(Rows(), ElementsAre(Status::Wait, Status::Wait));
    EXPECT_EQ(auction->ItemList->Object().ChildCount(), 2);
}

} // namespace
