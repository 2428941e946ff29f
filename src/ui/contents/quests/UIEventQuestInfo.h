#pragma once

#include "engine/Engine.h"

class UIEventMission;

/// The mission of the tribes' battle in the event menu: enter it so many times, defeat so many monsters.
class UIEventQuestInfo : public Component {
public:
    static constexpr int32_t EnterMaxCount = 14, KillMaxCount = 100;

    Ref<UIEventMission> missionUI;
    bool bCleared = false;
    bool bGivedItem = false; // nothing is left to win
    Array<int32_t> rewardItemIndex, rewardItemCount;

    bool GivedQuestItem() const { return bGivedItem; }
    void UpdateEventInfo(int32_t tSort, int32_t killCount, int32_t enterCount, int32_t giveItem);
    /// Asks for the reward.
    void OnClickQuestAction();
    void CheckDayMissionUpdated();

    static void Describe(Description& d);

private:
    void Shown() override;
    void Hidden() override;
    void ReadRewards();
};
