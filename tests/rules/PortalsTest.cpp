/*
 * Decides how a portal looks to the own character and what happens on walking into it. The fixture
 * makes a level 100 character of the first tribe and fills in the zones and switched contents that
 * the rules read. GetPortalLook and AskPortal are then run over tables of cases, whose arrange
 * function changes the shared world or character just before the call. The two need not agree: a
 * near way between own zones looks open whatever its level, while AskPortal refuses a character
 * below it. A further test walks the whole map of zones for ways that do not lead back.
 */
#include "rules/Portals.h"
#include "core/S01_GLOBAL_OBJECT.h"
#include "data/CONTENTS_DATA.h"
#include "data/Contents.h"
#include "data/PORTAL_DATA.h"
#include "data/S03_DATA_OBJECT.h"
#include "data/ZONE_DATA.h"
#include "records/G_AVATAR_INFO.h"
#include "records/G_WORLD_INFO.h"
#include "rules/AVATAR_EXTENSIONS.h"
#include "rules/CurrentCharacter.h"
#include "rules/ZoneRoutes.h"

#include <gtest/gtest.h>

using namespace UtilitySetting;

namespace {

constexpr int32_t Near = PORTAL_DATA::NearWay, Far = PORTAL_DATA::FarWay, Raid = PORTAL_DATA::RaidWay,
                  Forest = PORTAL_DATA::ForestWay, Never = PORTAL_DATA::NeverEntered;
// These are zone numbers except for the last three, which are states of the soul animals: ByDay
// opens the gate to the forest in Town, ByNight the one in EnemyTown, and Closed neither.
constexpr int32_t Town = 1, Field = 4, Field81 = 6, EnemyField81 = 9, EnemyTown = 2, EnemyField = 7, Field113 = 23,
                  EnemyField113 = 29, RaidEntrance = 26, Nobodys = 44, Closed = -1, ByDay = 1, ByNight = 2;

/// A character of the first tribe, of level 100.
class PortalsTest : public testing::Test {
protected:
    // World and character are initialized before any field is set, so the values below are not
    // wiped. Nobodys gets no entry among the zones.
    PortalsTest() {
        world.Initialize();
        own.Initialize();
        own.mTribe = {1, 0};
        own.mLevel = 100;
        own.mInventoryInfoSize = 10;
        global.mCHANNEL_NUMBER = 1;
        const struct {
            int32_t zone, level;
            E_ZONT_TYPE type;
        } zones[] = {{Town, 1, E_ZONT_TYPE::Field},       {EnemyTown, 1, E_ZONT_TYPE::Field},
                     {Field, 20, E_ZONT_TYPE::Field},     {EnemyField, 20, E_ZONT_TYPE::Field},
                     {Field81, 81, E_ZONT_TYPE::Field},   {EnemyField81, 81, E_ZONT_TYPE::Field},
                     {Field113, 113, E_ZONT_TYPE::Field}, {EnemyField113, 113, E_ZONT_TYPE::Field}};
        for (const auto& [zone, level, type] : zones) {
            data.mZONE_INFO[zone].mMinLevel = level;
            data.mZONE_INFO[zone].mZoneType = type;
        }
        Switch(303).mScales = {};
        Switch(419).mScales = {120}; // the level for the tribes' battle
        // Lowest and highest level; a character of level 113 is turned away from a raid below as
        // too high.
        Switch(501).mScales = {90, 112};
        Switch(502).mScales = {90, 112};
    }
    // Hands back the entry in the table itself, not a copy, so the scales can be set in the same
    // statement.
    CONTENTS_DATA& Switch(int32_t number) {
        CONTENTS_DATA& content = data.mCONTENTS_ACTIVE_INFO[number];
        content.mActive = true;
        return content;
    }
    // The number defaults to 1 because AskPortal gives no answer for a portal numbered 0.
    static PORTAL_DATA Portal(int32_t kind, int32_t to, int32_t level = 0, int32_t number = 1) {
        PORTAL_DATA portal;
        portal.mIndex = number;
        portal.mMinimapIcon = kind;
        portal.mToZoneIndex = to;
        portal.mLimitLevel = level;
        return portal;
    }

    S01_GLOBAL_OBJECT& global = Global();
    S03_DATA_OBJECT& data = Data();
    G_WORLD_INFO& world = global.mG_WORLD_INFO;
    G_AVATAR_INFO& own = global.mG_AVATAR_INFO[0];
};

/// As vagabonds of joined servers go, who know every way.
TEST_F(PortalsTest, WaysBetweenZonesLeadBack) {
    Contents().SetServerType(E_SERVER_TYPE::EXTENSION_SERVER);
    // Two zones are joined when one step leads from the first to the second; 4 stands for the
    // vagabonds' tribe.
    const auto joined = [](int32_t from, int32_t to) { return StepsBetweenZones(from, to, 4) == 1; };
    std::vector<std::pair<int32_t, int32_t>> oneWay;
    int ways = 0;
    for (int32_t from = 1; from <= 210; ++from)
        for (int32_t to = 1; to <= 210; ++to)
            if (joined(from, to) && ++ways && !joined(to, from))
                oneWay.push_back({from, to});
    // Without this an empty map would pass, as it has no one-way pairs either.
    EXPECT_GT(ways, 100);
    EXPECT_EQ(oneWay, (std::vector<std::pair<int32_t, int32_t>>{{104, 22}})) << "whose prices the server knows";
}

TEST_F(PortalsTest, LookTellsWhoMayPass) {
    const auto vagabond = [&] { own.mTribe = {1, 1}; };
    const auto extension = [&] { data.SetServerType(E_SERVER_TYPE::EXTENSION_SERVER); };
    const auto battle = [&](int32_t state) {
        // The state is copied into the returned function, which runs only after this call has
        // ended; the world is taken by reference, so that the shared record is changed.
        return [&world = world, state] { world.mTribeOccupationBattleState = state; };
    };
    const auto stoneWar = [&](int32_t state) { return [&world = world, state] { world.mTribeStoneWarState = state; }; };
    const auto usual = [] {};
    // On own ground guards do not matter and only far ways ask for the level: 100 passes at 100
    // and fails at 101. On enemy ground one guard bars a near way, except to a vagabond on a
    // normal server. On nobody's ground the near way to the own town stays open despite a guard.
    // During the battle, state 2, the zone's or target's demand for level 120 shows in zone 100: a
    // vagabond of level 100 is barred and one of 120 is not.
    const struct {
        int32_t zone, kind, to, level, guards, soulAnimals;
        std::function<void()> arrange;
        PortalLook look;
    } cases[] = {
        {Field, Near, Town, 150, 5, Closed, usual, OpenPortal},
        {Field, Far, 5, 100, 0, Closed, usual, OpenPortal},
        {Field, Far, 5, 101, 0, Closed, usual, BarredPortal},
        {Field81, Far, 5, 90, 0, Closed, battle(2), BarredPortal},
        {Field81, Far, 5, 90, 0, Closed, battle(1), OpenPortal},
        {Field, Raid, 5, 150, 0, Closed, usual, OpenPortal},
        {Field113, Raid, 5, 150, 0, Closed, usual, BarredPortal},
        {Town, Forest, 45, 0, 0, Closed, usual, ClosedPortal},
        {Town, Forest, 45, 0, 0, ByDay, usual, ForestPortal},
        {Town, Forest, 46, 0, 0, ByDay, usual, NoPortal},
        {Field, Forest, 45, 0, 0, ByDay, usual, NoPortal},
        {Field, Never, 45, 0, 0, ByDay, usual, NoPortal},
        {100, Near, 22, 0, 0, Closed, [&] { vagabond(), battle(2)(); }, BarredPortal},
        {100, Near, 22, 0, 0, Closed, [&] { vagabond(), battle(2)(), own.mLevel = 120; }, OpenPortal},

        {EnemyField, Near, EnemyTown, 0, 0, Closed, usual, OpenPortal},
        {EnemyField, Near, EnemyTown, 0, 1, Closed, usual, BarredPortal},
        {EnemyField, Near, EnemyTown, 0, 1, Closed, vagabond, OpenPortal},
        {EnemyField, Near, EnemyTown, 0, 1, Closed, [&] { vagabond(), extension(); }, BarredPortal},
        {EnemyField, Far, 8, 101, 0, Closed, usual, BarredPortal},
        {EnemyField81, Far, 8, 90, 0, Closed, battle(2), BarredPortal},
        {EnemyField, Raid, 16, 0, 1, Closed, usual, OpenPortal},
        {EnemyField, Raid, 16, 0, 0, Closed, stoneWar(2), BarredPortal},
        {EnemyField, Raid, 8, 0, 0, Closed, stoneWar(2), OpenPortal},
        {EnemyField, Raid, 8, 0, 0, Closed, stoneWar(1), BarredPortal},
        {EnemyField, Raid, 8, 0, 0, Closed, [&] { vagabond(), stoneWar(1)(); }, OpenPortal},
        {EnemyField113, Raid, 8, 0, 0, Closed, stoneWar(1), OpenPortal},
        {EnemyTown, Forest, 45, 0, 0, ByNight, usual, ForestPortal},
        {45, Forest, 100, 0, 0, Closed, usual, ForestPortal},
        {45, Forest, 46, 0, 0, Closed, usual, OpenPortal},
        {45, Forest, 4, 0, 0, Closed, usual, NoPortal},
        {46, Forest, 45, 0, 0, Closed, usual, OpenPortal},
        {77, Forest, 163, 0, 0, Closed, usual, OpenPortal},
        {157, Forest, 4, 0, 0, Closed, usual, ForestPortal},

        {Nobodys, Near, Town, 0, 1, Closed, usual, OpenPortal},
        {Nobodys, Near, EnemyTown, 0, 1, Closed, usual, BarredPortal},
        {Nobodys, Far, Town, 101, 0, Closed, usual, BarredPortal},
        {Nobodys, Raid, Town, 0, 0, Closed, usual, NoPortal},
    };
    // The place of the row in the table, counted from 0, to find a failing case by.
    int number = 0;
    for (const auto& [zone, kind, to, level, guards, soulAnimals, arrange, look] : cases) {
        global.mZONE_NUMBER = zone;
        own.mTribe = {1, 0};
        own.mLevel = 100;
        // The cases share these records, so whatever the last one arranged is undone first.
        // arrange has to come after the resets, or they would wipe its changes.
        world.mTribeOccupationBattleState = world.mTribeStoneWarState = 0;
        data.SetServerType(E_SERVER_TYPE::NORMAL_SERVER);
        arrange();
        EXPECT_EQ(GetPortalLook(Portal(kind, to, level), guards, soulAnimals), look) << "case " << number;
        ++number;
    }
}

TEST_F(PortalsTest, WhoeverWalksInGoesOnOrHearsWhyNot) {
    // The roots are 3.4 and 5. A forest gate reached from outside works at 3.4 but is silent at 5,
    // where ordinary ways and those within the forest still answer.
    constexpr float at = 0, nearby = 11.56f, further = 25; // squared distances
    const auto usual = [] {};
    const auto level = [&](int32_t level) { return [&own = own, level] { own.mLevel = level; }; };
    const auto otherChannel = [&] { global.mCHANNEL_NUMBER = 2; };
    const auto battle = [&](int32_t state) {
        return [&world = world, state] { world.mTribeOccupationBattleState = state; };
    };
    const auto killer = [&] { own.mKillPlayerPoint[1] = 1; };
    // Level 120 is needed to get as far as the count of places, for a lower level is refused with
    // another text. Of 50 places, 49 taken still lets one in and 50 does not.
    const auto places = [&](int32_t taken) {
        own.mLevel = 120;
        world.mTribeOccupationBattleState = 2;
        world.mTribeOccupationBattleMaxPerson[0] = 50;
        world.mTribeOccupationBattleNowPerson[0] = taken;
    };
    // Opens one of the two raids and puts its token into the bag: 1514 for step 0 and 1518 for
    // step 1. Portal 70 belongs to step 0, so opening step 1 does not help there, nor does holding
    // 1518.
    const auto raid = [&](int32_t step) {
        world.mDungeonRaidState(0, 0, step) = 2;
        own.mInventoryInfo[0].mIndex = step == 1 ? 1518 : 1514;
        own.mInventoryInfo[0].mDuplication = 1;
    };
    // Rows differ from one that passes in a single point where possible, so that each text is tied
    // to its reason. At a forest gate, for example, level 123 is refused with 100615 and 124 goes
    // in, and before the battle the text depends on whether one is on another channel or a killer.
    const struct {
        const char* what;
        int32_t zone;
        PORTAL_DATA portal;
        float distance;
        std::function<void()> arrange;
        // A goesTo of 0 means that the character stays. text then names the reason, or is 0 where
        // nothing is said. way is 6 for entering the forest and 7 for leaving it to the own town,
        // otherwise 0.
        int32_t goesTo, way, text;
    } cases[] = {
        {"a way", Town, Portal(Near, Field, 100), further, usual, Field, 0, 0},
        {"for higher levels", Town, Portal(Near, Field, 101), further, usual, 0, 0, 100615},
        {"a gate of the forest from afar", Town, Portal(Forest, 45), further, usual, 0, 0, 0},
        {"near, but too low", Town, Portal(Forest, 45), nearby, level(123), 0, 0, 100615},
        {"high enough by day", Town, Portal(Forest, 45), nearby, level(124), 45, 6, 0},
        {"another tribe's gate", EnemyTown, Portal(Forest, 45), nearby, level(124), 0, 0, 100616},
        {"out of the forest", 45, Portal(Forest, 1), nearby, usual, 1, 7, 0},
        {"out of it to others", 45, Portal(Forest, 2), nearby, usual, 0, 0, 100616},
        {"to its heart", 45, Portal(Forest, 46), further, usual, 46, 0, 0},
        {"on another channel", 45, Portal(Forest, 46), at, otherChannel, 0, 0, 0},
        {"and back", 46, Portal(Forest, 45), further, usual, 45, 0, 0},

        {"the plain in peace", 4, Portal(Near, 22), at, usual, 22, 0, 0},
        {"before the battle", 4, Portal(Near, 22), at, battle(1), 0, 0, 10011},
        {"before it, elsewhere", 4, Portal(Near, 22), at, [&] { battle(1)(), otherChannel(); }, 0, 0, 10010},
        {"before it, as a killer", 4, Portal(Near, 22), at, [&] { battle(1)(), killer(); }, 0, 0, 10009},
        {"in the battle", 4, Portal(Near, 22), at, [&] { places(49); }, 22, 0, 0},
        {"which is full", 4, Portal(Near, 22), at, [&] { places(50); }, 0, 0, 11975},
        {"too low for it", 4, Portal(Near, 22), at, battle(2), 0, 0, 12605},
        {"in it, from its forecourt", 86, Portal(Near, 22), at, battle(2), 0, 0, 100572},

        {"stones are fought for", Town, Portal(Near, 23), at, [&] { world.mMonsterStoneWarState = 1; }, 23, 0, 0},
        {"elsewhere", Town, Portal(Near, 23), at, [&] { otherChannel(), world.mMonsterStoneWarState = 1; }, 0, 0,
         10014},
        {"a tribe's stone", Town, Portal(Near, 7), at, [&] { otherChannel(), world.mTribeStoneWarState = 2; }, 0, 0,
         10017},
        {"home from the isle", 77, Portal(Forest, 1), at, usual, 1, 0, 0},
        {"to others from it", 77, Portal(Forest, 2), at, usual, 0, 0, 0},
        {"the own door", 115, Portal(Near, 90, 0, 2), at, usual, 90, 0, 0},
        {"another's door", 115, Portal(Near, 90, 0, 3), at, usual, 0, 0, 100616},
        {"within a raid", 70, Portal(Near, 1), at, usual, 0, 0, 0},

        {"a raid", RaidEntrance, Portal(Raid, 70), at, [&] { raid(0); }, 70, 0, 0},
        {"its entrance's other way", RaidEntrance, Portal(Near, 25), at, usual, 25, 0, 0},
        {"of another tribe", 32, Portal(Raid, 71), at, [&] { raid(0); }, 0, 0, 10018},
        {"none is open", RaidEntrance, Portal(Raid, 70), at, usual, 0, 0, 10019},
        {"the other one is open", RaidEntrance, Portal(Raid, 70), at, [&] { raid(1); }, 0, 0, 10019},
        {"without its token", RaidEntrance, Portal(Raid, 70), at, [&] { raid(0), own.mInventoryInfo[0].mIndex = 1518; },
         0, 0, 10021},
        {"too high", RaidEntrance, Portal(Raid, 70), at, [&] { raid(0), own.mLevel = 113; }, 0, 0, 10022},
        {"as a killer", RaidEntrance, Portal(Raid, 70), at, [&] { raid(0), killer(); }, 0, 0, 10023},
        {"full", RaidEntrance, Portal(Raid, 70), at, [&] { raid(0), world.mDungeonRaidNowPerson(0, 0, 0) = 100; }, 0, 0,
         10024},
        {"an entrance that belongs to no tribe", 119, Portal(Raid, 70), at,
         [&] {
             // The raid is open and the token is there, but a vagabond at this entrance gets the
             // same text as if none were open.
             raid(0), own.mTribe = {1, 1};
         },
         0, 0, 10019},
        {"on another channel", RaidEntrance, Portal(Raid, 70), at, [&] { raid(0), otherChannel(); }, 0, 0, 10025},
    };
    for (const auto& [what, zone, portal, distance, arrange, goesTo, way, text] : cases) {
        SCOPED_TRACE(what);
        global.mZONE_NUMBER = zone;
        global.mCHANNEL_NUMBER = 1;
        // Tokens, states and counts of the previous case must be gone, so both records start
        // afresh and get the fixture's values again. arrange comes last because it may replace
        // them, as with level 124 or a vagabond's tribe.
        world.Initialize();
        own.Initialize();
        own.mTribe = {1, 0};
        own.mLevel = 100;
        own.mInventoryInfoSize = 10;
        arrange();
        const auto answer = AskPortal(portal, distance, AVATAR_EXTENSIONS::GetTribe_Look(own), ByDay);
        // A refusal is an answer too, so each row must yield one. The assertion stops the test
        // before an empty answer would be read.
        ASSERT_TRUE(answer);
        EXPECT_EQ(answer->zone, goesTo);
        EXPECT_EQ(answer->way, way);
        EXPECT_EQ(answer->text, text);
    }
    // No answer at all, as opposed to a refusal: 57.76 is 7.6 squared and out of reach,
    // NeverEntered ways are ignored from any distance, and so is the number 0.
    EXPECT_FALSE(AskPortal(Portal(Near, Field), 57.76f, 1, ByDay));
    EXPECT_FALSE(AskPortal(Portal(Never, Field), 0, 1, ByDay));
    EXPECT_FALSE(AskPortal(Portal(Near, Field, 0, 0), 0, 1, ByDay));
}

} // namespace
