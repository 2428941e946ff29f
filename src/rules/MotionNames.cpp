/*
 * Builds the name of an animation clip from the number of an action. Actions on foot need only
 * that number; those of a rider are first reduced to a few shared motions, then named by tribe,
 * gender and either mount or weapon.
 */
#include "rules/MotionNames.h"

#include "engine/base/Text.h"

using namespace engine;

std::string GetMotionName(int32_t tribe, int32_t gender, int32_t motionIndex, int32_t weaponIndex,
                          int32_t vehicleType) {
    // Tribe 1, gender 2, motion 2 and vehicle 7 give "A_01_02_002_007".
    const auto riding = [&](int32_t motion) {
        return Format("A_{0:D2}_{1:D2}_{2:D3}_{3:D3}", tribe, gender, motion, vehicleType);
    };
    // Each weapon has two clips in a row, so kinds 3 and 4 never collide: weapon 0 has 3 and 4,
    // weapon 1 has 5 and 6. The vehicle plays no part.
    const auto ridingAttack = [&](int32_t kind) {
        return Format("A_{0:D2}_{1:D2}_{2:D3}", tribe, gender, weaponIndex * 2 + kind);
    };
    switch (motionIndex) {
    case 39: // picking up
        return vehicleType == 0 ? "A_039" : riding(1);
    case 102:
    case 103:
    case 115:
    case 116:
    case 122:
        return riding(1);
    case 104:
        return riding(2);
    case 108:
        return riding(3);
    case 107:
    case 117:
    case 118:
    case 119:
    case 120:
    case 121:
        return riding(4);
    case 105:
    case 123:
    case 124:
        return ridingAttack(3);
    case 106:
    case 125:
        return ridingAttack(4);
    default:
        return Format("A_{0:D3}", motionIndex);
    }
}
