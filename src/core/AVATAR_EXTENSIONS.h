#pragma once

#include "net/records/G_AVATAR_INFO.h"

/// Rules of a character's look and tribe.
class AVATAR_EXTENSIONS {
public:
    /// The tribe that the character was created in.
    static int32_t GetTribe0(const G_AVATAR_INFO& avatar) { return avatar.mTribe[0]; }
    /// The tribe that others see: vagabonds have left theirs.
    static int32_t GetTribe_Look(const G_AVATAR_INFO& avatar) { return avatar.mTribe[1] == 1 ? 4 : avatar.mTribe[0]; }
};
