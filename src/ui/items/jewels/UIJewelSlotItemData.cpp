/*
 * Puts a jewel's icon into a socket and moves four corner marks in or out around it. An item index
 * is turned into an atlas and a sprite name and passed on to the overload that takes a name.
 * SetItemSprite is the other way in, where the caller decides about the marks.
 */
#include "ui/items/jewels/UIJewelSlotItemData.h"

#include "data/Items.h"
#include "engine/draw/Atlas.h"
#include "engine/scene/Description.h"
#include "engine/scene/SceneObject.h"
#include "engine/ui/Sprite.h"
#include "rules/ItemLook.h"
#include "ui/framework/Widgets.h"

using namespace UtilitySetting;

DESCRIBE(UIJewelSlotItemData, Component, jewelIconSpr, jewelSlotSpr, jewelLocks, lockValue, unlockValue);

namespace {

void Show(const Ref<Sprite>& icon, const std::string& name, float place) {
    if (!icon)
        return;
    icon->SetSprite(name);
    icon->Object().SetPosition({place, place, place});
    icon->Object().SetActive(!name.empty());
}

} // namespace

void UIJewelSlotItemData::Set_SlotInfo(const std::string& spriteName) {
    SET_SPRITE(jewelSlotSpr, spriteName);
}

void UIJewelSlotItemData::Set_JewelInfo(int32_t jewelIndex) {
    if (const Ref<Atlas> atlas = ItemTable().GetItemAtlas(jewelIndex); atlas && jewelIconSpr)
        jewelIconSpr->SetAtlas(atlas);
    Set_JewelInfo(GET_ITEM_2DSPR_NAME(ItemTable().GET_2D_DATA_NUMBERE_WITH_ITEM_DATA(jewelIndex)));
}

void UIJewelSlotItemData::Set_JewelInfo(const std::string& spriteName) {
    Show(jewelIconSpr, spriteName, 0.7f);
    // An empty name hides the icon and moves the marks out to unlockValue, but they stay visible.
    SetLocker(!spriteName.empty());
    SetActiveLocker(true);
}

void UIJewelSlotItemData::SetItemSprite(const std::string& sprName, const Ref<Atlas>& atlas, bool isSetLocker,
                                        bool isShowLcoker) {
    if (atlas && jewelIconSpr)
        jewelIconSpr->SetAtlas(atlas);
    Show(jewelIconSpr, sprName, 0.5f);
    // Going by the code, isSetLocker decides whether the marks are seen and isShowLcoker whether
    // they stand close.
    SetActiveLocker(isSetLocker);
    SetLocker(isShowLcoker);
}

void UIJewelSlotItemData::SetLocker(bool isLock) {
    const float v = isLock ? lockValue : unlockValue;
    // With v = 10 the lower left mark goes to (-10, -10) and the upper right to (10, 10).
    const Vec3 corners[] = {{-v, -v, 0}, {v, -v, 0}, {-v, v, 0}, {v, v, 0}};
    for (int i = 0; i < 4 && jewelLocks.Length() >= 4; ++i)
        if (jewelLocks[i])
            jewelLocks[i]->SetPosition(corners[i]);
}

void UIJewelSlotItemData::SetActiveLocker(bool isActive) {
    for (const Ref<SceneObject>& mark : jewelLocks)
        SET_ACTIVE_GAMEOBJECT(isActive, mark);
}
