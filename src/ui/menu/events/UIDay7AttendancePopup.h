#pragma once

#include "ui/framework/popups/UISubPopupBase.h"

/// The calendar of a package that gives gold for 7 days.
class UIDay7AttendancePopup : public UISubPopupBase {
public:
    void Init();
};
