/*
 * Fills the quest, daily mission and declare mission tables and answers questions about single
 * rows of them. The loaders hand a table and a description of its CSV to Load, and the getters
 * then look a row up by its number, so a table has to be loaded before its getters can find
 * anything. Lists inside a row go through small helpers that check the position first and give 0
 * or an empty text when it is out of range. Daily and declare missions share one row type and
 * therefore the same helpers.
 */
#include "core/VDStringTable.h"
#include "data/DAILY_MISSION_DATA.h"
#include "data/QUEST_DATA.h"
#include "data/S03_DATA_OBJECT.h"

namespace {

// Rewards lie flat in one list, so 15 slots hold five rewards of three values.
constexpr int RewardSize = 3; // values of one reward

// Takes a position counted from 0. Negative positions and those at or past the length give 0, so
// callers can pass an index on without checking it.
template <class List> int32_t ValueAt(const List& values, int32_t index) {
    return index >= 0 && index < values.Length() ? values[index] : 0;
}

// Here index counts from 0 but tSort from 1: index 1 with tSort 2 reads slot 1 * 3 + 2 - 1 = 4.
// tSort needs its own check, since tSort 4 of reward 0 would otherwise land in slot 3, the first
// value of the next reward. ValueAt then catches an index that is negative or too large.
int32_t RewardValue(const engine::Fixed<int32_t, 15>& rewards, int32_t index, int32_t tSort) {
    return tSort >= 1 && tSort <= RewardSize ? ValueAt(rewards, index * RewardSize + tSort - 1) : 0;
}

std::string Line(const QUEST_DATA::Speech& speech, int32_t tLineNumber) {
    return tLineNumber >= 1 && tLineNumber <= speech.Length() ? speech[tLineNumber - 1] : "";
}

// The row keeps its subject as a number written in text, which is parsed and looked up in the
// string table. A null mission gives an empty text, so callers pass the result of Find directly.
std::string Subject(const DAILY_MISSION_DATA* mission) {
    return mission ? VDStringTable::Get(engine::ParseInt(mission->mSubject, 0)) : "";
}

} // namespace

void S03_DATA_OBJECT::LOAD_QUEST_INFO_FROM_CSV() {
    Load(mQUEST_INFO, {.name = "QUEST_INFO", .width = 19, .loader = "LOAD_QUEST_INFO_FROM_CSV", .lowest = 1});
}

// The loader text differs from this method's name, so searching for one will not lead to the
// other.
void S03_DATA_OBJECT::LOAD_DAILY_MISSION_INFO_FROM_CSV() {
    Load(mDAILY_MISSION_INFO,
         {.name = "MISSION_INFO", .width = 9, .loader = "LOAD_DAYQUEST_INFO_FROM_CSV", .lowest = 1});
}

// The rows have the same type and width as those of the daily missions, but live in a table of
// their own, so the same number can mean a different mission in each.
void S03_DATA_OBJECT::LOAD_DECLARE_MISSION_INFO_FROM_CSV() {
    Load(mDECLARE_QUEST_INFO,
         {.name = "DECLARE_MISSION_INFO", .width = 9, .loader = "LOAD_DECLARE_QUEST_INFO_FROM_CSV", .lowest = 1});
}

// Tribe and step are not the key, so this walks the table and returns the number of the first
// quest matching both. 0 means that none does; the table is loaded with 1 as its lowest number.
int32_t S03_DATA_OBJECT::GET_INDEX_WITH_QUEST_DATA(int32_t tTribe, int32_t tStep) const {
    for (const auto& [number, quest] : mQUEST_INFO)
        if (quest.mTribe == tTribe && quest.mStep == tStep)
            return number;
    return 0;
}

// The reference points at the row's own text and is good only as long as the row stays in place.
// Unlike the mission subjects, this text is returned as stored, without a string table lookup.
const std::string& S03_DATA_OBJECT::GET_SUBJECT_WITH_QUEST_DATA(int32_t tQuestNumber) const {
    return mQUEST_INFO.Get(tQuestNumber).mSubject;
}

int32_t S03_DATA_OBJECT::GET_STEP_WITH_QUEST_DATA(int32_t tQuestNumber) const {
    return mQUEST_INFO.Get(tQuestNumber).mStep;
}

int32_t S03_DATA_OBJECT::GET_TRIBE_WITH_QUEST_DATA(int32_t tQuestNumber) const {
    return mQUEST_INFO.Get(tQuestNumber).mTribe;
}

int32_t S03_DATA_OBJECT::GET_TYPE_WITH_QUEST_DATA(int32_t tQuestNumber) const {
    return mQUEST_INFO.Get(tQuestNumber).mType;
}

int32_t S03_DATA_OBJECT::GET_LEVEL_WITH_QUEST_DATA(int32_t tQuestNumber) const {
    return mQUEST_INFO.Get(tQuestNumber).mLevel;
}

// The number in the name counts from 1 and the slot from 0, here and in the three getters that
// follow.
int32_t S03_DATA_OBJECT::GET_SOLUTION_1_WITH_QUEST_DATA(int32_t tQuestNumber) const {
    return mQUEST_INFO.Get(tQuestNumber).mSolution[0];
}

int32_t S03_DATA_OBJECT::GET_SOLUTION_2_WITH_QUEST_DATA(int32_t tQuestNumber) const {
    return mQUEST_INFO.Get(tQuestNumber).mSolution[1];
}

int32_t S03_DATA_OBJECT::GET_SOLUTION_3_WITH_QUEST_DATA(int32_t tQuestNumber) const {
    return mQUEST_INFO.Get(tQuestNumber).mSolution[2];
}

int32_t S03_DATA_OBJECT::GET_SOLUTION_4_WITH_QUEST_DATA(int32_t tQuestNumber) const {
    return mQUEST_INFO.Get(tQuestNumber).mSolution[3];
}

// Slots are again one lower than the number in the name.
int32_t S03_DATA_OBJECT::GET_SUMMONINFO_1_WITH_QUEST_DATA(int32_t tQuestNumber) const {
    return mQUEST_INFO.Get(tQuestNumber).mSummonInfo[0];
}

int32_t S03_DATA_OBJECT::GET_SUMMONINFO_2_WITH_QUEST_DATA(int32_t tQuestNumber) const {
    return mQUEST_INFO.Get(tQuestNumber).mSummonInfo[1];
}

int32_t S03_DATA_OBJECT::GET_SUMMONINFO_3_WITH_QUEST_DATA(int32_t tQuestNumber) const {
    return mQUEST_INFO.Get(tQuestNumber).mSummonInfo[2];
}

int32_t S03_DATA_OBJECT::GET_SUMMONINFO_4_WITH_QUEST_DATA(int32_t tQuestNumber) const {
    return mQUEST_INFO.Get(tQuestNumber).mSummonInfo[3];
}

// Reward 1 is index 0, slots 0 to 2. A tSort outside 1 to 3 gives 0.
int32_t S03_DATA_OBJECT::GET_REWARD_1_WITH_QUEST_DATA(int32_t tQuestNumber, int32_t tSort) const {
    return RewardValue(mQUEST_INFO.Get(tQuestNumber).mReward, 0, tSort);
}

int32_t S03_DATA_OBJECT::GET_REWARD_2_WITH_QUEST_DATA(int32_t tQuestNumber, int32_t tSort) const {
    return RewardValue(mQUEST_INFO.Get(tQuestNumber).mReward, 1, tSort);
}

int32_t S03_DATA_OBJECT::GET_REWARD_3_WITH_QUEST_DATA(int32_t tQuestNumber, int32_t tSort) const {
    return RewardValue(mQUEST_INFO.Get(tQuestNumber).mReward, 2, tSort);
}

int32_t S03_DATA_OBJECT::GET_REWARD_4_WITH_QUEST_DATA(int32_t tQuestNumber, int32_t tSort) const {
    return RewardValue(mQUEST_INFO.Get(tQuestNumber).mReward, 3, tSort);
}

// The last of the five rewards: 4 * 3 = 12, so tSort 1 to 3 reads slots 12 to 14 and ends exactly
// at the list's capacity.
int32_t S03_DATA_OBJECT::GET_REWARD_5_WITH_QUEST_DATA(int32_t tQuestNumber, int32_t tSort) const {
    return RewardValue(mQUEST_INFO.Get(tQuestNumber).mReward, 4, tSort);
}

int32_t S03_DATA_OBJECT::GET_START_NPC_NUMBER_WITH_QUEST_DATA(int32_t tQuestNumber) const {
    return mQUEST_INFO.Get(tQuestNumber).mStartNPCNumber;
}

int32_t S03_DATA_OBJECT::GET_START_NPC_ZONE_NUMBER_WITH_QUEST_DATA(int32_t tQuestNumber) const {
    return mQUEST_INFO.Get(tQuestNumber).mStartNPCZoneNumber;
}

int32_t S03_DATA_OBJECT::GET_PROCESS_NPC_NUMBER_WITH_QUEST_DATA(int32_t tQuestNumber) const {
    return mQUEST_INFO.Get(tQuestNumber).mProcessNPCNumber;
}

int32_t S03_DATA_OBJECT::GET_PROCESS_NPC_ZONE_NUMBER_WITH_QUEST_DATA(int32_t tQuestNumber) const {
    return mQUEST_INFO.Get(tQuestNumber).mProcessNPCZoneNumber;
}

int32_t S03_DATA_OBJECT::GET_END_NPC_NUMBER_WITH_QUEST_DATA(int32_t tQuestNumber) const {
    return mQUEST_INFO.Get(tQuestNumber).mEndNPCNumber;
}

int32_t S03_DATA_OBJECT::GET_END_NPC_ZONE_NUMBER_WITH_QUEST_DATA(int32_t tQuestNumber) const {
    return mQUEST_INFO.Get(tQuestNumber).mEndNPCZoneNumber;
}

// tLineNumber starts at 1 in all four speech getters. A caller can count up until it gets an empty
// text, provided no line within the speech is itself empty.
std::string S03_DATA_OBJECT::GET_START_SPEECH_WITH_QUEST_DATA(int32_t tQuestNumber, int32_t tLineNumber) const {
    return Line(mQUEST_INFO.Get(tQuestNumber).mStartSpeech, tLineNumber);
}

std::string S03_DATA_OBJECT::GET_PROCESS_SPEECH_WITH_QUEST_DATA(int32_t tQuestNumber, int32_t tLineNumber) const {
    return Line(mQUEST_INFO.Get(tQuestNumber).mProcessSpeech, tLineNumber);
}

std::string S03_DATA_OBJECT::GET_SUCCESS_SPEECH_WITH_QUEST_DATA(int32_t tQuestNumber, int32_t tLineNumber) const {
    return Line(mQUEST_INFO.Get(tQuestNumber).mSuccessSpeech, tLineNumber);
}

std::string S03_DATA_OBJECT::GET_CALL_SPEECH_WITH_QUEST_DATA(int32_t tQuestNumber, int32_t tLineNumber) const {
    return Line(mQUEST_INFO.Get(tQuestNumber).mCallSpeech, tLineNumber);
}

// Find is used instead of Get because Subject tells a missing mission by its null pointer.
std::string S03_DATA_OBJECT::GET_SUBJECT_WITH_DAILY_MISSION_DATA(int32_t tQuestNumber) const {
    return Subject(mDAILY_MISSION_INFO.Find(tQuestNumber));
}

int32_t S03_DATA_OBJECT::GET_TRIBE_WITH_DAILY_MISSION_DATA(int32_t tQuestNumber) const {
    return mDAILY_MISSION_INFO.Get(tQuestNumber).mTribe;
}

int32_t S03_DATA_OBJECT::GET_TYPE_WITH_DAILY_MISSION_DATA(int32_t tQuestNumber) const {
    return mDAILY_MISSION_INFO.Get(tQuestNumber).mType;
}

int32_t S03_DATA_OBJECT::GET_NEXT_MISSION_WITH_DAILY_MISSION_DATA(int32_t tQuestNumber) const {
    return mDAILY_MISSION_INFO.Get(tQuestNumber).mNextMission;
}

// Both outputs are written from one lookup, so they belong to the same row.
void S03_DATA_OBJECT::GET_LEVEL_WITH_DAILY_MISSION_DATA(int32_t tQuestNumber, int32_t& minLevel,
                                                        int32_t& maxLevel) const {
    const DAILY_MISSION_DATA& mission = mDAILY_MISSION_INFO.Get(tQuestNumber);
    minLevel = mission.mMinLevel;
    maxLevel = mission.mMaxLevel;
}

// This index counts from 0, and one out of range gives 0.
int32_t S03_DATA_OBJECT::GET_SOLUTION_WITH_DAILY_MISSION_DATA(int32_t tQuestNumber, int32_t index) const {
    return ValueAt(mDAILY_MISSION_INFO.Get(tQuestNumber).mSolution, index);
}

// The order of the last two arguments is swapped on the way to RewardValue. Both are int32_t, so
// the compiler would not notice a mix-up: tSort 2 with index 1 has to read slot 4.
int32_t S03_DATA_OBJECT::GET_REWARD_WITH_DAILY_MISSION_DATA(int32_t tQuestNumber, int32_t tSort, int32_t index) const {
    return RewardValue(mDAILY_MISSION_INFO.Get(tQuestNumber).mReward, index, tSort);
}

std::string S03_DATA_OBJECT::GET_SUBJECT_WITH_DECLARE_DATA(int32_t tQuestNumber) const {
    return Subject(mDECLARE_QUEST_INFO.Find(tQuestNumber));
}

// tStep is used directly as the row's number here, not searched for as in
// GET_INDEX_WITH_QUEST_DATA.
int32_t S03_DATA_OBJECT::GET_INDEX_WITH_DECLARE_DATA(int32_t tStep) const {
    return mDECLARE_QUEST_INFO.Get(tStep).mIndex;
}

int32_t S03_DATA_OBJECT::GET_TYPE_WITH_DECLARE_DATA(int32_t tQuestIndex) const {
    return mDECLARE_QUEST_INFO.Get(tQuestIndex).mType;
}

int32_t S03_DATA_OBJECT::GET_MIN_LEVEL_WITH_DECLARE_QUEST_DATA(int32_t tQuestNumber) const {
    return mDECLARE_QUEST_INFO.Get(tQuestNumber).mMinLevel;
}

int32_t S03_DATA_OBJECT::GET_SOLUTION_WITH_DECLARE_QUEST_DATA(int32_t tQuestNumber, int32_t index) const {
    return ValueAt(mDECLARE_QUEST_INFO.Get(tQuestNumber).mSolution, index);
}

// As with daily missions, tSort counts from 1 and index from 0, and they change places in the
// call.
int32_t S03_DATA_OBJECT::GET_REWARD_WITH_DECLARE_QUEST_DATA(int32_t tQuestNumber, int32_t tSort, int32_t index) const {
    return RewardValue(mDECLARE_QUEST_INFO.Get(tQuestNumber).mReward, index, tSort);
}

// Counts rows, which matches the highest mission number only if the numbering starts at 1 and has
// no gaps.
int32_t S03_DATA_OBJECT::GET_TOTAL_DECLARE_QUEST_COUNT() const {
    return int32_t(mDECLARE_QUEST_INFO.Size());
}
