#pragma once

#include "engine/Engine.h"
#include "ui/contents/castle/CastleShopItemInfo.h"

/// A product of the castle's shop: what it costs, and how many the player may still buy.
class UICastleShopItem : public Component {
public:
    // From the layout

    Ref<SceneObject> Block; // over what the player cannot buy again
    Ref<SceneObject> New, Discount, Obj_ImpossibleBuy;
    Ref<Sprite> ItemIcon, Sp_CostIcon;
    Ref<Label> ItemNameLabel, PriceLabel;
    Ref<Label> RemainCount, BuyRemainTime; // how many are left, or why none is
    Ref<Label> LimitTimeItem;              // marks what can be bought a few times only

    int32_t Index = 0; // in the list
    CastleShopItemInfo mItemInfo;
    Ref<Atlas> uiAtlas;

    void SetData(int32_t index, const CastleShopItemInfo& itemInfo, const Ref<Atlas>& atlas);
    void UpdateUI();
    void OnClickShopItem_New();

    static void Describe(Description& d);

private:
    void ShowPrice();
    void ShowWhatIsLeft();

    bool isSoldOut = false; // until the limit begins anew
};
