#include "data/S03_DATA_OBJECT.h"

#include "data/CONTENTS_DATA.h"
#include "data/ZONE_DATA.h"
#include "engine/base/Log.h"
#include "engine/scene/Stage.h"

S03_DATA_OBJECT& S03_DATA_OBJECT::Instance() {
    return engine::Lasting<S03_DATA_OBJECT>("DATA_OBJECT");
}

bool S03_DATA_OBJECT::GET_CONTENTS_ACTIVE_DATA(int32_t) const {
    NOT_BUILT();
}

CONTENTS_DATA S03_DATA_OBJECT::GET_CONTENTS_DATA(int32_t) const {
    NOT_BUILT();
}

CONTENTS_DATA S03_DATA_OBJECT::GET_COMMON_INFO_DATA(int32_t) const {
    NOT_BUILT();
}

ZONE_DATA S03_DATA_OBJECT::GetZoneData(int32_t) {
    NOT_BUILT();
}
