#pragma once

#include "data/Contents.h"
#include "data/Items.h"
#include "engine/scene/Component.h"

#include <map>

namespace engine {
class Atlas;
class Clip;
} // namespace engine

struct BANWORDS_DATA;
struct BARRIER_DATA;
struct BOSS_SKILL_INFO;
struct BROADCAST_MESSAGE_DATA;
struct CHAT_INFO;
struct DAILY_MISSION_DATA;
struct DIALOG_INFO;
struct EVENT_RATE_LEVEL_DATA;
struct EVENT_RATE_SERVER_ZONE_DATA;
struct EXCHANGE_DATA;
struct FIELD_RAID_DATA;
struct GACHA_INFO;
struct GACHA_T_NEWS_DATA;
struct GOLD_SHOP_DATA;
struct GUILD_SHOP_DATA;
struct G_AVATAR_INFO;
struct G_OBJECT_FOR_AVATAR;
struct ITEM_COMPOSE_INFO;
struct ITEM_EARRING_INFO_DATA;
struct ITEM_ENCHANT_DATA;
struct ITEM_ENHANCED_INFO;
struct ITEM_EXCHANGE_INFO;
struct ITEM_IMPROVE_TRANS_DATA;
struct ITEM_PRODUCT_INFO;
struct ITEM_PRODUCT_INFO_RATE;
struct ITEM_PRODUCT_INFO_RES;
struct ITEM_SET_DATA;
struct LEVEL_DATA;
struct LEVEL_EVENT_DATA;
struct MARKET_DATA;
struct MELT_INFO;
struct MONSTER_DATA;
struct NPC_DATA;
struct PACKAGE_DATA;
struct PORTAL_DATA;
struct QUEST_DATA;
struct RECIPE_INFO;
struct RECIPE_LIST_DATA;
struct REINFORCE_INFO;
struct SERVER_FIELD_TELEPORT_INFO;
struct SHOP_CASTLE_DATA;
struct SHOP_GUERILLA_DATA;
struct SHOP_PRODUCT_DATA;
struct SKILL_DATA;
struct SKILL_HIT_FRAME_DATA;
struct ZONE_DATA;

enum class E_STAT_TYPE : int32_t;

/// All game data, loaded from tables. Look-ups never fail: a missing row gives its initial state.
class S03_DATA_OBJECT : public engine::Component, public ContentsLookup, public ItemLookup {
public:
    S03_DATA_OBJECT();
    ~S03_DATA_OBJECT() override;

    static S03_DATA_OBJECT& Instance();
    static void ExplicitInit() { Instance(); }

    // Loading. A table that is missing, or a cell that is no number where one must be, throws Failure: the
    // tables after it stay as they were. A repeated or impossible row number only ends its own table.

    /// What holds on every server; once the bundles are there.
    void LoadCommonCsvData();
    /// What the chosen server's kind plays by; after each login.
    void LoadCsvData();
    /// Everything anew, in the present language.
    void Setup();
    /// Forgets the motions of characters.
    void Init();

    // Contents switches (Contents.h), server names, levels and portals

    void LOAD_COMMON_INFO_CSV();
    void LOAD_CONTENTS_ACTIVE_INFO_CSV();
    /// Tells the global state which contents are open on the chosen server.
    void OPEN_CONTENT_BOOL();

    std::vector<std::string> mSERVER_NAME; // text ids, in digits
    void LOAD_SERVER_NAME_FROM_CSV();
    std::string GET_SERVER_NAME(int32_t tNumber) const; // counted from 1

    engine::Array<LEVEL_DATA> mLEVEL_INFO; // level 1 first
    void LOAD_LEVEL_INFO_FROM_CSV();
    // 0 outside the levels
    int32_t GET_LIFE_WITH_LEVEL_DATA(int32_t tLevel) const;
    int32_t GET_MANA_WITH_LEVEL_DATA(int32_t tLevel) const;
    int32_t GET_ATTACK_POWER_WITH_LEVEL_DATA(int32_t tLevel) const;
    int32_t GET_DEFENSE_POWER_WITH_LEVEL_DATA(int32_t tLevel) const;
    int32_t GET_ATTACK_SUCCESS_WITH_LEVEL_DATA(int32_t tLevel) const;
    int32_t GET_ATTACK_BLOCK_WITH_LEVEL_DATA(int32_t tLevel) const;
    int32_t GET_ELEMENT_ATTACK_POWER_WITH_LEVEL_DATA(int32_t tLevel) const;
    int32_t GET_ELEMENT_DEFENSE_POWER_WITH_LEVEL_DATA(int32_t tLevel) const;
    int32_t GET_LEVEL_UP_EXPERIENCE_WITH_LEVEL_DATA(int32_t tLevel) const;
    int32_t GET_CRITICAL_WITH_LEVEL_DATA(int32_t) const { return 0; }

    std::map<int32_t, engine::Array<PORTAL_DATA>> mPORTAL_INFO; // by zone
    void LOAD_PORTAL_FROM_CSV();
    engine::Array<PORTAL_DATA> GET_PORTAL_FOR_ZONE(int32_t zoneNumber) const; // absent for a zone without portals

    engine::Array<engine::Ref<engine::Atlas>> textAtlas; // texts as pictures: Korean, Chinese, English
    void LOAD_TextAtlas();
    engine::Ref<engine::Atlas> GetTextAtlas() const; // in the player's language
    engine::Ref<engine::Atlas> GetTextAtlas(int32_t lang) const;

    // Zones

    Table<ZONE_DATA> mZONE_INFO;
    /// Loads the table when it has no zone yet.
    const ZONE_DATA& GetZoneData(int32_t index);
    void LOAD_ZONE_INOF();

    // Ban words

    std::vector<BANWORDS_DATA> mBADLANGUAGE;
    void LOAD_BADLANGUAGE_FROM_CSV();
    /// Whether the text holds a banned word exactly as the list has it.
    bool CheckBadLANGUAGE(std::string_view str) const;
    /// The same in any letter case; words that the list has with capitals are never found.
    bool IsBadLANGUAGE(std::string_view str) const;
    /// The text in small letters, with something better in place of each banned word.
    std::string SwapBadLANGUAGE(std::string_view str) const;

    // Quests and missions

    Table<QUEST_DATA> mQUEST_INFO;
    Table<DAILY_MISSION_DATA> mDAILY_MISSION_INFO;
    Table<DAILY_MISSION_DATA> mDECLARE_QUEST_INFO;
    void LOAD_QUEST_INFO_FROM_CSV();
    void LOAD_DAILY_MISSION_INFO_FROM_CSV();
    void LOAD_DECLARE_MISSION_INFO_FROM_CSV();

    /// The first quest of a tribe at this step of its chain; 0 when there is none.
    int32_t GET_INDEX_WITH_QUEST_DATA(int32_t tTribe, int32_t tStep) const;
    const std::string& GET_SUBJECT_WITH_QUEST_DATA(int32_t tQuestNumber) const;
    int32_t GET_STEP_WITH_QUEST_DATA(int32_t tQuestNumber) const;
    int32_t GET_TRIBE_WITH_QUEST_DATA(int32_t tQuestNumber) const;
    int32_t GET_TYPE_WITH_QUEST_DATA(int32_t tQuestNumber) const;
    int32_t GET_LEVEL_WITH_QUEST_DATA(int32_t tQuestNumber) const; // 99999 for a missing quest
    int32_t GET_SOLUTION_1_WITH_QUEST_DATA(int32_t tQuestNumber) const;
    int32_t GET_SOLUTION_2_WITH_QUEST_DATA(int32_t tQuestNumber) const;
    int32_t GET_SOLUTION_3_WITH_QUEST_DATA(int32_t tQuestNumber) const;
    int32_t GET_SOLUTION_4_WITH_QUEST_DATA(int32_t tQuestNumber) const;
    int32_t GET_SUMMONINFO_1_WITH_QUEST_DATA(int32_t tQuestNumber) const;
    int32_t GET_SUMMONINFO_2_WITH_QUEST_DATA(int32_t tQuestNumber) const;
    int32_t GET_SUMMONINFO_3_WITH_QUEST_DATA(int32_t tQuestNumber) const;
    int32_t GET_SUMMONINFO_4_WITH_QUEST_DATA(int32_t tQuestNumber) const;
    // The value tSort, 1 to 3, of a reward
    int32_t GET_REWARD_1_WITH_QUEST_DATA(int32_t tQuestNumber, int32_t tSort) const;
    int32_t GET_REWARD_2_WITH_QUEST_DATA(int32_t tQuestNumber, int32_t tSort) const;
    int32_t GET_REWARD_3_WITH_QUEST_DATA(int32_t tQuestNumber, int32_t tSort) const;
    int32_t GET_REWARD_4_WITH_QUEST_DATA(int32_t tQuestNumber, int32_t tSort) const;
    int32_t GET_REWARD_5_WITH_QUEST_DATA(int32_t tQuestNumber, int32_t tSort) const;
    int32_t GET_START_NPC_NUMBER_WITH_QUEST_DATA(int32_t tQuestNumber) const;
    int32_t GET_PROCESS_NPC_NUMBER_WITH_QUEST_DATA(int32_t tQuestNumber) const;
    int32_t GET_END_NPC_NUMBER_WITH_QUEST_DATA(int32_t tQuestNumber) const;
    int32_t GET_START_NPC_ZONE_NUMBER_WITH_QUEST_DATA(int32_t tQuestNumber) const;
    int32_t GET_PROCESS_NPC_ZONE_NUMBER_WITH_QUEST_DATA(int32_t tQuestNumber) const;
    int32_t GET_END_NPC_ZONE_NUMBER_WITH_QUEST_DATA(int32_t tQuestNumber) const;
    // Lines count from 1 to 15
    std::string GET_START_SPEECH_WITH_QUEST_DATA(int32_t tQuestNumber, int32_t tLineNumber) const;
    std::string GET_PROCESS_SPEECH_WITH_QUEST_DATA(int32_t tQuestNumber, int32_t tLineNumber) const;
    std::string GET_SUCCESS_SPEECH_WITH_QUEST_DATA(int32_t tQuestNumber, int32_t tLineNumber) const;
    std::string GET_CALL_SPEECH_WITH_QUEST_DATA(int32_t tQuestNumber, int32_t tLineNumber) const;

    std::string GET_SUBJECT_WITH_DAILY_MISSION_DATA(int32_t tQuestNumber) const;
    int32_t GET_TRIBE_WITH_DAILY_MISSION_DATA(int32_t tQuestNumber) const;
    int32_t GET_TYPE_WITH_DAILY_MISSION_DATA(int32_t tQuestNumber) const;
    int32_t GET_NEXT_MISSION_WITH_DAILY_MISSION_DATA(int32_t tQuestNumber) const;
    void GET_LEVEL_WITH_DAILY_MISSION_DATA(int32_t tQuestNumber, int32_t& minLevel, int32_t& maxLevel) const;
    int32_t GET_SOLUTION_WITH_DAILY_MISSION_DATA(int32_t tQuestNumber, int32_t index) const;
    int32_t GET_REWARD_WITH_DAILY_MISSION_DATA(int32_t tQuestNumber, int32_t tSort, int32_t index) const;

    std::string GET_SUBJECT_WITH_DECLARE_DATA(int32_t tQuestNumber) const;
    int32_t GET_INDEX_WITH_DECLARE_DATA(int32_t tStep) const;
    int32_t GET_TYPE_WITH_DECLARE_DATA(int32_t tQuestIndex) const;
    int32_t GET_MIN_LEVEL_WITH_DECLARE_QUEST_DATA(int32_t tQuestNumber) const;
    int32_t GET_SOLUTION_WITH_DECLARE_QUEST_DATA(int32_t tQuestNumber, int32_t index) const;
    int32_t GET_REWARD_WITH_DECLARE_QUEST_DATA(int32_t tQuestNumber, int32_t tSort, int32_t index) const;
    int32_t GET_TOTAL_DECLARE_QUEST_COUNT() const;

    // Items (Items.h), their sets and the tiers of third-step items

    void LOAD_ITEM_INFO_FROM_CSV();
    Table<ITEM_SET_DATA> mITEM_SET_INFO;
    void LOAD_ITEM_SET_INFO_CSV();

    // The bonus of the highest tier that the item's improvement reaches; 0 for any other step
    int32_t GET_STAMINA_SET_VAL(const ITEM_FACTOR& item) const;
    int32_t GET_ATTACK_POWER_SET_VAL(const ITEM_FACTOR& item) const;
    int32_t GET_DEFENSE_POWER_SET_VAL(const ITEM_FACTOR& item) const;
    int32_t GET_ATTACK_SUCCESS_POWER_SET_VAL(const ITEM_FACTOR& item) const;
    int32_t GET_ATTACK_BLOCK_SET_VAL(const ITEM_FACTOR& item) const;
    int32_t GET_ELEMENT_ATTACK_POWER_SET_VAL(const ITEM_FACTOR& item) const;
    int32_t GET_ELEMENT_DEFENSE_POWER_SET_VAL(const ITEM_FACTOR& item) const;
    // What the item has besides its tiers
    int32_t GET_ABILITY_FIX_ATTACK_POWER_SET_VAL(const ITEM_FACTOR& item) const;
    int32_t GET_ABILITY_FIX_DEFFENCE_POWER_SET_VAL(const ITEM_FACTOR& item) const;
    int32_t GET_ABILITY_FIX_ATTACK_SUCCESS_SET_VAL(const ITEM_FACTOR& item) const;
    int32_t GET_ABILITY_FIX_ATTACK_BLOCK_SET_VAL(const ITEM_FACTOR& item) const;
    int32_t GET_ABILITY_FIX_ELEMENT_POWER_SET_VAL(const ITEM_FACTOR& item) const;
    int32_t GET_ABILITY_FIX_ELEMENT_DEFENCE_SET_VAL(const ITEM_FACTOR& item) const;
    int32_t GET_ABILITY_FIX_LIFE_SET_VAL(const ITEM_FACTOR& item) const;
    int32_t GET_ABILITY_FIX_CRITICAL_SET_VAL(const ITEM_FACTOR& item) const;
    int32_t GET_ABILITY_FIX_MANA_SET_VAL(const ITEM_FACTOR& item) const;
    // The tier reached at that improvement, or 0, with the threshold and the bonus of the next one. -1 for all
    // three when there is none; without a mark in mSocket4, the highest are out of reach.
    int32_t GET_STAMINA_POWER_SET_LEVEL(int32_t itemIndex, int32_t improve, int32_t& nextLimit, int32_t& nextPower,
                                        int32_t mSocket4) const;
    int32_t GET_ATTACK_POWER_SET_LEVEL(int32_t itemIndex, int32_t improve, int32_t& nextLimit, int32_t& nextPower,
                                       int32_t mSocket4) const;
    int32_t GET_DEFENSE_POWER_SET_LEVEL(int32_t itemIndex, int32_t improve, int32_t& nextLimit, int32_t& nextPower,
                                        int32_t mSocket4) const;
    int32_t GET_ATTACK_SUCCESS_SET_LEVEL(int32_t itemIndex, int32_t improve, int32_t& nextLimit, int32_t& nextPower,
                                         int32_t mSocket4) const;
    int32_t GET_ATTACK_BLOCK_SET_LEVEL(int32_t itemIndex, int32_t improve, int32_t& nextLimit, int32_t& nextPower,
                                       int32_t mSocket4) const;
    int32_t GET_ELEMENT_ATTACK_SET_LEVEL(int32_t itemIndex, int32_t improve, int32_t& nextLimit, int32_t& nextPower,
                                         int32_t mSocket4) const;
    int32_t GET_ELEMENT_DEFENSE_SET_LEVEL(int32_t itemIndex, int32_t improve, int32_t& nextLimit, int32_t& nextPower,
                                          int32_t mSocket4) const;

    // Item upgrades

    Table<std::vector<REINFORCE_INFO>> mREINFORCE_INFO; // by item
    Table<std::vector<MELT_INFO>> mMELT_INFO;           // by item
    Table<EXCHANGE_DATA> mEXCHANGE_DATA;
    Table<ITEM_IMPROVE_TRANS_DATA> mIMPROVE_TRANS_INFO;
    Table<std::vector<int32_t>> mIMPROVE_TRANS_RESULT_INFO; // by an item, those whose improvement can move to it
    void LOAD_REINFORCE_INFO_CSV();
    void LOAD_MELT_INFO_CSV();
    void LOAD_EXCHANGE_INFO_CSV();
    void LOAD_ITEM_IMPROVE_TRANS_INFO_CSV();
    const REINFORCE_INFO& GET_ITEM_REINFORCE_INFO(int32_t mIndex, int32_t reinforce) const;
    int32_t GET_SILVER_COST_ITEM_REINFORCE_INFO(int32_t mIndex, int32_t reinforce) const; // -1 when it is not known
    const MELT_INFO& GET_ITEM_MELT_INFO(int32_t mIndex, int32_t melt) const;
    const EXCHANGE_DATA& GET_EXCHANGE_DATA(int32_t key) const;

    // Composing, enchanting, enhancing and earrings

    Table<ITEM_COMPOSE_INFO> mITEM_COMPOSE_INFO;
    Table<ITEM_ENCHANT_DATA> mITEM_ENCHANT_DATA; // by item
    Table<ITEM_ENHANCED_INFO> mITEM_ENHANCED_INFO;
    Table<ITEM_EARRING_INFO_DATA> mITEM_EARRING_INFO; // by item
    void LOAD_ITEM_COMPOSE_INFO_FORM_CSV();
    void LOAD_ITEM_ENCHANT_INFO_CSV();
    void LOAD_ITEM_ENHANCED_INFO_CSV();
    void LOAD_ITEM_EARRING_INFO_CSV();
    /// The first recipe that begins with the item.
    const ITEM_COMPOSE_INFO& GET_ITEM_COMPOSE_INFO(int32_t itemIndex) const;
    const Table<ITEM_COMPOSE_INFO>& GetItemComposeInfo() const { return mITEM_COMPOSE_INFO; }
    const ITEM_EARRING_INFO_DATA& GET_EARRING_INFO(int32_t nIndex) const; // mIndex is -1 for what is no earring

    // Costumes. Their options are digits of their numbers. 0 for everything that is no costume.

    /// How many options the costume has; its grade follows from that.
    int32_t GET_MAX_COSTUME_OptionCount(const ITEM_FACTOR& item) const;
    // What a costume gives of one stat: by its own options, by those of costumes combined with it, by both
    float Get_CostumeItemStatistics(E_STAT_TYPE statType, const ITEM_FACTOR& item) const;
    float Get_CostumeItemAdditionalStatistics(E_STAT_TYPE statType, const ITEM_FACTOR& item) const;
    float GetItemStatistics(E_STAT_TYPE statType, const ITEM_FACTOR& item) const;

    // Levels of plain options: the digits of mExperience
    float GetCostumeAttackPowerUp(int32_t tItemIndex, int32_t tItemExperience) const;
    float GetCostumeDefensePowerUp(int32_t tItemIndex, int32_t tItemExperience) const;
    float GetCostumeLifeUp(int32_t tItemIndex, int32_t tItemExperience) const;
    float GetCostumeManaUp(int32_t tItemIndex, int32_t tItemExperience) const;
    float GetCostumeAttackSuccessUp(int32_t tItemIndex, int32_t tItemExperience) const;
    float GetCostumeAttackBlockUp(int32_t tItemIndex, int32_t tItemExperience) const;
    float GetCostumeElementAttackPowerUp(int32_t tItemIndex, int32_t tItemExperience) const;
    float GetCostumeElementDefensePowerUp(int32_t tItemIndex, int32_t tItemExperience) const;
    // What they give at that improvement
    int32_t Get_CostumeAttackPower(int32_t itemIndex, int32_t tItemExperience, int32_t improve) const;
    int32_t Get_CostumeDefense(int32_t itemIndex, int32_t tItemExperience, int32_t improve) const;
    int32_t Get_CostumeLife(int32_t itemIndex, int32_t tItemExperience, int32_t improve) const;
    int32_t Get_CostumeMana(int32_t itemIndex, int32_t tItemExperience, int32_t improve) const;
    int32_t Get_CostumeAttackSuccess(int32_t itemIndex, int32_t tItemExperience, int32_t improve) const;
    int32_t Get_CostumeAttackBlock(int32_t itemIndex, int32_t tItemExperience, int32_t improve) const;
    int32_t Get_CostumeElementAttackPower(int32_t itemIndex, int32_t tItemExperience, int32_t improve) const;
    int32_t Get_CostumeElementDefensePower(int32_t itemIndex, int32_t tItemExperience, int32_t improve) const;
    // What special options give: the digits of mImproveSafeDate
    float GetCostumeCritical(int32_t tItemIndex, int32_t tItemImproveSafeDate) const;
    float GetCostumeAddDefensePowerUp(int32_t tItemIndex, int32_t tItemImproveSafeDate) const;
    int32_t GetCostumeStunDefense(int32_t tItemIndex, int32_t tItemImproveSafeDate) const;
    float GetCostumeDamageIncrease(int32_t tItemIndex, int32_t tItemImproveSafeDate) const;
    float GetCostumeDamageDecrease(int32_t tItemIndex, int32_t tItemImproveSafeDate) const;
    float GetCostumeCriticalDamageIncrease(int32_t tItemIndex, int32_t tItemImproveSafeDate) const;
    float GetCostumeCriticalDamageDecrease(int32_t tItemIndex, int32_t tItemImproveSafeDate) const;
    float Get_CostumeCriticalPower(int32_t itemIndex, int32_t improveSafeData) const;
    int32_t Get_CostumeAddDefensePower(int32_t itemIndex, int32_t improveSafeData) const;
    float Get_CostumeStunDefensePower(int32_t itemIndex, int32_t improveSafeData) const;
    float Get_CostumeDamageIncresePower(int32_t itemIndex, int32_t improveSafeData) const;
    float Get_CostumeDamageDecresePower(int32_t itemIndex, int32_t improveSafeData) const;
    float Get_CostumeCriticalDamageIncresePower(int32_t itemIndex, int32_t improveSafeData) const;
    float Get_CostumeCriticalDamageDecresePower(int32_t itemIndex, int32_t improveSafeData) const;
    // Levels of the special options that come from a combined costume
    float GetCostumeAdditionalCritical(int32_t tItemIndex, int32_t tItemImproveSafeDate) const;
    float GetCostumeAddiditionalAddDefensePowerUp(int32_t tItemIndex, int32_t tItemImproveSafeDate) const;
    int32_t GetCostumeAdditionalStunDefense(int32_t tItemIndex, int32_t tItemImproveSafeDate) const;
    float GetCostumeAdditionalDamageIncrease(int32_t tItemIndex, int32_t tItemImproveSafeDate) const;
    float GetCostumeAdditionalDamageDecrease(int32_t tItemIndex, int32_t tItemImproveSafeDate) const;
    float GetCostumeAdditionalCriticalDamageIncrease(int32_t tItemIndex, int32_t tItemImproveSafeDate) const;
    float GetCostumeAdditionalCriticalDamageDecrease(int32_t tItemIndex, int32_t tItemImproveSafeDate) const;
    // What the options of a combined costume give; never mana
    int32_t Get_CostumeAdditionalAttackPower(int32_t itemIndex, int32_t tItemExperience) const;
    int32_t Get_CostumeAdditionalDefense(int32_t itemIndex, int32_t tItemExperience) const;
    int32_t Get_CostumeAdditionalLife(int32_t itemIndex, int32_t tItemExperience) const;
    int32_t Get_CostumeAdditionalMana(int32_t, int32_t) const { return 0; }
    int32_t Get_CostumeAdditionalAttackSuccess(int32_t itemIndex, int32_t tItemExperience) const;
    int32_t Get_CostumeAdditionalAttackBlock(int32_t itemIndex, int32_t tItemExperience) const;
    int32_t Get_CostumeAdditionalElementAttackPower(int32_t itemIndex, int32_t tItemExperience) const;
    int32_t Get_CostumeAdditionalElementDefensePower(int32_t itemIndex, int32_t tItemExperience) const;
    float Get_CostumeAdditionalCriticalPower(int32_t itemIndex, int32_t tItemImproveSafeDate) const;
    int32_t Get_CostumeAdditionalAddDefensePower(int32_t itemIndex, int32_t tItemImproveSafeDate) const;
    float Get_CostumeAdditionalStunDefensePower(int32_t itemIndex, int32_t tItemImproveSafeDate) const;
    float Get_CostumeAdditionalDamageIncresePower(int32_t itemIndex, int32_t tItemImproveSafeDate) const;
    float Get_CostumeAdditionalDamageDecresePower(int32_t itemIndex, int32_t tItemImproveSafeDate) const;
    float Get_CostumeAdditionalCriticalDamageIncresePower(int32_t itemIndex, int32_t tItemImproveSafeDate) const;
    float Get_CostumeAdditionalCriticalDamageDecresePower(int32_t itemIndex, int32_t tItemImproveSafeDate) const;

    // Pets and soul animals: what they give while they grow. 0 for every other item.

    /// With so much experience a pet is fully grown.
    int32_t GetMaxPetExperience(int32_t tItemIndex) const;
    double GetPetGrowthDouble(int32_t tItemIndex, int32_t tPetExperience) const; // percent, as the next
    float GetPetGrowth(int32_t tItemIndex, int32_t tPetExperience) const;
    float GetPetAttackPowerUp(int32_t tItemIndex, int32_t tPetExperience) const;
    float GetPetDefensePowerUp(int32_t tItemIndex, int32_t tPetExperience) const;
    float GetPetLifeUp(int32_t tItemIndex, int32_t tPetExperience) const;
    float GetPetManaUp(int32_t tItemIndex, int32_t tPetExperience) const;
    // What the jewel in it adds: more in the greater pets
    float GetPetJewelAttackUp(int32_t nPetIndex, int32_t nJewelIndex) const;
    float GetPetJewelDefenseUp(int32_t nPetIndex, int32_t nJewelIndex) const;
    float GetPetJewelLifeUp(int32_t nPetIndex, int32_t nJewelIndex) const;
    float GetPetJewelManaUp(int32_t nPetIndex, int32_t nJewelIndex) const;
    float GetPetOptionScale(int32_t nPetIndex) const;
    // Percent, from phoenixes
    float GetPetDamageIncrease(int32_t tItemIndex, int32_t tPetExperience) const;
    float GetPetDamageDecrease(int32_t tItemIndex, int32_t tPetExperience) const;
    float GetPetCriticalDamageIncrease(int32_t tItemIndex, int32_t tPetExperience) const;
    float GetPetCriticalDamageDecrease(int32_t tItemIndex, int32_t tPetExperience) const;
    float GetPetCritical(int32_t tItemIndex, int32_t tPetExperience) const;
    float GetPetCriticalDecrease(int32_t tItemIndex, int32_t tPetExperience) const;

    // A soul animal's improvement is its stage, 1 to 3; its experience starts anew in each.
    int32_t GetMaxAnimalExperience(int32_t tItemIndex, int32_t tItemImprove) const;
    int32_t GetMaxTotalAnimalExperience(int32_t tItemIndex) const;              // of all stages
    int32_t GetAnimalImproveModifier(int32_t itemIndex, int32_t improve) const; // of the stages behind it
    /// What another animal gains that eats it, besides its experience.
    int32_t GetAnimalConsumeImproveModifier(int32_t itemIndex, int32_t improve) const;
    // Percent, of its stage and of all
    float GetAnimalGrowth(int32_t tItemIndex, int32_t tItemImprove, int32_t tItemExperience) const;
    float GetAnimalTotalGrowth(int32_t tItemIndex, int32_t tItemExperience, int32_t tAnimalImrpove) const;
    double GetAnimalTotalGrowthDouble(int32_t tItemIndex, int32_t tItemExperience, int32_t tAnimalImrpove) const;
    // Percent of what its owner has. mImproveSafeDate is its satiety: a hungry one gives nothing.
    float GetAnimalLifeUp(int32_t tItemIndex, int32_t tItemImprove, int32_t tItemExperience,
                          int32_t tItemImproveSafeDate) const;
    float GetAnimalManaUp(int32_t tItemIndex, int32_t tItemImprove, int32_t tItemExperience,
                          int32_t tItemImproveSafeDate) const;
    float GetAnimalAttackPowerUp(int32_t tItemIndex, int32_t tItemImprove, int32_t tItemExperience,
                                 int32_t tItemImproveSafeDate) const;
    float GetAnimalDefensePowerUp(int32_t tItemIndex, int32_t tItemImprove, int32_t tItemExperience,
                                  int32_t tItemImproveSafeDate) const;
    float GetAnimalAttackSuccessUp(int32_t tItemIndex, int32_t tItemImprove, int32_t tItemExperience,
                                   int32_t tItemImproveSafeDate) const;
    float GetAnimalAttackBlockUp(int32_t tItemIndex, int32_t tItemImprove, int32_t tItemExperience,
                                 int32_t tItemImproveSafeDate) const;
    float GetAnimalElementAttackPowerUp(int32_t tItemIndex, int32_t tItemImprove, int32_t tItemExperience,
                                        int32_t tItemImproveSafeDate) const;
    float GetAnimalElementDefensePowerUp(int32_t tItemIndex, int32_t tItemImprove, int32_t tItemExperience,
                                         int32_t tItemImproveSafeDate) const;
    // Points; -1 for an animal that never gives any
    float GetAnimalLifeUpFixedValue(int32_t tItemIndex, int32_t tItemImprove, int32_t tItemExperience,
                                    int32_t tItemImproveSafeDate) const;
    float GetAnimalAttackPowerUpFixedValue(int32_t tItemIndex, int32_t tItemImprove, int32_t tItemExperience,
                                           int32_t tItemImproveSafeDate) const;
    float GetAnimalDefensePowerUpFixedValue(int32_t tItemIndex, int32_t tItemImprove, int32_t tItemExperience,
                                            int32_t tItemImproveSafeDate) const;
    float GetAnimalElementAttackPowerUpFixedValue(int32_t tItemIndex, int32_t tItemImprove, int32_t tItemExperience,
                                                  int32_t tItemImproveSafeDate) const;
    float GetAnimalElementDefensePowerUpFixedValue(int32_t tItemIndex, int32_t tItemImprove, int32_t tItemExperience,
                                                   int32_t tItemImproveSafeDate) const;
    // What its helmet, saddle and gloves give together, as a part of the stat
    float GET_ANIMAL_EQUIP_SET_STAT_UP(const ITEM_FACTOR& item) const;
    float GET_ANIMAL_EQUIP_SET_STAT_UP(int32_t minimumImprove) const;
    float GET_ANIMAL_EQUIP_SET_LIFE_UP(const ITEM_FACTOR& item) const { return GET_ANIMAL_EQUIP_SET_STAT_UP(item); }
    float GET_ANIMAL_EQUIP_SET_ATTACK_POWER_UP(const ITEM_FACTOR& item) const {
        return GET_ANIMAL_EQUIP_SET_STAT_UP(item);
    }
    float GET_ANIMAL_EQUIP_SET_DEFENSE_POWER_UP(const ITEM_FACTOR& item) const {
        return GET_ANIMAL_EQUIP_SET_STAT_UP(item);
    }

    // Combat stats of the account's own characters, for display: each is computed anew from the record that is
    // given, so that a changed copy shows what a change would do. Critical is in tenths of a percent.

    int32_t GET_LIFE_WITH_MY_CHARACTER(const G_AVATAR_INFO& tG_AVATAR_INFO,
                                       const G_OBJECT_FOR_AVATAR& tG_OBJECT_FOR_AVATAR) const;
    int32_t GET_MANA_WITH_MY_CHARACTER(const G_AVATAR_INFO& tG_AVATAR_INFO,
                                       const G_OBJECT_FOR_AVATAR& tG_OBJECT_FOR_AVATAR) const;
    int32_t GET_ATTACK_POWER_WITH_MY_CHARACTER(const G_AVATAR_INFO& tG_AVATAR_INFO,
                                               const G_OBJECT_FOR_AVATAR& tG_OBJECT_FOR_AVATAR) const;
    int32_t GET_DEFENSE_POWER_WITH_MY_CHARACTER(const G_AVATAR_INFO& tG_AVATAR_INFO,
                                                const G_OBJECT_FOR_AVATAR& tG_OBJECT_FOR_AVATAR) const;
    int32_t GET_ATTACK_SUCCESS_WITH_MY_CHARACTER(const G_AVATAR_INFO& tG_AVATAR_INFO,
                                                 const G_OBJECT_FOR_AVATAR& tG_OBJECT_FOR_AVATAR) const;
    int32_t GET_ATTACK_BLOCK_WITH_MY_CHARACTER(const G_AVATAR_INFO& tG_AVATAR_INFO,
                                               const G_OBJECT_FOR_AVATAR& tG_OBJECT_FOR_AVATAR) const;
    int32_t GET_ELEMENT_ATTACK_POWER_WITH_MY_CHARACTER(const G_AVATAR_INFO& tG_AVATAR_INFO,
                                                       const G_OBJECT_FOR_AVATAR& tG_OBJECT_FOR_AVATAR) const;
    int32_t GET_ELEMENT_DEFENSE_POWER_WITH_MY_CHARACTER(const G_AVATAR_INFO& tG_AVATAR_INFO,
                                                        const G_OBJECT_FOR_AVATAR& tG_OBJECT_FOR_AVATAR) const;
    int32_t GET_CRITICAL_WITH_MY_CHARACTER(const G_AVATAR_INFO& tG_AVATAR_INFO,
                                           const G_OBJECT_FOR_AVATAR& tG_OBJECT_FOR_AVATAR) const;
    // Without buffs and whatever else is not its own: jewels, caps and soul animals
    int32_t GET_ATTACK_POWER_WITH_MY_CHARACTER_NoneBuf(const G_AVATAR_INFO& tG_AVATAR_INFO,
                                                       const G_OBJECT_FOR_AVATAR& tG_OBJECT_FOR_AVATAR) const;
    int32_t GET_DEFENSE_POWER_WITH_MY_CHARACTER_NoneBuf(const G_AVATAR_INFO& tG_AVATAR_INFO,
                                                        const G_OBJECT_FOR_AVATAR& tG_OBJECT_FOR_AVATAR) const;
    int32_t GET_ATTACK_SUCCESS_WITH_MY_CHARACTER_NoneBuf(const G_AVATAR_INFO& tG_AVATAR_INFO,
                                                         const G_OBJECT_FOR_AVATAR& tG_OBJECT_FOR_AVATAR) const;
    int32_t GET_ATTACK_BLOCK_WITH_MY_CHARACTER_NoneBuf(const G_AVATAR_INFO& tG_AVATAR_INFO,
                                                       const G_OBJECT_FOR_AVATAR& tG_OBJECT_FOR_AVATAR) const;
    int32_t GET_ELEMENT_ATTACK_POWER_WITH_MY_CHARACTER_NoneBuf(const G_AVATAR_INFO& tG_AVATAR_INFO,
                                                               const G_OBJECT_FOR_AVATAR& tG_OBJECT_FOR_AVATAR) const;
    int32_t GET_ELEMENT_DEFENSE_POWER_WITH_MY_CHARACTER_NoneBuf(const G_AVATAR_INFO& tG_AVATAR_INFO,
                                                                const G_OBJECT_FOR_AVATAR& tG_OBJECT_FOR_AVATAR) const;
    int32_t GET_CRITICAL_WITH_MY_CHARACTER_NoneBuf(const G_AVATAR_INFO& tG_AVATAR_INFO,
                                                   const G_OBJECT_FOR_AVATAR& tG_OBJECT_FOR_AVATAR) const;
    /// One number for all that strengthens a character.
    int32_t GET_CHARACTER_FIGHTING_POWER(const G_AVATAR_INFO& tG_AVATAR_INFO, const G_OBJECT_FOR_AVATAR&) const;
    /// How high its whole set of sin items is, 1 to 5; 0 for none.
    int32_t GetSinItemSetState(const G_AVATAR_INFO& tG_AVATAR_INFO) const;
    /// What the changes of a cap add to a stat.
    float GetCapSocketStat(const ITEM_FACTOR& itemFactor, E_STAT_TYPE stat) const;

    // How much faster characters run

    float m_fEquipmentMoveSpeed = 0; // the current character, by its equipment
    void RefreshEquipmentMoveSpeed();
    float GetSlotEquipMoveSpeecd() const { return m_fEquipmentMoveSpeed; }
    /// By the cap that the player wears.
    float GetEquipMoveSpeed(const G_OBJECT_FOR_AVATAR& tG_OBJECT_FOR_AVATAR) const;
    float GetBattleFieldBuffMoveSpeed() const;

    // Skills. A missing one has no texts, and 0 for all numbers but those marked otherwise.

    Table<SKILL_DATA> mSKILL_INFO;
    void LOAD_SKILL_INFO_FROM_CSV();

    std::string GET_NAME_WITH_SKILL_DATA(int32_t tSkillNumber) const;
    const std::string& GET_DESCRIPTION_WITH_SKILL_DATA(int32_t tSkillNumber, int32_t tLineNumber) const; // 1 to 10
    int32_t GET_TYPE_INFO_1_WITH_SKILL_DATA(int32_t tSkillNumber) const;
    int32_t GET_TYPE_INFO_2_WITH_SKILL_DATA(int32_t tSkillNumber) const;
    void GET_TYPE_INFO_WITH_SKILL_DATA(int32_t tSkillNumber, int32_t& type, int32_t& subType) const; // -1 if missing
    int32_t GET_2D_DATA_NUMBER_WITH_SKILL_DATA(int32_t tSkillNumber) const;
    int32_t GET_TRIBE_INFO_1_WITH_SKILL_DATA(int32_t tSkillNumber) const;
    int32_t GET_TRIBE_INFO_2_WITH_SKILL_DATA(int32_t tSkillNumber) const;
    int32_t GET_NEED_LEARN_POINT_WITH_SKILL_DATA(int32_t tSkillNumber) const;
    int32_t GET_MAX_UPGRADE_POINT_WITH_SKILL_DATA(int32_t tSkillNumber) const;
    int32_t GET_RADIUS_WITH_SKILL_DATA(int32_t tSkillNumber) const;
    // _1 is what holds at the grade at which it is learned, _2 at its highest one; tSort counts from 1
    int32_t GET_RECOVER_INFO_1_WITH_SKILL_DATA(int32_t tSkillNumber, int32_t tSort) const;
    int32_t GET_RECOVER_INFO_2_WITH_SKILL_DATA(int32_t tSkillNumber, int32_t tSort) const;
    int32_t GET_ATTACK_INFO_1_WITH_SKILL_DATA(int32_t tSkillNumber, int32_t tSort) const;
    int32_t GET_ATTACK_INFO_2_WITH_SKILL_DATA(int32_t tSkillNumber, int32_t tSort) const;
    int32_t GET_MANA_1_WITH_SKILL_DATA(int32_t tSkillNumber) const;
    int32_t GET_MANA_2_WITH_SKILL_DATA(int32_t tSkillNumber) const;
    int32_t GET_FAST_RUN_SPEED_1_WITH_SKILL_DATA(int32_t tSkillNumber) const;
    int32_t GET_FAST_RUN_SPEED_2_WITH_SKILL_DATA(int32_t tSkillNumber) const;
    int32_t GET_STUN_ATTACK_1_WITH_SKILL_DATA(int32_t tSkillNumber) const;
    int32_t GET_STUN_ATTACK_2_WITH_SKILL_DATA(int32_t tSkillNumber) const;
    int32_t GET_STUN_DEFENSE_1_WITH_SKILL_DATA(int32_t tSkillNumber) const;
    int32_t GET_STUN_DEFENSE_2_WITH_SKILL_DATA(int32_t tSkillNumber) const;
    int32_t GET_BUFF_TIME_1_WITH_SKILL_DATA(int32_t tSkillNumber) const;
    int32_t GET_BUFF_TIME_2_WITH_SKILL_DATA(int32_t tSkillNumber) const;
    int32_t GET_CHARGING_DAMAGE_UP_1_WITH_SKILL_DATA(int32_t tSkillNumber) const;
    int32_t GET_CHARGING_DAMAGE_UP_2_WITH_SKILL_DATA(int32_t tSkillNumber) const;
    int32_t GET_ATTACK_POWER_UP_1_WITH_SKILL_DATA(int32_t tSkillNumber) const;
    int32_t GET_ATTACK_POWER_UP_2_WITH_SKILL_DATA(int32_t tSkillNumber) const;
    int32_t GET_DEFENSE_POWER_UP_1_WITH_SKILL_DATA(int32_t tSkillNumber) const;
    int32_t GET_DEFENSE_POWER_UP_2_WITH_SKILL_DATA(int32_t tSkillNumber) const;
    int32_t GET_ATTACK_SUCCESS_UP_1_WITH_SKILL_DATA(int32_t tSkillNumber) const;
    int32_t GET_ATTACK_SUCCESS_UP_2_WITH_SKILL_DATA(int32_t tSkillNumber) const;
    int32_t GET_ATTACK_BLOCK_UP_1_WITH_SKILL_DATA(int32_t tSkillNumber) const;
    int32_t GET_ATTACK_BLOCK_UP_2_WITH_SKILL_DATA(int32_t tSkillNumber) const;
    int32_t GET_ELEMENT_ATTACK_POWER_UP_1_WITH_SKILL_DATA(int32_t tSkillNumber) const;
    int32_t GET_ELEMENT_ATTACK_POWER_UP_2_WITH_SKILL_DATA(int32_t tSkillNumber) const;
    int32_t GET_ELEMENT_DEFENSE_POWER_UP_1_WITH_SKILL_DATA(int32_t tSkillNumber) const;
    int32_t GET_ELEMENT_DEFENSE_POWER_UP_2_WITH_SKILL_DATA(int32_t tSkillNumber) const;
    int32_t GET_CRITICAL_UP_1_WITH_SKILL_DATA(int32_t tSkillNumber) const;
    int32_t GET_CRITICAL_UP_2_WITH_SKILL_DATA(int32_t tSkillNumber) const;
    int32_t GET_MOVE_SPEED_UP_1_WITH_SKILL_DATA(int32_t tSkillNumber) const;
    int32_t GET_MOVE_SPEED_UP_2_WITH_SKILL_DATA(int32_t tSkillNumber) const;
    int32_t GET_SHIELD_LIFE_UP_1_WITH_SKILL_DATA(int32_t tSkillNumber) const;
    int32_t GET_SHIELD_LIFE_UP_2_WITH_SKILL_DATA(int32_t tSkillNumber) const;
    int32_t GET_DESTROY_SHIELD_UP_1_WITH_SKILL_DATA(int32_t tSkillNumber) const;
    int32_t GET_DESTROY_SHIELD_UP_2_WITH_SKILL_DATA(int32_t tSkillNumber) const;

    // What a skill does at a grade. It rises evenly from the one at which it is learned, and goes on past the highest.
    bool CheckSkillCoolTimeHave(int32_t tSkillNumber) const;
    float GetSkillCoolTime(int32_t tSkillNumber, int32_t tSkillGrade) const;
    bool CheckSkillActiveRateHave(int32_t tSkillNumber) const;
    float GetSkillActiveRate(int32_t tSkillNumber, int32_t tSkillGrade) const; // percent
    int32_t GetNeedLearnPoint(int32_t tSkillNumber) const;
    int32_t GetMaxUpgradePoint(int32_t tSkillNumber) const;
    int32_t GetManaSize(int32_t tSkillNumber, int32_t tSkillGrade) const;
    int32_t GetLifeRecoveryTime(int32_t tSkillNumber, int32_t tSkillGrade) const;
    int32_t GetManaRecoveryTime(int32_t tSkillNumber, int32_t tSkillGrade) const;
    float GetRunSpeed(int32_t tSkillNumber, int32_t tSkillGrade) const;
    int32_t GetStunAttack(int32_t tSkillNumber, int32_t tSkillGrade) const;
    int32_t GetStunDefense(int32_t tSkillNumber, int32_t tSkillGrade) const;
    float GetApplyAttackPower(int32_t tSkillNumber, int32_t tSkillGrade) const;
    int32_t GetApplyElementAttackPower(int32_t tSkillNumber, int32_t tSkillGrade) const;
    int32_t GetBuffTime(int32_t tSkillNumber, int32_t tSkillGrade) const;
    int32_t GetDamageUp(int32_t tSkillNumber, int32_t tSkillGrade) const;
    int32_t GetAttackPowerUp(int32_t tSkillNumber, int32_t tSkillGrade) const;
    int32_t GetDefensePowerUp(int32_t tSkillNumber, int32_t tSkillGrade) const;
    int32_t GetAttackSuccessUp(int32_t tSkillNumber, int32_t tSkillGrade) const;
    int32_t GetAttackBlockUp(int32_t tSkillNumber, int32_t tSkillGrade) const;
    int32_t GetElementAttackPowerUp(int32_t tSkillNumber, int32_t tSkillGrade) const;
    int32_t GetElementDefensePowerUp(int32_t tSkillNumber, int32_t tSkillGrade) const;
    int32_t GetCriticalUp(int32_t tSkillNumber, int32_t tSkillGrade) const;
    int32_t GetMoveSpeedUp(int32_t tSkillNumber, int32_t tSkillGrade) const;
    int32_t GetShieldLifeUp(int32_t tSkillNumber, int32_t tSkillGrade) const;
    int32_t GetDestroyShieldUp(int32_t tSkillNumber, int32_t tSkillGrade) const;

    /// The reach of a skill, or of the weapon itself for skill 0.
    float GetAttackRadius(int32_t tTribe, int32_t tWeapon, int32_t tSkillNumber) const;
    /// Skills that all tribes have share their icons.
    int32_t GetSKillIconIndex(int32_t skillIconIndex) const;
    int32_t GetRunSkillIconIndex() const { return 6; }
    int32_t GetJumpSkillIconIndex() const { return 11; }

    // The skills of each tribe, and of each weapon kind in its hands
    int32_t GetRecoverySkillIndex(int32_t tTribe) const;
    int32_t GetRunSkillIndex(int32_t tTribe) const;
    int32_t GetJumpSkillIndex(int32_t tTribe) const;
    int32_t GetLockSkillIndex(int32_t tTribe) const;
    int32_t GetFreeSkillIndex(int32_t tTribe) const;
    int32_t GetDamageSkillIndex(int32_t tTribe) const;
    int32_t GetTribeCommonBuffSkillIndex(int32_t tTribe) const;
    int32_t GetAttack01SkillIndex(int32_t tTribe, int32_t tWeapon) const;
    int32_t GetAttack02SkillIndex(int32_t tTribe, int32_t tWeapon) const;
    int32_t GetAttack03SkillIndex(int32_t tTribe, int32_t tWeapon) const;
    int32_t GetAttack04SkillIndex(int32_t tTribe, int32_t tWeapon) const;
    int32_t GetAttack05SkillIndex(int32_t tTribe, int32_t tWeapon) const;
    int32_t GetAttack06SkillIndex(int32_t tTribe, int32_t tWeapon) const;
    int32_t GetAttack07SkillIndex(int32_t tTribe, int32_t tWeapon) const;
    int32_t GetAttack08SkillIndex(int32_t tTribe, int32_t tWeapon) const;
    int32_t GetAttack09SkillIndex(int32_t tTribe, int32_t tWeapon) const;
    int32_t GetAttack10SkillIndex(int32_t tTribe, int32_t tWeapon) const;
    int32_t GetAttack11SkillIndex(int32_t tTribe, int32_t tWeapon) const; // -1 for no such tribe
    int32_t GetWeaponBuffSkillIndex(int32_t tTribe, int32_t tWeapon) const;
    /// Which of the first ten attacks it is; 0 for none.
    int32_t GetSkillGradeBySkillIndex(int32_t tTribe, int32_t tWeapon, int32_t tSkillIndex) const;
    bool CheckPartySkillIndex(int32_t tSkillIndex) const;
    bool CheckCommonBuffSkillIndex(int32_t tSkillIndex) const;

    Table<SKILL_HIT_FRAME_DATA> mSKILL_HIT_FRAME_DATA;
    Table<BOSS_SKILL_INFO> mBOSS_SKILL_INFO;
    void LOAD_SKILL_HIT_FRAME();
    void LOAD_BOSS_SKILL_INFO_FROM_CSV();   // when a raid begins
    void LOAD_ITEM_SKILL_OPTION_INFO_CSV(); // completes the items
    /// How many of its hit frames count.
    int32_t GET_SKILL_TOTALHIT_FRAME(int32_t mSkillIndex) const;
    const engine::Fixed<int32_t, 3>& GET_SKILL_HIT_FRAMES(int32_t mSkillIndex) const;
    const BOSS_SKILL_INFO& GET_BOSS_SKILL_INFO(int32_t skillIndex) const;

    // Motions of characters, kept once they are loaded

    static std::unordered_map<int32_t, engine::Ref<engine::Clip>> Dic_ActorAni;
    static int32_t GET_CHARACTER_ANIM_KEY(int32_t tribe, int32_t gender, int32_t data, int32_t weaponIndex,
                                          int32_t vehicleType);
    static engine::Ref<engine::Clip> GET_CHARACTER_ANIM_CLIP(int32_t tTribe, int32_t tGender, int32_t tMotionIndex,
                                                             int32_t weaponIndex, int32_t tVehicleType);

    // NPCs, monsters, raids

    Table<NPC_DATA> mNPC_INFO;
    Table<MONSTER_DATA> mMONSTER_INFO;
    Table<FIELD_RAID_DATA> mFIELD_RAID_DATA;
    Table<DIALOG_INFO> mDIALOG_INFO;
    void LOAD_NPC_INFO_FROM_CSV();
    void LOAD_MONSTER_INFO_FROM_CSV();
    void LOAD_FIELD_RAID_DATA_CSV();
    void LOAD_DIALOG_INFO_FROM_CSV(); // when a raid begins

    std::string GET_NAME_WITH_NPC_DATA(int32_t tNPCNumber) const;
    /// Pages and lines count from 1 to 5.
    std::string GET_CHAT_INFO_WITH_NPC_DATA(int32_t tNPCNumber, int32_t tPageNumber, int32_t tLineNumber) const;
    int32_t GET_TRIBE_WITH_NPC_DATA(int32_t tNPCNumber) const;
    int32_t GET_2D_DATA_NUMBER_WITH_NPC_DATA(int32_t tNPCNumber) const;
    int32_t GET_3D_DATA_NUMBER_WITH_NPC_DATA(int32_t tNPCNumber) const;
    int32_t GET_SIZE_1_WITH_NPC_DATA(int32_t tNPCNumber) const;
    int32_t GET_SIZE_2_WITH_NPC_DATA(int32_t tNPCNumber) const;
    int32_t GET_SIZE_3_WITH_NPC_DATA(int32_t tNPCNumber) const;

    std::string GetMonsterName(int32_t tMonsterNumber) const;
    std::string GetMonsterChatInfo(int32_t tMonsterNumber, int32_t tLineNumber) const; // 1 or 2
    int32_t GetMonsterLevel(int32_t tMonsterNumber) const;
    int32_t GET_FIGHT_MONSTER(int32_t tMonsterNumber) const;
    int32_t GET_3D_DATA_NUMBER_WITH_MONSTER_DATA(int32_t tMonsterNumber) const;
    int32_t GetMonsterMainType(int32_t tMonsterNumber) const;
    int32_t GetMonsterBossType(int32_t tMonsterNumber) const;
    int32_t GetMonsterAttackType(int32_t tMonsterNumber) const;
    int32_t GetMonsterDamageType(int32_t tMonsterNumber) const;
    bool CHECK_GUARD_MONSTER(int32_t tMonsterNumber) const;
    bool CHECK_HOLY_STONE_MONSTER(int32_t tMonsterNumber) const;
    bool CHECK_BOSS_MONSTER(int32_t tMonsterNumber) const;
    /// Weapons that may attack it when it is summoned. Without any above 0, all may.
    const engine::Fixed<int32_t, 9>& GetMonsterWeapon(int32_t tMonsterNumber) const;
    int32_t GetMonsterTime(int32_t tMonsterNumber) const;
    int32_t GetMonsterLifeBarUIState(int32_t tMonsterNumber) const;
    // In the world's units and in frames of 1/30 second
    float GetMonsterObjectRadius(int32_t tMonsterNumber) const;
    float GetMonsterObjectHeight(int32_t tMonsterNumber) const;
    int32_t GetMonsterTotalHitNum(int32_t tMonsterNumber) const;
    float GetMonsterHitFrame(int32_t tMonsterNumber, int32_t tHitIndex) const;
    void GetMonsterHitInfo(int32_t tMonsterNumber, int32_t& totHitNum, engine::Array<int32_t>& hitFrames) const;
    void GetMonsterHitInfo(int32_t tMonsterNumber, int32_t& totHitNum, engine::Array<float>& hitFrames) const;
    int32_t GetMonsterHaveSkillState(int32_t tMonsterNumber) const;
    int32_t GetMonsterSkillHitFrame(int32_t tMonsterNumber) const;
    int32_t GetMonsterBulletObjectSort(int32_t tMonsterNumber) const;
    float GetMonsterBulletObjectSpeed(int32_t tMonsterNumber) const;
    float GetMonsterAttackRadius(int32_t tMonsterNumber) const;

    /// Where a field raid's bosses appear; null for a zone without one.
    const engine::Fixed<engine::Vec3, 6>* GetRaidBossPos(int32_t tIndex) const;
    const DIALOG_INFO& GET_DIALOG_INFO(int32_t index) const;

    // Shops

    Table<SHOP_GUERILLA_DATA> mSHOP_GUERILLA_DATA;
    Table<GOLD_SHOP_DATA> mGOLDSHOP_DATA;
    Table<PACKAGE_DATA> mPACKAGE_DATA;
    std::vector<GUILD_SHOP_DATA> mGUILDSHOP_DATA;
    Table<SHOP_CASTLE_DATA> mSHOP_CASTLE_DATA;
    Table<SHOP_PRODUCT_DATA> mSHOP_PRODUCT_DATA;
    void LOAD_SHOP_GUERILLA_INFO_CSV();
    void LOAD_GOLDSHOP_INFO_FROM_CSV();
    void LOAD_PACKAGE_INFO_FROM_CSV();
    void LOAD_GUILDSHOP_INFO_FROM_CSV();
    void LOAD_SHOP_CASTLE_INFO_FROM_CSV();
    void LOAD_SHOP_PRODUCT_INFO_CSV(); // only when asked for
    const GOLD_SHOP_DATA& GET_GOLD_SHOP_DATA(int32_t shopItemIndex) const;
    // -1 for a negative number
    int32_t GET_COST_FROM_GOLDSHOP_INFO(int32_t shopItemIndex) const;
    int32_t GET_NEWSYMBOL_FROM_GOLDSHOP_INFO(int32_t shopItemIndex) const;
    const GUILD_SHOP_DATA& GET_GUILD_SHOP_DATA(int32_t itemIndex) const; // by the item that it sells
    const SHOP_CASTLE_DATA& GET_SHOP_CASTLE_DATA(int32_t index) const;

    // Market

    using MarketClass = Table<std::vector<MARKET_DATA>>; // by sub-class
    Table<MARKET_DATA> mMARKET_INFO;
    Table<MarketClass> mMarketSearchData; // by MARKET_CLASS_TYPE
    void LOAD_MARKET_INFO_CSV();
    /// Null for a class that has nothing.
    const MarketClass* GET_MARKET_DIC_LIST(int32_t mainType) const;
    /// The text ids that name the sub-classes of a class; for one tribe, those that have something for it alone.
    std::vector<int32_t> GET_MARKET_SECOND_NAME_INDEX_LIST(int32_t mainType) const;
    std::vector<int32_t> GET_MARKET_SECOND_NAME_INDEX_LIST(int32_t mainType, int32_t tribeType) const;
    const std::vector<MARKET_DATA>& GET_MARKET_LIST(int32_t mainType, int32_t secondType) const;
    std::vector<MARKET_DATA> GET_MARKET_LIST(int32_t mainType, int32_t secondType, int32_t tribeType) const;

    // Gacha, recipes, production, teleports and exchange

    Table<RECIPE_INFO> mRECIPE_INFO;
    Table<RECIPE_LIST_DATA> mRECIPE_LIST_INFO;
    Table<GACHA_T_NEWS_DATA> mGACHA_T_NEWS_DATA;
    Table<GACHA_INFO> mGacha_Info;
    std::vector<ITEM_PRODUCT_INFO> mITEM_PRODUCT_INFO;
    std::vector<ITEM_PRODUCT_INFO_RES> mITEM_PRODUCT_INFO_RES;
    std::vector<ITEM_PRODUCT_INFO_RATE> mITEM_PRODUCT_INFO_RATE;
    Table<SERVER_FIELD_TELEPORT_INFO> mServerFieldTeleportInfo;
    void LOAD_RECIPE_INFO_FROM_CSV();
    void LOAD_RECIPE_LIST_INFO_FROM_CSV();
    void LOAD_GACHA_T_NEWS_INFO_FROM_CSV();
    void LOAD_GACHA_INFO_FROM_CSV();
    void LOAD_GACHA_ITEM_INFO_FROM_CSV();
    // Loaded by the screens that show them
    void LOAD_ITEM_PRODUCT_INFO_FROM_CSV();
    void LOAD_ITEM_PRODUCT_INFO_RES_FROM_CSV();
    void LOAD_ITEM_PRODUCT_INFO_RATE_FROM_CSV();
    void LOAD_SERVER_FIELD_TELEPORT_INFO_CSV();
    std::vector<ITEM_EXCHANGE_INFO> LOAD_ITEM_EXCHANGE_CSV() const;
    const RECIPE_INFO& GET_RECIPE_INFO(int32_t index) const;
    const RECIPE_LIST_DATA& GETRECIPE_LIST_DATA(int32_t index) const;
    /// Whether all hear of it when this box gives that item.
    bool Check_T_NEWS_GACHA_RESULT_ITEM(int32_t gachaItem, int32_t resultItem) const;
    bool CHECK_GACHA_NEWS_ITEM(int32_t gachaItem) const;
    const GACHA_INFO& GET_GACHA_LIST(int32_t tItemNumber) const;
    /// Whether players may see what the box holds.
    bool HaveGachaList(int32_t tItemIndex) const;
    bool ShowGachaRewardListItem(int32_t tItemIndex) const;
    const std::vector<ITEM_PRODUCT_INFO>& GetItemProductInfo() const { return mITEM_PRODUCT_INFO; }
    const std::vector<ITEM_PRODUCT_INFO_RES>& GetItemProductInfoRes() const { return mITEM_PRODUCT_INFO_RES; }
    const std::vector<ITEM_PRODUCT_INFO_RATE>& GetItemProductInfoRate() const { return mITEM_PRODUCT_INFO_RATE; }
    const Table<SERVER_FIELD_TELEPORT_INFO>& GET_SERVER_FIELD_TELEPORT_INFO() const { return mServerFieldTeleportInfo; }

    // Events, broadcasts, barriers and chat

    Table<LEVEL_EVENT_DATA> mLEVEL_EVENT_INFO;
    std::vector<EVENT_RATE_LEVEL_DATA> mEVENT_RATE_LEVEL_DATA;
    Table<EVENT_RATE_SERVER_ZONE_DATA> mEVENT_RATE_SERVER_ZONE_DATA; // by server
    Table<BROADCAST_MESSAGE_DATA> mBROADCAST_MESSAGE_DATA;
    Table<BARRIER_DATA> mBARRIER_DATA;
    Table<CHAT_INFO> mChat_Info; // by server
    void LOAD_LVEVENT_INFO_FROM_CSV();
    void LOAD_RATE_LEVEL_TYPE_CSV();
    void LOAD_RATE_ZONE_TYPE_CSV();
    void BROADCAST_MESSAGE_INFO_FORM_CSV();
    void BARRIER_INFO_FORM_CSV();
    void LOAD_CHAT_INFO_FROM_CSV();
    const LEVEL_EVENT_DATA& GET_LVEVENT_DATA(int32_t index) const;
    /// The level from which this kind of chat is open; 0 where there is no limit.
    int32_t GetChatLevelLimit(int32_t tServerIndex, int32_t netChatType) const;

private:
    /// The rows of a table take the place of those before.
    template <class Rows, class... Stored> void Load(Rows& rows, const TableKind& kind, const Stored&... stored) const {
        rows = {};
        TableReader cells = Open(kind);
        if (cells.SkipHeader(kind.width))
            ReadRows(rows, cells, kind, stored...);
    }
    TableReader Open(const TableKind& kind) const;
};

inline S03_DATA_OBJECT& Data() {
    return S03_DATA_OBJECT::Instance();
}
