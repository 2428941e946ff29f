/*
 * Keeps the player's daily mission, the chain of declared missions and the tribes' event, and
 * answers his requests about them. Both sorts of mission run through the same functions, which a
 * Kind leads to the right table and the right progress of the character. A mission goes from Open
 * through Begun to Done, and defeats count for it only while it is Begun. The event has its own
 * counters in zone.tribeEvent.
 */
#include "testworld/zone/Missions.h"

#include "data/CONTENTS_DATA.h"
#include "data/DAILY_MISSION_DATA.h"
#include "data/S03_DATA_OBJECT.h"
#include "rules/Quests.h"
#include "testworld/zone/Bag.h"
#include "testworld/zone/GuildLife.h"
#include "testworld/zone/Quests.h"
#include "testworld/zone/Travel.h"
#include "testworld/zone/Zone.h"

#include <sstream>

namespace testworld {
namespace {

constexpr int32_t Success = 0, Refused = 1;

using namespace UtilitySetting::QuestStage;
// Indexes into a progress array: 0, 1 and 4. The entries between are not touched here, but go to
// the player with the rest.
enum Progress { Number, HowFar, Count = 4 };

/// Where its kind of missions is kept, and how the player hears of them.
struct Kind {
    // Pointers to members, so that one function can serve both kinds. The three numbers below are
    // the news sent with the progress.
    Table<DAILY_MISSION_DATA> S03_DATA_OBJECT::*table;
    engine::Array<int32_t> G_AVATAR_INFO::*progress;
    int32_t begins, advances, ends;
};
constexpr Kind Daily{&S03_DATA_OBJECT::mDAILY_MISSION_INFO, &G_AVATAR_INFO::mDayQuestInfo, 2, 5, 4};
constexpr Kind Declared{&S03_DATA_OBJECT::mDECLARE_QUEST_INFO, &G_AVATAR_INFO::mDeclareQuestInfo, 11, 12, 14};

const DAILY_MISSION_DATA& MissionOf(const Zone& zone, const Kind& kind) {
    return (Data().*kind.table).Get((zone.character.*kind.progress)[Number]);
}

void TellProgress(Zone& zone, const Kind& kind, int32_t news) {
    zone.Tell(MissionIs, Success, news, zone.character.*kind.progress);
}

// Each change of number or stage here passes through this, so a mission starts with a count of 0.
void SetMission(Zone& zone, const Kind& kind, int32_t number, Stage stage) {
    engine::Array<int32_t>& progress = zone.character.*kind.progress;
    progress[Number] = number;
    progress[HowFar] = stage;
    progress[Count] = 0;
}

// The kind is a template argument so that Begin fits into the table of plain functions in Hear.
template <const Kind& kind> bool Begin(Zone& zone) {
    const engine::Array<int32_t>& progress = zone.character.*kind.progress;
    // A character whose number is still 0 starts with mission 1.
    const int32_t number = std::max(progress[Number], 1), level = zone.character.mLevel;
    const DAILY_MISSION_DATA& mission = (Data().*kind.table).Get(number);
    if (progress[HowFar] != Open || level < mission.mMinLevel || level > mission.mMaxLevel)
        return false;
    SetMission(zone, kind, number, Begun);
    TellProgress(zone, kind, kind.begins);
    return true;
}

bool IsFulfilled(const Zone& zone, const Kind& kind) {
    const engine::Array<int32_t>& progress = zone.character.*kind.progress;
    // The second entry of mSolution is how many are needed, the first is which monster.
    return progress[HowFar] == Begun && progress[Count] >= MissionOf(zone, kind).mSolution[1];
}

bool EndDaily(Zone& zone) {
    constexpr int32_t honour = 20;
    if (!IsFulfilled(zone, Daily))
        return false;
    Honour(zone, honour);
    Reward(zone, MissionOf(zone, Daily).mReward);
    SetMission(zone, Daily, MissionOf(zone, Daily).mIndex, Done);
    TellProgress(zone, Daily, Daily.ends);
    return true;
}

/// The way of the vagabonds has several steps.
bool EndDeclared(Zone& zone) {
    constexpr int32_t nextBegins = 13;
    if (!IsFulfilled(zone, Declared))
        return false;
    const DAILY_MISSION_DATA& mission = MissionOf(zone, Declared);
    Reward(zone, mission.mReward);
    // If mission 3 names 4 as the next, 4 is Begun at once with a count of 0, without another
    // request. If it names 0, the number stays and the chain is Done. The reward is given before,
    // while the progress still shows the finished mission.
    const bool last = mission.mNextMission == 0;
    SetMission(zone, Declared, last ? mission.mIndex : mission.mNextMission, last ? Done : Begun);
    TellProgress(zone, Declared, last ? Declared.ends : nextBegins);
    return true;
}

bool BeginDeclared(Zone& zone) {
    return zone.boardsOpen && Begin<Declared>(zone);
}

/// He goes home, where everybody sees what he is now.
bool BecomeVagabond(Zone& zone) {
    constexpr int32_t present = 1032, presents = 10;
    int32_t& vagabond = zone.character.mTribe[1];
    // Needs the whole chain Done. The mark in mTribe refuses a second time, and with it a second
    // present.
    if (vagabond == 1 || zone.character.mDeclareQuestInfo[HowFar] != Done)
        return false;
    vagabond = 1;
    Give(zone, Item(present, presents));
    TellProgress(zone, Declared, Declared.ends);
    SendHomeSoon(zone);
    return true;
}

void Hear(Zone& zone, const Request& request) {
    constexpr bool (*deeds[])(Zone&) = {Begin<Daily>, EndDaily, BeginDeclared, EndDeclared, BecomeVagabond};
    // The request counts deeds from 1 in the order of the table, so that order must stay: 1 begins
    // the daily mission, 5 makes a vagabond. 0 and 6 are refused, as is a deed that returns false;
    // those that succeed tell their news themselves.
    const int32_t deed = request.At<int32_t>(4) - 1;
    if (deed < 0 || deed >= int32_t(std::size(deeds)) || !deeds[deed](zone))
        zone.Tell(MissionIs, Refused, 0, zone.character.mDayQuestInfo);
}

void Advance(Zone& zone, const Kind& kind, int32_t by) {
    engine::Array<int32_t>& progress = zone.character.*kind.progress;
    if (progress[HowFar] != Begun || IsFulfilled(zone, kind))
        return;
    // Stops at what is needed: 8 of 10 and 5 more make 10. Once full, nothing more is counted or
    // told.
    progress[Count] = std::min(progress[Count] + by, MissionOf(zone, kind).mSolution[1]);
    TellProgress(zone, kind, kind.advances);
}

// The tribes' event

void TellEvent(Zone& zone, int32_t news) {
    const TribeEvent& event = zone.tribeEvent;
    zone.Tell(TribeEventIs, Success, news, event.defeats, event.visits, int32_t(event.rewarded));
}

/// Its reward is what the player's client shows.
void RewardEvent(Zone& zone) {
    constexpr int32_t rewards = 720;
    std::istringstream list(Data().GET_CONTENTS_DATA(rewards).mDetailType);
    char dot;
    // The text is pairs with one sign between them: 7.3,8.1 gives 3 of item 7 and 1 of item 8. The
    // loop ends when no further pair can be read.
    for (int32_t item, amount; list >> item >> dot >> amount; list >> dot)
        Give(zone, Item(item, amount));
    zone.tribeEvent.rewarded = true;
}

void HearOfEvent(Zone& zone, const Request& request) {
    enum News : int32_t { State = 1, Rewarded };
    const bool asksForReward = request.At<int32_t>(4) == 2;
    const TribeEvent& event = zone.tribeEvent;
    // Whoever asks too early or a second time just hears the state again.
    if (!asksForReward || event.rewarded || event.defeats < 100 || event.visits < 14)
        return TellEvent(zone, State);
    RewardEvent(zone);
    TellEvent(zone, Rewarded);
}

void Greet(Zone& zone) {
    ++zone.tribeEvent.visits;
}

// Steering

void AdvanceByScript(Zone& zone, const app::Arguments& with) {
    const auto by = int32_t(with.Number(0));
    Advance(zone, Daily, by);
    Advance(zone, Declared, by);
    // Unlike the missions, the event's counters have no upper bound.
    zone.tribeEvent.defeats += by;
    zone.tribeEvent.visits += by;
    TellEvent(zone, 1);
}

void BeginDay(Zone& zone, const app::Arguments&) {
    // Moves on even from an unfinished mission, unlike OpenNextMission.
    SetMission(zone, Daily, MissionOf(zone, Daily).mNextMission, Open);
    TellDailyMission(zone);
}

} // namespace

const Topic Missions{.answers = {{87, Hear}, {149, HearOfEvent}},
                     .commands = {{"missions ADVANCE", AdvanceByScript, "all missions come so much further"},
                                  {"new-day", BeginDay, "brings the next daily mission"}},
                     .greet = Greet};

void OpenNextMission(Zone& zone) {
    // An Open or Begun mission stays as it is, with its count.
    if (zone.character.mDayQuestInfo[HowFar] == Done)
        SetMission(zone, Daily, MissionOf(zone, Daily).mNextMission, Open);
}

void TellDailyMission(Zone& zone) {
    TellProgress(zone, Daily, Daily.advances);
}

void CountForMissions(Zone& zone, int32_t monster) {
    // Any defeat counts for the event, while a mission wants its own monster. One defeat can
    // advance both missions.
    ++zone.tribeEvent.defeats;
    for (const Kind* kind : {&Daily, &Declared})
        if (MissionOf(zone, *kind).mSolution[0] == monster)
            Advance(zone, *kind, 1);
}

} // namespace testworld
