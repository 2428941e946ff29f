/*
 * Counts the steps between zones with a breadth-first search over fixed link tables and turns them
 * into a price. Vagabonds get a second table on top of the common one, chosen by server type. A
 * result of 0 stands both for staying in place and for having no way, and it carries through to
 * the cost.
 */
#include "rules/ZoneRoutes.h"

#include "data/Contents.h"
#include "data/ZONE_DATA.h"

#include <array>
#include <span>
#include <vector>

namespace {

// Zone numbers index the step array, so a link to a zone above 210 needs a larger LastZone.
constexpr int32_t Vagabonds = 4, LastZone = 210;

struct Links {
    int32_t from;
    // Entries left out are filled with 0; zone 22 uses all six and has no 0 at its end.
    std::array<int32_t, 6> to; // up to the first 0
};
constexpr Links Known[] = {
    {1, {4}},
    {2, {7}},
    {3, {10}},
    {4, {1, 5, 13}},
    {5, {4, 6, 14}},
    {6, {5, 15, 22}},
    {7, {2, 8, 16}},
    {8, {7, 9, 17}},
    {9, {8, 18, 22}},
    {10, {3, 11, 19}},
    {11, {10, 12, 20}},
    {12, {11, 21, 22}},
    {13, {4}},
    {14, {5}},
    {15, {6}},
    {16, {7}},
    {17, {8}},
    {18, {9}},
    {19, {10}},
    {20, {11}},
    {21, {12}},
    {22, {6, 9, 12, 23, 29, 35}},
    {23, {22, 24, 26}},
    {24, {23, 25, 27}},
    {25, {24, 28, 44}},
    {26, {23}},
    {27, {24}},
    {28, {25}},
    {29, {22, 30, 32}},
    {30, {29, 31, 33}},
    {31, {30, 34, 44}},
    {32, {29}},
    {33, {30}},
    {34, {31}},
    {35, {22, 36, 38}},
    {36, {35, 37, 39}},
    {37, {36, 40, 44}},
    {38, {35}},
    {39, {36}},
    {40, {37}},
    {44, {25, 31, 37, 115}},
    {101, {100, 102, 200}},
    {102, {101, 103, 201}},
    {103, {22, 102, 202}},
    {104, {22, 105, 107}}, // where nothing leads from 22: prices follow the server's own table
    {105, {104, 106, 108}},
    {106, {44, 105, 109}},
    {107, {104}},
    {108, {105}},
    {109, {106}},
    {115, {44, 116, 119}},
    {116, {115, 117, 120}},
    {117, {116, 118, 121}},
    {118, {117, 122, 155}},
    {119, {115}},
    {120, {116}},
    {121, {117}},
    {122, {118}},
    {155, {118, 156, 159}},
    {156, {155, 157, 160}},
    {157, {156, 158, 161}},
    {158, {157, 162}},
    {159, {155}},
    {160, {156}},
    {161, {157}},
    {162, {158}},
    {200, {101}},
    {201, {102}},
    {202, {103}},
};
// Zone 100 has outgoing links only in these two tables, so for other tribes it is a dead end,
// reached from 101.
constexpr Links OfVagabonds[] = {{22, {100}}, {44, {100}}, {100, {22, 44}}};
constexpr Links OfVagabondsElsewhere[] = {{22, {103}}, {44, {106}}, {100, {101}}}; // than on normal servers

std::span<const Links> OwnLinks(int32_t tribe) {
    if (tribe != Vagabonds)
        return {};
    if (Contents().ServerType() == E_SERVER_TYPE::NORMAL_SERVER)
        return OfVagabonds;
    return OfVagabondsElsewhere;
}

} // namespace

int32_t UtilitySetting::StepsBetweenZones(int32_t from, int32_t to, int32_t tribe) {
    const std::span<const Links> tables[] = {Known, OwnLinks(tribe)};
    // Serves as queue and grows while it is read, hence the index: push_back may invalidate
    // iterators. Zones enter in order of distance, so the first count a zone gets is its smallest.
    std::vector<int32_t> reached{from};
    std::array<int32_t, LastZone + 1> steps{}; // 0 where nobody has come yet
    for (size_t i = 0; i < reached.size() && reached[i] != to; ++i)
        for (const std::span<const Links> table : tables)
            for (const Links& links : table)
                for (const int32_t next : links.from == reached[i] ? links.to : std::array<int32_t, 6>{})
                    if (next != 0 && next != from && steps[next] == 0) {
                        // The start keeps 0 steps, which also means unvisited, so the condition
                        // above excludes it by number; otherwise a way back would enter it again
                        // with 2.
                        steps[next] = steps[reached[i]] + 1;
                        reached.push_back(next);
                    }
    // The range check keeps an unknown target from reading outside the array.
    return to >= 1 && to <= LastZone ? steps[to] : 0;
}

int32_t UtilitySetting::CostOfWay(int32_t from, int32_t to, int32_t tribe) {
    constexpr int32_t perStep = 1500;
    // From zone 1 to 6 the way is 1, 4, 5, 6: three steps, so 4500.
    return StepsBetweenZones(from, to, tribe) * perStep;
}

int32_t UtilitySetting::CostByMap(const ZONE_DATA& from, const ZONE_DATA& to, int32_t tribe) {
    constexpr int32_t fromTowers = 10000;
    // The target is tested first, so leaving a tower for something other than a field costs
    // nothing.
    if (!to.IsField())
        return 0;
    switch (from.mZoneType) {
    case E_ZONT_TYPE::Paid_Dungeon:
        return 0;
    case E_ZONT_TYPE::Gyu_Hwan_Noe_Og:
    case E_ZONT_TYPE::Hyeol_Geom_Ma_Og:
        return fromTowers;
    default:
        return CostOfWay(from.mIndex, to.mIndex, tribe);
    }
}
