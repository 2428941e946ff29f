#pragma once

#include "engine/Engine.h"
#include "engine/space/Space.h"

#include <vector>

/// Looks at something from a distance, follows it, and lets the player turn and zoom. It stands on a camera's
/// object; its owner moves it once a frame.
///
/// Angles are degrees: yaw 0 looks along z, a positive pitch looks down from above. Layers are masks. What the
/// player wants (_angle, distance) shows smoothly, and no nearer obstacle stands between.
class S12_CAMERA_OBJECT : public Component {
public:
    /// One frame of it.
    void UPDATE_FOR_LOGIC();

    /// Follows something else from now on, from this distance and angle at once.
    void SetTarget(const Ref<SceneObject>& newTarget, float tCAMERA_DISTANCE, float tCAMERA_ANGLE_X,
                   float tCAMERA_ANGLE_Y);
    /// The same as the player has liked it last.
    void FollowAsBefore(const Ref<SceneObject>& newTarget, float yaw);
    void RememberView() const;
    /// Goes near to it, smoothly.
    void SetTarget(const Ref<SceneObject>& newTarget);
    void Reset() { _angle = {180, 0}; } // sees it from the front
    /// How many degrees to the left of the middle somebody in that direction stands.
    float Aside(const Vec3& direction) const;
    /// Turns as little as it takes to show who stands in that direction so many degrees beside the middle.
    void ShowBeside(const Vec3& direction, float least, float most, bool onTheRight = false);
    /// Fixed, only the yaw can change, and nothing zooms; free again the next time.
    void SetFixCameraMode();
    void FixedCamera(bool isallowRotation, bool isrotationTouch); // lets it turn, whatever is asked
    void CameraShake(float intensity, float decay);               // 0 for the usual
    void AddSecondaryTarget(const Ref<SceneObject>& t);
    void RemoveSecondaryTarget(const Ref<SceneObject>& t);
    void RotateObjects();

    bool IsFixedRotateY() const { return isFixedRotateY; }
    bool Controllable() const { return _controllable; }
    void SetControllable(bool on) { _controllable = on; }
    const Vec2& CurrentRotation() const { return _angle; }
    void SetCurrentRotation(const Vec2& angle); // at once
    float CurrentDistance() const { return distance; }
    void SetCurrentDistance(float newDistance) { distance = _oldDistance = newDistance; }
    const Ref<SceneObject>& FocalPoint() const { return _focalPoint; }

    // Whom it looks at

    Ref<SceneObject> target;
    std::vector<Ref<SceneObject>> secondaryTargets; // with focusOnAllTargets it looks at the middle of all
    bool focusOnAllTargets = false;
    Vec3 targetOffset{0};
    bool relativeOffset = true; // turns with the target
    bool smoothOffset = true;
    float smoothOffsetSpeed = 5;
    bool softTracking = true; // rests while the target stays near
    float softTrackingRadius = 3, softTrackingSpeed = 3;
    bool useTargetAxis = false; // angles are the target's own

    // The focus can leave its target and go over the ground; the first three alone say whether it is free to.

    bool allowEdgeMovement = true, allowEdgeKeys = false, allowMouseDrag = false;
    bool lockToTarget = false, holdToLock = true;
    std::string keyFollowTarget = "space";
    bool setTargetDoubleClick = false, lockOnNewTarget = true;
    int32_t targetDoubleClickLayers = 0;
    float targetDoubleClickDelay = 0.25f;
    bool allowMovementDoubleClick = false;
    int32_t movementDoubleClickLayers = 0;
    float movementDoubleClickDelay = 0.25f;
    int32_t movementCollisionLayers = 0; // the ground below it
    float movementHitDistance = 50, movementHitBuffer = 1;
    bool highpointDetection = true;
    bool movementCollisionSmoothing = true;
    float movementCollisionSmoothingSpeed = 5;
    bool limitBounds = false, boundsOriginOnTarget = false;
    Vec3 boundOrigin{0}, boundSize{0};
    bool movementSmoothing = true;
    float movementSmoothSpeed = 5;

    // Turning

    Vec2 _angle{180, 0}; // yaw, pitch
    bool allowRotation = true, allowTouch = true, rotationTouch = true;
    Vec2 rotationSensitivity{1.5f, 1.5f}; // degrees for each ten pixels of the mouse
    bool useJoystick = true;
    Vec2 joystickSensitivity{1, 1};
    bool invertRotationX = false, invertRotationY = false;
    bool limitAngleX = false, limitAngleY = true;
    float minAngleX = -180, maxAngleX = 180, minAngleY = -45, maxAngleY = 70;
    bool allowRotationKeys = false;
    std::string keyRotateUp = "keypad 5", keyRotateDown = "keypad 2", keyRotateLeft = "keypad 1",
                keyRotateRight = "keypad 3";
    Vec2 rotationKeySensitivity{1.5f, 1.5f};
    std::string setOriginKey;
    bool setOriginLeft = false, setOriginMiddle = false, setOriginRight = false;
    bool returnToOrigin = true, returnToOriginOnKey = false; // while nothing may turn it
    std::vector<std::string> returnToOriginKeys;
    bool stayBehindTarget = false, stayBehindTargetOnKey = false;
    std::vector<std::string> stayBehindTargetKeys;
    float returnDelay = 0, returnSmoothing = 0;
    float rotationSmoothing = 1;
    bool autoSmoothing = true;
    bool rotateObjects = false; // others turn along
    std::vector<Ref<SceneObject>> objectsToRotate;
    bool autoAddTargetToRotate = false, mouseLook = false;
    bool rotateObjectsLeft = false, rotateObjectsMiddle = false, rotateObjectsRight = false;

    // Distance

    float distance = 5, minDistance = 0.25f, maxDistance = 15;
    bool rides = false; // its target, which it sees from farther and from higher up then
    float riderDistance = 2.5f, riderHeight = 0.9f;
    float nearestZoom = 0; // the player comes no closer by himself; obstacles may bring it nearer
    bool allowZoom = true, disableZoomOverGui = true;
    float zoomSpeed = 1;
    bool autoAdjustZoomSpeed = false;
    float minZoomSpeed = 1, maxZoomSpeed = 10;
    bool invertZoom = false;
    float zoomSmoothing = 5;
    bool allowZoomKeys = false;
    std::string keyZoomIn = "home", keyZoomOut = "end";
    float keyZoomDelay = 0.5f, zoomKeySensitivity = 0.1f;
    float mobilescrollDirection = 0; // what two fingers ask for: above 0 nearer

    // What stands between, and shaking

    int32_t collisionLayers = 0;
    float collisionBuffer = 1;
    bool clampCollision = true;
    bool collisionClipping = false, collisionClippingDetection = false;
    float collisionNearClipping = 0.01f, collisionNoClipping = 0.01f;
    int32_t avoidanceLayers = 0; // it turns away from these
    float avoidanceSpeed = 0.5f; // degrees a frame
    float shakeIntensity = 0.25f, shakeDecay = 0.05f;

    static void Describe(Description& d);

private:
    /// Two clicks shortly after each other, the second on something.
    struct DoubleClick {
        bool started = false;
        float timer = 0;
        engine::Hit Look(const S12_CAMERA_OBJECT& camera, int32_t layers, float delay);
    };

    void Started() override;
    void Destroyed() override;

    void updateCamRot();
    void TurnBy(float yaw, float pitch);
    void TurnByKeys(const Vec2& direction);
    void ReturnByItself();
    Vec2 PointerTurn() const;
    /// The character screens have no touch control: there, fingers that come down beside the widgets count.
    void FollowStageFingers();

    void updateCamZoom();
    float ZoomDirection(float& factor);

    void updateCamMove();
    void MoveFreely();
    void FollowGround();
    void FollowTarget();

    void POST_UPDATE_FOR_LOGIC();
    void AvoidObstacles();
    float WantedDistance() const { return distance + (rides ? riderDistance : 0); }
    float DistanceBefore(const Vec3& focus, const Vec3& ahead, float wanted);
    Quat WantedRotation() const;
    Routine ShakeAndBake();

    bool FocusIsFree() const { return allowEdgeMovement || allowEdgeKeys || allowMouseDrag; }

    Ref<Camera> _camera;
    Ref<SceneObject> _focalPoint;
    Vec3 _wantedFocalPosition{0}, _currentOffset{0};
    Vec2 originRotation{0};        // yaw, pitch
    Quat _oldRotation{1, 0, 0, 0}; // as shown
    float _oldDistance = 5;
    bool isFixedRotateY = false, _controllable = true, _userInControl = false;
    float _returnTimer = 0;
    bool _avoidingObject = false, _avoidingLeft = false;
    float _shakeIntensity = 0, _shakeDecay = 0;
    Vec3 _shakeOffset{0};
    DoubleClick targetClick, movementClick;
    std::vector<int> stageFingers;
    float _zoomInTimer = 0, _zoomOutTimer = 0;
};
