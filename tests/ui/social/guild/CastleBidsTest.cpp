/*
 * Checks the castle page of the guild window: who may bid, how many tickets, giving a bid up, and
 * which way leads into a castle. The state comes from the castle and guild records, which a test
 * changes before it broadcasts an update or selects a castle again. The guilds shown for a castle
 * are looked up by search, and Found plays the server's answer. Refusals are compared by the text
 * number that Told returns.
 */
#include "core/BroadCastMessenger.h"
#include "records/G_CASTLE_INFO.h"
#include "tests/ui/social/guild/GuildWindow.h"
#include "ui/framework/popups/UIPopUpCommon.h"
#include "ui/social/guild/UIGuildTotalInfo.h"
#include "ui/social/guild/castles/UIGuildSiegeBiddingPopup.h"
#include "ui/social/guild/castles/UIGuildSiegeInfoItem.h"
#include "ui/social/guild/castles/UIGuildSiegeTab.h"
#include "ui/social/guild/castles/UISiegeZoneEnterPopup.h"

using namespace engine;

namespace {

constexpr int32_t Travel = 5, Search = 55, Bid = 67;

/// Guilds bid; the Cranes are strong enough, with 9 tickets.
class CastleBidsTest : public GuildWindow {
protected:
    CastleBidsTest() {
        // The records are filled before the window opens, because the page is built from them.
        for (int32_t row = 0; row < 30; ++row) {
            guild.mMemberName[row] = "Member" + std::to_string(row);
            guild.mMemberLevel[row] = 130;
        }
        character.mLevel = 130;
        guild.mBidMoney = 9;
        castles.Initialize();
        castles.mCastleWarState = 1;
        Open("Cranes").GuildInfo->OnClick_SeigeTab();
        // Ends the wait left from opening, so that the searches of the tests can go out.
        Free();
    }
    UIGuildSiegeTab& Tab() { return *window->GuildInfo->SiegeTab; }
    // Is empty when the popup is closed, which the tests use to check that.
    Ref<UIGuildSiegeBiddingPopup> Popup() { return screens.Object().GetBelow<UIGuildSiegeBiddingPopup>(); }
    void Found(const std::string& name, int32_t tribe) {
        // Starts from the own guild's record, so the guild found has members and levels as well;
        // just name and tribe differ.
        auto found = CopyOf(guild);
        found.mGuildName = name;
        found.mTribe = tribe;
        FindGuilds({found}, 1);
    }

    G_CASTLE_INFO& castles = Global().mG_CASTLE_INFO;
};

TEST_F(CastleBidsTest, ItTellsWhyNobodyMayBid) {
    const auto refusal = [&] {
        Tab().OnClickOpenBiddingPopupButton();
        return Told();
    };
    Tab().OnClickSelectCastle2();
    EXPECT_EQ(refusal(), "10653") << "the free castle of another tribe";
    castles.mCastle_2_Master_GuildName = "Foxes";
    Tab().OnClickSelectCastle2();
    // The castle's record holds a name without a tribe. The search has to be answered before the
    // page can tell that the Foxes belong to the own tribe.
    Found("Foxes", 1);
    EXPECT_EQ(refusal(), "10652") << "held by the own tribe";
    character.mGuildMemberRole = 3;
    guild.mMaster = "Sohee";
    // The castle is still held by the own tribe, yet the player's missing rank in the guild is the
    // reason given, so it is checked first.
    EXPECT_EQ(refusal(), "10226");
    EXPECT_FALSE(Popup());
}

TEST_F(CastleBidsTest, BidsStayWithinTheFreeTickets) {
    Tab().OnClickOpenBiddingPopupButton();
    const Ref<UIGuildSiegeBiddingPopup> popup = Popup();
    ASSERT_TRUE(popup);
    // Nothing, one more than the 9 tickets, and a number too large for 32 bits. The last must be
    // refused as well and not wrap round to an amount that would pass.
    for (const char* amount : {"0", "10", "9999999999999999"}) {
        popup->BiddingTicketCountLabel->SetText(amount);
        popup->OnClickBidding();
        EXPECT_EQ(Told(), "10561") << amount;
    }
    popup->BiddingTicketCountLabel->SetText("5");
    popup->OnClickBidding();
    EXPECT_EQ(Sent(Bid), Bytes(7, 5, 1));
    castles.mCastle_1_Bid_GuildName[0] = "Foxes";
    castles.mCastle_1_Bid_Money[0] = 7;
    // The update is about another guild's bid. The popup closes for the own guild's bid alone, and
    // until then keeps the amount typed in.
    BroadCastMessenger::Broadcast(BCMsgID::SERVER_SIEGE_BIDDING_UPDATE);
    ASSERT_TRUE(Popup()) << "others bid, too";
    EXPECT_EQ(TextOf(popup->BiddingTicketCountLabel), "5");
    castles.mCastle_1_Bid_GuildName[3] = "Cranes";
    castles.mCastle_1_Bid_Money[3] = 5;
    BroadCastMessenger::Broadcast(BCMsgID::SERVER_SIEGE_BIDDING_UPDATE);
    EXPECT_FALSE(Popup());
    EXPECT_EQ(TextOf(Tab().SiegeBiddingTicketLabel), "5");
    character.mGuildMemberRole = 3;
    guild.mMaster = "Sohee";
    Tab().UpdateUI();
    // Compares just the number at the start of the text.
    EXPECT_EQ(TextOf(Tab().SiegeBiddingTicketLabel).substr(0, 5), "11555") << "members do not learn it";
    EXPECT_FALSE(Shows(Tab().BiddingCancelButtonObj)) << "nor is it theirs to give up";
}

TEST_F(CastleBidsTest, ABidIsGivenUpOnce) {
    castles.mCastle_1_Bid_GuildName[0] = "Cranes";
    // The bid stands in row 0 of the castle's list, so the mark for giving it up, set below, uses
    // row 0 as well.
    castles.mCastle_1_Bid_Money[0] = 4;
    Tab().OnClickSelectCastle1();
    EXPECT_TRUE(Shows(Tab().BiddingCancelButtonObj));
    Tab().OnClickCancelBiddingButton();
    ASSERT_TRUE(screens.popup);
    screens.popup->OnClickOK();
    // The request leaves after the question is confirmed. The first number tells the actions
    // apart: 7 bids and 8 gives up.
    EXPECT_EQ(Sent(Bid), Bytes(8, 0, 1));
    castles.mCastle_1_Bid_Giveup[0] = 1;
    Tab().OnClickCancelBiddingButton();
    EXPECT_EQ(Told(), "10655");
}

/// The server answers one question at a time.
TEST_F(CastleBidsTest, ItAsksForOneGuildAfterTheOther) {
    castles.mCastle_1_Master_GuildName = "Foxes";
    castles.mCastle_1_Attack_GuildName = "Bears";
    Tab().OnClickSelectCastle1();
    EXPECT_EQ(Sent(Search), Bytes(wire::Put{"Foxes", 21}, 2, 1));
    Found("Foxes", 2);
    EXPECT_EQ(Sent(Search), Bytes(wire::Put{"Bears", 21}, 2, 1));
    // An answer about a guild nobody asked for. It must not be shown as the attacker, so that side
    // stays hidden.
    Found("Wolves", 2);
    EXPECT_EQ(TextOf(Tab().DefenseGuildInfoItem->GuildName), "Foxes");
    EXPECT_FALSE(Tab().AttackGuildInfoItem->InfoObj->Active());
    // The line is busy, so no new search can go out now; the update has to keep the guild found
    // before.
    net.mWaitForPacketResult = true; // a bid
    BroadCastMessenger::Broadcast(BCMsgID::SERVER_SIEGE_BIDDING_UPDATE);
    EXPECT_TRUE(Tab().DefenseGuildInfoItem->InfoObj->Active()) << "who is known stays";
}

TEST_F(CastleBidsTest, TheWayToACastleDependsOnTheSideAndTheTime) {
    const Ref<SceneObject> made = AssetLoad::CreateUIPrefabLoad("UISiegeZoneEnterPopup");
    made->Attach(root);
    UISiegeZoneEnterPopup& popup = *made->Get<UISiegeZoneEnterPopup>();
    // The Cranes hold the first castle, attack the second and have no part in the third, so the
    // three indexes stand for three sides.
    popup.Initialize(0);
    castles.mCastle_1_Master_GuildName = "Cranes";
    castles.mCastle_2_Master_GuildName = "Foxes";
    castles.mCastle_2_Attack_GuildName = "Cranes";
    constexpr int32_t quiet = 1, war = 7, button = 0, herald = 1;
    // Either a refusal is told or a request is sent. An empty text for "told" means the way is
    // open, and then the castle may not be dimmed.
    struct Case {
        int32_t state, from, castle;
        std::string told, sent;
    } const cases[] = {
        {quiet, button, 0, "", Bytes(9, 65, 0)}, {quiet, button, 1, "10670", ""},
        {war, button, 1, "", Bytes(10, 66, 0)},  {war, herald, 1, "", Bytes(8, 66, 0)},
        {war, button, 2, "10669", ""},
    };
    for (const auto& [state, from, castle, told, sent] : cases) {
        castles.mCastleWarState = state;
        // Dimming is worked out when the popup is activated, so the state of the war has to be set
        // before.
        popup.ActivateUI(from);
        EXPECT_EQ(popup.obj_dimmedArray[castle]->Active(), !told.empty());
        popup.OnClickCastle(made->FindPath("window/castle " + std::to_string(castle)));
        EXPECT_EQ(Sent(Travel), sent) << state << from << castle;
        EXPECT_EQ(Told(), told);
    }
    // Even the own castle is closed below the required level, and opening the popup again has to
    // show it.
    character.mLevel = 123;
    popup.ActivateUI(button);
    EXPECT_TRUE(popup.obj_dimmedArray[0]->Active());
}

} // namespace
