#pragma once

#include "records/ITEM_FACTOR.h"
#include "ui/framework/UIObj.h"

/// Makes items from recipes.
class UIProduction : public UIObj {
public:
    void ResetProduction();
    void VisibleResult();
    void PushResultItem(const Array<ITEM_FACTOR>& items);
};
