#pragma once

#include <map>
#include <string>
#include <string_view>

/// What the program does with a content file of each kind from outside, by the kind's name: it reads
/// the file and uses once what was in it.
const std::map<std::string, void (*)(std::string_view bytes)>& Readers();
