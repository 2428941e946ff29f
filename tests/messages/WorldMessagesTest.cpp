/*
 * Checks three messages about the world: the large one that brings everything about a character on
 * entering a zone, the one about capes, and the one about actions. Each test prepares the global
 * state or the players, passes a message through Receive and compares the fields it should have
 * changed. Much of it is about identity, since an index can pass to another player and is right
 * only together with the unique number.
 */
#include "actors/player/PlayerActor.h"
#include "core/S01_GLOBAL_OBJECT.h"
#include "data/CONTENTS_DATA.h"
#include "data/S03_DATA_OBJECT.h"
#include "engine/scene/Stage.h"
#include "net/S02_NETWORK_OBJECT.h"
#include "records/CopyOf.h"
#include "records/G_AVATAR_INFO.h"
#include "records/G_CASTLE_INFO.h"
#include "records/G_GUILD_INFO.h"
#include "records/G_OBJECT_FOR_AVATAR.h"
#include "records/G_PARTY_INFO.h"
#include "records/G_WORLD_INFO.h"
#include "rules/CurrentCharacter.h"
#include "testworld/GameServer.h"
#include "testworld/Message.h"
#include "world/InGameManager.h"

#include <gtest/gtest.h>

using namespace engine;

namespace {

class WorldMessagesTest : public testing::Test {
protected:
    // Returns the length of the message, by which a test can tell that optional fields were really
    // sent.
    template <class... Fields> size_t Receive(int32_t id, const Fields&... fields) {
        const std::string message = testworld::Message(id, fields...);
        net.Receive({reinterpret_cast<const uint8_t*>(message.data()), message.size()});
        return message.size();
    }
    // Makes a valid player without entering a zone. Index and unique number are what messages find
    // him by.
    Ref<PlayerActor> Put(int32_t index, int32_t unique) {
        PlayerActor& player = Create("player").Add<PlayerActor>();
        player.mValidState = true;
        player.ObjectIndex = index;
        player.UniqueNumber = unique;
        return player;
    }

    S02_NETWORK_OBJECT& net = Network();
    S01_GLOBAL_OBJECT& global = Global();
};

TEST_F(WorldMessagesTest, TheZoneSendsAllThatIsKnownOfACharacter) {
    for (const bool partyMode : {false, true})
        for (const bool guildMarks : {false, true}) {
            // Both switches change the layout of the message, so they are set before it is
            // composed and stay the same while it is read.
            Contents().OpenBattleFieldPartyMode = partyMode;
            Data().mCONTENTS_ACTIVE_INFO[324] = {.mIndex = 324, .mActive = guildMarks};
            auto world = Fresh<G_WORLD_INFO>();
            world.mBattleRoyalType = 1;
            auto character = Fresh<G_AVATAR_INFO>();
            character.mAvatarName = "Haneul";
            auto guild = Fresh<G_GUILD_INFO>();
            guild.mGuildName = "Cranes";
            auto object = Fresh<G_OBJECT_FOR_AVATAR>();
            object.mLevel = 77;
            const size_t size = Receive(6, 100, 42, world, Fresh<G_CASTLE_INFO>(), 3, character, Fresh<G_PARTY_INFO>(),
                                        guild, 1234, 5678, object, 1, 60);
            // Each switch adds four bytes, so the length goes from 37045 to 37053 with both on.
            // The fields checked below lie before and after the optional ones. If the reader
            // skipped or added four bytes, the later ones, such as the 60 at the very end, would
            // come out wrong.
            EXPECT_EQ(size, 37045u + (partyMode ? 4 : 0) + (guildMarks ? 4 : 0));
            EXPECT_EQ(global.mPLAYER_PRESENT_NUM, 42);
            EXPECT_EQ(global.mCHANNEL_NUMBER, 3);
            EXPECT_EQ(UtilitySetting::GET_CURRENT_AVATAR().mAvatarName, "Haneul");
            EXPECT_EQ(global.mG_GUILD_INFO.mGuildName, "Cranes");
            EXPECT_EQ(global.mMY_OBJECT_INDEX, 1234);
            EXPECT_EQ(global.mMY_UNIQUE_NUMEBR, 5678);
            EXPECT_EQ(global.mG_OBJECT_FOR_AVATAR.mLevel, 77);
            EXPECT_EQ(global.mCASTLE_PRISON_TIME, 60);
        }
}

TEST_F(WorldMessagesTest, EachPlayerShowsHimselfAsHeLikes) {
    constexpr int32_t capeState = 143, anySort = 1;
    const Ref<PlayerActor> own = Put(10, 1), other = Put(11, 2);
    net.PlayerActors = {own, other};
    // The fields are sort, index, unique number and state. This one names the other player, so the
    // own character's record has to stay at 0.
    Receive(capeState, anySort, 11, 2, 1);
    EXPECT_EQ(other->AvatarInfo.mCapeViewState, 1);
    EXPECT_EQ(global.mG_AVATAR_INFO[0].mCapeViewState, 0);
    Receive(capeState, anySort, 10, 1, 1);
    EXPECT_EQ(own->AvatarInfo.mCapeViewState, 1);
    EXPECT_EQ(global.mG_AVATAR_INFO[0].mCapeViewState, 1);
    // Index 10 is in use, but by unique number 1, so the 7 must not reach its present owner.
    Receive(capeState, anySort, 10, 2, 7); // somebody who has left
    EXPECT_EQ(own->AvatarInfo.mCapeViewState, 1);
}

TEST_F(WorldMessagesTest, OnlyTheOwnCharactersActionsAnswerARequest) {
    constexpr int32_t player = 1, npc = 2;
    global.mMY_OBJECT_INDEX = 10;
    global.mMY_UNIQUE_NUMEBR = 1;
    testworld::GameServer zone(testworld::Role::Zone);
    ASSERT_EQ(net.Connect_2("127.0.0.1", zone.Port()), 0);
    // Rows differ in one thing at a time: another player's index, an NPC with the same index, or
    // the action's number. Action 33 also clears the remembered losses, but not when somebody else
    // does it.
    const struct {
        int32_t sort, index, action;
        bool waits, remembersLosses;
    } cases[] = {
        {player, 11, 7, true, true},  {npc, 10, 7, true, true},       {player, 10, 7, false, true},
        {player, 10, 2, false, true}, {player, 10, 33, false, false}, {player, 11, 33, true, true},
    };
    for (const auto& [sort, index, number, waits, remembersLosses] : cases) {
        // Ends every wait left from the row before, so that the one checked below comes from this
        // revive.
        net.Free(~0);
        net.T_REVIVE(0);
        // One empty entry, whose presence afterwards shows whether the losses were kept.
        net.LoseItemFactors = {{}};
        auto action = Fresh<G_ACTION_INFO>();
        action.mIndex = number;
        Receive(16, sort, index, 1, action);
        EXPECT_EQ(net.mWaitForActionPacket, waits) << number;
        EXPECT_EQ(net.LoseItemFactors.size(), remembersLosses ? 1u : 0u) << number;
    }
}

} // namespace
