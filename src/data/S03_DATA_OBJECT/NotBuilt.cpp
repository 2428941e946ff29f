#include "data/S03_DATA_OBJECT.h"
#include "engine/base/Log.h"

void S03_DATA_OBJECT::LOAD_SKILL_INFO_FROM_CSV() {
    NOT_BUILT();
}

void S03_DATA_OBJECT::LOAD_SKILL_HIT_FRAME() {
    NOT_BUILT();
}

void S03_DATA_OBJECT::LOAD_ITEM_SKILL_OPTION_INFO_CSV() {
    NOT_BUILT();
}

void S03_DATA_OBJECT::LOAD_BOSS_SKILL_INFO_FROM_CSV() {
    NOT_BUILT();
}

int32_t S03_DATA_OBJECT::GET_MAX_COSTUME_OptionCount(const ITEM_FACTOR&) const {
    NOT_BUILT();
}

int32_t S03_DATA_OBJECT::GetAttack09SkillIndex(int32_t, int32_t) const {
    NOT_BUILT();
}
