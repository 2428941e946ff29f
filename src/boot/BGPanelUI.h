#pragma once

#include "ui/framework/UIObj.h"

/// The picture behind the title's screens.
class BGPanelUI : public UIObj {
public:
    void Initialize(int32_t depth) override;

    void ChangeBgTexture(int32_t texIndex);

    static void Describe(Description& d);

private:
    Ref<Picture> bgTex;
    Array<Ref<Texture>> tex;
};
