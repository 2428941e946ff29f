#pragma once

#include "engine/Engine.h"

/// The own character's steps while it runs: two in each round of its legs, from the source beside it.
class FootSteps : public Component {
public:
    Array<Ref<SoundClip>> sounds; // each step takes one of them

    static void Describe(Description& d);

private:
    void Frame() override;
    int32_t Step() const; // which one of the present run; 0 while it does not run

    int32_t last = 0;
};
