/*
 * Shows the products of the gold shop, the event shop or the open sales as cards in a grid. An
 * Add_ method starts a view: Begin drops the former cards, the infos are filled, and ShowFromStart
 * makes the cards and lays them out. listShopItemInfo and listShopItem go by the same place, but
 * cards are made in batches, so their list may be the shorter one for a while. Methods such as
 * Reset_Gold replace only the infos; the cards follow with the next Reset.
 */
#include "ui/economy/shop/UIShopScrollView_New.h"

#include "assets/AssetLoad.h"
#include "core/S00_APP_DEF.h"
#include "core/S01_GLOBAL_OBJECT.h"
#include "data/Contents.h"
#include "data/S03_DATA_OBJECT.h"
#include "data/SHOP_GUERILLA_DATA.h"
#include "engine/scene/Description.h"
#include "engine/scene/Template.h"
#include "engine/ui/Grid.h"
#include "engine/ui/ScrollView.h"
#include "records/G_SHOP_GUERILLA_INFO.h"
#include "records/SHOP_GOLD_FACTOR.h"
#include "rules/ItemLook.h"
#include "rules/ShopProducts.h"
#include "ui/economy/shop/UIShopItem.h"
#include "ui/framework/Widgets.h"

using namespace engine;
using namespace UtilitySetting;

DESCRIBE(UIShopScrollView_New, Component, Obj_Item, Grid_Shop);

namespace {

using enum SHOP_CLASS_TYPE;

constexpr size_t CardsAtOnce = 12; // as many as any view shows, and as a frame can take
constexpr int32_t RealMoney = 1;

bool HasEventLook() {
    return Contents().GET_CONTENTS_ACTIVE_DATA(2002);
}

// Anything but real money counts as gold; silver doesn't occur here.
SHOP_ITEM_TYPE CostType(int32_t pointType) {
    return pointType == RealMoney ? SHOP_ITEM_TYPE::PAY_ITEM : SHOP_ITEM_TYPE::GOLD_ITEM;
}

// Stock is filled in for the event shop only; the 0 elsewhere doesn't mean sold out. The names
// have to stay in the order of the struct's fields, or this won't compile.
ShopItem_Info InfoOf(const SHOP_GOLD_FACTOR& product, SHOP_CLASS_TYPE type) {
    return {.ShopIndex = product.mShopIndex,
            .ShopType = product.mShopType,
            .PointType = product.mPointType,
            .ItemIndex = product.mItemIndex,
            .ItemName = product.mName,
            .Sprite2D = GET_ITEM_2DSPR_NAME(product.m2DDataNumber),
            .ItemDuplication = product.mItemDuplication,
            .Money = product.mGoldMoney,
            .DateLimitType = product.mDateLimitType,
            .DateLimitCount = product.mDateLimitCount,
            .RemainCount = type == EVENT_SHOP ? product.mRemainNum : 0,
            .ShopClassType = type,
            .CostType = CostType(product.mPointType),
            .DiscountRate = product.mDiscountRate,
            .NewSymbol = product.mNewSymbol};
}

// DateLimitType and DateLimitCount carry the sale's number and the place in it, which
// SetGuerillaShopItem reads back. The place has to be a valid one in the sale's list.
ShopItem_Info InfoOf(const SHOP_GUERILLA_DATA& product, const SHOP_GUERILLA_INFO& sale, int32_t place) {
    return {.ShopIndex = product.mIndex,
            .ShopType = product.mSort,
            .PointType = product.mPointType,
            .ItemIndex = product.mItemIndex,
            .ItemName = std::to_string(product.mName),
            .Sprite2D = GET_ITEM_2DSPR_NAME(product.m2DDataNumber),
            .ItemDuplication = product.mBuyCount,
            .Money = product.mBuyCost,
            .DateLimitType = sale.mSeqNo,
            .DateLimitCount = place,
            .RemainCount = sale.mSHOP_GUERILLA_ITEM_INFO_LIST[place].GetLeftAmount(sale.mSeqNo),
            .ShopClassType = GUERILLA_SHOP,
            .CostType = CostType(product.mPointType),
            .DiscountRate = product.mDiscountRate};
}

std::vector<ShopItem_Info> InfosOf(const std::vector<SHOP_GOLD_FACTOR>& products, SHOP_CLASS_TYPE type) {
    std::vector<ShopItem_Info> infos;
    for (const SHOP_GOLD_FACTOR& product : products)
        infos.push_back(InfoOf(product, type));
    return infos;
}

void AddProducts(const SHOP_GUERILLA_INFO& sale, std::vector<ShopItem_Info>& infos) {
    for (int32_t place = 0; place < sale.mSHOP_GUERILLA_ITEM_INFO_LIST.Length(); ++place) {
        const int32_t number = sale.mSHOP_GUERILLA_ITEM_INFO_LIST[place].mSHOP_GUERILLA_PRODUCT_INFO_INDEX;
        const SHOP_GUERILLA_DATA* product = std::as_const(Data().mSHOP_GUERILLA_DATA).Find(number);
        // Empty, unknown and skipped places get no card. They still count, so place remains the
        // one in the sale and not the one among the infos.
        if (number > 0 && product && !CheckProductAddSkip(number))
            infos.push_back(InfoOf(*product, sale, place));
    }
}

/// Of all sales that are open now, the cheapest first.
std::vector<ShopItem_Info> GetGuerillaShop_Infos() {
    std::vector<ShopItem_Info> infos;
    for (const SHOP_GUERILLA_INFO& sale : Global().mG_SHOP_GUERILLA_INFO.mSHOP_GUERILLA_INFO_LIST)
        if (sale.CheckShopTimeActive())
            AddProducts(sale, infos);
    // Stable, so products of equal price keep the order of the sales and of their places. Money is
    // the price before the discount.
    std::ranges::stable_sort(infos, {}, &ShopItem_Info::Money);
    return infos;
}

} // namespace

void UIShopScrollView_New::Initialize() {
    scrollView = Object().Get<ScrollView>();
    // This is the pattern that MakeCards copies; it isn't a card itself and stays hidden.
    if (Obj_Item)
        Obj_Item->SetActive(false);
}

// The products

void UIShopScrollView_New::Add_ListShopItemInfo_Gold(std::span<const SHOP_GOLD_FACTOR> listFactor, int32_t tabType) {
    Begin(GOLD_SHOP);
    Reset_Gold(listFactor, tabType);
    ShowFromStart();
}

void UIShopScrollView_New::Add_ListShopItemInfo_Event(std::span<const SHOP_GOLD_FACTOR> listFactor) {
    Begin(EVENT_SHOP);
    const std::string folder = S00_APP_DEF::ASSET_BUNDLE_MODE ? "" : "Shop/";
    // Has to be loaded before ShowFromStart, because MakeCards takes this card instead of Obj_Item
    // once it is there.
    eventCard = AssetLoad::CreateUIPrefabLoad_NEW(folder + (HasEventLook() ? "ShopItem_Event_2" : "ShopItem_Event"));
    listShopItemInfo = InfosOf(EventShopOffers(listFactor), EVENT_SHOP);
    ShowFromStart();
}

void UIShopScrollView_New::Add_ListShopItemInfo_Guerilla() {
    constexpr size_t fillsView = 5;
    Begin(GUERILLA_SHOP);
    listShopItemInfo = GetGuerillaShop_Infos();
    // 4 cards don't fill the view and stand in the middle; from 5 on they start at the left.
    if (scrollView)
        scrollView->contentPivot = listShopItemInfo.size() < fillsView ? Pivot::Center : Pivot::Left;
    ShowFromStart();
}

void UIShopScrollView_New::Reset_Gold(std::span<const SHOP_GOLD_FACTOR> listFactor, int32_t tabType) {
    listShopItemInfo = InfosOf(GoldShopOffers(listFactor, tabType), GOLD_SHOP);
}

void UIShopScrollView_New::Reset_Event_RemainCount(std::span<const SHOP_GOLD_FACTOR> listFactor) {
    listShopItemInfo = InfosOf(EventShopOffers(listFactor), EVENT_SHOP);
}

void UIShopScrollView_New::Reset_Guerilla_RemainCount() {
    listShopItemInfo = GetGuerillaShop_Infos();
}

void UIShopScrollView_New::MinusEventItemCount(int32_t eventItemIndex) {
    // Looks for the item, not the product number, and lowers only the first match. An unknown item
    // changes nothing, and the card shows the new number after the next Reset.
    const auto bought = std::ranges::find(listShopItemInfo, eventItemIndex, &ShopItem_Info::ItemIndex);
    if (bought != listShopItemInfo.end())
        --bought->RemainCount;
}

void UIShopScrollView_New::TakeResult(int32_t result, int32_t itemIndex) {
    // Sold out gives a message and leaves the cards as they are, another failure does nothing
    // here, and 0 counts one off and redraws.
    if (result == SoldOut)
        return Global().SHOW_MESSAGE_1(11134);
    if (result != 0)
        return;
    MinusEventItemCount(itemIndex);
    Reset();
}

// The cards

void UIShopScrollView_New::Begin(SHOP_CLASS_TYPE type) {
    // A batch of cards that still waits for the former view must not run into the new one.
    CancelCalls();
    classType = type;
    listShopItemInfo.clear();
    // The member is emptied before the first card goes, so it never holds a destroyed one. Cards
    // can be null, as MakeCards keeps them that way.
    for (const Ref<UIShopItem>& card : std::exchange(listShopItem, {}))
        if (card)
            Destroy(Ref<SceneObject>(card->Object()));
}

void UIShopScrollView_New::ShowFromStart() {
    Reset();
    if (scrollView)
        scrollView->ResetToStart();
}

// Refills the cards that exist, then makes the missing ones. When the infos have become fewer, the
// rest is hidden: of 5 cards for 3 infos, the last two.
void UIShopScrollView_New::Reset() {
    for (size_t place = 0; place < listShopItem.size(); ++place)
        ShowCard(place);
    MakeCards();
}

void UIShopScrollView_New::ShowCard(size_t place) {
    const Ref<UIShopItem>& card = listShopItem[place];
    if (!card)
        return;
    if (place >= listShopItemInfo.size())
        return card->Object().SetActive(false);
    card->Object().SetName(std::to_string(listShopItemInfo[place].ShopIndex));
    // Both calls also decide whether the card is active. New copies start inactive, and cards
    // hidden by a shorter list have to come back.
    if (classType == GUERILLA_SHOP)
        card->SetGuerillaShopItem(listShopItemInfo[place]);
    else
        card->SetShopItem(listShopItemInfo[place]);
}

void UIShopScrollView_New::MakeCards() {
    const SceneObject* item = eventCard ? &eventCard->Root() : Obj_Item.Get();
    // For 30 products end is 12, then 24, then 30 in successive calls. Without a pattern or a grid
    // it is 0, and no card is made.
    const size_t end = item && Grid_Shop ? std::min(listShopItem.size() + CardsAtOnce, listShopItemInfo.size()) : 0;
    while (listShopItem.size() < end) {
        SceneObject& card = CopyInactive(*item, Grid_Shop->Object());
        card.SetPosition({0, 0, 0});
        card.SetScale(1);
        // Added even if the copy has no UIShopItem: the loop ends by the size of this list, and
        // each card's place has to match its info.
        listShopItem.push_back(card.Get<UIShopItem>());
        ShowCard(listShopItem.size() - 1);
    }
    // Reset can come here while a batch is waiting; cancelling it first keeps a single one
    // pending.
    CancelCalls(&UIShopScrollView_New::MakeCards);
    if (end > 0 && end < listShopItemInfo.size())
        CallLater(&UIShopScrollView_New::MakeCards, 0);
    Lay();
}

// Their places

void UIShopScrollView_New::Lay() {
    if (!Grid_Shop)
        return;
    // Goes before the layout below, which needs the arrangement and cell sizes set there.
    if (classType == EVENT_SHOP)
        LayEvent();
    Grid_Shop->Layout();
    if (scrollView)
        scrollView->Move({0, 0});
}

/// In one line. A few cards stand in the middle when the event has a look of its own.
void UIShopScrollView_New::LayEvent() {
    constexpr int32_t few = 8;
    Grid_Shop->arrangement = Grid::Arrangement::Rows;
    Grid_Shop->perLine = 0;
    if (!HasEventLook()) {
        Grid_Shop->cellWidth = 300;
        Grid_Shop->cellHeight = 0;
        return;
    }
    // Counts the active cards rather than the infos, because an event product without stock hides
    // its card.
    const auto shown = int32_t(std::ranges::count_if(
        listShopItem, [](const Ref<UIShopItem>& card) { return card && card->Object().Active(); }));
    const int32_t before = std::exchange(previewActiveCount, shown);
    // With 12 cards before and 12 now the place is right already, and returning keeps the player's
    // scroll position. With 8 or fewer they are centred anew each time.
    if (shown > few && shown == before)
        return;
    Grid_Shop->pivot = shown > few ? Pivot::Left : Pivot::Center;
    if (!scrollView)
        return;
    scrollView->contentPivot = Grid_Shop->pivot;
    // The cards need their new places before the view goes back to its start.
    Grid_Shop->Layout();
    scrollView->ResetToStart();
}
