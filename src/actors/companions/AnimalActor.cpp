/*
 * Drives the animal that accompanies a player: it idles, patrols, follows, fetches items, hides
 * during long jumps, appears and vanishes. Each state is a routine. GotoState notes the next
 * state, and ChangeState, called at once or from Frame, stops the old routine and starts the new
 * one, so a routine ends by naming its successor. Reasons kept in _HiddenState hold back every
 * state but Hide until they are cleared. Vanish cannot be replaced by another request; Off is what
 * resets it. On starts with Off, so one actor can serve again.
 */
#include "actors/companions/AnimalActor.h"

#include "actors/Steps.h"
#include "actors/companions/AnimalMotions.h"
#include "actors/effects/EffectKind.h"
#include "actors/player/PlayerAction.h"
#include "actors/player/PlayerActor.h"
#include "actors/world/ItemActor.h"
#include "engine/base/Clock.h"
#include "engine/base/Random.h"
#include "engine/scene/Description.h"
#include "engine/space/ClipPlayer.h"
#include "net/S02_NETWORK_OBJECT.h"
#include "records/G_OBJECT_FOR_AVATAR.h"
#include "world/InGameManager.h"
#include "world/services/S04_UTILITY_OBJECT.h"

using namespace engine;

namespace {

// Stands in for the owner's place when there is no valid owner, and is where Hide puts the animal.
// The object stays active there, so its routine goes on running.
constexpr Vec3 FarAway{99999, 99999, 99999};
constexpr float WalkSpeed = 3, LongestWay = 10; // seconds
// Squared distances
constexpr float FOLLOW_DIST_SQ_TH = 9, ARRIVE_DIST_SQ_TH = 0.25f, WARP_DIST_SQ_TH = 100, SPEED_DOWN_DIST_SQ_TH = 16;

// Idles and IdlesToo have to stay neighbours, because Idle draws a number between them.
enum Motion : int32_t { Idles = 1, IdlesToo, Eats, Walks, Follows, Comes, Goes };

Vec3 AnyWay(float length) {
    return Ahead(float(RandomInt(0, 359))) * length;
}

const G_ACTION_INFO& ActionOf(const PlayerActor& owner) {
    return owner.AvatarInfo.mG_ACTION_INFO;
}

} // namespace

void AnimalActor::Created() {
    _Anim = Object().Get<ClipPlayer>();
}

// Off comes first to end the old routine and clear the old state; a Vanish left over would make
// GotoState refuse the new one. Only the own player's animal with `param` 0 makes an entrance, and
// it starts at once, while Idle waits for the next Frame.
void AnimalActor::On(PlayerActor& ownerPlayer, int32_t animalType, int32_t animalLevel, int32_t param) {
    Off();
    Object().SetActive(true);
    _OwnerPlayer = ownerPlayer;
    AnimalType = animalType;
    AnimalLevel = animalLevel;
    // Counting from now puts the first search off by the usual pause.
    _LastItemSearchTime = GameTime();
    const bool comes = param == 0 && IsOwn();
    GotoState(comes ? EState::Summon : EState::Idle, {}, comes);
}

void AnimalActor::Off() {
    Object().SetActive(false);
    StopRoutines();
    _OwnerPlayer = nullptr;
    _CurState = _NextState = EState::None;
    _HiddenState = 0;
}

// The owner may have moved on while the model was hidden, so it is brought back to the owner's
// side.
void AnimalActor::ShowModel(bool val) {
    Object().SetActive(val);
    if (val)
        WarpToTarget();
}

/// What it did ended when it was hidden.
void AnimalActor::Shown() {
    // A Vanish that was cut short is started again, so that the animal is still given back. This
    // is written directly to _NextState because GotoState turns down everything while the current
    // state is Vanish.
    if (_CurState == EState::Vanish)
        _NextState = EState::Vanish;
    else if (IsOwnerValid())
        GotoState(EState::Idle);
}

// Its owner

bool AnimalActor::IsOwnerValid() const {
    return _OwnerPlayer && _OwnerPlayer->mValidState;
}

// ClientIndex 0 marks the player of this client; searching, eating and the magic depend on it.
bool AnimalActor::IsOwn() const {
    return _OwnerPlayer && _OwnerPlayer->ClientIndex == 0;
}

Vec3 AnimalActor::GetTargetPos() const {
    return IsOwnerValid() ? _OwnerPlayer->Object().Position() : FarAway;
}

float AnimalActor::DistSqToTargetPos() const {
    return DistanceSquared(Object().Position(), GetTargetPos());
}

// A random point on a circle around the owner, new at each call, so a caller that wants a steady
// goal has to keep it. A radius of 0.5 gives a distance of 1.75.
Vec3 AnimalActor::GetFollowTargetOffset() const {
    return IsOwnerValid() ? AnyWay(3.5f * _OwnerPlayer->GetObjectRadius()) : Vec3(0);
}

void AnimalActor::WarpToTarget() {
    Vec3 place = GetTargetPos() + GetFollowTargetOffset();
    // The offset can lie on higher or lower ground than the owner, so the height is asked for
    // anew. Without a valid owner the goal is FarAway and its height is left alone.
    if (IsOwnerValid())
        place.y = S04_UTILITY_OBJECT::Instance().GET_Y_COORD_FOR_ANIMAL(place.x, place.y, place.z);
    Object().SetPosition(place);
    Object().SetRotation(IsOwnerValid() ? _OwnerPlayer->Object().Rotation() : Quat(1, 0, 0, 0));
}

// Returns the length of the motion, which the routines add to the game time or wait for.
float AnimalActor::PlayAnim(int32_t animIndex) {
    return PlayAnimalMotion("AnimalActor", _Anim, AnimalType, AnimalLevel, animIndex);
}

// States

void AnimalActor::GotoState(EState state, std::optional<int32_t> param, bool immediately) {
    if (_CurState == EState::Vanish || _NextState == EState::Vanish)
        return;
    // Only one request is kept: a later call before the change replaces the earlier one.
    _NextState = state;
    _NextStateParam = param;
    if (immediately)
        ChangeState();
}

void AnimalActor::ChangeState() {
    // The request is not lost but stays in _NextState. A Vanish asked for while the animal hides
    // starts once the reasons are cleared.
    if (_HiddenState != 0 && _NextState != EState::Hide)
        return;
    // Emptied before the new routine starts, so that a state this routine asks for is not wiped
    // out.
    _CurState = std::exchange(_NextState, EState::None);
    _StateRoutine.Stop();
    if (_CurState != EState::None)
        _StateRoutine = Run(RoutineOf(_CurState, _NextStateParam));
}

Routine AnimalActor::RoutineOf(EState state, std::optional<int32_t> param) {
    switch (state) {
    case EState::MoveToItem:
        return MoveToItem(param);
    case EState::Eat:
        return Eat(param);
    case EState::Follow:
        return Follow();
    case EState::Patrol:
        return Patrol();
    case EState::Hide:
        return Hide(param);
    case EState::Summon:
        return Summon();
    case EState::Vanish:
        return Vanish();
    default:
        return Idle();
    }
}

void AnimalActor::Frame() {
    // The checks run before the change, so what they ask for begins in the same frame. HideInJump
    // comes second and overwrites an item found just before, so a jump goes first.
    if (IsOwnerValid()) {
        SearchItem();
        HideInJump();
    }
    if (_NextState != EState::None)
        ChangeState();
}

// Looks for an item at most every 0.2 seconds, and not while one is being fetched or eaten. The
// number found is a place in the manager's Items, which Item() checks again before use.
void AnimalActor::SearchItem() {
    constexpr double pause = 0.2;
    const bool busy = _CurState == EState::MoveToItem || _CurState == EState::Eat;
    if (!IsOwn() || busy || GameTime() - _LastItemSearchTime <= pause)
        return;
    _LastItemSearchTime = GameTime();
    int32_t found = -1;
    if (const Ref<InGameManager> play = InGameManager::Instance();
        play && play->findpossibleToAttackTargetItemActorInfo(found, 1, 1, 1, 1))
        GotoState(EState::MoveToItem, found);
}

// Needs a valid owner, which Frame checks. The flag is set by the Hide routine, so the hiding is
// asked for until that has started and the landing counts only afterwards.
void AnimalActor::HideInJump() {
    const int32_t action = ActionOf(*_OwnerPlayer).mIndex;
    if (!CheckHiddenState(HS_JUMP)) {
        if (PlayerAction::IsLongJump(action))
            GotoState(EState::Hide, HS_JUMP);
    } else if (action == PlayerAction::LandFromLongJump) {
        // The flag has to go before the change to Idle, which ChangeState would otherwise hold
        // back.
        UnsetHiddenState(HS_JUMP);
        WarpToTarget();
        GotoState(EState::Idle);
    }
}

// Walking

Vec3 AnimalActor::WayTo(const Vec3& place) const {
    // The height is left out, so distances and steps are measured along the ground.
    const Vec3 way = place - Object().Position();
    return {way.x, 0, way.z};
}

/// In this frame, or near enough already; `near` is squared.
bool AnimalActor::Reaches(const Vec3& way, float speed, float near) const {
    // Also true when the next step would go past the goal, as the animal would otherwise overshoot
    // and turn back. At speed 3 and a frame of 0.1 the step is 0.3, compared as 0.09.
    const float distance = glm::dot(way, way), step = speed * FrameTime();
    return distance <= near || distance < step * step;
}

// `way` must not be zero, as it is turned into a direction. The callers ask Reaches first, which
// is true for a zero way.
void AnimalActor::Walk(const Vec3& way, float speed) {
    const Vec3 ahead = Direction(way);
    Vec3 place = Object().Position() + ahead * (speed * FrameTime());
    place.y = S04_UTILITY_OBJECT::Instance().GET_Y_COORD_FOR_ANIMAL(place.x, place.y, place.z);
    Object().SetPosition(place);
    Object().SetRotation(LookRotation(ahead));
}

// What it does

Routine AnimalActor::Idle() {
    const float length = PlayAnim(RandomInt(Idles, IdlesToo));
    // The motion plays out and 2 to 4 seconds more pass before a patrol.
    const double end = GameTime() + length + RandomInt(2, 4);
    while (true) {
        const float distance = DistSqToTargetPos();
        // `distance` keeps its value over the warp: with 150 the animal is set beside the owner,
        // waits a frame and then still goes on to Follow.
        if (distance > WARP_DIST_SQ_TH) {
            WarpToTarget();
            co_await NextFrame();
        }
        if (distance > FOLLOW_DIST_SQ_TH)
            co_return GotoState(EState::Follow);
        if (GameTime() > end)
            co_return GotoState(EState::Patrol);
        co_await Seconds(0.2);
    }
}

// Gives nothing for a missing number, one outside of Items or an item no longer valid, and nothing
// for the animals of other players. A number may be out of date by the time a routine starts, so
// each routine asks here again.
Ref<ItemActor> AnimalActor::Item(std::optional<int32_t> place) const {
    const Ref<InGameManager> play = InGameManager::Instance();
    if (!play || !IsOwn() || !IsOwnerValid() || !place || *place < 0 || *place >= play->Items.Length())
        return {};
    const Ref<ItemActor> item = play->Items[*place];
    return item && item->mValidState ? item : nullptr;
}

Routine AnimalActor::MoveToItem(std::optional<int32_t> item) {
    constexpr float near = 0.5f;
    const Ref<ItemActor> thing = Item(item);
    if (!thing)
        co_return GotoState(EState::Idle);
    const Vec3 place = thing->GetCoord1();
    // Gives up after 10 seconds, which is about 30 units of way at WalkSpeed.
    const double end = GameTime() + LongestWay;
    PlayAnim(Walks);
    while (GameTime() <= end) {
        const Vec3 way = WayTo(place);
        if (Reaches(way, WalkSpeed, near))
            co_return GotoState(EState::Eat, item);
        Walk(way, WalkSpeed);
        co_await NextFrame();
    }
    GotoState(EState::Idle);
}

Routine AnimalActor::Eat(std::optional<int32_t> item) {
    const Ref<ItemActor> thing = Item(item);
    if (!thing)
        co_return GotoState(EState::Idle);
    // Noted before the first wait, because the item's entry can change while the routine sleeps.
    const int32_t index = thing->ObjectIndex, unique = thing->UniqueNumber;
    const double end = GameTime() + PlayAnim(Eats);
    bool asked = false;
    do {
        // Asks every 0.1 seconds until a call returns 1 and then no more; the rest of the loop
        // lets the motion finish. As the check comes last, at least one attempt is made even with
        // a motion of length 0.
        asked = asked || Network().T_ANIMAL_PICK_ITEM(InGameManager::ItemSort, index, unique) == 1;
        co_await Seconds(0.1);
    } while (GameTime() <= end);
    GotoState(EState::Idle);
}

Routine AnimalActor::Follow() {
    constexpr float highestStep = 4;
    const auto soon = [] { return GameTime() + RandomFloat(2, 5); };
    PlayAnim(Follows);
    Vec3 offset = GetFollowTargetOffset();
    double turns = soon();
    float speed = WalkSpeed;
    while (IsOwnerValid()) {
        // The place beside the owner changes every 2 to 5 seconds; in between, the offset stays
        // fixed so that the goal does not jump about.
        if (GameTime() > turns) {
            turns = soon();
            offset = GetFollowTargetOffset();
        }
        const Vec3 goal = GetTargetPos() + offset, way = WayTo(goal);
        const float distance = glm::dot(way, way);
        // Way leaves out the height, so a large difference in height is checked on its own. Either
        // that or more than 10 units along the ground is bridged by a warp.
        if (std::abs(goal.y - Object().Position().y) > highestStep || distance > WARP_DIST_SQ_TH) {
            WarpToTarget();
            break;
        }
        speed = FollowSpeed(speed, distance);
        if (Reaches(way, speed, ARRIVE_DIST_SQ_TH))
            break;
        Walk(way, speed);
        co_await NextFrame();
    }
    GotoState(EState::Idle);
}

// Speeds up by 10 a second to the owner's speed: with the owner at 6 and frames of 0.1 it goes 3,
// 4, 5, 6. When the owner stands, it slows by 5 a second down to WalkSpeed, but only within 4
// units, so from farther off it catches up at full speed. `distance` is squared, and the owner
// must be valid.
float AnimalActor::FollowSpeed(float speed, float distance) const {
    const float owner = ActionOf(*_OwnerPlayer).mSpeed;
    if (owner > 0)
        return std::min(speed + 10 * FrameTime(), owner);
    return distance < SPEED_DOWN_DIST_SQ_TH ? std::max(speed - 5 * FrameTime(), WalkSpeed) : speed;
}

Routine AnimalActor::Patrol() {
    constexpr float farEnough = 4;
    const double end = GameTime() + LongestWay;
    const int32_t angle = RandomInt(0, 359);
    Vec3 goal = Object().Position();
    // Tries up to three places around the owner, a quarter turn apart, and takes the first that is
    // more than 2 units from the animal. Angles past 360 do no harm, as they only go into sine and
    // cosine.
    for (int32_t turn = 0; IsOwnerValid() && turn < 3; ++turn) {
        const Vec3 place = GetTargetPos() + Ahead(float(angle + 90 * turn)) * RandomFloat(2, 2.5f);
        const Vec3 way = WayTo(place);
        if (glm::dot(way, way) > farEnough) {
            goal = place;
            break;
        }
    }
    // An exact comparison works here, because `goal` is a copy of the position unless a place was
    // chosen.
    if (goal == Object().Position())
        co_return GotoState(EState::Idle);
    PlayAnim(Walks);
    while (GameTime() <= end && !Reaches(WayTo(goal), WalkSpeed, ARRIVE_DIST_SQ_TH)) {
        Walk(WayTo(goal), WalkSpeed);
        co_await NextFrame();
    }
    GotoState(EState::Idle);
}

Routine AnimalActor::Hide(std::optional<int32_t> reasons) {
    constexpr double longest = 10;
    if (!reasons)
        co_return GotoState(EState::Idle);
    // HideInJump usually ends the hiding on landing; this limit brings the animal back if no
    // landing is noticed.
    const double end = GameTime() + longest;
    SetHiddenState(*reasons);
    Object().SetPosition(FarAway);
    while (GameTime() <= end)
        co_await Seconds(1);
    // Cleared before Idle is asked for, since ChangeState lets nothing but Hide through while a
    // reason is left.
    ClearHiddenState();
    WarpToTarget();
    GotoState(EState::Idle);
}

Routine AnimalActor::Summon() {
    // IsOwn also makes sure that there is an owner to dereference. For other animals the routine
    // goes straight to Idle.
    if (IsOwn() && !_OwnerPlayer->IsYoungJaButIsInvisible()) {
        const float length = PlayAnim(Comes);
        co_await NextFrame();
        ShowMagic();
        co_await Seconds(length);
    }
    GotoState(EState::Idle);
}

Routine AnimalActor::Vanish() {
    if (IsOwn()) {
        ShowMagic();
        co_await Seconds(PlayAnim(Goes));
    }
    // With an owner the animal is handed to FreeAnimal; without one nobody is left to do this, so
    // it destroys its own object.
    if (_OwnerPlayer)
        _OwnerPlayer->FreeAnimal();
    else
        Destroy(Ref<SceneObject>(Object()));
}

void AnimalActor::ShowMagic() const {
    if (const Ref<InGameManager> play = InGameManager::Instance(); play && _OwnerPlayer)
        play->CREATE_EFFECT_OBJECT_FOR_ANIMAL(EffectKind::SoulAnimal, 0, _OwnerPlayer->ClientIndex,
                                              InGameManager::PlayerSort, _OwnerPlayer->ObjectIndex,
                                              _OwnerPlayer->UniqueNumber, 1);
}

DESCRIBE(AnimalActor, Component);
