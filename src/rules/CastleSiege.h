#pragma once

#include "rules/Castles.h"

#include <array>
#include <cstdint>
#include <string>

struct G_AVATAR_INFO;
struct G_CASTLE_INFO;
struct G_OBJECT_FOR_AVATAR;

/// The siege of a castle.
namespace UtilitySetting {

// Raids and castles

constexpr int32_t CASTLE_FIX_COST = 500;
constexpr int32_t SIEGE_COSTUME_APPEND_LIFT_VALUE = 500;
// Where catapults and rams may be summoned: from x, from z, to x, to z.
constexpr std::array<float, 4> siegeCatapultPos{-118, -205, 118, -124};
constexpr std::array<float, 4> siegeRamPos0{-30, -150, 30, -130};
constexpr std::array<float, 4> siegeRamPos1{-79, 11, -61, 27};
constexpr std::array<float, 4> siegeRamPos2{61, 11, 79, 27};

// State and place

enum SiegeState : int32_t {
    SiegeBidding = 1,
    SiegePreparation = 4, // who holds a castle calls guards
    SiegeEntry = 6,       // the attackers may come
    SiegeWar,             // they attack
};
const G_CASTLE_INFO& Sieges();
bool Check_SiegeZone();
int32_t Get_SiegeWarState();
bool Check_StartSiegeCastle();
bool Check_SiegeAttackEnter();
bool Check_SiegeAttack();
bool Check_InSiegeCastle(float x, float y, float z);
bool Check_SiegePrisonNPC(int32_t npcIndex);

// Who holds and who attacks the castle of a zone, by default of the current one. "Related" counts the own
// guild's first ally too.

const std::string& HolderOfCastle(int32_t zoneNumber); // a guild's name, empty for nobody
const std::string& AttackerOfCastle(int32_t zoneNumber);
bool Check_SiegeDefenseEmpty(int32_t zoneNumber); // nobody holds it
bool Check_SiegeMasterGuild(int32_t zoneNumber);
bool Check_SiegeMasterGuild(int32_t zoneNumber, const std::string& guildName);
bool Check_SiegeAttackGuild(int32_t zoneNumber);
bool Check_SiegeAttackGuild(int32_t zoneNumber, const std::string& guildName);
bool Check_SiegeDefenseRelatedGuild(int32_t zoneNumber);
bool Check_SiegeAttackRelatedGuild(int32_t zoneNumber);
bool Check_SiegeDefenseMaster(int32_t zoneNumber); // and the own character is the guild's master
bool Check_SiegeAttackMaster(int32_t zoneNumber);
bool Check_SiegeDefenseEmpty();
bool Check_SiegeMasterGuild();
bool Check_SiegeMasterGuild(const std::string& guildName);
bool Check_SiegeAttackGuild();
bool Check_SiegeAttackGuild(const std::string& guildName);
bool Check_SiegeDefenseRelatedGuild();
bool Check_SiegeAttackRelatedGuild();
bool Check_SiegeDefenseMaster();
bool Check_SiegeAttackMaster();
/// Why the current character may not go to a castle, as a text; 0 when he may. Attackers come once it is time for war.
int32_t GetCastleRefusal(int32_t zoneNumber, bool isWar);
bool HoldsAnyCastle(); // the own guild
/// Whether the own guild or its ally holds or attacks any castle.
bool SiegeGuildIsMyGuild();

/// Which side another player is on: 1 to 3 defend, 4 to 6 attack. The first of each leads a guild, the second
/// belongs to the guild that the castle is about, the third helps it.
int32_t Get_OtherAvatarSiegeRelated(const G_OBJECT_FOR_AVATAR& avatar);
int32_t Get_OtherAvatarSiegeRelated(const G_OBJECT_FOR_AVATAR& avatar, int32_t zoneNumber);
const char* Get_SiegeHUD_BG(int32_t role);
const char* Get_SiegeHUD_Icon(int32_t role);

/// Whether the own character has been in its guild long enough.
bool Check_EnterGuildOver7Day();
bool Check_CanAcceptAllienceGuildInSiege(const std::string& guildName);

// Siege costumes

inline bool Is_SiegeCostumeItemIndex(int32_t itemIndex) {
    return itemIndex >= 1544 && itemIndex <= 1546;
}
inline bool Is_OldSiegeCostumeItemIndex(int32_t itemIndex) {
    return itemIndex >= 1538 && itemIndex <= 1543;
}
int32_t Get_SiegeCostumeItemIndex(); // the current character's; -1 for none
int32_t Get_SiegeModelIndex();
inline bool IsCastleShopClothes(int32_t shopType) {
    return shopType >= 3 && shopType <= 8;
}
inline bool IsCastleShopClothesMaster(int32_t shopType, int32_t tribe) {
    return shopType == tribe * 2 + 1;
}
bool IsHaveSiegeCostume();
bool IsBlockClothes(const G_AVATAR_INFO& avatarInfo);
int32_t Get_SiegeCostumeState();
bool Check_EquipedSiegeCostume();
int32_t Get_CastleCostumeViewState();
bool Check_IsActiveSiegeCostume();
bool Check_EquipingSiegeCostume(bool isShowMessage);

} // namespace UtilitySetting
