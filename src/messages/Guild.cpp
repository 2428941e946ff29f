#include "core/BroadCastMessenger.h"
#include "net/S02_NETWORK_OBJECT.h"
#include "records/Wire.h"

void S02_NETWORK_OBJECT::R_GUILD_SEARCH_OK(wire::WireReader& message) {
    const auto result = message.Read<int32_t>(), found = message.Read<int32_t>();
    if (result != 0 || found < 1) // otherwise the guilds follow, and the window waits for them
        Free(GuildCover);
    BroadCastMessenger::Broadcast(BCMsgID::SERVER_R_GUILD_SEARCH_RESULT, result, found);
}
