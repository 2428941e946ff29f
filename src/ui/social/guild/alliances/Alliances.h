#pragma once

/// Whether the guild has ended an alliance too recently for a new one. Tells the player so.
bool IsTooSoonForAlliance();
