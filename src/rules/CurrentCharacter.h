#pragma once

#include <cstdint>
#include <string>

struct G_AVATAR_INFO;

/// The current character, character slots, how levels are shown. Raw levels run on through several tiers; players see
/// the tier's name and a level that starts anew in each.
namespace UtilitySetting {

inline int32_t CURR_AVATAR_INDEX = 0; // the played character among the account's

/// The played character's record itself. A copy keeps its numbers and texts as they are now, but its arrays
/// stay the live ones.
const G_AVATAR_INFO& GET_CURRENT_AVATAR();
/// Plays the character in this slot, counted from 1, and remembers it for the account.
void SetCurrAvatarSlot(int32_t slotNumber);
/// The slot that the account played last; 1 at first.
int32_t GetSavedAvatarSlot();
int32_t GetCharLv(int32_t currSelectSlotIndex);
int32_t GetObjectLv(int32_t lv);
std::string GetAvatarLevelDesc(int32_t lv);
/// The part of the way to the next level, 0 to 1.
float GetCurrLevelUpExperiencePercent();
/// Which of the tribes' level battles the current character may join; -1 for none.
int32_t Get_LevelCombatIndex();
bool IsLevelBattleOpen(); // that one, for the few minutes in which players may enter
/// Why connecting failed: what GetLocateInfo_2 or Connect_2 gave, as a text.
std::string SetNetworkErrorMessage(int32_t resultIndex);
bool CHECK_CURRENT_IS_LEADER_AVATAR(); // in the event of level achievements

} // namespace UtilitySetting
