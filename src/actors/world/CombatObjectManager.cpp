/*
 * Opens the contest page for the battle of the own level along two paths. A start message from the
 * server plays the animations and opens the page. PlayScreenStands starts a routine that looks for
 * a battle already running; it hides the animations, as the start is past, and opens the page too.
 * Both paths do nothing when Get_LevelCombatIndex is below 0.
 */
#include "actors/world/CombatObjectManager.h"

#include "core/BroadCastMessenger.h"
#include "core/PlayScreenStands.h"
#include "core/S01_GLOBAL_OBJECT.h"
#include "engine/scene/Description.h"
#include "engine/space/ClipPlayer.h"
#include "records/G_WORLD_INFO.h"
#include "rules/CurrentCharacter.h"
#include "ui/hud/UIInGame.h"
#include "ui/menu/hub/ContestPage.h"

using namespace engine;

namespace {

// Stops first, so that a clip still playing begins again.
void PlayAnew(const Ref<ClipPlayer>& animation) {
    if (!animation)
        return;
    animation->Stop();
    animation->Play();
}

void ShowOnHud() {
    if (const Ref<UIInGame> hud = UIInGame::Instance())
        hud->CheckStartLevelBattle();
}

} // namespace

// Listens only while shown; Hidden drops both listeners at once.
void CombatObjectManager::Shown() {
    BroadCastMessenger::AddListener(BCMsgID::SERVER_R_LEVEL_COMBAT_START, this,
                                    &CombatObjectManager::OnServer_LevelComBat_Start);
    BroadCastMessenger::AddListener(PlayScreenStands, this, &CombatObjectManager::LookForBattle);
}

void CombatObjectManager::Hidden() {
    BroadCastMessenger::RemoveListeners(this);
}

void CombatObjectManager::LookForBattle() {
    Run(update_BattleState());
}

Routine CombatObjectManager::update_BattleState() {
    constexpr int32_t running = 2;
    co_await Seconds(0.5);
    const int32_t own = UtilitySetting::Get_LevelCombatIndex();
    const Array<int32_t>& states = Global().mG_WORLD_INFO.mTribeLevelBattleState;
    // The index is checked against the array before it is read; a state other than running ends
    // the routine with nothing changed.
    if (own < 0 || own >= states.Length() || states[own] != running)
        co_return;
    if (Anim)
        Anim->Object().SetActive(false);
    if (AnimsParent)
        AnimsParent->SetActive(false);
    OpenContestPage(E_COMBAT_TYPE::LEVEL_COMBAT);
    ShowOnHud();
}

void CombatObjectManager::OnServer_LevelComBat_Start(int32_t combatIndex) {
    const int32_t own = UtilitySetting::Get_LevelCombatIndex();
    if (own < 0)
        return;
    if (combatIndex == own) {
        PlayAnew(Anim);
        if (AnimsParent)
            for (const Ref<SceneObject>& more : AnimsParent->Children())
                PlayAnew(more->Get<ClipPlayer>());
        OpenContestPage(E_COMBAT_TYPE::LEVEL_COMBAT);
    }
    // Also reached for another level's battle, which gets no animation and no page.
    ShowOnHud();
}

DESCRIBE(CombatObjectManager, Component, Anim, AnimsParent);
