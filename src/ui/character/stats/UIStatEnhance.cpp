/*
 * Registers UIStatEnhance as a component and does nothing further.
 */
#include "ui/character/stats/UIStatEnhance.h"

#include "engine/scene/Description.h"

REGISTER_COMPONENT(UIStatEnhance);
