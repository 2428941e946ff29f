#pragma once

#include "core/BCMsgID.h"

/// The record of the own guild is another: members, wars, allies, applications or ranks have changed. What others give
/// has an event of its own, SERVER_R_GUILD_MONEY_SAFE_INFO.
constexpr EventId<void()> OwnGuildChanged{10501};
