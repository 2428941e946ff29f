#include "data/S15_GAME_DEF.h"

#include "data/CONTENTS_DATA.h"
#include "data/S03_DATA_OBJECT.h"

int32_t S15_GAME_DEF::TribeOccupationBattleLevel() {
    return Data().GET_CONTENTS_DATA(419).GetScale(0);
}

const char* S15_GAME_DEF::UICostumeCombine() {
    return Data().GET_CONTENTS_ACTIVE_DATA(328) ? "UIClothesCombine" : "Costume_recipe";
}
