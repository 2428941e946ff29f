/*
 * Tells a tap on the auto combat button from a hold. OnPressAutoCombat notes the time, Frame opens
 * Obj_Cao once the press has lasted longer than ChangeCaoModeTime, and OnReleaseAutoCombat
 * switches auto combat if it was not held that long. Frame leaves word of a hold in the
 * InputManager's IsPressAuto, which the release reads and then clears. For an outlaw there is no
 * hold: his release asks to end the outlaw state. SetMode dresses the button at each
 * UI_AUTO_COMBAT event.
 */
#include "ui/hud/UIAutoCombat.h"

#include "core/BroadCastMessenger.h"
#include "engine/base/Clock.h"
#include "engine/device/Settings.h"
#include "engine/scene/Description.h"
#include "engine/ui/Sprite.h"
#include "engine/ui/Tween.h"
#include "net/S02_NETWORK_OBJECT.h"
#include "records/G_AVATAR_INFO.h"
#include "rules/CurrentCharacter.h"
#include "rules/Fights.h"
#include "ui/contents/quests/UIAutoCombatTutorialPopup.h"
#include "ui/framework/UIController.h"
#include "ui/framework/Widgets.h"
#include "ui/hud/UIInGame.h"
#include "world/InGameManager.h"
#include "world/input/InputManager.h"

using namespace UtilitySetting;

DESCRIBE(UIAutoCombat, Component, ChangeCaoModeTime, TRAutoCombat, Sp_Mode, Sp_AutoArrow, Obj_Cao, OnPressAutoCombat,
         OnReleaseAutoCombat, OnClickCao, OnClickManual);

namespace {

bool IsOutlaw() {
    return GET_CURRENT_AVATAR().mOutlawState != 0;
}

void SetOffered(bool offered) {
    if (const Ref<InputManager> commands = InputManager::Instance())
        commands->IsPressAuto = offered;
}

bool BlowsFall() {
    constexpr float pause = 2;
    // With the battle state set, a counter of 1.5 still means a fight, and 2 no longer does.
    return AVATAR_IS_BATTLE_STATE && BATTLE_STATE_CHANNEL_MOVE_DELAY_DELTA_T < pause;
}

/// Whoever begins it has a fight before him. So it is explained to who ends it for the first time, in peace.
void SwitchByHand(UIInGame& hud) {
    constexpr int32_t AboutAutoCombat = 3;
    const Ref<InGameManager> play = InGameManager::Instance();
    const Ref<UIController> screens = UIController::Instance();
    // Read before OnClickAutoCombat, which may change the state; the explanation is for a click
    // that found auto combat on.
    const bool ends = play && play->mAUTO_COMBAT_STATE;
    hud.OnClickAutoCombat();
    if (ends && screens && !BlowsFall() && engine::Settings().Int(UIAutoCombatTutorialPopup::DoneSave) == 0)
        screens->CommonPopup(AboutAutoCombat, "", 0, {&hud, &UIInGame::AutoCombatTutorialOK},
                             {&hud, &UIInGame::AutoCombatTutorialCancel});
}

} // namespace

void UIAutoCombat::Shown() {
    BroadCastMessenger::AddListener(BCMsgID::UI_AUTO_COMBAT, this, &UIAutoCombat::SetMode);
}

void UIAutoCombat::Hidden() {
    BroadCastMessenger::RemoveListeners(this);
}

void UIAutoCombat::SetMode() {
    const Ref<InGameManager> play = InGameManager::Instance();
    if (!play)
        return;
    if (TRAutoCombat)
        TRAutoCombat->SetEnabled(play->mAUTO_COMBAT_STATE);
    // Auto combat comes first: while it runs, the button shows the arrow whatever pvpMode says. A
    // mode other than PEACE and CAO leaves the look as it was.
    if (play->mAUTO_COMBAT_STATE || play->pvpMode == InGameManager::PVPMODE::PEACE)
        Wear("UI_ICON_AUTO_ARROW", 1, "UI_ICON_AUTO");
    else if (play->pvpMode == InGameManager::PVPMODE::CAO)
        Wear("", 0.8f, "UI_ICON_A_CAO");
    // A change of mode also closes the choice that a hold has opened.
    SET_ACTIVE_GAMEOBJECT(false, Obj_Cao);
}

void UIAutoCombat::Wear(const char* arrow, float arrowScale, const char* mode) {
    SET_SPRITE(Sp_AutoArrow, arrow);
    if (Sp_AutoArrow)
        Sp_AutoArrow->Object().SetScale(arrowScale);
    SET_SPRITE(Sp_Mode, mode);
}

void UIAutoCombat::OnPressAutoCombat() {
    if (!InGameManager::Instance())
        return;
    PressStartTime = engine::GameTime();
    isPressButton = true;
}

void UIAutoCombat::Frame() {
    if (!isPressButton)
        return;
    const bool held = engine::GameTime() - PressStartTime > ChangeCaoModeTime;
    // An outlaw's press goes on at once, without the wait, and ends below with nothing offered, so
    // that his release still counts as a tap.
    if (!IsOutlaw() && !held)
        return;
    // Lowered so that one press is dealt with once; the frames after it return at the top.
    isPressButton = false;
    SetOffered(!IsOutlaw());
    if (IsOutlaw())
        return;
    SET_ACTIVE_GAMEOBJECT(true, Obj_Cao);
    PressStartTime = 0;
}

void UIAutoCombat::OnReleaseAutoCombat() {
    const Ref<InputManager> commands = InputManager::Instance();
    const Ref<UIInGame> hud = UIInGame::Instance();
    // Without an InputManager nothing can tell of a hold, so any release counts as a tap.
    if (hud && !(commands && commands->IsPressAuto)) {
        if (IsOutlaw())
            Network().T_OUTLAW_STATE(0);
        else
            SwitchByHand(*hud);
    }
    // Left standing, the mark of this hold would swallow the next tap.
    SetOffered(false);
    isPressButton = false;
    PressStartTime = 0;
}

void UIAutoCombat::OnClickCao() {
    const Ref<InGameManager> play = InGameManager::Instance();
    if (!play || play->pvpMode == InGameManager::PVPMODE::CAO)
        return;
    SET_ACTIVE_GAMEOBJECT(false, Obj_Cao);
    if (IsOutlaw())
        return;
    engine::StoredValues& settings = engine::Settings();
    // The first time, with 0 stored, the choice is noted and goes to the hud's OnClickOutlaw; from
    // the second time on the request is sent directly.
    if (settings.Int("CaoComment") != 0) {
        Network().T_OUTLAW_STATE(1);
        return;
    }
    settings.Set("CaoComment", 1);
    if (const Ref<UIInGame> hud = UIInGame::Instance())
        hud->OnClickOutlaw();
}

void UIAutoCombat::OnClickManual() {
    const Ref<UIInGame> hud = UIInGame::Instance();
    // An outlaw cannot switch auto combat here; his way out is the tap on the main button.
    if (hud && !IsOutlaw())
        SwitchByHand(*hud);
}
