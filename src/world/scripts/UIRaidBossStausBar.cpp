/*
 * Describes the component with its one object, _raidDmgScoreObj, and ends each of its operations
 * in NOT_BUILT(). The arguments stay unnamed because none is read, and no state changes here.
 */
#include "world/scripts/UIRaidBossStausBar.h"

#include "actors/monster/EnemyActor.h"
#include "engine/base/Log.h"
#include "engine/scene/Description.h"

DESCRIBE(UIRaidBossStausBar, Component, _raidDmgScoreObj);

void UIRaidBossStausBar::Initialize() {
    NOT_BUILT();
}
void UIRaidBossStausBar::Reset() {
    NOT_BUILT();
}
void UIRaidBossStausBar::SetActiveBossHpBar(bool, const Ref<EnemyActor>&, int32_t) {
    NOT_BUILT();
}
void UIRaidBossStausBar::RefreshBossHpBar(bool, const Ref<EnemyActor>&, int32_t, int32_t) {
    NOT_BUILT();
}
// A bool is due and no return follows, so this relies on NOT_BUILT() not coming back to the
// function.
bool UIRaidBossStausBar::IsActiveRaidBossHpBar() const {
    NOT_BUILT();
}
void UIRaidBossStausBar::setActivateBossHpObj(bool) {
    NOT_BUILT();
}
void UIRaidBossStausBar::OnClickReleaseAttackTarget() {
    NOT_BUILT();
}
void UIRaidBossStausBar::SetActiveRaidRemainTimer(bool, int32_t) {
    NOT_BUILT();
}
void UIRaidBossStausBar::SetActiveRaidObj(bool) {
    NOT_BUILT();
}
void UIRaidBossStausBar::SetRaidDmgScoreObj(bool, int32_t) {
    NOT_BUILT();
}
void UIRaidBossStausBar::Refresh_DmgLabel() {
    NOT_BUILT();
}
void UIRaidBossStausBar::SetFieldRaidDmgScore(int32_t, int32_t, int32_t) {
    NOT_BUILT();
}
