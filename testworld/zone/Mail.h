#pragma once

#include "records/CopyOf.h"
#include "records/G_MEMBER_INFO.h"

#include <set>

namespace testworld {

struct Topic;

struct MailState {
    G_MEMBER_INFO account = Fresh<G_MEMBER_INFO>(); // its mailbox
    std::set<std::string> greeted;                  // characters who have had their first mails
};

/// The mailbox, with goods in every mail.
extern const Topic Mailing;

} // namespace testworld
