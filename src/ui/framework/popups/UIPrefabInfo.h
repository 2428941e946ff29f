#pragma once

#include "engine/Engine.h"

/// The depth of the screen on the same object.
class UIPrefabInfo : public Component {
public:
    int32_t Depth() const { return depth; }
    /// Gives it to the object's panel, which is added when there is none.
    void SetDepth(int32_t depth);

    static void Describe(Description& d);

private:
    int32_t depth = 0;
};
