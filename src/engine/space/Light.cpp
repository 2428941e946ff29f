#include "engine/space/Light.h"

#include "engine/scene/Description.h"

namespace engine {

namespace {

std::vector<Light*>& Lights() {
    static auto& lights = *new std::vector<Light*>; // outlives every light
    return lights;
}

} // namespace

DESCRIBE(Light, Component, light, ambient, fog, fogStart, fogEnd, lightMaps, sky);
Ref<Light> Light::Main() {
    return Lights().empty() ? nullptr : Lights().front();
}

Lighting Light::Present() {
    const Ref<Light> main = Main();
    if (!main)
        return {};
    return {main->Object().Forward(), main->light, main->ambient, main->fog, main->fogStart, main->fogEnd};
}

void Light::Shown() {
    Lights().push_back(this);
}

void Light::Hidden() {
    std::erase(Lights(), this);
}

} // namespace engine
