/*
 * Shows one piece of a soul animal's equipment, or an empty place, and hands taps to the delegate
 * given to Initialize. SetActive with an item index fills the slot; the glow and the selection box
 * are set by calls of their own.
 */
#include "ui/menu/companions/AnimalEquipSlot.h"

#include "data/S03_DATA_OBJECT.h"
#include "engine/base/Text.h"
#include "engine/scene/Description.h"
#include "engine/ui/Label.h"
#include "engine/ui/Sprite.h"
#include "rules/ItemLook.h"
#include "rules/RidingAnimals.h"
#include "ui/framework/Widgets.h"

using namespace engine;
using namespace UtilitySetting;

DESCRIBE(AnimalEquipSlot, Component, _SlotType, _BackgroundIcon, _Background, _SelectBox, _ItemIcon, _ImproveLabel,
         _Imp10Effect, _Imp15Effect, OnClickButton);

Ref<engine::Atlas> AnimalEquipSlot::Atlas() const {
    return _ItemIcon ? _ItemIcon->Atlas() : nullptr;
}

void AnimalEquipSlot::Initialize(OnSelctEquipmentDelegate onSelect) {
    OnSelectEquipment = std::move(onSelect);
    SetActive(false);
}

// Exactly one of the two is shown: the graded background for an item, the placeholder for an empty
// place.
void AnimalEquipSlot::SetActive(bool isActive) {
    SET_ACTIVE_GAMEOBJECT(isActive, _Background);
    SET_ACTIVE_GAMEOBJECT(!isActive, _BackgroundIcon);
}

void AnimalEquipSlot::SetActive(int32_t itemIndex) {
    // SetIcon returns a bool, which picks the other overload. An integer here would call this same
    // method again without end.
    SetActive(SetIcon(itemIndex));
    SetImproveLabel(itemIndex);
}

// The index is stored even when it is below 1. An item without a picture name also returns false,
// so its slot looks empty.
bool AnimalEquipSlot::SetIcon(int32_t itemIndex) {
    _ItemIndex = itemIndex;
    if (itemIndex < 1)
        return false;
    const std::string picture = GET_ITEM_2DSPR_NAME(Data().GET_2D_DATA_NUMBERE_WITH_ITEM_DATA(itemIndex));
    SET_SPRITE(_ItemIcon, Data().GetItemAtlas(itemIndex), picture);
    SET_SPRITE(_Background, GetItemGradeBGName(itemIndex));
    return !picture.empty();
}

// At 0 the text becomes "+0" but stays hidden; from 1 on it is shown.
void AnimalEquipSlot::SetImproveLabel(int32_t itemIndex) const {
    const int32_t improve = GetSoulAnimalEquipImprove(itemIndex);
    SET_LABEL(_ImproveLabel, Format("+{0}", improve));
    SET_ACTIVE_GAMEOBJECT(improve >= 1, _ImproveLabel);
}

// Improvements of 10 to 14 light the first effect, and 15 lights the second in its place.
void AnimalEquipSlot::SetImproveEffect(int32_t improve) const {
    constexpr int32_t good = 10, best = 15;
    SET_ACTIVE_GAMEOBJECT(improve >= good && improve < best, _Imp10Effect);
    SET_ACTIVE_GAMEOBJECT(improve == best, _Imp15Effect);
}

void AnimalEquipSlot::SetSelectBox(bool isActive) const {
    SET_ACTIVE_GAMEOBJECT(isActive, _SelectBox);
}

// Passes the slot itself along with its type, so that the receiver can mark it. Before Initialize
// there is no delegate and the tap is dropped.
void AnimalEquipSlot::OnClickButton() {
    if (OnSelectEquipment)
        OnSelectEquipment(_SlotType, this);
}
