#pragma once

#include "ui/framework/Crafting.h"

/// A screen that shows what a box gave and opens the next of its kind: when the player asks for it or, once told to, by
/// itself for as long as there are more. It waits from the use of a box until its contents have come.
class BoxScreen : public Crafting<Component> {
public:
    Ref<Button> autoGachaBtn; // begins the opening by itself, or ends it
    Ref<Label> autoGachaLabel, autoProgressLabel;
    bool autoProgress = false;
    int32_t invenSlotIndex = 0; // where the box came from

protected:
    /// False when the request was not sent.
    bool UseBox();
    bool HoldsBox(int32_t box) const;
    void Hidden() override;
    /// Whoever uses a box that no screen shows is told anyway.
    void TellUnseen() override {}

    /// The button does what now makes sense, and says so.
    void ShowAuto(Callback begin, Callback end);

    /// In place of an earlier run.
    void Begin(engine::RunningRoutine& place, Routine routine);

    engine::RunningRoutine opening, nextBox; // turns everything over; uses the next box
    std::vector<ITEM_FACTOR> faceDown;       // what the box gave, until all of it was turned
};

/// The page that tells about a box goes with the last of its kind.
void CloseInfoOfUsedUp(int32_t box, int32_t slot);
/// Everybody hears of the best things.
void AskNewsFromBox(int32_t item);
