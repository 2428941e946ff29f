#pragma once

#include "engine/Engine.h"

/// A guild's place in the ranking; nothing for 0, which stands for one that has none.
void ShowGuildRank(int32_t rank, const Ref<Sprite>& medal, const Ref<Label>& number);
