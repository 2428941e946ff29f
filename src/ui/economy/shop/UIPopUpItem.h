/*
 * Declares a component that holds the icons and labels of an item for sale and its sale type,
 * which starts as E_NONE.
 */
#pragma once

#include "engine/Engine.h"

enum class E_SALE_TYPE : int32_t { E_NONE, E_INVEN_SLOT, E_CASH };

/// An item that is for sale.
class UIPopUpItem : public Component {
public:
    Ref<Sprite> USItemIcon, USSaleIcon;
    Ref<Label> LBSaleItem, LBSaleMoney;
    E_SALE_TYPE eSaleType = E_SALE_TYPE::E_NONE;

    static void Describe(Description& d);
};
