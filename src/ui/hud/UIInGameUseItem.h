#pragma once

#include "ui/hud/UIItemHotBtn.h"

/// The keys that use items.
class UIInGameUseItem : public Component {
public:
    Array<Ref<UIItemHotBtn>> ItemHotkeyBtns; // life, mana, others

    void InitializeSetData();
    void ClosePotionPopups();
};
