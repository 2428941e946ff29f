#pragma once

#include <cstdint>
#include <span>

class EnemyActor;

/// Where characters and monsters stand in a siege, and what can be done there.
namespace UtilitySetting {

bool Check_ShowHP(const EnemyActor& actor); // sieges hide how much life monsters have left
bool Check_InPrison();
/// Whether the own character stands within these bounds: from x, from z, to x, to z.
bool Check_SiegeInRange(std::span<const float> points);
bool Check_SiegeSummonCatapult();
bool Check_SiegeSummonRam();

bool Check_SiegeCanFix(); // something of the castle is damaged or missing
/// Whether an item that summons for a siege may be used now. Tells the player why not.
bool CheckCanUseInventoryItem(int32_t itemIndex);

} // namespace UtilitySetting
