#pragma once

#include <stdexcept>

namespace engine {

/// What every broken promise throws: an index out of range, a missing object, a read past a
/// message's end. Loops that run other people's code catch it, log it and go on.
class Failure : public std::runtime_error {
    using std::runtime_error::runtime_error;
};

} // namespace engine
