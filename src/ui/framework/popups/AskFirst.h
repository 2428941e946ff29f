#pragma once

#include "engine/scene/Callback.h"

#include <string>

/// Does a deed once the player has agreed to it; at once when there is nothing to ask.
void AskFirst(const std::string& title, const std::string& question, const engine::Callback& deed);
