#pragma once

#include "engine/Engine.h"

class UIQuestReward;

/// A declared quest: how far it is, and what it gives.
class UIDeclareQuest : public Component {
public:
    Ref<SceneObject> MissionStartButtonObj, MissionInfoObj, MissionCompleteButtonObj;
    Ref<Label> MissionClearLabel, TitleLabel, CountLabel, RewardLabel;
    Ref<Sprite> DecoSprite;
    Array<Ref<UIQuestReward>> Rewards{5};

    /// 0 not begun, 1 fulfilled, 2 under way.
    void UpdateUI(int32_t state);
    void UpdateLabels();
    bool IsMissionClear() const;
    void SetReward(int32_t index, int32_t type, int32_t reward, int32_t count);

    static void Describe(Description& d);
};
