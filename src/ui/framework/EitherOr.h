#pragma once

#include "engine/Engine.h"

/// Shows one of two objects of a layout: the second whenever the first is hidden.
class EitherOr : public Component {
public:
    static void Describe(Description& d);

private:
    void Shown() override { Frame(); }
    void Frame() override;

    Ref<SceneObject> either, other;
};
