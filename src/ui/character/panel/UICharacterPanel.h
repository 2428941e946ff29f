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
    /// Shows the character in play anew.
    void UpdateCharacterData();
    void UpdateEquipmentInfo(); // after something was put on
};
