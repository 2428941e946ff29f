/*
 * Builds the list of goods from the guild shop's table and hands each entry to a row.
 * SetGuildShopItemInfo gathers the entries that pass CheckGuildSiegeFlagItem, makes the rows if
 * the grid is still empty, fills them and returns the list to its start. Entries and rows are
 * matched by position.
 */
#include "ui/social/guild/shop/UIGuildShopScrollView.h"

#include "data/GUILD_SHOP_DATA.h"
#include "data/Items.h"
#include "data/S03_DATA_OBJECT.h"
#include "engine/scene/Description.h"
#include "engine/scene/SceneObject.h"
#include "engine/ui/Grid.h"
#include "engine/ui/ScrollView.h"
#include "rules/SiegeFlags.h"
#include "ui/social/guild/shop/UIGuildShopItem.h"

#include <algorithm>

DESCRIBE(UIGuildShopScrollView, Component, Obj_ShopItem, Grid_Shop);

void UIGuildShopScrollView::Created() {
    scrollView = Object().Get<ScrollView>();
}

void UIGuildShopScrollView::InitScrollView() {
    if (scrollView)
        scrollView->ResetToStart();
}

void UIGuildShopScrollView::SetGuildShopItemInfo() {
    GuildShopItemInfoList.clear();
    for (const GUILD_SHOP_DATA& row : Data().mGUILDSHOP_DATA)
        if (UtilitySetting::CheckGuildSiegeFlagItem(row.mItemIndex))
            GuildShopItemInfoList.push_back(
                {row.mShopIndex, row.mShopType, row.mItemIndex, row.mBuyCostType, row.mBuyDateType});
    // Rows are made once and filled again on later calls, so their number stays that of the first
    // filling.
    if (Grid_Shop && Grid_Shop->Object().Children().empty())
        MakeRows();
    // Entries and rows can differ in number, so the shorter list sets the end.
    for (size_t i = 0; i < std::min(GuildShopItemList.size(), GuildShopItemInfoList.size()); ++i) {
        const GuildShopItemInfo& sold = GuildShopItemInfoList[i];
        UIGuildShopItem& row = *GuildShopItemList[i];
        row.mIndex = sold.ShopIndex; // first: the row looks up with it how much may be bought
        row.SetData(int32_t(i), sold.ItemIndex, sold.ShopType, sold.BuyCostType, sold.BuyDateType,
                    ItemTable().GetItemAtlas(sold.ItemIndex));
    }
    Reset();
}

void UIGuildShopScrollView::MakeRows() {
    GuildShopItemList.clear();
    for (size_t i = 0; Obj_ShopItem && i < GuildShopItemInfoList.size(); ++i) {
        SceneObject& made = engine::Copy(*Obj_ShopItem, Grid_Shop->Object());
        made.SetName(std::to_string(GuildShopItemInfoList[i].ItemIndex));
        made.SetActive(true);
        // A copy without the row component stays in the grid but gets no place in the list.
        if (const Ref<UIGuildShopItem> row = made.Get<UIGuildShopItem>())
            GuildShopItemList.push_back(row);
    }
}

void UIGuildShopScrollView::Reset() {
    if (!Grid_Shop)
        return;
    // SetData may have hidden or shown rows by their step, so the grid is laid out after all of
    // them are filled, and the list is moved to its start last.
    Grid_Shop->Layout();
    if (scrollView)
        scrollView->Move({0, 0});
}
