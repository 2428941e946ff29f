/*
 * Puts the pieces of a player's model on and off and keeps three things in step for each: the
 * object field, its detail component and the entry in mPCCacheInfo. A Part constant names the
 * fields through member pointers, so Reuse, PutOn and Free need no code per piece. Reuse brings
 * back a recorded object of the same item, while PutOn takes a newly made one and records it.
 * Detail levels go to the stored components; shadows follow mShadowHideFlag, a mask shared by the
 * model and its companions.
 */
#include "actors/companions/AnimalActor.h"
#include "actors/companions/PetActor.h"
#include "actors/companions/VehicleActor.h"
#include "actors/model/PlayerCharSkeleton.h"
#include "actors/model/VDActorLOD.h"
#include "actors/player/PlayerActor/Part.h"
#include "core/OptionData.h"
#include "engine/scene/SceneObject.h"
#include "engine/space/SkinnedRenderer.h"
#include "rules/SinItems.h"
#include "world/services/PCCacheInfo.h"

using namespace engine;

// The parts of a player's model: putting them on and off, and how much of them is drawn.

using Player = PlayerActor;
// The number is the key in the model's record, so no two parts may share one. The rest are
// pointers to members, resolved against the player at hand.
const Player::Part Player::Part::Cape{1, &Player::mCAPE, &Player::mCapeLOD};
const Player::Part Player::Part::Body{2, &Player::mBODY, &Player::mBodyLOD};
const Player::Part Player::Part::Weapon{5, &Player::mWEAPON, &Player::mWeaponLOD};
const Player::Part Player::Part::Foot{6, &Player::mFOOT, &Player::mFootLOD};
const Player::Part Player::Part::Costume{9, &Player::mCOSTUME, &Player::mCostumeLOD};
// The fourth pointer is given only for parts with an effect object of their own, here Deco1 and
// Mask.
const Player::Part Player::Part::Deco1{10, &Player::mDECO_1, &Player::mDeco1LOD, &Player::mDeco1FxObj};
const Player::Part Player::Part::Deco2{11, &Player::mDECO_2, &Player::mDeco2LOD};
const Player::Part Player::Part::Face{12, &Player::mFACE, &Player::mFaceLOD};
const Player::Part Player::Part::Head{13, &Player::mHEAD, &Player::mHeadLOD};
const Player::Part Player::Part::CastleCostume{16, &Player::mCASTLE_COSTUME, &Player::mCastleCostumeLOD};
const Player::Part Player::Part::Mask{18, &Player::mMask, &Player::mMaskLOD, &Player::mMaskFxObj};
const Player::Part Player::Part::EventCostume{19, &Player::mEventCostume, &Player::mEventCostumeLOD};

// On false no field of the player has been touched, but an unfit record may have been destroyed by
// PCCache_CheckItem.
bool PlayerActor::Reuse(const Part& part, int32_t item) {
    Ref<SceneObject> object, effect;
    if (!PCCache_CheckItem(part.place, item, object, effect))
        return false;
    this->*part.object = object;
    if (part.effect)
        this->*part.effect = effect;
    ResetObjectLOD(object, this->*part.detail);
    return true;
}

// An empty object leaves the fields and the record as they were. mSKELETON must exist by now, and
// an effect must already be in its field, because the record takes it from there.
void PlayerActor::PutOn(const Part& part, int32_t item, const Ref<SceneObject>& made) {
    if (!made)
        return;
    this->*part.object = made;
    mSKELETON->AddLimb(*made);
    made->Attach(mPartsBase);
    ResetObjectLOD(made, this->*part.detail);
    InitShadowMode(made);
    PCCache_EquipItem(part.place, item, made, part.effect ? this->*part.effect : nullptr);
}

void PlayerActor::Free(const Part& part) {
    // The field is emptied before Destroy runs, so the player no longer points at the object that
    // goes.
    Destroy(std::exchange(this->*part.object, nullptr));
    if (part.effect)
        Destroy(std::exchange(this->*part.effect, nullptr));
    this->*part.detail = nullptr;
    PCCache_DestroyItem(part.place);
}

void PlayerActor::FreeFaceSkin() {
    Free(Part::Face);
}

void PlayerActor::FreeHeadSkin() {
    Free(Part::Head);
}

void PlayerActor::FreeBodySkin() {
    Free(Part::Body);
}

void PlayerActor::FreeFootSkin() {
    Free(Part::Foot);
}

void PlayerActor::FreeCapeSkin() {
    Free(Part::Cape);
}

void PlayerActor::FreeWeapon() {
    Free(Part::Weapon);
}

void PlayerActor::FreeDeco1() {
    Free(Part::Deco1);
    SetHair();
}

void PlayerActor::FreeDeco2() {
    Free(Part::Deco2);
    SetCapeActive(true);
}

void PlayerActor::FreeMask() {
    Free(Part::Mask);
    SetHair();
}

void PlayerActor::FreeCostume() {
    Free(Part::Costume);
}

void PlayerActor::FreeCastleCostume() {
    Free(Part::CastleCostume);
}

void PlayerActor::FreeEventCostume() {
    Free(Part::EventCostume);
}

// The model's record of its parts

bool PlayerActor::PCCache_CheckItem(int32_t partIdx, int32_t chkID, Ref<SceneObject>& partObj,
                                    Ref<SceneObject>& fxObj) {
    PCCacheInfo::EquipItemInfo* const known = mPCCacheInfo ? mPCCacheInfo->GetEquipItemInfo(partIdx) : nullptr;
    if (!known)
        return false;
    const bool weaponCostume = partIdx == Part::Weapon.place && UtilitySetting::IsWeaponCostumeEquipment(chkID);
    // A weapon costume is not reused even if the ItemID matches. Otherwise, with item 500
    // recorded, a request for 501 destroys the record and returns false, and one for 500 hands the
    // object back.
    if (weaponCostume || known->ItemID != chkID || !known->ItemObj) {
        mPCCacheInfo->DestroyItem(partIdx);
        return false;
    }
    known->IsValid = true;
    known->ItemObj->SetActive(true);
    partObj = known->ItemObj;
    fxObj = known->FxObj;
    return true;
}

void PlayerActor::PCCache_EquipItem(int32_t partIdx, int32_t id, const Ref<SceneObject>& go,
                                    const Ref<SceneObject>& fxObj) {
    if (mPCCacheInfo)
        mPCCacheInfo->SetEquipItemInfo(partIdx, id, go, fxObj);
}

void PlayerActor::PCCache_DestroyItem(int32_t partIdx) {
    if (mPCCacheInfo)
        mPCCacheInfo->DestroyItem(partIdx);
}

// Detail

void PlayerActor::ResetObjectLOD(const Ref<SceneObject>& obj, Ref<VDActorLOD>& outLOD) {
    // Without an object the field is emptied too, so SetLODLevel cannot reach the detail component
    // of the former part.
    outLOD = obj ? obj->Get<VDActorLOD>() : nullptr;
    if (outLOD)
        outLOD->InitLOD(0);
}

void PlayerActor::SetLODLevel(int32_t level) {
    for (const Ref<VDActorLOD>* part : {&mHeadLOD, &mFaceLOD, &mBodyLOD, &mFootLOD, &mWeaponLOD, &mCapeLOD, &mDeco1LOD,
                                        &mDeco2LOD, &mCostumeLOD, &mEventCostumeLOD, &mCastleCostumeLOD, &mVehicleLOD})
        if (*part)
            (*part)->SetLOD(level);
}

void PlayerActor::ActivatePartsBase(bool val) {
    if (mPartsBase)
        mPartsBase->SetActive(val);
}

// Shadows

namespace {

std::vector<Ref<SkinnedRenderer>> SkinsOf(const SceneObject& part) {
    std::vector<Ref<SkinnedRenderer>> skins;
    for (const Ref<SceneObject>& child : part.Children())
        if (const Ref<SkinnedRenderer> skin = child->Get<SkinnedRenderer>())
            skins.push_back(skin);
    return skins;
}

} // namespace

void PlayerActor::InitShadowMode(const Ref<SceneObject>& obj) const {
    if (!obj)
        return;
    for (const Ref<SkinnedRenderer>& skin : SkinsOf(*obj)) {
        // A part made while shadows are hidden must start without one, since
        // UpdateShadowCastingMode acts only on a change of the mask.
        skin->castsShadow = mShadowHideFlag == 0;
        skin->takesShadow = false;
    }
}

// Each reason to hide the shadow has its bit in the mask; val true clears it and false sets it.
// With mask 1, hiding for 2 gives 3, and showing for 2 goes back to 1, so the shadow stays off
// until the mask is 0.
void PlayerActor::UpdateShadowCastingMode(int32_t flag, bool val) {
    const int32_t before = std::exchange(mShadowHideFlag, val ? mShadowHideFlag & ~flag : mShadowHideFlag | flag);
    if (mShadowHideFlag != before)
        CastShadow();
}

void PlayerActor::CastShadow() const {
    const bool casts = mShadowHideFlag == 0;
    for (const Ref<SkinnedRenderer>& skin : mModelRenderers)
        if (skin)
            skin->castsShadow = casts;
    for (const Ref<Component>& companion :
         {Ref<Component>(mPetActor), Ref<Component>(mAnimalActor), Ref<Component>(mVehicleActor)})
        if (companion)
            for (const Ref<SkinnedRenderer>& skin : SkinsOf(companion->Object()))
                skin->castsShadow = casts;
}

void PlayerActor::ResetShadowCastingMode() {
    // The own character's option bit is cleared whatever the setting says; for others it follows
    // the setting.
    UpdateShadowCastingMode(SHF_OPTION, IsOwn() || OptionData::Instance().OptionSetting.GetEnableShadow());
}
