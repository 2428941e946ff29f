#include "actors/player/Route.h"

#include "actors/Steps.h"
#include "core/S01_GLOBAL_OBJECT.h"
#include "data/S15_GAME_DEF.h"
#include "engine/space/Space.h"
#include "world/services/S04_UTILITY_OBJECT.h"

using namespace engine;

namespace {

constexpr float NoEdge = 1000000; // as the zones' tables have it
constexpr int32_t Unreached = 1000000, Nobody = -1;

/// Both ends join the way points while the search lives. To walk from a point to its neighbours is slow to test, so
/// their ways to all near points are believed to be free until the shortest route makes use of them.
class RouteSearch {
public:
    RouteSearch(const Vec3& from, const Vec3& to) : destination(to), start(PointAt(from)), goal(PointAt(to)) {}
    ~RouteSearch() { global.mWAY_POINT_INFO_NUM = lasting; }

    std::optional<Vec3> Find() {
        global.mAUTO_MOVE_POINTS.clear();
        if (start == goal)
            return destination;
        do
            if (!Spread())
                return {};
        while (!IsFree(BeforeGoal(), goal));
        for (int32_t point = next[next[start]]; point != Nobody; point = next[point])
            global.mAUTO_MOVE_POINTS.push_back(Place(point));
        return Place(next[start]);
    }

private:
    Vec3 Place(int32_t point) const { return {places(point, 0), places(point, 1), places(point, 2)}; }

    int32_t PointAt(const Vec3& place) {
        int32_t& count = global.mWAY_POINT_INFO_NUM;
        for (int32_t point = 0; point < count; ++point)
            if (places(point, 0) == place.x && places(point, 2) == place.z)
                return point;
        for (int axis = 0; axis < 3; ++axis)
            places(count, axis) = place[axis];
        Join(count);
        return count++;
    }
    void Join(int32_t added) {
        constexpr float reach = 4900; // squared
        for (int32_t point = 0; point < added; ++point) {
            const float distance = DistanceSquared(Place(point), Place(added));
            SetEdge(point, added, distance < reach ? std::sqrt(distance) : NoEdge);
        }
        edges(added, added) = 0;
    }
    void SetEdge(int32_t a, int32_t b, float length) { edges(a, b) = edges(b, a) = length; }

    /// Measures from the goal on, nearest points first, until the start is reached.
    bool Spread() {
        std::ranges::fill(distances, Unreached);
        std::ranges::fill(open, 1);
        std::ranges::fill(next, Nobody);
        distances[goal] = 0;
        for (int32_t point = goal, nearest; point != start; point = nearest) {
            open[point] = 0;
            while ((nearest = Advance(point)) == start && !IsFree(next[start], start))
                MeasureStart();
            if (nearest == Nobody)
                return false;
        }
        return true;
    }
    /// From all points that are settled, once its best neighbour is none any more.
    void MeasureStart() {
        distances[start] = Unreached;
        for (int32_t point = 0; point < global.mWAY_POINT_INFO_NUM; ++point)
            if (!open[point])
                Measure(start, point);
    }
    void Measure(int32_t point, int32_t from) {
        const float length = edges(from, point);
        if (!(length >= 0 && length < NoEdge))
            return;
        const int32_t distance = distances[from] + int32_t(length);
        if (distance < distances[point]) {
            distances[point] = distance;
            next[point] = from;
        }
    }
    /// Measures a point's neighbours, and gives the nearest one of all that wait.
    int32_t Advance(int32_t from) {
        const float* lengths = &edges(from, 0);
        const int32_t *waits = open.data(), *far = distances.data();
        int32_t nearest = Nobody, least = Unreached;
        for (int32_t point = 0; point < global.mWAY_POINT_INFO_NUM; ++point) {
            if (!waits[point])
                continue;
            if (lengths[point] < NoEdge)
                Measure(point, from);
            if (far[point] < least) {
                least = far[point];
                nearest = point;
            }
        }
        return nearest;
    }

    int32_t BeforeGoal() const {
        int32_t point = start;
        while (next[point] != goal)
            point = next[point];
        return point;
    }
    /// Of an edge that one of the ends has brought, in the direction in which it is walked.
    bool IsFree(int32_t point, int32_t end) {
        int32_t& proven = end == start ? besideStart : besideGoal;
        if (end < lasting || proven == point)
            return true;
        const auto [from, to] = end == start ? std::pair(start, point) : std::pair(point, goal);
        if (!IsStraightWay(Place(from), Place(to))) {
            SetEdge(point, end, NoEdge);
            return false;
        }
        proven = point;
        return true;
    }

    S01_GLOBAL_OBJECT& global = Global();
    Array<float>&places = global.mWAY_POINT_INFO, &edges = global.mWAY_WEIGHT_INFO;
    static constexpr int32_t most = S01_GLOBAL_OBJECT::MAX_WAY_POINT_INFO_NUM;
    std::array<int32_t, most> distances, next, open; // of each point: to the goal, the one after it, whether it waits
    const int32_t lasting = global.mWAY_POINT_INFO_NUM;
    const Vec3 destination;
    const int32_t start, goal;
    int32_t besideStart = Nobody, besideGoal = Nobody; // neighbours to which the way is free
};

/// Where the ground can be walked on.
bool LeadsThroughWater(const Vec3& from, const Vec3& to) {
    constexpr float stride = 0.5f, head = 1.8f;
    const S04_UTILITY_OBJECT& world = S04_UTILITY_OBJECT::Instance();
    const int strides = int(glm::distance(from, to) / stride) + 1;
    float height = from.y;
    for (int done = 0; done <= strides; ++done) {
        const Vec3 place = glm::mix(from, to, float(done) / float(strides));
        height = world.GET_Y_COORD(place.x, height, place.z);
        if (world.IsAboveWater({place.x, height, place.z}, head))
            return true;
    }
    return false;
}

/// On foot. Most walls are seen at once, since the ground rises by less; to walk up to them is slow to test.
bool SeesWayPoint(const Vec3& place) {
    constexpr Vec3 overHills{0, 2.2f, 0};
    constexpr float near = 40; // there is always one, and to walk to all would hold up the frame
    const S01_GLOBAL_OBJECT& global = Global();
    const Array<float>& points = global.mWAY_POINT_INFO;
    for (int32_t point = 0; point < global.mWAY_POINT_INFO_NUM; ++point) {
        const Vec3 there(points(point, 0), points(point, 1), points(point, 2));
        if (DistanceSquared(place, there) < near * near &&
            !CastLine(place + overHills, there + overHills, S15_GAME_DEF::LM_CHECK_MOVE) &&
            S04_UTILITY_OBJECT::Instance().CHECK_PATH_TEST(place, there, 0))
            return true;
    }
    return false;
}

/// Remembers the ground from which no way leads out.
class WayOut {
public:
    bool LeadsFrom(const Vec3& place) {
        const size_t known = lost.size();
        if (IsLost(place) || !Leaves(place))
            return false;
        lost.resize(known);
        return true;
    }

private:
    bool Leaves(const Vec3& place) {
        constexpr float pace = 1;
        constexpr size_t nook = 100, between = 8; // paces around, larger than any corner that sees no way point
        const size_t first = lost.size(), last = first + nook;
        lost.push_back(place);
        for (size_t here = first; here < lost.size(); ++here) {
            const Vec3 from = lost[here];
            if ((here - first) % between == 0 && SeesWayPoint(from))
                return true;
            for (float front = 0; front < 360 && lost.size() < last; front += 45)
                if (const Vec3 next = from + Ahead(front) * pace; !IsLost(next) && world.CHECK_PATH_TEST(from, next, 0))
                    lost.emplace_back(next.x, world.mY_COORD, next.z);
        }
        return Global().mWAY_POINT_INFO_NUM == 0 && lost.size() == last;
    }
    bool IsLost(const Vec3& place) const {
        constexpr float near = 0.5f;
        return std::ranges::any_of(lost, [&](const Vec3& known) { return glm::distance(known, place) < near; });
    }

    S04_UTILITY_OBJECT& world = S04_UTILITY_OBJECT::Instance();
    std::vector<Vec3> lost;
};

std::array<Vec3, 8> Around(const Vec3& place, float away) {
    std::array<Vec3, 8> places;
    for (size_t i = 0; i < places.size(); ++i)
        places[i] = place + Ahead(float(i) * 45) * away;
    return places;
}

/// There and back: out of a fence every way is free.
bool LeadsThereAndBack(const Vec3& from, const Vec3& to) {
    S04_UTILITY_OBJECT& world = S04_UTILITY_OBJECT::Instance();
    return world.CHECK_PATH_TEST(from, to, 0) && world.CHECK_PATH_TEST({to.x, world.mY_COORD, to.z}, from, 0);
}

/// Along a fence lead two ways.
bool IsFence(const Vec3& place) {
    constexpr int fewestWays = 3;
    constexpr float wayLength = 2;
    const auto leads = [&](const Vec3& next) { return LeadsThereAndBack(place, next); };
    return std::ranges::count_if(Around(place, wayLength), leads) < fewestWays;
}

/// Whether what nobody jumps over stands between them.
bool IsOutOfBounds(const Vec3& from, const Vec3& to) {
    constexpr float overRoofs = 20;
    const Vec3 way(to.x - from.x, 0, to.z - from.z);
    return S04_UTILITY_OBJECT::Instance().CheckCanMoveObject(from, Direction(way), glm::length(way), overRoofs);
}

} // namespace

bool IsStraightWay(const Vec3& from, const Vec3& to) {
    return S04_UTILITY_OBJECT::Instance().CHECK_PATH_TEST(from, to, 0) && !LeadsThroughWater(from, to);
}

std::optional<Vec3> FindRoute(const Vec3& from, const Vec3& to) {
    return RouteSearch(from, to).Find();
}

bool HasWayOut(const Vec3& place) {
    return WayOut().LeadsFrom(place);
}

Vec3 PlaceToStand(const Vec3& landing) {
    constexpr float farthest = 16, higher = 0.5f;
    WayOut wayOut;
    const auto canBeLeft = [&](const Vec3& place) { return wayOut.LeadsFrom(place) && !IsFence(place); };
    if (canBeLeft(landing))
        return landing;
    for (float away = 0.5f; away <= farthest; away += 0.5f)
        for (const Vec3& beside : Around(landing, away)) {
            const float height = S04_UTILITY_OBJECT::Instance().GET_Y_COORD(beside.x, beside.y, beside.z);
            const Vec3 place(beside.x, height, beside.z);
            if (height < landing.y + higher && !IsOutOfBounds(landing, place) && canBeLeft(place))
                return place;
        }
    return landing;
}
