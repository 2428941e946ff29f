/*
 * Checks what a change in the siege, message 164, stores and tells. Change sends the castle record
 * prepared in the constructor together with a kind, and Told returns the events and notices in
 * order. The player's guild, Cranes, holds castles 1 and 3 and Tigers hold castle 2, so one
 * message can concern the player once, twice or not at all.
 */
#include "data/ZONE_DATA.h"
#include "records/G_CASTLE_INFO.h"
#include "records/G_GUILD_INFO.h"
#include "records/G_RANK_INFO.h"
#include "tests/messages/Told.h"
#include "ui/framework/UIController.h"
#include "ui/menu/hub/UIMainMenu.h"

namespace {

class SiegeMessagesTest : public ToldInZone {
protected:
    SiegeMessagesTest() {
        witness.Listen<BCMsgID::SERVER_SIEGE_BIDDING_SUCCESS, BCMsgID::SERVER_R_SIEGE_CAPTURE_STATE,
                       BCMsgID::SERVER_R_SIEGE_WAR_STATE>();
        guild.mGuildName = "Cranes";
        sent.mCastle_1_Master_GuildName = sent.mCastle_3_Master_GuildName = "Cranes";
        sent.mCastle_2_Master_GuildName = "Tigers";
        sent.mCastleWarState = 7;
    }
    std::string Change(int32_t kind, int32_t value = 0) {
        Receive(164, kind, value, 0, sent);
        return Told();
    }

    G_CASTLE_INFO sent = Fresh<G_CASTLE_INFO>();
    // Refers to the client's own guild record, so a new name set by a test counts from the next
    // message on.
    G_GUILD_INFO& guild = Global().mG_GUILD_INFO;
};

TEST_F(SiegeMessagesTest, EveryKnownKindBringsTheWholeState) {
    guild.mMemberBidMoney[49] = 100;
    // For an unknown kind 3012 is still sent, but with the old state 0, because the record with
    // its 7 is not taken over.
    for (const int32_t kind : {0, 13, -1}) {
        EXPECT_EQ(Change(kind), "3012 0") << kind;
        EXPECT_EQ(Global().mG_CASTLE_INFO.mCastleWarState, 0) << kind;
    }
    EXPECT_EQ(Change(1), "3012 7");
    // Kind 1 also clears the members' bids.
    EXPECT_EQ(guild.mMemberBidMoney[49], 0);
    EXPECT_EQ(Change(2), "5502; 3012 7");
}

TEST_F(SiegeMessagesTest, GuildsHearOfTheirOwnCastles) {
    // Kind 6 speaks once for each castle held, while kinds 8 and 9 below speak once for the guild.
    EXPECT_EQ(Change(6), "#71; #71; 3012 7"); // it holds two
    EXPECT_EQ(Change(8, 10), "#73 10; 3012 7");
    EXPECT_EQ(Change(9), "#74; 3012 7");
    guild.mGuildName = "Others";
    for (const int32_t kind : {6, 7, 8, 9})
        EXPECT_EQ(Change(kind, 10), "3012 7") << kind;
}

TEST_F(SiegeMessagesTest, TheEndNamesTheHoldersInTheirTribesColours) {
    // Tigers stand in this tribe's list, even if far down, and get its colour B79BFF. Cranes are
    // in no list and get C9D2E4.
    Network().mG_RANK_INFO_FOR_PACKET.mRANK_TRIBE_2_GUILD_INFO[99].mGuildName = "Tigers";
    EXPECT_EQ(Change(10), "#75 [C9D2E4] Cranes; #76 [B79BFF] Tigers; #77 [C9D2E4] Cranes; 3013 0; 3012 7");
}

TEST_F(SiegeMessagesTest, TheEndIsShownToWhoeverHasNoPageOpen) {
    const std::string news = "#75 [C9D2E4] Cranes; #76 [C9D2E4] Tigers; #77 [C9D2E4] Cranes; ",
                      always = "3013 0; 3012 7";
    UIController& screens = *UIController::Instance();
    UIMainMenu& menu = Create("MainMenu", screens.Object()).Add<UIMainMenu>();
    menu.Initialize(0);
    screens.AddCurrentSceneUIPrefabs(menu);
    const auto end = [&](UIMainMenu::Page open) {
        // The page is set before each message, since the last one may have opened another. _MAX
        // stands for no page.
        menu.SetMenuPage(int32_t(open), 0, 0, 0, 0);
        const std::string told = Change(10);
        return std::pair(told, menu.CurrActiveMenuType());
    };
    using enum UtilitySetting::eMainMenu_TYPE;
    EXPECT_EQ(end(_MAX), std::pair(news + always, EMenuType_25_eSiegeResultPopup));
    EXPECT_EQ(end(EMenuType_2_eInven), std::pair(news + always, EMenuType_2_eInven));
    Enter(65, E_ZONT_TYPE::Siege_Warfare);
    // In the siege zone the info popup takes the place of the three notices. With the inventory
    // open no popup comes up, so the notices are told after all.
    EXPECT_EQ(end(_MAX), std::pair(always, EMenuType_24_eSiegeInfoPopup));
    EXPECT_EQ(end(EMenuType_2_eInven), std::pair(news + always, EMenuType_2_eInven)) << "he hears it all the same";
}

} // namespace
