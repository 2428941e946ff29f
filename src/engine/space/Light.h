#pragma once

#include "engine/draw/Renderer.h"
#include "engine/scene/Component.h"
#include "engine/space/Material.h"

namespace engine {

/// The light of a scene: it falls along its object's z. The first one that is visible counts; without
/// one the renderer's usual daylight does.
class Light : public Component {
public:
    Color light = Lighting().light, ambient = Lighting().ambient, fog = Lighting().fog;
    float fogStart = Lighting().fogStart, fogEnd = Lighting().fogEnd;
    /// All around, behind everything; none leaves the camera's background.
    Ref<Material> sky;

    static Ref<Light> Main();
    static Lighting Present();

    static void Describe(Description<Light>& d);

private:
    void Shown() override;
    void Hidden() override;
};

} // namespace engine
