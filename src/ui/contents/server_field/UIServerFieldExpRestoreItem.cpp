/*
 * Puts one loss of experience into its row: when, how much, to whom and at what cost.
 */
#include "ui/contents/server_field/UIServerFieldExpRestoreItem.h"

#include "engine/scene/Description.h"
#include "engine/ui/TextLayout.h"
#include "ui/framework/Widgets.h"

using namespace UtilitySetting;

DESCRIBE(UIServerFieldExpRestoreItem, Component, m_labelExp, m_labelTime, m_labelEnemyID, m_labelCost, OnClickRestore);

void UIServerFieldExpRestoreItem::SetData(const std::string& time, const std::string& exp, const std::string& enemyId,
                                          int32_t cost) {
    // Time and experience come as finished text; the cost alone is turned into text here.
    SET_LABEL_FIXCOLOR(m_labelExp, exp);
    SET_LABEL_FIXCOLOR(m_labelTime, time);
    SET_LABEL_FIXCOLOR(m_labelEnemyID, engine::AsWritten(enemyId));
    SET_LABEL_FIXCOLOR(m_labelCost, std::to_string(cost));
}
