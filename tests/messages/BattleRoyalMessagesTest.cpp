/*
 * Feeds battle royale messages to the client and checks what they leave in the global records and
 * on the battlefield screen. The first fixture enters zone 78 as Haneul; the party fixture adds a
 * screen, a connected zone server and a party of three. There a message can also make the client
 * send requests, which Asked reads back as names. The party message ends the set-up, once screen
 * and server are in place.
 */
#include "core/S01_GLOBAL_OBJECT.h"
#include "records/G_OBJECT_FOR_BATTLE_ROYAL_WINNER.h"
#include "records/G_WORLD_INFO.h"
#include "records/RANK_AVATAR_INFO_FACTOR.h"
#include "tests/messages/Told.h"
#include "testworld/GameServer.h"
#include "ui/contents/battlefield/BattleFieldUserBuffData.h"
#include "ui/contents/battlefield/UIBattleFieldIngame.h"
#include "ui/hud/UIInGame.h"

namespace {

// Names travel in fields of 21, the same width with which Asked reads them back.
wire::Put Name(std::string_view name) {
    return {name, 21};
}

class BattleRoyalMessagesTest : public ToldInZone {
protected:
    BattleRoyalMessagesTest() {
        Enter(78, E_ZONT_TYPE::Battle_Field);
        character.mAvatarName = own.mAvatarName = "Haneul";
        Network().PlayerActors = play.Players;
    }
};

TEST_F(BattleRoyalMessagesTest, BuffsBelongToWhomTheyName) {
    constexpr int32_t buffsAre = 208, last = 0;
    PlayerActor& other = PutPlayer(12, {0, 0, 0});
    other.AvatarInfo.mAvatarName = "Sohee";
    Array<int32_t> buffs(8, 2);
    // Two of the eight rows are filled, one in column 0 alone and one in column 1 alone. Either is
    // enough to count as a buff, which gives the size 2 below.
    buffs(1, 0) = 12; // one that never ends
    buffs(2, 1) = 5;
    Receive(buffsAre, 0.5f, 0.25f, 0.f, 0.f, buffs, Name("Sohee"), last);
    const auto& found = Global().dicUserBuffList;
    ASSERT_TRUE(found.contains("Sohee"));
    const BattleFieldUserBuffData& fighter = *found.at("Sohee");
    EXPECT_EQ(fighter.correctionUserStatus.defense, 0.25f);
    ASSERT_EQ(fighter.listActiveBuffDatas.size(), 2u);
    EXPECT_EQ(fighter.listActiveBuffDatas[0].skillIndex, 12);
    EXPECT_EQ(fighter.playerActor, &other);
}

TEST_F(BattleRoyalMessagesTest, TheCircleIsKnownAgainAfterAPause) {
    constexpr int32_t infoIs = 212;
    auto sent = Fresh<G_WORLD_INFO>();
    sent.mBattleRoyalBarrierIndex = 3;
    sent.mBattleRoyalBarrierRadius = 40;
    sent.mBattleRoyalNowPerson = 9;
    for (const bool there : {false, true}) {
        Enter(78, there ? E_ZONT_TYPE::Battle_Field : E_ZONT_TYPE::Field);
        Receive(infoIs, sent);
        EXPECT_EQ(Global().mG_WORLD_INFO.mBattleRoyalBarrierIndex, there ? 3 : 0);
        EXPECT_EQ(Global().mG_WORLD_INFO.mBattleRoyalBarrierRadius, there ? 40 : 0);
    }
    // The 9 that was sent is not taken over from this message, not even in the battle field.
    EXPECT_EQ(Global().mG_WORLD_INFO.mBattleRoyalNowPerson, 0);
}

TEST_F(BattleRoyalMessagesTest, TheRankingKeepsTheBestWhoHaveNames) {
    constexpr int32_t ranksAre = 225, lists = 129;
    Array<RANK_AVATAR_INFO_FACTOR> ranks(lists);
    for (int place = 0; place < lists; ++place)
        ranks[place] = Fresh<RANK_AVATAR_INFO_FACTOR>();
    ranks[0].mAvatarName = "First";
    ranks[29].mAvatarName = "Last";
    ranks[30].mAvatarName = "Late";
    // The ranking is sent twice to show that it replaces the old one: two names remain, not four.
    // Index 29 still counts, while Late at index 30 is dropped although it has a name.
    for (int time = 0; time < 2; ++time)
        Receive(ranksAre, ranks, 7, 1200);
    ASSERT_EQ(Global().BattleFieldRankList.size(), 2u);
    EXPECT_EQ(Global().BattleFieldRankList[1].mAvatarName, "Last");
    EXPECT_EQ(Global().MyBattleFieldRanking, 7);
    EXPECT_EQ(Global().MyBattleFieldPoint, 1200);
}

/// Haneul fights together with Sohee and Minjun.
class BattlePartyTest : public BattleRoyalMessagesTest {
protected:
    // The members below are built before this body runs, so screen and server can be used here.
    // Haneul is the second name in the message and therefore gets index 1.
    BattlePartyTest() {
        UIInGame& hud = engine::Create("hud").Add<UIInGame>();
        hud.UIBattleFieldInGameUI = screen;
        Network().Connect_2("127.0.0.1", server.Port());
        Receive(235, Name("Cranes"), 3, Name("Sohee"), Name("Haneul"), Name("Minjun"));
    }
    /// Whom the client asks to watch.
    std::string Asked(size_t count) {
        std::string names;
        for (const auto& request : server.TakeRequests(count))
            names += request.TextAt(4, 21) + " ";
        return names;
    }

    testworld::GameServer server{testworld::Role::Zone};
    UIBattleFieldIngame& screen = engine::Create("screen").Add<UIBattleFieldIngame>();
    BattleFieldPartyData& party = screen.battleFieldPartyData;
};

TEST_F(BattlePartyTest, WhenTheWatchedDiesTheLivingAreAskedFor) {
    constexpr int32_t stateIs = 236, lives = 0, dead = 1;
    EXPECT_EQ(party.myIndex, 1);
    EXPECT_EQ(party.memberCount, 3);
    screen.CurrentWatchUserName = "Sohee";
    // Neither a stranger's death nor a living partner leads to a request. Sohee's death does,
    // because she is being watched, and it asks for the two others.
    Receive(stateIs, Name("Stranger"), dead);
    Receive(stateIs, Name("Minjun"), lives);
    Receive(stateIs, Name("Sohee"), dead);
    EXPECT_EQ(Asked(2), "Haneul Minjun ");
    Receive(stateIs, Name("Haneul"), dead);
    // She still counts as the watched one, since no answer has come. With Haneul dead as well,
    // Minjun alone is left to ask for.
    Receive(stateIs, Name("Sohee"), dead);
    EXPECT_EQ(Asked(1), "Minjun ");
}

TEST_F(BattlePartyTest, WhoIsWatchedStandsAloneWithThePlayer) {
    constexpr int32_t watches = 238, refused = 3;
    for (int32_t number : {12, 13, 14})
        PutPlayer(number, {0, 0, 0});
    auto sohee = Fresh<G_OBJECT_FOR_AVATAR>();
    sohee.mAvatarName = "Sohee";
    Global().mPRESENT_SCENE_NUMBER = PlayScene;
    // A result other than 0 must leave the actors in place, so player 2 is still valid before the
    // accepted try.
    Receive(watches, refused, 50, 500, sohee);
    EXPECT_TRUE(play.Players[2]->mValidState);
    Receive(watches, 0, 50, 500, sohee);
    EXPECT_TRUE(me.mValidState);
    EXPECT_EQ(play.Players[1]->AvatarInfo.mAvatarName, "Sohee");
    EXPECT_FALSE(play.Players[2]->mValidState);
    EXPECT_EQ(screen.CurrentWatchUserName, "Sohee");
    EXPECT_EQ(screen.playerIndex, 1);
}

} // namespace
