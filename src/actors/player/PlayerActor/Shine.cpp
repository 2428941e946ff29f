/*
 * Makes and replaces the effects that hang on a player: the body glow, the flash at the weapon
 * hand, the wrists and the battle field swords. The body glow and the swords are destroyed before
 * they are loaded anew, so a failed load leaves none. Wrist effects are kept in mDicWristEffectObj
 * and reused, while the hand effect is destroyed after a set time. Effects loaded by name take a
 * folder in front unless ASSET_BUNDLE_MODE is on.
 */
#include "actors/effects/WeaponEnhanceEffectPosition.h"
#include "actors/model/PlayerCharSkeleton.h"
#include "actors/player/PlayerActor.h"
#include "actors/world/SwordBuffEffect.h"
#include "assets/AssetLoad.h"
#include "core/S00_APP_DEF.h"
#include "data/Items.h"
#include "engine/scene/SceneObject.h"
#include "records/G_AVATAR_INFO.h"
#include "records/G_OBJECT_FOR_AVATAR.h"
#include "rules/CurrentCharacter.h"
#include "rules/EnhancementGlow.h"
#include "rules/RidingAnimals.h"
#include "rules/SinItems.h"

using namespace engine;

// What shines on a player: his weapon, his wrists, and himself when all that he wears is at its best.

void PlayerActor::SetSuperPowerEffect() {
    // The old glow goes before the conditions are tested, so a call after a change of equipment
    // also serves to take it away.
    Destroy(std::exchange(mSuperPowerEffectObj, nullptr));
    if (!mMODEL || UtilitySetting::Get_ActiveSuperPowerIndex(AvatarInfo.mEquipInfo) == 0)
        return;
    // The record tells whether he rides: a mount may be about to go.
    mSuperPowerEffectObj = UtilitySetting::LoadSuperPowerBodyEffect(AvatarInfo.mEquipInfo, AvatarInfo.mTribe[0],
                                                                    UtilitySetting::IsRidingAnimal(AvatarInfo));
    if (!mSuperPowerEffectObj)
        return;
    mSuperPowerEffectObj->Attach(mMODEL);
    // A glow made while buff effects are hidden starts inactive.
    mSuperPowerEffectObj->SetActive(mBuffEffectHideFlag == 0);
}

void PlayerActor::SetWeaponEffect() {
    if (mWeaponEffectPos)
        mWeaponEffectPos->WeaponEffect(AvatarInfo);
}

void PlayerActor::LoadBulletEffect(bool isActive) {
    constexpr float seconds = 1.5f;
    const std::string name = isActive ? "Bullet_On_Weapon_fx" : "Bullet_Off_Weapon_fx";
    const Ref<SceneObject> effect =
        AssetLoad::CreateCommonEffect(S00_APP_DEF::ASSET_BUNDLE_MODE ? name : "WEAPON_ENHANCE/" + name);
    if (!effect)
        return;
    effect->SetName(name);
    // The bone is looked up only while none is kept. Without a skeleton or such a bone the effect
    // hangs on the player's own object.
    if (!mRightHand && mSKELETON)
        mRightHand = mSKELETON->FindBone("Bip01 R Hand");
    effect->SetParent(mRightHand ? mRightHand : Ref<SceneObject>(Object()));
    effect->SetPosition({0, 0, 0});
    Destroy(effect, seconds);
}

// Wrists

Ref<SceneObject> PlayerActor::CreateWristObject(const std::string& name, const Ref<SceneObject>& parent) {
    if (!parent)
        return {};
    SceneObject& wrist = Create(name);
    wrist.Attach(parent, {-0.026f, 0, 0});
    return wrist;
}

void PlayerActor::SetWristData(const Ref<SceneObject>& parent, int32_t itemIndex) {
    constexpr int32_t ofRightWrist = 49;
    // Items short of the greatest enhancement get no effect, and one already there is not switched
    // off here.
    if (!UtilitySetting::IsWristItemMaxEnhanceCount(ItemTable().GET_STEP_WITH_ITEM_DATA(itemIndex)))
        return;
    const bool isR = ItemTable().GET_TYPE_INFO_2_WITH_ITEM_DATA(itemIndex) == ofRightWrist;
    if (const Ref<SceneObject> effect = GetWristEffectObject(isR, parent, itemIndex))
        effect->SetActive(true);
}

Ref<SceneObject> PlayerActor::GetWristEffectObject(bool isR, const Ref<SceneObject>& parent, int32_t itemIndex) {
    constexpr int32_t otherHold = 3; // of that weapon
    const int32_t tribe = AvatarInfo.mTribe[0];
    const bool turned = isR && tribe == 1 && UtilitySetting::GET_CURRENT_AVATAR().mWeapon == otherHold;
    // A reference into the map, so that the load below fills the entry itself. Item 1234 is kept
    // under 1234, or under 1234_T when turned. An entry left empty by a failed load is tried again
    // at the next call.
    Ref<SceneObject>& effect = mDicWristEffectObj[std::to_string(itemIndex) + (turned ? "_T" : "")];
    if (effect)
        return effect;
    effect = UtilitySetting::LoadWristEffect(isR, tribe, AvatarInfo.mTribe[1], AvatarInfo.mGender, itemIndex);
    if (effect) {
        effect->Attach(parent);
        effect->SetScale(0.1f);
    }
    return effect;
}

// Swords of a battle field

void PlayerActor::LoadBattleFieldBuffObject() {
    const std::string name = "BattleFieldSwordBuffEffect";
    // The field holds the component, but the whole object it sits on has to go.
    if (battleFieldBuffObject)
        Destroy(Ref<SceneObject>(battleFieldBuffObject->Object()));
    battleFieldBuffObject = nullptr;
    const Ref<SceneObject> swords =
        AssetLoad::CreateCommonEffect(S00_APP_DEF::ASSET_BUNDLE_MODE ? name : "BattleGround/" + name);
    if (!swords)
        return;
    swords->SetName(name);
    battleFieldBuffObject = swords->Get<SwordBuffEffect>();
}
