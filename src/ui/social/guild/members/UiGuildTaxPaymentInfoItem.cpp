/*
 * Shows one member's payment and changes it through a pointer to the popup's record. SetItemInfo
 * stores the pointer and draws; the click handlers write to the same record. A row that is not
 * ticked changes its own gold and redraws itself, while a ticked one broadcasts the step and
 * leaves the amounts to the listeners.
 */
#include "ui/social/guild/members/UiGuildTaxPaymentInfoItem.h"

#include "core/BroadCastMessenger.h"
#include "engine/base/Text.h"
#include "engine/scene/Description.h"
#include "engine/ui/Sprite.h"
#include "ui/framework/Widgets.h"
#include "ui/social/guild/members/GuildTaxPaymentInfo.h"
#include "ui/social/guild/members/MemberRows.h"
#include "ui/social/guild/members/UIGuild_Contribution.h"

using namespace UtilitySetting;

DESCRIBE(UiGuildTaxPaymentInfoItem, Component, NickNameLabel, LevelLabel, MemberGradeLabel, ContributionLabel,
         TaxPaymentLabel, BossObj, CheckIcon, OnClickChecked, OnClickAddGolds, OnClickReduceGold);

void UiGuildTaxPaymentInfoItem::SetItemInfo(GuildTaxPaymentInfo& info) {
    paid = &info;
    UpdateUI();
}

// Needs SetItemInfo to have run, since the record is read without a null check.
void UiGuildTaxPaymentInfoItem::UpdateUI() {
    ShowMember(*paid, NickNameLabel, LevelLabel, MemberGradeLabel, BossObj);
    SET_LABEL_FIXCOLOR(ContributionLabel, engine::Format("{0}/{1}", paid->BiddingContribution,
                                                         UIGuild_Contribution::BIDDING_CONTRIBUTION_MAX));
    SET_LABEL_FIXCOLOR(TaxPaymentLabel, std::to_string(paid->ReceiveToGold));
    SET_ACTIVE_GAMEOBJECT(paid->IsSelected, CheckIcon);
}

void UiGuildTaxPaymentInfoItem::OnClickChecked() {
    if (!paid)
        return;
    paid->IsSelected ^= true;
    // The row does not redraw here, so CheckIcon follows at the next UpdateUI.
    BroadCastMessenger::Broadcast(BCMsgID::SERVER_R_GUILD_SIEGE_REWARD_SELECTED_MEMBER);
}

// Those who are ticked get the same.

void UiGuildTaxPaymentInfoItem::OnClickAddGolds() {
    if (!paid)
        return;
    if (paid->IsSelected)
        return BroadCastMessenger::Broadcast(BCMsgID::SERVER_R_GUILD_SIEGE_REWARD_SELECTED_MEMBER_GOLD_ADD);
    ++paid->ReceiveToGold;
    UpdateUI();
}

void UiGuildTaxPaymentInfoItem::OnClickReduceGold() {
    // At 0 the click ends before the tick is looked at, so the amount cannot go negative and a
    // ticked row at 0 broadcasts nothing.
    if (!paid || paid->ReceiveToGold <= 0)
        return;
    if (paid->IsSelected)
        return BroadCastMessenger::Broadcast(BCMsgID::SERVER_R_GUILD_SIEGE_REWARD_SELECTED_MEMBER_GOLD_REDUCE);
    --paid->ReceiveToGold;
    UpdateUI();
}
