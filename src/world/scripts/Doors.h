#pragma once

#include "engine/space/ClipPlayer.h"

/// Plays a door's own motion, whatever it does now: from its start, or back from its end.
inline void Swing(const engine::Ref<engine::ClipPlayer>& door, bool back = false) {
    const engine::Ref<engine::ClipState> motion = door ? door->State() : nullptr;
    if (!motion)
        return;
    motion->speed = back ? -1 : 1;
    motion->SetNormalisedTime(back ? 1 : 0);
    door->Play();
}
