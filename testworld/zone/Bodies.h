#pragma once

#include "records/G_OBJECT_FOR_AVATAR.h"

struct G_AVATAR_INFO;

namespace testworld {

struct Zone;

struct Spot {
    float x = 0, z = 0;
};

float Distance(Spot a, Spot b);
/// A part of the way from one to the other.
Spot Between(Spot a, Spot b, float part);
/// Where it is, on the ground, and which way it looks.
void Put(G_ACTION_INFO& action, Spot spot, float front);
Spot PlaceOf(const G_OBJECT_FOR_AVATAR& player);
/// Which way somebody looks who goes from one place to another.
float Toward(Spot from, Spot to);
/// How somebody comes to a place, how he stands when nothing is about, and how he falls and lies there.
int32_t AppearingOf(const G_OBJECT_FOR_AVATAR& player);
int32_t StandingOf(const G_OBJECT_FOR_AVATAR& player);
int32_t DyingOf(const G_OBJECT_FOR_AVATAR& player);
/// Every object has a number that was never used before, besides its index.
constexpr int32_t NumberOf(int32_t index) {
    return index + 1000;
}
void TellAction(Zone& zone, int32_t sort, int32_t index, const G_ACTION_INFO& action);
/// The character as everybody sees it.
G_OBJECT_FOR_AVATAR AsSeen(const G_AVATAR_INFO& character);

} // namespace testworld
