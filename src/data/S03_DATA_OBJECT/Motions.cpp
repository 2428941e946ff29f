/*
 * Finds the animation clip for a character's motion, loading it on first use and keeping it in a
 * map shared by all S03_DATA_OBJECT instances. The key packs the five choices into one number.
 */
#include "assets/AssetLoad.h"
#include "data/S03_DATA_OBJECT.h"
#include "engine/space/Clip.h"
#include "rules/BattleFields.h"

using namespace engine;

std::unordered_map<int32_t, Ref<Clip>> S03_DATA_OBJECT::Dic_ActorAni;

int32_t S03_DATA_OBJECT::GET_CHARACTER_ANIM_KEY(int32_t tribe, int32_t gender, int32_t data, int32_t weaponIndex,
                                                int32_t vehicleType) {
    // Each part has its own decimal digits: 1, 0, 12, 3, 5 gives 10012305. Keys stay distinct only
    // while vehicleType is below 100, weaponIndex and gender below 10 and data below 1000, none of
    // them negative.
    return tribe * 10000000 + gender * 1000000 + data * 1000 + weaponIndex * 100 + vehicleType;
}

Ref<Clip> S03_DATA_OBJECT::GET_CHARACTER_ANIM_CLIP(int32_t tTribe, int32_t tGender, int32_t tMotionIndex,
                                                   int32_t weaponIndex, int32_t tVehicleType) {
    // Battle fields know one tribe only. Kept under the real one, its motions would outlast them.
    const int32_t tribe = UtilitySetting::TribeOnField(tTribe);
    const int32_t key = GET_CHARACTER_ANIM_KEY(tribe, tGender, tMotionIndex, weaponIndex, tVehicleType);
    // An entry that holds null counts as not kept and is loaded again.
    if (const auto kept = Dic_ActorAni.find(key); kept != Dic_ActorAni.end() && kept->second)
        return kept->second;
    // A failed load is not remembered, so the next call tries again.
    const Ref<Clip> clip = AssetLoad::CharacterAnimationLoad(tribe, tGender, tMotionIndex, weaponIndex, tVehicleType);
    if (clip)
        Dic_ActorAni[key] = clip;
    else
        Dic_ActorAni.erase(key);
    return clip;
}
