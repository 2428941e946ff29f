#include "testworld/zone/Fights.h"

#include "data/MONSTER_DATA.h"
#include "data/S03_DATA_OBJECT.h"
#include "testworld/zone/Monsters.h"
#include "testworld/zone/Things.h"
#include "testworld/zone/Zone.h"

#include <cmath>

namespace testworld {
namespace {

enum HitKind : int32_t { Missed, Normal, Critical };

struct Side {
    int32_t sort, index;
};
constexpr Side Own{PlayerSort, Zone::OwnIndex};

/// What decides about a blow.
struct Blow {
    int32_t power = 0, success = 0, critical = 0; // of the one
    int32_t defense = 0, block = 0;               // of the other
};

/// Its kind, and the damage.
std::pair<HitKind, int32_t> Roll(Zone& zone, const Blow& blow) {
    const auto percent = [&](int32_t chance) { return int32_t(zone.chance() % 100) < chance; };
    const int32_t hits = 60 + 40 * blow.success / std::max(blow.success + blow.block, 1);
    if (!percent(hits))
        return {Missed, 0};
    const int32_t damage = std::max(blow.power * int32_t(90 + zone.chance() % 21) / 100 - blow.defense / 2, 1);
    return percent(blow.critical) ? std::pair(Critical, damage * 2) : std::pair(Normal, damage);
}

void TellHit(Zone& zone, Side target, HitKind kind, Side attacker, int32_t action, int32_t damage) {
    zone.Tell(HitLands, target.sort, target.index, NumberOf(target.index), kind, attacker.sort, attacker.index,
              NumberOf(attacker.index), action, damage);
}

void HitMonster(Zone& zone, Monster& monster, int32_t action) {
    const S03_DATA_OBJECT& data = Data();
    const MONSTER_DATA& other = data.mMONSTER_INFO.Get(monster.seen.mIndex);
    const auto [kind, damage] =
        Roll(zone, {.power = data.GET_ATTACK_POWER_WITH_MY_CHARACTER(zone.character, zone.own),
                    .success = data.GET_ATTACK_SUCCESS_WITH_MY_CHARACTER(zone.character, zone.own),
                    .critical = data.GET_CRITICAL_WITH_MY_CHARACTER(zone.character, zone.own) / 10,
                    .defense = other.mDefensePower,
                    .block = other.mAttackBlock});
    TellHit(zone, {MonsterSort, monster.index}, kind, Own, action, damage);
    Hurt(zone, monster, damage);
    if (kind == Critical && monster.Life() > 0)
        ThrowBack(zone, monster);
}

void Hit(Zone& zone, const Request& request) {
    enum State : int32_t { Deals = 1, Takes };
    const int32_t state = request.At<int32_t>(4), sort = request.At<int32_t>(20), index = request.At<int32_t>(24);
    const int32_t action = request.At<int32_t>(32);
    if (state == Deals && sort == ItemSort)
        return PickUp(zone, index);
    Monster* monster = sort == MonsterSort ? FindMonster(zone, index) : nullptr;
    if (!monster || zone.own.mLifeInfo[1] <= 0)
        return;
    if (state == Deals)
        HitMonster(zone, *monster, action);
    else if (state == Takes && Shoots(*monster))
        HurtPlayer(zone, *monster, action);
}

} // namespace

const Topic Fighting{.answers = {{10, Hit}}};

void TellLife(Zone& zone, int32_t sort, int32_t index, const engine::Array<int32_t>& life) {
    zone.Tell(LifeIs, sort, index, NumberOf(index), life);
}

float Reach(const Monster& monster) {
    const MONSTER_DATA& kind = Data().mMONSTER_INFO.Get(monster.seen.mIndex);
    return float(kind.mRadiusInfo[0]) / 10 + float(kind.mSizeInfo[0]) / 20;
}

bool CanReach(const Zone& zone, const Monster& monster) {
    const Spot there = PlaceOf(zone, monster), player = PlaceOf(zone.own);
    return std::hypot(there.x - player.x, there.z - player.z) <= Reach(monster);
}

bool Shoots(const Monster& monster) {
    const int32_t kind = Data().GetMonsterAttackType(monster.seen.mIndex);
    return kind == 3 || kind == 4;
}

void HurtPlayer(Zone& zone, const Monster& monster, int32_t action) {
    const S03_DATA_OBJECT& data = Data();
    const MONSTER_DATA& other = data.mMONSTER_INFO.Get(monster.seen.mIndex);
    const auto [kind, damage] =
        Roll(zone, {.power = other.mAttackPower,
                    .success = other.mAttackSuccess,
                    .critical = other.mCritical,
                    .defense = data.GET_DEFENSE_POWER_WITH_MY_CHARACTER(zone.character, zone.own),
                    .block = data.GET_ATTACK_BLOCK_WITH_MY_CHARACTER(zone.character, zone.own)});
    TellHit(zone, Own, kind, {MonsterSort, monster.index}, action, damage);
    zone.own.mLifeInfo[1] = std::max(zone.own.mLifeInfo[1] - damage, 1);
    TellLife(zone, PlayerSort, Zone::OwnIndex, zone.own.mLifeInfo);
}

} // namespace testworld
