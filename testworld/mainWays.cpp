/*
 * Works out guide points for zones and writes two tables for each: the points, and the lengths of
 * the straight ways between them. For one zone, Write loads the scene, LayPoints thins the ground
 * that Spread has found to a few points, and Lengths measures these against one another. The
 * bundles are registered and the tables read before the first zone, and a zone's scene is loaded
 * before its ground is asked for.
 */
#include "actors/player/Route.h"
#include "assets/AssetLoad.h"
#include "core/S01_GLOBAL_OBJECT.h"
#include "data/PORTAL_DATA.h"
#include "data/S03_DATA_OBJECT.h"
#include "engine/base/Files.h"
#include "engine/base/Text.h"
#include "engine/content/Bundle.h"
#include "engine/scene/Stage.h"
#include "testworld/zone/Travel.h"
#include "world/services/S04_UTILITY_OBJECT.h"

#include <cstdio>
#include <filesystem>
#include <set>

using namespace engine;
using namespace testworld;

namespace {

constexpr const char* Usage = R"(usage: ways CONTENT [ZONE]...

Lays the points between which people find their way, and writes them beside the other tables: for the zones that are
named, or for all but raids, battles and castles. Run it again when the ground of a place, or what stands there, has
changed.
)";

/// Somewhere on the ground, and from where it was reached.
struct Reached {
    Vec3 place;
    // An index into the same list. The arrival, at 0, names itself; the others name an entry
    // before their own.
    size_t from;
};

// Asked in both directions, so a way counts only if one can also walk back. That makes the table
// of Lengths symmetrical.
bool SeeEachOther(const Vec3& a, const Vec3& b) {
    return IsStraightWay(a, b) && IsStraightWay(b, a);
}

/// Whoever takes the stick there goes through.
bool IsInGate(const Vec3& place, int32_t zone) {
    constexpr float away = 8;
    return std::ranges::any_of(Data().GET_PORTAL_FOR_ZONE(zone), [&](const PORTAL_DATA& gate) {
        return std::hypot(gate.mPos_X - place.x, gate.mPos_Z - place.z) < away;
    });
}

/// All ground that one gets to on foot, nearest first; that of gates comes last, and whatever lies behind them.
std::vector<Reached> Spread(int32_t zone) {
    constexpr float pace = 2;
    const S04_UTILITY_OBJECT& world = S04_UTILITY_OBJECT::Instance();
    const Spot arrival = ArrivalIn(zone);
    // The list is also the queue of a breadth-first search: it grows while the loop walks along
    // it. Hence the loop goes by index, and from is a copy, as push_back may move the elements.
    std::vector<Reached> ground{{{arrival.x, world.GET_Y_COORD(arrival.x, 0, arrival.z), arrival.z}, 0}};
    std::set<std::pair<float, float>> known{{arrival.x, arrival.z}};
    // The second round starts again at the first place, so that steps refused because of a gate
    // are tried once more. Places that are known already are not added twice.
    for (const bool throughGates : {false, true})
        for (size_t here = 0; here < ground.size(); ++here)
            for (const auto& [x, z] : {std::pair(0.f, pace), {pace, 0.f}, {0.f, -pace}, {-pace, 0.f}}) {
                const Vec3 from = ground[here].place;
                const Vec3 next(from.x + x, world.GET_Y_COORD(from.x + x, from.y, from.z + z), from.z + z);
                if (!known.contains({next.x, next.z}) && (throughGates || !IsInGate(next, zone)) &&
                    SeeEachOther(from, next)) {
                    // Noted when it is added, not when it is visited, or two neighbours could both
                    // add it. A place refused from one side stays unknown and may still be reached
                    // from another.
                    known.emplace(next.x, next.z);
                    ground.push_back({next, here});
                }
            }
    return ground;
}

/// So that all ground sees a point, and each point one that was laid before.
std::vector<Vec3> LayPoints(int32_t zone) {
    constexpr float far = 32;
    const std::vector<Reached> ground = Spread(zone);
    std::vector<Vec3> points{ground[0].place};
    // A place that no point sees gets one where it was reached from. That spot sees the place, and
    // came earlier in the list, so an older point already sees it: the points stay connected. On
    // open, level ground the place 32 away from the first point is the first unseen one, and the
    // new point lies at 30.
    for (const auto& [place, from] : ground)
        if (std::ranges::none_of(points, [&](const Vec3& point) {
                return glm::distance(point, place) < far && SeeEachOther(point, place);
            }))
            points.push_back(ground[from].place);
    return points;
}

std::string Lengths(const std::vector<Vec3>& points) {
    constexpr float far = 70;
    std::string table;
    for (const Vec3& from : points)
        for (const Vec3& to : points) {
            // One row for each start, one column for each goal. Pairs 70 or more apart, or without
            // a straight way, get 1e6 in place of a length.
            const float length = glm::distance(from, to);
            table += length < far && SeeEachOther(from, to) ? Format("{0:F2}", length) : "1e6";
            // Comparing addresses finds the last column, as both loops go by reference through the
            // same list.
            table += &to == &points.back() ? "\r\n" : ",";
        }
    return table;
}

void Write(const std::filesystem::path& tables, int32_t zone) {
    const Ref<SceneObject> place = AssetLoad::CreateZoneLoad(zone);
    const std::vector<Vec3> points = LayPoints(zone);
    std::string list = "x,y,z,w\r\n";
    for (const Vec3& point : points)
        list += Format("{0:F0},{1:F2},{2:F0},0\r\n", point.x, point.y, point.z);
    // The two names write the number differently: zone 7 gives Z007_GUIDE.CSV and
    // waypointData_7.CSV.
    WriteFile(tables / Format("Z{0:D3}_GUIDE.CSV", zone), list);
    WriteFile(tables / Format("waypointData_{0}.CSV", zone), Lengths(points));
    std::printf("zone %d: %zu points\n", zone, points.size());
    Destroy(*place);
    RunFrame(0);
}

} // namespace

int main(int argc, char** argv) {
    if (argc < 2) {
        std::fputs(Usage, stderr);
        return 2;
    }
    try {
        const std::filesystem::path bundles = std::filesystem::path(argv[1]) / "bundles";
        for (const auto& folder : std::filesystem::directory_iterator(bundles))
            Global().New_AssetBundles[folder.path().filename()] =
                std::make_shared<Bundle>(folder.path().filename(), FileTree::Open(folder.path()));
        Data().LoadCsvData();
        const std::set<std::string> named(argv + 2, argv + argc);
        // Names narrow this list and add nothing to it. They are compared as text, so 7 finds zone
        // 7, but 007 does not.
        for (const int32_t zone : ZonesWithWays())
            if (named.empty() || named.contains(std::to_string(zone)))
                Write(bundles / "data_csv", zone);
        return 0;
    } catch (const std::exception& failure) {
        std::fprintf(stderr, "ways: %s\n", failure.what());
        return 1;
    }
}
