#pragma once

#include "engine/Engine.h"

#include <vector>

/// Ends the effect that it is on once it has played.
class EffectDestroy : public Component {
public:
    std::vector<Ref<ParticleEffect>> EffectInterval; // what plays on the object and below
    float Lifttime = 0;                              // in seconds; 0 for as long as the longest of these

    void TimeSetting();
    /// Counts from now on.
    void ResetDestroy();
    void CallDestroy();

    static void Describe(Description& d);

private:
    void Started() override { TimeSetting(); }
};
