/*
 * Pins the number of bytes each record takes from a message. Records follow one another without
 * separators, so a field added, dropped or resized would shift everything read after it. Each
 * record reads itself from a block of zeros, and the reader's final place is its size.
 */
#include "net/records/BATTLE_ROYAL_RANK_RESULT_DATA.h"
#include "net/records/FIXED_TERM_BUFF_DATA.h"
#include "net/records/G_AVATAR_INFO.h"
#include "net/records/G_CASTLE_INFO.h"
#include "net/records/G_GUILD_INFO.h"
#include "net/records/G_MEMBER_INFO.h"
#include "net/records/G_OBJECT_FOR_AVATAR.h"
#include "net/records/G_OBJECT_FOR_BATTLE_ROYAL_BUFF_INFO_DATA.h"
#include "net/records/G_OBJECT_FOR_BATTLE_ROYAL_WINNER.h"
#include "net/records/G_OBJECT_FOR_ITEM.h"
#include "net/records/G_OBJECT_FOR_MONSTER.h"
#include "net/records/G_OBJECT_FOR_NPC.h"
#include "net/records/G_PARTY_INFO.h"
#include "net/records/G_RANK_INFO.h"
#include "net/records/G_SHOP_GOLD_INFO.h"
#include "net/records/G_SHOP_GUERILLA_BUY.h"
#include "net/records/G_SHOP_GUERILLA_INFO.h"
#include "net/records/G_SHOP_SILVER_INFO.h"
#include "net/records/G_WORLD_INFO.h"
#include "net/records/LEVEL_EVENT_INFO_SHOP.h"
#include "net/records/LOCATE_INFO.h"
#include "net/records/MARKET_ITEMINFO.h"

#include <gtest/gtest.h>

namespace {

template <class Record> int WireSize() {
    // The content does not matter, only that it lasts: the largest record below takes 130004
    // bytes. A larger one would need a longer block here.
    static const std::vector<uint8_t> message(200000);
    Record record;
    record.Initialize();
    wire::WireReader reader(message);
    reader(record);
    return reader.Place();
}

TEST(RecordsTest, TakeAsManyBytesAsTheServerSends) {
    // These are sizes on the wire, not in memory. Values are packed without filling, as 129, 125
    // and 45 show, so `sizeof` cannot replace the reader. A change to a record's reading must keep
    // its number unless the server's format changes too.
    EXPECT_EQ(WireSize<ITEM_FACTOR>(), 48);
    EXPECT_EQ(WireSize<MAILBOX_FACTOR>(), 129);
    EXPECT_EQ(WireSize<G_MEMBER_INFO>(), 6792);
    EXPECT_EQ(WireSize<G_AVATAR_INFO>(), 19105);
    EXPECT_EQ(WireSize<G_ACTION_INFO>(), 52);
    EXPECT_EQ(WireSize<G_OBJECT_FOR_AVATAR>(), 1018);
    EXPECT_EQ(WireSize<G_OBJECT_FOR_NPC>(), 60);
    EXPECT_EQ(WireSize<G_OBJECT_FOR_MONSTER>(), 97);
    EXPECT_EQ(WireSize<G_OBJECT_FOR_ITEM>(), 125);
    EXPECT_EQ(WireSize<G_WORLD_INFO>(), 3184);
    EXPECT_EQ(WireSize<G_CASTLE_INFO>(), 5972);
    EXPECT_EQ(WireSize<G_PARTY_INFO>(), 159);
    EXPECT_EQ(WireSize<G_GUILD_INFO>(), 7571);
    EXPECT_EQ(WireSize<RANK_GUILD_INFO_FACTOR>(), 62);
    EXPECT_EQ(WireSize<RANK_AVATAR_INFO_FACTOR>(), 66);
    EXPECT_EQ(WireSize<G_RANK_INFO>(), 130004);
    EXPECT_EQ(WireSize<G_OBJECT_FOR_BATTLE_ROYAL_WINNER>(), 138);
    EXPECT_EQ(WireSize<G_OBJECT_FOR_BATTLE_ROYAL_BUFF_INFO_DATA>(), 8);
    EXPECT_EQ(WireSize<BATTLE_ROYAL_RANK_RESULT_DATA>(), 86);
    EXPECT_EQ(WireSize<FIXED_TERM_BUFF_DATA>(), 45);
    EXPECT_EQ(WireSize<MARKET_ITEMINFO>(), 110);
    EXPECT_EQ(WireSize<LOCATE_INFO>(), 36);
    EXPECT_EQ(WireSize<G_SHOP_GOLD_INFO>(), 44700);
    EXPECT_EQ(WireSize<G_SHOP_SILVER_INFO>(), 3600);
    EXPECT_EQ(WireSize<LEVEL_EVENT_INFO_SHOP>(), 12);
    EXPECT_EQ(WireSize<G_SHOP_GUERILLA_INFO>(), 7296);
    EXPECT_EQ(WireSize<G_SHOP_GUERILLA_BUY>(), 2808);
}

} // namespace
