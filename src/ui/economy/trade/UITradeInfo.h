#pragma once

#include "engine/Engine.h"

#include <string>
#include <vector>

class UITradeSlotItem;
struct ITEM_FACTOR;

/// What one of two players offers in a trade.
class UITradeInfo : public Component {
public:
    Ref<Label> ownerAvatarName, silverAmountLabel;
    Array<Ref<UITradeSlotItem>> registerSlotItems; // by their places
    Ref<Sprite> RegistBg;                          // he has locked his offer
    Ref<Sprite> silverChanged;                     // he has taken some back

    void SetActive(bool isActive, const std::string& ownerAvatarName);
    void Reset();
    void SetActive_RegistBG(bool isActive);
    bool CheckTradeInfoFull() const;
    bool Offers(int32_t itemIndex) const;

    // What the server tells

    void SetOnCompleteRegisterTradeItem(int32_t tradeSlotIndex, const ITEM_FACTOR& factor);
    void SetRegisterSilverAmount(int32_t amount);
    // The partner changes something. True if he takes something back, which is marked, whatever comes in its place.
    bool ChangeItem(int32_t place, const ITEM_FACTOR& item);
    bool ChangeSilver(int32_t amount);

    /// Asks the server to put so many of a slot of the bag into the own offer.
    void SetRegisteredItem(int32_t itemInventorySlotIndex, int32_t amount);

    static void Describe(Description& d);

private:
    void Shown() override;
    void Hidden() override;

    Ref<UITradeSlotItem> PlaceAt(int32_t place) const;
    void OnServer_InventoryoTrade(int32_t result, int32_t invenIndex);

    int32_t silver = 0;
    std::vector<int32_t> currRegisterdItme_InvenNumList; // slots of the bag that the server has taken from
};
