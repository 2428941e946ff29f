/*
 * Asks for an amount of one thing or of silver and passes it to the part of the game that the type
 * stands for. SetActivate stores the choice and sets the limit. The digit keys build a text in
 * strBuilder that Read turns into the amount, while the slider and OnClickMax_New set the amount
 * directly. OnClickConfirm checks it against the limit and calls Answer, and OnClickClose ends in
 * reset, which hides the object and forgets the choice.
 */
#include "ui/items/inventory/UIInven_Calculater.h"

#include "core/S01_GLOBAL_OBJECT.h"
#include "core/VDStringTable.h"
#include "data/S03_DATA_OBJECT.h"
#include "data/S15_GAME_DEF.h"
#include "engine/scene/Description.h"
#include "engine/ui/Label.h"
#include "engine/ui/Slider.h"
#include "net/S02_NETWORK_OBJECT.h"
#include "records/G_AVATAR_INFO.h"
#include "rules/Colours.h"
#include "rules/CurrentCharacter.h"
#include "rules/InventorySearch.h"
#include "rules/ShopPrices.h"
#include "rules/Wearing.h"
#include "ui/character/panel/UICharacterPanel.h"
#include "ui/economy/shop/UIShop.h"
#include "ui/economy/store/IAPManager.h"
#include "ui/economy/trade/UITrade.h"
#include "ui/framework/PressSound.h"
#include "ui/framework/UIController.h"
#include "ui/framework/Widgets.h"
#include "ui/items/inventory/UIInven.h"
#include "ui/items/lists/UICharacterItemScrollView_new.h"

#include <cmath>

using namespace engine;
using namespace UtilitySetting;

DESCRIBE(UIInven_Calculater, Component, CalculaterDescLabel, CurrAmountLabel, MaxBtnLabel, ConfirmBtnLabel,
         Progress_Value, currActivatedType, currSelectedItemMaxAmount, currSelectedItemAmount, OnClick_No0, OnClick_No1,
         OnClick_No2, OnClick_No3, OnClick_No4, OnClick_No5, OnClick_No6, OnClick_No7, OnClick_No8, OnClick_No9,
         OnClickBackSpace, OnClickClear, OnClickMax, OnClickMax_New, OnValueChange_Slider, OnClickConfirm,
         OnClickConfirm_New, OnClickClose);

namespace {

constexpr int32_t TooLarge = std::numeric_limits<int32_t>::max(); // what a number reads as that is longer than any

Ref<UIShop> Shop() {
    return UIController::Find<UIShop>("UIShop");
}
bool IsGoldShop() {
    const Ref<UIShop> shop = Shop();
    return shop && shop->currShopActiveType == 1;
}
void ShowPrice(int32_t amount) {
    if (const Ref<UIShop> shop = Shop(); shop && shop->uiShopSellInfo)
        shop->uiShopSellInfo->SetPriceLabel(amount);
}

int32_t MostToBuy(int32_t item) {
    if (HowWorn(item) != WornAs::NotWorn) // only the others come in stacks
        return 1;
    const int32_t cost = Data().GET_BUY_COST_WITH_ITEM_DATA(item);
    // With 1000 silver and a cost of 300 this gives 3. A cost of 0 gives 0 instead of a division
    // by zero, and OnClickConfirm then refuses every amount.
    return cost == 0 ? 0
                     : std::min(GET_CURRENT_AVATAR().mInventorySilverMoney / cost, LIMIT_ITEM_MAX_DUPLICATION_AMOUNT);
}

} // namespace

void UIInven_Calculater::Initialize() {
    SET_LABEL_FIXCOLOR(MaxBtnLabel, "MAX");
    SET_LABEL_FIXCOLOR(ConfirmBtnLabel, VDStringTable::Get(100086));
    SET_LABEL(CalculaterDescLabel, VDStringTable::Get(100346));
    reset();
}

void UIInven_Calculater::reset() {
    currActivatedType = Idle;
    currSelectItemIndex = currSelectItemInvenSlotIndex = currSelectedTradeSlotIndex = currSelectedItemMaxAmount = -1;
    isClickConfirm = false;
    strBuilder.clear();
    setCurrAmountLabel(0);
    Object().SetActive(false);
}

bool UIInven_Calculater::IsActivateCalculater() const {
    return Object().Active();
}

// Opening

void UIInven_Calculater::SetActivate(int32_t type, bool isActive, int32_t itemIndex, int32_t inventoryInfoIndex,
                                     int32_t tradeSlotIndex) {
    currActivatedType = type;
    currSelectItemIndex = itemIndex;
    currSelectItemInvenSlotIndex = inventoryInfoIndex;
    currSelectedTradeSlotIndex = tradeSlotIndex;
    if (type == Buy) {
        if (!Shop())
            return;
        OpenForShop();
        // The gold shop only has its price shown: the object keeps the active state it had, and no
        // limit is worked out.
        if (IsGoldShop())
            return;
    } else {
        // Types up to TradeItem need a trade slot as well. A negative inventory index passes this
        // check; for silver Available does not look at it.
        if (inventoryInfoIndex >= GET_CURRENT_AVATAR().mInventoryInfoSize || (type <= TradeItem && tradeSlotIndex < 0))
            return Global().SHOW_MESSAGE_2(
                Format("{0}{1} , {2} , {3}", VDStringTable::Get(10744), itemIndex, inventoryInfoIndex, tradeSlotIndex),
                1, 0, 0, 1);
        currSelectedItemMaxAmount = Available();
        strBuilder = "0";
        Read();
    }
    Object().SetActive(isActive);
}

void UIInven_Calculater::OpenForShop() {
    setCurrAmountLabel(1);
    // In the gold shop currSelectItemIndex is passed on as a row, not as an item. A negative
    // answer leaves the price as it is.
    if (IsGoldShop()) {
        if (const int32_t gold = GoldOfRow(currSelectItemIndex); gold >= 0)
            ShowPrice(gold);
        return;
    }
    currSelectedItemMaxAmount = MostToBuy(currSelectItemIndex);
    // The slider's value is a share of the limit, so this is the place of one piece: with a limit
    // of 4 it is 0.25, which OnValueChange_Slider turns back into 1.
    if (Progress_Value)
        Progress_Value->SetValue(currSelectedItemMaxAmount == 0 ? 0 : 1.f / currSelectedItemMaxAmount);
    ShowPrice(1);
}

bool UIInven_Calculater::IsForSilver() const {
    constexpr int32_t unused = 2;
    return currActivatedType == unused || currActivatedType == TradeSilver || currActivatedType == DiscardSilver ||
           currActivatedType == OfferSilver;
}

// An item counts only while the slot still holds the one chosen at opening. If something else lies
// there now the result is 0, and OnClickConfirm refuses.
int32_t UIInven_Calculater::Available() const {
    if (IsForSilver())
        return std::min(GET_CURRENT_AVATAR().mInventorySilverMoney, LIMIT_SILVER_AMOUNT);
    const ITEM_FACTOR item = GET_SELECT_ITEM_FACTOR(currSelectItemInvenSlotIndex, false);
    return item.mIndex == currSelectItemIndex ? item.mDuplication : 0;
}

// The amount

void UIInven_Calculater::setCurrAmountLabel(int32_t amount) {
    currSelectedItemAmount = amount;
    SET_LABEL(CurrAmountLabel, Format("{0:n0}", amount), Colours::Yellow);
}

// The way of the slider and OnClickMax_New: strBuilder is not touched, and the shop's price
// follows the amount.
void UIInven_Calculater::ShowPlainly(int32_t amount) {
    currSelectedItemAmount = amount;
    SET_LABEL_FIXCOLOR(CurrAmountLabel, std::to_string(amount));
    ShowPrice(amount);
}

void UIInven_Calculater::Read() {
    const int32_t amount = ParseInt(strBuilder, TooLarge);
    // Puts the text back to the limit so that it cannot grow without end: 9999999999 becomes
    // 2147483647, and a backspace after that leaves 214748364.
    if (amount == TooLarge)
        strBuilder = std::to_string(TooLarge);
    setCurrAmountLabel(amount);
}

void UIInven_Calculater::Press(int32_t digit) {
    PlayPressSound();
    // The text may start with a zero: after "0" a 5 makes "05", which reads as 5, and the label is
    // written from the number.
    strBuilder += std::to_string(digit);
    Read();
}

void UIInven_Calculater::OnClickBackSpace() {
    PlayPressSound();
    // A single character, or the empty text that OnClickClear leaves, becomes "0", so Read gets a
    // digit to parse.
    if (strBuilder.size() < 2)
        strBuilder = "0";
    else
        strBuilder.pop_back();
    Read();
}

void UIInven_Calculater::OnClickClear() {
    PlayPressSound();
    strBuilder.clear();
    setCurrAmountLabel(0);
}

void UIInven_Calculater::OnClickMax() {
    PlayPressSound();
    // Goes through the text so that the keys carry on from the number shown: with 250 available, a
    // backspace afterwards gives 25.
    strBuilder = std::to_string(Available());
    Read();
}

void UIInven_Calculater::OnClickMax_New() {
    if (Progress_Value)
        Progress_Value->SetValue(1);
    ShowPlainly(currSelectedItemMaxAmount);
}

void UIInven_Calculater::OnValueChange_Slider() {
    // Rounds up and never goes below 1: with a limit of 10, a value of 0.31 gives 4 and a value of
    // 0 gives 1. With a limit of 0 it still shows 1, which OnClickConfirm turns down.
    if (Progress_Value)
        ShowPlainly(std::max(1, int32_t(std::ceil(Progress_Value->Value() * currSelectedItemMaxAmount))));
}

// Answering

void UIInven_Calculater::OnClickConfirm_New() {
    if (!Shop())
        return;
    if (IsGoldShop())
        IAPManager::Instance();
    else
        OnClickConfirm();
}

void UIInven_Calculater::OnClickConfirm() {
    // Available looks into a bag slot or at the silver, neither of which is the limit of a
    // purchase, so Buy keeps the one from OpenForShop.
    if (currActivatedType != Buy) // the bag may have changed since
        currSelectedItemMaxAmount = Available();
    if (currSelectedItemAmount < 1)
        return Global().SHOW_MESSAGE_2(100347, Colours::Red);
    if (currSelectedItemAmount > currSelectedItemMaxAmount)
        return Global().SHOW_MESSAGE_2(100370, Colours::Red);
    // Must be set before OnClickClose runs, which takes an unset flag for a sale given up and
    // removes the tick.
    isClickConfirm = true;
    PlayPressSound();
    Answer();
    // Types up to TradeItem stay open after the answer, and the flag stays set until reset.
    if (currActivatedType > TradeItem)
        OnClickClose();
}

// The receiver is looked up only now; if its window is missing, the amount is dropped without a
// message.
void UIInven_Calculater::Answer() {
    const int32_t item = currSelectItemIndex, slot = currSelectItemInvenSlotIndex, amount = currSelectedItemAmount;
    const Ref<UITrade> trade = UIController::Find<UITrade>("UITrade");
    switch (currActivatedType) {
    case TradeSilver:
        if (const Ref<UIInven> bag = UIController::Find<UIInven>("UIInven"); bag && bag->tradeContents)
            bag->tradeContents->SetTradeSilverInfoData(amount);
        return;
    // OnClickConfirm has held the amount to the limit of MostToBuy, so for a stack the product
    // below is at most the silver owned: 3 pieces at 300 make 900 out of 1000.
    case Buy:
        if (const Ref<UIShop> shop = Shop(); shop && shop->uiShopSellInfo)
            shop->uiShopSellInfo->SetCurrSelectedItemAmounPrice(item, amount, slot,
                                                                amount * Data().GET_BUY_COST_WITH_ITEM_DATA(item));
        return;
    case Sell:
        if (const Ref<UIEquiment_new> tab = UIEquiment_new::Instance())
            tab->SetItemThrowAwayInfoData(amount, item, slot);
        return;
    case OfferSilver:
        return trade ? trade->SetRegisterSilverItem(amount) : void();
    case OfferItem:
        return trade ? trade->SetRegisterItem(item, slot, amount) : void();
    // Takes the types without a case of their own; of these, the ones above TradeItem do nothing
    // here.
    default:
        if (currActivatedType <= TradeItem)
            Network().T_INVENTORY_TO_TRADE(slot, amount, currSelectedTradeSlotIndex);
    }
}

void UIInven_Calculater::OnClickClose() {
    PlayPressSound();
    if (const Ref<UIShop> shop = currActivatedType == Buy ? Shop() : nullptr; shop && shop->uiShopSellInfo)
        shop->uiShopSellInfo->Reset();
    // Only a sale closed without a confirmation loses its tick; after a confirmation the item
    // stays ticked in the list.
    const Ref<UIEquiment_new> tab = currActivatedType == Sell && !isClickConfirm ? UIEquiment_new::Instance() : nullptr;
    if (tab && tab->ItemScrollView) // what has no amount bears no tick
        tab->ItemScrollView->OnCurrCheckerItem(tab->ItemScrollView->RowOf(currSelectItemInvenSlotIndex), false);
    // Has to be last, since the lines above still read the type, the slot and the flag that it
    // clears.
    reset();
}
