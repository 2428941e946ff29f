#pragma once

#include "engine/base/Maths.h"
#include "engine/base/Ref.h"
#include "engine/draw/Renderer.h"

#include <memory>
#include <string>
#include <string_view>
#include <vector>

namespace engine {

/// What a renderer shows: one or more meshes, each with its surface, and the names of the bones that
/// move them. Templates name one as "ball", or as "hero/Body": a part of a model file.
class Shape : public Tracked {
public:
    struct Piece {
        std::unique_ptr<Mesh> mesh;
        Surface surface;
    };
    struct Bone {
        std::string name;
        Mat4 fromRest{1}; // from the shape's space to the bone's own, at rest
    };

    std::string name;
    std::vector<Piece> pieces;
    std::vector<Bone> bones; // empty for a stiff one

    Vec3 Lowest() const;
    Vec3 Highest() const;

    /// A simple body of size 1 around its own centre: box, ball, capsule (2 high), cylinder, cone, plane
    /// (flat, facing up), disc, ring, dome. Missing when the name is none of these.
    static Ref<Shape> Body(std::string_view name);
};

} // namespace engine
