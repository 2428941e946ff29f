#pragma once

#include "core/G_ITEM_JEWEL_STAT.h"
#include "rules/ItemAbilities.h"

#include <string>

/// What an item can do, row by row, by the rules of its kind: costumes, companions, jewels, bracelets and all others.
namespace UtilitySetting {

/// A pet's rows are those that it will have when it is grown.
void ListAbilities(Abilities& abilities, const ITEM_FACTOR& item, bool showNextTiers);
/// The value of a row; mExperience says how far a companion has grown.
std::string AbilityValue(const ITEM_FACTOR& item, Abilities& abilities, int32_t row);
/// Of a pet, with what a jewel adds: "120(+30)". The sockets hold the jewel's own options.
std::string PetValueWithJewel(const ITEM_FACTOR& pet, E_STAT_TYPE ability, int32_t jewel,
                              const Array<int32_t>& sockets);
/// Whether a row's name tells all.
bool HasNoValue(const ITEM_FACTOR& item, E_STAT_TYPE ability);

// What a costume does beyond the plain stats. The rows of anything else stay as they are.
void ListCostumeExtras(Abilities& abilities, const ITEM_FACTOR& costume);
std::string CostumeExtraValue(const ITEM_FACTOR& costume, E_STAT_TYPE ability);

/// What the jewels in an item's sockets raise, each stat once: the last jewel's value holds.
std::vector<G_ITEM_JEWEL_STAT> ListJewels(int32_t itemIndex, const Array<int32_t>& sockets);

} // namespace UtilitySetting
