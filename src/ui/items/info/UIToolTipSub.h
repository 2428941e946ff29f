#pragma once

#include "engine/Engine.h"

#include <string>

/// One row of a tooltip: a title and what it says.
class UIToolTipSub : public Component {
public:
    Ref<SceneObject> titleTrans;
    Ref<Sprite> bgSprite;
    Ref<Label> Lb_Title, Lb_desc;

    void SetToolTipSub(const std::string& title, const std::string& desc);
    void SetSize(int32_t width, int32_t height, float titleY); // the width stays as it is

    static void Describe(Description& d);
};
