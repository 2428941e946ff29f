#pragma once

#include "engine/Engine.h"

/// Tells the log when its object comes and goes.
class N_Debug_Enable : public Component {
private:
    void Shown() override;
    void Hidden() override;
};
