#pragma once

#include "engine/Engine.h"

/// The own character's steps while it runs, or those of what it rides, from the source beside it.
class FootSteps : public Component {
public:
    Array<Ref<SoundClip>> soles, hooves; // each step takes one of them

    static void Describe(Description& d);

private:
    void Frame() override;
    void Play(const Array<Ref<SoundClip>>& sounds) const;

    int32_t last = 0; // which step of the present run
};
