#pragma once

#include "engine/Engine.h"
#include "engine/scene/Routine.h"

/// In zones of war and raids, sends home who does nothing for too long, and warns him in the last half minute.
class UIInputTimer : public Component {
public:
    /// The player has ordered something.
    static void CountAnew();

    void StartInputTimer();
    /// Counts from the start again, unless the stick is held.
    void ResumeInputTimer();
    void PauseInputTimer() { m_InputTimer.Stop(); }
    void StopInputTimer();

private:
    engine::Routine TimerCoroutine(int32_t _nStartTime, int32_t _nMessage);

    engine::RunningRoutine m_InputTimer;
    bool m_bActivate = false;
};
