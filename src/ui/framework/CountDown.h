#pragma once

#include "engine/Engine.h"

#include <functional>

/// Shows how many seconds are left, from `seconds` down to 1, and then ends. It stops with whoever runs it:
///
///     countDown = Run(CountDown(15, [this](int32_t left) { ... }, [this] { Close(); }));
engine::Routine CountDown(int32_t seconds, std::function<void(int32_t left)> show, std::function<void()> end);
