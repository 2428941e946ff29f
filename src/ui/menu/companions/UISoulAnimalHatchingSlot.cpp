/*
 * Draws one nest from the character's record. setState derives the state from the nest's place,
 * the number of nests owned, the egg inside and the time left; reset then finds the matching row
 * in a table of looks and sets the sprites and labels by it. While the nest shows, a repeated call
 * renews the time of a hatching egg and redraws the whole nest once that time is up. A tap goes to
 * the trainer page with the nest's index.
 */
#include "ui/menu/companions/UISoulAnimalHatchingSlot.h"

#include "core/VDStringTable.h"
#include "data/S03_DATA_OBJECT.h"
#include "engine/base/Text.h"
#include "engine/scene/Description.h"
#include "engine/ui/Label.h"
#include "engine/ui/Sprite.h"
#include "records/G_AVATAR_INFO.h"
#include "rules/AVATAR_EXTENSIONS.h"
#include "rules/CurrentCharacter.h"
#include "rules/Eggs.h"
#include "rules/Times.h"
#include "rules/UpgradeMaterials.h"
#include "ui/framework/UIController.h"
#include "ui/framework/Widgets.h"
#include "ui/menu/companions/UISoulAnimalTrainer.h"

using namespace UtilitySetting;
using enum E_SOULANIMAL_SLOT_STATE;

DESCRIBE(UISoulAnimalHatchingSlot, Component, _eggIcon, _slotLockIcon, _cuShionIcon, _eggHatchingCompleteEffIcon,
         _eggHatchingCompleteIcon, _currSlotStateLabel, _remainHatchingTimeLabel, OnClickCurrSlot);

namespace {

const Color Inviting = Color::Bytes(255, 228, 120, 204), Quiet = Color::Bytes(198, 198, 198, 204);

/// A nest around its egg. Without a text the egg itself tells more.
struct Look {
    E_SOULANIMAL_SLOT_STATE state;
    const char *lock, *cushion;
    int32_t text;
    const Color* color;
};
// reset relies on finding its state in this table. The five states that setState gives are here,
// so a state added there needs a row as well.
const Look Looks[] = {{NOT_OPEN, "UI_IMG_EGG_LOCK", "UI_IMG_CUSHION_DISABLED", 100606_text, &Quiet},
                      {CAN_OPEN, "UI_IMG_EGG_OPEN", "UI_IMG_CUSHION_DISABLED", 11175_text, &Quiet},
                      {OPEN, "", "UI_IMG_CUSHION_01", 100607_text, &Inviting},
                      {HATCHING, "", "UI_IMG_CUSHION_01", 0, &Quiet},
                      {HATCHING_COMPLETE, "", "UI_IMG_CUSHION_ef", 0, &Quiet}};

std::string PictureOf(int32_t egg, bool hatched) {
    if (!IsSoulAnimalEgg(egg))
        return "";
    // D5 fills the number up to five digits: 2501 becomes 002_02501.IMG, or 002_02501_3.IMG once
    // hatched.
    return engine::Format(hatched ? "002_{0:D5}_3.IMG" : "002_{0:D5}.IMG", egg);
}

} // namespace

void UISoulAnimalHatchingSlot::Shown() {
    // Hidden cancels this call, so the time is renewed only while the nest shows.
    CallEvery(&UISoulAnimalHatchingSlot::updateTime, 1, 1);
}

void UISoulAnimalHatchingSlot::Hidden() {
    CancelCalls(&UISoulAnimalHatchingSlot::updateTime);
}

void UISoulAnimalHatchingSlot::initialize(int32_t slotIndex) {
    _slotIndex = slotIndex;
    reset();
}

void UISoulAnimalHatchingSlot::ChangeState(E_SOULANIMAL_SLOT_STATE newState) {
    _state = newState;
    reset();
}

void UISoulAnimalHatchingSlot::setState() {
    const G_AVATAR_INFO& own = GET_CURRENT_AVATAR();
    const int32_t owned = AVATAR_EXTENSIONS::Get_SoulAnimalHatchingSlotLength(own);
    finishedTime = HatchingTimeIn(own, _slotIndex);
    leftTime = Get_RemainTime(finishedTime);
    // With two nests owned, places 0 and 1 are looked up for an egg, place 2 is the one for sale,
    // and 3 and beyond stay locked.
    if (_slotIndex >= owned)
        _state = _slotIndex == owned ? CAN_OPEN : NOT_OPEN;
    else if (EggIn(own, _slotIndex) == 0)
        _state = OPEN;
    else
        _state = leftTime < 1 ? HATCHING_COMPLETE : HATCHING;
}

void UISoulAnimalHatchingSlot::reset() {
    // This comes first, as all that follows reads the state and the time left that it sets.
    setState();
    const Look& look = *std::ranges::find(Looks, _state, &Look::state);
    const bool hatched = _state == HATCHING_COMPLETE;
    ShowEgg();
    SET_SPRITE(_slotLockIcon, look.lock);
    // The first character serves as the switch: an empty name begins with the closing zero, which
    // hides the lock. The text number below works alike, where 0 hides the label.
    SET_ACTIVE_GAMEOBJECT(*look.lock, _slotLockIcon);
    SET_SPRITE(_cuShionIcon, look.cushion);
    SET_ACTIVE_GAMEOBJECT(hatched, _eggHatchingCompleteEffIcon);
    SET_LABEL(_currSlotStateLabel, look.text ? VDStringTable::Get(look.text) : "", *look.color);
    SET_ACTIVE_GAMEOBJECT(look.text, _currSlotStateLabel);
    if (_eggHatchingCompleteIcon)
        _eggHatchingCompleteIcon->SetAtlas(Data().GetTextAtlas());
    SET_ACTIVE_GAMEOBJECT(hatched, _eggHatchingCompleteIcon);
    ShowTime();
}

void UISoulAnimalHatchingSlot::ShowEgg() const {
    if (!_eggIcon)
        return;
    const bool holdsEgg = _state == HATCHING || _state == HATCHING_COMPLETE;
    SET_SPRITE(_eggIcon, holdsEgg ? PictureOf(EggIn(GET_CURRENT_AVATAR(), _slotIndex), _state == HATCHING_COMPLETE)
                                  : "UI_ICON_EGG");
    // The egg's own picture is square, while the general icon of a nest without an egg is
    // narrower, so the size has to change with the picture.
    holdsEgg ? _eggIcon->SetSize(163, 163) : _eggIcon->SetSize(130, 160);
}

void UISoulAnimalHatchingSlot::ShowTime() {
    if (!_remainHatchingTimeLabel)
        return;
    SET_LABEL(_remainHatchingTimeLabel, Get_RemainTimeStringD2(leftTime));
    SET_ACTIVE_GAMEOBJECT(_state == HATCHING, _remainHatchingTimeLabel);
    // The plate is switched along with its label, or it would stay behind empty.
    SET_ACTIVE_GAMEOBJECT(_state == HATCHING, _remainHatchingTimeLabel->Object().Parent());
}

void UISoulAnimalHatchingSlot::updateTime() {
    if (_state == HATCHING)
        update_RemainTime();
}

void UISoulAnimalHatchingSlot::update_RemainTime() {
    // The time is worked out anew from the fixed end instead of counted down, so late calls add up
    // to no error. When less than a second is left, reset makes setState turn HATCHING into
    // HATCHING_COMPLETE.
    leftTime = Get_RemainTime(finishedTime);
    ShowTime();
    if (leftTime < 1)
        reset();
}

void UISoulAnimalHatchingSlot::OnClickCurrSlot() {
    if (const auto trainer = UIController::Find<UISoulAnimalTrainer>("UISoulAnimalTrainer"))
        trainer->OnClickAnimalSlot(_slotIndex);
}
