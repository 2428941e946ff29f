#pragma once

#include "engine/Engine.h"
#include "world/scripts/E6thRaidAction.h"

class RaidObjectBase;

/// Passes on to the script of the present raid what concerns it.
class RaidManager : public Component {
public:
    Ref<RaidObjectBase> m_raid;

    void Initialize(const Ref<RaidObjectBase>& zoneObject);
    void Run6thRaidAction(E6thRaidAction _action);
    // The signs of areas in which a boss still stands
    void FieldRaidAreaEffect(int32_t _nIndex, bool _bVisible);
    void XmasRaidAreaEffect(int32_t _nIndex, bool _bVisible);
};
