/*
 * Holds a grid and four buttons, of which each platform method shows its own choice.
 */
#pragma once

#include "engine/Engine.h"

/// One set of sign-in buttons.
class LoginBtnControl : public Component {
public:
    void SetAndroidButtons();
    void SetIosButtons();

    static void Describe(Description& d);

private:
    Ref<Grid> grid;
    Ref<SceneObject> googleBtn, facebookBtn, guestBtn, iosBtn;
};
