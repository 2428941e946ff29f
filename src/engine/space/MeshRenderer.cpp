/*
 * Chooses a surface for each piece of a shape and draws it. Wears asks this renderer's own
 * surfaces first, then its material, then the shape. Looks copies the answer and adds the
 * renderer's colour, order, shadows and light map, and DrawPieces draws each piece with it.
 */
#include "engine/space/MeshRenderer.h"

#include "engine/scene/Description.h"
#include "engine/space/Light.h"

namespace engine {

DESCRIBE(MeshRenderer, Visual, shape, material, surfaces, lightMap, onLightMap);
void MeshRenderer::SetMaterial(const Ref<Material>& material) {
    this->material = material;
    // Wears would else find the old surfaces before the new material.
    surfaces.clear();
}

const Surface& MeshRenderer::Wears(int piece) const {
    static const Surface plain;
    if (piece >= 0 && piece < int(surfaces.size()))
        return surfaces[piece];
    if (material)
        return material->surface;
    return shape && piece >= 0 && piece < int(shape->pieces.size()) ? shape->pieces[piece].surface : plain;
}

Surface& MeshRenderer::Own(int piece) {
    if (piece < 0 || piece > 255)
        throw Failure("a shape has no such piece");
    // Own(2) on an empty list also copies what pieces 0 and 1 wear; later changes of the material
    // no longer reach these copies.
    while (int(surfaces.size()) <= piece)
        surfaces.push_back(Wears(int(surfaces.size())));
    return surfaces[piece];
}

Vec4 MeshRenderer::Ball() const {
    if (!shape)
        return Vec4(0);
    // Half the box's diagonal, by the largest scale, so that an uneven scale cannot outgrow the
    // ball.
    const Vec3 lowest = shape->Lowest(), highest = shape->Highest();
    return {Object().ToWorld((lowest + highest) * 0.5f),
            glm::length(highest - lowest) * 0.5f * LargestScale(Object().World())};
}

void MeshRenderer::Draw(Renderer& renderer, const View&) {
    DrawPieces(renderer, {});
}

Surface MeshRenderer::Looks(int piece) const {
    Surface surface = Wears(piece);
    const Ref<Light> light = lightMap >= 0 ? Light::Main() : nullptr;
    if (light && lightMap < int(light->lightMaps.size()))
        surface.lightMap = light->lightMaps[lightMap];
    surface.onLightMap = onLightMap;
    surface.color = surface.color * color;
    surface.order += order;
    surface.castsShadow &= castsShadow;
    surface.takesShadow &= takesShadow;
    return surface;
}

void MeshRenderer::DrawPieces(Renderer& renderer, std::span<const Mat4> bones) {
    if (shape)
        for (size_t i = 0; i < shape->pieces.size(); ++i)
            renderer.DrawMesh(*shape->pieces[i].mesh, Looks(int(i)), Object().World(), bones);
}

} // namespace engine
