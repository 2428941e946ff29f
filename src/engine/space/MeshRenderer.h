#pragma once

#include "engine/space/Material.h"
#include "engine/space/Shape.h"
#include "engine/space/Visual.h"

namespace engine {

/// Shows a shape where its object is. The surface is the shape's own, unless a material or a texture
/// of this one renderer replaces it.
class MeshRenderer : public Visual {
public:
    Ref<engine::Shape> shape;
    Ref<engine::Material> material;
    Ref<Texture> texture;

    /// What one piece of the shape wears now.
    Surface Wears(int piece = 0) const;

    static void Describe(Description<MeshRenderer>& d);

protected:
    bool SeesThrough() const override;
    Vec4 Ball() const override;
    void Draw(Renderer& renderer, const View& view) override;
};

} // namespace engine
