/*
 * Drives player actors through Logic in chosen time steps and checks which action follows which,
 * how they move and what the own character asks of the server. Insert brings an actor in with a
 * first action, Tell gives it a new one, and Pass lets time go by. The other player goes on by
 * itself, whereas the own one needs a connection for many of its steps and holds back while
 * mWaitForActionPacket is set. Tests clear that flag by hand in place of the server's answer.
 */
#include "tests/actors/player/PlayerActorTest.h"

#include "data/SKILL_DATA.h"
#include "engine/base/Clock.h"
#include "engine/scene/Stage.h"
#include "engine/space/ClipPlayer.h"
#include "records/G_AVATAR_INFO.h"
#include "rules/CurrentCharacter.h"
#include "rules/Fights.h"
#include "testworld/Message.h"

using namespace engine;
using testworld::GameServer;

namespace {

TEST_F(PlayerActorTest, ComesAndGoes) {
    avatar.mG_ACTION_INFO.mSpeed = 4;
    Insert(*other, 33);
    ASSERT_TRUE(other->mModelAnim);
    const Ref<ClipPlayer> anim = other->mModelAnim;
    // Somebody who arrives in action 33 must not repeat it: the speed of 4 is dropped and the clip
    // stands at its end.
    EXPECT_EQ(other->AvatarInfo.mG_ACTION_INFO.mSpeed, 0) << "the dead do not slide again";
    EXPECT_EQ(anim->Current(), "A_033");
    EXPECT_EQ(anim->State()->time, 1) << "and lie already";
    EXPECT_TRUE(other->mMODEL->Visible());

    // Held to tell a reused model from a new one: the same player gets this one back, another
    // player must not.
    const Ref<SceneObject> model = other->mMODEL;
    other->Off();
    EXPECT_FALSE(other->mValidState);
    EXPECT_FALSE(other->Object().Visible());
    avatar.mGMState = 2;
    Insert(*other, 2);
    EXPECT_EQ(other->mMODEL, model) << "it waited for the same player";
    EXPECT_FALSE(other->mMODEL->Visible()) << "a hidden game master";
    constexpr int32_t masterIs = 173, anySort = 1, seen = 1;
    const std::string message = testworld::Message(masterIs, anySort, other->ObjectIndex, other->UniqueNumber, seen);
    net.PlayerActors = {own, other};
    net.Receive({reinterpret_cast<const uint8_t*>(message.data()), message.size()});
    EXPECT_TRUE(other->mMODEL->Visible());

    other->Off();
    avatar.mGMState = 0;
    for (const int32_t riding : {103, 104}) {
        Insert(*other, riding);
        EXPECT_EQ(Action(*other), 2) << "a rider without an animal";
        other->Off();
    }
    // The place matters here: at z -60 there is water, so the action that was asked for, 1, gives
    // way to 109.
    Insert(*own, 1, {0, 0.1f, -60});
    EXPECT_NE(own->mMODEL, model) << "another player";
    EXPECT_EQ(Action(*own), 109) << "who arrives in the water";
}

TEST_F(PlayerActorTest, TheSameActionAgainGoesOn) {
    Insert(*other, 2);
    // An arbitrary moment within the clip. If the repeated action started the clip again, the time
    // would jump back.
    other->mModelAnim->State()->time = 0.5;
    Tell(*other, 2);
    EXPECT_EQ(other->mModelAnim->State()->time, 0.5);
    Tell(*other, 50, 15);
    EXPECT_EQ(other->mModelAnim->State()->speed, 1.5f);
    Tell(*other, 50, 12);
    EXPECT_EQ(other->mModelAnim->State()->speed, 1.125f);
    Tell(*other, 115);
    EXPECT_FALSE(other->mModelAnim->Enabled()) << "frozen";
    Tell(*other, 2);
    EXPECT_TRUE(other->mModelAnim->Enabled());
}

TEST_F(PlayerActorTest, MotionsLeadToOthers) {
    // Each row gives an action, the seconds to wait and the action expected then. Rows whose first
    // and last number agree are motions that must not end by themselves.
    const struct {
        int32_t action;
        float seconds;
        int32_t next;
    } cases[] = {{1, 1, 2},        {10, 1, 3},    {13, 1, 2},  {28, 1, 3},    {34, 1, 35},   {35, 5, 35},
                 {36, 5, 36},      {37, 1, 2},    {40, 1, 2},  {42, 1, 43},   {44, 1, 2},    {46, 1, 3},
                 {48, 1, 49},      {102, 1, 103}, {112, 1, 2}, {113, 1, 114}, {114, 5, 114}, {116, 0.05f, 103},
                 {122, 0.1f, 103}, {2, 60, 2},    {19, 5, 19}};
    Insert(*other, 2);
    for (const auto& [action, seconds, next] : cases) {
        Tell(*other, action);
        // Where there is room, the change is bracketed: action 1 must still run at 0.95 s and has
        // to be 2 after another 0.051 s. The 0.05 s of action 116 leave no room for an earlier
        // look.
        if (action != next && seconds > 0.05f) {
            Pass(*other, seconds - 0.05f);
            EXPECT_EQ(Action(*other), action) << "too early";
            other->Logic(0.051f);
        } else {
            Pass(*other, seconds);
        }
        EXPECT_EQ(Action(*other), next) << action;
    }
}

TEST_F(PlayerActorTest, TheOwnCharacterGoesOnOnlyOnceTheServerIsTold) {
    // Action 42 is due to end after one second, but the own character may not go on to 43 until
    // the request for it can be sent.
    Insert(*own, 42);
    Pass(*own, 3);
    EXPECT_EQ(Action(*own), 42) << "there is no connection";
    Connect();
    net.mWaitForActionPacket = true;
    Pass(*own, 1);
    EXPECT_EQ(Action(*own), 42) << "an answer is awaited";
    net.mWaitForActionPacket = false;
    own->Logic(0.05f);
    EXPECT_EQ(Action(*own), 43);
    const auto heard = server.TakeRequests(1);
    ASSERT_EQ(heard.size(), 1u);
    EXPECT_EQ(heard[0].kind.id, 8);
    EXPECT_EQ(heard[0].At<int32_t>(4), 43);

    Tell(*own, 2);
    // The time is set to either side of ten seconds: nothing is asked after 9.9, and action 10 is
    // asked for by 10.1. Unlike the step from 42 to 43, this one is not taken before the server
    // answers.
    Pass(*own, 9.9f);
    EXPECT_FALSE(net.mWaitForActionPacket);
    Pass(*own, 0.2f);
    EXPECT_TRUE(net.mWaitForActionPacket) << "bored, it draws its weapon";
    EXPECT_EQ(Action(*own), 2) << "when the server says so";
    EXPECT_EQ(server.TakeRequests(1).at(0).At<int32_t>(4), 10);
}

TEST_F(PlayerActorTest, TheStickMovesTheOwnCharacter) {
    Connect();
    // The levels stand on both sides of each border: standing is action 2 up to 112, 100 from 113
    // to 145, and 101 from 146.
    const struct { int32_t level, idle; } cases[] = {{112, 2}, {113, 100}, {145, 100}, {146, 101}};
    for (const auto& [level, idle] : cases) {
        avatar.mLevel = level;
        Insert(*own, 2);
        Push(90);
        own->Logic(0.1f);
        EXPECT_TRUE(net.mWaitForActionPacket);
        const auto start = server.TakeRequests(1).at(0);
        EXPECT_EQ(start.kind.id, 7);
        EXPECT_EQ(start.At<int32_t>(4), 6);
        EXPECT_EQ(start.At<float>(8), 0) << "away from the camera";
        EXPECT_EQ(start.At<float>(36), 5);

        // The character walks on while the answer is awaited, though its reports are held back.
        // The frame that started the run adds no way, so 1 s and the two frames of 0.1 s at speed
        // 5 make the 6 expected below.
        Pass(*own, 1, 0.1f);
        net.mWaitForActionPacket = false; // what was held back follows, one report a frame
        stick->mMOVE_TOUCH_ANGLE = 89.5f; // not enough to tell
        own->Logic(0.1f);
        own->Logic(0.1f);
        const auto places = server.TakeRequests(2);
        ASSERT_EQ(places.size(), 2u);
        for (const GameServer::Request& place : places)
            EXPECT_EQ(place.kind.id, 9);
        EXPECT_NEAR(own->GetCoord1().z, 6, 0.01f);
        // The second report must carry the place reached by now, not the older one that was held
        // back.
        EXPECT_EQ(places[1].At<float>(12), own->GetCoord1().z);

        stick->mMOVE_TOUCH_STATE = false;
        own->Logic(0.1f);
        EXPECT_EQ(Action(*own), idle);
        EXPECT_EQ(server.TakeRequests(1).at(0).At<int32_t>(4), idle);
        net.mWaitForActionPacket = false;
        own->Off();
    }
}

TEST_F(PlayerActorTest, GesturesAreAskedForAndStopARun) {
    Connect();
    // Each row gives the action at the start, the order, the action asked for, the one kept
    // meanwhile, and the speed sent. A jump out of a run passes on 5, not the 7 that Tell sets;
    // sitting down from a run sends 0.
    const struct {
        int32_t from;
        bool (PlayerActor::*order)();
        int32_t asked, then;
        float speed;
    } cases[] = {{2, &PlayerActor::DO_S_JUMP, 96, 2, 0},
                 {6, &PlayerActor::DO_S_JUMP, 96, 3, 5},
                 {50, &PlayerActor::DO_SITDOWN_AND_STAND, 42, 3, 0},
                 {43, &PlayerActor::DO_SITDOWN_AND_STAND, 44, 43, 0},
                 {2, &PlayerActor::DO_DRINK, 40, 2, 0}};
    Insert(*own, 2);
    for (const auto& [from, order, asked, then, speed] : cases) {
        Tell(*own, from, 7);
        EXPECT_TRUE((own.Get()->*order)());
        EXPECT_FALSE((own.Get()->*order)()) << "one at a time";
        EXPECT_EQ(Action(*own), then);
        const auto heard = server.TakeRequests(1).at(0);
        EXPECT_EQ(heard.At<int32_t>(4), asked);
        EXPECT_EQ(heard.At<float>(36), speed);
        net.mWaitForActionPacket = false;
    }
    Tell(*own, 54);
    EXPECT_FALSE(own->DO_S_JUMP()) << "in the air";
    EXPECT_FALSE(own->DO_DICE());
    Tell(*own, 2);
    // A refused throw must not count as one, so the same order has to succeed as soon as the flag
    // is cleared.
    net.mWaitForPacketResult = true;
    EXPECT_FALSE(own->DO_DICE()) << "the server was not asked";
    net.mWaitForPacketResult = false;
    EXPECT_TRUE(own->DO_DICE());
    EXPECT_FALSE(own->DO_DICE()) << "they still roll";
}

TEST_F(PlayerActorTest, AnOrderWaitsForTheAnswerToTheLastActionButNotForLong) {
    constexpr int32_t jump = 96, greeting = 45, recovery = 48;
    InGameManager& play = *InGameManager::Instance();
    UtilitySetting::CURR_AVATAR_INDEX = 0;
    G_AVATAR_INFO& mine = Global().mG_AVATAR_INFO[0];
    mine.Initialize();
    mine.mSkillInfo(0, 0) = Data().GetRecoverySkillIndex(avatar.mTribe[0]);
    mine.mSkillInfo(0, 1) = 1;
    // The waiting time depends on the order: a jump is still carried out after 0.2 s but dropped
    // after 0.6 s, while the recovery skill holds for 1.5 s and is dropped after 2.1 s. A later
    // order replaces the one that waits, so just the greeting is heard in the last row.
    const struct {
        std::vector<int32_t> pressed;
        float seconds; // until the answer comes
        std::vector<int32_t> asked;
    } cases[] = {{{jump}, 0.2f, {jump}},
                 {{jump}, 0.6f, {}},
                 {{recovery}, 1.5f, {recovery}},
                 {{recovery}, 2.1f, {}},
                 {{recovery, greeting}, 1, {greeting}}};
    TieRealTimeToFrames(true);
    Insert(*own, 2);
    RunFrame(0); // from now on the play scene counts the time
    Connect();
    for (const auto& [pressed, seconds, asked] : cases) {
        Tell(*own, 2);
        // Empties what the case before has left, so that the requests counted below belong to this
        // one.
        server.TakeRequests();
        net.mWaitForActionPacket = true;
        for (const int32_t order : pressed)
            order == jump       ? play.On_ACTIVE_SJUMP()
            : order == greeting ? play.On_ACTIVE_GREET()
                                : play.On_ACTIVE_SKILL(mine.mSkillInfo(0, 0));
        // The whole wait is a single frame with the flag still set. The order can go out in the
        // short frames after it, if it has not expired by then.
        RunFrame(seconds);
        net.mWaitForActionPacket = false;
        RunFrame(0.01f);
        RunFrame(0.01f);
        std::vector<int32_t> heard;
        for (const auto& request : server.TakeRequests(asked.size()))
            heard.push_back(request.At<int32_t>(4));
        EXPECT_EQ(heard, asked) << pressed[0] << " after " << seconds;
    }
}

TEST_F(PlayerActorTest, ARunBecomesFastWhileManaLasts) {
    S03_DATA_OBJECT& data = Data();
    const int32_t skill = data.GetRunSkillIndex(1);
    UtilitySetting::CURR_AVATAR_INDEX = 0;
    G_AVATAR_INFO& mine = Global().mG_AVATAR_INFO[0];
    mine.Initialize();
    mine.mSkillInfo(3, 0) = skill;
    mine.mSkillInfo(3, 1) = 1;
    constexpr int32_t cost = 10;
    data.mSKILL_INFO[skill].mMana = {cost, cost};
    data.mSKILL_INFO[skill].mFastRunSpeed = {90, 90};
    // Exactly the price of the skill, which has to be enough. One less, further down, makes the
    // fast run, 50, fall back to the plain one, 7.
    avatar.mManaInfo[1] = cost;
    Insert(*own, 2);
    Connect();
    InGameManager::Instance()->On_ACTIVE_SKILL(skill);
    EXPECT_TRUE(InGameManager::Instance()->mFAST_RUN_STATE);

    Push(90);
    own->Logic(0.05f);
    const auto fast = server.TakeRequests(1).at(0);
    EXPECT_EQ(fast.At<int32_t>(4), 50);
    // The skill's 90 goes out as a speed of 9, together with the number of the skill that caused
    // it.
    EXPECT_EQ(fast.At<float>(36), 9);
    EXPECT_EQ(fast.At<int32_t>(40), skill);
    net.mWaitForActionPacket = false;
    own->AvatarInfo.mManaInfo[1] = cost - 1;
    own->Logic(0.05f);
    EXPECT_EQ(server.TakeRequests(1).at(0).At<int32_t>(4), 7);
    InGameManager::Instance()->On_ACTIVE_SKILL(skill);
    EXPECT_FALSE(InGameManager::Instance()->mFAST_RUN_STATE);
}

TEST_F(PlayerActorTest, OthersRunUntilSomethingStopsThem) {
    Insert(*other, 2);
    Tell(*other, 6, 5);
    // At speed 5 a step of 0.08 s makes 0.4. Front 0 leads along z and 90 along x.
    other->Logic(0.08f);
    EXPECT_NEAR(other->GetCoord1().z, 0.4f, 0.0001f);
    // A whole hour in one step counts as one second: 5 is added to the 0.4.
    other->Logic(3600);
    EXPECT_NEAR(other->GetCoord1().z, 5.4f, 0.001f) << "nobody runs on while the program sleeps";

    other->AvatarInfo.mG_ACTION_INFO.mFront = 90;
    Pass(*other, 10);
    EXPECT_NEAR(other->GetCoord1().x, 18.5f, 0.2f) << "the wall";
    EXPECT_EQ(Action(*other), 6);

    other->AvatarInfo.mG_ACTION_INFO.mFront = 45;
    const float along = other->GetCoord1().z;
    Pass(*other, 2);
    EXPECT_NEAR(other->GetCoord1().x, 18.5f, 0.2f);
    // Two seconds at speed 5 are a way of 10. Of this, the part along the wall at 45 degrees is
    // 7.07, and the part into the wall is lost.
    EXPECT_NEAR(other->GetCoord1().z, along + 7.07f, 0.3f) << "it slides along";
    // Many directions at two frame lengths, because going through a wall may depend on the length
    // and the angle of a single step.
    for (const float frame : {1 / 144.f, 1 / 30.f}) // the latter ends in a tiny step
        for (int front = 30; front <= 150; ++front) {
            other->AvatarInfo.mG_ACTION_INFO.mFront = float(front);
            Pass(*other, 10, frame);
            EXPECT_LT(other->GetCoord1().x, 18.51f) << "into the wall: " << front;
        }

    constexpr int32_t hidden = 2; // a game master, whom the player's hand alone moves
    for (const Ref<PlayerActor>& player : {own, other}) {
        Insert(*player, 2);
        player->AvatarInfo.mGMState = hidden;
        Tell(*player, 6, 5);
        player->Logic(0.08f);
        EXPECT_EQ(player->GetCoord1().z, 0);
    }
}

TEST_F(PlayerActorTest, TheFightEndsThoughADuelHasNoPartner) {
    Insert(*own, 2);
    UtilitySetting::AVATAR_IS_BATTLE_STATE = true;
    // Puts the timer at its limit, so that the next step of Logic has to end the fight.
    UtilitySetting::BATTLE_STATE_CHANNEL_MOVE_DELAY_DELTA_T = UtilitySetting::BATTLE_STATE_CHANNEL_MOVE_DELAY_T;
    // Says that a duel is on although no partner has been inserted, so the search for one comes
    // back with nothing.
    own->AvatarInfo.mCommunityObjectInfo[0] = 1;
    own->Logic(0.05f);
    EXPECT_FALSE(UtilitySetting::AVATAR_IS_BATTLE_STATE);
}

TEST_F(PlayerActorTest, ASlideBrakes) {
    Insert(*other, 2);
    Tell(*other, 31, 10, 20, {0, 0, 50});
    Pass(*other, 0.6f, 1 / 60.f);
    // Without braking, 0.6 s at speed 10 would lead to 6.
    EXPECT_NEAR(other->GetCoord1().z, 2.42f, 0.01f);
    EXPECT_EQ(Action(*other), 31);
    Pass(*other, 0.5f);
    EXPECT_EQ(Action(*other), 3) << "when its motion is over, too";

    Tell(*other, 33, 30, 1, {50, 0, 2});
    Pass(*other, 5);
    EXPECT_LT(other->GetCoord1().x, 19) << "into the wall";
    // The wall takes the speed away, but the action stays 33, as it does for anybody who has come
    // to lie.
    EXPECT_EQ(other->AvatarInfo.mG_ACTION_INFO.mSpeed, 0);
    EXPECT_EQ(Action(*other), 33);
}

TEST_F(PlayerActorTest, WhoeverFindsNoGroundArrivesAnew) {
    constexpr float beyondTheFloor = 150;
    constexpr int32_t zone = 78;
    Connect();
    Global().mZONE_NUMBER = zone;
    // There is no floor at this place, so the jump that follows can never land.
    Insert(*own, 2, {beyondTheFloor, 0, 0});
    Tell(*own, 51, 10);
    Pass(*own, 20);
    std::vector<int32_t> asked;
    for (const auto& heard : Heard())
        if (heard.kind.id == 5)
            asked.push_back(heard.At<int32_t>(8));
    // The fall goes on for a while after the request, so a list with one entry also shows that the
    // question is not repeated in later frames.
    EXPECT_EQ(asked, std::vector{zone}) << "once";
}

TEST_F(PlayerActorTest, AJumpGoesThroughItsParts) {
    Connect();
    const struct {
        // The actions of a jump in their order, the first one told and the last one the stand
        // after landing. The running jump starts at speed 10, the one on the spot at 0.
        std::vector<int32_t> actions;
        float speed;
    } cases[] = {{{51, 52, 53, 54, 55, 3}, 10}, {{96, 97, 98, 99, 3}, 0}};
    for (PlayerActor* player : {own.Get(), other.Get()})
        for (const auto& [actions, speed] : cases) {
            Insert(*player, 2);
            Tell(*player, actions[0], speed);
            std::vector<int32_t> seen{Action(*player)};
            float highest = 0;
            // Ten seconds at 60 frames each, ample for the higher jump. Actions are noted when
            // they change, so a part that was skipped or came twice would spoil the list.
            for (int frame = 0; frame < 600; ++frame) {
                player->Logic(1 / 60.f);
                highest = std::max(highest, player->GetCoord1().y);
                if (Action(*player) != seen.back())
                    seen.push_back(Action(*player));
            }
            EXPECT_EQ(seen, actions);
            EXPECT_NEAR(highest, speed > 0 ? 29.8f : 6, 0.3f);
            EXPECT_NEAR(player->GetCoord1().y, 0, 0.02f);
            // The own character has to report its landing with action 3; the other one has nothing
            // to send.
            if (player == own.Get()) {
                const auto end = server.TakeRequests(1).at(0);
                EXPECT_EQ(end.kind.id, 8);
                EXPECT_EQ(end.bytes.size(), 24u);
                EXPECT_EQ(end.At<int32_t>(4), 3);
            }
            player->Off();
        }
}

TEST_F(PlayerActorTest, AWallEndsTheFlightButNotTheFall) {
    // Just short of the wall, which stops players at about 18.5. The jump must keep its height and
    // come down again although it gets no further sideways.
    Insert(*other, 2, {17, 0, 0});
    other->AvatarInfo.mG_ACTION_INFO.mFront = 90;
    Tell(*other, 96, 5);
    Pass(*other, 1.1f, 1 / 60.f);
    EXPECT_EQ(Action(*other), 97);
    Pass(*other, 2.5f, 1 / 60.f);
    EXPECT_LT(other->GetCoord1().x, 19);
    EXPECT_NEAR(other->GetCoord1().y, 0, 0.02f);

    other->Off();
    // Starts in the air above the water, so the fall must end in 109 and not in a landing on the
    // ground.
    Insert(*other, 2, {0, 8, -60});
    Tell(*other, 54);
    Pass(*other, 1, 1 / 60.f);
    EXPECT_EQ(Action(*other), 109) << "into the water";
}

TEST_F(PlayerActorTest, WhateverTheServerSaysItNeitherHangsNorFails) {
    Insert(*own, 2);
    Insert(*other, 2);
    for (const float number : {NAN, INFINITY, -INFINITY, 1e38f, -1e9f})
        for (int32_t action = 0; action < 136; ++action)
            for (PlayerActor* player : {own.Get(), other.Get()}) {
                // A plain cast of NaN or infinity to an integer is undefined in C++, so the number
                // passes through ToInt.
                Tell(*player, action, number, ToInt(number), {number, 0, 5});
                Pass(*player, 2.4f, 0.3f);
                player->AvatarInfo.mG_ACTION_INFO.mFront = number;
                // Even actions spoil x and odd ones y, written straight into the record behind the
                // back of Tell.
                player->AvatarInfo.mG_ACTION_INFO.mCoord_1[action & 1] = number;
                Pass(*player, 2.4f, 0.3f);
            }
    own->Off();
    Insert(*own, 3);
    // The bad numbers must not outlast the actor's stay: on its next arrival it stands at the
    // origin again.
    EXPECT_EQ(own->GetCoord1(), Vec3(0));
}

TEST_F(PlayerActorTest, SilverIsCountedBeyondItsLimit) {
    UtilitySetting::CURR_AVATAR_INDEX = 0;
    G_AVATAR_INFO& mine = Global().mG_AVATAR_INFO[0];
    mine.Initialize();
    mine.mInventoryInfoSize = 1;
    mine.mInventoryInfo[0].mIndex = 500;
    mine.mInventoryInfo[0].mDuplication = 998;
    mine.mInventorySilverMoney = 1999999999;
    // Item 1 is silver: one more makes 2000000000 and fits, two more do not, and an amount of
    // 2000000000 gives a sum beyond 32 bits that must not wrap round to a small one. The pile of
    // 998 takes one more to 999. Item 501 finds the single place taken.
    const struct {
        int32_t item, amount;
        bool fits;
    } cases[] = {{1, 1, true}, {1, 2, false}, {1, 2000000000, false}, {500, 1, true}, {500, 2, false}, {501, 1, false}};
    for (const auto& [index, amount, fits] : cases) {
        ITEM_FACTOR item;
        item.Initialize();
        item.mIndex = index;
        item.mDuplication = amount;
        EXPECT_EQ(PlayerActor::CHECK_INVENTORY_SPACE(item), fits) << index << " x " << amount;
    }
}

} // namespace
