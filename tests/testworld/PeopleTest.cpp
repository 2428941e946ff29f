/*
 * Checks whom a character meets in each zone, by reading the zone's messages about people who come
 * and go. Meet starts an empty list and enters a zone. Met adds the news since then, so it can be
 * called again after a level or quest has changed without entering anew. The remaining tests look
 * at where young vagabonds are sent and at a setting of the world.
 */
#include "data/CONTENTS_DATA.h"
#include "data/PlacesAndPeople.h"
#include "records/G_OBJECT_FOR_NPC.h"
#include "rules/Castles.h"
#include "rules/Quests.h"
#include "tests/testworld/ZoneGuest.h"
#include "testworld/zone/Quests.h"

#include <gmock/gmock.h>

using namespace testworld;

namespace {

class PeopleTest : public ZoneGuest {
protected:
    /// Where everybody stands, by his number.
    std::map<int32_t, Spot> Meet(int32_t character, int32_t town) {
        // Indices belong to one zone, so those of the last one must go before the next is entered.
        present.clear();
        Come(character, town);
        return Met();
    }
    std::map<int32_t, Spot> Met() {
        // Hear uses up the news, so it is put back after the departures for the arrivals to be
        // read from the same messages.
        const std::string heard = zone.news;
        // Departures go first, so an index that is freed and given anew in the same news stays in
        // the list.
        for (const std::string& gone : Hear(NpcGoes))
            present.erase(Number(gone, 0));
        zone.news = heard;
        for (const std::string& came : Hear(NpcComes)) {
            auto person = Fresh<G_OBJECT_FOR_NPC>();
            // The index in the zone stands at the front of the message; the person's record begins
            // at byte 8.
            wire::WireReader({reinterpret_cast<const uint8_t*>(came.data()), came.size()}, 8)(person);
            const Vec3 place = person.mG_ACTION_INFO.Place();
            present[Number(came, 0)] = {person.mIndex, {place.x, place.z}};
        }
        std::map<int32_t, Spot> people;
        // Turned round to go by the person's number; of two with the same number the first index
        // is kept.
        for (const auto& [index, person] : present)
            people.insert(person);
        return people;
    }

private:
    // Kept between calls of Met, because the news tells only what has changed.
    std::map<int32_t, std::pair<int32_t, Spot>> present; // by their indices in the zone
};

TEST_F(PeopleTest, VagabondsFindTheirCraftsmenInEachTown) {
    constexpr int32_t tribesman = 0, vagabond = 3;
    constexpr float room = 2.5f;
    for (const int32_t town : {1, 2, 3, 100}) {
        const std::map<int32_t, Spot> people = Meet(vagabond, town);
        for (const int32_t craftsman : {56, 57, 60, 61, 71}) {
            EXPECT_TRUE(people.contains(craftsman)) << craftsman << " in " << town;
            // Tribesmen find these five only in the camp, zone 100. Meet starts the list anew
            // here, but `people` is a copy and stays as the vagabond saw it.
            EXPECT_EQ(Meet(tribesman, town).contains(craftsman), town == 100);
        }
        // Any two different people must stand more than 2.5 apart.
        for (const auto& [number, spot] : people)
            for (const auto& [other, place] : people)
                EXPECT_TRUE(number == other || Distance(spot, place) > room) << number << " and " << other;
    }
}

TEST_F(PeopleTest, VagabondsMeetTheTownsCraftsmenInTheStoryAlone) {
    constexpr int32_t vagabond = 3, town = 1, clerk = 111, clerkOfVagabonds = 61, accepts = 1;
    EXPECT_FALSE(Meet(vagabond, town).contains(clerk));
    Steer("level 60");
    Steer("quest 11");
    // Met and not Meet: the clerk has to appear while the player stays in the town.
    EXPECT_TRUE(Met().contains(clerk)) << "the next step leads to him";
    Ask(37, accepts);
    EXPECT_TRUE(Met().contains(clerk));
    Steer("quest 12");
    const std::map<int32_t, Spot> people = Met();
    EXPECT_TRUE(people.contains(clerkOfVagabonds) && !people.contains(clerk));
}

TEST_F(PeopleTest, PeopleOfAStoryStandInItsLandsAlone) {
    constexpr int32_t tribesman = 0;
    constexpr int32_t valley = 4, cave = 13, camp = 100, pass = 101, plain = 22, hollow = 86;
    EXPECT_TRUE(Meet(tribesman, valley).contains(104) && Meet(tribesman, cave).contains(105));
    for (const int32_t elsewhere : {camp, pass, plain, hollow})
        for (const auto& [person, _] : Meet(tribesman, elsewhere))
            EXPECT_FALSE(IsInAStory(person)) << person << " in " << elsewhere;
}

/// Nobody below that level gets out of their camp on foot.
TEST_F(PeopleTest, YoungVagabondsAreAtHomeInTheTownOfTheirTribe) {
    constexpr int32_t fromBattle = 15, camp = 100;
    Come(3);
    // The border lies between 145 and 146. The camp is asked for each time, yet up to 145 the
    // vagabond comes out in town 1.
    for (const auto& [level, home] : {std::pair(34, 1), {145, 1}, {146, 100}}) {
        Steer("level " + std::to_string(level));
        EXPECT_EQ(HomeOf(zone.character), home) << level;
        Enter(zone);
        Ask(5, fromBattle, camp, 0);
        EXPECT_EQ(ZoneOf(zone.character), home) << level;
    }
}

TEST_F(PeopleTest, NobodyIsSilent) {
    // A set, since the same person may stand in several places and need be named only once.
    std::set<int32_t> silent;
    std::vector<int32_t> places = ZonesWithWays();
    // Two places are added by hand to those that the ways lead to.
    places.insert(places.end(), {UtilitySetting::FirstCastle, SpecialZone::LanternHollow});
    for (const int32_t place : places)
        for (const auto& [person, spot] : Meet(0, place))
            if (!SpecialPerson::IsBoard(person) && !SpecialPerson::IsThrone(person) &&
                !SpecialPerson::IsCaptain(person) && UtilitySetting::WordsOf(person).empty())
                silent.insert(person);
    EXPECT_THAT(silent, testing::IsEmpty());
}

TEST_F(PeopleTest, FurnaceKeepersWorkInThisWorld) {
    constexpr int32_t furnaces = 313;
    Come(0);
    EXPECT_THAT(Data().GET_CONTENTS_DATA(furnaces).mScales, testing::Contains(zone.world.mWorldNumber));
}

} // namespace
