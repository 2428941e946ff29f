#pragma once

#include "engine/Engine.h"

/// Puts a camera behind the screens of a scene, or before them.
class CameraController : public Component {
public:
    static inline Ref<CameraController> Instance;

    void ChangeCamera(int32_t type) { changeCamera(type); }
    void changeCamera(int32_t currActiveSceneType); // a UtilitySetting::E_SCENE_TYPE
    void setMainCamDepth(int32_t camDepth);

    static void Describe(Description&) {}

private:
    void Created() override { Instance = this; }
};
