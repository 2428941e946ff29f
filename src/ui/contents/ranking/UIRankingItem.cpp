/*
 * Binds a guild row's four widgets and fills none.
 */
#include "ui/contents/ranking/UIRankingItem.h"

#include "engine/scene/Description.h"

DESCRIBE(UIRankingItem, Component, LBRanking, USGuildIcon, LBGuildName, LBRankingPoint);
