#pragma once

#include "engine/Engine.h"

/// Tells what the best of a week are given.
class UIRank_RewardInfoPopup : public Component {
public:
    Ref<SceneObject> RewardInfoPlayerRank, RewardInfoBattleField;

    void Open(bool forBattleField);

    static void Describe(Description& d);
};
