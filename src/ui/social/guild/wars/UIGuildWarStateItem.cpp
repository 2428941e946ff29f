/*
 * Fills one row of the own guild's wars and lets a member give that war up. The name and the
 * points come from the caller and the own guild's record, while the marks, the master and the
 * member count wait for the enemy's record. Surrender takes two steps: the button checks the right
 * and opens a question, and the answer is checked against the own record again before anything
 * goes to the server.
 */
#include "ui/social/guild/wars/UIGuildWarStateItem.h"

#include "core/S01_GLOBAL_OBJECT.h"
#include "core/VDStringTable.h"
#include "engine/scene/Description.h"
#include "engine/ui/TextLayout.h"
#include "net/S02_NETWORK_OBJECT.h"
#include "records/G_GUILD_INFO.h"
#include "rules/GuildMembers.h"
#include "ui/framework/UIController.h"
#include "ui/framework/Widgets.h"
#include "ui/framework/popups/UIPopUpCommon.h"
#include "ui/social/guild/GuildIcon.h"
#include "ui/social/guild/wars/FirstDay.h"
#include "ui/social/guild/wars/UIGuildSubWarState.h"

using namespace UtilitySetting;

DESCRIBE(UIGuildWarStateItem, Component, Sp_Amblem, Sp_GuildIcon, Lb_GuildName, Lb_GuildMemberAmount, Lb_GuildBoss,
         Lb_KillDeath, Obj_NotEmptyInfo, Onclick_Surrender);

void UIGuildWarStateItem::Set_WarStateItem(const std::string& tguildName, int32_t index) {
    guildName = tguildName;
    SET_ACTIVE_GAMEOBJECT(!guildName.empty(), Obj_NotEmptyInfo);
    if (guildName.empty())
        return;
    // Each war has two numbers here, so the row with index 2 shows points(2, 0) and points(2, 1).
    const Array<int32_t>& points = OwnGuild().mWarPoint;
    SET_LABEL_FIXCOLOR(Lb_GuildName, engine::AsWritten(guildName));
    SET_LABEL_FIXCOLOR(Lb_KillDeath, VDStringTable::Get(10697, points(index, 0), points(index, 1)));
}

void UIGuildWarStateItem::Set_WarStateItemGuildInfo(const G_GUILD_INFO& info, int32_t index) {
    // The name must have been set before, as the record's own name is not used; a row without one
    // stays hidden.
    Set_WarStateItem(guildName, index);
    if (guildName.empty())
        return;
    ShowGuildMark(Sp_GuildIcon, Sp_Amblem, info);
    SET_LABEL_FIXCOLOR(Lb_GuildBoss, engine::AsWritten(info.mMaster));
    SET_LABEL_FIXCOLOR(Lb_GuildMemberAmount, GetMemberAmount(info));
}

void UIGuildWarStateItem::Onclick_Surrender() {
    if (!MayForGuild(SurrenderWar))
        return Global().SHOW_MESSAGE_1(10226);
    // The row may be filled with another guild before the answer comes, so the answer reads this
    // copy and not guildName.
    asked = guildName;
    if (const Ref<UIController> screens = UIController::Instance())
        screens->GuildPopup(GUILD_POPUP_TYPE::WAR_SURRENDER, asked, {this, &UIGuildWarStateItem::Onclick_SurrenderYes},
                            {this, &UIGuildWarStateItem::Onclick_SurrenderNo});
}

void UIGuildWarStateItem::Onclick_SurrenderYes() {
    const G_GUILD_INFO& own = OwnGuild();
    UIController::ClosePopup();
    // A war that has left the record sends no surrender. The player gets a message, and the page
    // above is handed this one name to ask for.
    if (!HasName(own.mWarName, asked)) {
        Global().SHOW_MESSAGE_1(10698);
        if (const Ref<UIGuildSubWarState> page = Object().GetAbove<UIGuildSubWarState>())
            page->AskFor({&asked, 1});
    } else if (IsInFirstDay(own.mWarName, own.mWarTime, asked)) {
        Global().SHOW_MESSAGE_1(10699);
    } else {
        Network().T_GUILD_WAR_YIELD(asked);
    }
}

void UIGuildWarStateItem::Onclick_SurrenderNo() {
    UIController::ClosePopup();
}
