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

// Guild and its state

void S02_NETWORK_OBJECT::R_OBJECT_GUILD_FLAG_STATE(wire::WireReader&) {
    NOT_BUILT();
}
void S02_NETWORK_OBJECT::R_OBJECT_GUILD_INFO(wire::WireReader&) {
    NOT_BUILT();
}
void S02_NETWORK_OBJECT::R_GUILD_MEMBER_INFO(wire::WireReader&) {
    NOT_BUILT();
}
void S02_NETWORK_OBJECT::R_GUILD_SCORE_INFO(wire::WireReader&) {
    NOT_BUILT();
}
void S02_NETWORK_OBJECT::R_GUILD_MEMBER_LEVEL_INFO(wire::WireReader&) {
    NOT_BUILT();
}
void S02_NETWORK_OBJECT::R_GUILD_MEMBER_LOGIN_TIME_INFO(wire::WireReader&) {
    NOT_BUILT();
}
void S02_NETWORK_OBJECT::R_GUILD_WAR_POINT_INFO(wire::WireReader&) {
    NOT_BUILT();
}
void S02_NETWORK_OBJECT::R_GUILD_MONEY_SAFE_INFO(wire::WireReader&) {
    NOT_BUILT();
}
void S02_NETWORK_OBJECT::R_GUILD_NOTICE_INFO(wire::WireReader&) {
    NOT_BUILT();
}
void S02_NETWORK_OBJECT::R_GUILD_NOTICE_INFO_UNICODE(wire::WireReader&) {
    NOT_BUILT();
}
void S02_NETWORK_OBJECT::R_GUILD_MARK_CHANGE_OK(wire::WireReader&) {
    NOT_BUILT();
}

// Replies to guild requests

void S02_NETWORK_OBJECT::R_GUILD_CREATE_OK(wire::WireReader&) {
    NOT_BUILT();
}
void S02_NETWORK_OBJECT::R_GUILD_PERMIT_OK(wire::WireReader&) {
    NOT_BUILT();
}
void S02_NETWORK_OBJECT::R_GUILD_PERMIT_CANCEL_OK(wire::WireReader&) {
    NOT_BUILT();
}
void S02_NETWORK_OBJECT::R_GUILD_PERMIT_ANSWER_OK(wire::WireReader&) {
    NOT_BUILT();
}
void S02_NETWORK_OBJECT::R_GUILD_LEAVE_OK(wire::WireReader&) {
    NOT_BUILT();
}
void S02_NETWORK_OBJECT::R_GUILD_BANISH_OK(wire::WireReader&) {
    NOT_BUILT();
}
void S02_NETWORK_OBJECT::R_GUILD_EXPAND_OK(wire::WireReader&) {
    NOT_BUILT();
}
void S02_NETWORK_OBJECT::R_GUILD_MEMBER_OK(wire::WireReader&) {
    NOT_BUILT();
}
void S02_NETWORK_OBJECT::R_GUILD_WAR_ASK_OK(wire::WireReader&) {
    NOT_BUILT();
}
void S02_NETWORK_OBJECT::R_GUILD_WAR_CANCEL_OK(wire::WireReader&) {
    NOT_BUILT();
}
void S02_NETWORK_OBJECT::R_GUILD_WAR_ANSWER_OK(wire::WireReader&) {
    NOT_BUILT();
}
void S02_NETWORK_OBJECT::R_GUILD_WAR_YIELD_OK(wire::WireReader&) {
    NOT_BUILT();
}
void S02_NETWORK_OBJECT::R_GUILD_SAFE_MONEY_OK(wire::WireReader&) {
    NOT_BUILT();
}
void S02_NETWORK_OBJECT::R_GUILD_NOTICE_OK(wire::WireReader&) {
    NOT_BUILT();
}
void S02_NETWORK_OBJECT::R_GUILD_MEMBER_ROLE_OK(wire::WireReader&) {
    NOT_BUILT();
}
void S02_NETWORK_OBJECT::R_GUILD_MEMBER_POWER_OK(wire::WireReader&) {
    NOT_BUILT();
}
void S02_NETWORK_OBJECT::R_GUILD_MEMBER_CALLNAME_OK(wire::WireReader&) {
    NOT_BUILT();
}
void S02_NETWORK_OBJECT::R_GUILD_DELEGATION_OK(wire::WireReader&) {
    NOT_BUILT();
}
void S02_NETWORK_OBJECT::R_GUILD_ALLIANCE_ASK_OK(wire::WireReader&) {
    NOT_BUILT();
}
void S02_NETWORK_OBJECT::R_GUILD_ALLIANCE_CANCEL_OK(wire::WireReader&) {
    NOT_BUILT();
}
void S02_NETWORK_OBJECT::R_GUILD_ALLIANCE_ANSWER_OK(wire::WireReader&) {
    NOT_BUILT();
}
void S02_NETWORK_OBJECT::R_GUILD_ALLIANCE_BREAK_OK(wire::WireReader&) {
    NOT_BUILT();
}
void S02_NETWORK_OBJECT::R_GUILD_SUMMON_ASK(wire::WireReader&) {
    NOT_BUILT();
}
void S02_NETWORK_OBJECT::R_GUILD_RAID_START_OK(wire::WireReader&) {
    NOT_BUILT();
}
void S02_NETWORK_OBJECT::R_GUILD_GOLD_BOX_OK(wire::WireReader&) {
    NOT_BUILT();
}
void S02_NETWORK_OBJECT::R_GUILD_NOTICE_UNICODE_OK(wire::WireReader&) {
    NOT_BUILT();
}

// Guild inventory

void S02_NETWORK_OBJECT::R_GUILD_INVENTORY_INFO(wire::WireReader&) {
    NOT_BUILT();
}
void S02_NETWORK_OBJECT::R_GUILD_INVENTORY_OK(wire::WireReader&) {
    NOT_BUILT();
}
void S02_NETWORK_OBJECT::R_GUILD_INVENTORY_FREE_OK(wire::WireReader&) {
    NOT_BUILT();
}
void S02_NETWORK_OBJECT::R_GUILD_INVENTORY_EXPAND_OK(wire::WireReader&) {
    NOT_BUILT();
}
void S02_NETWORK_OBJECT::R_GUILD_INVENTORY_FROM_INVENTORY_OK(wire::WireReader&) {
    NOT_BUILT();
}
void S02_NETWORK_OBJECT::R_GUILD_INVENTORY_TO_INVENTORY_OK(wire::WireReader&) {
    NOT_BUILT();
}

// Market and auction

void S02_NETWORK_OBJECT::R_MARKET_REGISTER_OK(wire::WireReader&) {
    NOT_BUILT();
}
void S02_NETWORK_OBJECT::R_MARKET_BUY_OK(wire::WireReader&) {
    NOT_BUILT();
}
void S02_NETWORK_OBJECT::R_MARKET_COLLECT_OK(wire::WireReader&) {
    NOT_BUILT();
}
