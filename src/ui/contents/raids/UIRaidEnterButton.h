#pragma once

#include "engine/Engine.h"

/// The way into the sixth raid.
class UIRaidEnterButton : public Component {
public:
    Ref<Sprite> mImgBtn, mEffectBg;

    void Onclick6thRaidButton();

    static void Describe(Description& d);

private:
    void Created() override;
};
