/*
 * Gives the table for change kinds 67 to 90. Each row takes the raid's state over with TakeRaid;
 * where a row has more, a test of where the character is (Raiders, InHall, Bidders, AtAuction)
 * decides whether its steps run. The steps play a scene of the hall's script, set the boss on the
 * raid screen, tell a cleared step or switch the idle timer, and InOrder runs them from left to
 * right. Nothing is kept here between changes: script and screen are looked up again at each step.
 */
#include "core/VDStringTable.h"
#include "data/PlacesAndPeople.h"
#include "engine/scene/SceneObject.h"
#include "messages/world_state/Raids.h"
#include "rules/AVATAR_EXTENSIONS.h"
#include "ui/contents/raids/UI6thRaid.h"
#include "ui/contents/raids/UIRaidStepClearNoticePopup.h"
#include "ui/hud/UIInGame.h"
#include "world/scripts/RaidManager.h"

// The stages of the sixth raid, most of which are scenes that its hall plays.

namespace {

using Id = BCMsgID;
using namespace MonsterKind;
using enum E6thRaidAction;

bool Raiders(const WorldChange&) {
    return IsInSixthRaid();
}
bool InHall(const WorldChange&) {
    return IsInSixthRaid() && RaidScript();
}
bool Bidders(const WorldChange& change) {
    return InHall(change) && HasEarnedBids(change);
}
/// Of any raid, whatever their level.
bool AtAuction(const WorldChange& change) {
    constexpr int32_t vagabonds = 4;
    const int32_t own = AVATAR_EXTENSIONS::GetTribe_Look();
    // A vagabond passes for a raid of whichever tribe: with own 4 and TribeOf giving 1 the first
    // part holds, with own 2 it does not. Place and channel must match for both.
    return (own == TribeOf(change) || own == vagabonds) && IsInside(change) && OnItsChannel(change);
}

template <E6thRaidAction action> void Play(const WorldChange&) {
    // Rows 72 and 77 ask for Raiders alone, so this test lets their other steps go on when the
    // hall has no script.
    if (const Ref<RaidManager> script = RaidScript())
        script->Run6thRaidAction(action);
}

template <UIRaidBoss boss> void ShowBoss(const WorldChange&) {
    const Ref<UIInGame> hud = UIInGame::Instance();
    if (const Ref<UI6thRaid> screen = hud && hud->UIRaid ? hud->UIRaid->Object().Get<UI6thRaid>() : nullptr)
        screen->SetBoss(boss);
}

template <int32_t step, int32_t monster> void TellStep(const WorldChange&) {
    if (const Ref<UIRaidStepClearNoticePopup> notice = MakeStepNotice())
        notice->Set6ThStep(step, monster);
}

void BeginLastFight(const WorldChange& change) {
    // Runs even without a script, unlike in kinds 69 and 75, where InHall holds back the timer
    // too.
    StartIdleTimer(change);
    if (RaidScript())
        InOrder<Play<BOSS_SUMMON_03>, ShowBoss<UIRaidBoss::Boss03>>(change);
}

void EndLastFight(const WorldChange& change) {
    // Whoever has no such bids is sent home here and gets neither scene nor notice.
    if (!HasEarnedBids(change))
        InOrder<SendHome, StopIdleTimer>(change);
    else if (RaidScript())
        InOrder<Play<BOSS_ANGRY_04>, ShowBoss<UIRaidBoss::None>, TellStep<3, LastRuler>, StopIdleTimer>(change);
}

void TellWhenItCloses(const WorldChange& change) {
    const int32_t seconds = OfRaid(change.sent.mDungeonRaidAuctionMoveTimeSec, change);
    Global().SHOW_MESSAGE_2(VDStringTable::Get(12311, seconds), 1, 1, 1, 1, -133);
}

// A row without a test and steps, such as 71, still updates the state.
constexpr WorldKind Kinds[] = {
    {67, 67, TakeRaid, InHall, Play<OPEN_WAIT_ROOM>},
    {68, 68, TakeRaid, InHall, Play<BOSS_WELCOME_01>},
    {69, 69, TakeRaid, InHall, InOrder<Play<BOSS_SUMMON_01>, StartIdleTimer, ShowBoss<UIRaidBoss::Boss01>>},
    {70, 70, TakeRaid, Raiders, ShowTimeLeft},
    {71, 71, TakeRaid},
    {72, 72, TakeRaid, Raiders,
     InOrder<StopIdleTimer, Play<BOSS_ANGRY_02>, Play<CLOSE_ALL_PRISION_DOOR>, TellStep<1, SecondRuler>,
             ShowBoss<UIRaidBoss::None>>},
    {73, 73, TakeRaid, InHall, Play<SHOW_AUCTION_01>},
    {74, 74, TakeRaid},
    {75, 75, TakeRaid, InHall, InOrder<Play<BOSS_SUMMON_02>, StartIdleTimer, ShowBoss<UIRaidBoss::Boss02>>},
    {76, 76, TakeRaid},
    {77, 77, TakeRaid, Raiders, // the boss still shows
     InOrder<StopIdleTimer, Play<CLOSE_ALL_PRISION_DOOR>, Play<BOSS_ANGRY_03>, TellStep<2, FirstRuler>>},
    {78, 78, TakeRaid, InHall, Play<SHOW_AUCTION_02>},
    {79, 79, TakeRaid},
    {80, 80, TakeRaid, Raiders, BeginLastFight},
    {81, 81, TakeRaid},
    {82, 82, TakeRaid, Raiders, EndLastFight},
    {83, 83, TakeRaid},
    {84, 84, TakeRaid, Raiders, InOrder<Raise<Id::SERVER_R_HIGH_RAID_ITEMS_SHOW_END>, EndFight>},
    {85, 85, TakeRaid, AtAuction, Raise<Id::UI_AUCTION_END>},
    {86, 86, TakeRaid},
    {87, 87, TakeRaid, InHall, Play<CLOSE_WAIT_ROOM>},
    {88, 88, TakeRaid, Bidders, Play<NECKLACE_FAIL_01>},
    {89, 89, TakeRaid, Bidders, Play<NECKLACE_SUCCESS>},
    {90, 90, TakeRaid, Bidders, TellWhenItCloses},
};

} // namespace

std::span<const WorldKind> SixthRaidKinds() {
    return Kinds;
}
