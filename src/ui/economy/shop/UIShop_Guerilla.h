#pragma once

#include "ui/framework/UIObj.h"

class UIShopGoldBuyPopup;
class UIShopScrollView_New;
struct SHOP_GUERILLA_INFO;

/// The limited-time shop: what one sale offers for a few hours. What one player may buy there is limited.
class UIShop_Guerilla : public UIObj {
public:
    static Ref<UIShop_Guerilla> Instance();

    // From the layout

    Ref<UIShopScrollView_New> EventList;
    Ref<UIShopGoldBuyPopup> BuyPopup;
    Ref<Label> lbLeftProductCost, shopRemainTimeLb;

    int32_t mActiveIndex = -1; // the sale among the announced ones; -1 when none was open
    int32_t mEndTime = 0;      // when it ends

    /// The sale that it shows; null without one.
    const SHOP_GUERILLA_INFO* Sale() const;

    void Initialize(int32_t depth) override;
    void ActivateUI() override;

    void OnClick_ShopItem(int32_t shopTableIndex, int32_t amount, bool isImpossibleBuy);
    void OnServer_Buy_Result(int32_t result, int32_t itemIndex);
    void refresh_LimitProductBuyLb();
    void RefreshGuerillaShopItem();

    /// Tells the player that the sale is over, and closes the shop when he has read it.
    void GuerillaShopFinishPopup();
    void GuerillaShopFinish();
    void OnClick_ClosePopup();

    static void Describe(Description& d);

private:
    void Shown() override;
    void Hidden() override;
    void Refresh_LeftCount();
};
