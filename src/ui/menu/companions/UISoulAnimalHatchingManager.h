#pragma once

#include "ui/menu/companions/UISoulAnimalHatchingSlot.h"

/// The row of nests. An index beyond either end means the last one there.
class UISoulAnimalHatchingManager : public Component {
public:
    Array<Ref<UISoulAnimalHatchingSlot>> _slots;

    void initialize();
    void refresh();
    /// Redraws all but the one that was tapped.
    void OnClickAnimalSlot(int32_t currSelectSlotIndex);
    int32_t GetCurrSelectSlotState(int32_t currSelectSlotIndex) const; // -1 without nests
    void ChangeSlotState(int32_t currSelectSlotIndex, E_SOULANIMAL_SLOT_STATE newState);

    static void Describe(Description& d);

private:
    Ref<UISoulAnimalHatchingSlot> At(int32_t index) const;
};
