/*
 * Turns a main tab and a position within it into one list number, captions the sub tab, and fills
 * the shop's scroll view with the matching products. Initialize stores the number in
 * currSubTabIndex, and both the default choice and a press hand it to sortItemLists. Initialize
 * therefore has to run before a press, or the press lists whatever number was there before.
 */
#include "ui/economy/shop/UIShopSubTab.h"

#include "core/VDStringTable.h"
#include "engine/scene/Description.h"
#include "engine/scene/SceneObject.h"
#include "records/G_AVATAR_INFO.h"
#include "rules/CurrentCharacter.h"
#include "rules/ShopPrices.h"
#include "rules/ShopProducts.h"
#include "ui/economy/shop/UIShop.h"
#include "ui/economy/shop/UIShopItemSubData.h"
#include "ui/economy/shop/UIShopScrollView.h"
#include "ui/framework/UIController.h"
#include "ui/framework/Widgets.h"

using namespace engine;
using namespace UtilitySetting;

DESCRIBE(UIShopSubTab, Component, SubTabNameLabel, currSubTabIndex, OnClickSubMenuTab);

namespace {

int32_t Tribe() {
    return GET_CURRENT_AVATAR().mTribe[0];
}

// The first number of main tab 4, and the one for which sortItemLists adds the rows of gold.
constexpr int32_t GoldList = 10;

// Adds the position to the first number of the main tab: tab 1, position 2 gives 3 + 2 = 5.
// Position 3 of tab 2 gives 9, the same list as the start of tab 3, and both carry the same
// caption. Recipes ignore the position, and a main tab outside the table yields the position
// itself.
int32_t getSubTabIndex(int32_t mainTypeState, int32_t index) {
    constexpr int32_t first[] = {0, 3, 6, 9, GoldList};
    if (mainTypeState == UIShop::RecipeTap)
        return UIShopSubTab::RECIPES_SCROLLVIEW;
    return mainTypeState >= 0 && mainTypeState < int32_t(std::size(first)) ? first[mainTypeState] + index : index;
}

// Captions

int32_t CaptionOf(std::span<const int32_t> texts, int32_t index, int32_t later) {
    // A position outside the table gets the caption passed as the fallback.
    return index >= 0 && index < int32_t(texts.size()) ? texts[index] : later;
}
// Tribes 1 and 2 have their own row, and any other value uses the third. For tribe 2, position 1
// gives 100185, and a position past the end gives 100184.
int32_t WeaponName(int32_t index) {
    static constexpr int32_t names[][3] = {{100181_text, 100182_text, 100183_text},
                                           {100184_text, 100185_text, 100186_text},
                                           {100187_text, 100188_text, 100189_text}};
    constexpr int32_t others[] = {100176_text, 100184_text, 100187_text};
    const int32_t tribe = Tribe() == 1 || Tribe() == 2 ? Tribe() : 3;
    return CaptionOf(names[tribe - 1], index, others[tribe - 1]);
}
int32_t EquipName(int32_t index) {
    static constexpr int32_t names[] = {100131_text, 100133_text, 100135_text, 100130_text, 100174_text};
    // The fallback 0 is no text id: Initialize shows an empty caption for it.
    return CaptionOf(names, index, 0);
}
int32_t PotionName(int32_t index) {
    static constexpr int32_t names[] = {100303_text, 100103_text, 100314_text, 100398_text};
    return CaptionOf(names, index, 100102_text);
}
int32_t CaptionOf(int32_t mainTypeState, int32_t index) {
    switch (mainTypeState) {
    case 0:
        return WeaponName(index);
    case 2:
        return PotionName(index);
    case 3:
        return 100398_text;
    case 4:
        return 11151_text;
    case UIShop::RecipeTap:
        return 10909_text;
    // Serves main tab 1 and any number without a case of its own.
    default:
        return EquipName(index);
    }
}

} // namespace

void UIShopSubTab::Initialize(int32_t mainTypeState, int32_t index) {
    const int32_t caption = CaptionOf(mainTypeState, index);
    currSubTabIndex = getSubTabIndex(mainTypeState, index);
    SET_LABEL_FIXCOLOR(SubTabNameLabel, caption != 0 ? VDStringTable::Get(caption) : "");
    Object().SetActive(true);
}

void UIShopSubTab::Reset() {
    Object().SetActive(false);
}

void UIShopSubTab::DefaultSelectedSubItem(int32_t mainTypeState, int32_t index, int32_t shopType) {
    constexpr int32_t gold = 4;
    // The gold shop replaces the main tab with 4, so that position 0 leads to GoldList whichever
    // tab was passed in.
    Initialize(shopType == UIShop::GoldShop ? gold : mainTypeState, index);
    if (const Ref<UIShop> shop = UIController::Find<UIShop>("UIShop"))
        sortItemLists(currSubTabIndex, *shop);
}

void UIShopSubTab::OnClickSubMenuTab() {
    const Ref<UIShop> shop = UIController::Find<UIShop>("UIShop");
    if (!shop || !shop->SelectItemSubData)
        return;
    // The highlight is chosen by list number, not by position within the main tab.
    // DefaultSelectedSubItem leaves the highlight alone.
    shop->SelectItemSubData->SetActiveSubTabSpr(currSubTabIndex);
    sortItemLists(currSubTabIndex, *shop);
}

void UIShopSubTab::sortItemLists(int32_t currSubTabIdx, UIShop& uishop) {
    const Ref<UIShopScrollView> list = uishop.SelectItemSubData ? uishop.SelectItemSubData->ScrollView : nullptr;
    if (!list)
        return;
    // The old rows go first, since the loops below only append.
    list->ClearSortOrderShopItemList();
    for (const int32_t item : SilverShopOffers(uishop.SilverShopItems(), currSubTabIdx))
        list->AddSortOrderShopSilverItemList(item);
    // GoldOfRow marks the end with a negative value. The rows are all added with the same 1, so a
    // row's place in the list is what tells its amount of gold.
    if (currSubTabIdx == GoldList)
        for (int32_t row = 0; GoldOfRow(row) >= 0; ++row)
            list->AddSortOrderShopGoldItemList(1);
    // Done once, after the last row is in, so that the view starts from the complete list.
    list->ListView.Reset();
}
