#pragma once

#include "engine/base/Fixed.h"

#include <cstdint>
#include <span>
#include <string>

struct QUEST_DATA;

/// What quests ask for and give. The server decides; this is what the client can tell beforehand.
namespace UtilitySetting {

/// How far a mission of the day or a declared quest has come: the second number that the character keeps of it.
namespace QuestStage {
enum Stage : int32_t { Open, Begun, Done };
}

enum class QuestType : int32_t { Defeat = 1, Seize, Bring, Fetch, DefeatLeader, Exchange, Visit };

/// The quest at a step of the current character's story; an empty one, which nobody may take, where there is none.
const QUEST_DATA& QuestAtStep(int32_t step);
bool IsLastQuestComplete(int32_t reQuestLevel); // and the character is above this level
/// Whether the current character could hand in a quest that is of this type.
bool IsQuestFulfilled(const QUEST_DATA& quest, int32_t type);
/// What is still to be done, in a few words.
std::string QuestProgressText(const QUEST_DATA& quest, int32_t type);

/// What a line of text calls a person, whose trade and name the table parts by a dash.
std::string NameInText(int32_t npc);
/// What he says to the current character when he can do nothing for it: that a quest of his still waits, or else a
/// sentence of his own. Things that stand among people say nothing.
std::string WordsOf(int32_t npc);

/// How many lines are said.
int32_t CountLines(const engine::Fixed<std::string, 15>& speech);
bool IsDailyMissionCleared();
/// Where the mission of the day is done; 0 when its table doesn't say.
int32_t DailyMissionZone();
bool IsDeclaredQuestOffered(); // leaving the tribe takes a quest on this server
bool IsDeclaredQuestCleared();

/// Whether the bag takes so many of each item. Those that fit on a stack need no room.
bool HasRoomFor(std::span<const int32_t> items, int32_t amount = 1);
/// The same for rewards of missions: five times type, item and amount. The item is 0 for money and experience.
bool HasRoomForRewards(const engine::Fixed<int32_t, 15>& rewards);

} // namespace UtilitySetting
