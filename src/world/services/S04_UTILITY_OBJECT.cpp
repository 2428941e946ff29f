#include "world/services/S04_UTILITY_OBJECT.h"

#include "engine/base/Log.h"

using namespace engine;

Vec3 S04_UTILITY_OBJECT::Get_SKILL_MEMBER_LOCATION(int32_t, const G_ACTION_INFO&) {
    NOT_BUILT();
}

bool S04_UTILITY_OBJECT::Is_Possible_Party_Skill_Active(Vec3) {
    NOT_BUILT();
}
