#pragma once

#include "engine/Engine.h"

/// The place of guilds to join, in layouts.
class UIGuildSearchList : public Component {};
