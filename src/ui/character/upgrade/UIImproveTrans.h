#pragma once

#include "ui/framework/UIObj.h"
#include "ui/items/lists/UICostumeCombineScrollView.h"

#include <array>

/// Moves the improvement of one item of the bag to another.
class UIImproveTrans : public UIObj {
public:
    /// The item that gives, and the one that takes. No slot at first.
    std::array<tempInvenItemData, 2> registedEquipment{{{0, -1, -1}, {0, -1, -1}}};

    bool Check_HaveMaterialItem() const { return Holds(registedEquipment[0]); }
    bool Check_HaveTransItem() const { return Holds(registedEquipment[1]); }

private:
    static bool Holds(const tempInvenItemData& chosen) { return chosen.Get_ITEM_FACTOR().mIndex != 0; }
};
