#pragma once

#include "engine/Engine.h"

/// The first scene: shows the logo for a moment.
class Intro : public Component {
public:
    static void Describe(Description& d);

private:
    void Started() override;
    Routine ShowLogo();
    void SetOpacity(float alpha);

    Ref<Texture> Intro_Logo;
    Ref<Picture> Image;
};
