/*
 * Receives the server's byte stream and turns it into calls of the R_ methods of
 * S02_NETWORK_OBJECT. Frame has ReceiveFromServer put what has come into mRecvBuffer_1;
 * HandleMessages then takes the complete messages out, looks each id up in a table built at
 * compile time, settles the request that waited for it and runs the handler. Receive feeds bytes
 * that are already in memory into the same path. What breaks on the way is reported through Fail,
 * and a Frame without a socket leads to ReturnToLogin.
 */
#include "net/S02_NETWORK_OBJECT.h"

#include "core/ReturnToTitle.h"
#include "core/S01_GLOBAL_OBJECT.h"
#include "core/Shared.h"
#include "engine/base/Log.h"
#include "engine/scene/Stage.h"
#include "net/Waiting.h"
#include "records/Wire.h"

#include <cstring>

using namespace engine;

namespace {

// Makes three cases: without a name the id is unknown and HandleMessages fails; with a name but no
// function the message is passed over; with both it is dispatched. So 42 fails, 188 is skipped and
// 121 runs R_WORLD_INFO.
struct Handler {
    const char* name = nullptr;                                              // none: nobody knows this id
    void (S02_NETWORK_OBJECT::*handle)(wire::WireReader& message) = nullptr; // none: it needs no handling
    // 0 means its own id. Messages 177 and 234 give 46 here, so they settle a request that waits
    // for R_USE_INVENTORY_ITEM_OK.
    int32_t answersFor = 0;                                                  // the message in whose place it comes
    bool inParts = false; // each ends with whether more follow, and only the last is the answer
};

/// By message id. The game server and the zone server share them.
constexpr auto Handlers = [] { // where an id beyond the end fails to compile
    // Entries 0 to 252: a message 253 needs 254 of them. The defaults in Handler leave each entry
    // nameless, so an id that gets no row below stays unknown.
    std::array<Handler, 253> handlers;
    for (int id : {0, 188, 189})
        handlers[id].name = "nothing";
// The method's name becomes the text that is logged on failure. __VA_OPT__ adds the comma only
// when more fields follow, and these must keep the order of Handler's members, answersFor before
// inParts. An id given twice would compile, and the later row would replace the earlier.
#define MESSAGE(id, function, ...)                                                                                     \
    handlers[id] = {.name = #function, .handle = &S02_NETWORK_OBJECT::function __VA_OPT__(, ) __VA_ARGS__};
    MESSAGE(1, R_PLAYER_NUM_INFO)
    MESSAGE(2, R_LOAD_OK)
    MESSAGE(3, R_CREATE_AVATAR_OK)
    MESSAGE(4, R_DELETE_AVATAR_OK)
    MESSAGE(5, R_ZONE_1_OK)
    MESSAGE(6, R_ZONE_2_OK)
    MESSAGE(7, R_INSERT_AVATAR_OBJECT)
    MESSAGE(8, R_INSERT_NPC_OBJECT)
    MESSAGE(9, R_INSERT_MONSTER_OBJECT)
    MESSAGE(10, R_INSERT_ITEM_OBJECT)
    MESSAGE(11, R_DELETE_AVATAR_OBJECT)
    MESSAGE(12, R_DELETE_NPC_OBJECT)
    MESSAGE(13, R_DELETE_MONSTER_OBJECT)
    MESSAGE(14, R_DELETE_ITEM_OBJECT)
    MESSAGE(15, R_INVALID_T_G_ACTION_INFO_1)
    MESSAGE(16, R_G_ACTION_INFO_OK)
    MESSAGE(17, R_OBJECT_INVINCIBILITY_INFO)
    MESSAGE(18, R_OBJECT_LIFE_INFO)
    MESSAGE(19, R_OBJECT_MANA_INFO)
    MESSAGE(20, R_OBJECT_SKILL_BUFF_INFO)
    MESSAGE(21, R_HIT_INFO)
    MESSAGE(22, R_EXPERIENCE_INFO)
    MESSAGE(23, R_OBJECT_PET_EXPERIENCE_INFO)
    MESSAGE(24, R_STAT_POINT)
    MESSAGE(25, R_SKILL_POINT)
    MESSAGE(26, R_OBJECT_LEVEL_INFO)
    MESSAGE(27, R_REVIVE_TIME)
    MESSAGE(28, R_USE_STAT_POINT_OK)
    MESSAGE(29, R_SKILL_INFO)
    MESSAGE(30, R_USE_SKILL_POINT_OK)
    MESSAGE(31, R_OBJECT_OUTLAW_INFO)
    MESSAGE(32, R_OUTLAW_STATE_OK)
    MESSAGE(33, R_AUTO_RECOVERY_RATIO_OK)
    MESSAGE(34, R_INVENTORY_INFO)
    MESSAGE(35, R_EQUIP_INFO)
    MESSAGE(36, R_TRADE_INFO)
    MESSAGE(37, R_ITEM_HOTKEY_INFO)
    MESSAGE(38, R_USE_ITEM_HOTKEY_OK)
    MESSAGE(39, R_SET_ITEM_HOTKEY_OK)
    MESSAGE(40, R_SKILL_HOTKEY_INFO)
    MESSAGE(41, R_SET_SKILL_HOTKEY_OK)
    MESSAGE(43, R_SET_COMMUNITY_OPTION_INFO_OK)
    MESSAGE(44, R_SET_AUTO_HUNT_INFO_OK)
    MESSAGE(45, R_POTION_STAT_INFO)
    MESSAGE(46, R_USE_INVENTORY_ITEM_OK)
    MESSAGE(48, R_OBJECT_EQUIP_INFO)
    MESSAGE(49, R_INVENTORY_TO_EQUIP_OK)
    MESSAGE(50, R_EQUIP_TO_INVENTORY_OK)
    MESSAGE(51, R_INVENTORY_TO_TRADE_OK)
    MESSAGE(52, R_TRADE_TO_INVENTORY_OK)
    MESSAGE(53, R_INVENTORY_TO_SHOP_OK)
    MESSAGE(54, R_SHOP_TO_INVENTORY_OK)
    MESSAGE(55, R_SHOP_GOLD_INFO_OK)
    MESSAGE(56, R_SHOP_SILVER_INFO_OK)
    MESSAGE(57, R_RANK_INFO_OK)
    MESSAGE(58, R_ITEM_IMPROVE_OK)
    MESSAGE(59, R_ITEM_LEVEL_UP_OK)
    MESSAGE(60, R_ITEM_MELT_OK)
    MESSAGE(61, R_SOCKET_EXTRACT_OK)
    MESSAGE(62, R_CHAT_INFO)
    MESSAGE(63, R_QUEST_INFO)
    MESSAGE(64, R_OBJECT_COMMUNITY_INFO)
    MESSAGE(65, R_COMMUNITY_OK)
    MESSAGE(66, R_FRIEND_INFO)
    MESSAGE(67, R_LOGIN_INFO)
    MESSAGE(68, R_LOGOUT_INFO)
    MESSAGE(69, R_GATHER_TIME_INFO)
    MESSAGE(70, R_OBJECT_PARTY_INFO)
    MESSAGE(71, R_PARTY_MEMBER_INFO)
    MESSAGE(72, R_PARTY_CREATE_OK)
    MESSAGE(73, R_PARTY_OPTION_OK)
    MESSAGE(74, R_PARTY_GATHER_OK)
    MESSAGE(75, R_PARTY_SEARCH_OK)
    MESSAGE(76, R_PARTY_ENTER_OK)
    MESSAGE(77, R_PARTY_INSERT_OK)
    MESSAGE(78, R_PARTY_MEMBER_OK)
    MESSAGE(79, R_PARTY_LEAVE_OK)
    MESSAGE(80, R_PARTY_BANISH_OK)
    MESSAGE(81, R_PARTY_SUMMON_OK)
    MESSAGE(82, R_PARTY_SUMMON_ASK)
    MESSAGE(83, R_PEACE_CHANNEL_TIME)
    MESSAGE(84, R_OBJECT_USE_TELEPORT)
    MESSAGE(85, R_MARKET_REGISTER_OK)
    MESSAGE(86, R_MARKET_SEARCH_START)
    MESSAGE(87, R_MARKET_SEARCH_ITEM)
    MESSAGE(88, R_MARKET_SEARCH_END)
    MESSAGE(89, R_MARKET_BUY_OK)
    MESSAGE(90, R_MARKET_COLLECT_OK)
    MESSAGE(91, R_OBJECT_GUILD_FLAG_STATE)
    MESSAGE(92, R_OBJECT_GUILD_INFO)
    MESSAGE(93, R_GUILD_CREATE_OK)
    MESSAGE(94, R_GUILD_SEARCH_OK)
    MESSAGE(95, R_GUILD_PERMIT_OK)
    MESSAGE(96, R_GUILD_PERMIT_CANCEL_OK)
    MESSAGE(97, R_GUILD_PERMIT_ANSWER_OK)
    MESSAGE(98, R_GUILD_LEAVE_OK)
    MESSAGE(99, R_GUILD_BANISH_OK)
    MESSAGE(100, R_GUILD_EXPAND_OK)
    MESSAGE(101, R_GUILD_MEMBER_OK)
    MESSAGE(102, R_GUILD_MEMBER_INFO)
    MESSAGE(103, R_GUILD_WAR_ASK_OK)
    MESSAGE(104, R_GUILD_WAR_CANCEL_OK)
    MESSAGE(105, R_GUILD_WAR_ANSWER_OK)
    MESSAGE(106, R_GUILD_WAR_YIELD_OK)
    MESSAGE(107, R_GUILD_SAFE_MONEY_OK)
    MESSAGE(108, R_GUILD_NOTICE_OK)
    MESSAGE(109, R_GUILD_MEMBER_ROLE_OK)
    MESSAGE(110, R_GUILD_MEMBER_POWER_OK)
    MESSAGE(111, R_GUILD_MEMBER_CALLNAME_OK)
    MESSAGE(112, R_GUILD_DELEGATION_OK)
    MESSAGE(113, R_GUILD_ALLIANCE_ASK_OK)
    MESSAGE(114, R_GUILD_ALLIANCE_CANCEL_OK)
    MESSAGE(115, R_GUILD_ALLIANCE_ANSWER_OK)
    MESSAGE(116, R_GUILD_ALLIANCE_BREAK_OK)
    MESSAGE(117, R_GUILD_SCORE_INFO)
    MESSAGE(118, R_GUILD_MEMBER_LEVEL_INFO)
    MESSAGE(119, R_GUILD_MEMBER_LOGIN_TIME_INFO)
    MESSAGE(120, R_GUILD_WAR_POINT_INFO)
    MESSAGE(121, R_WORLD_INFO)
    MESSAGE(122, R_BUY_GOLD_MONEY_OK)
    MESSAGE(123, R_NEWS_INFO)
    MESSAGE(124, R_BUY_CASH_ITEM_INFO)
    MESSAGE(125, R_COUPON_OK)
    MESSAGE(126, R_GUILD_MONEY_SAFE_INFO)
    MESSAGE(127, R_GUILD_NOTICE_INFO)
    MESSAGE(128, R_GET_MAILBOX_INFO_OK)
    MESSAGE(129, R_MAILBOX_TO_INVENTORY_OK)
    MESSAGE(130, R_PREMIUM_DUNGEON_TIME)
    MESSAGE(131, R_AUCTION_OK)
    MESSAGE(132, R_ALL_INVENTORY_INFO)
    MESSAGE(133, R_CONTRIBUTION_INFO)
    MESSAGE(134, R_DAY_GOLD_OK)
    MESSAGE(135, R_PET_DOUBLE_TIME_INFO)
    MESSAGE(136, R_LOW_LEVEL_DOUBLE_TIME_INFO)
    MESSAGE(137, R_OBJECT_COSTUME_VIEW_STATE)
    MESSAGE(138, R_COSTUME_VIEW_STATE_OK)
    MESSAGE(139, R_WAR_DAMAGE_POINT_INFO)
    MESSAGE(140, R_CHANGE_NAME_OK)
    MESSAGE(141, R_ITEM_LEVEL_DOWN_OK)
    MESSAGE(142, R_RAID_ATTACK_INFO)
    MESSAGE(143, R_OBJECT_CAPE_VIEW_STATE)
    MESSAGE(144, R_CAPE_VIEW_STATE_OK)
    MESSAGE(145, R_DAY_QUEST_INFO)
    MESSAGE(146, R_OBJECT_ANIMAL_EXPERIENCE_INFO)
    MESSAGE(147, R_ANIMAL_DOUBLE_TIME_INFO)
    MESSAGE(148, R_OBJECT_ANIMAL_SUMMON_STATE)
    MESSAGE(149, R_ANIMAL_SUMMON_STATE_OK)
    MESSAGE(150, R_EGG_INFO)
    MESSAGE(151, R_EGG_INFO_SIZE_OK)
    MESSAGE(152, R_LEVEL_EVENT_STATE_OK)
    MESSAGE(153, R_LEVEL_EVENT_POINT_INFO)
    MESSAGE(154, R_GUILD_SUMMON_ASK)
    MESSAGE(155, R_GUILD_INVENTORY_INFO)
    MESSAGE(156, R_GUILD_INVENTORY_OK)
    MESSAGE(157, R_GUILD_INVENTORY_FREE_OK)
    MESSAGE(158, R_GUILD_INVENTORY_EXPAND_OK)
    MESSAGE(159, R_GUILD_INVENTORY_FROM_INVENTORY_OK)
    MESSAGE(160, R_GUILD_INVENTORY_TO_INVENTORY_OK)
    MESSAGE(161, R_GUILD_RAID_START_OK)
    MESSAGE(162, R_CHANGE_LOOK_OK)
    MESSAGE(163, R_WAR_DAMAGE_POINT_INFO_ZONE_046_TYPE_OK)
    MESSAGE(164, R_CASTLE_INFO)
    MESSAGE(165, R_OBJECT_CASTLE_COSTUME_STATE)
    MESSAGE(166, R_CASTLE_COSTUME_STATE_OK)
    MESSAGE(167, R_OBJECT_CASTLE_COSTUME_VIEW_STATE)
    MESSAGE(168, R_CASTLE_COSTUME_VIEW_STATE_OK)
    MESSAGE(169, R_CASTLE_PRISON_INFO)
    MESSAGE(170, R_CASTLE_OPEN_PRISON_OK)
    MESSAGE(171, R_CASTLE_OPEN_GATE_OK)
    MESSAGE(172, R_CASTLE_OUTSIDE_OK)
    MESSAGE(173, R_OBJECT_GM_STATE)
    MESSAGE(174, R_GM_STATE_OK)
    MESSAGE(175, R_CASTLE_OCCUPY_OK)
    MESSAGE(176, R_CASTLE_FIX_OK)
    MESSAGE(177, R_ANIMAL_EVO_OK, .answersFor = 46)
    MESSAGE(178, R_GUILD_GOLD_BOX_OK)
    MESSAGE(179, R_PET_ANIMAL_EXTRA_ADD_EXP)
    MESSAGE(180, R_DAY_GOLD_7DAYS_OK)
    MESSAGE(181, R_LINK_OK)
    MESSAGE(182, R_MINI_GAME_DICE)
    MESSAGE(183, R_BUY_GOLD_MONEY_FOR_MYCARDINFO_OK)
    MESSAGE(184, R_ANIMAL_ITEM_EQUIP)
    MESSAGE(185, R_OBJECT_ANIMAL_ITEM_EQUIP)
    MESSAGE(186, R_ANIMAL_ITEM_REINFORCE)
    MESSAGE(187, R_OBJECT_ANIMAL_ITEM_REINFORCE)
    MESSAGE(190, R_CHAT_INFO_UNICODE)
    MESSAGE(191, R_GUILD_NOTICE_UNICODE_OK)
    MESSAGE(192, R_GUILD_NOTICE_INFO_UNICODE)
    MESSAGE(193, R_PET_ITEM_EQUIP)
    MESSAGE(194, R_OBJECT_PET_ITEM_EQUIP)
    MESSAGE(195, R_GET_TRIBE_4_INFO_BY_ONE_USER)
    MESSAGE(196, R_GET_EXTREME_IMPROVE_EVENT_STATE_BY_ONE_USER)
    MESSAGE(197, R_OPEN_PRISON_DOOR)
    MESSAGE(198, R_MONSTER_REMAIN_SKILL_COOLTIMESEC)
    MESSAGE(199, R_DO_NOT_USE_POTION)
    MESSAGE(200, R_MAP_EFFECT)
    MESSAGE(201, R_WAR_DAMAGE_POINT_INFO_ZONE_022_TYPE_OK)
    MESSAGE(202, R_BRACELET_ITEM_REINFORCE)
    MESSAGE(203, R_MAIL_REQ)
    MESSAGE(204, R_BATTLE_ROYAL_DEAD)
    MESSAGE(205, R_BATTLE_ROYAL_DEAD_BY)
    MESSAGE(206, R_BATTLE_ROYAL_WINNNER_LIST, .inParts = true)
    MESSAGE(207, R_BATTLE_ROYAL_REMAIN_USER_COUNT)
    MESSAGE(208, R_BATTLE_ROYAL_BUFF_LIST, .inParts = true)
    MESSAGE(209, R_BATTLE_ROYAL_KILL_COUNT)
    MESSAGE(210, R_BATTLE_ROYAL_WINNER)
    MESSAGE(211, R_BATTLE_ROYAL_BARRIER_DAMAGE)
    MESSAGE(212, R_BATTLE_ROYAL_INFO)
    MESSAGE(213, R_WAR_DAMAGE_POINT_INFO_ZONE_TYPE)
    MESSAGE(214, R_SERVER_TIME)
    MESSAGE(215, R_ITEM_PRODUCT)
    MESSAGE(216, R_ITEM_PRODUCT_ADD_ITEM)
    MESSAGE(217, R_ITEM_PRODUCT_INVENTORY)
    MESSAGE(218, R_LEVEL_EVENT_SHOP_BUY_COUNT_LIST)
    MESSAGE(219, R_BATTLE_ROYAL_RANK_RESULT_LIST_INFO, .inParts = true)
    MESSAGE(220, R_BATTLE_ROTAL_RANK_RESULT_USER_RANK, .inParts = true)
    MESSAGE(221, R_FIXED_TERM_LIST, .inParts = true)
    MESSAGE(222, R_OBJECT_BATTLE_ROYAL_RANK_REWARD_EFFECT_VIEW_STATE_FOR_AVATAR_OBJECT)
    MESSAGE(223, R_FIXED_TERM_BUFF_EXPIRED)
    MESSAGE(224, R_GUILD_MARK_CHANGE_OK)
    MESSAGE(225, R_BATTLE_ROYAL_RANK_LIST_INFO)
    MESSAGE(226, R_BATTLE_ROYAL_RANK_REWARD_EFFECT_VIEW)
    MESSAGE(227, R_BATTLE_ROYAL_RANK_DATA_CALCULATE)
    MESSAGE(228, R_SHOP_GUERILLA_INFO_LIST, .inParts = true)
    MESSAGE(229, R_SHOP_GUERILLA_BUY)
    MESSAGE(230, R_RAID_OPEN_THE_DOOR)
    MESSAGE(231, R_RAID_AUCTION_INFO)
    MESSAGE(232, R_USE_DRUG_STAT_POINT_OK)
    MESSAGE(233, R_DRUG_STAT_POINT)
    MESSAGE(234, R_USE_INVENTORY_ITEM_DRUG_STAT, .answersFor = 46)
    MESSAGE(235, R_BATTLE_ROYAL_PARTY_INFO)
    MESSAGE(236, R_BATTLE_ROYAL_TEMP_PARTY_MEMBER_STATUS)
    MESSAGE(237, R_BATTLE_ROYAL_TEMP_PARTY_MEMBER_LOC)
    MESSAGE(238, R_BATTLE_ROYAL_PARTY_WATCH)
    MESSAGE(240, R_SOCKET_INVEN_TO_EQUIP_OK)
    MESSAGE(241, R_SOCKET_EQUIP_TO_INVEN_OK)
    MESSAGE(242, R_WEAPON_COSTUME_SOCKET_ACTIVE)
    MESSAGE(243, R_WAR_DAMAGE_POINT_INFO_ZONE_044_TYPE)
    MESSAGE(244, R_TRIBE_CHANGE)
    MESSAGE(245, R_CHECK_TRADE_AND_MAIL)
    MESSAGE(246, R_GET_TIME_EVENT_INFO_BY_ONE_USER)
    MESSAGE(247, R_LOGIN_SERVER_TIME)
    MESSAGE(248, R_OBJECT_SET_BULLET_STATE)
    MESSAGE(249, R_WAR_DAMAGE_POINT_INFO_YEAR_ZONE_TYPE)
    MESSAGE(250, R_EVENT_TRIBE_BATTLE)
    MESSAGE(251, R_UNSIGN_ACCOUNT)
    MESSAGE(252, R_RESTORE_ACCOUNT)
#undef MESSAGE
    return handlers;
}();

// The id comes from the wire, so its range is checked before it serves as an index: -1 and 253
// give null by the range, 239 by the missing name.
const Handler* FindHandler(int32_t id) {
    const bool known = id >= 0 && id < int(Handlers.size()) && Handlers[id].name;
    return known ? &Handlers[id] : nullptr;
}

// Tests the number that ends each part of a list. One byte other than 0 is enough, so byte order
// does not matter. The four bytes exist because HandleMessages has turned away empty messages and
// the others have at least the head's 8.
bool MoreFollow(std::span<const uint8_t> message) {
    return std::ranges::any_of(message.last(4), [](uint8_t byte) { return byte != 0; });
}

} // namespace

void S02_NETWORK_OBJECT::Frame() {
    // ReturnToLogin is called again on each Frame without a socket and decides by the scene
    // whether to act.
    if (!mSocket)
        return ReturnToLogin();
    ReceiveFromServer();
    // Asked again because a handler may have closed the connection just now.
    if (!mSocket)
        return;
    // Comes after receiving, so an answer that has just arrived is settled before GiveUpWaiting
    // looks at what still waits.
    SendWaitingRequests();
    GiveUpWaiting();
}

void S02_NETWORK_OBJECT::ReceiveFromServer() {
    try {
        if (!mSocket.Readable())
            return;
    } catch (const Failure& failure) {
        return Fail("Packet poll Error", &failure);
    }
    int count = 0;
    try {
        // Reads once a call. Room first moves an unfinished message to the front, so with 100
        // bytes held in a buffer of 1000 up to 900 can come.
        count = mSocket.Receive(mRecvBuffer_1.Room());
    } catch (const Failure& failure) {
        return Fail(Format("mSocket Receive Error : {0}", failure.what()), &failure);
    }
    // A readable stream that yields no bytes has been closed by the other side. Lack of room is
    // not the cause: a full buffer holds a whole message, which HandleMessages would have taken.
    if (count < 1)
        return Fail("network buffer size is under 1");
    mRecvBuffer_1.Add(count);
    HandleMessages();
}

// Feeds in by pieces what is longer than the free room: with 1000 bytes free and nothing left over
// in between, 2500 bytes go in as 1000, 1000 and 500.
void S02_NETWORK_OBJECT::Receive(std::span<const uint8_t> bytes) {
    while (!bytes.empty()) {
        const std::span<uint8_t> room = mRecvBuffer_1.Room();
        // Must be above 0 each time, or the loop would not end. It is, since a message is at most
        // as long as the buffer and a full buffer therefore gave up at least one.
        const size_t count = std::min(room.size(), bytes.size());
        std::memcpy(room.data(), bytes.data(), count);
        mRecvBuffer_1.Add(int(count));
        bytes = bytes.subspan(count);
        if (!HandleMessages())
            return;
    }
}

// Handles the complete messages in the order they came. True means that at most an unfinished one
// is left in the buffer; false that Fail was called and later messages were not touched.
bool S02_NETWORK_OBJECT::HandleMessages() {
    // Bytes end the silence even when they complete no message.
    EndSilence();
    // A handler may close the connection: the messages that have come are handled all the same.
    while (const std::optional<MessageBuffer::Message> message = mRecvBuffer_1.Next()) {
        // Next gives empty bytes for an impossible length, which is then treated like an unknown
        // id.
        const Handler* handler = message->bytes.empty() ? nullptr : FindHandler(message->id);
        if (!handler) {
            Fail(Format("tPacketHead Error : {0}", message->id));
            return false;
        }
        // Leaves before Answered, so a message without a function settles no request.
        if (!handler->handle)
            continue;
        RunPendingStarts();
        // Settled before the handler runs, so a request that the handler sends is not taken as
        // answered by this same message. Message 228 ending in the bytes 1, 0, 0, 0 leaves its
        // request waiting; ending in four zeros it calls Answered(228). Message 177 calls
        // Answered(46).
        if (!handler->inParts || !MoreFollow(message->bytes))
            Answered(handler->answersFor ? handler->answersFor : message->id);
        try {
            // Starts behind the 8 bytes of the head, which the message's bytes include. They lie
            // in mRecvBuffer_1 itself, and the next call of Room may move them, so a handler has
            // to copy what it keeps.
            wire::WireReader reader(message->bytes, MessageBuffer::HeadSize);
            (this->*handler->handle)(reader);
        } catch (const std::exception& failure) {
            Log(std::string(handler->name) + " failed");
            // What the handler did before it threw stays done, and the messages behind it are not
            // handled in this call.
            Fail(Format("Packet parsing Error : {0}", failure.what()), &failure);
            return false;
        }
    }
    return true;
}

void S02_NETWORK_OBJECT::ReturnToLogin() {
    S01_GLOBAL_OBJECT& global = Global();
    const int scene = global.mPRESENT_SCENE_NUMBER;
    // Outside these three scenes a missing socket is left alone.
    if (scene != CreationScene && scene != CharacterScene && scene != PlayScene)
        return;
    if (mNetworkErrorState) {
        // Cleared at once, so that one failure shows its message one time. Without the flag the
        // return is silent.
        mNetworkErrorState = false;
        UtilitySetting::IsNetWorkSocketNull = true;
        global.SHOW_MESSAGE_2(10221, {1, 0, 0});
    }
    ReturnToTitle();
}

// Reads nothing from the message, so ReopenDeath is called whatever was refused and has to cope
// when no revival was asked for.
void S02_NETWORK_OBJECT::R_INVALID_T_G_ACTION_INFO_1(wire::WireReader&) {
    ReopenDeath(); // it may have been the revival that was refused
}
