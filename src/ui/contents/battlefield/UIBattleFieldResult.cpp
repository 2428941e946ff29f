/*
 * Shows how a battle field has ended for the player and leads him out of it. A win or a loss goes
 * through ShowResult, which fills the board and starts a countdown; when that runs out,
 * CoExitCount leaves for him. A waiting party member gets a second panel without a countdown,
 * where he confirms leaving or hides this object to go on watching. Both panels belong to the same
 * object, so each path switches the other's pivot off. The seconds left are kept in the component
 * and not in the routine, which lets the count resume after an interruption.
 */
#include "ui/contents/battlefield/UIBattleFieldResult.h"

#include "core/VDStringTable.h"
#include "data/S03_DATA_OBJECT.h"
#include "engine/scene/Description.h"
#include "engine/scene/SceneObject.h"
#include "engine/ui/Sprite.h"
#include "engine/ui/Tween.h"
#include "rules/BattleFields.h"
#include "rules/Colours.h"
#include "ui/contents/battlefield/UIBattleFieldBuffePopup.h"
#include "ui/contents/battlefield/UIBattleFieldIngame.h"
#include "ui/framework/UIController.h"
#include "ui/framework/Widgets.h"
#include "ui/hud/UIInGame.h"
#include "ui/menu/hub/UIMainMenu.h"

using namespace engine;
using namespace UtilitySetting;

DESCRIBE(UIBattleFieldResult, Component, pivotUI, pivotPartyModeUI, winUI, LostUI, winSprite, lostSprite, waitSprite,
         winRankLabel, lostRankLabel, explanationLabel, killLabel, OnClickExit, OnClickWatch);

void UIBattleFieldResult::Created() {
    for (const Ref<Sprite>& words : {winSprite, lostSprite, waitSprite})
        if (words)
            words->SetAtlas(Data().GetTextAtlas());
}

/// Whatever hid it meanwhile, the player gets home.
void UIBattleFieldResult::Shown() {
    // Hidden with 9 seconds left, the count goes on from 9. At 0 no count is under way, and none
    // begins.
    if (secondsLeft > 0)
        StartCoroutineExitCount();
}

Ref<UIBattleFieldIngame> UIBattleFieldResult::Screen() const {
    return Object().GetAbove<UIBattleFieldIngame>();
}

void UIBattleFieldResult::ActiveWinUI() {
    ShowResult(winUI, winRankLabel, 1);
}

void UIBattleFieldResult::ActiveLostUI(int32_t rank) {
    ShowResult(LostUI, lostRankLabel, rank);
}

void UIBattleFieldResult::ShowResult(const Ref<SceneObject>& result, const Ref<Label>& rankLabel, int32_t rank) {
    constexpr int32_t secondsToRead = 15;
    SET_ACTIVE_GAMEOBJECT(true, pivotUI);
    SET_ACTIVE_GAMEOBJECT(false, pivotPartyModeUI);
    SET_LABEL_FIXCOLOR(rankLabel, VDStringTable::Get(12374, rank));
    SET_ACTIVE_GAMEOBJECT(true, result);
    const Ref<UIBattleFieldIngame> screen = Screen();
    // Without a screen above, the label shows 0 kills.
    SET_LABEL_FIXCOLOR(killLabel, VDStringTable::Get(12457, screen ? screen->killCount : 0));
    Object().SetActive(true);
    if (result)
        for (const Ref<Tween>& tween : result->All<Tween>())
            tween->PlayForward();
    secondsLeft = secondsToRead;
    StartCoroutineExitCount();
}

void UIBattleFieldResult::StartCoroutineExitCount() {
    // Both Shown and ShowResult get here. Stopping the earlier run first keeps two routines from
    // lowering secondsLeft side by side, which would shorten the wait.
    exitCount.Stop();
    exitCount = Run(CoExitCount());
}

/// Who cannot leave now finds the way out on the board.
Routine UIBattleFieldResult::CoExitCount() {
    // From 15, the label reads 15 down to 1 for a second each, and the loop ends at 0. That 0 also
    // tells Shown that nothing is left to resume.
    for (; secondsLeft > 0; --secondsLeft) {
        SET_LABEL_FIXCOLOR(explanationLabel, VDStringTable::Get(12373, secondsLeft));
        co_await Seconds(1);
    }
    for (const Ref<SceneObject>& shown : {winUI, LostUI, pivotUI})
        SET_ACTIVE_GAMEOBJECT(false, shown);
    if (const Ref<UIBattleFieldIngame> screen = Screen())
        SET_ACTIVE_GAMEOBJECT(true, screen->exitbutton);
    UIBattleFieldIngame::Leave();
}

// Members of a party

void UIBattleFieldResult::ActiveWaitUI() {
    Object().SetActive(true);
    SET_ACTIVE_GAMEOBJECT(false, pivotUI);
    SET_ACTIVE_GAMEOBJECT(true, pivotPartyModeUI);
}

void UIBattleFieldResult::OnClickExit() {
    // Nothing is left or hidden until the player agrees and ConfirmExit runs. Only the question
    // differs between party mode and playing alone.
    if (const Ref<UIController> screens = UIController::Instance())
        screens->OpenCommonPopup(11834, IsBattleFieldPartyMode() ? 12557_text : 12434_text, Colours::White,
                                 {this, &UIBattleFieldResult::ConfirmExit}, {screens.Get(), &UIController::ClearPopup});
}

void UIBattleFieldResult::ConfirmExit() {
    UIController::ClosePopup();
    SET_ACTIVE_GAMEOBJECT(false, pivotPartyModeUI);
    if (const Ref<UIBattleFieldIngame> screen = Screen())
        SET_ACTIVE_GAMEOBJECT(true, screen->exitbutton);
    UIBattleFieldIngame::Leave();
}

void UIBattleFieldResult::OnClickWatch() {
    SET_ACTIVE_GAMEOBJECT(false, pivotPartyModeUI);
    Object().SetActive(false);
    if (const Ref<UIInGame> hud = UIInGame::Instance()) {
        hud->BattleFieldWatchOffUI(false);
        if (hud->Mainmenu)
            hud->Mainmenu->SetMenuClose(); // and the map with it
    }
    // With this panel hidden, the exit button is the watcher's way out.
    if (const Ref<UIBattleFieldIngame> screen = Screen()) {
        SET_ACTIVE_GAMEOBJECT(false, screen->buffeUI);
        SET_ACTIVE_GAMEOBJECT(true, screen->exitbutton);
    }
}
