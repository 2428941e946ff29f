#include "testworld/zone/Mail.h"

#include "records/G_MEMBER_INFO.h"
#include "testworld/zone/Zone.h"

namespace testworld {
namespace {

void Show(Zone& zone, const Request&) {
    zone.Tell(MailboxHolds, int32_t(0), Fresh<G_MEMBER_INFO>());
}

} // namespace

const Topic Mailing{.answers = {{80, Show}}};

} // namespace testworld
