#pragma once

#include "engine/Engine.h"

/// The place of what is known of a guild to join, in layouts.
class UIGuildJoinInfo : public Component {};
