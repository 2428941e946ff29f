/*
 * Checks which bundle and which file each loader asks for. The tests open made-up bundles that
 * hold only the files they name, then look at whether something comes back and under what name.
 * Bundles, tables and the zone type are global state that loaders read at each call, so the order
 * of opening, entering a battle field and loading decides the result.
 */
#include "assets/AssetLoad.h"
#include "data/ITEM_DATA.h"
#include "data/S03_DATA_OBJECT.h"
#include "data/ZONE_DATA.h"
#include "engine/scene/Template.h"
#include "engine/space/Clip.h"
#include "engine/space/Material.h"
#include "tests/Bundles.h"

#include <gtest/gtest.h>

using namespace engine;

namespace {

class AssetLoadTest : public testing::Test {
protected:
    // The list of open bundles is global, so it is emptied to keep a file opened by one test from
    // answering a loader in the next.
    AssetLoadTest() { Global().New_AssetBundles.clear(); }

    static void EnterBattleField() { Global().mZONE_DATA.mZoneType = E_ZONT_TYPE::Battle_Field; }
    /// A bundle of empty templates, clips and materials.
    static void Open(const std::string& bundle, std::initializer_list<const char*> names) {
        std::map<std::string, std::string> files;
        for (const char* name : names)
            files[name] = "{}";
        OpenBundle(bundle, std::make_unique<MadeFiles>(files));
    }
};

TEST_F(AssetLoadTest, MapsThatAreMissingAreLookedForAgain) {
    Global().mMap_Textures.clear();
    EXPECT_FALSE(AssetLoad::GetMapTexture(7));
    // A failed search must leave no entry behind, or the empty result would be found in place of a
    // map that arrives later.
    EXPECT_TRUE(Global().mMap_Textures.empty());
}

TEST_F(AssetLoadTest, EachKindHasItsPlace) {
    // The numbers do not always reach the file name as given. The bullet effect for 3 and 9 is
    // 009_03, the other way round; motion 12 ignores the last two numbers, while 117 uses a longer
    // name that ends in one of them; animal 3 lies in bundle b13; and riding effects for 118 are
    // looked for under 107.
    const struct {
        const char *bundle, *file;
        // The loaders take different numbers and return different kinds of asset, so each case
        // wraps its call in a function without arguments that returns the common base.
        std::function<Ref<Asset>()> load;
    } cases[] = {
        {"c_001_002_skin", "C_001_002_005_030.prefab", [] { return AssetLoad::CharacterSkinLoad(1, 2, 5, 30); }},
        {"c_001_002_001_skin", "C_001_002_001_005_030.prefab",
         [] { return AssetLoad::CharacterSkinLoad(1, 2, 1, 5, 30); }},
        {"c_woonyoung", "C_woonyoung_003.prefab", [] { return AssetLoad::YoungJaCharacterSkinLoad(3); }},
        {"2019_09_chuseok", "C001_002_017_004_deungjangsig_04.prefab",
         [] { return AssetLoad::CharacterEventSkinLoad(1, 2, 17, 4); }},
        {"c_001_002_effect", "007_1.prefab", [] { return AssetLoad::CharacterEffectLoad(1, 2, 7, true); }},
        {"c_001_002_effect", "C_001_002_009_03_fx.prefab",
         [] { return AssetLoad::CharacterBulletEffectLoad(1, 2, 3, 9); }},
        {"c_002_001_effect", "106_002_003_008.prefab",
         [] { return AssetLoad::RidingCharSkillEffectLoad(106, 2, 3, 117); }},
        {"c_001_001_effect", "107_001_000_002.prefab",
         [] { return AssetLoad::RidingCharSkillEffectLoad(118, 1, 3, 99); }},
        {"c_001_002_motion", "A_012.anim", [] { return AssetLoad::CharacterAnimationLoad(1, 2, 12, 3, 4); }},
        {"c_001_002_motion", "A_01_02_004_005.anim", [] { return AssetLoad::CharacterAnimationLoad(1, 2, 117, 3, 5); }},
        {"c_001_002_motion", "A_01_02_010.anim", [] { return AssetLoad::CharacterAnimationLoad(1, 2, 125, 3, 5); }},
        {"m012", "A_007.anim", [] { return AssetLoad::MonsterAnimationLoad(12, 7); }},
        {"m012", "M_012_001_OBJECT.prefab", [] { return AssetLoad::MonsterSkinLoad(12, 1); }},
        {"m012", "M_012_003_04_fx.prefab", [] { return AssetLoad::MonsterEffectLoad(12, 3, 4); }},
        {"m012", "M_012_003_02_fx.prefab", [] { return AssetLoad::MonsterBulletDamageEffectLoad(12, 3); }},
        {"n106", "N_106_000_OBJECT.prefab", [] { return AssetLoad::NPCSkinLoad(106); }},
        {"n106", "N_106_002_01_fx.prefab", [] { return AssetLoad::NPCEffectLoad(106, 2, 1); }},
        {"spiritualbeing", "P_004_G_002.prefab", [] { return AssetLoad::PetSkinLoad(4, 2); }},
        {"b13", "A_002.anim", [] { return AssetLoad::AnimalAnimationLoad(3, 2, 2); }},
        {"b13", "B_003_G_002_01.prefab", [] { return AssetLoad::AnimalItemSkinLoad(3, 2, 1); }},
        {"b13", "02_03_01.prefab", [] { return AssetLoad::AnimalSaddleSkinLoad(3, 2, 1); }},
        {"common_effect", "Heal_01.prefab", [] { return AssetLoad::CommonEffectLoad("Heal_01"); }},
        {"extraeffect", "Snow.prefab", [] { return AssetLoad::EffectPromoPrefabLoad("Snow"); }},
        {"dropitems", "Coin.prefab", [] { return AssetLoad::DropItemPrefabLoad("Coin"); }},
        {"z004", "z004.prefab", [] { return AssetLoad::ZoneLoad(4); }},
        {"z004", "Z004-Sky.mat", [] { return AssetLoad::ZoneSkyMatLoad(4); }},
        {"uiprefab", "UIShop.prefab", [] { return AssetLoad::UIPrefabLoad("UIShop"); }},
    };
    for (const auto& [bundle, file, load] : cases) {
        // With one bundle holding one file open at a time, a loader that looks in any other place
        // finds nothing and its case fails.
        Global().New_AssetBundles.clear();
        Open(bundle, {file});
        EXPECT_TRUE(load()) << bundle << "/" << file;
    }
}

TEST_F(AssetLoadTest, AllFightersOfABattleFieldLookLikeTheSecondTribe) {
    Open("c_001_001_001_skin", {"C_001_001_001_005_002.prefab"});
    // 002 is in this bundle as well as in the one above, so the first check shows that the
    // vagabond's own form is preferred. 003 is only here, so it shows the step back to the common
    // form.
    Open("c_001_001_skin", {"C_001_001_005_002.prefab", "C_001_001_005_003.prefab"});
    Open("c_002_001_skin", {"C_002_001_005_002.prefab"});
    const auto skin = [](int32_t data) { return AssetLoad::CreateCharacterSkinLoad(1, 1, 1, 5, data); };
    EXPECT_EQ(skin(2)->Name(), "C_001_001_001_005_002");
    EXPECT_EQ(skin(3)->Name(), "C_001_001_005_003") << "vagabonds wear what they have no form of their own for";
    EnterBattleField();
    // The same call for tribe 1 now ends at tribe 2's file, although tribe 1's bundles are still
    // open.
    EXPECT_EQ(skin(2)->Name(), "C_002_001_005_002");
}

TEST_F(AssetLoadTest, SomeWeaponsShineDifferentlyInTheLeftHand) {
    constexpr int32_t Plain = 1, Third = 2;
    ITEM_DATA& third = Data().mITEM_INFO[Third];
    // Step 3 is what sets this weapon apart; the plain one keeps its entry as it is.
    third.mStep = 3;
    Open("common_effect", {"Weapon_FX_C002_003_005.prefab", "Weapon_FX_C002_003_005_L.prefab",
                           "Weapon_FX_C002_003_005_001_L.prefab", "Weapon_FX_C001_003_005.prefab"});
    // Hand 3 with the step 3 weapon gives the file ending in _L, and hand 2 gives the one without.
    // Tribe 1 has only the plain file open and gets that. A vagabond gets the _001 form with the
    // step 3 weapon, but the common file with the plain one, for which no _001 file is open.
    const struct {
        int32_t tribe, weapon, vagabond, hand;
        const char* effect;
    } cases[] = {
        {2, Plain, 0, 3, "Weapon_FX_C002_003_005"},       {2, Third, 0, 3, "Weapon_FX_C002_003_005_L"},
        {2, Third, 0, 2, "Weapon_FX_C002_003_005"},       {1, Third, 0, 3, "Weapon_FX_C001_003_005"},
        {2, Third, 1, 3, "Weapon_FX_C002_003_005_001_L"}, {2, Plain, 1, 3, "Weapon_FX_C002_003_005"},
    };
    for (const auto& [tribe, weapon, vagabond, hand, effect] : cases) {
        const Ref<SceneObject> made = AssetLoad::CreateWeaponEffect(tribe, 3, 5, weapon, vagabond, hand);
        // An effect that was not found is compared as "none", so the case is reported and the rest
        // still run.
        EXPECT_EQ(made ? made->Name() : "none", effect) << tribe << weapon << vagabond << hand;
    }
}

TEST_F(AssetLoadTest, ZonesCanShareTheirScene) {
    // CreateZoneLoad goes through the table and turns 50 into z013. ZoneLoad takes the number as
    // it stands, and no bundle is open for 50.
    Data().mZONE_INFO[50].mResourceIndex = 13;
    Open("z013", {"z013.prefab"});
    EXPECT_TRUE(AssetLoad::CreateZoneLoad(50));
    EXPECT_FALSE(AssetLoad::ZoneLoad(50));
}

TEST_F(AssetLoadTest, KeepsMotionsForWhomTheyAre) {
    const auto motion = [] { return S03_DATA_OBJECT::GET_CHARACTER_ANIM_CLIP(1, 1, 12, 0, 0); };
    Data().Init();
    EXPECT_FALSE(motion());
    EXPECT_TRUE(S03_DATA_OBJECT::Dic_ActorAni.empty()) << "what is missing is sought again";

    Open("c_001_001_motion", {"A_012.anim"});
    // The file has the same name in both bundles, so only comparing the clips themselves tells
    // whose motion came back.
    Open("c_002_001_motion", {"A_012.anim"});
    const Ref<Clip> own = motion();
    ASSERT_TRUE(own);
    EnterBattleField();
    const Ref<Clip> shared = motion();
    EXPECT_TRUE(shared && shared != own);
    Global().mZONE_DATA.mZoneType = E_ZONT_TYPE::Field;
    // Getting the very same clip again shows that the one from the battle field did not take its
    // place among the kept motions.
    EXPECT_EQ(motion(), own) << "a battle field leaves nothing behind";

    // Opening a bundle under a name already in use replaces the earlier one, and its clips go with
    // it. The reference held here does not keep the clip alive but turns empty, so a kept motion
    // has to be checked before it is handed out again.
    Open("c_001_001_motion", {"A_012.anim"});
    EXPECT_FALSE(own);
    EXPECT_TRUE(motion()) << "loaded anew when its bundle was replaced";
}

} // namespace
