#pragma once

#include "ui/framework/popups/UIPopUpBase.h"

/// Offers several things to buy.
class UIPopUpCommonPurChase : public UIPopUpBase {
public:
    Ref<engine::Grid> Grid;

    static void Describe(Description& d);
};
