/*
 * Keeps two lists drawn from the open, filled slots of the bag, one of all items and one of
 * potions, and switches the tabs of the window. The lists hold their own data, so they must be
 * renewed when the bag changes: UpdateItem rebuilds them whole, while UpdateInventory can patch a
 * single slot. Both then call ShowLists, which refreshes the bag page only while the window is
 * active. The chosen order, itemSortType, is applied on a rebuild and not by a patch.
 */
#include "ui/items/inventory/UIInven.h"

#include "core/BroadCastMessenger.h"
#include "core/E_ITEM_TYPE.h"
#include "core/S01_GLOBAL_OBJECT.h"
#include "engine/scene/Description.h"
#include "engine/ui/Sprite.h"
#include "records/CopyOf.h"
#include "records/G_AVATAR_INFO.h"
#include "rules/CurrentCharacter.h"
#include "rules/ITEM_EXTENSIONS.h"
#include "ui/framework/PressSound.h"
#include "ui/framework/Tabs.h"
#include "ui/framework/Widgets.h"
#include "ui/items/inventory/BagPage.h"

#include <algorithm>

using namespace engine;
using namespace UtilitySetting;

DESCRIBE(UIInven, UIObj, SelectMenuTabSpr, currActiveStep, itemSortType, OnClickPackUP, OnClickRegistration,
         OnClickTrande, OnClickEnhance, OnClickUpWard, OnClickDownWard, ReSortItemListType);

namespace {

/// The kinds of items that an order puts first; from the first to the last.
struct Kinds {
    // Both ends belong to the range, so a single kind is written twice, as in {E_RING, E_RING}.
    E_ITEM_TYPE first, last;
};

// Order 1 depends on mTribe[0] of the current character. An order outside 1 to 6, such as the
// initial -1, gives no kinds, and Sort then leaves the list in the order of the slots.
std::vector<Kinds> KindsOf(int32_t order) {
    using enum E_ITEM_TYPE;
    switch (order) {
    case 1:
        switch (GET_CURRENT_AVATAR().mTribe[0]) {
        case 1:
            return {{E_JUNG_SWORD, E_JUNG_MANDOLIN}};
        case 2:
            return {{E_SAPA_SABER, E_SAPA_MANDOLIN}};
        case 3:
            return {{E_MAKYO_SABER, E_MAKYO_MANDOLIN}};
        }
        return {};
    case 2:
        return {{E_CLOTH, E_GLOVES}, {E_BOOTS, E_BOOTS}};
    case 3:
        return {{E_NECKLACE, E_NECKLACE}, {E_RING, E_RING}};
    case 4:
        return {{E_DECORATION, E_DECORATION}};
    case 5:
        return {{E_CLOAK, E_CLOAK}};
    case 6:
        return {{E_MYSTIC, E_MYSTIC}};
    }
    return {};
}

// The pointer leads into the list itself and is no longer valid once the list is rebuilt or loses
// or gains an entry, so callers must not keep it.
template <class Row> const Row* At(const std::vector<Row>& list, int32_t index) {
    return index < 0 || index >= int32_t(list.size()) ? nullptr : &list[index];
}

/// Every slot that is open and holds something.
template <class Visit> void ForEachItem(Visit visit) {
    // The number of open slots and the length of the array can differ, and the smaller one counts:
    // with 60 open and 50 records the last slot visited is 49.
    const G_AVATAR_INFO& own = GET_CURRENT_AVATAR();
    for (int32_t slot = 0; slot < std::min(own.mInventoryInfoSize, own.mInventoryInfo.Length()); ++slot)
        if (own.mInventoryInfo[slot].mIndex > 0)
            visit(slot, own.mInventoryInfo[slot]);
}

} // namespace

// Life

void UIInven::Initialize(int32_t depth) {
    setData(E_SCENE_TYPE::PLAY, Object());
    resetInvenItemLists();
    Object().SetActive(false);
    // Contents 2 belong to the tab that OnClickTrande opens. Without them tradeContents stays
    // null, so each use has to check it.
    if (const Ref<UIObjContents> trade = FindCurrentActiveUIContents(2))
        tradeContents = trade->Object().Get<UIInven_Trade>();
    UIObj::Initialize(depth);
}

void UIInven::ActivateUI() {
    UIObj::ActivateUI();
    resetInvenItemLists();
    if (tradeContents)
        tradeContents->Reset(0);
    changeStep(0);
    ShowLists();
}

void UIInven::Shown() {
    BroadCastMessenger::AddListener(BCMsgID::UI_INVENTORY_UPDATE, this, &UIInven::BagChanged);
}

// From here on bag messages no longer arrive, so ActivateUI has to rebuild the lists when the
// window opens again.
void UIInven::Hidden() {
    BroadCastMessenger::RemoveListeners(this);
}

/// Messages change several slots at once, and some of them once more after they have told.
void UIInven::BagChanged() {
    // While a call is pending, further messages add none: five of them before it runs lead to one
    // rebuild.
    if (!HasCalls(&UIInven::UpdateItem))
        CallLater(&UIInven::UpdateItem, 0);
}

// Tabs

void UIInven::changeStep(int32_t nextStep) {
    // A press on the open tab leaves itemSortType alone. A real change sets it back to -1, which
    // shows once the lists are next rebuilt.
    if (nextStep == currActiveStep)
        return PressSilently();
    currActiveStep = nextStep;
    itemSortType = -1;
    doActive(nextStep);
}

void UIInven::doActive(int32_t activeStep) {
    ShowOnly(SelectMenuTabSpr, activeStep);
    PlayPressSound();
    ActiveUIObjContentsOnlyOne(activeStep);
}

// The lists

void UIInven::UpdateItem() {
    resetInvenItemLists();
    if (tradeContents)
        tradeContents->UpdateTradeItem();
    ShowLists();
}

// An inactive window does not use itemFactor but reads the whole bag again; an active one patches
// just the one entry, so the rows keep their places.
void UIInven::UpdateInventory(int32_t invenInfoSlotIndex, const ITEM_FACTOR& itemFactor) {
    if (Object().Active())
        updateInvenItemLists(invenInfoSlotIndex, itemFactor);
    else
        resetInvenItemLists();
    ShowLists();
}

Ref<BagPage> UIInven::OpenPage() const {
    const Ref<UIObjContents> first = FindCurrentActiveUIContents(0);
    return first && Object().Active() ? first->Object().Get<BagPage>() : nullptr;
}

void UIInven::ShowLists() {
    if (const Ref<BagPage> page = OpenPage())
        page->Refresh();
}

const tempInvenItemFactor* UIInven::GetCurrInvenItemData(int32_t index) const {
    return At(invenItemList, index);
}

const tempPotionItemData* UIInven::GetCurrPotionItemData(int32_t index) const {
    return At(potionItemList, index);
}

void UIInven::resetInvenItemLists() {
    invenItemList.clear();
    ForEachItem([&](int32_t slot, const ITEM_FACTOR& item) { invenItemList.push_back({slot, CopyOf(item)}); });
    Sort();
    resetInvenItemDatas();
}

// Reads the bag and not invenItemList, so the potions stay in the order of the slots whatever
// itemSortType says.
void UIInven::resetInvenItemDatas() {
    potionItemList.clear();
    ForEachItem([&](int32_t slot, const ITEM_FACTOR& item) {
        if (ITEM_EXTENSIONS::Get_TypeInfo2(item) == int32_t(E_ITEM_TYPE::E_POTION))
            potionItemList.push_back({slot, item.mIndex, item.mDuplication});
    });
}

// Does not sort: a slot already listed keeps its row, a new one goes to the end, and one that has
// become empty is taken out.
void UIInven::updateInvenItemLists(int32_t slot, const ITEM_FACTOR& item) {
    const auto entry = std::ranges::find(invenItemList, slot, &tempInvenItemFactor::invenItemSlotIndex);
    const bool isListed = entry != invenItemList.end();
    if (item.mDuplication == 0 || item.mIndex < 1) {
        if (isListed)
            invenItemList.erase(entry);
    } else if (isListed) {
        entry->invenItemFactor.Assign(item);
    } else {
        invenItemList.push_back({slot, CopyOf(item)});
    }
    // The potions come from the bag and not from the item passed in, so the bag must already hold
    // the change when this is called.
    resetInvenItemDatas();
}

void UIInven::ReSortItemListType(int32_t type) {
    // Has to be set before the rebuild, which reads it in Sort.
    itemSortType = type;
    resetInvenItemLists();
    ShowLists();
    if (const Ref<BagPage> page = OpenPage())
        page->ListView.Reset(); // what he wants to see stands first
}

void UIInven::Sort() {
    const std::vector<Kinds> wanted = KindsOf(itemSortType);
    // Stable, so both groups keep the order of the slots. With order 3 and a sword, a ring, a
    // cloth and a ring in slots 0 to 3, the list becomes 1, 3, 0, 2.
    std::ranges::stable_partition(invenItemList, [&](const tempInvenItemFactor& entry) {
        const E_ITEM_TYPE kind{ITEM_EXTENSIONS::Get_TypeInfo2(entry.invenItemFactor)};
        return std::ranges::any_of(wanted,
                                   [&](const Kinds& kinds) { return kind >= kinds.first && kind <= kinds.last; });
    });
}
