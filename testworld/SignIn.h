#pragma once

#include <cstdint>
#include <string>
#include <vector>

struct G_AVATAR_INFO;
struct G_MEMBER_INFO;

namespace testworld {

/// The reply to a sign-in: the account and a character for each slot, empty slots included. Result 0 lets the
/// player in; 14 asks him whether he wants a closed account back, for which he has until then. What is known of the
/// account goes along.
std::string SignInReply(int32_t result, const std::string& account, const std::vector<G_AVATAR_INFO>& characters,
                        int32_t until = 0, const G_MEMBER_INFO* known = nullptr);

} // namespace testworld
