#pragma once

#include "ui/framework/UIObj.h"

/// The former ranking, a screen without contents.
class UIRanking : public UIObj {
public:
    void Initialize(int32_t depth) override;

    static void Describe(Description& d);
};
