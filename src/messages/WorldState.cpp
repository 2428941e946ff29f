/*
 * Stores the time of the improvement event before anyone is told, since the broadcast carries no
 * value.
 */
#include "core/BroadCastMessenger.h"
#include "core/S01_GLOBAL_OBJECT.h"
#include "engine/base/Log.h"
#include "net/S02_NETWORK_OBJECT.h"
#include "records/G_WORLD_INFO.h"
#include "ui/hud/UIInGame.h"

void S02_NETWORK_OBJECT::R_GET_EXTREME_IMPROVE_EVENT_STATE_BY_ONE_USER(wire::WireReader& message) {
    message.Skip(4);
    message(Global().mSuperImproveEventTime);
    BroadCastMessenger::Broadcast(BCMsgID::SUPER_IMPROVE_EVENT);
    if (const Ref<UIInGame> hud = UIInGame::Instance())
        hud->Check_SuperImproveEvent();
    // Only in a tribe's town zone is the tribe information fetched as well.
    if (Global().Check_Tribe_Town_Zone())
        T_GET_TRIBE_4_INFO_BY_ONE_USER();
}
