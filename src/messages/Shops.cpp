/*
 * Takes shop answers off the wire and passes them on to the screens. Gold and silver answers start
 * with a status where 0 is success, and nothing is shown or broadcast otherwise. The guerilla
 * shop's records are read straight into the global object instead, so its screens look there after
 * a broadcast.
 */
#include "core/BroadCastMessenger.h"
#include "core/Debug.h"
#include "core/S01_GLOBAL_OBJECT.h"
#include "engine/base/Log.h"
#include "net/S02_NETWORK_OBJECT.h"
#include "records/G_SHOP_GOLD_INFO.h"
#include "records/G_SHOP_SILVER_INFO.h"
#include "records/LEVEL_EVENT_INFO_SHOP.h"
#include "ui/economy/shop/UIShop.h"
#include "ui/framework/UIController.h"

using namespace engine;

void S02_NETWORK_OBJECT::R_SHOP_GOLD_INFO_OK(wire::WireReader& message) {
    const bool succeeded = message.Read<int32_t>() == 0;
    const G_SHOP_GOLD_INFO& shop = PACKET_TO_G_SHOP_GOLD_INFO(message);
    if (succeeded)
        BroadCastMessenger::Broadcast(BCMsgID::SERVER_R_SHOP_GOLDINFO_SUCCESS, shop);
}

void S02_NETWORK_OBJECT::R_SHOP_SILVER_INFO_OK(wire::WireReader& message) {
    // The goods are parsed before the status is acted on.
    const bool succeeded = message.Read<int32_t>() == 0;
    const G_SHOP_SILVER_INFO& goods = PACKET_TO_G_SHOP_SILVER_INFO(message);
    if (!succeeded)
        return;
    // A failure in the window stays inside the guard, so the broadcast below still goes out.
    Guard("the shop", [&] {
        if (const Ref<UIShop> shop = UIController::Find<UIShop>("UIShop"))
            shop->UpdateShopSilverItemResetData(goods.mShopSilverInfo);
    });
    BroadCastMessenger::Broadcast(BCMsgID::SERVER_R_SHOP_SILVERINFO_SUCCESS);
}

void S02_NETWORK_OBJECT::R_LEVEL_EVENT_SHOP_BUY_COUNT_LIST(wire::WireReader& message) {
    engine::Array<LEVEL_EVENT_INFO_SHOP> purchases(128);
    message.Skip(4);
    // The length is the array's own 128; no count is taken from the message.
    message(purchases, wire::Size(purchases.Length()));
    BroadCastMessenger::Broadcast(BCMsgID::UI_LEVEL_ACHIEVE_ITEM_BUY_COUNT_REFRESH, purchases);
}

void S02_NETWORK_OBJECT::R_SHOP_GUERILLA_INFO_LIST(wire::WireReader& message) {
    Debug::Log("R_SHOP_GUERILLA_INFO_LIST");
    S01_GLOBAL_OBJECT& global = Global();
    PACKET_TO_G_SHOP_GUERILLA_INFO(message, global.mG_SHOP_GUERILLA_INFO);
    PACKET_TO_G_SHOP_GUERILLA_BUY(message, global.mG_SHOP_GUERILLA_BUY);
}

void S02_NETWORK_OBJECT::R_SHOP_GUERILLA_BUY(wire::WireReader& message) {
    Debug::Log("R_SHOP_GUERILLA_BUY");
    S01_GLOBAL_OBJECT& global = Global();
    // A result other than 1 adds a message but does not stop the rest: the purchase record is
    // still read and the purchase still ended.
    if (message.Read<int32_t>() != 1)
        global.SHOW_MESSAGE_1(10340);
    PACKET_TO_G_SHOP_GUERILLA_BUY(message, global.mG_SHOP_GUERILLA_BUY);
    // Comes after the record is stored and before the broadcast, so listeners find the new counts
    // and no purchase under way.
    global.EndGuerillaPurchase();
    BroadCastMessenger::Broadcast(BCMsgID::UI_REFRESH_Guerilla_BuyLimit);
}
