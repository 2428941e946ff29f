/*
 * Fills the card for an attempt that brought no gain. SetUI and SetComposeUI only pick the two
 * names, the text number and whether the item stays; Tell writes all of it and leaves the slot to
 * the inherited ShowItem.
 */
#include "ui/character/upgrade/UIEnhanceFailEffect.h"

#include "core/VDStringTable.h"
#include "data/Items.h"
#include "engine/scene/Description.h"
#include "engine/scene/SceneObject.h"
#include "engine/ui/Label.h"
#include "ui/framework/Widgets.h"

using namespace UtilitySetting;

DESCRIBE(UIEnhanceFailEffect, AttemptResult, slotRoot, beforeLabel, afterLabel, discLable, titleSptire);

void UIEnhanceFailEffect::SetUI(int32_t result, E_SLOT_TYPE, int32_t itemIndex) {
    enum Result { Gone = 0, Stays = 2 };
    const std::string name = ItemTable().GET_NAME_WITH_ITEM_DATA(itemIndex);
    // A result other than 0 or 2 matches neither branch, so the card keeps what it last showed.
    if (result == Gone)
        Tell(itemIndex, name, VDStringTable::Get(12103), 12098_text, false);
    else if (result == Stays)
        Tell(itemIndex, name, name, 12102_text, true);
}

// Equal indices pick text 12418, different ones 12419. The item counts as staying in both cases,
// so its slot remains visible.
void UIEnhanceFailEffect::SetComposeUI(int32_t beforeItemIndex, int32_t afterItemIndex) {
    Tell(beforeItemIndex, ItemTable().GET_NAME_WITH_ITEM_DATA(beforeItemIndex),
         ItemTable().GET_NAME_WITH_ITEM_DATA(afterItemIndex),
         beforeItemIndex == afterItemIndex ? 12418_text : 12419_text, true);
}

void UIEnhanceFailEffect::Tell(int32_t item, const std::string& before, const std::string& after, int32_t what,
                               bool isLeft) {
    ShowWord(titleSptire, isLeft ? "UI_IMG_FAIL_2" : "UI_IMG_fail");
    SET_LABEL_FIXCOLOR(beforeLabel, before);
    SET_LABEL_FIXCOLOR(afterLabel, after);
    SET_LABEL_FIXCOLOR(discLable, VDStringTable::Get(what));
    // ShowItem still fills the slot of an item that is gone, but under a hidden root.
    SET_ACTIVE_GAMEOBJECT(isLeft, slotRoot);
    ShowItem(item);
}
