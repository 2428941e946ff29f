#pragma once

#include "data/SStatContainer.h"
#include "data/Table.h"

#include <map>

/// Items that give more when several of them are worn. Level k of a set is its state with k + 1 pieces; each
/// value is the whole bonus of its level. A value of -1 is only shown, as something still to come.
struct ITEM_SET_DATA {
    static constexpr int Levels = 6;
    using PerLevel = engine::Fixed<int32_t, Levels>;

    int32_t mIndex = 0;
    int32_t mSetName = 0; // a text id
    PerLevel mSetCount;   // 0: nothing to show at this level
    /// Each piece has up to ten items that count as it, first the one that is shown; 0: no piece.
    engine::Fixed<engine::Fixed<int32_t, 10>, 6> mSetGroupArrayList;
    PerLevel mVitality, mKi, mStrength, mWisdom;
    PerLevel mStamina, mMana;
    PerLevel mAttackPower, mDefensePower;
    PerLevel mAttackSucess, mAttackBlock;
    PerLevel mElementAttackPower, mElementDefensePower;
    PerLevel mCritical;        // hundredths of a percent
    PerLevel mMoveSpeed;       // tenths
    PerLevel mHiddenSetCount;  // special options: 0 none, 1 only shown, else the text id that names it
    int32_t mHiddenString = 0; // the text id that explains it

    // By level; one without bonuses is missing.
    mutable std::map<int32_t, std::vector<SStatContainer>> setEffectUIInfo; // kept by those who show them
    std::map<int32_t, std::vector<SStatContainer>> setEffectRealStat;       // what counts

    void Read(TableReader& cell);

    /// All that a level lists, with what is only shown.
    std::vector<SStatContainer> Bonuses(int32_t level) const;
    /// Null for a stat that no set has.
    const PerLevel* GetStatArray(E_STAT_TYPE findStatTye) const;
    bool Check_SetEffectIsExist(int32_t effectNumber) const { return mSetCount[effectNumber] != 0; }
    bool Check_HaveHiddenEffect(int32_t effectNumber) const { return mHiddenSetCount[effectNumber] != 0; }
    /// The whole bonus of a level, or from the third level on what it has more than the one below.
    int32_t Get_CurrentVaildStat(E_STAT_TYPE findStatType, int32_t setCount, bool trueCurrValue) const;
    /// The special option with so many pieces on; 0: none.
    int32_t Get_SpecialOptionsFromSetEquipAmount(int32_t equipedSetAmount) const;

private:
    void AsignRealStatInfo(int32_t setCount);
};
