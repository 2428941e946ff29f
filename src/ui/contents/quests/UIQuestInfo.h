#pragma once

#include "engine/Engine.h"

/// The quests in the left menu.
class UIQuestInfo : public Component {
public:
    Ref<SceneObject> QuestGuideFinger; // points newcomers to them

    void Initialize();
    void SetActiveVisible(bool isActive);
    void SetActiveDetaileInfo(bool isActive);
    void UpdateQuestInfoIconState();
};
