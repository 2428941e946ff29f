#pragma once

#include "actors/model/DetailSwitch.h"

/// Shows a part of a model as its owner says.
class VDActorLOD : public DetailSwitch<VDActorLOD> {
public:
    static void Describe(Description& d);
};
