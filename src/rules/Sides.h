#pragma once

#include <cstdint>
#include <string>

struct G_OBJECT_FOR_AVATAR;

/// Who stands on whose side, and where players fight each other.
namespace UtilitySetting {

constexpr int32_t PeaceChannel = 6;

/// Whether their tribes are enemies. Vagabonds stand together against all tribes.
bool AreOpposed(const G_OBJECT_FOR_AVATAR& one, const G_OBJECT_FOR_AVATAR& other);
/// Whether the own guild is at war with this one.
bool IsAtWarWithGuild(const std::string& guildName);
/// Whether the current character has a part in the battles of its level: vagabonds of normal servers have none in those
/// of the tribes.
bool FightsInLevelBattles();
/// Whether the tribes' battle for which the current zone is made runs.
bool IsTribeBattleRunning();
/// The same of the battle for the dragon's plain.
bool IsOccupationBattleRunning();
bool IsDragonPlainContested(); // by that battle, wherever the character is
/// The peace channel, and dungeons that cost something.
bool IsPeacefulPlace();

} // namespace UtilitySetting
