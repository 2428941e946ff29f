/*
 * Calculates a combat value by running a formula of Data() on a character together with the own
 * player's record in the world.
 */
#include "ui/character/stats/CombatValues.h"

#include "actors/player/PlayerActor.h"
#include "records/CopyOf.h"
#include "records/G_OBJECT_FOR_AVATAR.h"
#include "world/InGameManager.h"

const G_OBJECT_FOR_AVATAR& CombatValues::OwnInWorld() {
    // Made once and returned while there is no own player, so the reference is valid then too.
    static const G_OBJECT_FOR_AVATAR nobody = Fresh<G_OBJECT_FOR_AVATAR>();
    const Ref<PlayerActor> own = InGameManager::OwnPlayer();
    return own ? own->AvatarInfo : nobody;
}

int32_t CombatValues::Of(const G_AVATAR_INFO& character, Formula formula) {
    return (Data().*formula)(character, OwnInWorld());
}
