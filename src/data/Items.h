#pragma once

#include "data/Table.h"
#include "engine/Engine.h"

struct ITEM_DATA;
struct ITEM_FACTOR;

/// The items of the game. A missing one has no texts, and 0 for all numbers but those marked otherwise.
class ItemLookup {
public:
    ItemLookup();
    ~ItemLookup();

    Table<ITEM_DATA> mITEM_INFO;
    std::unordered_map<std::string, engine::Ref<engine::Atlas>> mITEM_ATLAS_DATA; // icons, by the atlas's name

    const ITEM_DATA& GET_ITEM_DATA(int32_t tItemNumber) const;
    std::string GET_NAME_WITH_ITEM_DATA(int32_t tItemNumber) const;
    std::string GET_NAME_WITH_ITEM_DATA(const ITEM_FACTOR& itemFactor) const;
    const std::string& GET_DESCRIPTION_WITH_ITEM_DATA(int32_t tItemNumber, int32_t tLineNumber) const; // 1 to 10
    const std::string& GET_ATLAS_NAME_WITH_ITEM_DATA(int32_t tItemNumber) const;
    engine::Ref<engine::Atlas> GetItemAtlas(int32_t itemIndex) const;
    int32_t GET_TYPE_INFO_1_WITH_ITEM_DATA(int32_t tItemNumber) const;     // grade
    int32_t GET_TYPE_INFO_2_WITH_ITEM_DATA(int32_t tItemNumber) const;     // E_ITEM_TYPE
    int32_t GET_EQUIP_INFO_1_WITH_ITEM_DATA(int32_t tItemNumber) const;    // who may use it
    int32_t GET_EQUIP_INFO_2_WITH_ITEM_DATA(int32_t tItemNumber) const;    // how it is worn
    int32_t GET_2D_DATA_NUMBERE_WITH_ITEM_DATA(int32_t tItemNumber) const; // icon
    /// The icon of this very item: some pets look different when they are grown and wear a jewel.
    int32_t GET_2D_DATA_NUMBERE_WITH_ITEM_DATA(const ITEM_FACTOR& item) const;
    int32_t GET_3D_DATA_NUMBERE_WITH_ITEM_DATA(int32_t tItemNumber) const; // model
    int32_t GET_LEVEL_WITH_ITEM_DATA(int32_t tItemNumber) const;
    int32_t GET_STEP_WITH_ITEM_DATA(int32_t tItemNumber) const;
    int32_t GET_UPGRADE_LEVEL_WITH_ITEM_DATA(int32_t tItemNumber) const;
    int32_t GET_UPGRADE_NEXT_INDEX_WITH_ITEM_DATA(int32_t tItemNumber) const;
    int32_t GET_DOWNGRADE_NEXT_INDEX_WITH_ITEM_DATA(int32_t tItemNumber) const;
    int32_t GET_MONSTER_DROP_WITH_ITEM_DATA(int32_t tItemNumber) const;
    int32_t GET_CHECK_IMPROVE_WITH_ITEM_DATA(int32_t tItemNumber) const;
    int32_t GET_CHECK_MELT_WITH_ITEM_DATA(int32_t tItemNumber) const;
    int32_t GET_BUY_COST_WITH_ITEM_DATA(int32_t tItemNumber) const;
    int32_t GET_SELL_COST_WITH_ITEM_DATA(int32_t tItemNumber) const;
    int32_t GET_MARKET_USED_WITH_ITEM_DATA(int32_t tItemNumber) const;
    int32_t GET_M_SET_USED_WITH_ITEM_DATA(int32_t tItemNumber) const;
    int32_t GET_SET_USED_USED_WITH_ITEM_DATA(int32_t tItemNumber) const;
    int32_t GET_JEWEL_WEAPON_WITH_ITEM_DATA(int32_t tItemNumber) const;
    int32_t GET_JEWEL_SKILL_WITH_ITEM_DATA(int32_t tItemNumber) const;
    int32_t GET_JEWEL_SKILL_LEVEL_WITH_ITEM_DATA(int32_t tItemNumber) const;
    int32_t GET_SOCKETSKILL_WITH_ITEM_DATA(int32_t tItemNumber) const;
    int32_t GET_SKILLNUMBER_WITH_ITEM_DATA(int32_t tItemNumber) const;   // what a book teaches
    int32_t GET_POTION_TYPE_1_WITH_ITEM_DATA(int32_t tItemNumber) const; // kind of effect
    int32_t GET_POTION_TYPE_2_WITH_ITEM_DATA(int32_t tItemNumber) const; // its amount
    const engine::Fixed<int32_t, 15>& GET_EXP_WITH_ITEM_DATA(int32_t tItemNumber) const;
    float GET_ITEM_TAX_RATE(int32_t tItemNumber) const;
    /// Whether it can be worn.
    bool CHECK_EQUIP_ITEM_INDEX(int32_t tIndex) const;

    int32_t GET_VITALITY_WITH_ITEM_DATA(int32_t tItemNumber) const;
    int32_t GET_KI_WITH_ITEM_DATA(int32_t tItemNumber) const;
    int32_t GET_STRENGTH_WITH_ITEM_DATA(int32_t tItemNumber) const;
    int32_t GET_WISDOM_WITH_ITEM_DATA(int32_t tItemNumber) const;
    int32_t GET_STAMINA_WITH_ITEM_DATA(int32_t tItemNumber) const;
    int32_t GET_MANA_WITH_ITEM_DATA(int32_t tItemNumber) const;
    int32_t GET_ATTACK_POWER_WITH_ITEM_DATA(int32_t tItemNumber) const;
    int32_t GET_DEFENSE_POWER_WITH_ITEM_DATA(int32_t tItemNumber) const;
    int32_t GET_ATTACK_SUCCESS_WITH_ITEM_DATA(int32_t tItemNumber) const;
    int32_t GET_ATTACK_BLOCK_WITH_ITEM_DATA(int32_t tItemNumber) const;
    int32_t GET_ELEMENT_ATTACK_POWER_WITH_ITEM_DATA(int32_t tItemNumber) const;
    int32_t GET_ELEMENT_DEFENSE_POWER_WITH_ITEM_DATA(int32_t tItemNumber) const;
    int32_t GET_CRITICAL_WITH_ITEM_DATA(int32_t tItemNumber) const;
    int32_t GET_STUN_INCREASE_WITH_ITEM_DATA(int32_t tItemNumber) const;
    int32_t GET_STUN_DECREASE_WITH_ITEM_DATA(int32_t tItemNumber) const;
    int32_t GET_CRITICAL_DECREASE_WITH_ITEM_DATA(int32_t tItemNumber) const;
    int32_t GET_CRITICAL_DAMAGE_INCREASE_WITH_ITEM_DATA(int32_t tItemNumber) const;
    int32_t GET_CRITICAL_DAMAGE_DECREASE_WITH_ITEM_DATA(int32_t tItemNumber) const;
    int32_t GET_DAMAGE_INCREASE_WITH_ITEM_DATA(int32_t tItemNumber) const;
    int32_t GET_DAMAGE_DECREASE_WITH_ITEM_DATA(int32_t tItemNumber) const;
    int32_t GET_ELEMENT_INCREASE_WITH_ITEM_DATA(int32_t tItemNumber) const;
    int32_t GET_MOVE_SPEED_WITH_ITEM_DATA(int32_t tItemNumber) const; // hundredths

    // -1 for a missing item
    int32_t GET_ITEM_CHECK_LOCK(int32_t tItemNumber) const;
    int32_t GET_ITEM_CHECK_LOCK(const ITEM_FACTOR& itemFactor) const;
    int32_t GET_SKILL_STRING_WITH_ITEM_DATA(int32_t tItemNumber) const;
    int32_t GET_SKILL_OPTION_DESC_WITH_ITEM_DATA(int32_t tItemNumber) const;
    int32_t GET_SKILL_CRITICAL_WITH_ITEM_DATA(int32_t tItemNumber) const;
    int32_t GET_SKILL_ADD_LEVEL_WITH_ITEM_DATA(int32_t tItemNumber) const; // of its first skill

    /// The levels that it adds to a skill.
    int32_t GET_SKILL_ADD_LEVEL_WITH_ITEM_DATA(int32_t tItemNumber, int32_t nSkillIndex) const;
    bool GET_SKILL_ADD_LEVEL_HAVE_WITH_ITEM_DATA(int32_t tItemNumber, int32_t nSkillIndex) const;

    /// Free places in the current character's inventory, locked ones included.
    int32_t GET_INVENTORY_EMPTY_SLOT_SIZE() const;
};

/// The part of Data() that tells this.
ItemLookup& ItemTable();
