/*
 * Yields the first move speed value of skill 205 while the screen's flag says that buff runs, and
 * 0 outside the zone or without the screen.
 */
#include "data/S03_DATA_OBJECT.h"
#include "data/SKILL_DATA.h"
#include "rules/BattleFields.h"
#include "ui/contents/battlefield/UIBattleFieldIngame.h"
#include "ui/hud/UIInGame.h"

float S03_DATA_OBJECT::GetBattleFieldBuffMoveSpeed() const {
    constexpr int32_t Buff = 205;
    const Ref<UIInGame> hud = UIInGame::Instance();
    if (!UtilitySetting::IsBattleFieldZone() || !hud || !hud->UIBattleFieldInGameUI ||
        !hud->UIBattleFieldInGameUI->OnMoveSpeedBuff)
        return 0;
    return float(mSKILL_INFO.Get(Buff).mMoveSpeedUp[0]);
}
