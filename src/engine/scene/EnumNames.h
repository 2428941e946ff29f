#pragma once

#include <string_view>

namespace engine {

/// Names of an enumeration's values, for templates: specialise beside the enumeration.
///     template <> inline constexpr std::string_view EnumNames<Pivot>[] = {"topLeft", ...};
template <class E> inline constexpr std::string_view EnumNames[] = {""};

} // namespace engine
