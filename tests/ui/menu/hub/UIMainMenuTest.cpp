/*
 * Checks the main menu, which swaps the pages of the game and decides what stays visible around
 * them: the hub itself, the bar on top and the play screen. The pages come from a bundle made in
 * memory, so that opening one loads a prefab as usual, but most have nothing in them. The tests
 * open pages by number, by name or by broadcast, then read the current page type, the list of
 * visited pages and the active flags. Two states recur: closed, where the play screen is left, and
 * contests or auctions, which show without being the current page.
 */
#include "ui/menu/hub/UIMainMenu.h"
#include "ui/menu/hub/ContestPage.h"

#include "actors/player/PlayerActor.h"
#include "core/BroadCastMessenger.h"
#include "core/VDStringTable.h"
#include "data/BROADCAST_MESSAGE_DATA.h"
#include "data/S03_DATA_OBJECT.h"
#include "engine/scene/Description.h"
#include "engine/scene/Stage.h"
#include "engine/ui/Label.h"
#include "net/S02_NETWORK_OBJECT.h"
#include "records/CopyOf.h"
#include "records/G_AVATAR_INFO.h"
#include "records/G_OBJECT_FOR_AVATAR.h"
#include "records/G_RANK_INFO.h"
#include "records/ITEM_FACTOR.h"
#include "records/TIME_EVENT_INFO.h"
#include "rules/CurrentCharacter.h"
#include "tests/Bundles.h"
#include "tests/Notices.h"
#include "testworld/GameServer.h"
#include "ui/framework/UIController.h"
#include "ui/framework/popups/UISubPopupBase.h"
#include "ui/hud/UIInGame.h"
#include "ui/menu/events/UIGachaListPopup.h"
#include "ui/menu/hub/ContestPage.h"
#include "ui/menu/hub/UITopMenu.h"
#include "world/InGameManager.h"

#include <gmock/gmock.h>

using namespace engine;
using testing::ElementsAre;
using testing::IsEmpty;
using enum UtilitySetting::eMainMenu_TYPE;

namespace {

// A page without content, for the tests that care about which page is open and not what is on it.
class MenuPageForTest : public UIObj {
public:
    void Initialize(int32_t depth) override {
        setData(UtilitySetting::E_SCENE_TYPE::PLAY, Object());
        UIObj::Initialize(depth);
    }
    static void Describe(Description& d);
};
DESCRIBE(MenuPageForTest, UIObj);

class UIMainMenuTest : public testing::Test {
protected:
    // Opens the bundle before anything loads a page from it. The trade page and the bar get their
    // real classes, with labels named "name" and "room" that tests read; the other prefabs get the
    // empty page. The hub starts inactive, as in play.
    UIMainMenuTest() {
        std::map<std::string, std::string> files;
        for (const char* page : {"UICharacter", "UIInven", "UIMap", "UICastle", "UISiegPopup", "UIQuest", "UICombat",
                                 "UI_Popup_Raid_Auction"})
            files[page + std::string(".prefab")] = std::string(R"({"name":")") + page + R"(","MenuPageForTest":{}})";
        files["UITrade.prefab"] = R"({"name":"UITrade","UITrade":{"targetTradeCartInfo":"other"},"children":[
            {"name":"other","UITradeInfo":{"ownerAvatarName":"name"},"children":[{"name":"name","Label":{}}]}]})";
        files["TopMenu.prefab"] = R"({"name":"TopMenu","UITopMenu":{"InvenSizeInfoLabel":"room"},"children":[
            {"name":"backBtn"},{"name":"exitBtn"},{"name":"MenuNameLabel","Label":{}},{"name":"room","Label":{}}]})";
        OpenBundle("uiprefab", std::make_unique<MadeFiles>(files));
        hub.Initialize(0);
        screens.AddCurrentSceneUIPrefabs(hub);
        hub.Object().SetActive(false);
    }

    // Screen gives nothing for a page not loaded yet. Active is the page's own flag, so a page
    // lying below another one still counts as shown.
    bool Shows(UIMainMenu::Page page) const { return hub.Screen(page) && hub.Screen(page)->Object().Active(); }
    bool ShowsBar() const { return hub.TopMenuUI() && hub.TopMenuUI()->Object().Active(); }

    // The order of these members matters: the root is made first because the play screen and the
    // hub are created inside it.
    SceneObject& root = Create("UI");
    UIController& screens = root.Add<UIController>();
    UIInGame& play = Create("play", root).Add<UIInGame>();
    UIMainMenu& hub = Create("MainMenu", root).Add<UIMainMenu>();
};

TEST_F(UIMainMenuTest, SurroundsEachPageAsItNeeds) {
    // Which of the three parts is expected beside each page. The map and the trade leave the play
    // screen visible under the bar, while the siege popup and _MAX leave it without the bar. The
    // cases run on one hub, so whatever a page failed to put back would show up in the next.
    const struct {
        UIMainMenu::Page page;
        bool hub, bar, play;
    } cases[] = {
        {EMenuType_0_eNONE, true, false, true},
        {EMenuType_1_eCharacter, false, true, false},
        {EMenuType_12_eMiniMap, false, true, true},
        {EMenuType_13_eTradeInven, false, true, true},
        {EMenuType_24_eSiegeInfoPopup, false, false, true},
        {EMenuType_3_eSkill, false, true, false},
        {_MAX, false, false, true},
    };
    for (const auto& expected : cases) {
        SCOPED_TRACE(int(expected.page));
        hub.SetMenuPage(int32_t(expected.page), 0, 0, 0, 0);
        EXPECT_EQ(hub.CurrActiveMenuType(), expected.page);
        EXPECT_EQ(hub.Object().Active(), expected.hub);
        EXPECT_EQ(ShowsBar(), expected.bar);
        EXPECT_EQ(play.Object().Active(), expected.play);
    }
}

TEST_F(UIMainMenuTest, KeepsScreensAndHidesThemTogether) {
    hub.OpenCharacterPage();
    // Held across closing, to prove below that the page is opened again as the same object and not
    // loaded anew.
    const Ref<UIObj> character = hub.Screen(EMenuType_1_eCharacter);
    hub.OpenInvenPage();
    EXPECT_TRUE(Shows(EMenuType_1_eCharacter)); // below
    screens.GachaListPopup = Create("what may be inside", root).Add<UIGachaListPopup>();
    hub.SetMenuClose();
    EXPECT_FALSE(screens.GachaListPopup->Object().Active());
    EXPECT_FALSE(Shows(EMenuType_1_eCharacter));
    EXPECT_FALSE(Shows(EMenuType_2_eInven));
    hub.OpenCharacterPage();
    EXPECT_EQ(hub.Screen(EMenuType_1_eCharacter), character);
    EXPECT_EQ(UIController::Find<MenuPageForTest>("UICharacter"), character);
}

/// However he leaves the shop.
TEST_F(UIMainMenuTest, WhatWasBoughtHasItsButtonAtOnce) {
    // A bag of one slot, so that the item put into slot 0 is all the player has.
    Global().mG_AVATAR_INFO[0].mInventoryInfoSize = 1;
    for (void (UIMainMenu::*leave)() : {&UIMainMenu::SetMenuClose, &UIMainMenu::SetMenuBack}) {
        ITEM_FACTOR& slot = Global().mG_AVATAR_INFO[0].mInventoryInfo[0];
        slot.Initialize();
        // A new button for each way of leaving, hidden first because the slot is empty; otherwise
        // the second round would pass on what the first has shown.
        play.BtnWarp = Create("warp");
        play.IsShowWarpBtnActive();
        ASSERT_FALSE(play.BtnWarp->Active());
        hub.OpenInvenPage();
        slot.mIndex = 1030;
        slot.mDuplication = 1;
        (hub.*leave)();
        EXPECT_TRUE(play.BtnWarp->Active());
    }
}

TEST_F(UIMainMenuTest, GoesBackThroughThePagesVisited) {
    hub.OpenCharacterPage();
    hub.OpenInvenPage();
    hub.OpenCharacterPage();
    // Opening the character page a second time adds no second entry: the list is 1, 2 and not 1,
    // 2, 1. From the bag, Back therefore leads to the character page, and the next Back closes the
    // menu.
    EXPECT_THAT(hub.openMenuIndexLists, ElementsAre(EMenuType_1_eCharacter, EMenuType_2_eInven));
    hub.OpenInvenPage();
    hub.TopMenuUI()->OnClickBackBtn();
    EXPECT_EQ(hub.CurrActiveMenuType(), EMenuType_1_eCharacter);
    hub.TopMenuUI()->OnClickBackBtn();
    EXPECT_TRUE(hub.IsClosed());
    EXPECT_THAT(hub.openMenuIndexLists, IsEmpty());
    // With nothing left to go back to, another Back changes nothing.
    hub.SetMenuBack();
    EXPECT_TRUE(hub.IsClosed());
}

TEST_F(UIMainMenuTest, TheBannerOfAWarIsNoPage) {
    constexpr int32_t Siege = 24, News = 5;
    // The contest page shows while the hub still counts as closed, so Back from the quest list
    // must end at the play screen and not at a page.
    hub.SetMenuPage(int32_t(EMenuType_14_eCombat), 0, 0, 0, 0);
    EXPECT_TRUE(Shows(EMenuType_14_eCombat));
    EXPECT_TRUE(hub.IsClosed());
    hub.SetShortCutQuestListMenuOpen();
    hub.TopMenuUI()->OnClickBackBtn();
    EXPECT_FALSE(Shows(EMenuType_11_eQuestList)) << "nothing would lead out of it";
    EXPECT_TRUE(hub.IsClosed() && play.Object().Active());
    hub.SetMenuPage(Siege, 0, News, 0, 0);
    EXPECT_TRUE(Shows(EMenuType_24_eSiegeInfoPopup)) << "who has won";

    // Opening a page puts the siege popup away for good: going back closes the menu and does not
    // bring it up again.
    hub.SetShortCutQuestListMenuOpen();
    EXPECT_FALSE(Shows(EMenuType_24_eSiegeInfoPopup)) << "it would lie over the page";
    hub.TopMenuUI()->OnClickBackBtn();
    EXPECT_TRUE(hub.IsClosed());
    EXPECT_FALSE(Shows(EMenuType_11_eQuestList) || Shows(EMenuType_24_eSiegeInfoPopup));
}

TEST_F(UIMainMenuTest, WhatBeginsByItselfClosesNoPageNorGoesWithOne) {
    hub.OpenTradeInven();
    // Neither the contest page nor the auction becomes the current page, so the trade goes on;
    // closing the menu later leaves both of them showing.
    OpenContestPage(E_COMBAT_TYPE::SIEGE_COMBAT);
    hub.OpenRaidAuction();
    EXPECT_EQ(hub.CurrActiveMenuType(), EMenuType_13_eTradeInven);
    EXPECT_TRUE(Shows(EMenuType_13_eTradeInven));
    hub.OpenInvenPage();
    hub.SetMenuClose();
    EXPECT_TRUE(Shows(EMenuType_14_eCombat));
    EXPECT_TRUE(Shows(EMenuType_18_eRaidAuction));
}

TEST_F(UIMainMenuTest, ATradeTakesThePlaceOfAllThatIsOpen) {
    InGameManager& world = Create("world").Add<InGameManager>();
    // Index and unique number are the same for each player, so SetActiveTradeInfo(2, 2) names
    // Duri.
    const auto player = [](int32_t number, const char* name) {
        PlayerActor& made = Create(name).Add<PlayerActor>();
        made.ObjectIndex = made.UniqueNumber = number;
        made.AvatarInfo.mAvatarName = name;
        made.mValidState = true;
        return Ref<PlayerActor>(made);
    };
    // The name on the trade page, or an empty text while the page is missing or not visible.
    const auto partner = [&] {
        const Ref<UIObj> page = hub.Screen(EMenuType_13_eTradeInven);
        return page && page->Object().Visible() ? page->Object().Find("name")->Get<Label>()->Text() : "";
    };
    world.Players = {player(1, "Sohee"), player(2, "Duri")};
    play.Mainmenu = hub;
    hub.OpenInvenPage();
    // A popup outside the menu's pages. Starting a trade destroys it, which empties this
    // reference, while the bag page is merely hidden.
    const Ref<UISubPopupBase> mail = Create("mail", root).Add<UISubPopupBase>();
    play.SetActiveTradeInfo(1, 1);
    EXPECT_EQ(partner(), "Sohee");
    EXPECT_FALSE(mail || Shows(EMenuType_2_eInven));
    play.SetActiveTradeInfo(2, 2);
    EXPECT_EQ(partner(), "Duri");
    EXPECT_EQ(Global().TradePartner, (ObjectId{2, 2})) << "closing the first window must not leave the second trade";
    play.CloseTradeInfo();
    EXPECT_TRUE(hub.IsClosed());
    hub.OpenInvenPage();
    // With no trade open, this must not close the bag page that has taken its place.
    play.CloseTradeInfo(); // a late one
    EXPECT_TRUE(Shows(EMenuType_2_eInven));
}

TEST_F(UIMainMenuTest, OnlyARankingThatItHasAskedForOpens) {
    testworld::GameServer zone(testworld::Role::Zone);
    ASSERT_EQ(Network().Connect_2("127.0.0.1", zone.Port()), 0);
    // Delivers a ranking as the network would, whether or not the menu has asked for one.
    const auto comes = [] { BroadCastMessenger::Broadcast(BCMsgID::SERVER_R_RANK_INFO_OK, Fresh<G_RANK_INFO>()); };
    hub.SetMenuOpen();
    comes();
    EXPECT_EQ(hub.CurrActiveMenuType(), EMenuType_0_eNONE);
    hub.OpenRankingPage();
    comes();
    EXPECT_EQ(hub.CurrActiveMenuType(), EMenuType_6_eRanking);
    // The request was used up by the first answer, so a second one leaves the hub where it is.
    hub.SetMenuOpen();
    comes();
    EXPECT_EQ(hub.CurrActiveMenuType(), EMenuType_0_eNONE) << "somebody else has asked again";
}

TEST_F(UIMainMenuTest, TheBarCountsWhatTheBagHolds) {
    G_AVATAR_INFO& own = Global().mG_AVATAR_INFO[UtilitySetting::CURR_AVATAR_INDEX];
    own.mInventoryInfoSize = 60;
    hub.OpenInvenPage();
    // Changed in the record with no broadcast: the bar has to notice by itself in the next frame.
    // One slot taken out of 60 gives "1/60".
    own.mInventoryInfo[3].mIndex = 24;
    RunFrame(0.02f); // whoever has changed it
    EXPECT_EQ(hub.TopMenuUI()->Object().Find("room")->Get<Label>()->Text(), "1/60");
}

TEST_F(UIMainMenuTest, TheCastleShopClosesTheMap) {
    hub.SetMinimapOpen();
    // Opened this way the map comes without the bar, unlike page 12 through SetMenuPage.
    EXPECT_FALSE(ShowsBar());
    hub.SetNPC_UI(23);
    EXPECT_FALSE(Shows(EMenuType_12_eMiniMap));
    EXPECT_TRUE(Shows(EMenuType_23_eCastleShop));
}

TEST_F(UIMainMenuTest, ThePageThatIsOpenedFromBesideTheMapTakesItsPlace) {
    // Opened and closed once beforehand, so the bag's screen already exists when it is opened over
    // the map.
    hub.OpenInvenPage();
    hub.SetMenuClose();
    hub.SetMinimapOpen();
    hub.OpenInvenPage();
    EXPECT_FALSE(Shows(EMenuType_12_eMiniMap));
    hub.SetMenuBack();
    EXPECT_TRUE(Shows(EMenuType_12_eMiniMap));
}

TEST_F(UIMainMenuTest, DeathLeadsBackToThePlayScreen) {
    // Covers the bare hub, an ordinary page, the trade beside the play screen and the siege popup,
    // since each leaves different parts visible to be cleared.
    for (const UIMainMenu::Page page :
         {EMenuType_0_eNONE, EMenuType_2_eInven, EMenuType_13_eTradeInven, EMenuType_24_eSiegeInfoPopup}) {
        SCOPED_TRACE(int(page));
        hub.SetMenuPage(int32_t(page), 0, 0, 0, 0);
        std::vector<ITEM_FACTOR> lost;
        screens.DeadPopupOpen(0, 0, lost, 5);
        EXPECT_TRUE(hub.IsClosed());
        EXPECT_FALSE(Shows(page) || ShowsBar() || hub.Object().Active());
        EXPECT_TRUE(play.Object().Active());
        // Removes the popup so that the next page meets a death of its own.
        screens.ClearDeadPopup();
    }
}

TEST_F(UIMainMenuTest, ClosesForNumbersThatAreNoPage) {
    for (const int32_t page : {-1, 16, 27, 99}) {
        // Something must be open first, or closing could not be told from doing nothing.
        hub.OpenInvenPage();
        hub.SetMenuPage(page, 0, 0, 0, 0);
        EXPECT_TRUE(hub.IsClosed()) << page;
        EXPECT_TRUE(play.Object().Active()) << page;
    }
}

TEST_F(UIMainMenuTest, LetsNobodyBelowLevel100IntoTheMarket) {
    G_AVATAR_INFO& own = Global().mG_AVATAR_INFO[UtilitySetting::CURR_AVATAR_INDEX];
    // Level and guest account are tried one at a time: 99 is refused, 100 is refused for a guest,
    // and 100 without the guest mark gets in.
    own.mLevel = 99;
    hub.OpenMarketPage(2);
    EXPECT_TRUE(hub.IsClosed());
    own.mLevel = 100;
    Global().mGuest = true;
    hub.OpenMarketPage(2);
    EXPECT_TRUE(hub.IsClosed());
    Global().mGuest = false;
    hub.OpenMarketPage(2);
    EXPECT_EQ(hub.CurrActiveMenuType(), EMenuType_9_eMarket);
}

TEST_F(UIMainMenuTest, DeathClosesTheMenu) {
    hub.SetShortCutInventoryMenuOpen();
    // The broadcast alone must close the menu, without the popup being opened as in the test of
    // death above.
    BroadCastMessenger::Broadcast(BCMsgID::UI_Open_Dead_Popup);
    EXPECT_TRUE(hub.IsClosed());
}

TEST_F(UIMainMenuTest, ThePlayScreenCatchesUpWhenItIsSeenAgain) {
    play.icons.Obj_PremiumDungeon = Create("premium", play.Object());
    // Hides the new icon while there is no premium time, so that its return at the end means
    // something.
    play.Check_Premium();
    hub.OpenInvenPage();
    Global().mG_AVATAR_INFO[0].mPremiumDungeonTime = 60;
    // Comes while the bag page is open and changes nothing yet; closing the menu makes the play
    // screen read the time again.
    BroadCastMessenger::Broadcast(BCMsgID::SERVER_R_SHOP_DUNGEON_TIME_BUY_SUCCESS);
    EXPECT_FALSE(play.icons.Obj_PremiumDungeon->Active());
    hub.SetMenuClose();
    EXPECT_TRUE(play.icons.Obj_PremiumDungeon->Visible());
}

TEST_F(UIMainMenuTest, TheBarOffersTheWayOutOrBack) {
    hub.OpenInvenPage();
    const SceneObject& bar = hub.TopMenuUI()->Object();
    // With shortcut 1 the bar offers the exit and with 0 the way back, as page 2 shows for both;
    // the trade, with -1, gets neither button.
    const struct {
        int32_t page, shortcut;
        bool back, out;
    } cases[] = {{0, 1, false, true}, {2, 0, true, false}, {2, 1, false, true}, {13, -1, false, false}};
    for (const auto& [page, shortcut, back, out] : cases) {
        hub.TopMenuUI()->SetMenuNameLabel(page, shortcut);
        EXPECT_EQ(bar.Child("backBtn")->Active(), back) << page << shortcut;
        EXPECT_EQ(bar.Child("exitBtn")->Active(), out) << page << shortcut;
    }
}

TEST_F(UIMainMenuTest, AnnouncesTheChangeOfTribesOnceEachWay) {
    for (const int32_t notice : {97, 98}) {
        VDStringTable::Set(notice, notice == 97 ? "begins" : "ends");
        Data().mBROADCAST_MESSAGE_DATA[notice] = {.index = notice, .showCommon = true, .messageIndex = notice};
    }
    ShowNotices();
    const auto event = std::make_shared<TIME_EVENT_INFO>();
    Global().dicEventInfo = {{TIME_EVENT_INFO::TRIBE_CHANGE, event}};
    G_AVATAR_INFO& own = Global().mG_AVATAR_INFO[UtilitySetting::CURR_AVATAR_INDEX];
    own.mLevel = 113;
    own.mQuestInfo[0] = 19; // only who has come so far may take part
    std::string told;
    // Repeated states must stay silent: the 0 at the start and the second 1 and 0 tell nothing, so
    // five checks give one beginning and one end.
    for (const int32_t status : {0, 1, 1, 0, 0}) {
        event->mEventStatus = status;
        // Drops earlier notices, so that what is collected below comes from this check.
        Notices();
        BroadCastMessenger::Broadcast(BCMsgID::UI_REFRESH_TimeEventCheck);
        for (const std::string& notice : Notices())
            told += notice + " ";
        EXPECT_EQ(Global().ActiveTimeEvent, status == 1);
    }
    EXPECT_EQ(told, "[]begins[-] []ends[-] ");
}

} // namespace
