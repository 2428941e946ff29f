#pragma once

#include <nlohmann/json_fwd.hpp>

#include <string_view>

namespace engine {

using Json = nlohmann::ordered_json;

/// From a file: comments are allowed. Throws Failure with the place when the text is no JSON, or nests
/// so deep that going through it could exhaust the stack.
Json ParseJson(std::string_view text);

} // namespace engine
