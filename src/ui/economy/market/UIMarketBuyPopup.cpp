/*
 * Shows one offer in full and sends the request to buy it. SetBuyInfo fills the widgets and stores
 * what the later steps need, so it has to run before a press on the button. From there OnclickBuy
 * checks the stored answer about the money, PayGold gets Buy as the step to go on with, and Buy
 * looks for room in the bag and asks the server.
 */
#include "ui/economy/market/UIMarketBuyPopup.h"

#include "core/S01_GLOBAL_OBJECT.h"
#include "core/VDStringTable.h"
#include "data/Items.h"
#include "engine/scene/Description.h"
#include "engine/ui/Label.h"
#include "net/S02_NETWORK_OBJECT.h"
#include "records/G_AVATAR_INFO.h"
#include "records/MARKET_ITEMINFO.h"
#include "rules/AVATAR_EXTENSIONS.h"
#include "rules/Colours.h"
#include "rules/CurrentCharacter.h"
#include "rules/InventorySearch.h"
#include "rules/ItemUse.h"
#include "ui/economy/market/UIMarketPage.h"
#include "ui/framework/ItemWidgets.h"
#include "ui/framework/Money.h"
#include "ui/framework/PayGold.h"
#include "ui/framework/Widgets.h"
#include "ui/items/info/UIEquipmentInfo_new.h"

using namespace engine;
using namespace UtilitySetting;

DESCRIBE(UIMarketBuyPopup, Component, Equipment, Obj_BuyButton, Lb_ImpossibleBuy, Obj_EquipImpossible, Lb_Silver,
         Lb_Gold, Lb_Amount, CostumeCombineIcon, OnclickBuy, OnClickClose);

void UIMarketBuyPopup::Init(const Ref<UIMarketBuyTab>&) {
    if (Equipment)
        Equipment->Initialize(-1);
}

void UIMarketBuyPopup::SetBuyInfo(const MARKET_ITEMINFO& item, MARKET_OPENTYPE openType) {
    const G_AVATAR_INFO& own = GET_CURRENT_AVATAR();
    marketInfoIndex = item.mMarketInfoIndex;
    itemIndex = item.mItemFactor.mIndex;
    itemAmount = item.mItemFactor.mDuplication;
    // Both prices must be covered. The comparison is made once, here, and OnclickBuy relies on the
    // stored result.
    isPossibleBuy =
        own.mInventorySilverMoney >= item.mSilverMoney && AVATAR_EXTENSIONS::Check_EnoughGold(own, item.mGoldMoney);
    if (Equipment)
        Equipment->SetItemData_Market(true, item.mItemFactor, ItemTable().GetItemAtlas(itemIndex));
    SET_LABEL_FIXCOLOR(Lb_Amount, std::to_string(itemAmount));
    ShowAmount(Lb_Silver, item.mSilverMoney);
    ShowAmount(Lb_Gold, item.mGoldMoney);
    SET_ACTIVE_GAMEOBJECT(IsAvailableItem(itemIndex), Obj_EquipImpossible);
    SetActiveItemMarkIcon(CostumeCombineIcon, item.mItemFactor);
    // The button and the text share one place, so the two conditions must stay exact opposites.
    SET_ACTIVE_GAMEOBJECT(openType == MARKET_OPENTYPE::NPC, Obj_BuyButton);
    SET_ACTIVE_GAMEOBJECT(openType != MARKET_OPENTYPE::NPC, Lb_ImpossibleBuy);
}

void UIMarketBuyPopup::OnclickBuy() {
    if (!isPossibleBuy)
        return Global().SHOW_MESSAGE_2(10829, Colours::White);
    PayGold(itemIndex, {this, &UIMarketBuyPopup::Buy});
}

void UIMarketBuyPopup::Buy() {
    const int32_t slot = Get_InventoryEmptySlotIndex(itemIndex, itemAmount);
    // Besides -1 for no room, a slot past the character's bag size is refused: with a size of 60,
    // slot 59 is accepted and 60 is not.
    if (slot == -1 || slot >= GET_CURRENT_AVATAR().mInventoryInfoSize)
        return Global().SHOW_MESSAGE_1(10830);
    // The popup stays open here. UIMarketBuyTab hides it when the server's answer arrives.
    Network().T_MARKET_BUY(marketInfoIndex, slot);
}

void UIMarketBuyPopup::OnClickClose() {
    Object().SetActive(false);
}
