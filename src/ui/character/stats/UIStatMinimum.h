#pragma once

#include "engine/Engine.h"
#include "records/G_AVATAR_INFO.h"

#include <array>

/// The numbers below the equipment: what the own character fights with, and what an item of its bag would make of
/// them, with an arrow for each that rises or falls.
class UIStatMinimum : public Component {
public:
    // From the layout, which also names the others

    Ref<Label> LBAttackSuccessText, LBAttackDodgeText, LBElementAtkPowerText, LBElementDefenceText, LBCriticalText;
    Ref<Label> LBStaminaValue, LBEffortValue, LBAttackValue, LBDefenceValue, LBAttackSuccessValue, LBAttackDodgeValue,
        LBElementAtkPowerValue, LBElementDefenceValue, LBCriticalValue, LB_FightPower;

    void Initialize() { initialize(0); }
    /// The character has changed.
    void Reset();
    /// Shows what the item in that slot of the bag would do, worn there; -1 for a place of the weapon costume.
    void OnClick_Inven_Item(int32_t currIndex, int32_t equipSlotIndex, int32_t invenInfoIndex);

    static void Describe(Description& d);

private:
    struct Row;
    static const Row Rows[10];

    void Shown() override;
    void Hidden() override;
    void initialize(int32_t result);
    void changeStatInfo(const G_AVATAR_INFO& avatarInfo);

    std::array<int32_t, 10> current{}; // the rows' values without a change
};

/// The own character as it would be with this item on. Lists of the record that are not worn stay the live ones.
G_AVATAR_INFO TryOn(const ITEM_FACTOR& item, int32_t equipSlotIndex);
/// Whether the own character would be stronger with it, and may wear it.
bool IsStronger(const ITEM_FACTOR& item);
