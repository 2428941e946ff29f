#pragma once

#include "engine/Engine.h"

class UIShop;

/// A kind of things within a tab of the silver shop. It lists them when it is pressed.
class UIShopSubTab : public Component {
public:
    static constexpr int32_t RECIPES_SCROLLVIEW = 11;

    Ref<Label> SubTabNameLabel;
    int32_t currSubTabIndex = 0; // what it lists

    void Initialize(int32_t mainTypeState, int32_t index);
    void DefaultSelectedSubItem(int32_t mainTypeState, int32_t index, int32_t shopType);
    void OnClickSubMenuTab();
    /// What fits the tab, of all that the shop has.
    void sortItemLists(int32_t currSubTabIdx, UIShop& uishop);
    void Reset();

    static void Describe(Description& d);
};
