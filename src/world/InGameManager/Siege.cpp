/*
 * Turns a change in the life of a castle gate, door or wall into what players see and hear.
 * CheckShowLifeMessage compares the life stored in the monster with the new one, lets
 * Get_ShowLifeMessageState name the change, and shows a text to those on the defending side. A
 * fallen wall also asks the server to move the own player if he stands on top of it. The monster
 * must still hold its former life when CheckShowLifeMessage is called, or no change can be seen.
 */
#include "actors/monster/EnemyActor.h"
#include "actors/player/PlayerActor.h"
#include "core/S01_GLOBAL_OBJECT.h"
#include "core/VDStringTable.h"
#include "core/ZoneMove.h"
#include "net/S02_NETWORK_OBJECT.h"
#include "records/G_OBJECT_FOR_MONSTER.h"
#include "rules/CastleSiege.h"
#include "world/InGameManager.h"

using namespace engine;

// What a castle's defenders hear of its gates, doors and walls, which are monsters.

namespace {

/// What a report of its life means: it fell below a quarter, is gone, or is whole again.
enum LifeState : int32_t { NothingNew, ThreeQuarters, Half, OneQuarter, Gone, Whole };

struct Texts {
    int32_t damaged, destroyed;
    int32_t For(int32_t state) const { return state == Gone ? destroyed : damaged; }
};
constexpr Texts OfDoors[Castle::Doors] = {
    {10209_text, 10210_text}, {10211_text, 10212_text}, {10213_text, 10214_text}, {10215_text, 10216_text}};
constexpr Texts OfWalls{10217_text, 10218_text};

/// Gates are told apart by where they stand.
int32_t GateText(const Vec3& place, bool destroyed) {
    constexpr int32_t texts[] = {10201_text, 10202_text, 10203_text, 10204_text,
                                 10205_text, 10206_text, 10207_text, 10208_text};
    // Adds up the place in the table: 2 for z up to 50, 1 for x up to 0, 4 for destroyed. A
    // destroyed gate at x -5, z 20 gives 2 + 1 + 4 = 7, the last text.
    return texts[(place.z > 50 ? 0 : 2) + (place.x > 0 ? 0 : 1) + (destroyed ? 4 : 0)];
}

int32_t TextFor(const G_OBJECT_FOR_MONSTER& monster, int32_t state) {
    const int32_t number = monster.mIndex;
    if (state == Whole)
        return 0;
    if (UtilitySetting::IsCastleGate(number))
        return GateText(monster.mG_ACTION_INFO.Place(), state == Gone);
    if (UtilitySetting::IsCastleWall(number))
        return OfWalls.For(state);
    // A negative number means no castle door. Others index OfDoors directly, so they must stay
    // below Castle::Doors.
    const int32_t door = UtilitySetting::CastleDoorNumber(number);
    return door >= 0 ? OfDoors[door].For(state) : 0;
}

/// The top of a wall, on the side of x on which it stands.
bool IsOnWall(const Vec3& place, float side) {
    // Mirrors x for walls on the negative side, so one range serves both: with side -30, a place
    // at x -25 gives 25 and lies within it. Side 0 belongs to neither wall.
    const float along = side > 0 ? place.x : -place.x;
    return side != 0 && along >= 23 && along <= 38.4f && place.z >= -92 && place.z <= -83.75f;
}

} // namespace

int32_t InGameManager::Get_ShowLifeMessageState(const G_OBJECT_FOR_MONSTER& prevMonster,
                                                int32_t presentLifeSize) const {
    const int32_t most = prevMonster.mLifeInfo[0];
    if (most <= 0)
        return NothingNew;
    if (presentLifeSize == most)
        return Whole;
    // Life is counted in quarters. With 1000 at most, a fall from 600 to 500 goes from 2.4 to 2.0;
    // mark 2 is the first that 2.4 exceeds, so the result is Gone - 2, which is Half. A next hit
    // from exactly 500 no longer exceeds mark 2, so Half is not reported twice. The arithmetic
    // relies on the order of LifeState.
    const float before = float(prevMonster.mLifeInfo[1]) / float(most) * 4;
    const float now = float(presentLifeSize) / float(most) * 4;
    for (int32_t quarters = 3; quarters >= 0; --quarters)
        if (before > float(quarters))
            return now <= float(quarters) ? Gone - quarters : NothingNew;
    return NothingNew;
}

void InGameManager::CheckShowLifeMessage(const Ref<EnemyActor>& enemyactor, int32_t presentLifeSize) {
    if (!UtilitySetting::Check_SiegeZone() || !enemyactor)
        return;
    const G_OBJECT_FOR_MONSTER& monster = enemyactor->MonsterInfo;
    const int32_t state = Get_ShowLifeMessageState(monster, presentLifeSize);
    if (state == NothingNew)
        return;
    if (state == Gone && enemyactor->Check_Wall())
        progressInDestroySiegeWall(enemyactor);
    const bool wasWhole = monster.mLifeInfo[1] == monster.mLifeInfo[0];
    if ((enemyactor->Check_Door() || enemyactor->Check_Wall()) && (state == Half || wasWhole))
        enemyactor->SetEnemyMesh(state == Half);
    if (const int32_t text = TextFor(monster, state); text != 0 && UtilitySetting::Check_SiegeDefenseRelatedGuild())
        Global().SHOW_BROADCAST_MESSAGE_BY_STRING_POPUP(6, VDStringTable::Get(text));
}

void InGameManager::progressInDestroySiegeWall(const Ref<EnemyActor>& enemy) {
    const Ref<PlayerActor> own = OwnPlayer();
    // The wall's own x tells which side fell; a player on the opposite wall is left where he is.
    if (!own || !IsOnWall(own->GetCoord1(), enemy->GetCoord1().x))
        return;
    const int32_t zone = Global().mZONE_NUMBER;
    const bool defends = UtilitySetting::Check_SiegeDefenseRelatedGuild(zone);
    // The move leads into the same zone; which kind is asked for depends on the side the player's
    // guild takes.
    Network().T_ZONE_1(defends ? ZoneMove::AsDefender : ZoneMove::AsAttacker, zone, 0);
}
