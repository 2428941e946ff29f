/*
 * Declares a popup made of label references, with no method beyond Describe, so whoever fills in
 * the texts works on these public fields directly.
 */
#pragma once

#include "ui/framework/popups/UIPopUpBase.h"

/// An item of the market before it is bought.
class UIPopUpMarketPurChase : public UIPopUpBase {
public:
    Ref<Label> LBPurChaseMoney, LBPurChaseDesc, LBDemandLevel, LBItemOption_1, LBItemOption_2, LBItemOption_3,
        LBItemDemandLevel, LBItemName, LBItemOption_1_Value, LBItemOption_2_Value, LBItemOption_3_Value, LBAddOption_1,
        LBAddOption_2, LBAddOption_3, LBPurChaseGold, LBPurChaseSilver;

    static void Describe(Description& d);
};
