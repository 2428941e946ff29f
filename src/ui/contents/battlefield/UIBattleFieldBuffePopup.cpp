/*
 * Fills a fixed set of rows from a buff list and fits the background to the rows in use. A press
 * refills them from the data the screen keeps, then opens the panel; a release closes it.
 */
#include "ui/contents/battlefield/UIBattleFieldBuffePopup.h"

#include "engine/scene/Description.h"
#include "engine/scene/SceneObject.h"
#include "engine/ui/Grid.h"
#include "engine/ui/Sprite.h"
#include "ui/contents/battlefield/BattleFieldUserBuffData.h"
#include "ui/contents/battlefield/UIBattleFieldBuffeSlot.h"
#include "ui/contents/battlefield/UIBattleFieldIngame.h"
#include "ui/framework/Widgets.h"

using namespace UtilitySetting;

DESCRIBE(UIBattleFieldBuffePopup, Component, rootObject, slotBackGround, slotGrid, listBuffSlots, baseSizeY,
         oneSlotSize, OnPress, OnRelease);

void UIBattleFieldBuffePopup::SettingUI(const BattleFieldUserBuffData& data) {
    for (const Ref<UIBattleFieldBuffeSlot>& row : listBuffSlots)
        SET_ACTIVE_GAMEOBJECT(false, row);
    int32_t rows = 0;
    // SetSlot returns 0 for a buff that is over, so the next one takes the same row and no gap
    // appears. Buffs beyond the last row are left out.
    for (const auto& buff : data.listActiveBuffDatas)
        if (rows < listBuffSlots.Length())
            rows += listBuffSlots[rows]->SetSlot(buff);
    if (data.correctionUserStatus.IsActiveCorrenctionBuff() && rows < listBuffSlots.Length())
        listBuffSlots[rows++]->SetSlot();
    // With the default sizes, three rows make 40 + 3 * 75 = 265.
    if (slotBackGround)
        slotBackGround->SetSize(slotBackGround->Width(), baseSizeY + rows * oneSlotSize);
    if (slotGrid)
        slotGrid->Layout();
    const Ref<UIBattleFieldIngame> screen = Object().GetAbove<UIBattleFieldIngame>();
    // This hides the icon itself, not just the panel, when there is nothing to tell or the battle
    // has not begun.
    Object().SetActive(rows > 0 && screen && screen->isWorkSortNumber98);
}

/// Rows count only while they show: until now some may have run out.
void UIBattleFieldBuffePopup::OnPress() {
    if (const Ref<UIBattleFieldIngame> screen = Object().GetAbove<UIBattleFieldIngame>(); screen && screen->buffData)
        SettingUI(*screen->buffData);
    SET_ACTIVE_GAMEOBJECT(true, rootObject);
}

void UIBattleFieldBuffePopup::OnRelease() {
    SET_ACTIVE_GAMEOBJECT(false, rootObject);
}
