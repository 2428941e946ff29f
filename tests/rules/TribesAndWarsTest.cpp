/*
 * Checks rules that depend on tribe, guild, zone, server type and channel: sides in a siege, enemy
 * zones, stone discounts, raid entrances, monster hit areas and riding animals. The rules read
 * their circumstances from the shared objects behind Global() and Data(), so a test first writes
 * the state there, often through BeOf and Enter, and then asks. The fixture stops the clock at
 * Now, which lets times be compared to the second. Several tests change that state row by row, so
 * the order of setting and asking matters.
 */
#include "core/GUILD_EXTENSIONS.h"
#include "core/S01_GLOBAL_OBJECT.h"
#include "core/VDStringTable.h"
#include "data/ITEM_DATA.h"
#include "data/S03_DATA_OBJECT.h"
#include "data/S15_GAME_DEF.h"
#include "data/ZONE_DATA.h"
#include "engine/base/Clock.h"
#include "engine/scene/Stage.h"
#include "records/G_AVATAR_INFO.h"
#include "records/G_CASTLE_INFO.h"
#include "records/G_GUILD_INFO.h"
#include "records/G_OBJECT_FOR_AVATAR.h"
#include "records/G_OBJECT_FOR_MONSTER.h"
#include "records/G_WORLD_INFO.h"
#include "rules/AVATAR_EXTENSIONS.h"
#include "rules/CastleSiege.h"
#include "rules/G_AVATAR_SET_INFO.h"
#include "rules/Parties.h"
#include "rules/RaidZones.h"
#include "rules/RidingAnimals.h"
#include "rules/TribeZones.h"
#include "rules/TribesAndMaps.h"
#include "tests/Notices.h"

#include <gmock/gmock.h>

using namespace engine;
using testing::ElementsAre;
using testing::IsEmpty;

namespace {

constexpr int32_t Now = 1'700'000'000;

/// One character with a guild.
class TribesAndWarsTest : public testing::Test {
protected:
    TribesAndWarsTest() {
        TieRealTimeToFrames(true);
        SetUtc(DateTime::FromUnix(Now));
        AddItem(2620, 27);
        AddItem(2634, 27);
        AddItem(2601, 27, 2611);
        for (const int32_t type : {40, 41, 42})
            for (int32_t improve = 0; improve <= 15; ++improve) {
                // Each type has its own run of numbers, one for each improvement, and the runs
                // start a hundred apart: type 41 at improvement 0 is item 3601.
                const int32_t item = 3501 + 100 * (type - 40) + improve;
                AddItem(item, type);
            }
    }

    void AddItem(int32_t item, int32_t type, int32_t upgrade = 0) {
        ITEM_DATA& row = data.mITEM_INFO[item];
        row.mTypeInfo[1] = type;
        row.mUpgradeIndex = upgrade;
    }
    // Without its second argument this also clears the vagabond mark in mTribe[1], so a later call
    // never inherits it from an earlier one.
    void BeOf(int32_t tribe, bool vagabond = false) { own.mTribe[0] = tribe, own.mTribe[1] = vagabond; }
    void Enter(int32_t zone, E_ZONT_TYPE type) { global.mZONE_NUMBER = zone, global.mZONE_DATA.mZoneType = type; }

    S01_GLOBAL_OBJECT& global = Global();
    S03_DATA_OBJECT& data = Data();
    G_AVATAR_INFO& own = global.mG_AVATAR_INFO[0];
    G_GUILD_INFO& guild = global.mG_GUILD_INFO;
};

TEST_F(TribesAndWarsTest, SidesOfASiege) {
    global.mG_CASTLE_INFO.mCastle_1_Master_GuildName = "A";
    global.mG_CASTLE_INFO.mCastle_1_Attack_GuildName = "B";
    guild.mAllianceName = {"C", "D"};
    // The side follows from the other's guild and, for the two guilds at war, from his role: role
    // 1 gives 1 or 4 where role 0 gives 2 or 5. An ally counts only for the castle's holder: A
    // sees C as 3, while B, with the same alliance list, sees C as 6. Somebody without a guild
    // still sees A as 2.
    const struct {
        const char* own;
        const char* other;
        int32_t role, side;
    } cases[] = {
        {"A", "A", 1, 1}, {"A", "A", 0, 2}, {"A", "C", 0, 3}, {"A", "B", 1, 4}, {"A", "B", 0, 5},
        {"A", "X", 0, 6}, {"B", "A", 0, 2}, {"B", "B", 0, 5}, {"B", "C", 0, 6}, {"", "A", 0, 2},
    };
    G_OBJECT_FOR_AVATAR other;
    other.Initialize();
    for (const auto& [mine, name, role, side] : cases) {
        guild.mGuildName = mine;
        other.mGuildName = name;
        other.mGuildMemberRole = role;
        EXPECT_EQ(UtilitySetting::Get_OtherAvatarSiegeRelated(other, 65), side) << mine << " sees " << name;
    }
    // Only the first ally helps at a castle; for anything else both count.
    guild.mGuildName = "E";
    guild.mAllianceName = {"X", "A"};
    EXPECT_FALSE(UtilitySetting::Check_SiegeDefenseRelatedGuild(65));
    EXPECT_TRUE(GUILD_EXTENSIONS::Check_IsAlliance(guild, "A"));
    EXPECT_FALSE(GUILD_EXTENSIONS::Check_IsAlliance(guild, ""));
}

TEST_F(TribesAndWarsTest, VagabondsLookAlikeExceptInABattleField) {
    BeOf(3, true);
    G_OBJECT_FOR_AVATAR seen;
    seen.Initialize();
    seen.mTribe = own.mTribe.Clone();
    EXPECT_EQ(AVATAR_EXTENSIONS::GetTribe_Look(own), 4);
    EXPECT_EQ(AVATAR_EXTENSIONS::GetTribe_Look(seen), 4);
    // The zone changes only after the first two checks, because the same character is judged
    // differently in it. The other one now looks like 2, neither its tribe 3 nor the 4 of
    // vagabonds, and is no vagabond for CheckVagabond, though its mTribe is unchanged. One's own
    // look stays 4.
    Enter(78, E_ZONT_TYPE::Battle_Field);
    EXPECT_EQ(AVATAR_EXTENSIONS::GetTribe_Look(own), 4);
    EXPECT_EQ(AVATAR_EXTENSIONS::GetTribe_Look(seen), 2);
    EXPECT_FALSE(AVATAR_EXTENSIONS::CheckVagabond(seen));
}

TEST_F(TribesAndWarsTest, ZonesOfEnemies) {
    constexpr auto normal = E_SERVER_TYPE::NORMAL_SERVER, extension = E_SERVER_TYPE::EXTENSION_SERVER;
    // The rows for tribe 2 try both sides of a border: 7 and 9 are not enemy fields, 6 and 10 are.
    // Field and dungeon are separate answers and no row expects both. For a vagabond the server
    // decides as well: zone 102 counts on the normal server and not on the extension server.
    const struct {
        int32_t tribe;
        bool vagabond;
        E_SERVER_TYPE server;
        int32_t zone;
        bool field, dungeon;
    } cases[] = {
        {2, false, normal, 7, false, false},  {2, false, normal, 9, false, false},
        {2, false, normal, 10, true, false},  {2, false, normal, 6, true, false},
        {2, false, normal, 102, true, false}, {3, false, normal, 21, false, false},
        {3, false, normal, 18, false, true},  {3, false, normal, 200, false, true},
        {1, true, normal, 102, true, false},  {1, true, extension, 102, false, false},
        {1, true, extension, 5, true, false}, {1, true, extension, 201, false, false},
    };
    for (const auto& [tribe, vagabond, server, zone, field, dungeon] : cases) {
        BeOf(tribe, vagabond);
        data.SetServerType(server);
        EXPECT_EQ(UtilitySetting::CheckInEnemyTribeLowLevelZone(zone), field) << tribe << " in " << zone;
        EXPECT_EQ(UtilitySetting::CheckInEnemyTribeLowLevelDungeon(zone), dungeon) << tribe << " in " << zone;
    }
    // Zones that belong to nobody, such as 0 and 99, give 0 and no error.
    for (const auto& [zone, tribe] : {std::pair{70, 1}, {113, 4}, {76, 5}, {0, 0}, {99, 0}, {163, 5}, {40, 3}})
        EXPECT_EQ(UtilitySetting::TribeByZoneNumber(zone), tribe) << zone;
}

TEST_F(TribesAndWarsTest, StonesMakeShopsCheaper) {
    G_WORLD_INFO& world = global.mG_WORLD_INFO;
    // Each entry of stones names the tribe that holds that stone. Holding a foreign one is worth
    // nothing without one's own: tribe 1 gets 10 percent off with the first and third, and nothing
    // with the third alone.
    const struct {
        int32_t tribe, stones[4], monsterStone;
        E_SERVER_TYPE server;
        float discount;
    } cases[] = {
        {1, {1, 0, 1, 0}, 0, E_SERVER_TYPE::NORMAL_SERVER, -0.1f},
        {1, {0, 0, 1, 0}, 0, E_SERVER_TYPE::NORMAL_SERVER, 0}, // lost its own
        {1, {1, 1, 1, 0}, 1, E_SERVER_TYPE::NORMAL_SERVER, -0.05f},
        {4, {0, 0, 0, 4}, 0, E_SERVER_TYPE::NORMAL_SERVER, 0},
        {4, {0, 0, 0, 4}, 0, E_SERVER_TYPE::EXTENSION_SERVER, -0.05f},
    };
    for (const auto& [tribe, stones, monsterStone, server, discount] : cases) {
        BeOf(tribe);
        data.SetServerType(server);
        world.mTribeStone_1 = stones[0], world.mTribeStone_2 = stones[1], world.mTribeStone_3 = stones[2],
        world.mTribeStone_4 = stones[3], world.mMonsterStone = monsterStone;
        // A reward must end later than the current time to count: at Now + 5 the discount applies,
        // and at exactly Now it is gone. Both times are moved together, since either could still
        // lower the price.
        world.mTribeStoneWarRewardTime = world.mMonsterStoneWarRewardTime = Now + 5;
        EXPECT_FLOAT_EQ(UtilitySetting::GetStoneBuffDisCountPer(), discount) << tribe;
        EXPECT_EQ(UtilitySetting::HasEtcBuffCount(), discount < 0);
        world.mTribeStoneWarRewardTime = world.mMonsterStoneWarRewardTime = Now;
        EXPECT_EQ(UtilitySetting::GetStoneBuffDisCountPer(), 0);
    }
}

TEST_F(TribesAndWarsTest, RaidsAndTheirEntrances) {
    data.SetServerType(E_SERVER_TYPE::NORMAL_SERVER);
    EXPECT_TRUE(UtilitySetting::IsZoneIndexDungeonEnterRaid(4, 0, 32));
    EXPECT_FALSE(UtilitySetting::IsZoneIndexDungeonEnterRaid(4, 0, 107));
    EXPECT_TRUE(UtilitySetting::IsZoneIndexRaid(4, 1, 2, 74));
    // An index of 5 matches nothing, not even zone -1.
    EXPECT_FALSE(UtilitySetting::IsZoneIndexDungeonEnterRaid(5, 0, -1));
    data.SetServerType(E_SERVER_TYPE::EXTENSION_SERVER);
    EXPECT_FALSE(UtilitySetting::IsZoneIndexDungeonEnterRaid(4, 0, 32));
    EXPECT_TRUE(UtilitySetting::IsZoneIndexDungeonEnterRaid(4, 0, 107));

    BeOf(2);
    // The indices count from zero, so tribe 2 on channel 1 reads (1, 0, step). With the states 1,
    // 2, 2 the answer is step 1, the first whose state is 2.
    for (int32_t step = 0; step < 3; ++step)
        global.mG_WORLD_INFO.mDungeonRaidState(1, 0, step) = step == 0 ? 1 : 2;
    // Channel 2 has no open step, and 0 and 99 are no channels; these too must give -1 instead of
    // reading outside the states.
    for (const auto& [channel, step] : {std::pair{1, 1}, {2, -1}, {0, -1}, {99, -1}}) {
        global.mCHANNEL_NUMBER = channel;
        EXPECT_EQ(UtilitySetting::GetRaidStep_PossibleEnter(), step) << channel;
    }
    global.mCHANNEL_NUMBER = 1;
    Enter(33, E_ZONT_TYPE::Dungeon);
    EXPECT_TRUE(UtilitySetting::IsPossibleRaidEnter_RaidState());
    BeOf(7); // no such tribe
    EXPECT_EQ(UtilitySetting::GetRaidStep_PossibleEnter(), -1);
    EXPECT_FALSE(UtilitySetting::IsGapRaidEnterIcon());
}

TEST_F(TribesAndWarsTest, MonstersHitWhatStandsBeforeThem) {
    // The monster stands at x 10 and z 20, its area is 5 long and reaches 2 to either side. Facing
    // 0 it looks along z, so 24.9 is hit, 25.1 is too far and 19.9 lies behind it.
    const auto hits = [](float x, float z, float front) {
        return UtilitySetting::IsInsideMonsterRectangle(x, z, 10, 20, front, 5, 2);
    };
    EXPECT_TRUE(hits(10, 24.9f, 0));
    EXPECT_FALSE(hits(10, 25.1f, 0));
    EXPECT_FALSE(hits(10, 19.9f, 0));
    EXPECT_TRUE(hits(11.9f, 21, 0));
    EXPECT_FALSE(hits(12.1f, 21, 0));
    EXPECT_TRUE(hits(14.9f, 20, 90)); // it turns to the right
    // After the turn, z 24 is 4 to the side, beyond the 2 allowed, although the same point lay in
    // front before.
    EXPECT_FALSE(hits(10, 24, 90));
    EXPECT_EQ(UtilitySetting::GetFieldRaidArea({10, 80, 10}, std::array{Vec3(10, 0, 70), Vec3(10, 0, 10)}), 1);
    // Height counts here: the same x and z are inside at 30 and outside at 0, whereas the point
    // above is found 80 over its area.
    EXPECT_EQ(UtilitySetting::GetXmasRaidArea({88, 30, 489}), 0);
    EXPECT_EQ(UtilitySetting::GetXmasRaidArea({88, 0, 489}), -1);
}

TEST_F(TribesAndWarsTest, AnimalEquipmentGetsBetterWithinItsKind) {
    EXPECT_EQ(UtilitySetting::GetSoulAnimalEquipEnhancedID(3510, 10), 3517);
    EXPECT_FALSE(UtilitySetting::IsRidingAnimal(2601)); // not before its last upgrade
}

} // namespace
