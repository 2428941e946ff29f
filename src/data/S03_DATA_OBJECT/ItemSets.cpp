/*
 * Works out what an item gains from its improvement, what it gives as fixed abilities, and which
 * tier comes next. The public getters hold no logic: they choose a pair of ITEM_DATA members, or a
 * place in mAbilityFix, and pass it to TierBonus, FixedBonus or NextTier. These rely on Tiered to
 * sort out unknown items and items of another step, which end as 0 for a bonus and -1 for a next
 * tier. Thresholds and bonuses run in parallel, so one index serves both. The item set table
 * loaded here plays no part in these results.
 */
#include "data/ITEM_DATA.h"
#include "data/ITEM_SET_DATA.h"
#include "data/S03_DATA_OBJECT.h"
#include "records/ITEM_FACTOR.h"

namespace {

constexpr int32_t TieredStep = 3;
constexpr int32_t HighTier = 34; // thresholds from here on need the mark in the item's last socket

using Tiers = ITEM_DATA::Tiers ITEM_DATA::*;

/// Null when the item has no tiers.
const ITEM_DATA* Tiered(const Table<ITEM_DATA>& items, int32_t number) {
    const ITEM_DATA* item = items.Find(number);
    return item && item->mStep == TieredStep ? item : nullptr;
}

/// The highest tier that the improvement reaches; -1 for none.
int ReachedTier(const ITEM_DATA::Tiers& thresholds, int32_t improve) {
    // Searches from the top, so the first hit is the highest tier. A threshold of 0 marks an empty
    // tier and is passed over; without that test any improvement would reach it. With thresholds
    // 10, 20, 0, 0 an improvement of 25 gives tier 1, exactly 20 gives tier 1 too, and 5 gives -1.
    int tier = thresholds.Length() - 1;
    while (tier >= 0 && (thresholds[tier] == 0 || thresholds[tier] > improve))
        --tier;
    return tier;
}

// Only the bonus of the highest reached tier counts; lower ones are not added. With thresholds 10,
// 20 and bonuses 5, 12, an improvement of 25 gives 12, not 17. The socket mark that NextTier asks
// for is not looked at here.
int32_t TierBonus(const Table<ITEM_DATA>& items, const ITEM_FACTOR& item, Tiers thresholds, Tiers bonuses) {
    const ITEM_DATA* data = Tiered(items, item.mIndex);
    // A null item becomes tier -1, which keeps the next line from following the null pointer.
    const int tier = data ? ReachedTier(data->*thresholds, item.mImprove) : -1;
    return tier < 0 ? 0 : (data->*bonuses)[tier];
}

// Improvement has no influence here. The place is not checked, so callers must keep to the array;
// those below use 0 to 8.
int32_t FixedBonus(const Table<ITEM_DATA>& items, const ITEM_FACTOR& item, int place) {
    const ITEM_DATA* data = Tiered(items, item.mIndex);
    return data ? data->mAbilityFix[place] : 0;
}

/// Both outputs may be one variable: it then holds the bonus.
int32_t NextTier(const ITEM_DATA* item, int32_t improve, int32_t& nextLimit, int32_t& nextPower, int32_t mSocket4,
                 Tiers thresholds, Tiers bonuses) {
    // Set before any return, so each path that returns -1 leaves both outputs at -1 as well.
    nextLimit = nextPower = -1;
    if (!item)
        return -1;
    const ITEM_DATA::Tiers& limits = item->*thresholds;
    const int reached = ReachedTier(limits, improve), next = reached + 1;
    // Nothing follows the last tier, and an empty first tier with none reached means the item
    // lacks this bonus. The length test must come before limits[next] is read below.
    if (next == limits.Length() || (reached < 0 && limits[0] == 0))
        return -1;
    // Applies only once a tier is reached. With thresholds 10, 20, 34 and an improvement of 22, an
    // mSocket4 of 0 gives -1, although tier 1 is reached; an mSocket4 of 1 gives nextLimit 34 and
    // returns 1.
    if (reached >= 0 && mSocket4 <= 0 && limits[next] >= HighTier)
        return -1;
    nextLimit = limits[next];
    // Must stay after the write to nextLimit: when a caller passes one variable for both, the last
    // write wins, and swapping the lines would leave the threshold in it.
    nextPower = (item->*bonuses)[next];
    // No tier and the first tier both return 0; nextLimit tells them apart. With thresholds 10, 20
    // an improvement of 5 returns 0 with nextLimit 10, and 12 returns 0 with nextLimit 20.
    return std::max(reached, 0);
}

} // namespace

void S03_DATA_OBJECT::LOAD_ITEM_SET_INFO_CSV() {
    Load(mITEM_SET_INFO,
         {.name = "ITEM_SET_INFO", .width = 25, .loader = "LOAD_ITEM_SET_INFO_CSV", .repeatFails = true});
}

int32_t S03_DATA_OBJECT::GET_STAMINA_SET_VAL(const ITEM_FACTOR& item) const {
    // Thresholds come first, bonuses second. Both have the same type, so the compiler accepts a
    // swapped pair or one mixed from two stats.
    return TierBonus(mITEM_INFO, item, &ITEM_DATA::mStaminaSET, &ITEM_DATA::mStaminaSETVAL);
}

int32_t S03_DATA_OBJECT::GET_ATTACK_POWER_SET_VAL(const ITEM_FACTOR& item) const {
    return TierBonus(mITEM_INFO, item, &ITEM_DATA::mAttackPowerSET, &ITEM_DATA::mAttackPowerSETVAL);
}

int32_t S03_DATA_OBJECT::GET_DEFENSE_POWER_SET_VAL(const ITEM_FACTOR& item) const {
    return TierBonus(mITEM_INFO, item, &ITEM_DATA::mDefensePowerSET, &ITEM_DATA::mDefensePowerSETVAL);
}

int32_t S03_DATA_OBJECT::GET_ATTACK_SUCCESS_POWER_SET_VAL(const ITEM_FACTOR& item) const {
    return TierBonus(mITEM_INFO, item, &ITEM_DATA::mAttackSuccessSET, &ITEM_DATA::mAttackSuccessSETVAL);
}

int32_t S03_DATA_OBJECT::GET_ATTACK_BLOCK_SET_VAL(const ITEM_FACTOR& item) const {
    return TierBonus(mITEM_INFO, item, &ITEM_DATA::mAttackBlockSET, &ITEM_DATA::mAttackBlockSETVAL);
}

int32_t S03_DATA_OBJECT::GET_ELEMENT_ATTACK_POWER_SET_VAL(const ITEM_FACTOR& item) const {
    return TierBonus(mITEM_INFO, item, &ITEM_DATA::mElementAttackPowerSET, &ITEM_DATA::mElementAttackPowerSETVAL);
}

int32_t S03_DATA_OBJECT::GET_ELEMENT_DEFENSE_POWER_SET_VAL(const ITEM_FACTOR& item) const {
    return TierBonus(mITEM_INFO, item, &ITEM_DATA::mElementDefensePowerSET, &ITEM_DATA::mElementDefensePowerSETVAL);
}

// This getter and the eight after it read places 0 to 8 of mAbilityFix in turn. The number alone
// ties a place to its ability, so a change in the array's order must be made here too.
int32_t S03_DATA_OBJECT::GET_ABILITY_FIX_ATTACK_POWER_SET_VAL(const ITEM_FACTOR& item) const {
    return FixedBonus(mITEM_INFO, item, 0);
}

int32_t S03_DATA_OBJECT::GET_ABILITY_FIX_DEFFENCE_POWER_SET_VAL(const ITEM_FACTOR& item) const {
    return FixedBonus(mITEM_INFO, item, 1);
}

int32_t S03_DATA_OBJECT::GET_ABILITY_FIX_ATTACK_SUCCESS_SET_VAL(const ITEM_FACTOR& item) const {
    return FixedBonus(mITEM_INFO, item, 2);
}

int32_t S03_DATA_OBJECT::GET_ABILITY_FIX_ATTACK_BLOCK_SET_VAL(const ITEM_FACTOR& item) const {
    return FixedBonus(mITEM_INFO, item, 3);
}

int32_t S03_DATA_OBJECT::GET_ABILITY_FIX_ELEMENT_POWER_SET_VAL(const ITEM_FACTOR& item) const {
    return FixedBonus(mITEM_INFO, item, 4);
}

int32_t S03_DATA_OBJECT::GET_ABILITY_FIX_ELEMENT_DEFENCE_SET_VAL(const ITEM_FACTOR& item) const {
    return FixedBonus(mITEM_INFO, item, 5);
}

int32_t S03_DATA_OBJECT::GET_ABILITY_FIX_LIFE_SET_VAL(const ITEM_FACTOR& item) const {
    return FixedBonus(mITEM_INFO, item, 6);
}

// Critical lies between life at 6 and mana at 8.
int32_t S03_DATA_OBJECT::GET_ABILITY_FIX_CRITICAL_SET_VAL(const ITEM_FACTOR& item) const {
    return FixedBonus(mITEM_INFO, item, 7);
}

int32_t S03_DATA_OBJECT::GET_ABILITY_FIX_MANA_SET_VAL(const ITEM_FACTOR& item) const {
    return FixedBonus(mITEM_INFO, item, 8);
}

// Takes an index and an improvement instead of an ITEM_FACTOR, so a caller can ask about an
// improvement that no item has yet. The result is the tier counted from 0, or -1 when no next tier
// is offered.
int32_t S03_DATA_OBJECT::GET_STAMINA_POWER_SET_LEVEL(int32_t itemIndex, int32_t improve, int32_t& nextLimit,
                                                     int32_t& nextPower, int32_t mSocket4) const {
    return NextTier(Tiered(mITEM_INFO, itemIndex), improve, nextLimit, nextPower, mSocket4, &ITEM_DATA::mStaminaSET,
                    &ITEM_DATA::mStaminaSETVAL);
}

int32_t S03_DATA_OBJECT::GET_ATTACK_POWER_SET_LEVEL(int32_t itemIndex, int32_t improve, int32_t& nextLimit,
                                                    int32_t& nextPower, int32_t mSocket4) const {
    return NextTier(Tiered(mITEM_INFO, itemIndex), improve, nextLimit, nextPower, mSocket4, &ITEM_DATA::mAttackPowerSET,
                    &ITEM_DATA::mAttackPowerSETVAL);
}

int32_t S03_DATA_OBJECT::GET_DEFENSE_POWER_SET_LEVEL(int32_t itemIndex, int32_t improve, int32_t& nextLimit,
                                                     int32_t& nextPower, int32_t mSocket4) const {
    return NextTier(Tiered(mITEM_INFO, itemIndex), improve, nextLimit, nextPower, mSocket4,
                    &ITEM_DATA::mDefensePowerSET, &ITEM_DATA::mDefensePowerSETVAL);
}

int32_t S03_DATA_OBJECT::GET_ATTACK_SUCCESS_SET_LEVEL(int32_t itemIndex, int32_t improve, int32_t& nextLimit,
                                                      int32_t& nextPower, int32_t mSocket4) const {
    return NextTier(Tiered(mITEM_INFO, itemIndex), improve, nextLimit, nextPower, mSocket4,
                    &ITEM_DATA::mAttackSuccessSET, &ITEM_DATA::mAttackSuccessSETVAL);
}

int32_t S03_DATA_OBJECT::GET_ATTACK_BLOCK_SET_LEVEL(int32_t itemIndex, int32_t improve, int32_t& nextLimit,
                                                    int32_t& nextPower, int32_t mSocket4) const {
    return NextTier(Tiered(mITEM_INFO, itemIndex), improve, nextLimit, nextPower, mSocket4, &ITEM_DATA::mAttackBlockSET,
                    &ITEM_DATA::mAttackBlockSETVAL);
}

int32_t S03_DATA_OBJECT::GET_ELEMENT_ATTACK_SET_LEVEL(int32_t itemIndex, int32_t improve, int32_t& nextLimit,
                                                      int32_t& nextPower, int32_t mSocket4) const {
    return NextTier(Tiered(mITEM_INFO, itemIndex), improve, nextLimit, nextPower, mSocket4,
                    &ITEM_DATA::mElementAttackPowerSET, &ITEM_DATA::mElementAttackPowerSETVAL);
}

// Uses the same member pair as GET_ELEMENT_DEFENSE_POWER_SET_VAL, so the current bonus and the
// next one come from the same row of tiers. Change the pair in both or they will disagree.
int32_t S03_DATA_OBJECT::GET_ELEMENT_DEFENSE_SET_LEVEL(int32_t itemIndex, int32_t improve, int32_t& nextLimit,
                                                       int32_t& nextPower, int32_t mSocket4) const {
    return NextTier(Tiered(mITEM_INFO, itemIndex), improve, nextLimit, nextPower, mSocket4,
                    &ITEM_DATA::mElementDefensePowerSET, &ITEM_DATA::mElementDefensePowerSETVAL);
}
