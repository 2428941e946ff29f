/*
 * Shows the gold shop's products one tab at a time and hands a pressed product to the purchase
 * popup. The tab buttons go through ShowTab, which marks the tab, switches between the large and
 * the small page and fills the list on it. Which page is active is also how a later refresh finds
 * the list, so that state and selectTabType have to change together. The products come from the
 * owning UIShop, so Init has to run before a tab can be filled. Messages are heard from Shown
 * until Hidden.
 */
#include "ui/economy/shop/UIShop_Gold.h"

#include "core/BroadCastMessenger.h"
#include "data/CONTENTS_DATA.h"
#include "data/Contents.h"
#include "data/GOLD_SHOP_DATA.h"
#include "data/S03_DATA_OBJECT.h"
#include "engine/scene/Description.h"
#include "engine/ui/Grid.h"
#include "records/G_AVATAR_INFO.h"
#include "rules/CurrentCharacter.h"
#include "ui/economy/shop/UIShop.h"
#include "ui/economy/shop/UIShopGoldBuyPopup.h"
#include "ui/economy/shop/UIShopScrollView_New.h"
#include "ui/framework/Tabs.h"
#include "ui/framework/Widgets.h"

using namespace engine;
using namespace UtilitySetting;

DESCRIBE(UIShop_Gold, ShopPage, Obj_ListBig, Obj_ListSmall, ObjDiscountEndDate, Arr_ObjTabSelect, leftSideTapGrid,
         costumeBtn, costumeSaleBanner, Scrollview_Big, Scrollview_Small, BuyPopup, Onclick_Tab_Pay,
         Onclick_Tab_Package, OnClick_Tab_Ticket, Onclick_Tab_Costume, Onclick_Tab_SiegeItem, Onclick_EventShop);

namespace {

using enum GOLD_TAB_TYPE;

bool IsCostume(int32_t tab) {
    return tab >= int32_t(JEONGPACOSTUME_TYPE) && tab <= int32_t(MAGYOCOSTUME_TYPE);
}

/// Where a tab stands in the row.
int32_t PlaceOf(int32_t tab) {
    // The row has fewer places than there are types. The three costume types 5, 6 and 7 share
    // place 3, tickets (8) stand at 2 and siege items (10) at 4. Pay and package keep their own
    // values, 0 and 1.
    if (IsCostume(tab))
        return 3;
    return tab == int32_t(TICKET_TYPE) ? 2 : tab == int32_t(GUILD_SIEGE_TYPE) ? 4 : tab;
}

// One reduced costume of whichever tribe is enough, so the banner can show although the player's
// own tribe has no reduction.
bool AreCostumesReduced() {
    return std::ranges::any_of(Data().mGOLDSHOP_DATA, [](const auto& product) {
        return IsCostume(product.second.mShopType) && product.second.mDiscountRate > 0;
    });
}

} // namespace

void UIShop_Gold::Init(const Ref<UIShop>& owner) {
    // These are places in the row, not GOLD_TAB_TYPE values: the costume tab is there when the
    // list holds 3, not 5.
    const std::vector<int32_t>& open = Contents().GET_CONTENTS_DATA(317).mScales;
    ownerPage = owner;
    for (const Ref<UIShopScrollView_New>& list : {Scrollview_Big, Scrollview_Small})
        if (list)
            list->Initialize();
    if (BuyPopup)
        BuyPopup->Init();
    for (int32_t place = 0; place < Arr_ObjTabSelect.Length(); ++place)
        if (Arr_ObjTabSelect[place])
            SET_ACTIVE_GAMEOBJECT(std::ranges::count(open, place) > 0, Arr_ObjTabSelect[place]->Parent());
    // Laid out after the switching, so that the grid arranges the buttons that are really there.
    if (leftSideTapGrid)
        leftSideTapGrid->Layout();
}

void UIShop_Gold::Shown() {
    BroadCastMessenger::AddListener(BCMsgID::UI_GOLD_SHOP_CLICK_ITEM, this, &UIShop_Gold::OnClick_ShopItem);
    BroadCastMessenger::AddListener(BCMsgID::SERVER_R_SHOP_GOLD_ITEM_BUY_SUCCESS, this, &UIShop_Gold::ShowProducts);
    BroadCastMessenger::AddListener(BCMsgID::SERVER_R_SHOP_DAYGOLD_BUY_SUCCESS, this, &UIShop_Gold::ShowProducts);
}

void UIShop_Gold::Hidden() {
    BroadCastMessenger::RemoveListeners(this);
}

// Each opening starts on the pay tab, whatever was open before, and without a purchase popup left
// over from last time.
void UIShop_Gold::ActivateUI() {
    Object().SetActive(true);
    if (BuyPopup)
        BuyPopup->Onclick_Close();
    refresh_SaleBanner();
    ShowTab(PAY_TYPE, false);
}

void UIShop_Gold::refresh_SaleBanner() {
    const bool reduced = AreCostumesReduced();
    for (const Ref<SceneObject>& banner : costumeSaleBanner)
        SET_ACTIVE_GAMEOBJECT(reduced, banner);
}

// The tabs

void UIShop_Gold::Onclick_Tab_Pay() {
    ShowTab(PAY_TYPE, false);
}
void UIShop_Gold::Onclick_Tab_Package() {
    ShowTab(PACKAGE_TYPE, false);
}
void UIShop_Gold::OnClick_Tab_Ticket() {
    ShowTab(TICKET_TYPE, false);
}
void UIShop_Gold::Onclick_Tab_SiegeItem() {
    ShowTab(GUILD_SIEGE_TYPE, false);
}
void UIShop_Gold::Onclick_Tab_Costume() {
    const int32_t tribe = GET_CURRENT_AVATAR().mTribe[0]; // others have no costumes: what was open stays, in large
    // Tribe 1 gives 5, tribe 2 gives 6 and tribe 3 gives 7. This needs the costume types to stay
    // in the order of the tribes, without gaps.
    ShowTab(tribe >= 1 && tribe <= 3 ? GOLD_TAB_TYPE(4 + tribe) : selectTabType, true);
}

void UIShop_Gold::ShowTab(GOLD_TAB_TYPE type, bool isBig) {
    OnSelect_Tab(int32_t(type));
    SET_ACTIVE_GAMEOBJECT(isBig, Obj_ListBig);
    SET_ACTIVE_GAMEOBJECT(!isBig, Obj_ListSmall);
    // OpenList goes by the active page, so the pages have to be switched before this. Otherwise
    // the products would land in the list that is being hidden.
    if (const Ref<UIShopScrollView_New> list = OpenList(); list && ownerPage)
        list->Add_ListShopItemInfo_Gold(ownerPage->ListGoldShopItem(), int32_t(type));
}

// Without a large page, or while it is inactive, the small list is taken. The result may be null
// when the layout lacks the list, so callers check it.
Ref<UIShopScrollView_New> UIShop_Gold::OpenList() const {
    return Obj_ListBig && Obj_ListBig->Active() ? Scrollview_Big : Scrollview_Small;
}

// Renews the entries but keeps tab and page, so a purchase does not throw the player back to the
// first tab.
void UIShop_Gold::ShowProducts() {
    const Ref<UIShopScrollView_New> list = OpenList();
    if (!list || !ownerPage)
        return;
    list->Reset_Gold(ownerPage->ListGoldShopItem(), int32_t(selectTabType));
    list->Reset();
}

void UIShop_Gold::OnSelect_Tab(int32_t type) {
    // The exact type is kept besides the marked place, because place 3 alone does not tell whose
    // costumes are open.
    selectTabType = GOLD_TAB_TYPE(type);
    ShowOnly(Arr_ObjTabSelect, PlaceOf(type));
}

// Buying

void UIShop_Gold::OnClick_ShopItem(int32_t shopTableindex, int32_t amount, bool isImpossibleBuy) {
    // An impossible purchase counts like a product that was not found: the pointer is null and the
    // popup stays closed.
    const SHOP_GOLD_FACTOR* product = isImpossibleBuy || !ownerPage
                                          ? nullptr
                                          : UIShop::FindProduct(ownerPage->ListGoldShopItem(), shopTableindex, amount);
    if (product && BuyPopup)
        BuyPopup->OpenBuyPopup(*product, int32_t(SHOP_CLASS_TYPE::GOLD_SHOP));
}

void UIShop_Gold::Onclick_EventShop() {
    if (ownerPage)
        ownerPage->OnClickEventShop();
}
