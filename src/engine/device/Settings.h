#pragma once

#include "engine/device/StoredValues.h"

namespace engine {

/// What the player chose and what the game remembers on this device, in the data folder.
StoredValues& Settings();

/// Passwords and the like, never among the settings. Their protection is the file's own: no other user of
/// the device may read it, but it is not encrypted, so whoever acts as this user, or holds the disk, can.
/// On a platform that has a key store this belongs there.
StoredValues& Credentials();

} // namespace engine
