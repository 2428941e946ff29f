/*
 * Switches the guild window between the own guild's pages and the page for joining or creating
 * one. LoadPage chooses by the avatar's guild name, and ShowPage makes the page that is needed and
 * destroys the other. This happens on activation, after a guild was created and after an
 * expulsion.
 */
#include "ui/social/guild/UIGuild_New.h"

#include "core/BroadCastMessenger.h"
#include "engine/scene/Description.h"
#include "records/G_AVATAR_INFO.h"
#include "rules/CurrentCharacter.h"
#include "ui/framework/MakeScreen.h"
#include "ui/framework/UIController.h"
#include "ui/framework/Widgets.h"
#include "ui/social/guild/UIGuildTotalInfo.h"
#include "ui/social/guild/joining/UIGuildJoinCreate.h"

DESCRIBE(UIGuild_New, UIObj, Obj_Block);

namespace {

/// Shows a page, made where there is none yet; then the other one goes.
template <class Page, class Other>
void ShowPage(UIGuild_New& window, const char* name, Ref<Page>& page, Ref<Other>& other) {
    // The other page was destroyed when this one was made, so nothing is left to remove here.
    if (page)
        return page->ActivateUI();
    page = MakeScreen<Page>(name, window.Object());
    if (!page)
        return;
    page->Init(&window);
    page->ActivateUI();
    // The former page goes only after the new one stands; had the making failed, it would have
    // stayed. The exchange clears the window's reference first, so it never points to a destroyed
    // page.
    if (const Ref<Other> former = std::exchange(other, nullptr))
        engine::SafeDestroy(former->Object());
}

} // namespace

void UIGuild_New::Shown() {
    BroadCastMessenger::AddListener(BCMsgID::UI_GUILD_LOCK, this, &UIGuild_New::BlockGuild);
    BroadCastMessenger::AddListener(BCMsgID::SERVER_R_GUILD_CREATE_SUCCESS, this, &UIGuild_New::LoadPage);
    BroadCastMessenger::AddListener(BCMsgID::SERVER_R_GUILD_EXPEL, this, &UIGuild_New::Expel_Guild);
}

void UIGuild_New::Hidden() {
    BroadCastMessenger::RemoveListeners(this);
}

void UIGuild_New::Init() {
    setData(UtilitySetting::E_SCENE_TYPE::PLAY, Object());
    BlockGuild(false);
}

void UIGuild_New::ActivateUI() {
    BlockGuild(false); // what would have ended it may have come while nobody listened
    UIObj::ActivateUI();
    LoadPage();
}

void UIGuild_New::LoadPage() {
    if (IsGuildJoin())
        ShowPage(*this, "UIGuild_Info", GuildInfo, JoinCreate);
    else
        ShowPage(*this, "UIGuild_CreateJoin", JoinCreate, GuildInfo);
}

void UIGuild_New::Expel_Guild() {
    LoadPage();
    if (const Ref<UIController> screens = UIController::Instance())
        screens->CloseSmallPopups(); // they are about the guild
}

// An empty guild name means no guild, so the avatar's record must be up to date before LoadPage
// runs.
bool UIGuild_New::IsGuildJoin() const {
    return !UtilitySetting::GET_CURRENT_AVATAR().mGuildName.empty();
}

void UIGuild_New::BlockGuild(bool isActive) {
    UtilitySetting::SET_ACTIVE_GAMEOBJECT(isActive, Obj_Block);
}
