/*
 * Follows a single shot from Set to its end and checks what it shows and what it reports. Fly
 * moves it in small fixed steps, while actors are moved or taken away in between, and Hits reads
 * back what a zone server on this machine has received. Shots of players and of monsters go
 * through the same object, so the tests also show what is left over when it is used again.
 */
#include "actors/effects/BulletObject.h"

#include "actors/monster/EnemyActor.h"
#include "actors/player/PlayerActor.h"
#include "data/MONSTER_DATA.h"
#include "data/S03_DATA_OBJECT.h"
#include "engine/scene/Stage.h"
#include "engine/space/BoxCollider.h"
#include "net/S02_NETWORK_OBJECT.h"
#include "records/G_OBJECT_FOR_AVATAR.h"
#include "records/G_OBJECT_FOR_MONSTER.h"
#include "tests/Bundles.h"
#include "testworld/GameServer.h"
#include "world/InGameManager.h"

#include <gtest/gtest.h>

using namespace engine;
using testworld::GameServer;

namespace {

// A power of two, so times such as 0.25 are met exactly, in 8 steps, without rounding errors
// adding up.
constexpr float Step = 1 / 32.f;

/// A field with two players and a monster, and a zone server that hears of hits. Shots show effects of this file.
class BulletObjectTest : public testing::Test {
protected:
    BulletObjectTest() {
        OpenBundle("c_002_001_effect", std::make_unique<MadeFiles>(
                                           std::map<std::string, std::string>{{"C_002_001_035_01_fx.prefab", "{}"}}));
        OpenBundle("m007", std::make_unique<MadeFiles>(std::map<std::string, std::string>{
                               {"M_007_003_01_fx.prefab", "{}"}, {"M_007_003_02_fx.prefab", R"({ "scale": 2 })"}}));
        // Three kinds of monsters with the same model and speed; their shots differ by the number
        // alone: 5 flies straight, 371 lobs, and 617 burns on the spot.
        for (int32_t number : {5, 371, 617}) {
            MONSTER_DATA& row = Data().mMONSTER_INFO[number];
            row.m3DDataNumber = 7;
            row.mBulletInfo[1] = 100; // 7.5 a second
        }
        // The first player is the own character, whose hits are reported; the second is somebody
        // else.
        world.Players = {Player(11), Player(12)};
        world.Enemys = {monster};
        monster.mValidState = true;
        monster.ObjectIndex = monster.UniqueNumber = 31;
        monster.MonsterInfo.mIndex = 5;
        monster.ObjectHeight = 2;
        bullet.Initialize();
        EXPECT_EQ(Network().Connect_2("127.0.0.1", server.Port()), 0);
    }

    static PlayerActor& Player(int32_t number) {
        PlayerActor& player = Create("player").Add<PlayerActor>();
        player.mValidState = true;
        player.ObjectIndex = player.UniqueNumber = number;
        player.AvatarInfo.mTribe = {2, 0};
        return player;
    }

    /// At (0, 0, 0), with a skill at something.
    static G_ACTION_INFO Action(int32_t action, int32_t sort, int32_t number) {
        G_ACTION_INFO made;
        made.Initialize();
        made.mIndex = action;
        made.mSkillIndex = 9;
        made.mTargetObjectSort = sort;
        made.mTargetObjectServerIndex = made.mTargetObjectUniqueNumber = number;
        return made;
    }
    // Sort 1 is a player and sort 3 a monster, here as shooter and as target.
    void PlayerShoots(int32_t player) {
        const int32_t number = world.Players[player]->ObjectIndex;
        bullet.Set(player, 1, number, number, Action(86, 3, 31));
    }
    // Off clears the shot before, so that its effect is not mistaken for one of the new shot.
    void MonsterShoots(int32_t atPlayer) {
        bullet.Off();
        bullet.Set(0, 3, 31, 31, Action(3, 1, atPlayer));
    }

    // Goes in whole steps and so may fly a little longer than asked: 0.1 takes 4 steps, which are
    // 0.125 seconds. It stops early once the bullet is no longer valid.
    void Fly(float seconds) {
        for (; seconds > 0 && bullet.mValidState; seconds -= Step)
            bullet.Logic(Step);
    }
    /// "state sort number action skill" of each hit that the server has heard of.
    std::string Hits() {
        // The coordinates serve as an end mark: whatever was sent before them has arrived when
        // they do. Without it, no hit could not be told from a hit still on its way. Requests of
        // kind 10 are hits, and another kind ends the reading.
        Network().T_COORD(0, 0, 0); // comes after them
        std::string hits;
        for (bool more = true; more;)
            for (const GameServer::Request& request : server.TakeRequests(1)) {
                more = request.At<int32_t>(0) == 10;
                for (int place : {4, 20, 24, 32, 36})
                    hits += more ? std::to_string(request.At<int32_t>(place)) + " " : "";
            }
        return hits;
    }
    std::string Effect() const { return bullet.Object().ChildCount() ? bullet.Object().Child(0)->Name() : ""; }

    GameServer server{testworld::Role::Zone};
    InGameManager& world = Create("world").Add<InGameManager>();
    BulletObject& bullet = Create("bullet").Add<BulletObject>();
    EnemyActor& monster = Create("monster").Add<EnemyActor>();
};

TEST_F(BulletObjectTest, ReportsWhatTheOwnCharacterHits) {
    monster.MonsterInfo.mG_ACTION_INFO.SetPlace({10, 0, 0});
    PlayerShoots(0);
    EXPECT_EQ(Effect(), "OBJECT");
    Fly(0.25f);
    EXPECT_EQ(Hits(), "");
    EXPECT_NEAR(bullet.Object().Position().x, 0.25f * 22.5f, 1);
    EXPECT_NEAR(bullet.Object().Forward().x, 1, 0.01f);
    // At 22.5 a second the monster, 10 away, is reached within the 0.75 seconds flown so far.
    Fly(0.5f);
    EXPECT_EQ(Hits(), "1 3 31 86 9 ");
    EXPECT_EQ(bullet.mState, BulletObject::Ended);
    EXPECT_EQ(Effect(), "");
    // An ended shot keeps its place for more than 2 seconds before it becomes free.
    Fly(2);
    EXPECT_TRUE(bullet.mValidState);
    Fly(1);
    EXPECT_FALSE(bullet.mValidState);
    EXPECT_EQ(Hits(), "") << "each hit counts once";
}

TEST_F(BulletObjectTest, MissesWithoutAWord) {
    const auto wall = [] {
        SceneObject& object = Create("wall");
        object.SetLayer(9);
        object.SetPosition({5, 0, 0});
        object.Add<BoxCollider>().SetSize({1, 10, 10});
    };
    // A target moved to 21 would be reached after 0.93 seconds, well within the flight, so silence
    // there means that the reach has run out. The one at 60 would take 2.7, yet the shot has to
    // end in less than half of that. The wall comes last because nothing takes it away again.
    const struct {
        const char* why;
        int32_t player;
        float distance;
        std::function<void()> meanwhile;
    } cases[] = {
        {"somebody else's shot", 1, 10, [] {}},
        {"the target goes away", 0, 10, [&] { monster.mValidState = false; }},
        {"it runs out of reach", 0, 19,
         [&] {
             monster.MonsterInfo.mG_ACTION_INFO.SetPlace({21, 0, 0});
         }},
        {"it is too fast", 1, 19,
         [&] {
             monster.MonsterInfo.mG_ACTION_INFO.SetPlace({60, 0, 0});
         }},
        {"a wall is in the way", 0, 10, wall},
    };
    for (const auto& [why, player, distance, meanwhile] : cases) {
        SCOPED_TRACE(why);
        monster.mValidState = true;
        monster.MonsterInfo.mG_ACTION_INFO.SetPlace({distance, 0, 0});
        PlayerShoots(player);
        // The shot has come about 2.8 far, short of the wall and of each target, when things
        // change.
        Fly(0.1f);
        EXPECT_EQ(bullet.mState, BulletObject::ShotByPlayer);
        meanwhile();
        Fly(1.1f);
        EXPECT_EQ(bullet.mState, BulletObject::Ended);
        EXPECT_EQ(Hits(), "");
    }
}

TEST_F(BulletObjectTest, ReportsWhatHitsTheOwnCharacter) {
    for (int32_t player : {0, 1}) {
        const Ref<PlayerActor> target = world.Players[player];
        target->AvatarInfo.mG_ACTION_INFO.SetPlace({0, 0, 10});
        MonsterShoots(target->ObjectIndex);
        EXPECT_EQ(Effect(), "FIREOBJECT");
        Fly(2);
        EXPECT_EQ(bullet.mState, BulletObject::Struck);
        EXPECT_EQ(Effect(), "OBJECT");
        EXPECT_EQ(bullet.Object().Child(0)->Scale(), Vec3(2)); // as it was made
        // The hit names the monster, here the shooter, and is sent just for the own character; the
        // other player's is shown but not reported.
        EXPECT_EQ(Hits(), player == 0 ? "2 3 31 3 9 " : "");
    }
    // At 7.5 a second, 50 would take more than 6 seconds; the shot strikes after about 3 wherever
    // it is, and reports nothing.
    world.Players[0]->AvatarInfo.mG_ACTION_INFO.SetPlace({0, 0, 50});
    MonsterShoots(11);
    Fly(3.1f); // it is not there by then
    EXPECT_EQ(bullet.mState, BulletObject::Struck);
    EXPECT_EQ(Hits(), "");

    MonsterShoots(11);
    world.Players[0]->mValidState = false;
    // Without its target the shot loses its effect in one step and its place in the next.
    Fly(Step);
    EXPECT_EQ(Effect(), "");
    Fly(Step);
    EXPECT_FALSE(bullet.mValidState);
}

TEST_F(BulletObjectTest, LobbedShotsFlyOverTheField) {
    monster.MonsterInfo.mIndex = 371;
    world.Players[0]->AvatarInfo.mG_ACTION_INFO.SetPlace({0, 2, 16.1f}); // 20 from where it begins
    MonsterShoots(11);
    Fly(0.5f);
    // Half a second covers 10 of the 20, from -3.9 to 6.1. The height in the middle grows with the
    // square of the distance: 0.0075 * 400 = 3 above 2.
    EXPECT_NEAR(bullet.mG_ACTION_INFO.Place().z, 6.1f, 0.01f);
    EXPECT_NEAR(bullet.mG_ACTION_INFO.Place().y, 2 + 0.0075f * 400, 0.01f);
    Fly(0.6f);
    EXPECT_EQ(bullet.mState, BulletObject::Ended);
    EXPECT_EQ(Effect(), "OBJECT");
    EXPECT_EQ(Hits(), "");

    MonsterShoots(99); // at nobody
    Fly(Step);
    EXPECT_FALSE(bullet.mValidState);
}

TEST_F(BulletObjectTest, FiresBurnWhereTheyAreMade) {
    monster.MonsterInfo.mIndex = 617;
    G_ACTION_INFO action = Action(3, 1, 11);
    action.SetPlace({4, 5, 6});
    bullet.Set(0, 3, 31, 31, action);
    // The fire stays at the place in the action, whatever it is aimed at, and goes out after about
    // 3 seconds.
    Fly(2.9f);
    EXPECT_EQ(bullet.Object().Child("FIREOBJECT")->WorldPosition(), Vec3(4, 5, 6));
    Fly(0.2f);
    EXPECT_FALSE(bullet.mValidState);
    bullet.Off();
    EXPECT_EQ(Effect(), "");
}

TEST_F(BulletObjectTest, AShotTooManyIsDropped) {
    world.Bullets = {Create("first").Add<BulletObject>(), Create("second").Add<BulletObject>()};
    for (const Ref<BulletObject>& each : world.Bullets)
        each->Initialize();
    // Three shots for two places: the third must not push out either of the others. The first
    // still has action 86, and effect 41 belongs to 88.
    for (int32_t shot : {86, 88, 93})
        world.CREATE_BULLET_OBJECT(0, 1, 11, 11, Action(shot, 3, 31));
    EXPECT_EQ(world.Bullets[0]->mG_ACTION_INFO.mIndex, 86);
    EXPECT_EQ(world.Bullets[1]->GET_CHARACTER_BULLET_EFFECT(), 41);
}

} // namespace
