#pragma once

#include "engine/Engine.h"

/// Takes an item back to its last tier, on the equipment tab.
class UIChar_DownGrade : public Component {
public:
    void Reset(int32_t itemIndex);
    void RegistItem(int32_t itemIndex, int32_t slot, bool isEquip);
};
