#pragma once

#include "records/CopyOf.h"
#include "records/G_MEMBER_INFO.h"

#include <vector>

struct ITEM_FACTOR;

namespace testworld {

struct Topic;
struct Zone;

struct MailState {
    G_MEMBER_INFO account = Fresh<G_MEMBER_INFO>(); // its mailbox
    std::vector<MAILBOX_FACTOR> waiting;            // until that has room
    bool greeted = false;                           // with the first mails
};

/// The mailbox, with goods in every mail.
extern const Topic Mailing;

/// For the player, who is told that it has come.
void SendReward(Zone& zone, const ITEM_FACTOR& item);

} // namespace testworld
