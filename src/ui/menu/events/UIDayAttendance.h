#pragma once

#include "ui/framework/popups/UISubPopupBase.h"

/// The calendar of a package that gives gold for 20 days.
class UIDayAttendance : public UISubPopupBase {
public:
    void Init();
};
