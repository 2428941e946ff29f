// What people say to the character about its quest, page by page.

#include "core/S01_GLOBAL_OBJECT.h"
#include "core/VDStringTable.h"
#include "data/QUEST_DATA.h"
#include "data/S03_DATA_OBJECT.h"
#include "engine/scene/SceneObject.h"
#include "engine/ui/Label.h"
#include "net/S02_NETWORK_OBJECT.h"
#include "records/G_AVATAR_INFO.h"
#include "rules/Colours.h"
#include "rules/CurrentCharacter.h"
#include "rules/Quests.h"
#include "ui/contents/quests/UIQuestInfo.h"
#include "ui/contents/quests/UIQuestReward.h"
#include "ui/framework/Widgets.h"
#include "ui/hud/UIInGame.h"
#include "ui/hud/UIInGameActorInfo.h"

using namespace UtilitySetting;

namespace {

constexpr int32_t LastPage = 2, LinesPerPage = 6;
enum QuestRequest : int32_t { Accept = 1, Tell, Complete };

} // namespace

// The speech is a reference into the quest's record, so a Talk serves the call that made it and
// must not be kept beyond that record.
struct UIQuestInfo::Talk {
    int32_t npc;
    const QUEST_DATA::Speech& speech;
    QuestRequest leadsTo;
};

/// Who asks for something, waits for it, or is glad to have it.
UIQuestInfo::Talk UIQuestInfo::Present() const {
    const QUEST_DATA& quest = Quest();
    // A zero here means that the quest is not accepted yet. This is asked first, so IsFulfilled is
    // consulted for accepted quests alone.
    if (GET_CURRENT_AVATAR().mQuestInfo[1] == 0)
        return {quest.mStartNPCNumber, quest.mStartSpeech, Accept};
    if (IsFulfilled())
        return {quest.mEndNPCNumber, quest.mSuccessSpeech, Complete};
    return {getProcessTargetExist(quest.mIndex) ? quest.mProcessNPCNumber : quest.mEndNPCNumber, quest.mProcessSpeech,
            Tell};
}

// Closes the dialogue and forgets the way, but keeps the quest and its step, so the same talk can
// be opened again from its first page.
void UIQuestInfo::reset() {
    currDescPageIndex = 0;
    for (const Ref<SceneObject>& page : DescRoots)
        SET_ACTIVE_GAMEOBJECT(false, page);
    clearRewards();
    destinationPos = {0, 0, 0};
    for (const Ref<SceneObject>& part : {AcceptingBtnObj, CompleteBtnObj, SpeechInfoRoot})
        SET_ACTIVE_GAMEOBJECT(false, part);
    // Lead sets this flag when a way begins; it is cleared together with destinationPos.
    Global().IsCurrQuestPurpose = false;
}

void UIQuestInfo::clearRewards() {
    // Type 0 lies below the first real reward type, so the slot hides all of its parts.
    for (const Ref<UIQuestReward>& slot : questReward)
        if (slot)
            slot->Initialize(0, 0, 0);
}

void UIQuestInfo::SetActiveDetaileInfo(bool isActive) {
    if (currQuestingType >= int32_t(QuestType::Defeat) && currQuestingType <= int32_t(QuestType::Visit)) {
        // An accepted quest counts as Ready from here on, while an offered one stays offered until
        // OnClickQuestAccepting.
        if (currQuestInfoStep != Offered)
            currQuestInfoStep = Ready;
        setDetaileQuestInfo();
    }
    // The camera turns to the speaker that setDetaileQuestInfo has just stored, so this must come
    // after it.
    if (isActive)
        LookAtSpeaker();
    SET_ACTIVE_GAMEOBJECT(isActive, SpeechInfoRoot);
    Object().SetActive(isActive);
}

void UIQuestInfo::setDetaileQuestInfo() {
    if (currQuestingStartIndex < 0)
        return;
    const Talk talk = Present();
    speaker = talk.npc;
    currDescPageLimit = CountLines(talk.speech);
    // The inner max keeps the index at 0 when there are no pages. LastPage can be reached only if
    // DescRoots holds at least three.
    currDescPageIndex = std::min(currDescPageIndex, std::max(DescRoots.Length() - 1, 0));
    const bool last = currDescPageIndex == LastPage;
    SET_ACTIVE_GAMEOBJECT(last && talk.leadsTo == Accept, AcceptingBtnObj);
    SET_ACTIVE_GAMEOBJECT(last && talk.leadsTo == Complete, CompleteBtnObj);
    SET_ACTIVE_GAMEOBJECT(!last || talk.leadsTo == Tell, ContinueSpeechBtnObj);
    SET_ACTIVE_GAMEOBJECT(last, ExitBtnObj);
    ShowPages(talk);
    const std::string name = NameInText(talk.npc);
    SET_LABEL(NPCNameLabel, name);
    if (const Ref<UIInGame> hud = UIInGame::Instance(); hud && hud->UIActorInfo)
        hud->UIActorInfo->SetActive_PICK_QuestNPCActor(Data().GET_TRIBE_WITH_NPC_DATA(Quest().mStartNPCNumber), name,
                                                       destinationPos);
    // A quest under way has no button of its own for this: reaching the last page sends the
    // request. Accept and Complete wait for their buttons, and show the rewards meanwhile.
    if (last && talk.leadsTo == Tell)
        Network().T_QUEST(Tell);
    else if (last)
        ShowRewards();
}

/// The reward stands on the last page. Who has no words left for it leaves the last ones there.
void UIQuestInfo::ShowPages(const Talk& talk) {
    // Labels beyond the end of the speech are emptied, or words of a longer, earlier speech would
    // remain.
    for (int32_t line = 0; line < NPCDescriptionLabel.Length(); ++line)
        SET_LABEL(NPCDescriptionLabel[line], line < talk.speech.Length() ? talk.speech[line] : "");
    // Empty lines at the end do not count as words. With 8 lines spoken, lastWords is 7 and page 7
    // / 6 = 1 stays visible beside the last page; with 4 it is page 0. Stopping at 0 keeps the
    // index valid for a speech of empty lines.
    int32_t lastWords = talk.speech.Length() - 1;
    while (lastWords > 0 && talk.speech[lastWords].empty())
        --lastWords;
    for (int32_t page = 0; page < DescRoots.Length(); ++page)
        SET_ACTIVE_GAMEOBJECT(page == currDescPageIndex ||
                                  (currDescPageIndex == LastPage && page == lastWords / LinesPerPage),
                              DescRoots[page]);
}

void UIQuestInfo::ShowRewards() {
    constexpr int32_t Item = 6;
    const QUEST_DATA& quest = Quest();
    for (int32_t slot = 0; slot < std::min(questReward.Length(), 5); ++slot) {
        // Each slot takes three numbers: slot 1 reads entries 3, 4 and 5.
        const int32_t type = quest.mReward[3 * slot], value = quest.mReward[3 * slot + 1];
        const int32_t given = quest.mReward[3 * slot + 2], count = given < 1 ? -1 : given;
        // For an item the value is its index and the count its amount; for the rest the value is
        // the amount. So 5, 1000, 0 becomes Initialize(5, -1, 1000), which is 1000 silver.
        if (questReward[slot])
            questReward[slot]->Initialize(type, type == Item ? value : count, type == Item ? count : value);
    }
}

void UIQuestInfo::OnClickSetNextPage() {
    // The middle page is skipped when the first one holds everything: 9 lines go 0, 1, 2, but 5
    // lines go from 0 straight to 2.
    currDescPageIndex = currDescPageIndex == 0 && currDescPageLimit > LinesPerPage ? 1 : LastPage;
    setDetaileQuestInfo();
}

void UIQuestInfo::OnClickQuestAccepting() {
    // Too low a level is refused here without a request. Otherwise the step advances only if
    // T_QUEST returns 1.
    if (GET_CURRENT_AVATAR().mLevel < Quest().mLevel)
        Global().SHOW_MESSAGE_2(11076_text, Colours::Red);
    else if (Network().T_QUEST(Accept) == 1)
        currQuestInfoStep = Accepted;
}

/// The quest stays where the request could not be sent.
void UIQuestInfo::OnClickCompleteQuest() {
    if (Network().T_QUEST(Complete) != 1)
        return;
    // Zero means Offered for the step and no quest for the index.
    currQuestingType = currQuestInfoStep = currQuestingStartIndex = 0;
    Reset();
}
