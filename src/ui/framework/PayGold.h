#pragma once

#include "engine/scene/Callback.h"

#include <cstdint>

/// Does what pays gold, or money, for an item. Whoever can't use it, has no use for it any more, or would
/// never be seen with it, is asked first.
void PayGold(int32_t item, const engine::Callback& deed);
