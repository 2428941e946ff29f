/*
 * Receives search results, narrows and sorts them, and shows them page by page. The offers live in
 * Network().ListMarketItemInfo and are changed there in place. An answer passes through a fixed
 * order of steps: copy the sort settings from the filter, drop books for other weapons, sort,
 * count the pages, draw the first. Turning a page only draws another part of the same list, and
 * hiding the component empties it.
 */
#include "ui/economy/market/UIMarketItemList.h"

#include "core/BroadCastMessenger.h"
#include "data/MARKET_DATA.h"
#include "data/S03_DATA_OBJECT.h"
#include "engine/base/Text.h"
#include "engine/scene/Description.h"
#include "engine/ui/Label.h"
#include "engine/ui/Sprite.h"
#include "net/S02_NETWORK_OBJECT.h"
#include "records/MARKET_ITEMINFO.h"
#include "rules/ItemLook.h"
#include "ui/economy/market/UIMarketBuyTab.h"
#include "ui/economy/market/UIMarketItem.h"
#include "ui/economy/market/UIMarketPage.h"
#include "ui/framework/Widgets.h"
#include "ui/framework/lists/Rows.h"

using namespace engine;
using namespace UtilitySetting;

DESCRIBE(UIMarketItemList, Component, Obj_Page, Lb_Page, Lb_EmptySearchList, Sp_PrevPagebutton, Sp_NextPagebutton,
         ArrMarketItem, OnClickPrevPage, OnClickNextPage);

namespace {

using Offers = std::vector<MARKET_ITEMINFO>;
/// The first counts most, and the lowest stands first.
using Keys = std::array<int64_t, 4>;

/// Offers with equal keys keep their order.
template <class KeysOf> void Sort(Offers& offers, KeysOf keysOf) {
    // Sorts keys paired with positions instead of the offers themselves. The position is compared
    // last, which settles ties in favour of the earlier offer.
    std::vector<std::pair<Keys, size_t>> order;
    order.reserve(offers.size());
    for (const MARKET_ITEMINFO& offer : offers)
        order.emplace_back(keysOf(offer), order.size());
    std::ranges::sort(order);
    Offers sorted;
    sorted.reserve(offers.size());
    for (const auto& [keys, place] : order)
        sorted.push_back(std::move(offers[place]));
    offers = std::move(sorted);
}

int64_t UnitPrice(const MARKET_ITEMINFO& offer, int32_t price) {
    const int64_t amount = offer.mItemFactor.mDuplication;
    // Whole-number division: 100 for 3 pieces counts as 33 each. An amount of 0 counts as price 0
    // instead of dividing by zero.
    return amount == 0 ? 0 : price / amount;
}
int64_t UnitGold(const MARKET_ITEMINFO& offer) {
    return UnitPrice(offer, offer.mGoldMoney);
}

Keys SecondKeys(const MARKET_ITEMINFO& offer, SEARCH_SECOND_SORT_ORDER_TYPE order) {
    using enum SEARCH_SECOND_SORT_ORDER_TYPE;
    // The first key is left at 0 in every case, because SortMarketSearchListByType puts the grade
    // there. Negated values bring the highest to the front.
    const int64_t level = ItemTable().GET_LEVEL_WITH_ITEM_DATA(offer.mItemFactor.mIndex);
    const int64_t amount = offer.mItemFactor.mDuplication;
    switch (order) {
    case ORDERBY_LEVEL:
        return {0, -level};
    case DESCENDING_LEVEL:
        return {0, level};
    case ORDERBY_GOLD:
        return {0, -UnitGold(offer), -amount};
    case DESCENDING_GOLD:
        // The comparison gives 1 for offers without a gold price, which puts them behind all
        // priced ones. Then come the lower unit price and the smaller amount.
        return {0, offer.mGoldMoney == 0, UnitGold(offer), amount};
    }
    return {};
}

/// The weapon that a tribe's second type stands for, as skills name it.
int32_t WeaponOf(const UIMarketSearchFilter& filter) {
    // Second types count from 1 within a tribe, so the offset leads to the common numbering: type
    // 2 gives 9 for MAGYO, 6 for SAPA and 3 otherwise.
    const int32_t before = filter.SelectTribeType == TRIBE_TYPE::MAGYO  ? 7
                           : filter.SelectTribeType == TRIBE_TYPE::SAPA ? 4
                                                                        : 1;
    return filter.SelectSecondType + before;
}

/// What the chosen row shows.
int32_t GoodsOf(const UIMarketSearchFilter& filter) {
    const std::vector<MARKET_DATA> rows = filter.Rows();
    // A choice of 0 wraps round to the largest size_t, so the bounds check below also covers the
    // case that no row is chosen.
    const size_t chosen = size_t(filter.SelectSubClassType) - 1;
    return chosen < rows.size() ? rows[chosen].mItemIconIndex : 0;
}

} // namespace

void UIMarketItemList::Shown() {
    BroadCastMessenger::AddListener(BCMsgID::SERVER_R_MARKET_SEARCHRESULT, this,
                                    &UIMarketItemList::ServerR_SearchResult);
}

void UIMarketItemList::Hidden() {
    BroadCastMessenger::RemoveListeners(this);
    ResetItem();
}

void UIMarketItemList::ResetItem() {
    // This clears the shared list itself, not a copy.
    Network().ListMarketItemInfo.clear();
    recvItemCount = 0;
    // An empty list still has one page, so the label reads 1/1.
    currentPage = currentTotalPage = 1;
    SetPage({});
}

// What was found

bool UIMarketItemList::TakeOrders() {
    const Ref<UIMarketSearchFilter> filter = _ownerTab ? _ownerTab->SearchFilter : nullptr;
    // A true result also tells the caller that _ownerTab and its filter are set; the steps after
    // it use both unchecked.
    if (!filter)
        return false;
    SortType = filter->SelectSearchSortType;
    FirstSortType = filter->SelectSearchFirstSortType;
    SecondSortType = filter->SelectSearchSecondSortType;
    return true;
}

void UIMarketItemList::ServerR_SearchResult() {
    if (!TakeOrders())
        return;
    if (_ownerTab->ownerManager && _ownerTab->ownerManager->HasSearched(MARKET_SEARCH::OWN_OFFERS))
        return DropOwnOffers();
    // Filtering precedes counting, or the page total would include offers that have been removed.
    FilterSkillWeapon();
    if (UIMarketPage::IsSimple())
        SortMarketSearchListByType();
    else
        SortMarketSearchList();
    CountPages();
    SetPage(Network().ListMarketItemInfo);
}

/// Nobody buys what is his own.
void UIMarketItemList::DropOwnOffers() {
    ResetItem();
    // The simple market stays empty at this point, while the full one starts a search for offers
    // to buy.
    if (!UIMarketPage::IsSimple())
        _ownerTab->SearchFilter->OnClickSearch();
}

void UIMarketItemList::CountPages() {
    const auto hasItem = [](const MARKET_ITEMINFO& offer) { return offer.mItemFactor.mIndex != 0; };
    recvItemCount = int32_t(std::ranges::count_if(Network().ListMarketItemInfo, hasItem));
    currentPage = 1;
    // Rounds up, with at least one page. If ItemViewCount were 6, 13 offers would give (13 + 5) /
    // 6 = 3 pages, and none would give 1.
    currentTotalPage = std::max((recvItemCount + ItemViewCount - 1) / ItemViewCount, 1);
}

void UIMarketItemList::FilterSkillWeapon() {
    constexpr int32_t forAll = 6, anybody = 1; // books that teach everybody
    const Ref<UIMarketSearchFilter>& filter = _ownerTab->SearchFilter;
    // Only skill books are filtered, and not when the sixth row is chosen.
    if (filter->SelectClassType != MARKET_CLASS_TYPE::SKILL || filter->SelectSubClassType == forAll)
        return;
    const int32_t weapon = WeaponOf(*filter), wanted = GoodsOf(*filter);
    std::erase_if(Network().ListMarketItemInfo, [&](const MARKET_ITEMINFO& offer) {
        const int32_t book = offer.mItemFactor.mIndex;
        // A book stays if any one of three things holds: it is the chosen one, it is for
        // everybody, or its skill belongs to the chosen weapon.
        return book != wanted && ItemTable().GET_EQUIP_INFO_1_WITH_ITEM_DATA(book) != anybody &&
               Data().GET_TRIBE_INFO_2_WITH_SKILL_DATA(ItemTable().GET_SKILLNUMBER_WITH_ITEM_DATA(book)) != weapon;
    });
}

void UIMarketItemList::SortMarketSearchList() {
    using enum SEARCH_SORT_TYPE;
    const bool bySilver = SortType == ORDERBY_SILVER || SortType == DESCENDING_SILVER;
    const bool cheapestFirst = SortType == ORDERBY_SILVER || SortType == ORDERBY_GOLD;
    // Any other sort type leaves the offers in the order in which they came.
    if (!bySilver && !cheapestFirst && SortType != DESCENDING_GOLD)
        return;
    Sort(Network().ListMarketItemInfo, [&](const MARKET_ITEMINFO& offer) -> Keys {
        const int32_t price = bySilver ? offer.mSilverMoney : offer.mGoldMoney;
        const int64_t each = UnitPrice(offer, price);
        // Offers without a price in this currency come last either way. Unit prices 100, 0 and 50
        // become 50, 100, 0 with the cheapest first, and 100, 50, 0 otherwise.
        return cheapestFirst ? Keys{price == 0, each} : Keys{-each};
    });
}

void UIMarketItemList::SortMarketSearchListByType() {
    const bool lowestFirst = FirstSortType == SEARCH_FIRST_SORT_ORDER_TYPE::DESCENDING_GRADE;
    Sort(Network().ListMarketItemInfo, [&](const MARKET_ITEMINFO& offer) {
        const int32_t grade = GetItemGrade(offer.mItemFactor);
        Keys keys = SecondKeys(offer, SecondSortType);
        // Fills the slot that SecondKeys left free, so the grade decides first and the second
        // order only among equal grades.
        keys[0] = lowestFirst ? grade : -grade;
        return keys;
    });
}

// Pages

void UIMarketItemList::TurnTo(int32_t page) {
    // Pages outside 1 to currentTotalPage are ignored, which keeps the start index in SetPage from
    // going negative.
    if (page < 1 || page > currentTotalPage)
        return;
    currentPage = page;
    SetPage(Network().ListMarketItemInfo);
}

void UIMarketItemList::SetPage(const std::vector<MARKET_ITEMINFO>& list) {
    SET_ACTIVE_GAMEOBJECT(list.empty(), Lb_EmptySearchList);
    // currentPage must be set before the call. On page 3 with 6 rows to a page, the first offer
    // would be at index 12.
    const int32_t first = (currentPage - 1) * ItemViewCount;
    FillRows(ArrMarketItem, int32_t(list.size()) - first, [&](UIMarketItem& row, int32_t i) {
        const MARKET_ITEMINFO& offer = list[first + i];
        row.Object().SetActive(offer.mItemFactor.mIndex != 0);
        // SetItem fills this label for every row, but buyers are not shown the remaining time.
        SET_ACTIVE_GAMEOBJECT(false, row.Lb_RemainTime);
        row.SetItem(offer, ItemTable().GetItemAtlas(offer.mItemFactor.mIndex));
    });
    SetPageLabelButton();
}

void UIMarketItemList::SetPageLabelButton() {
    constexpr float faded = 0.5f;
    SET_ACTIVE_GAMEOBJECT(true, Obj_Page);
    SET_LABEL_FIXCOLOR(Lb_Page, Format("{0}/{1}", currentPage, currentTotalPage));
    // An arrow is faded when there is no page in its direction; on a single page both are.
    if (Sp_PrevPagebutton)
        Sp_PrevPagebutton->SetAlpha(currentPage == 1 ? faded : 1);
    if (Sp_NextPagebutton)
        Sp_NextPagebutton->SetAlpha(currentPage == currentTotalPage ? faded : 1);
}
