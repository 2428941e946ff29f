#pragma once

#include "engine/Engine.h"

#include <string>

/// One line about an event.
class UIEventSlot : public Component {
public:
    Ref<Label> uiLabel;

    void SetLabel(const std::string& text);

    static void Describe(Description& d);
};
