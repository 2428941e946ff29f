#pragma once

#include "engine/Engine.h"

/// For developers: turns objects toward each other on the key L, and logs their angles.
class UI_Temp : public Component {
public:
    Ref<SceneObject> Cube, Cube1, Cube2;
    Quat q{1, 0, 0, 0};

    static void Describe(Description& d);

private:
    void Started() override;
    void Frame() override;
};
