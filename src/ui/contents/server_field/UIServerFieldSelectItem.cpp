/*
 * Shows one destination with its name and price, and marks it when chosen. The list tells it which
 * row that is.
 */
#include "ui/contents/server_field/UIServerFieldSelectItem.h"

#include "core/VDStringTable.h"
#include "engine/scene/Description.h"
#include "ui/framework/Widgets.h"

using namespace UtilitySetting;

DESCRIBE(UIServerFieldSelectItem, Component, m_objSelectedLine, m_Title, m_Cost);

void UIServerFieldSelectItem::SetData(SERVER_FIELD_TELEPORT_INFO itemInfo) {
    // The whole record is kept, since GetIndex and GetZoneIndex answer from it when the row is
    // clicked.
    m_itemInfo = itemInfo;
    SET_LABEL_FIXCOLOR(m_Title, VDStringTable::Get(itemInfo.mString));
    SET_LABEL_FIXCOLOR(m_Cost, std::to_string(itemInfo.mGold));
}

void UIServerFieldSelectItem::SetSelected(bool bVisible) {
    SET_ACTIVE_GAMEOBJECT(bVisible, m_objSelectedLine);
}
