#pragma once

#include "engine/Engine.h"

/// The item that the player is about to buy in the shop: how many, and what they cost.
class UIShop_SellInfo : public Component {
public:
    void SetPriceLabel(int32_t amount);
    /// The player has decided for so many.
    void SetCurrSelectedItemAmounPrice(int32_t itemIndex, int32_t itemAmount, int32_t invenSlot, int32_t totalPrice);
    void Reset();
};
