/*
 * Frees a Life with its last watcher, and throws for missing objects.
 */
#include "engine/base/Ref.h"

namespace engine {

void ThrowMissing() {
    throw Failure("a missing object was used");
}

void Release(Life* life) {
    if (--life->watchers == 0)
        delete life;
}

} // namespace engine
