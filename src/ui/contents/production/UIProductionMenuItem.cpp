/*
 * Fills one row of the menu from a product record, switches its look, and hands a click on to the
 * production window.
 */
#include "ui/contents/production/UIProductionMenuItem.h"

#include "core/VDStringTable.h"
#include "engine/scene/Description.h"
#include "ui/contents/production/UIProduction.h"
#include "ui/framework/Widgets.h"

using namespace UtilitySetting;

DESCRIBE(UIProductionMenuItem, Component, m_labelSelectedTitle, m_lableUnSelectedTitle, m_objSelected, m_objUnSelected,
         OnClickMenuButton);

void UIProductionMenuItem::SetItem(const ITEM_PRODUCT_INFO& itemProductInfo, bool bSelected) {
    m_nIndex = itemProductInfo.mIndex;
    // The title exists once for each look. Both get the same text, so SetSelected only has to
    // switch objects.
    for (const Ref<Label>& title : {m_labelSelectedTitle, m_lableUnSelectedTitle})
        SET_LABEL_FIXCOLOR(title, VDStringTable::Get(itemProductInfo.mCategoryName));
    SetSelected(bSelected);
}

void UIProductionMenuItem::SetSelected(bool bSelected) {
    SET_ACTIVE_GAMEOBJECT(bSelected, m_objSelected);
    SET_ACTIVE_GAMEOBJECT(!bSelected, m_objUnSelected);
}

void UIProductionMenuItem::OnClickMenuButton() {
    // Until SetProduction has given the row its window, a click does nothing.
    if (!m_uiProduction)
        return;
    m_uiProduction->OnClickMenu(this);
}
