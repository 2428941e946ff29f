/*
 * Plays a door's clip when the server's start message for its step arrives. It listens only
 * between Shown and Hidden, so a message that comes while it is hidden moves nothing, and a door
 * that is not set is passed over.
 */
#include "world/scripts/RaidObjectManager.h"

#include "core/BroadCastMessenger.h"
#include "engine/scene/Description.h"
#include "engine/space/ClipPlayer.h"

DESCRIBE(RaidObjectManager, Component, AnimDoor, AnimDoor_2);

void RaidObjectManager::Shown() {
    BroadCastMessenger::AddListener(BCMsgID::SERVER_START_RAIDE, this, &RaidObjectManager::Server_RaidStart);
    BroadCastMessenger::AddListener(BCMsgID::SERVER_START_RAIDE_2, this, &RaidObjectManager::Server_RaidStart_2);
}

void RaidObjectManager::Hidden() {
    BroadCastMessenger::RemoveListeners(this);
}

void RaidObjectManager::Server_RaidStart() {
    if (AnimDoor)
        AnimDoor->Play();
}

void RaidObjectManager::Server_RaidStart_2() {
    if (AnimDoor_2)
        AnimDoor_2->Play();
}
