#pragma once

#include <cstdint>
#include <string>

struct G_AVATAR_INFO;
struct G_OBJECT_FOR_AVATAR;
struct ITEM_FACTOR;

/// Kinds of costume options, combining costumes.
namespace UtilitySetting {

// Costumes: what an option gives a level once the costume is improved this far, and what further ones add

constexpr float MAX_IMPROVE_LIMIT_COSTUME_VALUE = 40;
constexpr float LIMIT_COSTUME_OPTION_ATK_POWER = 440;
constexpr float LIMIT_COSTUME_OPTION_DEF_POWER = 880;
constexpr float LIMIT_COSTUME_OPTION_HP_POWER = 880;
constexpr float LIMIT_COSTUME_OPTION_MP_POWER = 800;
constexpr float LIMIT_COSTUME_OPTION_ATK_SUCCESS_POWER = 750;
constexpr float LIMIT_COSTUME_OPTION_ATK_BLOCK_POWER = 750;
constexpr float LIMIT_COSTUME_OPTION_ELE_ATK_POWER = 500;
constexpr float LIMIT_COSTUME_OPTION_ELE_DEF_POWER = 500;
constexpr float COSTUME_OPTION_ADDITIONAL_HP_POWER = 132;
constexpr float COSTUME_OPTION_ADDITIONAL_ATK_POWER = 66;
constexpr float COSTUME_OPTION_ADDITIONAL_DEF_POWER = 132;
constexpr float COSTUME_OPTION_ADDITIONAL_ATK_SUCCESS_POWER = 113;
constexpr float COSTUME_OPTION_ADDITIONAL_ATK_BLOCK_POWER = 113;
constexpr float COSTUME_OPTION_ADDITIONAL_ELE_ATK_POWER = 75;
constexpr float COSTUME_OPTION_ADDITIONAL_ELE_DEF_POWER = 75;
constexpr float COSTUME_OPTION_ADDITIONAL_CRITICAL = 1;
constexpr float COSTUME_OPTION_ADDITIONAL_ADD_DEFENSE = 60;
constexpr float COSTUME_OPTION_ADDITIONAL_STUN_DEFENSE = 4;
constexpr float COSTUME_OPTION_ADDITIONAL_DAMAGE_INCRESE = 1.5f;
constexpr float COSTUME_OPTION_ADDITIONAL_DAMAGE_DECRESE = 1.5f;
constexpr float COSTUME_OPTION_ADDITIONAL_CRITICAL_DAMAGE_INCRESE = 1.5f;
constexpr float COSTUME_OPTION_ADDITIONAL_CRITICAL_DAMAGE_DECRESE = 1.5f;

// A costume has up to four groups of options, each with a bit of its own: 1, 2, 4, 8. A few costumes have 16.

bool CostumeHasType(int32_t checkType, const ITEM_FACTOR& item);
int32_t GetCostumeType(const ITEM_FACTOR& item); // all its groups
bool IsCombineCostume(const ITEM_FACTOR& item);  // it has more than one
bool IsRegisteredCostumeCombineSameTime(const ITEM_FACTOR& mainItem, const ITEM_FACTOR& materialItem);
int32_t CostumeCombineViewSortingOrder(const ITEM_FACTOR& item);
/// What the main costume becomes when it takes over the groups of the other.
ITEM_FACTOR CostumeCombineSampleResult(const ITEM_FACTOR& main, const ITEM_FACTOR& sub);
/// The last nine digits of a field that holds options.
std::string CostumeValueSplitScope(int32_t value);
/// The main digits, some of them replaced by the others.
int32_t CombineCostumeValue(std::string mainScope, const std::string& subScope, int32_t swapStartIndex,
                            int32_t swapLength);
int32_t COSTUME_COMBINE_COST();

/// What a costume leaves to be seen on a head, if the character has it.
struct HeadWear {
    bool hair = false, hat = false, mask = false;
};
enum class Covering { Costume, EventCostume, CastleCostume }; // a costume of 0 covers nothing
HeadWear HeadWearBelow(Covering covering, int32_t costume, bool vagabond, bool hatOverEventCostume);

// Some costumes leave no room for a hat.
bool Check_MustRemoveHatCostume(int32_t costumeIndex);
bool Check_MustRemoveHatCostume(const G_AVATAR_INFO& avatar, bool skipCastleCheck);
bool Check_MustRemoveHatCostume(const G_OBJECT_FOR_AVATAR& avatar, bool skipCastleCheck);
bool Check_RemoveDeco1(int32_t costumeItemIndex);

} // namespace UtilitySetting
