/*
 * Gives effects and shots one common view of players, NPCs and monsters, drawn from the pool of
 * their sort, and tells whether a place is near the own player.
 */
#include "actors/effects/Body.h"

#include "actors/monster/EnemyActor.h"
#include "actors/player/PlayerActor.h"
#include "actors/world/NPCActor.h"
#include "records/G_OBJECT_FOR_AVATAR.h"
#include "records/G_OBJECT_FOR_MONSTER.h"
#include "records/G_OBJECT_FOR_NPC.h"
#include "world/InGameManager.h"

std::optional<Body> BodyOf(int32_t sort, int32_t clientIndex) {
    const Ref<InGameManager> world = InGameManager::Instance();
    // A negative index means nobody. Any other must lie within the pool, since it is used below
    // without a further check.
    if (!world || clientIndex < 0)
        return {};
    if (sort == InGameManager::PlayerSort) {
        const PlayerActor& player = *world->Players[clientIndex];
        return Body{player.Object(), player.AvatarInfo.mG_ACTION_INFO, player.GetCoord1(), player.GetObjectRadius(),
                    player.GetObjectHeight()};
    }
    if (sort == InGameManager::NpcSort) {
        const NPCActor& npc = *world->Npcs[clientIndex];
        return Body{npc.Object(), npc.NpcInfo.mG_ACTION_INFO, npc.GetCoord1(), npc.ObjectRadius, npc.ObjectHeight};
    }
    if (sort == InGameManager::MonsterSort) {
        const EnemyActor& monster = *world->Enemys[clientIndex];
        return Body{monster.Object(), monster.MonsterInfo.mG_ACTION_INFO, monster.GetCoord1(), monster.ObjectRadius,
                    monster.ObjectHeight};
    }
    return {};
}

bool NearOwnPlayer(const Vec3& place) {
    // This is 30 units: a place 18 off in x and 24 in z gives 324 + 576 = 900 and is just too far.
    constexpr float nearSquared = 900;
    const Ref<PlayerActor> own = InGameManager::OwnPlayer();
    return own && engine::DistanceSquared(own->GetCoord1(), place) < nearSquared;
}
