/*
 * Sorts the table's offers into three lists of numbers and feeds the chosen one to a list view.
 * The lists are built once, in Initialize, for the tribe the character has then. Later only
 * sortIndex and the bought counts change what the rows show, and RefreshEventCount redraws them.
 */
#include "ui/menu/events/UILevelAchieveScrollView.h"

#include "data/LEVEL_EVENT_DATA.h"
#include "data/S03_DATA_OBJECT.h"
#include "engine/scene/Description.h"
#include "engine/scene/SceneObject.h"
#include "records/G_AVATAR_INFO.h"
#include "rules/CurrentCharacter.h"
#include "ui/menu/events/UILevelAchieveItem.h"

DESCRIBE(UILevelAchieveScrollView, Component, ListView, sortIndex);

void UILevelAchieveScrollView::Initialize() {
    Init_SortTypeList();
    ListView.OnUpdateItem = std::bind_front(&UILevelAchieveScrollView::OnUpdateItem, this);
    ListView.OnGetItemCount = [this] { return Offered() ? int32_t(Offered()->size()) : 0; };
    ListView.Init(0);
}

void UILevelAchieveScrollView::Init_SortTypeList() {
    const int32_t tribe = UtilitySetting::GET_CURRENT_AVATAR().mTribe[0];
    equipment.clear(), recipe.clear(), other.clear();
    for (const auto& [number, offer] : Data().mLEVEL_EVENT_INFO) {
        // Type 0 is for every tribe: a character of tribe 2 gets types 0 and 2. Offers of sort 2
        // skip this test.
        const bool fits = offer.mType == 0 || offer.mType == tribe;
        if (offer.mSort == 0 && fits)
            equipment.push_back(number);
        if (offer.mSort == 1 && fits)
            recipe.push_back(number);
        if (offer.mSort == 2)
            other.push_back(number);
    }
}

// Null for a tab outside 0 to 2, which the item count turns into an empty list.
const UILevelAchieveScrollView::Offers* UILevelAchieveScrollView::Offered() const {
    const Offers* const tabs[] = {&equipment, &recipe, &other};
    return sortIndex >= 0 && sortIndex < 3 ? tabs[sortIndex] : nullptr;
}

void UILevelAchieveScrollView::RefreshEventCount(const Array<LEVEL_EVENT_INFO_SHOP>& _levelEventShopInfo) {
    levelEventInfoShop = _levelEventShopInfo;
    ListView.Refresh();
}

void UILevelAchieveScrollView::OnUpdateItem(int32_t index, const Ref<SceneObject>& row) {
    const Ref<UILevelAchieveItem> item = row->Get<UILevelAchieveItem>();
    if (ListView.E_UI_DetilType != E_UI_DETAIL_TYPE::E_LEVEL_ACHIEVE_EVENT || !item)
        return;
    const int32_t offer = (*Offered())[index];
    // Starts from a count of 0, so that an offer without a bought entry doesn't keep the number of
    // what the row showed before.
    item->Set_ItemData(offer);
    const auto bought = std::ranges::find(levelEventInfoShop, offer, &LEVEL_EVENT_INFO_SHOP::mShopIndex);
    if (bought != levelEventInfoShop.end())
        item->Set_ItemBuyCount(offer, bought->mBuyCount);
    item->Refresh();
}
