#pragma once

#include "engine/Engine.h"

class UIEventQuestInfo;

/// A drawer at the left of the play scene: the event that runs on this server. There is none on battle fields.
class UI_EVENT_MENU : public Component {
public:
    Ref<UIEventQuestInfo> questInfo;
    bool IsActiveMenu = false; // open

    void Initialize();
    void OnOpenMenu() { setActiveMenu(!IsActiveMenu); } // or closes it
    void OnCloseMenu() { setActiveMenu(false); }
    bool IsGivedItem() const; // nothing is left to win
    void SetEventInfo(int32_t tSort, int32_t killCount, int32_t enterCount, int32_t giveItem);

    static void Describe(Description& d);

private:
    void setActiveMenu(bool isActive);
};
