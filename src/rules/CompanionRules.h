#pragma once

#include <cstdint>
#include <string>

struct ITEM_FACTOR;

/// What kind of companion an item is.
class CompanionRules {
public:
    static bool Check_PhoenixPet(int32_t itemIndex);
    /// Whether it has grown so far that it only goes on by taking in more than others can.
    static bool Check_ExtreamAbsorption(const ITEM_FACTOR& item);
};

namespace UtilitySetting {

/// How far a pet has grown, in percent. Never 100 for one that is not fully grown.
float GetPetExpPer(int32_t tItemIndex, int32_t tPetExperience);
/// "12.34%", never rounded up.
std::string GrowthText(float percent);

} // namespace UtilitySetting
