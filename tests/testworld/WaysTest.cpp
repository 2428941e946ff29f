#include "actors/player/Route.h"
#include "assets/AssetLoad.h"
#include "data/PORTAL_DATA.h"
#include "data/QUEST_DATA.h"
#include "engine/base/Files.h"
#include "engine/scene/Stage.h"
#include "records/G_OBJECT_FOR_NPC.h"
#include "tests/testworld/ZoneGuest.h"
#include "world/InGameManager.h"
#include "world/services/S04_UTILITY_OBJECT.h"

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
        for (const auto& [index, quest] : Data().mQUEST_INFO)
            if (quest.mSummonInfo[0] == number)
                goals.push_back({"quest " + std::to_string(index), {quest.mSummonInfo[1], 0, quest.mSummonInfo[3]}});
        return goals;
    }
};

TEST_F(WaysTest, LeadToEverybodyInEachPlace) {
    const Array<float>&points = Global().mWAY_POINT_INFO, &lengths = Global().mWAY_WEIGHT_INFO;
    const auto point = [&](int32_t i) { return Vec3(points(i, 0), points(i, 1), points(i, 2)); };
    for (const int32_t number :
         {1, 2, 3, 4, 5, 7, 8, 10, 11, 13, 16, 19, 22, 26, 27, 44, 50, 77, 86, 100, 101, 191, 192}) {
        Come(0, number);
        const Ref<SceneObject> place = AssetLoad::CreateZoneLoad(number);
        ASSERT_TRUE(place);
        auto& play = Create("play").Add<InGameManager>();
        Global().mZONE_NUMBER = number;
        const auto table = [&](const char* name) {
            const auto of = [&](int32_t place) {
                return ReadFile(SampleBundles() / "../ways" / Format("{0}_{1}.csv", place, name));
            };
            const auto own = of(number);
            return own ? *own : *of(LandOf(number));
        };
        OpenBundle("data_csv", std::make_unique<MadeFiles>(std::map<std::string, std::string>{
                                   {Format("Z{0:D3}_GUIDE.CSV", number), table("guide")},
                                   {Format("waypointData_{0}.CSV", number), table("lengths")}}));
        ASSERT_TRUE(play.LOAD_WAY_POINT_INFO_FROM_CSV() && play.LOAD_WAY_POINT_DATA_FROM_CSV());

        for (int32_t a = 0; a < Global().mWAY_POINT_INFO_NUM; ++a)
            for (int32_t b = 0; b < Global().mWAY_POINT_INFO_NUM; ++b)
                EXPECT_TRUE(lengths(a, b) >= 1000000 ||
                            S04_UTILITY_OBJECT::Instance().CHECK_PATH_TEST(point(a), point(b), 0))
                    << "zone " << number << ", from way point " << a << " to " << b;
        ASSERT_GT(Global().mWAY_POINT_INFO_NUM, 0);
        const Spot arrival = ArrivalIn(number);
        const std::vector<Goal> goals = Goals(number);
        EXPECT_GT(goals.size(), 5u);
        for (const auto& [what, goal] : goals)
            EXPECT_TRUE(FindRoute({arrival.x, 0, arrival.z}, goal)) << "zone " << number << ", " << what;
        Destroy(*place);
        Destroy(play.Object());
        RunFrame(0);
    }
}

} // namespace
