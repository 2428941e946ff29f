#pragma once

#include "engine/Engine.h"
#include "records/ITEM_FACTOR.h"

#include <vector>

enum class QA_POPUP_TYPE : int32_t;

/// An item that is to be sold.
struct TempThrowAwayItemData {
    int32_t itemInventoryInfoSlotIndex = -1;
    int32_t itemInventoryInfoSlotItemIndex = -1;
    int32_t itemInventoryInfoSlotAmount = -1;
    ITEM_FACTOR item;      // as it was then
    bool isOnSale = false; // the press for selling meant it; what is only ticked waits for the next one
};

/// Sells and discards items, on the equipment tab. While it shows, taps in the tab's list tick items; what is precious
/// is asked about first. They are sold one after the other.
class UIItemThrowAway : public Component {
public:
    // From the layout

    Ref<SceneObject> EqualItemCheckObj, EqualItemCheck; // ticks all that are the same, too
    Ref<Label> ItemThrowAwayBtnLabel, SilverThrowAwayBtnLabel, ItemSellTotalSilverLabel, TotalSilverLabel, SellBtnLabel,
        UpperDescLabel, LowerDescLabel;

    int32_t currSelectedInvenInfoSlotIndex = -1, currSelectedInvenInfoSlotItemIndex = -1, currSelectedItemAmount = -1;
    int32_t currTotalSilverCost = 0;
    bool selectAllEqualItems = false;

    const std::vector<TempThrowAwayItemData>& ThrowAwayItemList() const { return throwAwayItemList; }

    void Initialize();
    void SetActivate(bool isActive) { setActivate(isActive); }
    void setActivate(bool isActive);
    bool GetIsActiveObj() const;
    void Reset() { reset(); }

    void AddData(int32_t amount, int32_t itemIndex, int32_t invenInfoSlotIndex);
    void RemoveData(int32_t amount, int32_t itemIndex, int32_t invenInfoSlotIndex);
    /// Null when there is none, as the next.
    const TempThrowAwayItemData* FindTempThrowAwayItemData(int32_t inventoryInfoSlotIndex) const;
    const TempThrowAwayItemData* FindTempThrowAwayItemDataByArrayIndex(int32_t index) const;
    static int32_t GetNextTempThrowWayItemData(int32_t) { return -1; }
    bool isCheckRemainSellItem() const { return !throwAwayItemList.empty(); }
    void MarkAll() const; // in the tab's list, which was made anew
    bool CheckContainLockItem() const;
    bool CheckContainLockItem_Quest() const;

    void OnClickEqualItemSelectCheck();
    void OnClickSellItem();
    void OnClickThrowAwayItem();
    void OnClickThrowAwaySilver();
    void OnClickClose();

    void UpdateSellItem(); // the server has answered
    void UpdateThrowAwayItem();

    void onCallbackSellOk();
    void onCallbackSellCancel();

    static void Describe(Description& d);

private:
    void reset();
    void reSetData(int32_t type);
    void ShowTotal(int32_t silver);
    void Add();
    void Ask(QA_POPUP_TYPE type);
    void Refuse(int32_t reason);
    void SetOnSale(bool on);
    void SellNext();
    static void sendNetworkThrowAwayItem(const TempThrowAwayItemData& item);
    void Finish();

    ITEM_FACTOR selectedItem;                             // as it was when it was selected
    std::vector<TempThrowAwayItemData> throwAwayItemList; // in the order in which they were ticked
    bool selectedAllEqualItems = false;                   // it has done so since the last reset
};
