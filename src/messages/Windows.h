#pragma once

#include "engine/Engine.h"
#include "engine/base/Log.h"
#include "ui/framework/UIController.h"

class UICharacterPanel;
class UIEquiment_new;

// Windows that show what messages change. A failure in one is logged and ends its own refresh only.

// Missing while it is closed
Ref<UICharacterPanel> CharacterWindow();
Ref<UIEquiment_new> EquipmentTab();

/// Calls operations of a screen, one after the other, if it is there.
template <class Screen, class... Operations> void RefreshScreen(const std::string& name, Operations... operations) {
    engine::Guard(name, [&] {
        if (const Ref<Screen> screen = UIController::Find<Screen>(name))
            ((*screen.*operations)(), ...);
    });
}
void ShowMoney();
void ShowBag();
void ShowEquipment();
