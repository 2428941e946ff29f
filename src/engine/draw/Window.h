#pragma once

#include "engine/base/Maths.h"

#include <string>
#include <string_view>

namespace engine {

// The window's side of input. Renderer::Open makes the window; what happens to it becomes touches, keys
// and texts (ui/Input.h), focus, pause and quit notices (scene/Stage.h). Without a window all of it is
// quiet, and the clipboard is the program's own.

/// Takes in what has happened since the last call. Every frame begins with it.
void PumpWindow();

/// From now on keys make texts, through the device's input method. `field` is where the text stands, in
/// pixels from the bottom left: lowest x and y, then highest; candidates show beside it.
void StartTyping(const Vec4& field);
void StopTyping();

std::string Clipboard();
void SetClipboard(std::string_view text);

} // namespace engine
