#pragma once

#include <string>
#include <string_view>

namespace engine {

/// Opens a web address in the player's browser. Without a window to come back to it only stands in the
/// journal; what is no web address is refused.
void OpenBrowser(const std::string& address);
/// The address is a start option.
void OpenWebPage(std::string_view option);

} // namespace engine
