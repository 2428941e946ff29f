#pragma once

#include "engine/Engine.h"

class UIShop;

/// What some of a thing costs, and why it can't be bought.
class UIShop_BuyInfo : public Component {
public:
    // From the layout

    Ref<SceneObject> Obj_Amount;
    Ref<SceneObject> Obj_NoLackMoney, Obj_LackMoney; // one of them shows: it can be bought, or not
    Ref<Label> Lb_ItemAmount, Lb_ItemTotalPrice, Lb_DisableComment;
    Ref<Sprite> Sp_ItemGradeBg, Sp_ItemGradeSmoke;

    int32_t currSelectItemIndex = -1, currSelectShopItemIndex = -1;
    int32_t currSelectedItemAmount = 0, itemPrice = 0;

    void Init(const Ref<UIShop>& shop);
    void OpenBuyInfo(int32_t itemIndex);
    void SetBuyInfo(int32_t itemIndex);
    void SetActivate(int32_t type, bool isActive, int32_t itemIndex, int32_t inventoryInfoIndex,
                     int32_t tradeSlotIndex);
    void setCurrAmountLabel(int32_t amount);
    /// Buys so many.
    void sendTargetOnjInfo(int32_t currActivateType, int32_t currItemAmount, int32_t currItemIndex,
                           int32_t currItemInvenslotIndex);
    void OnclickClose();

    static void Describe(Description& d);

private:
    void reset();

    Ref<UIShop> ownerShop;
};
