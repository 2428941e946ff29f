#pragma once

#include "engine/Engine.h"

#include <string>

struct G_AVATAR_INFO;

/// Tribes, guilds and maps.
namespace UtilitySetting {

const char* Get_TribeSpriteName(int32_t tribe);
const char* Get_TribeAmblemSpriteName(int32_t tribe);
const char* Get_TribeFlagSpriteName(int32_t tribe);
std::string Get_GuildIconSpriteName(int32_t markSort);
/// Three decimal digits each for red, green and blue.
Color Get_GuildColor(int32_t colorData);
int32_t Get_GuildMemberMaxAmount(int32_t grade);
std::string Get_GuildGradeName(int32_t grade);
/// The tribe that a zone belongs to; 5 for those that all share, 0 for none.
int32_t TribeByZoneNumber(int32_t zoneNum);
bool IsTribeMap(int32_t tribe, int32_t mapIndex);
/// The tribe whose high dungeon the zone is; -1 for none.
int32_t GetTribeDungeonPortalbyZoneNumber(int32_t nZoneNumber);
/// The tribe in whose land a character is at home: until the vagabonds' camp opens to one of them, his first tribe's.
int32_t HomeTribe(const G_AVATAR_INFO& character);
int32_t GetHomeTownZoneNumber(int32_t mTribe);
int32_t GetHomeTownZoneNumber(); // of the current character
std::string FindMapName(int32_t zoneNumber);
/// The zone's music.
void SetBGM(bool isActive);

} // namespace UtilitySetting
