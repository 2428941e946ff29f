/*
 * Holds what box screens share: using a box from its slot, switching the automatic opening on and
 * off, and telling the gains when the screen goes away.
 */
#include "ui/economy/gacha/BoxScreen.h"

#include "core/VDStringTable.h"
#include "engine/ui/Button.h"
#include "net/S02_NETWORK_OBJECT.h"
#include "rules/InventorySearch.h"
#include "rules/ItemGain.h"
#include "ui/character/panel/UICharacterPanel.h"
#include "ui/framework/UIController.h"
#include "ui/framework/Widgets.h"

using namespace UtilitySetting;

void BoxScreen::Hidden() {
    Crafting::Hidden();
    // Emptied while being read, so the same items are not told again at the next hiding.
    TellGains(std::exchange(faceDown, {}));
}

bool BoxScreen::UseBox() {
    return Await(Network().T_USE_INVENTORY_ITEM(invenSlotIndex, -1, -1));
}

// Box 0 matches nothing, so an empty slot is not taken for a box.
bool BoxScreen::HoldsBox(int32_t box) const {
    return box > 0 && GET_SELECT_ITEM_FACTOR(invenSlotIndex, false).mIndex == box;
}

// Action and caption both follow autoProgress, so set it before calling this.
void BoxScreen::ShowAuto(Callback begin, Callback end) {
    if (autoGachaBtn)
        autoGachaBtn->clicked.Set(autoProgress ? std::move(end) : std::move(begin));
    SET_LABEL_FIXCOLOR(autoGachaLabel, VDStringTable::Get(autoProgress ? 10549_text : 10550_text));
}

void BoxScreen::Begin(engine::RunningRoutine& place, Routine routine) {
    place.Stop();
    place = Run(std::move(routine));
}

void CloseInfoOfUsedUp(int32_t box, int32_t slot) {
    // The slot still holds such a box, so its page stays.
    if (GET_SELECT_ITEM_FACTOR(slot, false).mIndex == box)
        return;
    if (const Ref<UICharacterPanel> window = UIController::Find<UICharacterPanel>("UICharacter"))
        window->OnExit_ItemInfoPopup();
}

void AskNewsFromBox(int32_t item) {
    constexpr int32_t gained = 2;
    Network().T_NEWS(gained, item, 0, 0, 0);
}
