#pragma once

#include "engine/base/Maths.h"

#include <cstdint>

namespace engine {

/// How far the sun reaches into a part of the world: a picture of depths, taken from the sun's side.
class ShadowMap {
public:
    ShadowMap();
    ~ShadowMap();
    ShadowMap(const ShadowMap&) = delete;
    ShadowMap& operator=(const ShadowMap&) = delete;

    /// It shows a ball of the world from now on.
    void Cover(const Vec3& centre, float radius, const Vec3& toSun);
    /// Whether anything in a ball casts its shadow there.
    bool Sees(const Vec3& middle, float radius) const;
    /// Draw calls go to the map from now on.
    void Begin();

    const Mat4& ToMap() const { return toMap; } // as a view: -1 to 1, depth 0 to 1
    Mat4 ToTexture() const;                     // 0 to 1
    Vec2 Grain() const;                         // the size of a pixel, in the world and on the map
    uint32_t Texture() const { return texture; }

private:
    uint32_t frame = 0, texture = 0;
    float radius = 1;
    Mat4 toMap{1};
};

} // namespace engine
