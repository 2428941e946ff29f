#pragma once

#include "engine/Engine.h"

/// The event that runs on this server, at the left of the play scene.
class UI_EVENT_MENU : public Component {
public:
    void Initialize();
    bool IsGivedItem();
    void SetEventInfo(int32_t tSort, int32_t killCount, int32_t enterCount, int32_t giveItem);
};
