/*
 * Finds the point that the camera looks at and then puts the camera behind it. updateCamMove moves
 * the focal point, first freely and then with the target, so a followed target has the last word.
 * POST_UPDATE_FOR_LOGIC then eases the shown rotation and distance towards the wanted ones,
 * shortens the distance before obstacles and writes the result to the object. ShakeAndBake runs
 * beside this and reaches the picture through _shakeOffset, which FollowTarget adds to the focus.
 */
#include "engine/base/Clock.h"
#include "engine/base/Random.h"
#include "engine/draw/Sight.h"
#include "engine/space/BoxCollider.h"
#include "engine/space/Camera.h"
#include "engine/ui/Input.h"
#include "world/camera/S12_CAMERA_OBJECT.h"
#include "world/input/MoveController.h"

#include <algorithm>
#include <array>
#include <cmath>

using namespace engine;

namespace {

constexpr Vec3 Down{0, -1, 0}, Right{1, 0, 0};

/// The part of the way that something eased goes in this frame.
float Eased(bool smooth, float speed) {
    // At speed 5, a frame of 0.02 seconds goes a tenth of the remaining way. The limit of 1 keeps
    // a long frame from overshooting.
    return smooth ? Clamp01(FrameTime() * speed) : 1;
}

Vec3 PointInBall() {
    // Points of the cube outside the ball are drawn again, which spreads the rest evenly; about
    // half of the draws fit.
    for (;;) {
        const Vec3 point(RandomFloat(-1, 1), RandomFloat(-1, 1), RandomFloat(-1, 1));
        if (glm::dot(point, point) <= 1)
            return point;
    }
}

/// As a trunk is: before it, the camera would be in its target's head. Whatever is wider would hide the target.
bool IsThin(const SceneObject& thing) {
    constexpr float thickest = 0.8f;
    const Ref<BoxCollider> box = thing.Get<BoxCollider>();
    // The length of the matrix column brings in the scale: a size of 0.5 scaled by 1.5 is 0.75
    // across and still thin. Height does not matter.
    const auto across = [&](int axis) { return glm::length(Vec3(thing.World()[axis])) * box->Size()[axis]; };
    // A thing without a box counts as wide. The test for the box must stay first, because across
    // reads it.
    return box && std::max(across(0), across(2)) < thickest;
}

} // namespace

// Where it looks

void S12_CAMERA_OBJECT::updateCamMove() {
    if (!_focalPoint)
        return;
    if (_controllable && (FocusIsFree() || allowMovementDoubleClick))
        MoveFreely();
    if (target)
        FollowTarget();
}

Hit S12_CAMERA_OBJECT::DoubleClick::Look(const S12_CAMERA_OBJECT& camera, int32_t layers, float delay) {
    constexpr float reach = 1000;
    const bool click = KeyPressed("mouse0");
    if (!started) {
        started = click;
        timer = 0;
        return {};
    }
    // Has to be called every frame, since the time between the clicks is gathered here. The second
    // click or the end of the delay closes the pair, and the next click begins a new one.
    timer += FrameTime();
    started = !click && timer < delay;
    return click && camera._camera ? CastRay(camera._camera->ScreenRay(MousePosition()), reach, uint32_t(layers))
                                   : Hit();
}

void S12_CAMERA_OBJECT::MoveFreely() {
    if (allowMovementDoubleClick)
        if (const Hit ground = movementClick.Look(*this, movementDoubleClickLayers, movementDoubleClickDelay))
            _wantedFocalPosition = ground.point;
    if (movementCollisionLayers != 0)
        FollowGround();
    // The bounds come after the ground, so that its height cannot lift the focus out of the box.
    // boundSize is the full width: 10 reaches 5 to either side.
    if (limitBounds) {
        const Vec3 center = boundsOriginOnTarget && target ? boundOrigin + target->WorldPosition() : boundOrigin;
        _wantedFocalPosition = glm::clamp(_wantedFocalPosition, center - boundSize / 2.f, center + boundSize / 2.f);
    }
    _focalPoint->SetWorldPosition(
        Lerp(_focalPoint->WorldPosition(), _wantedFocalPosition, Eased(movementSmoothing, movementSmoothSpeed)));
}

void S12_CAMERA_OBJECT::FollowGround() {
    constexpr int probes = 12; // on the way to the camera, so that no hill comes between
    const auto below = [&](const Vec3& place) {
        // Starts as far above the place as it reaches below it: with 50, from 50 over it to 50
        // under it.
        return CastRay({place + Vec3(0, movementHitDistance, 0), Down}, 2 * movementHitDistance,
                       uint32_t(movementCollisionLayers));
    };
    const Hit first = below(_wantedFocalPosition);
    // Where no ground is hit, its height counts as 0.
    float ground = first ? first.point.y : 0;
    // The first probe is at the focus and the last at 11/12 of the way to the camera; the highest
    // ground found wins.
    for (int i = 0; highpointDetection && i < probes; ++i)
        if (const Hit hit = below(Lerp(_wantedFocalPosition, Object().WorldPosition(), float(i) / probes)))
            ground = std::max(ground, hit.point.y);
    float& height = _wantedFocalPosition.y;
    height +=
        (ground + movementHitBuffer - height) * Eased(movementCollisionSmoothing, movementCollisionSmoothingSpeed);
}

void S12_CAMERA_OBJECT::FollowTarget() {
    // With holdToLock the lock lasts as long as the key is held; without it, one press locks for
    // good.
    if (KeyDown(keyFollowTarget))
        lockToTarget = true;
    else if (holdToLock)
        lockToTarget = false;
    if (setTargetDoubleClick)
        if (const Hit hit = targetClick.Look(*this, targetDoubleClickLayers, targetDoubleClickDelay)) {
            target = hit.object;
            lockToTarget = lockOnNewTarget;
        }
    // A free focus stays where MoveFreely left it unless it is locked; a focus that is not free
    // follows its target in any case.
    if (!lockToTarget && FocusIsFree())
        return;

    Vec3 offset = relativeOffset ? target->WorldRotation() * targetOffset : targetOffset;
    // Added after the target's rotation, so the rider's height stays straight up.
    if (rides)
        offset.y += riderHeight;
    _currentOffset = Lerp(_currentOffset, offset, Eased(smoothOffset, smoothOffsetSpeed));
    Vec3 wanted = target->WorldPosition();
    if (focusOnAllTargets) {
        for (const Ref<SceneObject>& other : secondaryTargets)
            if (other)
                wanted += other->WorldPosition();
        wanted /= float(secondaryTargets.size() + 1);
    }
    wanted += _currentOffset;

    const Vec3 current = _focalPoint->WorldPosition();
    // Inside the radius the focus rests. Outside it, the speed grows with the distance: with
    // radius 3 and speed 3, a target 6 away is followed at 3 * 6 / 3 = 6 a second.
    if (softTracking && softTrackingRadius > 0) {
        const float away = glm::distance(current, wanted);
        wanted = away <= softTrackingRadius
                     ? current
                     : MoveTowards(current, wanted, softTrackingSpeed * FrameTime() * away / softTrackingRadius);
    }
    _wantedFocalPosition = wanted + _shakeOffset;
    _focalPoint->SetWorldPosition(_wantedFocalPosition);
}

// Where it stands

void S12_CAMERA_OBJECT::POST_UPDATE_FOR_LOGIC() {
    if (!target || !_focalPoint)
        return;
    AvoidObstacles();
    // Written anew each frame, so a rotationSmoothing set by hand lasts only while autoSmoothing
    // is off. Off the phone, the defaults give 1.5 + 3 + 1 + 3 = 8.5.
    if (autoSmoothing && MoveController::OnPhone())
        rotationSmoothing = 5.3f;
    else if (autoSmoothing)
        rotationSmoothing = std::max(rotationSensitivity.x, rotationSensitivity.y) + 3 +
                            (useJoystick ? std::max(joystickSensitivity.x, joystickSensitivity.y) + 3 : 0);

    const bool returns = !_userInControl && _returnTimer >= returnDelay && (returnToOrigin || stayBehindTarget);
    _oldRotation =
        Slerp(_oldRotation, WantedRotation(), Clamp01(FrameTime() * (returns ? returnSmoothing : rotationSmoothing)));
    const float wanted = WantedDistance();
    float shown = _oldDistance + (wanted - _oldDistance) * Clamp01(FrameTime() * zoomSmoothing);
    // Easing covers only a part of the rest each time, so the last bit is closed here.
    if (std::abs(shown - wanted) <= 0.001f)
        shown = wanted;

    const Vec3 focus = _focalPoint->WorldPosition(), ahead = _oldRotation * Vec3(0, 0, 1);
    // Keeps the shortened distance as the shown one. The camera thus jumps in before an obstacle
    // at 3, and when the way is free again it glides from 3 back out to 5.
    _oldDistance = DistanceBefore(focus, ahead, shown);
    Object().SetWorldPosition(focus - ahead * _oldDistance);
    Object().SetWorldRotation(_oldRotation);
    constexpr float untilTarget = 0.8f; // what stands beside it stays whole
    KeepSightFree(Object().WorldPosition(), Lerp(Object().WorldPosition(), focus, untilTarget));
}

/// It turns to one side until it sees its target again.
void S12_CAMERA_OBJECT::AvoidObstacles() {
    const Vec3 focus = _focalPoint->WorldPosition(), own = Object().WorldPosition();
    const auto look = [&](const Vec3& from) { return CastLine(focus, from, uint32_t(avoidanceLayers)); };
    if (_userInControl || !look(own)) {
        // The side is forgotten as soon as the view is free or the player takes over, and is
        // chosen afresh next time.
        _avoidingObject = _avoidingLeft = false;
    } else if (_avoidingObject) {
        _angle.x += _avoidingLeft ? -avoidanceSpeed : avoidanceSpeed;
    } else {
        const Hit left = look(own - Right), right = look(own + Right);
        _avoidingObject = true;
        // The choice is made once and kept, or the camera could swing to and fro. The name means
        // the falling yaw, not the way the camera goes: at yaw 0 that takes it towards +x, the
        // side that was free or blocked farther from the camera.
        _avoidingLeft = !right || (left && DistanceSquared(right.point, own) < DistanceSquared(left.point, own));
    }
}

/// The wanted distance, or less when something stands behind the focus.
float S12_CAMERA_OBJECT::DistanceBefore(const Vec3& focus, const Vec3& ahead, float wanted) {
    std::array<Hit, 10> hits;
    // Looks beyond the wanted place by the buffer, so that something just behind the camera counts
    // as well.
    const float reach = WantedDistance() + collisionBuffer;
    const int count = CastRay({focus, -ahead}, hits, reach, uint32_t(collisionLayers));
    if (collisionClipping && _camera) {
        float near = collisionNoClipping;
        if (collisionClippingDetection)
            if (const Hit below = CastRay({focus - ahead * reach, Down}, near, uint32_t(collisionLayers)))
                near = below.distance;
        _camera->nearClip =
            count > 0 ? collisionNearClipping : std::clamp(near, collisionNearClipping, collisionNoClipping);
    }
    float free = Endless;
    // The nearest thing that is not thin decides: a wall at 4 with a buffer of 1 leaves 3.
    for (const Hit& hit : std::span(hits).first(size_t(count)))
        if (!IsThin(*hit.object))
            free = std::min(free, hit.distance - collisionBuffer);
    if (wanted <= free)
        return wanted;
    // A wall at 1.1 would leave 0.1, which the clamp raises to the default minimum of 0.25.
    return clampCollision ? std::clamp(free, minDistance, maxDistance) : free;
}

void S12_CAMERA_OBJECT::CameraShake(float intensity, float decay) {
    _shakeIntensity = intensity == 0 ? shakeIntensity : intensity;
    _shakeDecay = decay == 0 ? shakeDecay : decay;
    Run(ShakeAndBake());
}

Routine S12_CAMERA_OBJECT::ShakeAndBake() {
    while (_shakeIntensity > 0) {
        _shakeOffset = PointInBall() * _shakeIntensity;
        // Each frame takes off a share of the usual intensity, not of the current one, so stronger
        // shakes last longer: by default 0.05 * 0.25 = 0.0125, about 20 frames for 0.25 and 40 for
        // 0.5. Both factors must be above 0, or the loop does not end.
        _shakeIntensity -= _shakeDecay * shakeIntensity;
        co_await EndOfFrame();
    }
    // Without this the focus would keep the last random offset.
    _shakeOffset = Vec3(0);
}
