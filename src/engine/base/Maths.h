#pragma once

#include <glm/gtc/quaternion.hpp>
#include <glm/mat4x4.hpp>
#include <glm/vec2.hpp>
#include <glm/vec3.hpp>
#include <glm/vec4.hpp>

#include <cstdint>

namespace engine {

using Vec2 = glm::vec2;
using Vec3 = glm::vec3;
using Vec4 = glm::vec4;
using Quat = glm::quat;
using Mat4 = glm::mat4;

/// Turning, in degrees: x pitches the nose down, y turns clockwise seen from above, z rolls.
/// Roll comes first, then pitch, then yaw.
Quat FromAngles(const Vec3& degrees);
/// The same angles back, each in [0, 360).
Vec3 ToAngles(const Quat& rotation);
/// The turn that makes z point along `forward`.
Quat LookRotation(const Vec3& forward, const Vec3& up = {0, 1, 0});

/// How much a placement stretches along each of its own axes, and the most of these.
Vec3 ScaleOf(const Mat4& placement);
float LargestScale(const Mat4& placement);

inline float DistanceSquared(const Vec3& a, const Vec3& b) {
    const Vec3 way = a - b;
    return glm::dot(way, way);
}
/// The direction alone; a length of 0.00001 or less has none and gives zero.
Vec3 Direction(const Vec3& way);
/// From one place toward another by at most `step`, never past it.
Vec3 MoveTowards(const Vec3& from, const Vec3& to, float step);
float Clamp01(float value);
float Lerp(float from, float to, float fraction); // fraction held in 0..1
Vec3 Lerp(const Vec3& from, const Vec3& to, float fraction);
Quat Slerp(const Quat& from, const Quat& to, float fraction);

/// To the nearest whole number, halves to the even one.
int32_t RoundHalfEven(float value);
/// Toward zero; what does not fit, infinities and no-numbers included, gives the nearest end or 0.
int32_t ToInt(double value);

constexpr bool Between(int32_t value, int32_t first, int32_t last) {
    return value >= first && value <= last;
}

/// Red, green, blue and opacity, each 0 to 1.
struct Color {
    float r = 1, g = 1, b = 1, a = 1;
    bool operator==(const Color&) const = default;

    static Color Bytes(int r, int g, int b, int a = 255) { return {r / 255.f, g / 255.f, b / 255.f, a / 255.f}; }
    /// One colour tinted by another.
    friend Color operator*(const Color& a, const Color& b) { return {a.r * b.r, a.g * b.g, a.b * b.b, a.a * b.a}; }
};
Color Lerp(const Color& from, const Color& to, float fraction);
/// 0xRRGGBBAA: each channel clamped, times 255, to the nearest, halves to the even neighbour.
uint32_t ToBytes(const Color& color);
inline Color FromBytes(uint32_t rgba) {
    return Color::Bytes(rgba >> 24, rgba >> 16 & 255, rgba >> 8 & 255, rgba & 255);
}

} // namespace engine
