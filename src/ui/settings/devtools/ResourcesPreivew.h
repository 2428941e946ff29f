#pragma once

#include "engine/Engine.h"
#include "ui/settings/devtools/FrameRate.h"

#include <map>
#include <vector>

class S12_CAMERA_OBJECT;
namespace engine {
class DeveloperGui;
}

/// A scene for developers: it puts a character together, arms it, plays its motions with their effects, and loads a
/// zone around it. Each step needs the one before.
class ResourcesPreivew : public Component {
public:
    Ref<engine::DeveloperGui> gui;
    Ref<S12_CAMERA_OBJECT> cam; // the scene's own where the layout names none

    // What is chosen

    int32_t MODEL_TRIBE = 1, MODEL_GENDER = 1;
    int32_t MODEL_IDX = 1; // of the parts of its body
    int32_t MODEL_WEAPON_TYPE_IDX = 5, MODEL_WEAPON_IDX = 1;
    int32_t MODEL_ZONE_IDX = 1;
    float _charScaleOffset = 10; // of every part

    // What is there

    Ref<SceneObject> _modelRoot, _weaponObj, _zoneObj;
    std::vector<Ref<ClipPlayer>> _objRootAni; // of the parts, then of the weapon
    std::map<int32_t, Ref<Clip>> _animations; // by their places in the list of motions
    int32_t _currPlayAniIndex = -1;           // the motion that was played last
    float _deltaT = 0;                        // for so many seconds
    bool _isPlayingAni = false;
    std::map<int32_t, Ref<SceneObject>> _effects; // by their motions

    void loadCharacter();
    void loadWeapon();
    void loadAnimation();
    void playAnimation(const std::string& aniClipName, int32_t index);
    void loadEffects();
    void loadZone();

    /// 0 for a motion without an effect, -1 for none.
    static int32_t getMotionEffectIndex(int32_t motion);

    static void Describe(Description& d);

private:
    void Started() override;
    void Frame() override;

    void FollowMotion();
    void ShowControls();
    void ShowMotions();
    void clearAnimation();
    void stopAnimation() const;
    Ref<SceneObject> AddPart(int32_t type);
    Ref<SceneObject> loadOBJ(int32_t type, int32_t tribe, int32_t gender);

    FrameRate rate;
};
