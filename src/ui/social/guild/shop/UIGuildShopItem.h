#pragma once

#include "ui/economy/shop/UIShopSilverItem.h"

/// Something that the guild's shop sells.
class UIGuildShopItem : public UIShopSilverItem {
public:
    int32_t mIndex = 0; // in the shop's table

    void SetData(int32_t index, int32_t itemIndex, int32_t shopType, int32_t buyCostType, int32_t buyDateType,
                 const Ref<Atlas>& atlas);
};
