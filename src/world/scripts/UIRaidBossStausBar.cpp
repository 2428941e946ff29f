#include "world/scripts/UIRaidBossStausBar.h"

#include "actors/monster/EnemyActor.h"
#include "engine/base/Log.h"

void UIRaidBossStausBar::Initialize() {
    NOT_BUILT();
}

void UIRaidBossStausBar::SetActiveBossHpBar(bool, const Ref<EnemyActor>&, int32_t) {
    NOT_BUILT();
}

void UIRaidBossStausBar::RefreshBossHpBar(bool, const Ref<EnemyActor>&, int32_t, int32_t) {
    NOT_BUILT();
}

bool UIRaidBossStausBar::IsActiveRaidBossHpBar() const {
    NOT_BUILT();
}

void UIRaidBossStausBar::setActivateBossHpObj(bool) {
    NOT_BUILT();
}
