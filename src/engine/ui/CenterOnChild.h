#pragma once

#include "engine/scene/Component.h"

namespace engine {

/// On a scroll view's content: when a finger has scrolled, the child nearest to the middle of the view is
/// led into the middle.
class CenterOnChild : public Component {
public:
    void Recenter();

    static void Describe(Description&) {}
};

} // namespace engine
