#pragma once

#include "engine/scene/ClassInfo.h"

#include <string>
#include <vector>

namespace testworld {

/// A screen for a class that has no layout by hand: every field a widget with its name, every operation
/// a button, all in the common look. As JSON text that Template reads.
std::string PlainTemplate(const engine::ClassInfo& info);

/// The classes that can have one: those of the game that describe something.
std::vector<const engine::ClassInfo*> DescribedClasses();

} // namespace testworld
