/*
 * Finds the ground with rays cast downwards, and obstacles with rays and spheres cast along the
 * way. SET_MOVEMENT_VARIABLES leaves its answer in mIS_MOVABLE and mY_COORD; CHECK_PATH_TEST calls
 * it for one short step after another, so it overwrites an earlier answer too. The other queries
 * change nothing in the object. Places for party skills are worked out from the action's facing
 * first and then checked for ground to stand on.
 */
#include "world/services/S04_UTILITY_OBJECT.h"

#include "data/S03_DATA_OBJECT.h"
#include "data/S15_GAME_DEF.h"
#include "engine/scene/Stage.h"
#include "engine/space/Space.h"
#include "records/G_ACTION_INFO.h"
#include "rules/TribeZones.h"

#include <cmath>

using namespace engine;

namespace {

constexpr uint32_t Ground = S15_GAME_DEF::LM_CHECK_MOVE;
constexpr int32_t Water = 11; // layer
constexpr float Stride = 0.33333334f;

// Starts higher than the given point, so that ground slightly above it is still found. Ground that
// rises further than this is missed.
Hit CastDown(const Vec3& from, float above) {
    return CastRay({from + Vec3(0, above, 0), {0, -1, 0}}, Endless, Ground);
}

/// The ground on which a party's members may stand.
Hit PartyGround(const Vec3& place) {
    // Only the first thing hit is judged, so firm ground under water does not count. An empty Hit
    // stands for every refusal, and callers need a single test.
    const Hit ground = CastDown(place, S04_UTILITY_OBJECT::DELTA_HEIGHT);
    const bool valid =
        ground && ground.object->Layer() != Water && ground.object->Name().find("Dum") == std::string::npos;
    return valid ? ground : Hit();
}

} // namespace

S04_UTILITY_OBJECT& S04_UTILITY_OBJECT::Instance() {
    return Lasting<S04_UTILITY_OBJECT>("UTILITY_OBJECT");
}

float S04_UTILITY_OBJECT::GET_Y_COORD(float x, float y, float z) const {
    const Hit ground = CastDown({x, y, z}, 2);
    return ground ? ground.point.y : y;
}

float S04_UTILITY_OBJECT::GET_Y_COORD_FOR_ANIMAL(float x, float y, float z) const {
    constexpr float swimsBelow = 0.35f;
    const Hit ground = CastDown({x, y, z}, 5);
    return !ground ? y : ground.object->Layer() == Water ? ground.point.y - swimsBelow : ground.point.y;
}

float S04_UTILITY_OBJECT::GET_Y_COORD_FOR_YJ(float x, float y, float z) const {
    // The low start comes first, so that a roof overhead is not taken for the ground. Only when
    // nothing lies below does the second ray start from far above, for a point that is itself
    // under the ground.
    Hit ground = CastDown({x, y, z}, 2);
    if (!ground)
        ground = CastDown({x, y, z}, 99999);
    return ground ? ground.point.y : y;
}

void S04_UTILITY_OBJECT::SET_MOVEMENT_VARIABLES(const Vec3& current, const Vec3& next) {
    SET_MOVEMENT_VARIABLES(current, next, 0);
}

void S04_UTILITY_OBJECT::SET_MOVEMENT_VARIABLES(const Vec3& current, const Vec3& next, int32_t tribe, float clearance) {
    constexpr float highestStep = 0.5f, chest = 1, girth = 0.5f;
    // The step counts as refused until all tests have passed, so each early return leaves a
    // complete answer.
    mIS_MOVABLE = false;
    mY_COORD = INVALID_Y_COORD;
    const int32_t ofTribe = S15_GAME_DEF::WallsOfTribe(tribe);
    // A tribe for which WallsOfTribe gives 0 is tested against the usual ground mask.
    const uint32_t walls = ofTribe ? uint32_t(ofTribe) : Ground;
    const Hit ground = CastRay({{next.x, current.y + 2, next.z}, {0, -1, 0}}, Endless, walls);
    // The limit holds upwards and downwards: from height 10, ground at 10.5 is accepted, but
    // ground at 10.6 or 9.4 is not.
    if (!ground || std::abs(current.y - ground.point.y) > highestStep)
        return;
    const Vec3 way(next.x - current.x, ground.point.y - current.y, next.z - current.z);
    const Ray ahead{current + Vec3(0, chest, 0), Direction(way)};
    const float length = glm::length(way) + clearance;
    if (CastRay(ahead, length, walls) || CastSphere(ahead, girth, length, walls))
        return;
    mIS_MOVABLE = true;
    mY_COORD = ground.point.y;
}

bool S04_UTILITY_OBJECT::CHECK_PATH_TEST(Vec3 start, Vec3 end, float radius) {
    const auto flat = [](const Vec3& way) { return Vec3(way.x, 0, way.z); };
    // Pulls the end back towards the start by the radius, measured on the flat.
    if (radius > 0)
        end += Direction(flat(start - end)) * radius;
    if (!std::isfinite(start.x + start.z + end.x + end.z))
        return false; // no step would ever arrive
    do {
        const Vec3 way = flat(end - start);
        // Once a third of a unit or less is left, the step goes to the end itself, so that x and z
        // match exactly and the loop can stop. A way of 0.8 takes three steps: to 0.33, to 0.67
        // and to the end.
        const Vec3 next = glm::dot(way, way) > 0.11111112f ? start + Direction(way) * Stride : end;
        SET_MOVEMENT_VARIABLES(start, next);
        if (!mIS_MOVABLE)
            return false;
        // The next step is measured from the ground just found, which lets a path follow a slope.
        // The height of end plays no part.
        start = {next.x, mY_COORD, next.z};
    } while (start.x != end.x || start.z != end.z);
    return true;
}

bool S04_UTILITY_OBJECT::CHECK_MOVE_POSSIBLE_FOR_BULLET(const Vec3& current, const Vec3& next, float radius) const {
    const Vec3 way = next - current;
    return !CastSphere({current, Direction(way)}, radius, glm::length(way), S15_GAME_DEF::LM_CHECK_BULLET);
}

bool S04_UTILITY_OBJECT::CHECK_MOVE_POSSIBLE_FOR_JUMP(const Vec3& current, const Vec3& next) const {
    constexpr float girth = 0.5f;
    const uint32_t walls = uint32_t(UtilitySetting::GetMoveOrJumpLayer());
    const Vec3 way = next - current, direction = Direction(way);
    const float length = glm::length(way);
    const auto ray = [&](float height) { return CastRay({current + Vec3(0, height, 0), direction}, length, walls); };
    const auto body = [&](float height) {
        return CastSphere({current + Vec3(0, height, 0), direction}, girth, length, walls);
    };
    // The spheres together cover heights from 0 to 2, and the rays run near the feet, at the
    // middle and near the head. The first hit ends the test.
    return !ray(0.01f) && !body(0.5f) && !ray(1) && !body(1) && !ray(1.99f) && !body(1.5f);
}

bool S04_UTILITY_OBJECT::CheckCanMoveObject(const Vec3& position, const Vec3& direction, float distance,
                                            float height) const {
    return bool(CastRay({position + Vec3(0, height, 0), direction}, distance, Ground));
}

Vec3 S04_UTILITY_OBJECT::Get_SKILL_MEMBER_LOCATION(int32_t tLocationSort, const G_ACTION_INFO& tG_ACTION_INFO) const {
    if (tLocationSort < 1 || tLocationSort > 4)
        return {0, 0, 0};
    // Member 1 stands where the action faces, and each further one a quarter turn on. With mFront
    // 0, members 1 to 4 stand towards +z, +x, -z and -x. A skill radius of 50 puts them 5 units
    // away.
    const float angle = (tG_ACTION_INFO.mFront + float(90 * (tLocationSort - 1))) * 0.017453292f;
    const float distance = float(Data().GET_RADIUS_WITH_SKILL_DATA(tG_ACTION_INFO.mSkillIndex)) * 0.1f;
    return tG_ACTION_INFO.Place() + Direction({std::sin(angle), 0, std::cos(angle)}) * distance;
}

Vec3 S04_UTILITY_OBJECT::GET_PARTY_SKILL_MEMBER_LOCATION(int32_t tLocationSort,
                                                         const G_ACTION_INFO& tG_ACTION_INFO) const {
    const Hit ground = PartyGround(Get_SKILL_MEMBER_LOCATION(tLocationSort, tG_ACTION_INFO));
    return ground ? ground.point : Vec3(99999);
}

bool S04_UTILITY_OBJECT::Is_Possible_Party_Skill_Active(const Vec3& destinyPos) const {
    return bool(PartyGround(destinyPos));
}

bool S04_UTILITY_OBJECT::IsCurrCheckOnWater(const Vec3& position, float height) const {
    constexpr float above = 0.1f;
    const Hit ground = CastDown(position, height);
    // There is no lower limit but the start of the ray: with a height of 2 and the surface at 5,
    // positions from just over 3 up to 5.1 count.
    return ground && ground.object->Layer() == Water && position.y - ground.point.y <= above;
}

bool S04_UTILITY_OBJECT::IsAboveWater(const Vec3& position, float height) const {
    const Hit ground = CastDown(position, height);
    return ground && ground.object->Layer() == Water;
}
