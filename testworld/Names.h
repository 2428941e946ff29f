#pragma once

#include <string>

namespace testworld {

/// No text of fixed width that a server sends can hold Korean letters, so names in them become Latin ones.
std::string InLatinLetters(const std::string& name);

} // namespace testworld
