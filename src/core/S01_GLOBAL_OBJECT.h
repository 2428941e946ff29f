#pragma once

#include "core/E_LOGIN_SCENE_STEP.h"
#include "core/E_LOGIN_TYPE.h"
#include "core/KillerInfo.h"
#include "core/SceneNumber.h"
#include "engine/Engine.h"
#include "engine/base/Keeper.h"
#include "engine/base/Text.h"
#include "records/ObjectId.h"
#include "records/TIME_EVENT_INFO.h"

#include <array>
#include <deque>
#include <map>
#include <memory>
#include <optional>

namespace engine {
class Bundle;
}

struct BROADCAST_MESSAGE_DATA;
struct BattleFieldUserBuffData;
struct DIALOG_INFO;
struct FIXED_TERM_BUFF_DATA;
struct G_AVATAR_INFO;
struct G_CASTLE_INFO;
struct G_GUILD_INFO;
struct G_OBJECT_FOR_AVATAR;
struct G_OBJECT_FOR_BATTLE_ROYAL_WINNER;
struct G_PARTY_INFO;
struct G_SHOP_GUERILLA_BUY;
struct G_SHOP_GUERILLA_INFO;
struct G_WORLD_INFO;
struct RANK_AVATAR_INFO_FACTOR;
struct ZONE_DATA;

/// What the whole client knows: device and scene, account and characters, world and zone, the pending
/// purchase. Screens, actors and message handlers read and write it; scene changes leave it as it is.
///
/// Records are references, so that this header stays light: include the header of the one that you use.
class S01_GLOBAL_OBJECT : public Component {
    engine::Keeper kept; // of everything that is a reference below

public:
    S01_GLOBAL_OBJECT();
    ~S01_GLOBAL_OBJECT() override;

    static S01_GLOBAL_OBJECT& Instance();
    /// Empties what a new start from the patch scene must not find.
    static void ExplicitInit();
    /// Ends the program.
    static void QUIT();

    static constexpr float POST_3D_EFFECT_LENGTH_SQ = 900;
    static constexpr int32_t MAX_3D_SOUND_NUM = 20;
    static constexpr float POST_3D_SOUND_LENGTH = 30;
    static constexpr float POST_3D_SOUND_LENGTH_SQ = 900;
    static constexpr int32_t MAX_WAY_POINT_INFO_NUM = 500;
    static constexpr int32_t MAX_ID_LENGTH = 100;
    static constexpr int32_t MAX_GOOGLE_IDENTIFIER_LENGTH = 100;
    static constexpr int32_t MAX_PASSWORD_LENGTH = 100;
    static constexpr int32_t MAX_INTEGER_NUMBER = 2000000000;
    static constexpr int32_t MAX_AVATAR_NAME_LENGTH = 20;
    static constexpr int32_t MAX_PARTY_NAME_LENGTH = 20;
    static constexpr int32_t MAX_GUILD_NAME_LENGTH = 20;
    static constexpr int32_t MAX_CALL_NAME_LENGTH = 20;
    static constexpr int32_t MAX_OWNER_NAME_LENGTH = 20;
    static constexpr float DEFAULT_CHARACTER_RUN_SPEED = 5;
    static constexpr int32_t MAX_AVATAR_OBJECT_NUM = 300; // slot 0 is the own player
    static constexpr int32_t MAX_NPC_OBJECT_NUM = 100;
    static constexpr int32_t MAX_MONSTER_OBJECT_NUM = 300;
    static constexpr int32_t MAX_ITEM_OBJECT_NUM = 30;
    static constexpr int32_t MAX_EFFECT_OBJECT_NUM = 100;
    static constexpr int32_t MAX_BULLET_OBJECT_NUM = 100;
    static constexpr int32_t TRIBE = 3;
    static constexpr int32_t MAX_ZONE_LENGTH = 28;
    static constexpr int32_t MAX_ZONE_MONSTER_TYPE_LENGTH = 20;
    static constexpr int32_t MAX_ZONE_NPC_TYPE_LENGTH = 20;
    static constexpr int32_t UI_ATLAS_LEGNTH = 50;

    // Set by the tables; 6 until they are loaded.
    static int32_t MAX_CHARACTER_SLOT_SIZE();
    static int32_t MAX_SHOW_CHARACTER_SLOT_SIZE();
    /// Gives an array one record a character slot. Those that it has stay.
    static void FitToCharacterSlots(Array<G_AVATAR_INFO>& characters);
    /// Does so with every array of characters. To be called when the common tables have loaded.
    void ResizeCharacterSlots();

    // Device and scene

    int32_t mPRESENT_DEVICE_STATE = 2; // 1 a phone, 2 anything else
    int32_t mPRESENT_SCENE_NUMBER = 0; // a SceneNumber; 0 at the start
    std::string ClientVersion;
    bool TiltePopupOpened = false;
    E_LOGIN_SCENE_STEP changeCharacterStep = E_LOGIN_SCENE_STEP::E_NONE;
    Ref<Texture> loadingTexture;
    std::string loadingTip; // below it

    // Server and account

    int32_t mPLAYER_LIMIT_NUM = 100;
    int32_t mPLAYER_PRESENT_NUM = 0;
    int32_t mCHANNEL_NUMBER = 0;
    std::string mG_ID; // the account's id as the game server returned it
    int32_t SelectRealServerNumber = 0;
    E_LOGIN_TYPE mLoginType = E_LOGIN_TYPE::E_EDITOR;
    bool mGuest = false;
    std::string SocialID, UserEmailAdress;
    int32_t mEvent_1 = 0; // 1 when the account has chosen its leader
    Array<int32_t> mFirstBuyGold = Array<int32_t>(8);
    Array<int32_t> mEnableVagabond = Array<int32_t>(3);
    int32_t LimitTotalCreateState = 0;
    int32_t LimiTribe1_CreateState = 0, LimiTribe2_CreateState = 0, LimiTribe3_CreateState = 0,
            LimiTribe4_CreateState = 0;
    int32_t mSuperImproveEventTime = 0;
    bool bSuperImprovePopup = false;
    int32_t mSuperImprovePopupTime = 0;
    bool CHECK_HAVE_LEADER() const { return mEvent_1 == 1; }

    // World, characters and zone

    G_WORLD_INFO& mG_WORLD_INFO;
    G_CASTLE_INFO& mG_CASTLE_INFO;
    Array<G_AVATAR_INFO> mG_AVATAR_INFO;
    G_PARTY_INFO& mG_PARTY_INFO;
    G_GUILD_INFO& mG_GUILD_INFO;
    G_OBJECT_FOR_AVATAR& mG_OBJECT_FOR_AVATAR; // the own character as the zone sees it
    int32_t mZONE_NUMBER = 0;
    ZONE_DATA& mZONE_DATA;
    std::string mZONE_IP;
    int32_t mZONE_PORT = 0;
    /// Takes over where the server sends the character. False, and all stays, for a zone that the tables lack.
    bool SetNextZone(int32_t number, const std::string& address, int32_t port);
    bool IsChangeZoneNumber = false; // the reply to a zone change has come and waits to be acted on
    int32_t mMY_OBJECT_INDEX = 0, mMY_UNIQUE_NUMEBR = 0;
    int32_t mCASTLE_PRISON_STATE = 0, mCASTLE_PRISON_TIME = 0;
    std::optional<KillerInfo> Killer;
    std::optional<ObjectId> TradePartner; // while a trade goes on
    bool IsCurrQuestPurpose = false;      // the automatic run heads for a quest's target
    bool IsGuildRaidPlaying = false;

    // Tests of the present zone, or of another one

    bool Check_Paid_Dungeon() const;
    bool Check_Low_Level_Zone_Battle() const;
    bool Check_High_Level_Zone_Battle() const;
    bool Check_Tribe_Town_Zone() const;
    bool Check_MinLv81_Field_Zone() const;
    bool Check_MinLv113_Field_Zone() const { return Check_MinLv113_Field_Zone(mZONE_NUMBER); }
    bool Check_MinLv113_Field_Zone(int32_t zoneNum) const;
    bool Check_StoneWarZone() const { return Check_StoneWarZone(mZONE_NUMBER); }
    bool Check_StoneWarZone(int32_t zoneNum) const;
    bool CheckTribeWarZone() const;
    bool CheckIsUseSummonZone() const;
    /// Whether a place on the ground lies where nobody can be attacked.
    bool CHECK_SAFE_REGION(float tX, float tZ) const;

    // Automatic move and way points

    bool mAUTO_MOVE_STATE = false;
    int32_t mAUTO_MOVE_DEST_SORT = 0;
    int32_t mAUTO_MOVE_DEST_ZONE_NUMBER = 0;
    int32_t mAUTO_MOVE_DEST_NPC_INDEX = 0;
    Vec3 mAUTO_MOVE_DEST_COORD_INFO{0, 0, 0};
    std::vector<Vec3> mAUTO_MOVE_POINTS;
    void SET_AUTO_MOVE_INFO(bool tAUTO_MOVE_STATE, int32_t tAUTO_MOVE_DEST_SORT, int32_t tAUTO_MOVE_DEST_ZONE_NUMBER,
                            int32_t tAUTO_MOVE_DEST_NPC_INDEX, float tAUTO_MOVE_DEST_COORD_X,
                            float tAUTO_MOVE_DEST_COORD_Y, float tAUTO_MOVE_DEST_COORD_Z);
    /// Ends the automatic move; nothing happens when there is none.
    void InitAutoMoveCoord();

    int32_t mWAY_POINT_INFO_NUM = 0;
    Array<float> mWAY_POINT_INFO = Array<float>(MAX_WAY_POINT_INFO_NUM, 3);
    Array<float> mWAY_WEIGHT_INFO = Array<float>(MAX_WAY_POINT_INFO_NUM, MAX_WAY_POINT_INFO_NUM);

    // The pending purchase. Every change is in the stored settings before it returns, so that a purchase
    // outlives a crash; at the next start it is read back.

    const std::string& mIAP_BUYER_AVATAR_NAME() const { return buyerAvatarName; }
    void Set_mIAP_BUYER_AVATAR_NAME(const std::string& name);
    int32_t mBUY_GOLD_MONEY_SIZE() const { return buyGoldMoneySize; } // -1 for none
    /// Makes the current character the buyer, or nobody when the size is negative.
    void Set_mBUY_GOLD_MONEY_SIZE(int32_t size);
    const std::string& mBUY_PRODUCT_ID() const { return buyProductId; }
    void Set_mBUY_PRODUCT_ID(const std::string& id);
    const std::string& mBUY_PURCHASE_TOKEN() const { return buyPurchaseToken; }
    void Set_mBUY_PURCHASE_TOKEN(const std::string& token);
    int32_t mUseItemNumber = 0;
    /// Forgets the gold purchase but leaves what is stored.
    void InitPurchaseInfo();

    // The purchase in a limited-time sale. Once it has been reported it is set to none, but it stays stored until
    // the server has answered: the report may be lost with the connection.

    int32_t mGuerillaIAP_SeqNo() const { return guerillaSeqNo; } // -1 for none
    void Set_mGuerillaIAP_SeqNo(int32_t number);
    int32_t mGuerillaIAP_ShopID() const { return guerillaShopId; } // -1 for none
    void Set_mGuerillaIAP_ShopID(int32_t id);
    const std::string& mGuerillaIAP_PurchaseToken() const { return guerillaPurchaseToken; }
    void Set_mGuerillaIAP_PurchaseToken(const std::string& token);
    /// Stores no more than what is set now.
    void EndGuerillaPurchase();
    /// Takes up a paid purchase that the server has not answered, if there is one.
    void ResumeGuerillaPurchase();

    // The limited-time shop and the menu's marks; a change is broadcast.

    G_SHOP_GUERILLA_INFO& mG_SHOP_GUERILLA_INFO;
    G_SHOP_GUERILLA_BUY& mG_SHOP_GUERILLA_BUY;
    bool GuerillaShopActive() const { return guerillaShopActive; }
    void SetGuerillaShopActive(bool on);
    bool MainMenuTwinkle() const { return mainMenuTwinkle; }
    void SetMainMenuTwinkle(bool on);
    bool GuerillaShopMenuTwinkle() const { return guerillaShopMenuTwinkle; }
    void SetGuerillaShopMenuTwinkle(bool on);

    // Battle field

    int32_t MyBattleFieldPoint = 0, MyBattleFieldRanking = 0;
    int32_t MyResultBattleFieldPoint = 0, MyResultBattleFieldRanking = 0;
    std::vector<RANK_AVATAR_INFO_FACTOR> BattleFieldRankList;
    std::vector<G_OBJECT_FOR_BATTLE_ROYAL_WINNER> mBATTLE_ROYAL_WINNER_LIST;
    std::map<std::string, std::shared_ptr<BattleFieldUserBuffData>> dicUserBuffList; // by player's name
    std::vector<FIXED_TERM_BUFF_DATA> FixedTermBuffDataList;

    // Time events

    std::map<TIME_EVENT_INFO::TIME_EVENT_TYPE, std::shared_ptr<TIME_EVENT_INFO>> dicEventInfo;
    bool ActiveTimeEvent = false;
    void TimeEventInit();
    /// A new one, which is not stored, for a type without an entry.
    std::shared_ptr<TIME_EVENT_INFO> GetEventInfo(TIME_EVENT_INFO::TIME_EVENT_TYPE type) const;

    // Content

    std::map<std::string, std::shared_ptr<engine::Bundle>> New_AssetBundles;
    std::array<Ref<Atlas>, UI_ATLAS_LEGNTH> mUI_ATLAS;
    std::map<int32_t, Ref<Texture>> mMap_Textures;

    // Messages and notices. Without the box that shows a message, nothing happens.

    std::deque<std::string> Queue_Msg, Queue_Msg2, Queue_Msg4;
    std::deque<DIALOG_INFO>& Queue_Icon_Msg;

    /// A text of the string table, filled with the values when there are any.
    template <class... Values> void SHOW_MESSAGE_1(int32_t localeCode, const Values&... args) {
        ShowText(localeCode, std::array<engine::TextValue, sizeof...(Values)>{engine::TextValue(args)...});
    }
    void SHOW_MESSAGE_1(const std::string& tMessage);
    void SHOW_MESSAGE_2(int32_t localeCode, const Color& color);
    void SHOW_MESSAGE_2(const std::string& tMessage, float colr_r, float colr_g, float colr_b, float colr_a);
    void SHOW_MESSAGE_2(const std::string& tMessage, float colr_r, float colr_g, float colr_b, float colr_a,
                        float yPosition);
    void SHOW_GAUGE(float delaySecond, const std::string& title);
    void SHOW_MESSAGE_3(const std::string& tMessage);
    void SHOW_MESSAGE_4(const std::string& tMessage);
    void SHOW_LOW_MESSAGE(const std::string& tMessage);
    void SHOW_ICON_MESSAGE(const DIALOG_INFO& msgData);
    void SHOW_BROADCAST_MESSAGE(const BROADCAST_MESSAGE_DATA& data, const std::string& message);
    template <class... Values> void SHOW_BROADCAST_MESSAGE_POPUP(int32_t index, const Values&... values) {
        ShowBroadcast(index, std::array<engine::TextValue, sizeof...(Values)>{engine::TextValue(values)...});
    }
    void SHOW_BROADCAST_MESSAGE_BY_STRING_POPUP(int32_t index, const std::string& message);
    /// One event for the makers' statistics; type 5 is an error, with the failure behind it if there is one.
    void SetFirebaseLogEvent(int32_t type, const std::string& keyCode, const std::exception* e = nullptr);

    // Sounds. The player's options may silence them; a sound without a free source is dropped.

    Ref<AudioSource> mBGM_SOUND;
    std::array<Ref<AudioSource>, MAX_3D_SOUND_NUM> m3D_SOUND;

    /// A zone's music; -1 the title's, -2 one of the event's.
    void PLAY_BGM_SOUND(int32_t tZoneNumber, bool tCheckLoop);
    void PLAY_EVENT_BGM_SOUND();
    void STOP_BGM_SOUND();
    void PLAY_UI_EFFECT_SOUND(int32_t tExtraSoundIndex);
    /// The source that plays it, for STOP_UI_EFFECT_SOUND2; -1 when none does.
    int32_t PLAY_UI_EFFECT_SOUND2(int32_t tExtraSoundIndex);
    void STOP_UI_EFFECT_SOUND2(int32_t index);
    void PLAY_UI_CHARACTER_MOTION_SOUND(int32_t tTribe, int32_t tGender, int32_t tMotionIndex);
    void PLAY_3D_CHARACTER_MOTION_SOUND(float x, float y, float z, int32_t tTribe, int32_t tGender,
                                        int32_t tMotionIndex, const G_OBJECT_FOR_AVATAR& avatar);
    void PLAY_3D_NPC_MOTION_SOUND(float x, float y, float z, int32_t t3DDataNumber, int32_t tMotionIndex);
    void PLAY_3D_MONSTER_MOTION_SOUND(float x, float y, float z, int32_t t3DDataNumber, int32_t tMotionIndex);
    void PLAY_3D_EFFECT_SOUND(float x, float y, float z, int32_t index);
    void PLAY_3D_CHARACTER_HIT_SOUND(float x, float y, float z, int32_t tTribe, int32_t tGender, int32_t tWeapon,
                                     int32_t tHitSoundIndex);

private:
    void Created() override;
    void MakeSoundSources();
    void ShowText(int32_t localeCode, std::span<const engine::TextValue> values);
    void ShowBroadcast(int32_t index, std::span<const engine::TextValue> values);

    std::array<Ref<AudioSource>, 5> mUI_SOUND;
    std::string buyerAvatarName, buyProductId, buyPurchaseToken, guerillaPurchaseToken;
    int32_t buyGoldMoneySize = -1, guerillaSeqNo = -1, guerillaShopId = -1;
    bool guerillaShopActive = false, mainMenuTwinkle = false, guerillaShopMenuTwinkle = false;
};

inline S01_GLOBAL_OBJECT& Global() {
    return S01_GLOBAL_OBJECT::Instance();
}
