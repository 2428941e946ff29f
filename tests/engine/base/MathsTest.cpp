/*
 * Pins down the conventions of the maths helpers: angles in degrees, z as forward, y as up, and
 * rounding that stays defined for NaN and huge values.
 */
#include "engine/base/Maths.h"

#include <gtest/gtest.h>

using namespace engine;

namespace {

void ExpectNear(const Vec3& value, const Vec3& expected) {
    EXPECT_LT(glm::length(value - expected), 1e-3) << value.x << ' ' << value.y << ' ' << value.z;
}

TEST(MathsTest, AnglesTurnClockwiseAndComeBack) {
    ExpectNear(FromAngles({0, 90, 0}) * Vec3(0, 0, 1), {1, 0, 0});
    ExpectNear(FromAngles({90, 0, 0}) * Vec3(0, 0, 1), {0, -1, 0});
    ExpectNear(FromAngles({90, 90, 0}) * Vec3(0, 1, 0), {1, 0, 0}); // pitch before yaw
    for (Vec3 angles : {Vec3(0, 0, 0), {10, 350, 0}, {300, 123, 45}, {0, 180, 0}, {90, 30, 0}, {270, 200, 0}})
        ExpectNear(ToAngles(FromAngles(angles)), angles);
    // In 32 bits, 360 - 1e-6 rounds to 360 itself, which must not come out as an angle.
    EXPECT_LT(ToAngles(FromAngles({0, -1e-6f, 0})).y, 360);
}

TEST(MathsTest, LooksAlongAnyDirection) {
    // The last two directions are parallel to the usual up, which leaves no sideways axis to
    // derive from it.
    for (Vec3 forward : {Vec3(1, 0, 0), {0, 0, -2}, {1, 2, 3}, {0, 1, 0}, {0, -5, 0}})
        ExpectNear(LookRotation(forward) * Vec3(0, 0, 1), Direction(forward));
    ExpectNear(LookRotation({1, 0, 1}) * Vec3(0, 1, 0), {0, 1, 0});
    ExpectNear(LookRotation({1, 0, 0}, {1, 0, 0}) * Vec3(0, 0, 1), {1, 0, 0});
    EXPECT_EQ(LookRotation({0, 0, 0}), Quat(1, 0, 0, 0));
}

TEST(MathsTest, StepsAndRounds) {
    EXPECT_EQ(Direction({0, 0.00001f, 0}), Vec3(0));
    EXPECT_EQ(MoveTowards({0, 0, 0}, {0, 0, 4}, 1), Vec3(0, 0, 1));
    EXPECT_EQ(MoveTowards({0, 0, 0}, {0, 0, 4}, 5), Vec3(0, 0, 4));
    // The share is cut to 1; without that the result would be 5.
    EXPECT_EQ(Lerp(2.f, 4.f, 1.5f), 4);
    for (auto [value, expected] : {std::pair{0.5f, 0}, {1.5f, 2}, {-2.5f, -2}, {1e20f, INT32_MAX}, {NAN, 0}})
        EXPECT_EQ(RoundHalfEven(value), expected) << value;
    EXPECT_EQ(ToInt(-1e300), INT32_MIN);
    EXPECT_EQ(ToInt(-1.9), -1);
    // The first component fills the highest byte: 2 is cut to FF, 127.5 goes to the even 128,
    // which is 80, and -1 to 00.
    EXPECT_EQ(ToBytes({2, 0.5f, -1, 0.3f}), 0xFF80004Cu); // 0.3 * 255 is 76.5 in 32 bits: the even 76
}

} // namespace
