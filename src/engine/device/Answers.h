#pragma once

#include <functional>

namespace engine {

/// Calls back when the next frame begins: a device's services never answer inside the call that asks.
void AnswerNextFrame(std::function<void()> answer);
/// Whoever has asked is gone.
void ForgetAnswers();

} // namespace engine
