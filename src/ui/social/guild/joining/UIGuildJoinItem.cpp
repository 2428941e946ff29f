/*
 * Names the row's three labels for the layout; it has no behaviour.
 */
#include "ui/social/guild/joining/UIGuildJoinItem.h"

#include "engine/scene/Description.h"

DESCRIBE(UIGuildJoinItem, Component, LBLevel, LBName, LBConectStatus);
