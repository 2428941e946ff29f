#pragma once

#include "actors/world/E_COMBAT_TYPE.h"
#include "ui/framework/UIObj.h"

/// Called "MainMenu": the play scene's menu.
class UIMainMenu : public UIObj {
public:
    E_COMBAT_TYPE combatType = E_COMBAT_TYPE::LEVEL_COMBAT; // what the page of contests shows

    void SetMenuPage(int32_t pageIndex, int32_t isShortcut, int32_t pageOption, int32_t pageOption2,
                     int32_t pageOption3);
    void SetMenuClose();

    // What NPCs offer

    void SetNPC_UI(int32_t uiType); // a page
    void OpenMarketPage(int32_t type);
    void OpenCaslteShop();
    void OpenSiegePopup(int32_t page, int32_t npc, int32_t objectIndex);
};
