#pragma once

#include <cstdint>

struct ITEM_FACTOR;

/// How items are worn, as the item table numbers it.
enum class WornAs : int32_t {
    Unknown = 0, // there is no such item
    NotWorn = 1, // it is used, counted, or worn by a soul animal
    Necklace = 2,
    Cloak = 3,
    Clothes = 4,
    Gloves = 5,
    Ring = 6,
    Boots = 7,
    SoulAnimal = 8,
    Weapon = 9,
    Pet = 10,
    Cap = 11,
    Ornament = 12,
    Mask = 13,
    EventCostume = 14,
    Costume = 15,
    SiegeCostume = 16,
    Earring = 17,
    // Protectors: each main piece, and the add-ons that it holds
    Relic = 18,
    RelicAddon = 19,
    Belt = 20,
    BeltAddon = 21,
    Manual = 22,
    ManualAddon = 23,
    Guardian = 24,
    WeaponCostume = 26,
    Bracelet = 38,
};

/// Who may wear an item, and what speaks against parting with it. Characters are the current one.
namespace UtilitySetting {

WornAs HowWorn(int32_t itemIndex);
inline bool IsCompanion(int32_t itemIndex) {
    return HowWorn(itemIndex) == WornAs::Pet || HowWorn(itemIndex) == WornAs::SoulAnimal;
}
bool IsLevelTooLow(int32_t itemIndex);
/// For everybody, or for the tribe in which the character was created.
bool IsForOwnTribe(int32_t itemIndex);
/// The same for what is worn: vagabonds have things of their own besides.
bool IsOfAnotherTribe(int32_t itemIndex);
/// As far as level and tribe go.
bool MayWear(int32_t itemIndex);

// A pet would take its jewel along, a soul animal its equipment. Each gives the text that says so; 0 when nothing is
// lost.

int32_t ReasonNotToUseUp(const ITEM_FACTOR& companion);
int32_t ReasonNotToSell(const ITEM_FACTOR& item);
int32_t ReasonNotToTrade(const ITEM_FACTOR& item); // with other players

} // namespace UtilitySetting
