/*
 * Keeps a pet near its owner's shoulder with a small state machine whose states are coroutines. A
 * change is only asked for through _NextState; Frame carries it out by stopping the running
 * routine and starting the next. Idle waits and watches the distance, Follow glides back, Act
 * plays an extra motion, and Follow2 takes over for a long jump. Distances are measured to
 * GetTargetPos, so a missing owner shows up as a huge distance.
 */
#include "actors/companions/PetActor.h"

#include "actors/player/PlayerAction.h"
#include "actors/player/PlayerActor.h"
#include "engine/base/Clock.h"
#include "engine/base/Random.h"
#include "engine/scene/Description.h"
#include "engine/space/ClipPlayer.h"
#include "records/G_OBJECT_FOR_AVATAR.h"

using namespace engine;

namespace {

constexpr Vec3 FarAway{99999, 99999, 99999};
// As plain lengths: following starts beyond 2 units, the pet has arrived within about 0.32, and
// beyond 10 it is put straight to its place.
constexpr float FOLLOW_DIST_SQ_TH = 4, ARRIVE_DIST_SQ_TH = 0.1f, WARP_DIST_SQ_TH = 100; // squared distances

} // namespace

void PetActor::Created() {
    _Anim = Object().Get<ClipPlayer>();
    if (_Anim)
        _AnimNames = _Anim->Names();
}

void PetActor::On(PlayerActor& ownerPlayer) {
    // Comes first, so that no routine or request from an earlier owner lives on.
    Off();
    Object().SetActive(true);
    _OwnerPlayer = ownerPlayer;
    GotoState(EState::Idle);
}

void PetActor::Off() {
    Object().SetActive(false);
    StopRoutines();
    _OwnerPlayer = nullptr;
    _CurState = _NextState = EState::None;
}

void PetActor::ShowModel(bool val) {
    Object().SetActive(val);
    if (val)
        WarpToTarget();
}

void PetActor::Shown() {
    if (IsOwnerValid())
        GotoState(EState::Idle);
}

// Its owner

bool PetActor::IsOwnerValid() const {
    return _OwnerPlayer && _OwnerPlayer->mValidState;
}

bool PetActor::IsOwnerIdle() const {
    constexpr int32_t kneels = 35;
    if (!IsOwnerValid())
        return false;
    const int32_t action = _OwnerPlayer->AvatarInfo.mG_ACTION_INFO.mIndex;
    return PlayerAction::IsStanding(action) || action == kneels;
}

Vec3 PetActor::GetTargetPos() const {
    if (!IsOwnerValid())
        return FarAway;
    const SceneObject& owner = _OwnerPlayer->Object();
    // Only the sideways part turns with the owner. With radius 0.4 and height 1.8 the pet hangs
    // 0.6 to the side and 1.8 up.
    return owner.Position() + owner.Rotation() * Vec3(1.5f * _OwnerPlayer->GetObjectRadius(), 0, 0) +
           Vec3(0, _OwnerPlayer->GetObjectHeight(), 0);
}

float PetActor::DistSqToTargetPos() const {
    return DistanceSquared(Object().Position(), GetTargetPos());
}

void PetActor::WarpToTarget() {
    Object().SetPosition(GetTargetPos());
    Object().SetRotation(IsOwnerValid() ? _OwnerPlayer->Object().Rotation() : Quat(1, 0, 0, 0));
}

float PetActor::PlayAnim(int32_t animIdx) {
    if (!_Anim || _AnimNames.empty())
        return 0;
    const std::string& name = _AnimNames[std::clamp(animIdx, 0, int32_t(_AnimNames.size()) - 1)];
    _Anim->Play(name);
    return _Anim->Length(name);
}

// States

void PetActor::Frame() {
    if (IsOwnerValid()) {
        const int32_t action = _OwnerPlayer->AvatarInfo.mG_ACTION_INFO.mIndex;
        // In Follow2 only the landing matters, in the other states only the jump. Either one
        // replaces a request that is already waiting.
        if (_CurState == EState::Follow2 ? action == PlayerAction::LandFromLongJump : PlayerAction::IsLongJump(action))
            GotoState(_CurState == EState::Follow2 ? EState::Follow : EState::Follow2);
    }
    if (_NextState != EState::None)
        ChangeState();
}

void PetActor::ChangeState() {
    // Taking the request empties _NextState before the new routine runs, so a request that this
    // routine makes is kept for a later change.
    _CurState = std::exchange(_NextState, EState::None);
    _StateRoutine.Stop();
    _StateRoutine = Run(RoutineOf(_CurState));
}

Routine PetActor::RoutineOf(EState state) {
    switch (state) {
    case EState::Follow:
        return Follow();
    case EState::Follow2:
        return Follow2();
    case EState::Act:
        return Act();
    default:
        return Idle();
    }
}

/// Part of the way that is left, in each frame: the farther behind, the faster.
void PetActor::Glide(float part) {
    Object().SetPosition(Lerp(Object().Position(), GetTargetPos(), part));
}

Routine PetActor::Idle() {
    const double end = GameTime() + RandomInt(3, 6);
    PlayAnim(0);
    while (true) {
        const float distance = DistSqToTargetPos();
        if (distance > WARP_DIST_SQ_TH) {
            WarpToTarget();
            co_await NextFrame();
        }
        // Until it has rested, the pet puts up with a gap of 2 units; afterwards it closes even
        // one above 0.32 before it may act.
        const bool rested = GameTime() > end;
        if (distance > (rested ? ARRIVE_DIST_SQ_TH : FOLLOW_DIST_SQ_TH))
            co_return GotoState(EState::Follow);
        if (rested && HasActAnim() && IsOwnerIdle())
            co_return GotoState(EState::Act);
        co_await Seconds(0.2);
    }
}

Routine PetActor::Follow() {
    PlayAnim(0);
    while (IsOwnerValid()) {
        const Vec3 way = GetTargetPos() - Object().Position();
        const float distance = glm::dot(way, way);
        if (distance > WARP_DIST_SQ_TH)
            WarpToTarget();
        if (distance > WARP_DIST_SQ_TH || distance <= ARRIVE_DIST_SQ_TH)
            break;
        // From 2 units away, with a standing owner, 1.8 are left after one frame and 1.62 after
        // two; after 18 frames the pet has arrived.
        Glide(0.1f);
        // Only the flat part of the way is used, which keeps the pet upright; straight above or
        // below the target there is no direction to look in.
        if (way.x != 0 || way.z != 0)
            Object().SetRotation(LookRotation({way.x, 0, way.z}));
        co_await NextFrame();
    }
    GotoState(EState::Idle);
}

Routine PetActor::Follow2() {
    constexpr double longest = 10;
    // Usually Frame ends this state when the owner lands; the limit ends it when no landing is
    // noticed.
    const double end = GameTime() + longest;
    PlayAnim(0);
    while (IsOwnerValid()) {
        Glide(0.2f);
        Object().SetRotation(_OwnerPlayer->Object().Rotation());
        if (GameTime() > end) {
            WarpToTarget();
            break;
        }
        co_await NextFrame();
    }
    GotoState(EState::Idle);
}

Routine PetActor::Act() {
    if (!HasActAnim())
        co_return GotoState(EState::Idle);
    // Motion 0 is the usual one, so the draw starts at 1; HasActAnim has made sure that there is a
    // second.
    const double end = GameTime() + PlayAnim(RandomInt(1, int32_t(_AnimNames.size()) - 1));
    while (GameTime() < end) {
        const float distance = DistSqToTargetPos();
        if (distance > WARP_DIST_SQ_TH) {
            WarpToTarget();
            break;
        }
        if (distance > FOLLOW_DIST_SQ_TH)
            co_return GotoState(EState::Follow);
        co_await Seconds(0.2);
    }
    GotoState(EState::Idle);
}

DESCRIBE(PetActor, Component);
