#pragma once

#include "engine/space/Material.h"
#include "engine/space/Shape.h"
#include "engine/space/Visual.h"

#include <vector>

namespace engine {

/// Shows a shape where its object is. Its surfaces are the shape's own, unless a material or surfaces
/// of this one renderer take their place.
class MeshRenderer : public Visual {
public:
    Ref<engine::Shape> shape;
    int lightMap = -1;           // of the scene's (Light); none at -1, or where the scene lacks it
    Vec4 onLightMap{1, 1, 0, 0}; // its own piece of it: scale, then where it starts

    void SetMaterial(const Ref<Material>& material);
    /// What a piece of the shape wears.
    const Surface& Wears(int piece = 0) const;
    /// The same as it is drawn, with this renderer's colour and light map.
    Surface Looks(int piece) const;
    /// What it wears, for this one renderer to change: its colour, its texture.
    Surface& Own(int piece = 0);

    static void Describe(Description& d);

protected:
    Vec4 Ball() const override;
    void Draw(Renderer& renderer, const View& view) override;
    void DrawPieces(Renderer& renderer, std::span<const Mat4> bones);

private:
    Ref<Material> material;
    std::vector<Surface> surfaces;
};

} // namespace engine
