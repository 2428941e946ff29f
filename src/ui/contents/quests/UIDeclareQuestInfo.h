#pragma once

#include "engine/Engine.h"

/// The declared quests in the left menu.
class UIDeclareQuestInfo : public Component {
public:
    void Initialize();
    void SetActiveVisible(bool isActive);
};
