#pragma once

#include "engine/Engine.h"

/// Lets a clip decide how much of the sprite on its object shows.
class UI_Sprite_Fill_Anim : public Component {
public:
    Ref<Sprite> sp;
    float Amount = 0; // 0 to 1

    static void Describe(Description& d);

private:
    void Created() override;
    void Frame() override;
};
