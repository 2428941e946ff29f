/*
 * Turns numbers for tribe, gender, part, weapon and motion into bundle and asset names, and loads
 * the clips, skins and effects found under them. Each template loader has a Create twin that
 * passes the loader and its numbers to Create, which logs a miss and copies the model. Numbers are
 * padded with zeros, so 2 becomes 002, and have to match the asset names exactly. The battle field
 * rules are not applied evenly: some loaders swap the tribe themselves, one relies on its twin for
 * it, and others take the tribe as given.
 */
#include "assets/Creating.h"
#include "data/S03_DATA_OBJECT.h"
#include "engine/space/Clip.h"
#include "rules/BattleFields.h"
#include "rules/MotionNames.h"
#include "rules/SinItems.h"

using namespace engine;

namespace {

// The bundle name for tribe 2, gender 1 is c_002_001_effect.
std::string Effects(int32_t tribe, int32_t gender) {
    return Format("c_{0:D3}_{1:D3}_effect", tribe, gender);
}

} // namespace

// Bundle and motion name both use the swapped tribe; mixing the two would look for one tribe's
// clip in another's bundle. The result is null while bundle mode is off.
Ref<Clip> AssetLoad::CharacterAnimationLoad(int32_t tribe, int32_t gender, int32_t motionIndex, int32_t weaponIndex,
                                            int32_t vehicleType) {
    const int32_t look = UtilitySetting::TribeOnField(tribe);
    return FromBundle<Clip>(Format("c_{0:D3}_{1:D3}_motion", look, gender),
                            GetMotionName(look, gender, motionIndex, weaponIndex, vehicleType) + ".anim");
}

// Swaps the tribe itself, so callers may pass the real one. Where look is 1, gender 2, part 3 and
// data 4 ask bundle c_001_002_skin for C_001_002_003_004.prefab.
Ref<Template> AssetLoad::CharacterSkinLoad(int32_t Tribe, int32_t Gender, int32_t Part, int32_t Data) {
    const int32_t look = UtilitySetting::TribeOnField(Tribe);
    return Model(Format("c_{0:D3}_{1:D3}_skin", look, Gender),
                 Format("C_{0:D3}_{1:D3}_{2:D3}_{3:D3}.prefab", look, Gender, Part, Data));
}

Ref<SceneObject> AssetLoad::CreateCharacterSkinLoad(int32_t Tribe, int32_t Gender, int32_t Part, int32_t Data) {
    // The loader is overloaded, so its bare name cannot be passed to Create; the lambda picks the
    // overload by the count of values, here four. The tribe is swapped here for the message and
    // again in the loader, so TribeOnField has to leave its own result unchanged.
    return Create([](auto... numbers) { return CharacterSkinLoad(numbers...); },
                  "<color=red>Char Skin </color> Not Found : {0:D3}_{1:D3}_{2:D3}_{3:D3}",
                  UtilitySetting::TribeOnField(Tribe), Gender, Part, Data);
}

Ref<Template> AssetLoad::CharacterSkinLoad(int32_t Tribe, int32_t Gender, int32_t Vagabond, int32_t Part,
                                           int32_t Data) {
    // A vagabond's own part is tried first, under an extra 001 in both names:
    // C_001_002_001_003_004.prefab for tribe 1, gender 2, part 3, data 4. When there is none, the
    // common skin below is used, so a part without a vagabond form still shows. Battle fields skip
    // this step, which is why the unswapped tribe will do here.
    if (Vagabond == 1 && !UtilitySetting::IsBattleFieldZone())
        if (const Ref<Template> own =
                Model(Format("c_{0:D3}_{1:D3}_001_skin", Tribe, Gender),
                      Format("C_{0:D3}_{1:D3}_001_{2:D3}_{3:D3}.prefab", Tribe, Gender, Part, Data)))
            return own;
    return CharacterSkinLoad(Tribe, Gender, Part, Data);
}

Ref<SceneObject> AssetLoad::CreateCharacterSkinLoad(int32_t Tribe, int32_t Gender, int32_t Vagabond, int32_t Part,
                                                    int32_t Data) {
    // Five values make the lambda pick the vagabond overload. On battle fields the vagabond number
    // is sent as 0, so that the message names what was really looked for.
    return Create([](auto... numbers) { return CharacterSkinLoad(numbers...); },
                  "<color=red>Char Skin </color> Not Found : {0:D3}_{1:D3}_{2:D3}_{3:D3}_{4:D3}",
                  UtilitySetting::TribeOnField(Tribe), Gender, UtilitySetting::IsBattleFieldZone() ? 0 : Vagabond, Part,
                  Data);
}

Ref<Template> AssetLoad::YoungJaCharacterSkinLoad(int32_t Part) {
    // Part 2 asks for C_woonyoung_002; the name is passed without a file ending.
    return Model("c_woonyoung", Format("C_woonyoung_{0:D3}", Part));
}

Ref<SceneObject> AssetLoad::CreateYoungJaCharacterSkinLoad(int32_t Part) {
    return Create(YoungJaCharacterSkinLoad, "<color=red>YounJa Char Skin </color> Not Found : {0}", Part);
}

// The part is ignored, and the tribe is not swapped for battle fields. Any Data but 4 gives null,
// which the Create twin reports as not found.
Ref<Template> AssetLoad::CharacterEventSkinLoad(int32_t Tribe, int32_t Gender, int32_t, int32_t Data) {
    return Data == 4 ? Model("2019_09_chuseok", Format("C{0:D3}_{1:D3}_017_004_deungjangsig_04.prefab", Tribe, Gender))
                     : nullptr;
}

Ref<SceneObject> AssetLoad::CreateCharacterEventSkinLoad(int32_t Tribe, int32_t Gender, int32_t Part, int32_t Data) {
    return Create(CharacterEventSkinLoad, "<color=red>Char Skin </color> Not Found : {0:D3}_{1:D3}_{2:D3}_{3:D3}",
                  Tribe, Gender, Part, Data);
}

// Data 12 gives 012.prefab, or 012_1.prefab for a vagabond, with no fallback from the second to
// the first. Tribe and vagabond flag are used as given; the battle field rules are applied in the
// Create twin, so a direct caller has to apply them first.
Ref<Template> AssetLoad::CharacterEffectLoad(int32_t Tribe, int32_t Gender, int32_t Data, bool isVagabond) {
    return Model(Effects(Tribe, Gender), Format(isVagabond ? "{0:D3}_1.prefab" : "{0:D3}.prefab", Data));
}

Ref<SceneObject> AssetLoad::CreateCharacterEffectLoad(int32_t Tribe, int32_t Gender, int32_t Data, bool isVagabond) {
    return Create(CharacterEffectLoad, "<color=red>ch Effect </color> Not Found : {0:D3}_{1:D3}_{2:D3}",
                  UtilitySetting::TribeOnField(Tribe), Gender, Data,
                  isVagabond && !UtilitySetting::IsBattleFieldZone());
}

Ref<Template> AssetLoad::CharacterBulletEffectLoad(int32_t Tribe, int32_t Gender, int32_t Type, int32_t Data) {
    // Data comes before Type in the name, and Type has two digits: tribe 1, gender 2, type 3, data
    // 4 give C_001_002_004_03_fx.prefab.
    return Model(Effects(Tribe, Gender), Format("C_{0:D3}_{1:D3}_{3:D3}_{2:D2}_fx.prefab", Tribe, Gender, Type, Data));
}

Ref<SceneObject> AssetLoad::CreateCharacterBulletEffectLoad(int32_t Tribe, int32_t Gender, int32_t Type, int32_t Data) {
    return Create(CharacterBulletEffectLoad, "<color=red>ch Bullet Effect </color> Not Found : {0:D3}_{1:D3}_{3:D3}",
                  Tribe, Gender, Type, Data);
}

std::string AssetLoad::GetRidingCharSkillEffectName(int32_t AnimIndex, int32_t Tribe, int32_t Weapon,
                                                    int32_t SkillIndex) {
    const int32_t slot = Data().GetSkillGradeBySkillIndex(Tribe, Weapon, SkillIndex);
    const auto name = [](int32_t motion, int32_t tribe, int32_t weapon, int32_t kind) {
        return Format("{0:D3}_{1:D3}_{2:D3}_{3:D3}.prefab", motion, tribe, weapon, kind);
    };
    // Several motions share one effect: 118 to 121 all use 107 with a last number of 2, while 117
    // uses 107 with 1. Motion 123 borrows the number 105 but adds the slot, so tribe 2, weapon 3,
    // slot 4 give 105_002_003_004.prefab, whereas motion 105 itself gives 105_002_003.prefab.
    switch (AnimIndex) {
    case 105:
        return Format("105_{0:D3}_{1:D3}.prefab", Tribe, Weapon);
    case 106:
        return name(106, Tribe, Weapon, slot);
    case 117:
        return name(107, Tribe, 0, 1);
    case 118:
    case 119:
    case 120:
    case 121:
        return name(107, Tribe, 0, 2);
    case 123:
        return name(105, Tribe, Weapon, slot);
    default:
        return "";
    }
}

Ref<Template> AssetLoad::RidingCharSkillEffectLoad(int32_t AnimIndex, int32_t Tribe, int32_t Weapon,
                                                   int32_t SkillIndex) {
    const std::string name = GetRidingCharSkillEffectName(AnimIndex, Tribe, Weapon, SkillIndex);
    // An empty name has to stop here, or Model would go looking for an asset with no name. The
    // bundle is that of gender 1 whatever the rider's gender.
    return name.empty() ? nullptr : Model(Effects(Tribe, 1), name);
}

Ref<SceneObject> AssetLoad::CreateRidingCharSkillEffectLoad(int32_t AnimIndex, int32_t Tribe, int32_t Weapon,
                                                            int32_t SkillIndex) {
    return Create(RidingCharSkillEffectLoad,
                  "<color=red>riding char Effect </color> Not Found : {0:D3}_{1:D3}_{2:D3}_{3:D3}", AnimIndex, Tribe,
                  Weapon, SkillIndex);
}

std::string AssetLoad::GetAdjustWeaponEffectName(const std::string& path, int32_t tribe, int32_t weaponType,
                                                 int32_t weaponID, int32_t attachParts) {
    // Only tribe 2 with weapon type 3 on attach part 3 can get the _L ending; anything else
    // returns before the item data is read. The ending goes on the bare name, so call this before
    // adding .prefab.
    if (tribe != 2 || weaponType != 3 || attachParts != 3)
        return path;
    const int32_t step = Data().GET_STEP_WITH_ITEM_DATA(weaponID);
    const bool leftDiffers = step == 3 || step == 4 || step == 7 || UtilitySetting::IsWeaponCostumeEquipment(weaponID);
    return leftDiffers ? path + "_L" : path;
}

Ref<Template> AssetLoad::WeaponEffectLoad(int32_t tribe, int32_t weaponType, int32_t weaponID, int32_t weaponEffectID,
                                          int32_t vagabond, int32_t attachParts) {
    const std::string name = Format("Weapon_FX_C{0:D3}_{1:D3}_{2:D3}", tribe, weaponType, weaponEffectID);
    const auto load = [&](const std::string& path) {
        return Model("common_effect",
                     GetAdjustWeaponEffectName(path, tribe, weaponType, weaponID, attachParts) + ".prefab");
    };
    // The vagabond form is tried first and the common one after it. With tribe 2, weapon type 3,
    // effect 5 and a left hand that differs, the names are Weapon_FX_C002_003_005_001_L.prefab and
    // then Weapon_FX_C002_003_005_L.prefab.
    if (vagabond == 1)
        if (const Ref<Template> own = load(name + "_001"))
            return own;
    return load(name);
}

Ref<SceneObject> AssetLoad::CreateWeaponEffect(int32_t tribe, int32_t weaponType, int32_t weaponEffectID,
                                               int32_t weaponID, int32_t vagabond, int32_t attachParts) {
    // The values stay in this method's order, so that the third number in the message is the
    // effect; the lambda then swaps effect and weapon for WeaponEffectLoad. Passing that loader
    // directly would compile, since all are integers, but mix the two up.
    return Create([](int32_t tribe, int32_t type, int32_t effect, int32_t weapon, int32_t vagabond,
                     int32_t parts) { return WeaponEffectLoad(tribe, type, weapon, effect, vagabond, parts); },
                  "<color=red>Weapon Effect </color> Not Found : {0:D3}_{1:D3}_{2:D3}", tribe, weaponType,
                  weaponEffectID, weaponID, vagabond, attachParts);
}
