/*
 * Fills the panel of a declared quest from the character's progress and the quest record that its
 * first entry selects. UpdateUI sets the buttons for a state and then has UpdateLabels write texts
 * and rewards, so one call refreshes the whole panel. No progress is kept here; it is read afresh
 * each time.
 */
#include "ui/contents/quests/UIDeclareQuest.h"

#include "core/VDStringTable.h"
#include "data/DAILY_MISSION_DATA.h"
#include "data/S03_DATA_OBJECT.h"
#include "engine/scene/Description.h"
#include "engine/ui/Label.h"
#include "engine/ui/Sprite.h"
#include "records/G_AVATAR_INFO.h"
#include "rules/CurrentCharacter.h"
#include "rules/Quests.h"
#include "ui/contents/quests/UIQuestReward.h"
#include "ui/framework/Widgets.h"

using namespace UtilitySetting;

DESCRIBE(UIDeclareQuest, Component, MissionStartButtonObj, MissionInfoObj, MissionCompleteButtonObj, MissionClearLabel,
         TitleLabel, CountLabel, RewardLabel, DecoSprite, Rewards);

void UIDeclareQuest::UpdateUI(int32_t state) {
    // A state outside 0 to 2 leaves the buttons as they are, while the labels are still refreshed.
    // State 2 shows the info without the button to complete it.
    if (state >= 0 && state <= 2) {
        SET_ACTIVE_GAMEOBJECT(state == 0, MissionStartButtonObj);
        SET_ACTIVE_GAMEOBJECT(state != 0, MissionInfoObj);
        SET_ACTIVE_GAMEOBJECT(state == 1, MissionCompleteButtonObj);
    }
    UpdateLabels();
}

bool UIDeclareQuest::IsMissionClear() const {
    return IsDeclaredQuestCleared();
}

void UIDeclareQuest::UpdateLabels() {
    const Array<int32_t>& progress = GET_CURRENT_AVATAR().mDeclareQuestInfo;
    const DAILY_MISSION_DATA& quest = Data().mDECLARE_QUEST_INFO.Get(progress[0]);
    SET_LABEL_FIXCOLOR(MissionClearLabel, VDStringTable::Get(IsMissionClear() ? 12216_text : 12215_text));
    SET_LABEL_FIXCOLOR(TitleLabel, Data().GET_SUBJECT_WITH_DECLARE_DATA(progress[0]));
    SET_LABEL_FIXCOLOR(CountLabel, engine::Format("{0} / {1}", progress[4], quest.mSolution[1]));
    SET_LABEL_FIXCOLOR(RewardLabel, VDStringTable::Get(12218));
    bool rewarded = false;
    for (int32_t i = 0; i < 5; ++i) {
        const auto& reward = quest.mReward;
        // Rewards lie flat in threes of type, reward and count, so slot 2 reads entries 6, 7 and
        // 8, and five slots need 15 entries. A type above 0 marks a real reward.
        SetReward(i, reward[3 * i], reward[3 * i + 1], reward[3 * i + 2]);
        rewarded |= reward[3 * i] > 0;
    }
    SET_ACTIVE_GAMEOBJECT(rewarded, RewardLabel);
    SET_ACTIVE_GAMEOBJECT(rewarded, DecoSprite);
}

void UIDeclareQuest::SetReward(int32_t index, int32_t type, int32_t reward, int32_t count) {
    // A scene may hold fewer than five slots; what has no slot is skipped.
    if (index < Rewards.Length() && Rewards[index])
        Rewards[index]->Initialize(type, reward, count);
}
