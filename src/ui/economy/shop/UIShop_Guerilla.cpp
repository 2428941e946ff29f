/*
 * Runs the screen of the limited-time shop. ActivateUI picks the active sale, remembers its index
 * and end, and fills the list; while the screen is shown, a repeated call renews the countdown and
 * messages renew the limits. A pressed product goes to the purchase popup, and the server's answer
 * goes back to the list. When there is no sale, or a pressed product is no longer listed, a
 * message says so, and confirming it closes the screen.
 */
#include "ui/economy/shop/UIShop_Guerilla.h"

#include "core/BroadCastMessenger.h"
#include "core/InGameTimeManager.h"
#include "core/S01_GLOBAL_OBJECT.h"
#include "core/VDStringTable.h"
#include "engine/scene/Description.h"
#include "engine/ui/Label.h"
#include "records/G_SHOP_GUERILLA_INFO.h"
#include "rules/Times.h"
#include "ui/economy/shop/UIShopGoldBuyPopup.h"
#include "ui/economy/shop/UIShopScrollView_New.h"
#include "ui/framework/UIController.h"
#include "ui/framework/Widgets.h"
#include "ui/menu/hub/UIMainMenu.h"

using namespace engine;
using namespace UtilitySetting;

DESCRIBE(UIShop_Guerilla, UIObj, EventList, BuyPopup, lbLeftProductCost, shopRemainTimeLb, mActiveIndex,
         OnClick_ClosePopup);

namespace {

// Null until Initialize has run, so users of Instance have to check it. The screen initialised
// last is the one that counts.
Ref<UIShop_Guerilla> present;

} // namespace

Ref<UIShop_Guerilla> UIShop_Guerilla::Instance() {
    return present;
}

// Looks the sale up anew at each call. Both ends are checked, so -1 and an index beyond a list
// that has become shorter give null. The pointer leads into the global list: use it at once and do
// not keep it.
const SHOP_GUERILLA_INFO* UIShop_Guerilla::Sale() const {
    const Array<SHOP_GUERILLA_INFO>& sales = Global().mG_SHOP_GUERILLA_INFO.mSHOP_GUERILLA_INFO_LIST;
    return mActiveIndex >= 0 && mActiveIndex < sales.Length() ? &sales[mActiveIndex] : nullptr;
}

void UIShop_Guerilla::Initialize(int32_t depth) {
    present = this;
    setData(E_SCENE_TYPE::PLAY, Object());
    if (EventList)
        EventList->Initialize();
    if (BuyPopup)
        BuyPopup->Init();
    UIObj::Initialize(depth);
}

void UIShop_Guerilla::ActivateUI() {
    // Has to come first, because Sale() depends on this index.
    mActiveIndex = Global().mG_SHOP_GUERILLA_INFO.GetActiveIndexNo();
    // The countdown works with this copy. Without a sale it is 0, and Refresh_LeftCount then
    // leaves the label alone.
    mEndTime = Sale() ? Sale()->mEndTimeSec : 0;
    if (BuyPopup)
        BuyPopup->Onclick_Close();
    UIObj::ActivateUI();
    if (EventList)
        EventList->Add_ListShopItemInfo_Guerilla();
    refresh_LimitProductBuyLb();
    // The screen opens even without a sale. The message comes last, when the screen is already up.
    if (!Sale())
        GuerillaShopFinishPopup();
}

void UIShop_Guerilla::Shown() {
    BroadCastMessenger::AddListener(BCMsgID::UI_GOLD_SHOP_CLICK_ITEM, this, &UIShop_Guerilla::OnClick_ShopItem);
    BroadCastMessenger::AddListener(BCMsgID::SERVER_R_SHOP_ITEM_BUY_SUCCESS, this,
                                    &UIShop_Guerilla::OnServer_Buy_Result);
    BroadCastMessenger::AddListener(BCMsgID::UI_REFRESH_Guerilla_BuyLimit, this,
                                    &UIShop_Guerilla::refresh_LimitProductBuyLb);
    // One message has two listeners here: the label with the cost limit and the counts in the list
    // both depend on what has been bought.
    BroadCastMessenger::AddListener(BCMsgID::UI_REFRESH_Guerilla_BuyLimit, this,
                                    &UIShop_Guerilla::RefreshGuerillaShopItem);
    CallEvery(&UIShop_Guerilla::Refresh_LeftCount, 0, 1);
}

void UIShop_Guerilla::Hidden() {
    BroadCastMessenger::RemoveListeners(this);
    CancelCalls();
}

// What shows

void UIShop_Guerilla::Refresh_LeftCount() {
    if (Sale())
        SET_LABEL_FIXCOLOR(shopRemainTimeLb,
                           Get_RemainTimeStringDHMS(InGameTimeManager::Instance().GetRemainTime(mEndTime)));
}

void UIShop_Guerilla::refresh_LimitProductBuyLb() {
    // True implies that there is a sale, which is why Sale() may be used below without another
    // check.
    const bool limited = Sale() && Sale()->CheckActiveLimitBuyLb();
    SET_ACTIVE_GAMEOBJECT(limited, lbLeftProductCost);
    if (limited)
        SET_LABEL_FIXCOLOR(lbLeftProductCost,
                           VDStringTable::Get(12504, Format("{0:#,##0}", Sale()->GetLimitBuyCost())));
}

void UIShop_Guerilla::RefreshGuerillaShopItem() {
    if (!EventList)
        return;
    EventList->Reset_Guerilla_RemainCount();
    EventList->Reset();
}

// Buying

void UIShop_Guerilla::OnClick_ShopItem(int32_t shopTableIndex, int32_t, bool isImpossibleBuy) {
    if (isImpossibleBuy || !EventList)
        return;
    // The shop index alone identifies a product here; the pressed amount is not used.
    const auto product = std::ranges::find(EventList->listShopItemInfo, shopTableIndex, &ShopItem_Info::ShopIndex);
    // A product that has left the list is taken as the end of the sale, not as an error.
    if (product == EventList->listShopItemInfo.end())
        return GuerillaShopFinishPopup();
    // With a RemainCount of 1 the popup still opens; with 0 the player gets a message instead.
    if (product->RemainCount < 1)
        return Global().SHOW_MESSAGE_1(11133);
    if (BuyPopup)
        BuyPopup->OpenBuyPopup(*product, int32_t(SHOP_CLASS_TYPE::GUERILLA_SHOP));
}

// The list receives each result, whatever it is. The popup closes here for SoldOut alone, since
// there is nothing left to buy in it.
void UIShop_Guerilla::OnServer_Buy_Result(int32_t result, int32_t itemIndex) {
    if (EventList)
        EventList->TakeResult(result, itemIndex);
    if (BuyPopup && result == UIShopScrollView_New::SoldOut)
        BuyPopup->Onclick_Close();
}

// The end of the sale

void UIShop_Guerilla::GuerillaShopFinishPopup() {
    // The shop closes in the callback, not here. Without a UIController there is no message, and
    // the shop stays open.
    if (const Ref<UIController> screens = UIController::Instance())
        screens->SetActive_OneButtonPopup(VDStringTable::Get(12503), VDStringTable::Get(12502), "",
                                          {this, &UIShop_Guerilla::GuerillaShopFinish});
}

// Removes the message first and then closes the shop beneath it.
void UIShop_Guerilla::GuerillaShopFinish() {
    UIController::ClosePopup();
    OnClick_ClosePopup();
}

void UIShop_Guerilla::OnClick_ClosePopup() {
    DeActivateUI();
    // The main menu is closed along with the shop, if there is one.
    if (const Ref<UIMainMenu> menu = UIController::Find<UIMainMenu>("MainMenu"))
        menu->SetMenuClose();
}
