/*
 * Runs the panel where gender, looks, weapon and name are chosen. It remembers the tribe it was
 * opened for and hands tribe and gender to CharPreset, which holds the choices of looks.
 * SetCurrTribeCharPresets has to come first, since changing the gender and describing a weapon
 * both rely on the remembered tribe. Moving to another step goes through the CHARCREATE screen,
 * which shows and hides this panel.
 */
#include "character_select/creation/CharCustomizing.h"

#include "character_select/creation/CHARCREATEPanelUI.h"
#include "character_select/creation/CharPreset.h"
#include "character_select/creation/TribeInfo.h"
#include "core/VDStringTable.h"
#include "engine/base/Text.h"
#include "engine/scene/Description.h"
#include "engine/scene/SceneObject.h"
#include "engine/ui/Label.h"
#include "engine/ui/TextInput.h"
#include "engine/ui/TextLayout.h"
#include "rules/Colours.h"
#include "ui/framework/UIController.h"
#include "ui/framework/Widgets.h"

using namespace engine;

DESCRIBE(CharCustomizing, Component, TribeIconSpr, TribeIconBg, SelectGenderIconSpr, previewLabel, CharPreset,
         SelectedTribeDesc, CurrSelectWeaponDesc, NickNameLabel, UserInputNickNameLabel, InputUserNickName,
         OnClickGenderMale, OnClickGenderFeMale, OnClickPreview, OnClickNickNameInput);

namespace {

void GoTo(int32_t step) {
    if (const Ref<CHARCREATEPanelUI> screen = UIController::Find<CHARCREATEPanelUI>("CHARCREATE"))
        screen->ChangeStep(step);
}

} // namespace

void CharCustomizing::Initialize() {
    // No tribe yet. Until one is set, a click on a gender changes nothing, because
    // SetCurrTribeCharPresets refuses a negative tribe.
    currSelectTribeIndex = -1;
    UtilitySetting::SET_LABEL(previewLabel, VDStringTable::Get(100079));
    for (const Array<Ref<SceneObject>>& marks : {TribeIconSpr, SelectGenderIconSpr})
        for (const Ref<SceneObject>& mark : marks)
            UtilitySetting::SET_ACTIVE_GAMEOBJECT(false, mark);
    if (CharPreset)
        CharPreset->Initialize();
    UtilitySetting::SET_LABEL(NickNameLabel, VDStringTable::Get(100158) + " : ");
    // The label is filled from the input field, which is why the typed name survives a Reset.
    UtilitySetting::SET_LABEL(UserInputNickNameLabel, engine::AsWritten(NickName()));
    TribeInfo::ShowName(SelectedTribeDesc, 0);
}

void CharCustomizing::Reset() {
    Initialize();
    if (CharPreset)
        CharPreset->ClearChar3DModel();
}

void CharCustomizing::SetActive(bool isActive) {
    Object().SetActive(isActive);
}

void CharCustomizing::SetCurrTribeCharPresets(int32_t currTribeIndex, int32_t currGenderIndex, int32_t vagabondTribe) {
    // Checked before anything is stored, so a refused call leaves the earlier tribe, marks and
    // presets as they were. The vagabond's borrowed tribe is not checked here;
    // SetCurrSelectWeaponDesc tests it before using it as an index.
    if (currGenderIndex < 0 || currGenderIndex > 1 || currTribeIndex < 0 || currTribeIndex >= TribeInfo::Tribes)
        return;
    currSelectTribeIndex = currTribeIndex;
    currSelectVagabondTribeIndex = vagabondTribe;
    TribeInfo::ShowName(SelectedTribeDesc, currTribeIndex);
    // Exactly the mark at the chosen index is lit and the others go dark. An index beyond the list
    // leaves them all dark.
    for (int i = 0; i < SelectGenderIconSpr.Length(); ++i)
        UtilitySetting::SET_ACTIVE_GAMEOBJECT(i == currGenderIndex, SelectGenderIconSpr[i]);
    for (int i = 0; i < TribeIconSpr.Length(); ++i)
        UtilitySetting::SET_ACTIVE_GAMEOBJECT(i == currTribeIndex, TribeIconSpr[i]);
    if (CharPreset)
        CharPreset->SetPresets(currTribeIndex, currGenderIndex, vagabondTribe);
}

// Keeps the tribe and sets the presets anew for the other gender.
void CharCustomizing::ChooseGender(int32_t gender) {
    SetCurrTribeCharPresets(currSelectTribeIndex, gender, currSelectVagabondTribeIndex);
}

void CharCustomizing::SetCurrSelectWeaponDesc(int32_t currSelectWeaponIndex) {
    constexpr const char* colors[] = {UtilitySetting::TRIBE_HEX_COLOR_J, UtilitySetting::TRIBE_HEX_COLOR_S,
                                      UtilitySetting::TRIBE_HEX_COLOR_M};
    constexpr int32_t names[][3] = {{100181_text, 100182_text, 100183_text},
                                    {100184_text, 100185_text, 100186_text},
                                    {100187_text, 100188_text, 100189_text}};
    constexpr int32_t strengths[] = {100204_text, 100203_text, 100205_text}; // by weapon
    // A vagabond has no row in the tables, so the tribe whose weapons it takes supplies the names
    // and the colour.
    const int32_t tribe =
        currSelectTribeIndex == TribeInfo::Vagabond ? currSelectVagabondTribeIndex : currSelectTribeIndex;
    if (tribe < 0 || tribe > 2)
        return;
    // Weapons 1 to 3 become indexes 0 to 2; any other number falls back to the first weapon.
    const int32_t weapon = currSelectWeaponIndex >= 1 && currSelectWeaponIndex <= 3 ? currSelectWeaponIndex - 1 : 0;
    // The colour is argument 4 and is used twice, around the weapon's name and around its
    // strength, with [-] ending each. Tribe 1 with weapon 2 gives name 100185 and strength 100203
    // in the colour of S.
    UtilitySetting::SET_LABEL(CurrSelectWeaponDesc,
                              Format("[{4}]{0}[-]{1}\n[{4}]{2}[-]\n{3}", VDStringTable::Get(names[tribe][weapon]),
                                     VDStringTable::Get(100202), VDStringTable::Get(strengths[weapon]),
                                     VDStringTable::Get(100206), colors[tribe]));
}

// A missing label counts as showing a name, so a scene without one does not block creation at this
// check.
bool CharCustomizing::ShowsNickName() const {
    return !UserInputNickNameLabel || !UserInputNickNameLabel->Text().empty();
}

// Without an input field the name is empty, which callers must expect.
std::string CharCustomizing::NickName() const {
    return InputUserNickName ? InputUserNickName->Value() : "";
}

void CharCustomizing::ForgetNickName() {
    if (InputUserNickName)
        InputUserNickName->SetValue("");
}

// The step change takes this panel off the screen and reads the current choices from CharPreset.
void CharCustomizing::OnClickPreview() {
    GoTo(CHARCREATEPanelUI::Preview);
}

void CharCustomizing::OnClickNickNameInput() {
    GoTo(CHARCREATEPanelUI::NickName);
}
