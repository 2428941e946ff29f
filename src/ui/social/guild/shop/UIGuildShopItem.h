#pragma once

#include "ui/economy/shop/UIShopSilverItem.h"

/// Something that the guild's shop sells. Steps behind the shop's own are not sold any more; the next one shows, but is
/// locked.
class UIGuildShopItem : public UIShopSilverItem {
public:
    Ref<SceneObject> BlockObj; // over what cannot be bought now, and why
    Ref<Label> RequireGuildLevelLabel, CountLabel, AmountLabel;
    Ref<Sprite> CostIcon;

    int32_t Index = 0;  // its place in the list
    int32_t mIndex = 0; // in the shop's table; set before the row is filled
    int32_t ItemIndex = 0, ShopType = 0, BuyCostType = 0, BuyDateType = 0;
    int32_t DateCount = 0, DateLimitCount = 0; // bought, and allowed, until the limit begins anew

    void SetData(int32_t index, int32_t itemIndex, int32_t shopType, int32_t buyCostType, int32_t buyDateType,
                 const Ref<Atlas>& atlas);
    void UpdateUI();
    void OnClickShopItem_New() override;

    static void Describe(Description& d);

private:
    using UIShopSilverItem::SetData;

    void ShowStep();
    void ShowLimit();
    void Block(const std::string& reason);

    Ref<Atlas> uiAtlas;
};

/// What the guild's shop takes besides the character's own points.
enum GuildShopCost : int32_t { CostsGuildPoints = 3, CostsGold = 4 };
const char* GuildShopCostIcon(int32_t costType);
