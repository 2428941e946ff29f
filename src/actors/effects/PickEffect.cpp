#include "actors/effects/PickEffect.h"

#include "engine/base/Log.h"

void PickEffect::Init() {
    NOT_BUILT();
}

void PickEffect::AttachPickEffect(int32_t, int32_t, int32_t, const Ref<SceneObject>&) {
    NOT_BUILT();
}
