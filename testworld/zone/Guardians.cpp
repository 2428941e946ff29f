/*
 * Puts bosses and towers on their places, notices when they fall and brings them back after a
 * time. Greet runs when the player arrives and starts Tick, which looks at each guardian of the
 * current zone once a second. The table of guardians is constant; what changes lies in
 * zone.guardians, matched to it by position, and outlasts the player's travels.
 */
#include "testworld/zone/Guardians.h"

#include "data/S03_DATA_OBJECT.h"
#include "rules/RaidZones.h"
#include "testworld/zone/Zone.h"

#include <span>

namespace testworld {
namespace {

constexpr double Minute = 60;

// The client marks these places, and counts the damage that is done in each.
constexpr Spot OnPlain[] = {{138, 392}, {8.1f, 414.2f}}, OnShore[] = {{0, 20}}, OnWinterIsle[] = {{-20.9f, -59.3f}};
constexpr Spot NorthOfGate[] = {{-461, 18}}, SouthOfGate[] = {{-461, -18}};

struct Guardian {
    int32_t zone;
    int32_t first, last; // kinds, which come in turn
    std::span<const Spot> spots;
    double away;
    // It also sorts the two sorts: Put summons those that have a message and erects those that
    // have none.
    Told damage = {}; // the message that tells what the player has done to it; none for towers
};
// The position of a row is also the place of its state, so rows that are moved would take over one
// another's falls and times.
constexpr Guardian Guardians[] = {{22, 633, 633, OnPlain, 10 * Minute, DamageOnPlainIs},
                                  {44, 630, 630, OnShore, 10 * Minute, DamageOnShoreIs},
                                  {77, 716, 721, OnWinterIsle, 10 * Minute, DamageOnWinterIsleIs},
                                  {100, 373, 373, NorthOfGate, 5 * Minute},
                                  {100, 373, 373, SouthOfGate, 5 * Minute}};

GuardianState& StateOf(Zone& zone, const Guardian& guardian) {
    // The place is found from the address, so the guardian must be the element of the table itself
    // and never a copy. Greet has to have sized the states before.
    return zone.guardians[size_t(&guardian - Guardians)];
}

void Put(Zone& zone, const Guardian& guardian) {
    GuardianState& now = StateOf(zone, guardian);
    // Kinds 716 to 721 are six: no falls gives 716, five give 721, and six begin again with 716.
    // Spots take turns in the same way.
    const int32_t kind = guardian.first + now.falls % (guardian.last - guardian.first + 1);
    const Spot spot = guardian.spots[size_t(now.falls) % guardian.spots.size()];
    now.index = (guardian.damage != 0 ? Summon(zone, kind, spot) : Erect(zone, kind, spot)).index;
    now.damage = 0;
}

int32_t AreaOf(const Zone& zone, Spot spot) {
    const engine::Vec3 place(spot.x, 0, spot.z);
    const engine::Fixed<engine::Vec3, 6>* points = Data().GetRaidBossPos(zone.number);
    return points ? UtilitySetting::GetFieldRaidArea(place, *points) : UtilitySetting::GetXmasRaidArea(place);
}

void TellDamage(Zone& zone, const Guardian& guardian, const Monster& boss) {
    const int32_t damage = boss.seen.mLifeInfo[0] - boss.Life();
    // The exchange stores the new damage and hands back the old, so a message goes out only when
    // the number has changed. For towers the first test fails and nothing is stored.
    if (guardian.damage != 0 && damage != std::exchange(StateOf(zone, guardian).damage, damage))
        zone.Tell(guardian.damage, AreaOf(zone, boss.home), damage, NumberOf(boss.index));
}

void Watch(Zone& zone, const Guardian& guardian) {
    GuardianState& now = StateOf(zone, guardian);
    if (const Monster* standing = now.index != 0 ? FindMonster(zone, now.index) : nullptr)
        return TellDamage(zone, guardian, *standing);
    // An index that no longer finds a monster means that it fell. Clearing it here counts each
    // fall once; with 600 seconds away, a fall noticed at 1000 lets it return from 1600 on.
    if (std::exchange(now.index, 0) != 0) {
        ++now.falls;
        now.returns = zone.now + guardian.away;
    }
    // The time starts at 0, so a guardian that has not fallen yet is put on the first look.
    if (zone.now >= now.returns)
        Put(zone, guardian);
}

void Tick(Zone& zone) {
    for (const Guardian& guardian : Guardians)
        if (guardian.zone == zone.number)
            Watch(zone, guardian);
    zone.In(1, Tick);
}

void Greet(Zone& zone) {
    // Falls and return times survive, since resizing to the same length keeps the entries. Only
    // the index is cleared, and because Watch is not involved, arriving again does not count as a
    // fall.
    zone.guardians.resize(std::size(Guardians));
    for (GuardianState& guardian : zone.guardians)
        guardian.index = 0;
    Tick(zone);
}

/// Those who stand fall, and those who are away return.
void ChangeByScript(Zone& zone, const app::Arguments&) {
    for (const Guardian& guardian : Guardians) {
        if (guardian.zone != zone.number)
            continue;
        GuardianState& now = StateOf(zone, guardian);
        if (Monster* standing = now.index != 0 ? FindMonster(zone, now.index) : nullptr)
            Hurt(zone, *standing, standing->Life());
        else
            now.returns = 0;
        // Looks at once instead of waiting for the next tick, so that the change by script takes
        // effect now.
        Watch(zone, guardian);
    }
}

} // namespace

const Topic Guarding{.commands = {{"guardians", ChangeByScript, "the bosses and towers of this place fall, or return"}},
                     .greet = Greet};

} // namespace testworld
