#pragma once

#include "ui/framework/UIObj.h"

/// A bare screen for guilds, for layouts.
class UIGuild : public UIObj {
public:
    void Initialize(int32_t depth) override;
    void ActivateUI() override;
    void DeActivateUI() override;

    static void Describe(Description& d);
};
