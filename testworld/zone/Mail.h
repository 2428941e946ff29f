#pragma once

namespace testworld {

struct Topic;

/// The mailbox.
extern const Topic Mailing;

} // namespace testworld
