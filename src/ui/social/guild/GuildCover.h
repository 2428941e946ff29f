#pragma once

#include "core/BroadCastMessenger.h"

/// Covers the guild's window for a request that was sent (1). The reply uncovers it whatever it says
/// (messages/Guild.cpp), and so does the end of waiting for one.
inline void CoverGuildFor(int32_t sent) {
    if (sent == 1)
        BroadCastMessenger::Broadcast(BCMsgID::UI_GUILD_LOCK, true);
}
inline void UncoverGuild() {
    BroadCastMessenger::Broadcast(BCMsgID::UI_GUILD_LOCK, false);
}
