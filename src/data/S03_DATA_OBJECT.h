#pragma once

#include "engine/scene/Component.h"

#include <map>

struct CONTENTS_DATA;
struct SHOP_GUERILLA_DATA;
struct ZONE_DATA;

/// All game data, loaded from tables. Look-ups never fail: a missing row gives its initial state.
class S03_DATA_OBJECT : public engine::Component {
public:
    S03_DATA_OBJECT();
    ~S03_DATA_OBJECT() override;

    static S03_DATA_OBJECT& Instance();

    // Contents switches

    std::map<int32_t, CONTENTS_DATA> mCONTENTS_ACTIVE_INFO;
    std::map<int32_t, CONTENTS_DATA> mCOMMON_INFO;
    bool GET_CONTENTS_ACTIVE_DATA(int32_t key) const;
    CONTENTS_DATA GET_CONTENTS_DATA(int32_t key) const;
    CONTENTS_DATA GET_COMMON_INFO_DATA(int32_t key) const;

    // Zones

    std::map<int32_t, ZONE_DATA> mZONE_INFO;
    /// Loads the table when it has no zone yet.
    ZONE_DATA GetZoneData(int32_t index);
    void LOAD_ZONE_INOF();

    // Shops

    std::map<int32_t, SHOP_GUERILLA_DATA> mSHOP_GUERILLA_DATA;
};
