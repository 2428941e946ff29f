#pragma once

#include "engine/Engine.h"

#include <string>
#include <vector>

struct AbilityRow {
    std::string name, value;
    bool decorated = false; // its name tells all
};
using AbilityRows = std::vector<AbilityRow>;

/// Fills two columns of labels. Those that are left over are hidden.
void ShowRows(const AbilityRows& rows, const Array<Ref<Label>>& names, const Array<Ref<Label>>& values);
