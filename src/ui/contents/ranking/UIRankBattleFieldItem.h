#pragma once

#include "ui/contents/ranking/RankedCharacterRow.h"

/// A character ranked by the points of battle fields.
class UIRankBattleFieldItem : public RankedCharacterRow {
public:
    Ref<Label> Lb_Point;

    void Set_PlayerItem(const RANK_AVATAR_INFO_FACTOR& entry, int32_t rank) { Show(entry, rank, Lb_Point); }

    static void Describe(Description& d);
};
