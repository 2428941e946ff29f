#pragma once

#include "ui/framework/UIObj.h"
#include "ui/items/inventory/UIInven_Trade.h"

/// The bag.
class UIInven : public UIObj {
public:
    Ref<UIInven_Trade> tradeContents;

    void UpdateItem();
};
