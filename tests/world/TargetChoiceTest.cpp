/*
 * Puts monsters, players and things on a floor and checks whom the game picks as the target, by
 * itself in a frame or when the button calls SetMenuTarget. A scene is arranged by editing the
 * records behind the actors; the choice is then read as one string of sort and number, such as
 * 3:20 for monster 20. The target stays in play from frame to frame, so a check builds on those
 * before it unless INITIALIZE_CURR_SET_TARGET clears it. A second fixture uses the same scene to
 * check how the camera turns towards the opponent.
 */
#include "core/BroadCastMessenger.h"
#include "core/VDStringTable.h"
#include "data/CONTENTS_DATA.h"
#include "data/ITEM_DATA.h"
#include "data/MONSTER_DATA.h"
#include "data/PlacesAndPeople.h"
#include "engine/device/Settings.h"
#include "engine/ui/Input.h"
#include "records/G_AVATAR_INFO.h"
#include "records/G_CASTLE_INFO.h"
#include "records/G_GUILD_INFO.h"
#include "records/G_WORLD_INFO.h"
#include "rules/CastleSiege.h"
#include "rules/CurrentCharacter.h"
#include "tests/Notices.h"
#include "tests/world/ActorsInZone.h"
#include "world/camera/S12_CAMERA_OBJECT.h"
#include "world/input/InputManager.h"
#include "world/input/MoveController.h"

using namespace engine;

namespace {

/// A floor with a wall to the east of the own character, who has room for things.
class TargetChoiceTest : public ActorsInZone {
protected:
    // The wall fills x 2.5 to 3.5, so a monster at x 6 is near but out of sight, while everything
    // along x 0 is in the open. One slot of inventory means that a single thing fills the bag.
    TargetChoiceTest() {
        PutBox({0, -1, 0}, {200, 2, 200});
        PutBox({3, 10, 0}, {1, 20, 200});
        G_AVATAR_INFO& character = world.mG_AVATAR_INFO[0];
        character.Initialize();
        character.mInventoryInfoSize = 1;
        play.inputManager = std::make_shared<InputManager>();
    }
    /// The sort of the target and its number, after a frame.
    std::string TargetAfter(float seconds) {
        RunFrame(seconds);
        return Target();
    }
    // Sort 1 is a player, 3 a monster and 4 a thing; 0:0 means no target.
    std::string Target() const {
        return std::to_string(play.TargetForActorObjectSort) + ":" + std::to_string(play.TargetForActorObjectIndex);
    }
    std::string Change() {
        play.SetMenuTarget();
        return Target();
    }
};

TEST_F(TargetChoiceTest, AutomaticCombatGoesFromOneToTheNext) {
    PutMonster(20, {6, 0, 0}); // behind the wall
    EnemyActor& first = PutMonster(21, {0, 0, 8});
    PutMonster(22, {0, 0, 8});
    PutMonster(23, {0, 0, -21}); // too far from the post
    play.On_ACTIVE_AUTOCOMBAT();
    EXPECT_EQ(TargetAfter(0.1f), "3:21") << "the first of two as near";

    // From here monster 23 is 6 away and the target 23, so a choice made anew by distance would
    // change it.
    own.mG_ACTION_INFO.SetPlace({0, 0, -15});
    EXPECT_EQ(TargetAfter(0.1f), "3:21") << "though another is nearer now";
    // Index 1 of mLifeInfo is the life that is left. The dead target is kept for five frames of
    // 0.1 seconds and given up in the sixth. Monster 22 follows because it is 8 from the post,
    // while the nearer 23 is 21 from it.
    first.MonsterInfo.mLifeInfo[1] = 0;
    for (int i = 0; i < 5; ++i)
        EXPECT_EQ(TargetAfter(0.1f), "3:21") << "its end is seen";
    EXPECT_EQ(TargetAfter(0.1f), "3:22");
    // A living target is dropped too when the post moves away from it: 22 stands at z 8 and is now
    // 31 off, 23 at -21 only 2.
    me.mAUTO_HUNT_POST_COORD = {0, 0, -23};
    EXPECT_EQ(TargetAfter(0.1f), "3:23") << "the other is 31 from the post";

    play.On_ACTIVE_AUTOCOMBAT();
    EXPECT_EQ(Target(), "0:0");
    EXPECT_EQ(TargetAfter(0.1f), "0:0") << "by hand, the player chooses";
}

// The plan in mAutoHuntInfo[6] sets how far from the post a monster may stand: the limit lies
// between 5 and 7 for one who holds his position and between 19 and 21 for one who moves about. A
// monster whose own target is this character is exempt, even at 45.
TEST_F(TargetChoiceTest, WhoeverFightsBackCountsHoweverFarFromThePost) {
    constexpr int32_t plan = 6, holds = 1, movesAbout = 2;
    EnemyActor& monster = PutMonster(20, {0, 0, 15});
    G_ACTION_INFO& action = monster.MonsterInfo.mG_ACTION_INFO;
    const struct {
        int32_t chosen;
        float fromPost;
        bool fightsBack, hunted;
    } cases[] = {{movesAbout, 19, false, true}, {0, 19, false, true},    {movesAbout, 21, false, false},
                 {movesAbout, 45, true, true},  {holds, 5, false, true}, {holds, 7, false, false},
                 {holds, 19, true, true}};
    for (const auto& [chosen, fromPost, fightsBack, hunted] : cases) {
        world.mG_AVATAR_INFO[0].mAutoHuntInfo[plan] = chosen;
        action.mTargetObjectSort = fightsBack ? InGameManager::PlayerSort : InGameManager::NoSort;
        action.mTargetObjectServerIndex = me.ObjectIndex;
        action.mTargetObjectUniqueNumber = me.UniqueNumber;
        play.SetAutoCombat(true);
        play.INITIALIZE_CURR_SET_TARGET();
        // The monster stays at z 15 and the post moves instead: for 19 it lies at -4, for 45 at
        // -30.
        me.mAUTO_HUNT_POST_COORD = {0, 0, 15 - fromPost};
        EXPECT_EQ(TargetAfter(0.1f), hunted ? "3:20" : "0:0") << chosen << " at " << fromPost;
    }
}

// In a raid the kind of monster counts before its distance. The flower at 94 comes first, then the
// ruler at 45, and the fire zone at 5 is not chosen even when nothing else is left.
TEST_F(TargetChoiceTest, InARaidEveryRulerCountsWhereverHeAppears) {
    constexpr int32_t hall = 181, boss = 6;
    ShowNotices();
    Enter(hall, E_ZONT_TYPE::Raid);
    PutMonster(20, {0, 0, 45}).MonsterInfo.mIndex = MonsterKind::LastRuler;
    PutMonster(21, {0, 0, -94}).MonsterInfo.mIndex = MonsterKind::Flower;
    PutMonster(22, {0, 0, 5}).MonsterInfo.mIndex = MonsterKind::FireZone;
    Data().mMONSTER_INFO[MonsterKind::LastRuler].mTypeInfo[2] = boss;
    play.On_ACTIVE_AUTOCOMBAT();
    EXPECT_EQ(TargetAfter(0.1f), "3:21") << "who protects him";
    // Enemys keeps the order of the PutMonster calls, so index 1 is monster 21. Losing mValidState
    // ends a target in the next frame, without the delay that a dead one gets.
    play.Enemys[1]->mValidState = false;
    EXPECT_EQ(TargetAfter(0.1f), "3:20");
    play.Enemys[0]->mValidState = false;
    EXPECT_EQ(TargetAfter(0.1f), "0:0");
    // Elsewhere 90 seconds after the last enemy bring a notice, as WhoFindsNoEnemyHearsItOnce
    // shows; in a raid they must not.
    for (int second = 0; second < 90; ++second)
        RunFrame(1);
    EXPECT_EQ(Notices(), std::vector<std::string>()) << "another one will come";
}

TEST_F(TargetChoiceTest, InARaidHeIsLedToTheGateBeforeARulerWhomHeDoesNotSee) {
    constexpr int32_t fortress = 76, ruler = 20;
    ShowNotices();
    Enter(fortress, E_ZONT_TYPE::Raid);
    // The box covers x -43 to -3 at z 10. The line from -8, 0 to the ruler at 0, 45 passes z 10 at
    // x -6.2 and is blocked; from the gate it runs along x 0 and is free.
    PutBox({-23, 10, 10}, {40, 20, 1}); // beside the gate
    PutMonster(ruler, {0, 0, 45});
    own.mG_ACTION_INFO.SetPlace({-8, 0, 0});
    play.On_ACTIVE_AUTOCOMBAT();
    EXPECT_EQ(TargetAfter(0.1f), "0:0");
    EXPECT_TRUE(world.mAUTO_MOVE_STATE);
    EXPECT_EQ(world.mAUTO_MOVE_DEST_COORD_INFO, Vec3(0));

    own.mG_ACTION_INFO.SetPlace({0, 0, 0});
    world.mAUTO_MOVE_STATE = false;
    EXPECT_EQ(TargetAfter(0.1f), "3:20");
    // The post follows him here, whereas in AutomaticCombatGoesFromOneToTheNext it stayed behind
    // when he moved.
    own.mG_ACTION_INFO.SetPlace({0, 0, 35});
    RunFrame(0.1f);
    EXPECT_EQ(me.mAUTO_HUNT_POST_COORD, Vec3(0, 0, 35)) << "which would hold him back";
}

// Things become targets even when the player fights by hand and no monster is chosen for him. The
// reach ends between 14 and 16.
TEST_F(TargetChoiceTest, ThingsAreTakenWhenTheyAreWantedAndFit) {
    constexpr int32_t silver = 1, sword = 21001;
    world.mG_AVATAR_INFO[0].mInventorySilverMoney = 100;
    ItemActor& item = PutItem(30, {0, 0, 14});
    PutMonster(20, {0, 0, 5});
    const auto lies = [&](int32_t number) {
        item.ItemInfo.mITEM_FACTOR.mIndex = number;
        item.ItemInfo.mITEM_FACTOR.mDuplication = 1;
        play.INITIALIZE_CURR_SET_TARGET();
        return TargetAfter(0.1f);
    };
    EXPECT_EQ(lies(silver), "4:30");
    // The target is not cleared here, so the frame itself has to drop what has moved out of reach.
    item.ItemInfo.mG_ACTION_INFO.SetPlace({0, 0, 16});
    EXPECT_EQ(TargetAfter(0.1f), "0:0") << "too far";
    item.ItemInfo.mG_ACTION_INFO.SetPlace({0, 0, 14});
    EXPECT_EQ(lies(sword), "0:0") << "a thing that the tables lack";

    play.SetAutoCombat(true);
    EXPECT_EQ(lies(silver), "4:30") << "before any monster";
    item.ItemInfo.mOwnerType = 1;
    item.ItemInfo.mOwnerName = "Miru";
    EXPECT_EQ(TargetAfter(0.1f), "3:20") << "it is somebody else's";
}

// The notice needs a thing that he wants, may walk to and has no slot for, and the steps change
// these conditions one after the other. Index 8 of mAutoHuntInfo is the wish for such things;
// index 6 at 1 keeps him at his post.
TEST_F(TargetChoiceTest, WhoeverLeavesThingsForWantOfRoomHearsItEveryFiveMinutes) {
    constexpr int32_t silver = 1, ring = 500, bow = 501, common = 1, holdsPosition = 6;
    ShowNotices();
    const std::vector bagIsFull{VDStringTable::Get(10190)};
    G_AVATAR_INFO& character = world.mG_AVATAR_INFO[0];
    ItemActor& item = PutItem(30, {0, 0, 14});
    item.ItemInfo.mITEM_FACTOR.mDuplication = 1;
    for (const int32_t thing : {ring, bow})
        ItemTable().mITEM_INFO[thing].mTypeInfo[0] = common;
    // Forgetting the target before each quarter of a second makes him judge the thing again and
    // again, so the pause between two notices comes from the clock and not from a lack of
    // occasions.
    const auto hunts = [&](int32_t thing, int seconds) {
        item.ItemInfo.mITEM_FACTOR.mIndex = thing;
        for (int i = 0; i < 4 * seconds; ++i) {
            play.INITIALIZE_CURR_SET_TARGET(); // he looks for the next
            RunFrame(0.25f);
        }
        return Notices();
    };
    PutMonster(20, {0, 0, 5});
    play.SetAutoCombat(true);
    character.mInventoryInfo[0].mIndex = bow;
    EXPECT_EQ(hunts(ring, 1), std::vector<std::string>()) << "he wants none";
    character.mAutoHuntInfo[8] = character.mAutoHuntInfo[holdsPosition] = 1;
    EXPECT_EQ(hunts(ring, 1), std::vector<std::string>()) << "he doesn't go there";
    character.mAutoHuntInfo[holdsPosition] = 0;
    // These 290 seconds are too short for a second notice; the 20 that follow bring the sum to
    // 310, past the five minutes.
    EXPECT_EQ(hunts(ring, 290), bagIsFull) << "once";
    EXPECT_EQ(hunts(ring, 20), bagIsFull);
    character.mInventoryInfo[0].mIndex = 0;
    EXPECT_EQ(hunts(ring, 301), std::vector<std::string>());
    // A purse at its maximum is not a full bag: silver is counted here and takes no slot, so
    // nothing is said although the 301 seconds leave time for it.
    character.mInventorySilverMoney = S01_GLOBAL_OBJECT::MAX_INTEGER_NUMBER;
    EXPECT_EQ(hunts(silver, 301), std::vector<std::string>()) << "which needs no room there";
}

TEST_F(TargetChoiceTest, AMatchEndsAutomaticCombat) {
    PutPlayer(11, {0, 0, 50});
    struct Button : Tracked {
        void Turn() { ++turns; }
        int turns = 0;
    } button;
    BroadCastMessenger::AddListener(BCMsgID::UI_AUTO_COMBAT, &button, &Button::Turn);
    play.On_ACTIVE_AUTOCOMBAT();
    EXPECT_EQ(Settings().Int("IsAutoState"), 1);
    // A 3 at index 0 marks a match. Index 2 holds the partner's number and index 3 his unique
    // number, which is ten times the number in these tests.
    own.mCommunityObjectInfo = {3, 0, 11, 110};
    RunFrame(0.1f);
    EXPECT_FALSE(play.mAUTO_COMBAT_STATE);
    EXPECT_EQ(Settings().Int("IsAutoState"), 0);
    EXPECT_EQ(button.turns, 2);
    EXPECT_EQ(TargetAfter(0.1f), "1:11") << "the partner, however far";
    ShowNotices();
    // The match refuses the switch, but the message still goes out a third time, together with one
    // notice.
    play.On_ACTIVE_AUTOCOMBAT();
    EXPECT_FALSE(play.mAUTO_COMBAT_STATE);
    EXPECT_EQ(button.turns, 3) << "the button goes back";
    EXPECT_EQ(Notices().size(), 1u);
    EXPECT_EQ(Change(), "1:11");
}

TEST_F(TargetChoiceTest, AGateIsFoundByWhoeverStormsItAndNoGuardByHisOwnLord) {
    constexpr int32_t greatGate = 382, guard = 376, closed = 1;
    Enter(65, E_ZONT_TYPE::Siege_Warfare);
    world.mG_CASTLE_INFO.mCastleWarState = UtilitySetting::SiegeWar;
    world.mG_CASTLE_INFO.mCastle_1_Master_GuildName = "Cranes";
    EnemyActor& gate = PutMonster(20, {0, 0, 10});
    gate.ObjectRadius = 4;
    gate.MonsterInfo.mIndex = greatGate;
    gate.MonsterInfo.mG_ACTION_INFO.mIndex = closed;
    // The box fills z 9 to 11 around the gate's centre at 10. A line of sight to the gate thus
    // ends in its own box, and yet it must be found, while the guard at 13 stays hidden.
    PutBox({0, 3, 10}, {8, 6, 2});
    PutMonster(21, {0, 0, 13}).MonsterInfo.mIndex = guard; // behind it
    EXPECT_EQ(Change(), "3:20");
    EXPECT_EQ(Change(), "3:20") << "nobody else can be reached";
    play.On_ACTIVE_AUTOCOMBAT();
    EXPECT_EQ(TargetAfter(0.1f), "3:20");

    play.SetAutoCombat(false);
    play.INITIALIZE_CURR_SET_TARGET();
    // He now belongs to the guild that holds the castle, so neither the gate nor the guard at 3,
    // in plain sight, is an enemy.
    own.mGuildName = world.mG_GUILD_INFO.mGuildName = "Cranes";
    PutMonster(22, {0, 0, 3}).MonsterInfo.mIndex = guard;
    EXPECT_EQ(Change(), "0:0");
}

TEST_F(TargetChoiceTest, TheButtonGoesToAndFroBetweenTheTwoNearest) {
    PutMonster(20, {0, 0, 5});
    PutMonster(21, {0, 0, -6});
    PutMonster(22, {0, 0, 7}).MonsterInfo.mIndex = 500;
    Data().mMONSTER_INFO[500].mTypeInfo[0] = 7;
    EXPECT_EQ(Change() + Change() + Change(), "3:203:213:20");
    play.Enemys[1]->mValidState = false;
    EXPECT_EQ(Change(), "3:20") << "nothing else but a guard";
    Data().mCONTENTS_ACTIVE_INFO[27].mActive = true;
    EXPECT_EQ(Change(), "3:22");

    // Monster 20 is nearer, so a button that still answered would leave 22. It does nothing during
    // automatic combat or for the dead, whose target goes in the next frame.
    play.SetAutoCombat(true);
    EXPECT_EQ(Change(), "3:22");
    play.SetAutoCombat(false);
    own.mLifeInfo[1] = 0;
    EXPECT_EQ(Change(), "3:22");
    EXPECT_EQ(TargetAfter(0.1f), "0:0") << "the dead have no target";
}

TEST_F(TargetChoiceTest, TheButtonPrefersPlayersWhoMayBeFought) {
    PutMonster(20, {0, 0, 1});
    PlayerActor& player = PutPlayer(11, {0, 0, 20});
    G_OBJECT_FOR_AVATAR& other = player.AvatarInfo;
    own.mGuildName = world.mG_GUILD_INFO.mGuildName = "Cranes";
    // Each step changes the scene that the last one left, so their order matters: the game master
    // still stands on the battle field where the step before allowed the fight.
    const struct {
        const char* why;
        std::function<void()> arrange;
        bool chosen;
    } cases[] = {
        {"one of the own tribe", [&] { other.mTribe[0] = 1; }, false},
        {"who is an outlaw", [&] { other.mOutlawPoint = 1; }, true},
        {"but of the same guild", [&] { other.mGuildName = "Cranes"; }, false},
        {"or of one at war", [&] { world.mG_GUILD_INFO.mWarName[1] = other.mGuildName = "Crows"; }, true},
        {"in the peace channel", [&] { world.mCHANNEL_NUMBER = 6; }, false},
        {"of another tribe", [&] { world.mCHANNEL_NUMBER = 1, other.mGuildName = "", other.mTribe[0] = 2; }, true},
        {"where no field battles are", [&] { Enter(76, E_ZONT_TYPE::Raid); }, false},
        {"in the court of a raid", [&] { Enter(70, E_ZONT_TYPE::Raid); }, false},
        {"in a battle of the tribes",
         [&] { Enter(42, E_ZONT_TYPE::Forces_War), world.mG_WORLD_INFO.mTribeLevelBattleState[6] = 2; }, true},
        {"on a battle field", [&] { Enter(78, E_ZONT_TYPE::Battle_Field), world.mG_WORLD_INFO.mBattleRoyalState = 5; },
         true},
        {"a game master", [&] { other.mGMState = 1; }, false},
    };
    for (const auto& [why, arrange, chosen] : cases) {
        // With a target still set the button would look for somebody else, and the first choice
        // would not be seen.
        play.INITIALIZE_CURR_SET_TARGET();
        arrange();
        EXPECT_EQ(Change(), chosen ? "1:11" : "3:20") << why;
    }
}

/// Automatic combat in an upright picture, with a camera that looks along z.
class UprightFightTest : public TargetChoiceTest {
protected:
    UprightFightTest() {
        SetScreenSize({1080, 1920});
        world.mPRESENT_DEVICE_STATE = 2;
        play.MainCamObj = Create("camera").Add<S12_CAMERA_OBJECT>();
        RunFrame(0);
        play.MainCamObj->_angle = {};
        play.SetAutoCombat(true);
    }
    /// Where the camera looks once somebody stands there.
    float YawWith(G_ACTION_INFO& somebody, const Vec3& place) {
        // The x of _angle is the yaw in degrees: 0 looks along z and 90 along x.
        somebody.SetPlace(place);
        RunFrame(0.1f);
        return play.MainCamObj->_angle.x;
    }
};

// The new yaw is the monster's bearing less 14: at -4, 8 the bearing is -26.6 and gives -40.6, and
// straight behind 180 gives 166. The bearings -20.6, 0 and 45 lie in the free part and leave the
// camera alone; -26.6 and 63.4 do not.
TEST_F(UprightFightTest, WhoeverIsFoughtComesIntoTheFreePart) {
    G_ACTION_INFO& monster = PutMonster(20, {}).MonsterInfo.mG_ACTION_INFO;
    const struct {
        Vec3 place;
        float yaw; // 14 degrees to his left, or as before
    } cases[] = {{{0, 0, -8}, 166}, {{-8, 0, 0}, -104}, {{-4, 0, 8}, -40.6f}, {{2, 0, 1}, 49.4f},
                 {{2, 0, 2}, 0},    {{-3, 0, 8}, 0},    {{0, 0, 8}, 0}};
    for (const bool upright : {true, false}) {
        SetScreenSize(upright ? Vec2(1080, 1920) : Vec2(1920, 1080));
        for (const auto& [place, yaw] : cases) {
            play.MainCamObj->_angle.x = 0;
            EXPECT_NEAR(YawWith(monster, place), upright ? yaw : 0, 0.1f) << place.x << " " << place.z;
        }
    }
}

// The first two places have bearings of about 83 to either side, well outside the free part of an
// upright picture, and still leave the camera alone here. Only the boss at the hero's back turns
// it.
TEST_F(UprightFightTest, InAWidePictureOnlyABossBetweenCameraAndHeroIsInTheWay) {
    constexpr int32_t boss = 500, bossType = 6;
    SetScreenSize({1920, 1080});
    EnemyActor& monster = PutMonster(20, {});
    monster.MonsterInfo.mIndex = boss;
    Data().mMONSTER_INFO[boss].mTypeInfo[2] = bossType;
    for (const auto& [place, yaw] : {std::pair(Vec3(-8, 0, 1), 0.f), {{8, 0, 1}, 0.f}, {{0, 0, -8}, 166.f}}) {
        play.MainCamObj->_angle.x = 0;
        EXPECT_NEAR(YawWith(monster.MonsterInfo.mG_ACTION_INFO, place), yaw, 0.1f) << place.x;
    }
}

// Turning the camera by hand stops it from following the present opponent, even after the key is
// released. It follows again when a new opponent is chosen or when the present one has been back
// in the free part.
TEST_F(UprightFightTest, ThePlayerMayLookElsewhereUntilTheNextOpponent) {
    EnemyActor& first = PutMonster(20, {0, 0, 8});
    G_ACTION_INFO& place = first.MonsterInfo.mG_ACTION_INFO;
    PutKey("mouse1", true);
    EXPECT_EQ(YawWith(place, {0, 0, -8}), 0);
    PutKey("mouse1", false);
    EXPECT_EQ(YawWith(place, {1, 0, -8}), 0);

    first.mValidState = false;
    G_ACTION_INFO& second = PutMonster(21, {0, 0, -8}).MonsterInfo.mG_ACTION_INFO;
    EXPECT_NEAR(YawWith(second, {0, 0, -8}), 166, 0.1f);
    PutKey("mouse1", true);
    YawWith(second, {0, 0, 8});
    PutKey("mouse1", false);
    // At a yaw of 166 the bearing 180 is 14 degrees to the right and so in the free part, which
    // ends the pause. The next move, to bearing 0, then gives 0 - 14.
    YawWith(second, {0, 0, -8}); // before the camera again
    EXPECT_NEAR(YawWith(second, {0, 0, 8}), -14, 0.1f);
}

// The partner of a match is followed like a monster, though a match switches automatic combat off.
// Steering holds the camera only while it lasts; the mouse has an effect beyond its release.
TEST_F(UprightFightTest, TheCameraKeepsStillWhileThePlayerSteers) {
    PlayerActor& partner = PutPlayer(11, {0, 0, 8});
    own.mCommunityObjectInfo = {3, 0, 11, 110};
    MoveController& stick = Create("stick").Add<MoveController>();
    MoveController::Instance = stick;
    stick.mMOVE_TOUCH_STATE = true;
    EXPECT_EQ(YawWith(partner.AvatarInfo.mG_ACTION_INFO, {0, 0, -8}), 0);
    stick.mMOVE_TOUCH_STATE = false;
    EXPECT_NEAR(YawWith(partner.AvatarInfo.mG_ACTION_INFO, {0, 0, -8}), 166, 0.1f);
}

TEST_F(UprightFightTest, TheCameraKeepsStillOnTheWayPastMonsters) {
    G_ACTION_INFO& monster = PutMonster(20, {0, 0, 8}).MonsterInfo.mG_ACTION_INFO;
    // For this place the fixture would otherwise give 166; the walk alone keeps the yaw at 0.
    Global().mAUTO_MOVE_STATE = true;
    EXPECT_EQ(YawWith(monster, {0, 0, -8}), 0);
}

// There are two waits. If no enemy has been found, the notice comes between 0.6 and 6.6 seconds
// after the start; once there has been one, it comes between 30 and 90 seconds after he is gone.
TEST_F(TargetChoiceTest, WhoFindsNoEnemyHearsItOnce) {
    ShowNotices();
    const std::vector noEnemy{VDStringTable::Get(990490)}, nothingToHunt{VDStringTable::Get(990491)};
    const auto hunt = [&](int frames) {
        for (int i = 0; i < frames; ++i)
            RunFrame(0.3f);
        return Notices();
    };
    play.On_ACTIVE_AUTOCOMBAT();
    Global().mAUTO_MOVE_STATE = true;
    EXPECT_EQ(hunt(20), std::vector<std::string>()) << "he is led somewhere";
    Global().mAUTO_MOVE_STATE = false;
    play.On_ACTIVE_AUTOCOMBAT();
    play.On_ACTIVE_AUTOCOMBAT();
    EXPECT_EQ(hunt(2), std::vector<std::string>()) << "they may only be late";
    EXPECT_EQ(hunt(20), nothingToHunt);
    play.On_ACTIVE_AUTOCOMBAT();
    play.SetMenuTarget();
    EXPECT_EQ(Notices(), noEnemy);

    EnemyActor& monster = PutMonster(20, {0, 0, 5});
    play.SetMenuTarget();
    play.SetMenuTarget(); // the only one
    play.On_ACTIVE_AUTOCOMBAT();
    // One frame makes 20 the target, and with that the longer wait applies when it disappears.
    hunt(1);
    monster.mValidState = false;
    EXPECT_EQ(hunt(100), std::vector<std::string>()) << "the next will come";
    EXPECT_EQ(hunt(200), nothingToHunt) << "none came";
}

} // namespace
