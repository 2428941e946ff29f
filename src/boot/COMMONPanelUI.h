#pragma once

#include "ui/framework/UIObj.h"

/// What the panels of the title scene share, called "COMMON": a line for messages.
class COMMONPanelUI : public UIObj {
public:
    void SetLabelText(const std::string& text, const Color& color);
};
