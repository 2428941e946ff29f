/*
 * Puts one monster through what a server would tell it and checks its action, place, look, bullets
 * and effects. Come inserts it into the play scene from the record told, Tell sends it its next
 * action, Pass moves its own Logic on in small frames, and Wait runs the whole scene. The record
 * outlives these calls, so what a test writes there holds for later arrivals too, apart from the
 * kind and action, which Come replaces, and the start and goal, which Tell sets anew.
 */
#include "actors/monster/EnemyActor.h"

#include "actors/effects/BulletObject.h"
#include "actors/effects/EffectObject.h"
#include "actors/player/PlayerActor.h"
#include "core/OptionData.h"
#include "data/BOSS_SKILL_INFO.h"
#include "data/MONSTER_DATA.h"
#include "data/S03_DATA_OBJECT.h"
#include "engine/base/Log.h"
#include "engine/scene/Stage.h"
#include "engine/space/BoxCollider.h"
#include "engine/space/ClipPlayer.h"
#include "engine/space/SkinnedRenderer.h"
#include "net/S02_NETWORK_OBJECT.h"
#include "records/G_AVATAR_INFO.h"
#include "records/G_OBJECT_FOR_AVATAR.h"
#include "records/G_OBJECT_FOR_MONSTER.h"
#include "records/MonsterAction.h"
#include "rules/CurrentCharacter.h"
#include "tests/Bundles.h"
#include "world/InGameManager.h"
#include "world/scripts/RaidFieldObjectManager.h"
#include "world/scripts/RaidManager.h"
#include "world/scripts/RaidObjectManager_Xmas.h"

#include <gtest/gtest.h>

#include <cmath>
#include <set>

using namespace engine;

namespace {

constexpr int GroundLayer = 9;
constexpr float Frame = 1 / 32.f;

/// A monster on a floor at height 1. Every motion takes a second; those up to 7 do the moving.
class EnemyActorTest : public testing::Test {
protected:
    EnemyActorTest() {
        std::map<std::string, std::string> files;
        // There is a clip for each number from 1 to 999, so an action that does not end is not
        // merely lacking its motion.
        for (int32_t action = 1; action < 1000; ++action)
            files[Format("A_{0:D3}.anim", action)] = R"({"length": 1})";
        for (int32_t skin = 0; skin < 4; ++skin)
            files[Format("M_007_{0:D3}_OBJECT.prefab", skin)] = R"({"ClipPlayer": {}, "SkinnedRenderer": {}})";
        OpenBundle("m007", std::make_unique<MadeFiles>(files));
        // The second body that FightsInASecondBody looks for bears model number 319.
        files["M_319_000_OBJECT.prefab"] = files["M_007_000_OBJECT.prefab"];
        OpenBundle("m319", std::make_unique<MadeFiles>(files));
        SceneObject& ground = Create("ground");
        ground.SetLayer(GroundLayer);
        // A box 2 high around the origin has its top at 1, the height from which Tell lets the
        // monster start.
        ground.Add<BoxCollider>().SetSize({900, 2, 900});

        // Bullets and effects come out of pools; Shots and Effects read which of their entries are
        // in use.
        for (Ref<BulletObject>& bullet : play.Bullets = Array<Ref<BulletObject>>(9))
            (bullet = Create("bullet").Add<BulletObject>())->Initialize();
        for (Ref<EffectObject>& effect : play.Effects = Array<Ref<EffectObject>>(30))
            (effect = Create("effect").Add<EffectObject>())->Initialize();
        play.Players = {Create("player").Add<PlayerActor>()};
        play.Enemys = {monster};
        monster.Initialize();
        told.Initialize();
        // The second number is the life that is left, so with 100 in both a test can write it as a
        // percentage.
        told.mLifeInfo = {100, 100};
    }

    void Come(int32_t kind, int32_t action = 2) {
        Data().mMONSTER_INFO[kind].m3DDataNumber = 7;
        told.mIndex = kind;
        told.mG_ACTION_INFO.mIndex = action;
        play.R_INSERT_MONSTER_OBJECT(10, 20, told);
    }
    void Tell(int32_t action, const Vec3& to = {0, 1, 0}, float speed = 0, int32_t skill = 0) {
        G_ACTION_INFO& next = told.mG_ACTION_INFO;
        next.mIndex = action;
        next.mSpeed = speed;
        next.mSkillIndex = skill;
        // Each call sets the start back to {0, 1, 0}, so the distances in the tests count from
        // there.
        next.SetPlace({0, 1, 0});
        next.mCoord_2 = {to.x, to.y, to.z};
        monster.R_G_ACTION_INFO_OK(next);
    }
    void Pass(float seconds) {
        // Only the monster's Logic runs, so bullets, effects and the rest of the scene stand still
        // meanwhile.
        for (; seconds > 0; seconds -= Frame)
            monster.Logic(Frame);
    }
    static void Wait(int seconds) {
        // Counts whole frames of a fifth of a second: 29 seconds are 145 frames.
        for (int fifths = 5 * seconds; fifths > 0; --fifths)
            RunFrame(0.2f);
    }
    int32_t Action() const { return monster.MonsterInfo.mG_ACTION_INFO.mIndex; }
    /// How many it throws in one blow.
    int64_t Shots(int32_t skill = 0) {
        // Bullets still in use from the blow before would be counted again.
        for (const Ref<BulletObject>& bullet : play.Bullets)
            bullet->Off();
        Tell(5, {}, 0, skill);
        Pass(1.1f);
        return std::ranges::count_if(play.Bullets, &BulletObject::mValidState);
    }

    /// "kind/variant" of all that show now. Nothing ends them here by itself.
    std::string Effects() const {
        std::string all;
        for (const Ref<EffectObject>& effect : play.Effects)
            if (effect->mValidState)
                all += Format("{0}/{1} ", effect->mSortValue_1, effect->mSortValue_2);
        return all;
    }
    // Clears what arriving or an earlier step has shown, so that Effects tells of the next step
    // alone.
    void ForgetEffects() {
        for (const Ref<EffectObject>& effect : play.Effects)
            effect->Off();
    }

    InGameManager& play = Create("play").Add<InGameManager>();
    EnemyActor& monster = Create("monster").Add<EnemyActor>();
    G_OBJECT_FOR_MONSTER told;
};

TEST_F(EnemyActorTest, EndsEachActionAsItShould) {
    // Actions that go back to 2 when their motion of one second is over. Apart from 302, the
    // numbers left out stay as they are for the time of the loop.
    const std::set<int32_t> toIdle = {
        1,   2,   3,   4,   5,   6,   101, 102, 201, 202, 203, 301, 303, 304, 401, 501, 511, 521, 531, 541,
        542, 543, 544, 551, 552, 562, 563, 564, 701, 702, 705, 711, 712, 721, 722, 725, 731, 732, 735, 741,
        742, 745, 748, 751, 752, 755, 757, 761, 762, 765, 773, 774, 775, 776, 781, 782, 785, 786, 787, 791,
        792, 795, 796, 797, 800, 801, 802, 806, 807, 810, 821, 824, 827, 828, 831, 841, 842, 843, 846, 847,
        849, 850, 861, 864, 908, 911, 914, 915, 918, 921, 922, 925, 928, 929, 932, 935, 936, 939, 942, 943,
        946, 949, 950, 951, 954, 963, 966, 969, 972, 975, 978, 981, 984, 987, 990, 993, 996};
    std::map<int32_t, int32_t> atOnce = {{303, 304}}; // those that move are there already
    for (const int32_t action : {3, 4, 564, 748, 828, 847})
        atOnce[action] = 2;
    Come(1);
    for (int32_t action = 1; action < 1000; ++action) {
        Tell(action);
        // After 29 frames, about 0.91 seconds, the motion still runs; the 7 frames below bring it
        // to about 1.13 and so past its end.
        Pass(0.9f);
        EXPECT_EQ(Action(), atOnce.contains(action) ? atOnce[action] : action);
        Pass(0.2f);
        // 302 has led to 304 by then, and 304 needs a second of its own before it falls back to 2.
        EXPECT_EQ(Action(), action == 302 ? 304 : toIdle.contains(action) ? 2 : action) << action;
    }
    // These two outlast their motion: 747 still holds after 4.06 seconds and is over by 4.19, 769
    // is over by 3.13.
    Tell(747);
    Pass(4.05f);
    EXPECT_EQ(Action(), 747);
    Pass(0.1f);
    EXPECT_EQ(Action(), 2);
    Tell(769);
    Pass(3.1f);
    EXPECT_EQ(Action(), 2);
}

TEST_F(EnemyActorTest, RunsToItsGoalOnTheGround) {
    told.mG_ACTION_INFO.SetPlace({0, 1, 0});
    Come(1);
    // The goal is 3 and 4 away on the ground, 5 in all, which takes half a second at speed 10. Its
    // height of 30 does not count: the monster stays on the floor at 1.
    Tell(4, {3, 30, 4}, 10);
    monster.Logic(0.1f);
    EXPECT_NEAR(glm::length(monster.GetCoord1()), std::hypot(1, 1), 0.001f) << "a long frame goes no less far";
    Pass(0.5f);
    EXPECT_EQ(monster.GetCoord1(), Vec3(3, 1, 4));
    EXPECT_EQ(Action(), 2);

    Come(382); // a door
    // On arrival the door goes to 1, where the monster above went to 2.
    Tell(4, {1, 1, 0}, 10);
    Pass(0.2f);
    EXPECT_EQ(Action(), 1);
    EXPECT_FALSE(monster.CheckDoorCanInteract() && Action() == 2);
}

TEST_F(EnemyActorTest, SlidesUntilItsSpeedIsUsedUp) {
    Come(1);
    // The 12 sent as the skill works as a braking rate: from speed 6 the monster stops after half
    // a second and 6 * 6 / (2 * 12) = 1.5. The goal at 90 is out of reach.
    Tell(6, {90, 1, 0}, 6, 12);
    Pass(0.55f);
    EXPECT_NEAR(monster.GetCoord1().x, 1.5f, 0.15f);
    EXPECT_EQ(Action(), 6);
    // Standing still does not end action 6; it holds until its motion is over.
    Pass(0.5f);
    EXPECT_EQ(Action(), 2);
    Tell(7, {90, 1, 0}, 6, 12);
    Pass(3);
    EXPECT_NEAR(monster.GetCoord1().x, 1.5f, 0.15f);
    EXPECT_EQ(Action(), 7) << "until the server takes it away";
}

TEST_F(EnemyActorTest, ThrowsOncePerHitFrame) {
    for (int32_t kind : {1, 621}) {
        MONSTER_DATA& row = Data().mMONSTER_INFO[kind];
        row.mTotalHitNum = 2;
        row.mHitFrameInfo = {{10, 20}};
        row.mTypeInfo[2] = kind == 1 ? 3 : 6;
    }
    // For skill 867 these hit frames count instead of the two in the monster's row, and they make
    // a single throw.
    Data().mBOSS_SKILL_INFO[867].mHitFrame = {{15, 0, 20}};
    Come(1);
    EXPECT_EQ(Shots(), 2);
    play.Players[0]->AvatarInfo.mGMState = 1;
    EXPECT_EQ(Shots(), 0) << "at game masters";
    play.Players[0]->AvatarInfo.mGMState = 0;
    Data().mMONSTER_INFO[1].mTypeInfo[2] = 1;
    EXPECT_EQ(Shots(), 0) << "who strikes by hand";

    monster.Off();
    Come(621);
    EXPECT_EQ(Shots(867), 1);
    EXPECT_EQ(Shots(), 2) << "that attack was an exception";
}

TEST_F(EnemyActorTest, CorrectsWhatCannotBe) {
    told.mG_ACTION_INFO.mFront = 90;
    told.mG_ACTION_INFO.SetPlace({1, 7, 1});
    Come(384);
    EXPECT_EQ(monster.Object().Angles().y, 0) << "a door";
    monster.Off();
    told.mG_ACTION_INFO.mFront = 90;
    Come(397);
    EXPECT_EQ(monster.GetCoord1(), Vec3(1, 0, 1)) << "a wall";

    monster.Off();
    // A summoned monster with action 7 and skill 100 ends in 99, whether it arrives so or is told
    // later. Tell(2) in between sets another action, so that the second check does not rest on the
    // first.
    told.mItemSummonAvatarName = "somebody";
    told.mG_ACTION_INFO.mSkillIndex = 100;
    Come(860, 7);
    EXPECT_EQ(Action(), 99) << "it is sent away";
    Tell(2);
    Tell(7, {}, 0, 100);
    EXPECT_EQ(Action(), 99);
}

// After Off the model waits hidden: it is still there after 29 seconds and gone after 31. The
// references first and second turn false once their object is destroyed.
TEST_F(EnemyActorTest, KeepsItsModelForTheNextOfItsKind) {
    const auto model = [&] { return monster.Object().Child(0); };
    Come(1);
    const Ref<SceneObject> first = model();
    monster.Off();
    EXPECT_FALSE(first->Visible());
    Wait(29);
    Come(1);
    EXPECT_EQ(model(), first);
    EXPECT_TRUE(first->Visible());
    Wait(29);
    EXPECT_TRUE(first) << "it does not wait any more";

    // Another kind does not wait for that time: the old model goes at once, though both kinds have
    // model number 7.
    monster.Off();
    Come(2);
    EXPECT_FALSE(first);
    const Ref<SceneObject> second = model();
    monster.Off();
    Wait(31);
    EXPECT_FALSE(second);
}

TEST_F(EnemyActorTest, ShowsByItsLookHowMuchLifeIsLeft) {
    const auto skin = [&] { return monster.Object().Child(monster.Object().ChildCount() - 1)->Name(); };
    Data().mMONSTER_INFO[857].mTime = 1000;
    told.mInvincibilityState[0] = int32_t(time(nullptr));
    Come(857);
    // Life out of 100: 67 keeps look 0, 66 brings look 1, 33 look 2 and 9 look 3.
    constexpr std::pair<int32_t, int> looks[] = {{100, 0}, {67, 0}, {66, 1}, {33, 2}, {9, 3}};
    for (const auto& [life, look] : looks) {
        monster.MonsterInfo.mLifeInfo[1] = life;
        monster.ChangeEnemyMesh();
        EXPECT_EQ(skin(), Format("M_007_{0:D3}_OBJECT", look)) << life;
    }
    // Moves the start back by 1000 seconds, the whole mTime, so its time is up. Full life would
    // call for look 0, yet look 3 stays.
    monster.MonsterInfo.mInvincibilityState[0] -= 1000;
    monster.MonsterInfo.mLifeInfo[1] = 100;
    monster.ChangeEnemyMesh();
    EXPECT_EQ(skin(), "M_007_003_OBJECT") << "in its last moment it stays as it is";
    EXPECT_EQ(monster.Object().ChildCount(), 1);
}

TEST_F(EnemyActorTest, CastsAShadowWhileNothingSpeaksAgainstIt) {
    const auto casts = [&] { return monster.Object().All<SkinnedRenderer>().back()->castsShadow; };
    Data().mMONSTER_INFO[857].mTime = 1000;
    told.mInvincibilityState[0] = int32_t(time(nullptr));
    Come(857);
    EXPECT_TRUE(casts());
    monster.UpdateShadowCastingMode(EnemyActor::SHF_DIST, false);
    EXPECT_FALSE(casts()) << "too far away";
    monster.MonsterInfo.mLifeInfo[1] = 5;
    monster.ChangeEnemyMesh();
    EXPECT_FALSE(casts()) << "with another look as well";
    OptionData::Instance().OptionSetting.SetEnableShadow(false);
    // ResetShadowCastingMode takes over the changed option. The distance then speaks for a shadow
    // again, so it is the option alone that holds it back.
    monster.ResetShadowCastingMode();
    monster.UpdateShadowCastingMode(EnemyActor::SHF_DIST, true);
    EXPECT_FALSE(casts()) << "the player wants none";
    OptionData::Instance().OptionSetting.SetEnableShadow(true);
    monster.ResetShadowCastingMode();
    EXPECT_TRUE(casts());
}

TEST_F(EnemyActorTest, LeapsAtAPlace) {
    Come(601);
    Tell(302, {40, 1, 0}, 20);
    // The first second belongs to 302. The flight to 40 at speed 20 then takes two more, so the
    // next check finds the monster half way, near 20 and about 25 above the floor.
    Pass(1.01f);
    EXPECT_EQ(monster.GetRaidBossJumpAttackDestinationPos(), Vec3(40, 0, 0));
    Pass(1);
    EXPECT_NEAR(monster.GetCoord1().x, 20, 1);
    EXPECT_NEAR(monster.GetCoord1().y, 1 + 25, 1.5f);
    Pass(1.1f);
    EXPECT_EQ(monster.GetCoord1(), Vec3(40, 1, 0));
    EXPECT_EQ(Action(), 304);
    // Once 304 is over no destination is left, and the answer is zero.
    Pass(1);
    EXPECT_EQ(monster.GetRaidBossJumpAttackDestinationPos(), Vec3(0));
}

TEST_F(EnemyActorTest, ChargesOverThePlacesThatTheServerNames) {
    S02_NETWORK_OBJECT& network = Network();
    // Announces a number of places, lets 563 lay out the path and returns its last mark, as index
    // 1000 lies past the end. 564 then closes the charge before the next call.
    const auto marks = [&](int32_t places) {
        network.mCoordInfoNum = places;
        Tell(563);
        Pass(0.5f);
        const Vec3 last = monster.GetRaidBossChargingPATH_EFFECT(1000);
        Tell(564); // it arrives at once
        Pass(0.1f);
        return last;
    };
    network.mCoordInfo(0, 0) = 23;
    network.mCoordInfo(0, 1) = 1;
    network.mCoordInfo(1, 0) = 23;
    network.mCoordInfo(1, 1) = 1;
    network.mCoordInfo(1, 2) = 900;
    Come(1);
    // The way to 23 has its last mark at 20. With the second place the path turns at 23 and its
    // last mark lies at 300 of the 900 in z.
    EXPECT_EQ(marks(1), Vec3(20, 1, 0));
    EXPECT_EQ(marks(2), Vec3(23, 1, 300));
    EXPECT_EQ(monster.GetRaidBossMultiAtkAREA_EFFECT(9), Vec3(23, 1, 900));
    EXPECT_EQ(marks(0), Vec3(0));
    EXPECT_NO_THROW(marks(9999));
    EXPECT_NO_THROW(marks(-1));
}

TEST_F(EnemyActorTest, TakesItsEffectsAlong) {
    // Action 202 switches the phase when its second is over. What arriving has shown is cleared
    // first, so that just the effect of the rage is left.
    const auto ragesAs = [&](int32_t kind) {
        Come(kind);
        ForgetEffects();
        monster.CHANGE_ACTION(202, false, false, false);
        Pass(1.01f);
        EXPECT_TRUE(monster.GetPhase());
        return Effects();
    };
    EXPECT_EQ(ragesAs(612), "15/903 ");
    // The same action a second time switches the phase back and takes the effect away.
    monster.CHANGE_ACTION(202, false, false, false);
    Pass(1.01f);
    EXPECT_EQ(Effects(), "") << "back in its first phase";
    for (const auto& [kind, rage] : std::map<int32_t, std::string>{{601, "15/903 "}, {602, "15/4 "}, {610, "15/4 "}}) {
        EXPECT_EQ(ragesAs(kind), rage);
        monster.Off();
        EXPECT_EQ(Effects(), "") << kind;
    }

    Data().mMONSTER_INFO[660].mTypeInfo[0] = 11; // a holy stone
    // The second round shows that the effect comes again with the next arrival and still just
    // once.
    for (int times = 0; times < 2; ++times) {
        Come(660);
        ForgetEffects();
        Pass(0.5f);
        EXPECT_EQ(Effects(), "3/2 ") << "once for each that has the place";
        monster.Off();
    }
}

TEST_F(EnemyActorTest, ABossMarksItsAreaWhileItLives) {
    OpenBundle("common_effect",
               std::make_unique<MadeFiles>(std::map<std::string, std::string>{{"Z22_BOSS_ON_FX_01.prefab", "{}"}}));
    RaidManager& raid = Create("raid").Add<RaidManager>();
    play.raidManager = raid;
    // The mark belongs to a fixed place and not to where the boss stands: in zone 22 the boss
    // arrives at {300, 5, 770} and the mark lies at {290.5, 0, 765.9}.
    const struct {
        int32_t zone, boss;
        Ref<RaidObjectBase> script;
        Vec3 stands, area;
    } cases[] = {
        {22, 630, Create("field").Add<RaidFieldObjectManager>(), {300, 5, 770}, {290.5f, 0, 765.9f}},
        {77, 716, Create("winter").Add<RaidObjectManager_Xmas>(), {490, 80, -90}, {493.7f, 80.2f, -91.1f}},
    };
    for (const auto& [zone, boss, script, stands, area] : cases) {
        SCOPED_TRACE(zone);
        Global().mZONE_NUMBER = zone;
        raid.Initialize(script);
        told.mG_ACTION_INFO.SetPlace(stands);
        Come(boss);
        const Ref<SceneObject> mark = FindPath("Z22_BOSS_ON_FX_01");
        ASSERT_TRUE(mark && mark->Active());
        EXPECT_EQ(mark->WorldPosition(), area);
        G_ACTION_INFO dies;
        dies.Initialize();
        dies.Assign(told.mG_ACTION_INFO);
        dies.mIndex = MonsterAction::Die;
        monster.R_G_ACTION_INFO_OK(dies);
        EXPECT_FALSE(mark->Active());
        // The next round looks for a mark of the same name and must not find this one.
        DestroyNow(*mark);
        monster.Off();
    }
}

TEST_F(EnemyActorTest, ShowsHowHardItIsHit) {
    Come(1);
    // Damage up to 20 shows variant 1 and 21 shows variant 3. The limit of distance lies between
    // 29 and 31, and a hit without damage shows nothing.
    const auto hit = [&](int32_t damage, const Vec3& player) {
        play.Players[0]->AvatarInfo.mG_ACTION_INFO.SetPlace(player);
        ForgetEffects();
        monster.HitEffect(damage);
        return Effects();
    };
    EXPECT_EQ(hit(20, {0, 1, 0}), "11/1 ");
    EXPECT_EQ(hit(21, {0, 1, 29}), "11/3 ");
    EXPECT_EQ(hit(21, {0, 1, 31}), "") << "too far away";
    EXPECT_EQ(hit(0, {0, 1, 0}), "");
}

TEST_F(EnemyActorTest, FightsInASecondBody) {
    Data().mMONSTER_INFO[612].mTypeInfo[2] = 6; // a boss
    // Gives one letter for each body, or '-' while it is hidden: "0-" means that the body of model
    // 7 shows and that of 319 does not.
    const auto bodies = [&] {
        std::string shown;
        for (const Ref<SkinnedRenderer>& body : monster.Object().All<SkinnedRenderer>())
            shown += body->Enabled() ? body->Object().Name()[2] : '-'; // M_0 or M_3
        return shown;
    };
    Come(612);
    EXPECT_EQ(bodies(), "0-");
    Tell(561);
    Pass(0.5f);
    EXPECT_EQ(bodies(), "0-") << "it vanishes later";
    Tell(747);
    Pass(0.1f);
    EXPECT_EQ(bodies(), "-3");
    Tell(749);
    Pass(1.6f);
    EXPECT_EQ(bodies(), "0-");
    Tell(767);
    Pass(0.1f);
    EXPECT_EQ(bodies(), "--");
    // The model is kept for the next of its kind, and both its bodies are hidden by now, so
    // arriving must switch the first one on again.
    monster.Off();
    Come(612);
    EXPECT_EQ(bodies(), "0-") << "the next one is there";
}

TEST_F(EnemyActorTest, LeavesOutWhatNobodyKnows) {
    std::string log;
    SetLogListener([&](std::string_view line) { log += line; });
    // There is no such kind: this is logged, no model is made, and telling the monster to run must
    // still not throw.
    told.mIndex = 99999;
    play.R_INSERT_MONSTER_OBJECT(10, 20, told);
    EXPECT_NE(log, "");
    EXPECT_EQ(monster.Object().ChildCount(), 0);
    Tell(4, {9, 1, 0}, 5);
    EXPECT_NO_THROW(Pass(1));
    monster.Off();

    Come(1);
    log = "";
    Tell(54321);
    EXPECT_NE(log, "");
    EXPECT_NO_THROW(Pass(1));
    // A way of 9 at speed 5 takes 1.8 seconds, so the monster is there within 2 unless the unknown
    // action has stopped it.
    Tell(4, {9, 1, 0}, 5);
    Pass(2);
    EXPECT_EQ(monster.GetCoord1().x, 9) << "it goes on";
}

} // namespace
