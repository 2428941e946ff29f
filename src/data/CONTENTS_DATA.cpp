/*
 * Matches single rows against the chosen server's real number.
 */
#include "data/CONTENTS_DATA.h"

#include "core/S01_GLOBAL_OBJECT.h"

namespace {

bool NamesServer(const std::vector<int32_t>& servers) {
    return std::ranges::find(servers, Global().SelectRealServerNumber) != servers.end();
}

} // namespace

// The list names exceptions here: an empty one leaves out no server.
bool CONTENTS_DATA::CheckIsLevelAchieve() const {
    return mIndex == 10 && mActive && !NamesServer(mScales);
}

// Here the list names the servers concerned, and mActive plays no part.
bool CONTENTS_DATA::CheckPreventExtraOptainUI() const {
    return mIndex == 106 && NamesServer(mScales);
}
