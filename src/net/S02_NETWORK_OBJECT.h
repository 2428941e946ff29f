#pragma once

#include "engine/Engine.h"
#include "engine/base/Keeper.h"
#include "engine/scene/Callback.h"
#include "net/MessageBuffer.h"
#include "net/Socket.h"

#include <string>
#include <string_view>
#include <vector>

class EnemyActor;
class InGameManager;
class PlayerActor;
class UIInGame;
enum class E_LOGIN_TYPE : int32_t;
struct BATTLE_ROYAL_RANK_RESULT_DATA;
struct FIXED_TERM_BUFF_DATA;
struct G_AVATAR_INFO;
struct G_CASTLE_INFO;
struct G_GUILD_INFO;
struct G_MEMBER_INFO;
struct G_OBJECT_FOR_AVATAR;
struct G_OBJECT_FOR_BATTLE_ROYAL_BUFF_INFO_DATA;
struct G_OBJECT_FOR_BATTLE_ROYAL_WINNER;
struct G_OBJECT_FOR_ITEM;
struct G_OBJECT_FOR_MONSTER;
struct G_OBJECT_FOR_NPC;
struct G_PARTY_INFO;
struct G_RANK_INFO;
struct G_SHOP_GOLD_INFO;
struct G_SHOP_GUERILLA_BUY;
struct G_SHOP_GUERILLA_INFO;
struct G_SHOP_SILVER_INFO;
struct G_WORLD_INFO;
struct ITEM_FACTOR;
struct LOCATE_INFO;
struct MARKET_ITEMINFO;
struct RANK_AVATAR_INFO_FACTOR;
struct SHOP_GUERILLA_BUY;
struct SHOP_GUERILLA_INFO;
struct Request;
namespace wire {
class WireReader;
}

/// The client's side of the server connection: finds the game servers, holds the one connection to the
/// game server and later to the zone server, sends every request and hands every message to its handler.
///
/// A request (T_...) never waits for its reply. It returns 1 when its bytes went out, and 0 when it was
/// refused or failed: there is no connection, or a lock says that an earlier one still waits. What
/// waits for the lock counts as sent (net/Waiting.h).
class S02_NETWORK_OBJECT : public Component {
    engine::Keeper kept; // of everything that is a reference below

public:
    S02_NETWORK_OBJECT();
    ~S02_NETWORK_OBJECT() override;

    static S02_NETWORK_OBJECT& Instance();

    // Connection

    /// Asks the locate server for the game servers, and waits for the answer. 0 the list has come; 1 there is
    /// no address; 2 no connection, or no sound answer in time; 3 to 5 this version is refused, 4 because it is
    /// too old; 6 there is no server.
    int32_t GetLocateInfo_2();
    /// The same while the frames go on; mLocateResult has the result then. The player who waits for it sees the
    /// sign of waiting.
    Routine AskForServers(bool playerWaits);
    int32_t mLocateResult = 0;
    int32_t mTOTAL_LOCATE_INFO_NUM = 0; // how many of the following count
    Array<LOCATE_INFO> mLOCATE_INFO;

    /// Connects in place of the present connection, and clears all locks. 0 connected, 1 there is no such
    /// address, 2 nobody answers there.
    int32_t Connect_2(const std::string& tServerIP, int32_t tServerPort);
    /// The same while the frames go on; mConnectResult has the result then.
    Routine Connect(std::string tServerIP, int32_t tServerPort);
    int32_t mConnectResult = 0;
    /// Locks and received bytes stay as they are.
    void Close();
    bool Connected() const { return bool(mSocket); }

    /// Handles bytes as if a server had sent them. The messages among them that are complete are handled
    /// before this returns; the rest waits for more.
    void Receive(std::span<const uint8_t> bytes);
    static constexpr int LongestMessage = 300000;

    bool mNetworkErrorState = false; // a failure has closed the connection, and the player has not been told yet

    // Locks: which kinds of requests wait for their reply

    enum Lock : uint8_t { P = 1, A = 2, I = 4, G = 8, C = 16, S = 32, Cover = 64 };
    bool mWaitForPacketResult = false;       // P, the most common
    bool mWaitForActionPacket = false;       // A, actions
    bool mWaitForItemPacket = false;         // I, items and the character's state
    bool mWaitForGoldPacket = false;         // G, purchases of gold
    bool mWaitForMyCardInfo = false;         // C, card payment
    bool mWaitForAnimalSummonPacket = false; // S, summons of a soul animal
    bool mWaitIsShown = false;               // Cover: a request covers the screen; this refuses none
    void Free(int locks);
    /// Seconds. After a silence of that length, while an answer is awaited, the connection counts as lost. A request
    /// for which the server has no answer in that time, though it speaks, is given up: its locks are freed, windows
    /// uncover themselves (SERVER_NO_REPLY), and a player who has pressed for it is told.
    static constexpr float LongestWait = Socket::LongestUnread; // so what is given up has arrived
    bool CHECK_NETWORK_LOCK_FOR_ACTION() const { return mWaitForPacketResult || mWaitForActionPacket; }
    bool CHECK_NETWORK_LOCK_FOR_ITEM() const { return mWaitForPacketResult || mWaitForItemPacket; }
    bool CHECK_NETWORK_LOCK_FOR_RESULT() const { return mWaitForPacketResult; }

    // What handlers decode into, made once: the next message of the kind overwrites it

    G_MEMBER_INFO& mG_MEMBER_INFO_FOR_PACKET;
    G_SHOP_GOLD_INFO& mG_SHOP_GOLD_INFO_FOR_PACKET;
    G_SHOP_SILVER_INFO& mG_SHOP_SILVER_INFO_FOR_PACKET;
    G_WORLD_INFO& mG_WORLD_INFO_FOR_PACKET;
    G_CASTLE_INFO& mG_CASTLE_INFO_FOR_PACKET;
    Array<G_AVATAR_INFO> mG_AVATAR_INFO_FOR_PACKET; // one a character slot
    G_PARTY_INFO& mG_PARTY_INFO_FOR_PACKET;
    G_GUILD_INFO& mG_GUILD_INFO_FOR_PACKET;
    G_RANK_INFO& mG_RANK_INFO_FOR_PACKET;
    G_OBJECT_FOR_AVATAR& mG_OBJECT_FOR_AVATAR_FOR_PACKET;
    G_OBJECT_FOR_NPC& mG_OBJECT_FOR_NPC_FOR_PACKET;
    G_OBJECT_FOR_MONSTER& mG_OBJECT_FOR_MONSTER_FOR_PACKET;
    G_OBJECT_FOR_ITEM& mG_OBJECT_FOR_ITEM_FOR_PACKET;

    // Each decodes the record that stands next in the message, into the one above or the caller's own.

    G_MEMBER_INFO& PACKET_TO_G_MEMBER_INFO(wire::WireReader& message);
    G_SHOP_GOLD_INFO& PACKET_TO_G_SHOP_GOLD_INFO(wire::WireReader& message);
    G_SHOP_SILVER_INFO& PACKET_TO_G_SHOP_SILVER_INFO(wire::WireReader& message);
    G_WORLD_INFO& PACKET_TO_G_WORLD_INFO(wire::WireReader& message);
    G_CASTLE_INFO& PACKET_TO_G_CASTLE_INFO(wire::WireReader& message);
    G_AVATAR_INFO& PACKET_TO_G_AVATAR_INFO(wire::WireReader& message, int32_t tAvatarInfoIndex);
    G_PARTY_INFO& PACKET_TO_G_PARTY_INFO(wire::WireReader& message);
    G_GUILD_INFO& PACKET_TO_G_GUILD_INFO(wire::WireReader& message);
    G_RANK_INFO& PACKET_TO_G_RANK_INFO(wire::WireReader& message);
    G_OBJECT_FOR_AVATAR& PACKET_TO_G_OBJECT_FOR_AVATAR(wire::WireReader& message);
    G_OBJECT_FOR_NPC& PACKET_TO_G_OBJECT_FOR_NPC(wire::WireReader& message);
    G_OBJECT_FOR_MONSTER& PACKET_TO_G_OBJECT_FOR_MONSTER(wire::WireReader& message);
    G_OBJECT_FOR_ITEM& PACKET_TO_G_OBJECT_FOR_ITEM(wire::WireReader& message);
    void PACKET_TO_G_OBJECT_FOR_BATTLE_ROYAL_WINNER(wire::WireReader& message,
                                                    G_OBJECT_FOR_BATTLE_ROYAL_WINNER& record);
    void PACKET_TO_G_OBJECT_FOR_BATTLE_ROYAL_BUFF_INFO_DATA(wire::WireReader& message,
                                                            G_OBJECT_FOR_BATTLE_ROYAL_BUFF_INFO_DATA& record);
    void PACKET_TO_RANK_AVATAR_INFO_FACTOR(wire::WireReader& message, RANK_AVATAR_INFO_FACTOR& record);
    void PACKET_TO_BATTLE_ROYAL_RANK_RESULT_DATA(wire::WireReader& message, BATTLE_ROYAL_RANK_RESULT_DATA& record);
    void PACKET_TO_FIXED_TERM_BUFF_DATA(wire::WireReader& message, FIXED_TERM_BUFF_DATA& record);
    void PACKET_TO_G_SHOP_GUERILLA_INFO(wire::WireReader& message, G_SHOP_GUERILLA_INFO& record);
    void PACKET_TO_SHOP_GUERILLA_INFO(wire::WireReader& message, SHOP_GUERILLA_INFO& record);
    void PACKET_TO_G_SHOP_GUERILLA_BUY(wire::WireReader& message, G_SHOP_GUERILLA_BUY& record);
    void PACKET_TO_SHOP_GUERILLA_BUY(wire::WireReader& message, SHOP_GUERILLA_BUY& record);

    int32_t mCoordInfoNum = 0; // places that a raid attack names
    Array<float> mCoordInfo = Array<float>(8, 3);
    G_MEMBER_INFO gMemberInfo() const;

    // What handlers gather

    std::vector<ITEM_FACTOR> LoseItemFactors;        // lost at the own character's last death
    std::optional<int32_t> ReviveSeconds;            // told before the character's death itself
    std::vector<MARKET_ITEMINFO> ListMarketItemInfo; // found by the last market search

    // The play scene, from zone entry on

    Array<Ref<PlayerActor>> PlayerActors;
    Array<Ref<EnemyActor>> EnemyActors;
    Ref<UIInGame> UI_InGame;
    Ref<::InGameManager> InGameManager;

    // Requests: sign-in, characters and zones. Slot numbers count from 1 unless said otherwise.

    int32_t T_LOAD(int32_t tVersionValue, E_LOGIN_TYPE tLoginType, std::string_view tI_ID,
                   std::string_view tGOOGLE_IDENTIFIER, std::string_view tPassword);
    int32_t T_CREATE_AVATAR(int32_t tSlotNumber, std::string_view tAvatarName, int32_t tTribe, int32_t tGender,
                            int32_t tHead, int32_t tFace, int32_t tWeapon, int32_t tNaingInTribe);
    /// With server 0 it deletes the character, or withdraws that; else it moves the character there.
    int32_t T_DELETE_AVATAR(int32_t tSlotNumber, int32_t tInnerServerNumber);
    /// In the play scene the first value is a ZoneMove.
    int32_t T_ZONE_1(int32_t tSlotNumber, int32_t tZoneNumber, int32_t tNPCCommand);
    int32_t T_ZONE_2(std::string_view tG_ID);
    int32_t T_CHANGE_NAME(int32_t tSlotNumber, std::string_view tAvatarName, int32_t tItemIndex);
    int32_t T_LEVEL_EVENT_STATE(int32_t tSlotNumber);
    int32_t T_CHANGE_LOOK(int32_t tSlotNumber, int32_t tGender, int32_t tHead, int32_t tFace, int32_t tItemIndex);
    int32_t T_TRIBE_CHANGE(int32_t tAvatarSlotIndex, int32_t tSelectTribe); // this slot counts from 0
    int32_t T_LOGIN_SERVER_TIME();
    int32_t T_GET_LOGIN_TIME_EVENT_INFO_BY_ONE_USER();
    int32_t T_RESTORE_ACCOUNT(std::string_view mID);
    int32_t T_UNSIGN_ACCOUNT(std::string_view mID);

    // Requests: actions, movement and combat

    int32_t T_G_ACTION_INFO_1(int32_t tIndex, float tFront, float tCoord_1_X, float tCoord_1_Y, float tCoord_1_Z,
                              float tCoord_2_X, float tCoord_2_Y, float tCoord_2_Z, float tSpeed, int32_t tSkillIndex,
                              int32_t tTargetObjectSort, int32_t tTargetObjectServerIndex,
                              int32_t tTargetObjectUniqueNumber);
    int32_t T_G_ACTION_INFO_2(int32_t tIndex, float tFront, float tCoord_1_X, float tCoord_1_Y, float tCoord_1_Z);
    /// Where the own character is; every half second while it moves.
    int32_t T_COORD(float tCoord_1_X, float tCoord_1_Y, float tCoord_1_Z);
    /// State 1: the own character hit the other object; 2: it was hit by it.
    int32_t T_HIT(int32_t tHitState, float tCoord_1_X, float tCoord_1_Y, float tCoord_1_Z, int32_t tOtherObjectSort,
                  int32_t tOtherObjectIndex, int32_t tOtherUniqueNumber, int32_t tHitActionIndex,
                  int32_t tHitSkillIndex);
    /// 0 as everybody, 1 and 2 with the items for an expert and a perfect revival.
    int32_t T_REVIVE(int32_t tUseItemSort);
    int32_t T_OUTLAW_STATE(int32_t tOutlawState);
    int32_t T_INVALID_COORD();
    int32_t T_GM_STATE(int32_t tState);
    int32_t T_MINI_GAME_DICE();

    // Requests: growth, hot keys and options

    int32_t T_USE_STAT_POINT(int32_t tStatPoint_1, int32_t tStatPoint_2, int32_t tStatPoint_3, int32_t tStatPoint_4);
    int32_t T_USE_SKILL_POINT(int32_t tSkillPoint, int32_t tSkillNumber);
    int32_t T_AUTO_RECOVERY_RATIO(int32_t tAutoRecoveryLifeRatio, int32_t tAutoRecoveryManaRatio);
    // Hot keys count from 1.
    int32_t T_USE_ITEM_HOTKEY(int32_t tItemHotkeySort);
    int32_t T_SET_ITEM_HOTKEY(int32_t tItemHotkeySort, int32_t tItemIndex, int32_t tBulletState);
    int32_t T_SET_SKILL_HOTKEY(int32_t tSkillHotkeySort, int32_t tSkillIndex);
    int32_t T_SET_COMMUNITY_OPTION_INFO(int32_t tIndex, int32_t tValue);
    int32_t T_SET_AUTO_HUNT_INFO(int32_t tIndex, int32_t tValue);
    int32_t T_COSTUME_VIEW_STATE(int32_t tState);
    int32_t T_CAPE_VIEW_STATE(int32_t tState);

    // Requests: inventory, equipment, trade window and shop

    int32_t T_USE_INVENTORY_ITEM(int32_t tInventoryInfoIndex_1, int32_t tInventoryInfoIndex_2, int32_t tEquipInfoIndex,
                                 const Callback& sent = {}); // called once it has gone out
    int32_t T_INVENTORY_TO_EQUIP(int32_t tInventoryInfoIndex, int32_t tEquipInfoIndex);
    int32_t T_EQUIP_TO_INVENTORY(int32_t tEquipInfoIndex, int32_t tInventoryInfoIndex);
    int32_t T_INVENTORY_TO_TRADE(int32_t tInventoryInfoIndex, int32_t tDuplication, int32_t tTradeInfoIndex);
    int32_t T_TRADE_TO_INVENTORY(int32_t tTradeInfoIndex, int32_t tDuplication, int32_t tInventoryInfoIndex);
    int32_t T_INVENTORY_TO_SHOP(int32_t tInventoryInfoIndex, int32_t tDuplication);
    int32_t T_SHOP_TO_INVENTORY(int32_t tShopType, int32_t tItemIndex, int32_t tDuplication,
                                int32_t tInventoryInfoIndex);
    int32_t T_DEMAND_SHOP_GOLD_INFO();
    int32_t T_DEMAND_SHOP_SILVER_INFO();

    // Requests: item upgrades

    int32_t T_ITEM_IMPROVE(int32_t tObjectEquipInfoIndex, int32_t tObjectInventoryInfoIndex,
                           int32_t tStoneInventoryInfoIndex_1, int32_t tStoneInventoryInfoIndex_2,
                           int32_t tStoneInventoryInfoIndex_3, int32_t tStoneInventoryInfoIndex_4,
                           int32_t tStoneInventoryInfoIndex_5, int32_t tStoneInventoryInfoIndex_6,
                           int32_t tStoneInventoryInfoIndex_7, int32_t tStoneInventoryInfoIndex_8,
                           int32_t tStoneInventoryInfoIndex_9, int32_t tStoneInventoryInfoIndex_10);
    int32_t T_ITEM_LEVEL_UP(int32_t tObjectEquipInfoIndex, int32_t tObjectInventoryInfoIndex,
                            int32_t tStoneInventoryInfoIndex_1, int32_t tStoneInventoryInfoIndex_2,
                            int32_t tStoneInventoryInfoIndex_3, int32_t tStoneInventoryInfoIndex_4);
    int32_t T_ITEM_MELT(int32_t tObjectEquipInfoIndex, int32_t tObjectInventoryInfoIndex,
                        int32_t tStoneInventoryInfoIndex);
    int32_t T_SOCKET_EXTRACT(int32_t tObjectEquipInfoIndex, int32_t tObjectInventoryInfoIndex,
                             int32_t tSocketInfoIndex);
    int32_t T_ITEM_LEVEL_DOWN(int32_t tObjectEquipInfoIndex, int32_t tObjectInventoryInfoIndex,
                              int32_t tStoneInventoryInfoIndex_1, int32_t tStoneInventoryInfoIndex_2,
                              int32_t tStoneInventoryInfoIndex_3, int32_t tStoneInventoryInfoIndex_4);

    // Requests: chat, quests and community

    int32_t T_CHAT(int32_t tChatType, std::string_view tChatInfo, std::string_view tAvatarName);
    int32_t T_CHAT_UNICODE(int32_t tChatType, std::string_view tChatInfo, std::string_view tAvatarName);
    int32_t T_QUEST(int32_t tSort);
    int32_t T_DAY_QUEST(int32_t tSort);
    int32_t T_COMMUNITY(int32_t tSort, int32_t tObjectServerIndex, int32_t tObjectUniqueNumber);

    // Requests: party

    int32_t T_PARTY_CREATE(int32_t tMemberNum, int32_t tItemRule, int32_t tSerachRule);
    int32_t T_PARTY_OPTION(int32_t tMemberNum, int32_t tItemRule, int32_t tSerachRule);
    int32_t T_PARTY_GATHER();
    int32_t T_PARTY_SEARCH();
    int32_t T_PARTY_ENTER(std::string_view tPartyName);
    int32_t T_PARTY_INSERT();
    int32_t T_PARTY_MEMBER();
    int32_t T_PARTY_LEAVE();
    int32_t T_PARTY_BANISH(std::string_view tAvatarName);
    int32_t T_PARTY_SUMMON(std::string_view tAvatarName);
    int32_t T_PARTY_SUMMON_ANSWER(int32_t tZoneNumber);

    // Requests: player market

    int32_t T_MARKET_REGISTER(int32_t tInventoryInfoIndex, int32_t tDuplication, int32_t tGoldMoney,
                              int32_t tSilverMoney);
    int32_t T_MARKET_SEARCH(int32_t tSearchType, int32_t tItemTribe, int32_t tItemType, int32_t tItemCategory_1,
                            int32_t tItemCategory_2, int32_t tItemCategory_3, int32_t tItemLowLevel,
                            int32_t tItemHighLevel);
    int32_t T_MARKET_BUY(int32_t tMarketInfoIndex, int32_t tInventoryInfoIndex);
    int32_t T_MARKET_COLLECT(int32_t tMarketInfoIndex, int32_t tInventoryInfoIndex);

    // Requests: purchases and coupons

    int32_t T_BUY_GOLD_MONEY(int32_t tGoldMoneySize, std::string_view tProductID, std::string_view tPurchaseToken);
    int32_t T_BUY_GOLD_MONEY_FOR_ONESTORE(int32_t tGoldMoneySize, std::string_view tProductID,
                                          std::string_view tPurchaseToken);
    int32_t T_BUY_GOLD_MONEY_FOR_APPSTORE(int32_t tGoldMoneySize, std::string_view tProductID,
                                          std::string_view tPurchaseToken);
    int32_t T_BUY_GOLD_MONEY_FOR_MYCARDINFO(std::string_view tAuthCode, std::string_view tFacServiceId,
                                            std::string_view tFacTradeSeq, std::string_view tTradeType,
                                            std::string_view tTradeSeq, std::string_view tCustomerID,
                                            std::string_view tProductID, std::string_view tAmount,
                                            std::string_view tCurrency, std::string_view tSendBoxMode,
                                            std::string_view tHash);
    int32_t T_BUY_GOLD_MONEY_FOR_MYCARD(int32_t tGoldMoneySize, std::string_view tProductID, std::string_view tAuthCode,
                                        std::string_view tMyCardTradeNo, std::string_view tFacTradeSeq,
                                        std::string_view tTradeSeq, std::string_view tPaymentType,
                                        std::string_view tAmount, std::string_view tCurrency);
    int32_t T_BUY_GOLD_MONEY_FOR_MYCARD_CANCEL(std::string_view tAuthCode);
    int32_t T_BUY_GOLD_MONEY_FOR_MYCARD_UNPAID();
    int32_t T_COUPON(std::string_view tCoupon);

    // Requests: news, mail, rewards, ranking and account link

    int32_t T_NEWS(int32_t tSort, int32_t tItemIndex, int32_t tImprove, int32_t tMelt, int32_t tExperience);
    int32_t T_GET_MAILBOX_INFO(bool isPass);
    int32_t T_MAILBOX_TO_INVENTORY(int32_t tMailboxInfoIndex, int32_t tInventoryInfoIndex);
    int32_t T_AUCTION(int32_t tGoldMoneySize);
    int32_t T_DAY_GOLD();
    int32_t T_DAY_GOLD_7DAYS();
    int32_t T_DEMAND_RANK_INFO();
    int32_t T_LINK(int32_t tLoginType, std::string_view tLinkID, std::string_view tGOOGLE_IDENTIFIER);

    // Requests: castle, siege and guild gold box

    int32_t T_CASTLE_COSTUME_STATE(int32_t tState);
    int32_t T_CASTLE_COSTUME_VIEW_STATE(int32_t tState);
    int32_t T_CASTLE_OPEN_PRISON();
    int32_t T_CASTLE_OPEN_GATE(int32_t tGate, int32_t tState);
    int32_t T_CASTLE_OUTSIDE();
    int32_t T_CASTLE_OCCUPY();
    int32_t T_CASTLE_FIX();
    int32_t T_GUILD_GOLD_BOX(std::string_view tAvatarName, int32_t tGoldBoxSize);

    // Requests: pets and soul animals

    int32_t T_ANIMAL_SUMMON_STATE(int32_t tState);
    int32_t T_EGG_INFO_SIZE();
    int32_t T_ANIMAL_PICK_ITEM(int32_t tOtherObjectSort, int32_t tOtherObjectIndex, int32_t tOtherUniqueNumber);
    int32_t T_PET_ANIMAL_EXTRA_ADD_EXP(int32_t tEquipInfoIndex, int32_t tInventoryInfoIndex,
                                       const Array<int32_t>& tInventoryInfoIndex_material);
    int32_t T_ANIMAL_ITEM_EQUIP(int32_t tInventoryInfoIndex, int32_t tItemInventoryInfoIndex, int32_t tEquipInfoIndex,
                                bool tIsEquip);
    int32_t T_ANIMAL_ITEM_REINFORCE(int32_t tAnimalInventoryInfoIndex, int32_t tEquipInfoIndex,
                                    int32_t tReinforceAssistItemInventoryInfoIndex);

    // Requests: events, time, limited-time shop and battle royal. With isPass they neither mind nor set lock P.

    int32_t T_GET_TRIBE_4_INFO_BY_ONE_USER();
    int32_t T_GET_EXTREME_IMPROVE_EVENT_STATE_BY_ONE_USER();
    int32_t T_BATTLE_ROYAL_WINNNER_LIST();
    int32_t T_BATTLE_ROYAL_BUFF_LIST(bool isPass);
    int32_t T_BATTLE_ROYAL_INFO(bool isPass);
    int32_t T_SERVER_TIME();
    int32_t T_LEVEL_EVENT_SHOP_BUY_COUNT_LIST(bool isPass);
    int32_t T_BATTLE_ROYAL_RANK_RESULT_LIST_INFO(bool isPass);
    int32_t T_BATTLE_ROYAL_RANK_RESULT_USER_RANK(bool isPass);
    int32_t T_FIXED_TERM_LIST(bool isPass);
    int32_t T_BATTLE_ROYAL_RANK_REWARD_EFFECT_VIEW(int32_t tIsEffectState, bool isPass);
    int32_t T_BATTLE_ROYAL_RANK_LIST_INFO(bool isPass);
    int32_t T_SHOP_GUERILLA_INFO_LIST(bool isPass);
    int32_t T_GUERILLA_SHOP_BUY(int32_t tSHOP_GUERILLA_SEQNO, int32_t tSHOP_GUERILLA_PRODUCT_INFO_INDEX,
                                std::string_view tPurchaseToken, bool isPass, int32_t tStoreType);
    int32_t T_BATTLE_ROYAL_PARTY_WATCH(std::string_view tAvatarName);
    int32_t T_GET_TIME_EVENT_INFO_BY_ONE_USER();
    int32_t T_EVENT_TRIBE_BATTLE();
    int32_t T_EVENT_TRIBE_BATTLE_ITEM_REQUEST();

    // Requests: pet jewels, bracelets, production, sockets, stat drugs and account checks

    int32_t T_PET_ITEM_EQUIP(int32_t tInventoryInfoIndex, int32_t tItemInventoryInfoIndex, int32_t tEquipInfoIndex,
                             bool tIsEquip);
    int32_t T_BRACELET_ITEM_REINFORCE(int32_t tInventoryInfoIndex, int32_t tReinforceAssistItemInventoryInfoIndex);
    int32_t T_ITEM_PRODUCT(int32_t tProduct_Index, int32_t tProduct_Count);
    int32_t T_USE_DRUG_STAT_POINT(int32_t tStatPoint_1, int32_t tStatPoint_2, int32_t tStatPoint_3,
                                  int32_t tStatPoint_4);
    int32_t T_SOCKET_INVEN_TO_EQUIP(int32_t equipSlotIndex, int32_t invenSlotIndex, int32_t insertInvenSlotIndex,
                                    int32_t itemSocketIndex);
    int32_t T_SOCKET_EQUIP_TO_INVEN(int32_t equipSlotIndex, int32_t invenSlotIndex, int32_t itemSocketIndex);
    int32_t T_WEAPON_COSTUME_SOCKET_ACTIVE(int32_t equipSlotIndex, int32_t socketIndex, int32_t active);
    int32_t T_CHECK_TRADE_AND_MAIL(int32_t tWorkSort);

    // Requests: guild

    int32_t T_GUILD_CREATE(std::string_view tGuildName, int32_t tMarkSort, int32_t tMarkColor);
    int32_t T_GUILD_SEARCH(std::string_view tGuildName, int32_t tSort, int32_t tRank);
    int32_t T_GUILD_PERMIT(std::string_view tGuildName);
    int32_t T_GUILD_PERMIT_CANCEL();
    int32_t T_GUILD_PERMIT_ANSWER(std::string_view tAvatarName, int32_t tAnswer);
    int32_t T_GUILD_LEAVE();
    int32_t T_GUILD_BANISH(std::string_view tAvatarName);
    int32_t T_GUILD_EXPAND(int32_t tWorkSort);
    int32_t T_GUILD_MEMBER();
    int32_t T_GUILD_WAR_ASK(std::string_view tGuildName);
    int32_t T_GUILD_WAR_CANCEL(std::string_view tGuildName);
    int32_t T_GUILD_WAR_ANSWER(std::string_view tGuildName);
    int32_t T_GUILD_WAR_YIELD(std::string_view tGuildName);
    int32_t T_GUILD_SAFE_MONEY(int32_t tWorkSort, int32_t tWorkValue, int32_t tCastleNumber);
    int32_t T_GUILD_NOTICE(std::string_view tNotice);
    int32_t T_GUILD_MEMBER_ROLE(std::string_view tAvatarName, int32_t tRole);
    int32_t T_GUILD_MEMBER_POWER(std::string_view tAvatarName, int32_t tPowerInfoValue_01, int32_t tPowerInfoValue_02,
                                 int32_t tPowerInfoValue_03, int32_t tPowerInfoValue_04, int32_t tPowerInfoValue_05,
                                 int32_t tPowerInfoValue_06, int32_t tPowerInfoValue_07, int32_t tPowerInfoValue_08,
                                 int32_t tPowerInfoValue_09, int32_t tPowerInfoValue_10);
    int32_t T_GUILD_MEMBER_CALLNAME(std::string_view tAvatarName, std::string_view tCallName);
    int32_t T_GUILD_DELEGATION(std::string_view tAvatarName);
    int32_t T_GUILD_ALLIANCE_ASK(std::string_view tGuildName);
    int32_t T_GUILD_ALLIANCE_CANCEL(std::string_view tGuildName);
    int32_t T_GUILD_ALLIANCE_ANSWER(std::string_view tGuildName, int32_t tAnswer);
    int32_t T_GUILD_ALLIANCE_BREAK(std::string_view tGuildName);
    int32_t T_GUILD_SUMMON_ANSWER(int32_t tZoneNumber);
    int32_t T_GUILD_INVENTORY();
    int32_t T_GUILD_INVENTORY_FREE();
    int32_t T_GUILD_INVENTORY_EXPAND();
    int32_t T_GUILD_INVENTORY_FROM_INVENTORY(int32_t tInventoryInfoIndex, int32_t tDuplication,
                                             int32_t tGuildInventoryInfoIndex);
    int32_t T_GUILD_INVENTORY_TO_INVENTORY(int32_t tGuildInventoryInfoIndex, int32_t tDuplication,
                                           int32_t tInventoryInfoIndex);
    int32_t T_GUILD_RAID_START();
    int32_t T_GUILD_MASTER_CHANGE();
    int32_t T_GUILD_NOTICE_UNICODE(std::string_view tNotice);
    int32_t T_GUILD_MARK_CHANGE(int32_t tMarkSort, int32_t tMarkColor);

    // Answers to popups, and the sounds of hits. Whoever has answered another player is busy until the server
    // replies.

    void onCallbackPvpResponseOk();
    void onCallbackPvpResponseCancel();
    void onCallbackTradeResponseOk();
    void onCallbackTradeResponseCancel();
    void onCallbackFriendRequestResponseOK();
    void onCallbackFriendRequestResponseCancel();
    void onCallbackPartyResponseOk();
    void onCallbackPartyResponseCancel();
    /// Goes to the tribes' level battle, if it is open for the character's level.
    void onCallbackLevelCombat_ResponseOk();
    void onCallbackPvpResponse_Cancel();
    /// The number of the sound for a hit with this action; 0 for the common one.
    static int32_t getEffectSoundLastValue(int32_t tHitActionIndex);

    // Received: login and account

    void R_PLAYER_NUM_INFO(wire::WireReader& message);
    void R_LOAD_OK(wire::WireReader& message);
    void R_CREATE_AVATAR_OK(wire::WireReader& message);
    void R_DELETE_AVATAR_OK(wire::WireReader& message);
    void R_CHANGE_NAME_OK(wire::WireReader& message);
    void R_LEVEL_EVENT_STATE_OK(wire::WireReader& message);
    void R_CHANGE_LOOK_OK(wire::WireReader& message);
    void R_LINK_OK(wire::WireReader& message);
    void R_TRIBE_CHANGE(wire::WireReader& message);
    void R_CHECK_TRADE_AND_MAIL(wire::WireReader& message);
    void R_GET_TIME_EVENT_INFO_BY_ONE_USER(wire::WireReader& message);
    void R_LOGIN_SERVER_TIME(wire::WireReader& message);
    void R_UNSIGN_ACCOUNT(wire::WireReader& message);
    void R_RESTORE_ACCOUNT(wire::WireReader& message);

    // Received: zone entry

    void R_ZONE_1_OK(wire::WireReader& message);
    void R_ZONE_2_OK(wire::WireReader& message);
    void R_PEACE_CHANNEL_TIME(wire::WireReader& message);
    void R_SERVER_TIME(wire::WireReader& message);

    // Received: world objects

    void R_INSERT_AVATAR_OBJECT(wire::WireReader& message);
    void R_INSERT_NPC_OBJECT(wire::WireReader& message);
    void R_INSERT_MONSTER_OBJECT(wire::WireReader& message);
    void R_INSERT_ITEM_OBJECT(wire::WireReader& message);
    void R_DELETE_AVATAR_OBJECT(wire::WireReader& message);
    void R_DELETE_NPC_OBJECT(wire::WireReader& message);
    void R_DELETE_MONSTER_OBJECT(wire::WireReader& message);
    void R_DELETE_ITEM_OBJECT(wire::WireReader& message);
    void R_OBJECT_USE_TELEPORT(wire::WireReader& message);
    void R_OBJECT_COSTUME_VIEW_STATE(wire::WireReader& message);
    void R_COSTUME_VIEW_STATE_OK(wire::WireReader& message);
    void R_OBJECT_CAPE_VIEW_STATE(wire::WireReader& message);
    void R_CAPE_VIEW_STATE_OK(wire::WireReader& message);
    void R_OBJECT_GM_STATE(wire::WireReader& message);
    void R_GM_STATE_OK(wire::WireReader& message);
    void R_MAP_EFFECT(wire::WireReader& message);
    void R_OBJECT_SET_BULLET_STATE(wire::WireReader& message);

    // Received: actions

    void R_INVALID_T_G_ACTION_INFO_1(wire::WireReader& message);
    void R_G_ACTION_INFO_OK(wire::WireReader& message);
    void R_OBJECT_INVINCIBILITY_INFO(wire::WireReader& message);

    // Received: hit results

    void R_HIT_INFO(wire::WireReader& message);

    // Received: growth and character state

    void R_EXPERIENCE_INFO(wire::WireReader& message);
    void R_STAT_POINT(wire::WireReader& message);
    void R_SKILL_POINT(wire::WireReader& message);
    void R_OBJECT_LEVEL_INFO(wire::WireReader& message);
    void R_REVIVE_TIME(wire::WireReader& message);
    void R_USE_STAT_POINT_OK(wire::WireReader& message);
    void R_SKILL_INFO(wire::WireReader& message);
    void R_USE_SKILL_POINT_OK(wire::WireReader& message);
    void R_OBJECT_OUTLAW_INFO(wire::WireReader& message);
    void R_OUTLAW_STATE_OK(wire::WireReader& message);
    void R_AUTO_RECOVERY_RATIO_OK(wire::WireReader& message);
    void R_USE_DRUG_STAT_POINT_OK(wire::WireReader& message);
    void R_DRUG_STAT_POINT(wire::WireReader& message);
    void R_USE_INVENTORY_ITEM_DRUG_STAT(wire::WireReader& message);

    // Received: life, mana and buffs

    void R_OBJECT_LIFE_INFO(wire::WireReader& message);
    void R_OBJECT_MANA_INFO(wire::WireReader& message);
    void R_OBJECT_SKILL_BUFF_INFO(wire::WireReader& message);
    void R_MONSTER_REMAIN_SKILL_COOLTIMESEC(wire::WireReader& message);
    void R_DO_NOT_USE_POTION(wire::WireReader& message);
    void R_FIXED_TERM_LIST(wire::WireReader& message);
    void R_FIXED_TERM_BUFF_EXPIRED(wire::WireReader& message);

    // Received: inventory and equipment

    void R_INVENTORY_INFO(wire::WireReader& message);
    void R_EQUIP_INFO(wire::WireReader& message);
    void R_TRADE_INFO(wire::WireReader& message);
    void R_OBJECT_EQUIP_INFO(wire::WireReader& message);
    void R_ALL_INVENTORY_INFO(wire::WireReader& message);

    // Received: item moves, hot keys and options

    void R_ITEM_HOTKEY_INFO(wire::WireReader& message);
    void R_USE_ITEM_HOTKEY_OK(wire::WireReader& message);
    void R_SET_ITEM_HOTKEY_OK(wire::WireReader& message);
    void R_SKILL_HOTKEY_INFO(wire::WireReader& message);
    void R_SET_SKILL_HOTKEY_OK(wire::WireReader& message);
    void R_SET_COMMUNITY_OPTION_INFO_OK(wire::WireReader& message);
    void R_SET_AUTO_HUNT_INFO_OK(wire::WireReader& message);
    void R_POTION_STAT_INFO(wire::WireReader& message);
    void R_USE_INVENTORY_ITEM_OK(wire::WireReader& message);
    void R_INVENTORY_TO_EQUIP_OK(wire::WireReader& message);
    void R_EQUIP_TO_INVENTORY_OK(wire::WireReader& message);
    void R_INVENTORY_TO_TRADE_OK(wire::WireReader& message);
    void R_TRADE_TO_INVENTORY_OK(wire::WireReader& message);
    void R_INVENTORY_TO_SHOP_OK(wire::WireReader& message);
    void R_SHOP_TO_INVENTORY_OK(wire::WireReader& message);

    // Received: item upgrades, sockets and production

    void R_ITEM_IMPROVE_OK(wire::WireReader& message);
    void R_ITEM_LEVEL_UP_OK(wire::WireReader& message);
    void R_ITEM_MELT_OK(wire::WireReader& message);
    void R_SOCKET_EXTRACT_OK(wire::WireReader& message);
    void R_ITEM_LEVEL_DOWN_OK(wire::WireReader& message);
    void R_BRACELET_ITEM_REINFORCE(wire::WireReader& message);
    void R_ITEM_PRODUCT(wire::WireReader& message);
    void R_ITEM_PRODUCT_ADD_ITEM(wire::WireReader& message);
    void R_ITEM_PRODUCT_INVENTORY(wire::WireReader& message);
    void R_SOCKET_INVEN_TO_EQUIP_OK(wire::WireReader& message);
    void R_SOCKET_EQUIP_TO_INVEN_OK(wire::WireReader& message);
    void R_WEAPON_COSTUME_SOCKET_ACTIVE(wire::WireReader& message);

    // Received: shops and purchases

    void R_SHOP_GOLD_INFO_OK(wire::WireReader& message);
    void R_SHOP_SILVER_INFO_OK(wire::WireReader& message);
    void R_BUY_GOLD_MONEY_OK(wire::WireReader& message);
    void R_BUY_CASH_ITEM_INFO(wire::WireReader& message);
    void R_COUPON_OK(wire::WireReader& message);
    void R_DAY_GOLD_OK(wire::WireReader& message);
    void R_DAY_GOLD_7DAYS_OK(wire::WireReader& message);
    void R_BUY_GOLD_MONEY_FOR_MYCARDINFO_OK(wire::WireReader& message);
    void R_LEVEL_EVENT_SHOP_BUY_COUNT_LIST(wire::WireReader& message);
    void R_SHOP_GUERILLA_INFO_LIST(wire::WireReader& message);
    void R_SHOP_GUERILLA_BUY(wire::WireReader& message);

    // Received: mail and ranking

    void R_RANK_INFO_OK(wire::WireReader& message);
    void R_GET_MAILBOX_INFO_OK(wire::WireReader& message);
    void R_MAILBOX_TO_INVENTORY_OK(wire::WireReader& message);
    void R_MAIL_REQ(wire::WireReader& message);

    // Received: chat

    void R_CHAT_INFO(wire::WireReader& message);
    void R_CHAT_INFO_UNICODE(wire::WireReader& message);

    // Received: duel, trade, friend and party requests

    void R_OBJECT_COMMUNITY_INFO(wire::WireReader& message);
    void R_COMMUNITY_OK(wire::WireReader& message);

    // Received: friends

    void R_FRIEND_INFO(wire::WireReader& message);
    void R_LOGIN_INFO(wire::WireReader& message);
    void R_LOGOUT_INFO(wire::WireReader& message);

    // Received: quests

    void R_QUEST_INFO(wire::WireReader& message);
    void R_DAY_QUEST_INFO(wire::WireReader& message);

    // Received: party

    void R_GATHER_TIME_INFO(wire::WireReader& message);
    void R_OBJECT_PARTY_INFO(wire::WireReader& message);
    void R_PARTY_MEMBER_INFO(wire::WireReader& message);
    void R_PARTY_CREATE_OK(wire::WireReader& message);
    void R_PARTY_OPTION_OK(wire::WireReader& message);
    void R_PARTY_GATHER_OK(wire::WireReader& message);
    void R_PARTY_SEARCH_OK(wire::WireReader& message);
    void R_PARTY_ENTER_OK(wire::WireReader& message);
    void R_PARTY_INSERT_OK(wire::WireReader& message);
    void R_PARTY_MEMBER_OK(wire::WireReader& message);
    void R_PARTY_LEAVE_OK(wire::WireReader& message);
    void R_PARTY_BANISH_OK(wire::WireReader& message);
    void R_PARTY_SUMMON_OK(wire::WireReader& message);
    void R_PARTY_SUMMON_ASK(wire::WireReader& message);

    // Received: guild and its state

    void R_OBJECT_GUILD_FLAG_STATE(wire::WireReader& message);
    void R_OBJECT_GUILD_INFO(wire::WireReader& message);
    void R_GUILD_MEMBER_INFO(wire::WireReader& message);
    void R_GUILD_SCORE_INFO(wire::WireReader& message);
    void R_GUILD_MEMBER_LEVEL_INFO(wire::WireReader& message);
    void R_GUILD_MEMBER_LOGIN_TIME_INFO(wire::WireReader& message);
    void R_GUILD_WAR_POINT_INFO(wire::WireReader& message);
    void R_GUILD_MONEY_SAFE_INFO(wire::WireReader& message);
    void R_GUILD_NOTICE_INFO(wire::WireReader& message);
    void R_GUILD_NOTICE_INFO_UNICODE(wire::WireReader& message);
    void R_GUILD_MARK_CHANGE_OK(wire::WireReader& message);

    // Received: replies to guild requests

    void R_GUILD_CREATE_OK(wire::WireReader& message);
    void R_GUILD_SEARCH_OK(wire::WireReader& message);
    void R_GUILD_PERMIT_OK(wire::WireReader& message);
    void R_GUILD_PERMIT_CANCEL_OK(wire::WireReader& message);
    void R_GUILD_PERMIT_ANSWER_OK(wire::WireReader& message);
    void R_GUILD_LEAVE_OK(wire::WireReader& message);
    void R_GUILD_BANISH_OK(wire::WireReader& message);
    void R_GUILD_EXPAND_OK(wire::WireReader& message);
    void R_GUILD_MEMBER_OK(wire::WireReader& message);
    void R_GUILD_WAR_ASK_OK(wire::WireReader& message);
    void R_GUILD_WAR_CANCEL_OK(wire::WireReader& message);
    void R_GUILD_WAR_ANSWER_OK(wire::WireReader& message);
    void R_GUILD_WAR_YIELD_OK(wire::WireReader& message);
    void R_GUILD_SAFE_MONEY_OK(wire::WireReader& message);
    void R_GUILD_NOTICE_OK(wire::WireReader& message);
    void R_GUILD_MEMBER_ROLE_OK(wire::WireReader& message);
    void R_GUILD_MEMBER_POWER_OK(wire::WireReader& message);
    void R_GUILD_MEMBER_CALLNAME_OK(wire::WireReader& message);
    void R_GUILD_DELEGATION_OK(wire::WireReader& message);
    void R_GUILD_ALLIANCE_ASK_OK(wire::WireReader& message);
    void R_GUILD_ALLIANCE_CANCEL_OK(wire::WireReader& message);
    void R_GUILD_ALLIANCE_ANSWER_OK(wire::WireReader& message);
    void R_GUILD_ALLIANCE_BREAK_OK(wire::WireReader& message);
    void R_GUILD_SUMMON_ASK(wire::WireReader& message);
    void R_GUILD_RAID_START_OK(wire::WireReader& message);
    void R_GUILD_GOLD_BOX_OK(wire::WireReader& message);
    void R_GUILD_NOTICE_UNICODE_OK(wire::WireReader& message);

    // Received: guild inventory

    void R_GUILD_INVENTORY_INFO(wire::WireReader& message);
    void R_GUILD_INVENTORY_OK(wire::WireReader& message);
    void R_GUILD_INVENTORY_FREE_OK(wire::WireReader& message);
    void R_GUILD_INVENTORY_EXPAND_OK(wire::WireReader& message);
    void R_GUILD_INVENTORY_FROM_INVENTORY_OK(wire::WireReader& message);
    void R_GUILD_INVENTORY_TO_INVENTORY_OK(wire::WireReader& message);

    // Received: market and auction

    void R_MARKET_REGISTER_OK(wire::WireReader& message);
    void R_MARKET_SEARCH_START(wire::WireReader& message);
    void R_MARKET_SEARCH_ITEM(wire::WireReader& message);
    void R_MARKET_SEARCH_END(wire::WireReader& message);
    void R_MARKET_BUY_OK(wire::WireReader& message);
    void R_MARKET_COLLECT_OK(wire::WireReader& message);
    void R_AUCTION_OK(wire::WireReader& message);

    // Received: battle royal

    void R_BATTLE_ROYAL_DEAD(wire::WireReader& message);
    void R_BATTLE_ROYAL_DEAD_BY(wire::WireReader& message);
    void R_BATTLE_ROYAL_WINNNER_LIST(wire::WireReader& message);
    void R_BATTLE_ROYAL_REMAIN_USER_COUNT(wire::WireReader& message);
    void R_BATTLE_ROYAL_BUFF_LIST(wire::WireReader& message);
    void R_BATTLE_ROYAL_KILL_COUNT(wire::WireReader& message);
    void R_BATTLE_ROYAL_WINNER(wire::WireReader& message);
    void R_BATTLE_ROYAL_BARRIER_DAMAGE(wire::WireReader& message);
    void R_BATTLE_ROYAL_INFO(wire::WireReader& message);
    void R_BATTLE_ROYAL_RANK_RESULT_LIST_INFO(wire::WireReader& message);
    void R_BATTLE_ROTAL_RANK_RESULT_USER_RANK(wire::WireReader& message);
    void R_OBJECT_BATTLE_ROYAL_RANK_REWARD_EFFECT_VIEW_STATE_FOR_AVATAR_OBJECT(wire::WireReader& message);
    void R_BATTLE_ROYAL_RANK_LIST_INFO(wire::WireReader& message);
    void R_BATTLE_ROYAL_RANK_REWARD_EFFECT_VIEW(wire::WireReader& message);
    void R_BATTLE_ROYAL_RANK_DATA_CALCULATE(wire::WireReader& message);

    // Received: battle royal party and watching

    void R_BATTLE_ROYAL_PARTY_INFO(wire::WireReader& message);
    void R_BATTLE_ROYAL_TEMP_PARTY_MEMBER_STATUS(wire::WireReader& message);
    void R_BATTLE_ROYAL_TEMP_PARTY_MEMBER_LOC(wire::WireReader& message);
    void R_BATTLE_ROYAL_PARTY_WATCH(wire::WireReader& message);

    // Received: server news

    void R_NEWS_INFO(wire::WireReader& message);

    // Received: pets and soul animals

    void R_OBJECT_PET_EXPERIENCE_INFO(wire::WireReader& message);
    void R_PET_DOUBLE_TIME_INFO(wire::WireReader& message);
    void R_OBJECT_ANIMAL_EXPERIENCE_INFO(wire::WireReader& message);
    void R_ANIMAL_DOUBLE_TIME_INFO(wire::WireReader& message);
    void R_OBJECT_ANIMAL_SUMMON_STATE(wire::WireReader& message);
    void R_ANIMAL_SUMMON_STATE_OK(wire::WireReader& message);
    void R_EGG_INFO(wire::WireReader& message);
    void R_EGG_INFO_SIZE_OK(wire::WireReader& message);
    void R_ANIMAL_EVO_OK(wire::WireReader& message);
    void R_PET_ANIMAL_EXTRA_ADD_EXP(wire::WireReader& message);
    void R_ANIMAL_ITEM_EQUIP(wire::WireReader& message);
    void R_OBJECT_ANIMAL_ITEM_EQUIP(wire::WireReader& message);
    void R_ANIMAL_ITEM_REINFORCE(wire::WireReader& message);
    void R_OBJECT_ANIMAL_ITEM_REINFORCE(wire::WireReader& message);
    void R_PET_ITEM_EQUIP(wire::WireReader& message);
    void R_OBJECT_PET_ITEM_EQUIP(wire::WireReader& message);

    // Received: world state

    void R_WORLD_INFO(wire::WireReader& message);

    // Received: castle and siege

    void R_CASTLE_INFO(wire::WireReader& message);
    void R_OBJECT_CASTLE_COSTUME_STATE(wire::WireReader& message);
    void R_CASTLE_COSTUME_STATE_OK(wire::WireReader& message);
    void R_OBJECT_CASTLE_COSTUME_VIEW_STATE(wire::WireReader& message);
    void R_CASTLE_COSTUME_VIEW_STATE_OK(wire::WireReader& message);
    void R_CASTLE_PRISON_INFO(wire::WireReader& message);
    void R_CASTLE_OPEN_PRISON_OK(wire::WireReader& message);
    void R_CASTLE_OPEN_GATE_OK(wire::WireReader& message);
    void R_CASTLE_OUTSIDE_OK(wire::WireReader& message);
    void R_CASTLE_OCCUPY_OK(wire::WireReader& message);
    void R_CASTLE_FIX_OK(wire::WireReader& message);
    void R_OPEN_PRISON_DOOR(wire::WireReader& message);

    // Received: war points, event states and dice

    void R_CONTRIBUTION_INFO(wire::WireReader& message);
    void R_LOW_LEVEL_DOUBLE_TIME_INFO(wire::WireReader& message);
    void R_WAR_DAMAGE_POINT_INFO(wire::WireReader& message);
    void R_LEVEL_EVENT_POINT_INFO(wire::WireReader& message);
    void R_WAR_DAMAGE_POINT_INFO_ZONE_046_TYPE_OK(wire::WireReader& message);
    void R_MINI_GAME_DICE(wire::WireReader& message);
    void R_GET_TRIBE_4_INFO_BY_ONE_USER(wire::WireReader& message);
    void R_GET_EXTREME_IMPROVE_EVENT_STATE_BY_ONE_USER(wire::WireReader& message);
    void R_WAR_DAMAGE_POINT_INFO_ZONE_022_TYPE_OK(wire::WireReader& message);
    void R_WAR_DAMAGE_POINT_INFO_ZONE_TYPE(wire::WireReader& message);
    void R_WAR_DAMAGE_POINT_INFO_ZONE_044_TYPE(wire::WireReader& message);
    void R_WAR_DAMAGE_POINT_INFO_YEAR_ZONE_TYPE(wire::WireReader& message);
    void R_EVENT_TRIBE_BATTLE(wire::WireReader& message);

    // Received: raids

    void R_PREMIUM_DUNGEON_TIME(wire::WireReader& message);
    void R_RAID_ATTACK_INFO(wire::WireReader& message);
    void R_RAID_OPEN_THE_DOOR(wire::WireReader& message);
    void R_RAID_AUCTION_INFO(wire::WireReader& message);

private:
    void Created() override;
    void Frame() override;
    void Quitting() override { Close(); }

    // Name servers and peers may take their time: others than the main thread wait for them.
    struct Reached; // a server, or why not
    int32_t TakeOver(Reached reached);
    struct Heard; // from the locate server
    int32_t TakeOver(Heard heard);

    // Every request is one call of Send (net/Request.h).

    template <class... Fields> int32_t Send(const Request& request, const Fields&... fields);
    /// No connection, or one of these locks is set.
    bool Refuses(int locks) const;
    bool Begin(const Request& request);
    int32_t Finish(Request request);

    // Defined where the screens are.
    static void ShowWait(bool isActive);
    /// Whatever still shows the own death.
    static void CloseDeath();
    /// For who is still dead: he may ask for another revival.
    static void ReopenDeath();
    void TellDeath();
    void SendWaitingRequests();
    void GiveUpWaiting();
    void GiveUp(const Request& request);

    void ReceiveFromServer();
    /// False once a message is broken, for nothing behind it makes sense.
    bool HandleMessages();
    void ReturnToLogin();
    /// Closes because of a failure, of which the next frame tells the player. The event goes to the makers.
    void Fail(const std::string& event, const std::exception* failure = nullptr);
    void FailQuietly();

    Socket mSocket;
    MessageBuffer mRecvBuffer_1{LongestMessage};
    std::string mSendBuffer;
};

inline S02_NETWORK_OBJECT& Network() {
    return S02_NETWORK_OBJECT::Instance();
}
