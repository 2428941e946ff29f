/*
 * Describes the popup to the engine as a UIPopUpBase with four more members.
 */
#include "ui/framework/popups/UIPopUpGuildGive.h"

#include "engine/scene/Description.h"

DESCRIBE(UIPopUpGuildGive, UIPopUpBase, LBGivePoint, LBGiveValue, USGiveIcon, UPBGauge);
