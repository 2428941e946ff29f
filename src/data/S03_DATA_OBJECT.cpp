#include "data/S03_DATA_OBJECT.h"

#include "data/CONTENTS_DATA.h"
#include "data/SHOP_GUERILLA_DATA.h"
#include "data/ZONE_DATA.h"
#include "engine/base/Log.h"
#include "engine/scene/Stage.h"

namespace {

template <class Row> Row Find(const std::map<int32_t, Row>& table, int32_t key) {
    const auto found = table.find(key);
    return found == table.end() ? Row() : found->second;
}

} // namespace

S03_DATA_OBJECT::S03_DATA_OBJECT() = default;
S03_DATA_OBJECT::~S03_DATA_OBJECT() = default;

S03_DATA_OBJECT& S03_DATA_OBJECT::Instance() {
    return engine::Lasting<S03_DATA_OBJECT>("DATA_OBJECT");
}

bool S03_DATA_OBJECT::GET_CONTENTS_ACTIVE_DATA(int32_t key) const {
    const auto found = mCONTENTS_ACTIVE_INFO.find(key);
    return found != mCONTENTS_ACTIVE_INFO.end() && found->second.mActive;
}

CONTENTS_DATA S03_DATA_OBJECT::GET_CONTENTS_DATA(int32_t key) const {
    return Find(mCONTENTS_ACTIVE_INFO, key);
}

CONTENTS_DATA S03_DATA_OBJECT::GET_COMMON_INFO_DATA(int32_t key) const {
    return Find(mCOMMON_INFO, key);
}

ZONE_DATA S03_DATA_OBJECT::GetZoneData(int32_t index) {
    if (mZONE_INFO.empty())
        LOAD_ZONE_INOF();
    return Find(mZONE_INFO, index);
}

void S03_DATA_OBJECT::LOAD_ZONE_INOF() {
    NOT_BUILT();
}
