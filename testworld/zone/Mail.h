#pragma once

#include "records/CopyOf.h"
#include "records/G_MEMBER_INFO.h"

#include <set>

namespace testworld {

struct Topic;
struct Zone;

struct MailState {
    G_MEMBER_INFO account = Fresh<G_MEMBER_INFO>(); // its mailbox
    std::set<std::string> greeted;                  // characters who have had their first mails
};

/// The mailbox, with goods in every mail.
extern const Topic Mailing;

/// A reward for the player, who is told that it has come; false when his mailbox is full.
bool SendReward(Zone& zone, int32_t item, int32_t amount);

} // namespace testworld
