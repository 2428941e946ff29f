#include "ui/social/guild/shop/UIGuildShopScrollView.h"

#include "data/GUILD_SHOP_DATA.h"
#include "data/Items.h"
#include "data/S03_DATA_OBJECT.h"
#include "engine/scene/Description.h"
#include "engine/scene/SceneObject.h"
#include "engine/ui/Grid.h"
#include "engine/ui/ScrollView.h"
#include "rules/AVATAR_EXTENSIONS.h"
#include "ui/social/guild/shop/UIGuildShopItem.h"

#include <algorithm>

DESCRIBE(UIGuildShopScrollView, Component, Obj_ShopItem, Grid_Shop);

namespace {

/// Some things are made for one tribe each; all others are for everybody.
bool IsForTribe(int32_t item, int32_t tribe) {
    constexpr int32_t ofTribes[] = {1533, 1534, 1535, 1556};
    const auto* found = std::ranges::find(ofTribes, item);
    return found == std::end(ofTribes) || found - ofTribes + 1 == tribe;
}

} // namespace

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
        if (IsForTribe(row.mItemIndex, AVATAR_EXTENSIONS::GetTribe_Look()))
            GuildShopItemInfoList.push_back(
                {row.mShopIndex, row.mShopType, row.mItemIndex, row.mBuyCostType, row.mBuyDateType});
    if (Grid_Shop && Grid_Shop->Object().Children().empty())
        MakeRows();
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
        if (const Ref<UIGuildShopItem> row = made.Get<UIGuildShopItem>())
            GuildShopItemList.push_back(row);
    }
}

void UIGuildShopScrollView::Reset() {
    if (!Grid_Shop)
        return;
    Grid_Shop->Layout();
    if (scrollView)
        scrollView->Move({0, 0});
}
