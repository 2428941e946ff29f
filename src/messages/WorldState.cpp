#include "core/BroadCastMessenger.h"
#include "core/S01_GLOBAL_OBJECT.h"
#include "engine/base/Log.h"
#include "net/S02_NETWORK_OBJECT.h"
#include "records/G_WORLD_INFO.h"
#include "ui/hud/UIInGame.h"

namespace {

/// Every other kind takes over its own part of the state, and tells the player of it.
void FollowChange(int32_t) {
    NOT_BUILT();
}

} // namespace

void S02_NETWORK_OBJECT::R_WORLD_INFO(wire::WireReader& message) {
    constexpr int32_t Everything = 0, LastKind = 103;
    const auto kind = message.Read<int32_t>();
    message.Skip(8); // place and value, for the other kinds
    const G_WORLD_INFO& received = PACKET_TO_G_WORLD_INFO(message);
    if (kind == Everything)
        Global().mG_WORLD_INFO.Assign(received);
    else if (kind > Everything && kind <= LastKind)
        FollowChange(kind);
}

void S02_NETWORK_OBJECT::R_GET_EXTREME_IMPROVE_EVENT_STATE_BY_ONE_USER(wire::WireReader& message) {
    message.Skip(4);
    message(Global().mSuperImproveEventTime);
    BroadCastMessenger::Broadcast(BCMsgID::SUPER_IMPROVE_EVENT);
    if (const Ref<UIInGame> hud = UIInGame::Instance())
        hud->Check_SuperImproveEvent();
    if (Global().Check_Tribe_Town_Zone())
        T_GET_TRIBE_4_INFO_BY_ONE_USER();
}
