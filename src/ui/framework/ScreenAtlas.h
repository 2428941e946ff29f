#pragma once

#include "engine/Engine.h"

#include <string_view>

/// Dresses a sprite that its template left without an atlas in the one that all screens share. False when it
/// needs none.
bool WearScreenAtlas(const Ref<Sprite>& sprite);
/// The same, with a picture of that atlas. Others keep theirs.
void WearScreenAtlas(const Ref<Sprite>& sprite, std::string_view picture);
