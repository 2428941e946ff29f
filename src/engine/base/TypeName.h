#pragma once

#include <string>
#include <typeinfo>

namespace engine {

/// The type as it would be written in the source, with its namespaces.
std::string TypeName(const std::type_info& type);

} // namespace engine
