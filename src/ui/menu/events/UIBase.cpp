/*
 * Describes the two depth bounds of UIBase, nothing more.
 */
#include "ui/menu/events/UIBase.h"

#include "engine/scene/Description.h"

DESCRIBE(UIBase, Component, BaseMinDepth, BaseMaxDepth);
