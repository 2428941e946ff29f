#pragma once

#include "engine/Engine.h"

/// Draws one jewel of the list from which sockets are filled.
class UIInvenItem_Jewel : public Component {
public:
    // From the layout

    Ref<Sprite> itemIconSpr, selectSpr, itemGradeSpr, jewelSkillSpr;
    Ref<SceneObject> itemIsLock;
    Ref<Label> itemAmountLb;

    int32_t scrollListIndex = 0; // its place in the list
    int32_t invenIndex = 0, itemtableIndex = 0;

    void SetItemData(int32_t scrollIndex, int32_t inventoryIndex, int32_t itemIndex, int32_t itemAmount,
                     bool isSelectCheck);
    void SetActiveSelectSpr(bool isSelect);
    void OnClick_Jewel();

    static void Describe(Description& d);
};
