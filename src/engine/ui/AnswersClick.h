#pragma once

namespace engine {

/// Whether what runs now follows from a click: whoever refuses it owes the player a word.
bool AnswersClick();

} // namespace engine
