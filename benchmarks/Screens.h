#pragma once

#include "core/S01_GLOBAL_OBJECT.h"
#include "core/VDLocalization.h"
#include "data/S03_DATA_OBJECT.h"
#include "engine/content/Resources.h"
#include "engine/draw/Renderer.h"
#include "engine/scene/Template.h"
#include "records/G_AVATAR_INFO.h"
#include "tests/Bundles.h"

/// The sample content with an empty character, and the root on which its screens show.
inline Ref<SceneObject> OpenScreens() {
    OpenSampleBundles();
    VDLocalization::RESetup();
    Data().LoadCommonCsvData();
    Data().LoadCsvData();
    Global().mG_AVATAR_INFO[0].Initialize();
    engine::Renderer::Open("bench", 1280, 720, false);
    return engine::Copy(engine::Resources().Load<engine::Template>("templates/Screens"));
}
