#pragma once

#include <cstdint>
#include <string>

// Where the own character finds monsters that suit it.

/// Whom it had better hunt in this zone: the strongest kind that is no stronger than it is; 0 while none has been seen.
/// Who has felled all of them waits for the next ones.
int32_t FittingKind();
/// Whether what it has just felled is far weaker than it is, and stronger ones suit it.
bool HasOutgrownItsPrey();
/// Names the place with monsters of its level; empty when the tables know none.
std::string WhereToHunt();
