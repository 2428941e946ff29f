/*
 * Shows the finished character and plays its weapon motions on request. SetVagabondChacterData is
 * the way in: it resets the state, stores the indexes, loads the parts, starts the idle motion and
 * points the camera. A motion button then sets currAniIndex, which LoadMotion and PlayMotion use
 * both as the number to load and as the clip's name. The parts have separate players, so each step
 * is repeated for each part that was loaded.
 */
#include "character_select/creation/CharPreview.h"

#include "actors/model/SkinPart.h"
#include "assets/AssetLoad.h"
#include "character_select/CharacterScreen.h"
#include "character_select/creation/TribeInfo.h"
#include "character_select/models/CHARMODELManager.h"
#include "core/Debug.h"
#include "core/VDStringTable.h"
#include "engine/scene/Description.h"
#include "engine/scene/SceneObject.h"
#include "engine/space/Clip.h"
#include "engine/space/ClipPlayer.h"
#include "engine/ui/Label.h"
#include "engine/ui/Sprite.h"
#include "ui/framework/Widgets.h"
#include "world/camera/S12_CAMERA_OBJECT.h"

using namespace engine;

DESCRIBE(CharPreview, Component, SelectLabel, SelectIconSpr, OnClick_MOTION_NUM_1, OnClick_MOTION_NUM_2,
         OnClick_MOTION_NUM_3);

void CharPreview::Intialize() {
    currTribeIndex = currVagabondTribeIndex = currGenderIndex = -1;
    currHairIndex = currFaceIndex = currWeaponIndex = currAniIndex = -1;
    // The labels take consecutive texts: the third one gets 100082.
    for (int i = 0; i < SelectLabel.Length(); ++i)
        UtilitySetting::SET_LABEL(SelectLabel[i], VDStringTable::Get(100080 + i));
    for (const Ref<Sprite>& mark : SelectIconSpr)
        UtilitySetting::SET_ACTIVE_GAMEOBJECT(false, mark);
}

void CharPreview::SetActive(bool isActive) {
    Object().SetActive(isActive);
}

void CharPreview::SetChacterData(int32_t tribeIndex, int32_t genderIndex, int32_t hairIndex, int32_t faceIndex,
                                 int32_t weaponIndex) {
    // The -1 stands for no vagabond looks. Should the tribe be the vagabonds all the same,
    // LookTribe raises it to 0.
    SetVagabondChacterData(tribeIndex, genderIndex, -1, hairIndex, faceIndex, weaponIndex);
}

void CharPreview::SetVagabondChacterData(int32_t tribeIndex, int32_t genderIndex, int32_t vagabondTribeIndex,
                                         int32_t hairIndex, int32_t faceIndex, int32_t weaponIndex) {
    // This sets every index to -1 and hides the marks, so it has to come before the new values are
    // stored.
    Intialize();
    currTribeIndex = tribeIndex;
    currVagabondTribeIndex = vagabondTribeIndex;
    currGenderIndex = genderIndex;
    currHairIndex = hairIndex;
    currFaceIndex = faceIndex;
    currWeaponIndex = weaponIndex;
    // LoadMotion reads this number, so the idle clip is the first that each part receives.
    currAniIndex = IdleMotion;
    LoadModel();
    LoadMotion();
    // The camera follows the hair part in slot 0. If that could not be loaded, the camera keeps
    // its former target.
    if (const Ref<S12_CAMERA_OBJECT> orbit = CharacterScreen::Orbit(); orbit && charModelObjs[0]) {
        orbit->SetTarget(charModelObjs[0]);
        orbit->Reset();
    }
}

// The model: each part stands and moves by itself

void CharPreview::ClearCharacterModel() {
    for (Ref<SceneObject>& part : charModelObjs)
        Destroy(std::exchange(part, nullptr));
}

void CharPreview::LoadModel() {
    ClearCharacterModel();
    constexpr int32_t fine = 44; // clothes and weapons
    // The order is that of the slots in charModelObjs, with the weapon last so that it can be left
    // out.
    const std::pair<int32_t, int32_t> parts[] = {{SkinPart::Hair, currHairIndex},
                                                 {SkinPart::Face, currFaceIndex},
                                                 {SkinPart::Body, fine},
                                                 {SkinPart::Legs, fine},
                                                 {SkinPart::Weapon + currWeaponIndex - 1, fine}};
    // Only weapons 1 to 3 have a part. For another index, such as -1, four parts are loaded and
    // the last slot stays empty.
    const int count = currWeaponIndex >= 1 && currWeaponIndex <= 3 ? 5 : 4;
    for (int i = 0; i < count; ++i)
        charModelObjs[i] = LoadPart(parts[i].first, parts[i].second);
}

// The loader counts gender from 1, and LookTribe already does so for the tribe. The result may be
// null, and users of the slots test for that.
Ref<SceneObject> CharPreview::LoadPart(int32_t part, int32_t data) const {
    const Ref<SceneObject> made = AssetLoad::CreateCharacterSkinLoad(
        LookTribe(), currGenderIndex + 1, currTribeIndex == TribeInfo::Vagabond ? 1 : 0, part, data);
    if (made)
        made->SetPosition(CHARMODELManager::StagePlace);
    return made;
}

// A vagabond with looks 2 gives 3, and one with looks -1 gives 1, the same as looks 0.
int32_t CharPreview::LookTribe() const {
    return (currTribeIndex == TribeInfo::Vagabond ? std::max(currVagabondTribeIndex, 0) : currTribeIndex) + 1;
}

// Motions

void CharPreview::ShowMotion(int32_t number) {
    for (int i = 0; i < SelectIconSpr.Length(); ++i)
        UtilitySetting::SET_ACTIVE_GAMEOBJECT(i == number - 1, SelectIconSpr[i]);
    // Each weapon has its own block of ten numbers: weapon 1 with button 1 gives 73, weapon 3 with
    // button 3 gives 95.
    currAniIndex = currWeaponIndex * 10 + 62 + number;
    LoadMotion();
}

void CharPreview::LoadMotion() {
    const Ref<Clip> clip = AssetLoad::CharacterAnimationLoad(LookTribe(), currGenderIndex + 1, currAniIndex, 0, 0);
    if (!clip)
        Debug::LogFormat("there is no motion {0} to show", currAniIndex);
    // Clips are added under their number, so the idle clip from the first load stays there for
    // PlayMotion to blend to.
    for (const Ref<SceneObject>& part : charModelObjs)
        if (part && clip)
            part->GetOrAdd<ClipPlayer>().Add(clip, std::to_string(currAniIndex));
    PlayMotion();
}

void CharPreview::PlayMotion() {
    const std::string motion = std::to_string(currAniIndex), idle = std::to_string(IdleMotion);
    float length = 0;
    for (const Ref<SceneObject>& part : charModelObjs) {
        const Ref<ClipPlayer> player = part ? part->Get<ClipPlayer>() : nullptr;
        // Parts without a player, or whose player does not start the motion, have no say in the
        // length.
        if (!player || !player->Play(motion))
            continue;
        length = player->Length(motion);
        // Idle needs no blend into itself.
        if (currAniIndex != IdleMotion)
            player->Blend(idle, length + 1);
    }
    // A routine still waiting from an earlier motion would set currAniIndex to idle in the middle
    // of this one.
    StopRoutines();
    if (length > 0)
        Run(changeDefaultAnim(length));
}

Routine CharPreview::changeDefaultAnim(float length) {
    // For a motion of 2 seconds this waits 2.9, a little less than the 3 given to Blend. Only the
    // number changes here; the players are not touched.
    co_await Seconds(length + 0.9f);
    currAniIndex = IdleMotion;
}
