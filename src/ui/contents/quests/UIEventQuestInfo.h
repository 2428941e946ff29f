#pragma once

#include "engine/Engine.h"

/// The quests of an event.
class UIEventQuestInfo : public Component {
public:
    bool bGivedItem = false; // nothing is left to win

    void UpdateEventInfo(int32_t tSort, int32_t killCount, int32_t enterCount, int32_t giveItem);
};
