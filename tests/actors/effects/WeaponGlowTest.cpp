/*
 * Checks the glow of improved weapons at two levels. WeaponEnhanceEffectPosition decides from
 * tribe, weapon type, item and improvement at which of four places an effect prefab hangs;
 * EnhanceMaterials, which sits on such a prefab, turns the improvement into density, colour and
 * visible meshes. The fixture offers prefabs for tribes and weapons 1 to 3, so for these an empty
 * place means that no effect was chosen, not that a file was lacking.
 */
#include "actors/effects/EnhanceMaterials.h"
#include "actors/effects/WeaponEnhanceEffectPosition.h"
#include "data/ITEM_DATA.h"
#include "data/S03_DATA_OBJECT.h"
#include "engine/base/Text.h"
#include "engine/content/Resources.h"
#include "engine/scene/SceneObject.h"
#include "engine/scene/Template.h"
#include "engine/space/ParticleEffect.h"
#include "tests/Bundles.h"

#include <gtest/gtest.h>

using namespace engine;

namespace {

// Item numbers. Plain and Sin differ in the mStep that the constructor gives them, 0 and 3; Gift
// is given none here and yet glows at improvement 0.
constexpr int32_t Plain = 1, Sin = 2, Gift = 3801;

/// Four places on a skeleton, and effects for every weapon.
class WeaponGlowTest : public testing::Test {
protected:
    WeaponGlowTest() {
        Data().mITEM_INFO[Plain].mStep = 0;
        Data().mITEM_INFO[Sin].mStep = 3;
        std::map<std::string, std::string> effects;
        for (int32_t tribe = 1; tribe <= 3; ++tribe)
            for (int32_t weapon = 1; weapon <= 3; ++weapon)
                for (int32_t effect = 1; effect <= 22; ++effect)
                    for (const char* hand : {"", "_L"})
                        effects[Format("Weapon_FX_C{0:D3}_{1:D3}_{2:D3}{3}.prefab", tribe, weapon, effect, hand)] =
                            R"({"EnhanceMaterials": {}})";
        OpenBundle("common_effect", std::make_unique<MadeFiles>(effects));
        glow.AttachTrans = Array<Ref<SceneObject>>(4);
        for (Ref<SceneObject>& place : glow.AttachTrans)
            place = Create("place");
    }
    /// The places that carry an effect.
    std::string Places() const {
        std::string places;
        for (int place = 0; place < 4; ++place)
            if (glow.AttachTrans[place]->ChildCount() > 0)
                places += std::to_string(place);
        return places;
    }

    WeaponEnhanceEffectPosition& glow = Create("skeleton").Add<WeaponEnhanceEffectPosition>();
};

TEST_F(WeaponGlowTest, GlowsWhereTheWeaponIsHeld) {
    const struct {
        int32_t tribe, type, item, improve;
        const char* places;
    } cases[] = {{1, 1, Plain, 10, "0"}, {1, 3, Plain, 10, "1"}, {2, 1, Plain, 10, "01"},
                 {2, 2, Plain, 10, "2"}, {2, 3, Plain, 10, "2"}, {2, 3, Sin, 10, "23"},
                 {3, 2, Plain, 9, ""},   {3, 2, Gift, 0, "0"},   {2, 3, Sin, 46, "23"},
                 {9, 9, Plain, 10, ""}};
    // The cases share one skeleton, so a call must also clear what the one before left:
    // improvement 9 is too low to glow and has to empty places 2 and 3, which Sin has just filled.
    // The unknown tribe 9 must do the same.
    for (const auto& [tribe, type, item, improve, places] : cases) {
        glow.WeaponEffect(tribe, type, item, improve, false, 0);
        EXPECT_EQ(Places(), places) << tribe << ", " << type << ", " << item;
    }
}

// Going from 10 to 20 keeps the component and raises its intensity; 29 calls for another effect
// and so for a new component.
TEST_F(WeaponGlowTest, OnlyAnotherEffectIsMadeAnew) {
    glow.WeaponEffect(1, 1, Plain, 10, false, 0);
    const Ref<EnhanceMaterials> first = glow.WeaponEnhance_1;
    glow.WeaponEffect(1, 1, Plain, 20, false, 0);
    EXPECT_EQ(glow.WeaponEnhance_1, first);
    EXPECT_EQ(first->EffectIntensity, 20);
    glow.WeaponEffect(1, 1, Plain, 29, false, 0);
    EXPECT_NE(glow.WeaponEnhance_1, first);
}

TEST_F(WeaponGlowTest, TakesThePlacesThatAWeaponHas) {
    WeaponEnhanceEffectPosition& weapon = Create("weapon").Add<WeaponEnhanceEffectPosition>();
    glow.SetWeaponTransform(weapon, 2, 1); // none at all
    weapon.AttachTrans = {Create("blade")};
    weapon.AttachTrans[0]->SetPosition({0, 1, 0});
    glow.SetWeaponTransform(weapon, 2, 3);
    // The comparison counts as 1 or 0: the blade's height of 1 must arrive at place 2, where tribe
    // 2 glows with type 3, and the other places stay at 0.
    for (int place = 0; place < 4; ++place)
        EXPECT_EQ(glow.AttachTrans[place]->Position().y, place == 2) << place;
}

TEST_F(WeaponGlowTest, LightGrowsDenser) {
    // The density climbs in bands and starts low again at the next one: 21 gives 255 but 22 gives
    // 12, and 57 gives less than 42. A negative improvement gives 0.
    const std::pair<int32_t, int> cases[] = {{0, 12},   {20, 255}, {21, 255}, {22, 12},
                                             {42, 133}, {57, 71},  {58, 255}, {-9, 0}};
    for (const auto& [improve, alpha] : cases)
        EXPECT_EQ(EnhanceMaterials::GetAlphaValue(improve), alpha) << improve;
}

TEST_F(WeaponGlowTest, ItsColourTellsHowFarTheWeaponIs) {
    const auto effect = Template::Read(
        "glow",
        R"({"children": [{"name": "lower", "MeshRenderer": {}}, {"name": "light", "ParticleEffect": {"color": "#102030"}},
            {"name": "red", "ParticleEffect": {"color": "#102030"}}],
            "EnhanceMaterials": {"LowerMeshs": ["lower"], "LightParticle": ["light"], "ParticleChangeRed": ["red"]}})",
        Resources());
    // Colours are RGBA bytes, so 0x102030FF is the template's #102030 at full density. In the row
    // for Sin the last byte is 0x0C, the 12 that GetAlphaValue gives for 0. With isSet,
    // improvement 50 gets the red that 40 has without it.
    const struct {
        int32_t improve, weapon;
        bool isSet, lower;
        uint32_t light, red;
    } cases[] = {
        {19, Plain, false, false, 0x102030FF, 0x102030FF}, {20, Plain, false, true, 0x102030FF, 0x102030FF},
        {40, Plain, false, true, 0x102030FF, 0xFF9F6B74},  {50, Plain, false, true, 0x102030FF, 0xFF0B0B74},
        {50, Plain, true, true, 0x102030FF, 0xFF9F6B74},   {0, Sin, false, true, 0x1020300C, 0x1020300C},
    };
    for (const auto& [improve, weapon, isSet, lower, light, red] : cases) {
        SCOPED_TRACE(improve);
        // Takes a fresh copy for each row, since the colours are changed on the object itself and
        // would carry over.
        SceneObject& shown = Copy(effect->Root());
        shown.Get<EnhanceMaterials>()->SetMaterials_New(improve, isSet, weapon);
        EXPECT_EQ(shown.Child("lower")->Active(), lower);
        EXPECT_EQ(ToBytes(shown.Child("light")->Get<ParticleEffect>()->color), light);
        EXPECT_EQ(ToBytes(shown.Child("red")->Get<ParticleEffect>()->color), red);
    }
}

} // namespace
