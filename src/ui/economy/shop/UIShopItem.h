#pragma once

#include "engine/Engine.h"

struct ShopItem_Info;

/// The card of one product: what it is, what it costs, and whether the player can buy it now.
class UIShopItem : public Component {
public:
    static constexpr int32_t UI_SHOP_10_TYPE_GOLD_SIEGE = 10;

    // From the layout

    Ref<Label> Lb_ItemName, Lb_ItemType, Lb_ItemPrice;
    Ref<Label> Lb_PayCostType;                      // in place of the coin: real money
    Ref<Label> Lb_BuyRemainCount, Lb_BuyRemainTime; // why it can't be bought, and for how long
    Ref<Label> Lb_LimitTimeItem;                    // marks what can be bought a few times only
    Ref<Label> Lb_RemainCount;                      // how many are left
    Ref<Label> Lb_LockLb;                           // why none is
    Ref<Label> Lb_DiscountRate;
    Ref<Label> Lb_BuyLimit, Lb_BuyLimitTime; // sold until then
    Ref<Sprite> Sp_ItemIcon, Sp_CostIcon, Sp_Grade, Sp_Smoke;
    Ref<Sprite> Sp_BuyLimitIcon; // the ribbon below that
    Ref<Sprite> Sp_Banner;
    Ref<SceneObject> Obj_SummerEventDeco, Obj_ImpossibleBuy, SoldOutObj, Obj_Discount, Obj_New;
    Ref<SceneObject> EventObj;   // a gift that comes with it:
    Ref<Sprite> EventGoldSubObj; // what it is
    Ref<Label> EventGoldSubLabel;
    Ref<SceneObject> _eventGoldRoot, _eventGoldDoubleIcon; // more gold than usual
    Ref<Sprite> _eventGoldRibbon;
    Ref<Label> _eventGoldLabel;

    // The product; -1 until there is one

    int32_t mIndex = -1, itemIndex = -1, itemAmount = -1;
    int32_t buyCost = 0;
    int32_t mSeqNo = 0, mShopIndex = 0; // of a limited-time sale: its number, and the place there
    bool isImpossibleBuy = false;       // now

    virtual void SetShopItem(const ShopItem_Info& info);
    void SetGuerillaShopItem(const ShopItem_Info& info);
    /// Tells the shop that the player wants it.
    void Onclick_ShopItem();

    void Refresh_isActiveShopProduct(const ShopItem_Info& info);
    void Refresh_EventGoldIndicator(const ShopItem_Info& info, bool active);
    void Refresh_Price(const ShopItem_Info& info);
    void Refresh_GuerillaPrice(const ShopItem_Info& info);
    void Refresh_PriceTypeIcon(const ShopItem_Info& info);
    void Refresh_ProductName(const ShopItem_Info& info);
    void Refresh_ProductDiscount(const ShopItem_Info& info);
    void Refresh_GuerillaProductDiscount(const ShopItem_Info& info);
    void Refresh_LimitTimeIndicator(const ShopItem_Info& info, bool isGuerilla);
    void refresh_RemainCount(const ShopItem_Info& info);
    void refresh_CheckCanMoreBuy();
    void SetExtraItemEventInfo();
    /// How many the player may still buy in the running sale.
    int32_t GetGuerillaRemainCount() const;

    static void Describe(Description& d);

private:
    void Take(const ShopItem_Info& info);
    void SetImpossible(bool isImpossible);
    void ShowWhetherBuyable(const ShopItem_Info& info);
    void ShowPurchaseLimit(const ShopItem_Info& info);
    void ShowBoughtUp(const ShopItem_Info& info, TimeSpan wait);
    void ShowPackage(bool isRunning, const std::string& reason);
    void ShowStock(const ShopItem_Info& info);
};
