/*
 * Leads the player through the three steps of the high raid. Each change is first of all a matter
 * of TakeRaid, which stores the raid's cell; the rest of a row says who hears of it and what they
 * see. Within a step, the start sets the idle timer going, the success stops it and shows the step
 * notice, and the end tells that the items are no longer shown. Announcements for players
 * elsewhere use Everybody instead of Raiders.
 */
#include "data/PlacesAndPeople.h"
#include "data/S03_DATA_OBJECT.h"
#include "messages/Objects.h"
#include "messages/world_state/Raids.h"
#include "rules/RaidZones.h"
#include "ui/contents/raids/UIRaidStepClearNoticePopup.h"

// The stages of the high raid, in which all tribes fight together.

namespace {

using Id = BCMsgID;
using namespace MonsterKind;

// Both are needed, the zone and the level: at 134 a player in the zone hears nothing, at 135 they
// do.
bool Raiders(const WorldChange&) {
    constexpr int32_t lowest = 135;
    return UtilitySetting::IsHighLevelRaidZone(Global().mZONE_NUMBER) && OwnCharacter().mLevel >= lowest;
}

/// How full it is, from the place where it is counted, whatever raid the change names.
void TellHowFull(const WorldChange&) {
    // The step is fixed here and not taken from the change, just as the count is.
    constexpr int32_t step = 2;
    BroadCastMessenger::Broadcast(Id::SERVER_R_HIGH_RAID_PLAYER_COUNT, step, UtilitySetting::HowFullIsHighRaid());
}

// Without a notice to show, the step passes silently. The number is a template argument so that
// each row can name its own step.
template <int32_t step> void TellStep(const WorldChange&) {
    if (const Ref<UIRaidStepClearNoticePopup> notice = MakeStepNotice())
        notice->SetStep(step);
}

// Looks the name up when the change arrives, so the table needs only the monster's number.
template <int32_t monster> void NameBoss(const WorldChange&) {
    Global().SHOW_BROADCAST_MESSAGE_POPUP(32, Data().GetMonsterName(monster));
}

// Whoever has done enough damage sees the notice for step 3; the others get the popup that sends
// them out. It is one or the other, unlike steps 1 and 2, where each raider gets the notice.
void EndLastStep(const WorldChange& change) {
    if (HasEarnedBids(change))
        TellStep<3>(change);
    else
        SendHome(change);
}

// The starts and ends count on through the raid: step 1 starts with 0 and ends with 1, step 2 has
// 2 and 3, and step 3 starts with 4. A step put in between would shift the numbers that listeners
// get.
constexpr WorldKind Kinds[] = {
    {43, 43, TakeRaid},
    {44, 44, TakeRaid, Everybody, Notify<27_notice>},
    {45, 45, TakeRaid, Everybody, TellHowFull},
    {46, 46, TakeRaid, Everybody, Notify<28_notice>},
    {47, 47, TakeRaid, Raiders,
     InOrder<Raise<Id::SERVER_R_HIGH_RAID_STEP1_START, 0>, StartIdleTimer, Notify<29_notice>>},
    {48, 48, TakeRaid, Raiders, ShowTimeLeft},
    {49, 49, TakeRaid, Everybody, StopIdleTimer},
    {50, 50, TakeRaid, Raiders,
     InOrder<Raise<Id::SERVER_R_HIGH_RAID_STEP1_SUCCESS>, StopIdleTimer, Notify<30_notice>, TellStep<1>>},
    {51, 51, TakeRaid},
    {52, 52, TakeRaid, Raiders,
     InOrder<Notify<31_notice>, Raise<Id::SERVER_R_HIGH_RAID_STEP1_END, 1>,
             Raise<Id::SERVER_R_HIGH_RAID_ITEMS_SHOW_END>>},
    {53, 53, TakeRaid, Raiders,
     InOrder<Raise<Id::SERVER_R_HIGH_RAID_STEP2_START, 2>, StartIdleTimer, NameBoss<BetweenBrothers>>},
    {54, 54, TakeRaid, Raiders,
     InOrder<Raise<Id::SERVER_R_HIGH_RAID_STEP2_SUCCESS>, StopIdleTimer, Notify<33_notice>, TellStep<2>>},
    {55, 55, TakeRaid},
    {56, 56, TakeRaid, Raiders,
     InOrder<Raise<Id::SERVER_R_HIGH_RAID_STEP2_END, 3>, Raise<Id::SERVER_R_HIGH_RAID_ITEMS_SHOW_END>,
             Notify<34_notice>>},
    {57, 57, TakeRaid, Raiders,
     InOrder<Raise<Id::SERVER_R_HIGH_RAID_STEP3_START, 4>, StartIdleTimer, NameBoss<StrongElderBrother>>},
    {58, 58, TakeRaid, Raiders,
     InOrder<Raise<Id::SERVER_R_HIGH_RAID_STEP3_SUCCESS>, StopIdleTimer, Notify<35_notice>, EndLastStep,
             Raise<Id::SERVER_R_HIGH_RAID_BOSS_SPECIAL_SKILL, false>>},
    {59, 59, TakeRaid},
    {60, 60, TakeRaid, Raiders, InOrder<Raise<Id::SERVER_R_HIGH_RAID_ITEMS_SHOW_END>, EndFight>},
    {61, 61, TakeRaid, Raiders, Raise<Id::UI_AUCTION_END>},
    {62, 63, TakeRaid},
    {64, 64, TakeRaid, Everybody, Notify<36_notice>},
    {65, 66, TakeRaid},
};

} // namespace

std::span<const WorldKind> HighRaidKinds() {
    return Kinds;
}
