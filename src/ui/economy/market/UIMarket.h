#pragma once

#include "ui/framework/UIObj.h"

/// A market screen without contents of its own.
class UIMarket : public UIObj {
public:
    void Initialize(int32_t depth) override;

    static void Describe(Description& d);
};
