#pragma once

#include "engine/scene/Routine.h"

#include <functional>

constexpr double AskAgainSeconds = 0.2;

/// Sends a request (1) as soon as no other answer is in its way. For guild searches: they cannot wait on the
/// connection, since whoever asks must know which answer is his.
inline Routine AskOnceFree(std::function<int32_t()> send) {
    while (send() != 1)
        co_await engine::Seconds(AskAgainSeconds);
}
