#pragma once

#include "ui/character/upgrade/UIEnhanceEffect.h"

/// Tells what came of an attempt, in place of the popup's own page. A tap puts it away.
class AttemptResult : public Component {
public:
    // From the layout

    Ref<ClipPlayer> animation;
    UIEnhanceEffect::Slot slot;

    static void Describe(Description& d);

protected:
    static void ShowWord(const Ref<Sprite>& picture, const char* word); // in the player's language
    void ShowItem(int32_t item) const { slot.SetSlot(E_SLOT_TYPE::Inventory, item, -1, false); }
};
