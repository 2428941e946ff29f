/*
 * Registers a component that has no members of its own.
 */
#include "ui/character/stats/UIEquipmentEnhance.h"

#include "engine/scene/Description.h"

REGISTER_COMPONENT(UIEquipmentEnhance);
