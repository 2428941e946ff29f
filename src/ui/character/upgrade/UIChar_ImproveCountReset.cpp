/*
 * Shows how many safe improvements an item has left and uses a charm from the bag to reset them.
 * RegistItem chooses the item and writes the labels; OnClick_Reset finds a charm and sends the
 * request, and the answering message starts the change.
 */
#include "ui/character/upgrade/UIChar_ImproveCountReset.h"

#include "core/VDStringTable.h"
#include "engine/scene/Description.h"
#include "net/S02_NETWORK_OBJECT.h"
#include "rules/ITEM_EXTENSIONS.h"
#include "rules/InventorySearch.h"
#include "rules/Refusals.h"
#include "ui/framework/Widgets.h"

using namespace UtilitySetting;

DESCRIBE(UIChar_ImproveCountReset, ItemChangeWindow, panelTitleLabel, currentLeftLabel, progressLabel, OnClick_Reset);

void UIChar_ImproveCountReset::Shown() {
    Crafting::Shown();
    BroadCastMessenger::AddListener(BCMsgID::SERVER_R_IMPROVE_COUNT_RESET, this, &UIChar_ImproveCountReset::result);
    // Dying closes the window, even in the middle of an attempt.
    BroadCastMessenger::AddListener(BCMsgID::UI_DEAD, this, &UIChar_ImproveCountReset::OnClick_Close);
}

void UIChar_ImproveCountReset::Reset(const std::string& count) {
    SET_LABEL(panelTitleLabel, VDStringTable::Get(10427));
    SET_LABEL(currentLeftLabel, VDStringTable::Get(10428, count));
    SET_LABEL(progressLabel, VDStringTable::Get(10429));
}

void UIChar_ImproveCountReset::RegistItem(const SELECT_ITEM_DATA& item) {
    // Comes first, since the count below is read from the chosen copy. A transcendent item gets a
    // fixed text in place of a number.
    Choose(item);
    Reset(ITEM_EXTENSIONS::Check_IsTranscendence(chosen)
              ? VDStringTable::Get(12345)
              : std::to_string(ITEM_EXTENSIONS::Get_LeftSafeImproveCount(chosen)));
}

void UIChar_ImproveCountReset::OnClick_Reset() {
    constexpr int32_t charms[] = {1127, 1122};
    if (IsBusy() || IsGone())
        return;
    // Either charm will do; -1 means that the bag holds neither.
    const int32_t charm = Get_InventoryInfoSlotIndex(charms);
    if (charm == -1)
        return Refuse(10430_text);
    Await(Network().T_USE_INVENTORY_ITEM(charm, selectItemData.BagSlot(), selectItemData.EquipSlot()));
}
