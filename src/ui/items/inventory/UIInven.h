#pragma once

#include "ui/framework/UIObj.h"
#include "ui/hud/tempPotionItemData.h"
#include "ui/items/inventory/UIInven_Trade.h"
#include "ui/items/inventory/tempInvenItemFactor.h"

class BagPage;

/// The bag, a page of the main menu. Its lists follow the bag while it is closed, too.
class UIInven : public UIObj {
public:
    Array<Ref<Sprite>> SelectMenuTabSpr; // one a tab, shown on the open one
    Ref<UIInven_Trade> tradeContents;
    int32_t currActiveStep = -1; // the open tab
    int32_t itemSortType = -1;   // which items stand first: 1 the own weapons, clothes, jewellery, hats, cloaks, 6 pets

    const Ref<UIInven_Trade>& UITrade() const { return tradeContents; }

    void Initialize(int32_t depth) override;
    void ActivateUI() override;

    void OnClickPackUP() { changeStep(0); }
    void OnClickRegistration() { changeStep(1); }
    void OnClickTrande() { changeStep(2); }
    void OnClickEnhance() { changeStep(3); }
    void OnClickUpWard() { changeStep(4); }
    void OnClickDownWard() { changeStep(5); }
    void changeStep(int32_t nextStep);

    void UpdateItem(); // the server has changed the bag
    /// One slot has changed to this.
    void UpdateInventory(int32_t invenInfoSlotIndex, const ITEM_FACTOR& itemFactor);

    // Null for an index outside the list

    int32_t GetCurrInvenItemCnt() const { return int32_t(invenItemList.size()); }
    const tempInvenItemFactor* GetCurrInvenItemData(int32_t index) const;
    int32_t GetCurrPotionItemCnt() const { return int32_t(potionItemList.size()); }
    const tempPotionItemData* GetCurrPotionItemData(int32_t index) const;

    void ReSortItemListType(int32_t type);

    static void Describe(Description& d);

private:
    void Shown() override;
    void Hidden() override;
    void BagChanged();
    void resetInvenItemLists();
    void Sort();
    void resetInvenItemDatas();
    void updateInvenItemLists(int32_t slot, const ITEM_FACTOR& item);
    void doActive(int32_t activeStep);
    Ref<BagPage> OpenPage() const; // missing while the window is closed
    void ShowLists();

    std::vector<tempInvenItemFactor> invenItemList;
    std::vector<tempPotionItemData> potionItemList;
};
