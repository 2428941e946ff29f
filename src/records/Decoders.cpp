#include "net/S02_NETWORK_OBJECT.h"

#include "records/BATTLE_ROYAL_RANK_RESULT_DATA.h"
#include "records/FIXED_TERM_BUFF_DATA.h"
#include "records/G_AVATAR_INFO.h"
#include "records/G_CASTLE_INFO.h"
#include "records/G_GUILD_INFO.h"
#include "records/G_MEMBER_INFO.h"
#include "records/G_OBJECT_FOR_AVATAR.h"
#include "records/G_OBJECT_FOR_BATTLE_ROYAL_BUFF_INFO_DATA.h"
#include "records/G_OBJECT_FOR_BATTLE_ROYAL_WINNER.h"
#include "records/G_OBJECT_FOR_ITEM.h"
#include "records/G_OBJECT_FOR_MONSTER.h"
#include "records/G_OBJECT_FOR_NPC.h"
#include "records/G_PARTY_INFO.h"
#include "records/G_RANK_INFO.h"
#include "records/G_SHOP_GOLD_INFO.h"
#include "records/G_SHOP_GUERILLA_BUY.h"
#include "records/G_SHOP_GUERILLA_INFO.h"
#include "records/G_SHOP_SILVER_INFO.h"
#include "records/G_WORLD_INFO.h"
#include "records/RANK_AVATAR_INFO_FACTOR.h"
#include "records/SHOP_GUERILLA_BUY.h"
#include "records/SHOP_GUERILLA_INFO.h"

// Decoding is compiled here alone, not in every handler.

namespace {

template <class Record> Record& Next(wire::WireReader& message, Record& record) {
    message(record);
    return record;
}

} // namespace

G_AVATAR_INFO& S02_NETWORK_OBJECT::PACKET_TO_G_AVATAR_INFO(wire::WireReader& message, int32_t tAvatarInfoIndex) {
    return Next(message, mG_AVATAR_INFO_FOR_PACKET[tAvatarInfoIndex]);
}

G_MEMBER_INFO& S02_NETWORK_OBJECT::PACKET_TO_G_MEMBER_INFO(wire::WireReader& message) {
    return Next(message, mG_MEMBER_INFO_FOR_PACKET);
}

G_SHOP_GOLD_INFO& S02_NETWORK_OBJECT::PACKET_TO_G_SHOP_GOLD_INFO(wire::WireReader& message) {
    return Next(message, mG_SHOP_GOLD_INFO_FOR_PACKET);
}

G_SHOP_SILVER_INFO& S02_NETWORK_OBJECT::PACKET_TO_G_SHOP_SILVER_INFO(wire::WireReader& message) {
    return Next(message, mG_SHOP_SILVER_INFO_FOR_PACKET);
}

G_WORLD_INFO& S02_NETWORK_OBJECT::PACKET_TO_G_WORLD_INFO(wire::WireReader& message) {
    return Next(message, mG_WORLD_INFO_FOR_PACKET);
}

G_CASTLE_INFO& S02_NETWORK_OBJECT::PACKET_TO_G_CASTLE_INFO(wire::WireReader& message) {
    return Next(message, mG_CASTLE_INFO_FOR_PACKET);
}

G_PARTY_INFO& S02_NETWORK_OBJECT::PACKET_TO_G_PARTY_INFO(wire::WireReader& message) {
    return Next(message, mG_PARTY_INFO_FOR_PACKET);
}

G_GUILD_INFO& S02_NETWORK_OBJECT::PACKET_TO_G_GUILD_INFO(wire::WireReader& message) {
    return Next(message, mG_GUILD_INFO_FOR_PACKET);
}

G_RANK_INFO& S02_NETWORK_OBJECT::PACKET_TO_G_RANK_INFO(wire::WireReader& message) {
    return Next(message, mG_RANK_INFO_FOR_PACKET);
}

G_OBJECT_FOR_AVATAR& S02_NETWORK_OBJECT::PACKET_TO_G_OBJECT_FOR_AVATAR(wire::WireReader& message) {
    return Next(message, mG_OBJECT_FOR_AVATAR_FOR_PACKET);
}

G_OBJECT_FOR_NPC& S02_NETWORK_OBJECT::PACKET_TO_G_OBJECT_FOR_NPC(wire::WireReader& message) {
    return Next(message, mG_OBJECT_FOR_NPC_FOR_PACKET);
}

G_OBJECT_FOR_MONSTER& S02_NETWORK_OBJECT::PACKET_TO_G_OBJECT_FOR_MONSTER(wire::WireReader& message) {
    return Next(message, mG_OBJECT_FOR_MONSTER_FOR_PACKET);
}

G_OBJECT_FOR_ITEM& S02_NETWORK_OBJECT::PACKET_TO_G_OBJECT_FOR_ITEM(wire::WireReader& message) {
    return Next(message, mG_OBJECT_FOR_ITEM_FOR_PACKET);
}

void S02_NETWORK_OBJECT::PACKET_TO_G_OBJECT_FOR_BATTLE_ROYAL_WINNER(wire::WireReader& message,
                                                                    G_OBJECT_FOR_BATTLE_ROYAL_WINNER& record) {
    message(record);
}

void S02_NETWORK_OBJECT::PACKET_TO_G_OBJECT_FOR_BATTLE_ROYAL_BUFF_INFO_DATA(
    wire::WireReader& message, G_OBJECT_FOR_BATTLE_ROYAL_BUFF_INFO_DATA& record) {
    message(record);
}

void S02_NETWORK_OBJECT::PACKET_TO_RANK_AVATAR_INFO_FACTOR(wire::WireReader& message, RANK_AVATAR_INFO_FACTOR& record) {
    message(record);
}

void S02_NETWORK_OBJECT::PACKET_TO_BATTLE_ROYAL_RANK_RESULT_DATA(wire::WireReader& message,
                                                                 BATTLE_ROYAL_RANK_RESULT_DATA& record) {
    message(record);
}

void S02_NETWORK_OBJECT::PACKET_TO_FIXED_TERM_BUFF_DATA(wire::WireReader& message, FIXED_TERM_BUFF_DATA& record) {
    message(record);
}

void S02_NETWORK_OBJECT::PACKET_TO_G_SHOP_GUERILLA_INFO(wire::WireReader& message, G_SHOP_GUERILLA_INFO& record) {
    message(record);
}

void S02_NETWORK_OBJECT::PACKET_TO_SHOP_GUERILLA_INFO(wire::WireReader& message, SHOP_GUERILLA_INFO& record) {
    message(record);
}

void S02_NETWORK_OBJECT::PACKET_TO_G_SHOP_GUERILLA_BUY(wire::WireReader& message, G_SHOP_GUERILLA_BUY& record) {
    message(record);
}

void S02_NETWORK_OBJECT::PACKET_TO_SHOP_GUERILLA_BUY(wire::WireReader& message, SHOP_GUERILLA_BUY& record) {
    message(record);
}
