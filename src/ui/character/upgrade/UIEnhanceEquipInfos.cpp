/*
 * Fills two columns of stat rows, one for an item as it is and one for what it could become.
 * SetOptions and SetComposeOptions differ in the second item and the title; both go through
 * Compare, which gathers the stats with StatsOf and lays them out with ShowRows. The gathered
 * stats stay in the object, so the getters can hand them out until the next comparison. The rows
 * come from the layout, so their number bounds how much can show.
 */
#include "ui/character/upgrade/UIEnhanceEquipInfos.h"

#include "core/E_ITEM_TYPE.h"
#include "data/ITEM_DATA.h"
#include "data/Items.h"
#include "engine/scene/Description.h"
#include "engine/scene/SceneObject.h"
#include "engine/ui/Label.h"
#include "ui/framework/Widgets.h"

#include <set>

using namespace engine;
using namespace UtilitySetting;

DESCRIBE(UIEnhanceEquipInfos, Component, itemNameLabel, afterNameLabel, beforeOptions, afterOptions);

void UIEnhanceEquipInfos::BaseOptionset::Describe(Description& d) {
    ADD_MEMBERS(d, BaseOptionset, root, label, value);
}

namespace {

using enum UIEnhanceEquipInfos::E_STAT;
using Stat = UIEnhanceEquipInfos::E_STAT;
using Stats = UIEnhanceEquipInfos::Stats;

constexpr int32_t OPTION_SIZE = 100, COMPOSE_SIZE = 225, SIZE_HEIGHT = 23; // of a row's name

// The order of the entries is the order of the rows. The factor turns the stored integer into the
// shown number: a mDamageIncrease of 1500 becomes 15 and prints as 15.00%, while a
// mCriticalDecrease of 1500 becomes 1.5.
constexpr struct {
    Stat stat;
    int32_t ITEM_DATA::*field;
    float factor = 1;
} StatTable[] = {
    {AttackPower, &ITEM_DATA::mAttackPower},
    {DefensePower, &ITEM_DATA::mDefensePower},
    {Vitality, &ITEM_DATA::mVitality},
    {Ki, &ITEM_DATA::mKi},
    {Strength, &ITEM_DATA::mStrength},
    {Wisdom, &ITEM_DATA::mWisdom},
    {Stamina, &ITEM_DATA::mStamina},
    {Mana, &ITEM_DATA::mMana},
    {AttackSucess, &ITEM_DATA::mAttackSuccess},
    {AttackBlock, &ITEM_DATA::mAttackBlock},
    {ElementAttackPower, &ITEM_DATA::mElementAttackPower},
    {ElementDefensePower, &ITEM_DATA::mElementDefensePower},
    {Critical, &ITEM_DATA::mCritical},
    {StunIncrease, &ITEM_DATA::mStunIncrease, 0.01f},
    {StunDecrease, &ITEM_DATA::mStunDecrease, 0.01f},
    {CriticalDecrease, &ITEM_DATA::mCriticalDecrease, 0.001f},
    {CriticalDamageIncrease, &ITEM_DATA::mCriticalDamageIncrease, 0.01f},
    {CriticalDamageDecrease, &ITEM_DATA::mCriticalDamageDecrease, 0.01f},
    {DamageIncrease, &ITEM_DATA::mDamageIncrease, 0.01f},
    {DamageDecrease, &ITEM_DATA::mDamageDecrease, 0.01f},
    {ElementIncrease, &ITEM_DATA::mElementIncrease, 0.01f},
    {MoveSpeed, &ITEM_DATA::mMoveSpeed},
};

// The filter looks at the stored field and not at the product, so a share of 0 still gives an
// entry of value 0 for each positive stat. StatsOf relies on this.
Stats OwnStats(const ITEM_DATA& item, float share = 1) {
    Stats stats;
    for (const auto& [stat, field, factor] : StatTable)
        if (item.*field > 0)
            stats.emplace_back(stat, float(item.*field) * factor * share);
    return stats;
}

/// An item without any shows those that the next of its line will have, as 0.
Stats StatsOf(int32_t index) {
    const ITEM_DATA* item = &ItemTable().GET_ITEM_DATA(index);
    Stats stats = OwnStats(*item);
    std::set<int32_t> seen; // a line may lead back into itself
    // Ends at the first item that gives stats, at an index of 0 or less, or at an index met
    // before, for which insert reports false.
    while (stats.empty() && item->mUpgradeIndex > 0 && seen.insert(item->mUpgradeIndex).second) {
        item = &ItemTable().GET_ITEM_DATA(item->mUpgradeIndex);
        // An item that ends the line adds nothing. If A has no stats and leads to B, and B leads
        // nowhere, the result stays empty.
        if (item->mUpgradeIndex > 0)
            stats = OwnStats(*item, 0);
    }
    return stats;
}

std::string ValueText(Stat stat, float value) {
    if (stat == Critical)
        return Format("{0}%", value);
    if (stat == MoveSpeed)
        return Format("{0:#,0}%", value);
    // Compares the numbers behind E_STAT, so the stats from StunIncrease to ElementIncrease must
    // stay one unbroken run. They are the ones that StatTable scales down and that need two
    // decimals.
    return Format(stat >= StunIncrease && stat <= ElementIncrease ? "{0:0.00}%" : "{0:#,0}", value);
}

/// The skill that an item's sockets strengthen; 0 for items that have none.
int32_t SocketText(int32_t item) {
    if (ItemTable().GET_SOCKETSKILL_WITH_ITEM_DATA(item) <= 0)
        return 0;
    switch (ItemTable().GET_TYPE_INFO_2_WITH_ITEM_DATA(item)) {
    case 53:
        return 12437_text;
    case 55:
        return 12438_text;
    case 57:
        return 12439_text;
    }
    return 0;
}

void ShowRows(const Array<UIEnhanceEquipInfos::BaseOptionset>& rows, const Stats& stats, int32_t item) {
    const ItemLookup& items = ItemTable();
    int32_t used = 0;
    // Once the layout's rows are used up, further entries are dropped. The stats come first, so
    // the skill and socket lines are the first to go.
    const auto add = [&](const std::string& name, const std::string& value, int32_t width) {
        if (used == rows.Length())
            return;
        rows[used].SetText(name, value, width);
        rows[used++].SetActive(true);
    };
    // The previous item may have filled more rows than this one will, so all are hidden before add
    // shows those it fills.
    for (const auto& row : rows)
        row.SetActive(false);
    for (const auto& [stat, value] : stats)
        add(VDStringTable::Get(int32_t(stat)), ValueText(stat, value), OPTION_SIZE);
    if (const int32_t levels = items.GET_SKILL_ADD_LEVEL_WITH_ITEM_DATA(item); levels > 0)
        add(VDStringTable::Get(items.GET_SKILL_STRING_WITH_ITEM_DATA(item)), Format("+{0}", levels), COMPOSE_SIZE);
    if (const int32_t skill = items.GET_SKILL_OPTION_DESC_WITH_ITEM_DATA(item); skill > 0)
        add(VDStringTable::Get(skill), Format("{0}%", items.GET_SKILL_CRITICAL_WITH_ITEM_DATA(item)), COMPOSE_SIZE);
    if (const int32_t text = SocketText(item))
        add(VDStringTable::Get(text, items.GET_SOCKETSKILL_WITH_ITEM_DATA(item)), "", COMPOSE_SIZE);
}

} // namespace

void UIEnhanceEquipInfos::BaseOptionset::SetActive(bool isActive) const {
    SET_ACTIVE_GAMEOBJECT(isActive, root);
}

void UIEnhanceEquipInfos::BaseOptionset::SetText(const std::string& name, const std::string& text) const {
    SET_LABEL_FIXCOLOR(label, name);
    SET_LABEL_FIXCOLOR(value, text);
}

void UIEnhanceEquipInfos::BaseOptionset::SetText(const std::string& name, const std::string& text,
                                                 int32_t nameWidth) const {
    SetText(name, text);
    // Set on each fill, because a row that names a stat at width 100 may name a skill at 225 for
    // the next item.
    if (label)
        label->SetSize(nameWidth, SIZE_HEIGHT);
}

void UIEnhanceEquipInfos::SetOptions(int32_t itemIndex) {
    Compare(itemIndex, ItemTable().GET_UPGRADE_NEXT_INDEX_WITH_ITEM_DATA(itemIndex), 12104_text);
}

void UIEnhanceEquipInfos::SetComposeOptions(int32_t itemIndex, int32_t successIndex) {
    // The caller names the product here, since it depends on the recipe and not on the item alone.
    Compare(itemIndex, successIndex, 12432_text);
}

void UIEnhanceEquipInfos::Compare(int32_t item, int32_t better, int32_t title) {
    beforeOptionDatas = StatsOf(item);
    afterOptionDatas = StatsOf(better);
    ShowRows(beforeOptions, beforeOptionDatas, item);
    ShowRows(afterOptions, afterOptionDatas, better);
    // The first column is headed by the item's own name, the second by a fixed title, so the name
    // of the better item does not appear.
    SET_LABEL_FIXCOLOR(itemNameLabel, ItemTable().GET_NAME_WITH_ITEM_DATA(item));
    SET_LABEL_FIXCOLOR(afterNameLabel, VDStringTable::Get(title));
}
