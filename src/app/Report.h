#pragma once

#include "engine/base/Json.h"

namespace app {

// What scripts judge by

/// What a player sees and can press now:
///
///     scene       its name
///     buttons     what a finger would reach: path, enabled, kind (button, toggle, input, area), and whether the path
///                 leads to it as the first
///     texts       path, text, and "cut" or "outside" where a part of it does not show
///     items       of item slots: path, item, the own character's slot or -1, whether it is worn, amount, ticked
///     icons       pictures of items: path, sprite
///     pages       the menu's pages that show; "page" is the number of the one that is open
///     screens     all others
///     looks       a number for each panel, which changes with its look
///     open, popup, dead, waits: whether a window keeps the player from the world, a question, the fallen's window, and
///                 the sign of waiting
engine::Json TellScreen();

/// What the client knows of the player, as the sample world's "holds" tells it; and "place", his x and z in the zone.
engine::Json TellHeld();

} // namespace app
