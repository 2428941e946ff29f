#pragma once

#include "engine/Engine.h"

#include <functional>

/// Runs routines whose end somebody wants to know.
namespace CoroutineUtils {

/// Called once, with the failure that ended the routine or with null.
using Done = std::function<void(const std::exception* failure)>;

/// Starts the routine on the owner. It runs as it would by itself, but its failure goes to `done` alone.
engine::RunningRoutine StartThrowingCoroutine(Component& owner, Routine routine, Done done);

} // namespace CoroutineUtils
