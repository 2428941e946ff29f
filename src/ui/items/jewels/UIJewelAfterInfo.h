#pragma once

#include "engine/Engine.h"

struct ITEM_FACTOR;

/// What an item will be able to do with the jewel that the player looks at.
class UIJewelAfterInfo : public Component {
public:
    Array<Ref<Label>> Lb_OptionName, Lb_OptionValue; // a row each

    /// Some jewels of pets bring options in sockets of their own.
    void Set_AfterJewelEquipInfo(const ITEM_FACTOR& item, int32_t jewelID, const Array<int32_t>& jewelSocketInfo);

    static void Describe(Description& d);
};
