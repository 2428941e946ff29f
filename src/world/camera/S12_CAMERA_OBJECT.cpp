/*
 * Turns input into the angle and distance that the player wants, once a frame. Keys, mouse, stick
 * and fingers change only _angle and distance; the placing step at the end of the frame eases
 * _oldRotation and _oldDistance towards them and moves the object. Methods that also set those two
 * shown values therefore jump, while the others glide. Turning must come before zooming, because
 * the fingers followed there also yield the pinch that the zoom reads. When the player has no
 * control, the angle may go back to a remembered origin or behind the target.
 */
#include "world/camera/S12_CAMERA_OBJECT.h"

#include "engine/base/Clock.h"
#include "engine/device/Settings.h"
#include "engine/draw/Sight.h"
#include "engine/scene/Description.h"
#include "engine/scene/Stage.h"
#include "engine/space/Camera.h"
#include "engine/ui/Input.h"
#include "engine/ui/TouchArea.h"
#include "world/input/MoveController.h"

#include <algorithm>
#include <cmath>

using namespace engine;

namespace {

/// Null once it has left.
const Touch* TouchOf(int finger) {
    const std::vector<Touch>& touches = Touches();
    const auto found = std::ranges::find(touches, finger, &Touch::finger);
    return found != touches.end() ? &*found : nullptr;
}

constexpr const char* PitchKey = "VDM_INGAME_CAM_ROT_Y";
constexpr const char* DistanceKey = "VDM_INGAME_CAM_DIST";

constexpr float PixelsAStep = 10; // in which the mouse or a finger counts

bool AnyHeld(const std::vector<std::string>& keys) {
    return std::ranges::any_of(keys, [](const std::string& key) { return KeyDown(key); });
}

float Held(const std::string& key) {
    return KeyDown(key) ? 1 : 0;
}

// Takes off or adds one turn at most, so 190 becomes -170, but an angle more than 540 from zero
// would stay out of range.
void Wrap(float& angle) {
    if (angle < -180)
        angle += 360;
    else if (angle > 180)
        angle -= 360;
}

} // namespace

void S12_CAMERA_OBJECT::Started() {
    _camera = Object().Get<Camera>();
    // Shown and wanted distance start equal, so the first frame does not glide.
    _oldDistance = distance;
    _currentOffset = targetOffset;
    // An angle set before the start is lost here, while a distance set before it is kept.
    _angle = {180, 0};
    _focalPoint = Create("focal point");
    if (target) {
        _wantedFocalPosition = target->WorldPosition() + target->WorldRotation() * targetOffset;
        _focalPoint->SetWorldPosition(_wantedFocalPosition);
        // The count keeps a target that is already listed from being added twice.
        if (autoAddTargetToRotate && std::ranges::count(objectsToRotate, target) == 0)
            objectsToRotate.push_back(target);
    }
    _oldRotation = WantedRotation();
    // Stands back from the focus against the view. At yaw 180 the view goes along -z, so a
    // distance of 5 puts the camera 5 along +z from the focus.
    Object().SetWorldPosition(_focalPoint->WorldPosition() - _oldRotation * Vec3(0, 0, distance));
    Object().SetWorldRotation(_oldRotation);
}

void S12_CAMERA_OBJECT::Destroyed() {
    // The focal point was created in Started and belongs to this camera, so it has to go with it.
    Destroy(_focalPoint);
    KeepSightFree({}, {});
}

void S12_CAMERA_OBJECT::UPDATE_FOR_LOGIC() {
    if (!Running())
        return;
    // Each step feeds the next: turning sets _userInControl and the pinch, zooming sets the
    // distance, moving sets the focal point, and the last step places the camera by all of them.
    // Placing it before the focus moved would leave it a frame behind.
    updateCamRot();
    updateCamZoom();
    updateCamMove();
    POST_UPDATE_FOR_LOGIC();
}

void S12_CAMERA_OBJECT::SetTarget(const Ref<SceneObject>& newTarget, float tCAMERA_DISTANCE, float tCAMERA_ANGLE_X,
                                  float tCAMERA_ANGLE_Y) {
    target = newTarget;
    _angle = {tCAMERA_ANGLE_X, tCAMERA_ANGLE_Y};
    // This sets the shown distance too, so it jumps, whereas the new angle is only wanted and the
    // shown rotation eases towards it. With the default limits, 20 becomes 15.
    SetCurrentDistance(std::clamp(tCAMERA_DISTANCE, minDistance, maxDistance));
}

void S12_CAMERA_OBJECT::FollowAsBefore(const Ref<SceneObject>& newTarget, float yaw) {
    // Without stored values the distance is 4 and the pitch 30. The yaw comes from the caller, as
    // RememberView does not store it.
    SetTarget(newTarget, Settings().Float(DistanceKey, 4), yaw, Settings().Float(PitchKey, 30));
}

void S12_CAMERA_OBJECT::RememberView() const {
    const StoredValues::Together together(Settings());
    Settings().Set(PitchKey, _angle.y);
    Settings().Set(DistanceKey, distance);
}

void S12_CAMERA_OBJECT::SetTarget(const Ref<SceneObject>& newTarget) {
    target = newTarget;
    // _oldDistance stays as it is, which makes the camera glide to the new distance.
    distance = 2.5f;
}

float S12_CAMERA_OBJECT::Aside(const Vec3& direction) const {
    // The yaw of the direction is 0 along z and 90 along x. The remainder takes the short way
    // round: yaw 170 and a direction at -170 differ by 340, which gives -20, so 20 to the right.
    return std::remainder(_angle.x - glm::degrees(std::atan2(direction.x, direction.z)), 360.f);
}

void S12_CAMERA_OBJECT::ShowBeside(const Vec3& direction, float least, float most, bool onTheRight) {
    const float off = Aside(direction);
    // Adds the difference between the wanted and the present offset. With least 20 and most 40, an
    // offset of 5 turns the yaw by 15; onTheRight makes the goal -20 and the turn -25. An offset
    // already within the limits on the right side changes nothing. least must not exceed most.
    _angle.x += std::copysign(std::clamp(std::abs(off), least, most), onTheRight ? -1 : off) - off;
}

void S12_CAMERA_OBJECT::SetFixCameraMode() {
    // Both flags are flipped, not set, so two calls cancel each other out.
    allowZoom = !allowZoom;
    isFixedRotateY = !isFixedRotateY;
}

void S12_CAMERA_OBJECT::FixedCamera(bool, bool) {
    allowRotation = rotationTouch = returnToOrigin = true;
}

// Duplicates are kept, and one listed twice pulls the shared middle twice as hard. Removing takes
// out a single entry, so each adding needs its own removal.
void S12_CAMERA_OBJECT::AddSecondaryTarget(const Ref<SceneObject>& t) {
    if (t)
        secondaryTargets.push_back(t);
}

void S12_CAMERA_OBJECT::RemoveSecondaryTarget(const Ref<SceneObject>& t) {
    if (const auto found = std::ranges::find(secondaryTargets, t); t && found != secondaryTargets.end())
        secondaryTargets.erase(found);
}

void S12_CAMERA_OBJECT::RotateObjects() {
    // Only the yaw is passed on, so the objects stay upright however steeply the camera looks.
    for (const Ref<SceneObject>& object : objectsToRotate)
        if (object)
            object->SetWorldRotation(FromAngles({0, _angle.x, 0}));
}

void S12_CAMERA_OBJECT::SetCurrentRotation(const Vec2& angle) {
    _angle = angle;
    // Without this the shown rotation would glide to the new angle.
    _oldRotation = WantedRotation();
}

Quat S12_CAMERA_OBJECT::WantedRotation() const {
    const Quat own = FromAngles({_angle.y, _angle.x, 0});
    // The target's rotation stands on the left, so that yaw and pitch are measured within its
    // axes.
    return useTargetAxis && target ? target->WorldRotation() * own : own;
}

// Turning

void S12_CAMERA_OBJECT::updateCamRot() {
    if (!MoveController::Instance)
        FollowStageFingers();
    // Opposite keys cancel out, yet they still count as held and keep the player in control.
    const Vec2 keys(Held(keyRotateLeft) - Held(keyRotateRight), Held(keyRotateDown) - Held(keyRotateUp));
    const bool keyHeld =
        KeyDown(keyRotateLeft) || KeyDown(keyRotateRight) || KeyDown(keyRotateUp) || KeyDown(keyRotateDown);
    // This asks whether the pointer may turn the camera, not whether it does. While it may, the
    // player counts as in control even with no finger down, and the branch for the rotation keys
    // is not reached.
    const bool byPointer = _controllable && allowRotation && allowTouch;
    _userInControl = byPointer || (_controllable && allowRotationKeys && keyHeld);
    if (!_userInControl)
        return ReturnByItself();
    // The wait before a return starts anew each time the player has had control.
    _returnTimer = 0;
    if (!byPointer)
        return TurnByKeys(keys);

    Vec2 turn = rotationTouch ? PointerTurn() : Vec2(0);
    if (useJoystick)
        turn += Stick() * joystickSensitivity;
    TurnBy(turn.x, turn.y);

    const bool left = KeyDown("mouse0"), middle = KeyDown("mouse2"), right = KeyDown("mouse1");
    // Marks the present angle as the one that ReturnByItself goes back to.
    if (KeyDown(setOriginKey) || (setOriginLeft && left) || (setOriginMiddle && middle) || (setOriginRight && right))
        originRotation = _angle;
    if (rotateObjects &&
        (mouseLook || (rotateObjectsLeft && left) || (rotateObjectsMiddle && middle) || (rotateObjectsRight && right)))
        RotateObjects();
}

/// What the player's finger, or the mouse with its right button held, asks for; in degrees.
Vec2 S12_CAMERA_OBJECT::PointerTurn() const {
    // One finger on the stage turns. With two, which make a pinch, or none, the finger comes from
    // MoveController.
    const Touch* finger = stageFingers.size() == 1 ? TouchOf(stageFingers[0]) : MoveController::RotationFinger();
    Vec2 turn(0);
    if (finger && MoveController::OnPhone()) {
        constexpr float most = 3;
        const Vec2 steps = glm::clamp(finger->movement / PixelsAStep, -most, most);
        // Small movements are damped: 2 pixels give 0.2 * 2 = 0.4 degrees and 5 give 0.5 * 3 =
        // 1.5. From 30 pixels on it stays at 3 * 3 = 9 degrees a frame. rotationSensitivity has no
        // part in this.
        turn = steps * glm::min(glm::abs(finger->movement), most);
    } else if (finger || MoveController::TurnsCamera()) {
        // With the default sensitivity, 20 pixels make 20 / 10 * 1.5 = 3 degrees.
        turn = (finger ? finger->movement : MouseMovement()) / PixelsAStep * rotationSensitivity;
    }
    return isFixedRotateY ? Vec2(turn.x, 0) : turn;
}

void S12_CAMERA_OBJECT::FollowStageFingers() {
    // Lifted fingers must go first, because the pinch below dereferences TouchOf without asking
    // for null.
    std::erase_if(stageFingers, [](int finger) { return !TouchOf(finger); });
    // A finger counts by where it came down, so one that began on a widget stays out even when it
    // slides off.
    for (const Touch& touch : Touches())
        if (touch.phase == Touch::Began && !TouchedAt(touch.position))
            stageFingers.push_back(touch.finger);
    // Cleared on every call, or a finished pinch would go on zooming.
    mobilescrollDirection = 0;
    if (stageFingers.size() != 2)
        return;
    const Touch &a = *TouchOf(stageFingers[0]), &b = *TouchOf(stageFingers[1]);
    // Compares the gap now with the gap before this frame's movement: from 200 to 220 pixels gives
    // 20, which asks for nearer.
    const float apart =
        glm::distance(a.position, b.position) - glm::distance(a.position - a.movement, b.position - b.movement);
    mobilescrollDirection = apart;
}

void S12_CAMERA_OBJECT::TurnBy(float yaw, float pitch) {
    _angle.x += invertRotationX ? -yaw : yaw;
    // A positive pitch argument lowers the angle, so keyRotateDown brings the camera lower unless
    // the axis is inverted.
    _angle.y -= invertRotationY ? -pitch : pitch;
    // The limits come before the wrapping. With a limit of 180, a yaw of 185 stops at 180; wrapped
    // first, it would be -175 and slip through to the other side.
    if (limitAngleX)
        _angle.x = std::clamp(_angle.x, minAngleX, maxAngleX);
    if (limitAngleY)
        _angle.y = std::clamp(_angle.y, minAngleY, maxAngleY);
    Wrap(_angle.x);
    Wrap(_angle.y);
}

void S12_CAMERA_OBJECT::TurnByKeys(const Vec2& direction) {
    // The sensitivity is in degrees a frame, not a second.
    TurnBy(direction.x * rotationKeySensitivity.x, direction.y * rotationKeySensitivity.y);
    // Keys keep to the pitch limits even when limitAngleY is off.
    _angle.y = std::clamp(_angle.y, minAngleY, maxAngleY);
}

/// Nobody turns it: it may go back to where it was, or behind its target.
void S12_CAMERA_OBJECT::ReturnByItself() {
    if (KeyDown(setOriginKey))
        originRotation = _angle;
    const bool behind = target && stayBehindTarget;
    if (!returnToOrigin && !behind)
        return;
    // Time is gathered until the delay is over; a delay of 0 lets the return begin in the same
    // frame.
    if (_returnTimer < returnDelay) {
        _returnTimer += FrameTime();
        return;
    }
    if (returnToOrigin && (!returnToOriginOnKey || AnyHeld(returnToOriginKeys)))
        _angle = originRotation;
    // Comes after the origin and replaces only the yaw. When both apply, the pitch is the origin's
    // and the yaw the target's.
    if (behind && (!stayBehindTargetOnKey || AnyHeld(stayBehindTargetKeys)))
        _angle.x = ToAngles(target->WorldRotation()).y;
}

// Distance

void S12_CAMERA_OBJECT::updateCamZoom() {
    const bool pinches = mobilescrollDirection != 0; // wherever the mouse is
    const bool overScreen = disableZoomOverGui && !pinches && TouchedAt(MousePosition());
    if (!_controllable || overScreen)
        return;
    float factor = 1;
    const float direction = ZoomDirection(factor);
    float step = zoomSpeed;
    // The farther away, the bigger the step: with the default limits, a distance of 7.625 is
    // halfway and gives 5.5. maxDistance must be above minDistance, as their difference divides.
    if (autoAdjustZoomSpeed)
        step = Lerp(minZoomSpeed, maxZoomSpeed, (distance - minDistance) / (maxDistance - minDistance));
    // Only the sign of the direction counts, so a fast wheel goes no farther in a frame than a
    // slow one. Above 0 means nearer and makes the step negative: 5 becomes 4 with a step of 1.
    if (direction == 0)
        step = 0;
    else if ((direction > 0) != invertZoom)
        step = -step;
    // Runs without any input too, and so brings a distance set elsewhere back within the limits.
    distance = std::clamp(distance + factor * step, std::max(minDistance, nearestZoom), maxDistance);
}

float S12_CAMERA_OBJECT::ZoomDirection(float& factor) {
    // allowZoom rules the pinch and the wheel, with the pinch first; the keys depend on
    // allowZoomKeys alone.
    float direction = !allowZoom ? 0 : mobilescrollDirection != 0 ? mobilescrollDirection : MouseWheel();
    if (!allowZoomKeys)
        return direction;
    const bool nearer = KeyDown(keyZoomIn), farther = KeyDown(keyZoomOut);
    const auto hold = [&](bool held, float& timer) {
        // A press zooms for one frame, and holding repeats in every frame once the delay is
        // reached. Holding both keys resets both timers, so neither repeats.
        timer = !held || (nearer && farther) ? 0 : std::min(timer + FrameTime(), keyZoomDelay);
    };
    hold(nearer, _zoomInTimer);
    hold(farther, _zoomOutTimer);
    if (nearer || farther)
        factor = zoomKeySensitivity;
    if (KeyPressed(keyZoomIn) || _zoomInTimer >= keyZoomDelay)
        direction = 1;
    // Stands last, so farther wins when both keys go down in the same frame.
    if (KeyPressed(keyZoomOut) || _zoomOutTimer >= keyZoomDelay)
        direction = -1;
    return direction;
}

DESCRIBE(S12_CAMERA_OBJECT, Component, target, secondaryTargets, focusOnAllTargets, targetOffset, relativeOffset,
         smoothOffset, smoothOffsetSpeed, softTracking, softTrackingRadius, softTrackingSpeed, useTargetAxis,
         allowEdgeMovement, allowEdgeKeys, allowMouseDrag, lockToTarget, holdToLock, keyFollowTarget,
         setTargetDoubleClick, lockOnNewTarget, targetDoubleClickLayers, targetDoubleClickDelay,
         allowMovementDoubleClick, movementDoubleClickLayers, movementDoubleClickDelay, movementCollisionLayers,
         movementHitDistance, movementHitBuffer, highpointDetection, movementCollisionSmoothing,
         movementCollisionSmoothingSpeed, limitBounds, boundsOriginOnTarget, boundOrigin, boundSize, movementSmoothing,
         movementSmoothSpeed, _angle, allowRotation, allowTouch, rotationTouch, rotationSensitivity, useJoystick,
         joystickSensitivity, invertRotationX, invertRotationY, limitAngleX, limitAngleY, minAngleX, maxAngleX,
         minAngleY, maxAngleY, allowRotationKeys, keyRotateUp, keyRotateDown, keyRotateLeft, keyRotateRight,
         rotationKeySensitivity, setOriginKey, setOriginLeft, setOriginMiddle, setOriginRight, returnToOrigin,
         returnToOriginOnKey, returnToOriginKeys, stayBehindTarget, stayBehindTargetOnKey, stayBehindTargetKeys,
         returnDelay, returnSmoothing, rotationSmoothing, autoSmoothing, rotateObjects, objectsToRotate,
         autoAddTargetToRotate, mouseLook, rotateObjectsLeft, rotateObjectsMiddle, rotateObjectsRight, distance,
         minDistance, maxDistance, riderDistance, riderHeight, nearestZoom, allowZoom, disableZoomOverGui, zoomSpeed,
         autoAdjustZoomSpeed, minZoomSpeed, maxZoomSpeed, invertZoom, zoomSmoothing, allowZoomKeys, keyZoomIn,
         keyZoomOut, keyZoomDelay, zoomKeySensitivity, collisionLayers, collisionBuffer, clampCollision,
         collisionClipping, collisionClippingDetection, collisionNearClipping, collisionNoClipping, avoidanceLayers,
         avoidanceSpeed, shakeIntensity, shakeDecay);
