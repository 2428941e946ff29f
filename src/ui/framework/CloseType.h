#pragma once

#include "engine/scene/EnumNames.h"

#include <cstdint>

/// What becomes of a small popup that closes.
enum class CloseType : int32_t { DESTROY, DEACTIVE };
template <> inline constexpr std::string_view engine::EnumNames<CloseType>[] = {"destroy", "deactive"};
