/*
 * Merges the meshes of stiff parts into one mesh for each pair of surface and layer. CombineStill
 * first gathers corners and triangles in the root's space, then creates a child of the root for
 * each group. The result is a snapshot: moving a part later leaves its picture behind, while
 * moving the root carries everything along.
 */
#include "engine/space/Still.h"

#include "engine/scene/Description.h"
#include "engine/space/SkinnedRenderer.h"

#include <glm/matrix.hpp>

namespace engine {

namespace {

/// What was put together, with the shape that it shows.
class StillParts : public MeshRenderer {
public:
    void Show(Surface surface, std::vector<MeshVertex> corners, std::vector<uint32_t> triangles) {
        own.pieces.push_back({std::make_unique<Mesh>(std::move(corners), std::move(triangles)), std::move(surface)});
        shape = own;
    }
    static void Describe(Description& d) { MeshRenderer::Describe(d); }

private:
    Shape own;
};
REGISTER_COMPONENT(StillParts);

struct Look {
    Surface surface;
    int layer;
    std::vector<MeshVertex> corners;
    std::vector<uint32_t> triangles;
};

/// As the root sees the part.
void Add(Look& look, const Mesh& mesh, const Mat4& place, const Vec4& onLightMap) {
    // A mesh counts its corners from 0, so its indices move up by those already gathered: after 24
    // corners, index 3 becomes 27.
    const uint32_t first = uint32_t(look.corners.size());
    // The inverse transpose keeps normals at right angles to their surface under uneven scale,
    // where the plain matrix would tilt them.
    const glm::mat3 turn = glm::transpose(glm::inverse(glm::mat3(place)));
    for (MeshVertex corner : mesh.Vertices()) {
        corner.position = Vec3(place * Vec4(corner.position, 1));
        corner.normal = Direction(turn * corner.normal);
        // The first two values scale and the last two shift: a u of 0.5 with scale 0.25 and shift
        // 0.5 becomes 0.625.
        corner.lightUv = corner.lightUv * Vec2(onLightMap) + Vec2(onLightMap.z, onLightMap.w);
        look.corners.push_back(corner);
    }
    // A mirroring matrix reverses the winding of triangles. Swapping the last two corners turns it
    // back, so the same side stays in front.
    const bool mirrored = glm::determinant(glm::mat3(place)) < 0;
    for (size_t i = 0; i + 2 < mesh.Indices().size(); i += 3)
        for (const int corner : {0, mirrored ? 2 : 1, mirrored ? 1 : 2})
            look.triangles.push_back(first + mesh.Indices()[i + corner]);
}

bool CanJoin(const MeshRenderer& renderer) {
    if (!renderer.Running() || !renderer.shape || !renderer.shape->bones.empty())
        return false;
    for (size_t i = 0; i < renderer.shape->pieces.size(); ++i)
        if (renderer.Looks(int(i)).blend > Surface::Cutout)
            return false; // it must be drawn in its turn, by its distance
    return true;
}

} // namespace

DESCRIBE(Still, Component);

void CombineStill(const std::vector<Ref<SceneObject>>& parts, SceneObject& root) {
    std::vector<Look> looks;
    const Mat4 toRoot = glm::inverse(root.World());
    for (const Ref<SceneObject>& part : parts) {
        const Ref<MeshRenderer> renderer = part ? part->Get<MeshRenderer>() : nullptr;
        if (!renderer || !CanJoin(*renderer))
            continue;
        for (size_t i = 0; i < renderer->shape->pieces.size(); ++i) {
            Surface surface = renderer->Looks(int(i));
            // The place on the light map goes into the corners and becomes neutral in the surface.
            // Otherwise parts that differ only in that place would never share a look.
            const Vec4 onLightMap = std::exchange(surface.onLightMap, Vec4(1, 1, 0, 0));
            auto look = std::ranges::find_if(
                looks, [&](const Look& look) { return look.surface == surface && look.layer == part->Layer(); });
            if (look == looks.end())
                look = looks.insert(look, {surface, part->Layer(), {}, {}});
            Add(*look, *renderer->shape->pieces[i].mesh, toRoot * part->World(), onLightMap);
        }
        renderer->SetEnabled(false);
    }
    for (Look& look : looks) {
        SceneObject& together = Create("still", root);
        together.SetLayer(look.layer);
        together.Add<StillParts>().Show(std::move(look.surface), std::move(look.corners), std::move(look.triangles));
    }
}

} // namespace engine
