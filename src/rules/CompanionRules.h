#pragma once

#include <cstdint>

/// What kind of companion an item is.
class CompanionRules {
public:
    static bool Check_PhoenixPet(int32_t itemIndex);
};

namespace UtilitySetting {

/// How far a pet has grown, in percent. Never 100 for one that is not fully grown.
float GetPetExpPer(int32_t tItemIndex, int32_t tPetExperience);

} // namespace UtilitySetting
