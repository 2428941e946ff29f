/*
 * Passes on what happens in zones: guards at portals, the animal king, and the capture of a
 * castle. The capture handlers share one path: they read the place, drop the news if the player is
 * in another zone, and then broadcast the state as running or ended. Since a message is read front
 * to back, whatever stands before the place is read even when it is not used.
 */
#include "actors/player/PlayerActor.h"
#include "core/BroadCastMessenger.h"
#include "core/S01_GLOBAL_OBJECT.h"
#include "data/PlacesAndPeople.h"
#include "engine/ui/TextLayout.h"
#include "messages/EventStates.h"
#include "messages/Objects.h"
#include "messages/news/NewsKind.h"
#include "net/S02_NETWORK_OBJECT.h"
#include "rules/AVATAR_EXTENSIONS.h"
#include "ui/menu/hub/ContestPage.h"
#include "world/InGameManager.h"

// What happens in zones, and how events stand.

namespace {

using Id = BCMsgID;

void TakeBoards(wire::WireReader& message) {
    Network().R_GET_TRIBE_4_INFO_BY_ONE_USER(message);
}

void TakeGuards(wire::WireReader& message) {
    // Declarators are evaluated from left to right, so the portal is read before the guards.
    const auto portal = message.Read<int32_t>(), guards = message.Read<int32_t>();
    if (const Ref<InGameManager> play = InGameManager::Instance())
        play->SetGuardAroundPortal(portal, guards);
}

// The popup is for those in the forest, while the event goes out in whatever zone the player is.
void TellOfAnimalKing(wire::WireReader&) {
    if (SpecialZone::IsSoulAnimalForest(Global().mZONE_NUMBER))
        Global().SHOW_BROADCAST_MESSAGE_POPUP(64);
    BroadCastMessenger::Broadcast(Id::SERVER_R_ANIMAL_SOUL_BOSS_IS_HERE);
}

// The taking of a castle, for those who are there

enum Capture : int32_t { Ends, Runs };

// Listeners get a plain number: 0 when the capture ends, 1 while it runs.
void RaiseCapture(Capture state) {
    BroadCastMessenger::Broadcast(Id::SERVER_R_SIEGE_CAPTURE_STATE, int32_t(state));
}

/// Whether it concerns those who are here.
bool FollowCapture(wire::WireReader& message) {
    // Who captures is not shown here, but the reader has to pass the person to reach the place.
    ReadPerson(message);
    const ZoneOnChannel place = ReadPlace(message);
    const auto seconds = message.Read<int32_t>();
    if (!place.IsHere())
        return false;
    RaiseCapture(Runs);
    BroadCastMessenger::Broadcast(Id::SERVER_R_SIEGE_CAPTURE_TIME, seconds);
    return true;
}

// Differs from TellTime only in that it opens the contest page, and only for a player in that
// zone.
void BeginCapture(wire::WireReader& message) {
    if (FollowCapture(message))
        OpenContestPage(E_COMBAT_TYPE::SIEGE_COMBAT);
}

void TellTime(wire::WireReader& message) {
    FollowCapture(message);
}

void TellStopped(wire::WireReader& message) {
    if (!ReadPlace(message).IsHere())
        return;
    Global().SHOW_BROADCAST_MESSAGE_POPUP(65);
    RaiseCapture(Ends);
}

void TellTaken(wire::WireReader& message) {
    // The person stands before the place, so it is read before it is known whether the news
    // matters here.
    const Person person = ReadPerson(message);
    if (!ReadPlace(message).IsHere())
        return;
    const Array<int32_t>& tribe = OwnCharacter().mTribe;
    Global().SHOW_BROADCAST_MESSAGE_POPUP(66, AVATAR_EXTENSIONS::GetTribeHexColorCode(tribe[0], tribe[1]),
                                          engine::AsWritten(person.guild), engine::AsWritten(person.name));
    RaiseCapture(Ends);
    BroadCastMessenger::Broadcast(Id::SERVER_R_SIEGE_CAPTURE_FINISH);
    if (const Ref<PlayerActor> own = InGameManager::OwnPlayer())
        own->RefreshSiegeHUDUI();
}

constexpr NewsKind Kinds[] = {{11, TakeGuards},  {35, TellOfAnimalKing}, {36, BeginCapture}, {37, TellTime},
                              {38, TellStopped}, {39, TellTaken},        {47, TakeBoards},   {48, TakeImproveEvent}};

} // namespace

std::span<const NewsKind> PlaceNews() {
    return Kinds;
}
