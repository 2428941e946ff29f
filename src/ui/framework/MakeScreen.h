#pragma once

#include "assets/AssetLoad.h"
#include "engine/base/Log.h"
#include "engine/scene/SceneObject.h"
#include "engine/scene/Stage.h"
#include "engine/ui/Panel.h"

/// The screen or popup on a new object from the template of this name; missing when there is no such template, or no
/// parent.
template <class Screen>
Ref<Screen> MakeScreen(const std::string& name, const Ref<SceneObject>& parent, const Vec3& position = {0, 0, 0}) {
    const Ref<SceneObject> made = parent ? AssetLoad::CreateUIPrefabLoad(name) : nullptr;
    if (!made)
        return {};
    made->Attach(parent, position);
    const Ref<Screen> screen = made->Get<Screen>();
    if (!screen) {
        engine::Log(name + ": the template lacks what the screen is");
        engine::Destroy(made);
    }
    return screen;
}

/// Sets a new screen up, at the depth that its template gives it.
template <class Screen> void InitializeScreen(Screen& screen) {
    const Ref<engine::Panel> panel = screen.Object().template Get<engine::Panel>();
    screen.Initialize(panel ? panel->Depth() : 0);
}
