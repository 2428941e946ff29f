/*
 * Fills the card of one product from a ShopItem_Info and keeps whether it can be bought in
 * isImpossibleBuy. SetShopItem serves the gold and event shops, SetGuerillaShopItem the
 * limited-time sales. Both copy the product into the fields with Take before the steps that look
 * it up by mIndex. The order of the refresh steps matters, because later ones overwrite labels and
 * the flag that earlier ones have set. The card buys nothing itself: a click broadcasts the
 * product together with the flag.
 */
#include "ui/economy/shop/UIShopItem.h"

#include "core/BroadCastMessenger.h"
#include "core/S01_GLOBAL_OBJECT.h"
#include "core/VDStringTable.h"
#include "data/CONTENTS_DATA.h"
#include "data/Contents.h"
#include "data/GOLD_SHOP_DATA.h"
#include "data/S03_DATA_OBJECT.h"
#include "engine/base/Clock.h"
#include "engine/scene/Description.h"
#include "engine/ui/Label.h"
#include "engine/ui/Sprite.h"
#include "records/G_AVATAR_INFO.h"
#include "records/G_SHOP_GUERILLA_INFO.h"
#include "rules/CurrentCharacter.h"
#include "rules/GoldPackage.h"
#include "rules/ShopPrices.h"
#include "rules/ShopProducts.h"
#include "rules/Times.h"
#include "ui/economy/shop/UIShopScrollView_New.h"
#include "ui/economy/shop/UIShop_Gold.h"
#include "ui/economy/shop/UIShop_Guerilla.h"
#include "ui/framework/ItemWidgets.h"
#include "ui/framework/Money.h"
#include "ui/framework/Widgets.h"

using namespace engine;
using namespace UtilitySetting;

DESCRIBE(UIShopItem, Component, Lb_ItemName, Lb_ItemType, Lb_ItemPrice, Lb_PayCostType, Lb_BuyRemainCount,
         Lb_BuyRemainTime, Lb_LimitTimeItem, Lb_RemainCount, Lb_LockLb, Lb_DiscountRate, Lb_BuyLimit, Lb_BuyLimitTime,
         Sp_ItemIcon, Sp_CostIcon, Sp_Grade, Sp_Smoke, Sp_BuyLimitIcon, Sp_Banner, Obj_SummerEventDeco,
         Obj_ImpossibleBuy, SoldOutObj, Obj_Discount, Obj_New, EventObj, EventGoldSubObj, EventGoldSubLabel,
         _eventGoldRoot, _eventGoldDoubleIcon, _eventGoldRibbon, _eventGoldLabel, mIndex, isImpossibleBuy,
         Onclick_ShopItem);

namespace {

using enum SHOP_CLASS_TYPE;

// The first two only choose pictures and captions. The third also carries data: the products that
// come with a gift, what it is and how much of it.
constexpr int32_t IsSummer = 2000, HasEventLook = 2002, HasGift = 230; // switches of the contents
constexpr int32_t Bought = 10342_text;

bool IsOn(int32_t key) {
    return Contents().GET_CONTENTS_ACTIVE_DATA(key);
}

/// The sale that the limited-time shop shows; null without one.
const SHOP_GUERILLA_INFO* RunningSale() {
    // Null both when the shop doesn't exist and when it has no sale, so callers have one case to
    // check.
    const Ref<UIShop_Guerilla> shop = UIShop_Guerilla::Instance();
    return shop ? shop->Sale() : nullptr;
}

// A day as one decimal number: year, then two digits each for month and day. 0 or less means that
// there is no last day.
int32_t LimitDate(int32_t shopIndex) {
    return Data().GET_GOLD_SHOP_DATA(shopIndex).mBuyLimitTime;
}

/// How a time-limited product is marked, with and without a last day.
struct LimitLook {
    int32_t caption;
    const char* ribbon;
};
// The green ribbon is only for a product with a last day while the event look is off.
LimitLook LookOfLimit(bool ends) {
    const bool event = IsOn(HasEventLook);
    if (!ends)
        return {event ? 12542_text : 12031_text, "UI_IMG_LIMITED_RIBBON"};
    return event ? LimitLook{12543_text, "UI_IMG_LIMITED_RIBBON"}
                 : LimitLook{12066_text, "UI_IMG_LIMITED_GREEN_RIBBON"};
}
// Summer is tested first and wins over the last day. The ribbon that is passed in comes through
// only when both switches are off.
const char* NoteOfLimit(bool ends, const char* ribbon) {
    const bool event = IsOn(HasEventLook);
    if (IsOn(IsSummer))
        return event ? "UI_EVENT_SHOP_NOTE_BG_03" : "UI_IMG_LIMITED_GREEN_RIBBON";
    if (event)
        return ends ? "UI_EVENT_SHOP_NOTE_BG_01" : "UI_EVENT_SHOP_NOTE_BG_02";
    return ribbon;
}

} // namespace

// Filling it

void UIShopItem::Take(const ShopItem_Info& info) {
    mIndex = info.ShopIndex;
    itemIndex = info.ItemIndex;
    itemAmount = info.ItemDuplication;
    buyCost = info.Money;
}

// The summer decoration is hidden first because Refresh_LimitTimeIndicator returns before touching
// it for products that aren't limited; a reused card would keep it. ShowWhetherBuyable has to run
// before refresh_RemainCount: both write Lb_RemainCount, and the second decides whether it stays
// visible.
void UIShopItem::SetShopItem(const ShopItem_Info& info) {
    SET_ACTIVE_GAMEOBJECT(false, Obj_SummerEventDeco);
    Refresh_isActiveShopProduct(info);
    Take(info);
    Refresh_EventGoldIndicator(info, true);
    Refresh_Price(info);
    Refresh_PriceTypeIcon(info);
    if (info.ShopClassType == GOLD_SHOP || info.ShopClassType == EVENT_SHOP)
        Refresh_ProductName(info);
    if (info.ShopClassType == GOLD_SHOP)
        Refresh_ProductDiscount(info);
    Refresh_LimitTimeIndicator(info, false);
    ShowWhetherBuyable(info);
    refresh_RemainCount(info);
    SetExtraItemEventInfo();
}

void UIShopItem::SetGuerillaShopItem(const ShopItem_Info& info) {
    SET_ACTIVE_GAMEOBJECT(true, Object());
    Take(info);
    // For a sale these two fields carry its number and the place in it, not a purchase limit. That
    // is why ShowWhetherBuyable, which reads them as a limit, isn't called here.
    mSeqNo = info.DateLimitType;
    mShopIndex = info.DateLimitCount;
    Refresh_EventGoldIndicator(info, false);
    Refresh_GuerillaPrice(info);
    Refresh_PriceTypeIcon(info);
    Refresh_ProductName(info);
    Refresh_GuerillaProductDiscount(info);
    Refresh_LimitTimeIndicator(info, true);
    SET_ACTIVE_GAMEOBJECT(false, Lb_LimitTimeItem);
    // Has to come before refresh_RemainCount, which may set the flag again for a product that is
    // locked.
    SetImpossible(false);
    refresh_RemainCount(info);
    SET_ACTIVE_GAMEOBJECT(false, EventObj);
}

void UIShopItem::Onclick_ShopItem() {
    // Sent for a blocked card too; the flag goes along so that the receiver can tell the
    // difference.
    BroadCastMessenger::Broadcast(BCMsgID::UI_GOLD_SHOP_CLICK_ITEM, mIndex, itemAmount, isImpossibleBuy);
}

void UIShopItem::Refresh_isActiveShopProduct(const ShopItem_Info& info) {
    // Without stock, an event product loses its whole card. Other products stay, since their
    // RemainCount of 0 doesn't mean sold out.
    SET_ACTIVE_GAMEOBJECT(info.ShopClassType != EVENT_SHOP || info.RemainCount > 0, Object());
}

void UIShopItem::Refresh_ProductName(const ShopItem_Info& info) {
    // ItemName isn't the name itself but the number of its text, kept as a string.
    SET_LABEL_FIXCOLOR(Lb_ItemName, VDStringTable::Get(ParseInt(info.ItemName, 0)));
    SET_LABEL_FIXCOLOR(Lb_ItemType, "");
    SET_SPRITE(Sp_ItemIcon, Data().GetItemAtlas(info.ItemIndex), info.Sprite2D);
}

// The price

void UIShopItem::Refresh_Price(const ShopItem_Info& info) {
    const int32_t price = GetDisCountGoldShopItemPrice(info.ShopType, info.Money, info.PointType, info.DiscountRate);
    SET_LABEL_FIXCOLOR(Lb_ItemPrice, GetDisCountGoldShopItemPriceName(info.ShopType, price, info.CostType));
}

void UIShopItem::Refresh_GuerillaPrice(const ShopItem_Info& info) {
    const int32_t price = GetDisCountGuerillaItemPrice(info.Money, info.PointType, info.DiscountRate);
    ShowAmount(Lb_ItemPrice, price);
}

// Either the currency label or the coin is visible, not both. Whatever isn't GOLD_ITEM gets the
// silver picture, even real money, whose coin is then hidden.
void UIShopItem::Refresh_PriceTypeIcon(const ShopItem_Info& info) {
    const bool isMoney = info.CostType == SHOP_ITEM_TYPE::PAY_ITEM;
    SET_LABEL_FIXCOLOR(Lb_PayCostType, VDStringTable::Get(GetCostType()));
    SET_ACTIVE_GAMEOBJECT(isMoney, Lb_PayCostType);
    SET_SPRITE(Sp_CostIcon,
               info.CostType == SHOP_ITEM_TYPE::GOLD_ITEM ? "UI_ICON_GOLD-COIN_40X40" : "UI_ICON_SILVER-COIN_40X40");
    SET_ACTIVE_GAMEOBJECT(!isMoney, Sp_CostIcon);
}

void UIShopItem::Refresh_ProductDiscount(const ShopItem_Info& info) {
    Refresh_GuerillaProductDiscount(info);
    // NewSymbol holds one mark at a time: 1 is new, 2 is more gold in Refresh_EventGoldIndicator,
    // so a product can't show both.
    SET_ACTIVE_GAMEOBJECT(info.NewSymbol == 1, Obj_New);
}

void UIShopItem::Refresh_GuerillaProductDiscount(const ShopItem_Info& info) {
    SET_LABEL_FIXCOLOR(Lb_DiscountRate, Format("{0}%", info.DiscountRate));
    SET_ACTIVE_GAMEOBJECT(info.DiscountRate > 0, Obj_Discount);
}

// What makes it special

void UIShopItem::Refresh_EventGoldIndicator(const ShopItem_Info& info, bool active) {
    constexpr int32_t moreGold = 2;
    // Only gold paid with real money can have the mark. Sales pass active as false, which hides it
    // on their cards.
    const bool shown = active && info.ShopType == int32_t(GOLD_TAB_TYPE::PAY_TYPE) && info.PointType == 1 &&
                       info.NewSymbol == moreGold;
    SET_ACTIVE_GAMEOBJECT(shown, _eventGoldRoot);
    if (!shown)
        return;
    const int32_t product = info.ShopIndex;
    // 10031 to 10036 get the second ribbon and 10037 to 10042 the third, both without the double
    // icon and the label. Any other number, such as 10030, gets the first ribbon with both.
    const bool second = product >= 10031 && product <= 10036, third = product >= 10037 && product <= 10042;
    SET_SPRITE(_eventGoldRibbon, second  ? "UI_img_Discount_band_02"
                                 : third ? "UI_img_Discount_band_03"
                                         : "UI_img_Discount_band");
    SET_ACTIVE_GAMEOBJECT(!second && !third, _eventGoldDoubleIcon);
    SET_ACTIVE_GAMEOBJECT(!second && !third, _eventGoldLabel);
}

void UIShopItem::Refresh_LimitTimeIndicator(const ShopItem_Info& info, bool isGuerilla) {
    constexpr int32_t limited = 3;
    // In a sale ShopType is filled from the product's mSort, so a 3 there is not taken as limited.
    const bool shown = info.ShopType == limited && !isGuerilla;
    SET_ACTIVE_GAMEOBJECT(shown, Lb_BuyLimitTime);
    if (!shown || !Lb_BuyLimitTime)
        return;
    const int32_t date = LimitDate(info.ShopIndex);
    const bool ends = date > 0, summer = IsOn(IsSummer);
    const LimitLook look = LookOfLimit(ends);
    SET_ACTIVE_GAMEOBJECT(ends, Sp_Banner);
    SET_ACTIVE_GAMEOBJECT(summer, Obj_SummerEventDeco);
    SET_SPRITE(Sp_BuyLimitIcon, NoteOfLimit(ends, look.ribbon));
    // The summer text is fixed here instead of coming from the string table, and needs a card that
    // has the ribbon; others keep the usual caption.
    SET_LABEL_FIXCOLOR(Lb_BuyLimit, summer && Sp_BuyLimitIcon ? "여름한정" : VDStringTable::Get(look.caption));
    // Dividing by 10000 leaves the year, the two digits after it are the month and the last two
    // the day. Without a last day the label is emptied, so no old date stays on a reused card.
    SET_LABEL_FIXCOLOR(Lb_BuyLimitTime,
                       ends ? VDStringTable::Get(11146, date / 10000, date / 100 % 100, date % 100) : "");
}

void UIShopItem::SetExtraItemEventInfo() {
    if (!EventGoldSubObj)
        return;
    // mScales lists the products with a gift, and the option at the same place is the amount: a
    // product found third is at place 2 and takes GetOption(2). If the switch is off or the
    // product isn't listed, the gift is hidden.
    const CONTENTS_DATA& gifts = Contents().GET_CONTENTS_DATA(HasGift);
    const auto product = std::ranges::find(gifts.mScales, mIndex);
    const bool has = gifts.mActive && product != gifts.mScales.end();
    SET_ACTIVE_GAMEOBJECT(has, EventObj);
    if (!has)
        return;
    ShowItemIcon(EventGoldSubObj, ParseInt(gifts.mDetailType, 0));
    SET_LABEL_FIXCOLOR(EventGoldSubLabel, Format("+ {0}", gifts.GetOption(int32_t(product - gifts.mScales.begin()))));
}

// Whether it can be bought now

void UIShopItem::SetImpossible(bool isImpossible) {
    isImpossibleBuy = isImpossible;
    SET_ACTIVE_GAMEOBJECT(isImpossible, Obj_ImpossibleBuy);
    SET_LABEL_FIXCOLOR(Lb_BuyRemainCount, "");
    SET_LABEL_FIXCOLOR(Lb_BuyRemainTime, "");
}

void UIShopItem::ShowWhetherBuyable(const ShopItem_Info& info) {
    constexpr int32_t sevenDays = 1129, twentyDays = 1114; // packages of gold
    const bool isTicket = info.ShopType == int32_t(GOLD_TAB_TYPE::TICKET_TYPE);
    // Starts as buyable, so that a reused card loses its former state; the branches below only
    // block.
    SetImpossible(false);
    SET_ACTIVE_GAMEOBJECT(false, Lb_RemainCount);
    SET_ACTIVE_GAMEOBJECT(info.DateLimitType != 0, Lb_LimitTimeItem);
    // A purchase limit goes first: a ticket that has one isn't checked as a package.
    if (info.DateLimitType != 0)
        return ShowPurchaseLimit(info);
    if (isTicket && info.ItemIndex == sevenDays) {
        const GoldPackage package = GoldPackage::Of7Days();
        // Days count from 0, so the last of 7 is day 6. The package blocks a new purchase until
        // that day comes, and on the day itself until its gold is taken.
        const int32_t last = package.Days() - 1;
        ShowPackage(package.Date(last) > LocalNow() || (package.Today() == last && !package.IsTaken(last)),
                    VDStringTable::Get(12011));
    } else if (isTicket && info.ItemIndex == twentyDays) {
        constexpr int32_t daysBetween = 11;
        const int32_t last = GET_CURRENT_AVATAR().mDayGoldBuyDate;
        TimeSpan wait;
        // The call also fills in wait. While the attendance still lasts the reason is a plain
        // text; after that it is a text with the waiting time.
        const bool isRunning = IsImPossibleToBuyGoldPremiumTicket(last, daysBetween, wait);
        ShowPackage(isRunning, GetDayGoldAttendanceLastDay(last) > LocalNow() ? VDStringTable::Get(11147)
                                                                              : Length(11148_text, wait));
    }
}

// Leaves the card alone when the package isn't running, and so relies on the caller having made it
// buyable first.
void UIShopItem::ShowPackage(bool isRunning, const std::string& reason) {
    if (!isRunning)
        return;
    SetImpossible(true);
    SET_LABEL_FIXCOLOR(Lb_BuyRemainCount, VDStringTable::Get(Bought));
    SET_LABEL_FIXCOLOR(Lb_BuyRemainTime, reason);
}

void UIShopItem::ShowPurchaseLimit(const ShopItem_Info& info) {
    const LimitedPurchases bought = PurchasesOf(info.ShopIndex);
    // With a limit of 3 and 1 purchase, 2 are left and the label says so; after the third, 0 are
    // left and the card is blocked. A limit of 0 without a purchase doesn't block, it only hides
    // the label.
    const int32_t left = info.DateLimitCount - bought.count;
    if (bought.count > 0 && left < 1)
        return ShowBoughtUp(info, bought.wait);
    SET_LABEL_FIXCOLOR(Lb_RemainCount, VDStringTable::Get(11149, left));
    SET_ACTIVE_GAMEOBJECT(left > 0, Lb_RemainCount);
}

void UIShopItem::ShowBoughtUp(const ShopItem_Info& info, TimeSpan wait) {
    constexpr int32_t withoutTime[] = {40001, 40004, 40007};
    SetImpossible(true);
    SET_LABEL_FIXCOLOR(Lb_RemainCount, VDStringTable::Get(Bought));
    SET_ACTIVE_GAMEOBJECT(true, Lb_RemainCount);
    // The listed products and the event shop show no waiting time; their label stays empty from
    // SetImpossible.
    if (info.ShopClassType != EVENT_SHOP && std::ranges::count(withoutTime, info.ShopIndex) == 0)
        SET_LABEL_FIXCOLOR(Lb_BuyRemainTime, LengthInParts(10352_text, wait));
}

// What is left of it

void UIShopItem::refresh_RemainCount(const ShopItem_Info& info) {
    // A card that lacks either part keeps Lb_RemainCount as ShowWhetherBuyable left it.
    if (!Lb_RemainCount || !SoldOutObj)
        return;
    if (info.ShopClassType == EVENT_SHOP)
        return ShowStock(info);
    SET_ACTIVE_GAMEOBJECT(false, Lb_RemainCount);
    if (info.ShopClassType != GUERILLA_SHOP)
        return;
    // Refresh_LimitTimeIndicator returns for a sale before it reaches this icon, so it is hidden
    // here.
    SET_ACTIVE_GAMEOBJECT(false, Sp_BuyLimitIcon);
    refresh_CheckCanMoreBuy();
}

void UIShopItem::ShowStock(const ShopItem_Info& info) {
    // Stock counts only for products without a last day. With one, both the number and the
    // sold-out mark are hidden, whatever RemainCount is.
    const bool counts = LimitDate(info.ShopIndex) < 1;
    SET_ACTIVE_GAMEOBJECT(counts && info.RemainCount < 1, SoldOutObj);
    SET_LABEL_FIXCOLOR(Lb_RemainCount, VDStringTable::Get(11150, info.RemainCount));
    SET_ACTIVE_GAMEOBJECT(counts && info.RemainCount > 0, Lb_RemainCount);
}

void UIShopItem::refresh_CheckCanMoreBuy() {
    const SHOP_GUERILLA_INFO* sale = RunningSale();
    // The first reason that applies wins: no sale or a refusal by CheckCanMoreBuy, then nothing
    // left. 0 means that it can be bought. The flag is set without SetImpossible, so the sold-out
    // mark and Lb_LockLb show the state instead of Obj_ImpossibleBuy.
    const int32_t lock = !sale || !sale->CheckCanMoreBuy(mIndex) ? 12506_text
                         : GetGuerillaRemainCount() < 1          ? 12501_text
                                                                 : 0;
    isImpossibleBuy = lock != 0;
    SET_ACTIVE_GAMEOBJECT(isImpossibleBuy, SoldOutObj);
    SET_LABEL_FIXCOLOR(Lb_LockLb, lock != 0 ? VDStringTable::Get(lock) : "");
}

// Asks the sale itself rather than the info that the card was filled from. Without a sale the
// answer is 0, the same as none left.
int32_t UIShopItem::GetGuerillaRemainCount() const {
    const SHOP_GUERILLA_INFO* sale = RunningSale();
    return sale ? sale->GetLeftAmount(mIndex) : 0;
}
