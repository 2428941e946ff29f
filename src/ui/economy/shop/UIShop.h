#pragma once

#include "records/SHOP_GOLD_FACTOR.h"
#include "records/SHOP_SILVER_FACTOR.h"
#include "ui/economy/shop/UIShop_SellInfo.h"
#include "ui/framework/UIObj.h"

#include <vector>

class UIEquipmentInfo_new;
class UIInven_Calculater;
class UIShopItemSubData;
class UIShopSilverBuyPopup;
class UIShop_BuyInfo;
class UIShop_Event;
class UIShop_Gold;
struct G_SHOP_GOLD_INFO;

/// The shop, a page of the main menu, with three doors: things for silver, products for gold or money, and what there
/// is for a while only. The server's lists come when it opens.
class UIShop : public UIObj {
public:
    static constexpr int32_t SilverShop = 0, GoldShop = 1, RecipeTap = 5;

    int32_t currShopActiveType = SilverShop; // GoldShop: the row of gold that the silver page once had
    Ref<UIShop_SellInfo> uiShopSellInfo;

    /// What the gold shop and the event shop sell to the current character.
    const std::vector<SHOP_GOLD_FACTOR>& ListGoldShopItem() const { return listGoldshopItem; }
    const std::vector<SHOP_GOLD_FACTOR>& ListEventShopItem() const { return listEventshopItem; }

    void OnClickSilverShop();
    void OnClickGoldShop();
    void OnClickEventShop();
    void OnClickBackButton();
    /// A first purchase has changed what the gold shop offers.
    void RefreshPAYItemState() { OnClickGoldShop(); }

private:
    std::vector<SHOP_GOLD_FACTOR> listGoldshopItem, listEventshopItem;
};
