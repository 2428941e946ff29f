/*
 * Describes the three shared labels to the engine, on top of Component.
 */
#include "ui/framework/popups/UIPopUpBase.h"

#include "engine/scene/Description.h"

DESCRIBE(UIPopUpBase, Component, LBTitle, LBDesc_B, LBDesc_S);
