#include "data/CONTENTS_DATA.h"

#include "core/S01_GLOBAL_OBJECT.h"

bool CONTENTS_DATA::CheckIsLevelAchieve() const {
    return mIndex == 10 && mActive &&
           std::ranges::count(mScales, S01_GLOBAL_OBJECT::Instance().SelectRealServerNumber) == 0;
}
