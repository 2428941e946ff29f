/*
 * Names the popup's labels, icon and gauge for the scene's description.
 */
#include "ui/social/guild/UIPopUpGuildGive.h"

#include "engine/scene/Description.h"

DESCRIBE(UIPopUpGuildGive, UIPopUpBase, LBGivePoint, LBGiveValue, USGiveIcon, UPBGauge);
