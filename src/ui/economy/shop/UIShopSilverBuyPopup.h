#pragma once

#include "engine/Engine.h"
#include "ui/contents/castle/CastleShopItemInfo.h"

class UIEquipmentInfo_new;

/// Tells about a thing for silver, asks how many the player wants, and buys them.
class UIShopSilverBuyPopup : public Component {
public:
    // From the layout

    Ref<UIEquipmentInfo_new> equip;
    Ref<Label> LbBuyAmount, LbBuySilverMoney, LbBuyTotalSilverMoney; // how many, one's price, the price of all
    Ref<Sprite> SpGradeBg, SpSmoke;
    Ref<Slider> SliderAmount;
    Ref<SceneObject> ObjLackMoney, ObjNoLackMoney; // one of them shows: the player has too little, or can buy
    Ref<SceneObject> ObjAmountGuage;               // for what comes in stacks

    int32_t itemIndex = 0, itemPrice = 0;
    int32_t maxAmount = 0, buyItemAmount = 0;

    void Init();
    void ActivatePopup(int32_t itemIdx);
    /// Something of the castle's shop, which may allow a few purchases only.
    void ActivatePopup(int32_t index, const CastleShopItemInfo& shopItem);
    void Onclick_ClosePopup();

    void ValueChange_ProgressAmount();
    void Onclick_MaxButton();

    void Onclick_BuyButton();
    void Onclick_BuyCastleItem();
    void buySuccess(int32_t result, int32_t itemIdx);

    static void Describe(Description& d);

private:
    void Shown() override;
    void Hidden() override;
    void Open(int32_t item, int32_t price, int32_t allowed);
    void SetAmount(int32_t amount);
    void PlaceSlider();
    int32_t ClothesRefusal() const;

    CastleShopItemInfo mShopItem; // when the castle sells it
};
