/*
 * Shows one of two reward tables, for battle fields or for the other rankings, and sets both
 * before the popup itself appears.
 */
#include "ui/contents/ranking/UIRank_RewardInfoPopup.h"

#include "engine/scene/Description.h"
#include "ui/framework/Widgets.h"

using namespace UtilitySetting;

DESCRIBE(UIRank_RewardInfoPopup, Component, RewardInfoPlayerRank, RewardInfoBattleField);

void UIRank_RewardInfoPopup::Open(bool forBattleField) {
    SET_ACTIVE_GAMEOBJECT(!forBattleField, RewardInfoPlayerRank);
    SET_ACTIVE_GAMEOBJECT(forBattleField, RewardInfoBattleField);
    Object().SetActive(true);
}
