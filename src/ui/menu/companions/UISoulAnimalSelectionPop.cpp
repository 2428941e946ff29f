/*
 * Lists the kinds of egg with their names, pictures and the amount in the bag, and hands the
 * chosen kind to the trainer before the question about the price opens. Open fills the rows and
 * keeps the trainer, the controller and both callbacks for OnClick_Select. A row's place among its
 * siblings is its kind, so the rows have to stand in the order of the egg numbers.
 */
#include "ui/menu/companions/UISoulAnimalSelectionPop.h"

#include "core/VDStringTable.h"
#include "data/Contents.h"
#include "data/ITEM_DATA.h"
#include "data/Items.h"
#include "engine/base/Text.h"
#include "engine/scene/Description.h"
#include "engine/ui/Button.h"
#include "engine/ui/Grid.h"
#include "engine/ui/Label.h"
#include "engine/ui/Sprite.h"
#include "rules/Eggs.h"
#include "rules/InventorySearch.h"
#include "rules/ItemLook.h"
#include "ui/framework/Money.h"
#include "ui/framework/UIController.h"
#include "ui/framework/Widgets.h"
#include "ui/menu/companions/UISoulAnimalTrainer.h"

using namespace UtilitySetting;

DESCRIBE(UISoulAnimalSelectionPop, Component, eggInfos, grid, _itemTitles, _remainCounts, _itemSprites, OnClick_Select,
         OnClick_Close);

void UISoulAnimalSelectionPop::Open(const Ref<UISoulAnimalTrainer>& uISoulAnimalTrainer,
                                    const Ref<UIController>& uiController, const Callback& onConfirmCallback,
                                    const Callback& onCancelCallback) {
    // Indexed by kind: the first is offered at all times, the other two only while their contents
    // are active. Each kind needs an entry here.
    constexpr int32_t always = 0, switches[] = {always, 414, 405};
    Object().SetActive(true);
    for (int32_t kind = 0; kind < SOUL_ANIMAL_EGG_KINDS; ++kind) {
        SetInfo(kind, ItemTable().GET_ITEM_DATA(FIRST_SOUL_ANIMAL_EGG + kind));
        if (kind < eggInfos.Length())
            SET_ACTIVE_GAMEOBJECT(switches[kind] == always || Contents().GET_CONTENTS_ACTIVE_DATA(switches[kind]),
                                  eggInfos[kind]);
    }
    // Laid out only now, when it is settled which rows show.
    if (grid)
        grid->Layout();
    _uISoulAnimalTrainer = uISoulAnimalTrainer;
    _uiController = uiController;
    OnConfirmCallback = onConfirmCallback;
    OnCancelCallback = onCancelCallback;
}

void UISoulAnimalSelectionPop::SetInfo(int32_t index, const ITEM_DATA& data) {
    // Each array is measured on its own, so a layout may have fewer labels or sprites than there
    // are kinds.
    if (index < _itemTitles.Length())
        SET_LABEL_FIXCOLOR(_itemTitles[index], ItemTable().GET_NAME_WITH_ITEM_DATA(data.mIndex));
    if (index < _itemSprites.Length())
        SET_SPRITE(_itemSprites[index], GET_ITEM_2DSPR_NAME(data.m2DDataNumber));
    if (index < _remainCounts.Length())
        SET_LABEL(_remainCounts[index], Grouped(Get_inventoryItemTotalAmount(FIRST_SOUL_ANIMAL_EGG + index)));
}

void UISoulAnimalSelectionPop::OnClick_Select() {
    constexpr int32_t hatch = 1;
    const Ref<SceneObject> button = engine::EventSender();
    // The sender is the button and its parent the row: the second row gives kind 1. Without a
    // sender or a parent the kind is -1, which the test below turns away, and the list just
    // closes.
    const int32_t kind = button && button->Parent() ? button->Parent()->Index() : -1;
    if (_uISoulAnimalTrainer && kind >= 0 && kind < SOUL_ANIMAL_EGG_KINDS) {
        // The kind has to be stored before the question opens, because the trainer reads it when
        // the player confirms.
        _uISoulAnimalTrainer->SetEggItemIndex(kind);
        if (_uiController && OnConfirmCallback && OnCancelCallback)
            _uiController->SetActiveSoulAnimalTrainerPopup(hatch, SOUL_ANIMAL_HATCHING_COST, OnConfirmCallback,
                                                           OnCancelCallback);
    }
    Object().SetActive(false);
}

void UISoulAnimalSelectionPop::OnClick_Close() {
    Object().SetActive(false);
}
