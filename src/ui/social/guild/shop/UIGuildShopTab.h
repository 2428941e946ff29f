/*
 * Declares the shop page, which joins the list of goods with the purchase popup and shows the
 * points that pay for them.
 */
#pragma once

#include "engine/Engine.h"

class UIGuildShopBuyPopup;
class UIGuildShopScrollView;
struct FoundGuilds;

/// The page of the guild's own shop.
class UIGuildShopTab : public Component {
public:
    Ref<UIGuildShopBuyPopup> BuyPopup;
    Ref<UIGuildShopScrollView> GuildShopScrollView;
    Ref<Label> GuildShopLevelLabel;
    Ref<Label> GuildActivityLabel, ActivityLabel; // points: of the guild, and the own ones
    // Taken from the own guild's record by SetGuildShopInfo; UpdateUI only reads it.
    int32_t GuildShopStep = 0;

    void ActivateUI();
    void SetGuildShopInfo();
    void UpdateUI();
    void OnClickBuyItem(int32_t index, int32_t itemIndex, int32_t amount, bool isImpossibleBuy, Ref<Atlas> atlas);

    static void Describe(Description& d);

private:
    void Shown() override;
    void Hidden() override;
    void ServerBuySuccess(int32_t result, int32_t item);
    void LookUpOwnGuild();
    // Answers LookUpOwnGuild.
    void ServerUpdate(const FoundGuilds& found);
};
