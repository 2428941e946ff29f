#pragma once

#include <cstdint>
#include <string>

struct G_AVATAR_INFO;
struct G_OBJECT_FOR_AVATAR;

/// Texts of times, which costume shows, other small rules.
namespace UtilitySetting {

// Seconds as texts

std::string Get_RemainTimeString(int32_t time);   // hours and minutes
std::string Get_RemainTimeStringD2(int32_t time); // 01:02:03
std::string Get_RemainTimeStringDHMS(int32_t time);
std::string GetPercentStat(int32_t value); // tenths of a percent
/// The text that stands at prices in real money.
int32_t GetCostType();

bool CHECK_CURRENT_IS_LEADER_AVATAR();
/// Whether that is the vagabonds' tribe, and the current character none of them.
bool CanViewVegabond(int32_t tribe);
int32_t GetMaxGuildStep();
/// Whether the chosen server lacks what merged servers do not have.
bool Check_ServerIntegration_ContentUnavailable();

// Some costumes leave no room for a hat.
bool Check_MustRemoveHatCostume(int32_t costumeIndex);
bool Check_MustRemoveHatCostume(const G_AVATAR_INFO& avatar, bool skipCastleCheck);
bool Check_MustRemoveHatCostume(const G_OBJECT_FOR_AVATAR& avatar, bool skipCastleCheck);
bool Check_RemoveDeco1(int32_t costumeItemIndex);

/// The layers that stop the own character: where vagabonds live, other tribes' gates too.
int32_t GetMoveOrJumpLayer();
/// The zone's music.
void SetBGM(bool isActive);
/// Never 100 for a pet that is not fully grown.
float GetPetExpPer(int32_t tItemIndex, int32_t tPetExperience);

} // namespace UtilitySetting
