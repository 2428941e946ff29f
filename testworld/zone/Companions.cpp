/*
 * Keeps the worn pet and the soul animal: what they learn, how hungry the animal is, and whether
 * it is out. What they gain by food, by victories or by script ends in Grow, which raises the
 * record, tells everybody through TellGrowth and lets a grown animal evolve. Satiety is kept in
 * the animal's mImproveSafeDate; a timer lowers it and sends the animal away at 0. The character
 * holds the record, and zone.own the look that has to follow it.
 */
#include "testworld/zone/Companions.h"

#include "data/S03_DATA_OBJECT.h"
#include "rules/CompanionRules.h"
#include "rules/RidingAnimals.h"
#include "testworld/zone/Bag.h"
#include "testworld/zone/Growth.h"
#include "testworld/zone/Things.h"
#include "testworld/zone/Upgrades.h"
#include "testworld/zone/Wearing.h"
#include "testworld/zone/Zone.h"

namespace testworld {
namespace {

constexpr int32_t Pet = 0, Animal = 7, Done = 0, Refused = 1;
constexpr int32_t Full = UtilitySetting::SOUL_ANIMAL_MAX_HUNGRY;

/// Everybody sees how it has grown.
void TellGrowth(Zone& zone, int32_t slot) {
    const ITEM_FACTOR& companion = WornIn(zone.character, slot);
    zone.own.mEquipInfo[slot].Assign(companion);
    if (slot == Pet) {
        constexpr int32_t changed = 1;
        zone.Tell(Wears, changed, Pet, companion); // the player's own record
        zone.Tell(PetGrows, PlayerSort, Zone::OwnIndex, Zone::OwnNumber, companion.mExperience);
    } else {
        zone.Tell(AnimalGrows, PlayerSort, Zone::OwnIndex, Zone::OwnNumber, companion.mImprove,
                  companion.mImproveSafeDate, companion.mExperience);
    }
}

/// How much it can still learn before it is grown, or before its next stage.
int32_t StageOf(const ITEM_FACTOR& companion, int32_t slot) {
    // A pet has one span for its kind; an animal has one for each mImprove.
    return slot == Pet ? Data().GetMaxPetExperience(companion.mIndex)
                       : Data().GetMaxAnimalExperience(companion.mIndex, companion.mImprove);
}

/// A grown one becomes another, which has to be called anew: it may carry its owner.
void Evolve(Zone& zone) {
    constexpr int32_t evolved = -1;
    ITEM_FACTOR& animal = WornIn(zone.character, Animal);
    const int32_t next = Data().GET_UPGRADE_NEXT_INDEX_WITH_ITEM_DATA(animal.mIndex);
    // Without a next kind, or below 100 of total growth, it stays as it is.
    if (next <= 0 || Data().GetAnimalTotalGrowth(animal.mIndex, animal.mExperience, animal.mImprove) < 100)
        return;
    SendAnimalAway(zone);
    animal.mIndex = next;
    animal.mImprove = animal.mExperience = 0;
    zone.own.mEquipInfo[Animal].Assign(animal);
    zone.Tell(AnimalEvolves, evolved, animal);
}

void Grow(Zone& zone, int32_t slot, int64_t gain) {
    ITEM_FACTOR& companion = WornIn(zone.character, slot);
    if (companion.mIndex == 0)
        return;
    // Summed in 64 bits, as two large int32 values could overflow.
    int64_t experience = companion.mExperience + gain;
    const auto grows = [&] { return Data().GetMaxAnimalExperience(companion.mIndex, companion.mImprove + 1) > 0; };
    // One gain can cross several stages. With stages of 100 and 150, 90 + 180 = 270 leaves 170
    // after the first and 20 after the second, and mImprove is up by 2. StageOf is asked anew each
    // time, since it depends on mImprove. Where no further stage exists, the loop ends.
    while (slot == Animal && experience >= StageOf(companion, slot) && grows()) {
        experience -= StageOf(companion, slot);
        ++companion.mImprove;
    }
    // What exceeds the last stage, or a pet's span, is lost, and the value fits into int32 again.
    companion.mExperience = int32_t(std::min<int64_t>(experience, StageOf(companion, slot)));
    TellGrowth(zone, slot);
    if (slot == Animal)
        Evolve(zone);
}

void SetSummoned(Zone& zone, int32_t state) {
    // One is the record that Greet starts from, the other what Accompany and Summon read; they
    // must agree.
    zone.character.mAnimalSummonState = zone.own.mAnimalSummonState = state;
    zone.Tell(AnimalSummoned, PlayerSort, Zone::OwnIndex, Zone::OwnNumber, state);
}

/// It gets hungry on the way, and goes when it has nothing left.
void Accompany(Zone& zone) {
    // Full / 360 every 10 seconds empties a full animal in 3600 seconds, an hour, if 360 divides
    // Full evenly.
    constexpr int32_t every = 10, appetite = Full / 360;
    zone.In(every, Accompany);
    if (zone.own.mAnimalSummonState == 0)
        return;
    int32_t& satiety = WornIn(zone.character, Animal).mImproveSafeDate;
    satiety = std::max(satiety - appetite, 0);
    TellGrowth(zone, Animal);
    if (satiety == 0)
        SetSummoned(zone, 0);
}

void Summon(Zone& zone, const Request& request) {
    enum State : int32_t { Dismissed, Follows, WarHorse };
    const int32_t state = request.At<int32_t>(4);
    const ITEM_FACTOR& animal = WornIn(zone.character, Animal);
    const bool ready = animal.mIndex != 0 && animal.mImproveSafeDate > 0 && zone.own.mLifeInfo[1] > 0;
    // Sending it away is always allowed; calling it needs a worn animal that is not starved, and a
    // player who has not fallen.
    const bool allowed = state == Dismissed || (ready && (state == Follows || state == WarHorse));
    if (allowed && state != zone.own.mAnimalSummonState)
        SetSummoned(zone, state);
    zone.Tell(AnimalSummonAnswered, allowed ? Done : Refused, state);
}

/// What it learns by taking these in; 0 when it learns nothing by one of them.
int32_t GainFrom(const Zone& zone, const std::vector<int32_t>& foods, const ITEM_FACTOR& eater) {
    int32_t gained = 0;
    for (const int32_t food : foods) {
        // What was gained so far goes in, so that each food is judged after those before it.
        const int32_t gain = CompanionRules::GainFrom(zone.character.mInventoryInfo[food], eater, gained);
        if (gain <= 0)
            return 0;
        gained += gain;
    }
    return gained;
}

/// Other companions are taken in, each for a price.
void Feed(Zone& zone, const Request& request) {
    constexpr int32_t fed = 1, refused = 0, firstFood = 12;
    const int32_t slot = request.At<int32_t>(4);
    std::vector<int32_t> foods;
    // The slots of the food fill the rest of the request: a size of 28 gives the places 12, 16, 20
    // and 24. Slots with nothing in them are left out.
    for (int place = firstFood; place < request.kind.size; place += 4)
        if (const int32_t food = request.At<int32_t>(place); AmountIn(zone, food) > 0)
            foods.push_back(food);
    const bool eats = (slot == Pet || slot == Animal) && WornIn(zone.character, slot).mIndex != 0;
    const int32_t gained = eats ? GainFrom(zone, foods, WornIn(zone.character, slot)) : 0;
    // Pay comes last, so a meal that teaches nothing costs nothing. One useless food makes gained
    // 0 and refuses the whole meal.
    const bool allowed = gained > 0 && Pay(zone, int32_t(foods.size()) * CompanionRules::PriceToConsume);
    if (allowed) {
        for (const int32_t food : foods)
            TakeFrom(zone, food);
        Grow(zone, slot, gained);
    }
    zone.Tell(CompanionFed, allowed ? fed : refused, slot, int32_t(0), zone.character.mInventorySilverMoney,
              allowed ? WornIn(zone.character, slot) : Fresh<ITEM_FACTOR>());
}

void FetchThing(Zone& zone, const Request& request) {
    if (request.At<int32_t>(4) == ItemSort && zone.own.mAnimalSummonState != 0)
        PickUp(zone, request.At<int32_t>(8));
}

void Greet(Zone& zone) {
    // An animal that the record shows as summoned is out here, too.
    zone.own.mAnimalSummonState = zone.character.mAnimalSummonState;
    zone.In(10, Accompany);
}

/// To so many percent of its whole growth.
void GrowByScript(Zone& zone, const app::Arguments& with) {
    const int32_t slot = with.Choice(0) == 0 ? Pet : Animal;
    ITEM_FACTOR& companion = WornIn(zone.character, slot);
    // Grow adds to what is there, so both counters start anew, the animal's at stage 1.
    companion.mExperience = 0;
    companion.mImprove = slot == Animal ? 1 : 0;
    const int32_t grown = slot == Pet ? StageOf(companion, slot) : Data().GetMaxTotalAnimalExperience(companion.mIndex);
    // 50 percent of 800 gives 400, which Grow spreads over the stages; more than 100 counts as
    // 100.
    Grow(zone, slot, int64_t(grown * std::min(with.Number(1), 100.) / 100));
    Refresh(zone);
}

/// The animal comes without being asked; 2 as a war horse, 0 sends it away.
void SummonByScript(Zone& zone, const app::Arguments& with) {
    SetSummoned(zone, int32_t(with.Number(0)));
}

} // namespace

const Topic Companions{
    .answers = {{88, Summon}, {90, FetchThing}, {109, Feed}},
    .commands = {{"grow pet|animal PERCENT", GrowByScript, "lets the worn companion grow so far"},
                 {"summon 0|1|2", SummonByScript, "sends the soul animal away, calls it, or mounts it"}},
    .greet = Greet};

void GrowCompanions(Zone& zone, int32_t petGain, int32_t animalGain) {
    Grow(zone, Pet, petGain);
    // An animal that was sent away learns nothing; a missing pet is passed over in Grow.
    if (zone.own.mAnimalSummonState != 0)
        Grow(zone, Animal, animalGain);
}

void SendAnimalAway(Zone& zone) {
    if (zone.character.mAnimalSummonState != 0)
        SetSummoned(zone, 0);
}

bool FeedCompanions(Zone& zone, int32_t growth) {
    const ITEM_FACTOR& pet = WornIn(zone.character, Pet);
    ITEM_FACTOR& animal = WornIn(zone.character, Animal);
    const bool petGrows = growth > 0 && pet.mIndex != 0 && pet.mExperience < StageOf(pet, Pet),
               animalIsHungry = animal.mIndex != 0 && animal.mImproveSafeDate < Full;
    if (!petGrows && !animalIsHungry)
        return false;
    if (animalIsHungry)
        animal.mImproveSafeDate = Full;
    Grow(zone, Pet, growth);
    // A gain of 0 teaches nothing, but makes Grow tell everybody the new satiety.
    Grow(zone, Animal, 0);
    return true;
}

} // namespace testworld
