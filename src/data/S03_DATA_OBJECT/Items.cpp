/*
 * Loads the item table together with the atlases its rows name, and answers questions about single
 * items from it. LOAD_ITEM_INFO_FROM_CSV has to run first, since the ItemLookup methods only read.
 * Plain getters go through GET_ITEM_DATA and return one field, while those that must tell an
 * unknown item apart use Find and give -1, 0, false or an empty text for it. The overloads that
 * take an ITEM_FACTOR also ask whether that particular piece is locked, which the item number
 * alone cannot tell.
 */
#include "assets/AssetLoad.h"
#include "core/E_ITEM_TYPE.h"
#include "core/S01_GLOBAL_OBJECT.h"
#include "core/VDStringTable.h"
#include "data/ITEM_DATA.h"
#include "data/S03_DATA_OBJECT.h"
#include "engine/draw/Atlas.h"
#include "records/G_AVATAR_INFO.h"
#include "rules/CurrentCharacter.h"
#include "rules/UpgradeEligibility.h"

using namespace engine;

namespace {

/// The levels that an item adds to a skill; null when it has nothing for it.
const int32_t* AddedLevel(const ITEM_DATA* item, int32_t skill) {
    // The array holds pairs of a skill and its level, so the step is 2 and the level sits one
    // place after the match. With 5, 2, 9, 1 a search for skill 9 stops at i = 2 and returns the
    // address of the 1. The length has to be even, or the last i + 1 would lie past the end. If a
    // skill is listed twice, its first pair counts.
    for (int i = 0; item && i < item->mSkillAddLevel.Length(); i += 2)
        if (item->mSkillAddLevel[i] == skill)
            return &item->mSkillAddLevel[i + 1];
    return nullptr;
}

} // namespace

void S03_DATA_OBJECT::LOAD_ITEM_INFO_FROM_CSV() {
    // The atlas map is cleared apart from the table because the callback only adds names that are
    // not there yet; an old entry left in place would keep its atlas from being loaded again.
    mITEM_ATLAS_DATA.clear();
    Load(mITEM_INFO, {.name = "ITEM_INFO", .width = 71, .loader = "LOAD_ITEM_INFO_FROM_CSV", .lowest = 1},
         [this](const ITEM_DATA& item) {
             // Many items can share an atlas, and try_emplace reports a name as fresh only the
             // first time, so each name is loaded once per run of this loader. The entry exists
             // before the load, so a name whose atlas came back null is not tried again for the
             // next item.
             if (const auto [place, fresh] = mITEM_ATLAS_DATA.try_emplace(item.mAtlasName); fresh)
                 place->second = AssetLoad::LoadUIAtlas(item.mAtlasName);
         });
}

// Returns a reference into the table's data, with no null for the caller to test. Code that has to
// know whether the item exists uses Find or Has on mITEM_INFO instead.
const ITEM_DATA& ItemLookup::GET_ITEM_DATA(int32_t tItemNumber) const {
    return mITEM_INFO.Get(tItemNumber);
}

std::string ItemLookup::GET_NAME_WITH_ITEM_DATA(int32_t tItemNumber) const {
    const ITEM_DATA* item = mITEM_INFO.Find(tItemNumber);
    // The name field holds the number of a string table entry written as text, not the name
    // itself, so it is parsed and looked up. An unknown item gives an empty text without touching
    // the string table.
    return item ? VDStringTable::Get(ParseInt(item->mName, 0)) : "";
}

std::string ItemLookup::GET_NAME_WITH_ITEM_DATA(const ITEM_FACTOR& itemFactor) const {
    const std::string name = GET_NAME_WITH_ITEM_DATA(itemFactor.mIndex);
    // The table is asked first, so the lock rule is never run for an item number that is not in
    // it, such as that of an empty slot.
    const bool locked =
        mITEM_INFO.Has(itemFactor.mIndex) && UtilitySetting::CheckLockByItemFactor(itemFactor.mIndex, itemFactor);
    // The lock mark comes from the string table too and stands before the name, with one space
    // between them.
    return locked ? VDStringTable::Get(12598) + " " + name : name;
}

const std::string& ItemLookup::GET_DESCRIPTION_WITH_ITEM_DATA(int32_t tItemNumber, int32_t tLineNumber) const {
    // The method returns a reference, so the empty answer needs an object that outlives the call.
    static const std::string none;
    const auto& lines = GET_ITEM_DATA(tItemNumber).mDescription;
    return tLineNumber < 1 || tLineNumber > lines.Length() ? none : lines[tLineNumber - 1];
}

const std::string& ItemLookup::GET_ATLAS_NAME_WITH_ITEM_DATA(int32_t tItemNumber) const {
    return GET_ITEM_DATA(tItemNumber).mAtlasName;
}

// Goes from the item to its atlas name and from there to the atlas loaded with the item table. The
// result is null when the name has no entry or when its atlas failed to load, so callers have to
// test it.
Ref<Atlas> ItemLookup::GetItemAtlas(int32_t itemIndex) const {
    const auto found = mITEM_ATLAS_DATA.find(GET_ATLAS_NAME_WITH_ITEM_DATA(itemIndex));
    return found == mITEM_ATLAS_DATA.end() ? nullptr : found->second;
}

// The numbers in these getters' names count from 1 and the array from 0, so type 1 is element 0
// and type 2 is element 1. The equip and potion getters follow the same rule.
int32_t ItemLookup::GET_TYPE_INFO_1_WITH_ITEM_DATA(int32_t tItemNumber) const {
    return GET_ITEM_DATA(tItemNumber).mTypeInfo[0];
}

int32_t ItemLookup::GET_TYPE_INFO_2_WITH_ITEM_DATA(int32_t tItemNumber) const {
    return GET_ITEM_DATA(tItemNumber).mTypeInfo[1];
}

int32_t ItemLookup::GET_EQUIP_INFO_1_WITH_ITEM_DATA(int32_t tItemNumber) const {
    return GET_ITEM_DATA(tItemNumber).mEquipInfo[0];
}

int32_t ItemLookup::GET_EQUIP_INFO_2_WITH_ITEM_DATA(int32_t tItemNumber) const {
    return GET_ITEM_DATA(tItemNumber).mEquipInfo[1];
}

int32_t ItemLookup::GET_2D_DATA_NUMBERE_WITH_ITEM_DATA(int32_t tItemNumber) const {
    return GET_ITEM_DATA(tItemNumber).m2DDataNumber;
}

int32_t ItemLookup::GET_3D_DATA_NUMBERE_WITH_ITEM_DATA(int32_t tItemNumber) const {
    return GET_ITEM_DATA(tItemNumber).m3DDataNumber;
}

int32_t ItemLookup::GET_LEVEL_WITH_ITEM_DATA(int32_t tItemNumber) const {
    return GET_ITEM_DATA(tItemNumber).mLevel;
}

int32_t ItemLookup::GET_STEP_WITH_ITEM_DATA(int32_t tItemNumber) const {
    return GET_ITEM_DATA(tItemNumber).mStep;
}

int32_t ItemLookup::GET_UPGRADE_LEVEL_WITH_ITEM_DATA(int32_t tItemNumber) const {
    return GET_ITEM_DATA(tItemNumber).mUpgradeLevel;
}

int32_t ItemLookup::GET_UPGRADE_NEXT_INDEX_WITH_ITEM_DATA(int32_t tItemNumber) const {
    return GET_ITEM_DATA(tItemNumber).mUpgradeIndex;
}

int32_t ItemLookup::GET_DOWNGRADE_NEXT_INDEX_WITH_ITEM_DATA(int32_t tItemNumber) const {
    return GET_ITEM_DATA(tItemNumber).mDowngradeIndex;
}

int32_t ItemLookup::GET_MONSTER_DROP_WITH_ITEM_DATA(int32_t tItemNumber) const {
    return GET_ITEM_DATA(tItemNumber).mCheckMonsterDrop;
}

int32_t ItemLookup::GET_CHECK_IMPROVE_WITH_ITEM_DATA(int32_t tItemNumber) const {
    return GET_ITEM_DATA(tItemNumber).mCheckImprove;
}

int32_t ItemLookup::GET_CHECK_MELT_WITH_ITEM_DATA(int32_t tItemNumber) const {
    return GET_ITEM_DATA(tItemNumber).mCheckMelt;
}

int32_t ItemLookup::GET_BUY_COST_WITH_ITEM_DATA(int32_t tItemNumber) const {
    return GET_ITEM_DATA(tItemNumber).mBuyCost;
}

int32_t ItemLookup::GET_SELL_COST_WITH_ITEM_DATA(int32_t tItemNumber) const {
    return GET_ITEM_DATA(tItemNumber).mSellCost;
}

int32_t ItemLookup::GET_MARKET_USED_WITH_ITEM_DATA(int32_t tItemNumber) const {
    return GET_ITEM_DATA(tItemNumber).mMarketUsed;
}

int32_t ItemLookup::GET_M_SET_USED_WITH_ITEM_DATA(int32_t tItemNumber) const {
    return GET_ITEM_DATA(tItemNumber).mSetUsed;
}

int32_t ItemLookup::GET_SET_USED_USED_WITH_ITEM_DATA(int32_t tItemNumber) const {
    return GET_ITEM_DATA(tItemNumber).mSetUsed;
}

int32_t ItemLookup::GET_JEWEL_WEAPON_WITH_ITEM_DATA(int32_t tItemNumber) const {
    return GET_ITEM_DATA(tItemNumber).mJewelWeapon;
}

int32_t ItemLookup::GET_JEWEL_SKILL_WITH_ITEM_DATA(int32_t tItemNumber) const {
    return GET_ITEM_DATA(tItemNumber).mJewelSkill;
}

int32_t ItemLookup::GET_JEWEL_SKILL_LEVEL_WITH_ITEM_DATA(int32_t tItemNumber) const {
    return GET_ITEM_DATA(tItemNumber).mJewelSkillLevel;
}

int32_t ItemLookup::GET_SOCKETSKILL_WITH_ITEM_DATA(int32_t tItemNumber) const {
    return GET_ITEM_DATA(tItemNumber).mSocketSkill;
}

int32_t ItemLookup::GET_SKILLNUMBER_WITH_ITEM_DATA(int32_t tItemNumber) const {
    return GET_ITEM_DATA(tItemNumber).mGainSkillNumber;
}

int32_t ItemLookup::GET_POTION_TYPE_1_WITH_ITEM_DATA(int32_t tItemNumber) const {
    return GET_ITEM_DATA(tItemNumber).mPotionType[0];
}

int32_t ItemLookup::GET_POTION_TYPE_2_WITH_ITEM_DATA(int32_t tItemNumber) const {
    return GET_ITEM_DATA(tItemNumber).mPotionType[1];
}

int32_t ItemLookup::GET_VITALITY_WITH_ITEM_DATA(int32_t tItemNumber) const {
    return GET_ITEM_DATA(tItemNumber).mVitality;
}

int32_t ItemLookup::GET_KI_WITH_ITEM_DATA(int32_t tItemNumber) const {
    return GET_ITEM_DATA(tItemNumber).mKi;
}

int32_t ItemLookup::GET_STRENGTH_WITH_ITEM_DATA(int32_t tItemNumber) const {
    return GET_ITEM_DATA(tItemNumber).mStrength;
}

int32_t ItemLookup::GET_WISDOM_WITH_ITEM_DATA(int32_t tItemNumber) const {
    return GET_ITEM_DATA(tItemNumber).mWisdom;
}

int32_t ItemLookup::GET_STAMINA_WITH_ITEM_DATA(int32_t tItemNumber) const {
    return GET_ITEM_DATA(tItemNumber).mStamina;
}

int32_t ItemLookup::GET_MANA_WITH_ITEM_DATA(int32_t tItemNumber) const {
    return GET_ITEM_DATA(tItemNumber).mMana;
}

int32_t ItemLookup::GET_ATTACK_POWER_WITH_ITEM_DATA(int32_t tItemNumber) const {
    return GET_ITEM_DATA(tItemNumber).mAttackPower;
}

int32_t ItemLookup::GET_DEFENSE_POWER_WITH_ITEM_DATA(int32_t tItemNumber) const {
    return GET_ITEM_DATA(tItemNumber).mDefensePower;
}

int32_t ItemLookup::GET_ATTACK_SUCCESS_WITH_ITEM_DATA(int32_t tItemNumber) const {
    return GET_ITEM_DATA(tItemNumber).mAttackSuccess;
}

int32_t ItemLookup::GET_ATTACK_BLOCK_WITH_ITEM_DATA(int32_t tItemNumber) const {
    return GET_ITEM_DATA(tItemNumber).mAttackBlock;
}

int32_t ItemLookup::GET_ELEMENT_ATTACK_POWER_WITH_ITEM_DATA(int32_t tItemNumber) const {
    return GET_ITEM_DATA(tItemNumber).mElementAttackPower;
}

int32_t ItemLookup::GET_ELEMENT_DEFENSE_POWER_WITH_ITEM_DATA(int32_t tItemNumber) const {
    return GET_ITEM_DATA(tItemNumber).mElementDefensePower;
}

int32_t ItemLookup::GET_CRITICAL_WITH_ITEM_DATA(int32_t tItemNumber) const {
    return GET_ITEM_DATA(tItemNumber).mCritical;
}

int32_t ItemLookup::GET_STUN_INCREASE_WITH_ITEM_DATA(int32_t tItemNumber) const {
    return GET_ITEM_DATA(tItemNumber).mStunIncrease;
}

int32_t ItemLookup::GET_STUN_DECREASE_WITH_ITEM_DATA(int32_t tItemNumber) const {
    return GET_ITEM_DATA(tItemNumber).mStunDecrease;
}

int32_t ItemLookup::GET_CRITICAL_DECREASE_WITH_ITEM_DATA(int32_t tItemNumber) const {
    return GET_ITEM_DATA(tItemNumber).mCriticalDecrease;
}

int32_t ItemLookup::GET_CRITICAL_DAMAGE_INCREASE_WITH_ITEM_DATA(int32_t tItemNumber) const {
    return GET_ITEM_DATA(tItemNumber).mCriticalDamageIncrease;
}

int32_t ItemLookup::GET_CRITICAL_DAMAGE_DECREASE_WITH_ITEM_DATA(int32_t tItemNumber) const {
    return GET_ITEM_DATA(tItemNumber).mCriticalDamageDecrease;
}

int32_t ItemLookup::GET_DAMAGE_INCREASE_WITH_ITEM_DATA(int32_t tItemNumber) const {
    return GET_ITEM_DATA(tItemNumber).mDamageIncrease;
}

int32_t ItemLookup::GET_DAMAGE_DECREASE_WITH_ITEM_DATA(int32_t tItemNumber) const {
    return GET_ITEM_DATA(tItemNumber).mDamageDecrease;
}

int32_t ItemLookup::GET_ELEMENT_INCREASE_WITH_ITEM_DATA(int32_t tItemNumber) const {
    return GET_ITEM_DATA(tItemNumber).mElementIncrease;
}

int32_t ItemLookup::GET_MOVE_SPEED_WITH_ITEM_DATA(int32_t tItemNumber) const {
    return GET_ITEM_DATA(tItemNumber).mMoveSpeed;
}

// Hands out all fifteen values by reference, without a copy, so the result should not be held
// across a reload of the item table.
const Fixed<int32_t, 15>& ItemLookup::GET_EXP_WITH_ITEM_DATA(int32_t tItemNumber) const {
    return GET_ITEM_DATA(tItemNumber).mExp;
}

float ItemLookup::GET_ITEM_TAX_RATE(int32_t tItemNumber) const {
    return GET_ITEM_DATA(tItemNumber).mTaxRate;
}

// Decides by the second type number alone. Types 6 to 22, 27 to 29, 43 and 44 pass: 22 is
// accepted, 23 to 26 are not, and 27 is accepted again. A new wearable type has to be added here
// by hand.
bool ItemLookup::CHECK_EQUIP_ITEM_INDEX(int32_t tIndex) const {
    const int32_t type = GET_TYPE_INFO_2_WITH_ITEM_DATA(tIndex);
    return (type >= 6 && type <= 22) || (type >= 27 && type <= 29) || type == 43 || type == 44;
}

// Gives the lock value that the table holds for this kind of item, or -1 when there is no such
// item.
int32_t ItemLookup::GET_ITEM_CHECK_LOCK(int32_t tItemNumber) const {
    const ITEM_DATA* item = mITEM_INFO.Find(tItemNumber);
    return item ? item->mCheckLock : -1;
}

int32_t ItemLookup::GET_ITEM_CHECK_LOCK(const ITEM_FACTOR& itemFactor) const {
    const bool locked =
        mITEM_INFO.Has(itemFactor.mIndex) && UtilitySetting::CheckLockByItemFactor(itemFactor.mIndex, itemFactor);
    // A lock on the piece itself wins and reads as 1. Otherwise the table's value for the item
    // decides, so a piece without its own lock can still give something other than 0, and an
    // unknown item still gives -1.
    return locked ? 1 : GET_ITEM_CHECK_LOCK(itemFactor.mIndex);
}

// Returns -1 for an unknown item, which keeps it apart from an item whose field is 0. The next
// three getters do the same.
int32_t ItemLookup::GET_SKILL_STRING_WITH_ITEM_DATA(int32_t tItemNumber) const {
    const ITEM_DATA* item = mITEM_INFO.Find(tItemNumber);
    return item ? item->mSkillString : -1;
}

int32_t ItemLookup::GET_SKILL_OPTION_DESC_WITH_ITEM_DATA(int32_t tItemNumber) const {
    const ITEM_DATA* item = mITEM_INFO.Find(tItemNumber);
    return item ? item->mSkillOptionDesc : -1;
}

int32_t ItemLookup::GET_SKILL_CRITICAL_WITH_ITEM_DATA(int32_t tItemNumber) const {
    const ITEM_DATA* item = mITEM_INFO.Find(tItemNumber);
    return item ? item->mAddSkillCritical : -1;
}

// Reads the level of the first pair, whichever skill that pair names. The overload below searches
// for a given skill instead.
int32_t ItemLookup::GET_SKILL_ADD_LEVEL_WITH_ITEM_DATA(int32_t tItemNumber) const {
    const ITEM_DATA* item = mITEM_INFO.Find(tItemNumber);
    return item ? item->mSkillAddLevel[1] : -1;
}

// A result of 0 can mean that the item is unknown, that it does not list the skill, or that it
// lists it with level 0. GET_SKILL_ADD_LEVEL_HAVE_WITH_ITEM_DATA tells the last case from the
// others.
int32_t ItemLookup::GET_SKILL_ADD_LEVEL_WITH_ITEM_DATA(int32_t tItemNumber, int32_t nSkillIndex) const {
    const int32_t* level = AddedLevel(mITEM_INFO.Find(tItemNumber), nSkillIndex);
    return level ? *level : 0;
}

bool ItemLookup::GET_SKILL_ADD_LEVEL_HAVE_WITH_ITEM_DATA(int32_t tItemNumber, int32_t nSkillIndex) const {
    return AddedLevel(mITEM_INFO.Find(tItemNumber), nSkillIndex) != nullptr;
}

// Counts the inventory slots of the currently chosen avatar whose item number is exactly 0, which
// is how an empty slot is recognised here. The count is made anew on each call, so it follows
// changes to the inventory at once.
int32_t ItemLookup::GET_INVENTORY_EMPTY_SLOT_SIZE() const {
    const G_AVATAR_INFO& avatar = Global().mG_AVATAR_INFO[UtilitySetting::CURR_AVATAR_INDEX];
    return int32_t(std::ranges::count(avatar.mInventoryInfo, 0, &ITEM_FACTOR::mIndex));
}
