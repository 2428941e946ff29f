#pragma once

#include "engine/Engine.h"

/// One thing that a quest gives: an item, silver or experience.
class UIQuestReward : public Component {
public:
    /// A type of 1 or less empties the slot.
    void Initialize(int32_t type, int32_t itemIndex, int32_t amount) { initialize(type, itemIndex, amount); }
    void Reset() { initialize(-1, -1, -1); }

    static void Describe(Description& d);

private:
    void initialize(int32_t type, int32_t itemIndex, int32_t amount);

    Ref<SceneObject> itemRoot, silverRoot, expRoot;
    Ref<Sprite> itemIconSpr;
    Ref<Label> silverAmountLabel, expValueLabel, itemAmountLabel;
};
