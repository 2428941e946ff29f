#pragma once

#include "engine/Engine.h"

struct ITEM_FACTOR;

/// Draws an item's sockets with what is in them, over its icon; hides the whole group for an item without.
void ShowSockets(const Ref<SceneObject>& group, const Array<Ref<Sprite>>& frames, const Array<Ref<Sprite>>& jewels,
                 int32_t itemIndex, const Array<int32_t>& sockets, float jewelScale);
