#pragma once

#include "engine/Engine.h"

#include <array>
#include <cstdint>
#include <optional>
#include <span>
#include <string>
#include <vector>

class EnemyActor;
class PlayerActor;
enum class E_BATTLE_FIELD_STATE : int32_t;
enum class E_STAT_TYPE : int32_t;
enum class SHOP_ITEM_TYPE : int32_t;
struct G_AVATAR_INFO;
struct G_OBJECT_FOR_AVATAR;
struct G_OBJECT_FOR_MONSTER;
struct ITEM_DATA;
struct ITEM_ENHANCED_INFO;
struct ITEM_FACTOR;
struct RECIPE_LIST_DATA;
struct SELECT_ITEM_DATA;
struct SHOP_GOLD_FACTOR;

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

    static constexpr Color NameColor_Jung{75 / 255.f, 136 / 255.f, 221 / 255.f};
    static constexpr Color NameColor_Sa{107 / 255.f, 76 / 255.f, 206 / 255.f};
    static constexpr Color NameColor_Ma{233 / 255.f, 138 / 255.f, 138 / 255.f};
    static constexpr Color NameColor_Vagabond{0, 0, 0};
    static constexpr Color NameOutlineColor{0, 0, 0};
    static constexpr Color NameOutlineVagabondColor{1, 1, 1};
    static constexpr Color levelColor{137 / 255.f, 1, 147 / 255.f};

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
    static inline const Vec3 RAID_BOSS_MAP_CENTER_POS{7.8f, 0, 263.8f};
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
    static TimeSpan SetRemainTime(int32_t dateSecond);
    static TimeSpan SetRemainTime_Local(DateTime date);
    /// How long since then; negative while it lies ahead.
    static TimeSpan Get_PastTime(int32_t dateSecond);
    static TimeSpan Get_PastTime_Local(DateTime date);
    /// How much of the time between two moments has passed: below 0 before it, above 1 behind it.
    static float GetTimeProcessPercent(int32_t startTime, int32_t FinishTime);
    static std::string Get_DateDataString(TimeSpan dateTime);
    /// Hours and minutes of so many seconds.
    static std::string GetStrHourMinutebyRemainTime(int32_t remainTime);
    /// Whether a ticket bought on that day still runs, so that no other can be bought. It ends at local
    /// midnight; `ts` is the time left.
    static bool IsImPossibleToBuyGoldPremiumTicket(int32_t buyTime, int32_t addDay, TimeSpan& ts);
    /// The first day of the calendar for a number that is no day.
    static DateTime GetDayGoldAttendanceLastDay(int32_t buyDay);

    // Grades, colours, icons and marks of items (ItemLook.cpp)

    /// The name of an icon, by its number.
    static std::string GET_ITEM_2DSPR_NAME(int32_t sprIndex);
    /// 1 to 4; 0 for an unknown item. A costume's own grade follows from how many options it has: 1, 3 or 4.
    static int32_t GetItemGrade(int32_t itemIndex);
    static int32_t GetItemGrade(const ITEM_FACTOR& item);
    static std::string GetItemGradeBGName(int32_t itemIndex); // the frame of its slot
    static std::string GetItemGradeLocalMessage(int32_t itemIndex);
    static std::string GetItemGradeLocalMessage(const ITEM_FACTOR& item);
    static std::string GetItemTypeLocalMessage(int32_t itemIndex);
    static Color GetItemGradeColor(int32_t itemIndex);
    /// What shops and slots use. The smoke behind the item takes the colour, and shows for high grades only.
    static Color GetShopItemGradeColor_New(int32_t itemIndex, const Ref<Sprite>& sp_smoke);
    static Color GetShopItemGradeColor_ForCostume(int32_t grade, const Ref<Sprite>& sp_smoke);
    /// A tag that colours the text after it.
    static std::string GetItemGradeColor_Hex(int32_t itemIndex);

    /// Whether a cap has had its look changed.
    static bool IsChangedCapItem(const ITEM_FACTOR& item);
    static void SetActiveItemMarkIcon(const Ref<Sprite>& iconSprite, const ITEM_FACTOR& item);
    static void SetActiveItemMarkIcon(const Ref<Sprite>& iconSprite, bool isActive, ITEM_MARK itemMark);
    static void SetCostumeGradeBgSpr(const Ref<Sprite>& spr, const ITEM_FACTOR& itemdata);
    static void SetCostumeGradeBgSpr(const Ref<Sprite>& spr, int32_t costumeGrade);
    static void SetCostumeGradeLabel(const Ref<Label>& label, const ITEM_FACTOR& itemdata);
    /// Here the smoke shows for every grade.
    static void SetCostumeGradeSmokeBgColor(const Ref<Sprite>& spr, const ITEM_FACTOR& itemdata);

    // What an enhanced weapon glows in; missing below the first step
    static Ref<Material> WeaponEnhanceMaterial(int32_t improve);
    static Ref<Material> WeaponEnhanceMaterial_New(int32_t improve);
    static Ref<Material> WeaponSpiritMaterial(int32_t improve);
    static Ref<Material> WeaponSpiritMaterial_New(int32_t improve);

    // The notice of items gained (ItemGain.cpp)

    /// What the player reads when he gains an item; nothing for kinds that he cannot gain so.
    static std::string GetItemMsg(const ITEM_FACTOR& item, int32_t count);

    // Equipment slots, and what the inventory holds (EquipmentSlots.cpp)

    /// Where an item is worn by the current character; -1 when it cannot be. An earring or a decoration takes the
    /// place of one of its own step, else an empty place, else the first.
    static int32_t GetItemEquipmentSlotIndex(int32_t itemIndex);
    static int32_t GetEarring2SlotIndex(int32_t itemIndex);
    /// The second number is the first slot behind the holder, the third the same within mEquipInfo_2.
    static int32_t GetEquip2SlotIndex(int32_t itemIndex, int32_t equipSlotDefalutIndex, int32_t startIndex);
    /// The slot of a decoration, by its place in mEquipInfo_2.
    static int32_t GetInnerEquipmentSlotIndex(int32_t equipInfo_2_Index);
    static ITEM_FACTOR GetEquipItemFactor(const G_AVATAR_INFO& avata, int32_t equipSlotIndex);
    static ITEM_FACTOR GetEquipItemFactor(int32_t equipSlotIndex);
    /// Whether that inventory slot holds the item; slot 0 asks for any that is open.
    static bool IsContainInventoryInfo(int32_t itemIndex, int32_t invenIndex);
    /// Over all slots, locked ones included.
    static int32_t GetOccupiedInventorySize();
    static void ForceToEmptyItem(int32_t itemInfoSlotIndex);
    static bool IsWristType(int32_t typeNum);

    /// Whether it is a soul animal's helmet, saddle or gloves.
    static bool IsValidSoulAnimalEquip(int32_t itemIndex);

    // Using items: potions, skill books, restrictions, melting, pet models (ItemUse.cpp)

    static bool IsCurrSelectItemIsStatPotion(int32_t itemIndex);
    // Each kind of potion that raises a stat for good can be drunk a limited number of times.
    static int32_t GetStatPotion(int32_t itemIndex); // how many the current character has drunk of its kind
    static bool IsPossibleToUseStatPotion(int32_t itemIndex);
    static bool IsCurrSelectItemSkillBook(int32_t itemIndex);
    static bool IsSkillBookTribeMatch(int32_t itemIndex);
    /// Whether the current character has the points to learn what the book teaches.
    static bool IsPossibleToUseSkillBook(int32_t itemIndex);
    /// True when the current character may NOT use the item: its slot is marked then.
    static bool IsAvailableItem(int32_t ItemIndex);

    static bool IsPossibleMelt(int32_t itemIndex, int32_t currMelt);
    /// What remains of a melt when the item turns into this one.
    static int32_t Get_MeltLimit(int32_t resultItemIndex, int32_t currMelt);

    static std::string GetMystic3dDataPath(int32_t pet3DIndex, int32_t modelIndex);
    /// Which model a pet shows, 1 to 6, when it has grown so many percent.
    static int32_t GetMysticModelName(const ITEM_FACTOR& petData, double petExpreience);
    static bool CHECK_CAN_PET_JEWEL_INSTALL(int32_t itemIndex);

    // Kinds of costume options, combining costumes (Costumes.cpp)

    // A costume has up to four groups of options, each with a bit of its own: 1, 2, 4, 8. A few costumes have 16.

    static bool CostumeHasType(int32_t checkType, const ITEM_FACTOR& item);
    static int32_t GetCostumeType(const ITEM_FACTOR& item); // all its groups
    static bool IsCombineCostume(const ITEM_FACTOR& item);  // it has more than one
    static bool IsRegisteredCostumeCombineSameTime(const ITEM_FACTOR& mainItem, const ITEM_FACTOR& materialItem);
    static int32_t CostumeCombineViewSortingOrder(const ITEM_FACTOR& item);
    /// What the main costume becomes when it takes over the groups of the other.
    static ITEM_FACTOR CostumeCombineSampleResult(const ITEM_FACTOR& main, const ITEM_FACTOR& sub);
    /// The last nine digits of a field that holds options.
    static std::string CostumeValueSplitScope(int32_t value);
    /// The main digits, some of them replaced by the others.
    static int32_t CombineCostumeValue(std::string mainScope, const std::string& subScope, int32_t swapStartIndex,
                                       int32_t swapLength);
    static int32_t COSTUME_COMBINE_COST();

    // Skills and their special levels (Skills.cpp)

    // Of the current character

    static int32_t GetCurrSkillLv(int32_t skillIndex);     // -1 when it has not learned it
    static bool IsContainNetSkillInfo(int32_t skillIndex); // 0 asks for room to learn another
    static bool HasSkill(int32_t skillIndex);
    /// Whether equipment grants it.
    static bool Check_EquipmentSkill(int32_t skillIndex) { return skillIndex >= 143 && skillIndex <= 145; }
    /// Whether it lies on a hot key of the weapon in hand.
    static bool IsContainHotkeySkillInfo(int32_t skillIndex);
    static bool IsPossibleToReservationHotSKill(int32_t skillIndex);
    static bool IsCurrSkillTypeAttack(int32_t skillIDX);
    /// What the skill table's conditions are compared with: type 0 asks for the tribe, any other for tribe and weapon.
    static int32_t FindCurrCharacterSkillTribeCondition(int32_t type, int32_t skillDatasIndex);
    static std::string GET_SKILL_2DSPR_NAME(int32_t sprIndex);
    static std::string GET_BUFF_SKILL_2DSPR_NAME(int32_t sprIndex, int32_t buffIndex);
    /// The same skill of the second tribe.
    static int32_t SkillChangeIndex(int32_t index);

    // Jewels in weapons raise special skills. Each has an option, 1 to 28, that belongs to one skill of one weapon.

    static int32_t GetSpecialSkillIndex(int32_t specialOptionIndex);
    static bool IsCorrectSkillInWeapon(const ITEM_DATA& weapon, int32_t specialOptionIndex);
    /// The socket of the weapon that may hold the skill's jewel, and the jewel in it; 0 for none.
    static int32_t GetSpecialSkillWeaponJewelSlot(int32_t skillIndex);
    static int32_t GetSpecialSkillJewelIndex(int32_t findSkillIndex);
    static int32_t GetPetJewelSkillLevel(int32_t skillIndex, const Array<int32_t>& socketInfo);
    /// The levels that all equipment and jewels add to a skill.
    static int32_t GetSpecialSkillLevel(int32_t checkSkillIndex);
    static std::string GetSpecialOptionText(int32_t currentJewelIndex);

    // Parties, their skills, buff counters (Parties.cpp)

    static bool HasParty();
    /// Whether the current character has learned this party skill; 0 asks for any.
    static bool HasPartySkill(int32_t currPartySkillIndex);
    static bool IsEnoughMemberForPartySkillActive();
    /// Whether each member could stand at his place around the own character.
    static bool IsPossibleToUsePartySkill(int32_t currActiveSkillIndex);
    /// Whether the own character and all those places keep away from portals.
    static bool CheckDistanceWithPortal(int32_t currActiveSkillIndex);
    /// How many boosts and war rewards the current character enjoys.
    static int32_t HasEtcBuffCount();
    static bool HasMonsterStoneBuff();
    static bool HasWarStoneBuff();

    // Tribes, guilds and maps (TribesAndMaps.cpp)

    static const char* Get_TribeSpriteName(int32_t tribe);
    static const char* Get_TribeAmblemSpriteName(int32_t tribe);
    static const char* Get_TribeFlagSpriteName(int32_t tribe);
    static std::string Get_GuildIconSpriteName(int32_t markSort);
    /// Three decimal digits each for red, green and blue.
    static Color Get_GuildColor(int32_t colorData);
    static int32_t Get_GuildMemberMaxAmount(int32_t grade);
    static std::string Get_GuildGradeName(int32_t grade);
    /// The tribe that a zone belongs to; 5 for those that all share, 0 for none.
    static int32_t TribeByZoneNumber(int32_t zoneNum);
    static bool IsTribeMap(int32_t tribe, int32_t mapIndex);
    /// The tribe whose high dungeon the zone is; -1 for none.
    static int32_t GetTribeDungeonPortalbyZoneNumber(int32_t nZoneNumber);
    static int32_t GetHomeTownZoneNumber(int32_t mTribe);
    static int32_t GetHomeTownZoneNumber(); // of the current character
    static std::string FindMapName(int32_t zoneNumber);

    // Raid zones and places in them (RaidZones.cpp)

    static bool IsRaidZone(int32_t zoneIndex);
    static bool IsBrotherHoodRaidZone(int32_t zoneIndex);
    static bool IsLowLevelRaidZone(int32_t zoneIndex);
    static bool IsMiddleLevelRaidZone(int32_t zoneIndex);
    static bool IsHighLevelRaidZone(int32_t zoneIndex) { return zoneIndex == 76; }
    static bool Is6thRaidZone(int32_t zoneIndex) { return zoneIndex == 181; }
    static bool IsFieldRaidBossZone(int32_t zoneIndex) { return zoneIndex == 22 || zoneIndex == 44; }
    static bool IsEnterRaidZone(int32_t zoneIndex);
    static bool IsLowLevelRaidBoss(int32_t mobIndex) { return mobIndex == 601 || mobIndex == 602; }
    static bool IsFieldRaidMonster(int32_t _nIndex);
    static bool IsXmasRaidMonster(int32_t _nIndex) { return _nIndex >= 716 && _nIndex <= 721; }

    // Tribes enter their raids in steps 0 to 3. -1 stands for no zone and no step.
    static int32_t GetZoneIndexDungeonEnterRaid(int32_t nTribe, int32_t nRaidstep); // from which one enters
    static int32_t GetZoneIndexRaid(int32_t nTribe, int32_t nRaidstep);             // in which it takes place
    static bool IsZoneIndexDungeonEnterRaid(int32_t nTribe, int32_t nRaidstep, int32_t nCurrentZone);
    static bool IsZoneIndexRaid(int32_t nTribe, int32_t nRaidstep, int32_t nRaidTribe, int32_t nCurrentZone);
    static int32_t GetRaidStep_PossibleEnter();
    /// Whether the current character stands where it can enter its raid now.
    static bool IsPossibleRaidEnter_RaidState();
    /// Where the button to the open raid leads, and whether it shows.
    static int32_t GetZoneIndexRaidEnterDungeonIcon();
    static bool IsGapRaidEnterIcon();
    /// The damage that gives a right to bid for what the raid's boss leaves.
    static int32_t GetRaidAuctionProceedStandardDmg(int32_t raidStep);
    static int32_t GetRaidMinLevel(int32_t zoneIndex);
    static int32_t GetRaidMaxLevel(int32_t zoneIndex);

    // The area in which a boss stands; -1 for none
    static int32_t GetFieldRaidArea(Vec3 bossPosition);
    static int32_t GetFieldRaidArea(Vec3 bossPosition, std::span<const Vec3> points);
    static int32_t GetXmasRaidArea(Vec3 bossPosition);
    static bool IsInside(Vec2 target, std::span<const Vec2, 4> rectAngle);
    /// Whether the target lies in front of the monster, so far ahead and so far to each side.
    static bool IsInsideMonsterRectangle(float fTargetX, float fTargetZ, float fMonsterX, float fMonsterZ, float fFront,
                                         float mDirectionRadius, float mSideRadius);

    // Battle fields (BattleFields.cpp)

    static bool IsBattleFieldZone();
    static bool IsBattleFieldPartyMode();
    static bool IsOpenBattleField();
    /// Whether the current character's level admits it.
    static bool EntryBattleFieldMinLevel();
    static bool IsActiveBattleFieldEntorButton();
    static E_BATTLE_FIELD_STATE GetBattleFieldState();
    static void MoveZoneBattleField();
    static bool IsPartyMember(const std::string& nickName);
    static bool IsPartyChatMember(const std::string& nickName); // and has not left
    static int32_t BattleFieldWinnerPoint(const std::string& userName);
    /// Announces that entry ends in so many minutes.
    static void BattleFieldRemainBroadcastMessage(int32_t mintTime);
    static bool BattleFieledNotUseLifePotion();
    static bool IsServerIntegrationField(int32_t zoneIndex) { return zoneIndex >= 191 && zoneIndex <= 193; }

    // Kinds and values of item abilities (ItemAbilities.cpp)

    // What an item can do is shown in rows, one for each kind of ability. These list the kinds in the rows' order;
    // sockets may be missing.

    using Abilities = std::vector<E_STAT_TYPE>;
    static void FindValidAbilitiesIndex(Abilities& abilities, int32_t currItemIndex, int32_t improve,
                                        bool showSin3Oprion, int32_t mSocket4);
    /// With those of its jewels, and of one that could be added; 0 for none.
    static void FindValidAbilitiesIndex_WithJewel(Abilities& abilities, const ITEM_FACTOR& itemFactor,
                                                  int32_t addJewelId);
    static void FindValidAbilitiesIndexForPet(Abilities& abilities, const ITEM_FACTOR& itemInfo,
                                              const Array<int32_t>& jewelSocketInfo);
    /// Adds what a pet's jewel has in its own sockets.
    static void FindValidAddAbilitiesIndex_withPetJewel(Abilities& abilities, int32_t currItemIndex,
                                                        const Array<int32_t>& mSocket);
    /// The one kind that a jewel raises.
    static E_STAT_TYPE GetFindJewelStat(int32_t jewelIndex);
    // -1 for kinds that have no value there
    static int32_t FindValidAbilitiesValue(E_STAT_TYPE type, int32_t currItemIndex, const Array<int32_t>& mSockets);
    static float FindValidAbilitiesValue_Jewel(E_STAT_TYPE type, int32_t currItemIndex);
    /// How many of its sockets take jewels.
    static int32_t GET_JEWEL_INSTALL_LIMIT(int32_t itemIndex);
    /// Whether it is a cap that has its stats in its sockets.
    static bool Check_StatHaveCap(const ITEM_FACTOR& iteminfo);

    // Names of item abilities (ItemAbilityNames.cpp)

    /// Of the next tier of a third-step item, the name tells all.
    static std::string FindValidAbilitiesName(E_STAT_TYPE type, int32_t itemIndex, int32_t improve, int32_t labelIndex,
                                              const Array<int32_t>& mSocket);

    // Sin items, the state of sets, super power (SinItems.cpp)

    static bool Check_3SinItem(const ITEM_FACTOR& item);
    static bool Check_4SinItem(const ITEM_FACTOR& item); // of the steps 4 to 6
    static bool Check_7SinItem(const ITEM_FACTOR& item);
    static bool IsWeaponCostumeEquipment(int32_t itemIndex);
    /// The super level of one item, 0 to 5.
    static int32_t Get_SuperSinItem(const ITEM_FACTOR& itemInfo);
    /// What six sin items worn together make: 0 nothing, 1 to 5 a super power.
    static int32_t Get_SinSetState(const Array<ITEM_FACTOR>& items);
    static int32_t Get_SinSetState(const G_AVATAR_INFO& tG_AVATAR_INFO);
    static int32_t Get_ActiveSuperPowerIndex(const Array<ITEM_FACTOR>& items);
    static int32_t Get_ActiveSuperPowerIndex(); // of the current character
    /// Whether the weapon glows with it.
    static bool IsActiveSuperPower(const Array<ITEM_FACTOR>& equipInfo);
    /// The dragons that the higher powers bring, 0 to 2.
    static int32_t GetDragonCount(const G_OBJECT_FOR_AVATAR& avatarInfo);
    /// A new effect for the character's body; missing without a power, and on a mount.
    static Ref<SceneObject> LoadSuperPowerBodyEffect(const Array<ITEM_FACTOR>& itemInfos, int32_t tribe, bool isRiding);

    /// A sin item's grade, which is its step; 0 for any other item.
    static int32_t Get_SinLevelState(int32_t itemIndex);

    // The rows that describe an item's abilities (ItemAbilityRows.cpp)

    /// The value of row i, with what improving, smelting and, if asked for, jewels add: "100(+20)". Kinds that only
    /// jewels have are added to the list. A jewel that could be fitted counts, too; -1 for none.
    static std::string GetItemOption(const ITEM_FACTOR& itemFactor, Abilities& validAbilitiesIndex, int32_t i,
                                     bool showJewelStat, int32_t addJewelID);
    // What a sin item gains: one of step 3 by its tiers, one of the later steps by improving and by smelting
    static int32_t Get_3SinItemFixedAndImproveValue(E_STAT_TYPE findKey, const ITEM_FACTOR& itemfactor);
    static int32_t Get_4SinItemImprovedValue(E_STAT_TYPE findKey, const ITEM_FACTOR& itemfactor);
    static int32_t Get_4SinItemMeltValue(E_STAT_TYPE findKey, const ITEM_FACTOR& itemfactor);

    // The glow of enhanced weapons and wrists (EnhancementGlow.cpp)

    /// The effect of a weapon improved so far; -1 for none.
    static int32_t GetImproveEffectIndex(int32_t improve, int32_t weaponId, bool isSet);
    // 0 for items that have none
    static int32_t GetRightWristEffectNumber(int32_t itemIndex);
    static int32_t GetLeftWristEffectNumber(int32_t itemIndex);
    static bool IsWristItemMaxEnhanceCount(int32_t enhanceCount) { return enhanceCount == 10; }
    static Ref<SceneObject> LoadWristEffect(bool isR, int32_t tribe, int32_t vagabond, int32_t gender,
                                            int32_t effectNumber);

    // Materials of upgrades, resetting improvements, recipes (UpgradeMaterials.cpp)

    /// Whether it may be used up as a second item of its kind.
    static bool IsSelectAvailableEqualItem(const ITEM_FACTOR& item);
    static bool Get_DownGradePosibleIndex(int32_t itemTableID);
    /// Whether any slot holds one of the items, locked slots included.
    static bool Check_HaveItem(std::span<const int32_t> itemIndexs);
    static bool Check_HaveDownGradeItem();
    static bool Check_HaveImproveResetItem();
    static int32_t Get_ImproveResetTime(const ITEM_FACTOR& item);
    static bool Check_Is3Recipe(int32_t itemIndex);
    static int32_t GetRecipeResourceCount(int32_t itemIndex);
    static std::vector<RECIPE_LIST_DATA> GET_RECIPE_LIST_DATA(int32_t recipeIndex);

    /// Seconds until the server's time reaches this one; negative once it has passed.
    static int32_t Get_RemainTime(int32_t totalLeftTime);

    // Sub-classes of items, whether sockets forbid a sale (ItemSubClasses.cpp)

    // Four groups each, from 0. Of icons, row 0 has the atlases and row 1 the sprites.

    static Array<std::string> GetConsumeSubClassType(int32_t secondType);
    static Array<std::string> GetConsumeItemSprName(int32_t secondType);
    static Array<std::string> GetETCSubClassType(int32_t secondType);
    static Array<std::string> GetETCItemSpriteName(int32_t secondType);
    /// Whether it may be sold on the market or traded: no jewel in it is bound.
    static bool Check_CanRegistItem(const ITEM_FACTOR& item);
    /// Whether its sockets hold something other than jewels.
    static bool CheckSoketOtherUse(const ITEM_FACTOR& item);

    // Tribe zones, stone wars, tests of progress (TribeZones.cpp)

    static int32_t GetMyTribe(); // created in
    static bool CheckInEnemyTribeLowLevelZone(int32_t zoneNum);
    static bool CheckInEnemyTribeLowLevelDungeon(int32_t zoneNum);
    // The names come in the tribe's colour when haveBaseColor is set.
    static std::string GetTribeName(int32_t tribeNum, bool haveBaseColor);
    static std::string GetTransferMonsterStoneZoneName(int32_t tribeNum, bool haveBaseColor);
    static std::string GetTransferWarStoneZoneName(int32_t tribeNum, bool haveBaseColor);
    // How long the wars' rewards still run, in seconds
    static int32_t GetMonsterStoneBuffRemainTime();
    static int32_t GetWarStoneBuffRemainTime();
    static int32_t GetGMTByCountry() { return 8; }
    /// What the stones take off the prices of shops: -0.05 for 5 of 100.
    static float GetStoneBuffDisCountPer();
    static bool IsStoneWarZone();
    // Whether a fallen character may have itself revived by an expert
    static bool CheckExpertReviveInMonsterStoneWar();
    static bool CheckExpertReviveInTribeStoneWar();
    static bool IsEnemyLowLevelZoneInTribeStoneWar();
    static bool IsEnemyHighLevelZoneInMonsterStoneWar();
    static bool IsStoneWarAvailableAfter10Seconds() { return true; }
    static int32_t GetWarDamagePoint();
    static bool IsLastQuestComplete(int32_t reQuestLevel); // and the character is above this level

    // Prices and discounts of shops (ShopPrices.cpp)

    // What the player pays. A cost type of 1 is real money, which nothing makes cheaper.
    static int32_t GetDisCountGoldShopItemPrice(int32_t shoptype, int32_t price, int32_t costType,
                                                int32_t discountRate);
    static int32_t GetDisCountGoldShopItemPrice(const SHOP_GOLD_FACTOR& shopfactor);
    static int32_t GetDisCountGuerillaItemPrice(int32_t price, int32_t costType, int32_t discountRate);
    // How such a price is written. It is not reduced again.
    static std::string GetDisCountGoldShopItemPriceName(int32_t shoptype, int32_t price, SHOP_ITEM_TYPE type);
    static std::string GetDisCountGoldShopItemPriceName(int32_t shoptype, int32_t price, int32_t costType);
    static std::string GetDisCountGuerillaItemPriceName(int32_t price, int32_t type, int32_t discountRate);
    /// Whether the shops leave the product out.
    static bool CheckProductAddSkip(int32_t shopIndex);

    // Names of characters (CharacterNames.cpp)

    /// 0 too short, 1 too long, 2 right. Korean letters count twice, as they do on the server.
    static int32_t GetNameLength(const std::string& nickName);
    static bool CheckContainHangul(const std::string& id);  // or letters of other scripts without capitals
    static bool CheckSpecialText(const std::string& txt);   // a character that no name may have
    static bool CheckOnlyEngNum(const std::string& letter); // at least one English letter or digit
    /// The text that says why no character can have this name; 0 when one can.
    static int32_t FaultOfName(const std::string& name);
    // Both tell the player why not.
    static bool CheckNickName(const std::string& checkName);
    static bool CheckCanRename();

    // Members of guilds, labels of names (GuildMembers.cpp)

    /// What the current character may do for its guild: 0 edit the notice, 1 decide on who joins, 2 act on
    /// members, 3 enlarge the guild, 4 its shop, 5 give titles, 6 declare war, 7 surrender.
    static bool HasGuildMemberPower(int32_t index);
    static bool Check_IsGuildMaster(const std::string& avatarName);
    static bool Check_IsGuildMaster(); // the current character
    /// Whether the time has come at which another member becomes master.
    static bool GuildDeclereAvailable();
    static std::string GetLogoutTimeStr(bool isConnect, int32_t logoutTime);
    // The colour is a whole tag.
    static std::string GetName(const std::string& nameHexColor, const std::string& avatarName);
    static std::string GetTitle(const std::string& nameHexColor, const std::string& guildName,
                                const std::string& callName);

    // Free slots, and looking up items (InventorySearch.cpp)

    // Of the current character. Only open slots count, unless it says otherwise; slots are -1 when there is none.

    static int32_t Get_InventoryInfoSlotIndex(int32_t itemIndex);
    /// For items that serve the same purpose: one that belongs to a quest first, else the smallest stack.
    static int32_t Get_InventoryInfoSlotIndex(std::span<const int32_t> serchItemsIndex);
    static bool Check_HaveItem(int32_t ItemIndex); // in any slot, as the next two
    static std::optional<ITEM_FACTOR> Get_Item(int32_t itemIndexs);
    static std::vector<SELECT_ITEM_DATA> Get_SelectItemDataList(std::span<const int32_t> itemIndexArray);
    /// An empty record for a slot that does not exist.
    static ITEM_FACTOR GET_SELECT_ITEM_FACTOR(int32_t slotIndex, bool isEquip);
    static ITEM_FACTOR GET_SELECT_ITEM_FACTOR(const SELECT_ITEM_DATA& itemData);

    static int32_t Get_inventoryItemTotalAmount(int32_t itemIndex);
    static int32_t Get_inventoryItemTotalAmount(std::span<const int32_t> itemIndexs);
    /// Those improved and smelted at least so far; materials must have empty sockets.
    static int32_t Get_inventoryItemTotalAmount(int32_t itemIndex, int32_t nImporve, int32_t melt, bool bIsMaterial);
    static int32_t GetCurrInventoryCount();
    static bool Check_HaveSilverCoin(int32_t cost);
    static bool Check_HaveCash(int32_t cost);

    /// Whether several of it share a slot.
    static bool isDuplication(int32_t itemIndex);
    static int32_t GetEmptyInventoryIndex();
    static int32_t GetEmptyInventoryIndex_StackItem(int32_t itemIndex, int32_t amount);
    /// Where so many new ones would go.
    static int32_t Get_InventoryEmptySlotIndex(int32_t ItemIndex, int32_t BuyItemAmount);
    static bool CanStackItemInventory(int32_t itemIndex);
    static bool CheckEmptyInventorySlot(int32_t needCount);
    static int32_t FindEmptyInventorySlotIndex(int32_t startIndex); // locked slots included
    /// The one nearest to a slot, which does not count itself.
    static int32_t FindNearestInventorySlotIndex(int32_t point, int32_t target);

    /// Whether a slot that is open holds it.
    static bool Check_HaveItemInInventory(int32_t itemIndex);

    // Kinds of items, how their levels are shown, sockets for jewels (ItemKinds.cpp)

    static bool Check_IsEquipmentItem(int32_t itemIndex); // by how it is worn
    static bool CHECK_IS_EQUIP_ITEM(int32_t itemIndex);   // by its type, costumes and earrings too
    static bool CHECK_IS_DECO1_ITEM(int32_t itemIndex);
    static bool Check_EventCostume(int32_t costumeItemIndex);
    static bool IsWristTypeWithItemIndex(int32_t itemIndex);
    static bool IsAllProtectorEquipment(int32_t itemIndex);
    static bool IsProtectorMainEquipment(int32_t itemIndex);  // which hold
    static bool IsProtectorAddonEquipment(int32_t itemIndex); // these
    static bool Check_Jewel(int32_t itemIndex);
    static bool Check_JewelType(int32_t itemType2);
    static bool Check_MeltStoneType(int32_t itemID);
    static bool Check_EnhanceStoneType(int32_t stonIndex, int32_t stoneType); // 0 to 3
    static bool EnableCompose(int32_t itemIndex);
    static bool Check_IsPosition(int32_t type); // a kind of potion
    static bool HaveEffectMask(int32_t mMaskIndex);
    static bool IsBulletBox(int32_t index);

    static int32_t GET_WEAPON_TYPE(int32_t itemIndex);     // 1 to 3
    static int32_t GET_EQUIPMENT_TRIBE(int32_t itemIndex); // 1 for everybody, else the tribe plus 1
    static std::string GET_LEVEL_STRING(int32_t level);
    static std::string GET_ITEM_REQUIRE_LEVEL(int32_t itemIndex);
    static std::string Get_AbiltyName(int32_t index);

    static bool CHECK_CAN_JEWEL_INSTALL(int32_t itemIndex, bool enabledAnimal);
    static bool CHECK_CAN_JEWEL_INSTALL_BY_ITEM_INDEX(int32_t itemindex);
    /// The type of jewel that each socket takes; -1 for none.
    static const std::vector<int32_t>& GET_REQUIRE_JEWEL_TYPE(int32_t itemIndex);
    static std::vector<int32_t> GET_REQUIRE_JEWEL_COLOR(int32_t itemIndex);
    static void SET_JEWEL_SLOT_SPRITE(const Ref<Sprite>& slotSpr, int32_t slotIndex, int32_t itemIndex);

    // Whether an item can be upgraded (UpgradeEligibility.cpp)

    static bool Check_CanCapUpgradeItem(const ITEM_FACTOR& iteminfo);
    /// What the changed look of a cap adds.
    static int32_t GetCapAbility(const ITEM_FACTOR& item, E_STAT_TYPE stat);
    static int32_t GetCapSocketStat(const ITEM_FACTOR& item, int32_t index); // the same of one socket
    static bool Check_CanPetJewelUpgradeItem(const ITEM_FACTOR& itemInfo);
    static bool Check_CanPetJewelEquipableItem(int32_t itemIndex);
    static int32_t Get_RequireDragonBall(const ITEM_FACTOR& itemFactor);
    static bool Check_CanSinUpgradeItem(const ITEM_FACTOR& iteminfo);
    static bool Check_CanTranscendenceItem(const ITEM_FACTOR& iteminfo, int32_t stoneIndex);
    static bool EnableEnhance(int32_t itemIndex);
    /// Of an item's recipes the first has the type (3 when there is none), the last the data.
    static int32_t GetItemEnhancedType(int32_t itemIndex);
    static const ITEM_ENHANCED_INFO& GetItemEnhancedData(int32_t itemIndex);

    /// Some costumes stay locked on extension servers until they have four options.
    static bool CheckLockByItemFactor(int32_t mIndex, const ITEM_FACTOR& itemFactor);

    // Which items are news for everybody (ItemNews.cpp)

    /// Asks the server to tell everybody of an item gained (2) or made (3), if it is worth it.
    static void Check_T_NEWS(int32_t type, const ITEM_FACTOR& tItemFactor);
    /// Whether what this item gave, when used, is told at once.
    static bool Check_InstantBroadCast(int32_t prevItemIndex);
    static bool CheckOneGacha(int32_t itemindex);
    // After the use of PREV_USE_ITEM_INDEX
    static bool CheckInstantNewsItem();
    static bool CheckShowItemUseLabel();

    // The siege of a castle (CastleSiege.cpp)

    // State and place

    static bool Check_SiegeZone();
    static int32_t Get_SiegeWarState();
    static bool Check_StartSiegeCastle();
    static bool Check_SiegeAttackEnter();
    static bool Check_SiegeAttack();
    static bool Check_ShowHP(const EnemyActor& actor); // sieges hide how much life monsters have left
    static bool Check_InSiegeCastle(float x, float y, float z);
    static bool Check_InPrison();
    /// Whether the own character stands within these bounds: from x, from z, to x, to z.
    static bool Check_SiegeInRange(std::span<const float> points);
    static bool Check_SiegeSummonCatapult();
    static bool Check_SiegeSummonRam();
    static bool Check_SiegePrisonNPC(int32_t npcIndex);

    // Who holds and who attacks the castle of a zone, by default of the current one. "Related" counts the own
    // guild's first ally too.

    static bool Check_SiegeDefenseEmpty(int32_t zoneNumber); // nobody holds it
    static bool Check_SiegeMasterGuild(int32_t zoneNumber);
    static bool Check_SiegeMasterGuild(int32_t zoneNumber, const std::string& guildName);
    static bool Check_SiegeAttackGuild(int32_t zoneNumber);
    static bool Check_SiegeAttackGuild(int32_t zoneNumber, const std::string& guildName);
    static bool Check_SiegeDefenseRelatedGuild(int32_t zoneNumber);
    static bool Check_SiegeAttackRelatedGuild(int32_t zoneNumber);
    static bool Check_SiegeDefenseMaster(int32_t zoneNumber); // and the own character is the guild's master
    static bool Check_SiegeAttackMaster(int32_t zoneNumber);
    static bool Check_SiegeDefenseEmpty();
    static bool Check_SiegeMasterGuild();
    static bool Check_SiegeMasterGuild(const std::string& guildName);
    static bool Check_SiegeAttackGuild();
    static bool Check_SiegeAttackGuild(const std::string& guildName);
    static bool Check_SiegeDefenseRelatedGuild();
    static bool Check_SiegeAttackRelatedGuild();
    static bool Check_SiegeDefenseMaster();
    static bool Check_SiegeAttackMaster();
    /// Whether the own guild or its ally holds or attacks any castle.
    static bool SiegeGuildIsMyGuild();

    /// Which side another player is on: 1 to 3 defend, 4 to 6 attack. The first of each leads a guild, the second
    /// belongs to the guild that the castle is about, the third helps it.
    static int32_t Get_OtherAvatarSiegeRelated(const G_OBJECT_FOR_AVATAR& avatar);
    static int32_t Get_OtherAvatarSiegeRelated(const G_OBJECT_FOR_AVATAR& avatar, int32_t zoneNumber);
    static const char* Get_SiegeHUD_BG(int32_t role);
    static const char* Get_SiegeHUD_Icon(int32_t role);

    static bool Check_SiegeCanFix(); // something of the castle is damaged or missing
    /// Whether an item that summons for a siege may be used now. Tells the player why not.
    static bool CheckCanUseInventoryItem(int32_t itemIndex);
    /// Whether the own character has been in its guild long enough.
    static bool Check_EnterGuildOver7Day();
    static bool Check_CanAcceptAllienceGuildInSiege(const std::string& guildName);

    // Siege costumes

    static bool Is_SiegeCostumeItemIndex(int32_t itemIndex) { return itemIndex >= 1544 && itemIndex <= 1546; }
    static bool Is_OldSiegeCostumeItemIndex(int32_t itemIndex) { return itemIndex >= 1538 && itemIndex <= 1543; }
    static int32_t Get_SiegeCostumeItemIndex(); // the current character's; -1 for none
    static int32_t Get_SiegeModelIndex();
    static bool IsCastleShopClothes(int32_t shopType) { return shopType >= 3 && shopType <= 8; }
    static bool IsCastleShopClothesMaster(int32_t shopType, int32_t tribe) { return shopType == tribe * 2 + 1; }
    static bool IsHaveSiegeCostume();
    static bool IsBlockClothes(const G_AVATAR_INFO& avatarInfo);
    static int32_t Get_SiegeCostumeState();
    static bool Check_EquipedSiegeCostume();
    static int32_t Get_CastleCostumeViewState();
    static bool Check_IsActiveSiegeCostume();
    static bool Check_EquipingSiegeCostume(bool isShowMessage);

    // Bidding for a castle (CastleBidding.cpp)

    // The castles are counted from 0; any other number than 1 and 2 means the first. Nobody bids for the fourth.

    static const Array<std::string>& GetBiddingGuildArr(int32_t castleNum);
    static const Array<int32_t>& GetBiddingMoneyArr(int32_t castleNum);
    static const Array<int32_t>& GetBiddingGiveUpArr(int32_t castleNum); // 1: withdrawn
    // What the own guild bids. Only the sum leaves out what it has withdrawn.
    static int32_t GetAlreadyBiddingTicket(int32_t castleNum);
    static int32_t GetAlreadyBiddingAllTicket();
    /// The current character's part of it.
    static int32_t GetMyBiddingTicketContribution();
    /// Whether the own guild may bid for the castle. Tells the player why not.
    static bool AvailableBidding(int32_t castleNum);
    /// How long this week's bidding has been open, negative before it; how long until it closes.
    static void SetRemainSiegeBiddingTime(TimeSpan& bidMinTime, TimeSpan& bidMaxTime);
    /// How long until this week's war.
    static void SetRemainSiegeWarTime(TimeSpan& warMaxTime);

    // Riding animals, models of vehicles, equipment of soul animals (RidingAnimals.cpp)

    static bool IsRidingAnimal(int32_t itemIndex); // the item is an animal that can be ridden
    static bool IsRidingAnimal(const ITEM_FACTOR& animal, int32_t animalSummonState);
    static bool IsRidingAnimal(const G_AVATAR_INFO& avatarInfo);
    static bool IsRidingAnimal(const G_OBJECT_FOR_AVATAR& avatarInfo);
    static bool IsRidingAnimal(); // the current character

    // Models. An animal looks like another item when it is a war horse or fully equipped; -1 stands for no model.

    static int32_t GetAnimalModelType(int32_t itemIndex);
    static int32_t GetVehicleModelType(int32_t itemIndex);
    static int32_t GetVehicleModelType(const PlayerActor& actor);
    static int32_t Get_VehicleModelItemIndex(const PlayerActor& actor);
    static ITEM_FACTOR Get_VehicleModelITEM_FACTOR(const PlayerActor& actor);
    static ITEM_FACTOR Get_VehicleModelITEM_FACTOR(); // of the current character

    // An animal's helmet, saddle and gloves, item types 40 to 42, in its first three sockets

    static bool IsValidSoulAnimalEquipByType(int32_t typeNum) { return typeNum >= 40 && typeNum <= 42; }
    static bool IsValidSoulAnimalEquip(int32_t type, int32_t itemID);
    static int32_t GetSoulAnimalEquipImprove(int32_t itemID);               // 0 for any other item
    static int32_t GetSoulAnimalEquipImprove(int32_t type, int32_t itemID); // -1 for any other item
    static int32_t GetMaxEnhancedAnimalEquipIndex(int32_t typeNum);
    static bool IsCanEnhancedSoulAnimalEquip(int32_t itemID);
    static bool IsEnhanceableAnimalEquip(int32_t itemIndex);
    static int32_t GetSoulAnimalEquipEnhancedID(int32_t itemID, int32_t addedLv);
    static int32_t GetSoulAnimalEquipEnhancedImprove(int32_t itemID, int32_t addedLv);
    static int32_t GetSoulAnimalMinimumEquipImprove(const Array<int32_t>& socket);
    static int32_t GetSoulAnimalMinimumEquipImprove(const ITEM_FACTOR& animal);
    static bool IsSoulAnimalHasEquipment(const ITEM_FACTOR& animal);
    static bool IsCanUseSaddle(const ITEM_FACTOR& animal);

    /// What the animal adds to a stat whatever the character has; -1 for a stat that it never adds to.
    static int32_t GetFixedAnimalStatValue(E_STAT_TYPE type, const ITEM_FACTOR& itemFactor);
    static int32_t GetFixedAnimalStatValue(E_STAT_TYPE type, int32_t itemIndex, int32_t improve, int32_t experience,
                                           int32_t hungry);
    static std::span<const E_STAT_TYPE> Get_AnimalStatHave(int32_t animalIndex);

    // When and where soul-animal dungeons open (SoulAnimalDungeon.cpp)

    /// By the server's clock. For type 0 which notice is due: 5 and 3 before and at the opening by day, 8 and 6
    /// by night. For any other whether the current character may enter: 1 by day, 2 by night. Else -1.
    static int32_t CheckSoulAnimalDungeonEnterCondition(int32_t type);
    /// 10 when, by the device's clock, players are to be warned that it closes; else -1.
    static int32_t CheckSoulAnimalDungeonKickOutCondition();
    /// In the soul animals' zones, tells the screens that their boss is here.
    static void CheckAnimalSoulZones();
    /// Whether the own character stands where the boss's rewards reach it.
    static bool Check_InSoulAnimalBossArea();

    // The target filter, summoned monsters (TargetFilter.cpp)

    /// The tribes that may be chosen as targets, one bit each; kept for each character of each server.
    static int32_t TargetFilter();
    /// Switches these tribes on or off; TargetFilter_ALL switches all on. The last one cannot be switched off.
    static void SetTargetFilter(int32_t value);
    static bool HasTargetTribe(int32_t editedFlagValue);
    static bool Check_TargetTribeFilter(int32_t targetFlag);
    static bool Check_CanTargetTribe(const G_OBJECT_FOR_AVATAR& avatar);

    /// Whether the own character may attack a monster that somebody summoned. Tells the player why not.
    static bool CheckAttackTypeInSummonMonster(const G_OBJECT_FOR_MONSTER& monster);
    /// Whether it stands where monsters may be summoned: in the middle of its home town.
    static bool SummonMonsterAvailable(int32_t itemIndex);
    static bool IsNotUseSummonItem();
    static bool Check_NotShowEnemyPoint(int32_t enemyIndex) { return enemyIndex >= 624 && enemyIndex <= 627; }

    // Texts of times, which costume shows, other small rules (SmallRules.cpp)

    // Seconds as texts

    static std::string Get_RemainTimeString(int32_t time);   // hours and minutes
    static std::string Get_RemainTimeStringD2(int32_t time); // 01:02:03
    static std::string Get_RemainTimeStringDHMS(int32_t time);
    static std::string GetPercentStat(int32_t value); // tenths of a percent
    /// The text that stands at prices in real money.
    static int32_t GetCostType();

    static bool CHECK_CURRENT_IS_LEADER_AVATAR();
    /// Whether that is the vagabonds' tribe, and the current character none of them.
    static bool CanViewVegabond(int32_t tribe);
    static int32_t GetMaxGuildStep();
    /// Whether the chosen server lacks what merged servers do not have.
    static bool Check_ServerIntegration_ContentUnavailable();
    /// True when the guild's mark may be changed now. Tells the player why not.
    static bool IsNotChangeGuildIcon();

    // Some costumes leave no room for a hat.
    static bool Check_MustRemoveHatCostume(int32_t costumeIndex);
    static bool Check_MustRemoveHatCostume(const G_AVATAR_INFO& avatar, bool skipCastleCheck);
    static bool Check_MustRemoveHatCostume(const G_OBJECT_FOR_AVATAR& avatar, bool skipCastleCheck);
    static bool Check_RemoveDeco1(int32_t costumeItemIndex);

    /// The layers that stop the own character: where vagabonds live, other tribes' gates too.
    static int32_t GetMoveOrJumpLayer();
    /// The zone's music.
    static void SetBGM(bool isActive);
    /// Never 100 for a pet that is not fully grown.
    static float GetPetExpPer(int32_t tItemIndex, int32_t tPetExperience);

private:
    /// The next tier of a third-step item, for the kinds of ability that announce one; as GET_..._SET_LEVEL.
    static int32_t NextTier(E_STAT_TYPE announcement, int32_t itemIndex, int32_t improve, int32_t& nextLimit,
                            int32_t& nextPower, int32_t mSocket4);

    /// The slots that the current character may use.
    static std::span<const ITEM_FACTOR> OpenInventory();

    /// Which tribe holds each tribe's stone. The fourth is not there on normal servers.
    static std::array<int32_t, 4> TribeStones();

    // The item numbers of soul-animal equipment, from improve 0 to 15

    static constexpr int32_t HELMET_BASE_INDEX = 3501, HELMET_MAX_INDEX = 3516;
    static constexpr int32_t SADDLE_BASE_INDEX = 3601, SADDLE_MAX_INDEX = 3616;
    static constexpr int32_t GLOVE_BASE_INDEX = 3701, GLOVE_MAX_INDEX = 3716;
};
