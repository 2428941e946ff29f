/*
 * Lets the player set amount, silver and gold for an item of the bag and sends it to the market.
 * OpenPopup() copies the item and resets the numbers; choosing a field opens the calculator on it,
 * and SetCalculator() puts the number into the chosen field and recomputes everything. Prices are
 * kept for each piece, but totals are sent. The popup stays open after sending, until
 * UIMarketRegistTab hears that the server has accepted.
 */
#include "ui/economy/market/UIMarketRegistPopup.h"

#include "core/BroadCastMessenger.h"
#include "core/S01_GLOBAL_OBJECT.h"
#include "core/VDStringTable.h"
#include "data/Items.h"
#include "engine/scene/Description.h"
#include "engine/ui/Label.h"
#include "engine/ui/Sprite.h"
#include "net/S02_NETWORK_OBJECT.h"
#include "records/CopyOf.h"
#include "records/MARKET_ITEMINFO.h"
#include "rules/Colours.h"
#include "rules/InventorySearch.h"
#include "rules/ItemSubClasses.h"
#include "rules/ItemUse.h"
#include "ui/economy/market/UIMarketCalculator.h"
#include "ui/economy/market/UIMarketPage.h"
#include "ui/economy/market/UIMarketRegistItemList.h"
#include "ui/framework/Crafting.h"
#include "ui/framework/ItemWidgets.h"
#include "ui/framework/Money.h"
#include "ui/framework/Widgets.h"
#include "ui/items/info/UIEquipmentInfo_new.h"

using namespace engine;
using namespace UtilitySetting;

DESCRIBE(UIMarketRegistPopup, Component, Equipment, Calculator, Lb_InputAmount, Lb_InputSilver, Lb_InputGold,
         Lb_TotalSilver, Lb_TotalGold, Sp_SelectAmount, Sp_SelectSilver, Sp_SelectGold, Lb_ImpossibleRegist,
         Obj_RegistButton, Obj_CancelButton, Obj_EquipImpossible, CostumeCombineIcon, OnClickInputAmount,
         OnClickInputSilver, OnClickInputGold, OnClick_RegistItem, OnClickClose);

namespace {

/// The highest price for one with which so many stay within a purse.
int32_t HighestPrice(int32_t amount) {
    // An amount of zero would divide by zero, and it is normal while a stack's amount is not yet
    // entered. The division rounds down, so the product stays within the limit: with a limit of
    // 1000, three pieces may cost 333 each, 999 together.
    return amount > 0 ? LIMIT_SILVER_AMOUNT / amount : LIMIT_SILVER_AMOUNT;
}

/// Of so many; a price that is too high is lowered.
int32_t Total(int32_t& price, int32_t amount) {
    // The price is a reference, so the lowered value is written back to the caller's field.
    // Limiting it before multiplying also keeps the product from overflowing.
    price = std::min(price, HighestPrice(amount));
    return price * amount;
}

} // namespace

void UIMarketRegistPopup::Init(const Ref<UIMarketRegistTab>&) {
    if (Calculator)
        Calculator->Init(this);
    if (Equipment)
        Equipment->Initialize(-1);
}

void UIMarketRegistPopup::OpenPopup(int32_t index, MARKET_OPENTYPE type) {
    // Just NPC allows offering. With the other ways of opening, the item can be looked at, but a
    // label replaces both buttons.
    const bool isPossible = type == MARKET_OPENTYPE::NPC;
    inventSlotIndex = index;
    // The copy is what IsStillThere() later compares with the slot, which may hold something else
    // by then.
    clickItem = CopyOf(GET_SELECT_ITEM_FACTOR(index, false));
    SET_ACTIVE_GAMEOBJECT(IsAvailableItem(clickItem.mIndex), Obj_EquipImpossible);
    SET_ACTIVE_GAMEOBJECT(!isPossible, Lb_ImpossibleRegist);
    SET_ACTIVE_GAMEOBJECT(isPossible, Obj_CancelButton);
    SET_ACTIVE_GAMEOBJECT(isPossible, Obj_RegistButton);
    SetActiveItemMarkIcon(CostumeCombineIcon, clickItem);
    // Needs the new clickItem, whose count decides which field is opened first.
    Reset();
    if (Equipment)
        Equipment->SetItemData_Market(true, clickItem, ItemTable().GetItemAtlas(clickItem.mIndex));
}

/// A single piece needs no amount, so the keys begin with its price.
void UIMarketRegistPopup::Reset() {
    const bool isSingle = clickItem.mDuplication == 1;
    itemAmount = isSingle ? 1 : 0;
    silverMoney = goldMoney = 0;
    ShowNumbers();
    isSingle ? OnClickInputGold() : OnClickInputAmount();
}

// Numbers

void UIMarketRegistPopup::Edit(SELECT_TYPE what, int32_t number, int32_t max) {
    SelectType = what;
    SET_ACTIVE_GAMEOBJECT(what == SELECT_TYPE::AMOUNT, Sp_SelectAmount);
    SET_ACTIVE_GAMEOBJECT(what == SELECT_TYPE::SILVER, Sp_SelectSilver);
    SET_ACTIVE_GAMEOBJECT(what == SELECT_TYPE::GOLD, Sp_SelectGold);
    if (Calculator)
        Calculator->OpenCalculator(number, max);
}

void UIMarketRegistPopup::OnClickInputAmount() {
    Edit(SELECT_TYPE::AMOUNT, itemAmount, clickItem.mDuplication);
}

void UIMarketRegistPopup::EditPrice(SELECT_TYPE what, int32_t price) {
    // The limit depends on the amount entered so far; with none yet, a single price may reach the
    // whole purse limit.
    Edit(what, price, HighestPrice(itemAmount));
}

void UIMarketRegistPopup::SetCalculator(int32_t inputData) {
    // The target is the field last passed to Edit(); with NONE the number is ignored.
    if (SelectType == SELECT_TYPE::AMOUNT)
        itemAmount = inputData;
    else if (SelectType == SELECT_TYPE::SILVER)
        silverMoney = inputData;
    else if (SelectType == SELECT_TYPE::GOLD)
        goldMoney = inputData;
    ShowNumbers();
}

void UIMarketRegistPopup::SetTotalSilverMoney() {
    totalSilverMoney = Total(silverMoney, itemAmount);
    ShowAmount(Lb_TotalSilver, totalSilverMoney);
}

void UIMarketRegistPopup::SetTotalGoldMoney() {
    totalGoldMoney = Total(goldMoney, itemAmount);
    ShowAmount(Lb_TotalGold, totalGoldMoney);
}

void UIMarketRegistPopup::ShowNumbers() {
    // Totals come first because they may lower the prices shown below. With a limit of 1000, a
    // price of 500 for two pieces drops to 250 when the amount becomes four, and it stays at 250
    // if the amount is reduced again.
    SetTotalSilverMoney();
    SetTotalGoldMoney();
    SET_LABEL_FIXCOLOR(Lb_InputAmount, std::to_string(itemAmount));
    ShowAmount(Lb_InputSilver, silverMoney);
    ShowAmount(Lb_InputGold, goldMoney);
}

// Offering

/// The bag goes on changing behind the popup: potions are drunk, and something new may take the slot.
bool UIMarketRegistPopup::IsStillThere() const {
    // The leading colons pick the free function; without them the name would mean this method. The
    // second check catches a stack that has shrunk: with 15 of 20 to be offered, using 6 leaves
    // 14, which is too few.
    return ::IsStillThere({inventSlotIndex, false}, clickItem) &&
           GET_SELECT_ITEM_FACTOR(inventSlotIndex, false).mDuplication >= itemAmount;
}

void UIMarketRegistPopup::OnClick_RegistItem() {
    constexpr int32_t lowestGold = 10;
    if (!Check_CanRegistItem(clickItem))
        return Global().SHOW_MESSAGE_1(12466);
    if (itemAmount <= 0) // first: without an amount every price comes to nothing
        return Global().SHOW_MESSAGE_1(10901);
    // The minimum applies to the total, not to each piece: ten pieces at 1 gold pass, nine do not.
    // Silver may be zero.
    if (totalGoldMoney < lowestGold)
        return Global().SHOW_MESSAGE_1(10900);
    // Counts the shared list, which holds the own offers while this tab is in use, sold ones
    // included until they are collected.
    if (int32_t(Network().ListMarketItemInfo.size()) >= UIMarketRegistItemList::MAX_REGIST_AMOUNT)
        return Global().SHOW_MESSAGE_2(10902, Colours::Red);
    // Checked right before sending, because the request names a slot and not the item itself. If
    // it fails, the bag is redrawn to show what is really there.
    if (!IsStillThere()) {
        OnClickClose();
        BroadCastMessenger::Broadcast(BCMsgID::UI_MARKETINVEN_UPDATE);
        return Global().SHOW_MESSAGE_1(990800);
    }
    Network().T_MARKET_REGISTER(inventSlotIndex, itemAmount, totalGoldMoney, totalSilverMoney);
}

void UIMarketRegistPopup::OnClickClose() {
    Object().SetActive(false);
}
