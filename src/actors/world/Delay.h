#pragma once

#include "engine/Engine.h"

/// Holds an effect back for a while.
class Delay : public Component {
public:
    static void Describe(Description& d);

private:
    void Started() override;
    void Show();

    float delayTime = 1; // seconds
};
