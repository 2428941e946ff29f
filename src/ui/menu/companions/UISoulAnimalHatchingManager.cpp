/*
 * Hands the trainer page's requests on to a row of nests, which draw themselves from the
 * character's record. initialize has to run before the other calls, since it gives each nest the
 * place by which it later reads that record. An empty place in the array is skipped.
 */
#include "ui/menu/companions/UISoulAnimalHatchingManager.h"

#include "engine/scene/Description.h"

#include <algorithm>

DESCRIBE(UISoulAnimalHatchingManager, Component, _slots);

Ref<UISoulAnimalHatchingSlot> UISoulAnimalHatchingManager::At(int32_t index) const {
    if (_slots.Length() == 0)
        return {};
    // With four nests, index 7 is held to 3, the last, and -1 to 0, the first. The test above is
    // needed because an empty row would give clamp an upper bound of -1, below its lower one.
    return _slots[std::clamp(index, 0, _slots.Length() - 1)];
}

void UISoulAnimalHatchingManager::initialize() {
    for (int32_t index = 0; index < _slots.Length(); ++index)
        if (_slots[index])
            _slots[index]->initialize(index);
}

void UISoulAnimalHatchingManager::refresh() {
    for (const Ref<UISoulAnimalHatchingSlot>& slot : _slots)
        if (slot)
            slot->reset();
}

void UISoulAnimalHatchingManager::OnClickAnimalSlot(int32_t currSelectSlotIndex) {
    const Ref<UISoulAnimalHatchingSlot> tapped = At(currSelectSlotIndex);
    for (const Ref<UISoulAnimalHatchingSlot>& slot : _slots)
        if (slot && slot != tapped)
            slot->reset();
}

int32_t UISoulAnimalHatchingManager::GetCurrSelectSlotState(int32_t currSelectSlotIndex) const {
    const Ref<UISoulAnimalHatchingSlot> slot = At(currSelectSlotIndex);
    return slot ? int32_t(slot->GetSlotState()) : -1;
}

void UISoulAnimalHatchingManager::ChangeSlotState(int32_t currSelectSlotIndex, E_SOULANIMAL_SLOT_STATE newState) {
    if (const Ref<UISoulAnimalHatchingSlot> slot = At(currSelectSlotIndex))
        slot->ChangeState(newState);
    refresh();
}
