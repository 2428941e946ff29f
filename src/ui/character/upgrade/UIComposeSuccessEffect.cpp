/*
 * Fills the card for a successful composition: the word for success, the picture of the new item,
 * and the names of the old and the new item, both looked up by item number.
 */
#include "ui/character/upgrade/UIComposeSuccessEffect.h"

#include "data/Items.h"
#include "engine/scene/Description.h"
#include "engine/ui/Label.h"
#include "ui/framework/Widgets.h"

using namespace UtilitySetting;

DESCRIBE(UIComposeSuccessEffect, AttemptResult, levelBeforeLabel, levelafterLabel, successImgSprit);

void UIComposeSuccessEffect::SetOptionUI(int32_t beforeIndex, int32_t afterIndex) {
    ShowWord(successImgSprit, "UI_IMG_SUCCESS");
    ShowItem(afterIndex);
    SET_LABEL_FIXCOLOR(levelBeforeLabel, ItemTable().GET_NAME_WITH_ITEM_DATA(beforeIndex));
    SET_LABEL_FIXCOLOR(levelafterLabel, ItemTable().GET_NAME_WITH_ITEM_DATA(afterIndex));
}
