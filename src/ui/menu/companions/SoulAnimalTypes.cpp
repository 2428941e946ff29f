/*
 * Turns a stat into what the pages show of it, a name from the string table and a number from the
 * item's record, and writes such pairs into rows; MAX stands for no stat and gives an empty name
 * and 0.
 */
#include "ui/menu/companions/SoulAnimalTypes.h"

#include "core/VDStringTable.h"
#include "data/ITEM_DATA.h"
#include "data/Items.h"

std::string GetStatLabel(STAT_TYPE stat) {
    return stat == STAT_TYPE::MAX ? "" : VDStringTable::Get(int32_t(stat));
}

int32_t StatOfPiece(int32_t itemIndex, STAT_TYPE stat) {
    using enum STAT_TYPE;
    const ITEM_DATA& item = ItemTable().GET_ITEM_DATA(itemIndex);
    switch (stat) {
    case AttackPower:
        return item.mAttackPower;
    case DefensePower:
        return item.mDefensePower;
    case AttackSuccess:
        return item.mAttackSuccess;
    case AttackBlock:
        return item.mAttackBlock;
    case ElementAttackPower:
        return item.mElementAttackPower;
    case ElementDefensePower:
        return item.mElementDefensePower;
    case LifeUp:
        return item.mStamina;
    case ManaUp:
        return item.mMana;
    case MAX:
        break;
    }
    return 0;
}

void ShowStats(const Array<UIEnhanceEquipInfos::BaseOptionset>& rows, const StatTexts& stats) {
    for (int32_t i = 0; i < rows.Length(); ++i) {
        // Two stats in five rows fill rows 0 and 1 and hide 2 to 4; stats beyond the last row are
        // dropped.
        const bool isUsed = i < int32_t(stats.size());
        if (isUsed)
            rows[i].SetText(GetStatLabel(stats[size_t(i)].first), stats[size_t(i)].second);
        rows[i].SetActive(isUsed);
    }
}
