#pragma once

#include "records/ITEM_FACTOR.h"
#include "ui/items/lists/ItemSlots.h"

#include <span>

/// The bag in a list, a group at a time, the most precious first. Each screen that shows it has a list of its own,
/// which says what it admits, and says itself what a tap does. When a slot of the bag changes, only its row is filled
/// again.
class BagInGroups : public Component {
public:
    enum class INVEN_TYPE : int32_t { WEAPON, ARMOR, JEWELRY, ETC, PROTECTOR, NONE };

    struct TempInvenItemData {
        TempInvenItemData(int32_t slot, const ITEM_FACTOR& item);

        int32_t inventoryInfoIndex;     // the slot
        int32_t inventoryInfoItemIndex; // the item's number
        int32_t equipType;
        bool isSelectItem = false;
        bool isSelectSellItem = false; // ticked
        ITEM_FACTOR itemInfo;
    };

    UIListView ListView;
    SlotTapped tapped;
    const std::vector<TempInvenItemData>& SortItemList() const { return sortItemList; }
    /// Where the slot shows now; -1 when it doesn't. Rows move up as others leave.
    int32_t RowOf(int32_t slot) const;

    void Initialize();
    /// As the bag is now: from its beginning, but where the player has scrolled to if he sees this group already.
    void ShowGroup(INVEN_TYPE group);
    void Reset_ScrollView() { ShowGroup(currInvenType); }
    /// Shows empty slots until the next group.
    void Reset();
    /// A slot of the bag has changed to this. What is new stands last until the next group.
    void Update_ScrollView(const ITEM_FACTOR& item, int32_t invenIndex);

    void SelectSlot(int32_t slot); // alone
    void OnDeselectAll() { SelectSlot(-1); }

    // Ticks, by the rows' places; one that does not exist is ignored.

    void OnCurrCheckerItem(int32_t index, bool isActive);
    bool OnCurrSwitchCheckerItem(int32_t index) const { return IsTicked(ListView, index); }

    static void Describe(Description& d);

protected:
    /// Rows are filled only in a layout that has chosen these.
    explicit BagInGroups(E_UI_DETAIL_TYPE rows, bool isForTrade = false) : rows(rows), isForTrade(isForTrade) {}
    E_UI_DETAIL_TYPE rows;
    bool isForTrade; // bars what others can't take, too

    /// Asked for slots that hold something.
    virtual bool Admits(const ITEM_FACTOR& item, INVEN_TYPE group) const = 0;
    /// The highest stands first; equals stay in the order of the bag.
    virtual std::array<int32_t, 3> Rank(const TempInvenItemData& row) const;
    /// For what else it admits now: the next list begins at the top, though its group is the same.
    void BeginAnew() { begins = true; }
    /// What a row shows beyond the item.
    virtual void FillMore(UIInvenItem&, const ITEM_FACTOR&) const {}

    // For the rules

    struct Range {
        int32_t first, last;
        INVEN_TYPE group;
    };
    static INVEN_TYPE Find(std::span<const Range> ranges, int32_t value); // NONE outside them
    /// By how it is worn, or by its kind: all else, and what companions wear.
    static bool Belongs(int32_t item, INVEN_TYPE group, std::span<const Range> kinds);
    /// Weapons, armour, jewellery, or NONE.
    static INVEN_TYPE GroupByWear(int32_t item);

private:
    void Hidden() override { begins = true; }
    void OnUpdateItem(int32_t index, const Ref<SceneObject>& row);

    std::vector<TempInvenItemData> sortItemList;
    int32_t currSkillItemMaxCnt = 0; // rows; they stay when the list is emptied
    INVEN_TYPE currInvenType = INVEN_TYPE::ETC;
    bool begins = true; // at the top, whichever group comes next
    ListStart start;
};
