#pragma once

#include "data/S03_DATA_OBJECT.h"

/// What a character fights with, computed from its own record or from a changed copy.
namespace CombatValues {

using Formula = int32_t (S03_DATA_OBJECT::*)(const G_AVATAR_INFO&, const G_OBJECT_FOR_AVATAR&) const;

/// The own player in the world, whose buffs count; an empty record where there is none.
const G_OBJECT_FOR_AVATAR& OwnInWorld();
int32_t Of(const G_AVATAR_INFO& character, Formula formula);

} // namespace CombatValues
