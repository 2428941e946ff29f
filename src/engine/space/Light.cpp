/*
 * Keeps the shown lights in a list, in the order of their showing, and picks the one that counts.
 * Present first looks for a light of exactly the camera's layers, then for the scene's, and else
 * returns default lighting.
 */
#include "engine/space/Light.h"

#include "engine/scene/Description.h"

#include <algorithm>

namespace engine {

namespace {

constexpr uint32_t AllLayers = 0xFFFFFFFF;

std::vector<Light*>& Lights() {
    static auto& lights = *new std::vector<Light*>; // outlives every light
    return lights;
}

Ref<Light> For(uint32_t layers) {
    // Compared as a whole: layers 6 do not match 2.
    const auto found = std::ranges::find(Lights(), layers, &Light::layers);
    return found == Lights().end() ? nullptr : *found;
}

} // namespace

DESCRIBE(Light, Component, light, ambient, fog, fogStart, fogEnd, lightMaps, sky, layers);

Ref<Light> Light::Main() {
    return For(AllLayers);
}

Lighting Light::Present(uint32_t layers) {
    const Ref<Light> own = For(layers), shown = own ? own : Main();
    if (!shown)
        return {};
    return {shown->Object().Forward(), shown->light, shown->ambient, shown->fog, shown->fogStart, shown->fogEnd};
}

void Light::Shown() {
    Lights().push_back(this);
}

void Light::Hidden() {
    std::erase(Lights(), this);
}

} // namespace engine
