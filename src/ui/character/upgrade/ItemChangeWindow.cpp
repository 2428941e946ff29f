/*
 * The common part of the windows that change one item without a choice of material. Choose
 * remembers the item's place and a copy of it, and IsGone later compares the two before a request
 * is sent. Once the change is done, ShowChange plays the light, renews the views behind the window
 * and closes it.
 */
#include "ui/character/upgrade/ItemChangeWindow.h"

#include "core/VDStringTable.h"
#include "engine/scene/Description.h"
#include "records/CopyOf.h"
#include "rules/Refusals.h"
#include "ui/character/panel/UIEquiment_new.h"
#include "ui/framework/ItemWidgets.h"
#include "ui/framework/Widgets.h"
#include "ui/items/info/UIEquipmentInfo_new.h"

using namespace engine;
using namespace UtilitySetting;

void ItemChangeWindow::Describe(Description& d) {
    ADD_MEMBERS(d, ItemChangeWindow, itemEquipSlot, itemSelectPanel, spImageObj, fxPrefab, picture, OnClick_Close);
}

void ItemChangeWindow::setActivate(bool isActive) {
    Object().SetActive(isActive);
}

bool ItemChangeWindow::Check_ObjActive() const {
    return Object().Active();
}

void ItemChangeWindow::Choose(const SELECT_ITEM_DATA& item) {
    selectItemData = item;
    // A copy, so that it still tells what was chosen after the record in that place has changed.
    chosen = CopyOf(item.GET_ITEM_FACTOR());
    ShowItemIcon(picture, chosen.mIndex);
}

bool ItemChangeWindow::IsGone() {
    if (IsStillThere(selectItemData, chosen))
        return false;
    Refuse(990800_text);
    OnClick_Close();
    return true;
}

/// While it waits, the picture stays; only the change itself takes its place.
void ItemChangeWindow::Cover(bool isBusy) {
    if (isBusy)
        return;
    SET_ACTIVE_GAMEOBJECT(false, fxPrefab);
    SET_ACTIVE_GAMEOBJECT(true, spImageObj);
}

Routine ItemChangeWindow::ShowChange() {
    constexpr float untilChanged = 0.5f, afterwards = 2;
    constexpr int32_t bag = 1;
    SET_ACTIVE_GAMEOBJECT(false, spImageObj);
    SET_ACTIVE_GAMEOBJECT(true, fxPrefab);
    co_await Seconds(untilChanged);
    // The views are renewed half a second into the light, a worn item in its equipment slot and
    // another in the bag. The window closes 2 seconds later.
    if (itemEquipSlot)
        selectItemData.isEquip ? itemEquipSlot->ResetEquipSlot() : itemEquipSlot->Reset(bag);
    if (itemSelectPanel)
        itemSelectPanel->ReSelectItem();
    MarkSeen();
    co_await Seconds(afterwards);
    OnClick_Close();
}
