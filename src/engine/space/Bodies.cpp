#include "engine/space/Shape.h"

#include <glm/gtc/constants.hpp>

namespace engine {
namespace {

/// One circle of a turned body: how wide, how high, and the way that its surface faces.
struct Circle {
    float radius, height, outward, upward;
};
using Outline = std::vector<Circle>;

constexpr float Half = 0.5f;

struct Builder {
    std::vector<MeshVertex> corners;
    std::vector<uint32_t> indices;

    /// A grid of corners that begins at `first`, `wide` + 1 of them in a row, from the right to the left
    /// as seen from outside, and row after row down.
    void Join(uint32_t first, int wide, int rows) {
        for (uint32_t row = 0; row < uint32_t(rows); ++row)
            for (uint32_t i = 0; i < uint32_t(wide); ++i) {
                const uint32_t a = first + row * (wide + 1) + i, b = a + wide + 1;
                indices.insert(indices.end(), {a, b, a + 1, a + 1, b, b + 1});
            }
    }

    /// Turns an outline, given from the top down, about the upright axis.
    void Turn(const Outline& outline, int sides = 32) {
        const uint32_t first = uint32_t(corners.size());
        for (size_t row = 0; row < outline.size(); ++row)
            for (int i = 0; i <= sides; ++i) {
                const float part = float(i) / float(sides), angle = part * glm::two_pi<float>();
                const Vec3 out(-std::sin(angle), 0, -std::cos(angle));
                const Circle& circle = outline[row];
                MeshVertex corner;
                corner.position = out * circle.radius + Vec3(0, circle.height, 0);
                corner.normal = Direction(out * circle.outward + Vec3(0, circle.upward, 0));
                corner.uv = {1 - part, float(row) / float(outline.size() - 1)};
                corners.push_back(corner);
            }
        Join(first, sides, int(outline.size()) - 1);
    }

    /// A square of size 1 that faces this way.
    void Square(const Vec3& facing, const Vec3& up, float distance) {
        const uint32_t first = uint32_t(corners.size());
        const Vec3 left = glm::cross(up, facing);
        for (float y : {Half, -Half})
            for (float x : {-Half, Half}) {
                MeshVertex corner;
                corner.position = facing * distance + left * x + up * y;
                corner.normal = facing;
                corner.uv = {Half - x, Half - y};
                corners.push_back(corner);
            }
        Join(first, 1, 1);
    }

    /// A flat face with four corners, as seen from outside.
    void Face(const Vec3& topRight, const Vec3& topLeft, const Vec3& bottomRight, const Vec3& bottomLeft) {
        const uint32_t first = uint32_t(corners.size());
        const Vec3 facing = Direction(glm::cross(bottomRight - topRight, bottomLeft - topRight));
        const Vec2 uvs[] = {{1, 0}, {0, 0}, {1, 1}, {0, 1}};
        for (int i = 0; i < 4; ++i) {
            MeshVertex corner;
            corner.position = std::array{topRight, topLeft, bottomRight, bottomLeft}[size_t(i)];
            corner.normal = facing;
            corner.uv = uvs[i];
            corners.push_back(corner);
        }
        Join(first, 1, 1);
    }
};

/// Part of a circle's edge, from the top (0) down to the bottom (1).
void AddArc(Outline& outline, float from, float to, float radius, float height) {
    constexpr int steps = 16;
    for (int i = 0; i <= steps; ++i) {
        const float angle = Lerp(from, to, float(i) / steps) * glm::pi<float>();
        const float out = std::sin(angle), up = std::cos(angle);
        outline.push_back({out * radius, height + up * radius, out, up});
    }
}

Outline Arc(float from, float to) {
    Outline outline;
    AddArc(outline, from, to, Half, 0);
    return outline;
}

void Box(Builder& b) {
    for (float side : {1.f, -1.f}) {
        b.Square({side, 0, 0}, {0, 1, 0}, Half);
        b.Square({0, 0, side}, {0, 1, 0}, Half);
        b.Square({0, side, 0}, {0, 0, side}, Half);
    }
}
void Ball(Builder& b) {
    b.Turn(Arc(0, 1));
}
void Capsule(Builder& b) {
    Outline outline;
    AddArc(outline, 0, Half, Half, Half);
    AddArc(outline, Half, 1, Half, -Half);
    b.Turn(outline);
}
void Cylinder(Builder& b) {
    b.Turn({{0, Half, 0, 1}, {Half, Half, 0, 1}});
    b.Turn({{Half, Half, 1, 0}, {Half, -Half, 1, 0}});
    b.Turn({{Half, -Half, 0, -1}, {0, -Half, 0, -1}});
}
/// A cylinder without its ends.
void Tube(Builder& b) {
    b.Turn({{Half, Half, 1, 0}, {Half, -Half, 1, 0}}, 96);
}
void Cone(Builder& b) {
    b.Turn({{0, Half, 2, 1}, {Half, -Half, 2, 1}});
    b.Turn({{Half, -Half, 0, -1}, {0, -Half, 0, -1}});
}
/// What lies under a roof: its ridge runs along x.
void Gable(Builder& b) {
    for (float side : {Half, -Half}) {
        const Vec3 ridge(side, Half, 0), far(-side, Half, 0), right(side, -Half, side), left(side, -Half, -side);
        b.Face(ridge, (ridge + left) / 2.f, right, left);
        b.Face(far, ridge, {-side, -Half, side}, right);
    }
    b.Square({0, -1, 0}, {0, 0, -1}, Half);
}
void Dome(Builder& b) {
    b.Turn(Arc(0, Half));
}
void Plane(Builder& b) {
    b.Square({0, 1, 0}, {0, 0, 1}, 0);
}
void Disc(Builder& b) {
    b.Turn({{0, 0, 0, 1}, {Half, 0, 0, 1}}, 48);
}
void Ring(Builder& b) {
    b.Turn({{Half * 0.8f, 0, 0, 1}, {Half, 0, 0, 1}}, 48);
}

constexpr std::pair<std::string_view, void (*)(Builder&)> Bodies[] = {
    {"box", Box},     {"ball", Ball}, {"capsule", Capsule}, {"cylinder", Cylinder}, {"cone", Cone}, {"dome", Dome},
    {"plane", Plane}, {"disc", Disc}, {"ring", Ring},       {"gable", Gable},       {"tube", Tube},
};

} // namespace

Ref<Shape> Shape::Body(std::string_view name) {
    static auto& made = *new std::map<std::string_view, std::unique_ptr<Shape>>; // they outlive all renderers
    if (auto found = made.find(name); found != made.end())
        return found->second.get();
    for (const auto& [known, build] : Bodies) {
        if (known != name)
            continue;
        Builder builder;
        build(builder);
        auto shape = std::make_unique<Shape>();
        shape->pieces.push_back({std::make_unique<Mesh>(std::move(builder.corners), std::move(builder.indices)), {}});
        return made.emplace(known, std::move(shape)).first->second.get();
    }
    return nullptr;
}

} // namespace engine
