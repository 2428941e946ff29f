#pragma once

#include "core/BCMsgID.h"

/// The play screen and the menu are there, and the zone's state is known. What stands in a zone's model wakes before
/// that, by as much as the server takes to answer: what it wants of either waits for this event.
constexpr EventId<void()> PlayScreenStands{10500};
