/*
 * Switches automatic combat and carries the outlaw question from its button to the network. The
 * button opens a popup whose confirm callback only sends a request; the local outlaw and PvP state
 * is set in SetActivateOutLawBtn. Automatic combat is switched through ACT_AUTOCOMBAT, both from
 * its own button and after a change of outlaw state.
 */
#include "core/BroadCastMessenger.h"
#include "core/S00_APP_DEF.h"
#include "core/S01_GLOBAL_OBJECT.h"
#include "engine/device/Settings.h"
#include "engine/ui/Grid.h"
#include "net/S02_NETWORK_OBJECT.h"
#include "records/G_AVATAR_INFO.h"
#include "rules/CurrentCharacter.h"
#include "ui/contents/quests/UIAutoCombatTutorialPopup.h"
#include "ui/framework/MakeScreen.h"
#include "ui/framework/PressSound.h"
#include "ui/framework/UIController.h"
#include "ui/framework/Widgets.h"
#include "ui/hud/UIAutoCombat.h"
#include "ui/hud/UIInGame.h"
#include "world/InGameManager.h"
#include "world/input/InputManager.h"

using namespace engine;

namespace {

bool IsOutlaw() {
    return UtilitySetting::GET_CURRENT_AVATAR().mOutlawState != 0;
}

void SwitchAutoCombat() {
    if (const Ref<InputManager> commands = InputManager::Instance())
        commands->ACT_AUTOCOMBAT();
}

} // namespace

void UIInGame::OnClickAutoCombat() {
    PlayPressSound();
    SwitchAutoCombat();
}

void UIInGame::AutoCombatTutorialOK() {
    UIController::ClosePopup();
    const std::string folder = S00_APP_DEF::ASSET_BUNDLE_MODE ? "" : "UITutorial/";
    const Ref<UIController> screens = UIController::Instance();
    if (const Ref<UIAutoCombatTutorialPopup> open =
            screens ? screens->Object().GetBelow<UIAutoCombatTutorialPopup>() : nullptr)
        open->Close(); // it begins again
    // The new screen is hung below the UIController's object, which is also where a tutorial still
    // open is looked for above. Without a controller it gets no parent.
    const Ref<UIAutoCombatTutorialPopup> tutorial = MakeScreen<UIAutoCombatTutorialPopup>(
        folder + "UIAutoCombatTutorialPopup", screens ? Ref<SceneObject>(screens->Object()) : nullptr);
    if (!tutorial)
        return;
    tutorial->Init();
    tutorial->SetTutorialStep(0);
}

void UIInGame::AutoCombatTutorialCancel() {
    UIController::ClosePopup();
    // Declining counts as done and is stored at once. Accepting stores nothing here.
    Settings().Set(UIAutoCombatTutorialPopup::DoneSave, 1);
}

void UIInGame::OnClickOutlaw() {
    if (const Ref<UIController> screens = UIController::Instance())
        screens->OutLawPopupOpen(IsOutlaw(), {this, &UIInGame::onCallbackConfirm}, {this, &UIInGame::onCallbackCancel});
}

void UIInGame::onCallbackConfirm() {
    // Asks for the opposite of the state at the moment of confirming: with mOutlawState 0 it sends
    // true, with 1 it sends false.
    Network().T_OUTLAW_STATE(!IsOutlaw());
    UIController::ClosePopup();
}

void UIInGame::onCallbackCancel() {
    UIController::ClosePopup();
}

void UIInGame::SetActivateOutLawBtn(int32_t outlawState) {
    if (const Ref<InGameManager> play = InGameManager::Instance()) {
        // These fields must be set before SwitchAutoCombat, because the command works on the state
        // it finds.
        play->IsCao = outlawState != 0;
        play->pvpMode = play->IsCao ? InGameManager::PVPMODE::CAO : InGameManager::PVPMODE::PEACE;
        // The command switches it off in both cases. Asking for the tutorial here would leave it on.
        if (!play->IsCao)
            play->mAUTO_COMBAT_STATE = true;
    }
    SwitchAutoCombat();
    BroadCastMessenger::Broadcast(BCMsgID::UI_AUTO_COMBAT);
}

void UIInGame::ActiveAutoButton(bool isActive) {
    UtilitySetting::SET_ACTIVE_GAMEOBJECT(isActive, AutoBtn);
    // The layout comes after the switch, so that the grid arranges its buttons with the new
    // visibility.
    if (bottomGrid)
        bottomGrid->Layout();
}
