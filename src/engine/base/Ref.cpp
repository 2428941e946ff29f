#include "engine/base/Ref.h"

namespace engine {

void ThrowMissing() {
    throw Failure("a missing object was used");
}

} // namespace engine
