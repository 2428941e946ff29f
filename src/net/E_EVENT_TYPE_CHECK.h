#pragma once

#include <cstdint>

/// Changes that the server allows only while no trade and no mail is under way.
enum class E_EVENT_TYPE_CHECK : int32_t { TRIBE_CHANGE_CHECK = 1, NICK_CHANGE_CHECK = 2 };
