/*
 * Demangles a type's runtime name through the C++ ABI, keeping the raw name if that fails.
 */
#include "engine/base/TypeName.h"

#include <cxxabi.h>

std::string engine::TypeName(const std::type_info& type) {
    int status = 0;
    std::unique_ptr<char, void (*)(void*)> text(abi::__cxa_demangle(type.name(), nullptr, nullptr, &status), &free);
    return text ? text.get() : type.name();
}
