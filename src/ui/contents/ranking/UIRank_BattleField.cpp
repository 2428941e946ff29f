/*
 * Shows the battle field ranking straight from the global list, without keeping entries of its
 * own. Opening it also shows the player's own points.
 */
#include "ui/contents/ranking/UIRank_BattleField.h"

#include "core/S01_GLOBAL_OBJECT.h"
#include "engine/scene/Description.h"
#include "engine/scene/SceneObject.h"
#include "ui/contents/ranking/UIRankBattleFieldItem.h"

DESCRIBE(UIRank_BattleField, RankedCharacters, Lb_MyPoint);

void UIRank_BattleField::ActivateUI() {
    Open(Lb_MyPoint, Global().MyBattleFieldPoint);
}

void UIRank_BattleField::Set_RankInfo(int32_t) {
    // The tribe is ignored, but the row count must still be taken anew, since the global list may
    // have changed.
    datacount = CountNamed(Ranked(), &RANK_AVATAR_INFO_FACTOR::mAvatarName);
}

std::span<const RANK_AVATAR_INFO_FACTOR> UIRank_BattleField::Ranked() const {
    return Global().BattleFieldRankList;
}

void UIRank_BattleField::ShowCharacter(SceneObject& row, const RANK_AVATAR_INFO_FACTOR& entry, int32_t rank) {
    if (const Ref<UIRankBattleFieldItem> item = row.Get<UIRankBattleFieldItem>())
        item->Set_PlayerItem(entry, rank);
}
