#pragma once

#include "engine/Engine.h"

/// The bar of what a character can show others, as long as its icons.
class UIEmotionControl : public Component {
public:
    enum EMOTION { SITDOWN, CHARGESIGN, CHEER, GREET, DRINK, SJUMP, DICE };
    static constexpr int32_t bgX = 500; // its length with all icons

    Ref<Grid> uiGrid;
    Ref<Sprite> bgSprite;
    Array<Ref<SceneObject>> listEmotionIcon;

    static void Describe(Description& d);

private:
    void Started() override;
};
