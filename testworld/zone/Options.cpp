#include "testworld/zone/Options.h"

#include "testworld/zone/Zone.h"

namespace testworld {
namespace {

template <engine::Array<int32_t> G_AVATAR_INFO::*options, Told set> void Set(Zone& zone, const Request& request) {
    enum Result : int32_t { Done, Refused };
    const int32_t option = request.At<int32_t>(4), value = request.At<int32_t>(8);
    engine::Array<int32_t>& kept = zone.character.*options;
    const bool known = option >= 0 && option < kept.Length();
    if (known)
        kept[option] = value;
    zone.Tell(set, known ? Done : Refused, option, value);
}

} // namespace

const Topic Options{.answers = {{19, Set<&G_AVATAR_INFO::mCommunityOptionInfo, CommunityOptionSet>},
                                {20, Set<&G_AVATAR_INFO::mAutoHuntInfo, HuntOptionSet>}}};

} // namespace testworld
