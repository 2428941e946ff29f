#pragma once

#include "core/E_STAT_TYPE.h"

#include <string>

/// One bonus of an item set.
struct SStatContainer {
    E_STAT_TYPE statType = E_STAT_TYPE::E_None;
    int32_t value = 0; // of E100_Set_HiddenEffect: the id of its text

    SStatContainer() = default;
    SStatContainer(E_STAT_TYPE tType, int32_t tValue) : statType(tType), value(tValue) {}
    bool operator==(const SStatContainer&) const = default;

    /// "Critical +1.5%"; empty for what has no label.
    std::string Get_SetItemEffectLebel() const;
};
