/*
 * Shows one of three castles with its holder, its attacker and the bids for it, and lets the
 * guild's master bid, give a bid up or have the castle repaired. Selecting a castle and each siege
 * update both run UpdateSiegeUIDatas, which reads the state at hand, asks the server for guild
 * records it lacks and draws at once; UpdateSearchResultItem draws again when these arrive.
 * CastleNum, from 0 on, is what everything else is derived from. Bids and repairs are checked here
 * before they are sent, and giving up and repairing also ask the player first.
 */
#include "ui/social/guild/castles/UIGuildSiegeTab.h"

#include "core/BroadCastMessenger.h"
#include "core/S01_GLOBAL_OBJECT.h"
#include "core/VDStringTable.h"
#include "data/Contents.h"
#include "engine/base/Text.h"
#include "engine/scene/Description.h"
#include "engine/ui/Label.h"
#include "engine/ui/Sprite.h"
#include "net/S02_NETWORK_OBJECT.h"
#include "records/G_AVATAR_INFO.h"
#include "records/G_CASTLE_INFO.h"
#include "rules/AVATAR_EXTENSIONS.h"
#include "rules/BattleFields.h"
#include "rules/CastleBidding.h"
#include "rules/CastleSiege.h"
#include "rules/CurrentCharacter.h"
#include "rules/GuildMembers.h"
#include "rules/GuildRoles.h"
#include "rules/TribesAndMaps.h"
#include "ui/framework/MakePopup.h"
#include "ui/framework/Money.h"
#include "ui/framework/Tabs.h"
#include "ui/framework/popups/UIPopUpCommon.h"
#include "ui/social/guild/AskGuilds.h"
#include "ui/social/guild/castles/UIGuildSiegeBiddingPopup.h"
#include "ui/social/guild/castles/UIGuildSiegeInfoItem.h"
#include "world/services/CastleGround.h"

using namespace UtilitySetting;

DESCRIBE(UIGuildSiegeTab, Component, CastleInfoTapObjs, CastleIcon, SiegeBiddingTicketLabel,
         SiegeBiddingTicketEmptyLabel, SiegeBiddingGuildCountLabel, SiegeBiddingGuildEmptyLabel, SiegeBiddingObj,
         SiegeBiddinglabel, BiddingButtonObj, BiddingCancelButtonObj, castleFixBtn, castleDimmed, DefenseGuildInfoItem,
         AttackGuildInfoItem, TaxAmountLabel, OnClickSelectCastle1, OnClickSelectCastle2, OnClickSelectCastle3,
         OnClickOpenBiddingPopupButton, OnClickCancelBiddingButton, OnClickCastleFix);

namespace {

/// What is known of another guild is dropped. The same one stays in sight.
void Follow(const std::string& guild, std::string& name, G_GUILD_INFO& record) {
    // If the castle passes from A to B, the name becomes B and A's record is emptied, which makes
    // UpdateSiegeGuildDatas ask for B. Without a guild both names are empty and nothing is
    // missing.
    name = guild;
    if (record.mGuildName != guild)
        record.Initialize();
}

} // namespace

void UIGuildSiegeTab::Shown() {
    BroadCastMessenger::AddListener(BCMsgID::SERVER_SIEGE_BIDDING_UPDATE, this, &UIGuildSiegeTab::UpdateSiegeUIDatas);
}

void UIGuildSiegeTab::Hidden() {
    BroadCastMessenger::RemoveListeners(this);
}

void UIGuildSiegeTab::ActivateUI() {
    Object().SetActive(true);
    SelectCastle(0);
}

int32_t UIGuildSiegeTab::Zone() const {
    // The castles' zones follow one another, so the index is simply added to the first.
    return FirstCastle + CastleNum;
}

void UIGuildSiegeTab::SelectCastle(int32_t castle) {
    CastleNum = castle;
    // Emptied even if the next castle belongs to the same guild, so that its record is asked for
    // afresh.
    DefenseGuildInfo.Initialize();
    AttackGuildInfo.Initialize();
    UpdateSiegeUIDatas();
}

void UIGuildSiegeTab::OnClickSelectCastle1() {
    SelectCastle(0);
}

void UIGuildSiegeTab::OnClickSelectCastle2() {
    SelectCastle(1);
}

void UIGuildSiegeTab::OnClickSelectCastle3() {
    SelectCastle(2);
}

void UIGuildSiegeTab::UpdateSiegeUIDatas() {
    ShowRepair();
    BiddingTicketAmount = GetAlreadyBiddingTicket(CastleNum);
    BiddingGuildCount = GetBiddingGuildCount();
    // Both names must be brought up to date before UpdateSiegeGuildDatas, which finds out by them
    // which records are missing.
    Follow(HolderOfCastle(Zone()), DefenseGuildName, DefenseGuildInfo);
    Follow(AttackerOfCastle(Zone()), AttackGuildName, AttackGuildInfo);
    UpdateSiegeGuildDatas();
    UpdateUI();
}

void UIGuildSiegeTab::ShowRepair() {
    // Offered to the master of the holding guild, and taken away while Check_SiegeAttackEnter
    // holds.
    const bool shows = Check_SiegeDefenseMaster(Zone()) && !Check_SiegeAttackEnter();
    SET_ACTIVE_GAMEOBJECT(shows, castleFixBtn);
    if (shows)
        SET_ACTIVE_GAMEOBJECT(!Check_SiegeCanFix(), castleDimmed);
}

int32_t UIGuildSiegeTab::GetBiddingGuildCount() const {
    return CountNames(GetBiddingGuildArr(CastleNum));
}

void UIGuildSiegeTab::UpdateSiegeGuildDatas() {
    // Gives the name of a guild whose record is not held, and an empty one otherwise, so news of
    // bids does not ask again for guilds already in sight.
    const auto missing = [](const std::string& guild, const G_GUILD_INFO& record) {
        return record.mGuildName == guild ? "" : guild;
    };
    const std::string names[] = {missing(DefenseGuildName, DefenseGuildInfo),
                                 missing(AttackGuildName, AttackGuildInfo)};
    AskGuilds(ForEachGuild(names, {.sort = 2}), this, &UIGuildSiegeTab::UpdateSearchResultItem);
}

void UIGuildSiegeTab::UpdateSearchResultItem(const FoundGuilds& found) {
    // Matched with the names of the castle now selected: a late answer for one that the player has
    // left fills nothing unless the same guild is concerned here.
    if (const G_GUILD_INFO* holder = found.Named(DefenseGuildName))
        DefenseGuildInfo = *holder;
    if (const G_GUILD_INFO* attacker = found.Named(AttackGuildName))
        AttackGuildInfo = *attacker;
    UpdateUI();
}

void UIGuildSiegeTab::UpdateUI() {
    // The pictures are numbered from 1: castle 0 uses UI_IMG_CASTLE_1.
    SET_SPRITE(CastleIcon, engine::Format("UI_IMG_CASTLE_{0}", CastleNum + 1));
    ShowOnly(CastleInfoTapObjs, CastleNum);
    SET_ACTIVE_GAMEOBJECT(Check_IsGuildMaster(), BiddingButtonObj);
    SET_ACTIVE_GAMEOBJECT(Check_IsGuildMaster(), BiddingCancelButtonObj);
    ShowOwnBid();
    SET_ACTIVE_GAMEOBJECT(BiddingGuildCount < 1, SiegeBiddingGuildEmptyLabel);
    SET_ACTIVE_GAMEOBJECT(BiddingGuildCount >= 1, SiegeBiddingGuildCountLabel);
    SET_LABEL_FIXCOLOR(SiegeBiddingGuildCountLabel, std::to_string(BiddingGuildCount));
    if (DefenseGuildInfoItem)
        DefenseGuildInfoItem->SetGuildInfo(DefenseGuildInfo);
    if (AttackGuildInfoItem)
        AttackGuildInfoItem->SetGuildInfo(AttackGuildInfo);
}

/// How much it is, only the guild's leaders learn.
void UIGuildSiegeTab::ShowOwnBid() {
    const int32_t role = GET_CURRENT_AVATAR().mGuildMemberRole;
    // A bid that was given up may still have its tickets counted, so gaveUp is asked separately
    // from hasBid.
    const bool hasBid = BiddingTicketAmount >= 1, leads = role == GuildMaster || role == GuildDeputy,
               gaveUp = HasGivenBidUp(CastleNum);
    SET_ACTIVE_GAMEOBJECT(!hasBid, SiegeBiddingTicketEmptyLabel);
    SET_ACTIVE_GAMEOBJECT(hasBid, SiegeBiddingTicketLabel);
    SET_ACTIVE_GAMEOBJECT(hasBid, SiegeBiddingObj);
    SET_LABEL_FIXCOLOR(SiegeBiddinglabel, VDStringTable::Get(gaveUp ? 10646 : 10645));
    // Giving up goes first, so leaders too see that text and not the number. Otherwise master and
    // deputy read the grouped amount, and other members a text without it.
    SET_LABEL_FIXCOLOR(SiegeBiddingTicketLabel, gaveUp  ? VDStringTable::Get(10647)
                                                : leads ? Grouped(BiddingTicketAmount)
                                                        : VDStringTable::Get(11555));
}

// Bidding

int32_t UIGuildSiegeTab::ReasonNotToBid() const {
    // The result is the number of the message to show, or 0 if nothing here speaks against a bid.
    const int32_t tribe = OwnGuild().mTribe;
    if (!DefenseGuildInfo.mGuildName.empty() && DefenseGuildInfo.mTribe == tribe)
        return 10652_text;
    // The name tells whether the castle is free, not the record, which is also empty while its
    // answer is on the way. For castle 1, tribe 2 passes and tribe 1 gets 10653.
    if (DefenseGuildName.empty() && tribe != CastleNum + 1) // a free castle goes to the tribe whose land it stands in
        return 10653_text;
    return Check_SiegeMasterGuild(Zone()) ? 10654_text : 0;
}

void UIGuildSiegeTab::OnClickOpenBiddingPopupButton() {
    constexpr int32_t joinedServers = 401;
    if (!Check_IsGuildMaster())
        return Global().SHOW_MESSAGE_1(10226);
    if (Contents().GET_CONTENTS_ACTIVE_DATA(joinedServers) && Check_ServerIntegration_ContentUnavailable())
        return Global().SHOW_MESSAGE_1(10827);
    // A refusal by AvailableBidding ends the click with no further message from here.
    if (!AvailableBidding(CastleNum))
        return;
    if (const int32_t reason = ReasonNotToBid())
        return Global().SHOW_MESSAGE_1(reason);
    if (const Ref<UIGuildSiegeBiddingPopup> popup =
            MakePopup<UIGuildSiegeBiddingPopup>("Guild/GuildSiege/UIGuildSiegeBiddingPopup"))
        popup->Init(CastleNum);
}

void UIGuildSiegeTab::OnClickCancelBiddingButton() {
    if (!Check_IsGuildMaster())
        return Global().SHOW_MESSAGE_1(10226);
    if (Get_SiegeWarState() != SiegeBidding)
        return Global().SHOW_MESSAGE_1(10167);
    // Without a bid there is nothing to give up, and the click has no effect.
    if (BiddingTicketAmount < 1)
        return;
    if (HasGivenBidUp(CastleNum))
        return Global().SHOW_MESSAGE_1(10655);
    if (const Ref<UIController> screens = UIController::Instance())
        screens->GuildPopup(GUILD_POPUP_TYPE::SIEGE_BIDDING_GIVE_UP, FindMapName(Zone()),
                            {this, &UIGuildSiegeTab::BiddingCancelYes}, {this, &UIGuildSiegeTab::BiddingCancelNo});
}

void UIGuildSiegeTab::BiddingCancelYes() {
    constexpr int32_t giveUp = 8;
    UIController::ClosePopup();
    // No amount goes along, just the castle, counted from 1 as for a bid.
    Network().T_GUILD_SAFE_MONEY(giveUp, 0, CastleNum + 1);
}

void UIGuildSiegeTab::BiddingCancelNo() {
    UIController::ClosePopup();
}

// Repairing the own castle

void UIGuildSiegeTab::OnClickCastleFix() {
    // These checks spare the player a question whose answer could not be carried out; onPress_Fix
    // repeats them.
    if (const int32_t reason = ReasonNotToRepair())
        return Global().SHOW_MESSAGE_1(reason);
    if (!Check_SiegeCanFix())
        return Global().SHOW_MESSAGE_1(10658);
    if (const Ref<UIController> screens = UIController::Instance())
        screens->SetActive_ConfirmPopup(VDStringTable::Get(10659), VDStringTable::Get(10660, CASTLE_FIX_COST), "",
                                        {this, &UIGuildSiegeTab::onPress_Fix},
                                        {this, &UIGuildSiegeTab::onPress_Cancle});
}

int32_t UIGuildSiegeTab::ReasonNotToRepair() const {
    // The player has to be the holding guild's master and be in the castle's own zone; 0 means
    // that both are true.
    if (!Check_SiegeDefenseMaster(Zone()))
        return 10656_text;
    return Global().mZONE_NUMBER != Zone() ? 10657_text : 0;
}

void UIGuildSiegeTab::onPress_Fix() {
    // Checked again, since castle, zone or siege may have changed while the question was open.
    // Gold and the attack are looked at here for the first time. A refusal shows its message and
    // leaves the question open.
    if (const int32_t reason = ReasonNotToRepair())
        return Global().SHOW_MESSAGE_1(reason);
    if (!AVATAR_EXTENSIONS::Check_EnoughGold(GET_CURRENT_AVATAR(), CASTLE_FIX_COST))
        return Global().SHOW_MESSAGE_1(10633);
    if (Check_SiegeAttackEnter())
        return Global().SHOW_MESSAGE_1(10661);
    if (!Check_SiegeCanFix())
        return Global().SHOW_MESSAGE_1(10658);
    // The question closes if the call returns 1; with another result it stays, and the player can
    // press again.
    if (Network().T_CASTLE_FIX() == 1)
        onPress_Cancle();
}

void UIGuildSiegeTab::onPress_Cancle() {
    UIController::ClosePopup();
}
