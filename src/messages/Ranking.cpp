/*
 * Parses the ranking record whatever the status says, and broadcasts it only when the status is 0.
 */
#include "core/BroadCastMessenger.h"
#include "net/S02_NETWORK_OBJECT.h"
#include "records/G_RANK_INFO.h"
#include "records/Wire.h"

void S02_NETWORK_OBJECT::R_RANK_INFO_OK(wire::WireReader& message) {
    const bool succeeded = message.Read<int32_t>() == 0;
    const G_RANK_INFO& ranking = PACKET_TO_G_RANK_INFO(message);
    if (succeeded)
        BroadCastMessenger::Broadcast(BCMsgID::SERVER_R_RANK_INFO_OK, ranking);
}
