/*
 * Shows the logo for four seconds, fades it out within about one more and then loads the patch
 * scene.
 */
#include "boot/Intro.h"

#include "engine/base/Clock.h"
#include "engine/draw/Texture.h"
#include "engine/scene/Description.h"
#include "engine/scene/Stage.h"
#include "engine/ui/Picture.h"
#include "ui/economy/store/AppsFlyerManager.h"

using namespace engine;

void Intro::Started() {
    AppsFlyerManager::InitSDK();
    Run(ShowLogo());
}

Routine Intro::ShowLogo() {
    constexpr float shown = 4, fading = 1;
    Image->SetTexture(Intro_Logo);
    SetOpacity(1);
    co_await Seconds(shown);

    const double began = GameTime();
    float alpha = 1;
    while (alpha > 0) {
        // Each frame takes off its own length, but the clock has the last word: after one second
        // the opacity becomes 0, even if the steps have not added up to 1.
        alpha = GameTime() - began < fading ? std::max(alpha - FrameTime(), 0.f) : 0;
        SetOpacity(alpha);
        co_await NextFrame();
    }
    LoadScene("M01_PATCH");
}

void Intro::SetOpacity(float alpha) {
    Image->SetTint({1, 1, 1, alpha});
}

DESCRIBE(Intro, Component, Intro_Logo, Image);
