#pragma once

#include "engine/Engine.h"

/// A row of the list of quests.
class UIQuestItem : public Component {
public:
    Ref<Label> LBQuestTitle, LBRewardName_1, LBRewardName_2, LBRewardCount_1, LBRewardCount_2;
    Ref<Sprite> USReward_1, USReward_2;
    Ref<SceneObject> ReciveBtn;

    static void Describe(Description& d);
};
