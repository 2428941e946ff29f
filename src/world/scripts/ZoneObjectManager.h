#pragma once

#include "engine/Engine.h"

/// A script that a zone brings along.
class ZoneObjectManager : public Component {
public:
    virtual void Logic() {}
};
