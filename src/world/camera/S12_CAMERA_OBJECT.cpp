#include "world/camera/S12_CAMERA_OBJECT.h"

#include "engine/base/Log.h"
#include "engine/scene/Description.h"

DESCRIBE(S12_CAMERA_OBJECT, Component, _angle);

void S12_CAMERA_OBJECT::UPDATE_FOR_LOGIC() {
    NOT_BUILT();
}

void S12_CAMERA_OBJECT::SetTarget(const Ref<SceneObject>&, float, float, float) {
    NOT_BUILT();
}

void S12_CAMERA_OBJECT::SetTarget(const Ref<SceneObject>&) {
    NOT_BUILT();
}
