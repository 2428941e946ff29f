#pragma once

#include "engine/Engine.h"

class UIQuestReward;

/// The mission of the day: how far it is, what it gives, and how long the day still lasts.
class UIMission : public Component {
public:
    /// 0 not begun, 1 under way, 2 finished.
    void UpdateUI(int32_t state);
    void UpdateLabels();
    bool IsMissionClear() const;
    void SetReward(int32_t index, int32_t type, int32_t reward, int32_t count);

    static void Describe(Description& d);

private:
    void Created() override;
    void SetMissionRemaintime();

    Ref<SceneObject> MissionStartButtonObj, MissionInfoObj, MissionCompleteButtonObj;
    Ref<Label> MissionClearLabel, TitleLabel, CountLabel, RemainTimeLabel, RewardLabel;
    Array<Ref<UIQuestReward>> Rewards{5};
};
