#pragma once

#include "engine/base/Maths.h"

#include <functional>

namespace engine {

/// Whether what runs now follows from a click: whoever refuses it owes the player a word.
bool AnswersClick();
/// Where the finger of the last click came down, in pixels.
Vec2 PlaceOfClick();
/// What is heard of whatever can be pressed, when the click brings no sound of its own.
void SetClickSound(std::function<void()> play);
/// The present click needs none: another sound has begun, or it is to be silent.
void SilenceClick();
/// What lies there may stand for something else from now on: presses there count again once the finger has rested.
void EndQuickPresses(const Vec2& place);
/// As if no finger had come down yet.
void ForgetPresses();

} // namespace engine
