/*
 * Compares the character as it is with a copy that wears another item. TryOn builds the copy,
 * CombatValues computes numbers from it, and changeStatInfo writes them with an arrow up or down
 * against those in current. Reset has to fill current first; it runs when a UI_USE_INVEN_ITEM
 * event arrives with result 0, and shows the own values without arrows. IsStronger uses the same
 * kind of copy to compare fighting power alone, without the panel.
 */
#include "ui/character/stats/UIStatMinimum.h"

#include "core/BroadCastMessenger.h"
#include "core/VDStringTable.h"
#include "data/S15_GAME_DEF.h"
#include "engine/scene/Description.h"
#include "records/G_OBJECT_FOR_AVATAR.h"
#include "rules/Colours.h"
#include "rules/CurrentCharacter.h"
#include "rules/EquipmentSlots.h"
#include "rules/ITEM_EXTENSIONS.h"
#include "rules/InventorySearch.h"
#include "rules/ItemAbilityNames.h"
#include "rules/ItemKinds.h"
#include "rules/ItemUse.h"
#include "rules/RidingAnimals.h"
#include "rules/Wearing.h"
#include "ui/character/stats/CombatValues.h"
#include "ui/framework/Widgets.h"

using namespace engine;
using namespace UtilitySetting;
using Def = S15_GAME_DEF;
using Values = S03_DATA_OBJECT;

DESCRIBE(UIStatMinimum, Component, LBAttackSuccessText, LBAttackDodgeText, LBElementAtkPowerText, LBElementDefenceText,
         LBCriticalText, LBStaminaValue, LBEffortValue, LBAttackValue, LBDefenceValue, LBAttackSuccessValue,
         LBAttackDodgeValue, LBElementAtkPowerValue, LBElementDefenceValue, LBCriticalValue, LB_FightPower);

struct UIStatMinimum::Row {
    CombatValues::Formula formula;
    Ref<Label> UIStatMinimum::*value;
    Ref<Label> UIStatMinimum::*title = nullptr;
    int32_t text = 0;
    bool isPercent = false;
};

// Reset and changeStatInfo pair Rows[i] with current[i] and run to the size of current, so the
// table needs at least that many rows.
const UIStatMinimum::Row UIStatMinimum::Rows[] = {
    {&Values::GET_LIFE_WITH_MY_CHARACTER, &UIStatMinimum::LBStaminaValue},
    {&Values::GET_MANA_WITH_MY_CHARACTER, &UIStatMinimum::LBEffortValue},
    {&Values::GET_ATTACK_POWER_WITH_MY_CHARACTER, &UIStatMinimum::LBAttackValue},
    {&Values::GET_DEFENSE_POWER_WITH_MY_CHARACTER, &UIStatMinimum::LBDefenceValue},
    {&Values::GET_ATTACK_SUCCESS_WITH_MY_CHARACTER, &UIStatMinimum::LBAttackSuccessValue,
     &UIStatMinimum::LBAttackSuccessText, 100124_text},
    {&Values::GET_ATTACK_BLOCK_WITH_MY_CHARACTER, &UIStatMinimum::LBAttackDodgeValue, &UIStatMinimum::LBAttackDodgeText,
     100152_text},
    {&Values::GET_ELEMENT_ATTACK_POWER_WITH_MY_CHARACTER, &UIStatMinimum::LBElementAtkPowerValue,
     &UIStatMinimum::LBElementAtkPowerText, 100153_text},
    {&Values::GET_ELEMENT_DEFENSE_POWER_WITH_MY_CHARACTER, &UIStatMinimum::LBElementDefenceValue,
     &UIStatMinimum::LBElementDefenceText, 100154_text},
    {&Values::GET_CRITICAL_WITH_MY_CHARACTER, &UIStatMinimum::LBCriticalValue, &UIStatMinimum::LBCriticalText,
     100155_text, true},
    {&Values::GET_CHARACTER_FIGHTING_POWER, &UIStatMinimum::LB_FightPower},
};

namespace {

constexpr int32_t WholeCritical = 1000;                          // tenths of a percent
// Slots from here on lie in mEquipInfo_2, counted from 0; lower ones lie in mEquipInfo under their
// own number.
constexpr int32_t FirstOfSecond = Def::EQUIP_SLOT_16_EARRING_01; // in mEquipInfo_2

void Compare(const Ref<Label>& label, int32_t before, int32_t now, const std::string& text) {
    if (before > now)
        SET_LABEL(label, text + "▼", Colours::Fall);
    else if (before < now)
        SET_LABEL(label, text + "▲", Colours::Rise);
    else
        SET_LABEL(label, text);
}

void setStatValue(const Ref<Label>& label, int32_t currValue, int32_t nextValue) {
    Compare(label, currValue, nextValue, Format("{0:n0}", nextValue));
}

void setStatValuePercent(const Ref<Label>& label, int32_t currValue, int32_t nextValue) {
    // Both sides are capped before the comparison, so going from 1100 to 1200 shows no arrow: both
    // count as 1000.
    const int32_t now = std::min(nextValue, WholeCritical);
    Compare(label, std::min(currValue, WholeCritical), now, GetPercentStat(now));
}

/// Add-on places beyond what the new main piece opens are lost.
void EmptyClosedAddons(G_AVATAR_INFO& character, const ITEM_FACTOR& main) {
    constexpr int32_t addons = 5, firstMain = 53; // kind; every second one is a main piece
    // A negative answer counts as none opened; five or more leaves the loop nothing to empty.
    const int32_t opened = std::max(ItemTable().GET_SOCKETSKILL_WITH_ITEM_DATA(main.mIndex), 0);
    // Kind 53 is group 0 and kind 55 is group 1, whose places start 5 further on. With 2 opened
    // there, offsets 7, 8 and 9 from the first add-on place are emptied.
    const int32_t group = (ITEM_EXTENSIONS::Get_TypeInfo2(main) - firstMain) / 2;
    const int32_t first = Def::EQUIP_SLOT_23_GODTHING_DECO_01 - FirstOfSecond + group * addons;
    for (int32_t addon = opened; addon < addons; ++addon)
        character.mEquipInfo_2[first + addon].Initialize();
}

} // namespace

G_AVATAR_INFO TryOn(const ITEM_FACTOR& item, int32_t equipSlotIndex) {
    constexpr int32_t costumePlace = Def::EQUIP_SLOT_19_WEAPON_COSTUME - FirstOfSecond;
    G_AVATAR_INFO character = GET_CURRENT_AVATAR();
    // Both arrays are cloned before a place in them is written, so that trying on does not reach
    // the character's own equipment.
    character.mEquipInfo = character.mEquipInfo.Clone();
    character.mEquipInfo_2 = character.mEquipInfo_2.Clone();
    // An item above the character's level is judged as if that level were reached: level 50 with
    // an item for 60 is computed at 60.
    character.mLevel = std::max(character.mLevel, ItemTable().GET_LEVEL_WITH_ITEM_DATA(item.mIndex));
    // Tested first, as these slots would also pass the test for 0 and above.
    if (equipSlotIndex >= FirstOfSecond) {
        character.mEquipInfo_2[equipSlotIndex - FirstOfSecond] = item;
        if (IsProtectorMainEquipment(item.mIndex))
            EmptyClosedAddons(character, item);
    } else if (equipSlotIndex >= 0) {
        character.mEquipInfo[equipSlotIndex] = item;
        // The weapon kind is kept beside the equipment and has to follow it.
        if (equipSlotIndex == Def::EQUIP_SLOT_05_WEAPON)
            character.mWeapon = WeaponKind(item.mIndex);
    } else if (HowWorn(item.mIndex) == WornAs::WeaponCostume) {
        ITEM_FACTOR& costumes = character.mEquipInfo_2[costumePlace];
        // The sockets are an array within the item and get a clone of their own before one is
        // written.
        costumes.mSocketInfo = costumes.mSocketInfo.Clone();
        // A costume goes into a socket of the item in the costume place. With that place empty, or
        // no socket for it, the copy comes back without the costume.
        if (const int32_t socket = GetWeaponCostumeSocket(item.mIndex); costumes.mIndex >= 1 && socket >= 0)
            costumes.mSocketInfo[socket] = item.mIndex;
    }
    return character;
}

bool IsStronger(const ITEM_FACTOR& item) {
    const int32_t slot = GetItemEquipmentSlotIndex(item.mIndex);
    const CombatValues::Formula power = &Values::GET_CHARACTER_FIGHTING_POWER;
    // TryOn runs only for an item that has a slot and for which IsAvailableItem answers false.
    // Equal power does not count as stronger.
    return slot >= 0 && !IsAvailableItem(item.mIndex) &&
           CombatValues::Of(TryOn(item, slot), power) > CombatValues::Of(GET_CURRENT_AVATAR(), power);
}

void UIStatMinimum::Shown() {
    BroadCastMessenger::AddListener(BCMsgID::UI_USE_INVEN_ITEM, this, &UIStatMinimum::initialize);
}

void UIStatMinimum::Hidden() {
    BroadCastMessenger::RemoveListeners(this);
}

void UIStatMinimum::initialize(int32_t result) {
    if (result != 0)
        return;
    for (const Row& row : Rows)
        if (row.title)
            SET_LABEL(this->*row.title, VDStringTable::Get(row.text));
    Reset();
}

void UIStatMinimum::Reset() {
    for (size_t i = 0; i < current.size(); ++i)
        current[i] = CombatValues::Of(GET_CURRENT_AVATAR(), Rows[i].formula);
    // Compared with itself the character gives equal numbers, which clears arrows left by an item.
    changeStatInfo(GET_CURRENT_AVATAR());
}

void UIStatMinimum::changeStatInfo(const G_AVATAR_INFO& avatarInfo) {
    for (size_t i = 0; i < current.size(); ++i) {
        const Row& row = Rows[i];
        (row.isPercent ? setStatValuePercent : setStatValue)(this->*row.value, current[i],
                                                             CombatValues::Of(avatarInfo, row.formula));
    }
}

void UIStatMinimum::OnClick_Inven_Item(int32_t, int32_t equipSlotIndex, int32_t invenInfoIndex) {
    const ITEM_FACTOR item = GET_SELECT_ITEM_FACTOR(invenInfoIndex, false);
    // An empty place, or a thing that is not worn, leaves the last comparison standing.
    if (item.mIndex != 0 && HowWorn(item.mIndex) != WornAs::NotWorn)
        changeStatInfo(TryOn(item, equipSlotIndex));
}
