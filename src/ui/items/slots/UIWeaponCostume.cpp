/*
 * Shows the sockets of the weapon costume slot in a row that a button opens and closes. initialize
 * closes the row and fills it; SetData can be repeated alone when the costumes change, and leaves
 * the row open or closed as it was.
 */
#include "ui/items/slots/UIWeaponCostume.h"

#include "data/Contents.h"
#include "data/S15_GAME_DEF.h"
#include "engine/scene/Description.h"
#include "engine/scene/SceneObject.h"
#include "records/G_AVATAR_INFO.h"
#include "rules/CurrentCharacter.h"
#include "rules/EquipmentSlots.h"
#include "ui/framework/ItemWidgets.h"
#include "ui/framework/PressSound.h"
#include "ui/framework/Widgets.h"
#include "ui/items/slots/UISocketSlot.h"

using namespace engine;
using namespace UtilitySetting;

DESCRIBE(UIWeaponCostume, Component, ButtonIcon, ActiveCostumeIcon, UISlotList, listSocketSlot, IsInsert,
         OnClickOpenUI);

void UIWeaponCostume::initialize() {
    Object().SetActive(true);
    Open(false);
    SetData();
}

void UIWeaponCostume::SetData() {
    constexpr int32_t slot = S15_GAME_DEF::EQUIP_SLOT_19_WEAPON_COSTUME;
    SetActiveSlotIcon();
    const Array<int32_t> costumes = GetEquipItemFactor(slot).mSocketInfo;
    // Stops at the shorter list: five sockets in the record and three in the layout fill three.
    for (int32_t i = 0; i < std::min(costumes.Length(), listSocketSlot.Length()); ++i)
        if (const Ref<UISocketSlot>& socket = listSocketSlot[i]) {
            socket->Init(i, slot);
            // With a count of 2, sockets 0 and 1 are open and the rest locked.
            socket->Set(i < Contents().WeaponCostumeSoketCount, costumes[i]);
        }
    SET_ACTIVE_GAMEOBJECT(std::any_of(costumes.begin(), costumes.end(), [](int32_t costume) { return costume > 0; }),
                          IsInsert);
}

// The icon follows the avatar's state, not the sockets, so it can be refreshed alone.
void UIWeaponCostume::SetActiveSlotIcon() {
    ShowItemIcon(ActiveCostumeIcon, GET_CURRENT_AVATAR().mWeaponCostumeState);
}

// A missing list counts as open, so the button picture turns to "off".
void UIWeaponCostume::OnClickOpenUI() {
    PlayPressSound();
    Open(UISlotList && !UISlotList->Active());
}

void UIWeaponCostume::Open(bool open) {
    SET_ACTIVE_GAMEOBJECT(open, UISlotList);
    SET_SPRITE(ButtonIcon, open ? "UI_WEAPONS_COSTUME_SLOT_ON" : "UI_WEAPONS_COSTUME_SLOT_OFF");
}
