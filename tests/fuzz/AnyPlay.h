#pragma once

#include <string_view>

/// Turns any bytes into an evening in the sample world: taps, keys, steering commands and changes of zone, and
/// between them whatever messages a server could send.
void AnyPlay(std::string_view chance);
