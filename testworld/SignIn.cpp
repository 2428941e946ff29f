/*
 * Fills a member record and packs it with the characters into a single message.
 */
#include "testworld/SignIn.h"

#include "records/CopyOf.h"
#include "records/G_AVATAR_INFO.h"
#include "records/G_MEMBER_INFO.h"
#include "testworld/Message.h"

namespace testworld {

std::string SignInReply(int32_t result, const std::string& account, const std::vector<G_AVATAR_INFO>& characters,
                        int32_t until, const G_MEMBER_INFO* known) {
    constexpr int32_t MostPlayers = 100, Players = 1, Channel = 1;
    // A known record supplies only what is not set below: account, until and the event flag are
    // overwritten in either case. It is a copy, so the caller's record stays unchanged.
    G_MEMBER_INFO member = known ? *known : Fresh<G_MEMBER_INFO>();
    member.mID = account;
    member.mBlockInfo = until;
    // One character with state 1 is enough.
    member.mEvent_1 = std::ranges::count(characters, 1, &G_AVATAR_INFO::mLevelEventState) > 0;
    engine::Array<G_AVATAR_INFO> slots(int(characters.size()));
    std::ranges::copy(characters, slots.begin());
    const engine::Array<int32_t> mayCreate(5); // at all, and for each of four tribes
    return Message(2, result, MostPlayers, Players, Channel, member, wire::Put(account, 101), slots, mayCreate);
}

} // namespace testworld
