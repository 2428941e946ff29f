/*
 * Names the GuildSymbol sprite of UIGuildSymbolItem for the scene's description.
 */
#include "ui/social/guild/UIGuildSymbolItem.h"

#include "engine/scene/Description.h"

DESCRIBE(UIGuildSymbolItem, Component, GuildSymbol);
