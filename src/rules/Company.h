#pragma once

#include "core/VDStringTable.h"

struct G_OBJECT_FOR_AVATAR;

/// Whom players may ask for what, and which guilds they may join. The reasons against it are texts; 0 stands for none.
namespace UtilitySetting {

/// What they ask each other for, as the server numbers it. For a word they need no leave.
constexpr int32_t AskWord = 0, AskDuel = 1, AskTrade = 4, AskFriendship = 10, AskParty = 15;
/// Why the own character can't ask anybody now.
int32_t WhyNotAsk(const G_OBJECT_FOR_AVATAR& own, int32_t wish);
/// Why it can't ask this player.
int32_t WhyNotAsk(const G_OBJECT_FOR_AVATAR& own, const G_OBJECT_FOR_AVATAR& other, int32_t wish);

constexpr int32_t HasGuildAlready = 11114_text;
/// Why the current character can neither ask a guild for a place nor take that back.
int32_t WhyNotJoin(const std::string& guild, int32_t tribe, bool isFull);
/// Why it can't found a guild. The text takes the level that one needs for it.
int32_t WhyNotFoundGuild();
/// Whether a guild's master can call his people to that zone. Tells the player when his level is too low for it.
bool MayFollowMasterTo(int32_t zone);
/// Whether the guild has ended an alliance too recently for a new one. Tells the player so.
bool IsTooSoonForAlliance();

} // namespace UtilitySetting
