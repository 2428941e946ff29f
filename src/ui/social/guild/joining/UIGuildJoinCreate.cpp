/*
 * Switches between three pages for a player without a guild: the title with its two choices, the
 * search, and the founding of a guild. Show turns on one page and turns off the other two, so
 * every change of page should go through it. Each time a page is opened by its button it is also
 * set up anew through its own activation method.
 */
#include "ui/social/guild/joining/UIGuildJoinCreate.h"

#include "core/S01_GLOBAL_OBJECT.h"
#include "core/VDStringTable.h"
#include "engine/scene/Description.h"
#include "rules/Company.h"
#include "rules/GuildMembers.h"
#include "ui/framework/Widgets.h"
#include "ui/social/guild/UIGuild_New.h"
#include "ui/social/guild/joining/UIGuildCreate.h"
#include "ui/social/guild/joining/UIGuildJoin.h"

using namespace UtilitySetting;

DESCRIBE(UIGuildJoinCreate, Component, Obj_GuildTitle, GuildJoin, GuildCreate, OnClick_GuildJoin, OnClick_GuildCreate,
         OnClick_BackButton);

void UIGuildJoinCreate::Init(const Ref<UIGuild_New>&) {
    Object().SetActive(true);
    if (GuildCreate)
        GuildCreate->Init(this);
}

void UIGuildJoinCreate::ActivateUI() {
    Object().SetActive(true);
    // Opening always starts at the title, whichever page was left open.
    Show(Page::Title);
}

void UIGuildJoinCreate::DeActivateUI() {
    Object().SetActive(false);
}

void UIGuildJoinCreate::Show(Page page) {
    SET_ACTIVE_GAMEOBJECT(page == Page::Title, Obj_GuildTitle);
    SET_ACTIVE_GAMEOBJECT(page == Page::Join, GuildJoin);
    SET_ACTIVE_GAMEOBJECT(page == Page::Create, GuildCreate);
}

void UIGuildJoinCreate::OnClick_GuildJoin() {
    Show(Page::Join);
    if (GuildJoin)
        GuildJoin->ActivateUI();
}

void UIGuildJoinCreate::OnClick_GuildCreate() {
    // The reason is asked before the page changes, so a player who may not found a guild stays on
    // the title and reads why.
    if (const int32_t reason = WhyNotFoundGuild())
        return Global().SHOW_MESSAGE_1(reason, GUILD_CREATE_LV);
    Show(Page::Create);
    if (GuildCreate)
        GuildCreate->OnActivateUI();
}

void UIGuildJoinCreate::OnClick_BackButton() {
    Show(Page::Title);
}
