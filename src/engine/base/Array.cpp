/*
 * Turns a failed bounds check into a Failure naming index and length.
 */
#include "engine/base/Array.h"

#include <string>

namespace engine {

void ThrowIndex(int index, int length) {
    throw Failure("index " + std::to_string(index) + " is outside an array of " + std::to_string(length));
}

} // namespace engine
