/*
 * Loads clips, skins and effects of monsters, NPCs, pets and animals. Small helpers turn a
 * creature's number into its bundle name, and each loader adds the asset name within that bundle;
 * pets instead share a single bundle. Skins and effects go through Model, which also works from
 * the resources folder, while clips go through FromBundle and are null when bundle mode is off.
 * The Create twins log a miss and copy the model, and those for animal gear first turn away
 * animals that wear nothing.
 */
#include "assets/Creating.h"
#include "engine/space/Clip.h"

using namespace engine;

namespace {

// Monster 7 has the bundle m007, which holds its clips, skins and effects alike.
std::string Monster(int32_t number) {
    return Format("m{0:D3}", number);
}
std::string Npc(int32_t number) {
    return Format("n{0:D3}", number);
}
/// Ten kinds for each level.
std::string Animal(int32_t type, int32_t level) {
    // Levels count from 1, which leaves the type as it is; each further level adds ten. Type 3 at
    // level 2 is 3 + 20 - 10 = 13, so b13.
    return Format("b{0:D2}", type + 10 * level - 10);
}
// Both ends count: 33 and 37 wear nothing, 32 and 38 may. Only the Create methods ask this; the
// plain loaders look for the item anyway.
bool WearsNothing(int32_t animalType) {
    return animalType >= 33 && animalType <= 37;
}

} // namespace

Ref<Clip> AssetLoad::MonsterAnimationLoad(int32_t mobIndex, int32_t motionIndex) {
    return FromBundle<Clip>(Monster(mobIndex), Format("A_{0:D3}.anim", motionIndex));
}

// Monster 7 with index 1 is M_007_001_OBJECT.prefab.
Ref<Template> AssetLoad::MonsterSkinLoad(int32_t Data, int32_t index) {
    return Model(Monster(Data), Format("M_{0:D3}_{1:D3}_OBJECT.prefab", Data, index));
}

Ref<SceneObject> AssetLoad::CreateMonsterSkinLoad(int32_t Data, int32_t index) {
    // Index 0 only shortens the message; the loader still asks for the name with 000 in it.
    return Create(MonsterSkinLoad,
                  index != 0 ? "<color=red>Monster Skin </color> Not Found : {0:D3}_{1:D3}"
                             : "<color=red>Monster Skin </color> Not Found : {0:D3}",
                  Data, index);
}

Ref<Template> AssetLoad::MonsterEffectLoad(int32_t Data, int32_t EffectIndex) {
    return Model(Monster(Data), Format("M_{0:D3}_{1:D3}_fx.prefab", Data, EffectIndex));
}

Ref<SceneObject> AssetLoad::CreateMonsterEffectLoad(int32_t Data, int32_t EffectIndex) {
    // MonsterEffectLoad has two overloads, so a lambda with two parameters is needed to say which
    // one Create calls.
    return Create([](int32_t monster, int32_t effect) { return MonsterEffectLoad(monster, effect); },
                  "<color=red>Monster Effect </color> Not Found : {0:D3}_{1:D3}", Data, EffectIndex);
}

// The sub index has two digits, unlike the other numbers: monster 7, effect 3, sub index 1 give
// M_007_003_01_fx.prefab.
Ref<Template> AssetLoad::MonsterEffectLoad(int32_t Data, int32_t EffectIndex, int32_t EffectSubIndex) {
    return Model(Monster(Data), Format("M_{0:D3}_{1:D3}_{2:D2}_fx.prefab", Data, EffectIndex, EffectSubIndex));
}

Ref<SceneObject> AssetLoad::CreateMonsterEffectLoad(int32_t Data, int32_t EffectIndex, int32_t EffectSubIndex) {
    return Create(
        [](int32_t monster, int32_t effect, int32_t part) { return MonsterEffectLoad(monster, effect, part); },
        "<color=red>Monster Effect </color> Not Found : {0:D3}_{1:D3}_{2:D2}", Data, EffectIndex, EffectSubIndex);
}

// A bullet effect is an ordinary monster effect with a fixed sub index, here 1, so its prefab name
// ends in _01_fx.
Ref<Template> AssetLoad::MonsterBullet_01_EffectLoad(int32_t Data, int32_t EffectIndex) {
    return MonsterEffectLoad(Data, EffectIndex, 1);
}

Ref<SceneObject> AssetLoad::CreateMonsterBullet_01_EffectLoad(int32_t Data, int32_t EffectIndex) {
    return Create(MonsterBullet_01_EffectLoad, "<color=red>Monster Bullet Effect </color> Not Found : {0:D3}_{1:D3}",
                  Data, EffectIndex);
}

Ref<Template> AssetLoad::MonsterBullet_02_EffectLoad(int32_t Data, int32_t EffectIndex) {
    return MonsterEffectLoad(Data, EffectIndex, 2);
}

Ref<SceneObject> AssetLoad::CreateMonsterBullet_02_EffectLoad(int32_t Data, int32_t EffectIndex) {
    return Create(MonsterBullet_02_EffectLoad, "<color=red>Monster Bullet Effect </color> Not Found : {0:D3}_{1:D3}",
                  Data, EffectIndex);
}

// Uses sub index 2, as MonsterBullet_02_EffectLoad does, so both find the same prefab for the same
// numbers; the Create twins differ only in their message.
Ref<Template> AssetLoad::MonsterBulletDamageEffectLoad(int32_t Data, int32_t EffectIndex) {
    return MonsterEffectLoad(Data, EffectIndex, 2);
}

Ref<SceneObject> AssetLoad::CreateMonsterBulletDamageEffectLoad(int32_t Data, int32_t EffectIndex) {
    return Create(MonsterBulletDamageEffectLoad,
                  "<color=red>Monster Bullet Damage Effect </color> Not Found : {0:D3}_{1:D3}", Data, EffectIndex);
}

Ref<Clip> AssetLoad::NPCAnimationLoad(int32_t npcIndex, int32_t motionIndex) {
    return FromBundle<Clip>(Npc(npcIndex), Format("A_{0:D3}.anim", motionIndex));
}

Ref<Template> AssetLoad::NPCSkinLoad(int32_t Data) {
    return Model(Npc(Data), Format("N_{0:D3}_000_OBJECT.prefab", Data));
}

Ref<SceneObject> AssetLoad::CreateNPCSkinLoad(int32_t Data) {
    return Create(NPCSkinLoad, "<color=red>NPC Skin </color> Not Found : {0:D3}", Data);
}

Ref<Template> AssetLoad::NPCEffectLoad(int32_t Data, int32_t EffectIndex, int32_t subIndex) {
    return Model(Npc(Data), Format("N_{0:D3}_{1:D3}_{2:D2}_fx.prefab", Data, EffectIndex, subIndex));
}

Ref<SceneObject> AssetLoad::CreateNPCEffectLoad(int32_t Data, int32_t EffectIndex, int32_t subIndex) {
    return Create(NPCEffectLoad, "<color=red>NPC Effect </color> Not Found : {0:D3}_{1:D3}_{2:D2}", Data, EffectIndex,
                  subIndex);
}

// The type stands only in the prefab name, as the bundle is the same for every pet: type 3 with
// data 1 is P_003_G_001.prefab.
Ref<Template> AssetLoad::PetSkinLoad(int32_t PetType, int32_t Data) {
    return Model("spiritualbeing", Format("P_{0:D3}_G_{1:D3}.prefab", PetType, Data));
}

Ref<SceneObject> AssetLoad::CreatePetSkinLoad(int32_t PetType, int32_t Data) {
    return Create(PetSkinLoad, "<color=red>Pet Skin </color> Not Found : {0:D3}_{1:D3}", PetType, Data);
}

// Type and level choose the bundle, while the clip name holds the motion alone. The same motion
// number therefore finds a different clip in each animal's bundle.
Ref<Clip> AssetLoad::AnimalAnimationLoad(int32_t animalIndex, int32_t animalLevel, int32_t motionIndex) {
    return FromBundle<Clip>(Animal(animalIndex, animalLevel), Format("A_{0:D3}.anim", motionIndex));
}

Ref<Template> AssetLoad::AnimalSkinLoad(int32_t AnimalType, int32_t AnimalLevel) {
    // The bundle merges type and level into one number, but the prefab keeps them apart: type 3 at
    // level 2 is B_003_G_002.prefab in b13.
    return Model(Animal(AnimalType, AnimalLevel), Format("B_{0:D3}_G_{1:D3}.prefab", AnimalType, AnimalLevel));
}

Ref<SceneObject> AssetLoad::CreateAnimalSkinLoad(int32_t AnimalType, int32_t AnimalLevel) {
    return Create(AnimalSkinLoad, "<color=red>ANIMAL Skin </color> Not Found : {0:D3}_{1:D3}", AnimalType, AnimalLevel);
}

Ref<Template> AssetLoad::AnimalItemSkinLoad(int32_t animalType, int32_t AnimalLevel, int32_t itemType) {
    return Model(Animal(animalType, AnimalLevel),
                 Format("B_{0:D3}_G_{1:D3}_{2:D2}.prefab", animalType, AnimalLevel, itemType));
}

Ref<SceneObject> AssetLoad::CreateAnimalItemSkinLoad(int32_t animalType, int32_t AnimalLevel, int32_t itemType) {
    // Checked before Create, so that an animal without gear leaves no message about a missing
    // item.
    if (WearsNothing(animalType))
        return {};
    return Create(AnimalItemSkinLoad, "<color=red>ANIMAL Item Skin </color> Not Found : {0:D3}_{1:D3}_{2:D2}",
                  animalType, AnimalLevel, itemType);
}

Ref<Template> AssetLoad::AnimalSaddleSkinLoad(int32_t animalType, int32_t animalLv, int32_t tribeType) {
    // The level counts only for the bundle. Animal 3 at level 2 with a rider of tribe 1 asks b13
    // for 02_03_01, where the leading 02 is the saddle's item type.
    return Model(Animal(animalType, animalLv),
                 Format("{0:D2}_{1:D2}_{2:D2}", ANIMAL_EQUIP_SADDLE, animalType, tribeType));
}

Ref<SceneObject> AssetLoad::CreateAnimalSaddleSkinLoad(int32_t animalType, int32_t animalLv, int32_t tribeType) {
    if (WearsNothing(animalType))
        return {};
    // The message lists animal, level and tribe, not the asset name: a miss for 02_03_01 at level
    // 2 is logged as 03_02_01.
    return Create(AnimalSaddleSkinLoad, "<color=red>ANIMAL Saddle Skin </color> Not Found : {0:D2}_{1:D2}_{2:D2}",
                  animalType, animalLv, tribeType);
}
