/*
 * Makes, recolours and removes the glow of a weapon at the places in AttachTrans. The overloads
 * for avatars gather their data for the last WeaponEffect, which compares it with shown: another
 * tribe, type or effect builds the glow anew, while another improvement alone only recolours it.
 * The methods that build and recolour take the weapon from shown, so it must be stored before they
 * run. Apart from that, SetWeaponTransform fits the places to those of a weapon's model.
 */
#include "actors/effects/WeaponEnhanceEffectPosition.h"

#include "actors/effects/EnhanceMaterials.h"
#include "assets/AssetLoad.h"
#include "data/Items.h"
#include "data/S15_GAME_DEF.h"
#include "engine/scene/Description.h"
#include "records/G_AVATAR_INFO.h"
#include "records/G_OBJECT_FOR_AVATAR.h"
#include "rules/AVATAR_EXTENSIONS.h"
#include "rules/EnhancementGlow.h"
#include "rules/SinItems.h"

using namespace engine;

namespace {

// Place answers null for this index, so it can be passed on without a test.
constexpr int32_t None = -1;

/// Which places of the skeleton a tribe's weapon uses: the second is that of the other hand.
struct Places {
    int32_t first, second;
};
// Tribe 2 has four places: type 1 uses 0 and 1, type 3 uses 2 and 3, and other types use 2 alone.
// The other tribes have one weapon, at place 0 for types 1 and 2 and at place 1 for the rest. So
// type 3 gives {2, 3} for tribe 2 but {1, None} for tribe 1.
Places PlacesOf(int32_t tribe, int32_t type) {
    if (tribe != 2)
        return {type == 1 || type == 2 ? 0 : 1, None};
    return type == 1 ? Places{0, 1} : Places{2, type == 3 ? 3 : None};
}

// Destroys the whole scene object, not just the component on it. The reference is cleared because
// WeaponEffect takes an empty WeaponEnhance_1 to mean that nothing glows.
void End(Ref<EnhanceMaterials>& glow) {
    if (glow)
        Destroy(Ref<SceneObject>(glow->Object()));
    glow = nullptr;
}

} // namespace

void WeaponEnhanceEffectPosition::WeaponEffect(const G_OBJECT_FOR_AVATAR& avatar) {
    ShowWeaponOf(avatar);
}

void WeaponEnhanceEffectPosition::WeaponEffect(const G_AVATAR_INFO& avatar) {
    ShowWeaponOf(avatar);
}

// One body for both records, which must therefore name these members alike.
template <class Avatar> void WeaponEnhanceEffectPosition::ShowWeaponOf(const Avatar& avatar) {
    WeaponEffect(avatar.mTribe[0], avatar.mWeapon, AVATAR_EXTENSIONS::GetAdjWeapon_ItemIndex(avatar),
                 avatar.mEquipInfo[S15_GAME_DEF::EQUIP_SLOT_05_WEAPON].mImprove,
                 UtilitySetting::IsActiveSuperPower(avatar.mEquipInfo), avatar.mTribe[1]);
}

void WeaponEnhanceEffectPosition::WeaponEffect(int32_t tribe, int32_t weapontype, int32_t weaponid, int32_t improve,
                                               bool isSet, int32_t vagabond) {
    // Some come with more from their last tier: they glow as the best that are enhanced there.
    const int32_t best = std::min(improve, UtilitySetting::MAX_LIMIT_IMPROVE_3SIN_T1_SET);
    const int32_t effect = UtilitySetting::GetImproveEffectIndex(best, weaponid, isSet);
    // A negative index means no glow. shown keeps its old values here, but with WeaponEnhance_1
    // empty the next weapon that glows is built anew even if it equals them.
    if (effect < 0)
        return DestroyAllWeaponEfffect();
    // Stores the new weapon and keeps the old one for the comparison in a single step. The
    // improvement goes in as it came; the limit above affects just the effect's index.
    const Weapon before = std::exchange(shown, {tribe, weapontype, effect, weaponid, improve, vagabond});
    // When no effect could be made the last time, WeaponEnhance_1 is still empty and this call
    // tries again.
    if (!WeaponEnhance_1 || before.type != weapontype || before.tribe != tribe || before.effect != effect)
        CreateEnhanceEffect(isSet);
    else if (before.improve != improve)
        SetEnhanceEffect(isSet);
}

void WeaponEnhanceEffectPosition::CreateEnhanceEffect(bool isSet) {
    DestroyAllWeaponEfffect();
    const Places places = PlacesOf(shown.tribe, shown.type);
    WeaponEnhance_1 = CreateEnhanceMaterial(places.first, isSet);
    // The second glow depends on the first, so a lone WeaponEnhance_2 does not arise here.
    if (WeaponEnhance_1 && places.second != None && OtherHandGlows())
        WeaponEnhance_2 = CreateEnhanceMaterial(places.second, isSet);
}

/// Of those who hold two weapons of the third kind, only the better ones.
bool WeaponEnhanceEffectPosition::OtherHandGlows() const {
    // Type 1 passes whatever its step. The question matters for tribe 2 alone, since PlacesOf
    // gives the others no second place.
    const int32_t step = ItemTable().GET_STEP_WITH_ITEM_DATA(shown.id);
    return shown.type == 1 || step == 3 || step == 4 || step == 7 || UtilitySetting::IsWeaponCostumeEquipment(shown.id);
}

Ref<EnhanceMaterials> WeaponEnhanceEffectPosition::CreateEnhanceMaterial(int32_t place, bool isSet) {
    const Ref<SceneObject> effect =
        AssetLoad::CreateWeaponEffect(shown.tribe, shown.type, shown.effect, shown.id, shown.vagabond, place);
    if (!effect)
        return {};
    // Where the skeleton lacks the place, the effect is still made and returned, but stays
    // unattached.
    if (const Ref<SceneObject> parent = Place(place))
        effect->Attach(parent);
    effect->SetActive(true);
    // An effect that comes without the component gets one, because the caller holds the effect by
    // it and End reaches the scene object through it.
    EnhanceMaterials& glow = effect->GetOrAdd<EnhanceMaterials>(); // by which it ends
    glow.SetMaterials_New(shown.improve, isSet, shown.id);
    return glow;
}

void WeaponEnhanceEffectPosition::SetEnhanceEffect(bool isSet) {
    for (const Ref<EnhanceMaterials>& glow : {WeaponEnhance_1, WeaponEnhance_2})
        if (glow)
            glow->SetMaterials_New(shown.improve, isSet, shown.id);
}

void WeaponEnhanceEffectPosition::DestroyAllWeaponEfffect() {
    End(WeaponEnhance_1);
    End(WeaponEnhance_2);
}

// Places

Ref<SceneObject> WeaponEnhanceEffectPosition::Place(int32_t index) const {
    return index >= 0 && index < AttachTrans.Length() ? AttachTrans[index] : nullptr;
}

void WeaponEnhanceEffectPosition::SetWeaponTransform(const WeaponEnhanceEffectPosition& origin, int32_t tribe,
                                                     int32_t weapontype) {
    const Places places = PlacesOf(tribe, weapontype);
    // A model numbers its places from 0, and they are mapped to those of the skeleton. For tribe 2
    // and type 3, 0 goes to 2 and 1 to 3. With a single weapon the second index is None, and the
    // copy does nothing.
    CopyValueAttachTran(origin.Place(0), places.first);
    CopyValueAttachTran(origin.Place(1), places.second);
}

void WeaponEnhanceEffectPosition::CopyValueAttachTran(const Ref<SceneObject>& copyTran, int32_t attachIndex) {
    const Ref<SceneObject> place = Place(attachIndex);
    if (!copyTran || !place)
        return;
    // The values are copied once, so a later change to the model's place does not reach this one.
    place->SetPosition(copyTran->Position());
    place->SetRotation(copyTran->Rotation());
    place->SetScale(copyTran->Scale());
}

void WeaponEnhanceEffectPosition::ActivateAttachTrans(bool val) {
    for (const Ref<SceneObject>& place : AttachTrans)
        if (place)
            place->SetActive(val);
}

// Hangs the object on a place, so that ActivateAttachTrans hides it along with the place. Without
// the place or the object nothing changes.
void WeaponEnhanceEffectPosition::AttackObject(const Ref<SceneObject>& targetTrans, int32_t attackIndex) {
    if (const Ref<SceneObject> place = Place(attackIndex); place && targetTrans)
        targetTrans->SetParent(place);
}

DESCRIBE(WeaponEnhanceEffectPosition, Component, AttachTrans);
