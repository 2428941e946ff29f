#include "data/CONTENTS_DATA.h"
#include "data/Contents.h"
#include "messages/Objects.h"
#include "messages/world_state/Raids.h"
#include "rules/AVATAR_EXTENSIONS.h"
#include "rules/RaidZones.h"
#include "rules/TribesAndMaps.h"
#include "ui/hud/UIRaidBossStausBar.h"
#include "world/InGameManager.h"

// The life of one raid, from the countdown to its end. Each tribe has its own on each channel.

namespace {

using Id = BCMsgID;
constexpr int32_t Vagabonds = 4;

/// The first step is for low levels.
bool LevelAdmits(const WorldChange& change) {
    constexpr int32_t firstStep = 501;
    const std::vector<int32_t>& levels = Contents().GET_CONTENTS_DATA(firstStep).mScales;
    return change.step != 0 || (levels.size() > 1 && OwnCharacter().mLevel <= levels[1]);
}

/// Where vagabonds have no raids of their own, their sign leads to those of the tribe that they come from.
bool IsOfOrigin(const WorldChange& change) {
    return !Contents().OnExtensionServer() && AVATAR_EXTENSIONS::GetTribe_Origin(OwnCharacter()) == TribeOf(change);
}

/// Vagabonds hear of the first tribe's raids, too.
bool IsForOwnTribe(const WorldChange& change) {
    constexpr int32_t firstShared = 2; // from this step on, one raid is for all
    const int32_t own = AVATAR_EXTENSIONS::GetTribe_Look();
    return own == TribeOf(change) || change.step >= firstShared ||
           (own == Vagabonds && (change.tribe == 0 || IsOfOrigin(change)));
}

bool Invited(const WorldChange& change) {
    return LevelAdmits(change) && OnItsChannel(change) && IsForOwnTribe(change);
}

/// Nobody is told that the raids of the vagabonds themselves open.
bool MayEnter(const WorldChange& change) {
    return Invited(change) && TribeOf(change) != Vagabonds;
}

bool IsMember(const WorldChange& change) {
    const int32_t own = AVATAR_EXTENSIONS::GetTribe_Look();
    if (Contents().OnExtensionServer())
        return own == TribeOf(change);
    return own == Vagabonds || AVATAR_EXTENSIONS::GetTribe_Origin(OwnCharacter()) == TribeOf(change);
}

bool Raiders(const WorldChange& change) {
    return IsMember(change) && IsInside(change) && OnItsChannel(change);
}

/// They may still come with the next one.
bool LeftOutside(const WorldChange& change) {
    const int32_t own = AVATAR_EXTENSIONS::GetTribe_Look();
    return (own == TribeOf(change) || own == Vagabonds) && OnItsChannel(change) && LevelAdmits(change) &&
           !IsInside(change) && IsMember(change);
}

void TellCountdown(const WorldChange& change) {
    const int32_t zone = UtilitySetting::GetZoneIndexRaid(TribeOf(change), change.step);
    Global().SHOW_BROADCAST_MESSAGE_POPUP(16, UtilitySetting::FindMapName(zone));
}

/// The doors of the dungeon before it, which the first channel alone has, and the way in.
template <auto event> void MoveDoors(const WorldChange& change) {
    if (!UtilitySetting::IsZoneIndexDungeonEnterRaid(TribeOf(change), change.step, Global().mZONE_NUMBER))
        return;
    if (change.channel == 0 && OnItsChannel(change))
        BroadCastMessenger::Broadcast(event);
    if (const Ref<InGameManager> play = InGameManager::Instance())
        play->CheckDungeonRaidPortal();
}

template <auto event, WorldKind::Concerns hears, int32_t row> void MoveDoorsAndTell(const WorldChange& change) {
    MoveDoors<event>(change);
    if (hears(change))
        Notify<row>(change);
}

void BeginAnew(const WorldChange& change) {
    BroadCastMessenger::Broadcast(Id::SERVER_START_RAIDE_2);
    if (const Ref<UIRaidBossStausBar> bar = RaidBar()) {
        StartIdleTimer(change);
        bar->Reset();
    }
}

void EndWell(const WorldChange& change) {
    if (!HasEarnedBids(change))
        SendHome(change);
    EndFight(change);
}

constexpr WorldKind Kinds[] = {
    {18, 18, TakeRaid, Invited, TellCountdown},
    {19, 19, TakeRaid, Everybody, MoveDoorsAndTell<Id::SERVER_NOTI_START_RAIDENTER, MayEnter, 17_notice>},
    {20, 20, TakeRaid},
    {21, 21, TakeRaid, Everybody, MoveDoorsAndTell<Id::SERVER_NOTI_END_RAIDENTER, LeftOutside, 18_notice>},
    {22, 22, TakeRaid, Raiders, InOrder<Raise<Id::SERVER_START_RAIDE>, StartIdleTimer>},
    {23, 23, TakeRaid, Raiders, ShowTimeLeft},
    {24, 24, TakeRaid, Raiders, EndFight}, // lost
    {25, 25, TakeRaid, Raiders, BeginAnew},
    {26, 26, TakeRaid, Raiders, EndWell},
    {27, 27, TakeRaid, Raiders, EndFight}, // bidding begins
    {28, 28, TakeRaid, Raiders, Raise<Id::UI_AUCTION_END>},
    {29, 29, TakeRaid},
};

} // namespace

std::span<const WorldKind> DungeonRaidKinds() {
    return Kinds;
}
