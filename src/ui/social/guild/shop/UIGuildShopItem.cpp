/*
 * Fills a row of the guild's shop and decides whether it is open, locked or hidden. SetData stores
 * what the list hands over and takes off an earlier lock, then UpdateUI draws the item and applies
 * two checks: how often it may still be bought, and whether its ShopType fits the guild's step.
 * Either check can lock the row through Block. A click is broadcast, and UIGuildShopTab opens the
 * purchase popup on it.
 */
#include "ui/social/guild/shop/UIGuildShopItem.h"

#include "core/BroadCastMessenger.h"
#include "core/S01_GLOBAL_OBJECT.h"
#include "core/VDStringTable.h"
#include "data/GUILD_SHOP_DATA.h"
#include "data/S03_DATA_OBJECT.h"
#include "engine/base/Text.h"
#include "engine/scene/Description.h"
#include "engine/ui/Label.h"
#include "engine/ui/Sprite.h"
#include "records/G_GUILD_INFO.h"
#include "rules/GuildMembers.h"
#include "rules/ShopProducts.h"
#include "rules/Times.h"
#include "ui/framework/Widgets.h"

#include <algorithm>

using namespace UtilitySetting;

DESCRIBE(UIGuildShopItem, UIShopSilverItem, BlockObj, RequireGuildLevelLabel, CountLabel, AmountLabel, CostIcon);

namespace {

// The first table row with this index counts; an index that is not in the table gives 0.
int32_t AllowedPurchases(int32_t shopIndex) {
    const std::vector<GUILD_SHOP_DATA>& table = Data().mGUILDSHOP_DATA;
    const auto found = std::ranges::find(table, shopIndex, &GUILD_SHOP_DATA::mShopIndex);
    return found == table.end() ? 0 : found->mBuyDateCount;
}

} // namespace

const char* GuildShopCostIcon(int32_t costType) {
    return costType == CostsGuildPoints ? "UI_icon_contribution2"
           : costType == CostsGold      ? "UI_ICON_GOLD-COIN_40X40"
                                        : "UI_icon_contribution";
}

void UIGuildShopItem::SetData(int32_t index, int32_t itemIndex, int32_t shopType, int32_t buyCostType,
                              int32_t buyDateType, const Ref<Atlas>& atlas) {
    // UpdateUI can put the lock on but does not take it off, so a row that is filled again would
    // stay locked without this.
    SET_ACTIVE_GAMEOBJECT(false, BlockObj);
    Object().SetActive(true);
    Index = index;
    ItemIndex = itemIndex;
    ShopType = shopType;
    BuyCostType = buyCostType;
    BuyDateType = buyDateType;
    uiAtlas = atlas;
    DateCount = 0;
    UpdateUI();
}

void UIGuildShopItem::UpdateUI() {
    const GUILD_SHOP_DATA& sold = Data().GET_GUILD_SHOP_DATA(ItemIndex);
    const int32_t shown = uiAtlas ? ItemIndex : -1;
    // The limit comes before the step because both write the same label: a row of the next step
    // then gives the step as its reason, even if its limit is reached too.
    ShowLimit();
    ShowStep();
    SET_SPRITE(CostIcon, GuildShopCostIcon(BuyCostType));
    setShopItemName(shown);
    setShopItemSpr(shown);
    setShopItemTypeLabel(shown);
    setActiveItemGradeSpr(shown);
    setCostShopItemLabel(sold.mBuyCost);
    SET_LABEL_FIXCOLOR(AmountLabel, std::to_string(sold.mBuyCount));
}

void UIGuildShopItem::ShowStep() {
    // With the shop at step 2 of 5, rows of ShopType 2 are open, those of 3 show locked and the
    // rest are hidden. At step 5 there is no next one.
    const int32_t highest = GetMaxGuildStep(), step = std::min(OwnGuild().mShopStep, highest);
    const bool isNext = ShopType == step + 1 && step < highest;
    Object().SetActive(ShopType == step || isNext);
    if (isNext)
        Block(VDStringTable::Get(10635, ShopType));
}

void UIGuildShopItem::ShowLimit() {
    const LimitedPurchases bought = mIndex != 0 ? PurchasesOf(mIndex) : LimitedPurchases();
    DateLimitCount = AllowedPurchases(mIndex);
    DateCount = bought.count;
    // 3 bought of 3 locks the row. The test against 0 keeps a row with an allowance of 0 open as
    // long as nothing was bought.
    if (DateCount > 0 && DateCount >= DateLimitCount)
        Block(LengthInParts(10348_text, bought.wait));
    SET_LABEL_FIXCOLOR(CountLabel, engine::Format("{0} / {1}", DateCount, DateLimitCount));
    SET_ACTIVE_GAMEOBJECT(BuyDateType != 0, CountLabel);
}

void UIGuildShopItem::Block(const std::string& reason) {
    SET_ACTIVE_GAMEOBJECT(true, BlockObj);
    SET_LABEL_FIXCOLOR(RequireGuildLevelLabel, reason);
}

void UIGuildShopItem::OnClickShopItem_New() {
    // These points belong to the guild, so its master alone may spend them.
    if (BuyCostType == CostsGuildPoints && !Check_IsGuildMaster())
        return Global().SHOW_MESSAGE_1(10636);
    BroadCastMessenger::Broadcast(BCMsgID::UI_GUILD_SHOP_CLICK_ITEM, Index, ItemIndex,
                                  Data().GET_GUILD_SHOP_DATA(ItemIndex).mBuyCount, false, uiAtlas);
}
