#pragma once

#include "engine/scene/Callback.h"

#include <string>

/// Does what leads the own character elsewhere. In a raid, where there is no way back in, the player is asked first.
void LeadAway(const std::string& title, const engine::Callback& deed);
