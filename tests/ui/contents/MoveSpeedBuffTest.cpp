/*
 * Checks that the bonus to moving speed is taken from skill 205 and counts only while the zone is
 * a battle field, although the screen's flag is set the whole time.
 */
#include "core/S01_GLOBAL_OBJECT.h"
#include "data/S03_DATA_OBJECT.h"
#include "data/SKILL_DATA.h"
#include "data/ZONE_DATA.h"
#include "engine/scene/Stage.h"
#include "ui/contents/battlefield/UIBattleFieldIngame.h"
#include "ui/hud/UIInGame.h"

#include <gtest/gtest.h>

using namespace engine;

namespace {

TEST(MoveSpeedBuffTest, HoldsOnBattleFieldsOnly) {
    UIInGame& hud = Create("hud").Add<UIInGame>();
    hud.UIBattleFieldInGameUI = hud.Object().Add<UIBattleFieldIngame>();
    hud.UIBattleFieldInGameUI->OnMoveSpeedBuff = true;
    S03_DATA_OBJECT& data = Data();
    data.mSKILL_INFO[205].mMoveSpeedUp = {3, 9};
    EXPECT_EQ(data.GetBattleFieldBuffMoveSpeed(), 0);
    Global().mZONE_DATA.mZoneType = E_ZONT_TYPE::Battle_Field;
    // The first number of the pair {3, 9} is the one that counts.
    EXPECT_EQ(data.GetBattleFieldBuffMoveSpeed(), 3);
}

} // namespace
