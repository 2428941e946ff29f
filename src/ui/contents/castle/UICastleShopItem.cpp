/*
 * Fills one row of the castle shop and reports clicks on it. SetData stores the product, hides
 * clothes of other tribes and has the rest drawn from the stored copy. Drawing also works out
 * whether the purchase limit is used up, and the click message carries that result to the shop.
 */
#include "ui/contents/castle/UICastleShopItem.h"

#include "core/BroadCastMessenger.h"
#include "core/VDStringTable.h"
#include "engine/base/Text.h"
#include "engine/draw/Atlas.h"
#include "engine/scene/Description.h"
#include "engine/ui/Label.h"
#include "engine/ui/Sprite.h"
#include "records/G_AVATAR_INFO.h"
#include "rules/CastleSiege.h"
#include "rules/CurrentCharacter.h"
#include "rules/ItemLook.h"
#include "rules/ShopProducts.h"
#include "rules/Times.h"
#include "ui/framework/Money.h"
#include "ui/framework/Widgets.h"

using namespace UtilitySetting;

DESCRIBE(UICastleShopItem, Component, Block, New, Discount, Obj_ImpossibleBuy, ItemIcon, Sp_CostIcon, ItemNameLabel,
         PriceLabel, RemainCount, BuyRemainTime, LimitTimeItem, OnClickShopItem_New);

namespace {

constexpr int32_t LastShopType = 8;

/// Clothes come in pairs, one for the masters of a tribe's guilds and one for their members.
bool IsForTribe(int32_t shopType, int32_t tribe) {
    // Tribe 1 has types 3 and 4, tribe 3 has 7 and 8, the last ones known here.
    return shopType == 2 * tribe + 1 || shopType == 2 * tribe + 2;
}

} // namespace

void UICastleShopItem::SetData(int32_t index, const CastleShopItemInfo& itemInfo, const Ref<Atlas>& atlas) {
    Index = index;
    mItemInfo = itemInfo;
    uiAtlas = atlas;
    const int32_t type = itemInfo.ShopType;
    // Goods other than clothes are offered to each tribe.
    const bool isOffered = !IsCastleShopClothes(type) || IsForTribe(type, GET_CURRENT_AVATAR().mTribe[0]);
    Object().SetActive(isOffered);
    if (isOffered && type <= LastShopType)
        UpdateUI();
}

void UICastleShopItem::UpdateUI() {
    SET_ACTIVE_GAMEOBJECT(mItemInfo.mNewSymbol == 1, New);
    SET_ACTIVE_GAMEOBJECT(mItemInfo.mDiscountRate > 0, Discount);
    SET_ACTIVE_GAMEOBJECT(mItemInfo.mBuyDateType > 0, LimitTimeItem);
    // The name is the number of a text written in digits; what cannot be read as a number falls
    // back to text 0.
    SET_LABEL_FIXCOLOR(
        ItemNameLabel,
        VDStringTable::Get(10341, VDStringTable::Get(engine::ParseInt(mItemInfo.mName, 0)), mItemInfo.mBuyCount));
    SET_SPRITE(ItemIcon, uiAtlas, GET_ITEM_2DSPR_NAME(mItemInfo.m2DDataNumber));
    ShowPrice();
    ShowWhatIsLeft();
}

void UICastleShopItem::ShowPrice() {
    constexpr int32_t gold = 1, silver = 2;
    // Other point types leave the icon as it is.
    if (mItemInfo.mPointType == gold)
        SET_SPRITE(Sp_CostIcon, "UI_ICON_GOLD-COIN_40X40");
    if (mItemInfo.mPointType == silver)
        SET_SPRITE(Sp_CostIcon, "UI_ICON_SILVER-COIN_40X40");
    ShowAmount(PriceLabel, mItemInfo.mBuyCost);
}

/// Clothes are sold once; whoever never bought any hears it when he tries to.
void UICastleShopItem::ShowWhatIsLeft() {
    const LimitedPurchases bought = PurchasesOf(mItemInfo.mIndex);
    // With a limit of 5 and 2 bought, 3 are left.
    const int32_t left = mItemInfo.mBuyDateCount - bought.count;
    const bool isBarred =
        bought.isKnown && IsCastleShopClothes(mItemInfo.ShopType) && IsBlockClothes(GET_CURRENT_AVATAR());
    // A limit of 0 means there is none. Two purchases then give -2 left, and the product still
    // isn't sold out.
    isSoldOut = mItemInfo.mBuyDateCount != 0 && left < 1;
    SET_ACTIVE_GAMEOBJECT(isBarred || isSoldOut, Block);
    // The line shows for limited products and for barred clothes, even those without a limit.
    SET_ACTIVE_GAMEOBJECT(isBarred || mItemInfo.mBuyDateCount != 0, RemainCount);
    SET_LABEL_FIXCOLOR(RemainCount,
                       isBarred || isSoldOut ? VDStringTable::Get(10342) : VDStringTable::Get(10343, left));
    SET_LABEL_FIXCOLOR(BuyRemainTime, isBarred ? VDStringTable::Get(100651) : LengthInParts(10352_text, bought.wait));
}

void UICastleShopItem::OnClickShopItem_New() {
    BroadCastMessenger::Broadcast(BCMsgID::UI_CASTLE_SHOP_CLICK_ITEM, Index, mItemInfo, isSoldOut, uiAtlas);
}
