/*
 * Lets the own character strike and use skills among made monsters and compares what it asks of a
 * test server with what is expected. A test grants an action with Begin or Tell, lets time pass
 * with Logic or Pass, then reads the requests through Heard or Asked. The InGameManager, the
 * avatar record and the data tables are shared state, which the fixture fills before each test.
 * Both readers use up what they return and clear the flag that holds back further requests, so it
 * matters where they are called.
 */
#include "tests/actors/player/PlayerActorTest.h"

#include "actors/companions/VehicleActor.h"
#include "actors/effects/BulletObject.h"
#include "actors/effects/EffectObject.h"
#include "actors/monster/EnemyActor.h"
#include "core/VDStringTable.h"
#include "data/MONSTER_DATA.h"
#include "data/SKILL_DATA.h"
#include "data/SKILL_HIT_FRAME_DATA.h"
#include "data/ZONE_DATA.h"
#include "engine/scene/Stage.h"
#include "records/G_AVATAR_INFO.h"
#include "records/G_OBJECT_FOR_MONSTER.h"
#include "records/G_WORLD_INFO.h"
#include "tests/Notices.h"

using namespace engine;
using testworld::GameServer;

namespace {

constexpr int32_t Act = 7, Hit = 10;

/// The own character knows all skills and has mana for ten; each costs 10 and reaches 5 far. Motions take two seconds.
/// Monsters stand around, the first 1 ahead and chosen.
class FightingTest : public PlayerActorTest {
protected:
    FightingTest() {
        std::map<std::string, std::string> motions;
        // Actions 1 to 134 get motions under padded names such as A_007.anim. Their common length
        // of 2 seconds is what the times in most tests below are measured against.
        for (int32_t action = 1; action < 135; ++action)
            motions[Format("A_{0:D3}.anim", action)] = R"({"length": 2})";
        OpenBundle("c_001_001_motion", std::make_unique<MadeFiles>(motions));
        character.Initialize();
        // Each skill lies in the slot of its own number. Those from 100 on stay unknown, which the
        // case of skill 122 relies on.
        for (int32_t skill = 1; skill < 100; ++skill) {
            character.mSkillInfo(skill, 0) = skill;
            character.mSkillInfo(skill, 1) = 1;
            SKILL_DATA& data = Data().mSKILL_INFO[skill];
            data.mMana = {10, 10};
            // Ten times the distance: with 50 a monster at 6 is no longer struck.
            data.mRadius = 50;
        }
        avatar.mManaInfo = {100, 100};
        Insert(*own, 2);
        Connect();
        Array<Ref<EnemyActor>> monsters(9);
        // Numbers 30 to 38 stand at z 1.0 to 1.8, so all nine start within reach of a skill.
        for (int32_t i = 0; i < monsters.Length(); ++i)
            monsters[i] = Monster(30 + i, {0, 0, 1 + 0.1f * i});
        play.Enemys = monsters;
        Choose(3, 30);
    }
    static EnemyActor& Monster(int32_t number, const Vec3& place) {
        constexpr int32_t kind = 500;
        Data().mMONSTER_INFO[kind].mTypeInfo[0] = 1;
        EnemyActor& monster = Create("monster").Add<EnemyActor>();
        monster.mValidState = true;
        // Index and unique number are alike, so Choose and Begin can fill both from one number.
        monster.ObjectIndex = monster.UniqueNumber = number;
        monster.MonsterInfo.mIndex = kind;
        monster.MonsterInfo.mLifeInfo[1] = 1;
        monster.MonsterInfo.mG_ACTION_INFO.SetPlace(place);
        return monster;
    }
    void Choose(int32_t sort, int32_t number) {
        play.TargetForActorObjectSort = sort;
        play.TargetForActorObjectIndex = play.TargetForActorObjectUniqNumber = number;
    }
    void Move(int32_t monster, const Vec3& place) { play.Enemys[monster]->MonsterInfo.mG_ACTION_INFO.SetPlace(place); }

    /// The server lets the own character do something to the chosen target.
    void Begin(int32_t action, int32_t skill = 0) {
        // The chosen target goes into the character's own action record, as the blows reported
        // later have to name it.
        G_ACTION_INFO& present = own->AvatarInfo.mG_ACTION_INFO;
        present.mTargetObjectSort = play.TargetForActorObjectSort;
        present.mTargetObjectServerIndex = present.mTargetObjectUniqueNumber = play.TargetForActorObjectIndex;
        Tell(*own, action, 0, skill);
        net.mWaitForActionPacket = false;
    }
    /// All requests but reports of the own place.
    std::vector<GameServer::Request> Heard() {
        net.mWaitForActionPacket = false;
        // Requests are read until this impossible place turns up, so nobody has to guess how many
        // are still on their way.
        net.T_COORD(-1, -1, -1); // comes last
        std::vector<GameServer::Request> heard;
        while (true)
            for (const GameServer::Request& request : server.TakeRequests(1)) {
                if (request.kind.id != 9)
                    heard.push_back(request);
                else if (request.At<float>(4) == -1)
                    return heard;
            }
    }
    /// "action skill target" of what was asked.
    std::string Asked() {
        // Requests are joined without a separator, so one too many spoils the comparison: two ends
        // of an attack would read "(8)(8)".
        std::string asked;
        for (const GameServer::Request& request : Heard())
            if (request.kind.id == Act)
                asked +=
                    Format("{0} {1} {2}", request.At<int32_t>(4), request.At<int32_t>(40), request.At<int32_t>(48));
            else
                asked += Format("({0})", request.kind.id);
        return asked;
    }

    InGameManager& play = *InGameManager::Instance();
    G_AVATAR_INFO& character = Global().mG_AVATAR_INFO[0];
};

TEST_F(FightingTest, EachBlowIsReportedOnce) {
    constexpr int32_t touching = 8, one = 9;
    // Frames 10 and 12 are so close that they count as one blow: three entries, yet two reports
    // are expected, near frames 9 and 29.
    Data().mSKILL_HIT_FRAME_DATA[touching] = {touching, 3, {10, 12, 30}};
    Data().mSKILL_HIT_FRAME_DATA[one] = {one, 1, {20}};
    const struct {
        int32_t action, skill;
        std::vector<float> frames; // after which the server hears of a blow
    } cases[] = {{16, 0, {10}},           {17, 0, {13, 28}}, {18, 0, {12, 37, 52}},
                 {66, touching, {9, 29}}, {67, one, {19}},   {66, 7, {}}};
    for (const auto& [action, skill, frames] : cases) {
        Begin(action, skill);
        std::vector<float> heard;
        // 58 frames make 1.93 seconds, just short of the motion's 2, so the request that tells the
        // end of an attack does not get among the blows.
        for (int frame = 1; frame < 59; ++frame) {
            own->Logic(1 / 30.f);
            for (const GameServer::Request& hit : Heard()) {
                ASSERT_EQ(hit.kind.id, Hit);
                EXPECT_EQ(hit.bytes.size(), 40u);
                EXPECT_EQ(hit.At<int32_t>(20), 3);
                EXPECT_EQ(hit.At<int32_t>(24), 30);
                EXPECT_EQ(hit.At<int32_t>(32), action);
                EXPECT_EQ(hit.At<int32_t>(36), skill);
                heard.push_back(float(frame));
            }
        }
        ASSERT_EQ(heard.size(), frames.size()) << action;
        for (size_t i = 0; i < frames.size(); ++i)
            EXPECT_NEAR(heard[i], frames[i], 1) << action;
    }
    // The blow is due at frame 10, but steps of 0.3 seconds stop at frames 9 and 18, so it is
    // passed over and not reported.
    Begin(16);
    own->Logic(0.3f);
    own->Logic(0.3f); // over the whole window
    EXPECT_TRUE(Heard().empty());
}

TEST_F(FightingTest, InTheSampleWorldNoPlainAttackEndsBeforeItsBlowsLand) {
    avatar.mGender = 2; // whose motions are those of the sample world
    for (const int32_t tribe : {1, 2, 3})
        for (const int32_t weapon : {1, 2, 3}) {
            avatar.mTribe[0] = tribe;
            avatar.mWeapon = weapon;
            own->Off();
            Insert(*own, 2);
            for (const int32_t attack : {1, 2, 3}) {
                // Weapon 1 has the actions 16 to 18, weapon 2 has 20 to 22 and weapon 3 has 24 to
                // 26. The attack's number is also the number of blows it must land.
                const int32_t action = 11 + 4 * weapon + attack;
                Begin(action);
                // The loop stops once the action changes, so a motion that ends too early loses
                // its last blows and the count comes out too low.
                for (int frame = 0; frame < 100 && Action(*own) == action; ++frame)
                    own->Logic(1 / 30.f);
                EXPECT_EQ(std::ranges::count(Heard(), Hit, [](const auto& request) { return request.kind.id; }), attack)
                    << "tribe " << tribe << ", weapon " << weapon;
            }
        }
}

TEST_F(FightingTest, ABlowAllAroundReachesFive) {
    constexpr int32_t wide = 10;
    Data().mSKILL_HIT_FRAME_DATA[wide] = {wide, 1, {10}};
    Insert(*other, 2, {0, 0, -2});
    other->AvatarInfo.mOutlawPoint = 1;
    const auto struck = [&] {
        Begin(68, wide);
        own->Logic(0.5f);
        std::string numbers;
        for (const GameServer::Request& hit : Heard())
            numbers += Format("{0} ", hit.At<int32_t>(24));
        return numbers;
    };
    Choose(1, 11);
    other->AvatarInfo.mG_ACTION_INFO.SetPlace({0, 0, -2});
    // The other player and all nine monsters are in reach, but five are struck at most: the chosen
    // one first, then the monsters in the order of their pool.
    EXPECT_EQ(struck(), Format("{0} 30 31 32 33 ", other->ObjectIndex));
    Choose(3, 38);
    // Monster 31 is now out of reach and takes up none of the five places. The chosen 38 comes
    // first although it is last in the pool.
    Move(1, {0, 0, 6});
    EXPECT_EQ(struck(), Format("38 {0} 30 32 33 ", other->ObjectIndex));
}

TEST_F(FightingTest, TheStickEndsAPlainAttackInItsSecondHalf) {
    const auto pushedAfter = [&](float seconds) {
        stick->mMOVE_TOUCH_STATE = false;
        Begin(18);
        Pass(*own, seconds);
        Push(90);
        own->Logic(0.05f);
        return Action(*own);
    };
    // With the step of 0.05 the attack has lasted 0.85 seconds, less than half of its 2, and goes
    // on. After 1.15 seconds the stick turns it into a run.
    EXPECT_EQ(pushedAfter(0.8f), 18);
    EXPECT_EQ(pushedAfter(1.1f), 7);
    Heard();
    stick->mMOVE_TOUCH_STATE = false;

    Begin(18);
    Pass(*own, 1.95f);
    // Takes away the blows heard up to 1.95 seconds. The next step passes the end at 2, and only
    // that is left to hear.
    Heard();
    own->Logic(0.1f);
    EXPECT_EQ(Asked(), "(8)") << "its end is told";
    EXPECT_EQ(Action(*own), 3);
    EXPECT_EQ(own->AvatarInfo.mG_ACTION_INFO.mTargetObjectSort, 0);
    Begin(66, 8);
    Pass(*own, 2.1f);
    EXPECT_EQ(Asked(), "") << "that of a skill is not";
    EXPECT_EQ(Action(*own), 3);
}

TEST_F(FightingTest, ShotsOfAllPlayersFlyAndEndTheirSkill) {
    constexpr int32_t shot = 16;
    // Frame 30 is one second in, so the bullet still rests after 0.9 seconds and has been fired
    // after 1.1.
    Data().mSKILL_HIT_FRAME_DATA[shot] = {shot, 1, {30}};
    BulletObject& bullet = Create("bullet").Add<BulletObject>();
    bullet.Initialize();
    play.Bullets = {bullet};
    Insert(*other, 2);
    Tell(*other, 86, 0, shot);
    Pass(*other, 0.9f);
    EXPECT_FALSE(bullet.mValidState);
    Pass(*other, 0.2f);
    EXPECT_TRUE(bullet.mValidState);
    // From here the test decides how long the bullet flies. After the next Pass 3.1 seconds are
    // over, well beyond the motion's 2, and the action must still wait for it.
    bullet.mState = BulletObject::ShotByPlayer;
    Pass(*other, 2);
    EXPECT_EQ(Action(*other), 86) << "it still flies";
    bullet.mState = BulletObject::Struck;
    Pass(*other, 0.1f);
    EXPECT_EQ(Action(*other), 3);
    EXPECT_TRUE(Heard().empty());
}

TEST_F(FightingTest, APlainAttackRunsUpToItsTarget) {
    Insert(*own, 2);
    EXPECT_TRUE(own->DO_NORMAL_ATTACK(true, false));
    const GameServer::Request blow = Heard().at(0);
    EXPECT_GE(blow.At<int32_t>(4), 16);
    EXPECT_LE(blow.At<int32_t>(4), 18);
    EXPECT_EQ(blow.At<int32_t>(48), 30);
    EXPECT_EQ(Action(*own), 2) << "the server begins it";

    Insert(*other, 2);
    other->AvatarInfo.mOutlawPoint = 1;
    Choose(1, other->ObjectIndex);
    // Choose has put the object index into both fields, but the unique number of a player is a
    // value of its own.
    play.TargetForActorObjectUniqNumber = other->UniqueNumber;
    const struct {
        float distance;
        int32_t action;
    } cases[] = {{2.31f, 7}, {2.29f, 3}};
    for (const auto& [distance, action] : cases) { // the weapon reaches 2 far, and his body 0.3
        other->AvatarInfo.mG_ACTION_INFO.SetPlace({distance, 0, 0});
        EXPECT_TRUE(own->DO_NORMAL_ATTACK(true, false));
        EXPECT_EQ(Action(*own), action) << distance;
        const GameServer::Request asked = Heard().at(0);
        EXPECT_EQ(asked.At<float>(8), 90);
        // Offset 24 holds the x of the goal: the target's on a run, and 0, where the character
        // stands, when it strikes at once.
        EXPECT_EQ(asked.At<float>(24), action == 7 ? distance : 0);
    }
}

TEST_F(FightingTest, EachSkillHasItsConditions) {
    ShowNotices();
    G_OBJECT_FOR_AVATAR& me = own->AvatarInfo;
    // The present mana is what counts. Skills cost 10, but buff 11 takes twice that, so 20 is
    // enough and 19 is not.
    const auto mana = [&](int32_t most, int32_t present) { me.mManaInfo = {most, present}; };
    const auto mount = [&] { own->mVehicleActor = Create("mount").Add<VehicleActor>(); };
    // Each case gives the whole outcome: what is sent, and the number of the notice or 0 for none.
    // An empty request also means that DO_SKILL returns false. The loop does not free monster 33
    // again, so "nobody to free" has to come before "a locked monster".
    const struct {
        const char* what;
        int32_t skill;
        std::function<void()> arrange;
        std::string asked; // "action skill target"
        int32_t text;
    } cases[] = {
        {"a blow", 8, [] {}, "66 8 30", 0},
        {"another", 122, [] {}, "", 0},
        {"out of reach", 8,
         [&] {
             // Beyond the reach of 5 the request becomes a run, 7, which carries the skill and the
             // target along.
             Move(0, {0, 0, 7});
         },
         "7 8 30", 0},
        {"a blow all around", 10, [] {}, "68 10 30", 0},
        {"which never runs", 10,
         [&] {
             Move(0, {0, 0, 7});
         },
         "", 0},
        {"behind the wall", 8,
         [&] {
             Move(0, {25, 0, 0});
         },
         "", 10027},
        {"at nobody", 8, [&] { Choose(0, 0); }, "", 10026},
        {"at a thing", 8, [&] { Choose(4, 30); }, "", 0},
        {"without mana", 8, [&] { mana(100, 9); }, "", 10031},
        {"a buff for two", 11, [&] { mana(100, 20); }, "63 0 0", 0},
        {"with mana for one", 11, [&] { mana(100, 19); }, "", 10031},
        {"the high buff", 83, [&] { mana(100, 10); }, "62 0 0", 0},
        {"the damage skill", 6, [] {}, "61 6 0", 0},
        {"recovery needs no mana", 1, [&] { mana(0, 0); }, "48 1 0", 0},
        {"a party skill alone", 79, [] {}, "", 10032},
        {"with a party", 79, [&] { me.mPartyName = "Cranes"; }, "58 79 0", 0},
        {"a lock", 4, [] {}, "56 4 30", 0},
        {"on the dead", 4, [&] { play.Enemys[0]->MonsterInfo.mLifeInfo[1] = 0; }, "", 10038},
        {"nobody to free", 5, [] {}, "", 10039},
        {"a locked monster", 5, [&] { play.Enemys[3]->MonsterInfo.mG_ACTION_INFO.mIndex = 9; }, "57 5 33", 0},
        {"a jump", 3, [] {}, "51 3 0", 0},
        {"in a raid", 3, [&] { Global().mZONE_NUMBER = 76; }, "", 10037},
        {"in the air, without mana", 3, [&] { mana(0, 0), Tell(*own, 53); }, "54 0 0", 0},
        {"a skill of others", 27, [] {}, "", 0},
        {"one that nobody has", 999999, [] {}, "", 0},
        {"a negative one", -8, [] {}, "", 0},
        {"without a weapon", 16, [&] { me.mWeapon = 0; }, "", 10033},
        {"the own death", 8, [&] { me.mLifeInfo[1] = 0; }, "", 0},
        {"for exactly its price", 8, [&] { mana(100, 10); }, "66 8 30", 0},
        {"a blow from a mount", 8, mount, "123 8 30", 0},
        {"a jump with it", 3, mount, "", 10034},
        {"a lock from there", 4, mount, "", 10034},
        {"a party skill from there", 79, mount, "", 10029},
    };
    for (const auto& [what, skill, arrange, asked, text] : cases) {
        Insert(*own, 2);
        own->Off();
        avatar.mManaInfo = {100, 100};
        Insert(*own, 2);
        Global().mZONE_NUMBER = 1;
        Move(0, {0, 0, 1});
        play.Enemys[0]->MonsterInfo.mLifeInfo[1] = 1;
        Choose(3, 30);
        // This must follow the resets above, which would otherwise undo what the case has
        // arranged.
        arrange();
        Notices();
        EXPECT_EQ(own->DO_SKILL(skill, true, false, 1), !asked.empty()) << what;
        EXPECT_EQ(Asked(), asked) << what;
        EXPECT_EQ(Notices(), text ? std::vector{VDStringTable::Get(text)} : std::vector<std::string>()) << what;
    }
}

TEST_F(FightingTest, TheSpecialSkillShowsItsEndOnce) {
    // There is room for five, so a second effect at the feet would find a place and be counted.
    play.Effects = Array<Ref<EffectObject>>(5);
    for (Ref<EffectObject>& place : play.Effects) {
        place = Create("effect").Add<EffectObject>();
        place->Initialize();
    }
    Begin(131, -143);
    // While an answer is awaited the end cannot be sent, so from 2 to 2.5 seconds the finished
    // action stays. The effect must not start anew with every frame of that.
    net.mWaitForActionPacket = true;
    Pass(*own, 2.5f);
    EXPECT_EQ(Action(*own), 131) << "the server could not be told";
    EXPECT_EQ(std::ranges::count(play.Effects, int32_t(EffectKind::AtFeet),
                                 [](const auto& effect) { return effect->mSortValue_1; }),
              1);
    // Asked also clears the waiting flag. Without this call the next step could not send the end.
    EXPECT_EQ(Asked(), "");
    own->Logic(0.05f);
    EXPECT_EQ(Asked(), "(8)");
    EXPECT_EQ(Action(*own), 3);

    // With a positive number the finished action asks for strike 133, while the negative one above
    // just told its end.
    Begin(131, 143);
    Pass(*own, 2.05f);
    EXPECT_EQ(Asked(), "133 143 30");
    EXPECT_EQ(Action(*own), 3) << "until the server answers";

    constexpr int32_t strike = 133;
    Data().mSKILL_HIT_FRAME_DATA[143] = {143, 1, {10}};
    Insert(*other, 2);
    Tell(*other, strike, 0, 143);
    Pass(*other, 2.1f);
    EXPECT_EQ(Asked(), "") << "each tells of his own blows";
    Begin(strike, 143);
    Pass(*own, 1);
    EXPECT_EQ(Asked(), "(10)");
}

TEST_F(FightingTest, APartySkillWaitsForFour) {
    constexpr int32_t skill = 79;
    Array<Ref<PlayerActor>> players(5);
    players[0] = own;
    own->AvatarInfo.mPartyName = avatar.mPartyName = "Cranes";
    for (int32_t i = 1; i < players.Length(); ++i) {
        PlayerActor& member = Create("member").Add<PlayerActor>();
        member.Initialize();
        avatar.mG_ACTION_INFO.mIndex = 59;
        member.Set(i, 40 + i, 40 + i, avatar, false);
        players[i] = member;
    }
    play.Players = players;
    const auto stand = [&](int32_t member, const Vec3& place) {
        players[member]->AvatarInfo.mG_ACTION_INFO.SetPlace(place);
    };
    // Three members stand at distance 5 and the fourth at 6, which is too far. Once he is at 5.9
    // all four are near enough and the caster goes on.
    stand(1, {0, 0, 5});
    stand(2, {5, 0, 0});
    stand(3, {0, 0, -5});
    stand(4, {-6, 0, 0});
    Choose(0, 0);
    Begin(59, skill);
    own->Logic(0.05f);
    EXPECT_EQ(Asked(), "");
    stand(4, {-5.9f, 0, 0});
    own->Logic(0.05f);
    EXPECT_EQ(Asked(), "60 79 0");

    // Without a skill number the character is a member. It asks for 60 only after another of the
    // party has gone on to it.
    Begin(59);
    own->Logic(0.05f);
    EXPECT_EQ(Asked(), "") << "as a member it waits for the caster";
    Tell(*players[2], 60, 0, skill);
    own->Logic(0.05f);
    EXPECT_EQ(Asked(), "60 0 0");
}

} // namespace
