/*
 * Asks for a name and then requests a character whose looks were handed over beforehand.
 * SetCharacterAvatarData has to run before the player confirms, or the request goes out with
 * zeros. Confirming checks the length of the name and passes everything to CreateAvatar of the
 * CHARCREATE screen, which finds the slot and sends the message.
 */
#include "character_select/creation/CharNickName.h"

#include "character_select/CharacterScreen.h"
#include "character_select/creation/CHARCREATEPanelUI.h"
#include "core/VDStringTable.h"
#include "engine/scene/Description.h"
#include "engine/scene/SceneObject.h"
#include "engine/ui/TextInput.h"
#include "rules/Colours.h"
#include "ui/framework/UIController.h"
#include "ui/framework/Widgets.h"

DESCRIBE(CharNickName, Component, NickNameInfoLabel, InputUserNickName, InputNickNameLabel, GuideNickNameLabel_1,
         GuideNickNameLabel_2, CancelBtnLabel, OkBtnLabel, OnClickInputOk, OnClickInputCancel);

void CharNickName::Initialize() {
    UtilitySetting::SET_LABEL(NickNameInfoLabel, VDStringTable::Get(100083));
    UtilitySetting::SET_LABEL(InputNickNameLabel, VDStringTable::Get(100107), Color::Bytes(255, 235, 4));
    UtilitySetting::SET_LABEL(GuideNickNameLabel_1, VDStringTable::Get(100084), Colours::Black);
    UtilitySetting::SET_LABEL(GuideNickNameLabel_2, VDStringTable::Get(100108), Colours::Black);
    UtilitySetting::SET_LABEL_FIXCOLOR(CancelBtnLabel, VDStringTable::Get(100085));
    UtilitySetting::SET_LABEL_FIXCOLOR(OkBtnLabel, VDStringTable::Get(100086));
    // Each Initialize starts with an empty field, but the stored looks remain.
    if (InputUserNickName)
        InputUserNickName->SetValue("");
}

void CharNickName::SetActive(bool isActive) {
    Object().SetActive(isActive);
}

// Stores the numbers unchecked. Tribe and gender must count from 0, because CreateAvatar adds 1 to
// each.
void CharNickName::SetCharacterAvatarData(int32_t tribeIndex, int32_t genderIndex, int32_t hairIndex, int32_t faceIndex,
                                          int32_t weaponIndex) {
    createdAvatarTribeIndex = tribeIndex;
    createdAvatarGenderIndex = genderIndex;
    createdAvatarHairIndex = hairIndex;
    createdAvatarFaceIndex = faceIndex;
    createdAvatarWeaponIndex = weaponIndex;
}

void CharNickName::OnClickInputOk() {
    // The longest name is therefore 12 bytes, not 12 letters. Hangul in UTF-8 takes three bytes a
    // syllable, so four syllables fit and five, at 15 bytes, are refused.
    constexpr size_t tooLong = 13; // bytes
    const std::string name = InputUserNickName ? InputUserNickName->Value() : "";
    if (name.empty())
        return CharacterScreen::ShowError(100109);
    if (name.size() >= tooLong)
        return CharacterScreen::ShowError(100110);
    if (const Ref<CHARCREATEPanelUI> screen = UIController::Find<CHARCREATEPanelUI>("CHARCREATE"))
        screen->CreateAvatar(createdAvatarTribeIndex, createdAvatarGenderIndex, createdAvatarHairIndex,
                             createdAvatarFaceIndex, createdAvatarWeaponIndex, name, false);
}

// Sends nothing and keeps both the typed name and the stored looks.
void CharNickName::OnClickInputCancel() {
    if (const Ref<CHARCREATEPanelUI> screen = UIController::Find<CHARCREATEPanelUI>("CHARCREATE"))
        screen->ChangeStep(CHARCREATEPanelUI::Customizing);
}
