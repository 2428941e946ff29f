#pragma once

#include "engine/Engine.h"

/// One socket of a worn item, as a button that chooses it.
class UISocketSlot : public Component {
public:
    // From the layout

    Ref<SceneObject> lockItem, lockSlot, selectIcon;
    Ref<Sprite> icon;

    int32_t equipSlotIndex = 0, slotIndex = 0; // the worn item's slot, and the socket in it

    void Init(int32_t _slotIndex, int32_t _equipSlotIndex);
    void Set(bool isOpen, int32_t itemIndex);
    void OnClickIcon();

    static void Describe(Description& d);
};
