/*
 * Declares a popup that SetResultInfo fills with a box's contents and OnClose puts away.
 */
#pragma once

#include "records/ITEM_FACTOR.h"
#include "ui/framework/popups/UISubPopupBase.h"

#include <vector>

class UIInvenItem;

/// Lists all that a box gave.
class UIGuildGacha : public UISubPopupBase {
public:
    Ref<Grid> grid;
    Ref<UIInvenItem> itemPrefab;
    Ref<SceneObject> EventEffect;

    // Lives on between boxes; MakeSlots grows or shrinks it, and entry i shows item i.
    std::vector<Ref<UIInvenItem>> obtainItemObject;
    int32_t useItemTableIndex = 0; // the box
    int32_t itemSlotIndex = 0;     // where it came from

    void SetResultInfo(const std::vector<ITEM_FACTOR>& items, int32_t invenSlot, int32_t boxItem);
    void OnClose();
    void OnClick_OK() { OnClose(); }

    static void Describe(Description& d);

private:
    void MakeSlots(size_t count);
};
