/*
 * Checks the ground, way points and tables of places against the route finding. InEachPlace enters
 * a zone, loads its scene and way points and hands over the arrival; Goals and Ground then give
 * targets and starting spots to the tests. Two tests run on these loaded places, one for routes
 * and one for long jumps. The last loads no scene and measures how far the monsters' homes lie
 * from the portals.
 */
#include "actors/Steps.h"
#include "actors/player/PlayerAction.h"
#include "actors/player/PlayerActor.h"
#include "actors/player/Route.h"
#include "assets/AssetLoad.h"
#include "data/PORTAL_DATA.h"
#include "data/QUEST_DATA.h"
#include "data/ZONE_DATA.h"
#include "engine/scene/Stage.h"
#include "records/G_OBJECT_FOR_NPC.h"
#include "tests/testworld/ZoneGuest.h"
#include "world/InGameManager.h"
#include "world/services/S04_UTILITY_OBJECT.h"

#include <set>

using namespace engine;
using namespace testworld;

namespace {

/// Somewhere that people have to get to, and what is there.
struct Goal {
    std::string what;
    Vec3 place;
};

class WaysTest : public ZoneGuest {
protected:
    /// Looks at each place that has ways, with one of the sample account's characters in it.
    void InEachPlace(int character, const std::function<void(int32_t number, const Vec3& arrival)>& look) {
        for (const int32_t number : ZonesWithWays()) {
            SCOPED_TRACE("zone " + std::to_string(number));
            Come(character, number);
            const Ref<SceneObject> place = AssetLoad::CreateZoneLoad(number);
            // An ASSERT that fails returns from this function, so the places after it are not
            // looked at.
            ASSERT_TRUE(place);
            auto& play = Create("play").Add<InGameManager>();
            // Set before the two loads below, which are given no number of their own.
            Global().mZONE_NUMBER = number;
            ASSERT_TRUE(play.LOAD_WAY_POINT_INFO_FROM_CSV() && play.LOAD_WAY_POINT_DATA_FROM_CSV());
            ASSERT_GT(Global().mWAY_POINT_INFO_NUM, 0);
            const Spot spot = ArrivalIn(number);
            look(number, {spot.x, 0, spot.z});
            // Both go before the next round, or the ground of two places would lie in one scene.
            Destroy(*place);
            Destroy(play.Object());
            RunFrame(0);
        }
    }

    // To be called for a zone just entered, since the people are read from the news of that
    // arrival. Monsters, portals and quests are given with height 0.
    std::vector<Goal> Goals(int32_t number) {
        std::vector<Goal> goals;
        for (const std::string& came : Hear(NpcComes)) {
            auto person = Fresh<G_OBJECT_FOR_NPC>();
            wire::WireReader({reinterpret_cast<const uint8_t*>(came.data()), came.size()}, 8)(person);
            goals.push_back({"person " + std::to_string(person.mIndex), person.mG_ACTION_INFO.Place()});
        }
        for (const Monster& monster : zone.monsters)
            if (!monster.still) // what is built may stand in a wall
                goals.push_back(
                    {"monster " + std::to_string(monster.seen.mIndex), {monster.home.x, 0, monster.home.z}});
        for (const PORTAL_DATA& portal : Data().GET_PORTAL_FOR_ZONE(number))
            if (portal.mMinimapIcon != PORTAL_DATA::RaidWay) // behind a door that opens for raids alone
                goals.push_back({"portal " + std::to_string(portal.mIndex), {portal.mPos_X, 0, portal.mPos_Z}});
        // Of the summon numbers the first is the zone, the second and fourth are x and z.
        for (const auto& [index, quest] : Data().mQUEST_INFO)
            if (quest.mSummonInfo[0] == number)
                goals.push_back({"quest " + std::to_string(index), {quest.mSummonInfo[1], 0, quest.mSummonInfo[3]}});
        return goals;
    }

    /// A net over all ground that one gets to from there.
    static std::vector<Vec3> Ground(const Vec3& arrival) {
        constexpr float apart = 8;
        // List and queue in one: spots are added while the loop goes through them. It counts by
        // index because push_back may move the elements and would break an iterator.
        std::vector<Vec3> ground{arrival};
        // Height is left out, so a spot counts once however high it was reached.
        std::set<std::pair<float, float>> known{{arrival.x, arrival.z}};
        for (size_t here = 0; here < ground.size(); ++here)
            for (const Vec3& way : {Vec3(apart, 0, 0), {-apart, 0, 0}, {0, 0, apart}, {0, 0, -apart}}) {
                const Vec3 from = ground[here];
                Vec3 to = from + way;
                to.y = S04_UTILITY_OBJECT::Instance().GET_Y_COORD(to.x, to.y, to.z);
                // A spot without a straight way from here is not marked as known, since another
                // neighbour may still lead to it.
                if (!known.contains({to.x, to.z}) && IsStraightWay(from, to)) {
                    known.emplace(to.x, to.z);
                    ground.push_back(to);
                }
            }
        return ground;
    }
};

/// Where this fails after a change of places, run build/ways.
TEST_F(WaysTest, LeadFromEverywhereToEverybodyInEachPlace) {
    constexpr int32_t vagabond = 3; // who meets most people
    // References, because the tables are loaded anew for each place after this line.
    const Array<float>&points = Global().mWAY_POINT_INFO, &lengths = Global().mWAY_WEIGHT_INFO;
    const auto point = [&](int32_t i) { return Vec3(points(i, 0), points(i, 1), points(i, 2)); };
    InEachPlace(vagabond, [&](int32_t number, const Vec3& arrival) {
        // Pairs with a length of 1000000 or more are not held to a straight way; the shorter ones
        // are.
        for (int32_t a = 0; a < Global().mWAY_POINT_INFO_NUM; ++a)
            for (int32_t b = 0; b < Global().mWAY_POINT_INFO_NUM; ++b)
                EXPECT_TRUE(lengths(a, b) >= 1000000 || IsStraightWay(point(a), point(b)))
                    << "from way point " << a << " to " << b;
        const std::vector<Goal> goals = Goals(number);
        // Without a lower bound an empty list would pass the loop below with nothing checked.
        EXPECT_GT(goals.size(), 5u);
        for (const auto& [what, goal] : goals)
            EXPECT_TRUE(FindRoute(arrival, goal)) << "to " << what;
        const std::vector<Vec3> ground = Ground(arrival);
        EXPECT_GT(ground.size(), 50u);
        // Ground spread outwards from the arrival; here the way back is asked for, and a way out
        // as well.
        for (const Vec3& from : ground)
            EXPECT_TRUE(FindRoute(from, arrival) && HasWayOut(from)) << "from " << from.x << " " << from.z;
    });
}

TEST_F(WaysTest, NobodyJumpsToWhereNoWayLeads) {
    constexpr float apart = 8, speed = 16;
    Global().mG_AVATAR_INFO[0].mTribe = {1, 0}; // gates of the others stop him
    // One actor serves in all places, but each place gets a new InGameManager, so he is entered in
    // its Players again below.
    const Ref<PlayerActor> own = Create("own").Add<PlayerActor>();
    own->Initialize();
    // Puts the character at a spot in a long jump, hands the action to the actor and runs his
    // logic until the jump is over. At most 300 steps of 0.03 seconds are run, 9 seconds in all,
    // so a jump without end cannot hang the test.
    const auto jump = [&](const Vec3& from, float front) {
        G_ACTION_INFO& action = zone.own.mG_ACTION_INFO;
        action.SetPlace(from);
        action.mFront = front;
        action.mSpeed = speed;
        action.mIndex = PlayerAction::LongJump;
        own->Set(0, Zone::OwnIndex, Zone::OwnNumber, zone.own, true);
        own->R_G_ACTION_INFO_OK(CopyOf(action));
        for (int frames = 0; frames < 300 && PlayerAction::IsLongJump(own->AvatarInfo.mG_ACTION_INFO.mIndex); ++frames)
            own->Logic(0.03f);
        return own->GetCoord1();
    };
    InEachPlace(0, [&](int32_t, const Vec3& arrival) {
        InGameManager::Instance()->Players = {own};
        // Tries 0, 90, 180 and 270 degrees from each spot, but jumps just where walking 8 ahead is
        // barred, as that is where a jump could carry him off the net.
        for (const Vec3& from : Ground(arrival))
            for (float front = 0; front < 360; front += 90)
                if (!IsStraightWay(from, from + Ahead(front) * apart)) {
                    const Vec3 landing = jump(from, front);
                    EXPECT_TRUE(HasWayOut(landing)) << "from " << from.x << " " << from.z << " to " << landing.x << " "
                                                    << landing.y << " " << landing.z;
                }
    });
}

TEST_F(WaysTest, NobodyLivesSoNearToAGateThatAFightEndsInIt) {
    // Measured flat, and strictly more is asked: a gate 9 off in x and 12 off in z is 15 away and
    // fails.
    constexpr float away = 15;
    // Takes the zones of the whole table, with or without ways, and monsters that stand still
    // count too, unlike in Goals.
    for (const auto& [number, _] : Data().mZONE_INFO) {
        Come(0, number);
        for (const Monster& monster : zone.monsters)
            for (const PORTAL_DATA& gate : Data().GET_PORTAL_FOR_ZONE(number))
                EXPECT_GT(std::hypot(gate.mPos_X - monster.home.x, gate.mPos_Z - monster.home.z), away)
                    << "zone " << number << ", gate " << gate.mIndex << ", monster " << monster.seen.mIndex;
    }
}

} // namespace
