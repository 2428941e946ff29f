#pragma once

#include "actors/world/E_COMBAT_TYPE.h"
#include "engine/Engine.h"

class UIMainMenu;

/// Opens the menu's page of contests. Gives the menu; missing outside the play scene.
Ref<UIMainMenu> OpenContestPage(E_COMBAT_TYPE type);
