/*
 * Checks the scene objects of the contests: the closing circle of a battle field, the swords
 * around a player, the siege's fence and areas, the level battles and the timed notices. The tests
 * play the server's part: they write its values into the global records, send the matching
 * broadcast and run frames. Then they look at what is active, how wide it is or how far an
 * animation has got. Values have to be written before the broadcast, because the listeners read
 * them when it arrives.
 */
#include "actors/world/BarrierManager.h"
#include "actors/world/CombatObjectManager.h"
#include "actors/world/MessageClear.h"
#include "actors/world/SiegeObjectManager.h"
#include "actors/world/SwordBuffEffect.h"
#include "core/BroadCastMessenger.h"
#include "core/PlayScreenStands.h"
#include "engine/content/Resources.h"
#include "engine/scene/Template.h"
#include "engine/space/Camera.h"
#include "engine/space/ClipPlayer.h"
#include "records/G_AVATAR_INFO.h"
#include "records/G_CASTLE_INFO.h"
#include "records/G_GUILD_INFO.h"
#include "records/G_WORLD_INFO.h"
#include "rules/BattleFields.h"
#include "tests/Bundles.h"
#include "tests/world/ActorsInZone.h"
#include "ui/contents/battlefield/BattleFieldParty.h"
#include "ui/contents/battlefield/BattleFieldUserBuffData.h"
#include "ui/contents/battlefield/UIBattleFieldIngame.h"
#include "ui/framework/UIController.h"
#include "ui/hud/UIInGame.h"
#include "ui/menu/hub/UIMainMenu.h"
#include "world/camera/S12_CAMERA_OBJECT.h"

using namespace engine;

namespace {

/// A battle field whose circle closes from 100 to 40 in ten seconds, and then for good.
class BarrierTest : public ActorsInZone {
protected:
    BarrierTest() {
        OpenBundle("common_effect",
                   std::make_unique<MadeFiles>(std::map<std::string, std::string>{
                       {"ZONE_BATTLE_LINE_01.prefab", "{}"}, {"Camera_Barrier_Effect_01.prefab", "{}"}}));
        Enter(200, E_ZONT_TYPE::Battle_Field);
        auto& rows = Data().mBARRIER_DATA;
        // Row 5 is the present phase and row 6 the one it moves towards, so both the radius and
        // the centre shift over the ten seconds.
        rows[5] = {.mIndex = 5, .mDurationTimeSec = 10, .mRadius = 100};
        rows[6] = {.mIndex = 6, .mDurationTimeSec = 10, .mPos = {20, 0, 0}, .mRadius = 40};
        state.mBattleRoyalState = 5;
        Circle(5, 100);

        UIInGame& hud = Create("hud").Add<UIInGame>();
        screen = Create("screen").Add<UIBattleFieldIngame>();
        hud.UIBattleFieldInGameUI = screen;
        BroadCastMessenger::Broadcast(BCMsgID::BATTLE_ROYLE_BARRIER_INFO_DATA_READY);
        Camera& camera = Create("Main Camera").Add<Camera>();
        camera.Object().Add<S12_CAMERA_OBJECT>().target = me.Object();
        barrier.LoadBattleFieldBarrier();
    }
    // The time goes into a field named for what remains, yet it counts the milliseconds that have
    // passed.
    void Circle(int32_t phase, float radius, int32_t passed = 0) {
        state.mBattleRoyalBarrierIndex = phase;
        state.mBattleRoyalBarrierRadius = radius;
        state.mBattleRoyalBarrierRemainDurationTime = passed;
    }
    // Prepares the barrier from the rows and then speaks as the server does: the data first, then
    // the state that sets the circle moving.
    void Begin() {
        barrier.ResetStartingSerBarrierState();
        barrier.StatingSetBarrierData();
        BroadCastMessenger::Broadcast(BCMsgID::SERVER_R_BATTLE_ROYAL_BARRIER_DATA_UPDATE);
        BroadCastMessenger::Broadcast(BCMsgID::SERVER_R_BATTLE_ROYAL_BARRIER_STATE_UPDATE, E_BARRIER_STATE::Move);
    }
    static void Pass(int seconds) {
        for (int frame = 0; frame < 10 * seconds; ++frame)
            RunFrame(0.1f);
    }
    // The scale is the circle's diameter, so a radius of 100 reads as 200.
    float Width() const { return barrier.GetCurrentBarrierTransform()->Scale().x; }

    G_WORLD_INFO& state = world.mG_WORLD_INFO;
    Ref<UIBattleFieldIngame> screen;
    BarrierManager& barrier = BarrierManager::Instance();
};

TEST_F(BarrierTest, ClosesInOnTheNextCircle) {
    Begin();
    EXPECT_EQ(Width(), 200);
    Pass(5);
    // Half of the ten seconds takes the radius from 100 to 70, hence 140, and the centre half of
    // the way to x = 20.
    EXPECT_NEAR(Width(), 140, 2);
    EXPECT_NEAR(barrier.GetCurrentBarrierTransform()->Position().x, 10, 0.5f);
    // Thirteen seconds have now passed, three more than the phase lasts, and the circle must not
    // shrink beyond 80.
    Pass(8);
    EXPECT_NEAR(Width(), 80, 2) << "the phase is over";
    // After six of ten seconds the radius is 100 - 6 * 6 = 64. The 6999 milliseconds count as six
    // whole seconds, which leaves four.
    Circle(5, 64, 6999);
    BroadCastMessenger::Broadcast(BCMsgID::SERVER_R_BATTLE_ROYAL_BARRIER_DATA_UPDATE);
    BroadCastMessenger::Broadcast(BCMsgID::SERVER_R_BATTLE_ROYAL_BARRIER_STATE_UPDATE, E_BARRIER_STATE::Move);
    Pass(9);
    // The width shrinks by 12 a second for the four seconds left, from 128 to 80, and rests there
    // for the other five.
    EXPECT_NEAR(Width(), 128 - 4 * 12, 2) << "six seconds had passed";
}

TEST_F(BarrierTest, WarnsWhoStandsOutside) {
    Begin();
    const struct {
        float x;
        int32_t gameMaster;
        // The third case goes back inside to see the warning vanish. A game master counts as
        // outside all the same, but gets no camera effect.
        bool outside, warned;
    } cases[] = {{0, 0, false, false}, {150, 0, true, true}, {0, 0, false, false}, {150, 1, true, false}};
    for (const auto& [x, gameMaster, outside, warned] : cases) {
        own.mGMState = gameMaster;
        own.mG_ACTION_INFO.SetPlace({x, 500, 0}); // height does not count
        // The frame is kept short so that the circle hardly moves between the cases.
        RunFrame(0.01f);
        EXPECT_EQ(barrier.inBarrierUser, outside) << x;
        EXPECT_EQ(UtilitySetting::BattleFieledNotUseLifePotion(), outside) << x;
        EXPECT_EQ(screen->barrierCameraEffect->Active(), warned) << x << ", " << gameMaster;
    }
}

TEST_F(BarrierTest, TheLastCircleStaysOrCloses) {
    // No row follows phase 6, so there is no next circle to move to and the width stays at twice
    // 40.
    Circle(6, 40);
    Begin();
    Pass(3);
    EXPECT_EQ(Width(), 80);
    // A last row with next to no radius means that the circle has closed for good, and the barrier
    // is hidden although the server's radius still says 40.
    Data().mBARRIER_DATA[6].mRadius = 0.001f;
    Begin();
    EXPECT_FALSE(barrier.GetCurrentBarrierTransform()->Active());
    // Phase 0 has no row. The barrier is switched on by hand first, to show that Begin then leaves
    // it alone.
    state.mBattleRoyalBarrierIndex = 0;
    barrier.BarrierSetActive(true);
    Begin();
    EXPECT_TRUE(barrier.GetCurrentBarrierTransform()->Active()) << "there is no phase";
}

/// Swords, fences and notices.
class ContestsTest : public ActorsInZone {
protected:
    // Supplies the one screen these tests need, UICombat, and registers a menu for it under a UI
    // root. A test has to call this before it copies a zone that may open the banner.
    static UIMainMenu& PutMenu() {
        OpenBundle("uiprefab", std::make_unique<MadeFiles>(std::map<std::string, std::string>{
                                   {"UICombat.prefab", R"({"name": "UICombat", "UICombat": {}})"}}));
        SceneObject& root = Create("UI");
        UIController& screens = root.Add<UIController>();
        UIMainMenu& menu = Create("MainMenu", root).Add<UIMainMenu>();
        menu.Initialize(0);
        screens.AddCurrentSceneUIPrefabs(menu);
        return menu;
    }
    /// It stands beside the menu, which stays as it is.
    static bool ShowsBanner(const UIMainMenu& menu) {
        // Each call also checks that the menu itself has stayed closed.
        EXPECT_TRUE(menu.IsClosed());
        return bool(menu.Screen(UIMainMenu::Page::EMenuType_14_eCombat));
    }
};

TEST_F(ContestsTest, ASwordForEachBuff) {
    // All three swords start out inactive, so whichever are counted later were switched on by
    // SetObject.
    const auto swords = Template::Read(
        "swords",
        R"({"children": [{"name": "0", "active": false}, {"name": "1", "active": false}, {"name": "2", "active": false}],
        "SwordBuffEffect": {"listSwordObject": ["0", "1", "2"]}})",
        Resources());
    SceneObject& ring = Copy(swords->Root());
    const Ref<SwordBuffEffect> effect = ring.Get<SwordBuffEffect>();
    const auto buffs = std::make_shared<BattleFieldUserBuffData>();
    world.dicUserBuffList["Dal"] = buffs;
    const auto count = [&] {
        return std::ranges::count_if(ring.Children(), [](const auto& sword) { return sword->Active(); });
    };
    // The second buff has nothing left, so two of the three swords appear.
    buffs->listActiveBuffDatas = {{1, 10}, {2, 0}, {3, 5}};
    effect->SetObject("Dal", me);
    EXPECT_EQ(count(), 2);
    // Nine buffs meet three swords, and the surplus must be ignored.
    buffs->listActiveBuffDatas.assign(9, {1, 10});
    effect->SetObject("Dal", me);
    EXPECT_EQ(count(), 3);
    // Nobody of this name is in the list, so the swords shown before must go out again.
    effect->SetObject("Byeol", me);
    EXPECT_EQ(count(), 0);

    // One frame of 0.05 seconds covers 0.4 of the way, which is 1.6 out of 4. Over the far longer
    // distance to 40 the ring jumps at once.
    own.mG_ACTION_INFO.SetPlace({4, 0, 0});
    RunFrame(0.05f);
    EXPECT_NEAR(ring.Position().x, 1.6f, 0.01f) << "a part of the way";
    own.mG_ACTION_INFO.SetPlace({40, 0, 0});
    RunFrame(0.05f);
    EXPECT_EQ(ring.Position().x, 40) << "too far to follow";
}

TEST_F(ContestsTest, TheFenceOpensForAttackers) {
    const auto ground = Template::Read(
        "ground",
        R"({"children": [{"name": "startFenceAni", "ClipPlayer": {"clips": [{"name": "open", "length": 1, "wrap": "hold"}], "current": "open"}}],
        "SiegeObjectManager": {}})",
        Resources());
    SceneObject& siege = Copy(ground->Root());
    const Ref<ClipState> fence = siege.GetBelow<ClipPlayer>()->State();
    ASSERT_TRUE(fence);
    // Thirty frames make 1.5 seconds, enough for the one-second clip to run through. A normalised
    // time of 1 or more means an open fence, and 0 or less one that has run back to its start.
    const auto tell = [&](int32_t state) {
        BroadCastMessenger::Broadcast(BCMsgID::SERVER_R_SIEGE_WAR_STATE, state);
        for (int frame = 0; frame < 30; ++frame)
            RunFrame(0.05f);
        return fence->NormalisedTime();
    };
    EXPECT_GE(tell(4), 1);
    // Each state is followed by one that asks for the same position, which must leave the fence
    // where it is.
    EXPECT_GE(tell(7), 1) << "it is there already";
    EXPECT_LE(tell(6), 0);
    EXPECT_LE(tell(6), 0);
    EXPECT_GE(tell(7), 1);
}

TEST_F(ContestsTest, ASiegeShowsMembersWhereToGo) {
    constexpr int32_t enter = 6, war = 7, castle = 65;
    const UIMainMenu& menu = PutMenu();
    const auto ground = Template::Read(
        "ground", R"({"children": [{"name": "flagAreaObj"}, {"name": "summonAreaObj"}], "SiegeObjectManager": {}})",
        Resources());
    Enter(castle, E_ZONT_TYPE::Siege_Warfare);
    G_CASTLE_INFO& castles = world.mG_CASTLE_INFO;
    castles.mCastle_1_Master_GuildName = "Bears";
    castles.mCastle_1_Attack_GuildName = "Foxes";
    // Role 1 of the attacking guild sees the flag area and role 2 the summoning area; the
    // defenders and role 0 see neither. The case with the war comes last, because nothing in the
    // loop takes the banner away once it is up.
    const struct {
        int32_t state, role;
        const char* guild;
        bool flag, summon;
    } cases[] = {{enter, 1, "Foxes", true, false},  {enter, 1, "Bears", false, false}, {enter, 2, "Foxes", false, true},
                 {enter, 2, "Bears", false, false}, {enter, 0, "Foxes", false, false}, {war, 1, "Foxes", true, false}};
    for (const auto& [state, role, guild, flag, summon] : cases) {
        SCOPED_TRACE(testing::Message() << state << ", " << role << ", " << guild);
        castles.mCastleWarState = state;
        world.mG_AVATAR_INFO[0].mGuildMemberRole = role;
        world.mG_GUILD_INFO.mGuildName = guild;
        // The areas are set up when the ground is copied, so the records must be filled before
        // this line. Each case gets a copy of its own and destroys it at once, so that it cannot
        // react to the next case.
        SceneObject& siege = Copy(ground->Root());
        EXPECT_EQ(siege.Child("flagAreaObj")->Active(), flag);
        EXPECT_EQ(siege.Child("summonAreaObj")->Active(), summon);
        EXPECT_EQ(ShowsBanner(menu), state == war);
        DestroyNow(siege);
    }
    EXPECT_EQ(menu.combatType, E_COMBAT_TYPE::SIEGE_COMBAT);
    // The own guild is still Foxes from the last case. As it now holds the castle, it has nothing
    // to capture, though it is also named as the attacker.
    castles.mCastle_1_Master_GuildName = "Foxes";
    SceneObject& siege = Copy(ground->Root());
    EXPECT_FALSE(siege.Child("flagAreaObj")->Active());
    castles.mCastle_1_Master_GuildName = "Bears";
    // The new master alone does not bring the flag area back; the broadcast makes the siege
    // compare the guilds again.
    BroadCastMessenger::Broadcast(BCMsgID::SERVER_R_SIEGE_CAPTURE_FINISH);
    EXPECT_TRUE(siege.Child("flagAreaObj")->Active()) << "somebody else holds it now";
}

TEST_F(ContestsTest, TheBattleOfTheOwnLevelBegins) {
    UIMainMenu& menu = PutMenu();
    constexpr int32_t other = 2, battle = 1; // the latter for levels from 51 to 80
    const std::string start = R"("ClipPlayer": {"clips": [{"name": "start", "length": 9}], "current": "start"})";
    // The child called none has no ClipPlayer and must be passed over when the animations start.
    const auto ground = Template::Read("ground",
                                       R"({"children": [{"name": "Anim", )" + start +
                                           R"(}, {"name": "AnimsParent", "children": [{"name": "more", )" + start +
                                           R"(}, {"name": "none"}]}], "CombatObjectManager": {}})",
                                       Resources());
    // Level 60 belongs to battle 1. A battle that begins now plays the animations and opens the
    // banner. One already in state 2 when the zone is copied opens the banner too, but hides the
    // animated objects. A battle for other levels does nothing.
    const struct {
        int32_t level, state, begins;
        bool plays, opens, hides;
    } cases[] = {{60, 0, battle, true, true, false},
                 {60, 0, other, false, false, false},
                 {10, 2, 0, false, false, false},
                 {60, 2, other, false, true, true}};
    for (const auto& [level, state, begins, plays, opens, hides] : cases) {
        SCOPED_TRACE(testing::Message() << level << ", " << state << ", " << begins);
        // A banner left from the case before would make the next check succeed by itself.
        if (ShowsBanner(menu))
            DestroyNow(menu.Screen(UIMainMenu::Page::EMenuType_14_eCombat)->Object());
        // Starts from the other kind, so that the change to LEVEL_COMBAT can be seen.
        menu.combatType = E_COMBAT_TYPE::SIEGE_COMBAT;
        world.mG_AVATAR_INFO[0].mLevel = level;
        world.mG_WORLD_INFO.mTribeLevelBattleState[battle] = state;
        SceneObject& zone = Copy(ground->Root());
        BroadCastMessenger::Broadcast(PlayScreenStands);
        BroadCastMessenger::Broadcast(BCMsgID::SERVER_R_LEVEL_COMBAT_START, begins);
        // Checked straight after the broadcast, before any frame has run.
        for (const Ref<ClipPlayer>& animation : zone.All<ClipPlayer>())
            EXPECT_EQ(animation->Playing(), plays);
        // Gives the banner 0.7 seconds to appear.
        for (int frame = 0; frame < 7; ++frame)
            RunFrame(0.1f);
        EXPECT_EQ(menu.combatType == E_COMBAT_TYPE::LEVEL_COMBAT, opens);
        EXPECT_EQ(ShowsBanner(menu), opens);
        EXPECT_EQ(zone.Child("Anim")->Active(), !hides);
        EXPECT_EQ(zone.Child("AnimsParent")->Active(), !hides);
        DestroyNow(zone);
    }
}

TEST_F(ContestsTest, EachNoticeHasItsTime) {
    MessageClear& notice = Create("notice").Add<MessageClear>();
    const auto pass = [](int tenths) {
        for (int frame = 0; frame < tenths; ++frame)
            RunFrame(0.1f);
    };
    // The second label must start the time anew. The notice is still there 4 seconds after the
    // first label, which is 2 after the second, and it is gone 3.2 seconds after the second.
    notice.SetLabel("first");
    pass(20);
    notice.SetLabel("second");
    pass(20);
    EXPECT_TRUE(notice.Object().Active());
    pass(12);
    EXPECT_FALSE(notice.Object().Active());
}

} // namespace
