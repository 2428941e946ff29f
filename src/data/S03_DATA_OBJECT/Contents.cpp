#include "data/CONTENTS_DATA.h"
#include "data/S03_DATA_OBJECT.h"

void S03_DATA_OBJECT::LOAD_COMMON_INFO_CSV() {
    Load(mCOMMON_INFO, {.name = "COMMON_INFO", .width = 9, .loader = "LOAD_COMMON_INFO_CSV", .common = true});
}

void S03_DATA_OBJECT::LOAD_CONTENTS_ACTIVE_INFO_CSV() {
    Load(mCONTENTS_ACTIVE_INFO,
         {.name = "CONTENTS_ACTIVE_INFO", .width = 9, .loader = "LOAD_CONTENTS_ACTIVE_INFO_CSV"});
}

bool S03_DATA_OBJECT::GET_CONTENTS_ACTIVE_DATA(int32_t key) const {
    return mCONTENTS_ACTIVE_INFO.Get(key).mActive;
}

const CONTENTS_DATA& S03_DATA_OBJECT::GET_CONTENTS_DATA(int32_t key) const {
    return mCONTENTS_ACTIVE_INFO.Get(key);
}

const CONTENTS_DATA& S03_DATA_OBJECT::GET_COMMON_INFO_DATA(int32_t key) const {
    return mCOMMON_INFO.Get(key);
}
