#include "engine/draw/Renderer.h"
#include "engine/scene/Description.h"

namespace engine {

template <>
inline constexpr std::string_view EnumNames<Surface::Blend>[] = {"solid", "cutout", "transparent", "glowing"};

void Surface::Describe(Description<Surface>& d) {
    d.Field("texture", &Surface::texture);
    d.Field("color", &Surface::color);
    d.Field("blend", &Surface::blend);
    d.Field("lit", &Surface::lit);
    d.Field("bothSides", &Surface::bothSides);
    d.Field("castsShadow", &Surface::castsShadow);
    d.Field("takesShadow", &Surface::takesShadow);
    d.Field("softness", &Surface::softness);
    d.Field("order", &Surface::order);
}

} // namespace engine
