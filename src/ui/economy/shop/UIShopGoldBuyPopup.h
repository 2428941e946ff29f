#pragma once

#include "records/SHOP_GOLD_FACTOR.h"
#include "ui/contents/castle/CastleShopItemInfo.h"
#include "ui/economy/shop/UIShopScrollView_New.h"

class UIMCBuillingPopup;

/// Asks whether the player wants to buy a product of the gold shop, the event shop, a limited-time sale or the castle's
/// shop. Buying closes it.
class UIShopGoldBuyPopup : public Component {
public:
    enum class eMode : uint8_t { Shop, CastleShop, GuerillaShop };

    // From the layout

    Ref<Sprite> Sp_ItemIcon, Sp_CostTypeIcon;
    Ref<Label> Lb_ItemName, Lb_Price, Lb_Description;
    Ref<Label> Lb_CostTypeIcon;      // in place of the coin: real money
    Ref<SceneObject> Obj_InfoButton; // what may be in it
    Ref<UIMCBuillingPopup> mycardBuillingSelectPopup;

    eMode mode = eMode::Shop;

    void Init() {}
    void OpenBuyPopup(const SHOP_GOLD_FACTOR& shopItem, int32_t type);
    void OpenBuyPopup(const ShopItem_Info& shopItem, int32_t type);
    void ActivatePopup(int32_t index, const CastleShopItemInfo& shopItem, const Ref<Atlas>& atlas);

    void OnClickBuy(); // whatever it is
    void Onclick_Close();
    void OnClickInfo();

    static void Describe(Description& d);

private:
    struct Face {
        int32_t item;
        std::string picture, name, description, price;
        std::string coin; // none for real money
    };
    void Show(const Face& product);

    void Buy();
    void Onclick_Buy();
    void OnClick_BuyGuerillaItem();
    void Onclick_BuyCastleItem();
    void BuyForGold();
    void BuyForMoney();

    int32_t item = 0;            // what shows
    SHOP_GOLD_FACTOR shopfactor; // with the price that the player pays
    CastleShopItemInfo mShopItem;
    ShopItem_Info gurillraData;
};
