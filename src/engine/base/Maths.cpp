/*
 * Converts between angles, directions, quaternions, whole numbers and colour bytes, and moves
 * between values by steps or fractions. Direction gives zero where there is none, which
 * LookRotation tests for before it builds its axes. Fractions pass through Clamp01 and roundings
 * through ToInt, so input out of range lands on the nearest end.
 */
#include "engine/base/Maths.h"

namespace engine {
namespace {

float WholeTurn(double radians) {
    double degrees = std::fmod(glm::degrees(radians) + 360, 360);
    // A tiny negative angle such as -0.000001 is 359.999999 as a double but 360 as a float, and
    // that has to become 0.
    float rounded = float(degrees);
    return rounded < 360 ? rounded : 0;
}

} // namespace

Quat FromAngles(const Vec3& degrees) {
    Vec3 angles = glm::radians(degrees);
    // A product of quaternions applies its rightmost factor first, hence yaw stands in front.
    return glm::angleAxis(angles.y, Vec3(0, 1, 0)) * glm::angleAxis(angles.x, Vec3(1, 0, 0)) *
           glm::angleAxis(angles.z, Vec3(0, 0, 1));
}

Vec3 ToAngles(const Quat& rotation) {
    glm::dquat turn(rotation);
    glm::dvec3 right = turn * glm::dvec3(1, 0, 0), up = turn * glm::dvec3(0, 1, 0),
               forward = turn * glm::dvec3(0, 0, 1);
    double level = std::hypot(forward.x, forward.z);
    // As `level` is not negative, pitch stays within a quarter turn of level: (120, 0, 0) comes
    // back as (60, 180, 180), which is the same rotation.
    double pitch = std::atan2(-forward.y, level);
    // Looking straight up or down, yaw and roll turn about the same line: all of it counts as yaw.
    if (level < 1e-5)
        return {WholeTurn(pitch), WholeTurn(std::atan2(-right.z, right.x)), 0};
    return {WholeTurn(pitch), WholeTurn(std::atan2(forward.x, forward.z)), WholeTurn(std::atan2(right.y, up.y))};
}

Quat LookRotation(const Vec3& forward, const Vec3& up) {
    Vec3 z = Direction(forward);
    if (z == Vec3(0))
        return {1, 0, 0, 0};
    Vec3 x = Direction(glm::cross(up, z));
    // Here `forward` runs along `up`, which leaves the sideways axis open: straight up with the
    // default `up` gives x = (1, 0, 0).
    if (x == Vec3(0))
        x = std::abs(z.x) < 0.5f ? Direction(Vec3(1, 0, 0) - z * z.x) : Vec3(0, 0, -z.x);
    return glm::quat_cast(glm::mat3(x, glm::cross(z, x), z));
}

Vec3 ScaleOf(const Mat4& placement) {
    // The columns are where the axes end up; a mirrored axis still has a positive length.
    return {glm::length(Vec3(placement[0])), glm::length(Vec3(placement[1])), glm::length(Vec3(placement[2]))};
}

float LargestScale(const Mat4& placement) {
    const Vec3 scale = ScaleOf(placement);
    return std::max({scale.x, scale.y, scale.z});
}

Vec3 Direction(const Vec3& way) {
    float length = glm::length(way);
    return length > 0.00001f ? way / length : Vec3(0);
}

Vec3 MoveTowards(const Vec3& from, const Vec3& to, float step) {
    Vec3 way = to - from;
    float distance = glm::length(way);
    // The test for zero matters with a negative step, which would otherwise divide by it.
    return distance <= step || distance == 0 ? to : from + way / distance * step;
}

float Clamp01(float value) {
    return std::clamp(value, 0.f, 1.f);
}

float Lerp(float from, float to, float fraction) {
    return from + (to - from) * Clamp01(fraction);
}

Vec3 Lerp(const Vec3& from, const Vec3& to, float fraction) {
    return from + (to - from) * Clamp01(fraction);
}

Quat Slerp(const Quat& from, const Quat& to, float fraction) {
    return glm::slerp(from, to, Clamp01(fraction));
}

int32_t RoundHalfEven(float value) {
    return ToInt(std::nearbyint(value));
}

int32_t ToInt(double value) {
    // Clamped as a double, which holds both ends exactly, since casting a value that does not fit
    // is undefined.
    return std::isnan(value) ? 0 : int32_t(std::clamp(value, double(INT32_MIN), double(INT32_MAX)));
}

Color Lerp(const Color& from, const Color& to, float fraction) {
    return {Lerp(from.r, to.r, fraction), Lerp(from.g, to.g, fraction), Lerp(from.b, to.b, fraction),
            Lerp(from.a, to.a, fraction)};
}

uint32_t ToBytes(const Color& color) {
    // 0.5 makes 127.5 and so 128; a channel that is no number becomes 0.
    auto byte = [](float channel) { return uint32_t(RoundHalfEven(Clamp01(channel) * 255)); };
    return byte(color.r) << 24 | byte(color.g) << 16 | byte(color.b) << 8 | byte(color.a);
}

} // namespace engine
