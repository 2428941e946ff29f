#include "actors/effects/BulletObject.h"

#include "engine/base/Log.h"
#include "engine/scene/Description.h"

using namespace engine;

DESCRIBE(BulletObject, Component);

bool BulletObject::Initialize() {
    mValidState = false;
    return true;
}

void BulletObject::Set(int32_t, int32_t, int32_t, int32_t, const G_ACTION_INFO&) {
    NOT_BUILT();
}

void BulletObject::Logic(float) {
    NOT_BUILT();
}

void BulletObject::Off() {
    NOT_BUILT();
}
