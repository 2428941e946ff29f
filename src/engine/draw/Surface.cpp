/*
 * Gives a surface's blend kinds their words and lists the fields by which a surface is described.
 */
#include "engine/draw/Renderer.h"
#include "engine/scene/Description.h"

namespace engine {

template <>
inline constexpr std::string_view EnumNames<Surface::Blend>[] = {"solid", "cutout", "transparent", "glowing", "water"};

DESCRIBE_RECORD(Surface, texture, color, blend, lit, bothSides, castsShadow, takesShadow, softness, order);

} // namespace engine
