/*
 * Shows the progress and the rewards of an event's mission from numbers that the caller passes in;
 * it keeps no progress of its own.
 */
#include "ui/hud/UIEventMission.h"

#include "core/VDStringTable.h"
#include "engine/scene/Description.h"
#include "ui/contents/quests/UIEventQuestInfo.h"
#include "ui/contents/quests/UIQuestReward.h"
#include "ui/framework/Widgets.h"

using namespace UtilitySetting;

DESCRIBE(UIEventMission, Component, MissionInfoObj, MissionClearLabel, TitleLabel, RewardLabel,
         MissionCompleteButtonObj, Rewards);

void UIEventMission::SetReward(const Array<int32_t>& rewardIndex, const Array<int32_t>& rewardCount) {
    constexpr int32_t Item = 6;
    // An index without a count, or the reverse, is dropped: three indexes and two counts fill two
    // slots.
    const int32_t given = std::min(rewardIndex.Length(), rewardCount.Length());
    // Goes through all slots and not only the given ones, so that rewards of an earlier call are
    // cleared with -1 and 0.
    for (int32_t i = 0; i < Rewards.Length(); ++i)
        if (i < given)
            SetReward(i, Item, rewardIndex[i], rewardCount[i]);
        else
            SetReward(i, -1, -1, 0);
}

void UIEventMission::SetReward(int32_t index, int32_t type, int32_t reward, int32_t count) {
    if (Rewards[index])
        Rewards[index]->Initialize(type, reward, count);
}

void UIEventMission::UpdateUI(int32_t state, int32_t killCount, int32_t enterCount) {
    // Other states leave both objects as they are, while the labels are still renewed. State 2
    // keeps the information but takes the button away.
    if (state == 1 || state == 2) {
        SET_ACTIVE_GAMEOBJECT(true, MissionInfoObj);
        SET_ACTIVE_GAMEOBJECT(state == 1, MissionCompleteButtonObj);
    }
    UpdateLabels(killCount, enterCount);
}

void UIEventMission::UpdateLabels(int32_t killCount, int32_t enterCount) {
    constexpr int32_t visits = UIEventQuestInfo::EnterMaxCount, defeats = UIEventQuestInfo::KillMaxCount;
    SET_LABEL_FIXCOLOR(MissionClearLabel, VDStringTable::Get(12628));
    // Progress is cut at the goal, so extra kills or visits do not show as more than the maximum.
    SET_LABEL_FIXCOLOR(TitleLabel, VDStringTable::Get(12629, std::min(enterCount, visits), std::min(killCount, defeats),
                                                      visits, defeats));
    SET_LABEL_FIXCOLOR(RewardLabel, VDStringTable::Get(12630));
}
