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
/// is for a while only. The server's lists come when it opens, first the silver one.
class UIShop : public UIObj {
public:
    static constexpr int32_t SilverShop = 0, GoldShop = 1, RecipeTap = 5;

    // From the layout

    Array<Ref<Sprite>> SelectMenuTabSpr, SelectMenuTabSpr_Gold; // shown on the open tab
    Array<Ref<Label>> SelectMenuTabLabel;
    Ref<UIShopItemSubData> silverItemSubData, SelectItemSubData; // the second is the one in use
    Ref<UIShop_SellInfo> uiShopSellInfo;
    Ref<UIShop_BuyInfo> UIBuyInfo;
    Ref<UIShopSilverBuyPopup> BuyInfo;
    Ref<UIEquipmentInfo_new> EquipInfo;
    Ref<UIInven_Calculater> CalculaterInfo;
    Ref<SceneObject> Obj_SilverShop, Obj_ShopTitle; // pages
    Ref<Sprite> localSprite;                        // words, as a picture
    Array<Ref<SceneObject>> guestObj;               // not for guests
    Array<Ref<Widget>> guestAlphaSpr;               // pale for them
    Ref<SceneObject> ProbabilityButtonObj;

    Ref<UIShop_Gold> gold_shop; // these two are there once they were needed
    Ref<UIShop_Event> event_shop;

    int32_t currShopActiveType = SilverShop; // GoldShop: the silver page lists amounts of gold
    int32_t GetCurrActiveShopType() const { return currShopActiveType; }

    void Initialize(int32_t depth) override;
    void ActivateUI() override;
    void Reset();
    void UpdataShopLists();

    // What there is

    const std::vector<SHOP_SILVER_FACTOR>& SilverShopItems() const { return silverShopItemLists; }
    /// What the gold shop and the event shop sell to the current character.
    const std::vector<SHOP_GOLD_FACTOR>& ListGoldShopItem() const { return listGoldshopItem; }
    const std::vector<SHOP_GOLD_FACTOR>& ListEventShopItem() const { return listEventshopItem; }
    /// Packs of several sizes may share a number. Null when there is none.
    static const SHOP_GOLD_FACTOR* FindProduct(const std::vector<SHOP_GOLD_FACTOR>& products, int32_t shopIndex,
                                               int32_t amount);
    void UpdateShopSilverItemResetData(const Array<SHOP_SILVER_FACTOR>& list);
    void Server_GoldInfo(G_SHOP_GOLD_INFO shop);

    // Doors. The gold and the event shop are closed to guests.

    void OnClickSilverShop();
    void OnClickGoldShop();
    void OnClickEventShop();
    void OnClickBackButton();

    // The silver page

    void OnClickShopEquipment();
    void OnClickShopWeapon();
    void OnClickShopPotion();
    void OnClickShopEtc();
    void OnClickShop_Recipes();
    void onSelectSilverShopTab();
    void onSelectGoldShopTab();
    void OnCurrSelectShopItem(int32_t itemIndex);

    /// What boxes can hold, as a web page.
    void OnClickProbabilityInfo();

    static void Describe(Description& d);

private:
    void Shown() override;
    void Hidden() override;
    void Server_SilverInfo();
    void Refresh_Guest();
    void ShowPage(const Ref<SceneObject>& page);
    template <class Panel> bool Load(Ref<Panel>& panel, const std::string& name);
    void Press(int32_t tab, int32_t menu, int32_t subTab);
    void OpenMenu(int32_t tab, int32_t menu, int32_t subTab);
    void setActiveSelectBgSpr(int32_t index);
    void setMenuTapLabel();
    void CreateWebView(const std::string& address);

    std::vector<SHOP_SILVER_FACTOR> silverShopItemLists;
    std::vector<SHOP_GOLD_FACTOR> listGoldshopItem, listEventshopItem;
    Ref<SceneObject> webView;
};
