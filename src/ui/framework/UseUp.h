#pragma once

#include "engine/scene/Callback.h"

#include <string>
#include <vector>

struct ITEM_FACTOR;

/// Does what takes away the things in these slots of the bag. Whoever would miss one is asked first, by its name;
/// plain things go at once.
void UseUp(const std::vector<int32_t>& slots, const engine::Callback& deed);
/// The same for what makes a new thing of them, which gets what was put into them. Whoever can't wear it yet is asked
/// about that, too, whoever could enhance it further before, and about what lies in the slots that are `unseen`, since
/// the page shows another thing for it.
void UseUpFor(int32_t made, const std::vector<int32_t>& slots, const engine::Callback& deed,
              const std::vector<int32_t>& unseen = {});
/// What to tell whoever would get a thing before he can wear it; nothing for others.
std::string WhyNotYet(int32_t item);
/// What to tell whoever could enhance a piece further than what it becomes; nothing for others.
std::string WhyEnhanceFirst(const ITEM_FACTOR& piece, int32_t becomes);
