#include "world/services/S04_UTILITY_OBJECT.h"

#include "engine/base/Log.h"
#include "engine/scene/Stage.h"

using namespace engine;

S04_UTILITY_OBJECT& S04_UTILITY_OBJECT::Instance() {
    return Lasting<S04_UTILITY_OBJECT>("UTILITY_OBJECT");
}

float S04_UTILITY_OBJECT::GET_Y_COORD(float, float, float) const {
    NOT_BUILT();
}

float S04_UTILITY_OBJECT::GET_Y_COORD_FOR_ANIMAL(float, float, float) const {
    NOT_BUILT();
}

float S04_UTILITY_OBJECT::GET_Y_COORD_FOR_YJ(float, float, float) const {
    NOT_BUILT();
}

void S04_UTILITY_OBJECT::SET_MOVEMENT_VARIABLES(const Vec3&, const Vec3&) {
    NOT_BUILT();
}

void S04_UTILITY_OBJECT::SET_MOVEMENT_VARIABLES(const Vec3&, const Vec3&, int32_t) {
    NOT_BUILT();
}

bool S04_UTILITY_OBJECT::CHECK_PATH_TEST(Vec3, Vec3, float) {
    NOT_BUILT();
}

bool S04_UTILITY_OBJECT::CHECK_MOVE_POSSIBLE_FOR_BULLET(const Vec3&, const Vec3&, float) const {
    NOT_BUILT();
}

bool S04_UTILITY_OBJECT::CHECK_MOVE_POSSIBLE_FOR_JUMP(const Vec3&, const Vec3&) const {
    NOT_BUILT();
}

bool S04_UTILITY_OBJECT::CheckCanMoveObject(const Vec3&, const Vec3&, float, float) const {
    NOT_BUILT();
}

Vec3 S04_UTILITY_OBJECT::Get_SKILL_MEMBER_LOCATION(int32_t, const G_ACTION_INFO&) const {
    NOT_BUILT();
}

Vec3 S04_UTILITY_OBJECT::GET_PARTY_SKILL_MEMBER_LOCATION(int32_t, const G_ACTION_INFO&) const {
    NOT_BUILT();
}

bool S04_UTILITY_OBJECT::Is_Possible_Party_Skill_Active(const Vec3&) const {
    NOT_BUILT();
}

bool S04_UTILITY_OBJECT::IsCurrCheckOnWater(const Vec3&, float) const {
    NOT_BUILT();
}

bool S04_UTILITY_OBJECT::IsAboveWater(const Vec3&, float) const {
    NOT_BUILT();
}
