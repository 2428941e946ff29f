#pragma once

#include "ui/framework/UIObj.h"

/// Fits jewels into the sockets of an item.
class UIJewelManager : public UIObj {
public:
    void OnClick_Jewel(int32_t invenSlot, int32_t itemIndex, int32_t row);
    void set_SelectItem(bool isEquip, int32_t slot);
    void OnClose();
};
