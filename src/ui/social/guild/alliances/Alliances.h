#pragma once

#include "engine/Engine.h"

/// Whether the guild has ended an alliance too recently for a new one. Tells the player so.
bool IsTooSoonForAlliance();

/// A guild's place in the ranking; nothing for 0, which stands for one that has none.
void ShowGuildRank(int32_t rank, const Ref<Sprite>& medal, const Ref<Label>& number);
