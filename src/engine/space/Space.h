#pragma once

#include "engine/scene/SceneObject.h"
#include "engine/space/Ray.h"

#include <cstdint>
#include <limits>
#include <span>

namespace engine {

/// What a query of the world's colliders met; false when it met nothing.
struct Hit {
    Vec3 point{0}, normal{0};
    float distance = 0; // travelled until then
    Ref<SceneObject> object;

    explicit operator bool() const { return bool(object); }
};

constexpr float Endless = std::numeric_limits<float>::infinity();
constexpr uint32_t AllLayers = 0xFFFFFFFF;
enum class Triggers { Ignored, Found };

// Queries see every collider where it stands at that moment. They find visible ones on the layers of
// the mask, a bit a layer. A direction may have any length; one without length meets nothing. What
// the start already lies inside, or touches, is passed over.

/// The first thing on the way.
Hit CastRay(const Ray& ray, float length = Endless, uint32_t layers = AllLayers, Triggers triggers = Triggers::Ignored);
/// Everything on the way, as far as the buffer holds it, in no order. Returns how many.
int CastRay(const Ray& ray, std::span<Hit> hits, float length = Endless, uint32_t layers = AllLayers,
            Triggers triggers = Triggers::Ignored);
/// The first thing between two points.
Hit CastLine(const Vec3& from, const Vec3& to, uint32_t layers = AllLayers, Triggers triggers = Triggers::Ignored);
/// The first thing that a ball meets on its way; the distance is the way of its centre.
Hit CastSphere(const Ray& ray, float radius, float length = Endless, uint32_t layers = AllLayers,
               Triggers triggers = Triggers::Ignored);

} // namespace engine
