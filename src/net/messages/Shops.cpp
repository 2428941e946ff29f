/*
 * Takes the guerilla shop's list and the answer to a purchase into the global records, reading in
 * wire order.
 */
#include "core/BroadCastMessenger.h"
#include "core/S01_GLOBAL_OBJECT.h"
#include "net/S02_NETWORK_OBJECT.h"
#include "net/Wire.h"

void S02_NETWORK_OBJECT::R_SHOP_GUERILLA_INFO_LIST(wire::WireReader& message) {
    S01_GLOBAL_OBJECT& global = S01_GLOBAL_OBJECT::Instance();
    PACKET_TO_G_SHOP_GUERILLA_INFO(message, global.mG_SHOP_GUERILLA_INFO);
    PACKET_TO_G_SHOP_GUERILLA_BUY(message, global.mG_SHOP_GUERILLA_BUY);
    message.Skip(4);
    const bool more = message.Read<int32_t>() != 0;
    // The list may come in several messages: a nonzero last number keeps the wait up until one
    // arrives that ends in 0.
    if (!more)
        mWaitForPacketResult = false;
}

void S02_NETWORK_OBJECT::R_SHOP_GUERILLA_BUY(wire::WireReader& message) {
    S01_GLOBAL_OBJECT& global = S01_GLOBAL_OBJECT::Instance();
    if (message.Read<int32_t>() != 1)
        global.SHOW_MESSAGE_1(10340);
    // Follows the result on the wire and is read after a refusal too, so the record is replaced
    // either way.
    PACKET_TO_G_SHOP_GUERILLA_BUY(message, global.mG_SHOP_GUERILLA_BUY);
    mWaitForPacketResult = false;
    BroadCastMessenger::Broadcast(BCMsgID::UI_REFRESH_Guerilla_BuyLimit);
}
