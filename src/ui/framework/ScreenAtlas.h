#pragma once

#include "engine/Engine.h"

/// Dresses a sprite that its template left without an atlas in the one that all screens share. False when it
/// needs none.
bool WearScreenAtlas(const Ref<Sprite>& sprite);
