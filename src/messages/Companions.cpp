#include "core/BroadCastMessenger.h"
#include "net/S02_NETWORK_OBJECT.h"
#include "records/Wire.h"
#include "world/InGameManager.h"

void S02_NETWORK_OBJECT::R_ANIMAL_SUMMON_STATE_OK(wire::WireReader& message) {
    if (message.Read<int32_t>() != 0)
        return;
    if (::InGameManager::OwnPlayer()) {
        BroadCastMessenger::Broadcast(BCMsgID::UI_TOGGLE_SPAWN_SOUL_ANIMAL);
        BroadCastMessenger::Broadcast(BCMsgID::UI_SOUL_ANIMAL_CHANGED_OK);
    }
}
