/*
 * Fills one row of the ally's wars: marks and name come from the guild's record, the two counts
 * from the war's row in the points, column 0 as kills and column 1 as deaths.
 */
#include "ui/social/guild/alliances/UIGuildAllianceEnemyItem.h"

#include "engine/scene/Description.h"
#include "engine/ui/TextLayout.h"
#include "records/G_GUILD_INFO.h"
#include "ui/framework/Widgets.h"
#include "ui/social/guild/GuildIcon.h"

using namespace UtilitySetting;

DESCRIBE(UIGuildAllianceEnemyItem, Component, TribeIcon, GuildSymbolIcon, GuildNameLabel, KillLabel, DeathLabel);

void UIGuildAllianceEnemyItem::SetInfo(int32_t index, const Array<int32_t>& warPoint, const G_GUILD_INFO& info) {
    ShowGuildMark(GuildSymbolIcon, TribeIcon, info);
    SET_LABEL_FIXCOLOR(GuildNameLabel, engine::AsWritten(info.mGuildName));
    SET_LABEL_FIXCOLOR(KillLabel, std::to_string(warPoint(index, 0)));
    SET_LABEL_FIXCOLOR(DeathLabel, std::to_string(warPoint(index, 1)));
}
