#pragma once

#include "engine/Engine.h"

#include <optional>

class UIMission;
class UIQuestReward;
struct QUEST_DATA;

/// Follows the story: it tells what is to be done, leads the way there, and lets people speak of it. When the story is
/// over, the mission of the day takes its place. The server knows how far the character is.
class UIQuestInfo : public Component {
public:
    static constexpr int32_t StoryLevel = 112; // the story is over above this level only

    // The tracker

    Ref<SceneObject> ShortcutInfoRoot;
    Ref<Label> TitleLabel, DescriptionLabel;
    Ref<Label> LbQuestHelp;            // shows while there is something to do
    Ref<Sprite> questInfoIconSpr;      // likewise
    Ref<SceneObject> QuestGuideFinger; // points newcomers to the way
    Ref<UIMission> missionUI;

    // The dialogue

    Ref<SceneObject> SpeechInfoRoot;
    Ref<SceneObject> AcceptingBtnObj, CompleteBtnObj, ContinueSpeechBtnObj, ExitBtnObj;
    Ref<Label> NPCNameLabel;
    Array<Ref<SceneObject>> DescRoots;     // its pages
    Array<Ref<Label>> NPCDescriptionLabel; // a line each, over all pages
    Array<Ref<UIQuestReward>> questReward;

    enum Steps : int32_t { Offered, Accepted, Ready };
    int32_t currQuestInfoStep = Offered;
    int32_t currQuestingStartIndex = 0; // the quest that it shows; 0 none
    int32_t currQuestingType = 0;
    Vec3 destinationPos{0, 0, 0};                         // of the last way that it led
    int32_t currDescPageIndex = 0, currDescPageLimit = 0; // the page, and how many lines are said

    /// Takes up the quest that the server knows.
    void Initialize();
    void Reset();
    /// Says what became of a request, and shows it.
    void UpdateData(int32_t tWorkSort);
    void SetActivate(bool isActive);
    void SetActiveVisible(bool isActive);
    void UpdateQuestInfoIconState();
    void CheckDayMissionUpdated(int32_t tWorkSort);
    /// Whether there is a quest that the character may take or has taken.
    bool IsPossibleToQuestProceed() { return findPossibleToProceedQuest(); }
    /// Whether its button leads somewhere: on with a quest, or to monsters of the character's level.
    bool LeadsSomewhere() { return findPossibleToProceedQuest() || HuntsMeanwhile(); }
    bool getProcessTargetExist(int32_t questIndex) const;
    void setTitleLabel(const std::string& text);

    // The dialogue (Dialogue.cpp)

    /// The own character stands before whom the quest asks for.
    void SetActiveDetaileInfo(bool isActive);
    void OnClickQuestAccepting();
    void OnClickCompleteQuest();
    void OnClickSetNextPage();
    void OnClickQuestExit() { reset(); }

    // The way (Way.cpp)

    /// Leads to what is next.
    void OnClickQuestAction();
    /// The player has touched him. Whom the quest asks for next has a word for him then; false for others.
    bool TalkTo(int32_t npc);
    bool IsInTalk() const; // somebody speaks of it

    static void Describe(Description& d);

private:
    struct Talk;
    struct Person {
        int32_t npc, zone;
    };

    void Shown() override;
    void Frame() override;
    void Hidden() override;

    const QUEST_DATA& Quest() const;
    bool findPossibleToProceedQuest();
    /// Nobody asks for anything yet: it leads to monsters of the player's level.
    bool HuntsMeanwhile();
    bool IsFulfilled() const;
    bool IsHandedIn() const; // and the server has not answered
    void Follow(const QUEST_DATA& quest);
    void TakeUpQuest();
    void ShowQuest();
    void ShowProgress();
    void ShowHelp(bool possible);
    void ShowMission();
    void setDescriptionLabel(const std::string& text);
    void reset();

    Talk Present() const;
    void setDetaileQuestInfo();
    void ShowPages(const Talk& talk);
    void ShowRewards();
    void clearRewards();

    std::optional<Person> NextPerson() const; // none while there is something to be done
    void GoTo(const Person& person);
    void GoToTask();
    void setAutoMove(int32_t zone, int32_t target, int32_t targetSort, const Vec3& place);
    void Lead(int32_t zone, int32_t target, int32_t targetSort, Vec3 place);
    void AskForMission();
    void GoToKind(int32_t zone, int32_t kind);
    void GoToMission();
    void LookAtSpeaker() const;
    bool HasLeftSpeaker() const;

    int32_t speaker = 0; // in the dialogue
};
