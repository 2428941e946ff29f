/*
 * Turns an item, with or without a further jewel, into rows of name and value for the jewel
 * screens. Both public functions work in two steps: they gather the kinds of ability into one
 * list, then make a row for each kind in the order of that list.
 */
#include "ui/items/jewels/JewelAbilities.h"

#include "core/E_STAT_TYPE.h"
#include "records/ITEM_FACTOR.h"
#include "rules/AbilitiesByKind.h"
#include "rules/ItemAbilityNames.h"
#include "rules/ItemAbilityRows.h"

using namespace UtilitySetting;
using enum E_STAT_TYPE;

AbilityRows AbilitiesWithJewels(const ITEM_FACTOR& item, int32_t addedJewel) {
    constexpr int32_t none = -1;
    Abilities abilities;
    FindValidAbilitiesIndex_WithJewel(abilities, item, addedJewel);
    std::erase(abilities, E24_J_ExtraAttackPower); // counts in the row of the attack power
    const int32_t count = int32_t(abilities.size());
    AbilityRows rows;
    // GetItemOption is given the list and a place in it, so the list must have its final contents
    // before this loop; erasing later would shift the places.
    for (int32_t i = 0; i < count; ++i)
        rows.push_back({FindValidAbilitiesName(abilities[i], item.mIndex, -1, -1, item.mSocketInfo),
                        GetItemOption(item, abilities, i, true, addedJewel == 0 ? none : addedJewel)});
    return rows;
}

namespace {

void AddJewelOption(Abilities& abilities, int32_t jewel, const Array<int32_t>& sockets) {
    // A pair is needed because stamina has two kinds: a jewel that gives 5 of E21_C_Stamina puts
    // E12_A_C_Stamina into the list of the pet.
    constexpr std::pair<E_STAT_TYPE, E_STAT_TYPE> kinds[] = {// in the jewel, and as pets have it
                                                             {E5_AttackPower, E5_AttackPower},
                                                             {E6_Defense, E6_Defense},
                                                             {E21_C_Stamina, E12_A_C_Stamina},
                                                             {E13_A_C_Mana, E13_A_C_Mana}};
    const auto add = [&](E_STAT_TYPE kind, bool isGiven) {
        // Skips a kind that the pet brought already, which would otherwise get two rows.
        if (isGiven && std::ranges::find(abilities, kind) == abilities.end())
            abilities.push_back(kind);
    };
    for (const auto& [inJewel, inPet] : kinds)
        add(inPet, FindValidAbilitiesValue_Jewel(inJewel, jewel) > 0);
    // The sockets are tested before they are indexed, since there may be none.
    add(E44_Skill_First_Add_Option_Pet_Jwel, sockets && sockets[2] > 0);
    add(E45_Skill_Second_Add_Option_Pet_Jwel, sockets && sockets[4] > 0);
}

} // namespace

AbilityRows AbilitiesOfPet(const ITEM_FACTOR& pet, int32_t jewel, const Array<int32_t>& sockets) {
    Abilities abilities;
    FindValidAbilitiesIndexForPet(abilities, pet, sockets);
    AddJewelOption(abilities, jewel, sockets);
    AbilityRows rows;
    for (const E_STAT_TYPE ability : abilities)
        rows.push_back({FindValidAbilitiesName(ability, pet.mIndex, -1, -1, sockets),
                        PetValueWithJewel(pet, ability, jewel, sockets)});
    return rows;
}
