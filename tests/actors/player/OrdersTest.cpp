/*
 * Gives the own character orders, such as to hunt, walk or change gear by itself, and checks what
 * it asks for over seconds of play. Live runs 30 frames a second and hands requests to Answer,
 * which plays the server: it grants actions, and through Hit it takes life from the monster or
 * removes the item. Tests put their world into the shared InGameManager pools and global records,
 * give an order, and compare the steps Live returns or the notices shown. Where older notices
 * would disturb the comparison, they are fetched beforehand.
 */
#include "tests/actors/player/PlayerActorTest.h"

#include "actors/monster/EnemyActor.h"
#include "actors/player/OwnCharacter.h"
#include "actors/player/PlayerAction.h"
#include "actors/player/Route.h"
#include "actors/world/ItemActor.h"
#include "actors/world/NPCActor.h"
#include "core/VDStringTable.h"
#include "data/ITEM_DATA.h"
#include "data/MONSTER_DATA.h"
#include "data/QUEST_DATA.h"
#include "data/SKILL_DATA.h"
#include "data/ZONE_DATA.h"
#include "engine/base/Clock.h"
#include "engine/scene/Stage.h"
#include "records/CopyOf.h"
#include "records/G_AVATAR_INFO.h"
#include "records/G_OBJECT_FOR_ITEM.h"
#include "records/G_OBJECT_FOR_MONSTER.h"
#include "records/G_OBJECT_FOR_NPC.h"
#include "rules/Quests.h"
#include "tests/Notices.h"
#include "ui/framework/UIController.h"
#include "ui/hud/UIInputTimer.h"
#include "world/input/InputManager.h"

#include <gmock/gmock.h>

using namespace engine;
using testing::ElementsAre;
using testing::IsEmpty;

namespace {

/// The server lets the own character do whatever it asks for.
class OrdersTest : public PlayerActorTest {
protected:
    OrdersTest() {
        ShowNotices();
        character.Initialize();
        character.mInventoryInfoSize = 10;
        for (int32_t kind = 8; kind < 12; ++kind)
            character.mAutoHuntInfo[kind] = 1; // picks up everything
        // PutWayPoints appends after this count, while its joined pairs are indices into its own
        // list. Both agree only if the count starts at 0, so one call a test is the rule.
        global.mWAY_POINT_INFO_NUM = 0;
        // Timers then see 25 seconds go by in Live(25), however fast the machine plays them.
        TieRealTimeToFrames(true);
        Insert(*own, 2);
        RunFrame(0); // sets the driver's clock
        Insert(*own, 2);
        Connect();
    }

    template <class Actor> static Actor& Put(Array<Ref<Actor>>& pool, int32_t number) {
        Actor& actor = Create("actor").Add<Actor>();
        actor.Initialize();
        actor.mValidState = true;
        actor.ClientIndex = 0;
        actor.ObjectIndex = actor.UniqueNumber = number;
        // This replaces the whole pool, so each call leaves one actor in it. Tests that need
        // several keep the references and fill the pool again.
        pool = {actor};
        return actor;
    }
    EnemyActor& PutMonster(const Vec3& place) {
        constexpr int32_t kind = 500;
        Data().mMONSTER_INFO[kind].mTypeInfo[0] = 1;
        EnemyActor& monster = Put(play.Enemys, 30);
        monster.MonsterInfo.mIndex = kind;
        // Full and present life. Hit lowers the second, so three blows kill.
        monster.MonsterInfo.mLifeInfo = {3, 3};
        monster.MonsterInfo.mG_ACTION_INFO.SetPlace(place);
        return monster;
    }
    NPCActor& PutPerson(int32_t number, const Vec3& place) {
        NPCActor& npc = Put(play.Npcs, 50);
        npc.NpcInfo.mIndex = number;
        npc.NpcInfo.mG_ACTION_INFO.SetPlace(place);
        return npc;
    }
    void PutWayPoints(std::initializer_list<Vec3> points, const std::vector<std::pair<int, int>>& joined) {
        Array<float>& edges = global.mWAY_WEIGHT_INFO;
        for (const Vec3& point : points)
            std::copy_n(&point.x, 3, &global.mWAY_POINT_INFO(global.mWAY_POINT_INFO_NUM++, 0));
        // Each pair starts out unjoined, with a length too great to be worth walking, and each
        // point is 0 from itself. Joined pairs then get their distance in both directions, such as
        // 8 between (9, 0, 6) and (9, 0, 14).
        for (int32_t a = 0; a < global.mWAY_POINT_INFO_NUM; ++a)
            for (int32_t b = 0; b < global.mWAY_POINT_INFO_NUM; ++b)
                edges(a, b) = a == b ? 0 : 1000000;
        for (const auto& [a, b] : joined)
            edges(a, b) = edges(b, a) = glm::distance(std::data(points)[a], std::data(points)[b]);
    }

    /// Plays on and tells what the character has asked for, each thing once. Reports do not count.
    std::vector<std::string> Live(float seconds) {
        std::vector<std::string> asked;
        for (int frames = RoundHalfEven(seconds * 30); frames > 0; --frames) {
            RunFrame(1 / 30.f);
            // Answer runs before the comparison, so a repeated blow still costs a life though it
            // is listed once. Only neighbours are compared: a step that returns after a different
            // one is listed again.
            for (const auto& request : Heard())
                if (request.kind.id != 8 && request.kind.id != 9)
                    if (const std::string step = Answer(request); asked.empty() || asked.back() != step)
                        asked.push_back(step);
            net.Free(0xff);
        }
        return asked;
    }
    std::string Answer(const testworld::GameServer::Request& request) {
        const auto number = [&](int32_t place) { return request.At<int32_t>(place); };
        if (request.kind.id == 10)
            return Hit(number(20));
        if (request.kind.id != 7)
            return Format("({0})", request.kind.id);
        const int32_t action = number(4);
        if (action == 6 || action == 7)
            return Format("run to {0}, {1}", RoundHalfEven(request.At<float>(24)),
                          RoundHalfEven(request.At<float>(32)));
        // The grant starts as a copy of the present action and takes the new action and target
        // from the request. Actions below 16, such as 2, are named but not granted.
        if (action >= 16) {
            G_ACTION_INFO granted;
            granted.Initialize();
            granted.Assign(own->AvatarInfo.mG_ACTION_INFO);
            granted.mIndex = action;
            granted.mTargetObjectSort = number(44);
            granted.mTargetObjectServerIndex = granted.mTargetObjectUniqueNumber = number(48);
            own->R_G_ACTION_INFO_OK(granted);
        }
        return action == 39 ? "pick up" : action >= 16 && action <= 18 ? "strike" : Format("action {0}", action);
    }
    std::string Hit(int32_t sort) {
        // Whatever number the request names, the first of the pool is struck, and any sort but the
        // monster's removes the item. Life can fall below 0 when a strike has blows to spare.
        if (sort == InGameManager::MonsterSort)
            --play.Enemys[0]->MonsterInfo.mLifeInfo[1];
        else
            play.Items[0]->Off();
        return Format("hit {0}", sort);
    }

    S01_GLOBAL_OBJECT& global = Global();
    G_AVATAR_INFO& character = global.mG_AVATAR_INFO[0];
    InGameManager& play = *InGameManager::Instance();
};

TEST_F(OrdersTest, HuntsAndLootsByItself) {
    PutMonster({0, 0, 15});
    ItemActor& purse = Put(play.Items, 40);
    purse.ItemInfo.mITEM_FACTOR.mIndex = 1;
    purse.ItemInfo.mITEM_FACTOR.mDuplication = 10;
    purse.ItemInfo.mG_ACTION_INFO.mIndex = 1; // still falls
    purse.ItemInfo.mG_ACTION_INFO.SetPlace({3, 0, 10});
    play.mAUTO_COMBAT_STATE = true;
    std::vector<std::string> fight = Live(8);
    ASSERT_GE(fight.size(), 3u);
    fight.resize(3); // some blows hit once, some more often
    EXPECT_THAT(fight, ElementsAre("run to 0, 15", "strike", "hit 3"));
    EXPECT_LT(play.Enemys[0]->MonsterInfo.mLifeInfo[1], 1);
    // The purse lay nearer than the monster, about 10.4 against 15, but was left alone while it
    // fell. Now it may be fetched.
    purse.ItemInfo.mG_ACTION_INFO.mIndex = 2;
    EXPECT_THAT(Live(4), ElementsAre("run to 3, 10", "pick up", "hit 4"));
    EXPECT_THAT(Live(4), IsEmpty());
}

TEST_F(OrdersTest, AutomaticCombatCastsTheBuffOfTheTribeAlone) {
    constexpr int32_t manaPotion = 33, mana = 3, casts = 63;
    Data().mITEM_INFO[manaPotion].mPotionType[0] = mana;
    character.mTribe[0] = character.mWeapon = 1;
    // The skill is looked up for tribe 1, so it fits the tribe given to the character above.
    character.mSkillInfo(0, 0) = Data().GetTribeCommonBuffSkillIndex(1);
    character.mSkillInfo(0, 1) = 1;
    character.mInventoryInfo[0].mIndex = character.mItemHotkeyInfo[1] = manaPotion;
    character.mInventoryInfo[0].mDuplication = 1;
    own->AvatarInfo.mManaInfo = {1000, 1000};
    play.mAUTO_COMBAT_STATE = true;
    EXPECT_THAT(Live(0.5f), testing::Contains(Format("action {0}", casts)));
}

TEST_F(OrdersTest, PlainBlowsKeepAFighterInTheWar) {
    Global().mZONE_DATA.mZoneType = E_ZONT_TYPE::Forces_War;
    UIController::Instance()->InputTimer().StartInputTimer();
    // With 1000 lives instead of three the monster is meant to outlast 90 seconds of blows, each
    // of which takes one.
    PutMonster({0, 0, 2}).MonsterInfo.mLifeInfo = {1000, 1000};
    play.setTargetForFieldEnemyActorState();
    Notices();
    Live(25);
    play.On_ACTIVE_NORMAL_ATK();
    Live(25);
    EXPECT_THAT(Notices(), IsEmpty()) << "by hand";
    play.mAUTO_COMBAT_STATE = true;
    Live(40);
    EXPECT_THAT(Notices(), IsEmpty()) << "and in automatic combat";
}

TEST_F(OrdersTest, AutomaticCombatKeepsNearItsPost) {
    EnemyActor& monster = PutMonster({0, 0, 15});
    play.mAUTO_COMBAT_STATE = true;
    Live(1);
    EXPECT_EQ(own->AvatarInfo.mG_ACTION_INFO.mTargetObjectSort, InGameManager::MonsterSort);
    // Moving the post is quicker than a long run: the character has started from 0 towards growing
    // z, so it is now at least 26 away. The chase must have begun before this, or there would be
    // nothing to give up.
    own->mAUTO_HUNT_POST_COORD = {0, 0, -26};
    monster.MonsterInfo.mG_ACTION_INFO.SetPlace({0, 0, 90});
    Live(0.5f);
    EXPECT_EQ(Action(*own), 3) << "it gives up";
}

TEST_F(OrdersTest, WhoRestsInAutomaticCombatHuntsOnOnceHeHasRecovered) {
    constexpr int32_t breathes = 49;
    PutMonster({0, 0, 15});
    own->AvatarInfo.mG_ACTION_INFO.mIndex = breathes;
    EXPECT_THAT(Live(1), IsEmpty()) << "without it he may sit";
    play.mAUTO_COMBAT_STATE = true;
    // Full life first, then the present one. At 40 of 100 it goes on resting, and at 100 it gets
    // up to hunt, but only from this rest and not from Sit.
    own->AvatarInfo.mLifeInfo = {100, 40};
    EXPECT_THAT(Live(1), IsEmpty());
    own->AvatarInfo.mLifeInfo = {100, 100};
    own->AvatarInfo.mG_ACTION_INFO.mIndex = PlayerAction::Sit;
    EXPECT_THAT(Live(1), IsEmpty()) << "as he was told";
    own->AvatarInfo.mG_ACTION_INFO.mIndex = breathes;
    EXPECT_THAT(Live(1), ElementsAre("run to 0, 15"));
}

TEST_F(OrdersTest, WhoSitsStandsUpForAutomaticCombat) {
    play.inputManager = std::make_shared<InputManager>();
    own->AvatarInfo.mG_ACTION_INFO.mIndex = PlayerAction::Sit;
    // The button makes a sitting character stand up, whereas setting mAUTO_COMBAT_STATE alone, as
    // in the test before, leaves it seated.
    play.On_ACTIVE_AUTOCOMBAT();
    EXPECT_THAT(Live(1), testing::Contains("action 44"));
}

TEST_F(OrdersTest, WalksAroundAWallToAPerson) {
    constexpr int32_t smith = 106;
    Box({0, 1, 10}, {12, 2, 1}, GroundLayer);
    PutPerson(smith, {0, 0, 20});
    // The wall bars the straight way to z 20, and the points at x 9 lead past its side. The first
    // and the last point are joined to them too, but would be detours and must not be visited.
    PutWayPoints({{30, 0, 0}, {9, 0, 6}, {9, 0, 14}, {-9, 0, 14}}, {{0, 1}, {1, 2}, {2, 3}});
    // After the switch come the sort of goal, the zone (0 for the present one), the number of the
    // person or kind, and the place.
    global.SET_AUTO_MOVE_INFO(true, ToPerson, 0, smith, 0, 0, 0);
    EXPECT_THAT(Live(8), ElementsAre("run to 9, 6", "run to 9, 14", "run to 0, 20", "action 2"));
    EXPECT_FALSE(global.mAUTO_MOVE_STATE);
    EXPECT_LT(glm::distance(own->GetCoord1(), Vec3(0, 0, 20)), 1.5f);
    // The search for a way must leave the shared table of points as it found it.
    EXPECT_EQ(global.mWAY_POINT_INFO_NUM, 4);
}

TEST_F(OrdersTest, WalksToTheNearestMonsterOfAKind) {
    EnemyActor &other = PutMonster({0, 0, 5}), &far = PutMonster({0, 0, 25}), &near = PutMonster({0, 0, 10});
    play.Enemys = {other, far, near};
    // The nearest monster, at 5, becomes one of another kind and must be passed over.
    ++other.MonsterInfo.mIndex;
    const auto lead = [&] {
        global.SET_AUTO_MOVE_INFO(true, ToKind, 0, near.MonsterInfo.mIndex, 0, 0, 20);
        return Live(6).at(0);
    };
    EXPECT_EQ(lead(), "run to 0, 10");
    EXPECT_NEAR(own->GetCoord1().z, 4, 0.3f) << "before it, not in it";
    near.MonsterInfo.mLifeInfo[1] = 0;
    EXPECT_EQ(lead(), "run to 0, 25");
    far.MonsterInfo.mLifeInfo[1] = 0;
    // The last run was towards 25 and has brought the character closer to the far monster than to
    // the one at 10. Back at the start, the one at 10 is the nearest again.
    own->AvatarInfo.mG_ACTION_INFO.mCoord_1 = {0, 0, 0};
    EXPECT_EQ(lead(), "run to 0, 10") << "where the next ones come";
    // With none of the kind left, dead or alive, the place given with the order is the goal.
    play.Enemys = {other};
    EXPECT_EQ(lead(), "run to 0, 20") << "where they live";
    global.SET_AUTO_MOVE_INFO(true, ToKind, 0, near.MonsterInfo.mIndex, 0, 0, 0);
    Live(1);
    // The order is already under way to 0 when a living monster of the kind appears, and the
    // character must change its course.
    play.Enemys = {other, far};
    far.MonsterInfo.mLifeInfo[1] = 1;
    EXPECT_THAT(Live(6), testing::Contains("run to 0, 25")) << "it comes after him";
}

TEST_F(OrdersTest, WalksToMonstersOfThePlayersLevel) {
    constexpr int32_t strong = 501, boss = 502, weak = 503, fitting = 504, leader = 505, bossType = 6;
    const auto put = [&](int32_t kind, int32_t level, float place) -> Ref<EnemyActor> {
        EnemyActor& monster = PutMonster({0, 0, place});
        monster.MonsterInfo.mIndex = kind;
        Data().mMONSTER_INFO[kind].mItemLevel = level;
        return &monster;
    };
    const Ref<EnemyActor> far = put(fitting, 4, 25), near = put(fitting, 4, 20);
    // The player has level 5. The strong one is above it, the boss is barred by its type and the
    // leader by the quest, though all three are nearer. The weak one is as near as the goal at 20,
    // but its level 3 loses to level 4.
    play.Enemys = {put(strong, 6, 8), put(boss, 5, 10), put(leader, 5, 12), put(weak, 3, -20), far, near};
    Data().mMONSTER_INFO[boss].mTypeInfo[2] = bossType;
    Data().mQUEST_INFO[1].mType = int32_t(UtilitySetting::QuestType::DefeatLeader);
    Data().mQUEST_INFO[1].mSolution[0] = leader;
    character.mLevel = 5;
    const auto lead = [&] {
        // Kind 0 names no monster, so the character has to look for a fitting one itself.
        global.SET_AUTO_MOVE_INFO(true, ToKind, 0, 0, 0, 0, 0);
        return Live(6).at(0);
    };
    EXPECT_EQ(lead(), "run to 0, 20");
    far->MonsterInfo.mLifeInfo[1] = near->MonsterInfo.mLifeInfo[1] = 0;
    own->AvatarInfo.mG_ACTION_INFO.mCoord_1 = {0, 0, 0};
    EXPECT_EQ(lead(), "run to 0, 20") << "whoever has felled them all waits for the next ones";
}

TEST_F(OrdersTest, ARefusedLegIsNotLost) {
    Box({0, 1, 10}, {12, 2, 1}, GroundLayer);
    PutWayPoints({{9, 0, 6}, {9, 0, 14}}, {{0, 1}});
    global.SET_AUTO_MOVE_INFO(true, 0, 0, 0, 0, 0, 20);
    EXPECT_THAT(Live(1), ElementsAre("run to 9, 6"));
    // For two seconds the flag is set before each frame, so the first leg ends while the next
    // cannot be asked for. That leg must then be asked for later and not be skipped.
    for (int frame = 0; frame < 60; ++frame) { // an answer is awaited for long
        net.mWaitForActionPacket = true;
        RunFrame(1 / 30.f);
    }
    net.mWaitForActionPacket = false;
    Notices();
    EXPECT_THAT(Live(6), ElementsAre("run to 9, 14", "run to 0, 20", "action 2"));
    EXPECT_THAT(Notices(), ElementsAre(VDStringTable::Get(10041)));
}

TEST_F(OrdersTest, WhomeverItReachesItMeetsOnceTheLastAnswerHasCome) {
    constexpr int32_t elder = 106;
    PutPerson(elder, {0, 0, 10});
    global.SET_AUTO_MOVE_INFO(true, ToPerson, 0, elder, 0, 0, 0);
    global.IsCurrQuestPurpose = true;
    EXPECT_THAT(Live(0.2f), ElementsAre("run to 0, 10"));
    // Three seconds are enough to arrive, but with an answer outstanding the meeting has to wait
    // and the purpose stays set.
    for (int frame = 0; frame < 90; ++frame) {
        net.mWaitForActionPacket = true;
        RunFrame(1 / 30.f);
    }
    EXPECT_TRUE(global.IsCurrQuestPurpose);
    net.mWaitForActionPacket = false;
    PutMonster({0, 0, 5});
    play.mAUTO_COMBAT_STATE = true;
    EXPECT_THAT(Live(1), ElementsAre("action 2")) << "whoever talks hunts no more";
    EXPECT_FALSE(global.IsCurrQuestPurpose) << "he has been met";
}

TEST_F(OrdersTest, TellsWhenThereIsNoWay) {
    const struct {
        const char* why;
        std::function<void()> arrange;
    } cases[] = {
        {"nobody of that name is here", [&] { global.SET_AUTO_MOVE_INFO(true, 1, 0, 106, 0, 0, 0); }},
        {"behind an endless wall", [&] { global.SET_AUTO_MOVE_INFO(true, 0, 0, 0, 40, 0, 0); }},
    };
    for (const auto& [why, arrange] : cases) {
        arrange();
        // Older notices are dropped after the order is given, so the expected one has to come from
        // the frames that follow.
        Notices();
        EXPECT_THAT(Live(0.2f), IsEmpty()) << why;
        EXPECT_THAT(Notices(), ElementsAre(VDStringTable::Get(10040))) << why;
        EXPECT_FALSE(global.mAUTO_MOVE_STATE) << why;
    }
}

TEST_F(OrdersTest, WhoHandlesHisWeaponOrStrikesChangesHisGearAfterThat) {
    constexpr int32_t draws = 10, putsAway = 13, strikes = 16, refusal = 100391;
    int32_t changes = 0;
    const auto change = [&](int32_t during) {
        own->AvatarInfo.mG_ACTION_INFO.mIndex = during;
        // A result other than 0 counts as done, and 0 as refused. The count that change returns
        // shows whether the work ran at once or was put off.
        UtilitySetting::OnceAtRest(refusal, [&] { return ++changes; });
        return changes;
    };
    Notices();
    EXPECT_EQ(change(PlayerAction::RunFast), 1) << "at once";
    for (const int32_t action : {draws, putsAway, strikes}) {
        const int32_t before = changes;
        EXPECT_EQ(change(action), before);
        // The second order during the same action must not add a second change: the count rises by
        // one after Live.
        EXPECT_EQ(change(action), before) << "pressed again";
        Live(2);
        EXPECT_EQ(changes, before + 1);
    }
    EXPECT_THAT(Notices(), IsEmpty());
    own->AvatarInfo.mG_ACTION_INFO.mIndex = draws;
    UtilitySetting::OnceAtRest(refusal, [] { return 0; });
    Live(2);
    EXPECT_THAT(Notices(), ElementsAre(VDStringTable::Get(990204))) << "another answer was awaited by then";
    // One change at once and three put off make 4. Sitting neither runs this one nor puts it off,
    // but shows the refusal given.
    EXPECT_EQ(change(PlayerAction::Sit), 4);
    EXPECT_THAT(Notices(), ElementsAre(VDStringTable::Get(refusal)));
}

TEST_F(OrdersTest, WhoHandlesHisWeaponObeysAfterThat) {
    constexpr int32_t draws = 10, putsAway = 13;
    for (const int32_t action : {draws, putsAway}) {
        own->AvatarInfo.mG_ACTION_INFO.mIndex = action;
        play.On_ACTIVE_GREET();
        EXPECT_THAT(Live(3), testing::Contains("action 45")) << action;
        own->AvatarInfo.mG_ACTION_INFO.mIndex = action;
        Notices();
        play.On_ACTIVE_NORMAL_ATK();
        // The attack is put off as well, and since no target is chosen its outcome is a notice and
        // not a request.
        Live(3);
        EXPECT_THAT(Notices(), ElementsAre(VDStringTable::Get(10026))) << "nobody is there: " << action;
    }
}

TEST_F(OrdersTest, AWayWaitsForTheLastAnswerAndForWhoeverSits) {
    constexpr int32_t draws = 10, sits = 43, floats = 109;
    const auto answer = [&](int32_t action) {
        G_ACTION_INFO granted = CopyOf(own->AvatarInfo.mG_ACTION_INFO);
        granted.mIndex = action;
        own->R_G_ACTION_INFO_OK(granted);
    };
    for (const int32_t action : {draws, sits}) {
        own->AvatarInfo.mG_ACTION_INFO.SetPlace({0, 0, 0});
        global.SET_AUTO_MOVE_INFO(true, 0, 0, 0, 0, 0, 20);
        // The answer comes after the order, so the way is already set when the character turns out
        // to be busy or seated. It must start from there without a new order.
        answer(action);
        EXPECT_THAT(Live(6), testing::Contains("run to 0, 20")) << action;
        EXPECT_LT(glm::distance(own->GetCoord1(), Vec3(0, 0, 20)), 1) << action;
    }
    global.SET_AUTO_MOVE_INFO(true, 0, 0, 0, 0, 0, 0);
    Live(1);
    own->DO_SITDOWN_AND_STAND();
    // No further run may follow in these four seconds, or the exact list would not match.
    EXPECT_THAT(Live(4), ElementsAre("action 42")) << "what the player does on the way ends it";
    EXPECT_EQ(Action(*own), sits);

    Notices();
    own->AvatarInfo.mG_ACTION_INFO.mIndex = floats;
    global.SET_AUTO_MOVE_INFO(true, 0, 0, 0, 0, 0, 20);
    Live(0.1f);
    EXPECT_THAT(Notices(), ElementsAre(VDStringTable::Get(990473)));
}

TEST_F(OrdersTest, AsksOnceForAnotherZone) {
    constexpr int32_t other = 4;
    server.SetAnswer(5, [](const auto&) { return ""; });
    // Sitting comes twice to show that a refused order does not block the next. The exact list
    // also shows that the character need not stand up to ask.
    for (const int32_t action : {2, 43, 43}) { // standing, then sitting
        own->AvatarInfo.mG_ACTION_INFO.mIndex = action;
        global.SET_AUTO_MOVE_INFO(true, 0, other, 0, 0, 0, 0);
        EXPECT_THAT(Live(1), ElementsAre("(5)"));
        EXPECT_FALSE(global.mAUTO_MOVE_STATE) << "the server has refused it";
    }
}

TEST_F(OrdersTest, AsksForAnotherZoneWhileItRunsElsewhere) {
    constexpr int32_t other = 4;
    server.SetAnswer(5, [](const auto&) { return ""; });
    global.SET_AUTO_MOVE_INFO(true, 0, 0, 0, 0, 0, 20);
    Live(0.2f);
    // Nobody with number 106 is here, which within the same zone would bring a notice that there
    // is no way. For another zone the request has to go out without one.
    global.SET_AUTO_MOVE_INFO(true, ToPerson, other, 106, 0, 0, 0);
    Notices();
    EXPECT_THAT(Live(1), testing::Contains("(5)"));
    EXPECT_THAT(Notices(), IsEmpty());
}

} // namespace
