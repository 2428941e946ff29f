#pragma once

#include "engine/Engine.h"

/// One thing of an exchange: given, or got for it.
class ExchangeItemInfo : public Component {
public:
    Ref<Sprite> itemIcon, itemBG;
    Ref<Label> itemAmount, itemName, itemImprove;

    void SetExchangeItemInfo(int32_t itemIndex, int32_t needAmount);
    void SetResultImprove(int32_t improve);

    static void Describe(Description& d);
};
