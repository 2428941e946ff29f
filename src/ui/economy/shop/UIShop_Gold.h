#pragma once

#include "ui/economy/shop/ShopPage.h"

class UIShopGoldBuyPopup;
class UIShopScrollView_New;

/// The tabs of the gold shop, as its products name them.
enum class GOLD_TAB_TYPE : int32_t {
    PAY_TYPE = 0, // gold for real money
    PACKAGE_TYPE = 1,
    RANDOMBOX_TYPE = 2,
    JEONGPACOSTUME_TYPE = 5, // costumes of the three tribes
    SAPACOSTUME_TYPE = 6,
    MAGYOCOSTUME_TYPE = 7,
    TICKET_TYPE = 8,
    GUILD_SIEGE_TYPE = 10,
};

/// The gold shop: what is sold for gold, and gold itself.
class UIShop_Gold : public ShopPage {
public:
    // From the layout

    Ref<SceneObject> Obj_ListBig, Obj_ListSmall; // pages: costumes have larger cards
    Ref<SceneObject> ObjDiscountEndDate;
    Array<Ref<SceneObject>> Arr_ObjTabSelect; // shown on the open tab; a button is above each
    Ref<Grid> leftSideTapGrid;
    Ref<SceneObject> costumeBtn;
    Array<Ref<SceneObject>> costumeSaleBanner;
    Ref<UIShopScrollView_New> Scrollview_Big, Scrollview_Small;
    Ref<UIShopGoldBuyPopup> BuyPopup;

    GOLD_TAB_TYPE selectTabType = GOLD_TAB_TYPE::PAY_TYPE;
    GOLD_TAB_TYPE GoldTabType() const { return selectTabType; }

    void Init(const Ref<UIShop>& owner);
    void ActivateUI();
    /// Those of the open tab, as the server last told them. First purchases and limits change them.
    void ShowProducts();

    void Onclick_Tab_Pay();
    void Onclick_Tab_Package();
    void OnClick_Tab_Ticket();
    /// Of the own tribe. Who belongs to none stays with what was shown.
    void Onclick_Tab_Costume();
    void Onclick_Tab_SiegeItem();
    void OnSelect_Tab(int32_t type);

    void OnClick_ShopItem(int32_t shopTableindex, int32_t amount, bool isImpossibleBuy);

    void Onclick_EventShop();

    static void Describe(Description& d);

private:
    void Shown() override;
    void Hidden() override;
    void refresh_SaleBanner();
    void ShowTab(GOLD_TAB_TYPE type, bool isBig);
    Ref<UIShopScrollView_New> OpenList() const;
};
