/*
 * Shows the details and price of one shop item and sends the request to buy it. OpenBuyPopup
 * stores which item it is, and UpdateBuyPopupUI reads amount, cost and cost type from the shop's
 * table into fields. OnClick_Buy later works from those fields, so the popup must have been opened
 * before a purchase makes sense.
 */
#include "ui/social/guild/shop/UIGuildShopBuyPopup.h"

#include "core/S01_GLOBAL_OBJECT.h"
#include "core/VDStringTable.h"
#include "data/GUILD_SHOP_DATA.h"
#include "data/Items.h"
#include "data/S03_DATA_OBJECT.h"
#include "engine/base/Text.h"
#include "engine/scene/Description.h"
#include "net/S02_NETWORK_OBJECT.h"
#include "records/G_AVATAR_INFO.h"
#include "records/G_GUILD_INFO.h"
#include "rules/CurrentCharacter.h"
#include "rules/GuildMembers.h"
#include "rules/InventorySearch.h"
#include "rules/ItemLook.h"
#include "ui/framework/ItemWidgets.h"
#include "ui/framework/Money.h"
#include "ui/framework/Widgets.h"
#include "ui/social/guild/shop/UIGuildShopItem.h"

using namespace UtilitySetting;

DESCRIBE(UIGuildShopBuyPopup, Component, Sp_ItemIcon, Sp_GradeBG, CostDescIcon, CostIcon, Lb_ItemName, Lb_Price,
         Lb_CostTypeIcon, Lb_Description, Lb_TotalCount, Lb_TotalPrice, Lb_Amount, OnClick_Buy, OnClick_Close);

namespace {

struct Funds {
    int32_t held, refusal; // the second a text
};

// Pairs what can be spent with the message for having too little. Any cost type other than the two
// named ones means the character's own contribution points.
Funds FundsFor(int32_t costType) {
    if (costType == CostsGold)
        return {GET_CURRENT_AVATAR().mGoldMoney, 10633_text};
    if (costType == CostsGuildPoints)
        return {OwnGuild().mScore[1], 10632_text};
    return {GET_CURRENT_AVATAR().mContributionPoint, 10634_text};
}

} // namespace

void UIGuildShopBuyPopup::OpenBuyPopup(int32_t index, int32_t itemIndex, const Ref<Atlas>& atlas) {
    // Both are stored before the update, which looks up the item by ItemIndex.
    Index = index;
    ItemIndex = itemIndex;
    Object().SetActive(true);
    UpdateBuyPopupUI(atlas);
}

void UIGuildShopBuyPopup::UpdateBuyPopupUI(const Ref<Atlas>& atlas) {
    const GUILD_SHOP_DATA& sold = Data().GET_GUILD_SHOP_DATA(ItemIndex);
    BuyItemAmount = sold.mBuyCount;
    Cost = sold.mBuyCost;
    BuyCostType = sold.mBuyCostType;
    SET_SPRITE(Sp_ItemIcon, atlas, ItemIcon(ItemIndex));
    SET_SPRITE_COLOR(Sp_GradeBG, GetShopItemGradeColor_New(ItemIndex, {}));
    SET_LABEL_FIXCOLOR(Lb_ItemName, ItemTable().GET_NAME_WITH_ITEM_DATA(ItemIndex) + " (" +
                                        GetItemGradeLocalMessage(ItemIndex) + ")");
    SET_LABEL(Lb_CostTypeIcon, GetItemTypeLocalMessage(ItemIndex));
    // The table keeps the number of a text as a string. That text writes a line break as a
    // backslash and an n, which are turned into a real one here.
    SET_LABEL_FIXCOLOR(Lb_Description,
                       engine::Replace(VDStringTable::Get(engine::ParseInt(sold.mDescription, 0)), "\\n", "\n"));
    SET_LABEL_FIXCOLOR(Lb_Amount, std::to_string(BuyItemAmount));
    SET_SPRITE(CostDescIcon, GuildShopCostIcon(BuyCostType));
    SET_SPRITE(CostIcon, GuildShopCostIcon(BuyCostType));
    SET_LABEL(Lb_Price, Grouped(Cost));
    SET_LABEL_FIXCOLOR(Lb_TotalPrice, Grouped(Cost));
    SET_LABEL_FIXCOLOR(Lb_TotalCount, "1");
}

void UIGuildShopBuyPopup::OnClick_Buy() {
    constexpr int32_t guildShop = 3;
    // Looks for room for all the pieces of one purchase. This comes before the funds, so a player
    // short of both hears about the room first.
    const int32_t slot = Get_InventoryEmptySlotIndex(ItemIndex, BuyItemAmount);
    if (slot == -1)
        return Global().SHOW_MESSAGE_1(10301);
    const Funds funds = FundsFor(BuyCostType);
    // A price of 500 needs 500 held; a price of 0 still needs 1.
    if (funds.held < std::max(Cost, 1))
        return Global().SHOW_MESSAGE_1(funds.refusal);
    // Nothing is deducted or closed here; UIGuildShopTab hides the popup when the server reports
    // success.
    Network().T_SHOP_TO_INVENTORY(guildShop, ItemIndex, BuyItemAmount, slot);
}

void UIGuildShopBuyPopup::OnClick_Close() {
    Object().SetActive(false);
}
