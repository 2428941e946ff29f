/*
 * Checks how screens are registered, found by name, opened and closed, and how a screen moves
 * between its tabs. The fixture hangs a UIController on a root object and builds bare screens
 * below that root; the tests hand them to the controller and then read its list, the active state
 * of the objects or the tabs that show. A screen has to go through setData before the controller
 * accepts it, and through Initialize before its tabs can be shown or found. Popups that the
 * controller holds outside its list are tested through the same root.
 */
#include "core/BroadCastMessenger.h"
#include "core/E_LOGIN_SCENE_STEP.h"
#include "core/S01_GLOBAL_OBJECT.h"
#include "engine/scene/Stage.h"
#include "engine/ui/Input.h"
#include "engine/ui/Panel.h"
#include "net/S02_NETWORK_OBJECT.h"
#include "testworld/GameServer.h"
#include "ui/framework/Scenes.h"
#include "ui/framework/UIController.h"
#include "ui/framework/UIObj.h"
#include "ui/framework/UIObjContents.h"
#include "ui/framework/popups/UIPrefabInfo.h"
#include "ui/framework/popups/UISubPopupBase.h"
#include "ui/hud/UIDeadPopup.h"

#include <gmock/gmock.h>

using namespace engine;
using testing::ElementsAre;
using testing::IsEmpty;

namespace {

constexpr auto Scene = UtilitySetting::E_SCENE_TYPE::PLAY;

class ScreensTest : public testing::Test {
protected:
    // Builds a screen without registering it. The tabs become children named "tab 0", "tab 1" and
    // so on, and are in uiObjContents before setData runs.
    UIObj& Make(const std::string& name, int tabs = 0) {
        SceneObject& object = Create(name, root);
        UIObj& screen = object.Add<UIObj>();
        for (int i = 0; i < tabs; ++i)
            screen.uiObjContents.push_back(Create("tab " + std::to_string(i), object).Add<UIObjContents>());
        screen.setData(Scene, object);
        return screen;
    }
    // The controller may refuse the screen because of its name, so the screen returned is not
    // necessarily in the list.
    UIObj& Register(const std::string& name) {
        UIObj& screen = Make(name);
        screens.AddCurrentSceneUIPrefabs(screen);
        return screen;
    }
    // Gives the names in list order. Entries are dereferenced unchecked, so it must not be called
    // while the list still holds a destroyed screen.
    std::vector<std::string> Registered() const {
        std::vector<std::string> names;
        for (const Ref<UIObj>& screen : screens.activatedUILists)
            names.push_back(screen->CurrSceneUIObj->Name());
        return names;
    }
    // Collects all active tabs instead of stopping at the first, so that two tabs showing at once
    // fail a comparison with one number.
    static std::vector<int> ShownTabs(const UIObj& screen) {
        std::vector<int> shown;
        for (const Ref<UIObjContents>& tab : screen.uiObjContents)
            if (tab->IsActiveContents())
                shown.push_back(tab->CurrContentsIndex);
        return shown;
    }
    // Key down and key up are both queued before the first frame, and two frames pass before the
    // caller looks at the result.
    static void PressBack() {
        PutKey("back", true);
        PutKey("back", false);
        RunFrame(0.1f);
        RunFrame(0.1f);
    }

    SceneObject& root = Create("UI");
    // Has to be declared after root, because members are initialised in the order of their
    // declaration and this one is built from root.
    UIController& screens = root.Add<UIController>();
};

TEST_F(ScreensTest, BackGoesByFirstVisits) {
    UIObj& screen = Make("screen", 3);
    screen.ActiveUIObjContentsOnlyOne(1);
    EXPECT_EQ(screen.activeContents, std::nullopt) << "nothing shows before the screen is set up";
    screen.Initialize(7);
    EXPECT_THAT(ShownTabs(screen), IsEmpty());
    // Tabs 0, 1 and 2 exist, so -1 and 3 change nothing and tab 1 stays. The second visit to 1
    // adds no second step: going back leads from 1 to 2 and then to 0, without stopping at 1
    // again.
    for (int tab : {0, 1, 2, 1, -1, 3})
        screen.ActiveUIObjContentsOnlyOne(tab);
    EXPECT_THAT(ShownTabs(screen), ElementsAre(1));
    for (int expected : {2, 0}) {
        screen.BackActiveUIObjContents();
        EXPECT_THAT(ShownTabs(screen), ElementsAre(expected));
    }
    // The first round closes tab 0, the last one left; the second finds nothing to go back to and
    // must leave it that way.
    for (int again = 0; again < 2; ++again) {
        screen.BackActiveUIObjContents();
        EXPECT_THAT(ShownTabs(screen), IsEmpty());
    }
}

TEST_F(ScreensTest, TabsAreFoundByPartOfTheirName) {
    // Twelve tabs make "tab 1" a part of "tab 10" and "tab 11" too, so the order of the search
    // matters: the lowest index wins.
    UIObj& screen = Make("screen", 12);
    EXPECT_EQ(screen.FindCurrentActiveUIContentsIndexByName("tab"), -1) << "not set up yet";
    screen.Initialize(0);
    EXPECT_EQ(screen.FindCurrentActiveUIContentsIndexByName("tab 1"), 1);
    EXPECT_EQ(screen.FindCurrentActiveUIContents("11"), screen.uiObjContents[11]);
    EXPECT_EQ(screen.FindCurrentActiveUIContentsIndexByName(""), -1);
    // The destroyed tab leaves an empty entry behind, so the later tabs keep their indexes. The
    // search passes over it and reaches tab 10, and index 1 is invalid although it lies within the
    // list.
    Destroy(screen.uiObjContents[1]);
    EXPECT_EQ(screen.FindCurrentActiveUIContentsIndexByName("tab 1"), 10);
    EXPECT_FALSE(screen.isValidUIContentsIndex(1));
}

TEST_F(ScreensTest, NamesDecideWhoIsRegisteredAndFound) {
    // The order matters here: "UIMapDescription" may follow "UIMap", which it contains, but
    // "UIMapDesc" is refused because a registered name already contains it.
    Register("UIMap");
    UIObj& description = Register("UIMapDescription");
    Register("UIMapDesc"); // a part of the name before
    EXPECT_THAT(Registered(), ElementsAre("UIMap", "UIMapDescription"));
    // This second UIObj on the object never went through setData and is turned away.
    screens.AddCurrentSceneUIPrefabs(Make("not set up").Object().Add<UIObj>());
    // Places count from 1: place 0 is refused, place 9 in a list of two means the end, and place 1
    // puts the screen in front of all others.
    screens.AddCurrentSceneUIPrefabs(0, Make("zeroth"));
    screens.AddCurrentSceneUIPrefabs(9, Make("last"));
    screens.AddCurrentSceneUIPrefabs(1, Make("first"));
    EXPECT_THAT(Registered(), ElementsAre("first", "UIMap", "UIMapDescription", "last"));

    EXPECT_EQ(screens.FindCurrentSceneActivatUIObjByName(Scene, "UIMapD"), Ref<UIObj>(description));
    EXPECT_EQ(UIController::Find<UIObj>("Description"), Ref<UIObj>(description));
    // The longer name now stands at the front of the list and contains the name asked for, so a
    // search that took the first partial match would return the wrong screen.
    screens.AddCurrentSceneUIPrefabs(1, Make("UIMapDescriptionOfAll"));
    EXPECT_EQ(UIController::Find<UIObj>("UIMapDescription"), Ref<UIObj>(description)) << "the whole name goes first";
    Destroy(root.Child("UIMapDescriptionOfAll"));
    RunFrame(0);
    // Takes out the entry emptied by the destruction, which leaves four screens. The index checks
    // below rely on 3 being the last index.
    std::erase(screens.activatedUILists, nullptr);
    EXPECT_FALSE(screens.FindCurrentSceneActivatUIObjByName(Scene, ""));
    EXPECT_FALSE(UIController::Find<UIDeadPopup>("UIMap")) << "that screen is of another class";
    EXPECT_EQ(screens.FindCurrentSceneActivatNextUIObjIndexByIndex(2), 3);
    EXPECT_EQ(screens.FindCurrentSceneActivatNextUIObjIndexByIndex(3), -1);
    EXPECT_EQ(screens.FindCurrentSceneActivatNextUIObjIndexByIndex(-1), -1);

    // The entry stays in the list with its screen gone, so both the search and the clearing have
    // to cope with an empty reference.
    Destroy(description.Object());
    EXPECT_FALSE(UIController::Find<UIObj>("Description"));
    // Clearing destroys the registered screens as well as emptying the list, while
    // "UIServerLoading", under the same root but not in the list, is kept.
    screens.ClearCurrentSceneActivateUIObjLists();
    EXPECT_THAT(Registered(), IsEmpty());
    EXPECT_FALSE(root.Child("UIMap"));
    EXPECT_TRUE(root.Child("UIServerLoading")) << "the scene's own popups stay";
}

TEST_F(ScreensTest, TheTitleSceneStepsToTheCharacterChangeUnderWay) {
    std::vector<UIObj*> panels;
    // No name is part of an earlier one, so all seven are accepted and their indexes run from 0 to
    // 6 in this order.
    for (const char* name : {"BG", "LOGIN", "TITLE", "CHARSELECT", "CREATE", "COMMON", "RENAME"}) {
        panels.push_back(&Register(name));
        panels.back()->setactivate(false);
    }
    using Step = E_LOGIN_SCENE_STEP;
    // The same call, ActiveSceneUI(3), leads to CHARSELECT at index 3 or to RENAME at index 6,
    // depending on the step stored in Global().
    for (const auto& [step, place] : {std::pair(Step::E_CHARACTER_SELECT, 3), std::pair(Step::E_NICKNAME_CHANGE, 6),
                                      std::pair(Step::E_TRIBE_CHANGE, 6)}) {
        Global().changeCharacterStep = step;
        screens.ActiveSceneUI(3);
        for (int i = 0; i < std::ssize(panels); ++i)
            EXPECT_EQ(panels[i]->Object().Active(), i == place) << int(step) << ", " << i;
        // Counts from 1, unlike ActiveSceneUI: the screen at index 3 is number 4 here.
        screens.DeActiveSceneUI(place + 1);
    }
    Global().changeCharacterStep = Step::E_NONE;
    // One below the range, one past the last index 6, and far outside. Nothing is expected but
    // that the calls return.
    for (int nowhere : {-1, 7, 1000}) {
        screens.ActiveSceneUI(nowhere);
        screens.DeActiveSceneUI(nowhere + 1);
    }
}

TEST_F(ScreensTest, OnlyScreensInTheWayCountAsOpen) {
    UIObj& map = Register("UIMapWorld");
    UIObj& bag = Register("UIInven");
    UIObj& display = Register("UICombat");
    display.IsHUDUI = true;
    const Ref<UISubPopupBase> letter = Create("letter", root).Add<UISubPopupBase>();
    // The map and the bag are made alike except for their names, yet the map outlasts this call
    // and the bag is hidden. The letter is destroyed, which empties its reference.
    screens.closeAllUI();
    EXPECT_TRUE(map.Object().Active());
    EXPECT_TRUE(display.Object().Active()) << "it goes on by itself";
    EXPECT_FALSE(letter);
    EXPECT_FALSE(bag.Object().Active());
    EXPECT_TRUE(screens.IsOpenUI());
    // The combat display is still active at this point but is marked as IsHUDUI, so it does not
    // count as open.
    map.DeActivateUI();
    EXPECT_FALSE(screens.IsOpenUI());

    // The popups below are not in the list of screens and have to be counted separately. Each is
    // closed before the next is opened, so that one cannot stand in for another.
    screens.deadPopup = Create("dead", root).Add<UIDeadPopup>();
    EXPECT_TRUE(screens.IsOpenUI());
    screens.ClearDeadPopup();
    EXPECT_FALSE(screens.IsOpenUI());
    screens.OpenQuitPopup();
    EXPECT_TRUE(screens.IsOpenUI()) << "whatever became of the dead popup";
    screens.OnCloseQuitPopup();
    screens.SetActive_ConfirmPopup("", "", "", {}, {});
    EXPECT_TRUE(screens.IsOpenUI());
}

TEST_F(ScreensTest, TheBackKeyOpensAndClosesTheQuitPopup) {
    PressBack();
    // Keeps its own reference, because objQuitPopup is emptied on closing; this one shows that the
    // object itself was destroyed, not just hidden.
    const Ref<SceneObject> first = screens.objQuitPopup;
    ASSERT_TRUE(first);
    EXPECT_TRUE(first->Visible());
    PressBack();
    EXPECT_FALSE(first);
    EXPECT_FALSE(screens.objQuitPopup);
    PressBack();
    EXPECT_TRUE(screens.objQuitPopup);
}

TEST_F(ScreensTest, OneHideEndsAnyNumberOfWaits) {
    EXPECT_FALSE(screens.IsActiveSetActiveServerLoadingSequence());
    screens.SetActiveServerLoadingSequence(true);
    // Shown twice and hidden once: the state is a switch, not a count of waits.
    screens.SetActiveServerLoadingSequence(true);
    EXPECT_TRUE(screens.IsActiveSetActiveServerLoadingSequence());
    screens.SetActiveServerLoadingSequence(false);
    EXPECT_FALSE(screens.IsActiveSetActiveServerLoadingSequence());

    testworld::GameServer zone(testworld::Role::Zone);
    S02_NETWORK_OBJECT& net = Network();
    ASSERT_EQ(net.Connect_2("127.0.0.1", zone.Port()), 0);
    // Sending the request turns the loading sequence on without the test asking for it. Dropping
    // the connection has to turn it off again, since no reply can do so any more.
    net.T_USE_STAT_POINT(1, 0, 0, 0);
    EXPECT_TRUE(screens.IsActiveSetActiveServerLoadingSequence()) << "the server has not replied";
    net.Free(S02_NETWORK_OBJECT::Cover);
    EXPECT_FALSE(screens.IsActiveSetActiveServerLoadingSequence());
}

TEST_F(ScreensTest, DeathClosesEverySmallPopup) {
    std::vector<Ref<SceneObject>> popups;
    // The two ways of closing alternate, so a broadcast that loses its place when a listener is
    // destroyed would miss the popup after it.
    for (const CloseType close : {CloseType::DESTROY, CloseType::DEACTIVE, CloseType::DESTROY, CloseType::DEACTIVE}) {
        popups.push_back(Create("popup", root));
        popups.back()->Add<UISubPopupBase>().Init(close);
    }
    BroadCastMessenger::Broadcast(BCMsgID::UI_DEAD);
    EXPECT_FALSE(popups[0]);
    EXPECT_FALSE(popups[1]->Active());
    EXPECT_FALSE(popups[2]);
    EXPECT_FALSE(popups[3]->Active());
}

TEST_F(ScreensTest, DepthsGoToThePanel) {
    SceneObject& object = Create("bare");
    // The test adds no Panel itself, yet one has to be there afterwards to carry the depth.
    object.Add<UIPrefabInfo>().SetDepth(12);
    EXPECT_EQ(object.Get<Panel>()->Depth(), 12);
    UIObj& screen = Make("screen");
    screen.Initialize(5); // without a panel
    screen.Object().Add<Panel>();
    screen.Initialize(6);
    EXPECT_EQ(screen.Object().Get<Panel>()->Depth(), 6);
}

} // namespace
