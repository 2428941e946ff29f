#pragma once

#include "engine/Engine.h"
#include "ui/items/inventory/tempInvenItemFactor.h"

#include <vector>

/// The things of the bag that may be traded, for UIInvenScrollView; asks before one of them, or silver, is offered.
class UITradeInven : public Component {
public:
    Array<Ref<SceneObject>> BtnObjs; // that offer

    int32_t CurrSelectItemIndex = -1, CurrSelectItemInventorySlotIndex = -1; // -1 while nothing is chosen

    void Initialize();
    void Reset();
    void SetActivate(bool isActive);
    void SetLockTradeInven(bool isActive); // nothing can be offered any more

    void SetCurrSelectItem(int32_t selectItemIndex, int32_t selectItemInventorySlotIndex);
    int32_t GetCurrInvenItemCnt() const { return int32_t(invenItemList.size()); }
    /// Null for an index outside the list.
    const tempInvenItemFactor* GetItemData(int32_t index) const;

    void OnClickRegister();
    void OnClickSilverRegister();

    static void Describe(Description& d);

private:
    void addListInvenItem();
    void ShowButtons(bool isActive);
    void OfferItem();
    void OfferSilver();
    void KeepItem();
    void Answered();

    std::vector<tempInvenItemFactor> invenItemList;
};
