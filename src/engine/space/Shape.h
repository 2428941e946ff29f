#pragma once

#include "engine/base/Json.h"
#include "engine/base/Maths.h"
#include "engine/base/Ref.h"
#include "engine/draw/Renderer.h"

#include <memory>
#include <string>
#include <string_view>
#include <vector>

namespace engine {

class AssetSource;
class Faces;
class TemplateReader;

/// What a renderer shows: one or more meshes, each with its surface, and the bones that move them.
/// Templates name one as "ball", or as "hero/Body": a part of a model file.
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

    std::vector<Piece> pieces;
    std::vector<Bone> bones; // none for a stiff one

    Vec3 Lowest() const;
    Vec3 Highest() const;
    /// For queries; gathered at first use and shared.
    std::shared_ptr<const engine::Faces> Faces() const;

    /// Missing when there is none.
    static Ref<Shape> Find(const std::string& name, AssetSource& home);
    /// A simple body of size 1 around its own centre: box, ball, capsule (2 high), cylinder, cone, dome,
    /// or, flat and facing up, plane, disc and ring.
    static Ref<Shape> Body(std::string_view name);

private:
    mutable std::shared_ptr<const engine::Faces> faces;
};

void ReadValue(Ref<Shape>& field, const Json& value, TemplateReader& reader);

} // namespace engine
