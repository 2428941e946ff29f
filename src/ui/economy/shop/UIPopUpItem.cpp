/*
 * Describes the four sprite and label references to the engine; eSaleType is not among them.
 */
#include "ui/economy/shop/UIPopUpItem.h"

#include "engine/scene/Description.h"

DESCRIBE(UIPopUpItem, Component, USItemIcon, USSaleIcon, LBSaleItem, LBSaleMoney);
