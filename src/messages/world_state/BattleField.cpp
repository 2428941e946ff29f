/*
 * Takes the changes of the battle field into the world's record and shows them to the player. Each
 * row of the table pairs a range of change numbers with the function that stores the change, a
 * test of whom it concerns, and what is then told. Rows without a test and a teller only store.
 * From 98 on the circle is stored as well, except in 99, and its changes end in events that name
 * no circle data themselves, so listeners depend on the record being up to date.
 */
#include "actors/player/PlayerActor.h"
#include "actors/world/BarrierManager.h"
#include "data/CONTENTS_DATA.h"
#include "data/S03_DATA_OBJECT.h"
#include "engine/scene/SceneObject.h"
#include "messages/world_state/WorldKind.h"
#include "net/S02_NETWORK_OBJECT.h"
#include "records/G_OBJECT_FOR_AVATAR.h"
#include "rules/BattleFields.h"
#include "ui/contents/battlefield/UIBattleFieldIngame.h"
#include "ui/framework/Widgets.h"
#include "ui/hud/UIInGame.h"
#include "ui/hud/UIInGameMenuUIControl.h"
#include "ui/hud/chat/UIInGameChat.h"
#include "ui/hud/maps/UIInGameMiniMap.h"
#include "world/InGameManager.h"

// The battle field, and the circle that closes in on it.

namespace {

using Id = BCMsgID;
using UtilitySetting::SET_ACTIVE_GAMEOBJECT;

void TakeField(G_WORLD_INFO& world, const WorldChange& change) {
    world.AssignBattleFieldInfo(change.sent);
}
// Takes the barrier info without its size. Change 100 uses it alone, so a countdown leaves the
// stored size as it was.
void TakePhase(G_WORLD_INFO& world, const WorldChange& change) {
    world.AssignBattleFieldBarrierInfo(change.sent);
}
void TakeCircle(G_WORLD_INFO& world, const WorldChange& change) {
    TakePhase(world, change);
    world.AssignBattleFieldBarrierSize(change.sent);
}
void TakeFieldAndCircle(G_WORLD_INFO& world, const WorldChange& change) {
    TakeField(world, change);
    TakeCircle(world, change);
}

// Goes by the zone the player is in and ignores the change.
bool Fighters(const WorldChange&) {
    return UtilitySetting::IsBattleFieldZone();
}

void Invite(const WorldChange&) {
    Global().SHOW_BROADCAST_MESSAGE_POPUP(83, UtilitySetting::BattleFieldName());
}

void CountDown(const WorldChange& change) {
    UtilitySetting::BattleFieldRemainBroadcastMessage(change.sent.mBattleRoyaTime);
}

void TellPlayersLeft(const WorldChange& change) {
    BroadCastMessenger::Broadcast(Id::SERVER_R_BATTLE_ROYAL_USER_COUNT, change.sent.mBattleRoyalNowPerson);
}

// The first scale of contents 601 is the number needed. If it were 10, then 9 players would bring
// the warning and 10 would not. An empty list means no warning, and has to be ruled out before the
// first element is read.
void WarnOfTooFew(const WorldChange& change) {
    const std::vector<int32_t>& needed = Data().GET_CONTENTS_DATA(601).mScales;
    if (!needed.empty() && change.sent.mBattleRoyalNowPerson < needed[0])
        Notify<91_notice>(change);
}

// The start

/// Until they tell, the others are where the player is.
void BeginAsParty(const UIInGame& hud) {
    if (hud.UIIngameChat) {
        hud.UIIngameChat->Object().SetActive(true);
        hud.UIIngameChat->Reset();
    }
    const Ref<PlayerActor> own = InGameManager::OwnPlayer();
    if (!own || !hud.UIBattleFieldInGameUI)
        return;
    // Takes the first and third coordinate and sets the height between them to 0.
    const Array<float>& place = own->AvatarInfo.mG_ACTION_INFO.mCoord_1;
    for (BattleFieldPartyData::MemberData& member : hud.UIBattleFieldInGameUI->battleFieldPartyData.listMemberData)
        member.userPos = {place[0], 0, place[2]};
}

void ShowForFight(const UIInGame& hud) {
    SET_ACTIVE_GAMEOBJECT(true, hud.UIMiniMap);
    if (hud.uiInGameMenuUIcontrol)
        SET_ACTIVE_GAMEOBJECT(true, hud.uiInGameMenuUIcontrol->tempFixRotBtn);
    if (hud.UIBattleFieldInGameUI) {
        SET_ACTIVE_GAMEOBJECT(false, hud.UIBattleFieldInGameUI->exitbutton);
        hud.UIBattleFieldInGameUI->isWorkSortNumber98 = true;
    }
}

// The play screen may be missing, and then only its part is skipped: the buff list is still
// requested and the countdown message still gets its 0.
void Begin(const WorldChange&) {
    if (const Ref<UIInGame> hud = UIInGame::Instance()) {
        if (UtilitySetting::IsBattleFieldPartyMode())
            BeginAsParty(*hud);
        ShowForFight(*hud);
    }
    Network().T_BATTLE_ROYAL_BUFF_LIST(true);
    UtilitySetting::BattleFieldRemainBroadcastMessage(0);
}

// The circle

void TellWithSound(int32_t notice) {
    Global().PLAY_UI_EFFECT_SOUND(8);
    Global().SHOW_BROADCAST_MESSAGE_POPUP(notice);
}

/// Shows the next circle in the last minute before this one moves.
void AwaitMove(const WorldChange& change) {
    // At 61 seconds nothing happens. At 60 the barrier data is set and notice 87 comes with a
    // sound, from 59 to 2 only the data is set, and at 1 notice 88 is added if there is a next
    // circle. The notices need the exact second, while the data call repeats with each change of
    // 60 or less.
    constexpr int32_t lastMinute = 60, lastSecond = 1;
    const int32_t seconds = change.sent.mBattleRoyalBarrierRemainWaitTime;
    if (seconds <= lastMinute)
        BarrierManager::Instance().StatingSetBarrierData();
    if (seconds == lastMinute)
        TellWithSound(87_notice);
    // The index is checked one ahead, so the last circle does not announce another.
    if (seconds == lastSecond && Data().mBARRIER_DATA.Has(change.sent.mBattleRoyalBarrierIndex + 1))
        TellWithSound(88_notice);
}

// Runs first in change 102, before that change's events go out, so that listeners find the
// barrier's starting state already reset.
void AllowNextPhase(const WorldChange&) {
    BarrierManager::Instance().ResetStartingSerBarrierState();
}

constexpr auto CircleIsKnown = Raise<Id::BATTLE_ROYLE_BARRIER_INFO_DATA_READY>;
constexpr auto CircleHasData = Raise<Id::SERVER_R_BATTLE_ROYAL_BARRIER_DATA_UPDATE>;
// Makes one teller for each state, so that the table can name the state without a function of its
// own.
template <E_BARRIER_STATE state> constexpr auto CircleIs = Raise<Id::SERVER_R_BATTLE_ROYAL_BARRIER_STATE_UPDATE, state>;

// The order inside InOrder matters to listeners: a stopping circle tells its state before its
// data, a moving one its data before its state.
constexpr WorldKind Kinds[] = {
    {91, 91, TakeField, Everybody, Invite},
    {92, 92, TakeField, Fighters, CountDown},
    {93, 93, TakeField},
    {94, 94, TakeField, Everybody, TellPlayersLeft},
    {95, 95, TakeField, Fighters, WarnOfTooFew},
    {96, 97, TakeField},
    {98, 98, TakeFieldAndCircle, Fighters, Begin},
    {99, 99, TakeField, Fighters, Raise<Id::SERVER_R_BATTLE_ROYAL_REMAIN_COUNT>},
    {100, 100, TakePhase, Fighters, AwaitMove},
    {101, 101, TakeCircle, Fighters, CircleIsKnown},
    {102, 102, TakeCircle, Fighters,
     InOrder<AllowNextPhase, CircleIsKnown, CircleIs<E_BARRIER_STATE::Stop>, CircleHasData>},
    {103, 103, TakeCircle, Fighters, InOrder<CircleIsKnown, CircleHasData, CircleIs<E_BARRIER_STATE::Move>>},
};

} // namespace

std::span<const WorldKind> BattleFieldKinds() {
    return Kinds;
}
