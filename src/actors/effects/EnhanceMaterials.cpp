/*
 * Colours the meshes and particles of a weapon's glow by its improvement. SetMaterials_New is the
 * way in: it applies the material, multiplies the improvement into the number that players see,
 * and passes that number to the two particle methods. Those treat a weapon with a step above 0
 * apart: its particles keep their colour and get an opacity from GetAlphaValue, while other
 * weapons change only above Strong.
 */
#include "actors/effects/EnhanceMaterials.h"

#include "data/Items.h"
#include "engine/scene/Description.h"
#include "engine/scene/SceneObject.h"
#include "engine/space/Material.h"
#include "engine/space/MeshRenderer.h"
#include "engine/space/ParticleEffect.h"
#include "rules/ItemLook.h"
#include "rules/SinItems.h"

#include <algorithm>

using namespace engine;

namespace {

constexpr int32_t Strong = 119, Strongest = 150; // as players see it

int32_t StepOf(int32_t weapon) {
    return ItemTable().GET_STEP_WITH_ITEM_DATA(weapon);
}

/// The same colour in whole bytes, with another opacity.
Color WithAlpha(const Color& color, uint8_t alpha) {
    // Opacity is the lowest of the four bytes: 0xFF9F6B74 with alpha 255 becomes 0xFF9F6BFF.
    return FromBytes((ToBytes(color) & ~0xFFu) | alpha);
}

} // namespace

void EnhanceMaterials::SetMaterials_New(int32_t improve, bool isSet, int32_t weapoID) {
    EffectIntensity = improve;
    // Without a material the upper parts keep what they wear, and the steps below still run.
    if (const Ref<Material> material = UtilitySetting::WeaponEnhanceMaterial_New(improve)) {
        for (const Ref<ParticleEffect>& effect : UpperMat)
            if (effect)
                effect->color = material->surface.color;
        for (const Ref<MeshRenderer>& mesh : UpperMesh)
            if (mesh)
                mesh->SetMaterial(material);
    }
    const int32_t realImprove = improve * UtilitySetting::EHANCE_MULTIPLE_VALUE;
    for (const Ref<MeshRenderer>& mesh : LowerMeshs)
        if (mesh)
            mesh->Object().SetActive(StepOf(weapoID) > 0 || realImprove > 59);
    ChangeAlphaLightParticle(realImprove, weapoID);
    ChangeRedParticle(realImprove, isSet, weapoID);
}

void EnhanceMaterials::ChangeAlphaLightParticle(int32_t realImprove, int32_t weapoID) {
    const bool better = StepOf(weapoID) > 0;
    // For a weapon of step 0, 119 leaves the particles as they are and 120 makes them opaque.
    if (realImprove <= Strong && !better)
        return;
    for (const Ref<ParticleEffect>& effect : LightParticle)
        if (effect)
            effect->color = WithAlpha(effect->color, better ? GetAlphaValue(realImprove) : 255);
}

void EnhanceMaterials::ChangeRedParticle(int32_t realImprove, bool isSet, int32_t weapoID) {
    const bool better = StepOf(weapoID) > 0;
    if (realImprove <= Strong && !better)
        return;
    // From 120 to 149 the paler red is used, and from 150 the deeper one, unless isSet holds,
    // which keeps the paler. Better weapons do not use this colour.
    const Color red =
        realImprove < Strongest || isSet ? Color::Bytes(255, 159, 107, 116) : Color::Bytes(255, 11, 11, 116);
    for (const Ref<ParticleEffect>& effect : ParticleChangeRed)
        if (effect)
            effect->color = better ? WithAlpha(effect->color, GetAlphaValue(realImprove)) : red;
}

// Finds the first band whose last value is not exceeded, so the bands must stay in rising order.
// 10 falls in the first: 11 / 21 of 255 is 133.6, cut to 133. 21 gives 22 / 21, more than the
// whole, which the clamp holds at 255; it also keeps negative results at 0. Above 57 the answer is
// 255.
uint8_t EnhanceMaterials::GetAlphaValue(int32_t realImprove) {
    struct Band {
        int32_t above, last;
    };
    static constexpr Band bands[] = {{0, 21}, {21, 42}, {42, 57}};
    const Band* band = std::ranges::find_if(bands, [&](const Band& b) { return realImprove <= b.last; });
    if (band == std::end(bands))
        return 255;
    const float part = float(realImprove - band->above + 1) / float(band->last);
    return uint8_t(std::clamp(part * 255, 0.f, 255.f));
}

DESCRIBE(EnhanceMaterials, Component, UpperMesh, LowerMeshs, UpperMat, LightParticle, ParticleChangeRed);
