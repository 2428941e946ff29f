/*
 * Holds a mesh's corners and triangles, keeps the box around them and marks them as changed. The
 * constructor goes through Change, so its check holds there too.
 */
#include "engine/base/Failure.h"
#include "engine/draw/Renderer.h"

namespace engine {

uint32_t VertexColor(const Color& color) {
    return __builtin_bswap32(ToBytes(color));
}

Mesh::Mesh(std::vector<MeshVertex> vertices, std::vector<uint32_t> indices) {
    Change(std::move(vertices), std::move(indices));
}

void Mesh::Change(std::vector<MeshVertex> newVertices, std::vector<uint32_t> newIndices) {
    // Checked before anything is replaced: on Failure the mesh keeps its old content. Three
    // corners allow indices 0 to 2.
    for (uint32_t index : newIndices)
        if (index >= newVertices.size())
            throw Failure("a triangle names a corner that the mesh lacks");
    vertices = std::move(newVertices);
    indices = std::move(newIndices);
    lowest = highest = vertices.empty() ? Vec3(0) : vertices[0].position;
    for (const MeshVertex& vertex : vertices) {
        lowest = glm::min(lowest, vertex.position);
        highest = glm::max(highest, vertex.position);
    }
    changed = true;
}

void Mesh::CastAs(Mesh& simpler, std::vector<uint8_t> bones) {
    caster = simpler;
    casterBones = std::move(bones);
}

} // namespace engine
