/*
 * Shows the daily mission of the current character from the avatar's record and the mission table.
 * UpdateUI picks the objects for a state and then has the labels and rewards written anew, while
 * the remaining time runs on a timer of its own. No progress is kept here, so a change in the
 * record shows at the next UpdateUI or UpdateLabels.
 */
#include "ui/hud/UIMission.h"

#include "core/VDStringTable.h"
#include "data/S03_DATA_OBJECT.h"
#include "data/ZONE_DATA.h"
#include "engine/base/Clock.h"
#include "engine/scene/Description.h"
#include "records/G_AVATAR_INFO.h"
#include "rules/CurrentCharacter.h"
#include "rules/Quests.h"
#include "ui/contents/quests/UIQuestReward.h"
#include "ui/framework/Widgets.h"

using namespace UtilitySetting;
using engine::TimeSpan;

namespace {

int32_t Mission() {
    return GET_CURRENT_AVATAR().mDayQuestInfo[0];
}

int32_t Done() {
    return GET_CURRENT_AVATAR().mDayQuestInfo[4];
}

int32_t Needed() {
    return Data().GET_SOLUTION_WITH_DAILY_MISSION_DATA(Mission(), 1);
}

} // namespace

DESCRIBE(UIMission, Component, MissionStartButtonObj, MissionInfoObj, MissionClearLabel, TitleLabel, CountLabel,
         RemainTimeLabel, RewardLabel, MissionCompleteButtonObj, Rewards);

void UIMission::Created() {
    // The first call comes at once, so the label is not empty for the first second.
    CallEvery(&UIMission::SetMissionRemaintime, 0, 1);
}

void UIMission::SetMissionRemaintime() {
    // Time until the next local midnight. At 21:30 that leaves 2 hours and 30 minutes, and the
    // text receives 2, 30 and 150, the last being the whole span in minutes.
    const TimeSpan left = engine::Today() + TimeSpan::Days(1) - engine::LocalNow();
    SET_LABEL_FIXCOLOR(RemainTimeLabel, VDStringTable::Get(10913, int32_t(left.TotalHours()), left.Minutes(),
                                                           int32_t(left.TotalMinutes())));
}

void UIMission::UpdateUI(int32_t state) {
    // Another state leaves the three objects as they were and still refreshes the labels.
    if (state >= 0 && state <= 2) {
        SET_ACTIVE_GAMEOBJECT(state == 0, MissionStartButtonObj);
        SET_ACTIVE_GAMEOBJECT(state != 0, MissionInfoObj);
        SET_ACTIVE_GAMEOBJECT(state == 1, MissionCompleteButtonObj);
    }
    UpdateLabels();
}

bool UIMission::IsMissionClear() const {
    return IsDailyMissionCleared();
}

void UIMission::UpdateLabels() {
    const int32_t zone = DailyMissionZone();
    // A cleared mission goes before its zone; the general text is for a mission without a zone.
    SET_LABEL_FIXCOLOR(MissionClearLabel, IsMissionClear() ? VDStringTable::Get(10910)
                                          : zone != 0      ? Data().mZONE_INFO.Get(zone).GetMapName()
                                                           : VDStringTable::Get(10911));
    SET_LABEL_FIXCOLOR(TitleLabel, Data().GET_SUBJECT_WITH_DAILY_MISSION_DATA(Mission()));
    SET_LABEL_FIXCOLOR(CountLabel, engine::Format("{0} / {1}", Done(), Needed()));
    SET_LABEL_FIXCOLOR(RewardLabel, VDStringTable::Get(10912));
    const auto reward = [](int32_t what, int32_t slot) {
        return Data().GET_REWARD_WITH_DAILY_MISSION_DATA(Mission(), what, slot);
    };
    for (int32_t i = 0; i < Rewards.Length(); ++i)
        SetReward(i, reward(1, i), reward(2, i), reward(3, i));
}

void UIMission::SetReward(int32_t index, int32_t type, int32_t reward, int32_t count) {
    // The index must lie within Rewards; an entry that is not set is skipped.
    if (Rewards[index])
        Rewards[index]->Initialize(type, reward, count);
}
