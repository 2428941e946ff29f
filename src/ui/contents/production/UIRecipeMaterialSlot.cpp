/*
 * Draws one recipe material as a counted stack, as equipment that will not do, or as the chosen
 * piece. The setter for each of these writes or clears all three labels, so a slot can pass from
 * one to another without old text staying behind. Icon and dimming come from separate calls by the
 * window.
 */
#include "ui/contents/production/UIRecipeMaterialSlot.h"

#include "engine/scene/Description.h"
#include "engine/scene/SceneObject.h"
#include "engine/ui/Label.h"
#include "engine/ui/Sprite.h"
#include "records/ITEM_FACTOR.h"
#include "rules/ITEM_EXTENSIONS.h"
#include "ui/framework/ItemSockets.h"
#include "ui/framework/Widgets.h"

using namespace engine;
using namespace UtilitySetting;

DESCRIBE(UIRecipeMaterialSlot, Component, itemIcon, dimmedObj, isLock, equipLevelLabel, equipImproveLabel,
         materialCountLabel, jewelGridObj, jewelSlotSpr, jewelIconSpr);

namespace {

// An empty text hides the label, which is how the setters below clear what they do not use.
void ShowText(const Ref<Label>& label, const std::string& text, const Color& color = {}) {
    SET_LABEL(label, text, color);
    SET_ACTIVE_GAMEOBJECT(!text.empty(), label);
}

} // namespace

void UIRecipeMaterialSlot::Init() {
    // Only Set_EquipItemInfo can switch the lock on, so it is cleared here for a slot that gets
    // something else next.
    SET_ACTIVE_GAMEOBJECT(false, isLock);
}

void UIRecipeMaterialSlot::Hidden() {
    // A slot that is shown again has no labels until one of the setters fills them.
    for (const Ref<Label>& label : {equipLevelLabel, equipImproveLabel, materialCountLabel})
        SET_ACTIVE_GAMEOBJECT(false, label);
}

void UIRecipeMaterialSlot::Set_Dimmed(bool active) {
    SET_ACTIVE_GAMEOBJECT(active, dimmedObj);
}

void UIRecipeMaterialSlot::Set_StackItemInfo(const std::string& countInfo, const Color& color) {
    ShowText(equipLevelLabel, "");
    ShowText(equipImproveLabel, "");
    // Sockets belong to equipment; a grid left from an earlier piece would otherwise stay beside
    // the count.
    SET_ACTIVE_GAMEOBJECT(false, jewelGridObj);
    ShowText(materialCountLabel, countInfo, color);
}

void UIRecipeMaterialSlot::Set_CantCombineEquipItem(const std::string& currentImprove, const std::string& countInfo) {
    ShowText(equipLevelLabel, "");
    ShowText(equipImproveLabel, currentImprove);
    ShowText(materialCountLabel, countInfo);
}

void UIRecipeMaterialSlot::Set_EquipItemInfo(const ITEM_FACTOR& itemFactor) {
    ShowText(materialCountLabel, "");
    ShowText(equipLevelLabel, ITEM_EXTENSIONS::Get_LevelString(itemFactor));
    ShowText(equipImproveLabel, ITEM_EXTENSIONS::Get_ImproveString(itemFactor));
    SET_ACTIVE_GAMEOBJECT(ITEM_EXTENSIONS::Check_ActiveLockIcon(itemFactor), isLock);
}

void UIRecipeMaterialSlot::Set_JewelInfo(int32_t itemIndex, const Array<int32_t>& socketInfo) {
    constexpr float jewelSize = 0.4f;
    // A layout without the grid shows no jewels.
    if (!jewelGridObj)
        return;
    // All sockets go off first, so that none remains from an item with more of them.
    for (const Ref<Sprite>& socket : jewelSlotSpr)
        SET_ACTIVE_GAMEOBJECT(false, socket);
    ShowSockets(jewelGridObj, jewelSlotSpr, jewelIconSpr, itemIndex, socketInfo, jewelSize);
}

void UIRecipeMaterialSlot::Set_ItemInfo(const Ref<Atlas>& atlas, const std::string& spriteName) {
    SET_SPRITE(itemIcon, atlas, spriteName);
}
