#pragma once

#include "data/EVENT_RATE_ZONE_DATA.h"

/// The zones of one server that give more.
struct EVENT_RATE_SERVER_ZONE_DATA {
    Table<EVENT_RATE_ZONE_DATA> mEVENT_RATE_ZONE_DATA;
};
