/*
 * Draws one socket of an item: the jewel's icon, name, ability text, light and special option, and
 * the button that takes the jewel out. setBasicInfo puts the socket up as it stands and
 * set_JewelInfo changes it later. Both store currentJewelIndex before they call ShowJewel, because
 * the special option is read from that field and not from a parameter. Index 0 means an empty
 * socket throughout. A press on the button goes to jewelManager with the slot number that
 * setBasicInfo stored.
 */
#include "ui/items/jewels/UIJewelSlotInfo.h"

#include "core/VDStringTable.h"
#include "data/ITEM_DATA.h"
#include "data/Items.h"
#include "engine/scene/Description.h"
#include "engine/scene/SceneObject.h"
#include "engine/space/ClipPlayer.h"
#include "engine/ui/Label.h"
#include "engine/ui/Sprite.h"
#include "records/ITEM_FACTOR.h"
#include "rules/ItemKinds.h"
#include "rules/SinItems.h"
#include "rules/Skills.h"
#include "ui/framework/ItemWidgets.h"
#include "ui/framework/Widgets.h"
#include "ui/items/jewels/JewelColours.h"
#include "ui/items/jewels/UIJewelManager.h"

using namespace engine;
using namespace UtilitySetting;

DESCRIBE(UIJewelSlotInfo, Component, jewelManager, jewelLcokSpr, jewelItemSpr, jewelNameLb, jewelOptionLb, jewelLock,
         selectObj, extractBtn, jewelEffectsObj, jewelEffects, SpecialOptionLabel, OnClick_Extract);

namespace {

const char* MotionOf(int32_t jewel) {
    return jewel == 0 ? "JewelUnLock" : "JewelLock";
}

/// Whether the character has the skill that the jewel strengthens, and the item is the weapon for it.
bool HelpsCharacter(int32_t jewel, const ITEM_DATA& item) {
    const int32_t option = ItemTable().GET_SOCKETSKILL_WITH_ITEM_DATA(jewel);
    // For a darkstone jewel having the skill is enough; the weapon is not looked at.
    return HasSkill(GetSpecialSkillIndex(option)) &&
           (IsKind(jewel, E_ITEM_TYPE::E_46_JEWEL_DARKSTONE) || IsCorrectSkillInWeapon(item, option));
}

} // namespace

void UIJewelSlotInfo::setBasicInfo(int32_t slotIndex, int32_t initJewel, const std::string& ability) {
    socketSlotIndex = slotIndex;
    currentJewelIndex = initJewel;
    ShowJewel(initJewel, ability);
    if (jewelLock)
        jewelLock->Show(MotionOf(initJewel), 1);
}

void UIJewelSlotInfo::set_JewelInfo(int32_t jewelIndex, const std::string& ability) {
    // The exchange stores the new jewel and tells whether it differs from the old one. Setting the
    // same jewel again redraws the texts but plays no motion.
    const bool isChanged = std::exchange(currentJewelIndex, jewelIndex) != jewelIndex;
    ShowJewel(jewelIndex, ability);
    if (!jewelLock || !isChanged)
        return;
    jewelLock->Stop();
    jewelLock->Play(MotionOf(jewelIndex));
}

void UIJewelSlotInfo::ShowJewel(int32_t jewelIndex, const std::string& ability) {
    ShowItemIcon(jewelItemSpr, jewelIndex);
    SET_LABEL_FIXCOLOR(jewelNameLb, jewelIndex == 0 ? "" : ItemTable().GET_NAME_WITH_ITEM_DATA(jewelIndex));
    SET_LABEL_FIXCOLOR(jewelOptionLb, jewelIndex == 0 ? "" : ability);
    SET_ACTIVE_GAMEOBJECT(jewelIndex != 0, extractBtn);
    ShowLight(jewelIndex);
    SetSpecialOptionUI();
}

void UIJewelSlotInfo::ShowLight(int32_t jewelIndex) {
    const bool isStrong = ItemTable().GET_STEP_WITH_ITEM_DATA(jewelIndex) >= MELT_JEWEL_STEP_7;
    const JewelColours& colours = ColoursOfJewel(ItemTable().GET_TYPE_INFO_2_WITH_ITEM_DATA(jewelIndex));
    for (const Ref<Sprite>& light : jewelEffects)
        SET_SPRITE_COLOR(light, FromBytes(isStrong ? colours.strongLight : colours.light));
    // Entry 0 is the plain light, entry 1 the strong one. From MELT_JEWEL_STEP_7 on, int(isStrong)
    // is 1, so entry 1 goes on and entry 0 off. An empty socket turns both off.
    for (int i = 0; i < jewelEffectsObj.Length(); ++i)
        SET_ACTIVE_GAMEOBJECT(jewelIndex != 0 && i == int(isStrong), jewelEffectsObj[i]);
}

void UIJewelSlotInfo::SetSpecialOptionUI() {
    const bool isSpecial = ItemTable().GET_SOCKETSKILL_WITH_ITEM_DATA(currentJewelIndex) > 0;
    SET_ACTIVE_GAMEOBJECT(isSpecial, SpecialOptionLabel);
    if (!isSpecial || !jewelManager)
        return;
    // The jewel is judged against the item selected in the manager; if it does not help there,
    // text 10786 is added behind the option.
    const ITEM_DATA& item = ItemTable().GET_ITEM_DATA(jewelManager->Get_SelectedItem().mIndex);
    SET_LABEL_FIXCOLOR(SpecialOptionLabel,
                       GetSpecialOptionText(currentJewelIndex) +
                           (HelpsCharacter(currentJewelIndex, item) ? "" : " " + VDStringTable::Get(10786)));
}

void UIJewelSlotInfo::set_SelectObj(bool active) {
    SET_ACTIVE_GAMEOBJECT(active, selectObj);
}

void UIJewelSlotInfo::OnClick_Extract() {
    if (jewelManager)
        jewelManager->OnClick_JewelExtract(socketSlotIndex);
}
