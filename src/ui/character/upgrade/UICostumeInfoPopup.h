#pragma once

#include "engine/Engine.h"

class UIEquipmentInfo_new;

/// Tells about a costume of the bag, and asks which of the two to be combined it shall be.
class UICostumeInfoPopup : public Component {
public:
    // From the layout

    Ref<UIEquipmentInfo_new> _itemData;
    Ref<Label> _itemAmountLabel, _warningDescLabel;
    Array<Ref<Label>> BtnLabels;

    void initialize();
    void SetActive(bool isActive, int32_t type, int32_t slotIndex, int32_t itemInvenSlotIndex,
                   const Ref<Atlas>& currSelectAtlas, bool isSubWeapon);
    void Reset();

    void OnClickRegisterCostumeMainSlot();
    void OnClickRegisterCostumeMaterialSlot();
    void OnClickExit() { Reset(); }

    static void Describe(Description& d);

private:
    void setActivate(bool isActive);
};
