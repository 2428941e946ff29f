#pragma once

#include "engine/Engine.h"

enum class E_SOULANIMAL_SLOT_STATE : int32_t {
    NONE,
    NOT_OPEN, // neither owned nor for sale yet
    CAN_OPEN, // the next one that can be bought
    OPEN,     // owned and empty
    HATCHING,
    HATCHING_COMPLETE,
    HATCHED,
    MAX
};

/// A nest in which an egg hatches. It always shows what the character's record says, and counts down by itself.
class UISoulAnimalHatchingSlot : public Component {
public:
    Ref<Sprite> _eggIcon, _slotLockIcon, _cuShionIcon;
    Ref<Sprite> _eggHatchingCompleteEffIcon, _eggHatchingCompleteIcon; // a glow, and a word
    Ref<Label> _currSlotStateLabel;
    Ref<Label> _remainHatchingTimeLabel; // on a plate, its parent

    int32_t _slotIndex = 0;
    E_SOULANIMAL_SLOT_STATE _state = E_SOULANIMAL_SLOT_STATE::NONE;
    int32_t finishedTime = 0, leftTime = 0; // in seconds since 1970; in seconds

    void initialize(int32_t slotIndex);
    void reset();
    /// The state lasts until the record is read, which is at once.
    void ChangeState(E_SOULANIMAL_SLOT_STATE newState);
    E_SOULANIMAL_SLOT_STATE GetSlotState() const { return _state; }
    void OnClickCurrSlot();
    void OnSelectSlot(bool /*isActive*/) {}

    static void Describe(Description& d);

private:
    void Shown() override;
    void Hidden() override;

    void setState();
    void ShowEgg() const;
    void ShowTime();
    void updateTime();
    void update_RemainTime();
};
