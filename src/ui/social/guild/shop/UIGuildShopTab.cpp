/*
 * Runs the shop page: it draws the goods, both kinds of points and the text about the shop's step,
 * and opens the purchase popup. On opening it draws what is already known about the own guild,
 * then asks for the guild and draws again when the answer comes. Clicks on goods and purchase
 * results arrive as broadcasts, which are heard only between Shown and Hidden.
 */
#include "ui/social/guild/shop/UIGuildShopTab.h"

#include "core/BroadCastMessenger.h"
#include "core/S01_GLOBAL_OBJECT.h"
#include "core/VDStringTable.h"
#include "engine/base/Text.h"
#include "engine/scene/Description.h"
#include "records/G_AVATAR_INFO.h"
#include "records/G_GUILD_INFO.h"
#include "rules/CurrentCharacter.h"
#include "rules/GuildMembers.h"
#include "rules/Times.h"
#include "ui/framework/Money.h"
#include "ui/framework/Widgets.h"
#include "ui/social/guild/AskGuilds.h"
#include "ui/social/guild/shop/UIGuildShopBuyPopup.h"
#include "ui/social/guild/shop/UIGuildShopScrollView.h"

#include <algorithm>

using namespace UtilitySetting;

DESCRIBE(UIGuildShopTab, Component, BuyPopup, GuildShopScrollView, GuildShopLevelLabel, GuildActivityLabel,
         ActivityLabel);

namespace {

/// What the next step costs, and how long this one lasts.
std::string AboutStep(int32_t step) {
    // Once the time has run out the difference would be negative; it is held at zero so that the
    // text does not show negative numbers.
    const TimeSpan left = std::max(SetRemainTime(OwnGuild().mShopTime), TimeSpan());
    const auto twoDigits = [](int32_t number) { return engine::Format("{0:00}", number); };
    const std::string days = twoDigits(left.Days()), hours = twoDigits(left.Hours()),
                      minutes = twoDigits(left.Minutes());
    // At the highest step there is no next one to price, so the text has the remaining time alone.
    // Below it the price comes first, and the time follows from step 1 on: step 0 has no time to
    // show.
    if (step >= GetMaxGuildStep())
        return VDStringTable::Get(10637, step, days, hours, minutes, Get_DateDataString(left));
    return VDStringTable::Get(10638, step, step + 1, GetGuildShopStepCost()) +
           (step >= 1 ? VDStringTable::Get(10639, days, hours, minutes, Get_DateDataString(left)) : "");
}

} // namespace

void UIGuildShopTab::Shown() {
    using Id = BCMsgID;
    using Tab = UIGuildShopTab;
    BroadCastMessenger::AddListener(Id::UI_GUILD_SHOP_CLICK_ITEM, this, &Tab::OnClickBuyItem);
    BroadCastMessenger::AddListener(Id::SERVER_R_SHOP_ITEM_BUY_SUCCESS, this, &Tab::ServerBuySuccess);
}

void UIGuildShopTab::Hidden() {
    BroadCastMessenger::RemoveListeners(this);
}

void UIGuildShopTab::ActivateUI() {
    Object().SetActive(true);
    // A popup left open from an earlier visit would show an item chosen then.
    SET_ACTIVE_GAMEOBJECT(false, BuyPopup);
    SetGuildShopInfo();
    if (GuildShopScrollView)
        GuildShopScrollView->InitScrollView();
    LookUpOwnGuild();
}

void UIGuildShopTab::SetGuildShopInfo() {
    // UpdateUI describes this copy of the step, so a new step reaches the label through here and
    // not through UpdateUI alone.
    GuildShopStep = OwnGuild().mShopStep;
    UpdateUI();
}

void UIGuildShopTab::UpdateUI() {
    if (GuildShopScrollView)
        GuildShopScrollView->SetGuildShopItemInfo();
    ShowAmount(ActivityLabel, GET_CURRENT_AVATAR().mContributionPoint);
    ShowAmount(GuildActivityLabel, OwnGuild().mScore[1]);
    SET_LABEL_FIXCOLOR(GuildShopLevelLabel, AboutStep(GuildShopStep));
}

void UIGuildShopTab::OnClickBuyItem(int32_t index, int32_t itemIndex, int32_t, bool isImpossibleBuy, Ref<Atlas> atlas) {
    if (BuyPopup && !isImpossibleBuy)
        BuyPopup->OpenBuyPopup(index, itemIndex, atlas);
}

void UIGuildShopTab::ServerBuySuccess(int32_t result, int32_t) {
    // A result of 0 means bought. With any other the popup stays open and the page is left as it
    // is.
    Global().SHOW_MESSAGE_1(result == 0 ? 10339 : 10340);
    if (result != 0)
        return;
    SET_ACTIVE_GAMEOBJECT(false, BuyPopup);
    // Draws at once from the records at hand; the answer to the lookup draws the page once more.
    UpdateUI();
    LookUpOwnGuild();
}

void UIGuildShopTab::LookUpOwnGuild() {
    AskGuilds({.name = OwnGuild().mGuildName, .first = 0}, this, &UIGuildShopTab::ServerUpdate);
}

void UIGuildShopTab::ServerUpdate(const FoundGuilds& found) {
    if (found.failed)
        return Global().SHOW_MESSAGE_1(10640);
    // The page is drawn from OwnGuild(), not from the guilds in the answer.
    SetGuildShopInfo();
}
