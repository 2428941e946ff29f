#include "actors/monster/EnemyActor.h"
#include "actors/player/PlayerActor.h"
#include "core/S01_GLOBAL_OBJECT.h"
#include "core/VDStringTable.h"
#include "net/S02_NETWORK_OBJECT.h"
#include "records/G_OBJECT_FOR_MONSTER.h"
#include "rules/CastleSiege.h"
#include "world/InGameManager.h"

using namespace engine;

// What a castle's defenders hear of its gates, doors and walls, which are monsters.

namespace {

/// What a report of its life means: it fell below a quarter, is gone, or is whole again.
enum LifeState : int32_t { NothingNew, ThreeQuarters, Half, OneQuarter, Gone, Whole };

/// Buildings of the same kind, one a castle, and what is said of them.
struct Building {
    int32_t numbers[3];
    int32_t damaged, destroyed; // texts
};
constexpr Building Buildings[] = {
    {{382, 387, 392}, 10209_text, 10210_text}, {{383, 388, 393}, 10211_text, 10212_text},
    {{384, 389, 394}, 10213_text, 10214_text}, {{385, 390, 395}, 10215_text, 10216_text},
    {{397, 398, 399}, 10217_text, 10218_text},
};
constexpr int32_t FirstGate = 373, LastGate = 375, FirstWall = 397, LastWall = 399;

/// Gates are told apart by where they stand.
int32_t GateText(const Vec3& place, bool destroyed) {
    constexpr int32_t texts[] = {10201_text, 10202_text, 10203_text, 10204_text,
                                 10205_text, 10206_text, 10207_text, 10208_text};
    return texts[(place.z > 50 ? 0 : 2) + (place.x > 0 ? 0 : 1) + (destroyed ? 4 : 0)];
}

int32_t TextFor(const G_OBJECT_FOR_MONSTER& monster, int32_t state) {
    const int32_t number = monster.mIndex;
    if (state == Whole)
        return 0;
    if (number >= FirstGate && number <= LastGate)
        return GateText(monster.mG_ACTION_INFO.Place(), state == Gone);
    for (const Building& building : Buildings)
        if (std::ranges::count(building.numbers, number) > 0)
            return state == Gone ? building.destroyed : building.damaged;
    return 0;
}

/// The top of a wall, on the side of x on which it stands.
bool IsOnWall(const Vec3& place, float side) {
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
    const int32_t number = monster.mIndex, state = Get_ShowLifeMessageState(monster, presentLifeSize);
    if (state == NothingNew)
        return;
    if (state == Gone && number >= FirstWall && number <= LastWall)
        progressInDestroySiegeWall(enemyactor);
    const bool wasWhole = monster.mLifeInfo[1] == monster.mLifeInfo[0];
    if (number >= 382 && number <= 399 && (state == Half || wasWhole))
        enemyactor->SetEnemyMesh(state == Half);
    if (const int32_t text = TextFor(monster, state); text != 0 && UtilitySetting::Check_SiegeDefenseRelatedGuild())
        Global().SHOW_BROADCAST_MESSAGE_BY_STRING_POPUP(6, VDStringTable::Get(text));
}

void InGameManager::progressInDestroySiegeWall(const Ref<EnemyActor>& enemy) {
    constexpr int32_t defenderFalls = 9, attackerFalls = 10;
    const Ref<PlayerActor> own = OwnPlayer();
    if (!own || !IsOnWall(own->GetCoord1(), enemy->GetCoord1().x))
        return;
    const int32_t zone = Global().mZONE_NUMBER;
    Network().T_ZONE_1(UtilitySetting::Check_SiegeDefenseRelatedGuild(zone) ? defenderFalls : attackerFalls, zone, 0);
}
