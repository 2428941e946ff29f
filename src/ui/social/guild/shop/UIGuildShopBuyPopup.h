#pragma once

#include "engine/Engine.h"

/// Tells about something that the guild's shop sells, and buys it.
class UIGuildShopBuyPopup : public Component {
public:
    Ref<Sprite> Sp_ItemIcon, Sp_GradeBG, CostDescIcon, CostIcon;
    Ref<Label> Lb_ItemName, Lb_Price, Lb_CostTypeIcon, Lb_Description, Lb_TotalCount, Lb_TotalPrice, Lb_Amount;

    int32_t Index = 0, ItemIndex = 0;
    int32_t BuyItemAmount = 0; // pieces in one purchase
    int32_t Cost = 0, BuyCostType = 0;

    void OpenBuyPopup(int32_t index, int32_t itemIndex, const Ref<Atlas>& atlas);
    void OnClick_Buy();
    void OnClick_Close();

    static void Describe(Description& d);

private:
    void UpdateBuyPopupUI(const Ref<Atlas>& atlas);
};
