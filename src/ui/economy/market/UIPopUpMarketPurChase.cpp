/*
 * Describes the purchase popup to the engine: a UIPopUpBase whose label references are named here,
 * with no behaviour of its own.
 */
#include "ui/economy/market/UIPopUpMarketPurChase.h"

#include "engine/scene/Description.h"

DESCRIBE(UIPopUpMarketPurChase, UIPopUpBase, LBPurChaseMoney, LBPurChaseDesc, LBDemandLevel, LBItemOption_1,
         LBItemOption_2, LBItemOption_3, LBItemDemandLevel, LBItemName, LBItemOption_1_Value, LBItemOption_2_Value,
         LBItemOption_3_Value, LBAddOption_1, LBAddOption_2, LBAddOption_3, LBPurChaseGold, LBPurChaseSilver);
