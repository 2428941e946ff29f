/*
 * Runs the bag's trade page, where the own trade stock is filled and emptied. A free place reports
 * itself through SetOnRegisterItem and waits; a tap on a row of the bag then opens the key pad
 * with both the bag slot and the waiting place. Silver takes the same pad but needs no place.
 * Reset ends the waiting and draws the stock anew from the current avatar, which holds the
 * amounts; the page itself remembers only the waiting place.
 */
#include "ui/items/inventory/UIInven_Trade.h"

#include "core/S01_GLOBAL_OBJECT.h"
#include "core/VDStringTable.h"
#include "data/Items.h"
#include "engine/scene/Description.h"
#include "net/S02_NETWORK_OBJECT.h"
#include "records/G_AVATAR_INFO.h"
#include "rules/Colours.h"
#include "rules/CurrentCharacter.h"
#include "ui/economy/trade/UITradeScrollView_New.h"
#include "ui/framework/PressSound.h"
#include "ui/framework/Widgets.h"
#include "ui/items/inventory/UIInven_Calculater.h"
#include "ui/items/inventory/UIInven_TradeItemData.h"
#include "ui/items/slots/UIInvenItem.h"

using namespace engine;
using namespace UtilitySetting;

DESCRIBE(UIInven_Trade, UIObjContents, ScrollView, TradeDatas, BottomSilverMoneyLabel, BottomSilverMoneyValueLabel,
         GetSilverMoneyBtn, BlockObj, Calculater, OnClickCloseBlockObj, OnClickTradeSilver, OnClickGetSilverMoney);

void UIInven_Trade::InitializeContents() {
    if (Calculater)
        Calculater->Initialize();
    if (ScrollView) {
        // The tap handler is set before the scroll view is initialized, so that rows made there
        // can already use it.
        ScrollView->tapped = std::bind_front(&UIInven_Trade::OnSelectInvenItem, this);
        ScrollView->Initialize();
    }
    SET_LABEL(BottomSilverMoneyLabel, VDStringTable::Get(100313));
    Reset(0);
    UIObjContents::InitializeContents();
}

void UIInven_Trade::Reset(int32_t) {
    if (ScrollView)
        ScrollView->Reset_ScrollView();
    // -1 drops a place that was waiting and takes the cover off the places.
    Wait(-1);
    ShowReady();
    UIObjContents::Reset(0);
}

void UIInven_Trade::UpdateTradeItem() {
    // The pad is reset here but not in Reset, because an amount typed before the bag changed may
    // no longer fit.
    if (Calculater)
        Calculater->Reset();
    Reset(0);
}

void UIInven_Trade::ShowReady() {
    const G_AVATAR_INFO& own = GET_CURRENT_AVATAR();
    // The shorter of the two lists sets the end, so a layout with fewer places than the record, or
    // more, stays within both.
    for (int32_t place = 0; place < std::min(TradeDatas.Length(), own.mTradeInfo.Length()); ++place)
        if (TradeDatas[place])
            TradeDatas[place]->Initialize(own.mTradeInfo[place], place,
                                          ItemTable().GetItemAtlas(own.mTradeInfo[place].mIndex));
    SET_LABEL(BottomSilverMoneyValueLabel, Format("{0:n0}", own.mTradeSilverMoney), Color::Bytes(255, 198, 2));
    SET_ACTIVE_GAMEOBJECT(own.mTradeSilverMoney > 0, GetSilverMoneyBtn);
}

// Making something ready

void UIInven_Trade::Wait(int32_t place) {
    // The waiting place and the cover over the places change together here: place 0 is a valid
    // one, so the test is for 0 and above.
    currSelectedTradeItemSlotIndex = place;
    SET_ACTIVE_GAMEOBJECT(place >= 0, BlockObj);
}

void UIInven_Trade::SetOnRegisterItem(int32_t currSelectTradeSlotIndex) {
    // An earlier mark is removed, so the row for this place has to be tapped afresh.
    if (ScrollView)
        ScrollView->OnDeselectAll();
    Wait(currSelectTradeSlotIndex);
}

void UIInven_Trade::OnSelectInvenItem(const UIInvenItem& row) {
    // The row is marked in any case, but the pad opens only while a place waits. ScrollView needs
    // no test, as it is what calls this.
    ScrollView->SelectSlot(row.currItemInvenInfoIndex);
    if (currSelectedTradeItemSlotIndex >= 0)
        OpenCalculater(UIInven_Calculater::TradeItem, row.currItemIndex, row.currItemInvenInfoIndex);
}

bool UIInven_Trade::OpenCalculater(int32_t purpose, int32_t item, int32_t slot) {
    // An open pad keeps its purpose and slots; a second request is turned down, and the result
    // tells the caller.
    const bool opens = Calculater && !Calculater->IsActivateCalculater();
    if (opens)
        Calculater->SetActivate(purpose, true, item, slot, currSelectedTradeItemSlotIndex);
    return opens;
}

void UIInven_Trade::OnClickCloseBlockObj() {
    PlayPressSound();
    Reset(0);
}

// Silver

void UIInven_Trade::OnClickTradeSilver() {
    // Silver has neither item nor slot, so both are -1. The sound is heard only if the pad really
    // opened.
    if (OpenCalculater(UIInven_Calculater::TradeSilver, -1, -1))
        PlayPressSound();
}

void UIInven_Trade::SetTradeSilverInfoData(int32_t silverAmount) {
    // With -1 for both slots the request moves silver instead of an item, and the middle value is
    // the amount. The way back below uses the same form.
    Network().T_INVENTORY_TO_TRADE(-1, silverAmount, -1);
}

void UIInven_Trade::OnClickGetSilverMoney() {
    const int32_t ready = GET_CURRENT_AVATAR().mTradeSilverMoney;
    if (ready < 1)
        return Global().SHOW_MESSAGE_2(10745, Colours::Red);
    PlayPressSound();
    Network().T_TRADE_TO_INVENTORY(-1, ready, -1);
}
