#pragma once

#include "engine/Engine.h"

#include <optional>

class ItemActor;
class PlayerActor;

/// The soul animal that walks beside a player. The own one fetches what lies around. The server does not know where it
/// is.
///
/// A state that somebody asks for begins in the next frame; while the animal hides, it waits. Once it is to vanish, it
/// does nothing else any more, and vanishes once.
class AnimalActor : public Component {
public:
    enum class EState : int32_t { None, Idle, MoveToItem, Eat, Follow, Patrol, Hide, Summon, Vanish };
    static constexpr int32_t HS_JUMP = 1; // it hides while its owner jumps far

    int32_t AnimalType = 0, AnimalLevel = 0; // they tell its motions

    /// param: 0 for a model that was just loaded, which shows how the animal comes.
    void On(PlayerActor& ownerPlayer, int32_t animalType, int32_t animalLevel, int32_t param);
    void Off();
    void ShowModel(bool val);
    /// param: the place of an item in its pool, or the reasons to hide.
    void GotoState(EState state, std::optional<int32_t> param = {}, bool immediately = false);

    bool IsOwnerValid() const;
    Vec3 GetTargetPos() const; // far away without an owner
    float DistSqToTargetPos() const;
    Vec3 GetFollowTargetOffset() const;
    void WarpToTarget(); // beside its owner
    float PlayAnim(int32_t animIndex);

    void ClearHiddenState() { _HiddenState = 0; }
    void SetHiddenState(int32_t flag) { _HiddenState |= flag; }
    void UnsetHiddenState(int32_t flag) { _HiddenState &= ~flag; }
    bool CheckHiddenState(int32_t flag) const { return (_HiddenState & flag) == flag; }

    static void Describe(Description& d);

private:
    void Created() override;
    void Shown() override;
    void Frame() override;

    void ChangeState();
    void SearchItem();
    void HideInJump();
    Routine RoutineOf(EState state, std::optional<int32_t> param);
    Routine Idle();
    Routine MoveToItem(std::optional<int32_t> item);
    Routine Eat(std::optional<int32_t> item);
    Routine Follow();
    Routine Patrol();
    Routine Hide(std::optional<int32_t> reasons);
    Routine Summon();
    Routine Vanish();

    bool IsOwn() const;
    Ref<ItemActor> Item(std::optional<int32_t> place) const;
    Vec3 WayTo(const Vec3& place) const; // along the ground
    bool Reaches(const Vec3& way, float speed, float near) const;
    void Walk(const Vec3& way, float speed);
    float FollowSpeed(float speed, float distance) const;
    void ShowMagic() const;

    Ref<ClipPlayer> _Anim;
    EState _CurState = EState::None, _NextState = EState::None;
    std::optional<int32_t> _NextStateParam;
    int32_t _HiddenState = 0; // reasons
    engine::RunningRoutine _StateRoutine;
    double _LastItemSearchTime = 0;
    Ref<PlayerActor> _OwnerPlayer;
};
