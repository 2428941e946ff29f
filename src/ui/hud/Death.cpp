/*
 * Opens, reopens and closes the death popup. DeadPopupOpen makes it when there is none yet, clears
 * other screens away and fills it; DeadPopupReopen brings it back with the penalties kept in the
 * avatar, as long as the character is dead; CloseDeath hides it once more. The popup is kept while
 * hidden, so IsDeadPopupOpen asks both whether it exists and whether it is active.
 */
#include "actors/player/OwnCharacter.h"
#include "actors/player/PlayerActor.h"
#include "core/BroadCastMessenger.h"
#include "net/S02_NETWORK_OBJECT.h"
#include "records/G_AVATAR_INFO.h"
#include "rules/CurrentCharacter.h"
#include "rules/Fights.h"
#include "ui/character/panel/UICharacterPanel.h"
#include "ui/framework/MakeScreen.h"
#include "ui/framework/UIController.h"
#include "ui/framework/Widgets.h"
#include "ui/hud/UIDeadPopup.h"
#include "world/InGameManager.h"

using namespace engine;

namespace {

void EndBattleState() {
    if (!InGameManager::Instance())
        return;
    if (UtilitySetting::AVATAR_IS_BATTLE_STATE) {
        UtilitySetting::AVATAR_IS_BATTLE_STATE = false;
        UtilitySetting::BATTLE_STATE_CHANNEL_MOVE_DELAY_DELTA_T = 0;
    }
    // Outside the test above, so that the player's locks are reset even when no battle state was
    // set.
    if (const Ref<PlayerActor> own = InGameManager::OwnPlayer())
        own->ResetLockAndFreeSkill();
}

} // namespace

void UIController::DeadPopupOpen(int32_t mExperiencePenalty, int32_t outlawPoint, std::vector<ITEM_FACTOR>& loseItems,
                                 int32_t count) {
    OnCloseQuitPopup();
    // Read before the popup is activated below; afterwards the answer would be true for a new
    // popup as well, and closeAllUI would not run.
    const bool isOpen = IsDeadPopupOpen(); // the chat may have been opened from it
    // If MakeScreen gives nothing, deadPopup stays null: this call fills no popup, and the next
    // one tries to make it again.
    if (!deadPopup)
        if ((deadPopup = MakeScreen<UIDeadPopup>("UIDeadPopup", PopupRoot)))
            deadPopup->Initialize();
    UtilitySetting::SET_ACTIVE_GAMEOBJECT(true, deadPopup);
    BroadCastMessenger::Broadcast(BCMsgID::UI_Open_Dead_Popup); // a page of the menu gives way to the play screen
    if (!isOpen)
        closeAllUI();
    // DeadPopupReopen passes 0 as well and so also ends the battle state; with any other count the
    // state stays as it is.
    if (count == 0)
        EndBattleState();
    if (deadPopup)
        deadPopup->SetActiveDeadCommonPopup(mExperiencePenalty, outlawPoint, loseItems, count);
}

void UIController::DeadPopupReopen() {
    const bool isReviving = Network().mWaitForActionPacket; // the dead ask for nothing else
    if (!UtilitySetting::IsCharacterDead() || IsDeadPopupOpen() || isReviving)
        return;
    const G_AVATAR_INFO& own = UtilitySetting::GET_CURRENT_AVATAR();
    DeadPopupOpen(own.mExperiencePenalty, own.mOutlawPoint, Network().LoseItemFactors, 0);
}

bool UIController::IsDeadPopupOpen() const {
    return deadPopup && deadPopup->Object().Active();
}

void UIController::ClearDeadPopup() {
    if (deadPopup)
        deadPopup->Object().SetActive(false);
}

void S02_NETWORK_OBJECT::CloseDeath() {
    // The equipment is refreshed only in a character panel that is open at this moment.
    if (Ref<UICharacterPanel> character = FindInScenes<UICharacterPanel>();
        character && character->Object().Active() && character->equipMentContents)
        character->equipMentContents->UpdateEquipmentItem();
    if (Ref<UIController> screens = UIController::Instance())
        screens->ClearDeadPopup();
}

void S02_NETWORK_OBJECT::ReopenDeath() {
    if (const Ref<UIController> screens = UIController::Instance())
        screens->DeadPopupReopen();
}
