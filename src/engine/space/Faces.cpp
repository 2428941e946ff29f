/*
 * Tests a moving ball or ray against the triangles of a shape. The constructor copies the
 * triangles of all pieces and builds a box tree over them in the shape's own space. Meets carries
 * the query into that space to find candidates, then measures them in the world, where the ball is
 * still a ball, with doubles.
 */
#include "engine/space/Faces.h"

#include "engine/space/Shape.h"

#include <glm/matrix.hpp>

namespace engine {
namespace {

using Point = glm::dvec3;

/// The point of a triangle next to another: at a corner, on an edge or on the face.
Point Nearest(const std::array<Point, 3>& face, const Point& point) {
    // Corners are tried first, then edges, then the face. nearA, nearB and nearC are the weights
    // of the corners before they are divided by their sum; one at or below 0 puts the point on or
    // beyond the edge opposite its corner.
    const auto& [a, b, c] = face;
    const Point ab = b - a, ac = c - a;
    const double d1 = dot(ab, point - a), d2 = dot(ac, point - a);
    if (d1 <= 0 && d2 <= 0)
        return a;
    const double d3 = dot(ab, point - b), d4 = dot(ac, point - b);
    if (d3 >= 0 && d4 <= d3)
        return b;
    const double d5 = dot(ab, point - c), d6 = dot(ac, point - c);
    if (d6 >= 0 && d5 <= d6)
        return c;
    const double nearC = d1 * d4 - d3 * d2, nearB = d5 * d2 - d1 * d6, nearA = d3 * d6 - d5 * d4;
    if (nearC <= 0 && d1 >= 0 && d3 <= 0)
        return a + ab * (d1 / (d1 - d3));
    if (nearB <= 0 && d2 >= 0 && d6 <= 0)
        return a + ac * (d2 / (d2 - d6));
    if (nearA <= 0 && d4 >= d3 && d5 >= d6)
        return b + (c - b) * ((d4 - d3) / ((d4 - d3) + (d5 - d6)));
    // For corners (0, 0, 0), (1, 0, 0), (0, 1, 0) and the point (0.25, 0.25, 5) the weights are
    // 0.5, 0.25 and 0.25, which gives (0.25, 0.25, 0).
    return a + (ab * nearB + ac * nearC) / (nearA + nearB + nearC);
}

} // namespace

Faces::Faces(const Shape& shape) : around{shape.Lowest(), shape.Highest()} {
    for (const Shape::Piece& piece : shape.pieces) {
        const std::vector<MeshVertex>& corners = piece.mesh->Vertices();
        const std::vector<uint32_t>& indices = piece.mesh->Indices();
        for (size_t i = 0; i + 2 < indices.size(); i += 3)
            faces.push_back(
                {corners[indices[i]].position, corners[indices[i + 1]].position, corners[indices[i + 2]].position});
    }
    std::vector<Bounds> boxes;
    for (const auto& [a, b, c] : faces)
        boxes.push_back({glm::min(a, glm::min(b, c)), glm::max(a, glm::max(b, c))});
    tree.Place(boxes);
}

bool Faces::Meets(const Mat4& world, const Vec3& from, const Vec3& way, float radius, Contact& contact) const {
    const Mat4 toOwn = glm::inverse(world);
    const glm::dmat4 toWorld(world);
    const auto placed = [&](int number) {
        std::array<Point, 3> face;
        for (int i = 0; i < 3; ++i)
            face[i] = Point(toWorld * glm::dvec4(faces[number][i], 1));
        return face;
    };
    // A ball in the world is no ball in a stretched shape's own space, but a box there holds it.
    const glm::mat3 rows = glm::transpose(glm::mat3(toOwn));
    // For a shape stretched to twice its size along x, a ball of radius 1 needs only 0.5 on that
    // axis.
    const Vec3 room = radius * Vec3(glm::length(rows[0]), glm::length(rows[1]), glm::length(rows[2]));
    const Vec3 ownFrom = Vec3(toOwn * Vec4(from, 1)), ownWay = glm::mat3(toOwn) * way;

    bool inside = false, met = false;
    if (radius > 0)
        tree.Along(ownFrom, Vec3(0), room, 1.f, [&](int number) {
            inside = inside || glm::distance(Nearest(placed(number), Point(from)), Point(from)) < radius;
        });
    // A ball that overlaps a face where it starts meets nothing of this shape.
    if (inside)
        return false;
    tree.Along(ownFrom, ownWay, room, contact.part, [&](int number) {
        const auto face = placed(number);
        if (!Approach(from, way, radius, contact, [&](const Point& point) { return Nearest(face, point); }))
            return;
        met = true;
        if (radius > 0)
            return;
        // A ray between two faces still meets one of them, not their edge.
        const Vec3 facing = Direction(Vec3(glm::cross(face[1] - face[0], face[2] - face[0])));
        // Turned against the way, so that both sides of a face answer alike.
        contact.normal = glm::dot(facing, way) > 0 ? -facing : facing;
    });
    return met;
}

} // namespace engine
