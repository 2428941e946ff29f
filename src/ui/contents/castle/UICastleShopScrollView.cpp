/*
 * Turns the castle shop's table into rows. SetShopItemInfo reads the products afresh, makes the
 * rows if there are none yet, fills them and goes back to the start of the list. Products and rows
 * are matched by their position in two parallel lists, so both must keep the same order.
 */
#include "ui/contents/castle/UICastleShopScrollView.h"

#include "data/S03_DATA_OBJECT.h"
#include "data/SHOP_CASTLE_DATA.h"
#include "engine/scene/Description.h"
#include "engine/scene/Template.h"
#include "engine/ui/Grid.h"
#include "engine/ui/ScrollView.h"
#include "ui/contents/castle/UICastleShopItem.h"

DESCRIBE(UICastleShopScrollView, Component, Obj_ShopItem, Grid_Shop);

namespace {

CastleShopItemInfo InfoOf(const SHOP_CASTLE_DATA& product) {
    // Designated initialisers must follow the order in which CastleShopItemInfo declares its
    // fields; a field moved there has to move here, too.
    return {.mIndex = product.mIndex,
            .mName = product.mName,
            .m2DDataNumber = product.m2DDataNumber,
            .ShopType = product.mShopType,
            .mPointType = product.mPointType,
            .mNewSymbol = product.mNewSymbol,
            .mDiscountRate = product.mDiscountRate,
            .ItemIndex = product.mItemIndex,
            .mBuyCount = product.mBuyCount,
            .mBuyCost = product.mBuyCost,
            .mBuyDateType = product.mBuyDateType,
            .mBuyDateCount = product.mBuyDateCount,
            .mBuyLimitTime = product.mBuyLimitTime,
            .mRef = product.mRef};
}

} // namespace

void UICastleShopScrollView::SetShopItemInfo() {
    CastleShopItemInfoList.clear();
    for (const auto& [index, product] : Data().mSHOP_CASTLE_DATA)
        CastleShopItemInfoList.push_back(InfoOf(product));
    Create_ShopItem();
    SetShopItemList();
    Reset();
}

void UICastleShopScrollView::Create_ShopItem() {
    // Children in the grid mean that the rows exist already, and copying again would double them.
    // The grid must therefore be empty in the layout, or its content would be taken for rows.
    if (!Grid_Shop || !Obj_ShopItem || Grid_Shop->Object().ChildCount() > 0)
        return;
    CastleShopItemList.clear();
    for (size_t i = 0; i < CastleShopItemInfoList.size(); ++i) {
        SceneObject& row = engine::Copy(*Obj_ShopItem, Grid_Shop->Object());
        row.SetName(std::to_string(CastleShopItemInfoList[i].mIndex));
        // The copy has to show even if the template itself is kept hidden.
        row.SetActive(true);
        CastleShopItemList.push_back(row.Get<UICastleShopItem>());
    }
}

void UICastleShopScrollView::SetShopItemList() {
    // The shorter list is the bound, so neither is read past its end.
    for (size_t i = 0; i < std::min(CastleShopItemList.size(), CastleShopItemInfoList.size()); ++i)
        if (CastleShopItemList[i])
            CastleShopItemList[i]->SetData(int32_t(i), CastleShopItemInfoList[i],
                                           Data().GetItemAtlas(CastleShopItemInfoList[i].ItemIndex));
}

void UICastleShopScrollView::Reset() {
    // Comes after the rows are filled, since filling may hide some of them.
    if (Grid_Shop)
        Grid_Shop->Layout();
    const Ref<ScrollView> view = Object().Get<ScrollView>();
    if (!view)
        return;
    // The layout may have moved the rows, so the old bounds are dropped before the view goes to
    // the start.
    view->InvalidateBounds();
    view->ResetToStart();
}
