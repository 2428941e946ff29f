#pragma once

#include "engine/Engine.h"

#include <array>
#include <cstdint>
#include <string>

struct G_AVATAR_INFO;
struct ITEM_FACTOR;

/// The rules of the game as far as the client knows them: its constants, a few values that screens share
/// while the program runs, and the operations that apply the rules. These never fail: an unknown item,
/// zone or index gives false, 0, -1 or an empty record. One that refuses an action tells the player why.
///
/// Each topic below has a source file of its own in the folder UtilitySetting.
class UtilitySetting {
public:
    enum class E_SCENE_TYPE : int32_t { NONE, CI, PATCH, TITLE, PLAY, MAX };
    enum class E_PLAYSCENE_STATE : int32_t { NONE, PLAY, RESUME, MAX };
    /// What an item slot marks: a combined costume, a changed cap.
    enum class ITEM_MARK : int32_t { NONE, COMBINED, CAP_CHANGED };

    /// The panels of the title scene.
    enum class E_TITLESCENE_UI_TYPE : int32_t {
        NONE,
        BG,
        LOGIN,
        TITLE,
        CHAR_SELECT,
        CHAR_CREATE,
        COMMON,
        CHAR_RENAME,
        CHAR_LOOKCHANGE,
        TRIBE_CHANGE,
        MAX,
    };

    /// The pages of the main menu.
    enum class eMainMenu_TYPE : int32_t {
        EMenuType_0_eNONE,
        EMenuType_1_eCharacter,
        EMenuType_2_eInven,
        EMenuType_3_eSkill,
        EMenuType_4_eFriends,
        EMenuType_5_eParty,
        EMenuType_6_eRanking,
        EMenuType_7_eGuild,
        EMenuType_8_eShop,
        EMenuType_9_eMarket,
        EMenuType_10_eSystemOption,
        EMenuType_11_eQuestList,
        EMenuType_12_eMiniMap,
        EMenuType_13_eTradeInven,
        EMenuType_14_eCombat,
        EMenuType_15_eEventPage,
        EMenuType_16_eMailBox,
        EMenuType_17_eRaidCombine,
        EMenuType_18_eRaidAuction,
        EMenuType_19_eCombineCostume,
        EMenuType_20_eSoulAnimalTrainer,
        EMenuType_21_eLevelAchieveEvent,
        EMenuType_22_eGuildRaidSummoner,
        EMenuType_23_eCastleShop,
        EMenuType_24_eSiegeInfoPopup,
        EMenuType_25_eSiegeResultPopup,
        EMenuType_26_eBlackSmithPopup,
        EMenuType_27_eSoulAnimalEquip,
        EMenuType_28_eImproveTrans,
        EMenuType_29_eProduction,
        EMenuType_30_eGuerillaPopup,
        _MAX,
    };

    // What the screens share while the program runs. Scene changes leave it as it is.

    static inline int32_t CURR_AVATAR_INDEX = 0;    // the played character among the account's
    static inline int32_t PREV_USE_ITEM_INDEX = -1; // the inventory item used last
    static ITEM_FACTOR PREV_CHANGE_EQUIP_ITEM;      // the equipment taken off or replaced last
    static inline std::string id, pw;               // as entered to sign in; the id begins the names of stored settings
    static inline bool IsNetWorkSocketNull = false; // the connection was lost in play, and the title has yet to say so
    static inline bool AVATAR_IS_BATTLE_STATE = false;               // the own character has hit or was hit lately
    static inline float BATTLE_STATE_CHANNEL_MOVE_DELAY_DELTA_T = 0; // seconds of it so far
    static inline float DELTA_CHANNEL_CHANGE_T = 0;                  // seconds until the channel may change again
    static inline bool USE_HOSIN_SKILL_DELAY_T_INITIATE = false;     // the guardian skill cools down
    static inline float LIMIT_HOSIN_USE_DELAY_T = 60;                // for so many seconds
    static inline float DELTA_HOSIN_USE_T = 0;                       // of which these have passed
    static inline float HOSIN_UI_AMOUNT = 0;                         // the shade that is left on its button

    // Colours in texts

    static constexpr const char* TRIBE_HEX_COLOR_J = "006BFF";
    static constexpr const char* TRIBE_HEX_COLOR_S = "6500FF";
    static constexpr const char* TRIBE_HEX_COLOR_M = "9A0000";
    static constexpr const char* TRIBE_HEX_COLOR_V = "000000";
    static constexpr const char* CHAT_NORMAL_CLOLOR = "FFFFFFFF";
    static constexpr const char* CHAT_PARTY_CLOLOR = "41E2FFFF";
    static constexpr const char* CHAT_GUILD_CLOLOR = "9FFF74FF";
    static constexpr const char* CHAT_WISPER_CLOLOR = "FF5494FF";
    static constexpr const char* CHAT_SYSTEN_CLOLOR = "7884FFFF";
    static constexpr const char* CHAT_ALARM_CLOLOR = "FF3C3CFF";
    static constexpr const char* CHAT_TRADE_CLOLOR = "FFAD31FF";
    static constexpr const char* CHAT_TRIBE_CLOLOR = "D065FFFF";
    static constexpr const char* CHAT_ALLIENCE_CLOLOR = "2FBE46FF";
    static constexpr const char* CHAT_WARNING_CLOLOR = "FBFF00FF";

    // Colours of names and levels

    static constexpr engine::Color NameColor_Jung{75 / 255.f, 136 / 255.f, 221 / 255.f};
    static constexpr engine::Color NameColor_Sa{107 / 255.f, 76 / 255.f, 206 / 255.f};
    static constexpr engine::Color NameColor_Ma{233 / 255.f, 138 / 255.f, 138 / 255.f};
    static constexpr engine::Color NameColor_Vagabond{0, 0, 0};
    static constexpr engine::Color NameOutlineColor{0, 0, 0};
    static constexpr engine::Color NameOutlineVagabondColor{1, 1, 1};
    static constexpr engine::Color levelColor{137 / 255.f, 1, 147 / 255.f};

    // Names of stored settings

    static constexpr const char* bundleVersion = "bundleVersion";
    static constexpr const char* SHOPNEW_PLAYERPREFS_NAME = "ShopNew1";
    static constexpr const char* UPDATE_FIRST_CONNENT_NEWMARK = "UpdateFirstConnentNewMark";
    static constexpr const char* INSTALL_FIRST_LOGIN = "InstallFirstLogin";

    // Fights, channels and movement. Times are seconds, SQ stands for a squared distance.

    static constexpr float GLOBAL_DELTA_T = 1; // how fast the timers of screens and actors run
    static constexpr float BATTLE_STATE_CHANNEL_MOVE_DELAY_T = 5;
    static constexpr float LIMIT_CHANNEL_CHNANGE_DELTAY_T = 60;
    static constexpr int32_t LIMIT_CHANNEL_DEVIDE_CONST = 5;
    static constexpr int32_t RECOMMAND_SERVER_USER_CNT = 1000;
    static constexpr float BATTLE_AUTO_COMBAT_DELAY = 0.5f;
    static constexpr float LJUMP_COOLTIME = 10;
    static constexpr float LIMIT_HOSIN_USE_DEFAULT_DELAY_T = 60;
    static constexpr float LIMIT_HOSIN_USE_3SIN_1DRAGON_DELAY_T = 45;
    static constexpr float LIMIT_HOSIN_USE_3SIN_2DRAGON_DELAY_T = 30;
    static constexpr float OBJ_SHADOW_DIST_TH_SQ = 400;
    static constexpr float MAX_DISTANCE_SHOW_ENABLE_REACH_SQ = 225;
    static constexpr float MAX_PICKING_MENU_LIMIT_DISTANCE = 50;
    static constexpr int32_t MAX_MONSTER_UIINFO_RENDER_CNT = 10;
    static constexpr int32_t MAX_BATTLE_HUD_CNT = 5; // of each pool of battle effects; twice that of numbers

    // Whom automatic fights may choose, one bit a tribe

    static constexpr int32_t TargetFilter_JeonPa = 1;
    static constexpr int32_t TargetFilter_SaPa = 2;
    static constexpr int32_t TargetFilter_MagyoPa = 4;
    static constexpr int32_t TargetFilter_Vagabond = 8;
    static constexpr int32_t TargetFilter_ALL = 0x7FFFFFFF;

    // Friends, parties and chat

    static constexpr int32_t LIMIT_FRIENDS_LIST = 30;
    static constexpr int32_t LIMIT_PARTY_LIST = 5;
    static constexpr int32_t ACTIVE_CONDITION_MINIMUM_PARTY_SKILL_MEMBER = 4;
    static constexpr float DISTANCE_PARTY_SKILLS_GROUND_EFFECT_WITH_POS = 1;
    static constexpr float DISTANCE_PARTY_SKILLS_GROUND_EFFECT_WITH_POS_SQ = 1;
    static constexpr int32_t MAX_CHAT_LENGTH = 50;

    // Guilds, from the first grade (DAN) over the second (HOE) to the last (MOON)

    static constexpr int32_t GUILD_DAN_MEMBERAMOUNT = 10;
    static constexpr int32_t GUILD_HOE_MEMBERAMOUNT = 30;
    static constexpr int32_t GUILD_MOON_MEMBERAMOUNT = 50;
    static constexpr int32_t GUILD_CREATE_LV = 51;
    static constexpr int32_t GUILD_CREATE_SILVER = 100000;
    static constexpr int32_t GUILD_TO_HOE_SCORE = 100;
    static constexpr int32_t GUILD_TO_HOE_SILVER = 1000000;
    static constexpr int32_t GUILD_TO_MOON_SCORE = 500;
    static constexpr int32_t GUILD_TO_MOON_SILVER = 3000000;
    static constexpr int32_t GUILD_WAR_MEMBER_LIMIT = 10; // members that a guild needs for war
    static constexpr int32_t GUILD_SEARCH_COUNT = 5;      // results a page

    // Raids and castles

    static constexpr int32_t RAID_MAX_PLAYER = 100;
    static constexpr float RAID_BOSS_BROTHER_SKILL_BOUNDS = 30;
    static inline const engine::Vec3 RAID_BOSS_MAP_CENTER_POS{7.8f, 0, 263.8f};
    static constexpr int32_t CASTLE_FIX_COST = 500;
    static constexpr int32_t SIEGE_COSTUME_APPEND_LIFT_VALUE = 500;
    // Where catapults and rams may be summoned: from x, from z, to x, to z.
    static constexpr std::array<float, 4> siegeCatapultPos{-118, -205, 118, -124};
    static constexpr std::array<float, 4> siegeRamPos0{-30, -150, 30, -130};
    static constexpr std::array<float, 4> siegeRamPos1{-79, 11, -61, 27};
    static constexpr std::array<float, 4> siegeRamPos2{61, 11, 79, 27};

    // Amounts

    static constexpr int32_t LIMIT_SILVER_AMOUNT = 2000000000;
    static constexpr int32_t LIMIT_ITEM_MAX_DUPLICATION_AMOUNT = 999;
    static constexpr int32_t LIMIT_ITEM_MINIMUM_DUPLICATION_AMOUNT = 1;
    static constexpr int32_t LIMIT_MAX_STAT_POTIONITEM_VALUE = 100;
    static constexpr int32_t PLUS_STAT_LIMIT_POINT = 5;

    // Upgrades. The sin grades are counted from 1.

    static constexpr int32_t SIN_1 = 1, SIN_2 = 2, SIN_3 = 3, SIN_4 = 4, SIN_5 = 5, SIN_6 = 6, SIN_7 = 7;
    static constexpr int32_t EHANCE_MULTIPLE_VALUE = 3; // what players see of an improve step: "+3"
    static constexpr int32_t MAX_LIMIT_IMPROVE = 70;
    static constexpr int32_t MAX_LIMIT_IMPROVE_3SIN_SET = 33;
    static constexpr int32_t MAX_LIMIT_IMPROVE_3SIN_T1_SET = 40;
    static constexpr int32_t MAX_LIMIT_40_IMPROVE_COSTUME = 40;
    static constexpr int32_t SUPER_IMPROVE_VALUE = 50;
    static constexpr int32_t SUPER_IMPROVE_VALUE_3_SET = 20;
    static constexpr int32_t SUPER_IMPROVE_3SIN_TWO_DRAGON_EFFECT = 30;
    static constexpr int32_t SUPER_IMPROVE_4SIN_TWO_DRAGON_EFFECT = 25;
    static constexpr int32_t JEWEL_EXTRACT_COST = 200;
    static constexpr int32_t JEWEL_MELT_COST = 100000;
    static constexpr int32_t MAX_MELT_JEWEL_AMOUNT = 8;
    static constexpr int32_t MELT_JEWEL_STEP_7 = 7;
    static constexpr int32_t SUPER_MELT_STEP_8 = 8;
    // How the names of the materials begin in which weapons glow.
    static constexpr const char* LOW_ENHANCE_EF_NAME = "Mat_weapon_Blue_";
    static constexpr const char* MEDIUM_ENHANCE_EF_NAME = "Mat_weapon_Purple_";
    static constexpr const char* HIGH_ENHANCE_EF_NAME = "Mat_weapon_Red_";
    static constexpr const char* MAX_ENHANCE_EF_NAME = "Mat_weapon_Red_";

    // Costumes: what an option gives a level once the costume is improved this far, and what further ones add

    static constexpr float MAX_IMPROVE_LIMIT_COSTUME_VALUE = 40;
    static constexpr float LIMIT_COSTUME_OPTION_ATK_POWER = 440;
    static constexpr float LIMIT_COSTUME_OPTION_DEF_POWER = 880;
    static constexpr float LIMIT_COSTUME_OPTION_HP_POWER = 880;
    static constexpr float LIMIT_COSTUME_OPTION_MP_POWER = 800;
    static constexpr float LIMIT_COSTUME_OPTION_ATK_SUCCESS_POWER = 750;
    static constexpr float LIMIT_COSTUME_OPTION_ATK_BLOCK_POWER = 750;
    static constexpr float LIMIT_COSTUME_OPTION_ELE_ATK_POWER = 500;
    static constexpr float LIMIT_COSTUME_OPTION_ELE_DEF_POWER = 500;
    static constexpr float COSTUME_OPTION_ADDITIONAL_HP_POWER = 132;
    static constexpr float COSTUME_OPTION_ADDITIONAL_ATK_POWER = 66;
    static constexpr float COSTUME_OPTION_ADDITIONAL_DEF_POWER = 132;
    static constexpr float COSTUME_OPTION_ADDITIONAL_ATK_SUCCESS_POWER = 113;
    static constexpr float COSTUME_OPTION_ADDITIONAL_ATK_BLOCK_POWER = 113;
    static constexpr float COSTUME_OPTION_ADDITIONAL_ELE_ATK_POWER = 75;
    static constexpr float COSTUME_OPTION_ADDITIONAL_ELE_DEF_POWER = 75;
    static constexpr float COSTUME_OPTION_ADDITIONAL_CRITICAL = 1;
    static constexpr float COSTUME_OPTION_ADDITIONAL_ADD_DEFENSE = 60;
    static constexpr float COSTUME_OPTION_ADDITIONAL_STUN_DEFENSE = 4;
    static constexpr float COSTUME_OPTION_ADDITIONAL_DAMAGE_INCRESE = 1.5f;
    static constexpr float COSTUME_OPTION_ADDITIONAL_DAMAGE_DECRESE = 1.5f;
    static constexpr float COSTUME_OPTION_ADDITIONAL_CRITICAL_DAMAGE_INCRESE = 1.5f;
    static constexpr float COSTUME_OPTION_ADDITIONAL_CRITICAL_DAMAGE_DECRESE = 1.5f;

    // Soul animals

    static constexpr int32_t SOUL_ANIMAL_HATCHING_SLOT_BUY_GOLD_COST = 500;
    static constexpr int32_t SOUL_ANIMAL_HATCHING_COST = 300;
    static constexpr int32_t SOUL_ANIMAL_MAX_HUNGRY = 100000; // fed to the full

    static constexpr bool IS_RELEASE_VER = false;

    // Widgets and scene objects (Widgets.cpp). Every screen fills its template with these: what a template does
    // not have is passed over without a word.

    static void SET_SPRITE(const Ref<Sprite>& sprite, std::string_view spriteName);
    static void SET_SPRITE(const Ref<Sprite>& sprite, const Ref<Atlas>& atlas, std::string_view spriteName);
    // Colours count in whole bytes, each to the nearest.
    static void SET_SPRITE_COLOR(const Ref<Sprite>& sprite, const Color& color);
    static void SET_LABEL(const Ref<Label>& label, std::string_view text, const Color& color = {}); // white
    static void SET_LABEL_FIXCOLOR(const Ref<Label>& label, std::string_view text);                 // keeps its colour
    static void SetSkillOptionData(const Ref<Label>& label, std::string_view text, bool isShow, const Color& color);
    static void SetSkillOptionData_FixColor(const Ref<Label>& label, std::string_view text, bool isShow,
                                            const Color& ignored);
    static void SET_ENABLE_BOXCOLLIDER(bool isEnable, const Ref<Component>& area);
    static void SET_ACTIVE_GAMEOBJECT(bool isActive, const Ref<SceneObject>& object);
    static void SET_ACTIVE_GAMEOBJECT(bool isActive, const Ref<Component>& onObject);

    /// Leaves a child alone that has a parent already; SceneObject::Attach takes any.
    static void AttachObj(const Ref<SceneObject>& child, const Ref<SceneObject>& parent);
    static void AttachObj(const Ref<SceneObject>& child, const Ref<SceneObject>& parent, const Vec3& position,
                          const Quat& rotation, const Vec3& scale);
    /// To a place in the world, at scale 1. An object that is there already does not turn either.
    static void SetPosObj(const Ref<SceneObject>& object, const Vec3& position, const Quat& rotation);
    /// The same, and takes it from its parent.
    static void SetTransformPosObj(const Ref<SceneObject>& object, const Vec3& position, const Quat& rotation);
    /// The object itself or the first below it; missing when there is none.
    static Ref<SceneObject> FindChildByName(std::string_view name, const Ref<SceneObject>& object);
    /// Where something in the world lies for the camera of the screens.
    static Vec3 Get2DUIPos(const Vec3& world);

    // Any text as the name of a stored setting, and back; what is no such name gives an empty text.
    static std::string EncodingPlayerPrefs_Hangeul(std::string_view hangeul);
    static std::string DecodingPlayerPrefs_Hangeul(std::string_view keyName);
    static std::string GetUIPath(E_SCENE_TYPE sceneType, std::string_view panelName);
    static std::string GetUIPath(std::string_view sceneName, std::string_view panelName);

    // The current character, character slots, how levels are shown (CurrentCharacter.cpp). Raw levels run on
    // through several tiers; players see the tier's name and a level that starts anew in each.

    /// The played character's record itself. A copy keeps its numbers and texts as they are now, but its arrays
    /// stay the live ones.
    static const G_AVATAR_INFO& GET_CURRENT_AVATAR();
    /// Plays the character in this slot, counted from 1, and remembers it for the account.
    static void SetCurrAvatarSlot(int32_t slotNumber);
    /// The slot that the account played last; 1 at first.
    static int32_t GetSavedAvatarSlot();
    /// False outside the play scene, as the next two.
    static bool IsCharacterAlive();
    /// Whether the own character rests or walks, so that it may change its equipment.
    static bool isCheckAnimationIdle();
    /// Whether a mail for the current character waits that has not run out.
    static bool HasMyMail();
    /// Whether the menu says that something is new: such a mail, or a shop not seen since the last update.
    static bool IS_ON_MENU_NEWMARK();
    static int32_t GetCharLv(int32_t currSelectSlotIndex);
    static int32_t GetObjectLv(int32_t lv);
    static std::string GetAvatarLevelDesc(int32_t lv);
    /// The part of the way to the next level, 0 to 1.
    static float GetCurrLevelUpExperiencePercent();
    /// Which of the tribes' level battles the current character may join; -1 for none.
    static int32_t Get_LevelCombatIndex();
    /// Why connecting failed: what GetLocateInfo_2 or Connect_2 gave, as a text.
    static std::string SetNetworkErrorMessage(int32_t resultIndex);

    // Times and dates (Times.cpp). The server sends moments as seconds since 1970 and days as yyyymmdd.

    /// How long until then; negative once it has passed.
    static engine::TimeSpan SetRemainTime(int32_t dateSecond);
    static engine::TimeSpan SetRemainTime_Local(engine::DateTime date);
    /// How long since then; negative while it lies ahead.
    static engine::TimeSpan Get_PastTime(int32_t dateSecond);
    static engine::TimeSpan Get_PastTime_Local(engine::DateTime date);
    /// How much of the time between two moments has passed: below 0 before it, above 1 behind it.
    static float GetTimeProcessPercent(int32_t startTime, int32_t FinishTime);
    static std::string Get_DateDataString(engine::TimeSpan dateTime);
    /// Hours and minutes of so many seconds.
    static std::string GetStrHourMinutebyRemainTime(int32_t remainTime);
    /// Whether a ticket bought on that day still runs, so that no other can be bought. It ends at local
    /// midnight; `ts` is the time left.
    static bool IsImPossibleToBuyGoldPremiumTicket(int32_t buyTime, int32_t addDay, engine::TimeSpan& ts);
    /// The first day of the calendar for a number that is no day.
    static engine::DateTime GetDayGoldAttendanceLastDay(int32_t buyDay);

    // Grades, colours, icons and marks of items (ItemLook.cpp)

    // The notice of items gained (ItemGain.cpp)

    // Equipment slots, and what the inventory holds (EquipmentSlots.cpp)

    // Using items: potions, skill books, restrictions, melting, pet models (ItemUse.cpp)

    // Kinds of costume options, combining costumes (Costumes.cpp)

    // Skills and their special levels (Skills.cpp)

    // Parties, their skills, buff counters (Parties.cpp)

    // Tribes, guilds and maps (TribesAndMaps.cpp)

    // Raid zones and places in them (RaidZones.cpp)

    // Battle fields (BattleFields.cpp)

    static bool IsBattleFieldZone();

    // Kinds and values of item abilities (ItemAbilities.cpp)

    // Names of item abilities (ItemAbilityNames.cpp)

    // Sin items, the state of sets, super power (SinItems.cpp)

    // The rows that describe an item's abilities (ItemAbilityRows.cpp)

    // The glow of enhanced weapons and wrists (EnhancementGlow.cpp)

    // Materials of upgrades, resetting improvements, recipes (UpgradeMaterials.cpp)

    // Sub-classes of items, whether sockets forbid a sale (ItemSubClasses.cpp)

    // Tribe zones, stone wars, tests of progress (TribeZones.cpp)

    // Prices and discounts of shops (ShopPrices.cpp)

    // Names of characters (CharacterNames.cpp)

    // Members of guilds, labels of names (GuildMembers.cpp)

    // Free slots, and looking up items (InventorySearch.cpp)

    // Kinds of items, how their levels are shown, sockets for jewels (ItemKinds.cpp)

    // Whether an item can be upgraded (UpgradeEligibility.cpp)

    /// Some costumes stay locked on extension servers until they have four options.
    static bool CheckLockByItemFactor(int32_t mIndex, const ITEM_FACTOR& itemFactor);

    // Which items are news for everybody (ItemNews.cpp)

    // The siege of a castle (CastleSiege.cpp)

    // Bidding for a castle (CastleBidding.cpp)

    // Riding animals, models of vehicles, equipment of soul animals (RidingAnimals.cpp)

    // When and where soul-animal dungeons open (SoulAnimalDungeon.cpp)

    // The target filter, summoned monsters (TargetFilter.cpp)

    // Texts of times, which costume shows, other small rules (SmallRules.cpp)

private:
    // The item numbers of soul-animal equipment, from improve 0 to 15

    static constexpr int32_t HELMET_BASE_INDEX = 3501, HELMET_MAX_INDEX = 3516;
    static constexpr int32_t SADDLE_BASE_INDEX = 3601, SADDLE_MAX_INDEX = 3616;
    static constexpr int32_t GLOVE_BASE_INDEX = 3701, GLOVE_MAX_INDEX = 3716;
};
