#pragma once

#include "engine/Engine.h"

/// Below the silver list: what the chosen thing costs, and buying some of it. The key pad asks how many, and answers
/// here.
class UIShop_SellInfo : public Component {
public:
    // From the layout

    Ref<Label> EachItemPriceLbel, EachItemAmountLabel, TotalItemPriceLabel, ShopItemDescLabel; // captions
    Ref<Label> EachItemPriceValueLabel, EachItemAmountValueLabel, TotalItemPriceValueLabel;
    Ref<SceneObject> InCreaseBtnObj, DeCreaseBtnObj;
    Ref<TouchArea> BtnCollider; // of the press that buys

    int32_t buyItemAmount = 0;
    int32_t eachItemPrice = -1;
    int32_t currSelectShopItemIndex = -1; // in the list
    // What the key pad has confirmed
    int32_t currSelectItemIndex = -1, currSelectItemAmount = 0, currSelectItemNewInventorySlotIndex = -1;

    void Initialize();
    void Reset();
    void SetActivateItemData(int32_t itemIndex);
    void SetAcivateBoxColliderEnable(bool isEnable);
    void setAmountBtnActive(bool isActive);

    void OnClickInCreaseAmount();
    void OnClickDeCreaseAmount();
    void OnClickBuyItem();
    void OnClickBuyItem_New();

    // From the key pad

    void SetPriceLabel(int32_t amount);
    /// The player has decided for so many.
    void SetCurrSelectedItemAmounPrice(int32_t itemIndex, int32_t itemAmount, int32_t invenSlot, int32_t totalPrice);
    void onConfirm();
    void onCancel();

    static void Describe(Description& d);

private:
    void ForgetChoice();
    void ShowValues(int32_t price, int32_t amount, int64_t total);
    void ChangeAmount(int32_t amount);
    void AskHowMany(int32_t shownAmount);
};
