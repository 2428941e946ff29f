/*
 * Checks the requests sent to a zone server during play, from moving and fighting to items,
 * parties, trade, guilds and events. One large table is handed to CheckRequests, which tries each
 * row for its size, its locks and its reply. A second test covers what a row can't express:
 * callbacks, broadcasts to listeners, lists that are emptied on sending, the isPass argument, the
 * size limit of a request and a refusal that depends on the character. That test runs as one
 * sequence on one connection, so its steps depend on the locks left by those before them.
 */
#include "core/BroadCastMessenger.h"
#include "core/S01_GLOBAL_OBJECT.h"
#include "engine/scene/Stage.h"
#include "net/S02_NETWORK_OBJECT.h"
#include "records/G_AVATAR_INFO.h"
#include "records/ITEM_FACTOR.h"
#include "rules/CurrentCharacter.h"
#include "tests/net/RequestCases.h"
#include "testworld/GameServer.h"

#include <gtest/gtest.h>

using namespace engine;
using testworld::GameServer;
using testworld::Role;

namespace {

class ZoneRequestsTest : public testing::Test {
protected:
    // The locks are fields of this same object, which is why the tests can set and release them
    // directly instead of waiting for a reply.
    S02_NETWORK_OBJECT& net = Network();
};

// Take T_REVIVE as an example of a row: it is refused while P or A is locked, sets only A, and
// message 15 ends the wait. T_COORD is refused under A but sets nothing, so one may follow another
// without a reply between them, and its row names no message. When a request gains a lock or a
// field, its row has to change with it. Arguments count up from 1 wherever possible, so that two
// swapped fields show as numbers out of order.
TEST_F(ZoneRequestsTest, SizesAndLocks) {
    // Some rows differ from their neighbours on purpose. T_USE_INVENTORY_ITEM may be answered by
    // 177 or 234 in place of 46. T_GUERILLA_SHOP_BUY lists its values because the flag arrives as
    // 0 ahead of the text, although it is passed after it. T_EVENT_TRIBE_BATTLE_ITEM_REQUEST takes
    // no argument yet sends a 2, shares reply 250 with T_EVENT_TRIBE_BATTLE, and is refused under
    // P while it sets I. T_WEAPON_COSTUME_SOCKET_ACTIVE names a reply, 242, but sets no lock.
    CheckRequests(
        Role::Zone,
        {
            {"T_G_ACTION_INFO_1", [&] { return net.T_G_ACTION_INFO_1(1, 2, 3, 4, 5, 6, 7, 8, 9, 10, 11, 12, 13); }, "A",
             "A", 15},
            {"T_G_ACTION_INFO_2", [&] { return net.T_G_ACTION_INFO_2(1, 2, 3, 4, 5); }, "A", ""},
            {"T_COORD", [&] { return net.T_COORD(1, 2, 3); }, "A", ""},
            {"T_HIT", [&] { return net.T_HIT(1, 2, 3, 4, 5, 6, 7, 8, 9); }, "", ""},
            {"T_REVIVE", [&] { return net.T_REVIVE(1); }, "PA", "A", 15},
            {"T_OUTLAW_STATE", [&] { return net.T_OUTLAW_STATE(1); }, "", "I", 32},
            {"T_INVALID_COORD", [&] { return net.T_INVALID_COORD(); }, "A", ""},
            {"T_GM_STATE", [&] { return net.T_GM_STATE(1); }, "PI", "I", 174},
            {"T_MINI_GAME_DICE", [&] { return net.T_MINI_GAME_DICE(); }, "P", ""},
            {"T_USE_STAT_POINT", [&] { return net.T_USE_STAT_POINT(1, 2, 3, 4); }, "PI", "I", 28},
            {"T_USE_SKILL_POINT", [&] { return net.T_USE_SKILL_POINT(1, 2); }, "PI", "I", 30},
            {"T_AUTO_RECOVERY_RATIO", [&] { return net.T_AUTO_RECOVERY_RATIO(1, 2); }, "PI", "I", 33},
            {"T_USE_ITEM_HOTKEY", [&] { return net.T_USE_ITEM_HOTKEY(1); }, "PI", "I", 38},
            {"T_SET_ITEM_HOTKEY", [&] { return net.T_SET_ITEM_HOTKEY(1, 2, 3); }, "PI", "I", 39},
            {"T_SET_SKILL_HOTKEY", [&] { return net.T_SET_SKILL_HOTKEY(1, 2); }, "PI", "I", 41},
            {"T_SET_COMMUNITY_OPTION_INFO", [&] { return net.T_SET_COMMUNITY_OPTION_INFO(1, 2); }, "", "I", 43},
            {"T_SET_AUTO_HUNT_INFO", [&] { return net.T_SET_AUTO_HUNT_INFO(1, 2); }, "", "I", 44},
            {"T_COSTUME_VIEW_STATE", [&] { return net.T_COSTUME_VIEW_STATE(1); }, "PI", "I", 138},
            {"T_CAPE_VIEW_STATE", [&] { return net.T_CAPE_VIEW_STATE(1); }, "PI", "I", 144},
            {"T_USE_INVENTORY_ITEM", [&] { return net.T_USE_INVENTORY_ITEM(1, 2, 3); }, "PI", "I", 46, "", {177, 234}},
            {"T_INVENTORY_TO_EQUIP", [&] { return net.T_INVENTORY_TO_EQUIP(1, 2); }, "PAI", "AI", 49},
            {"T_EQUIP_TO_INVENTORY", [&] { return net.T_EQUIP_TO_INVENTORY(1, 2); }, "PAI", "AI", 50},
            {"T_INVENTORY_TO_TRADE", [&] { return net.T_INVENTORY_TO_TRADE(1, 2, 3); }, "PI", "I", 51},
            {"T_TRADE_TO_INVENTORY", [&] { return net.T_TRADE_TO_INVENTORY(1, 2, 3); }, "PI", "I", 52},
            {"T_INVENTORY_TO_SHOP", [&] { return net.T_INVENTORY_TO_SHOP(1, 2); }, "PI", "I", 53},
            {"T_SHOP_TO_INVENTORY", [&] { return net.T_SHOP_TO_INVENTORY(1, 2, 3, 4); }, "PI", "I", 54},
            {"T_DEMAND_SHOP_GOLD_INFO", [&] { return net.T_DEMAND_SHOP_GOLD_INFO(); }, "", "I", 55},
            {"T_DEMAND_SHOP_SILVER_INFO", [&] { return net.T_DEMAND_SHOP_SILVER_INFO(); }, "", "I", 56},
            {"T_ITEM_IMPROVE", [&] { return net.T_ITEM_IMPROVE(1, 2, 3, 4, 5, 6, 7, 8, 9, 10, 11, 12); }, "PI", "I",
             58},
            {"T_ITEM_LEVEL_UP", [&] { return net.T_ITEM_LEVEL_UP(1, 2, 3, 4, 5, 6); }, "PI", "I", 59},
            {"T_ITEM_MELT", [&] { return net.T_ITEM_MELT(1, 2, 3); }, "PI", "I", 60},
            {"T_SOCKET_EXTRACT", [&] { return net.T_SOCKET_EXTRACT(1, 2, 3); }, "PI", "I", 61},
            {"T_ITEM_LEVEL_DOWN", [&] { return net.T_ITEM_LEVEL_DOWN(1, 2, 3, 4, 5, 6); }, "PI", "I", 141},
            {"T_CHAT", [&] { return net.T_CHAT(1, "text", "text"); }, "P", ""},
            {"T_CHAT_UNICODE", [&] { return net.T_CHAT_UNICODE(1, "text", "text"); }, "P", ""},
            {"T_QUEST", [&] { return net.T_QUEST(1); }, "PI", "I", 63},
            {"T_DAY_QUEST", [&] { return net.T_DAY_QUEST(1); }, "PI", "I", 145},
            {"T_COMMUNITY", [&] { return net.T_COMMUNITY(1, 2, 3); }, "P", "P", 65},
            {"T_PARTY_CREATE", [&] { return net.T_PARTY_CREATE(1, 2, 3); }, "P", "P", 72},
            {"T_PARTY_OPTION", [&] { return net.T_PARTY_OPTION(1, 2, 3); }, "P", "P", 73},
            {"T_PARTY_GATHER", [&] { return net.T_PARTY_GATHER(); }, "P", "P", 74},
            {"T_PARTY_SEARCH", [&] { return net.T_PARTY_SEARCH(); }, "", "P", 75},
            {"T_PARTY_ENTER", [&] { return net.T_PARTY_ENTER("text"); }, "P", "P", 76},
            {"T_PARTY_INSERT", [&] { return net.T_PARTY_INSERT(); }, "P", "P", 77},
            {"T_PARTY_MEMBER", [&] { return net.T_PARTY_MEMBER(); }, "", ""},
            {"T_PARTY_LEAVE", [&] { return net.T_PARTY_LEAVE(); }, "P", "P", 79},
            {"T_PARTY_BANISH", [&] { return net.T_PARTY_BANISH("text"); }, "P", "P", 80},
            {"T_PARTY_SUMMON", [&] { return net.T_PARTY_SUMMON("text"); }, "P", "P", 81},
            {"T_PARTY_SUMMON_ANSWER", [&] { return net.T_PARTY_SUMMON_ANSWER(1); }, "", "P", 5},
            {"T_MARKET_REGISTER", [&] { return net.T_MARKET_REGISTER(1, 2, 3, 4); }, "P", "P", 85},
            {"T_MARKET_SEARCH", [&] { return net.T_MARKET_SEARCH(1, 2, 3, 4, 5, 6, 7, 8); }, "P", "P", 88},
            {"T_MARKET_BUY", [&] { return net.T_MARKET_BUY(1, 2); }, "P", "P", 89},
            {"T_MARKET_COLLECT", [&] { return net.T_MARKET_COLLECT(1, 2); }, "P", "P", 90},
            {"T_BUY_GOLD_MONEY", [&] { return net.T_BUY_GOLD_MONEY(1, "text", "text"); }, "G", "G", 122},
            {"T_BUY_GOLD_MONEY_FOR_ONESTORE", [&] { return net.T_BUY_GOLD_MONEY_FOR_ONESTORE(1, "text", "text"); }, "G",
             "G", 122},
            {"T_BUY_GOLD_MONEY_FOR_APPSTORE", [&] { return net.T_BUY_GOLD_MONEY_FOR_APPSTORE(1, "text", "text"); }, "G",
             "G", 122},
            {"T_BUY_GOLD_MONEY_FOR_MYCARDINFO",
             [&] {
                 // This is the only row that uses the C lock; the purchase requests around it that
                 // lock anything use G and end with message 122, while this one ends with 183. So
                 // it can be under way at the same time as one of them without either refusing the
                 // other.
                 return net.T_BUY_GOLD_MONEY_FOR_MYCARDINFO("text", "text", "text", "", "text", "text", "text", "text",
                                                            "text", "text", "text");
             },
             "C", "C", 183},
            {"T_BUY_GOLD_MONEY_FOR_MYCARD",
             [&] {
                 // It shares the G lock with the other purchases answered by 122, so only one of
                 // them can be waiting at a time. The request that cancels such a purchase has
                 // neither lock nor reply and therefore goes out even while G is set.
                 return net.T_BUY_GOLD_MONEY_FOR_MYCARD(1, "text", "text", "text", "text", "text", "text", "text",
                                                        "text");
             },
             "G", "G", 122},
            {"T_BUY_GOLD_MONEY_FOR_MYCARD_CANCEL", [&] { return net.T_BUY_GOLD_MONEY_FOR_MYCARD_CANCEL("text"); }, "",
             ""},
            {"T_BUY_GOLD_MONEY_FOR_MYCARD_UNPAID", [&] { return net.T_BUY_GOLD_MONEY_FOR_MYCARD_UNPAID(); }, "G", "G",
             122},
            {"T_COUPON", [&] { return net.T_COUPON("text"); }, "P", "P", 125},
            {"T_NEWS", [&] { return net.T_NEWS(1, 2, 3, 4, 5); }, "", ""},
            {"T_GET_MAILBOX_INFO", [&] { return net.T_GET_MAILBOX_INFO(false); }, "", "P", 128},
            {"T_MAILBOX_TO_INVENTORY", [&] { return net.T_MAILBOX_TO_INVENTORY(1, 2); }, "PI", "I", 129},
            {"T_AUCTION", [&] { return net.T_AUCTION(1); }, "P", "P", 131},
            {"T_DAY_GOLD", [&] { return net.T_DAY_GOLD(); }, "P", "P", 134},
            {"T_DAY_GOLD_7DAYS", [&] { return net.T_DAY_GOLD_7DAYS(); }, "P", "P", 180},
            {"T_DEMAND_RANK_INFO", [&] { return net.T_DEMAND_RANK_INFO(); }, "", "I", 57},
            {"T_LINK", [&] { return net.T_LINK(1, "text", "text"); }, "P", "P", 181},
            {"T_CASTLE_COSTUME_STATE", [&] { return net.T_CASTLE_COSTUME_STATE(1); }, "", "I", 166},
            {"T_CASTLE_COSTUME_VIEW_STATE", [&] { return net.T_CASTLE_COSTUME_VIEW_STATE(1); }, "PI", "I", 168},
            {"T_CASTLE_OPEN_PRISON", [&] { return net.T_CASTLE_OPEN_PRISON(); }, "PI", "I", 170},
            {"T_CASTLE_OPEN_GATE", [&] { return net.T_CASTLE_OPEN_GATE(1, 2); }, "PI", "I", 171},
            {"T_CASTLE_OUTSIDE", [&] { return net.T_CASTLE_OUTSIDE(); }, "PI", "I", 172},
            {"T_CASTLE_OCCUPY", [&] { return net.T_CASTLE_OCCUPY(); }, "", "I", 175},
            {"T_CASTLE_FIX", [&] { return net.T_CASTLE_FIX(); }, "PI", "I", 176},
            {"T_GUILD_GOLD_BOX", [&] { return net.T_GUILD_GOLD_BOX("text", 2); }, "P", "P", 178},
            {"T_ANIMAL_SUMMON_STATE", [&] { return net.T_ANIMAL_SUMMON_STATE(1); }, "PAIS", "AIS", 149},
            {"T_EGG_INFO_SIZE", [&] { return net.T_EGG_INFO_SIZE(); }, "P", "P", 151},
            {"T_ANIMAL_PICK_ITEM", [&] { return net.T_ANIMAL_PICK_ITEM(1, 2, 3); }, "P", ""},
            {"T_PET_ANIMAL_EXTRA_ADD_EXP",
             [&] {
                 // The ten array elements carry on the count after 1 and 2, so the whole request
                 // arrives as 1 to 12 and needs no list of its own values. An element left out or
                 // moved would break that run.
                 return net.T_PET_ANIMAL_EXTRA_ADD_EXP(1, 2, Array<int32_t>{3, 4, 5, 6, 7, 8, 9, 10, 11, 12});
             },
             "P", "P", 179},
            {"T_ANIMAL_ITEM_EQUIP", [&] { return net.T_ANIMAL_ITEM_EQUIP(1, 2, 3, true); }, "P", "P", 184, " 1 2 3 1"},
            {"T_ANIMAL_ITEM_REINFORCE", [&] { return net.T_ANIMAL_ITEM_REINFORCE(1, 2, 3); }, "P", "P", 186},
            {"T_GET_TRIBE_4_INFO_BY_ONE_USER", [&] { return net.T_GET_TRIBE_4_INFO_BY_ONE_USER(); }, "", "P", 195},
            {"T_GET_EXTREME_IMPROVE_EVENT_STATE_BY_ONE_USER",
             [&] { return net.T_GET_EXTREME_IMPROVE_EVENT_STATE_BY_ONE_USER(); }, "", "P", 196},
            {"T_BATTLE_ROYAL_WINNNER_LIST", [&] { return net.T_BATTLE_ROYAL_WINNNER_LIST(); }, "", "P", 206},
            {"T_BATTLE_ROYAL_BUFF_LIST", [&] { return net.T_BATTLE_ROYAL_BUFF_LIST(false); }, "", "P", 208},
            {"T_BATTLE_ROYAL_INFO", [&] { return net.T_BATTLE_ROYAL_INFO(false); }, "", "P", 212},
            {"T_SERVER_TIME", [&] { return net.T_SERVER_TIME(); }, "", ""},
            {"T_LEVEL_EVENT_SHOP_BUY_COUNT_LIST", [&] { return net.T_LEVEL_EVENT_SHOP_BUY_COUNT_LIST(false); }, "", "P",
             218},
            {"T_BATTLE_ROYAL_RANK_RESULT_LIST_INFO", [&] { return net.T_BATTLE_ROYAL_RANK_RESULT_LIST_INFO(false); },
             "", "P", 219},
            {"T_BATTLE_ROYAL_RANK_RESULT_USER_RANK", [&] { return net.T_BATTLE_ROYAL_RANK_RESULT_USER_RANK(false); },
             "", "P", 220},
            {"T_FIXED_TERM_LIST", [&] { return net.T_FIXED_TERM_LIST(false); }, "", "P", 221},
            {"T_BATTLE_ROYAL_RANK_REWARD_EFFECT_VIEW",
             [&] { return net.T_BATTLE_ROYAL_RANK_REWARD_EFFECT_VIEW(1, false); }, "P", "P", 226},
            {"T_BATTLE_ROYAL_RANK_LIST_INFO", [&] { return net.T_BATTLE_ROYAL_RANK_LIST_INFO(false); }, "", "P", 225},
            {"T_SHOP_GUERILLA_INFO_LIST", [&] { return net.T_SHOP_GUERILLA_INFO_LIST(false); }, "", "P", 228},
            {"T_GUERILLA_SHOP_BUY", [&] { return net.T_GUERILLA_SHOP_BUY(1, 2, "text", false, 5); }, "P", "P", 229,
             " 1 2 0 text"},
            {"T_BATTLE_ROYAL_PARTY_WATCH", [&] { return net.T_BATTLE_ROYAL_PARTY_WATCH("text"); }, "", ""},
            {"T_GET_TIME_EVENT_INFO_BY_ONE_USER", [&] { return net.T_GET_TIME_EVENT_INFO_BY_ONE_USER(); }, "", "P",
             246},
            {"T_EVENT_TRIBE_BATTLE", [&] { return net.T_EVENT_TRIBE_BATTLE(); }, "", "I", 250},
            {"T_EVENT_TRIBE_BATTLE_ITEM_REQUEST", [&] { return net.T_EVENT_TRIBE_BATTLE_ITEM_REQUEST(); }, "P", "I",
             250, " 2"},
            {"T_PET_ITEM_EQUIP", [&] { return net.T_PET_ITEM_EQUIP(1, 2, 3, true); }, "P", "P", 193, " 1 2 3 1"},
            {"T_BRACELET_ITEM_REINFORCE", [&] { return net.T_BRACELET_ITEM_REINFORCE(1, 2); }, "P", "P", 202},
            {"T_ITEM_PRODUCT", [&] { return net.T_ITEM_PRODUCT(1, 2); }, "P", "P", 215},
            {"T_USE_DRUG_STAT_POINT", [&] { return net.T_USE_DRUG_STAT_POINT(1, 2, 3, 4); }, "PI", "I", 232},
            {"T_SOCKET_INVEN_TO_EQUIP", [&] { return net.T_SOCKET_INVEN_TO_EQUIP(1, 2, 3, 4); }, "PI", "I", 240},
            {"T_SOCKET_EQUIP_TO_INVEN", [&] { return net.T_SOCKET_EQUIP_TO_INVEN(1, 2, 3); }, "PI", "I", 241},
            {"T_WEAPON_COSTUME_SOCKET_ACTIVE", [&] { return net.T_WEAPON_COSTUME_SOCKET_ACTIVE(1, 2, 3); }, "P", "",
             242},
            {"T_CHECK_TRADE_AND_MAIL", [&] { return net.T_CHECK_TRADE_AND_MAIL(1); }, "P", "P", 245},
            {"T_GUILD_CREATE", [&] { return net.T_GUILD_CREATE("text", 2, 3); }, "P", "P", 93},
            {"T_GUILD_SEARCH", [&] { return net.T_GUILD_SEARCH("text", 2, 3); }, "P", "P", 94},
            {"T_GUILD_PERMIT", [&] { return net.T_GUILD_PERMIT("text"); }, "P", "P", 95},
            {"T_GUILD_PERMIT_CANCEL", [&] { return net.T_GUILD_PERMIT_CANCEL(); }, "P", "P", 96},
            {"T_GUILD_PERMIT_ANSWER", [&] { return net.T_GUILD_PERMIT_ANSWER("text", 2); }, "P", "P", 97},
            {"T_GUILD_LEAVE", [&] { return net.T_GUILD_LEAVE(); }, "P", "P", 98},
            {"T_GUILD_BANISH", [&] { return net.T_GUILD_BANISH("text"); }, "P", "P", 99},
            {"T_GUILD_EXPAND", [&] { return net.T_GUILD_EXPAND(1); }, "P", "P", 100},
            {"T_GUILD_MEMBER", [&] { return net.T_GUILD_MEMBER(); }, "", "P", 101},
            {"T_GUILD_WAR_ASK", [&] { return net.T_GUILD_WAR_ASK("text"); }, "P", "P", 103},
            {"T_GUILD_WAR_CANCEL", [&] { return net.T_GUILD_WAR_CANCEL("text"); }, "P", "P", 104},
            {"T_GUILD_WAR_ANSWER", [&] { return net.T_GUILD_WAR_ANSWER("text"); }, "P", "P", 105},
            {"T_GUILD_WAR_YIELD", [&] { return net.T_GUILD_WAR_YIELD("text"); }, "P", "P", 106},
            {"T_GUILD_SAFE_MONEY", [&] { return net.T_GUILD_SAFE_MONEY(1, 2, 3); }, "P", "P", 107},
            {"T_GUILD_NOTICE", [&] { return net.T_GUILD_NOTICE("text"); }, "P", "P", 108},
            {"T_GUILD_MEMBER_ROLE", [&] { return net.T_GUILD_MEMBER_ROLE("text", 2); }, "P", "P", 109},
            {"T_GUILD_MEMBER_POWER", [&] { return net.T_GUILD_MEMBER_POWER("text", 2, 3, 4, 5, 6, 7, 8, 9, 10, 11); },
             "P", "P", 110},
            {"T_GUILD_MEMBER_CALLNAME", [&] { return net.T_GUILD_MEMBER_CALLNAME("text", "text"); }, "P", "P", 111},
            {"T_GUILD_DELEGATION", [&] { return net.T_GUILD_DELEGATION("text"); }, "P", "P", 112},
            {"T_GUILD_ALLIANCE_ASK", [&] { return net.T_GUILD_ALLIANCE_ASK("text"); }, "P", "P", 113},
            {"T_GUILD_ALLIANCE_CANCEL", [&] { return net.T_GUILD_ALLIANCE_CANCEL("text"); }, "P", "P", 114},
            {"T_GUILD_ALLIANCE_ANSWER", [&] { return net.T_GUILD_ALLIANCE_ANSWER("text", 2); }, "P", "P", 115},
            {"T_GUILD_ALLIANCE_BREAK", [&] { return net.T_GUILD_ALLIANCE_BREAK("text"); }, "P", "P", 116},
            {"T_GUILD_SUMMON_ANSWER", [&] { return net.T_GUILD_SUMMON_ANSWER(1); }, "", "P", 5},
            {"T_GUILD_INVENTORY", [&] { return net.T_GUILD_INVENTORY(); }, "", "P", 156},
            {"T_GUILD_INVENTORY_FREE", [&] { return net.T_GUILD_INVENTORY_FREE(); }, "P", "P", 157},
            {"T_GUILD_INVENTORY_EXPAND", [&] { return net.T_GUILD_INVENTORY_EXPAND(); }, "P", "P", 158},
            {"T_GUILD_INVENTORY_FROM_INVENTORY", [&] { return net.T_GUILD_INVENTORY_FROM_INVENTORY(1, 2, 3); }, "PI",
             "I", 159},
            {"T_GUILD_INVENTORY_TO_INVENTORY", [&] { return net.T_GUILD_INVENTORY_TO_INVENTORY(1, 2, 3); }, "PI", "I",
             160},
            {"T_GUILD_RAID_START", [&] { return net.T_GUILD_RAID_START(); }, "P", "P", 161},
            {"T_GUILD_MASTER_CHANGE", [&] { return net.T_GUILD_MASTER_CHANGE(); }, "", ""},
            {"T_GUILD_NOTICE_UNICODE", [&] { return net.T_GUILD_NOTICE_UNICODE("text"); }, "P", "P", 191},
            {"T_GUILD_MARK_CHANGE", [&] { return net.T_GUILD_MARK_CHANGE(1, 2); }, "P", "P", 224},
        });
}

/// Keeps what it hears of the market's lock.
class MarketWatcher : public Component {
public:
    // Notices are appended in the order they come, so one string shows their number, their order
    // and their kind: a lock followed by its release would read "locked free ".
    std::string heard;
    // The signature has to fit what UI_MARKET_LOCK broadcasts, which is a single flag.
    void OnLock(bool locked) { heard += locked ? "locked " : "free "; }
};

// What a request does besides sending has to wait until it is certain to go out. Each part below
// therefore makes the same call once while it is refused and once while it is accepted, or
// compares the two by their traces.
TEST_F(ZoneRequestsTest, SideEffectsComeOnlyWithTheirRequest) {
    GameServer zone(Role::Zone);
    // The connection comes first, because a call without one sends nothing and its side effects
    // would be missing for the wrong reason.
    ASSERT_EQ(net.Connect_2("127.0.0.1", zone.Port()), 0);
    int calls = 0;
    // Counts through a reference to the local variable, so both calls below add to the same
    // number.
    const Callback count([&] { ++calls; });
    EXPECT_EQ(net.T_USE_INVENTORY_ITEM(1, 2, 3, count), 1);
    EXPECT_EQ(net.T_USE_INVENTORY_ITEM(1, 2, 3, count), 0);
    EXPECT_EQ(calls, 1);

    // The listener is registered before the first market request, so that no notice can be missed.
    MarketWatcher& market = Create("market").Add<MarketWatcher>();
    BroadCastMessenger::AddListener(BCMsgID::UI_MARKET_LOCK, &market, &MarketWatcher::OnLock);
    // Sets the P lock, which is what refuses the purchase that follows.
    net.T_MARKET_SEARCH(2, 0, 0, 0, 0, 0, 0, 0);
    net.T_MARKET_BUY(1, 2); // refused
    // Written straight into the field, this releases the lock for the second purchase without any
    // notice: no "free " turns up in what the watcher heard.
    net.mWaitForPacketResult = false;
    net.T_MARKET_BUY(1, 2);
    // One search, one refused purchase and one accepted purchase give a single notice between
    // them. If refused requests also broadcast, or if every market request did, the string would
    // be longer.
    EXPECT_EQ(market.heard, "locked ");
    // T_REVIVE is refused under P as well as under A, so P has to be free before the next part can
    // show the effect of A alone.
    net.mWaitForPacketResult = false;

    // Two entries are enough to tell a list left alone from one that was emptied.
    net.LoseItemFactors.resize(2);
    // Stands for a request of the A kind still waiting for its answer. T_REVIVE is then refused,
    // and the list must keep both entries.
    net.mWaitForActionPacket = true;
    net.T_REVIVE(0);
    EXPECT_EQ(net.LoseItemFactors.size(), 2u);
    // With both of its locks free the same call goes out, and now the list is emptied. Clearing it
    // before the check for locks would lose the entries of a revival that never happened.
    net.mWaitForActionPacket = false;
    net.T_REVIVE(0);
    EXPECT_EQ(net.LoseItemFactors.size(), 0u);

    // With isPass, the common lock neither refuses nor is set.
    net.mWaitForPacketResult = true;
    // The table runs this request with false, where it does set the P lock; this part covers the
    // other value. The first call is made with the lock held, the second with it free, since a
    // lock already set could not show whether the call had set it.
    EXPECT_EQ(net.T_BATTLE_ROYAL_INFO(true), 1);
    net.mWaitForPacketResult = false;
    EXPECT_EQ(net.T_BATTLE_ROYAL_INFO(true), 1);
    EXPECT_FALSE(net.mWaitForPacketResult);

    // 2498 numbers of 4 bytes make 9992, and with the two numbers before them 10000 bytes, not
    // counting any header. The P lock is free at this point, so the 0 comes from the size and not
    // from a refusal by a lock. Callers have to keep their lists short enough, as nothing is sent
    // in parts.
    EXPECT_EQ(net.T_PET_ANIMAL_EXTRA_ADD_EXP(0, 0, Array<int32_t>(2498)), 0) << "more than fits into a request";
    // A reference into the record of the current character, so that the assignments below reach
    // the value that T_NEWS looks at.
    int32_t& gameMaster = Global().mG_AVATAR_INFO[UtilitySetting::CURR_AVATAR_INDEX].mGMState;
    gameMaster = 1;
    // T_NEWS has no locks in the table, so the state of the character alone makes the difference
    // between this 0 and the 1 below.
    EXPECT_EQ(net.T_NEWS(1, 2, 3, 4, 5), 0);
    // Also leaves the shared record with the state at 0 when the test ends.
    gameMaster = 0;
    EXPECT_EQ(net.T_NEWS(1, 2, 3, 4, 5), 1);
}

} // namespace
