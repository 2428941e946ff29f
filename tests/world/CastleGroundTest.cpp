/*
 * Checks when CheckCanUseInventoryItem allows the items of a siege. The answer depends on global
 * state, namely zone, castle, guild and equipment, and on where the own actor and a monster stand,
 * so each test first sets what its items need. The catapult's test removes one obstacle after the
 * other; the breakers' test goes through a table of monsters and places.
 */
#include "world/services/CastleGround.h"

#include "actors/monster/EnemyActor.h"
#include "actors/player/PlayerActor.h"
#include "core/S01_GLOBAL_OBJECT.h"
#include "core/VDStringTable.h"
#include "data/ITEM_DATA.h"
#include "data/Items.h"
#include "data/S15_GAME_DEF.h"
#include "data/ZONE_DATA.h"
#include "engine/scene/Stage.h"
#include "records/G_AVATAR_INFO.h"
#include "records/G_CASTLE_INFO.h"
#include "records/G_GUILD_INFO.h"
#include "records/G_OBJECT_FOR_AVATAR.h"
#include "records/G_OBJECT_FOR_MONSTER.h"
#include "tests/Notices.h"
#include "world/InGameManager.h"

#include <gmock/gmock.h>

using namespace engine;
using testing::ElementsAre;
using testing::IsEmpty;

namespace {

constexpr int32_t Catapult = 1533, WallBreaker = 1536, GateBreaker = 1537;

/// One character in the play scene, with a guild, an animal and a monster near by.
class CastleGroundTest : public testing::Test {
protected:
    CastleGroundTest() {
        ShowNotices();
        actor = Create("own").Add<PlayerActor>();
        monster = Create("monster").Add<EnemyActor>();
        monster->mValidState = true;
        InGameManager& play = Create("play").Add<InGameManager>();
        play.Players = {actor};
        play.Enemys = {monster};
        // The first test equips item 2620 as its animal, and this gives it the type it has in the
        // table.
        ItemTable().mITEM_INFO[2620].mTypeInfo[1] = 27;
    }

    void Stand(float x, float z) { actor->AvatarInfo.mG_ACTION_INFO.mCoord_1 = {x, 0, z}; }
    void Enter(int32_t zone, E_ZONT_TYPE type) { global.mZONE_NUMBER = zone, global.mZONE_DATA.mZoneType = type; }

    S01_GLOBAL_OBJECT& global = Global();
    G_AVATAR_INFO& own = global.mG_AVATAR_INFO[0];
    G_GUILD_INFO& guild = global.mG_GUILD_INFO;
    Ref<PlayerActor> actor;
    Ref<EnemyActor> monster;
};

TEST_F(CastleGroundTest, SummoningACatapultNamesOneObstacleAfterTheOther) {
    G_CASTLE_INFO& castles = global.mG_CASTLE_INFO;
    // The guild first holds the castle itself. Later it is renamed to "Others" and then gets
    // "Holders" as an ally, so both relations are tried.
    castles.mCastle_2_Master_GuildName = "Holders";
    guild.mGuildName = "Holders";
    own.mEquipInfo[S15_GAME_DEF::EQUIP_SLOT_07_SOUL_ANIMAL].mIndex = 2620;
    own.mAnimalSummonState = 1;
    Enter(66, E_ZONT_TYPE::Field);

    // The rows stand in the order in which the conditions are checked. Each refusal must bring its
    // own text alone although all later obstacles are still there, so a row that is moved would
    // meet the wrong text.
    const struct {
        int32_t text;
        std::function<void()> remove;
    } obstacles[] = {
        {10479, [&] { Enter(66, E_ZONT_TYPE::Siege_Warfare); }},
        {10480, [&] { castles.mCastleWarState = 7; }},
        {11989, [&] { guild.mGuildName = "Others"; }},
        {10485, [&] { guild.mAllianceName[0] = "Holders"; }},
        {10486, [&] { own.mGuildMemberRole = 1; }},
        {10487, [&] { Stand(-118, -124); }},
        {10182, [&] { own.mAnimalSummonState = 0; }},
    };
    for (const auto& [text, remove] : obstacles) {
        EXPECT_FALSE(UtilitySetting::CheckCanUseInventoryItem(Catapult));
        EXPECT_THAT(Notices(), ElementsAre(VDStringTable::Get(text)));
        remove();
    }
    EXPECT_TRUE(UtilitySetting::CheckCanUseInventoryItem(Catapult));
    EXPECT_THAT(Notices(), IsEmpty());
}

TEST_F(CastleGroundTest, AttackersNeedAWallOrAGateThatStillStands) {
    guild.mGuildName = "Attackers";
    own.mGuildMemberRole = 2;
    global.mG_CASTLE_INFO.mCastleWarState = 7;
    global.mG_CASTLE_INFO.mCastle_4_Attack_GuildName = "Attackers";
    Enter(68, E_ZONT_TYPE::Siege_Warfare);
    // Rows for the same item and place differ in the monster alone: at 61, 27 the gate breaker
    // works on 396 but not on 399.
    const struct {
        int32_t item, monster;
        float x, z;
        bool can;
    } cases[] = {
        {WallBreaker, 397, 0, -150, true}, {WallBreaker, 419, 0, -150, true}, {WallBreaker, 382, 0, -150, false},
        {GateBreaker, 417, 0, -150, true}, {GateBreaker, 396, 61, 27, true},  {GateBreaker, 399, 61, 27, false},
    };
    for (const auto& [item, kind, x, z, can] : cases) {
        Stand(x, z);
        monster->MonsterInfo.mIndex = kind;
        monster->MonsterInfo.mG_ACTION_INFO = {};
        monster->MonsterInfo.mG_ACTION_INFO.Initialize();
        // 50 along both axes is a distance of about 70.7.
        monster->MonsterInfo.mG_ACTION_INFO.mCoord_1 = {x + 50, 0, z + 50}; // just near enough
        EXPECT_EQ(UtilitySetting::CheckCanUseInventoryItem(item), can) << item << " at " << kind;
        // A target that is falling no longer counts, not even in the rows that were allowed a
        // moment ago.
        monster->MonsterInfo.mG_ACTION_INFO.mIndex = 7; // it falls
        EXPECT_FALSE(UtilitySetting::CheckCanUseInventoryItem(item));
    }
    // Unlike the catapult's, these refusals bring no notice.
    EXPECT_THAT(Notices(), IsEmpty());
}

} // namespace
