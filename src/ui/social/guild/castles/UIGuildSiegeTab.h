#pragma once

#include "engine/Engine.h"
#include "records/G_GUILD_INFO.h"

class UIGuildSiegeInfoItem;
struct FoundGuilds;

/// The guild's page of the castles, one at a time: who holds it, who attacks it, and the guild's bid for that.
class UIGuildSiegeTab : public Component {
public:
    // From the layout

    Array<Ref<SceneObject>> CastleInfoTapObjs; // the mark on each castle's button
    Ref<Sprite> CastleIcon;
    Ref<Label> SiegeBiddingTicketLabel, SiegeBiddingTicketEmptyLabel;
    Ref<Label> SiegeBiddingGuildCountLabel, SiegeBiddingGuildEmptyLabel;
    Ref<SceneObject> SiegeBiddingObj;
    Ref<Label> SiegeBiddinglabel;
    Ref<SceneObject> BiddingButtonObj, BiddingCancelButtonObj;
    Ref<SceneObject> castleFixBtn, castleDimmed; // the second over the first, while nothing is damaged
    Ref<UIGuildSiegeInfoItem> DefenseGuildInfoItem, AttackGuildInfoItem;
    Ref<Label> TaxAmountLabel;

    int32_t CastleNum = 0; // the one that shows, from 0 on
    int32_t BiddingTicketAmount = 0, BiddingGuildCount = 0;
    std::string AttackGuildName, DefenseGuildName;
    G_GUILD_INFO AttackGuildInfo, DefenseGuildInfo; // as far as the server has told

    void ActivateUI();
    void OnClickSelectCastle1();
    void OnClickSelectCastle2();
    void OnClickSelectCastle3();

    void UpdateSiegeUIDatas();
    void UpdateSiegeGuildDatas();
    void UpdateSearchResultItem(const FoundGuilds& found);
    void UpdateUI();
    int32_t GetBiddingGuildCount() const;

    void OnClickOpenBiddingPopupButton();
    void OnClickCancelBiddingButton();
    void BiddingCancelYes();
    void BiddingCancelNo();

    void OnClickCastleFix();
    void onPress_Fix();
    void onPress_Cancle();

    static void Describe(Description& d);

private:
    void Shown() override;
    void Hidden() override;
    int32_t Zone() const;
    void SelectCastle(int32_t castle);
    void ShowRepair();
    void ShowOwnBid();
    int32_t ReasonNotToBid() const;
    int32_t ReasonNotToRepair() const;
};
