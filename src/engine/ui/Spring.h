#pragma once

#include "engine/base/Maths.h"
#include "engine/scene/Callback.h"

namespace engine {

/// Leads its object to a local position, fast at first, and switches itself off when it is there. On a
/// clipping panel the view stays in its place and the content moves.
class Spring : public Component {
public:
    /// The greater the strength, the faster; lists take 8. Started toward the present position, it stops
    /// whatever moves the object.
    void Start(const Vec3& position, float strength = 8);

    Callbacks finished;

    static void Describe(Description& d);

    Spring() { SetEnabled(false); }

private:
    void Frame() override;

    Vec3 target{0};
    float strength = 8;
};

} // namespace engine
