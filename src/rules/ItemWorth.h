#pragma once

#include <cstdint>
#include <string>

struct ITEM_FACTOR;

/// What somebody loses with a thing of his.
namespace UtilitySetting {

/// On a soul animal, gear is meant.
bool HoldsJewels(const ITEM_FACTOR& item);
/// Whether it is better than a new one: enhanced, smelted, fitted with jewels, grown.
bool IsWorkedOn(const ITEM_FACTOR& item);
/// Whether no press may sell so many without a question: legendary things, and what only much gold brings back.
bool IsPrecious(const ITEM_FACTOR& item, int32_t amount = 1);
/// Whether no press may take it without a question: equipment and companions that are precious or worked on.
bool WouldBeMissed(const ITEM_FACTOR& item);
/// "Moon Sword +15 (jewels: 2)".
std::string NameWithAllInIt(const ITEM_FACTOR& item);
/// The same for so many, and below it what they cost if that is much gold.
std::string NameWithPrice(const ITEM_FACTOR& item, int32_t amount);

} // namespace UtilitySetting
