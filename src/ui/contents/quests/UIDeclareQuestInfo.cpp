/*
 * Decides from the stage of the declared quest whether the left menu shows a status text or the
 * panel of the running quest. Initialize and the broadcast update read the character's progress,
 * and CheckVagabondQuestUpdate turns the server's news into the same displays. ShowStatus picks
 * one text from tribe, stage and obstacles, while ShowQuest hands a state to the quest panel.
 * OnClickQuestAction checks everything on this side before it asks the server to end the quest.
 */
#include "ui/contents/quests/UIDeclareQuestInfo.h"

#include "core/BroadCastMessenger.h"
#include "core/S01_GLOBAL_OBJECT.h"
#include "core/VDStringTable.h"
#include "data/DAILY_MISSION_DATA.h"
#include "data/S03_DATA_OBJECT.h"
#include "data/S15_GAME_DEF.h"
#include "engine/scene/Description.h"
#include "engine/ui/Label.h"
#include "net/S02_NETWORK_OBJECT.h"
#include "records/G_AVATAR_INFO.h"
#include "rules/AVATAR_EXTENSIONS.h"
#include "rules/Colours.h"
#include "rules/CurrentCharacter.h"
#include "rules/Quests.h"
#include "rules/TribeZones.h"
#include "ui/contents/quests/UIDeclareQuest.h"
#include "ui/framework/Widgets.h"
#include "ui/hud/UIInGame.h"
#include "ui/hud/UI_LEFT_MENU.h"

using namespace UtilitySetting;

namespace {

using namespace QuestStage;

// Entry 0 is the quest's number, 1 its stage and 4 the count reached so far.
const Array<int32_t>& Progress() {
    return GET_CURRENT_AVATAR().mDeclareQuestInfo;
}
const DAILY_MISSION_DATA& QuestOf(int32_t number) {
    return Data().mDECLARE_QUEST_INFO.Get(number);
}
// Gives the states that UIDeclareQuest::UpdateUI expects for a begun quest: 1 when it can be
// completed, otherwise 2.
int32_t StateNow() {
    return IsDeclaredQuestCleared() ? 1 : 2;
}

/// Why the character cannot declare itself; 0 when it can.
int32_t Obstacle(bool allowed, int32_t refusal) {
    // The first obstacle found decides the text, so the caller's refusal comes before the
    // unfinished quests, and these before the level.
    if (!allowed)
        return refusal;
    if (!IsLastQuestComplete(S15_GAME_DEF::MAX_SEONG_LV))
        return 12229_text;
    // The level must lie above MAX_GAP_LV; reaching it exactly still gives the refusal.
    return GET_CURRENT_AVATAR().mLevel > S15_GAME_DEF::MAX_GAP_LV ? 0 : 12201_text;
}

} // namespace

DESCRIBE(UIDeclareQuestInfo, Component, m_TitleLabel, m_DescriptionLabel, m_ShortcutInfoRoot, m_QuestUI,
         OnClickQuestAction);

void UIDeclareQuestInfo::Shown() {
    BroadCastMessenger::AddListener(BCMsgID::UI_VAGABOND_QUEST_UPDATE, this, &UIDeclareQuestInfo::SetActiveVisible);
}

void UIDeclareQuestInfo::Hidden() {
    // Takes back what Shown registered, so that no broadcast reaches a hidden component.
    BroadCastMessenger::RemoveListeners(this);
}

void UIDeclareQuestInfo::Initialize() {
    SetTitleLabel("");
    SetDescLabel("");
    if (Progress()[1] == Open)
        Reset();
    else
        m_nCurrQuestingStartIndex = Data().GET_INDEX_WITH_DECLARE_DATA(Progress()[0]);
}

void UIDeclareQuestInfo::SetTitleLabel(const std::string& text) {
    SET_LABEL(m_TitleLabel, text);
}

void UIDeclareQuestInfo::SetDescLabel(const std::string& text) {
    SET_LABEL(m_DescriptionLabel, text);
}

void UIDeclareQuestInfo::SetShortcutQuestInfo(bool isActive) {
    SET_ACTIVE_GAMEOBJECT(isActive, m_ShortcutInfoRoot);
}

// Without a running quest

void UIDeclareQuestInfo::Reset() {
    if (IsDeclaredQuestOffered())
        VagabondQuestOnReset();
    else
        VagabondQuestOffReset();
}

void UIDeclareQuestInfo::VagabondQuestOnReset() {
    ShowStatus({12202_text, 12203_text, 12204_text}, {12193_text, 12194_text, 12195_text});
}

void UIDeclareQuestInfo::VagabondQuestOffReset() {
    // The empty braces make three zeros, so at stage Done without an obstacle the description
    // stays as it was.
    ShowStatus({12531_text, 12532_text, 12533_text}, {});
}

/// The texts are those of the three tribes, before the quest and after it; 0 changes nothing.
void UIDeclareQuestInfo::ShowStatus(const std::array<int32_t, 3>& offers, const std::array<int32_t, 3>& thanks) {
    // While a quest runs, the shortcut is hidden and the texts are left alone, as the quest panel
    // speaks instead.
    const int32_t stage = Progress()[1], tribe = GET_CURRENT_AVATAR().mTribe[0];
    SetShortcutQuestInfo(stage == Open || stage == Done);
    if (stage != Open && stage != Done)
        return;
    SetTitleLabel(VDStringTable::Get(stage == Open ? 12190_text : 12217_text));
    // A second tribe entry of 1 overrides every other text. At stage Done the character counts as
    // allowed whatever IsVagobondQuestEnable says, so 12231 can appear at stage Open alone.
    int32_t text = GET_CURRENT_AVATAR().mTribe[1] == 1
                       ? 12205_text
                       : Obstacle(stage == Done || AVATAR_EXTENSIONS::IsVagobondQuestEnable(), 12231_text);
    // Tribes count from 1, the arrays from 0: tribe 2 at stage Open with a quest on offer takes
    // offers[1], 12203. Another tribe number leaves the text at 0 and the label unchanged.
    if (text == 0 && tribe >= 1 && tribe <= 3)
        text = (stage == Open ? offers : thanks)[size_t(tribe - 1)];
    if (text != 0)
        SetDescLabel(VDStringTable::Get(text));
}

// Brings the content up to date even when isActive is false, so the texts are current once the
// entry is shown again.
void UIDeclareQuestInfo::SetActiveVisible(bool isActive) {
    const int32_t stage = Progress()[1];
    if (stage == Done)
        SET_ACTIVE_GAMEOBJECT(false, m_QuestUI);
    if (stage == Done || stage == Open)
        Reset();
    if (stage == Begun)
        ShowQuest(StateNow());
    SET_ACTIVE_GAMEOBJECT(isActive, m_TitleLabel);
    SET_ACTIVE_GAMEOBJECT(isActive, m_DescriptionLabel);
    // The left menu has a say too: it must allow its declarations page, or the object stays off.
    Object().SetActive(isActive && UI_LEFT_MENU::MayShow(UI_LEFT_MENU::Declarations));
}

// The running quest

void UIDeclareQuestInfo::ShowQuest(int32_t state) {
    // The panel is filled before it is switched on, so it does not appear with the previous texts.
    if (m_QuestUI)
        m_QuestUI->UpdateUI(state);
    SET_ACTIVE_GAMEOBJECT(true, m_QuestUI);
}

void UIDeclareQuestInfo::CheckVagabondQuestUpdate(int32_t tWorkSort) {
    // The codes run from 10 for Shows to 15 for Changes; other values fall through without effect.
    enum News : int32_t { Shows = 10, Begins, Advances, NextBegins, Ends, Changes };
    switch (tWorkSort) {
    case Shows:
        SET_ACTIVE_GAMEOBJECT(true, m_QuestUI);
        return SetShortcutQuestInfo(false);
    case Begins:
    case NextBegins:
        ShowQuest(2);
        return SetShortcutQuestInfo(false);
    case Advances:
    case Changes:
        // Advances compares the count anew and may yield 1; Changes goes back to 2 without asking.
        if (m_QuestUI)
            m_QuestUI->UpdateUI(tWorkSort == Advances ? StateNow() : 2);
        return;
    case Ends:
        SET_ACTIVE_GAMEOBJECT(false, m_QuestUI);
        SetShortcutQuestInfo(true);
        // The stage is read again here, so the character's progress must be updated before this
        // news is passed on.
        return SetActiveVisible(true);
    }
}

bool UIDeclareQuestInfo::GetpossibleNextQuest() const {
    // A begun quest suffices without a look at the next one. Otherwise the level is measured
    // against the next number: with quest 3 behind him, against that of quest 4.
    return Progress()[1] == Begun || GET_CURRENT_AVATAR().mLevel >= QuestOf(Progress()[0] + 1).mMinLevel;
}

bool UIDeclareQuestInfo::IsPossibleToQuestProceed() {
    const int32_t number = Progress()[0];
    if (!GetpossibleNextQuest())
        return false;
    // 0 means that nothing is followed yet. Filling it in here is why this check cannot be const.
    if (m_nCurrQuestingStartIndex == 0)
        m_nCurrQuestingStartIndex = Data().GET_INDEX_WITH_DECLARE_DATA(number + 1);
    // Number 0 stands before the first quest, so the level of quest 1 is asked for.
    return GET_CURRENT_AVATAR().mLevel >= QuestOf(number == 0 ? 1 : number).mMinLevel;
}

bool UIDeclareQuestInfo::IsCurrentQuestClear(int32_t nQuestIndex) const {
    return Progress()[4] >= QuestOf(nQuestIndex).mSolution[1];
}

void UIDeclareQuestInfo::OnClickQuestAction() {
    constexpr int32_t End = 4;
    // These conditions end the click without a word; a lack of room for the rewards below is told
    // in red, and no request is sent.
    if (!IsDeclaredQuestOffered() || !IsPossibleToQuestProceed() || !IsLastQuestComplete(S15_GAME_DEF::MAX_SEONG_LV) ||
        Progress()[1] != Begun || !IsCurrentQuestClear(Progress()[0]))
        return;
    const DAILY_MISSION_DATA& quest = QuestOf(Progress()[0]);
    if (GET_CURRENT_AVATAR().mLevel < quest.mMinLevel)
        Global().SHOW_MESSAGE_2(11079_text, Colours::Red);
    else if (!HasRoomForRewards(quest.mReward))
        Global().SHOW_MESSAGE_2(11080_text, Colours::Red);
    else
        Network().T_DAY_QUEST(End);
}
