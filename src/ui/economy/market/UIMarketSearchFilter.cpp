/*
 * Keeps what the player has chosen to look for on the market and turns it into a search. Buttons
 * write to the Select fields and then redraw the matching marks or labels; choosing a tribe, grade
 * or level sends nothing until OnClickSearch hands the fields to the page above. Class, second
 * type and row count from 1 and together pick a row of the market data, whose index goes into the
 * search. Sort buttons start no new search; at most they broadcast the result message again.
 */
#include "ui/economy/market/UIMarketSearchFilter.h"

#include "core/BroadCastMessenger.h"
#include "core/VDStringTable.h"
#include "data/MARKET_DATA.h"
#include "data/S03_DATA_OBJECT.h"
#include "engine/scene/Description.h"
#include "engine/ui/Grid.h"
#include "records/G_AVATAR_INFO.h"
#include "rules/CurrentCharacter.h"
#include "ui/economy/market/UIMarketFilterItemType.h"
#include "ui/economy/market/UIMarketPage.h"
#include "ui/framework/PressSound.h"
#include "ui/framework/Tabs.h"

using namespace engine;
using namespace UtilitySetting;
using enum MARKET_CLASS_TYPE;

DESCRIBE(UIMarketSearchFilter, Component, Obj_TribeItemParent, Obj_VagabondItem, Obj_TribeCheck, Obj_GradeCheck,
         Obj_LvCheck, Obj_SortCheck, Obj_FirstSortCheck, Obj_SecondSortCheck, Lb_ClassType, Lb_SubClassType,
         Popup_ItemType, OnClickSearch, OnClickTribe, Onclick_Grade, Onclick_Lv, Onclick_SortType, Onclick_SortMoney,
         OnClick_FirstSortType, OnClick_SecondSortType, Onclick_ItemTypeSelect);

namespace {

/// How a class is called, and whether the second type stands behind the name of the goods.
struct ClassName {
    int32_t text;
    bool namesSecondType;
};
// Entry 0 belongs to class value 1, so Set_LabelItemType subtracts 1 before it looks here. A new
// class needs its entry at the matching place.
constexpr ClassName ClassNames[] = {{10079_text, false}, {10064_text, true},  {10061_text, false}, {10904_text, true},
                                    {10905_text, true},  {10906_text, false}, {10907_text, true},  {10812_text, true},
                                    {10908_text, true},  {10909_text, true}};

// Rows and Search both have to ask this; otherwise the row that is shown and the row that is
// searched for could differ.
bool ListsByTribe(MARKET_CLASS_TYPE type) {
    return type == WEAPON || type == SKILL || type == RECIPE;
}

// A place outside the list, or any place in an empty one, gives -1, which Search takes as nothing
// to ask for.
int32_t SearchIndexOf(const std::vector<MARKET_DATA>& rows, int32_t index) {
    return index >= 0 && index < int32_t(rows.size()) ? rows[index].mMarketSearchIndex : -1;
}

/// The list of offers sorts itself again.
void ShowSorted() {
    BroadCastMessenger::Broadcast(BCMsgID::SERVER_R_MARKET_SEARCHRESULT);
}

} // namespace

// Finds the digits anywhere in the name, so the order of the numbers decides: with {2, 1} a name
// that holds both digits gives 2. A null button gives -1.
int32_t NumberInName(const Ref<SceneObject>& button, std::initializer_list<int32_t> numbers) {
    for (const int32_t number : numbers)
        if (button && button->Name().find(std::to_string(number)) != std::string::npos)
            return number;
    return -1;
}

// Beginning

void UIMarketSearchFilter::Init() {
    RepositionTribeSearchItem();
    if (Popup_ItemType)
        Popup_ItemType->Init(this);
}

void UIMarketSearchFilter::RepositionTribeSearchItem() {
    SET_ACTIVE_GAMEOBJECT(false, Obj_VagabondItem);
    if (!Obj_TribeItemParent)
        return;
    constexpr Vec3 first{-111.3f, 193.5f, 0}; // of three, across the filter
    constexpr float width = 109.6f;
    Obj_TribeItemParent->Object().SetPosition(first);
    Obj_TribeItemParent->cellWidth = width;
    Obj_TribeItemParent->Layout();
}

void UIMarketSearchFilter::Reset() {
    // The buttons count tribes from 2, one above the character's own number: an mTribe of 1
    // becomes 2, which is the first check mark.
    SelectTribeType = TRIBE_TYPE(GET_CURRENT_AVATAR().mTribe[0] + 1);
    ActivateCheck_Tribe();
    SelectGradeType = GradeType::Bon;
    ActivateCheck_Grade();
    SelectClassType = WEAPON;
    SelectSecondType = SelectSubClassType = 1;
    // Reads the rows by tribe, class and second type, so all of these have to be set first.
    Set_LabelItemType();
    SelectLvType = LV_TYPE::LV_SEONG;
    // Also sets the lowest and highest level, which OnClickSearch below reads.
    Set_SelctLvType();
    SelectSearchSecondSortType = SEARCH_SECOND_SORT_ORDER_TYPE::ORDERBY_LEVEL;
    SelectSortType = 1;
    SelectSearchSortType = SEARCH_SORT_TYPE::ORDERBY_GOLD;
    SelectSearchFirstSortType = SEARCH_FIRST_SORT_ORDER_TYPE::ORDERBY_GRADE;
    if (UIMarketPage::IsSimple()) {
        Set_FirstSortType();
        Set_SecondSortType();
        ShowSorted();
    } else {
        Set_SortType();
        OnClickSearch();
    }
    SET_ACTIVE_GAMEOBJECT(false, Popup_ItemType);
}

// Searching

int32_t UIMarketSearchFilter::GetServerSearchItemIndex(int32_t mainType, int32_t secondType, int32_t tribeType,
                                                       int32_t index) {
    return SearchIndexOf(Data().GET_MARKET_LIST(mainType, secondType, tribeType), index);
}

int32_t UIMarketSearchFilter::GetServerSearchItemIndex(int32_t mainType, int32_t secondType, int32_t index) {
    return SearchIndexOf(Data().GET_MARKET_LIST(mainType, secondType), index);
}

std::vector<MARKET_DATA> UIMarketSearchFilter::Rows() const {
    const int32_t type = int32_t(SelectClassType);
    return ListsByTribe(SelectClassType) ? Data().GET_MARKET_LIST(type, SelectSecondType, int32_t(SelectTribeType))
                                         : Data().GET_MARKET_LIST(type, SelectSecondType);
}

std::vector<int32_t> UIMarketSearchFilter::SecondNames() const {
    const int32_t type = int32_t(SelectClassType);
    // Only skills have second types that depend on the tribe; for weapons and recipes the tribe
    // narrows just the rows.
    return SelectClassType == SKILL ? Data().GET_MARKET_SECOND_NAME_INDEX_LIST(type, int32_t(SelectTribeType))
                                    : Data().GET_MARKET_SECOND_NAME_INDEX_LIST(type);
}

void UIMarketSearchFilter::Search(GradeType grade, int32_t lowestLevel, int32_t highestLevel) {
    const Ref<UIMarketPage> page = Object().GetAbove<UIMarketPage>();
    // The chosen row counts from 1 and the lists from 0: a SelectSubClassType of 3 reads place 2.
    const int32_t type = int32_t(SelectClassType), tribe = int32_t(SelectTribeType), row = SelectSubClassType - 1;
    const int32_t goods = ListsByTribe(SelectClassType) ? GetServerSearchItemIndex(type, SelectSecondType, tribe, row)
                                                        : GetServerSearchItemIndex(type, SelectSecondType, row);
    if (!page || goods == -1)
        return;
    // Recipes and making materials send the second type first and the row's index after it; the
    // other classes send the row's index and then 0.
    const bool bySecondType = SelectClassType == RECIPE || SelectClassType == MAKE_MATERIAL;
    page->Search(MARKET_SEARCH::OFFERS, tribe, int32_t(grade), type, bySecondType ? SelectSecondType : goods,
                 bySecondType ? goods : 0, lowestLevel, highestLevel);
}

void UIMarketSearchFilter::OnClickSearch() {
    Search(SelectGradeType, SelectMinLv, SelectMaxLv);
}

void UIMarketSearchFilter::TotalSearch() {
    Search(GradeType::None, 0, 0);
}

void UIMarketSearchFilter::SearchAgain() {
    if (UIMarketPage::IsSimple())
        TotalSearch();
    else
        OnClickSearch();
}

// What is chosen

void UIMarketSearchFilter::Set_LabelItemType() {
    // A class value of 0 wraps around to a huge size_t, so the one comparison below turns away
    // both 0 and values past the table.
    const size_t type = size_t(SelectClassType) - 1;
    if (type >= std::size(ClassNames))
        return;
    // Places count from 1; 0 or a place past the end gives an empty text instead of reading
    // outside the list.
    const auto textAt = [](const auto& texts, int32_t place) {
        return place >= 1 && place <= int32_t(texts.size()) ? VDStringTable::Get(texts[place - 1]) : "";
    };
    std::vector<int32_t> names;
    for (const MARKET_DATA& row : Rows())
        names.push_back(row.mItemNameIndex);
    const std::string name = textAt(names, SelectSubClassType);
    SET_LABEL_FIXCOLOR(Lb_ClassType, VDStringTable::Get(ClassNames[type].text));
    // For a class that names its second type, a row called A of second type B reads A (B). An
    // empty name skips this, so that no lone brackets show.
    SET_LABEL_FIXCOLOR(Lb_SubClassType, ClassNames[type].namesSecondType && !name.empty()
                                            ? Format("{0} ({1})", name, textAt(SecondNames(), SelectSecondType))
                                            : name);
}

void UIMarketSearchFilter::ActivateCheck_Tribe() {
    ShowOnly(Obj_TribeCheck, int32_t(SelectTribeType) - 2); // nothing is common alone
}

void UIMarketSearchFilter::ActivateCheck_Grade() {
    ShowOnly(Obj_GradeCheck, int32_t(SelectGradeType) - 1);
}

void UIMarketSearchFilter::Set_SelctLvType() {
    constexpr std::pair<int32_t, int32_t> bands[] = {{1, 112}, {113, 145}, {146, 157}, {158, 169}};
    const size_t band = size_t(SelectLvType) - 1;
    // LV_GAP is 2, so band 1 gives levels 113 to 145. A value outside the table leaves the old
    // limits in place.
    if (band < std::size(bands))
        std::tie(SelectMinLv, SelectMaxLv) = bands[band];
    ShowOnly(Obj_LvCheck, int32_t(SelectLvType) - 1);
}

void UIMarketSearchFilter::Set_SortType() {
    ShowOnly(Obj_SortCheck, SelectSortType - 1);
}

void UIMarketSearchFilter::Set_FirstSortType() {
    ShowOnly(Obj_FirstSortCheck, int32_t(SelectSearchFirstSortType) - 1);
}

void UIMarketSearchFilter::Set_SecondSortType() {
    ShowOnly(Obj_SecondSortCheck, int32_t(SelectSearchSecondSortType) - 1);
}

// Buttons

void UIMarketSearchFilter::OnClickTribe(const Ref<SceneObject>& button) {
    PlayPressSound();
    const int32_t tribe = NumberInName(button, {2, 3, 4, 5});
    if (tribe == -1 || TRIBE_TYPE(tribe) == SelectTribeType)
        return;
    SelectTribeType = TRIBE_TYPE(tribe);
    ActivateCheck_Tribe();
    // The rows chosen so far came from the other tribe's list, so the choice goes back to the
    // first before the label is made.
    if (SelectClassType == WEAPON || SelectClassType == SKILL)
        SelectSecondType = SelectSubClassType = 1;
    Set_LabelItemType();
}

void UIMarketSearchFilter::Onclick_Grade(const Ref<SceneObject>& button) {
    PlayPressSound();
    // A name without a number keeps the old grade; the marks are drawn again either way.
    if (const int32_t grade = NumberInName(button, {1, 2, 3, 4}); grade != -1)
        SelectGradeType = GradeType(grade);
    ActivateCheck_Grade();
}

void UIMarketSearchFilter::Onclick_Lv(const Ref<SceneObject>& button) {
    PlayPressSound();
    if (const int32_t band = NumberInName(button, {1, 2, 3, 4}); band != -1)
        SelectLvType = LV_TYPE(band);
    Set_SelctLvType();
}

void UIMarketSearchFilter::Onclick_SortType(const Ref<SceneObject>& button) {
    PlayPressSound();
    if (const int32_t order = NumberInName(button, {2, 1}); order != -1)
        SelectSortType = order;
    // Turns the number into an order of prices and draws the mark: 1 becomes ORDERBY_GOLD, 2
    // becomes DESCENDING_GOLD.
    Onclick_SortMoney();
    if (UIMarketPage::IsSimple())
        ShowSorted();
}

void UIMarketSearchFilter::Onclick_SortMoney() {
    SelectSearchSortType = SelectSortType == 1 ? SEARCH_SORT_TYPE::ORDERBY_GOLD : SEARCH_SORT_TYPE::DESCENDING_GOLD;
    Set_SortType();
}

void UIMarketSearchFilter::OnClick_FirstSortType(const Ref<SceneObject>& button) {
    PlayPressSound();
    if (const int32_t order = NumberInName(button, {2, 1}); order != -1)
        SelectSearchFirstSortType = SEARCH_FIRST_SORT_ORDER_TYPE(order);
    Set_FirstSortType();
    ShowSorted();
}

void UIMarketSearchFilter::OnClick_SecondSortType(const Ref<SceneObject>& button) {
    PlayPressSound();
    if (const int32_t order = NumberInName(button, {4, 3, 2, 1}); order != -1)
        SelectSearchSecondSortType = SEARCH_SECOND_SORT_ORDER_TYPE(order);
    Set_SecondSortType();
    ShowSorted();
}

void UIMarketSearchFilter::Onclick_ItemTypeSelect() {
    PlayPressSound();
    if (Popup_ItemType)
        Popup_ItemType->OpenPopup();
}
