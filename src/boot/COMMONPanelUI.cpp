#include "boot/COMMONPanelUI.h"

#include "engine/base/Clock.h"
#include "engine/base/Journal.h"
#include "engine/scene/Description.h"
#include "engine/ui/Label.h"
#include "engine/ui/Picture.h"

using namespace engine;

void COMMONPanelUI::Initialize(int32_t depth) {
    setData(UtilitySetting::E_SCENE_TYPE::TITLE, Object());
    reset();
    UIObj::Initialize(depth);
}

void COMMONPanelUI::reset() {
    fadeInAction = fadeOutAction = false;
    speed = 1;
    alpha = 0;
    if (CoverTex)
        col = CoverTex->Tint();
    deltaTime = 0;
    UtilitySetting::SET_LABEL(ExceptionLabel, "");
    isShowLabel = false;
    setactivate(true);
}

void COMMONPanelUI::SetLabelText(const std::string& text, const Color& color) {
    Journal("notice", text);
    UtilitySetting::SET_LABEL(ExceptionLabel, text, color);
    isShowLabel = true;
}

void COMMONPanelUI::FADE_IN() {
    alpha = 0;
    fadeInAction = true;
    fadeOutAction = false;
}

void COMMONPanelUI::FADE_OUT() {
    alpha = 1;
    fadeInAction = false;
    fadeOutAction = true;
}

void COMMONPanelUI::Frame() {
    const float passed = UtilitySetting::GLOBAL_DELTA_T * speed * FrameTime();
    if (fadeInAction || fadeOutAction) {
        alpha = Clamp01(fadeInAction ? alpha + passed : alpha - passed);
        if (alpha == (fadeInAction ? 1 : 0))
            fadeInAction = fadeOutAction = false;
    }
    if (CoverTex)
        CoverTex->SetTint({col.r, col.g, col.b, alpha});

    if (isShowLabel && (deltaTime += passed) >= labelLimitShowTime) {
        UtilitySetting::SET_LABEL(ExceptionLabel, "");
        deltaTime = 0;
        isShowLabel = false;
    }
}

DESCRIBE(COMMONPanelUI, UIObj, CoverTex, ExceptionLabel, labelLimitShowTime);
