#pragma once

#include "engine/Engine.h"

#include <string>

// Amounts, written the same way everywhere. Labels that a template lacks are passed over.

std::string Grouped(int64_t number); // 1,250,000

/// In the label's own colour.
void ShowAmount(const Ref<Label>& label, int64_t amount);

// What something costs: white, or in the colour of losses when the current character has too little.

void ShowSilverCost(const Ref<Label>& label, int32_t silver);
void ShowGoldCost(const Ref<Label>& label, int32_t gold);
