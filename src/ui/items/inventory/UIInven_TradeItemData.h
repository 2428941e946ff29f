#pragma once

#include "engine/Engine.h"

struct ITEM_FACTOR;

/// One place for what is ready for trades.
class UIInven_TradeItemData : public Component {
public:
    Ref<Sprite> CurrSlotSelectSpr; // it waits for a thing of the bag
    Ref<Sprite> ItemGradeSpr, TradeItemIconSpr;
    Ref<Label> TradeItemNameLabel, TradeNeedItemLvLabel, TradeItemOptionLabel; // the last says how many
    Ref<SceneObject> RegisterStateSlot, RegisteredItemSlot;                    // as it is empty, and filled
    int32_t currSlotIndex = 0;

    void Initialize(const ITEM_FACTOR& itemData, int32_t slotIndex, const Ref<Atlas>& atlas);
    void OnClickRegistrationItem();
    void OnClickUnRegistrationItem();

    static void Describe(Description& d);

private:
    void setRegisterItemData(const ITEM_FACTOR& item, const Ref<Atlas>& atlas);
};
