/*
 * Lets the player pick hair, face and weapon for a new character and keeps the model on the stage
 * in step. Initialize has to run first, because it opens the hair and face choices on their button
 * arrays. A click then changes one index, and just that part is replaced. A change of tribe goes
 * through SelectFirst instead, which puts every choice back to its first value and builds the
 * whole model again. The part loading in CharPreset/Model.cpp reads the same indexes, so they must
 * be set before it is called.
 */
#include "character_select/creation/CharPreset.h"

#include "boot/TitleController.h"
#include "character_select/CharacterScreen.h"
#include "character_select/creation/CHARCREATEPanelUI.h"
#include "character_select/creation/TribeInfo.h"
#include "engine/base/Text.h"
#include "engine/scene/Description.h"
#include "engine/scene/SceneObject.h"
#include "engine/ui/Button.h"
#include "ui/framework/UIController.h"
#include "ui/framework/Widgets.h"
#include "world/camera/S12_CAMERA_OBJECT.h"

using namespace engine;

DESCRIBE(CharPreset, Component, ArrSpHair, ArrSpFace, ArrSpWeapon, ArrHairSet, ArrFaceSet, SelectHairSpr, SelectFaceSpr,
         SelectWeaponSpr, leftFaceBtn, rightFaceBtn, OnClickHair_RightArrow, OnClickHair_LeftArrow,
         OnClickFace_RightArrow, OnClickFace_LeftArrow, OnClickSelect_HAIR_Preset, OnClickSelect_FACE_Preset,
         OnClickSelect_WEAPON_Preset_Num0, OnClickSelect_WEAPON_Preset_Num1, OnClickSelect_WEAPON_Preset_Num2);

namespace {

constexpr int32_t Sapa = 1;
// Rows go by LookTribe, columns by the weapon's place, so tribe 1 at place 2 gives BEEPA.
constexpr const char* WeaponNames[][3] = {
    {"GUM", "DO", "KWON"}, {"SSANGKEUK", "TAEDO", "BEEPA"}, {"BAKDO", "JANGCHANG", "GUMKANGJU"}};

/// At the place where all parts stand, since each part can be replaced.
void LookAtCharacter() {
    const Ref<S12_CAMERA_OBJECT> orbit = CharacterScreen::Orbit();
    if (!orbit || !TitleController::Instance)
        return;
    orbit->SetTarget(TitleController::Instance->Character_Root);
    orbit->Reset();
}

void LookFromTheFront() {
    if (const Ref<S12_CAMERA_OBJECT> orbit = CharacterScreen::Orbit())
        orbit->Reset();
}

} // namespace

void CharPreset::Initialize() {
    hairs.Open(LookChoices::Hair, ArrSpHair, ArrHairSet, SelectHairSpr);
    faces.Open(LookChoices::Face, ArrSpFace, ArrFaceSet, SelectFaceSpr);
    // The arrows are of use only when there is a second page to turn to.
    for (const Ref<SceneObject>& arrow : {leftFaceBtn, rightFaceBtn})
        UtilitySetting::SET_ACTIVE_GAMEOBJECT(faces.PageCount() >= 2, arrow);

    // ShowIcons and LookTribe read these, so they are set before the icons are shown. The gender
    // stays -1 until SelectFirst gives one.
    currSelectTribeIndex = currSelectVagabondTribeIndex = 0;
    currSelectWeaponIndex = currSelectGenderIndex = -1;
    ShowIcons();
    currSelectHairIndex = hairs.ShowFirst();
    currSelectFaceIndex = faces.ShowFirst();
    SelectWeapon(0);
}

// The distance is the camera's place along the z axis of the character root, and it is set before
// LookAtCharacter gives the camera its target.
void CharPreset::Shown() {
    const Ref<S12_CAMERA_OBJECT> orbit = CharacterScreen::Orbit();
    const Ref<TitleController> title = TitleController::Instance;
    if (!orbit || !title || !title->Character_Root)
        return;
    // From where the camera has come to, without a jump
    orbit->SetCurrentDistance(title->Character_Root->ToLocal(orbit->Object().WorldPosition()).z);
    LookAtCharacter();
}

void CharPreset::Frame() {
    if (const Ref<S12_CAMERA_OBJECT> orbit = CharacterScreen::Orbit())
        orbit->UPDATE_FOR_LOGIC();
}

void CharPreset::Hidden() {
    if (const Ref<S12_CAMERA_OBJECT> orbit = CharacterScreen::Orbit()) {
        // The camera is updated once by hand here, so that the turn back does not wait for another
        // Frame.
        orbit->SetCurrentRotation({180, 0});
        orbit->UPDATE_FOR_LOGIC();
    }
}

// Looks the panel up on first use and keeps it. As long as it is not found, each call looks again
// and returns null, which callers have to test.
const Ref<CHARCREATEPanelUI>& CharPreset::Screen() {
    if (!charCreatePanelUI)
        charCreatePanelUI = UIController::Find<CHARCREATEPanelUI>("CHARCREATE");
    return charCreatePanelUI;
}

// Hair and faces

void CharPreset::OnClickSelect_HAIR_Preset(const Ref<SceneObject>& pressed) {
    // When Choose returns false, the part on the stage stays and nothing is loaded.
    if (!hairs.Choose(*pressed, currSelectHairIndex))
        return;
    Replace(HairPart);
    if (charModelObjs[HairPart])
        LookAtCharacter();
}

void CharPreset::OnClickSelect_FACE_Preset(const Ref<SceneObject>& pressed) {
    if (!faces.Choose(*pressed, currSelectFaceIndex))
        return;
    Replace(FacePart);
    LookFromTheFront();
}

// The pictures count tribe and gender from 1. While no gender is chosen, -1 is raised to 0 and so
// asks for gender 1.
void CharPreset::ShowIcons() {
    const int32_t tribe = LookTribe();
    for (const LookChoices* looks : {&hairs, &faces})
        looks->ShowPictures(tribe + 1, std::max(currSelectGenderIndex, 0) + 1);
    // Each row of WeaponNames has three entries, so further buttons get no picture.
    for (int i = 0; i < std::min(ArrSpWeapon.Length(), 3); ++i)
        if (ArrSpWeapon[i])
            ArrSpWeapon[i]->SetNormalSprite(
                Format("UI_ICON_WEAPON_{0}_{1}", LookChoices::TribeNames[tribe], WeaponNames[tribe][i]));
}

// Weapons

void CharPreset::SelectWeapon(int32_t place) {
    for (int i = 0; i < SelectWeaponSpr.Length(); ++i)
        UtilitySetting::SET_ACTIVE_GAMEOBJECT(i == place, SelectWeaponSpr[i]);
    // Places count from 0 but the index from 1: place 2 is kept as 3. Without marks the index
    // stays as it was.
    if (SelectWeaponSpr.Length() > 0)
        currSelectWeaponIndex = place + 1;
}

void CharPreset::ChooseWeapon(int32_t place) {
    // A press on the weapon already held must not load the part again or move the camera.
    if (place + 1 == currSelectWeaponIndex)
        return;
    // This comes first, since both the description and Replace read the new index.
    SelectWeapon(place);
    ShowWeaponDescription();
    Replace(WeaponPart);
    LookFromTheFront();
}

void CharPreset::ShowWeaponDescription() {
    if (Screen())
        Screen()->SetCurrSelectWeaponDesc(currSelectWeaponIndex);
}

// All together

void CharPreset::SelectFirst(int32_t tribe, int32_t gender, int32_t vagabondTribe) {
    currSelectTribeIndex = tribe;
    currSelectVagabondTribeIndex = vagabondTribe;
    currSelectGenderIndex = gender;
    currSelectHairIndex = hairs.ShowFirst();
    currSelectFaceIndex = faces.ShowFirst();
    // LookTribe also covers a vagabond who looks like tribe 1: both begin with the second weapon,
    // which is index 2.
    SelectWeapon(LookTribe() == Sapa ? 1 : 0);
    ShowWeaponDescription();
    loadCharacter3DModel();
}

// The icons depend on tribe and gender, so they are shown again after both have changed.
void CharPreset::SetPresets(int32_t tribe, int32_t gender, int32_t vagabondTribe) {
    SelectFirst(tribe, gender, vagabondTribe);
    ShowIcons();
}

void CharPreset::SetPreset_TribeSelect(int32_t tribe, int32_t gender, int32_t vagabondTribe) {
    SelectFirst(tribe, gender, vagabondTribe);
    if (const Ref<TitleController> title = TitleController::Instance) {
        // The parts are loaded one by one, and here they are hung under the common root that the
        // camera targets.
        for (const Ref<SceneObject>& part : charModelObjs)
            if (part)
                part->Attach(title->Character_Root);
        title->ChangeTribeBG(tribe);
    }
    // A vagabond in a hat has no hair part, and then the camera is left as it is.
    if (charModelObjs[HairPart])
        LookAtCharacter();
}
