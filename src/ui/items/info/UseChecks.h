#pragma once

#include <cstdint>

struct PACKAGE_DATA;

// Whether the own character may use a thing of its bag now. Each tells the player the first reason why not.

/// Its level and tribe, what it has learned and drunk, and where it stands.
bool MayTouch(int32_t itemIndex);
/// What the thing itself asks for: room in the bag, a castle, a state of the world.
bool MayUse(int32_t itemIndex);
/// Leads to another place at once.
bool IsEscape(int32_t itemIndex);

/// Whether the bag has room for all that a package holds.
bool PossibleToUsePackageItem(const PACKAGE_DATA& packageData);
bool IsUseGuildMemberSummonItem();
