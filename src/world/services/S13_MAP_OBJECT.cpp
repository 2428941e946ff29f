#include "world/services/S13_MAP_OBJECT.h"

#include "core/S01_GLOBAL_OBJECT.h"
#include "data/ZONE_DATA.h"
#include "engine/base/Log.h"

void S13_MAP_OBJECT::Init(int32_t) {
    NOT_BUILT();
}

void S13_MAP_OBJECT::Logic(float) {
    NOT_BUILT();
}

void S13_MAP_OBJECT::ResetTreeShadowCastState(bool) {
    NOT_BUILT();
}

Vec3 S13_MAP_OBJECT::GetTerrainSize() const {
    return Global().mZONE_DATA.mTerrainSize;
}
