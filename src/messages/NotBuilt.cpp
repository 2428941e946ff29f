/*
 * Handlers for shop and purchase messages that leave the message unread and do nothing but run
 * NOT_BUILT(), so they store no field and send no broadcast of their own.
 */
#include "net/S02_NETWORK_OBJECT.h"

#include "engine/base/Log.h"

// Shops and purchases

void S02_NETWORK_OBJECT::R_SHOP_SILVER_INFO_OK(wire::WireReader&) {
    NOT_BUILT();
}
void S02_NETWORK_OBJECT::R_BUY_GOLD_MONEY_OK(wire::WireReader&) {
    NOT_BUILT();
}
void S02_NETWORK_OBJECT::R_BUY_CASH_ITEM_INFO(wire::WireReader&) {
    NOT_BUILT();
}
void S02_NETWORK_OBJECT::R_COUPON_OK(wire::WireReader&) {
    NOT_BUILT();
}
void S02_NETWORK_OBJECT::R_DAY_GOLD_OK(wire::WireReader&) {
    NOT_BUILT();
}
void S02_NETWORK_OBJECT::R_DAY_GOLD_7DAYS_OK(wire::WireReader&) {
    NOT_BUILT();
}
void S02_NETWORK_OBJECT::R_BUY_GOLD_MONEY_FOR_MYCARDINFO_OK(wire::WireReader&) {
    NOT_BUILT();
}
