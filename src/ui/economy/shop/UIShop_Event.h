#pragma once

#include "ui/economy/shop/ShopPage.h"

class UIShopGoldBuyPopup;
class UIShopScrollView_New;

/// The event shop: what there is for a while, or as long as the stock lasts. It follows the server's stock.
class UIShop_Event : public ShopPage {
public:
    // From the layout

    Ref<UIShopScrollView_New> EventList;
    Ref<UIShopGoldBuyPopup> BuyPopup;
    Ref<SceneObject> EvnetGridObj;

    void Init(const Ref<UIShop>& owner);
    void ActivateUI();
    void RefreshEventShopItem();

    void OnClick_ShopItem(int32_t shopTableIndex, int32_t amount, bool isImpossibleBuy);
    void OnServer_Buy_Result(int32_t result, int32_t itemIndex);

    void Onclick_GoldShop();

    static void Describe(Description& d);

private:
    void Shown() override;
    void Hidden() override;
    void RemandItemList();
};
