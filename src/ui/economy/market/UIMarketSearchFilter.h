#pragma once

#include "data/MARKET_CLASS_TYPE.h"
#include "data/TRIBE_TYPE.h"
#include "engine/Engine.h"

#include <string>
#include <vector>

class UIMarketFilterItemType;
struct MARKET_DATA;

enum class GradeType : int32_t { None = 0, Bon = 1, Bo = 2, Myong = 3, Sin = 4 };
/// Tiers of levels.
enum class LV_TYPE : int32_t { LV_SEONG = 1, LV_GAP = 2, LV_KYUNG = 3, LV_TAE_KYUNG = 4 };

// Orders. What is "ordered by" silver or gold starts with the cheapest; what is by grade or level, with the highest.

enum class SEARCH_SORT_TYPE : int32_t {
    ORDERBY_SILVER = 1,
    ORDERBY_GOLD = 2,
    DESCENDING_SILVER = 3,
    DESCENDING_GOLD = 4
};
enum class SEARCH_FIRST_SORT_ORDER_TYPE : int32_t { ORDERBY_GRADE = 1, DESCENDING_GRADE = 2 };
/// Here gold, too, starts with the highest price.
enum class SEARCH_SECOND_SORT_ORDER_TYPE : int32_t {
    ORDERBY_LEVEL = 1,
    DESCENDING_LEVEL = 2,
    ORDERBY_GOLD = 3,
    DESCENDING_GOLD = 4
};

/// What the player looks for on the market, and in which order it shows. Buttons carry their number in their names.
class UIMarketSearchFilter : public Component {
public:
    // From the layout

    Ref<Grid> Obj_TribeItemParent;
    Ref<SceneObject> Obj_VagabondItem; // hidden: nothing is made for vagabonds alone
    Array<Ref<SceneObject>> Obj_TribeCheck, Obj_GradeCheck, Obj_LvCheck, Obj_SortCheck, Obj_FirstSortCheck,
        Obj_SecondSortCheck; // one a button
    Ref<Label> Lb_ClassType, Lb_SubClassType;
    Ref<UIMarketFilterItemType> Popup_ItemType;

    // Chosen

    TRIBE_TYPE SelectTribeType = TRIBE_TYPE::JEONGPA;
    GradeType SelectGradeType = GradeType::None;
    MARKET_CLASS_TYPE SelectClassType = MARKET_CLASS_TYPE::WEAPON;
    int32_t SelectSecondType = 1, SelectSubClassType = 1; // in the class, and in that
    int32_t SelectSortType = 1;
    SEARCH_SORT_TYPE SelectSearchSortType = SEARCH_SORT_TYPE::ORDERBY_GOLD;
    SEARCH_FIRST_SORT_ORDER_TYPE SelectSearchFirstSortType = SEARCH_FIRST_SORT_ORDER_TYPE::ORDERBY_GRADE;
    SEARCH_SECOND_SORT_ORDER_TYPE SelectSearchSecondSortType = SEARCH_SECOND_SORT_ORDER_TYPE::ORDERBY_LEVEL;
    LV_TYPE SelectLvType = LV_TYPE::LV_SEONG;
    int32_t SelectMinLv = 1, SelectMaxLv = 112;

    void Init();
    void OpenTab() { Reset(); }
    void Reset();

    void OnClickSearch();
    void TotalSearch(); // by kind alone
    /// As the layout does it.
    void SearchAgain();
    /// What the server knows a row by; -1 for none. Rows count from 0.
    static int32_t GetServerSearchItemIndex(int32_t mainType, int32_t secondType, int32_t tribeType, int32_t index);
    static int32_t GetServerSearchItemIndex(int32_t mainType, int32_t secondType, int32_t index);

    /// What can be chosen now: of weapons, books and recipes only the tribe's.
    std::vector<MARKET_DATA> Rows() const;
    std::vector<int32_t> SecondNames() const; // texts
    void Set_LabelItemType();

    void ActivateCheck_Tribe();
    void ActivateCheck_Grade();
    void Set_SelctLvType();
    void Set_SortType();
    void Set_FirstSortType();
    void Set_SecondSortType();

    // Buttons

    void OnClickTribe(const Ref<SceneObject>& button);
    void Onclick_Grade(const Ref<SceneObject>& button);
    void Onclick_Lv(const Ref<SceneObject>& button);
    void Onclick_SortType(const Ref<SceneObject>& button);
    void Onclick_SortMoney();
    void OnClick_FirstSortType(const Ref<SceneObject>& button);
    void OnClick_SecondSortType(const Ref<SceneObject>& button);
    void Onclick_ItemTypeSelect();

    static void Describe(Description& d);

private:
    void RepositionTribeSearchItem();
    void Search(GradeType grade, int32_t lowestLevel, int32_t highestLevel);
};

/// The first of these numbers that a button's name contains; -1 for none.
int32_t NumberInName(const Ref<SceneObject>& button, std::initializer_list<int32_t> numbers);
