#pragma once

#include "ui/character/upgrade/UIEnhanceEffect.h"

/// Tells what came of an attempt, in place of the popup's own page. A tap puts it away.
class AttemptResult : public Component {
public:
    // From the layout

    Ref<ClipPlayer> animation;
    UIEnhanceEffect::Slot slot;
    Ref<Label> nameLabel; // of the item

    static void Describe(Description& d);

protected:
    static void ShowWord(const Ref<Sprite>& picture, const char* word); // in the player's language
    void ShowItem(int32_t item) const;
};
