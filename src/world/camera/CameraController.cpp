/*
 * Sets the depth of the camera on its own object when the active scene changes; scene types other
 * than PATCH, TITLE and PLAY leave the depth as it was.
 */
#include "world/camera/CameraController.h"

#include "engine/scene/Description.h"
#include "engine/space/Camera.h"
#include "ui/framework/Scenes.h"

void CameraController::changeCamera(int32_t currActiveSceneType) {
    using enum UtilitySetting::E_SCENE_TYPE;
    const auto scene = UtilitySetting::E_SCENE_TYPE(currActiveSceneType);
    if (scene == PATCH)
        setMainCamDepth(-1);
    else if (scene == TITLE || scene == PLAY)
        setMainCamDepth(1);
}

void CameraController::setMainCamDepth(int32_t camDepth) {
    Object().Get<Camera>()->depth = float(camDepth);
}

REGISTER_COMPONENT(CameraController);
