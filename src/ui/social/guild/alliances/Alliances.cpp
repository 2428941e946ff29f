/*
 * Draws a guild's rank with a medal and a number, and hides the number for rank 0.
 */
#include "ui/social/guild/alliances/Alliances.h"

#include "core/VDStringTable.h"
#include "engine/ui/Label.h"
#include "ui/contents/ranking/RankList.h"
#include "ui/framework/Widgets.h"

using namespace UtilitySetting;

void ShowGuildRank(int32_t rank, const Ref<Sprite>& medal, const Ref<Label>& number) {
    ShowRank(rank, medal, number);
    // Comes after ShowRank, so this text is the one that stays.
    SET_LABEL_FIXCOLOR(number, VDStringTable::Get(10554, rank));
    if (rank == 0)
        SET_ACTIVE_GAMEOBJECT(false, number);
}
