#pragma once

#include "engine/Engine.h"

class UIShopScrollView;
class UIShopSubTab;

/// What one main tab of the silver shop has: kinds of things, and the list of the chosen kind.
class UIShopItemSubData : public Component {
public:
    // From the layout

    Array<Ref<Sprite>> SelectSubMenuTabSpr; // shown on the open kind
    Array<Ref<UIShopSubTab>> SubMenuItem;
    Ref<UIShopScrollView> ScrollView;

    int32_t currMainTypeState = 0;
    int32_t currActiveShopType = 0; // 1: gold

    void Initialize();
    void Reset();
    /// Shows a main tab with its first kind; subMenuIdx is what SetActiveSubTabSpr takes.
    void DefaultSelectedShopMenu(int32_t menuIdx, int32_t subMenuIdx, int32_t shopType);
    void SetSubMenuTabDataActive(int32_t index);
    void SetActiveSubTabSpr(int32_t currSubTabIndex);
    void OnCurrSelectShopItem(int32_t index);
    void SetActivate(bool isActive);

    static void Describe(Description& d);

private:
    void Open(int32_t menu, int32_t subTab);
    void setSubItemCategoryDataSet(int32_t mainTypeState);
};
