#pragma once

#include "engine/draw/Renderer.h"
#include "engine/scene/Component.h"
#include "engine/space/Material.h"

namespace engine {

/// The light of a scene: it falls along its object's z. Of several the one shown first counts; without
/// any it is plain daylight.
class Light : public Component {
public:
    Color light = Lighting().light, ambient = Lighting().ambient, fog = Lighting().fog;
    float fogStart = Lighting().fogStart, fogEnd = Lighting().fogEnd;
    std::vector<Ref<Texture>> lightMaps; // of the scene; renderers name theirs by its place
    Ref<Material> sky;                   // in place of the background that cameras paint

    static Ref<Light> Main();
    /// What shows at the moment.
    static Lighting Present();

    static void Describe(Description& d);

private:
    void Shown() override;
    void Hidden() override;
};

} // namespace engine
