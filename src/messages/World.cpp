/*
 * Brings the server's view of the zone into the client: entering it, objects that come and go, the
 * looks of players and what they do. Entering fills the global state and then takes the actor
 * lists from the scene manager; the later handlers search those lists by id. The first player in
 * the list is the own character, whose looks are kept both on the actor and in its character
 * record. Messages are read even outside the play scene, but the scene manager hears of objects
 * and actions only within it.
 */
#include "actors/player/PlayerAction.h"
#include "net/S02_NETWORK_OBJECT.h"
#include "net/Waiting.h"

#include "actors/monster/EnemyActor.h"
#include "actors/player/PlayerActor.h"
#include "core/BroadCastMessenger.h"
#include "core/Debug.h"
#include "core/InGameTimeManager.h"
#include "core/S01_GLOBAL_OBJECT.h"
#include "data/MONSTER_DATA.h"
#include "data/S03_DATA_OBJECT.h"
#include "data/S15_GAME_DEF.h"
#include "messages/Objects.h"
#include "messages/world_state/Raids.h"
#include "records/G_CASTLE_INFO.h"
#include "records/G_GUILD_INFO.h"
#include "records/G_OBJECT_FOR_AVATAR.h"
#include "records/G_OBJECT_FOR_ITEM.h"
#include "records/G_OBJECT_FOR_MONSTER.h"
#include "records/G_OBJECT_FOR_NPC.h"
#include "records/G_PARTY_INFO.h"
#include "records/G_WORLD_INFO.h"
#include "rules/RaidZones.h"
#include "rules/TribesAndMaps.h"
#include "ui/hud/UIInGame.h"
#include "world/InGameManager.h"
#include "world/scripts/RaidManager.h"
#include "world/services/S04_UTILITY_OBJECT.h"

#include <algorithm>

using namespace engine;

namespace {

constexpr int32_t CastleCostume = 16; // as equipment that a player puts on anew

bool InPlayScene() {
    return Global().mPRESENT_SCENE_NUMBER == PlayScene;
}

/// What the own character has begun already when the server grants it ...
constexpr std::initializer_list<int32_t> AlwaysBegun{6, 7, 8, 9, 50, 54, 104, 110};
/// ... and what it has only if it does it still.
constexpr std::initializer_list<int32_t> PerhapsBegun{2, 3, 4, 5, 100, 101, 103, 109};

} // namespace

// Replaces the height, element 1, with the one looked up for the position, and leaves elements 0
// and 2 alone. It changes the action in place, so it has to run before the action is stored or
// handed to the scene.
void PutOnGround(G_ACTION_INFO& action) {
    Array<float>& place = action.mCoord_1;
    place[1] = S04_UTILITY_OBJECT::Instance().GET_Y_COORD(place[0], place[1], place[2]);
}

// The two member pointers name the same look in two records: `look` on the actor and `own` in the
// own character's record. Returns the player so that the caller can redraw what the look affects,
// or nothing if no such player is in the list.
Ref<PlayerActor> SetLook(wire::WireReader& message, const Array<Ref<PlayerActor>>& players,
                         int32_t G_OBJECT_FOR_AVATAR::*look, int32_t G_AVATAR_INFO::*own) {
    message.Skip(4);
    const ObjectId id = ReadId(message);
    const auto state = message.Read<int32_t>();
    const Ref<PlayerActor> player = Find(players, id);
    // Without an actor nothing is stored, not even for the own character. Past this point the list
    // holds at least one player, so players[0] exists.
    if (!player)
        return {};
    if (player == players[0])
        OwnCharacter().*own = state;
    player->AvatarInfo.*look = state;
    return player;
}

// Into the zone

void S02_NETWORK_OBJECT::R_ZONE_2_OK(wire::WireReader& message) {
    // Taken anew with each entry; the handlers below use this member and test it before each call.
    InGameManager = ::InGameManager::Instance();
    const auto playerLimit = message.Read<int32_t>(), playersPresent = message.Read<int32_t>();
    // The declarations follow the order of the message and must not be rearranged. Everything is
    // read before anything is stored below.
    const G_WORLD_INFO& world = PACKET_TO_G_WORLD_INFO(message);
    const G_CASTLE_INFO& castle = PACKET_TO_G_CASTLE_INFO(message);
    const auto channel = message.Read<int32_t>();
    const G_AVATAR_INFO& character = PACKET_TO_G_AVATAR_INFO(message, 0);
    const G_PARTY_INFO& party = PACKET_TO_G_PARTY_INFO(message);
    const G_GUILD_INFO& guild = PACKET_TO_G_GUILD_INFO(message);
    const ObjectId own = ReadId(message);
    G_OBJECT_FOR_AVATAR& object = PACKET_TO_G_OBJECT_FOR_AVATAR(message);
    const auto prisonState = message.Read<int32_t>(), prisonTime = message.Read<int32_t>();
    // Before the object is assigned to the global state, so that the corrected height is what gets
    // stored there.
    PutOnGround(object.mG_ACTION_INFO);

    S01_GLOBAL_OBJECT& global = Global();
    global.mPLAYER_LIMIT_NUM = playerLimit;
    global.mPLAYER_PRESENT_NUM = playersPresent;
    global.mG_WORLD_INFO.Assign(world);
    global.mG_CASTLE_INFO.Assign(castle);
    global.mCHANNEL_NUMBER = channel;
    OwnCharacter().Assign(character);
    global.mG_PARTY_INFO.Assign(party);
    global.mG_GUILD_INFO.Assign(guild);
    // Index and unique number together identify the own character; R_G_ACTION_INFO_OK compares
    // both.
    global.mMY_OBJECT_INDEX = own.index;
    global.mMY_UNIQUE_NUMEBR = own.unique;
    global.mG_OBJECT_FOR_AVATAR.Assign(object);
    global.mCASTLE_PRISON_STATE = prisonState;
    global.mCASTLE_PRISON_TIME = prisonTime;
    // The global state above is filled in any scene; only what needs the scene manager is left
    // out.
    if (!InPlayScene() || !InGameManager)
        return;

    UtilitySetting::SetBGM(true);
    // Runs after the global state is filled and before the lists are taken from the manager.
    InGameManager->R_ZONE_2_OK();
    // SetLook and the other handlers search these lists, so until this has run they work with what
    // was there before.
    PlayerActors = InGameManager->Players;
    EnemyActors = InGameManager->Enemys;
    UI_InGame = UIInGame::Instance();
}

void S02_NETWORK_OBJECT::R_SERVER_TIME(wire::WireReader& message) {
    InGameTimeManager::Instance().UpdateServerTime(message.Read<int32_t>());
    // Asks for the instance itself, so it does not depend on R_ZONE_2_OK having set the member.
    if (const Ref<::InGameManager> play = ::InGameManager::Instance())
        play->UpdateSoulAnimalPotal();
}

void S02_NETWORK_OBJECT::R_PEACE_CHANNEL_TIME(wire::WireReader& message) {
    OwnCharacter().mPeaceChannelTime = message.Read<int32_t>();
}

// What comes and goes

void S02_NETWORK_OBJECT::R_INSERT_AVATAR_OBJECT(wire::WireReader& message) {
    const ObjectId id = ReadId(message);
    G_OBJECT_FOR_AVATAR& player = PACKET_TO_G_OBJECT_FOR_AVATAR(message);
    // The height is put right before the scene receives the object.
    PutOnGround(player.mG_ACTION_INFO);
    if (InPlayScene() && InGameManager)
        InGameManager->R_INSERT_AVATAR_OBJECT(id.index, id.unique, player);
}

void S02_NETWORK_OBJECT::R_INSERT_NPC_OBJECT(wire::WireReader& message) {
    const ObjectId id = ReadId(message);
    // The height is left as it was sent, unlike that of players and items.
    const G_OBJECT_FOR_NPC& npc = PACKET_TO_G_OBJECT_FOR_NPC(message);
    if (InPlayScene() && InGameManager)
        InGameManager->R_INSERT_NPC_OBJECT(id.index, id.unique, npc);
}

void S02_NETWORK_OBJECT::R_INSERT_MONSTER_OBJECT(wire::WireReader& message) {
    const ObjectId id = ReadId(message);
    G_OBJECT_FOR_MONSTER& monster = PACKET_TO_G_OBJECT_FOR_MONSTER(message);
    // A monster without data is logged and dropped before the scene hears of it. The record has
    // been read by then.
    if (!Data().mMONSTER_INFO.Find(monster.mIndex)) // it would be there without being seen
        return Debug::LogErrorFormat("there is no monster {0}", monster.mIndex);
    // Guard monsters keep the height that the server sent; the others are put on the ground.
    if (!Data().CHECK_GUARD_MONSTER(monster.mIndex))
        PutOnGround(monster.mG_ACTION_INFO);
    if (InPlayScene() && InGameManager)
        InGameManager->R_INSERT_MONSTER_OBJECT(id.index, id.unique, monster);
}

void S02_NETWORK_OBJECT::R_INSERT_ITEM_OBJECT(wire::WireReader& message) {
    const ObjectId id = ReadId(message);
    G_OBJECT_FOR_ITEM& item = PACKET_TO_G_OBJECT_FOR_ITEM(message);
    PutOnGround(item.mG_ACTION_INFO);
    if (InPlayScene() && InGameManager)
        InGameManager->R_INSERT_ITEM_OBJECT(id.index, id.unique, item);
}

void S02_NETWORK_OBJECT::R_DELETE_AVATAR_OBJECT(wire::WireReader& message) {
    const ObjectId id = ReadId(message);
    if (InPlayScene() && InGameManager)
        InGameManager->R_DELETE_AVATAR_OBJECT(id.index, id.unique);
}

void S02_NETWORK_OBJECT::R_DELETE_NPC_OBJECT(wire::WireReader& message) {
    // Both numbers go to the scene, which decides what to do with an id that it does not have.
    const ObjectId id = ReadId(message);
    if (InPlayScene() && InGameManager)
        InGameManager->R_DELETE_NPC_OBJECT(id.index, id.unique);
}

void S02_NETWORK_OBJECT::R_DELETE_MONSTER_OBJECT(wire::WireReader& message) {
    const ObjectId id = ReadId(message);
    if (InPlayScene() && InGameManager)
        InGameManager->R_DELETE_MONSTER_OBJECT(id.index, id.unique);
}

void S02_NETWORK_OBJECT::R_DELETE_ITEM_OBJECT(wire::WireReader& message) {
    const ObjectId id = ReadId(message);
    if (InPlayScene() && InGameManager)
        InGameManager->R_DELETE_ITEM_OBJECT(id.index, id.unique);
}

void S02_NETWORK_OBJECT::R_OBJECT_USE_TELEPORT(wire::WireReader&) {} // nothing shows it

// How players show themselves

void S02_NETWORK_OBJECT::R_OBJECT_COSTUME_VIEW_STATE(wire::WireReader& message) {
    if (const Ref<PlayerActor> player = SetLook(message, PlayerActors, &G_OBJECT_FOR_AVATAR::mCostumeViewState,
                                                &G_AVATAR_INFO::mCostumeViewState)) {
        // One state covers both costume slots, so both are put on anew.
        player->ResetForceEquipment(S15_GAME_DEF::EQUIP_SLOT_14_EVENT_COSTUME);
        player->ResetForceEquipment(S15_GAME_DEF::EQUIP_SLOT_09_COSTUME);
    }
}

void S02_NETWORK_OBJECT::R_OBJECT_CAPE_VIEW_STATE(wire::WireReader& message) {
    if (const Ref<PlayerActor> player =
            SetLook(message, PlayerActors, &G_OBJECT_FOR_AVATAR::mCapeViewState, &G_AVATAR_INFO::mCapeViewState))
        player->ResetForceEquipment(S15_GAME_DEF::EQUIP_SLOT_01_CLOAK);
}

void S02_NETWORK_OBJECT::R_OBJECT_CASTLE_COSTUME_STATE(wire::WireReader& message) {
    // Wearing and showing the castle costume are two separate states, but both redraw the same
    // equipment.
    if (const Ref<PlayerActor> player = SetLook(message, PlayerActors, &G_OBJECT_FOR_AVATAR::mCastleCostumeState,
                                                &G_AVATAR_INFO::mCastleCostumeState))
        player->ResetForceEquipment(CastleCostume);
}

void S02_NETWORK_OBJECT::R_OBJECT_CASTLE_COSTUME_VIEW_STATE(wire::WireReader& message) {
    if (const Ref<PlayerActor> player = SetLook(message, PlayerActors, &G_OBJECT_FOR_AVATAR::mCastleCostumeViewState,
                                                &G_AVATAR_INFO::mCastleCostumeViewState))
        player->ResetForceEquipment(CastleCostume);
}

void S02_NETWORK_OBJECT::R_OBJECT_GM_STATE(wire::WireReader& message) {
    // No equipment depends on this state; the actor updates its visibility instead.
    if (const Ref<PlayerActor> player =
            SetLook(message, PlayerActors, &G_OBJECT_FOR_AVATAR::mGMState, &G_AVATAR_INFO::mGMState))
        player->OnYoungJaVisibleChange();
}

void S02_NETWORK_OBJECT::R_OBJECT_SET_BULLET_STATE(wire::WireReader& message) {
    // The id comes first here and the four skipped bytes after it, the reverse of SetLook, which
    // is why that helper does not fit.
    const Ref<PlayerActor> player = Find(PlayerActors, ReadId(message));
    message.Skip(4);
    const auto state = message.Read<int32_t>();
    // Only state 1 turns the effect on, and any other number turns it off. The own record below
    // keeps the number itself.
    if (player)
        player->LoadBulletEffect(state == 1);
    if (player && player == PlayerActors[0])
        OwnCharacter().mBulletState = state;
}

void S02_NETWORK_OBJECT::R_COSTUME_VIEW_STATE_OK(wire::WireReader&) {}

void S02_NETWORK_OBJECT::R_CAPE_VIEW_STATE_OK(wire::WireReader&) {}

void S02_NETWORK_OBJECT::R_CASTLE_COSTUME_STATE_OK(wire::WireReader& message) {
    // 0 is success. After anything else the state in the message is left unread and the stored one
    // stays.
    if (message.Read<int32_t>() != 0)
        return;
    // Read straight into the own record, so listeners to the broadcast find the new state there.
    message(OwnCharacter().mCastleCostumeState);
    BroadCastMessenger::Broadcast(BCMsgID::UI_CASTLE_UPDATE_BY_TOGGLE, true);
}

void S02_NETWORK_OBJECT::R_CASTLE_COSTUME_VIEW_STATE_OK(wire::WireReader& message) {
    // The second number is read only after a success, and listeners get true when it is 0.
    if (message.Read<int32_t>() == 0)
        BroadCastMessenger::Broadcast(BCMsgID::UI_CASTLE_UPDATE_BY_TOGGLE, message.Read<int32_t>() == 0);
}

void S02_NETWORK_OBJECT::R_GM_STATE_OK(wire::WireReader& message) {
    if (message.Read<int32_t>() == 0)
        BroadCastMessenger::Broadcast(BCMsgID::INGAME_GM_STATE_UPDATED);
}

void S02_NETWORK_OBJECT::R_MAP_EFFECT(wire::WireReader& message) {
    using enum E6thRaidAction;
    static constexpr E6thRaidAction actions[] = {BOSS_LOCK_SKILL, PAIN_STONE_MESSAGE, BLOOD_FLOWER_MESSAGE,
                                                 BLOOD_POND_MESSAGE};
    const auto effect = message.Read<int32_t>();
    // Outside the zone of the sixth raid there is no script to run, and the effect is dropped.
    const Ref<RaidManager> script = UtilitySetting::Is6thRaidZone(Global().mZONE_NUMBER) ? RaidScript() : nullptr;
    // Effects count from 1 and the array from 0: effect 1 runs BOSS_LOCK_SKILL and effect 4 runs
    // BLOOD_POND_MESSAGE, while 0 and 5 do nothing.
    if (script && effect >= 1 && effect <= int32_t(std::size(actions)))
        script->Run6thRaidAction(actions[effect - 1]);
}

// What they do

void S02_NETWORK_OBJECT::R_G_ACTION_INFO_OK(wire::WireReader& message) {
    const auto sort = message.Read<int32_t>();
    const ObjectId id = ReadId(message);
    G_ACTION_INFO action;
    action.Initialize();
    message(action);
    const bool isPlayer = sort == ::InGameManager::PlayerSort;
    const auto is = [&](std::initializer_list<int32_t> numbers) {
        return std::ranges::count(numbers, action.mIndex) > 0;
    };
    // Items are always put on the ground, players only when they appear or die, riding or not. For
    // other actions the height that was sent stays.
    if (sort == ::InGameManager::ItemSort || (isPlayer && is({PlayerAction::Appear, PlayerAction::Die,
                                                              PlayerAction::AppearRiding, PlayerAction::DieRiding})))
        PutOnGround(action);

    const S01_GLOBAL_OBJECT& global = Global();
    // Both numbers have to match those stored on entering the zone; the same index with another
    // unique number is not the own character.
    if (isPlayer && id.index == global.mMY_OBJECT_INDEX && id.unique == global.mMY_UNIQUE_NUMEBR) {
        constexpr int32_t refused = 15;
        // Stands before the return below, so the request counts as answered even when the action
        // is not played again.
        Answered(refused); // or done, as here
        const Ref<PlayerActor> own = ::InGameManager::OwnPlayer();
        const bool doesIt = own && own->AvatarInfo.mG_ACTION_INFO.mIndex == action.mIndex;
        // Keeps the server's grant from starting an action a second time. Action 6 is dropped in
        // any case. Action 2 is dropped only while the actor is still in action 2; if it has gone
        // on to something else, the grant is passed to the scene below.
        if (is(AlwaysBegun) || (doesIt && is(PerhapsBegun)))
            return;
        // Done before the scene plays the death, so the list of lost items is already empty by
        // then.
        if (PlayerAction::IsDeath(action.mIndex)) {
            constexpr int32_t journey = 5;
            ForgetWaitingRequests(journey); // the living has asked for it
            LoseItemFactors.clear();        // what it loses now is a new list
        }
    }
    // Reached by the actions of others and by those of the own character that were not held back
    // above.
    if (InPlayScene() && InGameManager)
        InGameManager->R_G_ACTION_INFO_OK(sort, id.index, id.unique, action);
}

void S02_NETWORK_OBJECT::R_OBJECT_INVINCIBILITY_INFO(wire::WireReader& message) {
    const auto sort = message.Read<int32_t>();
    const ObjectId id = ReadId(message);
    const auto first = message.Read<int32_t>(), second = message.Read<int32_t>();
    // The sort decides which list is searched, so at most one of the two is found. For another
    // sort, both stay empty and the message has no effect.
    const Ref<PlayerActor> player = sort == ::InGameManager::PlayerSort ? Find(PlayerActors, id) : nullptr;
    const Ref<EnemyActor> monster = sort == ::InGameManager::MonsterSort ? Find(EnemyActors, id) : nullptr;
    if (player || monster) {
        // A reference into the actor's own record, so the writes below land there. The monster is
        // touched only when there is no player, and the test above ensures that one of them
        // exists.
        Array<int32_t>& state =
            player ? player->AvatarInfo.mInvincibilityState : monster->MonsterInfo.mInvincibilityState;
        state[0] = first;
        state[1] = second;
    }
}
