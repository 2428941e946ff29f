#pragma once

#include <string>
#include <string_view>

/// Turns any bytes into whole messages of every id and size, so that chance reaches the handlers: each takes a
/// byte for its id, three for its size and up to 64 that fill it over and over.
std::string AnyMessages(std::string_view chance);
