#pragma once

#include "engine/Engine.h"

class UIDeclareQuest;

/// Tells in the left menu how the character may leave its tribe, and how far it is with the quest for that.
class UIDeclareQuestInfo : public Component {
public:
    Ref<Label> m_TitleLabel, m_DescriptionLabel;
    Ref<SceneObject> m_ShortcutInfoRoot; // shows while no quest runs
    Ref<UIDeclareQuest> m_QuestUI;
    int32_t m_nCurrQuestingStartIndex = 0; // 0 none

    void Initialize();
    void Reset();
    void SetActiveVisible(bool isActive);
    /// What the server has told about it.
    void CheckVagabondQuestUpdate(int32_t tWorkSort);
    /// Hands in the quest.
    void OnClickQuestAction();

    bool IsPossibleToQuestProceed();
    bool GetpossibleNextQuest() const; // the character may begin the next one, or has begun one
    bool IsCurrentQuestClear(int32_t nQuestIndex) const;
    void SetTitleLabel(const std::string& text);
    void SetDescLabel(const std::string& text);
    void SetShortcutQuestInfo(bool isActive);

    static void Describe(Description& d);

private:
    void Shown() override;
    void Hidden() override;

    void VagabondQuestOnReset();
    void VagabondQuestOffReset();
    void ShowStatus(const std::array<int32_t, 3>& offers, const std::array<int32_t, 3>& thanks);
    void ShowQuest(int32_t state);
};
