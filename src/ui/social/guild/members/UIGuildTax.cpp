/*
 * Opens the popup for paying members, but only for the guild's master; others get a message
 * instead. Init must follow the making, as it sets up the rows and asks for the members.
 */
#include "ui/social/guild/members/UIGuildTax.h"

#include "core/S01_GLOBAL_OBJECT.h"
#include "engine/scene/Description.h"
#include "rules/GuildMembers.h"
#include "ui/framework/MakePopup.h"
#include "ui/social/guild/members/UIGuildTaxPayment.h"

DESCRIBE(UIGuildTax, Component, OnClickOpenTaxPaymentPopupButton);

void UIGuildTax::OnClickOpenTaxPaymentPopupButton() {
    if (!UtilitySetting::Check_IsGuildMaster())
        return Global().SHOW_MESSAGE_1(10662);
    if (const Ref<UIGuildTaxPayment> popup = MakePopup<UIGuildTaxPayment>("Guild/GuildSiege/UISiegeTaxPopup"))
        popup->Init();
}
