/*
 * Describes the popup to the engine as a UIPopUpBase with a grid.
 */
#include "ui/framework/popups/UIPopUpCommonPurChase.h"

#include "engine/scene/Description.h"

DESCRIBE(UIPopUpCommonPurChase, UIPopUpBase, Grid);
