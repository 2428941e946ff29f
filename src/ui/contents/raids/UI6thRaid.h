#pragma once

#include "ui/contents/raids/UIRaidBase.h"

enum class UIRaidBoss : int32_t { None, Boss01, Boss02, Boss03 };

/// The screen of the sixth raid.
class UI6thRaid : public UIRaidBase {
public:
    void SetBoss(UIRaidBoss boss);
};
