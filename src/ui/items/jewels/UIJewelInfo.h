#pragma once

#include "ui/items/slots/AbilityBlocks.h"

class UIJewelManager;

/// Tells about a jewel of the bag, and fits it into the chosen socket.
class UIJewelInfo : public Component {
public:
    // From the layout

    Ref<UIJewelManager> jewelManager;
    Ref<Sprite> itemIconSpr, itemGradeSpr, jewelSkillSpr;
    Ref<Label> itemNameLb, itemTypeLb, itemGrade, itemTribe, itemNeedLevel, itemOptionLb;
    Ref<Button> actionBtn;
    Ref<Label> actionLb;
    Ref<SceneObject> ItemDataListRoot, ItemDataPreset; // takes copies of the second

    int32_t selectItemTableIndex = 0;
    int32_t selectJewelInvenSlotIndex = -1;

    void Initialize();
    /// Closes when no socket is chosen.
    void OnSelect_Jewel(int32_t tableIndex, int32_t invenSlotIndex);
    void OnClick_Close();
    void OnClick_Action();

    static void Describe(Description& d);

private:
    bool CanBeFitted() const;
    void reOrganizeItemPreset();

    AbilityBlocks activeAbilities;
};
