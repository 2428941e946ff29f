#pragma once

#include "engine/Engine.h"
#include "engine/scene/Stage.h"
#include "ui/character/panel/UIEquiment_new.h"
#include "ui/contents/skills/UISkill.h"
#include "ui/framework/UIObj.h"
#include "ui/items/jewels/UIJewelManager.h"
#include "ui/menu/companions/UISoulAnimalEquipEnhance.h"
#include "ui/menu/companions/UISoulAnimalEquipPanel.h"

/// The character screen with its tabs.
class UICharacterPanel : public UIObj {
public:
    Ref<UIEquiment_new> equipMentContents;
    Ref<UISkill> skillContents;
    Ref<UISoulAnimalEquipPanel> AnimalEquipPanel;     // once it was open
    Ref<UISoulAnimalEquipEnhance> AnimalEquipEnhance; // the same
    Ref<UIJewelManager> jewelManager;
    int32_t InvenIndex_Gacha = -1; // the slot of the box that is being opened

    /// Missing until it was open once.
    static Ref<UICharacterPanel> Instance();

    /// Shows the character in play anew.
    void UpdateCharacterData();
    void UpdateEquipmentInfo(); // after something was put on
    void SetSelectEquipSlot(int32_t equipSlot);
    void OnSelectSocket(int32_t equipSlot, int32_t socket);
    void OnClick_Jewel(bool isEquip, int32_t slot); // opens the sockets of that item

    /// Something else may hide the turning character.
    void ActiveCharModel(bool isActive);
    bool IsSubViewActive() const;      // the soul animal's screens
    bool Check_ActiveSubPanel() const; // what a box gave
    void ResetGachaItemList();
};
