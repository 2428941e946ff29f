/*
 * Switches a horse between its usual and its shining look by the rider's necklace, changing the
 * skin's material and the lines of light together.
 */
#include "actors/companions/VehicleHorseEffect.h"

#include "actors/player/PlayerActor.h"
#include "data/S03_DATA_OBJECT.h"
#include "data/S15_GAME_DEF.h"
#include "engine/scene/Description.h"
#include "engine/space/SkinnedRenderer.h"
#include "records/G_OBJECT_FOR_AVATAR.h"

using namespace engine;

void VehicleHorseEffect::RefreshHorseEffect(const PlayerActor& vehicleOwner) {
    constexpr int32_t BestSet = 101, Improved = 30;
    if (!skinMesh || !materials)
        return;
    const ITEM_FACTOR& necklace = vehicleOwner.AvatarInfo.mEquipInfo[S15_GAME_DEF::EQUIP_SLOT_03_NECKLACE];
    // Both must hold: an improvement of at least 30, and table data that gives 101 for the
    // necklace.
    const bool shines =
        necklace.mImprove >= Improved && Data().GET_SET_USED_USED_WITH_ITEM_DATA(necklace.mIndex) == BestSet;
    // The bool serves as an index: false takes material 0, true takes material 1. If there is only
    // one material, shining changes just the lines.
    SetSkinMeshMaterialChange(shines);
    SetHorseLineEffectActive(shines);
}

void VehicleHorseEffect::SetSkinMeshMaterialChange(int32_t materialIndex) {
    if (skinMesh && materialIndex < materials.Length())
        skinMesh->SetMaterial(materials[materialIndex]);
}

void VehicleHorseEffect::SetHorseLineEffectActive(bool active) {
    for (const Ref<SceneObject>& line : horseEffect)
        if (line)
            line->SetActive(active);
}

DESCRIBE(VehicleHorseEffect, Component, skinMesh, horseEffect, materials);
