#pragma once

#include <string>
#include <string_view>

/// One blank between words, none around them, whatever kinds there were: nobody pushes a line of another into his own.
std::string CollapseBlanks(std::string_view text);
