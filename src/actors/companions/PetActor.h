#pragma once

#include "engine/Engine.h"

#include <string>
#include <vector>

class PlayerActor;

/// The pet that floats over a player's right shoulder. The server does not know where it is.
class PetActor : public Component {
public:
    enum class EState : int32_t { None, Idle, Follow, Follow2, Act };

    void On(PlayerActor& ownerPlayer);
    void Off();
    void ShowModel(bool val);
    /// Begins in the next frame.
    void GotoState(EState state) { _NextState = state; }

    bool IsOwnerValid() const;
    bool IsOwnerIdle() const;
    Vec3 GetTargetPos() const; // far away without an owner
    float DistSqToTargetPos() const;
    void WarpToTarget();
    /// One of the model's own motions, the first for numbers below, the last for those above. Gives its length.
    float PlayAnim(int32_t animIdx);
    bool HasActAnim() const { return _AnimNames.size() > 1; }

    static void Describe(Description& d);

private:
    void Created() override;
    void Shown() override;
    void Frame() override;

    void ChangeState();
    Routine RoutineOf(EState state);
    Routine Idle();
    Routine Follow();
    Routine Follow2(); // in a long jump
    Routine Act();
    void Glide(float part);

    Ref<ClipPlayer> _Anim;
    std::vector<std::string> _AnimNames; // the usual motion first
    EState _CurState = EState::None, _NextState = EState::None;
    engine::RunningRoutine _StateRoutine;
    Ref<PlayerActor> _OwnerPlayer;
};
