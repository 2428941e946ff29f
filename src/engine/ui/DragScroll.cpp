/*
 * Registers a component that adds no state or behaviour of its own.
 */
#include "engine/ui/DragScroll.h"

#include "engine/scene/Description.h"

namespace engine {

REGISTER_COMPONENT(DragScroll);

} // namespace engine
