/*
 * A menu row that keeps a product's index and the window it reports to, which SetProduction has to
 * supply before clicks take effect.
 */
#pragma once

#include "engine/Engine.h"

class UIProduction;
struct ITEM_PRODUCT_INFO;

/// A row of the production window's menu.
class UIProductionMenuItem : public Component {
public:
    Ref<Label> m_labelSelectedTitle, m_lableUnSelectedTitle;
    // SetSelected switches one on and the other off.
    Ref<SceneObject> m_objSelected, m_objUnSelected;
    int32_t m_nIndex = 0; // of the product
    Ref<UIProduction> m_uiProduction;

    void SetProduction(const Ref<UIProduction>& uiProduction) { m_uiProduction = uiProduction; }
    void SetItem(const ITEM_PRODUCT_INFO& itemProductInfo, bool bSelected);
    void SetSelected(bool bSelected);
    void OnClickMenuButton();

    static void Describe(Description& d);
};
