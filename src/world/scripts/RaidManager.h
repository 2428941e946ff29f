#pragma once

#include "engine/Engine.h"

class RaidObjectBase;

/// Passes on to the script of the present raid what concerns it.
class RaidManager : public Component {
public:
    Ref<RaidObjectBase> m_raid;

    void Initialize(const Ref<RaidObjectBase>& zoneObject);
};
