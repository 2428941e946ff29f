#pragma once

#include "engine/Engine.h"

struct ShopItem_Info;

/// The card of one product: what it is, what it costs, and whether the player can buy it now.
class UIShopItem : public Component {
public:
    static constexpr int32_t UI_SHOP_10_TYPE_GOLD_SIEGE = 10;

    // From the layout

    Ref<Label> Lb_ItemName, Lb_ItemType, Lb_ItemPrice;
    Ref<Label> Lb_PayCostType;                                // in place of the coin: real money
    Ref<Label> Lb_BuyRemainTime, Lb_BuyRemainCount;           // until it can be bought again, and why it can't
    Ref<Label> Lb_LimitTimeItem;                              // marks what can be bought a few times only
    Ref<Label> Lb_RemainCount, Lb_LockLb;                     // what is left, and why nothing is
    Ref<Label> Lb_DiscountRate, Lb_BuyLimitTime, Lb_BuyLimit; // the last two: until when, and its caption
    Ref<Sprite> Sp_ItemIcon, Sp_CostIcon, Sp_Grade, Sp_Smoke, Sp_BuyLimitIcon, Sp_Banner;
    Ref<SceneObject> Obj_SummerEventDeco, Obj_ImpossibleBuy, SoldOutObj, Obj_Discount, Obj_New;
    Ref<SceneObject> EventObj;                             // a gift that comes with it:
    Ref<Sprite> EventGoldSubObj;                           // what it is
    Ref<Label> EventGoldSubLabel;                          // and how many
    Ref<SceneObject> _eventGoldRoot, _eventGoldDoubleIcon; // more gold than usual
    Ref<Sprite> _eventGoldRibbon;
    Ref<Label> _eventGoldLabel;

    // The product, -1 until there is one

    int32_t mIndex = -1, itemIndex = -1, itemAmount = -1;
    int32_t buyCost = 0;
    int32_t mSeqNo = 0, mShopIndex = 0; // of a limited-time sale: its number, and the place there
    bool isImpossibleBuy = false;       // can't be bought now

    virtual void SetShopItem(const ShopItem_Info& info);
    void SetGuerillaShopItem(const ShopItem_Info& info);
    void Onclick_ShopItem();

    static void Describe(Description& d);
};
