#pragma once

#include "engine/Engine.h"
#include "world/scripts/E6thRaidAction.h"
#include "world/scripts/EZone192Action.h"

class RaidObjectBase;

/// Passes on to the script of the present zone what concerns it. What concerns another one does nothing.
class RaidManager : public Component {
public:
    Ref<RaidObjectBase> m_raid; // missing where the zone brings none

    void Initialize(const Ref<RaidObjectBase>& _zoneObject);
    void Run6thRaidAction(E6thRaidAction _action);
    void RunZone192Action(EZone192Action _action);
    // The signs of areas in which a boss still stands
    void FieldRaidAreaEffect(int32_t _nIndex, bool _bVisible);
    void XmasRaidAreaEffect(int32_t _nIndex, bool _bVisible);
};
