/*
 * Sends the request for a new character and deals with the answer. Create collects the looks and
 * the checked name, and CreateAvatar picks a slot and turns the indexes into the numbers the
 * server expects. When the answer comes, R_CREATE_AVATAR_OK either shows an error or lets Keep
 * store the character and move on to the selection. Slot numbers count from 1, while the array
 * that holds the characters counts from 0.
 */
#include "boot/TitleController.h"
#include "character_select/CharacterScreen.h"
#include "character_select/NickName.h"
#include "character_select/creation/CHARCREATEPanelUI.h"
#include "character_select/creation/CharCustomizing.h"
#include "character_select/creation/CharPreset.h"
#include "character_select/creation/TribeInfo.h"
#include "core/Debug.h"
#include "core/S01_GLOBAL_OBJECT.h"
#include "core/VDStringTable.h"
#include "data/S03_DATA_OBJECT.h"
#include "engine/base/Clock.h"
#include "engine/base/Text.h"
#include "engine/device/Settings.h"
#include "engine/scene/SceneObject.h"
#include "net/S02_NETWORK_OBJECT.h"
#include "records/CopyOf.h"
#include "records/G_AVATAR_INFO.h"
#include "rules/CurrentCharacter.h"
#include "ui/framework/Scenes.h"
#include "ui/framework/Widgets.h"

using namespace engine;

void CHARCREATEPanelUI::Create() {
    // The order matters: CheckNickname uses CharCustomizing without testing it.
    if (!CharCustomizing || !CharCustomizing->CharPreset || !CheckNickname())
        return;
    // A vagabond goes out as the tribe it borrows from, with a flag beside it. If that tribe is 1,
    // the server gets tribe 2 and flag 1.
    const bool vagabond = selectedTribeIndex == TribeInfo::Vagabond;
    const CharPreset& chosen = *CharCustomizing->CharPreset;
    CreateAvatar(vagabond ? selectedVagabondTribeIndex : selectedTribeIndex, chosen.CurrSelectGenderIndex(),
                 chosen.CurrSelectHairIndex(), chosen.CurrSelectFaceIndex(), chosen.CurrSelectWeaponIndex(),
                 CharCustomizing->NickName(), vagabond);
}

/// Tells the player what is wrong with the name.
bool CHARCREATEPanelUI::CheckNickname() const {
    const std::string name = CharCustomizing->NickName();
    int32_t fault = 0;
    // This looks at the label on the panel, whereas the other checks look at the text in the input
    // field. Only a name that passes both tests here reaches the general check, whose result is
    // returned as it is.
    if (!CharCustomizing->ShowsNickName())
        fault = 100084_text;
    else if (Data().IsBadLANGUAGE(name))
        fault = 100091_text;
    if (fault == 0)
        return UtilitySetting::CheckNickName(name);
    CharacterScreen::ShowError(fault);
    return false;
}

void CHARCREATEPanelUI::CreateAvatar(int32_t avatarTribeIndex, int32_t avatarGenderIndex, int32_t avatarHairIndex,
                                     int32_t avatarFaceIndex, int32_t avatarWeaponIndex,
                                     const std::string& avatarNickName, bool tNaingInTribe) {
    const Array<G_AVATAR_INFO>& slots = Global().mG_AVATAR_INFO;
    // A slot counts as free when its character has no name. If the first two are taken, the offset
    // is 2 and the slot number 3; if none is free, the number sent is 0.
    const auto free = std::ranges::find_if(slots, [](const G_AVATAR_INFO& slot) { return slot.mAvatarName.empty(); });
    const int32_t slotNumber = free == slots.end() ? 0 : int32_t(free - slots.begin()) + 1;
    // Tribe and gender count from 0 here and from 1 in the message, so gender 0 is sent as 1.
    // Weapons already count from 1, and hair and faces are content numbers, so these go unchanged.
    Network().T_CREATE_AVATAR(slotNumber, avatarNickName, avatarTribeIndex + 1, avatarGenderIndex + 1, avatarHairIndex,
                              avatarFaceIndex, avatarWeaponIndex, tNaingInTribe ? 1 : 0);
}

void CHARCREATEPanelUI::R_CREATE_AVATAR_OK(int32_t resultIndex, int32_t slotNumber, const G_AVATAR_INFO& avatarInfo) {
    constexpr int32_t reasons[] = {100091_text, 100092_text, 100093_text};
    // Results 1 to 3 have messages of their own; result 2 shows 100092.
    if (resultIndex >= 1 && resultIndex <= 3)
        return CharacterScreen::ShowError(reasons[resultIndex - 1]);
    // The slot comes from the server and becomes an array index in Keep, so it is checked first. A
    // success with an impossible slot is logged and then ends in the same general message as an
    // unknown result, with nothing stored.
    const bool exists = slotNumber >= 1 && slotNumber <= Global().mG_AVATAR_INFO.Length();
    if (resultIndex == 0 && !exists)
        Debug::LogErrorFormat("the server makes a character in slot {0}, which does not exist", slotNumber);
    if (resultIndex != 0 || !exists)
        return CharacterScreen::ShowError(100012);
    Keep(slotNumber, avatarInfo);
}

void CHARCREATEPanelUI::Keep(int32_t slotNumber, const G_AVATAR_INFO& avatarInfo) {
    if (CharCustomizing)
        CharCustomizing->Reset();
    Global().mG_AVATAR_INFO[slotNumber - 1] = CopyOf(avatarInfo); // the next message reuses it
    // The record and the current slot are both set before the title step changes, so the new
    // character is in place when the selection opens.
    UtilitySetting::SetCurrAvatarSlot(slotNumber);
    if (TitleController::Instance)
        TitleController::Instance->ChangeTitleStep(UtilitySetting::E_TITLESCENE_UI_TYPE::CHAR_SELECT);
    CountFirstCharacter();
}

// The stored flag makes this happen once for as long as the settings last, however many characters
// follow. The day is taken from local time.
void CHARCREATEPanelUI::CountFirstCharacter() {
    constexpr const char* counted = "FIRST_CHARACTER_CREATE";
    if (Settings().Int(counted) != 0)
        return;
    Global().SetFirebaseLogEvent(0, counted);
    const DateTime today = LocalNow();
    Settings().Set("FIRST_CONNECT_DAYTIME", Format("{0}_{1}_{2}", today.Year(), today.Month(), today.Day()));
    Settings().Set(counted, 1);
}
