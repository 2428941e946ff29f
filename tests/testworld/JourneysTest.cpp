/*
 * Sends a sample player from zone to zone and checks where he arrives, what he pays and what is
 * told about him. A journey has two halves: request 5 names the way and the goal and sets the
 * arrival in the character, and Enter completes it. Several tests do something between the halves,
 * because a second request or a late step must not change the journey. Steer moves time and opens
 * raids, battles and wars.
 */
#include "actors/player/PlayerAction.h"
#include "rules/Sides.h"
#include "tests/testworld/ZoneGuest.h"
#include "testworld/zone/Bag.h"

#include <ctime>

using namespace testworld;

namespace {

// Passed to Come as numbers, so the order has to match that of the sample players.
enum Hero { Master, Loner, Rider, YoungVagabond };

class JourneysTest : public ZoneGuest {
protected:
    /// Where the player is kept to be after some seconds there.
    int32_t StaysIn(int32_t number) {
        // Sets the zone directly and asks nobody, so that he gets even into places that are
        // closed. The five seconds give the world time to lead him out.
        ArriveIn(zone.character, number);
        Enter(zone);
        Steer("pass 5");
        return ZoneOf(zone.character);
    }
    int32_t LastAction() {
        // Takes the latest message, so something must have made an object act before this is
        // called.
        const std::string heard = Hear(ObjectActs).back();
        return Number(heard, 12);
    }
};

TEST_F(JourneysTest, NobodyIsShutInWhereNothingGoesOn) {
    constexpr int32_t town = 1, castle = 65, court = 70, fortress = 76, island = 78, front = 85, hall = 181;
    Come(Master);
    // Nothing is going on yet, so each of these places has to send him back to town.
    for (const int32_t place : {castle, court, fortress, island, front, hall})
        EXPECT_EQ(StaysIn(place), town) << place;
    const struct {
        const char* opens;
        int32_t place;
    } cases[] = {{"raid fortress", fortress}, {"battle", island}, {"war", front}};
    for (const auto& [opens, place] : cases) {
        Steer(opens);
        // Opening the raid is not enough for the fortress; it has to move on by a stage before he
        // may stay.
        if (place == fortress)
            Steer("raid");
        EXPECT_EQ(StaysIn(place), place);
    }
    Steer("war");
    Steer("war");
    EXPECT_EQ(ZoneOf(zone.character), front) << "they see who has won";
    Steer("pass 15");
    EXPECT_EQ(ZoneOf(zone.character), town);
}

TEST_F(JourneysTest, WhoeverLeavesArrivesWhereHeWasToldFirst) {
    constexpr int32_t byMap = 3, valley = 4, quarry = 5, castle = 65;
    Come(Master);
    ArriveIn(zone.character, castle); // from where he is led home
    Enter(zone);
    Steer("pass 3");
    Ask(5, byMap, valley, 0);
    // Noted after the first request has been paid, so that any further cost shows up as a
    // difference.
    const int32_t silver = zone.character.mInventorySilverMoney;
    Steer("pass 2");
    // Asked before he has entered anywhere: the first goal stands, and this one changes nothing.
    Ask(5, byMap, quarry, 0);
    EXPECT_EQ(ZoneOf(zone.character), valley);
    EXPECT_EQ(zone.character.mInventorySilverMoney, silver) << "he pays once";
}

TEST_F(JourneysTest, TheLastStepBeforeAJourneyIsForgotten) {
    constexpr int32_t byMap = 3, valley = 4, steps = 9;
    Come(Master);
    Ask(5, byMap, valley, 0);
    const engine::Array<float> arrival = zone.character.mLogoutInfo.Clone();
    // This step belongs to the zone he is leaving. If it were written down, he would arrive at 50,
    // 50 instead of the place kept above.
    Ask(steps, 50.f, 0.f, 50.f);
    for (int32_t i = 0; i < arrival.Length(); ++i)
        EXPECT_EQ(zone.character.mLogoutInfo[i], arrival[i]);
}

TEST_F(JourneysTest, TheFerrywomanTakesHerGoldOnce) {
    constexpr int32_t byPeople = 2, meadows = 191, hills = 192, steps = 9;
    // Tells whether she agreed and how much gold is left.
    const auto asks = [&](int32_t field, int32_t place) {
        Ask(5, byPeople, field, place);
        return std::pair(Number(Hear(ZoneChanged).at(0), 0) == 0, zone.character.mGoldMoney);
    };
    Come(Master);
    zone.character.mGoldMoney = 18;
    Steer("level 112");
    EXPECT_EQ(asks(meadows, 1), std::pair(false, 18));
    Steer("level 113");
    EXPECT_EQ(asks(meadows, 1), std::pair(true, 13));
    // Asked again before Enter, so it is still the same journey: 18 - 5 = 13 stays 13. After Enter
    // the next one costs 5 more and leaves 8.
    EXPECT_EQ(asks(meadows, 1), std::pair(true, 13)) << "the answer was late";
    Enter(zone);
    EXPECT_EQ(asks(meadows, 3), std::pair(true, 8)) << "from one end of the field to the other";
    Ask(steps, 1.f, 0.f, 1.f);
    EXPECT_EQ(asks(meadows, 3), std::pair(true, 8));
    Enter(zone);
    // He stands where the journey led, and not at 1, 1, where he stepped after asking.
    EXPECT_NEAR(PlaceOf(zone.own).x, 46, 0.1);
    EXPECT_EQ(asks(hills, 4), std::pair(false, 8)) << "it costs 10";
}

TEST_F(JourneysTest, WhoeverFallsBehindAWallArrivesAnewInARaidAndPaysNothing) {
    constexpr int32_t byItself = 4, throughGate = 2, court = 70, token = 1514;
    Come(Master);
    Steer("level 100");
    Steer("give 1514 2");
    const int32_t tokens = AmountIn(zone, SlotOf(zone, token));
    Steer("raid court");
    Steer("raid");
    // The gate takes one token. The second way begins after the fight has started and after a
    // fall, and must leave the count at the same tokens - 1.
    for (const int32_t way : {throughGate, byItself}) {
        Ask(5, way, court, 0);
        EXPECT_EQ(Number(Hear(ZoneChanged).at(0), 0), 0) << way;
        Enter(zone);
        EXPECT_EQ(AmountIn(zone, SlotOf(zone, token)), tokens - 1) << way;
        Steer("raid"); // the fight begins: nobody else comes in
        Steer("place 50 50");
    }
    EXPECT_EQ(zone.number, court);
}

/// Where he was told to be last lies behind him.
TEST_F(JourneysTest, WhoeverRunsOrRidesThroughAGateComesOutAtItsOtherEnd) {
    constexpr int32_t throughGate = 2, valley = 4, quarry = 5;
    Come(Master, quarry);
    // Whether he asks at -79 or already at -50, he comes out at the same end, near 69.
    for (const char* before : {"place 0 -79", "place 0 -50"}) {
        Steer(before);
        Ask(5, throughGate, valley, 0);
        EXPECT_NEAR(zone.character.mLogoutInfo[Z], 69, 1) << before;
    }
    Steer("level 50");
    ArriveIn(zone.character, valley);
    Enter(zone);
    Ask(5, throughGate, quarry, 0);
    EXPECT_EQ(ZoneOf(zone.character), valley) << "nobody comes through before its level";
}

TEST_F(JourneysTest, WhoFallsFromHisHorseRisesOnIt) {
    constexpr int32_t revives = 11, inPeace = 0;
    Come(Rider);
    Steer("die");
    EXPECT_EQ(LastAction(), PlayerAction::DieRiding);
    Ask(revives, inPeace);
    EXPECT_EQ(LastAction(), PlayerAction::AppearRiding);
    // Being set down elsewhere makes him appear anew, and he must still be riding.
    Steer("place 5 5");
    EXPECT_EQ(LastAction(), PlayerAction::AppearRiding);
}

TEST_F(JourneysTest, WhatIsWornAndWhoseMemberOneIsIsSeenAtOnce) {
    constexpr size_t guild = 4 + 4;
    Come(Master);
    zone.character.mCastleCostumeState = 1;
    zone.character.mWeaponCostumeState = 6501;
    // Cleared so that the message read below comes from this Enter and not from the one in Come.
    zone.news.clear();
    Enter(zone);
    EXPECT_EQ(zone.own.mCastleCostumeState, 1);
    EXPECT_EQ(zone.own.mWeaponCostumeState, 6501);
    EXPECT_NE(Hear(ZoneEntered).at(0).find("Nine Peaks", guild), std::string::npos);
}

TEST_F(JourneysTest, PeaceLastsAnHourADay) {
    constexpr int32_t toChannel = 1, hour = 3600, abroad = 7;
    const auto changes = [&](int32_t channel) {
        Ask(5, toChannel, channel, 0);
        return Number(Hear(ZoneChanged).back(), 0) == 0;
    };
    Come(Master);
    EXPECT_FALSE(changes(7));
    EXPECT_TRUE(changes(UtilitySetting::PeaceChannel));
    Enter(zone);
    // Whole seconds count: 60.5 take 60 from the hour and leave 3540.
    Steer("pass 60.5");
    EXPECT_EQ(zone.character.mPeaceChannelTime, hour - 60);
    EXPECT_EQ(Number(Hear(PeaceTimeIs).back(), 0), hour - 60);
    ArriveIn(zone.character, abroad);
    Enter(zone);
    EXPECT_EQ(zone.channel, 1) << "others live there";
    ArriveIn(zone.character, 1);
    Enter(zone);
    EXPECT_TRUE(changes(UtilitySetting::PeaceChannel));
    // More than the 3540 seconds that are left, so he is put back into channel 1, and the channel
    // refuses him until the next day.
    Steer("pass " + std::to_string(hour));
    EXPECT_EQ(zone.channel, 1);
    Enter(zone);
    EXPECT_FALSE(changes(UtilitySetting::PeaceChannel));
    SetClockOn(1);
    Enter(zone);
    EXPECT_TRUE(changes(UtilitySetting::PeaceChannel));
    Come(YoungVagabond);
    EXPECT_TRUE(changes(UtilitySetting::PeaceChannel)) << "where he lives until his camp opens to him";
}

} // namespace
