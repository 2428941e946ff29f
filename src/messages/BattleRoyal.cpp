/*
 * Turns the server's messages about a battle field into broadcasts, stored lists and changes to
 * the players in view. Short news, such as a death or a count, is passed on at once. Lists of
 * winners, ranks and buffs are first stored in the global object, from where other code can take
 * them later. Handlers that concern the bodies in the scene go through the players of the running
 * game, and do nothing to them when there is no game. The last part keeps the costume for the
 * first rank in step with the character window.
 */
#include "actors/player/PlayerActor.h"
#include "actors/world/SwordBuffEffect.h"
#include "core/BroadCastMessenger.h"
#include "messages/Objects.h"
#include "messages/Windows.h"
#include "net/S02_NETWORK_OBJECT.h"
#include "records/G_OBJECT_FOR_AVATAR.h"
#include "records/G_OBJECT_FOR_BATTLE_ROYAL_BUFF_INFO_DATA.h"
#include "records/G_OBJECT_FOR_BATTLE_ROYAL_WINNER.h"
#include "records/G_WORLD_INFO.h"
#include "records/RANK_AVATAR_INFO_FACTOR.h"
#include "rules/BattleFields.h"
#include "ui/character/panel/UICharacterPanel.h"
#include "ui/contents/battlefield/BattleFieldUserBuffData.h"
#include "world/InGameManager.h"

// What happens to the fighters of a battle field, and how they have fared.

namespace {

using Id = BCMsgID;

constexpr int32_t TopRankCostume = 99999; // as equipment that a player puts on anew

// Runs the deed on each player whose place is filled and whose state is valid. Deeds can therefore
// use the reference without testing it.
template <class Deed> void ForEachPlayer(Deed deed) {
    if (const Ref<InGameManager> play = InGameManager::Instance())
        for (const Ref<PlayerActor>& player : play->Players)
            if (player && player->mValidState)
                deed(*player);
}

void ShowRewardCostume() {
    if (const Ref<UICharacterPanel> window = CharacterWindow())
        window->UpdateBattleFieldRankOneCostume();
}

} // namespace

// The fight

void S02_NETWORK_OBJECT::R_BATTLE_ROYAL_DEAD(wire::WireReader& message) {
    BroadCastMessenger::Broadcast(Id::SERVER_R_BATTLE_ROYAL_DEAD, message.Read<int32_t>());
}

void S02_NETWORK_OBJECT::R_BATTLE_ROYAL_DEAD_BY(wire::WireReader& message) {
    // Both names are read here and not among the arguments below, because C++ does not fix the
    // order in which arguments are evaluated. A single read may stay there.
    const std::string by = message.Read(wire::Text(21)), fallen = message.Read(wire::Text(21));
    BroadCastMessenger::Broadcast(Id::SERVER_R_BATTLE_ROYAL_DEAD_BY, by, fallen, message.Read<int32_t>());
}

void S02_NETWORK_OBJECT::R_BATTLE_ROYAL_REMAIN_USER_COUNT(wire::WireReader& message) {
    // A number that AreCounts turns down is dropped, and listeners keep the last count they heard.
    if (const auto count = message.Read<int32_t>(); AreCounts({count}, "a battle's players"))
        BroadCastMessenger::Broadcast(Id::SERVER_R_BATTLE_ROYAL_USER_COUNT, count);
}

void S02_NETWORK_OBJECT::R_BATTLE_ROYAL_KILL_COUNT(wire::WireReader& message) {
    if (const auto count = message.Read<int32_t>(); AreCounts({count}, "a battle's victories"))
        BroadCastMessenger::Broadcast(Id::SERVER_R_BATTLE_ROYAL_KILL_COUNT, count);
}

void S02_NETWORK_OBJECT::R_BATTLE_ROYAL_WINNER(wire::WireReader& message) {
    BroadCastMessenger::Broadcast(Id::SERVER_R_BATTLE_ROYAL_WIN, message.Read(wire::Text(21)));
}

void S02_NETWORK_OBJECT::R_BATTLE_ROYAL_BARRIER_DAMAGE(wire::WireReader& message) {
    BroadCastMessenger::Broadcast(Id::SERVER_R_BATTLE_ROYAL_BARRIER_USER_HIT, message.Read<int32_t>());
}

/// Where the circle is, for who was away for a while.
void S02_NETWORK_OBJECT::R_BATTLE_ROYAL_INFO(wire::WireReader& message) {
    // Elsewhere the message is dropped unread, so a late one cannot change the world's record
    // after the player has left.
    if (!UtilitySetting::IsBattleFieldZone())
        return;
    const G_WORLD_INFO& sent = PACKET_TO_G_WORLD_INFO(message);
    // Only the barrier's parts are taken over, the rest of the world's record stays. Both are in
    // place before the broadcast, so listeners find data and size that belong together.
    Global().mG_WORLD_INFO.AssignBattleFieldBarrierInfo(sent);
    Global().mG_WORLD_INFO.AssignBattleFieldBarrierSize(sent);
    BroadCastMessenger::Broadcast(Id::SERVER_R_BATTLE_ROYAL_BARRIER_DATA_UPDATE);
}

/// What one fighter has picked up.
void S02_NETWORK_OBJECT::R_BATTLE_ROYAL_BUFF_LIST(wire::WireReader& message) {
    constexpr int buffs = 8;
    const auto fighter = std::make_shared<BattleFieldUserBuffData>();
    auto& corrections = fighter->correctionUserStatus;
    // The order in this list is the order in the message.
    for (float* share :
         {&corrections.attack, &corrections.defense, &corrections.elementAttack, &corrections.elementDefense})
        message(*share);
    // All eight places are read, used or not, because the name comes after them. A place is empty
    // only if index and time are both 0; one with index 0 and some time left is kept.
    for (int i = 0; i < buffs; ++i) {
        G_OBJECT_FOR_BATTLE_ROYAL_BUFF_INFO_DATA buff;
        PACKET_TO_G_OBJECT_FOR_BATTLE_ROYAL_BUFF_INFO_DATA(message, buff);
        if (buff.mBuffSkillIndex != 0 || buff.mBuffRemainTime != 0)
            fighter->listActiveBuffDatas.push_back({buff.mBuffSkillIndex, buff.mBuffRemainTime});
    }
    fighter->nickName = message.Read(wire::Text(21));
    // Replaces the fighter's former record as a whole, so buffs that are missing from this message
    // are gone.
    Global().dicUserBuffList[fighter->nickName] = fighter;
    // Listeners get the record before the loop below has set its playerActor, so they cannot count
    // on it.
    if (fighter->nickName == OwnCharacter().mAvatarName)
        BroadCastMessenger::Broadcast(Id::SERVER_R_BATTLE_ROYAL_BUFF_LIST, *fighter);
    ForEachPlayer([&](PlayerActor& player) {
        if (player.AvatarInfo.mAvatarName != fighter->nickName)
            return;
        // A fighter who has no body in the scene keeps a record without an actor. The effect is
        // refreshed last, when both the record and its actor are in place.
        fighter->playerActor = player;
        SwordBuffEffect::Refresh(player);
    });
}

// Winners and rankings

void S02_NETWORK_OBJECT::R_BATTLE_ROYAL_WINNNER_LIST(wire::WireReader& message) {
    constexpr int places = 256;
    auto& winners = Global().mBATTLE_ROYAL_WINNER_LIST;
    // Every place starts from a fresh record, so nothing of the former list shows through. The
    // icons wait until the whole list has been read.
    winners.assign(places, Fresh<G_OBJECT_FOR_BATTLE_ROYAL_WINNER>());
    for (G_OBJECT_FOR_BATTLE_ROYAL_WINNER& winner : winners)
        PACKET_TO_G_OBJECT_FOR_BATTLE_ROYAL_WINNER(message, winner);
    ForEachPlayer([](PlayerActor& player) { player.SetBattleFieldIcon(); });
}

/// Only the best thirty of the list are shown.
void S02_NETWORK_OBJECT::R_BATTLE_ROYAL_RANK_LIST_INFO(wire::WireReader& message) {
    constexpr int sent = 129, shown = 30;
    S01_GLOBAL_OBJECT& global = Global();
    global.BattleFieldRankList.clear();
    // All 129 records are unpacked although 30 are kept, because the player's own rank and points
    // come after them.
    for (int place = 0; place < sent; ++place) {
        auto fighter = Fresh<RANK_AVATAR_INFO_FACTOR>();
        PACKET_TO_RANK_AVATAR_INFO_FACTOR(message, fighter);
        // Places without a name are left out and later ones move up, so an index in the list need
        // not be the place: with place 0 unnamed, place 1 gets index 0.
        if (place < shown && !fighter.mAvatarName.empty())
            global.BattleFieldRankList.push_back(fighter);
    }
    message(global.MyBattleFieldRanking);
    message(global.MyBattleFieldPoint);
}

void S02_NETWORK_OBJECT::R_BATTLE_ROYAL_RANK_RESULT_LIST_INFO(wire::WireReader&) {} // nothing shows it

void S02_NETWORK_OBJECT::R_BATTLE_ROTAL_RANK_RESULT_USER_RANK(wire::WireReader& message) {
    message(Global().MyResultBattleFieldRanking);
    message(Global().MyResultBattleFieldPoint);
}

// The costume of those who came first

void S02_NETWORK_OBJECT::R_OBJECT_BATTLE_ROYAL_RANK_REWARD_EFFECT_VIEW_STATE_FOR_AVATAR_OBJECT(
    wire::WireReader& message) {
    const Ref<PlayerActor> player =
        SetLook(message, PlayerActors, &G_OBJECT_FOR_AVATAR::mBattleRoyalRankRewardEffectViewState,
                &G_AVATAR_INFO::mBattleRoyalRankRewardEffectViewState);
    // Without a player there is nobody to dress, and the window stays as it is.
    if (!player)
        return;
    // The costume is put on anew for anyone whose state has changed, the window is refreshed only
    // for the player in place 0.
    player->ResetForceEquipment(TopRankCostume);
    if (player == PlayerActors[0])
        ShowRewardCostume();
}

void S02_NETWORK_OBJECT::R_BATTLE_ROYAL_RANK_REWARD_EFFECT_VIEW(wire::WireReader&) {}

/// A new ranking begins.
void S02_NETWORK_OBJECT::R_BATTLE_ROYAL_RANK_DATA_CALCULATE(wire::WireReader&) {
    // Only the rank goes back to 0; the points of the last result stay until the next one arrives.
    // The own player's state is cleared before the window is refreshed.
    Global().MyResultBattleFieldRanking = 0;
    if (const Ref<PlayerActor> own = ::InGameManager::OwnPlayer())
        own->AvatarInfo.mBattleRoyalRankRewardEffectViewState = 0;
    ShowRewardCostume();
}
