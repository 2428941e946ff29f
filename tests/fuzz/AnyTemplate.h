#pragma once

#include <string>
#include <string_view>

/// A template that the reader accepts as a rule, made from chance: any registered components with any
/// of their fields, at the values where code breaks. The same bytes give the same template.
std::string AnyTemplate(std::string_view chance);
