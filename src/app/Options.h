#pragma once

#include <string>

namespace app {

/// Sets the start option that KEY=VALUE names. Throws Failure when there is no such key, and says which is the nearest.
void SetOption(const std::string& assignment);

/// What each key is for, in lines.
std::string DescribeOptions();

} // namespace app
