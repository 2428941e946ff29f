#pragma once

#include "engine/Engine.h"

#include <optional>

/// Sorts of destinations: a person by his number, a place, and the nearest monster of a kind, or the given place while
/// there is none. Kind 0 is whichever suits the player's level. The last is what becomes of that in the zone: near the
/// place where the monster was.
enum Destination : int32_t { ToPerson = 1, ToPlace, ToKind, ToMonster };

/// Whether somebody on foot gets there straight on. Whoever swims is led no further, so water is in the way.
bool IsStraightWay(const Vec3& from, const Vec3& to);

/// The shortest way over the zone's way points from one place to another, for somebody on foot. Gives the first place
/// to walk to, and leaves those after it in mAUTO_MOVE_POINTS; nothing when there is no way.
std::optional<Vec3> FindRoute(const Vec3& from, const Vec3& to);

/// Whether somebody there gets to a way point on foot; in zones without any, out of the corner where he is.
bool HasWayOut(const Vec3& place);

/// Where who lands there comes to stand: right there, or beside a fence, roof or rock that nobody can leave on foot.
Vec3 PlaceToStand(const Vec3& landing);
