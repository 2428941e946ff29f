#pragma once

#include "engine/Engine.h"

class UICastleShopScrollView;
class UIShopGoldBuyPopup;
class UIShopSilverBuyPopup;
struct CastleShopItemInfo;

/// What the castle sells to its guild.
class UICastleShop : public Component {
public:
    // From the layout

    Ref<UIShopSilverBuyPopup> BuySilverPopup;
    Ref<UIShopGoldBuyPopup> BuyGoldPopup; // asks whatever the price is in
    Ref<UICastleShopScrollView> ScrollView;

    void Initialize();
    void Open();
    void UpdateUI();
    void OnClick_BuyItem(int32_t index, CastleShopItemInfo itemInfo, bool isImpossibleBuy, Ref<Atlas> atlas);

    static void Describe(Description& d);

private:
    void Shown() override;
    void Hidden() override;
};
