#pragma once

#include "engine/Engine.h"

/// In zones of war and raids, sends home who does nothing for too long.
class UIInputTimer : public Component {
public:
    void StartInputTimer();
    /// Counts from the start again.
    void ResumeInputTimer();
    void PauseInputTimer();
    void StopInputTimer();
};
