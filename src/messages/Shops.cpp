#include "core/BroadCastMessenger.h"
#include "core/S01_GLOBAL_OBJECT.h"
#include "core/VDStringTable.h"
#include "engine/base/Log.h"
#include "messages/Objects.h"
#include "net/S02_NETWORK_OBJECT.h"
#include "records/G_SHOP_GOLD_INFO.h"
#include "records/G_SHOP_SILVER_INFO.h"
#include "records/LEVEL_EVENT_INFO_SHOP.h"
#include "ui/economy/shop/UIShop.h"
#include "ui/economy/store/AppsFlyerManager.h"
#include "ui/economy/store/IAPManager.h"
#include "ui/framework/UIController.h"

using namespace engine;

namespace {

enum Sort : int32_t { Gold = 1, DungeonTime, DungeonPass, GoldPackage }; // of what is bought for money
enum Result : int32_t { Bought = 0, BoughtInSale = 3, NothingToKeep = 10 };

Ref<UIShop> Shop() {
    return UIController::Find<UIShop>("UIShop");
}

/// Gold that gives more when it is bought for the first time, in the order of the flags.
void TakeFirstPurchase(int32_t product) {
    constexpr int32_t firsts[] = {10014, 10016, 10018, 10015, 10017, 10020, 10021, 10022};
    const auto first = std::ranges::find(firsts, product);
    if (first == std::end(firsts))
        return;
    Global().mFirstBuyGold[int(first - firsts)] = 1;
    if (const Ref<UIShop> shop = Shop())
        shop->RefreshPAYItemState();
}

void TakeGoldPackage(int32_t lastDay) {
    G_AVATAR_INFO& own = OwnCharacter();
    own.mDayGoldBuyDate = lastDay;
    std::ranges::fill(own.mDayGoldAddDate, 0); // nothing of it was taken yet
    BroadCastMessenger::Broadcast(BCMsgID::SERVER_R_SHOP_DAYGOLD_BUY_SUCCESS);
}

void TakePurchase(int32_t sort, int32_t result, int32_t product, int32_t value, const std::string& name) {
    if (sort == Gold && result == Bought)
        TakeFirstPurchase(product);
    if (sort == DungeonTime)
        BroadCastMessenger::Broadcast(BCMsgID::SERVER_R_SHOP_DUNGEON_TIME_BUY_SUCCESS);
    if (sort == DungeonPass) {
        if (result == Bought)
            OwnCharacter().mPremiumDungeonDate = value;
        BroadCastMessenger::Broadcast(BCMsgID::SERVER_R_SHOP_DUNGEON_DAY_BUY_SUCCESS);
    }
    if (sort == GoldPackage && result == Bought && name == "vardelm_2000")
        TakeGoldPackage(value);
}

/// When the gold of one day was taken.
void TakeDayOfPackage(wire::WireReader& message, Array<int32_t>& days) {
    const auto result = message.Read<int32_t>(), day = message.Read<int32_t>();
    if (result == 0)
        message(days[day]);
}

} // namespace

void S02_NETWORK_OBJECT::R_SHOP_GOLD_INFO_OK(wire::WireReader& message) {
    const bool succeeded = message.Read<int32_t>() == 0;
    const G_SHOP_GOLD_INFO& shop = PACKET_TO_G_SHOP_GOLD_INFO(message);
    if (succeeded)
        BroadCastMessenger::Broadcast(BCMsgID::SERVER_R_SHOP_GOLDINFO_SUCCESS, shop);
}

void S02_NETWORK_OBJECT::R_SHOP_SILVER_INFO_OK(wire::WireReader& message) {
    const bool succeeded = message.Read<int32_t>() == 0;
    const G_SHOP_SILVER_INFO& goods = PACKET_TO_G_SHOP_SILVER_INFO(message);
    if (!succeeded)
        return;
    Guard("the shop", [&] {
        if (const Ref<UIShop> shop = Shop())
            shop->UpdateShopSilverItemResetData(goods.mShopSilverInfo);
    });
    BroadCastMessenger::Broadcast(BCMsgID::SERVER_R_SHOP_SILVERINFO_SUCCESS);
}

/// The answer to a purchase for money.
void S02_NETWORK_OBJECT::R_BUY_GOLD_MONEY_OK(wire::WireReader& message) {
    const auto sort = message.Read<int32_t>(), result = message.Read<int32_t>(), value = message.Read<int32_t>();
    const std::string name = message.Read(wire::Text(101));
    const IAPManager& store = IAPManager::Instance();
    const int32_t known = store.CurrBuyItemShopIndex, product = known != -1 ? known : store.GetShopIndex(name);
    if (result == Bought || result == BoughtInSale) {
        AppsFlyerManager::Instance().TrackFirstPay();
        AppsFlyerManager::Instance().TrackPurchase();
    }
    if (result != NothingToKeep)
        TakePurchase(sort, result, product, value, name);
    if (const Ref<UIController> screens = UIController::Instance())
        screens->SetActiveGoldBuyConfirmResultPopup(result, sort, product, value);
}

void S02_NETWORK_OBJECT::R_BUY_CASH_ITEM_INFO(wire::WireReader& message) {
    Array<int32_t>& rows = OwnCharacter().mBuyCashItemInfo;
    const auto row = message.Read<int32_t>();
    for (int column = 0; column < rows.Length(1); ++column)
        message(rows(row, column));
    BroadCastMessenger::Broadcast(BCMsgID::SERVER_R_SHOP_GOLD_ITEM_BUY_SUCCESS);
}

void S02_NETWORK_OBJECT::R_COUPON_OK(wire::WireReader& message) {
    constexpr int32_t texts[] = {10297_text, 10298_text, 10299_text, 10300_text, 10301_text};
    const auto result = message.Read<int32_t>();
    if (result >= 0 && result < int32_t(std::size(texts)))
        Global().SHOW_MESSAGE_2(texts[result], Color());
}

void S02_NETWORK_OBJECT::R_DAY_GOLD_OK(wire::WireReader& message) {
    TakeDayOfPackage(message, OwnCharacter().mDayGoldAddDate);
    BroadCastMessenger::Broadcast(BCMsgID::SERVER_R_SHOP_DAYGOLD_CHECK_SUCCESS);
}

void S02_NETWORK_OBJECT::R_DAY_GOLD_7DAYS_OK(wire::WireReader& message) {
    TakeDayOfPackage(message, OwnCharacter().mDayGoldAddDate_7Days);
    BroadCastMessenger::Broadcast(BCMsgID::SERVER_R_SHOP_DAYGOLD_7_CHECK_SUCCESS);
}

void S02_NETWORK_OBJECT::R_BUY_GOLD_MONEY_FOR_MYCARDINFO_OK(wire::WireReader& message) {
    IAPManager::Instance().StartMyCardSDK(message.Read<int32_t>());
}

void S02_NETWORK_OBJECT::R_LEVEL_EVENT_SHOP_BUY_COUNT_LIST(wire::WireReader& message) {
    engine::Array<LEVEL_EVENT_INFO_SHOP> purchases(128);
    message.Skip(4);
    message(purchases, wire::Size(purchases.Length()));
    BroadCastMessenger::Broadcast(BCMsgID::UI_LEVEL_ACHIEVE_ITEM_BUY_COUNT_REFRESH, purchases);
}

void S02_NETWORK_OBJECT::R_SHOP_GUERILLA_INFO_LIST(wire::WireReader& message) {
    S01_GLOBAL_OBJECT& global = Global();
    PACKET_TO_G_SHOP_GUERILLA_INFO(message, global.mG_SHOP_GUERILLA_INFO);
    PACKET_TO_G_SHOP_GUERILLA_BUY(message, global.mG_SHOP_GUERILLA_BUY);
}

void S02_NETWORK_OBJECT::R_SHOP_GUERILLA_BUY(wire::WireReader& message) {
    S01_GLOBAL_OBJECT& global = Global();
    if (message.Read<int32_t>() != 1)
        global.SHOW_MESSAGE_1(10340);
    PACKET_TO_G_SHOP_GUERILLA_BUY(message, global.mG_SHOP_GUERILLA_BUY);
    global.EndGuerillaPurchase();
    BroadCastMessenger::Broadcast(BCMsgID::UI_REFRESH_Guerilla_BuyLimit);
}
