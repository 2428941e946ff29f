/*
 * Takes a new name for the current character and asks the server to apply it, against the item the
 * player used in the world. Activation puts the character, its scenery and its model on the stage
 * before the base screen starts and the slots are laid out. The reply is heard only while the
 * screen is shown: success returns to the world, and a failure leaves the player here to try
 * again.
 */
#include "character_select/CHARRENAMEPanelUI.h"

#include "character_select/NickName.h"
#include "character_select/models/CHARMODELManager.h"
#include "core/BroadCastMessenger.h"
#include "core/S01_GLOBAL_OBJECT.h"
#include "core/VDStringTable.h"
#include "data/Contents.h"
#include "engine/scene/Description.h"
#include "engine/ui/TextInput.h"
#include "net/S02_NETWORK_OBJECT.h"
#include "records/G_AVATAR_INFO.h"
#include "rules/CurrentCharacter.h"
#include "rules/InventorySearch.h"
#include "ui/framework/Scenes.h"

using namespace engine;

DESCRIBE(CHARRENAMEPanelUI, CharacterListScreen, charChangeName, OnClickRenameConfirm, OnClickBackBtn);

void CHARRENAMEPanelUI::Initialize(int32_t) {
    setData(UtilitySetting::E_SCENE_TYPE::TITLE, Object());
    reset();
    CharacterListScreen::Initialize(ChangeDepth);
}

void CHARRENAMEPanelUI::ActivateUI() {
    TakeStage();
    if (!IsSlot(charAvatarSlotIndex))
        return;
    ShowCharacter();
    ShowScenery(UtilitySetting::GET_CURRENT_AVATAR(), Contents().ServerType() != E_SERVER_TYPE::NORMAL_SERVER);
    modelManager->LoadCharModel(charAvatarSlotIndex);
    CharacterListScreen::ActivateUI();
    LayOutSlots();
}

void CHARRENAMEPanelUI::Shown() {
    BroadCastMessenger::AddListener(BCMsgID::SERVER_R_RENAME_AVATAR, this, &CHARRENAMEPanelUI::R_RENAME_AVATAR_OK);
}

void CHARRENAMEPanelUI::Hidden() {
    BroadCastMessenger::RemoveListeners(this);
}

bool CHARRENAMEPanelUI::isCheckRenameStep() {
    return Global().changeCharacterStep == E_LOGIN_SCENE_STEP::E_NICKNAME_CHANGE;
}

void CHARRENAMEPanelUI::doConfirm() {
    const int32_t item = Global().mUseItemNumber;
    // Without an input field the name counts as empty and goes through the same check.
    const std::string name = charChangeName ? charChangeName->Value() : "";
    // The request goes out only if the name passes the check and the item is still in the
    // inventory.
    if (UtilitySetting::CheckNickName(name) && UtilitySetting::Get_InventoryInfoSlotIndex(item) != -1)
        Network().T_CHANGE_NAME(UtilitySetting::CURR_AVATAR_INDEX + 1, name, item);
}

// Only the result counts here; the slot and the record in the reply are not used. Results 1 and 3
// have messages of their own, and other failures share a general one.
void CHARRENAMEPanelUI::R_RENAME_AVATAR_OK(int32_t resultIndex, int32_t, G_AVATAR_INFO) {
    switch (resultIndex) {
    case 0:
        return OnClickBackBtn();
    case 1:
        return ShowError(100091_text);
    case 3:
        return ShowError(100093_text);
    default:
        return ShowError(100012_text);
    }
}

void CHARRENAMEPanelUI::OnClickBackBtn() {
    ReturnToWorld(E_LOGIN_SCENE_STEP::E_NICKNAME_CHANGE);
}
