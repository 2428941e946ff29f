#pragma once

#include <optional>
#include <string>
#include <string_view>

namespace engine {

/// The whole file; nothing when there is none or it cannot be read.
std::optional<std::string> ReadFile(const std::string& path);

/// Writes beside and renames, so that a program that dies meanwhile leaves the old file whole. Only the
/// user may read it. Throws Failure when it cannot be written.
void WriteFile(const std::string& path, std::string_view bytes);

} // namespace engine
