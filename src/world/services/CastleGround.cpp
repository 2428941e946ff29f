/*
 * Answers where the own character stands in a siege, what of the castle still stands, and whether
 * a siege item may be used. CheckCanUseInventoryItem picks the questions by item; they run through
 * zone, war state, guild, role and place, and the first that fails shows its message and ends the
 * check. The questions about monsters go through AnyMonster, which looks at the valid ones in the
 * InGameManager's pool.
 */
#include "world/services/CastleGround.h"

#include "actors/monster/EnemyActor.h"
#include "actors/player/PlayerActor.h"
#include "core/S01_GLOBAL_OBJECT.h"
#include "records/G_AVATAR_INFO.h"
#include "records/G_OBJECT_FOR_MONSTER.h"
#include "rules/CastleSiege.h"
#include "rules/CurrentCharacter.h"
#include "rules/GuildRoles.h"
#include "rules/RidingAnimals.h"
#include "world/InGameManager.h"

#include <algorithm>

using namespace engine;

namespace {

constexpr int32_t Destroyed = 7; // action of a monster

// Returns false so that a check can show its message and fail in one expression.
bool Refuse(int32_t text) {
    Global().SHOW_MESSAGE_2(text, {1, 1, 1});
    return false;
}

template <class Test> bool AnyMonster(const Test& test) {
    const Ref<InGameManager> play = InGameManager::Instance();
    return play && std::ranges::any_of(play->Enemys, [&](const Ref<EnemyActor>& enemy) {
               // Places of the pool may be empty or no longer valid; they are passed over before
               // the test sees them.
               return enemy && enemy->mValidState && test(*enemy);
           });
}

bool Stands(const EnemyActor& enemy) {
    return enemy.MonsterInfo.mG_ACTION_INFO.mIndex != Destroyed;
}

// What each item asks for. The order of the questions is the order of the answers that players know.

bool CanSummonCatapult() {
    namespace Rules = UtilitySetting;
    if (!Rules::Check_SiegeZone())
        return Refuse(10479);
    if (Rules::Get_SiegeWarState() != Rules::SiegeWar)
        return Refuse(10480);
    if (Rules::Check_SiegeMasterGuild())
        return Refuse(11989);
    // Either side may summon a catapult, but only through its guild master; attacking the castle
    // below asks for a deputy of the attacking guild.
    if (!Rules::Check_SiegeDefenseRelatedGuild() && !Rules::Check_SiegeAttackRelatedGuild())
        return Refuse(10485);
    if (Rules::GET_CURRENT_AVATAR().mGuildMemberRole != GuildMaster)
        return Refuse(10486);
    if (!Rules::Check_SiegeSummonCatapult())
        return Refuse(10487);
    return !Rules::IsRidingAnimal() || Refuse(10182);
}

// The place is worked out before the call, but its message comes only after zone, war, guild and
// role have passed.
bool CanAttackCastle(bool inPlace, int32_t outOfPlace) {
    namespace Rules = UtilitySetting;
    if (!Rules::Check_SiegeZone())
        return Refuse(10479);
    if (Rules::Get_SiegeWarState() != Rules::SiegeWar)
        return Refuse(10480);
    if (!Rules::Check_SiegeAttackGuild())
        return Refuse(10481);
    if (Rules::GET_CURRENT_AVATAR().mGuildMemberRole != GuildDeputy)
        return Refuse(10482);
    if (!inPlace)
        return Refuse(outOfPlace);
    return !Rules::IsRidingAnimal() || Refuse(10182);
}

bool DoorStandsNear() {
    constexpr float nearSquared = 5000;
    // Needs an own player. The caller asks only after Check_SiegeSummonRam was true, which it
    // cannot be without one.
    const Vec3 own = InGameManager::OwnPlayer()->GetCoord1();
    return AnyMonster([&](const EnemyActor& enemy) {
        // Squared, so the door may be up to about 70.7 units away.
        return enemy.Check_Door() && Stands(enemy) && DistanceSquared(enemy.GetCoord1(), own) <= nearSquared;
    });
}

} // namespace

bool UtilitySetting::Check_ShowHP(const EnemyActor&) {
    return !Check_SiegeZone();
}

bool UtilitySetting::Check_InPrison() {
    // From x 17 and z 129 to x 43 and z 156: a character at x 30, z 140 is inside.
    return Check_SiegeZone() && Check_SiegeInRange(std::array<float, 4>{17, 129, 43, 156});
}

bool UtilitySetting::Check_SiegeInRange(std::span<const float> points) {
    const Ref<PlayerActor> own = InGameManager::OwnPlayer();
    // Too few bounds or no own character count as outside.
    if (points.size() < 4 || !own)
        return false;
    const Vec3 place = own->GetCoord1();
    // The edges belong to the area; height plays no part.
    return place.x >= points[0] && place.z >= points[1] && place.x <= points[2] && place.z <= points[3];
}

bool UtilitySetting::Check_SiegeSummonCatapult() {
    return Check_SiegeInRange(siegeCatapultPos);
}

bool UtilitySetting::Check_SiegeSummonRam() {
    return Check_SiegeInRange(siegeRamPos0) || Check_SiegeInRange(siegeRamPos1) || Check_SiegeInRange(siegeRamPos2);
}

bool UtilitySetting::Check_SiegeCanFix() {
    const Castle* castle = CastleAt(Global().mZONE_NUMBER);
    if (!Check_SiegeZone() || !castle)
        return false;
    int32_t gates = 0, walls = 0, doors = 0;
    // The search stops at the first damaged piece, which leaves the counts incomplete. That does
    // no harm: they are read only when nothing was damaged, and then every monster has been
    // counted.
    const bool damaged = AnyMonster([&](const EnemyActor& enemy) {
        const int32_t kind = enemy.MonsterInfo.mIndex;
        const bool gate = kind == castle->gate, wall = kind == castle->wall;
        // The doors' kinds are consecutive numbers, beginning with firstDoor.
        const bool door = Between(kind, castle->firstDoor, castle->firstDoor + Castle::Doors - 1);
        gates += gate;
        walls += wall;
        doors += door;
        const Array<int32_t>& life = enemy.MonsterInfo.mLifeInfo;
        return (gate || wall || door) && life[0] != life[1];
    });
    // Pieces that are gone from the pool show no damage, so they are noticed by their number:
    // fewer than 2 walls, 3 gates or Castle::Doors doors.
    return damaged || walls < 2 || gates < 3 || doors < Castle::Doors;
}

bool UtilitySetting::CheckCanUseInventoryItem(int32_t itemIndex) {
    switch (itemIndex) {
    case 1533:
    case 1534:
    case 1535:
    case 1556:
        return CanSummonCatapult();
    case 1536:
        return CanAttackCastle(Check_SiegeSummonCatapult(), 10483) &&
               AnyMonster([](const EnemyActor& enemy) { return enemy.Check_Wall() && Stands(enemy); });
    case 1537:
        return CanAttackCastle(Check_SiegeSummonRam(), 10484) && DoorStandsNear();
    }
    return false;
}
