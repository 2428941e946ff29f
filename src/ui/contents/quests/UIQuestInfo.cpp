/*
 * Follows the story quest in the left menu and, where none can be taken up, shows the mission of
 * the day or a hint on what to do meanwhile. The character's record holds the step and state the
 * server knows, while currQuestingStartIndex and currQuestingType name the quest on display.
 * TakeUpQuest and findPossibleToProceedQuest bring the two together, and the display methods then
 * write labels, help and icon. UpdateData receives the server's answers and goes through the same
 * methods, so the record must be current before it is called.
 */
#include "ui/contents/quests/UIQuestInfo.h"

#include "actors/player/Hunting.h"
#include "core/BroadCastMessenger.h"
#include "core/S01_GLOBAL_OBJECT.h"
#include "core/VDStringTable.h"
#include "data/QUEST_DATA.h"
#include "data/S03_DATA_OBJECT.h"
#include "engine/scene/Description.h"
#include "engine/ui/Label.h"
#include "engine/ui/Sprite.h"
#include "records/G_AVATAR_INFO.h"
#include "rules/Colours.h"
#include "rules/CurrentCharacter.h"
#include "rules/InventorySearch.h"
#include "rules/LevelTexts.h"
#include "rules/Quests.h"
#include "rules/TribeZones.h"
#include "rules/TribesAndMaps.h"
#include "ui/contents/quests/UIQuestReward.h"
#include "ui/framework/Widgets.h"
#include "ui/hud/UIMission.h"
#include "ui/hud/UI_LEFT_MENU.h"

using namespace UtilitySetting;
using namespace Colours;

namespace {

// Of mQuestInfo, entry 0 is the step, 1 the state, with 0 for no quest taken, and 2 the type of
// the running quest.
int32_t Step() {
    return GET_CURRENT_AVATAR().mQuestInfo[0];
}
int32_t State() {
    return GET_CURRENT_AVATAR().mQuestInfo[1];
}
int32_t ActiveType() {
    return GET_CURRENT_AVATAR().mQuestInfo[2];
}

/// Then nothing can be taken that a quest asks for.
void SayIfBagIsFull() {
    if (!CheckEmptyInventorySlot(1))
        Global().SHOW_MESSAGE_2(10190_text, Red);
}

/// Nobody asks for anything, so he may as well hunt.
std::string Meanwhile(int32_t text) {
    const std::string where = WhereToHunt();
    return VDStringTable::Get(text) + (where.empty() ? "" : "\n") + where;
}

/// It says from which level on somebody will ask for something; after the story, that of daily missions.
std::string UntilNextQuest(int32_t text) {
    const QUEST_DATA& next = QuestAtStep(Step() + 1);
    // An index of 0 means there is no further quest; then the first level after the story counts.
    const int32_t level = next.mIndex != 0 ? next.mLevel : UIQuestInfo::StoryLevel + 1;
    // The line about the level is left out once the character has reached it.
    return Meanwhile(text) +
           (level > GET_CURRENT_AVATAR().mLevel ? "\n" + VDStringTable::Get(990203, GetLevelText(level)) : "");
}

/// After the story.
bool MissionsAreOffered() {
    constexpr int32_t Missions = 310;
    return Data().GET_CONTENTS_ACTIVE_DATA(Missions);
}

} // namespace

DESCRIBE(UIQuestInfo, Component, ShortcutInfoRoot, TitleLabel, DescriptionLabel, LbQuestHelp, questInfoIconSpr,
         QuestGuideFinger, missionUI, SpeechInfoRoot, AcceptingBtnObj, CompleteBtnObj, ContinueSpeechBtnObj, ExitBtnObj,
         NPCNameLabel, DescRoots, NPCDescriptionLabel, questReward, OnClickQuestAction, OnClickQuestAccepting,
         OnClickCompleteQuest, OnClickSetNextPage, OnClickQuestExit);

void UIQuestInfo::Shown() {
    BroadCastMessenger::AddListener(BCMsgID::UI_DAILY_MISSION_UPDATE, this, &UIQuestInfo::SetActiveVisible);
    BroadCastMessenger::AddListener(BCMsgID::UI_DAILY_MISSION_CHECK, this, &UIQuestInfo::CheckDayMissionUpdated);
    // When the server does not reply, the display falls back to what the record says.
    BroadCastMessenger::AddListener(BCMsgID::SERVER_NO_REPLY, this, &UIQuestInfo::TakeUpQuest);
}

void UIQuestInfo::Hidden() {
    BroadCastMessenger::RemoveListeners(this);
}

// Which quest it shows

const QUEST_DATA& UIQuestInfo::Quest() const {
    return Data().mQUEST_INFO.Get(currQuestingStartIndex);
}

bool UIQuestInfo::IsFulfilled() const {
    return IsQuestFulfilled(Quest(), currQuestingType);
}

bool UIQuestInfo::IsHandedIn() const {
    // True while a quest runs whose step is not that of the quest on display: what is shown
    // belongs to an earlier or later step, and its progress must not be written.
    return State() != 0 && Quest().mStep != Step();
}

bool UIQuestInfo::getProcessTargetExist(int32_t questIndex) const {
    return Data().GET_PROCESS_NPC_NUMBER_WITH_QUEST_DATA(questIndex) > 0;
}

bool UIQuestInfo::findPossibleToProceedQuest() {
    // A running quest is judged by its own level, otherwise the next one decides: at step 7 with
    // state 0, that of step 8.
    const QUEST_DATA &next = QuestAtStep(Step() + 1), &decisive = State() != 0 ? QuestAtStep(Step()) : next;
    if (GET_CURRENT_AVATAR().mLevel < decisive.mLevel)
        return false;
    // This is more than a question: on success it may change the followed quest. Callers therefore
    // ask it before they use Quest(). Below the level, the followed quest stays as it was.
    if (State() == 0 || currQuestingStartIndex == 0) // it may still show the one that was done last
        Follow(next);
    return true;
}

bool UIQuestInfo::HuntsMeanwhile() {
    // A mission holds him back from hunting if the story is over, missions are offered and that of
    // the day is not done.
    const bool missionWaits = IsLastQuestComplete(StoryLevel) && MissionsAreOffered() &&
                              GET_CURRENT_AVATAR().mDayQuestInfo[1] != QuestStage::Done;
    return !findPossibleToProceedQuest() && !missionWaits && HuntingGround() != 0;
}

void UIQuestInfo::Follow(const QUEST_DATA& quest) {
    // Index and type change together, because IsFulfilled judges the quest of the one by the
    // other.
    currQuestingStartIndex = quest.mIndex;
    currQuestingType = quest.mType;
}

/// What the server knows counts, whatever was shown before.
void UIQuestInfo::TakeUpQuest() {
    currQuestInfoStep = Offered;
    if (State() == 0)
        return;
    // The quest must be followed before IsFulfilled is asked, as that looks at the followed one. A
    // step without a quest keeps the earlier choice.
    if (const QUEST_DATA& quest = QuestAtStep(Step()); quest.mIndex != 0)
        Follow(quest);
    // A fulfilled quest stands one step further than its state: state 1 gives 2.
    currQuestInfoStep = IsFulfilled() ? State() + 1 : State();
}

void UIQuestInfo::Initialize() {
    setTitleLabel("");
    setDescriptionLabel("");
    clearRewards();
    TakeUpQuest();
    // For a running quest TakeUpQuest has done the work; Reset would go on to the quest after it.
    if (State() != 0)
        return;
    // Each zone makes the tracker anew, also while it leads through several.
    const bool leads = Global().IsCurrQuestPurpose && Global().mAUTO_MOVE_STATE;
    Reset();
    // Written back after Reset, so that a walk under way keeps its purpose. Without
    // mAUTO_MOVE_STATE the flag comes back false, even if it was set before.
    Global().IsCurrQuestPurpose = leads;
}

void UIQuestInfo::Reset() {
    if (findPossibleToProceedQuest()) {
        // Chooses the quest after the recorded step, so this is meant for a state of 0. The
        // reset() at the end is a method of its own, not a second call of this one.
        Follow(QuestAtStep(Step() + 1));
    } else {
        setTitleLabel(VDStringTable::Get(100448));
        setDescriptionLabel(UntilNextQuest(100449_text));
    }
    reset();
}

// What it shows

void UIQuestInfo::setTitleLabel(const std::string& text) {
    SET_LABEL_FIXCOLOR(TitleLabel, text);
}

void UIQuestInfo::setDescriptionLabel(const std::string& text) {
    SET_LABEL(DescriptionLabel, text);
}

void UIQuestInfo::ShowQuest() {
    // Keeps the old texts instead of mixing one quest's subject with another's progress.
    if (IsHandedIn())
        return;
    setTitleLabel(Quest().mSubject);
    // Before it is accepted, a quest shows the first line of its call speech in place of progress.
    State() != 0 ? ShowProgress() : setDescriptionLabel(Quest().mCallSpeech[0]);
}

/// Where there was something to do, the last line says who waits for it to be done. Of a leader who has fallen it is
/// the only one: no figure would say that he has.
void UIQuestInfo::ShowProgress() {
    const QUEST_DATA& quest = Quest();
    const auto type = QuestType(ActiveType());
    const std::string task = QuestProgressText(quest, ActiveType());
    // For these two types the task text stands alone even when fulfilled; for the others the line
    // about the waiting NPC is added at that point.
    if (type == QuestType::Bring || type == QuestType::Visit || !IsFulfilled())
        return setDescriptionLabel(task);
    const std::string end = VDStringTable::Get(990201, NameInText(quest.mEndNPCNumber));
    setDescriptionLabel(type == QuestType::DefeatLeader ? end : task + "\n" + end);
}

void UIQuestInfo::ShowHelp(bool possible) {
    // Label and icon are independent: the label needs somewhere to go, the icon a quest that the
    // level allows.
    const bool leads = LeadsSomewhere();
    SET_LABEL_FIXCOLOR(LbQuestHelp, VDStringTable::Get(leads ? 12488_text : 12490_text));
    SET_ACTIVE_GAMEOBJECT(leads, LbQuestHelp);
    SET_ACTIVE_GAMEOBJECT(possible, questInfoIconSpr);
}

void UIQuestInfo::Frame() {
    // Comes before the returns below, so a talk also ends when its speaker is left behind with no
    // quest running.
    if (IsInTalk() && HasLeftSpeaker())
        reset();
    if (State() == 0 || !ShortcutInfoRoot || !ShortcutInfoRoot->Active())
        return;
    const QUEST_DATA& quest = Quest();
    if (IsHandedIn())
        return;
    const auto type = QuestType(currQuestingType);
    if (type == QuestType::Defeat || type == QuestType::Seize || type == QuestType::DefeatLeader)
        setTitleLabel(quest.mSubject);
    ShowProgress();
}

void UIQuestInfo::SetActiveVisible(bool isActive) {
    // Asked first because it may switch the followed quest, which the help and the texts below
    // rely on.
    const bool possible = findPossibleToProceedQuest();
    ShowHelp(possible);
    if (State() != 0 || possible)
        ShowQuest();
    else
        ShowMission();
    Object().SetActive(isActive);
}

/// The mission of the day, for those who have seen the end of the story.
void UIQuestInfo::ShowMission() {
    using namespace QuestStage;
    const bool over = IsLastQuestComplete(StoryLevel), offered = over && MissionsAreOffered();
    const int32_t stage = GET_CURRENT_AVATAR().mDayQuestInfo[1];
    const bool done = offered && stage == Done;
    // With the story over and today's mission not done, the title is emptied.
    setTitleLabel(done ? VDStringTable::Get(11082) : over ? "" : VDStringTable::Get(100448));
    setDescriptionLabel(!over      ? UntilNextQuest(11076_text)
                        : !offered ? Meanwhile(11077_text)
                        : done     ? Meanwhile(11083_text)
                                   : "");
    if (!over || done)
        SET_ACTIVE_GAMEOBJECT(false, missionUI);
    if (!offered || done || !missionUI)
        return;
    const bool cleared = IsDailyMissionCleared();
    // At a stage other than Open and Begun, the panel is filled only if the mission counts as
    // cleared.
    if (stage != Open && stage != Begun && !cleared)
        return;
    // Open goes before cleared: 0 offers the mission, 1 lets it be completed, 2 shows it under
    // way.
    missionUI->UpdateUI(stage == Open ? 0 : cleared ? 1 : 2);
    missionUI->Object().SetActive(true);
}

void UIQuestInfo::SetActivate(bool isActive) {
    const bool possible = findPossibleToProceedQuest();
    ShowHelp(possible);
    // A running quest passes even if the level is too low for it; without one, the player is told
    // in red and the visibility stays as it was.
    if (State() == 0 && !possible) {
        Global().SHOW_MESSAGE_2(11076_text, Red);
        return reset();
    }
    if (currQuestingStartIndex == 0) {
        Global().SHOW_MESSAGE_2(11077_text, Red);
        return reset();
    }
    currDescPageIndex = 0;
    ShowQuest();
    if (IsInTalk())
        reset();
    SET_ACTIVE_GAMEOBJECT(isActive, ShortcutInfoRoot);
    // The shortcut follows isActive alone, while the whole object also needs the left menu's leave
    // to show quests.
    Object().SetActive(isActive && UI_LEFT_MENU::MayShow(UI_LEFT_MENU::Quests));
}

void UIQuestInfo::UpdateQuestInfoIconState() {
    SET_ACTIVE_GAMEOBJECT(findPossibleToProceedQuest(), questInfoIconSpr);
}

// What the server says

void UIQuestInfo::UpdateData(int32_t tWorkSort) {
    // Codes run from 1 to 8, and others do nothing. After a refusal to accept or finish,
    // TakeUpQuest returns to the recorded state.
    enum News : int32_t { NotAccepted = 1, Accepted, NotTold, Told, NotDone, Done, Advanced, Changed };
    const auto say = [](int32_t text, const Color& color) { Global().SHOW_MESSAGE_2(text, color); };
    switch (tWorkSort) {
    case NotAccepted:
        TakeUpQuest();
        return say(100452_text, Red);
    case Accepted:
        say(100453_text, Black);
        // The qualifier is needed: a bare Accepted would mean the news code 2 of the enum above,
        // which hides the step of the same name.
        currQuestInfoStep = Steps::Accepted;
        reset();
        return SetActivate(true);
    case NotTold:
        say(100456_text, Red);
        return SayIfBagIsFull();
    case Told:
        say(100455_text, Black);
        return SetActivate(true);
    case NotDone:
        TakeUpQuest();
        return say(100457_text, Red);
    case Done:
        say(100454_text, Black);
        TakeUpQuest();
        // The finished quest is still the followed one, so Reset moves on to the next or shows
        // from which level on there is one. SetActivate then displays the result.
        Reset();
        return SetActivate(true);
    case Advanced:
    case Changed:
        currQuestInfoStep = State() + 1;
        if (IsFulfilled())
            Global().SHOW_MESSAGE_1(VDStringTable::Get(990202, NameInText(Quest().mEndNPCNumber)));
        else if (QuestType(currQuestingType) == QuestType::Seize)
            SayIfBagIsFull();
        return;
    }
}

void UIQuestInfo::CheckDayMissionUpdated(int32_t tWorkSort) {
    constexpr int32_t Rewarded = 4;
    // Other news of the daily mission passes without a message here.
    if (tWorkSort == Rewarded)
        Global().SHOW_MESSAGE_1(11097);
}
