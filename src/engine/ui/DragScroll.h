#pragma once

#include "engine/scene/Component.h"

namespace engine {

/// Whether a finger on its object, or on anything below it, may scroll the view around it. Without this
/// component it may; switch it off where it may not.
class DragScroll : public Component {
public:
    static void Describe(Description&) {}
};

} // namespace engine
