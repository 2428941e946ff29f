/*
 * Fills one row of an item preview: icon, grade slot, count, and the name in the colour of the
 * item's grade.
 */
#include "ui/contents/raids/UIRaidPreviewItem.h"

#include "data/S03_DATA_OBJECT.h"
#include "engine/draw/Atlas.h"
#include "engine/scene/Description.h"
#include "rules/ItemLook.h"
#include "ui/framework/Widgets.h"

using namespace UtilitySetting;

DESCRIBE(UIRaidPreviewItem, Component, ItemIcon, ItemGradeSlot, ItemNameLabel, ItemCountLabel);

void UIRaidPreviewItem::SetRaidPreviewItem(int32_t itemIndex, const std::string& iconName, const std::string& slotName,
                                           const std::string& itemName, const std::string& itemCount) {
    SET_SPRITE(ItemIcon, Data().GetItemAtlas(itemIndex), iconName);
    SET_SPRITE(ItemGradeSlot, slotName);
    SET_LABEL(ItemNameLabel, itemName, GetItemGradeColor(itemIndex));
    // A count of "0" leaves the label blank; "1" and above are shown as they come.
    SET_LABEL_FIXCOLOR(ItemCountLabel, itemCount == "0" ? "" : itemCount);
}
