#pragma once

#include "records/Wire.h"

/// For how long improving items succeeds more often.
void TakeImproveEvent(wire::WireReader& message);
