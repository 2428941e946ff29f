/*
 * Hands a character's entry and rank to the shared row, with Lb_Power as the label for the value.
 */
#pragma once

#include "ui/contents/ranking/RankedCharacterRow.h"

/// A character ranked by fighting power.
class UIRankPlayerItem : public RankedCharacterRow {
public:
    Ref<Label> Lb_Power;

    void Set_PlayerItem(const RANK_AVATAR_INFO_FACTOR& entry, int32_t rank) { Show(entry, rank, Lb_Power); }

    static void Describe(Description& d);
};
