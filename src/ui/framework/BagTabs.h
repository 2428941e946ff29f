#pragma once

#include "engine/Engine.h"

#include <string>

// The buttons over the bag that choose one of its groups. Layouts have them twice: four, and five where there are
// protectors.

/// Keeps the buttons that this server has, and destroys the others. True for five.
bool KeepBagTabs(const Ref<SceneObject>& four, const Ref<SceneObject>& five);
/// From the button's name: "1" is the first, 0; without a digit it is the first, too.
int32_t BagTabInName(const std::string& name);
