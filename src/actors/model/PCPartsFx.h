#pragma once

#include "engine/Engine.h"

/// Marks an effect inside a hat or mask that belongs on a bone of the wearer's skeleton.
class PCPartsFx : public Component {
public:
    Ref<SceneObject> ParentBone; // has the bone's name

    static void Describe(Description& d);
};
