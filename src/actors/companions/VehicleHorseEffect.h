#pragma once

#include "engine/Engine.h"

class PlayerActor;

/// A horse that shines for a rider with the best necklace.
class VehicleHorseEffect : public Component {
public:
    void RefreshHorseEffect(const PlayerActor& vehicleOwner);
    void SetSkinMeshMaterialChange(int32_t materialIndex);
    void SetHorseLineEffectActive(bool active);

    static void Describe(Description& d);

private:
    Ref<SkinnedRenderer> skinMesh;
    Array<Ref<SceneObject>> horseEffect; // lines of light on it
    Array<Ref<Material>> materials;      // the usual one, and that of one that shines
};
