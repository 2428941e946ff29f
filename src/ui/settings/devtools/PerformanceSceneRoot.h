#pragma once

#include "engine/Engine.h"
#include "ui/settings/devtools/FrameRate.h"

#include <map>
#include <memory>
#include <vector>

class PerformanceSceneRoot;
class S12_CAMERA_OBJECT;
namespace engine {
class DeveloperGui;
}

/// A character of random looks that keeps moving. It gets its parts one by one.
class CHAR {
public:
    CHAR(int32_t index, PerformanceSceneRoot& psr, const Ref<SceneObject>& RootTrans, const Vec3& pos);

    /// Adds its next part. True once it has all of them.
    bool LoadModel();
    void UpdateModelAni();
    const Ref<SceneObject>& Root() const { return _CHAR; }

private:
    void loadFace();
    void loadHair();
    void loadBody(); // or a costume, which covers legs and cape too
    void loadLeg();
    void loadCape();
    void loadWeapon();
    void loadDECO_1();
    void loadPart(int32_t part, int32_t index);
    void playCharAnim();

    Ref<SceneObject> _CHAR, _MODEL, _skeleton;
    int32_t _charTribe, _charGender, _charWeapon;
    int32_t _currPlayedAniIndex = 0; // a motion
    float _deltaAniTime = 0;         // for so many seconds
    int32_t _loadingState = 0;       // the next of its parts
};

/// A scene for developers that shows how the client copes with many characters: one more comes each frame, and all are
/// dressed little by little, so that no frame takes long.
class PerformanceSceneRoot : public Component {
public:
    int32_t loadZoneIndex = 1, loadCharacterMaxCnt = 1;
    Ref<SceneObject> charModelRootTransform;
    Ref<S12_CAMERA_OBJECT> mainCam;
    Vec2 area{0}; // they stand so far from the middle at most
    Ref<engine::DeveloperGui> gui;

    std::map<int32_t, std::unique_ptr<CHAR>> _characters;
    std::vector<CHAR*> _PendingCharList; // still being dressed

    /// Starts anew with the first character.
    void LoadAll();
    void LoadChar(CHAR* ch);

    static void Describe(Description& d);

private:
    void Started() override;
    void Frame() override;

    void loadZoneData() const;
    void reset();
    Routine loadCharacters();
    void Dress();
    void MoveTarget();
    void ShowControls();

    engine::RunningRoutine _CharLoadingRoutine;
    Ref<SceneObject> _camTarget;
    FrameRate rate;
};
