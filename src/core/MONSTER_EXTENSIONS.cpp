/*
 * Answers questions about monsters from their table rows, their state in the zone and their
 * current action. The two display checks share LifeBarOf, and the time left for a summoned monster
 * builds on its finish time.
 */
#include "core/MONSTER_EXTENSIONS.h"

#include "core/S01_GLOBAL_OBJECT.h"
#include "data/S03_DATA_OBJECT.h"
#include "records/G_OBJECT_FOR_MONSTER.h"
#include "rules/RaidZones.h"
#include "rules/Times.h"

namespace {

// The order is that of the table's values: 0 shows both, 1 damage only, 2 life only. Any other
// value shows neither.
enum class LifeBar : int32_t { LifeAndDamage, DamageOnly, LifeOnly };

LifeBar LifeBarOf(const G_OBJECT_FOR_MONSTER& monster) {
    return LifeBar(Data().GetMonsterLifeBarUIState(monster.mIndex));
}

} // namespace

bool MONSTER_EXTENSIONS::Check_ShowMonterHpBar(const G_OBJECT_FOR_MONSTER& monsterInfo) {
    const LifeBar bar = LifeBarOf(monsterInfo);
    return bar == LifeBar::LifeAndDamage || bar == LifeBar::LifeOnly;
}

bool MONSTER_EXTENSIONS::Check_ShowMonterDamegeHUD(const G_OBJECT_FOR_MONSTER& monsterInfo) {
    const LifeBar bar = LifeBarOf(monsterInfo);
    return bar == LifeBar::LifeAndDamage || bar == LifeBar::DamageOnly;
}

int32_t MONSTER_EXTENSIONS::GetMonsterTribe(int32_t monsterIndex) {
    const int32_t type = Data().GetMonsterMainType(monsterIndex);
    // Two ranges of types lead to tribes 1 to 4: type 6 gives 1, and so does type 12.
    if (type >= 6 && type <= 9)
        return type - 5;
    return type >= 12 && type <= 15 ? type - 11 : 0;
}

int32_t MONSTER_EXTENSIONS::GetSummonMonsterFinishTime(const G_OBJECT_FOR_MONSTER& monsterInfo) {
    // The first invincibility state serves as the start in seconds, to which the table's duration
    // is added.
    return monsterInfo.mInvincibilityState[0] + Data().GetMonsterTime(monsterInfo.mIndex);
}

double MONSTER_EXTENSIONS::GetSummonMonterLeftTime(const G_OBJECT_FOR_MONSTER& monsterInfo) {
    return UtilitySetting::SetRemainTime(GetSummonMonsterFinishTime(monsterInfo)).TotalSeconds();
}

bool MONSTER_EXTENSIONS::Check_MonsterBanishing(const G_ACTION_INFO& actionInfo) {
    return actionInfo.mIndex == 7 && actionInfo.mSkillIndex == 100 &&
           !UtilitySetting::Is6thRaidZone(Global().mZONE_NUMBER);
}
