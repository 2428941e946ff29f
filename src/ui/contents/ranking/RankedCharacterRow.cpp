/*
 * Fills a ranked character's row: name, level, fighting power, rank and crest. Derived rows call
 * Show with the label that takes the fighting power; the tribe worked out there serves both the
 * name and the crest.
 */
#include "ui/contents/ranking/RankedCharacterRow.h"

#include "data/S15_GAME_DEF.h"
#include "engine/base/Text.h"
#include "engine/scene/Description.h"
#include "engine/ui/TextLayout.h"
#include "records/RANK_AVATAR_INFO_FACTOR.h"
#include "rules/Colours.h"
#include "rules/CurrentCharacter.h"
#include "rules/GuildMembers.h"
#include "rules/LevelTexts.h"
#include "rules/TribesAndMaps.h"
#include "ui/contents/ranking/RankList.h"
#include "ui/framework/Money.h"
#include "ui/framework/Widgets.h"
#include "ui/social/guild/GuildIcon.h"

using namespace UtilitySetting;

void RankedCharacterRow::Describe(Description& d) {
    ADD_MEMBERS(d, RankedCharacterRow, Lb_ItemName, Lb_Lv, Lb_Rank, Sp_Rank, Sp_Amblem, Sp_GuildMark);
}

void RankedCharacterRow::Show(const RANK_AVATAR_INFO_FACTOR& entry, int32_t rank, const Ref<Label>& value) {
    // Any second tribe other than 0 makes the character count as Vagabond, whatever the first
    // tribe is.
    const int32_t tribe = entry.mTribe_2 != 0 ? S15_GAME_DEF::Vagabond : entry.mTribe_1;
    SET_LABEL_FIXCOLOR(Lb_ItemName, engine::AsWritten(GetGuildMemberName(entry.mAvatarName, tribe)));
    SET_LABEL_FIXCOLOR(Lb_Lv, GET_LEVEL_STRING(entry.mLevel));
    ShowAmount(value, entry.mFightingPower);
    ShowRank(rank, Sp_Rank, Lb_Rank);
    ShowCrest(entry, tribe);
}

/// Of his guild; without one, his tribe's mark.
void RankedCharacterRow::ShowCrest(const RANK_AVATAR_INFO_FACTOR& entry, int32_t tribe) {
    if (!entry.mGuildName.empty())
        return ShowGuildMark(Sp_GuildMark, Sp_Amblem, tribe, entry.mMarkSort, entry.mMarkColor);
    SET_SPRITE(Sp_Amblem, "UI_IMG_WEAPON_BG");
    SET_SPRITE(Sp_GuildMark, Get_TribeSpriteName(tribe));
    // Sets the colour outright, because the same sprite may still carry a guild's mark colour from
    // the entry this row showed before.
    SET_SPRITE_COLOR(Sp_GuildMark, Colours::White);
}
