#pragma once

#include "engine/draw/Renderer.h"
#include "engine/scene/Component.h"
#include "engine/space/Material.h"

namespace engine {

/// The light of a scene: it falls along its object's z. Of several the one shown first counts; without
/// any it is plain daylight. What stands on screens may have a light of its own.
class Light : public Component {
public:
    Color light = Lighting().light, ambient = Lighting().ambient, fog = Lighting().fog;
    float fogStart = Lighting().fogStart, fogEnd = Lighting().fogEnd;
    std::vector<Ref<Texture>> lightMaps; // of the scene; renderers name theirs by its place
    Ref<Material> sky;                   // in place of the background that cameras paint
    uint32_t layers = 0xFFFFFFFF;        // else it is only for the cameras that draw exactly these

    /// Of the scene.
    static Ref<Light> Main();
    /// What shows at the moment to a camera of these layers.
    static Lighting Present(uint32_t layers);

    static void Describe(Description& d);

private:
    void Shown() override;
    void Hidden() override;
};

} // namespace engine
