#pragma once

#include "engine/Engine.h"

class UIQuestReward;

/// The mission of an event, and what it gives.
class UIEventMission : public Component {
public:
    /// So many of each item.
    void SetReward(const Array<int32_t>& rewardIndex, const Array<int32_t>& rewardCount);
    void SetReward(int32_t index, int32_t type, int32_t reward, int32_t count);
    /// 1 under way, 2 finished.
    void UpdateUI(int32_t state, int32_t killCount, int32_t enterCount);
    void UpdateLabels(int32_t killCount, int32_t enterCount);

    static void Describe(Description& d);

private:
    Ref<SceneObject> MissionInfoObj, MissionCompleteButtonObj;
    Ref<Label> MissionClearLabel, TitleLabel, RewardLabel;
    Array<Ref<UIQuestReward>> Rewards{5};
};
