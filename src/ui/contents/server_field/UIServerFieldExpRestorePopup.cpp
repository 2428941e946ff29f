/*
 * Builds the list of lost experience by copying one template row, and opens the popup for it.
 * Filling a row only makes it visible.
 */
#include "ui/contents/server_field/UIServerFieldExpRestorePopup.h"

#include "engine/scene/Description.h"
#include "engine/scene/Template.h"
#include "engine/ui/ScrollView.h"
#include "engine/ui/WrappingRows.h"
#include "ui/framework/MakeScreen.h"
#include "ui/framework/UIController.h"

using namespace engine;

DESCRIBE(UIServerFieldExpRestorePopup, UISubPopupBase, m_Scrollview, m_WrapContent, m_objItem, OnClickedCloseBtn);

void UIServerFieldExpRestorePopup::Init() {
    if (m_WrapContent)
        m_WrapContent->fill = [](SceneObject& row, int, int) { row.SetActive(true); };
    InitScrollView();
}

void UIServerFieldExpRestorePopup::InitScrollView() {
    constexpr int32_t rows = 4;
    if (!m_objItem || !m_WrapContent)
        return;
    // The template is the first row, so three copies make four.
    for (int32_t row = 1; row < rows; ++row)
        Copy(*m_objItem, m_objItem->Parent());
    // Rows count downwards from 0: five entries reach from 0 to -4.
    m_WrapContent->lowest = 1 - m_nTotalCount;
    m_WrapContent->SortByName();
}

void UIController::SetActiveServerFieldExpRestorePopup() {
    if (const auto restore = MakeScreen<UIServerFieldExpRestorePopup>("UIServerFieldExpPopup", Object()))
        restore->Init();
}
