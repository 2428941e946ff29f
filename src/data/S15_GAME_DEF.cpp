/*
 * Answers from the contents table at each call, so neither value can be a compile-time constant.
 */
#include "data/S15_GAME_DEF.h"

#include "data/CONTENTS_DATA.h"
#include "data/Contents.h"

int32_t S15_GAME_DEF::TribeOccupationBattleLevel() {
    return Contents().GET_CONTENTS_DATA(419).GetScale(0);
}

const char* S15_GAME_DEF::UICostumeCombine() {
    return Contents().GET_CONTENTS_ACTIVE_DATA(328) ? "UIClothesCombine" : "Costume_recipe";
}
