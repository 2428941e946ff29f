/*
 * Answers questions about castle sieges from the global records, which are read afresh on each
 * call; no siege state is kept here. A zone number picks a row of member pointers, the row picks a
 * guild's name in the siege record, and Holds and Attacks compare that name with the guild asked
 * about. The checks on sides, entry and other players rest on these two. Overloads without a zone
 * pass on the current one. The costume checks at the end read the current character's record and
 * ask whether its guild holds a castle.
 */
#include "rules/CastleSiege.h"

#include "core/GUILD_EXTENSIONS.h"
#include "core/S01_GLOBAL_OBJECT.h"
#include "core/VDStringTable.h"
#include "data/ZONE_DATA.h"
#include "records/G_AVATAR_INFO.h"
#include "records/G_CASTLE_INFO.h"
#include "records/G_GUILD_INFO.h"
#include "records/G_OBJECT_FOR_AVATAR.h"
#include "rules/AVATAR_EXTENSIONS.h"
#include "rules/CurrentCharacter.h"
#include "rules/GuildMembers.h"
#include "rules/GuildRoles.h"
#include "rules/InventorySearch.h"
#include "rules/Times.h"
#include "rules/TribeZones.h"

#include <algorithm>

using namespace engine;
using namespace UtilitySetting;

namespace {

/// Who a castle is about.
struct Guilds {
    // Pointers to members rather than names, so the table can be constant while each lookup reads
    // what the record holds at that moment.
    std::string G_CASTLE_INFO::*master;
    std::string G_CASTLE_INFO::*attacker;
};
// The rows follow the zones: the first is FirstCastle, 65, the last is LastCastle, 68. GuildsAt
// indexes by that difference, so a new castle needs its row here as well as a wider range.
constexpr Guilds GuildsOfCastles[] = {
    {&G_CASTLE_INFO::mCastle_1_Master_GuildName, &G_CASTLE_INFO::mCastle_1_Attack_GuildName},
    {&G_CASTLE_INFO::mCastle_2_Master_GuildName, &G_CASTLE_INFO::mCastle_2_Attack_GuildName},
    {&G_CASTLE_INFO::mCastle_3_Master_GuildName, &G_CASTLE_INFO::mCastle_3_Attack_GuildName},
    {&G_CASTLE_INFO::mCastle_4_Master_GuildName, &G_CASTLE_INFO::mCastle_4_Attack_GuildName},
};

// CastleAt does the range check that keeps the index inside the table: zone 67 gives row 2, while
// 64 and 69 give null.
const Guilds* GuildsAt(int32_t zone) {
    return CastleAt(zone) ? &GuildsOfCastles[zone - FirstCastle] : nullptr;
}

/// Nobody's where there is no castle.
const std::string& GuildOf(int32_t zone, std::string G_CASTLE_INFO::*Guilds::*role) {
    // Static because the function returns a reference, which must outlive the call.
    static const std::string nobody;
    const Guilds* castle = GuildsAt(zone);
    // Two steps: castle->*role picks the master or attacker column of the row, and Sieges().* then
    // reads that field of the record.
    return castle ? Sieges().*(castle->*role) : nobody;
}

/// A guild without a name is nobody's.
bool Holds(int32_t zone, const std::string& guild) {
    // Without the test for an empty name, a player without a guild would count as holder of every
    // castle that nobody holds, since both names are empty.
    return !guild.empty() && HolderOfCastle(zone) == guild;
}

// Needs the same guard as Holds, for a castle that has no attacker.
bool Attacks(int32_t zone, const std::string& guild) {
    return !guild.empty() && AttackerOfCastle(zone) == guild;
}

} // namespace

const G_CASTLE_INFO& UtilitySetting::Sieges() {
    return Global().mG_CASTLE_INFO;
}

bool UtilitySetting::Check_SiegeZone() {
    return Global().mZONE_DATA.mZoneType == E_ZONT_TYPE::Siege_Warfare;
}

int32_t UtilitySetting::Get_SiegeWarState() {
    return Sieges().mCastleWarState;
}

// True for the war, 7, and for state 8, which SiegeState has no name for. Check_SiegeAttackEnter
// differs: it takes 6 and 7 but not 8.
bool UtilitySetting::Check_StartSiegeCastle() {
    return Get_SiegeWarState() == SiegeWar || Get_SiegeWarState() == 8;
}

bool UtilitySetting::Check_SiegeAttackEnter() {
    return Get_SiegeWarState() == SiegeEntry || Get_SiegeWarState() == SiegeWar;
}

bool UtilitySetting::Check_SiegeAttack() {
    return Check_SiegeZone() && Check_SiegeAttackEnter();
}

// The height is ignored. The bounds themselves are outside: x = 50 or z = 126 gives false. There
// is no upper limit for z.
bool UtilitySetting::Check_InSiegeCastle(float x, float, float z) {
    return Check_SiegeZone() && z > 126 && x > -50 && x < 50;
}

bool UtilitySetting::Check_SiegePrisonNPC(int32_t npcIndex) {
    return (npcIndex >= 454 && npcIndex <= 456) || npcIndex == 477;
}

const std::string& UtilitySetting::HolderOfCastle(int32_t zoneNumber) {
    return GuildOf(zoneNumber, &Guilds::master);
}

const std::string& UtilitySetting::AttackerOfCastle(int32_t zoneNumber) {
    return GuildOf(zoneNumber, &Guilds::attacker);
}

// CastleAt has to be asked first, because HolderOfCastle gives an empty name for a zone without a
// castle too.
bool UtilitySetting::Check_SiegeDefenseEmpty(int32_t zoneNumber) {
    return CastleAt(zoneNumber) && HolderOfCastle(zoneNumber).empty();
}

bool UtilitySetting::Check_SiegeMasterGuild(int32_t zoneNumber) {
    return Holds(zoneNumber, OwnGuild().mGuildName);
}

bool UtilitySetting::Check_SiegeMasterGuild(int32_t zoneNumber, const std::string& guildName) {
    return Holds(zoneNumber, guildName);
}

bool UtilitySetting::Check_SiegeAttackGuild(int32_t zoneNumber) {
    return Attacks(zoneNumber, OwnGuild().mGuildName);
}

bool UtilitySetting::Check_SiegeAttackGuild(int32_t zoneNumber, const std::string& guildName) {
    return Attacks(zoneNumber, guildName);
}

// An own guild without a name ends it at once, even if an ally's name is still in the record. An
// empty ally's name does no harm, as Holds refuses it.
bool UtilitySetting::Check_SiegeDefenseRelatedGuild(int32_t zoneNumber) {
    const G_GUILD_INFO& own = OwnGuild();
    return !own.mGuildName.empty() && (Holds(zoneNumber, own.mAllianceName[0]) || Holds(zoneNumber, own.mGuildName));
}

// A castle that nobody holds has no attacking side here, even if the record names an attacker.
// Check_SiegeAttackGuild does not ask for a holder, so the two can differ for the same zone.
bool UtilitySetting::Check_SiegeAttackRelatedGuild(int32_t zoneNumber) {
    const G_GUILD_INFO& own = OwnGuild();
    return !own.mGuildName.empty() && !Check_SiegeDefenseEmpty(zoneNumber) &&
           (Attacks(zoneNumber, own.mAllianceName[0]) || Attacks(zoneNumber, own.mGuildName));
}

// The guild compared is the one in the character's record, but the own guild's record must have a
// name as well. An ally's castle does not count, unlike in Check_SiegeDefenseRelatedGuild.
bool UtilitySetting::Check_SiegeDefenseMaster(int32_t zoneNumber) {
    return Check_IsGuildMaster() && !OwnGuild().mGuildName.empty() &&
           Holds(zoneNumber, GET_CURRENT_AVATAR().mGuildName);
}

bool UtilitySetting::Check_SiegeAttackMaster(int32_t zoneNumber) {
    return Check_IsGuildMaster() && !OwnGuild().mGuildName.empty() &&
           Attacks(zoneNumber, GET_CURRENT_AVATAR().mGuildName);
}

bool UtilitySetting::Check_SiegeDefenseEmpty() {
    return Check_SiegeDefenseEmpty(Global().mZONE_NUMBER);
}

bool UtilitySetting::Check_SiegeMasterGuild() {
    return Check_SiegeMasterGuild(Global().mZONE_NUMBER);
}

bool UtilitySetting::Check_SiegeMasterGuild(const std::string& guildName) {
    return Check_SiegeMasterGuild(Global().mZONE_NUMBER, guildName);
}

bool UtilitySetting::Check_SiegeAttackGuild() {
    return Check_SiegeAttackGuild(Global().mZONE_NUMBER);
}

bool UtilitySetting::Check_SiegeAttackGuild(const std::string& guildName) {
    return Check_SiegeAttackGuild(Global().mZONE_NUMBER, guildName);
}

bool UtilitySetting::Check_SiegeDefenseRelatedGuild() {
    return Check_SiegeDefenseRelatedGuild(Global().mZONE_NUMBER);
}

bool UtilitySetting::Check_SiegeAttackRelatedGuild() {
    return Check_SiegeAttackRelatedGuild(Global().mZONE_NUMBER);
}

bool UtilitySetting::Check_SiegeDefenseMaster() {
    return Check_SiegeDefenseMaster(Global().mZONE_NUMBER);
}

bool UtilitySetting::Check_SiegeAttackMaster() {
    return Check_SiegeAttackMaster(Global().mZONE_NUMBER);
}

// The first reason that applies wins. The level comes first, so even a defender is refused with
// 10192 if he fails it. Defenders then pass whatever isWar says; attackers pass when it is set and
// otherwise get 10670, and those on neither side get 10669.
int32_t UtilitySetting::GetCastleRefusal(int32_t zoneNumber, bool isWar) {
    constexpr int32_t lowestLevel = 124;
    const bool attacks = Check_SiegeAttackRelatedGuild(zoneNumber);
    if (!AVATAR_EXTENSIONS::Check_LevelLimit(GET_CURRENT_AVATAR(), lowestLevel))
        return 10192_text;
    if (Check_SiegeDefenseRelatedGuild(zoneNumber) || (attacks && isWar))
        return 0;
    return attacks ? 10670_text : 10669_text;
}

// Counts castles of the own guild alone, not its ally's. The empty name has to be ruled out here
// because the record is read directly, without Holds.
bool UtilitySetting::HoldsAnyCastle() {
    return std::ranges::any_of(GuildsOfCastles, [](const Guilds& castle) {
        return !OwnGuild().mGuildName.empty() && Sieges().*castle.master == OwnGuild().mGuildName;
    });
}

// Asks Attacks directly instead of Check_SiegeAttackRelatedGuild, so attacking a castle that
// nobody holds counts here too.
bool UtilitySetting::SiegeGuildIsMyGuild() {
    const G_GUILD_INFO& own = OwnGuild();
    if (own.mGuildName.empty())
        return false;
    for (int32_t zone = FirstCastle; zone <= LastCastle; ++zone)
        if (Check_SiegeDefenseRelatedGuild(zone) || Attacks(zone, own.mGuildName) ||
            Attacks(zone, own.mAllianceName[0]))
            return true;
    return false;
}

int32_t UtilitySetting::Get_OtherAvatarSiegeRelated(const G_OBJECT_FOR_AVATAR& avatar) {
    return Get_OtherAvatarSiegeRelated(avatar, Global().mZONE_NUMBER);
}

// The side is worked out relative to the own one: an ally shares it, anyone else is on the other.
// Hence the comparison of two truths: if the own side defends and he is an ally, or it does not
// defend and he is none, he is a defender. For an attacking player, a stranger thus gets 1 to 3
// and an ally 4 to 6. Leading is tested before the guild's name, so the master of a helping guild
// gets 1 or 4 too.
int32_t UtilitySetting::Get_OtherAvatarSiegeRelated(const G_OBJECT_FOR_AVATAR& avatar, int32_t zoneNumber) {
    const bool leads = avatar.mGuildMemberRole == GuildMaster;
    const bool friendly = GUILD_EXTENSIONS::Check_IsAlliance(OwnGuild(), avatar.mGuildName);
    if (Check_SiegeDefenseRelatedGuild(zoneNumber) == friendly)
        return leads ? 1 : Holds(zoneNumber, avatar.mGuildName) ? 2 : 3;
    return leads ? 4 : Attacks(zoneNumber, avatar.mGuildName) ? 5 : 6;
}

// Any number outside 1 to 3, 0 included, gets the red background.
const char* UtilitySetting::Get_SiegeHUD_BG(int32_t role) {
    return role >= 1 && role <= 3 ? "UI_ICON_SIEGE_AMBLEM_BLUE" : "UI_ICON_SIEGE_AMBLEM_RED";
}

// Leaders of both sides share the crown; the background tells them apart. Whatever is not 1 to 4
// gets the last icon.
const char* UtilitySetting::Get_SiegeHUD_Icon(int32_t role) {
    if (role == 1 || role == 4)
        return "UI_ICON_G_CROWN";
    return role == 2 || role == 3 ? "UI_ICON_SIEGE_ALLIANCE_02" : "UI_ICON_SIEGE_ALLIANCE_01";
}

bool UtilitySetting::Check_EnterGuildOver7Day() {
    const G_AVATAR_INFO& own = GET_CURRENT_AVATAR();
    return own.mGuildMemberRole != 0 && Get_PastTime(own.mGuildEnterTime) >= TimeSpan::Seconds(7 * 3600);
}

// Outside the war any guild with a name will do. During it, neither guild may hold or attack a
// castle; allies are not looked at. The first castle that involves either one decides the message:
// if the own guild holds 65 and the other attacks 66, the loop ends at 65 with 12180. If both are
// involved in the same castle, 12179 wins.
bool UtilitySetting::Check_CanAcceptAllienceGuildInSiege(const std::string& guildName) {
    if (guildName.empty())
        return false;
    if (Get_SiegeWarState() != SiegeWar)
        return true;
    for (int32_t zone = FirstCastle; zone <= LastCastle; ++zone) {
        const bool theirs = Holds(zone, guildName) || Attacks(zone, guildName);
        if (theirs || Check_SiegeMasterGuild(zone) || Check_SiegeAttackGuild(zone)) {
            Global().SHOW_MESSAGE_1(theirs ? 12179 : 12180);
            return false;
        }
    }
    return true;
}

// Tribes 1 to 3 give 1544 to 1546, the range that Is_SiegeCostumeItemIndex accepts; tribe 2 gives
// 1545.
int32_t UtilitySetting::Get_SiegeCostumeItemIndex() {
    const int32_t tribe = GetMyTribe();
    return tribe >= 1 && tribe <= 3 ? 1543 + tribe : -1;
}

int32_t UtilitySetting::Get_SiegeModelIndex() {
    return Check_IsGuildMaster() ? 6 : 7;
}

bool UtilitySetting::IsHaveSiegeCostume() {
    return Check_HaveItemInInventory(Get_SiegeCostumeItemIndex());
}

bool UtilitySetting::IsBlockClothes(const G_AVATAR_INFO& avatarInfo) {
    return IsHaveSiegeCostume() || avatarInfo.mCastleCostumeState != 0;
}

int32_t UtilitySetting::Get_SiegeCostumeState() {
    return GET_CURRENT_AVATAR().mCastleCostumeState;
}

// Exactly 1 counts as worn, whereas IsBlockClothes reacts to any state but 0.
bool UtilitySetting::Check_EquipedSiegeCostume() {
    return Get_SiegeCostumeState() == 1;
}

int32_t UtilitySetting::Get_CastleCostumeViewState() {
    return GET_CURRENT_AVATAR().mCastleCostumeViewState;
}

// Here 0 means active, so a record that was never filled counts as active too.
bool UtilitySetting::Check_IsActiveSiegeCostume() {
    return Get_CastleCostumeViewState() == 0;
}

// Membership is tested first, so a player without a guild gets 100645 and a member whose guild
// holds no castle 100646. With isShowMessage false it is a silent check.
bool UtilitySetting::Check_EquipingSiegeCostume(bool isShowMessage) {
    const bool member = GET_CURRENT_AVATAR().mGuildMemberRole != 0;
    if (member && HoldsAnyCastle())
        return true;
    if (isShowMessage)
        Global().SHOW_MESSAGE_1(member ? 100646 : 100645);
    return false;
}
