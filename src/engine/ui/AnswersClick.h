#pragma once

namespace engine {

/// Whether what runs now follows from a click: whoever refuses it owes the player a word.
bool AnswersClick();
/// What the present click has asked for may change what lies under the finger: quick presses that follow there are no
/// clicks, until the finger has rested.
void EndQuickPresses();

} // namespace engine
