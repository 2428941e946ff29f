#pragma once

#include "engine/base/Json.h"

struct G_AVATAR_INFO;
struct G_GUILD_INFO;
struct G_PARTY_INFO;

/// What one side knows of the player, for scripts that compare both: each record as a list of its fields in their
/// order, those that never travel included.
engine::Json TellHoldings(const G_AVATAR_INFO& avatar, const G_PARTY_INFO& party, const G_GUILD_INFO& guild);
