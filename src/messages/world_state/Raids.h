#pragma once

#include "messages/world_state/WorldKind.h"

class RaidManager;
class UIRaidBossStausBar;
class UIRaidStepClearNoticePopup;

// What the changes of all raids share.

/// The cell of the raid that a change is about.
auto& OfRaid(auto& grid, const WorldChange& change) {
    return grid(change.tribe, change.channel, change.step);
}
/// That cell of all six grids.
void TakeRaid(G_WORLD_INFO& world, const WorldChange& change);

// Who it is about

inline int32_t TribeOf(const WorldChange& change) {
    return change.tribe + 1;
}
inline bool OnItsChannel(const WorldChange& change) {
    return Global().mCHANNEL_NUMBER == change.channel + 1;
}
bool IsInside(const WorldChange& change);
/// Whether the own character is in the sixth raid, and strong enough for it.
bool IsInSixthRaid();
/// Missing where the zone has no raid.
Ref<RaidManager> RaidScript();

/// Whether the own character has done enough to bid for what the boss leaves.
bool HasEarnedBids(const WorldChange& change);
void SendHome(const WorldChange&); // who has not

/// What the play screen tells of a raid; missing outside the play scene.
Ref<UIRaidBossStausBar> RaidBar();
void ShowTimeLeft(const WorldChange& change);
/// Where the bar is, nobody is idle any more, and it starts anew.
void EndFight(const WorldChange& change);

/// Tells everybody that a step is done, until event 3118 closes it. Missing without its template.
Ref<UIRaidStepClearNoticePopup> MakeStepNotice();
