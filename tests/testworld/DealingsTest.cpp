/*
 * Checks what the player and the people around him ask of each other: friendship, parties, duels
 * and trades, and at the end the state of an outlaw. A question goes out as a request, the other's
 * decision follows as time passes, and both come back as answers that the tests gather into
 * strings of "sort:result" pairs. Questions put to the player take the opposite way, by an "ask"
 * command and then his answer as a request. Since reading the answers uses them up, such a string
 * covers what has happened since the last reading.
 */
#include "testworld/zone/Dealings.h"
#include "rules/Castles.h"
#include "tests/testworld/ZoneGuest.h"
#include "testworld/zone/Duels.h"
#include "testworld/zone/Monsters.h"
#include "testworld/zone/Parties.h"

using namespace testworld;

namespace {

class DealingsTest : public ZoneGuest {
protected:
    DealingsTest() { Come(0); }

    // The name must belong to somebody who is in the zone, since the pointer is not checked.
    Stroller& Other(const std::string& name) { return *FindStroller(zone, name); }
    // Hides the Ask of ZoneGuest, so requests of other kinds have to name that class. The number
    // of the stroller is sent along with the index.
    void Ask(DealingSort sort, const std::string& name) {
        const int32_t index = Other(name).index;
        ZoneGuest::Ask(38, int32_t(sort), index, NumberOf(index));
    }
    /// What has come of all that was asked since: "sort:result ..."
    std::string Answers() {
        std::string answers;
        // The sort stands at byte 4 and the result at byte 0, so "12:5" is result 5 for sort 12.
        // The order is that of the messages.
        for (const std::string& answer : Hear(DealingAnswered))
            answers += std::to_string(Number(answer, 4)) + ":" + std::to_string(Number(answer, 0)) + " ";
        return answers;
    }
    void FoundParty(int32_t most) { ZoneGuest::Ask(39, most, 1, 1); }
};

TEST_F(DealingsTest, FriendsAreMadeKeptAndLost) {
    Ask(AskForFriendship, "Sohee");
    EXPECT_EQ(Answers(), "10:0 ");
    Steer("pass 3");
    const std::string news = zone.news;
    EXPECT_EQ(Answers(), "12:5 ");
    zone.news = news;
    EXPECT_EQ(Hear(FriendIs).size(), 1u);
    EXPECT_EQ(zone.character.mFriendInfo[0], "Sohee");
    Ask(AskForFriendship, "Sohee");
    EXPECT_EQ(Answers(), "10:5 ");
    ZoneGuest::Ask(38, int32_t(SeeFriends), 0, 0);
    EXPECT_EQ(Number(Hear(FriendIs).at(0), 0), 5);
    // Dropping the first friend works once; then the place is empty and the same request gives 1.
    for (const char* result : {"13:0 ", "13:1 "}) {
        ZoneGuest::Ask(38, int32_t(DropFriend), 0, 0);
        EXPECT_EQ(Answers(), result);
    }
    EXPECT_EQ(zone.character.mFriendInfo[0], "");
}

TEST_F(DealingsTest, ADuelLastsIsWonOrLostAndNobodyDies) {
    for (const bool strikes : {true, false}) {
        int32_t blows = 0;
        Ask(AskForDuel, "Sohee");
        Steer("pass 7.5");
        // The challenge is sent (1:0) and accepted (3:5), and then the countdown runs from 3:7 to
        // 3:12 within 7.5 seconds.
        EXPECT_EQ(Answers(), "1:0 3:5 3:7 3:8 3:9 3:10 3:11 3:12 ");
        Stroller& sohee = Other("Sohee");
        if (strikes)
            for (; blows < 100 && sohee.look.mLifeInfo[1] > 1; ++blows)
                ZoneGuest::Ask(10, 1, 0.f, 0.f, 0.f, int32_t(PlayerSort), sohee.index, NumberOf(sohee.index), 16, 0);
        else
            for (; blows < 100 && zone.own.mLifeInfo[1] > 1; ++blows)
                Steer("pass 1.6");
        EXPECT_GE(blows, 6) << "whatever the other's level";
        const std::vector<std::string> answers = Hear(DealingAnswered);
        ASSERT_EQ(answers.size(), 1u);
        EXPECT_EQ(Number(answers[0], 0), 13);
        // Byte 8 names the winner: the player if he strikes, and Sohee if he just lets time pass.
        EXPECT_EQ(Number(answers[0], 8), strikes ? Zone::OwnIndex : sohee.index);
        EXPECT_EQ(zone.own.mLifeInfo[1] == 1, !strikes);
    }
}

TEST_F(DealingsTest, WhatStrengthensBlowsDoesSoInADuel) {
    constexpr int32_t tries = 300;
    Stroller& sohee = Other("Sohee");
    const auto harm = [&] {
        int64_t sum = 0;
        for (int32_t blow = 0; blow < tries; ++blow) {
            // Her life is filled up before every blow, so she neither dies nor limits the harm.
            // The sum of 300 blows evens out their spread, and a buff of 50 should then give about
            // 1.5 times as much.
            sohee.look.mLifeInfo = {1000000, 1000000};
            Beat(zone, sohee, 16, 0);
            sum += 1000000 - sohee.look.mLifeInfo[1];
        }
        return double(sum);
    };
    constexpr int32_t power = 1;
    const double before = harm();
    Steer("buff " + std::to_string(power) + " 50 600");
    EXPECT_NEAR(harm() / before, 1.5, 0.2);
}

TEST_F(DealingsTest, DeathEndsADuel) {
    for (const char* dies : {"pass 4", "pass 8"}) { // while it is counted down, or afterwards
        Ask(AskForDuel, "Sohee");
        Steer(dies);
        Other("Sohee").power = 1;
        Steer("die");
        Steer("pass 10");
        const std::string answers = Answers();
        // The newest answer is the last five characters. It must be the end of the duel, whether
        // death came during the countdown or after it.
        EXPECT_EQ(answers.substr(answers.size() - 5), "3:13 ") << dies;
        EXPECT_EQ(zone.own.mLifeInfo[1], 0);
        // The player stays dead until he asks to be revived, and he must then have more than the 1
        // life a lost duel leaves.
        ZoneGuest::Ask(11, 0);
        EXPECT_GT(zone.own.mLifeInfo[1], 1) << dies;
    }
}

TEST_F(DealingsTest, APartyHuntsTogether) {
    Ask(Invite, "Seolhwa");
    EXPECT_EQ(Answers(), "15:4 ") << "there is no party yet";
    FoundParty(2);
    Ask(Invite, "Yeonhwa");
    EXPECT_EQ(Answers(), "15:4 ") << "she is in another one";
    Ask(Invite, "Seolhwa");
    Ask(Invite, "Heukryong");
    // Both were invited, but the party was founded for two. The first one takes the only free
    // place.
    Steer("pass 3");
    EXPECT_EQ(Other("Seolhwa").look.mPartyName, "Baekho");
    EXPECT_EQ(Other("Heukryong").look.mPartyName, "") << "two are all that it takes";

    Steer("place 28 30");
    Monster& rat = zone.monsters.front();
    // Enough life for the rat to outlast half a minute of blows.
    rat.seen.mLifeInfo[0] = rat.seen.mLifeInfo[1] = 1000000;
    Hurt(zone, rat, 1);
    Steer("pass 30");
    EXPECT_LT(Distance(Other("Seolhwa").place, PlaceOf(zone.own)), 10);
    // The player took 1 of the 1000000, so anything below 999999 is the work of his companion.
    EXPECT_LT(rat.Life(), 999999) << "she helps";
    EXPECT_FALSE(Hear(PartyMemberIs).empty());

    ZoneGuest::Ask(5, 2, 4, 0);
    Enter(zone);
    EXPECT_EQ(Other("Seolhwa").look.mPartyName, "Baekho") << "she came along";
    EXPECT_FALSE(FindStroller(zone, "Heukryong")) << "enemies who cannot be hurt are no targets";
    EXPECT_TRUE(FindStroller(zone, "Yeonhwa"));
    ZoneGuest::Ask(46);
    EXPECT_EQ(Other("Seolhwa").look.mPartyName, "");
    EXPECT_EQ(zone.character.mPartyName, "");
}

TEST_F(DealingsTest, FriendsAndCompanionsAreKnownWhereNobodyComesAlong) {
    Ask(AskForFriendship, "Sohee");
    FoundParty(2);
    Ask(Invite, "Seolhwa");
    Steer("pass 3");
    ArriveIn(zone.character, UtilitySetting::FirstCastle);
    Enter(zone);
    // Companions do not come along to a castle, so what follows must work for people who are not
    // in the zone.
    ASSERT_FALSE(FindStroller(zone, "Seolhwa"));
    Hear(FriendIs);
    ZoneGuest::Ask(38, int32_t(SeeFriends), 0, 0);
    const std::vector<std::string> present = Hear(FriendIs);
    ASSERT_EQ(present.size(), 1u);
    EXPECT_EQ(Number(present[0], 29), 1) << "she is in her town";
    ZoneGuest::Ask(45);
    // The party is the player and Seolhwa, and she is listed although she is absent.
    EXPECT_EQ(Hear(PartyMemberIs).size(), 2u);
    ZoneGuest::Ask(40, 2, 1, 1);
    ZoneGuest::Ask(47, wire::Put("Seolhwa", 21));
    EXPECT_EQ(Number(Hear(PartyBanishes).at(0), 0), 0);
    EXPECT_EQ(PartyOf(zone, "Seolhwa"), "");
}

TEST_F(DealingsTest, OthersWaitForThePlayersAnswer) {
    constexpr int32_t yes = 1, no = 2;
    const struct {
        const char* about;
        // The refusal comes before the acceptance, so the second question finds no friendship yet
        // and the one made here lasts to the checks below.
        DealingSort answer;
        int32_t decision;
        const char* results;
    } cases[] = {{"friendship Sohee", FriendAnswer, no, "10:4 12:2 "},
                 {"friendship Sohee", FriendAnswer, yes, "10:4 12:6 "},
                 {"party Yeonhwa", InviteAnswer, yes, "15:5 17:7 "},
                 {"duel Sohee", DuelAnswer, yes, "1:4 3:6 "}};
    for (const auto& [about, answer, decision, results] : cases) {
        Steer(std::string("ask ") + about);
        ZoneGuest::Ask(38, int32_t(answer), decision, 0);
        EXPECT_EQ(Answers(), results) << about;
    }
    EXPECT_EQ(zone.character.mFriendInfo[0], "Sohee");
    EXPECT_EQ(zone.own.mPartyName, "Yeonhwa");
    // The earlier answer used the question up, so a further one gives 0.
    ZoneGuest::Ask(38, int32_t(FriendAnswer), yes, 0);
    EXPECT_EQ(Answers(), "12:0 ") << "nobody has asked";
    // With this option off, the question does not even reach the player.
    zone.character.mCommunityOptionInfo[4] = 0;
    Steer("ask party Yeonhwa");
    EXPECT_EQ(Answers(), "") << "he wants none of that";
}

TEST_F(DealingsTest, NobodyAnswersWhatWasWithdrawn) {
    constexpr struct {
        DealingSort asks;
        const char* withdrawn;
    } cases[] = {{AskForDuel, "1:0 2:0 "}, {AskForTrade, "4:0 5:0 "}, {AskForFriendship, "10:0 11:0 "}};
    for (const auto& [asks, withdrawn] : cases) {
        Ask(asks, "Sohee");
        // The sort that withdraws a question is the next number: 1 and 2 for a duel, 4 and 5 for a
        // trade, 10 and 11 for a friendship. Nine seconds later there must still be no decision.
        Ask(DealingSort(asks + 1), "Sohee");
        Steer("pass 9");
        EXPECT_EQ(Answers(), withdrawn);
    }
}

TEST_F(DealingsTest, WhoAsksTwiceIsAnsweredOnce) {
    constexpr int32_t no = 2;
    for (const char* name : {"Sohee", "Yeonhwa", "Sohee"})
        Steer(std::string("ask trade ") + name);
    Hear(DealingAnswered);
    for (int times = 0; times < 3; ++times)
        ZoneGuest::Ask(38, int32_t(TradeAnswer), no, 0);
    // Two people have asked, though one of them twice, so two refusals count and the third finds
    // no question left.
    EXPECT_EQ(Answers(), "6:2 6:2 6:0 ");
}

TEST_F(DealingsTest, NobodyBusyIsAskedForATradeOrADuel) {
    constexpr int32_t yes = 1;
    for (const auto& [first, answer, begins] :
         {std::tuple("ask trade Sohee", TradeAnswer, "4:4 "), {"ask duel Sohee", DuelAnswer, "1:4 "}}) {
        Come(0);
        Ask(AskForDuel, "Heukryong"); // who would say yes in a moment
        Answers();
        Steer(first);
        Steer("ask duel Yeonhwa");
        Steer("ask friendship Yeonhwa");
        // The player may be asked several things at once while nothing has been settled.
        EXPECT_EQ(Answers(), std::string(begins) + "1:4 10:4 ");
        ZoneGuest::Ask(38, int32_t(answer), yes, 0);
        // Accepting one dealing (result 6) makes him busy, and the duel that was still open is
        // withdrawn with 2:2. The friendship is not affected.
        EXPECT_EQ(Answers(), std::to_string(answer) + ":6 2:2 ") << "Yeonhwa withdraws her duel";
        EXPECT_EQ(testworld::Steer(zone, "ask trade Yeonhwa"), "the player is busy");
        Ask(AskForTrade, "Yeonhwa");
        Ask(AskForDuel, "Yeonhwa");
        // Being busy works both ways: his own questions are turned down with result 2.
        EXPECT_EQ(Answers(), "4:2 1:2 ");
        // Put directly, where the command would refuse. The question waits, and so does not show
        // among the answers until he is free after the loop.
        AskPlayer(zone, AskForDuel, "Yeonhwa");
        Steer("pass 2.5");
        EXPECT_NE(Answers().find("3:1 "), std::string::npos) << "Heukryong thinks better of it";
    }
    Steer("die");
    Steer("pass 15");
    EXPECT_NE(Answers().find("1:4 "), std::string::npos) << "she has waited until he is free";
}

TEST_F(DealingsTest, OpenPartiesAreFoundAndEntered) {
    ZoneGuest::Ask(42);
    const std::string party = Hear(PartyIs).at(0);
    EXPECT_STREQ(party.substr(12, 21).c_str(), "Yeonhwa");
    ZoneGuest::Ask(43, wire::Put("Nobody", 21));
    EXPECT_EQ(Number(Hear(PartyEntered).at(0), 0), 1);
    ZoneGuest::Ask(43, wire::Put("Yeonhwa", 21));
    EXPECT_EQ(Number(Hear(PartyEntered).at(0), 0), 0);
    EXPECT_EQ(zone.own.mPartyName, "Yeonhwa");
    FoundParty(5);
    EXPECT_EQ(Number(Hear(PartyCreated).at(0), 0), 1) << "one party is enough";
    ZoneGuest::Ask(46);
    // Yeonhwa founded this party, so it outlives the player's leaving, and he belongs to none.
    EXPECT_EQ(PartyOf(zone, "Yeonhwa"), "Yeonhwa") << "it goes on";
    EXPECT_EQ(PartyOf(zone, "Baekho"), "");
}

TEST_F(DealingsTest, AnOutlawIsOneAtOnceOrAfterAWarning) {
    const auto state = [&] {
        // The last message counts, as one change may be told more than once.
        const std::string told = Hear(OutlawIs).back();
        return std::array{Number(told, 20), Number(told, 28), Number(told, 32)}; // outlaw, soon one, in seconds
    };
    Come(0);
    ZoneGuest::Ask(14, 1);
    EXPECT_EQ(state(), (std::array{1, 0, 0}));
    ZoneGuest::Ask(14, 0);
    EXPECT_EQ(state(), (std::array{0, 0, 0}));
    Steer("outlaw 20");
    EXPECT_EQ(state(), (std::array{0, 1, 20}));
    // The 20 seconds go on running in another zone, and when they are over he is an outlaw without
    // asking.
    Enter(zone); // elsewhere
    Steer("pass 20");
    EXPECT_EQ(state(), (std::array{1, 0, 0}));
}

} // namespace
