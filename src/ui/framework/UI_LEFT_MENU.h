#pragma once

#include "engine/Engine.h"

/// Quests and party, at the left of the play scene.
class UI_LEFT_MENU : public Component {
public:
    bool IsActiveMenu = false; // open

    void ResetVisibleTab();
    void Initialize();
    void CheckAnyQuest();
    void SetActiveTab(int32_t tab);
    void QuestInfoSetActiveDetail(bool isActive);
};
