/*
 * Works out how far a soul animal has grown and what it adds to stats, from constant tables keyed
 * by item number. An item is looked up in Families for its experience limits, and in Percents or
 * FixedValues for a Gift, which Given turns into a number from the stage, the experience within it
 * and the satiety. The growth and gift code keeps no state, so its calls can come in any order. An
 * animal whose gifts grow needs a row in both kinds of table, since a growing gift without a
 * family comes out as 0.
 */
#include "core/E_ITEM_TYPE.h"
#include "data/S03_DATA_OBJECT.h"
#include "records/ITEM_FACTOR.h"
#include "rules/RidingAnimals.h"

#include <numeric>

namespace {

constexpr int32_t Million = 1000000;

/// Soul animals grow in three stages. Then they can become another animal, which grows no more.
struct Family {
    // Unused places of both item lists are 0, which is why the lookups refuse item numbers below
    // 1.
    int32_t animals[6];
    int32_t stages[3]; // the experience that ends each
    int32_t completed[6];

    // Sums the stages before the given one: in the first family Before(1) is 0 and Before(3) is
    // 200 million. The stage must be 1 to 4, where 4 takes in all three; callers check theirs with
    // IsStage first, since other numbers would run outside the array.
    int32_t Before(int32_t stage) const { return std::accumulate(stages, stages + (stage - 1), 0); }
    int32_t Total() const { return Before(4); }
};
// A row's total has to fit in int32_t; the largest here is 640 million.
constexpr Family Families[] = {
    {{2601, 2604, 2609, 2610}, {100 * Million, 100 * Million, 120 * Million}, {2611, 2614, 2619, 2620, 2625, 2626}},
    {{2602, 2603, 2605, 2606, 2607, 2608},
     {78 * Million, 78 * Million, 94 * Million},
     {2612, 2613, 2615, 2616, 2617, 2618}},
    {{2633}, {200 * Million, 200 * Million, 240 * Million}, {2634}},
};

// The second argument selects the list to search: animals that still grow or, with
// &Family::completed, what they became. Returns null for an item that is not in that list, and
// every caller tests for it.
const Family* FindFamily(int32_t item, int32_t (Family::*members)[6] = &Family::animals) {
    for (const Family& family : Families)
        if (item > 0 && std::ranges::count(family.*members, item) > 0)
            return &family;
    return nullptr;
}

// Guards the array indexes stage - 1 and stage used below.
bool IsStage(int32_t improve) {
    return improve >= 1 && improve <= 3;
}

// The experience counts from the start of the current stage, so the stages already behind are
// added. Item 2601 in stage 2 with 50 million: (50 + 100) / 320 * 100 = 46.875 percent.
template <class Real> Real TotalGrowth(int32_t item, int32_t experience, int32_t stage) {
    const Family* family = FindFamily(item);
    if (!family || experience < 0)
        return 0;
    if (experience >= family->Total())
        return 100;
    // A stage outside 1 to 3 adds nothing; the experience then counts alone.
    const int32_t before = IsStage(stage) ? family->Before(stage) : 0;
    return (Real(experience) + Real(before)) / Real(family->Total()) * 100;
}

/// What an animal adds to a stat: at its birth and at the end of each stage, or the same all its life.
struct Gift {
    // Index 0 is the value at birth, 1 to 3 the value at the end of that stage. If grows is false,
    // only index 0 is read.
    float ends[4];
    bool grows = true;
};
constexpr Gift Always(float value) {
    return {{value}, false};
}
// None is a real gift of 0, while Never marks a fixed value that does not exist and comes out as
// -1. They are also the fallbacks for items without a row: None for percents, Never for fixed
// values.
constexpr Gift None = Always(0), Never = Always(-1);
constexpr Gift Small{{0, 3, 5, 7}}, Large{{0, 5, 10, 15}}, Great{{0, 6, 12, 20}};                    // percent
constexpr Gift To1500{{0, 500, 1000, 1500}}, To1000{{0, 333, 666, 1000}}, By166{{0, 166, 332, 500}}; // points
constexpr Gift To300{{0, 100, 200, 300}}, By150{{0, 150, 300, 500}};

struct PercentGifts {
    // Rows are filled by position, so the order of these members is the order of the table's
    // columns; moving one would silently shift gifts to other stats.
    int32_t animals[3];
    Gift life, mana, attack, defense, success, block, elementAttack, elementDefense;
};
constexpr Gift All7 = Always(7), All15 = Always(15), All20 = Always(20);
// Rows with constant gifts belong to completed animals. A growing gift there would give 0, as
// FindFamily does not search the completed list by default.
constexpr PercentGifts Percents[] = {
    {{2601, 2609}, Large, None, Large, None, None, None, Large, None},
    {{2602}, None, None, Small, None, Small, None, Small, None},
    {{2603}, Small, Small, Small, None, None, None, None, None},
    {{2604, 2610}, Large, None, None, Large, None, None, None, Large},
    {{2605}, None, None, None, Small, None, Small, None, Small},
    {{2606}, Small, Small, None, Small, None, None, None, None},
    {{2607}, Small, Small, None, None, None, None, Small, None},
    {{2608}, Small, Small, None, None, None, None, None, Small},
    {{2633}, Great, None, Great, Great, None, None, Great, Great},
    {{2611, 2619, 2625}, All15, None, All15, None, None, None, All15, None},
    {{2614, 2620, 2626}, All15, None, None, All15, None, None, None, All15},
    {{2612}, None, None, All7, None, All7, None, All7, None},
    {{2613}, All7, All7, All7, None, None, None, None, None},
    {{2615}, None, None, None, All7, None, All7, None, All7},
    {{2616}, All7, All7, None, All7, None, None, None, None},
    {{2617}, All7, All7, None, None, None, None, All7, None},
    {{2618}, All7, All7, None, None, None, None, None, All7},
    {{2634}, All20, None, All20, All20, None, None, All20, All20},
};

struct FixedGifts {
    int32_t animals[3];
    Gift life, attack, defense, elementAttack, elementDefense;
};
// An item without a row, such as 2601, gets -1 for each of these stats.
constexpr FixedGifts FixedValues[] = {
    {{2609}, To1000, By150, Never, By166, Never},
    {{2610}, To1500, Never, To1000, Never, To300},
    {{2619, 2625}, Always(1000), Always(500), Never, Always(500), Never},
    {{2620, 2626}, Always(1500), Never, Always(1000), Never, Always(300)},
    {{2633}, To1000, By150, To1000, By150, By150},
    {{2634}, Always(1000), Always(500), Always(1000), Always(500), Always(500)},
};

// The member pointer lets one search serve both tables and all their columns. The result refers to
// a table row or to the fallback itself, so the fallback must outlive its use.
template <class Row, size_t count>
const Gift& FindGift(const Row (&rows)[count], Gift Row::*stat, int32_t item, const Gift& otherwise) {
    for (const Row& row : rows)
        if (item > 0 && std::ranges::count(row.animals, item) > 0)
            return row.*stat;
    return otherwise;
}

/// A hungry animal gives nothing.
float Given(const Gift& gift, int32_t item, int32_t stage, int32_t experience, int32_t satiety) {
    if (satiety < 1)
        return 0;
    // Constant gifts leave before the family lookup, which would not find a completed animal.
    if (!gift.grows)
        return gift.ends[0];
    const Family* family = FindFamily(item);
    if (!family || !IsStage(stage) || experience < 0)
        return 0;
    // Each stage starts from the value that the one before ended with, so the gift does not jump
    // between stages.
    const float low = gift.ends[stage - 1], high = gift.ends[stage];
    const int32_t end = family->stages[stage - 1];
    // A straight line between the two: Large in stage 2 at 25 of 100 million is 5 + (10 - 5) *
    // 0.25 = 6.25. Experience past the end is held at the high value.
    return experience >= end ? high : low + (high - low) * (float(experience) / float(end));
}

float Percent(Gift PercentGifts::*stat, int32_t item, int32_t stage, int32_t experience, int32_t satiety) {
    return Given(FindGift(Percents, stat, item, None), item, stage, experience, satiety);
}

float FixedValue(Gift FixedGifts::*stat, int32_t item, int32_t stage, int32_t experience, int32_t satiety) {
    const Gift& gift = FindGift(FixedValues, stat, item, Never);
    // The marker is tested before Given, which would turn it into 0 for a hungry animal. So -1
    // means that the animal has no such value, and 0 that it has one but gives nothing now.
    return gift.ends[0] < 0 ? -1 : Given(gift, item, stage, experience, satiety);
}

} // namespace

// Gives 0 for a completed or unknown animal and for a stage outside 1 to 3; GetAnimalGrowth relies
// on that 0 to avoid a division by it.
int32_t S03_DATA_OBJECT::GetMaxAnimalExperience(int32_t tItemIndex, int32_t tItemImprove) const {
    const Family* family = FindFamily(tItemIndex);
    return family && IsStage(tItemImprove) ? family->stages[tItemImprove - 1] : 0;
}

// Searches growing animals only: 320 million for 2601, but 0 for 2611.
int32_t S03_DATA_OBJECT::GetMaxTotalAnimalExperience(int32_t tItemIndex) const {
    const Family* family = FindFamily(tItemIndex);
    return family ? family->Total() : 0;
}

// The experience of the stages already finished: 156 million for item 2602 in stage 3.
int32_t S03_DATA_OBJECT::GetAnimalImproveModifier(int32_t itemIndex, int32_t improve) const {
    const Family* family = FindFamily(itemIndex);
    return family && IsStage(improve) ? family->Before(improve) : 0;
}

// A completed animal counts as its family's full total whatever its stage says, for example 250
// million for 2612. A growing one counts its finished stages, without the experience in the
// current one.
int32_t S03_DATA_OBJECT::GetAnimalConsumeImproveModifier(int32_t itemIndex, int32_t improve) const {
    const Family* family = FindFamily(itemIndex, &Family::completed);
    return family ? family->Total() : GetAnimalImproveModifier(itemIndex, improve);
}

// Percent of the current stage alone: 60 of 240 million in stage 3 of item 2633 gives 25.
float S03_DATA_OBJECT::GetAnimalGrowth(int32_t tItemIndex, int32_t tItemImprove, int32_t tItemExperience) const {
    const int32_t end = GetMaxAnimalExperience(tItemIndex, tItemImprove);
    if (tItemExperience < 1 || end < 1)
        return 0;
    return tItemExperience < end ? float(tItemExperience) / float(end) * 100 : 100;
}

// Here the experience comes before the stage, the reverse of GetAnimalGrowth; both are int32_t, so
// the compiler would not catch a swap.
float S03_DATA_OBJECT::GetAnimalTotalGrowth(int32_t tItemIndex, int32_t tItemExperience, int32_t tAnimalImrpove) const {
    return TotalGrowth<float>(tItemIndex, tItemExperience, tAnimalImrpove);
}

// A float keeps about seven digits and rounds experience in the hundreds of millions; a double
// holds it exactly.
double S03_DATA_OBJECT::GetAnimalTotalGrowthDouble(int32_t tItemIndex, int32_t tItemExperience,
                                                   int32_t tAnimalImrpove) const {
    return TotalGrowth<double>(tItemIndex, tItemExperience, tAnimalImrpove);
}

// This and the other percent methods differ only in the column they read. The last argument,
// tItemImproveSafeDate, is passed on as the animal's satiety, so below 1 the result is 0.
float S03_DATA_OBJECT::GetAnimalLifeUp(int32_t tItemIndex, int32_t tItemImprove, int32_t tItemExperience,
                                       int32_t tItemImproveSafeDate) const {
    return Percent(&PercentGifts::life, tItemIndex, tItemImprove, tItemExperience, tItemImproveSafeDate);
}

float S03_DATA_OBJECT::GetAnimalManaUp(int32_t tItemIndex, int32_t tItemImprove, int32_t tItemExperience,
                                       int32_t tItemImproveSafeDate) const {
    return Percent(&PercentGifts::mana, tItemIndex, tItemImprove, tItemExperience, tItemImproveSafeDate);
}

float S03_DATA_OBJECT::GetAnimalAttackPowerUp(int32_t tItemIndex, int32_t tItemImprove, int32_t tItemExperience,
                                              int32_t tItemImproveSafeDate) const {
    return Percent(&PercentGifts::attack, tItemIndex, tItemImprove, tItemExperience, tItemImproveSafeDate);
}

float S03_DATA_OBJECT::GetAnimalDefensePowerUp(int32_t tItemIndex, int32_t tItemImprove, int32_t tItemExperience,
                                               int32_t tItemImproveSafeDate) const {
    return Percent(&PercentGifts::defense, tItemIndex, tItemImprove, tItemExperience, tItemImproveSafeDate);
}

float S03_DATA_OBJECT::GetAnimalAttackSuccessUp(int32_t tItemIndex, int32_t tItemImprove, int32_t tItemExperience,
                                                int32_t tItemImproveSafeDate) const {
    return Percent(&PercentGifts::success, tItemIndex, tItemImprove, tItemExperience, tItemImproveSafeDate);
}

float S03_DATA_OBJECT::GetAnimalAttackBlockUp(int32_t tItemIndex, int32_t tItemImprove, int32_t tItemExperience,
                                              int32_t tItemImproveSafeDate) const {
    return Percent(&PercentGifts::block, tItemIndex, tItemImprove, tItemExperience, tItemImproveSafeDate);
}

float S03_DATA_OBJECT::GetAnimalElementAttackPowerUp(int32_t tItemIndex, int32_t tItemImprove, int32_t tItemExperience,
                                                     int32_t tItemImproveSafeDate) const {
    return Percent(&PercentGifts::elementAttack, tItemIndex, tItemImprove, tItemExperience, tItemImproveSafeDate);
}

float S03_DATA_OBJECT::GetAnimalElementDefensePowerUp(int32_t tItemIndex, int32_t tItemImprove, int32_t tItemExperience,
                                                      int32_t tItemImproveSafeDate) const {
    return Percent(&PercentGifts::elementDefense, tItemIndex, tItemImprove, tItemExperience, tItemImproveSafeDate);
}

// Points instead of percent, and callers must tell -1 from an amount. Item 2633 halfway through
// stage 2 gives 333 + 333 * 0.5 = 499.5.
float S03_DATA_OBJECT::GetAnimalLifeUpFixedValue(int32_t tItemIndex, int32_t tItemImprove, int32_t tItemExperience,
                                                 int32_t tItemImproveSafeDate) const {
    return FixedValue(&FixedGifts::life, tItemIndex, tItemImprove, tItemExperience, tItemImproveSafeDate);
}

float S03_DATA_OBJECT::GetAnimalAttackPowerUpFixedValue(int32_t tItemIndex, int32_t tItemImprove,
                                                        int32_t tItemExperience, int32_t tItemImproveSafeDate) const {
    return FixedValue(&FixedGifts::attack, tItemIndex, tItemImprove, tItemExperience, tItemImproveSafeDate);
}

// Item 2609 gets -1 here even when hungry, while a hungry 2610 gets 0.
float S03_DATA_OBJECT::GetAnimalDefensePowerUpFixedValue(int32_t tItemIndex, int32_t tItemImprove,
                                                         int32_t tItemExperience, int32_t tItemImproveSafeDate) const {
    return FixedValue(&FixedGifts::defense, tItemIndex, tItemImprove, tItemExperience, tItemImproveSafeDate);
}

float S03_DATA_OBJECT::GetAnimalElementAttackPowerUpFixedValue(int32_t tItemIndex, int32_t tItemImprove,
                                                               int32_t tItemExperience,
                                                               int32_t tItemImproveSafeDate) const {
    return FixedValue(&FixedGifts::elementAttack, tItemIndex, tItemImprove, tItemExperience, tItemImproveSafeDate);
}

float S03_DATA_OBJECT::GetAnimalElementDefensePowerUpFixedValue(int32_t tItemIndex, int32_t tItemImprove,
                                                                int32_t tItemExperience,
                                                                int32_t tItemImproveSafeDate) const {
    return FixedValue(&FixedGifts::elementDefense, tItemIndex, tItemImprove, tItemExperience, tItemImproveSafeDate);
}

// Items of another kind stop here, before their sockets are read as those of a soul animal.
float S03_DATA_OBJECT::GET_ANIMAL_EQUIP_SET_STAT_UP(const ITEM_FACTOR& item) const {
    if (GET_TYPE_INFO_2_WITH_ITEM_DATA(item.mIndex) != int32_t(E_ITEM_TYPE::E_SOUL_ANIMAL))
        return 0;
    return GET_ANIMAL_EQUIP_SET_STAT_UP(UtilitySetting::GetSoulAnimalMinimumEquipImprove(item.mSocketInfo));
}

// The steps do not add up: 15 gives 0.03 alone, 10 to 14 give 0.01 and anything lower 0.
float S03_DATA_OBJECT::GET_ANIMAL_EQUIP_SET_STAT_UP(int32_t minimumImprove) const {
    if (minimumImprove == 15)
        return 0.03f;
    return minimumImprove >= 10 && minimumImprove < 15 ? 0.01f : 0;
}
