/*
 * Works out where avatars are, how far apart and which way they face, which action suits them, and
 * how a character looks to others. Spots are flat, with x and z but no height. AsSeen builds the
 * visible avatar from the stored character and relies on StandingOf for its first action.
 */
#include "testworld/zone/Bodies.h"

#include "actors/player/PlayerAction.h"
#include "data/S03_DATA_OBJECT.h"
#include "rules/RidingAnimals.h"
#include "testworld/zone/Zone.h"

#include <cmath>

namespace testworld {

float Distance(Spot a, Spot b) {
    return std::hypot(a.x - b.x, a.z - b.z);
}

Spot Between(Spot a, Spot b, float part) {
    // Part 0 gives a and part 1 gives b; from x 10 to x 20, a part of 0.25 gives 12.5. A part
    // outside 0 to 1 goes beyond the two.
    return {a.x + (b.x - a.x) * part, a.z + (b.z - a.z) * part};
}

void Put(G_ACTION_INFO& action, Spot spot, float front) {
    action.mFront = front;
    action.SetPlace({spot.x, 0, spot.z});
}

Spot PlaceOf(const G_OBJECT_FOR_AVATAR& player) {
    return {player.mG_ACTION_INFO.mCoord_1[0], player.mG_ACTION_INFO.mCoord_1[2]};
}

float Toward(Spot from, Spot to) {
    // In degrees from -180 to 180, with x before z: 0 looks along z and 90 along x. Two equal
    // spots give 0.
    return std::atan2(to.x - from.x, to.z - from.z) * 180 / float(M_PI);
}

int32_t AppearingOf(const G_OBJECT_FOR_AVATAR& player) {
    return UtilitySetting::IsRidingAnimal(player) ? PlayerAction::AppearRiding : PlayerAction::Appear;
}

int32_t StandingOf(const G_OBJECT_FOR_AVATAR& player) {
    if (UtilitySetting::IsRidingAnimal(player))
        return PlayerAction::StandRiding;
    // Up to level 112 it is 2, from 113 to 145 it is 100, and above that 101.
    return player.mLevel <= 112 ? 2 : player.mLevel <= 145 ? 100 : 101;
}

int32_t DyingOf(const G_OBJECT_FOR_AVATAR& player) {
    return UtilitySetting::IsRidingAnimal(player) ? PlayerAction::DieRiding : PlayerAction::Die;
}

void TellAction(Zone& zone, int32_t sort, int32_t index, const G_ACTION_INFO& action) {
    zone.Tell(ObjectActs, sort, index, NumberOf(index), action);
}

G_OBJECT_FOR_AVATAR AsSeen(const G_AVATAR_INFO& character) {
    auto seen = Fresh<G_OBJECT_FOR_AVATAR>();
    seen.mAvatarName = character.mAvatarName;
    seen.mTribe = character.mTribe.Clone();
    seen.mGender = character.mGender;
    seen.mHead = character.mHead;
    seen.mFace = character.mFace;
    seen.mWeapon = character.mWeapon;
    seen.mLevel = character.mLevel;
    seen.mGuildName = character.mGuildName;
    seen.mGuildMarkSort = character.mGuildMarkSort;
    seen.mGuildMarkColor = character.mGuildMarkColor;
    seen.mGuildMemberRole = character.mGuildMemberRole;
    seen.mGuildMemberCallName = character.mGuildMemberCallName;
    seen.mCostumeViewState = character.mCostumeViewState;
    seen.mCapeViewState = character.mCapeViewState;
    seen.mCastleCostumeState = character.mCastleCostumeState;
    seen.mCastleCostumeViewState = character.mCastleCostumeViewState;
    seen.mWeaponCostumeState = character.mWeaponCostumeState;
    seen.mOutlawState = character.mOutlawState;
    seen.mGMState = character.mGMState;
    seen.mBattleRoyalRankRewardEffectViewState = character.mBattleRoyalRankRewardEffectViewState;
    seen.mAnimalSummonState = character.mAnimalSummonState;
    // Stops at the shorter of the two arrays, so neither is read or written past its end.
    for (int32_t slot = 0; slot < seen.mEquipInfo.Length() && slot < character.mEquipInfo.Length(); ++slot)
        seen.mEquipInfo[slot].Assign(character.mEquipInfo[slot]);
    seen.mPartyName = character.mPartyName;
    // Worked out after level and gear are filled in, since the calculation is given the avatar
    // too. Both the full and the present value are set, so he starts unhurt.
    seen.mLifeInfo[0] = seen.mLifeInfo[1] = Data().GET_LIFE_WITH_MY_CHARACTER(character, seen);
    seen.mManaInfo[0] = seen.mManaInfo[1] = Data().GET_MANA_WITH_MY_CHARACTER(character, seen);
    // StandingOf reads the level and whether he rides from this avatar, so it has to come after
    // those are copied.
    seen.mG_ACTION_INFO.mIndex = StandingOf(seen);
    return seen;
}

} // namespace testworld
