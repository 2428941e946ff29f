/*
 * Runs the shop window: it shows one page at a time, asks the server for products and passes them
 * to the panels. Opening asks for the silver list; the reply to that asks for the gold list, which
 * Server_GoldInfo splits into gold and event products. Both replies are heard only between Shown
 * and Hidden. The gold and event panels are loaded on first use and then kept. currShopActiveType
 * decides which tab marks the silver page uses and which list its menu opens.
 */
#include "ui/economy/shop/UIShop.h"

#include "boot/S16_APP_CONFIG.h"
#include "core/BroadCastMessenger.h"
#include "core/S00_APP_DEF.h"
#include "core/S01_GLOBAL_OBJECT.h"
#include "core/VDStringTable.h"
#include "data/Contents.h"
#include "data/S03_DATA_OBJECT.h"
#include "engine/device/Settings.h"
#include "engine/device/StartOptions.h"
#include "engine/device/WebPage.h"
#include "engine/scene/Description.h"
#include "engine/scene/Template.h"
#include "engine/ui/Label.h"
#include "engine/ui/Sprite.h"
#include "net/S02_NETWORK_OBJECT.h"
#include "records/G_SHOP_GOLD_INFO.h"
#include "rules/ShopProducts.h"
#include "ui/economy/shop/UIShopItemSubData.h"
#include "ui/economy/shop/UIShopSilverBuyPopup.h"
#include "ui/economy/shop/UIShop_BuyInfo.h"
#include "ui/economy/shop/UIShop_Event.h"
#include "ui/economy/shop/UIShop_Gold.h"
#include "ui/framework/MakeScreen.h"
#include "ui/framework/PressSound.h"
#include "ui/framework/Tabs.h"
#include "ui/framework/UIController.h"
#include "ui/framework/Widgets.h"
#include "ui/items/info/UIEquipmentInfo_new.h"
#include "ui/items/inventory/UIInven_Calculater.h"

using namespace engine;
using namespace UtilitySetting;

DESCRIBE(UIShop, UIObj, SelectMenuTabSpr, SelectMenuTabSpr_Gold, SelectMenuTabLabel, silverItemSubData, uiShopSellInfo,
         UIBuyInfo, BuyInfo, EquipInfo, CalculaterInfo, Obj_SilverShop, Obj_ShopTitle, localSprite, guestObj,
         guestAlphaSpr, ProbabilityButtonObj, OnClickSilverShop, OnClickGoldShop, OnClickEventShop, OnClickBackButton,
         OnClickProbabilityInfo, OnClickShopEquipment, OnClickShopWeapon, OnClickShopPotion, OnClickShopEtc,
         OnClickShop_Recipes);

namespace {

constexpr int32_t ArePaidShopsClosed = 21, HasRecipes = 315; // switches of the contents

// An active switch closes the paid shops, but Check_APP_INSPECTION opens them again whatever the
// switch says.
bool AreOpen() {
    return !Contents().GET_CONTENTS_ACTIVE_DATA(ArePaidShopsClosed) || S16_APP_CONFIG::Check_APP_INSPECTION();
}

/// Why the gold and the event shop are closed to this player; 0 when they are not.
int32_t Refusal() {
    // Asked first, so a guest is told about closed shops rather than about being a guest.
    if (!AreOpen())
        return 12092_text;
    return Global().mGuest ? 12006_text : 0;
}

// All three have to agree: the same item under another shop index or type stays a product of its
// own.
bool IsSame(const SHOP_SILVER_FACTOR& a, const SHOP_SILVER_FACTOR& b) {
    return a.mShopIndex == b.mShopIndex && a.mShopType == b.mShopType && a.mItemIndex == b.mItemIndex;
}

} // namespace

// Opening

void UIShop::Initialize(int32_t depth) {
    setData(E_SCENE_TYPE::PLAY, Object());
    SelectItemSubData = silverItemSubData;
    if (silverItemSubData)
        silverItemSubData->Initialize();
    if (uiShopSellInfo)
        uiShopSellInfo->Initialize();
    if (UIBuyInfo)
        UIBuyInfo->Init(this);
    if (EquipInfo)
        EquipInfo->Initialize(-1);
    if (CalculaterInfo)
        CalculaterInfo->Initialize();
    setMenuTapLabel();
    if (const Ref<Atlas> words = localSprite ? Data().GetTextAtlas(41) : nullptr)
        localSprite->SetAtlas(words);
    SET_ACTIVE_GAMEOBJECT(false, ProbabilityButtonObj);
    UIObj::Initialize(depth);
}

void UIShop::ActivateUI() {
    Settings().Set("ShopNew1", 1);
    ShowPage(Obj_ShopTitle);
    if (SelectItemSubData)
        SelectItemSubData->Reset();
    // UpdateShopSilverItemResetData only adds to this list, so without clearing it here products
    // from the last visit would stay.
    silverShopItemLists.clear();
    if (BuyInfo)
        BuyInfo->Init();
    currShopActiveType = SilverShop;
    Refresh_Guest();
    UIObj::ActivateUI();
    Network().T_DEMAND_SHOP_SILVER_INFO();
}

void UIShop::Shown() {
    BroadCastMessenger::AddListener(BCMsgID::SERVER_R_SHOP_SILVERINFO_SUCCESS, this, &UIShop::Server_SilverInfo);
    BroadCastMessenger::AddListener(BCMsgID::SERVER_R_SHOP_GOLDINFO_SUCCESS, this, &UIShop::Server_GoldInfo);
}

void UIShop::Hidden() {
    // Drops both listeners from Shown, so a broadcast after closing reaches neither handler.
    BroadCastMessenger::RemoveListeners(this);
    CancelCalls();
}

void UIShop::UpdataShopLists() {
    // A full reopening: back to the title page, with the silver list emptied and asked for anew.
    ActivateUI();
    Reset();
}

void UIShop::Reset() {
    if (uiShopSellInfo)
        uiShopSellInfo->SetAcivateBoxColliderEnable(true);
}

void UIShop::Refresh_Guest() {
    constexpr float pale = 0.5f;
    // The same answer that the doors give, so the pale look applies to everyone while the paid
    // shops are closed, not just to guests.
    const bool mayEnter = Refusal() == 0;
    for (const Ref<Widget>& widget : guestAlphaSpr)
        if (widget)
            widget->SetAlpha(mayEnter ? 1 : pale);
    for (const Ref<SceneObject>& object : guestObj)
        SET_ACTIVE_GAMEOBJECT(mayEnter, object);
}

// What there is

void UIShop::UpdateShopSilverItemResetData(const Array<SHOP_SILVER_FACTOR>& list) {
    // Checks against the growing list, so repeats within one delivery are dropped too: A, B and
    // then B, C leave A, B, C.
    for (const SHOP_SILVER_FACTOR& product : list)
        if (std::ranges::none_of(silverShopItemLists, std::bind_front(IsSame, product)))
            silverShopItemLists.push_back(product);
    onSelectSilverShopTab();
    if (BuyInfo)
        BuyInfo->Onclick_ClosePopup();
}

void UIShop::Server_SilverInfo() {
    Network().T_DEMAND_SHOP_GOLD_INFO();
}

void UIShop::Server_GoldInfo(G_SHOP_GOLD_INFO shop) {
    // Pointers that FindProduct gave out into these two lists no longer hold after this.
    listGoldshopItem.clear();
    listEventshopItem.clear();
    for (const SHOP_GOLD_FACTOR& product : shop.mShopGoldInfo)
        if (IsForCharacter(product))
            (IsEventProduct(product.mShopType) ? listEventshopItem : listGoldshopItem).push_back(product);
    // A hidden panel is left alone; its door calls ActivateUI when it opens.
    if (event_shop && event_shop->Object().Active())
        event_shop->RefreshEventShopItem();
    if (gold_shop && gold_shop->Object().Active())
        gold_shop->ShowProducts();
}

const SHOP_GOLD_FACTOR* UIShop::FindProduct(const std::vector<SHOP_GOLD_FACTOR>& products, int32_t shopIndex,
                                            int32_t amount) {
    // Both have to match: packs of 10 and 50 under index 7 are two products. The result points
    // into the vector given and holds only while that stays unchanged.
    const auto found = std::ranges::find_if(products, [&](const SHOP_GOLD_FACTOR& product) {
        return product.mShopIndex == shopIndex && product.mItemDuplication == amount;
    });
    return found == products.end() ? nullptr : &*found;
}

// Doors

/// Alone.
void UIShop::ShowPage(const Ref<SceneObject>& page) {
    for (const Ref<SceneObject>& other : {Obj_ShopTitle, Obj_SilverShop})
        SET_ACTIVE_GAMEOBJECT(other == page, other);
    SET_ACTIVE_GAMEOBJECT(gold_shop && page == gold_shop->Object(), gold_shop);
    SET_ACTIVE_GAMEOBJECT(event_shop && page == event_shop->Object(), event_shop);
}

template <class Panel> bool UIShop::Load(Ref<Panel>& panel, const std::string& name) {
    if (panel)
        return true;
    // With asset bundles the panel goes by its bare name, otherwise it lies under Shop/. When
    // loading fails the panel stays null, so the next press tries again.
    panel = MakeScreen<Panel>((S00_APP_DEF::ASSET_BUNDLE_MODE ? "" : "Shop/") + name, Object());
    if (panel)
        panel->Init(this);
    return bool(panel);
}

void UIShop::OnClickGoldShop() {
    PlayPressSound();
    if (const int32_t refusal = Refusal())
        return Global().SHOW_MESSAGE_1(refusal);
    if (!Load(gold_shop, "ui_gold_shop"))
        return;
    ShowPage(gold_shop->Object());
    gold_shop->ActivateUI();
}

void UIShop::OnClickEventShop() {
    PlayPressSound();
    if (const int32_t refusal = Refusal())
        return Global().SHOW_MESSAGE_1(refusal);
    // Asked anew on each press that gets this far. The reply comes later, so the panel opens with
    // the lists at hand and Server_GoldInfo refreshes it.
    Network().T_DEMAND_SHOP_GOLD_INFO();
    // An empty event list means that nothing is on sale only once the gold list has arrived. The
    // message does not keep the panel from opening.
    if (!listGoldshopItem.empty() && listEventshopItem.empty()) // and not only on its way
        Global().SHOW_MESSAGE_1(12168);
    if (!Load(event_shop, "ui_event_shop"))
        return;
    ShowPage(event_shop->Object());
    event_shop->ActivateUI();
}

void UIShop::OnClickSilverShop() {
    ShowPage(Obj_SilverShop);
    SelectItemSubData = silverItemSubData;
    onSelectSilverShopTab();
}

void UIShop::OnClickBackButton() {
    PlayPressSound();
    ShowPage(Obj_ShopTitle);
}

// The silver page

void UIShop::OpenMenu(int32_t tab, int32_t menu, int32_t subTab) {
    // Reads currShopActiveType, so that has to be set before OpenMenu is called.
    setActiveSelectBgSpr(tab);
    if (SelectItemSubData)
        SelectItemSubData->DefaultSelectedShopMenu(menu, subTab, currShopActiveType);
}

void UIShop::Press(int32_t tab, int32_t menu, int32_t subTab) {
    PlayPressSound();
    // In gold mode a press is heard but opens no silver menu.
    if (currShopActiveType == SilverShop)
        OpenMenu(tab, menu, subTab);
}

void UIShop::OnClickShopEquipment() {
    Press(0, 0, 0);
}
void UIShop::OnClickShopWeapon() {
    Press(1, 1, 3);
}
void UIShop::OnClickShopPotion() {
    Press(2, 2, 6);
    // This button also serves the gold mode, where Press has opened nothing; there it leads to
    // entry 0.
    if (currShopActiveType == GoldShop)
        OpenMenu(0, 0, 0);
}
void UIShop::OnClickShopEtc() {
    Press(3, 3, 7);
}
void UIShop::OnClickShop_Recipes() {
    // Tab and menu number differ here: the mark is 4, the menu is RecipeTap, 5.
    Press(4, RecipeTap, 3);
}

void UIShop::onSelectSilverShopTab() {
    constexpr int32_t recipes = 4;
    currShopActiveType = SilverShop;
    OpenMenu(3, 3, 7);
    // The switch shows or hides the whole tab, as it acts on the parent of the mark. A layout with
    // four marks or fewer has no such tab.
    if (SelectMenuTabSpr.Length() > recipes && SelectMenuTabSpr[recipes])
        SET_ACTIVE_GAMEOBJECT(Contents().GET_CONTENTS_ACTIVE_DATA(HasRecipes),
                              SelectMenuTabSpr[recipes]->Object().Parent());
}

void UIShop::onSelectGoldShopTab() {
    currShopActiveType = GoldShop;
    OpenMenu(0, 0, 0);
}

void UIShop::setActiveSelectBgSpr(int32_t index) {
    ShowOnly(currShopActiveType == GoldShop ? SelectMenuTabSpr_Gold : SelectMenuTabSpr, index);
}

void UIShop::setMenuTapLabel() {
    constexpr int32_t names[] = {100121_text, 100134_text, 100303_text, 100398_text, 10909_text};
    // The shorter of the two lists ends the loop, so four labels take four names and the fifth is
    // left over.
    for (int32_t tab = 0; tab < std::min(SelectMenuTabLabel.Length(), int32_t(std::size(names))); ++tab)
        SET_LABEL(SelectMenuTabLabel[tab], VDStringTable::Get(names[tab]));
}

void UIShop::OnCurrSelectShopItem(int32_t itemIndex) {
    if (BuyInfo)
        BuyInfo->ActivatePopup(itemIndex);
}

// The web page

void UIShop::OnClickProbabilityInfo() {
    PlayPressSound();
    CreateWebView(StartOption("page.probability"));
}

void UIShop::CreateWebView(const std::string& address) {
    const Ref<UIController> screens = UIController::Instance();
    if (!screens)
        return;
    const Ref<Template> ground = Resources().Load<Template>("TITLE/WebViewPanel");
    Destroy(webView); // one page at a time: nothing would close the other
    webView = ground ? Copy(ground) : Create("WebViewPanel");
    AttachObj(webView, screens->Object());
    WebPage& page = Create("page", webView).Add<WebPage>();
    page.SetMargins({80, 120, 160, 120});
    page.Load(address);
}
