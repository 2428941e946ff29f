/*
 * Draws the item slots for one way of making equipment better. Both forms of SetSlot first go
 * through ShowItem, which sets the picture, the frame, the lock, the step and the equipment mark,
 * and hides the count. They then bring the count back in their own way: one with what the bag
 * holds, the other with what is needed. An item index of -1 leaves an empty frame.
 */
#include "ui/character/upgrade/UIEnhanceEffect.h"

#include "data/Items.h"
#include "engine/base/Text.h"
#include "engine/scene/Description.h"
#include "engine/scene/SceneObject.h"
#include "engine/space/ClipPlayer.h"
#include "engine/space/ParticleEffect.h"
#include "engine/ui/Label.h"
#include "engine/ui/Sprite.h"
#include "rules/ITEM_EXTENSIONS.h"
#include "rules/InventorySearch.h"
#include "rules/ItemLook.h"
#include "rules/RidingAnimals.h"
#include "ui/framework/ItemWidgets.h"
#include "ui/framework/Widgets.h"

using namespace engine;
using namespace UtilitySetting;

DESCRIBE(UIEnhanceEffect, Component, firstItemSlot, secondItemSlot, costSprite, costLabel, BGEnhanceButton,
         particleSystem, animation);

// The macro for records takes plain names only.
void UIEnhanceEffect::Slot::Describe(Description& d) {
    ADD_MEMBERS(d, Slot, bg, icon, lockIcon, enhanceNumberLabel, equipmentMark, itemCount);
}

void UIEnhanceEffect::Slot::ShowItem(E_SLOT_TYPE slotType, int32_t itemIndex) const {
    const bool isItem = itemIndex != -1;
    // Equipment of soul animals has its step looked up elsewhere than other items. A step of 3
    // reads "+3"; at 0 the label is hidden.
    const int32_t step = IsValidSoulAnimalEquip(itemIndex) ? GetSoulAnimalEquipImprove(itemIndex)
                                                           : ItemTable().GET_STEP_WITH_ITEM_DATA(itemIndex);
    ShowItemIcon(icon, itemIndex);
    SET_SPRITE(bg, isItem ? GetItemGradeBGName(itemIndex) : "UI_SLOT_ITEM01");
    SET_ACTIVE_GAMEOBJECT(isItem && ITEM_EXTENSIONS::Check_ActiveLockIcon(itemIndex), lockIcon);
    SET_LABEL_FIXCOLOR(enhanceNumberLabel, Format("+{0}", step));
    SET_ACTIVE_GAMEOBJECT(isItem && step != 0, enhanceNumberLabel);
    SET_ACTIVE_GAMEOBJECT(isItem && slotType == E_SLOT_TYPE::Equipment, equipmentMark);
    // Hidden here so that a slot used before does not keep its old count when the callers return
    // early.
    SET_ACTIVE_GAMEOBJECT(false, itemCount);
}

void UIEnhanceEffect::Slot::SetSlot(E_SLOT_TYPE slotType, int32_t itemIndex, int32_t itemInvenIndex,
                                    bool visibleItemCount) const {
    ShowItem(slotType, itemIndex);
    if (itemIndex == -1 || itemInvenIndex == -1)
        return;
    // The amount is read from the bag at this moment; the label does not follow later changes.
    SET_LABEL_FIXCOLOR(itemCount, std::to_string(GET_SELECT_ITEM_FACTOR(itemInvenIndex, false).mDuplication));
    SET_ACTIVE_GAMEOBJECT(visibleItemCount, itemCount);
}

void UIEnhanceEffect::Slot::SetSlot(E_SLOT_TYPE slotType, int32_t itemIndex, int32_t, int32_t needAmount,
                                    bool bEnough) const {
    ShowItem(slotType, itemIndex);
    if (itemIndex == -1)
        return;
    // An amount below 1 leaves the text blank. If 3 are needed and there are too few, the text is
    // "[FF0000]3[-]", where the label's colour code makes the number red.
    SET_LABEL_FIXCOLOR(itemCount, needAmount < 1 ? "" : Format(bEnough ? "{0}" : "[FF0000]{0}[-]", needAmount));
    SET_ACTIVE_GAMEOBJECT(true, itemCount);
}
