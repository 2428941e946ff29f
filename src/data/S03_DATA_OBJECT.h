#pragma once

#include "engine/scene/Component.h"

struct CONTENTS_DATA;
struct ZONE_DATA;

/// All game data, loaded from tables. Look-ups never fail: a missing row gives its initial state.
class S03_DATA_OBJECT : public engine::Component {
public:
    static S03_DATA_OBJECT& Instance();

    // Contents switches

    bool GET_CONTENTS_ACTIVE_DATA(int32_t key) const;
    CONTENTS_DATA GET_CONTENTS_DATA(int32_t key) const;
    CONTENTS_DATA GET_COMMON_INFO_DATA(int32_t key) const;

    // Zones

    ZONE_DATA GetZoneData(int32_t index);
};
