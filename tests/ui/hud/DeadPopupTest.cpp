/*
 * Opens the death popup through UIController and checks what it shows, which buttons it enables
 * and which revival it requests. Tests write the killer, zone, level table and inventory into the
 * shared globals first and then call Open, which hands over the countdown, penalty, outlaw points
 * and lost items. Tests that expect requests connect to a local GameServer and read them with
 * Revivals. The last test uses the play screen instead, to press the button by touch while another
 * request is under way.
 */
#include "core/KillerInfo.h"
#include "core/S01_GLOBAL_OBJECT.h"
#include "core/VDStringTable.h"
#include "data/LEVEL_DATA.h"
#include "data/S03_DATA_OBJECT.h"
#include "data/ZONE_DATA.h"
#include "engine/content/Resources.h"
#include "engine/scene/Stage.h"
#include "engine/scene/Template.h"
#include "engine/ui/Label.h"
#include "engine/ui/Sprite.h"
#include "engine/ui/TouchArea.h"
#include "net/S02_NETWORK_OBJECT.h"
#include "records/G_AVATAR_INFO.h"
#include "records/G_WORLD_INFO.h"
#include "rules/Colours.h"
#include "rules/Fights.h"
#include "tests/Notices.h"
#include "tests/ui/hud/PlayScreenTest.h"
#include "testworld/GameServer.h"
#include "ui/framework/UIController.h"
#include "ui/framework/UIObj.h"
#include "ui/hud/UIDeadPopup.h"
#include "world/InGameManager.h"

#include <gmock/gmock.h>

using namespace engine;
using testing::ElementsAre;
using testworld::GameServer;

namespace {

constexpr int32_t ExpertItem = 1106, PerfectItem = 1107;
constexpr auto Field = E_ZONT_TYPE::Field, TribeWar = E_ZONT_TYPE::Forces_War, Siege = E_ZONT_TYPE::Siege_Warfare;

class DeadPopupTest : public testing::Test {
protected:
    DeadPopupTest() {
        // Entry 0 belongs to level 1, the level given to the character below.
        data.mLEVEL_INFO = Array<LEVEL_DATA>(170);
        data.mLEVEL_INFO[0].mLevelUpExperience = 100000;
        own.mLevel = 1;
        own.mInventoryInfoSize = 3;
    }

    // The countdown comes first here but last in DeadPopupOpen. Tests keep the returned reference
    // across a second Open, so they rely on the popup staying the same object while a death lasts.
    UIDeadPopup& Open(int32_t seconds, int32_t penalty = 0, int32_t outlawPoint = 0) {
        UIController::Instance()->DeadPopupOpen(penalty, outlawPoint, lost, seconds);
        return *UIController::Instance()->deadPopup;
    }
    // Writes every slot, with 0 where the list has ended, so nothing is left over from an earlier
    // case. Items beyond the three slots are ignored, and each stack holds two.
    void Carry(std::vector<int32_t> items) {
        for (int slot = 0; slot < own.mInventoryInfoSize; ++slot) {
            own.mInventoryInfo[slot].mIndex = slot < std::ssize(items) ? items[slot] : 0;
            own.mInventoryInfo[slot].mDuplication = 2;
        }
    }
    // Only fills the list; the popup sees it with the next Open.
    void Lose(int count) {
        lost = std::vector<ITEM_FACTOR>(count);
        for (ITEM_FACTOR& item : lost) {
            item.Initialize();
            item.mIndex = 1;
        }
    }
    /// The kinds of revival that have been asked for; one at least is awaited.
    std::vector<int32_t> Revivals() {
        std::vector<int32_t> kinds;
        // A revival is eight bytes long, with the number 11 followed by its kind. Whatever else
        // arrives becomes -1, so that a stray request fails the comparison instead of passing
        // unseen.
        for (const GameServer::Request& request : server.TakeRequests(1))
            kinds.push_back(request.bytes.size() == 8 && request.At<int32_t>(0) == 11 ? request.At<int32_t>(4) : -1);
        // The test sends no answer to the request, so the wait for one is ended by hand before the
        // next case asks again.
        net.mWaitForActionPacket = false;
        return kinds;
    }

    GameServer server{testworld::Role::Zone};
    S01_GLOBAL_OBJECT& global = Global();
    S02_NETWORK_OBJECT& net = Network();
    S03_DATA_OBJECT& data = Data();
    // Bound through global, so it has to be declared after it.
    G_AVATAR_INFO& own = global.mG_AVATAR_INFO[0];
    Ref<SceneObject> screens = Copy(Resources().Load<Template>("templates/Screens"));
    std::vector<ITEM_FACTOR> lost;
};

TEST_F(DeadPopupTest, TheLossIsATenthAtMost) {
    const struct {
        int32_t needed, lost;
        const char* text;
    } cases[] = {{100000, 5000, "5,000 (5%)"}, {100000, 30000, "30,000 (10%)"}, {0, 0, "0 (0%)"}, {0, 7, "7 (10%)"}};
    // 5,000 of 100,000 is 5%. 30,000 would be 30% but is shown as 10%, while the points themselves
    // are not cut. With nothing needed for the level there is nothing to divide by: no loss gives
    // 0% and any loss here gives the full 10%.
    for (const auto& [needed, lost, text] : cases) {
        data.mLEVEL_INFO[0].mLevelUpExperience = needed;
        EXPECT_EQ(Open(3, lost).ContextExpValueLabel->Text(), text);
    }
}

TEST_F(DeadPopupTest, ButtonsWaitForTheCountdownAndTheirItems) {
    const struct {
        int32_t seconds, penalty;
        std::vector<int32_t> items;
        bool normal, expert, perfect;
    } cases[] = {
        {3, 100, {ExpertItem, PerfectItem}, false, false, false},
        {0, 100, {ExpertItem, PerfectItem}, true, true, true},
        {0, 0, {ExpertItem, PerfectItem}, true, false, false}, // nothing to win back
        {0, 100, {1036, 1045}, true, true, false},
        {0, 100, {1043}, true, false, true},
    };
    // A running countdown disables all three buttons, whatever is carried. After it the normal
    // revival is open, and the other two need both a penalty and an item of their kind.
    for (const auto& each : cases) {
        Carry(each.items);
        const UIDeadPopup& popup = Open(each.seconds, each.penalty);
        EXPECT_EQ(popup.normalReviveBtnCollider->Enabled(), each.normal);
        EXPECT_EQ(popup.expertReviveBtnCollider->Enabled(), each.expert);
        EXPECT_EQ(popup.perfectReviveBtnCollider->Enabled(), each.perfect);
    }
    // 1036 and 1045 both serve the expert revival, so two stacks of two make 4; the perfect one
    // has a single stack of 2.
    Carry({1036, PerfectItem, 1045});
    EXPECT_EQ(Open(3).expertReviveAmount->Text(), "4");
    EXPECT_EQ(Open(3).perfectReviveAmount->Text(), "2");
}

TEST_F(DeadPopupTest, ShowsAsManyLostItemsAsHaveRoom) {
    const auto shown = [&](int count, int32_t outlawPoint) {
        Lose(count);
        const UIDeadPopup& popup = Open(5, 0, outlawPoint);
        return std::ranges::count_if(popup.ItemIconSpr,
                                     [](const Ref<Sprite>& icon) { return icon->Object().Visible(); });
    };
    EXPECT_EQ(shown(2, 1), 2);
    // Far more items than icons must neither fail nor show more than there are. Open is called on
    // the right only to reach the length of the icon array.
    EXPECT_EQ(shown(99, 1), Open(5).ItemIconSpr.Length());
    // Two items are still handed over here; the outlaw points of 0 alone keep the icons hidden.
    EXPECT_EQ(shown(2, 0), 0); // whoever is no outlaw loses none
    EXPECT_EQ(shown(0, 1), 0);
}

TEST_F(DeadPopupTest, NamesTheKillerOnce) {
    VDStringTable::Set(12192, "A vagabond");
    VDStringTable::Set(10943, "Unknown");
    own.mTribe = Array<int32_t>(2);
    own.mTribe[0] = 1;
    const struct {
        KillerInfo killer;
        E_SERVER_TYPE server;
        const char* name;
        Color color;
    } cases[] = {
        {{1, "Ara", 2, "Band"}, E_SERVER_TYPE::NORMAL_SERVER, "[Band]Ara", UtilitySetting::NameColor_Sa},
        {{1, "Ara", 1, ""}, E_SERVER_TYPE::NORMAL_SERVER, "Ara", UtilitySetting::NameColor_Jung},
        {{1, "Ara", 4, "Band"}, E_SERVER_TYPE::NORMAL_SERVER, "A vagabond", UtilitySetting::NameColor_Vagabond},
        {{1, "Ara", 4, ""}, E_SERVER_TYPE::EXTENSION_SERVER, "Ara", UtilitySetting::NameColor_Vagabond},
        {{3, "Wolf", -1, ""}, E_SERVER_TYPE::NORMAL_SERVER, "Wolf", Color::Bytes(182, 182, 182)},
        {{2, "?", -1, ""}, E_SERVER_TYPE::NORMAL_SERVER, "Unknown", Color::Bytes(182, 182, 182)},
    };
    // Tribe 4 is named by text 12192 on a normal server but by his own name on an extension
    // server. Kind 2 gets text 10943 whatever name came with it. A band is put in brackets before
    // the name only if there is one.
    for (const auto& [killer, type, name, color] : cases) {
        data.SetServerType(type);
        global.Killer = killer;
        const UIDeadPopup& popup = Open(5);
        EXPECT_EQ(popup.KillerLabel->Text(), name);
        EXPECT_EQ(popup.KillerLabel->Tint(), color) << name;
        // The same death goes on with a lower count, so the killer stays on show although nobody
        // has set him again.
        Open(4);
        EXPECT_TRUE(popup.Obj_Killer->Visible());
    }
    EXPECT_FALSE(Open(5).Obj_Killer->Visible()); // of the next death nobody knows
}

TEST_F(DeadPopupTest, AsksForTheRevivalThatIsAllowed) {
    using Click = void (UIDeadPopup::*)();
    constexpr Click Normal = &UIDeadPopup::OnClick_NORMAL_REVIVE, Expert = &UIDeadPopup::OnClick_EXPERT_REVIVE,
                    Perfect = &UIDeadPopup::OnClick_PERFECT_REVIVE;
    ASSERT_EQ(net.Connect_2("127.0.0.1", server.Port()), 0);
    const struct {
        const char* where;
        int32_t zone;
        E_ZONT_TYPE type;
        int32_t battle;
        std::vector<int32_t> items;
        Click refused[2], allowed;
        int32_t kind;
    } cases[] = {
        {"without items", 1, Field, 0, {}, {Expert, Perfect}, Normal, 0},
        {"in a field", 1, Field, 0, {ExpertItem, PerfectItem}, {}, Expert, 1},
        {"in a field", 1, Field, 0, {ExpertItem, PerfectItem}, {}, Perfect, 2},
        {"while the tribes fight", 22, Field, 2, {ExpertItem, PerfectItem}, {Expert, Perfect}, Normal, 0},
        {"before they fight", 22, Field, 1, {ExpertItem, PerfectItem}, {}, Perfect, 2},
        {"in a war of tribes", 1, TribeWar, 0, {ExpertItem, PerfectItem}, {Expert, Perfect}, Normal, 0},
        {"in a siege zone at peace", 1, Siege, 0, {ExpertItem, PerfectItem}, {Expert}, Perfect, 2},
        {"where the boss stands", 44, Field, 0, {ExpertItem, PerfectItem}, {Perfect}, Expert, 1},
    };
    // Kinds 0, 1 and 2 are the normal, expert and perfect revival. Zone 22 refuses items only in
    // battle state 2, not in 1; a war of tribes refuses both items, a siege zone only the expert
    // one, and zone 44 only the perfect one.
    for (const auto& each : cases) {
        global.mZONE_NUMBER = each.zone;
        global.mZONE_DATA.mZoneType = each.type;
        global.mG_WORLD_INFO.mTribeOccupationBattleState = each.battle;
        Carry(each.items);
        UIDeadPopup& popup = Open(0, 100);
        // Rows with fewer than two refusals leave null pointers here, which are skipped.
        for (const Click click : each.refused)
            if (click) {
                (popup.*click)();
                EXPECT_EQ(Notices().size(), 1u) << each.where;
            }
        // Refused clicks leave the popup open, so the player can still choose the allowed revival
        // on it.
        EXPECT_TRUE(popup.Object().Visible()) << each.where;
        (popup.*each.allowed)();
        EXPECT_THAT(Revivals(), ElementsAre(each.kind)) << each.where;
        EXPECT_FALSE(popup.Object().Visible()) << each.where;
    }
}

TEST_F(DeadPopupTest, WarsOfTribesReviveByThemselves) {
    ASSERT_EQ(net.Connect_2("127.0.0.1", server.Port()), 0);
    global.mZONE_DATA.mZoneType = TribeWar;
    // A quarter of a second is exact in binary, so the steps add up without drift: 30 seconds are
    // 120 frames.
    const auto wait = [](float seconds) {
        for (float passed = 0; passed < seconds; passed += 0.25f)
            RunFrame(0.25f);
    };
    for (const bool carriesItem : {true, false}) {
        Carry({carriesItem ? PerfectItem : 0});
        Open(5, 100);
        // Thirty seconds pass while the countdown still stands at 5. Revivals later finds a single
        // request, so the automatic revival did not start during this time.
        wait(30);
        const UIDeadPopup& popup = Open(0, 100);
        wait(19);
        EXPECT_TRUE(popup.Object().Visible());
        EXPECT_TRUE(popup.autoReviveTimerLabel->Object().Visible());
        // 19 seconds after the countdown ended the popup is still there, and by 21 the revival has
        // been asked for: kind 2 with the perfect item, kind 0 without.
        wait(2);
        EXPECT_THAT(Revivals(), ElementsAre(carriesItem ? 2 : 0));
    }
    global.mZONE_DATA.mZoneType = E_ZONT_TYPE::Battle_Field;
    EXPECT_FALSE(Open(5).Object().Visible());
}

TEST_F(DeadPopupTest, ClosesScreensAndEndsTheFight) {
    Create("play").Add<InGameManager>();
    UIController& root = *UIController::Instance();
    UIObj& bag = Create("UIInven", root.Object()).Add<UIObj>();
    bag.setData(UtilitySetting::E_SCENE_TYPE::PLAY, bag.Object());
    // The bag has to be registered with the controller for the popup to be able to close it.
    root.AddCurrentSceneUIPrefabs(bag);
    for (const int32_t seconds : {5, 0}) {
        // Removes the popup of the pass before, so that each Open begins a death of its own.
        root.ClearDeadPopup();
        bag.ActivateUI();
        root.OpenQuitPopup();
        UtilitySetting::AVATAR_IS_BATTLE_STATE = true;
        Open(seconds);
        EXPECT_FALSE(bag.Object().Active());
        EXPECT_FALSE(root.objQuitPopup);
        EXPECT_EQ(UtilitySetting::AVATAR_IS_BATTLE_STATE, seconds > 0) << "it ends once the character may revive";
    }
}

using DeadPlayerTest = PlayScreenTest;

TEST_F(DeadPlayerTest, RevivesWhileTheClientAsksForHisMails) {
    Enter();
    // PlaceOf reckons places relative to root, which carries the screen, so the popup must hang
    // below it to be touched.
    screens.Object().Attach(root);
    std::vector<ITEM_FACTOR> lost;
    screens.DeadPopupOpen(0, 0, lost, 0);
    Frames(1);
    // The mail request is now on its way and unanswered; the press that follows must get through
    // all the same.
    EXPECT_EQ(net.T_GET_MAILBOX_INFO(false), 1);
    HoldAt(PlaceOf(screens.deadPopup->normalReviveBtnCollider->Object()), 0.1f);
    EXPECT_FALSE(screens.IsDeadPopupOpen());
    EXPECT_EQ(Asked(11), "0 ");
}

} // namespace
