/*
 * Fills a scene with randomly dressed, moving characters and shows the frame time that results.
 * LoadAll clears the scene and starts a routine that makes the characters; each constructor enters
 * itself in _PendingCharList, and Dress calls LoadModel on the entries until it returns true.
 * _characters owns the characters while the pending list holds bare pointers to them, so both must
 * be emptied together. Frame drives the dressing, the motions, the camera and the controls.
 */
#include "ui/settings/devtools/PerformanceSceneRoot.h"

#include "actors/model/Skeleton.h"
#include "actors/model/SkinPart.h"
#include "assets/AssetLoad.h"
#include "core/VDObjectPool.h"
#include "data/S03_DATA_OBJECT.h"
#include "engine/base/Clock.h"
#include "engine/base/Random.h"
#include "engine/base/Text.h"
#include "engine/scene/Description.h"
#include "engine/space/Clip.h"
#include "engine/space/ClipPlayer.h"
#include "engine/space/MeshRenderer.h"
#include "engine/space/Shape.h"
#include "engine/ui/DeveloperGui.h"
#include "engine/ui/Input.h"
#include "world/camera/S12_CAMERA_OBJECT.h"
#include "world/services/InGameObjPool.h"
#include "world/services/S13_MAP_OBJECT.h"

using namespace engine;

DESCRIBE(PerformanceSceneRoot, Component, loadZoneIndex, loadCharacterMaxCnt, charModelRootTransform, mainCam, area,
         gui);

namespace {

// The numbers have gaps, so a look is drawn from a list through AnyOf and not from a range.
constexpr int32_t Clothes[] = {0, 1, 5, 14, 16, 17, 21, 22, 23, 24, 25, 26, 27};
constexpr int32_t Weapons[] = {1, 5, 14, 16, 17, 21, 22, 23, 24, 25, 26, 27};
constexpr int32_t JadeRings[] = {14, 15, 16, 17, 18, 21, 22, 23, 24, 25, 26, 27}; // of the first tribe

// The list must not be empty, as the upper bound would then be -1.
int32_t AnyOf(std::span<const int32_t> numbers) {
    return numbers[size_t(RandomInt(0, int32_t(numbers.size()) - 1))];
}

} // namespace

// A character

CHAR::CHAR(int32_t index, PerformanceSceneRoot& psr, const Ref<SceneObject>& RootTrans, const Vec3& pos)
    : _CHAR(Create(Format("CHAR_{0}", index))), _charTribe(RandomInt(1, 3)), _charGender(RandomInt(1, 2)),
      _charWeapon(RandomInt(1, 3)) {
    // Without a root neither the position nor the turn is applied.
    if (RootTrans) {
        _CHAR->Attach(RootTrans, pos);
        _CHAR->SetAngles({0, 180, 0});
    }
    _MODEL = Create("MODEL", _CHAR);
    // The pool's key joins both numbers: tribe 2 with gender 1 gives 2001. If the pool hands out
    // nothing, the skeleton is loaded as a part of its own.
    if (const Ref<VDPooledObject> pooled = VDObjectPool::SpawnObject(_charGender + _charTribe * 1000))
        _skeleton = pooled->Object();
    else
        _skeleton = AssetLoad::CreateCharacterSkinLoad(_charTribe, _charGender, SkinPart::Skeleton, 0);
    if (_skeleton)
        _skeleton->Attach(_MODEL);
    // Only the skeleton exists by now. The parts follow from Dress in this or later frames, while
    // the motion already runs on the bare skeleton.
    psr.LoadChar(this);
    playCharAnim();
}

bool CHAR::LoadModel() {
    // _loadingState is an index into this table, and loadBody jumps to a fixed place in it. Moving
    // or adding a step before loadWeapon means changing the number there too.
    constexpr void (CHAR::*steps[])() = {&CHAR::loadFace, &CHAR::loadHair,   &CHAR::loadBody,  &CHAR::loadLeg,
                                         &CHAR::loadCape, &CHAR::loadWeapon, &CHAR::loadDECO_1};
    // True comes one call after the last part. Seven single parts take seven calls that return
    // false, and the eighth returns true; with a costume there are five such calls, and the sixth
    // returns true.
    if (_loadingState >= int32_t(std::size(steps)))
        return true;
    (this->*steps[_loadingState++])();
    return false;
}

void CHAR::loadFace() {
    loadPart(SkinPart::Face, RandomInt(1, 3));
}

void CHAR::loadHair() {
    loadPart(SkinPart::Hair, RandomInt(1, 7));
}

void CHAR::loadBody() {
    // The index of loadWeapon in the table of LoadModel. The state has already moved on to 3 when
    // loadBody runs, so setting it to 5 skips loadLeg at 3 and loadCape at 4.
    constexpr int32_t weapon = 5; // the step behind what a costume covers
    if (RandomFloat(0, 1) > 0.5f)
        return loadPart(SkinPart::Body, AnyOf(Clothes));
    loadPart(SkinPart::Costume, RandomInt(1, 3));
    _loadingState = weapon;
}

void CHAR::loadLeg() {
    loadPart(SkinPart::Legs, AnyOf(Clothes));
}

void CHAR::loadCape() {
    loadPart(SkinPart::Cape, RandomInt(1, 14));
}

void CHAR::loadWeapon() {
    const bool rings = _charWeapon == 3 && _charTribe == 1;
    // Weapon kinds 1 to 3 become the part numbers from SkinPart::Weapon to SkinPart::Weapon + 2.
    loadPart(SkinPart::Weapon + _charWeapon - 1, rings ? AnyOf(JadeRings) : AnyOf(Weapons));
}

void CHAR::loadDECO_1() {
    loadPart(SkinPart::Hat, RandomInt(1, 7));
}

void CHAR::loadPart(int32_t part, int32_t index) {
    // A part that cannot be made is left out for good, because LoadModel has counted the step
    // before it ran.
    const Ref<SceneObject> made =
        _skeleton ? AssetLoad::CreateCharacterSkinLoad(_charTribe, _charGender, part, index) : nullptr;
    if (!made)
        return;
    _skeleton->GetOrAdd<Skeleton>().AddLimb(*made);
    made->Attach(_MODEL);
}

void CHAR::playCharAnim() {
    const Ref<ClipPlayer> player = _skeleton ? _skeleton->Get<ClipPlayer>() : nullptr;
    if (!player)
        return;
    _currPlayedAniIndex = RandomInt(1, 112);
    // Motion 7 becomes "A_007". A clip goes to the player under this name once and is found there
    // when the same number is drawn again.
    const std::string name = Format("A_{0:D3}", _currPlayedAniIndex);
    if (!player->Has(name)) {
        // When the clip is missing, a player that already has a motion keeps it, and
        // UpdateModelAni draws another number after that length has passed once more.
        const Ref<Clip> clip = AssetLoad::CharacterAnimationLoad(_charTribe, _charGender, _currPlayedAniIndex, 0, 0);
        if (!clip)
            return;
        player->Add(clip, name);
    }
    player->SetCurrent(name);
    player->Play();
}

void CHAR::UpdateModelAni() {
    const Ref<ClipPlayer> player = _skeleton ? _skeleton->Get<ClipPlayer>() : nullptr;
    if (!player || !player->State())
        return;
    // Time is counted here and not read from the player, so a clip that loops gives way to the
    // next one as well.
    _deltaAniTime += FrameTime();
    if (_deltaAniTime < player->Length())
        return;
    playCharAnim();
    _deltaAniTime = 0;
}

// The scene

void PerformanceSceneRoot::Started() {
    Data().LoadCsvData(); // zones stand there
    _camTarget = Create("camera target");
    _camTarget->SetPosition({0, 0.5f, 0});
    _camTarget->Add<MeshRenderer>().shape = Shape::Body("box");
    loadZoneData();
    reset();
    InGameObjPool::ExplicitInit();
}

void PerformanceSceneRoot::loadZoneData() const {
    // An index below 1 means no zone, which leaves just the characters to measure.
    const Ref<SceneObject> zone = loadZoneIndex >= 1 ? AssetLoad::CreateZoneLoad(loadZoneIndex) : nullptr;
    if (zone)
        zone->Add<S13_MAP_OBJECT>().Init(loadZoneIndex);
}

void PerformanceSceneRoot::reset() {
    if (mainCam)
        mainCam->SetTarget(_camTarget, 10, 0, 45);
    // Goes together with _characters below: a pointer left here would have Dress call LoadModel on
    // a deleted character.
    _PendingCharList.clear();
    // CHAR has no destructor that takes its object out of the scene, so the roots are destroyed
    // while the map can still reach them.
    for (const auto& [index, character] : _characters)
        Destroy(character->Root());
    _characters.clear();
}

void PerformanceSceneRoot::LoadAll() {
    // The old routine has to stop before the reset. Otherwise it would go on adding characters
    // next to the new routine, under the same indices.
    _CharLoadingRoutine.Stop();
    reset();
    _CharLoadingRoutine = Run(loadCharacters());
}

Routine PerformanceSceneRoot::loadCharacters() {
    for (int32_t index = 0; index < loadCharacterMaxCnt; ++index) {
        // area holds half the side lengths, and its y runs along z: an area of 10 by 5 places
        // characters from -10 to 10 in x and from -5 to 5 in z.
        const Vec3 place(RandomFloat(-area.x, area.x), 0, RandomFloat(-area.y, area.y));
        _characters[index] = std::make_unique<CHAR>(index, *this, charModelRootTransform, place);
        co_await NextFrame();
    }
}

void PerformanceSceneRoot::LoadChar(CHAR* ch) {
    // Null and characters already waiting are ignored, so none gets two parts in one pass.
    if (ch && std::ranges::count(_PendingCharList, ch) == 0)
        _PendingCharList.push_back(ch);
}

void PerformanceSceneRoot::Frame() {
    Dress();
    rate.UpdateFPS();
    for (const auto& [index, character] : _characters)
        character->UpdateModelAni();
    // The target moves before the camera updates, so the camera works with the place of this
    // frame.
    MoveTarget();
    if (mainCam)
        mainCam->UPDATE_FOR_LOGIC();
    if (gui)
        ShowControls();
}

/// A part for each, as long as there is time; at least one.
void PerformanceSceneRoot::Dress() {
    constexpr double most = 0.02;
    const double start = RealTime();
    // One pass gives each character at most one part and starts at the front in every frame, so
    // when time runs short the earlier ones are finished first. Erasing moves the next character
    // to place i, hence i grows only when the current one stays.
    for (size_t i = 0; i < _PendingCharList.size() && RealTime() - start <= most;)
        if (_PendingCharList[i]->LoadModel())
            _PendingCharList.erase(_PendingCharList.begin() + ptrdiff_t(i));
        else
            ++i;
}

void PerformanceSceneRoot::MoveTarget() {
    constexpr float _camTargetMoveSpeed = 5;
    constexpr std::pair<const char*, Vec3> ways[] = {
        {"w", {0, 0, -1}}, {"s", {0, 0, 1}}, {"a", {1, 0, 0}}, {"d", {-1, 0, 0}}};
    // Keys held together add up: w with a moves the target along both axes. The frame time makes
    // the speed the same at any frame rate.
    for (const auto& [key, way] : ways)
        if (KeyDown(key))
            _camTarget->SetPosition(_camTarget->Position() + way * (FrameTime() * _camTargetMoveSpeed));
}

void PerformanceSceneRoot::ShowControls() {
    const Vec2 screen = ScreenSize();
    const float width = screen.x / 5, height = screen.y / 20;
    gui->Box({0, 0, width, height}, rate.fpsMsg);
    gui->Box({width, 0, screen.x / 3, height}, Format("MAX CHAR CNT  {0}", _characters.size()));
    // Both buttons do the same. Their results are taken before the test, since || would skip
    // drawing the second one in the frame in which the first is clicked.
    const bool load = gui->Button({0, height, width, height}, "LOAD CHAR");
    const bool again = gui->Button({0, 2 * height, width, height}, "RESET CHAR");
    if (load || again)
        LoadAll();
}
