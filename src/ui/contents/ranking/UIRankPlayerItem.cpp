/*
 * Binds the label in which a character's row shows fighting power.
 */
#include "ui/contents/ranking/UIRankPlayerItem.h"

#include "engine/scene/Description.h"

DESCRIBE(UIRankPlayerItem, RankedCharacterRow, Lb_Power);
