#pragma once

#include "engine/Engine.h"

/// One thing that the points of reached levels can be exchanged for.
class UILevelAchieveItem : public Component {
public:
    void Set_ItemData(int32_t index);
    void Set_ItemBuyCount(int32_t index, int32_t currentBuyCount);
    void Refresh();
};
