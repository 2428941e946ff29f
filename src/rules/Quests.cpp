/*
 * Compares the current character's progress and bag with the quest tables, to tell what a quest
 * still wants, whether it could be handed in and whether its rewards fit. IsQuestFulfilled and
 * QuestProgressText both switch over the quest type, and each type reads the two numbers of
 * mSolution in its own way, so a new type needs a case in both. Story quests, daily missions and
 * declared quests keep their progress in separate arrays of the avatar, with the step or mission
 * at 0 and the count at 4. Nothing is changed here.
 */
#include "rules/Quests.h"

#include "core/VDStringTable.h"
#include "data/DAILY_MISSION_DATA.h"
#include "data/QUEST_DATA.h"
#include "data/S03_DATA_OBJECT.h"
#include "data/ZONE_DATA.h"
#include "engine/base/Text.h"
#include "records/G_AVATAR_INFO.h"
#include "rules/CurrentCharacter.h"
#include "rules/InventorySearch.h"

#include <algorithm>
#include <vector>

namespace {

using enum UtilitySetting::QuestType;

// An item of 0 or less means that the table names none, which counts as not held.
bool Holds(int32_t item) {
    return item > 0 && UtilitySetting::Check_HaveItem(item);
}

/// Whatever it is. The server looks more closely.
bool HoldsOtherThan(int32_t item) {
    // Empty slots have index 0 and are passed over. A bag with nothing but the given item fails; a
    // single other item is enough.
    return std::ranges::any_of(UtilitySetting::GET_CURRENT_AVATAR().mInventoryInfo,
                               [&](const ITEM_FACTOR& slot) { return slot.mIndex > 0 && slot.mIndex != item; });
}

int32_t Count() {
    return UtilitySetting::GET_CURRENT_AVATAR().mQuestInfo[4];
}

bool IsCleared(const Table<DAILY_MISSION_DATA>& missions, const engine::Array<int32_t>& progress) {
    // A count beyond the goal clears the mission too.
    return progress[4] >= missions.Get(progress[0]).mSolution[1];
}

} // namespace

const QUEST_DATA& UtilitySetting::QuestAtStep(int32_t step) {
    // The index depends on the stored tribe as well as on the step, so the same step gives each
    // tribe its own quest.
    return Data().mQUEST_INFO.Get(Data().GET_INDEX_WITH_QUEST_DATA(GET_CURRENT_AVATAR().mTribe[0], step));
}

bool UtilitySetting::IsLastQuestComplete(int32_t reQuestLevel) {
    const G_AVATAR_INFO& own = GET_CURRENT_AVATAR();
    // The second number must be 0, because WordsOf takes anything else for a quest that still
    // waits. The level itself is not enough; it must be exceeded.
    return own.mQuestInfo[0] == 19 && own.mQuestInfo[1] == 0 && own.mLevel > reQuestLevel;
}

bool UtilitySetting::IsQuestFulfilled(const QUEST_DATA& quest, int32_t type) {
    const int32_t first = quest.mSolution[0], second = quest.mSolution[1];
    // A number that is no quest type matches no case and ends at false.
    switch (QuestType(type)) {
    case Defeat:
    case DefeatLeader:
        return Count() == second;
    case Seize:
        return Holds(second);
    case Bring:
        return HoldsOtherThan(first);
    case Fetch:
        return Holds(first);
    case Exchange:
        return HoldsOtherThan(first) && Holds(second);
    case Visit:
        return true;
    }
    return false;
}

std::string UtilitySetting::QuestProgressText(const QUEST_DATA& quest, int32_t type) {
    const int32_t first = quest.mSolution[0], second = quest.mSolution[1];
    const auto monster = [&] { return Data().GetMonsterName(first); };
    const auto item = [](int32_t number) { return Data().GET_NAME_WITH_ITEM_DATA(number); };
    switch (QuestType(type)) {
    case Defeat:
        return monster() + "\n" + VDStringTable::Get(11086, second) + VDStringTable::Get(11087, Count(), second);
    case Seize:
        // The third text gets 1 when the item is held and 0 when not, never the amount in the bag.
        return VDStringTable::Get(11088, monster()) + VDStringTable::Get(11089, item(second)) +
               VDStringTable::Get(11090, int32_t(Holds(second)));
    case Bring:
        return VDStringTable::Get(11091, item(first));
    case Fetch:
        return VDStringTable::Get(11092, item(first));
    case DefeatLeader:
        return VDStringTable::Get(11093, monster());
    case Exchange:
        return VDStringTable::Get(11094, item(first)) + VDStringTable::Get(11095, item(second));
    case Visit:
        return VDStringTable::Get(11096, NameInText(quest.mEndNPCNumber));
    }
    return {};
}

std::string UtilitySetting::NameInText(int32_t npc) {
    return engine::Replace(Data().GET_NAME_WITH_NPC_DATA(npc), "-", " ");
}

std::string UtilitySetting::WordsOf(int32_t npc) {
    const engine::Array<int32_t>& progress = GET_CURRENT_AVATAR().mQuestInfo;
    const QUEST_DATA& quest = QuestAtStep(progress[0]);
    // A running quest waits at the person who gave it and at the one who ends it; for all others
    // it doesn't matter.
    const bool waits = progress[1] != 0 && (npc == quest.mStartNPCNumber || npc == quest.mEndNPCNumber);
    // The chat entry holds the number of a text. Without a usable number it becomes 0, and the
    // person says nothing.
    const int32_t own = engine::ParseInt(Data().GET_CHAT_INFO_WITH_NPC_DATA(npc, 1, 1), 0);
    return waits ? VDStringTable::Get(990207) : own != 0 ? VDStringTable::Get(own) : "";
}

int32_t UtilitySetting::CountLines(const QUEST_DATA::Speech& speech) {
    // Empty lines are skipped wherever they stand, so a gap doesn't end the count.
    return int32_t(std::ranges::count_if(speech, [](const std::string& line) { return !line.empty(); }));
}

bool UtilitySetting::IsDailyMissionCleared() {
    return IsCleared(Data().mDAILY_MISSION_INFO, GET_CURRENT_AVATAR().mDayQuestInfo);
}

int32_t UtilitySetting::DailyMissionZone() {
    const int32_t zone = Data().mDAILY_MISSION_INFO.Get(GET_CURRENT_AVATAR().mDayQuestInfo[0]).mSolution[2];
    // A zone that the zone table lacks becomes 0, so callers get either 0 or a zone that they can
    // look up.
    return Data().mZONE_INFO.Has(zone) ? zone : 0;
}

bool UtilitySetting::IsDeclaredQuestOffered() {
    constexpr int32_t DeclaredQuest = 415;
    return Data().GET_CONTENTS_ACTIVE_DATA(DeclaredQuest);
}

bool UtilitySetting::IsDeclaredQuestCleared() {
    return IsCleared(Data().mDECLARE_QUEST_INFO, GET_CURRENT_AVATAR().mDeclareQuestInfo);
}

bool UtilitySetting::HasRoomFor(std::span<const int32_t> items, int32_t amount) {
    const auto needsSlot = [&](int32_t item) {
        // The slot found is either empty or holds a stack to add to, and only the empty one costs
        // room. No slot at all, -1, must be caught before it is used as an index. With three items
        // of which one fits on a stack, two empty slots are asked for.
        const int32_t slot = Get_InventoryEmptySlotIndex(item, amount);
        return slot == -1 || GET_CURRENT_AVATAR().mInventoryInfo[slot].mIndex == 0;
    };
    return CheckEmptyInventorySlot(int32_t(std::ranges::count_if(items, needsSlot)));
}

bool UtilitySetting::HasRoomForRewards(const engine::Fixed<int32_t, 15>& rewards) {
    std::vector<int32_t> items;
    // Items stand at 1, 4, 7, 10 and 13, each between its type and its amount. Those of 0 take no
    // slot and are left out.
    for (int32_t item = 1; item < 15; item += 3)
        if (rewards[item] != 0)
            items.push_back(rewards[item]);
    return HasRoomFor(items);
}
