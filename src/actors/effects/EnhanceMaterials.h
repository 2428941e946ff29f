#pragma once

#include "engine/Engine.h"

namespace engine {
class MeshRenderer;
}

/// The glow of an enhanced weapon: its colour tells how far the weapon has come.
class EnhanceMaterials : public Component {
public:
    int32_t EffectIntensity = 0; // the improvement that it shows

    void SetMaterials_New(int32_t improve, bool isSet, int32_t weapoID);
    // realImprove is what players see of an improvement.
    void ChangeAlphaLightParticle(int32_t realImprove, int32_t weapoID);
    void ChangeRedParticle(int32_t realImprove, bool isSet, int32_t weapoID);
    static uint8_t GetAlphaValue(int32_t realImprove);

    static void Describe(Description& d);

private:
    Array<Ref<engine::MeshRenderer>> UpperMesh;  // wear the material of the improvement
    Array<Ref<engine::MeshRenderer>> LowerMeshs; // show from +60 on, and on all better weapons
    Array<Ref<ParticleEffect>> UpperMat;         // have the material's colour
    Array<Ref<ParticleEffect>> LightParticle;    // grow denser
    Array<Ref<ParticleEffect>> ParticleChangeRed;
};
