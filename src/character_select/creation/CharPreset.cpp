#include "character_select/creation/CharPreset.h"

#include "boot/TitleController.h"
#include "character_select/creation/CHARCREATEPanelUI.h"
#include "character_select/creation/TribeInfo.h"
#include "core/Debug.h"
#include "core/UtilitySetting.h"
#include "data/CONTENTS_DATA.h"
#include "data/S03_DATA_OBJECT.h"
#include "engine/base/Text.h"
#include "engine/scene/Description.h"
#include "engine/scene/SceneObject.h"
#include "engine/space/Camera.h"
#include "engine/ui/Button.h"
#include "engine/ui/Sprite.h"
#include "ui/framework/UIController.h"
#include "world/camera/S12_CAMERA_OBJECT.h"

using namespace engine;

DESCRIBE(CharPreset, Component, ArrSpHair, ArrSpFace, ArrSpWeapon, ArrHairSet, ArrFaceSet, SelectHairSpr, SelectFaceSpr,
         SelectWeaponSpr, leftFaceBtn, rightFaceBtn, OnClickHair_RightArrow, OnClickHair_LeftArrow,
         OnClickFace_RightArrow, OnClickFace_LeftArrow, OnClickSelect_HAIR_Preset, OnClickSelect_FACE_Preset,
         OnClickSelect_WEAPON_Preset_Num0, OnClickSelect_WEAPON_Preset_Num1, OnClickSelect_WEAPON_Preset_Num2);

namespace {

constexpr int32_t Sapa = 1;
constexpr const char* TribeNames[] = {"JUNGPA", "SAPA", "MAGYO"};
constexpr const char* WeaponNames[][3] = {
    {"GUM", "DO", "KWON"}, {"SSANGKEUK", "TAEDO", "BEEPA"}, {"BAKDO", "JANGCHANG", "GUMKANGJU"}};

template <class Mark> void MarkOnly(const Array<Ref<Mark>>& marks, int32_t place) {
    for (int i = 0; i < marks.Length(); ++i)
        UtilitySetting::SET_ACTIVE_GAMEOBJECT(i == place, marks[i]);
}

Ref<S12_CAMERA_OBJECT> Orbit() {
    const Ref<Camera> camera = Camera::Main();
    return camera ? camera->Object().Get<S12_CAMERA_OBJECT>() : nullptr;
}

/// At the place where all parts stand, since each part can be replaced.
void LookAtCharacter() {
    const Ref<S12_CAMERA_OBJECT> orbit = Orbit();
    if (!orbit || !TitleController::Instance)
        return;
    orbit->SetTarget(TitleController::Instance->Character_Root);
    orbit->Reset();
}

void LookFromTheFront() {
    if (const Ref<S12_CAMERA_OBJECT> orbit = Orbit())
        orbit->Reset();
}

} // namespace

CharPreset::Looks CharPreset::Hair() {
    return {"HAIR",
            ArrSpHair,
            ArrHairSet,
            SelectHairSpr,
            arrHairData,
            nVisibleHairCount,
            nHairPageTotalCount,
            nSelectHairSet,
            currSelectHairIndex};
}

CharPreset::Looks CharPreset::Face() {
    return {"FACE",
            ArrSpFace,
            ArrFaceSet,
            SelectFaceSpr,
            arrFaceData,
            nVisibleFaceCount,
            nFacePageTotalCount,
            nSelectFaceSet,
            currSelectFaceIndex};
}

void CharPreset::Initialize() {
    constexpr int32_t hair = 800, faces = 801; // lists of the common table
    ReadLooks(Hair(), hair);
    ReadLooks(Face(), faces);
    for (const Ref<SceneObject>& arrow : {leftFaceBtn, rightFaceBtn})
        UtilitySetting::SET_ACTIVE_GAMEOBJECT(nFacePageTotalCount >= 2, arrow);

    nSelectHairSet = nSelectFaceSet = 0;
    currSelectTribeIndex = currSelectVagabondTribeIndex = 0;
    currSelectHairIndex = currSelectFaceIndex = currSelectWeaponIndex = currSelectGenderIndex = -1;
    ShowIcons();
    Select(Hair(), 0);
    Select(Face(), 0);
    SelectWeapon(0);
}

void CharPreset::Shown() {
    const Ref<S12_CAMERA_OBJECT> orbit = Orbit();
    const Ref<TitleController> title = TitleController::Instance;
    if (!orbit || !title || !title->Character_Root)
        return;
    // From where the camera has come to, without a jump
    orbit->SetCurrentDistance(title->Character_Root->ToLocal(orbit->Object().WorldPosition()).z);
    LookAtCharacter();
}

void CharPreset::Frame() {
    if (const Ref<S12_CAMERA_OBJECT> orbit = Orbit())
        orbit->UPDATE_FOR_LOGIC();
}

void CharPreset::Hidden() {
    if (const Ref<S12_CAMERA_OBJECT> orbit = Orbit()) {
        orbit->SetCurrentRotation({180, 0});
        orbit->UPDATE_FOR_LOGIC();
    }
}

const Ref<CHARCREATEPanelUI>& CharPreset::Screen() {
    if (!charCreatePanelUI)
        charCreatePanelUI = UIController::Find<CHARCREATEPanelUI>("CHARCREATE");
    return charCreatePanelUI;
}

// Hair and faces

void CharPreset::ReadLooks(const Looks& looks, int32_t list) {
    looks.numbers = S03_DATA_OBJECT::Instance().GET_COMMON_INFO_DATA(list).mScales;
    looks.usable = std::min(looks.buttons.Length(), int(looks.numbers.size()));
    looks.pageCount = std::min(looks.pages.Length(), (looks.usable + nVisibleCount - 1) / nVisibleCount);
    for (int i = looks.usable; i < looks.buttons.Length(); ++i) {
        const Ref<Button>& button = looks.buttons[i];
        if (!button)
            continue;
        button->SetSprite(Button::Disabled, "UI_ICON_LOCK");
        button->SetEnabled(false);
        if (const Ref<Sprite> sprite = button->Object().Get<Sprite>())
            sprite->SetSize(21, 29);
    }
}

void CharPreset::ShowPage(const Looks& looks, int32_t page) {
    looks.page = page;
    MarkOnly(looks.pages, page);
}

void CharPreset::TurnPage(const Looks& looks, int32_t step) {
    if (looks.pageCount > 0)
        ShowPage(looks, (looks.page + step + looks.pageCount) % looks.pageCount);
}

void CharPreset::Select(const Looks& looks, int32_t place) {
    MarkOnly(looks.marks, place);
    if (looks.marks.Length() > 0 && place < int32_t(looks.numbers.size()))
        looks.chosen = looks.numbers[size_t(place)];
}

int32_t CharPreset::NewChoice(const Looks& looks, const Ref<SceneObject>& pressed, const char* complaint) const {
    constexpr int32_t notANumber = INT32_MIN;
    const int32_t number = ParseInt(pressed->Name(), notANumber);
    if (number == notANumber)
        Debug::LogFormat("{0}{1}", complaint, pressed->Name());
    const bool exists = number >= 1 && number <= looks.usable;
    return exists && looks.numbers[size_t(number - 1)] != looks.chosen ? number - 1 : -1;
}

void CharPreset::OnClickSelect_HAIR_Preset(const Ref<SceneObject>& pressed) {
    const int32_t place = NewChoice(Hair(), pressed, "wrong object name:");
    if (place < 0)
        return;
    Select(Hair(), place);
    Replace(HairPart);
    if (charModelObjs[HairPart])
        LookAtCharacter();
}

void CharPreset::OnClickSelect_FACE_Preset(const Ref<SceneObject>& pressed) {
    const int32_t place = NewChoice(Face(), pressed, "wrong face object name:");
    if (place < 0)
        return;
    Select(Face(), place);
    Replace(FacePart);
    LookFromTheFront();
}

void CharPreset::ShowIcons() {
    const int32_t tribe = LookTribe();
    for (const Looks& looks : {Hair(), Face()})
        for (int i = 0; i < looks.usable; ++i)
            if (looks.buttons[i])
                looks.buttons[i]->SetNormalSprite(Format("UI_ICON_{0}_{1}-{2}_0{3}", looks.icon, TribeNames[tribe],
                                                         currSelectGenderIndex == 1 ? "WOMAN" : "MAN",
                                                         looks.numbers[size_t(i)]));
    for (int i = 0; i < std::min(ArrSpWeapon.Length(), 3); ++i)
        if (ArrSpWeapon[i])
            ArrSpWeapon[i]->SetNormalSprite(Format("UI_ICON_WEAPON_{0}_{1}", TribeNames[tribe], WeaponNames[tribe][i]));
}

// Weapons

void CharPreset::SelectWeapon(int32_t place) {
    MarkOnly(SelectWeaponSpr, place);
    if (SelectWeaponSpr.Length() > 0)
        currSelectWeaponIndex = place + 1;
}

void CharPreset::ChooseWeapon(int32_t place) {
    if (place + 1 == currSelectWeaponIndex)
        return;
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
    ShowPage(Hair(), 0);
    ShowPage(Face(), 0);
    Select(Hair(), 0);
    Select(Face(), 0);
    SelectWeapon(LookTribe() == Sapa ? 1 : 0);
    ShowWeaponDescription();
    loadCharacter3DModel();
}

void CharPreset::SetPresets(int32_t tribe, int32_t gender, int32_t vagabondTribe) {
    SelectFirst(tribe, gender, vagabondTribe);
    ShowIcons();
}

void CharPreset::SetPreset_TribeSelect(int32_t tribe, int32_t gender, int32_t vagabondTribe) {
    SelectFirst(tribe, gender, vagabondTribe);
    if (const Ref<TitleController> title = TitleController::Instance) {
        for (const Ref<SceneObject>& part : charModelObjs)
            if (part)
                part->Attach(title->Character_Root);
        title->ChangeTribeBG(tribe);
    }
    if (charModelObjs[HairPart])
        LookAtCharacter();
}
