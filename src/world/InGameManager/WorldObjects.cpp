/*
 * Keeps the players, NPCs, monsters and items of the zone in step with what the server tells, and
 * starts bullets. The actors stand in pools and are used again: an insert refreshes the actor with
 * the same object index and unique number, or sets up one whose mValidState is off, and a delete
 * calls Off. An actor's place in its pool is the client index that other methods use. The first
 * player place belongs to the own character.
 */
#include "actors/effects/BulletObject.h"
#include "actors/monster/EnemyActor.h"
#include "actors/player/PlayerAction.h"
#include "actors/player/PlayerActor.h"
#include "actors/world/ItemActor.h"
#include "actors/world/NPCActor.h"
#include "core/S01_GLOBAL_OBJECT.h"
#include "data/S03_DATA_OBJECT.h"
#include "engine/base/Log.h"
#include "engine/base/Text.h"
#include "engine/scene/SceneObject.h"
#include "records/CopyOf.h"
#include "records/G_OBJECT_FOR_AVATAR.h"
#include "records/G_OBJECT_FOR_ITEM.h"
#include "records/G_OBJECT_FOR_MONSTER.h"
#include "records/G_OBJECT_FOR_NPC.h"
#include "rules/BattleFields.h"
#include "rules/ItemUse.h"
#include "world/InGameManager.h"
#include "world/Pools.h"
#include "world/services/S04_UTILITY_OBJECT.h"

using namespace engine;

namespace {

/// -1 when all are taken.
template <class Actor> int32_t FreePlace(const Array<Ref<Actor>>& pool, int32_t first = 0) {
    // An empty reference is no free place: there must be an actor that can be set up. The pool is
    // not enlarged, so a full one gives -1.
    for (int32_t place = first; place < pool.Length(); ++place)
        if (pool[place] && !pool[place]->mValidState)
            return place;
    return -1;
}

/// Tells the one that is there, or takes a free place for it. Missing when there is none.
template <class Actor, class Record, class Keep> Ref<Actor>
Insert(const Array<Ref<Actor>>& pool, int32_t objectIndex, int32_t uniqueNumber, const Record& record, Keep keep) {
    // Looking for a known actor comes first, or a second message about the same object would take
    // a second place.
    if (const Ref<Actor> known = Find(pool, objectIndex, uniqueNumber)) {
        // The caller's keep stores the record in the way its kind of actor needs, and only then is
        // the action handed over.
        keep(*known);
        known->R_G_ACTION_INFO_OK(record.mG_ACTION_INFO);
        return known;
    }
    // With no free place the record is dropped and the caller gets an empty reference, which it
    // must test before placing the actor.
    const int32_t place = FreePlace(pool);
    if (place == -1)
        return {};
    pool[place]->Set(place, objectIndex, uniqueNumber, record);
    return pool[place];
}

/// How a pet looks: it changes as it grows.
int32_t PetStage(const ITEM_FACTOR& pet) {
    return UtilitySetting::GetMysticModelName(pet, Data().GetPetGrowth(pet.mIndex, pet.mExperience));
}

} // namespace

void InGameManager::Place(SceneObject& actor, const G_ACTION_INFO& action) {
    actor.SetPosition(action.Place());
    // Only the turn about the vertical axis is taken from the action; the other two angles go back
    // to 0.
    actor.SetAngles({0, action.mFront, 0});
}

int32_t InGameManager::GET_OBJECT_CLIENT_INDEX(int32_t tObjectSort, int32_t tObjectIndex, int32_t tUniqueNumber) const {
    // Each sort has its own pool, so an index means something only together with its sort. An
    // unknown sort gives -1, just as WhereIs expects for an object that is not there.
    switch (tObjectSort) {
    case PlayerSort:
        return PlaceOf(Players, tObjectIndex, tUniqueNumber);
    case NpcSort:
        return PlaceOf(Npcs, tObjectIndex, tUniqueNumber);
    case MonsterSort:
        return PlaceOf(Enemys, tObjectIndex, tUniqueNumber);
    case ItemSort:
        return PlaceOf(Items, tObjectIndex, tUniqueNumber);
    default:
        return -1;
    }
}

Vec3 InGameManager::WhereIs(int32_t tObjectSort, int32_t tObjectIndex, int32_t tUniqueNumber,
                            const Vec3& otherwise) const {
    const int32_t place = GET_OBJECT_CLIENT_INDEX(tObjectSort, tObjectIndex, tUniqueNumber);
    if (place == -1)
        return otherwise;
    // An unknown sort has already left with -1, so what falls to the default here is an item.
    switch (tObjectSort) {
    case PlayerSort:
        return Players[place]->GetCoord1();
    case NpcSort:
        return Npcs[place]->GetCoord1();
    case MonsterSort:
        return Enemys[place]->GetCoord1();
    default:
        return Items[place]->GetCoord1();
    }
}

void InGameManager::R_INSERT_AVATAR_OBJECT(int32_t tObjectIndex, int32_t tUniqueNumber,
                                           const G_OBJECT_FOR_AVATAR& avatar) {
    if (const Ref<PlayerActor> known = Find(Players, tObjectIndex, tUniqueNumber)) {
        known->AvatarInfo.Assign(avatar);
        known->R_G_ACTION_INFO_OK(avatar.mG_ACTION_INFO);
        Place(known->Object(), known->AvatarInfo.mG_ACTION_INFO);
        if (PlayerAction::IsDeath(avatar.mG_ACTION_INFO.mIndex))
            known->SetAnimEndTime();
        return;
    }
    // The first place is the own character's alone, also while it is free.
    const S01_GLOBAL_OBJECT& global = Global();
    // Until the zone is entered even the own character is put at place 1 or later; PlaceOwnPlayer
    // then turns that actor off and sets up place 0.
    const bool own = entered && tObjectIndex == global.mMY_OBJECT_INDEX && tUniqueNumber == global.mMY_UNIQUE_NUMEBR;
    // The search starts at 1, so strangers cannot take place 0. The own character gets place 0
    // without a test whether it is free.
    const int32_t place = own ? 0 : FreePlace(Players, 1);
    if (place == -1)
        return;
    Players[place]->Set(place, tObjectIndex, tUniqueNumber, avatar, true);
    Place(Players[place]->Object(), Players[place]->AvatarInfo.mG_ACTION_INFO);
}

void InGameManager::R_INSERT_NPC_OBJECT(int32_t tObjectIndex, int32_t tUniqueNumber, const G_OBJECT_FOR_NPC& npc) {
    if (const Ref<NPCActor> actor =
            Insert(Npcs, tObjectIndex, tUniqueNumber, npc, [&](NPCActor& known) { known.SetNPCInfo(npc); }))
        Place(actor->Object(), actor->NpcInfo.mG_ACTION_INFO);
}

void InGameManager::R_INSERT_MONSTER_OBJECT(int32_t tObjectIndex, int32_t tUniqueNumber,
                                            const G_OBJECT_FOR_MONSTER& monster) {
    // Insert holds a reference to this same copy, so for a known monster the action it passes on
    // after SetMonsterInfo already has the corrections. The caller's record stays as it was.
    G_OBJECT_FOR_MONSTER told = monster; // the actor puts right what cannot be true
    if (const Ref<EnemyActor> actor =
            Insert(Enemys, tObjectIndex, tUniqueNumber, told, [&](EnemyActor& known) { known.SetMonsterInfo(told); }))
        Place(actor->Object(), actor->MonsterInfo.mG_ACTION_INFO);
}

void InGameManager::R_INSERT_ITEM_OBJECT(int32_t tObjectIndex, int32_t tUniqueNumber, const G_OBJECT_FOR_ITEM& item) {
    if (const Ref<ItemActor> actor =
            Insert(Items, tObjectIndex, tUniqueNumber, item, [&](ItemActor& known) { known.ItemInfo.Assign(item); })) {
        Place(actor->Object(), actor->ItemInfo.mG_ACTION_INFO);
        // Replaces the position that Place has just set, while the angles from Place stay.
        actor->Object().SetPosition(actor->GetCoord1() + Vec3(0, 0.1f, 0)); // over whatever covers the ground
    }
}

void InGameManager::R_G_ACTION_INFO_OK(int32_t tObjectSort, int32_t tObjectIndex, int32_t tUniqueNumber,
                                       const G_ACTION_INFO& action) {
    // Generic because each pool holds another type of actor. An object that is not found is passed
    // over without a word.
    const auto pass = [&](const auto& pool, const G_ACTION_INFO& action) {
        if (const auto actor = Find(pool, tObjectIndex, tUniqueNumber))
            actor->R_G_ACTION_INFO_OK(action);
    };
    switch (tObjectSort) {
    case PlayerSort:
        return pass(Players, action);
    case NpcSort:
        return pass(Npcs, action);
    case ItemSort:
        return pass(Items, action);
    case MonsterSort:
        break;
    default:
        return;
    }
    const Ref<EnemyActor> monster = Find(Enemys, tObjectIndex, tUniqueNumber);
    if (!monster)
        return;
    // The action belongs to the caller and is constant, so the height is changed in a copy.
    G_ACTION_INFO grounded = CopyOf(action);
    // Guards keep the height the server sent. For other monsters it is replaced by what
    // GET_Y_COORD gives for the place, while x and z stay.
    if (!Data().CHECK_GUARD_MONSTER(monster->MonsterInfo.mIndex)) {
        const Vec3 place = action.Place();
        grounded.mCoord_1[1] = S04_UTILITY_OBJECT::Instance().GET_Y_COORD(place.x, place.y, place.z);
    }
    monster->R_G_ACTION_INFO_OK(grounded);
}

void InGameManager::R_DELETE_AVATAR_OBJECT(int32_t tObjectIndex, int32_t tUniqueNumber) {
    const Ref<PlayerActor> player = Find(Players, tObjectIndex, tUniqueNumber);
    if (!player)
        return;
    // The own character is kept when the party mode is open, the zone is a battle field and the
    // battle field's party mode holds. Place 0 then remains valid although the server has deleted
    // it; other players are always turned off.
    const bool staysForItsParty = player == Players[0] && Contents().OpenBattleFieldPartyMode &&
                                  UtilitySetting::IsBattleFieldZone() && UtilitySetting::IsBattleFieldPartyMode();
    if (!staysForItsParty)
        player->Off();
}

void InGameManager::R_DELETE_NPC_OBJECT(int32_t tObjectIndex, int32_t tUniqueNumber) {
    if (const Ref<NPCActor> npc = Find(Npcs, tObjectIndex, tUniqueNumber))
        npc->Off();
}

void InGameManager::R_DELETE_MONSTER_OBJECT(int32_t tObjectIndex, int32_t tUniqueNumber) {
    if (const Ref<EnemyActor> monster = Find(Enemys, tObjectIndex, tUniqueNumber))
        monster->Off();
}

void InGameManager::R_DELETE_ITEM_OBJECT(int32_t tObjectIndex, int32_t tUniqueNumber) {
    if (const Ref<ItemActor> item = Find(Items, tObjectIndex, tUniqueNumber))
        item->Off();
}

// Stores the new experience of the pet in equipment slot 0 and tells whether its look has changed.
// The experience is kept in either case; the effect is played only when the model differs.
bool InGameManager::IsChangeMysticModel(int32_t clientIndex, int32_t experience) {
    if (clientIndex < 0 || clientIndex >= Players.Length()) {
        Log(Format("There is no player {0} whose pet could grow", clientIndex));
        return false;
    }
    PlayerActor& player = *Players[clientIndex];
    ITEM_FACTOR& pet = player.AvatarInfo.mEquipInfo[0];
    // Must be taken before the experience is overwritten, since PetStage works from the pet's own
    // record. If the model is the same before and after, the answer is false even though the
    // experience rose.
    const int32_t before = PetStage(pet);
    pet.mExperience = experience;
    if (PetStage(pet) == before)
        return false;
    player.PetLevelUpFX();
    return true;
}

void InGameManager::CREATE_BULLET_OBJECT(int32_t tMasterClientIndex, int32_t tMasterObjectSort,
                                         int32_t tMasterObjectServerIndex, int32_t tMasterObjectUniqueNumber,
                                         const G_ACTION_INFO& tG_ACTION_INFO) {
    // The first bullet not in use is taken. When all are flying, the shot gets no bullet and
    // nothing is reported.
    for (const Ref<BulletObject>& bullet : Bullets)
        if (!bullet->mValidState)
            return bullet->Set(tMasterClientIndex, tMasterObjectSort, tMasterObjectServerIndex,
                               tMasterObjectUniqueNumber, tG_ACTION_INFO);
}
