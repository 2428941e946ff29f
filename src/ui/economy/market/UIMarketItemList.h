#pragma once

#include "engine/Engine.h"
#include "ui/economy/market/UIMarketSearchFilter.h"

#include <vector>

class UIMarketBuyTab;
class UIMarketItem;
struct MARKET_ITEMINFO;

/// The offers that a search has found, a page at a time, in the order that the filter asks for.
class UIMarketItemList : public Component {
public:
    static constexpr int32_t ItemViewCount = 5; // a page

    Ref<UIMarketBuyTab> _ownerTab;

    // From the layout

    Ref<SceneObject> Obj_Page;
    Ref<Label> Lb_Page, Lb_EmptySearchList;
    Ref<Sprite> Sp_PrevPagebutton, Sp_NextPagebutton;
    Array<Ref<UIMarketItem>> ArrMarketItem;

    int32_t currentPage = 1, currentTotalPage = 1;
    int32_t recvItemCount = 0;
    SEARCH_SORT_TYPE SortType = SEARCH_SORT_TYPE::ORDERBY_GOLD;
    SEARCH_FIRST_SORT_ORDER_TYPE FirstSortType = SEARCH_FIRST_SORT_ORDER_TYPE::ORDERBY_GRADE;
    SEARCH_SECOND_SORT_ORDER_TYPE SecondSortType = SEARCH_SECOND_SORT_ORDER_TYPE::ORDERBY_LEVEL;

    void Init(const Ref<UIMarketBuyTab>& owner) { _ownerTab = owner; }
    void ServerR_SearchResult();

    // On the list of all that was found

    void FilterSkillWeapon(); // books for other weapons go, but for the one that was looked for
    void SortMarketSearchList();
    void SortMarketSearchListByType();

    void SetPage(const std::vector<MARKET_ITEMINFO>& list);
    void SetPageLabelButton();
    void OnClickPrevPage() { TurnTo(currentPage - 1); }
    void OnClickNextPage() { TurnTo(currentPage + 1); }
    void ResetItem();

    static void Describe(Description& d);

private:
    void Shown() override;
    void Hidden() override;
    void TurnTo(int32_t page);
    bool TakeOrders();
    void DropOwnOffers();
    void CountPages();
};
