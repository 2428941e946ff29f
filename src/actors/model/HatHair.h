#pragma once

#include "engine/Engine.h"

/// A hat may bring its hair in several colours, as pieces named "Hair 1", "Hair 2" and so on. Shows that of the
/// wearer's head; a hat without it stays as it is.
void ShowHairBelow(const engine::SceneObject& hat, int32_t head);
