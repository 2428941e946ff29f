/*
 * Draws one jewel cell and passes a tap up to the UIJewelManager above it. SetItemData stores the
 * three numbers that OnClick_Jewel hands over later, so they always belong to the last fill.
 */
#include "ui/items/slots/UIInvenItem_Jewel.h"

#include "data/S03_DATA_OBJECT.h"
#include "engine/scene/Description.h"
#include "engine/ui/Label.h"
#include "engine/ui/Sprite.h"
#include "rules/ITEM_EXTENSIONS.h"
#include "rules/ItemLook.h"
#include "ui/framework/Widgets.h"
#include "ui/items/jewels/UIJewelManager.h"
#include "ui/items/slots/UIInvenItem.h"

using namespace UtilitySetting;

DESCRIBE(UIInvenItem_Jewel, Component, itemIconSpr, selectSpr, itemGradeSpr, itemIsLock, itemAmountLb, jewelSkillSpr,
         scrollListIndex, invenIndex, itemtableIndex, OnClick_Jewel);

void UIInvenItem_Jewel::SetItemData(int32_t scrollIndex, int32_t inventoryIndex, int32_t itemIndex, int32_t itemAmount,
                                    bool isSelectCheck) {
    scrollListIndex = scrollIndex;
    invenIndex = inventoryIndex;
    itemtableIndex = itemIndex;
    SET_SPRITE(itemIconSpr, Data().GetItemAtlas(itemIndex),
               GET_ITEM_2DSPR_NAME(Data().GET_2D_DATA_NUMBERE_WITH_ITEM_DATA(itemIndex)));
    SET_SPRITE(itemGradeSpr, GetItemGradeBGName(itemIndex));
    ShowJewelSkill(jewelSkillSpr, itemIndex);
    SET_LABEL_FIXCOLOR(itemAmountLb, std::to_string(itemAmount));
    SetActiveSelectSpr(isSelectCheck);
    // The lock is judged by the item's index alone, as the cell is given no item record.
    SET_ACTIVE_GAMEOBJECT(ITEM_EXTENSIONS::Check_ActiveLockIcon(itemIndex), itemIsLock);
}

void UIInvenItem_Jewel::SetActiveSelectSpr(bool isSelect) {
    SET_ACTIVE_GAMEOBJECT(isSelect, selectSpr);
}

// The page takes bag slot, item and list place, whereas SetItemData begins with the list place.
// All are plain integers, so a mix-up would compile. Without a page above, the tap is dropped.
void UIInvenItem_Jewel::OnClick_Jewel() {
    if (const Ref<UIJewelManager> page = Object().GetAbove<UIJewelManager>())
        page->OnClick_Jewel(invenIndex, itemtableIndex, scrollListIndex);
}
