#pragma once

#include "engine/Engine.h"

#include <string>

/// Says with moving dots that something is looked for.
class UIGuildSearchingLabel : public Component {
public:
    std::string strLabel; // what the label says at first, unless the layout says more
    float repeatTime = 0.5f;
    Ref<Label> Lb_Str;
    int32_t index = 0; // how many dots more than one

    static void Describe(Description& d);

private:
    void Shown() override;
    void Frame() override;
    void SetLabel();

    double startTime = 0;
};
