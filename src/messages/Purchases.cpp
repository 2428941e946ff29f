/*
 * Books what was bought in the own character's record, broadcasts it to the shop's listeners and
 * tells the player. In R_BUY_GOLD_MONEY_OK the answer is first narrowed by EndOfPurchase and
 * reported to IAPManager, which says whether the player is waiting for it; TakePurchase then books
 * a settled answer, and the player gets either a popup or a message in passing. The remaining
 * handlers deal with limited goods, coupons and the two daily gold packages, which share
 * TakeDayOfPackage.
 */
#include "core/BroadCastMessenger.h"
#include "core/VDStringTable.h"
#include "engine/base/Clock.h"
#include "messages/Objects.h"
#include "net/S02_NETWORK_OBJECT.h"
#include "rules/GoldPackage.h"
#include "rules/ShopProducts.h"
#include "rules/Times.h"
#include "ui/economy/store/AppsFlyerManager.h"
#include "ui/economy/store/IAPManager.h"
#include "ui/framework/UIController.h"
#include "ui/framework/popups/UIPopUpCommon.h"

using namespace engine;
using namespace UtilitySetting;

namespace {

using enum MoneyProduct::Goods;
using enum IAPManager::Answer;

/// An answer that nobody knows settles nothing: what was paid for may still come.
int32_t EndOfPurchase(int32_t answer) {
    // Only these three answers pass through unchanged. Every other number becomes Unconfirmed, for
    // which the handler skips TakePurchase.
    const bool isSettled = answer == Delivered || answer == DeliveredFromSale || answer == NothingIsOpen;
    return isSettled ? answer : Unconfirmed;
}

void TakeGoldPackage(int32_t lastDay) {
    G_AVATAR_INFO& own = OwnCharacter();
    // The date and the emptied days are set before the broadcast, so listeners see the new package
    // and not the marks of an earlier one.
    own.mDayGoldBuyDate = lastDay;
    std::ranges::fill(own.mDayGoldAddDate, 0); // nothing of it was taken yet
    BroadCastMessenger::Broadcast(BCMsgID::SERVER_R_SHOP_DAYGOLD_BUY_SUCCESS);
}

void TakePurchase(int32_t sort, int32_t result, int32_t product, int32_t value, const std::string& name) {
    // TakeFirstPurchase stands last because the conditions stop at the first that fails: it is
    // called only for gold with the result Delivered.
    if (sort == Gold && result == Delivered && TakeFirstPurchase(product))
        BroadCastMessenger::Broadcast(BCMsgID::SERVER_R_SHOP_GOLD_ITEM_BUY_SUCCESS);
    if (sort == DungeonTime)
        BroadCastMessenger::Broadcast(BCMsgID::SERVER_R_SHOP_DUNGEON_TIME_BUY_SUCCESS);
    if (sort == DungeonPass) {
        // The date moves only on Delivered, but the broadcast below goes out for any settled
        // answer.
        if (result == Delivered)
            OwnCharacter().mPremiumDungeonDate = value;
        BroadCastMessenger::Broadcast(BCMsgID::SERVER_R_SHOP_DUNGEON_DAY_BUY_SUCCESS);
    }
    // Only for this product is the value taken as the last day of the package.
    if (sort == DailyGold && result == Delivered && name == "vardelm_2000")
        TakeGoldPackage(value);
}

/// It came by itself, maybe in a fight: a box would take the press that was meant for something else.
void TellInPassing(int32_t result, int32_t sort, int32_t product, int32_t offer) {
    using Forms = UIPopUpCommon;
    // A sale looks its amount up by the offer, an ordinary purchase by the product.
    Global().SHOW_MESSAGE_3(
        result == DeliveredFromSale
            ? Forms::get_GuerillaGoldBuyFinishPopup(sort, Forms::Get_GuerillaShopProductAmount(offer))
            : Forms::get_GoldBuyFinishPopup(sort, product, Forms::Get_ShopProductAmount(product)));
    Network().T_GET_MAILBOX_INFO(false);
}

/// The gold of one day was taken: which, or -1 when it was refused.
int32_t TakeDayOfPackage(wire::WireReader& message, Array<int32_t>& days) {
    // The day's new mark follows on the wire but is read only when the result is 0. No day has the
    // number -1, so a caller can tell a refusal from day 0.
    const auto result = message.Read<int32_t>(), day = message.Read<int32_t>();
    if (result != 0)
        return -1;
    message(days[day]);
    return day;
}

} // namespace

/// The answer to a purchase for money.
void S02_NETWORK_OBJECT::R_BUY_GOLD_MONEY_OK(wire::WireReader& message) {
    const auto sort = message.Read<int32_t>(), result = EndOfPurchase(message.Read<int32_t>());
    const auto value = message.Read<int32_t>();
    const std::string name = message.Read(wire::Text(101));
    IAPManager& store = IAPManager::Instance();
    // It may answer an earlier payment than that for what the player looks at.
    const int32_t product = name.empty() ? store.CurrBuyItemShopIndex : store.GetShopIndex(name);
    // NothingIsOpen is settled but not bought: it is not tracked, and it says nothing unless the
    // player waits.
    const bool bought = result == Delivered || result == DeliveredFromSale;
    const bool playerWaits = store.PurchaseAnswered(IAPManager::Answer(result));
    if (bought) {
        AppsFlyerManager::Instance().TrackFirstPay();
        AppsFlyerManager::Instance().TrackPurchase();
    }
    if (result != Unconfirmed)
        TakePurchase(sort, result, product, value, name);
    // A player who waits is answered whatever the result, even Unconfirmed. When nobody waits,
    // only a real purchase is worth a message.
    if (playerWaits) {
        if (const Ref<UIController> screens = UIController::Instance())
            screens->SetActiveGoldBuyConfirmResultPopup(result, sort, product, value);
    } else if (bought)
        TellInPassing(result, sort, product, value);
}

void S02_NETWORK_OBJECT::R_BUY_GOLD_MONEY_FOR_MYCARDINFO_OK(wire::WireReader& message) {
    IAPManager::Instance().StartMyCardSDK(message.Read<int32_t>());
}

/// How often something that is limited was bought.
void S02_NETWORK_OBJECT::R_BUY_CASH_ITEM_INFO(wire::WireReader& message) {
    Array<int32_t>& rows = OwnCharacter().mBuyCashItemInfo;
    // The message holds one row: its number, then a value for each column of the table. With 3
    // columns that makes four numbers.
    const auto row = message.Read<int32_t>();
    for (int column = 0; column < rows.Length(1); ++column)
        message(rows(row, column));
    BroadCastMessenger::Broadcast(BCMsgID::SERVER_R_SHOP_GOLD_ITEM_BUY_SUCCESS);
}

void S02_NETWORK_OBJECT::R_COUPON_OK(wire::WireReader& message) {
    constexpr int32_t texts[] = {10297_text, 10298_text, 10299_text, 10300_text, 10301_text};
    const auto result = message.Read<int32_t>();
    // Results 0 to 4 have a text, and others show nothing.
    if (result >= 0 && result < std::ssize(texts))
        Global().SHOW_MESSAGE_2(texts[result], Color());
}

void S02_NETWORK_OBJECT::R_DAY_GOLD_OK(wire::WireReader& message) {
    TakeDayOfPackage(message, OwnCharacter().mDayGoldAddDate);
    // This goes out after a refusal too, and it does not carry the result.
    BroadCastMessenger::Broadcast(BCMsgID::SERVER_R_SHOP_DAYGOLD_CHECK_SUCCESS);
}

void S02_NETWORK_OBJECT::R_DAY_GOLD_7DAYS_OK(wire::WireReader& message) {
    G_AVATAR_INFO& own = OwnCharacter();
    // The end of the package is worked out from the day just taken, counting the places that
    // remain after it. With 7 places, day 0 gives today plus 6 days, and day 2 gives today plus 4.
    // A refusal returns -1 and leaves the date alone.
    const int32_t today = TakeDayOfPackage(message, own.mDayGoldAddDate_7Days);
    // Whoever has just bought the package hears nothing else of it.
    if (today != -1 && GoldPackage::Of7Days().IsOver())
        own.mDayGoldBuyDate_7Days =
            DayNumber(engine::Today() + TimeSpan::Days(own.mDayGoldAddDate_7Days.Length() - 1 - today));
    BroadCastMessenger::Broadcast(BCMsgID::SERVER_R_SHOP_DAYGOLD_7_CHECK_SUCCESS);
}
