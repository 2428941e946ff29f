/*
 * Builds one character from on-screen buttons and plays motions on it. loadCharacter makes the
 * root and its parts, loadWeapon adds a weapon, loadAnimation gives the clips to each player, and
 * playAnimation starts one of them together with its effect. FollowMotion then waits for the end
 * and brings the list of motions back. The steps share _objRootAni, which holds the players of the
 * parts first and that of the weapon last. A new character or weapon empties _animations, so the
 * motions must be loaded again after either.
 */
#include "ui/settings/devtools/ResourcesPreivew.h"

#include "actors/model/SkinPart.h"
#include "assets/AssetLoad.h"
#include "boot/S10_LOADING_LOGIC.h"
#include "core/Debug.h"
#include "data/S03_DATA_OBJECT.h"
#include "engine/base/Clock.h"
#include "engine/base/Text.h"
#include "engine/scene/Description.h"
#include "engine/scene/Stage.h"
#include "engine/space/Clip.h"
#include "engine/space/ClipPlayer.h"
#include "engine/ui/DeveloperGui.h"
#include "engine/ui/Input.h"
#include "world/camera/S12_CAMERA_OBJECT.h"

using namespace engine;

DESCRIBE(ResourcesPreivew, Component, gui, cam, MODEL_TRIBE, MODEL_GENDER, MODEL_IDX, MODEL_WEAPON_TYPE_IDX,
         MODEL_WEAPON_IDX, MODEL_ZONE_IDX, _charScaleOffset);

namespace {

// Two kinds of number are in use: _animations goes by the place in this list, while
// _currPlayAniIndex, _effects and the clip names go by the motion that stands at that place.
constexpr auto& Motions = S10_LOADING_LOGIC::prevLoadAnimIndex;

// Adding, starting and following a clip all rely on this one name; motion 16 is "A_016".
std::string ClipName(int32_t motion) {
    return Format("A_{0:D3}", motion);
}

} // namespace

void ResourcesPreivew::Started() {
    Data().LoadCsvData(); // zones stand there
    if (!cam)
        cam = FindInScenes<S12_CAMERA_OBJECT>();
}

void ResourcesPreivew::Frame() {
    rate.UpdateFPS();
    if (cam)
        cam->UPDATE_FOR_LOGIC();
    // Comes before the controls, so the list of motions is back in the same frame in which a
    // motion ends.
    if (_isPlayingAni)
        FollowMotion();
    if (gui)
        ShowControls();
}

/// Once the motion is over its effect goes, and another can be chosen.
void ResourcesPreivew::FollowMotion() {
    const std::string name = ClipName(_currPlayAniIndex);
    // There is a first player whenever this runs: playAnimation sets _isPlayingAni only with
    // players present, and clearAnimation resets it when it empties the list.
    const ClipPlayer& first = *_objRootAni.front();
    _deltaT += FrameTime();
    // Either sign ends the motion. The time covers a clip that loops, and the player's state
    // covers one that was stopped early, as loadWeapon does.
    if (first.Playing(name) && _deltaT < first.Length(name))
        return;
    // For a motion without an effect this lookup makes an empty entry, which the next line removes
    // again.
    Destroy(_effects[_currPlayAniIndex]);
    _effects.erase(_currPlayAniIndex);
    _isPlayingAni = false;
    _deltaT = 0;
}

// Controls

void ResourcesPreivew::ShowControls() {
    constexpr struct {
        Vec2 place;
        const char* text;
        int32_t tribe, gender;
    } characters[] = {{{0, 0}, " 정파남 ", 1, 1},   {{50, 0}, " 정파여 ", 1, 2},  {{0, 50}, " 사파남 ", 2, 1},
                      {{50, 50}, " 사파여 ", 2, 2}, {{0, 100}, " 마교남 ", 3, 1}, {{50, 100}, " 마교여 ", 3, 2}};
    // The numbers are part types, which loadWeapon hands to AddPart as they are.
    constexpr std::pair<const char*, int32_t> weapons[] = {{" 검 ", 5}, {" 도 ", 6}, {" 투옥 ", 7}};
    gui->Box({ScreenSize().x - 200, 0, 200, 50}, "FPS : " + rate.fpsMsg);
    for (const auto& [place, text, tribe, gender] : characters)
        if (gui->Button({place, 50, 50}, text)) {
            MODEL_TRIBE = tribe;
            MODEL_GENDER = gender;
            loadCharacter();
        }
    // The exchange passes on the old x and moves it by one button, so the three stand at 0, 50 and
    // 100.
    for (float x = 0; const auto& [text, type] : weapons)
        if (gui->Button({std::exchange(x, x + 50), 150, 50, 50}, text)) {
            MODEL_WEAPON_TYPE_IDX = type;
            loadWeapon();
        }
    // Besides the clips this loads the effect of the motion played last. Before the first motion
    // the index is -1, and loadEffects just logs that there is none.
    if (gui->Button({0, 200, 100, 50}, " ANI ")) {
        loadAnimation();
        loadEffects();
    }
    if (gui->Button({0, 250, 100, 50}, " ZONE "))
        loadZone();
    if (_zoneObj && gui->Button({100, 250, 50, 50}, " ON/OFF "))
        _zoneObj->SetActive(!_zoneObj->Active());
    // The list is hidden while a motion runs, so a second one cannot be chosen until FollowMotion
    // has ended the first.
    if (!_animations.empty() && !_isPlayingAni)
        ShowMotions();
}

void ResourcesPreivew::ShowMotions() {
    constexpr float _aniBtnHeight = 35, width = 200;
    const Vec2 screen = ScreenSize();
    // The click is only noted inside the loop and acted on after EndScroll, so the scroll area is
    // closed before a motion starts.
    int32_t chosen = -1;
    gui->BeginScroll({screen.x - width, 50, width, screen.y - 50});
    for (float y = 0; const auto& [place, clip] : _animations)
        if (gui->Button({0, std::exchange(y, y + _aniBtnHeight), width, _aniBtnHeight},
                        "ANI : " + ClipName(Motions[size_t(place)])))
            chosen = place;
    gui->EndScroll();
    if (chosen != -1)
        playAnimation(ClipName(Motions[size_t(chosen)]), chosen);
}

// The model

void ResourcesPreivew::loadCharacter() {
    // The loop takes each type from 0 up to and including Legs; types beyond it, such as weapons,
    // are not part of the plain character.
    constexpr int32_t parts = SkinPart::Legs + 1;
    Destroy(_modelRoot); // with the weapon
    // The old players must be gone before AddPart fills the list again, or motions would also be
    // sent to parts of the destroyed model.
    clearAnimation();
    _modelRoot = Create(Format("C_{0:D3}_{1:D3}", MODEL_TRIBE, MODEL_GENDER));
    _modelRoot->SetPosition({0, -1, 0});
    for (int32_t part = 0; part < parts; ++part)
        AddPart(part);
    if (cam)
        cam->SetTarget(_modelRoot, 5, 180, 30);
}

Ref<SceneObject> ResourcesPreivew::AddPart(int32_t type) {
    // A part that cannot be loaded adds no player, so _objRootAni has entries just for what really
    // stands there.
    const Ref<SceneObject> part = loadOBJ(type, MODEL_TRIBE, MODEL_GENDER);
    if (!part)
        return {};
    part->Attach(_modelRoot);
    part->SetScale(_charScaleOffset);
    _objRootAni.push_back(&part->GetOrAdd<ClipPlayer>()); // each has bones of its own
    return part;
}

Ref<SceneObject> ResourcesPreivew::loadOBJ(int32_t type, int32_t tribe, int32_t gender) {
    // The weapon's index is set anew from its type on each load, 14 for the third kind and 1 for
    // the others, so an earlier value does not count. The skeleton takes 0, and other parts below
    // the weapons take MODEL_IDX.
    constexpr int32_t thirdWeapon = SkinPart::Weapon + 2;
    if (type >= SkinPart::Weapon)
        MODEL_WEAPON_IDX = type == thirdWeapon ? 14 : 1;
    return AssetLoad::CreateCharacterSkinLoad(tribe, gender, type,
                                              type >= SkinPart::Weapon     ? MODEL_WEAPON_IDX
                                              : type == SkinPart::Skeleton ? 0
                                                                           : MODEL_IDX);
}

void ResourcesPreivew::loadWeapon() {
    if (!_modelRoot || _objRootAni.empty())
        return Debug::Log("a weapon needs a character");
    // _weaponObj is filled only when AddPart has also added a player, so a weapon that failed to
    // load takes no part's player away here.
    if (_weaponObj)
        _objRootAni.pop_back(); // it came last
    Destroy(_weaponObj);
    _weaponObj = AddPart(MODEL_WEAPON_TYPE_IDX);
    stopAnimation();
    // The new weapon's player has none of the clips yet. Emptying the map hides the list of
    // motions until they are loaded for it too.
    _animations.clear();
}

// Motions

void ResourcesPreivew::clearAnimation() {
    // Only the references are dropped here. The parts and effects themselves hang on _modelRoot,
    // which loadCharacter destroys just before.
    _objRootAni.clear();
    _animations.clear();
    _effects.clear();
    _isPlayingAni = false;
    _currPlayAniIndex = -1;
}

void ResourcesPreivew::stopAnimation() const {
    for (const Ref<ClipPlayer>& player : _objRootAni)
        player->Stop();
}

void ResourcesPreivew::loadAnimation() {
    if (_objRootAni.empty() || !_weaponObj)
        return Debug::Log("motions need a character with a weapon");
    // A motion without a clip leaves a gap, so the keys stay places in Motions: if the second clip
    // is missing, the keys are 0, 2 and so on. A second press adds nothing twice, as emplace keeps
    // what is there and the players are asked first.
    for (int32_t place = 0; place < std::ssize(Motions); ++place) {
        const int32_t motion = Motions[size_t(place)];
        const Ref<Clip> clip = AssetLoad::CharacterAnimationLoad(MODEL_TRIBE, MODEL_GENDER, motion, 0, 0);
        if (!clip)
            continue;
        _animations.emplace(place, clip);
        for (const Ref<ClipPlayer>& player : _objRootAni)
            if (!player->Has(ClipName(motion)))
                player->Add(clip, ClipName(motion));
    }
}

void ResourcesPreivew::playAnimation(const std::string& aniClipName, int32_t index) {
    if (_objRootAni.empty() || !_animations.contains(index))
        return Debug::LogError("there is no motion " + aniClipName);
    // Each part and the weapon has its own player, so all must start the same clip in the same
    // frame to move as one figure.
    for (const Ref<ClipPlayer>& player : _objRootAni) {
        player->Stop(aniClipName);
        player->SetCurrent(aniClipName);
        player->Play();
    }
    _isPlayingAni = true;
    _deltaT = 0;
    // Turns the place into the motion number. It has to be set before loadEffects, which takes the
    // motion from this field.
    _currPlayAniIndex = Motions[size_t(index)];
    loadEffects();
}

void ResourcesPreivew::loadEffects() {
    const int32_t number = getMotionEffectIndex(_currPlayAniIndex);
    if (number < 1)
        return Debug::Log(Format("motion {0} has no effect", _currPlayAniIndex));
    // A reference into the map, so the new effect takes the place of the old one for the same
    // motion and effects do not pile up.
    Ref<SceneObject>& effect = _effects[_currPlayAniIndex];
    Destroy(effect);
    effect = AssetLoad::CreateCharacterEffectLoad(MODEL_TRIBE, 1, number, false);
    if (effect)
        effect->Attach(_modelRoot);
}

int32_t ResourcesPreivew::getMotionEffectIndex(int32_t motion) {
    // Motion 16 gives effect 4, motion 19 is not listed and gives 0, and -1 gives -1. Two motions
    // may share an effect, as 51 and 97 do.
    static const std::map<int32_t, int32_t> effects = {
        {16, 4},   {17, 5},    {18, 6},    {20, 7},   {21, 8},   {22, 9},  {24, 10}, {25, 11}, {26, 12}, {32, 17},
        {34, 101}, {35, 102},  {36, 103},  {37, 104}, {38, 105}, {40, 19}, {49, 15}, {50, 50}, {51, 51}, {53, 53},
        {56, 16},  {57, 18},   {58, 60},   {59, 61},  {60, 62},  {61, 1},  {62, 21}, {63, 22}, {64, 23}, {65, 24},
        {66, 25},  {67, 26},   {68, 27},   {69, 28},  {70, 29},  {71, 66}, {72, 67}, {73, 88}, {74, 91}, {75, 92},
        {76, 30},  {77, 31},   {78, 32},   {79, 33},  {80, 34},  {81, 68}, {82, 69}, {83, 89}, {84, 93}, {85, 94},
        {86, 35},  {87, 38},   {88, 41},   {89, 42},  {90, 45},  {91, 70}, {92, 73}, {93, 90}, {94, 95}, {95, 98},
        {97, 51},  {109, 109}, {110, 110}, {111, 111}};
    if (motion < 0)
        return -1;
    const auto found = effects.find(motion);
    return found == effects.end() ? 0 : found->second;
}

// The zone

void ResourcesPreivew::loadZone() {
    Destroy(_zoneObj);
    _zoneObj = AssetLoad::CreateZoneLoad(MODEL_ZONE_IDX);
    // The same height as the model's root, so that zone and character line up.
    if (_zoneObj)
        _zoneObj->SetPosition({0, -1, 0});
}
