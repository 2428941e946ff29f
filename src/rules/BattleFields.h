#pragma once

#include <cstdint>
#include <string>

enum class E_BATTLE_FIELD_STATE : int32_t;

/// Battle fields.
namespace UtilitySetting {

bool IsBattleFieldZone();
bool IsBattleFieldPartyMode();
bool IsOpenBattleField();
bool SuitsBattleField(int32_t level);
bool EntryBattleFieldMinLevel(); // the current character's
bool IsActiveBattleFieldEntorButton();
E_BATTLE_FIELD_STATE GetBattleFieldState();
void MoveZoneBattleField();
int32_t BattleFieldWinnerPoint(const std::string& userName);
std::string BattleFieldName(); // of the kind that is fought next
/// Announces that entry ends in so many minutes.
void BattleFieldRemainBroadcastMessage(int32_t mintTime);
inline bool IsServerIntegrationField(int32_t zoneIndex) {
    return zoneIndex >= 191 && zoneIndex <= 193;
}
/// On battle fields everybody counts as one of the second tribe.
int32_t TribeOnField(int32_t tribe);
/// Whether the chosen server lacks what merged servers do not have.
bool Check_ServerIntegration_ContentUnavailable();

} // namespace UtilitySetting
