#pragma once

#include "actors/world/E_BARRIER_STATE.h"
#include "data/BARRIER_DATA.h"
#include "engine/Engine.h"

/// The battle field's circle, which hurts whoever stands outside. The server decides where it is; in between it closes
/// in by itself, phase by phase, as the table of circles says.
class BarrierManager : public Component {
public:
    /// The scene's own; made when it is first asked for.
    static BarrierManager& Instance();
    void Init();
    void LoadBattleFieldBarrier();

    /// Shows on the maps where the circle is and where it goes next, once a phase.
    void StatingSetBarrierData();
    void ResetStartingSerBarrierState() { isNextBarrierSetting = false; } // a new phase
    /// Finds out how fast it shrinks.
    void SetBarrierMoveInfo();
    void SetBarrierState(E_BARRIER_STATE state) { eBarrierState = state; }
    void SetClientBarrierSize(); // as the server says
    void BarrierSetActive(bool on);
    void SerBarrierInOut(bool inOut);

    const BARRIER_DATA& GetStartData() const { return startData; }
    const BARRIER_DATA& GetBarrierEndData() const { return endData; } // the next circle, when it has a number
    Ref<SceneObject> GetCurrentBarrierTransform() const { return clientBarrierObject; }

    bool inBarrierUser = false; // the player that the camera follows stands outside

private:
    void Shown() override;
    void Hidden() override;
    void Frame() override;

    float Diameter() const;
    void SetDiameter(float diameter);
    void Shrink();
    bool FollowedIsOutside() const;
    void Warn() const;
    void TellMaps() const;
    void TakeRows();

    Ref<SceneObject> clientBarrierObject; // a ring in the world, as wide as its scale
    float DPT = 0, RPT = 0;               // units a second: of its centre, and of its width
    float time = 0, endTime = 0;          // seconds of shrinking
    BARRIER_DATA startData, endData;
    int32_t endBarrierIndex = 0;
    E_BARRIER_STATE eBarrierState = E_BARRIER_STATE::Stop;
    bool isNextBarrierSetting = false; // the maps know this phase
};
