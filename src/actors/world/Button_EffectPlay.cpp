/*
 * Asks its button in every frame and, on a press, loads the scene that is now running again by its
 * own name.
 */
#include "actors/world/Button_EffectPlay.h"

#include "engine/scene/Description.h"
#include "engine/scene/Stage.h"
#include "engine/ui/DeveloperGui.h"

using namespace engine;

void Button_EffectPlay::Created() {
    gui = Object().GetOrAdd<DeveloperGui>();
}

void Button_EffectPlay::Frame() {
    if (!gui->Button({20, 40, 80, 20}, " Play"))
        return;
    nowScene = SceneName();
    LoadScene(nowScene);
}

DESCRIBE(Button_EffectPlay, Component, nowScene);
