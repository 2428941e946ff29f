/*
 * Binds the label in which a battle field row shows its points.
 */
#include "ui/contents/ranking/UIRankBattleFieldItem.h"

#include "engine/scene/Description.h"

DESCRIBE(UIRankBattleFieldItem, RankedCharacterRow, Lb_Point);
