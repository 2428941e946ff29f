#pragma once

#include "engine/Engine.h"

struct G_GUILD_INFO;

/// Guilds' marks.
namespace UtilitySetting {

/// True when the guild's mark may be changed now. Tells the player why not.
bool IsNotChangeGuildIcon();
/// In its colour, on the emblem of the guild's tribe.
void ShowGuildMark(const Ref<Sprite>& mark, const Ref<Sprite>& emblem, const G_GUILD_INFO& guild);
void ShowGuildMark(const Ref<Sprite>& mark, const Ref<Sprite>& emblem, int32_t tribe, int32_t markSort,
                   int32_t markColor);

} // namespace UtilitySetting
