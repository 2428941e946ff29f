#pragma once

#include "engine/Engine.h"

/// A hat may bring its hair in several colours, as pieces named "Hair 1", "Hair 2" and so on. Shows that of the
/// wearer's head, or none below a helmet; a hat without it stays as it is.
constexpr int32_t NoHair = 0;
void ShowHairBelow(const engine::SceneObject& hat, int32_t head);
