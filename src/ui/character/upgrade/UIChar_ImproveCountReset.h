#pragma once

#include "engine/Engine.h"

#include <string>

/// Gives an item its safe improvements back, on the equipment tab.
class UIChar_ImproveCountReset : public Component {
public:
    void Reset(const std::string& count);
    void RegistItem(int32_t slot, bool isEquip);
};
