#pragma once

#include "engine/Engine.h"

/// Lets a keyboard press the buttons of a number pad. It stands above those of the digits, which are named after them.
class PadTyping : public Component {
public:
    static void Describe(Description& d);

private:
    void Frame() override;

    Ref<SceneObject> erase, confirm; // buttons, too
};
