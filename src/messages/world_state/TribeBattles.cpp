/*
 * Gives the table for change kinds 1 to 17. Kinds 1 to 7 belong to the battle of one level
 * bracket: TakeBracket copies the row of the live arrays that the change's index names, and
 * OwnBracket keeps the telling to characters of that bracket. Kinds 8 to 17 belong to the battle
 * for the plain, whose fields TakePlain copies whole; some of them are told to everybody, others
 * to those who stand on the plain. Telling means popups, events and, when peace returns, fresh
 * names and a fresh target display.
 */
#include "data/PlacesAndPeople.h"
#include "messages/world_state/WorldKind.h"
#include "net/S02_NETWORK_OBJECT.h"
#include "rules/CurrentCharacter.h"
#include "rules/Sides.h"
#include "ui/hud/UIInGame.h"
#include "ui/hud/UIInGameActorInfo.h"
#include "world/InGameManager.h"

// The tribes' battle of each level bracket, and the one for the dragon's plain.

namespace {

using Id = BCMsgID;

// The battle of a bracket, which the change's index names

void TakeBracket(G_WORLD_INFO& world, const WorldChange& change) {
    // The list compiles because the eight members share one type; a field of another type needs a
    // loop of its own. With index 2 the entries (2, 0), (2, 1) and so on up to Length(1) are
    // copied, and the other brackets keep theirs.
    for (const auto field : {&G_WORLD_INFO::mTribeLevelBattleState, &G_WORLD_INFO::mTribeLevelBattleTime,
                             &G_WORLD_INFO::mTribeLevelBattleMaxPerson, &G_WORLD_INFO::mTribeLevelBattleNowPerson,
                             &G_WORLD_INFO::mTribeLevelBattleRemainTime, &G_WORLD_INFO::mTribeLevelBattlePoint,
                             &G_WORLD_INFO::mTribeLevelBattleWinTime, &G_WORLD_INFO::mTribeLevelBattleWinTribe})
        for (int tribe = 0; tribe < (world.*field).Length(1); ++tribe)
            (world.*field)(change.index, tribe) = (change.sent.*field)(change.index, tribe);
}

bool OwnBracket(const WorldChange& change) {
    return UtilitySetting::Get_LevelCombatIndex() == change.index;
}

bool Fighters(const WorldChange& change) {
    return OwnBracket(change) && Global().CheckTribeWarZone();
}

bool Invited(const WorldChange& change) {
    return OwnBracket(change) && UtilitySetting::FightsInLevelBattles();
}

void AnnounceStart(const WorldChange& change) {
    constexpr int32_t lastMinutes = 5, soon = 11_notice, last = 12_notice;
    // A value of exactly 5 picks notice 12 and puts 5 into it; another value, such as 10, goes
    // into notice 11.
    Global().SHOW_BROADCAST_MESSAGE_POPUP(change.value == lastMinutes ? last : soon, change.value);
}

void RaiseEnd(const WorldChange& change) {
    // Sends index and value together, which neither RaiseIndex nor RaiseValue does.
    BroadCastMessenger::Broadcast(Id::SERVER_R_LEVEL_COMBAT_END, change.index, change.value);
}

// The battle for the plain

void TakePlain(G_WORLD_INFO& world, const WorldChange& change) {
    using World = G_WORLD_INFO;
    CopyFields(world, change.sent, &World::mTribeOccupationBattleState, &World::mTribeOccupationBattleTime,
               &World::mTribeOccupationBattleMaxPerson, &World::mTribeOccupationBattleNowPerson,
               &World::mTribeOccupationBattleRemainTime, &World::mTribeOccupationBattleOccupatioTribe,
               &World::mTribeOccupationBattleOccupatioGuildName, &World::mTribeOccupationBattleOccupatioAvatarName,
               &World::mTribeOccupationBattleOccupatioTime, &World::mTribeOccupationBattleWinTime,
               &World::mTribeOccupationBattleWinTribe, &World::mTribeOccupationBattleWinGuildName,
               &World::mTribeOccupationBattleWinAvatarName, &World::mTribeOccupationBattleRewardTime);
}

bool OnPlain(const WorldChange&) {
    return Global().mZONE_NUMBER == SpecialZone::DragonPlain;
}

void ShowPortals(const WorldChange&) {
    if (const Ref<InGameManager> play = Network().InGameManager)
        play->CheckDragonCombatPortal();
}

void TellRoom(const WorldChange&) {
    constexpr int32_t open = 14_notice;
    // Reads the live record, which holds the new number because TakePlain has run before the
    // telling.
    Global().SHOW_BROADCAST_MESSAGE_POPUP(open, Global().mG_WORLD_INFO.mTribeOccupationBattleMaxPerson[0]);
}

/// Who is an enemy no more looks so again.
void ShowPeace() {
    // Manager, HUD and actor display are all needed before the first step, so the names are not
    // reset without the target's display following.
    const Ref<InGameManager> play = InGameManager::Instance();
    const Ref<UIInGame> hud = UIInGame::Instance();
    if (!play || !hud || !hud->UIActorInfo)
        return;
    play->ResetVagabondNicknameLabel();
    if (const Ref<PlayerActor> target = play->GetCurrentPlayerActorTarget())
        hud->UIActorInfo->SetActive_PICK_PlayerActor(target, false);
}

void EndByTime(const WorldChange& change) {
    constexpr int32_t nobodyWon = 15_notice;
    if (OnPlain(change)) {
        ShowPeace();
        // Raised on the plain alone, while the popup below goes to everybody.
        BroadCastMessenger::Broadcast(Id::SERVER_R_DRAGON_COMBAT_TIMEOUT_END);
    }
    Global().SHOW_BROADCAST_MESSAGE_POPUP(nobodyWon);
}

void EndByVictory(const WorldChange& change) {
    // Here the place decides about the names alone; the event goes to everybody, unlike the one
    // for the end by time.
    if (OnPlain(change))
        ShowPeace();
    BroadCastMessenger::Broadcast(Id::SERVER_R_DRAGON_COMBAT_OCCUPATION_SUCESS);
}

constexpr WorldKind Kinds[] = {
    {1, 1, TakeBracket, Invited, AnnounceStart}, // wherever they are
    {2, 2, TakeBracket},
    {3, 3, TakeBracket, Fighters, InOrder<RaiseIndex<Id::SERVER_R_LEVEL_COMBAT_START>, StartIdleTimer>},
    {4, 4, TakeBracket, Fighters, RaiseValue<Id::SERVER_R_LEVEL_COMBAT_END_TIME_SECOND>},
    {5, 5, TakeBracket, Fighters, RaiseIndex<Id::SERVER_R_LEVEL_COMBAT_POINT>},
    {6, 6, TakeBracket, Fighters, InOrder<RaiseEnd, StopIdleTimer>},
    {7, 7, TakeBracket},
    {8, 8, TakePlain, Everybody, InOrder<ShowPortals, NotifyValue<13_notice>>},
    {9, 9, TakePlain, Everybody, InOrder<ShowPortals, TellRoom>},
    {10, 10, TakePlain},
    {11, 11, TakePlain, OnPlain, RaiseValue<Id::SERVER_R_DRAGON_COMBAT_END_TIME_SECOND>},
    {12, 12, TakePlain, Everybody, EndByTime},
    {13, 13, TakePlain, OnPlain, Raise<Id::SERVER_R_DRAGON_COMBAT_OCCUPATION_START>},
    {14, 14, TakePlain, OnPlain, Raise<Id::SERVER_R_DRAGON_COMBAT_OCCUPATION_FAIL>},
    {15, 15, TakePlain, OnPlain, RaiseValue<Id::SERVER_R_DRAGON_COMBAT_OCCUPATION_PROGRESS>},
    {16, 16, TakePlain, Everybody, EndByVictory},
    {17, 17, TakePlain, Everybody, ShowPortals},
};

} // namespace

// The table has static storage, so the span stays valid for the caller.
std::span<const WorldKind> TribeBattleKinds() {
    return Kinds;
}
