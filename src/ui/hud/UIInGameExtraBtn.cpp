/*
 * Declares two button fields to the engine and adds no behaviour.
 */
#include "ui/hud/UIInGameExtraBtn.h"

#include "engine/scene/Description.h"

DESCRIBE(UIInGameExtraBtn, Component, AutoBtn, RestoreBtn);
