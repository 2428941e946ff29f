/*
 * Prepares what stands below one main tab: the buttons of its kinds, the mark on the open one, and
 * an emptied list. Both ways in go through Open, which stores the menu first because placing the
 * mark depends on it. DefaultSelectedShopMenu stores the shop type even before that, since the
 * number of kinds depends on it, and then has the first button make its default choice.
 */
#include "ui/economy/shop/UIShopItemSubData.h"

#include "core/S01_GLOBAL_OBJECT.h"
#include "engine/scene/Description.h"
#include "engine/ui/Sprite.h"
#include "ui/economy/shop/UIShop.h"
#include "ui/economy/shop/UIShopScrollView.h"
#include "ui/economy/shop/UIShopSubTab.h"
#include "ui/framework/PressSound.h"
#include "ui/framework/Tabs.h"

using namespace engine;
using namespace UtilitySetting;

DESCRIBE(UIShopItemSubData, Component, SelectSubMenuTabSpr, SubMenuItem, ScrollView, currMainTypeState);

namespace {

/// How many kinds of things a main tab has.
int32_t KindsOf(int32_t menu, int32_t shopType) {
    // One count for each main tab: tab 0 has 3 kinds for silver but 1 for gold. Both tables need
    // the same length, as the range check uses only the first.
    constexpr int32_t silver[] = {3, 3, 1, 1, 5, 1}, gold[] = {1, 0, 0, 0, 5, 0}, unknown = 5;
    if (menu < 0 || menu >= int32_t(std::size(silver)))
        return unknown;
    return (shopType == UIShop::GoldShop ? gold : silver)[menu];
}

/// The place of a kind that is given by its list. Where there is one kind, it is always that one.
int32_t PlaceOf(int32_t list, int32_t menu) {
    constexpr int32_t weapons = 1, potions = 2, others = 3;
    if (menu == potions || menu == others || menu == UIShop::RecipeTap)
        return 0;
    // The lists of this tab are numbered from 3, so list 3 is place 0 and list 5 is place 2.
    return menu == weapons ? list - 3 : list;
}

void Empty(const Ref<UIShopScrollView>& list) {
    if (!list)
        return;
    list->ClearSortOrderShopItemList();
    list->SortOrderRefresh();
}

} // namespace

// The list goes first: Reset refreshes it, and until then its view has no functions to ask for
// rows.
void UIShopItemSubData::Initialize() {
    if (ScrollView)
        ScrollView->Initialize();
    Reset();
}

void UIShopItemSubData::Reset() {
    Empty(ScrollView);
    for (const Ref<UIShopSubTab>& tab : SubMenuItem)
        if (tab)
            tab->Reset();
    SetActivate(false);
}

void UIShopItemSubData::Open(int32_t menu, int32_t subTab) {
    currMainTypeState = menu;
    setSubItemCategoryDataSet(menu);
    Empty(ScrollView);
    SetActiveSubTabSpr(subTab);
    SetActivate(true);
}

void UIShopItemSubData::DefaultSelectedShopMenu(int32_t menuIdx, int32_t subMenuIdx, int32_t shopType) {
    currActiveShopType = shopType;
    Open(menuIdx, subMenuIdx);
    if (SubMenuItem.Length() > 0 && SubMenuItem[0])
        SubMenuItem[0]->DefaultSelectedSubItem(menuIdx, 0, shopType);
}

// Keeps the shop type of the last DefaultSelectedShopMenu and makes no choice in the first button.
void UIShopItemSubData::SetSubMenuTabDataActive(int32_t index) {
    Open(index, 0);
}

void UIShopItemSubData::setSubItemCategoryDataSet(int32_t mainTypeState) {
    const int32_t kinds = KindsOf(mainTypeState, currActiveShopType);
    for (int32_t place = 0; place < SubMenuItem.Length(); ++place) {
        if (!SubMenuItem[place])
            continue;
        // Buttons past the number of kinds are reset, so none keeps the kind of a former tab.
        if (place < kinds)
            SubMenuItem[place]->Initialize(mainTypeState, place);
        else
            SubMenuItem[place]->Reset();
    }
}

void UIShopItemSubData::SetActiveSubTabSpr(int32_t currSubTabIndex) {
    // Sounds also when Open marks the first kind, not just on a press.
    PlayPressSound();
    ShowOnly(SelectSubMenuTabSpr, PlaceOf(currSubTabIndex, currMainTypeState));
}

void UIShopItemSubData::OnCurrSelectShopItem(int32_t index) {
    PlayPressSound();
    if (ScrollView)
        ScrollView->OnCurrSelectItem(index);
}

void UIShopItemSubData::SetActivate(bool isActive) {
    Object().SetActive(isActive);
}
