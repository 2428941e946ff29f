#pragma once

#include "engine/Engine.h"

/// What a quest gives, in a slot. Type, reward and count of -1, -1 and 0 empty it.
class UIQuestReward : public Component {
public:
    void Initialize(int32_t type, int32_t reward, int32_t count);
};
