/*
 * Sorts news by its kind: guards around a portal go to InGameManager, and every other kind goes to
 * Announce with the rest of the message still unread.
 */
#include "net/S02_NETWORK_OBJECT.h"

#include "engine/base/Log.h"
#include "records/Wire.h"
#include "world/InGameManager.h"

namespace {

/// What players and guilds have achieved, and the notices of events.
void Announce(int32_t, wire::WireReader&) {
    NOT_BUILT();
}

} // namespace

void S02_NETWORK_OBJECT::R_NEWS_INFO(wire::WireReader& message) {
    constexpr int32_t guardsOfPortal = 11;
    const auto kind = message.Read<int32_t>();
    if (kind != guardsOfPortal)
        return Announce(kind, message);
    // These two numbers are read only for kind 11.
    const auto portal = message.Read<int32_t>(), guards = message.Read<int32_t>();
    if (const Ref<::InGameManager> play = ::InGameManager::Instance())
        play->SetGuardAroundPortal(portal, guards);
}
