#pragma once

#include "rules/GuildMembers.h"

#include <cstdint>
#include <string>

namespace testworld {

struct Founding;
struct Topic;
struct Zone;

/// The guilds of the world, and the player's among them. Their lists are in order of their points.
extern const Topic Guilding;

/// What has become of a guild, for whoever is concerned. Changes that concern the members alone have several numbers;
/// the client takes over all of them alike.
enum class GuildNews : int32_t {
    Joins = 1,
    Found = 2,
    Changed = 3,
    Applies = 4,
    TakesBack = 6,
    Admitted = 8,
    Leaves = 12,
    Expelled = 14,
    DeclaresWar = 16,
    WithdrawsWar = 18,
    IsDeclaredWar = 19,
    AcceptsWar = 20,
    Surrenders = 22,
    EnemySurrenders = 23,
    Promoted = 24,
    CallNamed = 27,
    Marked = 44
};

/// The guild as it is now. The number, its own, decides who its members are.
G_GUILD_INFO Make(const Founding& founding, int32_t number);

/// Makes room for the player's name: whoever else has it in the guild is called otherwise from now on.
void GiveWay(const Zone& zone, G_GUILD_INFO& guild);
bool IsFull(const G_GUILD_INFO& guild);

/// Guilds are there for whoever comes: they are of his tribe, and the one that he has brought along is among them.
void FillGuilds(Zone& zone);
/// When its members were here last.
void NoteVisits(const Zone& zone, G_GUILD_INFO& guild);
/// Null for none, or for one that has ended.
G_GUILD_INFO* FindGuild(Zone& zone, const std::string& name);
G_GUILD_INFO* OwnGuild(Zone& zone);
/// His place among the members; -1 when he is none.
int32_t RowOf(const G_GUILD_INFO& guild, const std::string& member);
/// Whether the player may do that for his guild; the master may do everything. Nobody may without a guild.
bool May(Zone& zone, const G_GUILD_INFO* guild, UtilitySetting::GuildPower power);

void TellGuild(Zone& zone, const G_GUILD_INFO& guild, GuildNews news, int32_t row = 0);
/// Its points, tickets and money.
void TellWhatItOwns(Zone& zone, const G_GUILD_INFO& guild);
/// Something about his guild that has no words of its own: another member says it, in a line for every language.
void LetMemberTell(Zone& zone, const G_GUILD_INFO& own, const std::string& line);
/// What the player bears of his guild changes with it.
void SetOwnGuild(Zone& zone, const G_GUILD_INFO& guild, GuildNews news);

} // namespace testworld
