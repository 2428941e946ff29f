/*
 * Builds, reuses and takes down the visible body of a player. CreateModel gets the two base
 * objects from the cache or makes them, adds skeleton and vehicle, and then lets LoadModel add one
 * part per call until CompleteModel closes the sequence. mModelLoadState is the memory between
 * those calls: it names the last step taken, and NextLoadStep derives the next loader from it.
 * Teardown has two ways, destroying the objects or handing them to the cache, and both end in
 * InitModelVariables, which only drops references. Single parts are exchanged later through
 * ResetForceEquipment.
 */
#include "actors/companions/AnimalActor.h"
#include "actors/companions/PetActor.h"
#include "actors/companions/VehicleActor.h"
#include "actors/effects/WeaponEnhanceEffectPosition.h"
#include "actors/model/PlayerCharSkeleton.h"
#include "actors/player/PlayerActor.h"
#include "actors/player/PlayerActor/BattleFieldWeapon.h"
#include "actors/world/MonsterUIInfo.h"
#include "actors/world/SwordBuffEffect.h"
#include "assets/AssetLoad.h"
#include "core/VDObjectPool.h"
#include "data/Items.h"
#include "data/S15_GAME_DEF.h"
#include "engine/base/Log.h"
#include "engine/scene/SceneObject.h"
#include "engine/space/ClipPlayer.h"
#include "engine/space/SkinnedRenderer.h"
#include "records/G_OBJECT_FOR_AVATAR.h"
#include "rules/AVATAR_EXTENSIONS.h"
#include "rules/BattleFields.h"
#include "ui/framework/Widgets.h"
#include "world/services/PCCacheManager.h"
#include "world/services/PCLoadManager.h"
#include "world/services/S04_UTILITY_OBJECT.h"

using namespace engine;

// The model is an object "MODEL" with the skeleton and an object "PARTS", which holds what the skeleton moves. When a
// player leaves, it waits for his return, together with a record of what each part shows.

namespace {

/// On a battle field all are built alike. What they wear there stays on; the tribe is theirs again in the end.
class BattleFieldLook {
public:
    // The member tribe shares its storage with the record, so writing to it changes what the
    // loaders read from mTribe, while own is a clone with the values to return to. Outside a
    // battle field nothing is altered, and the destructor then writes back the same values. The
    // object therefore has to live as long as the loading that depends on it.
    explicit BattleFieldLook(G_OBJECT_FOR_AVATAR& avatar) : tribe(avatar.mTribe), own(avatar.mTribe.Clone()) {
        if (!UtilitySetting::IsBattleFieldZone())
            return;
        tribe[0] = 2;
        tribe[1] = 0;
        Array<ITEM_FACTOR>& worn = avatar.mEquipInfo;
        // The clearing has to come before the costume below, since slot 9 lies within the range
        // and would otherwise be emptied again.
        for (int32_t slot = 0; slot <= S15_GAME_DEF::EQUIP_SLOT_14_EVENT_COSTUME; ++slot)
            worn[slot].mIndex = 0;
        worn[S15_GAME_DEF::EQUIP_SLOT_09_COSTUME].mIndex = 4101;
        TakeBattleFieldWeapon(avatar);
    }
    ~BattleFieldLook() {
        tribe[0] = own[0];
        tribe[1] = own[1];
    }
    BattleFieldLook(const BattleFieldLook&) = delete;

private:
    Array<int32_t> tribe; // shared with the record
    const Array<int32_t> own;
};

} // namespace

// Starts the model afresh. The look must exist before LoadSkeleton, which picks the skeleton by
// mTribe. It ends with this method, so for players who are loaded later from the queue LoadModel
// sets it up again. The hiding of the vehicle has to follow CreateModelObj too, because that
// resets mVehicleHideFlag on its way through InitModelVariables.
void PlayerActor::CreateModel() {
    const BattleFieldLook look(AvatarInfo);
    mModelRenderers.clear();
    CreateModelObj();
    mModelLoadState = EModelLoadState::None;
    LoadSkeleton();
    LoadVehicle();
    const bool topRank = ShowsTopRankCostume() && !IsYoungJa() && !UtilitySetting::IsBattleFieldZone();
    mModelLoadState = topRank ? EModelLoadState::Face : EModelLoadState::Skeleton; // that costume hides the face
    if (!IsOwn()) { // others come in parts, a few a frame, and show once all are there
        ShowVehicle(VSF_LOADING, false);
        ActivatePartsBase(false);
        return PCLoadManager::Instance().AddPC(*this);
    }
    // LoadModel returns false even for the step that completes the model, so the loop ends with
    // one further call that finds the state Complete. The own player is thus whole before
    // CreateModel returns.
    while (!LoadModel()) {
    }
}

// Removes the present model first and then asks the cache for one kept under the same ObjectIndex
// and UniqueNumber. On a hit both base objects come back together with their record of parts.
// Otherwise they are made new, and the record is added as a component of MODEL, so that it lives
// and goes with it.
void PlayerActor::CreateModelObj() {
    DestroyModelObj();
    mPCCacheInfo = PCCacheManager::Instance().SpawnPCObject(ObjectIndex, UniqueNumber);
    if (mPCCacheInfo) {
        mMODEL = mPCCacheInfo->Object();
        mPartsBase = mPCCacheInfo->RenderObj;
        // The other half is DestroyInvalidEquipItems in CompleteModel: between the two, the
        // loaders have the chance to take up again the parts that still fit. What the player has
        // taken off in the meantime would otherwise stay on the returning model.
        mPCCacheInfo->Invalidate();
    } else {
        mMODEL = Create("MODEL");
        mPartsBase = Create("PARTS", mMODEL);
        mPCCacheInfo = mMODEL->Add<PCCacheInfo>();
        mPCCacheInfo->Init(ObjectIndex, UniqueNumber);
    }
    mMODEL->SetActive(CheckModelVisible());
    mMODEL->Attach(Object());
}

// Tries three sources in turn: the returning model's record, the object pool, and a fresh load. A
// young Ja skips the pool. If none yields a skeleton, mSKELETON, mWeaponEffectPos and mModelAnim
// stay null, which the code that uses them has to allow for.
void PlayerActor::LoadSkeleton() {
    Ref<SceneObject> skeleton, effect;
    if (PCCache_CheckItem(PCCacheInfo::Skeleton, 0, skeleton, effect)) {
        TakeSkeleton(*skeleton);
        // Undoes the ActivateAttachTrans(false) with which DespawnModelObj put the model away.
        if (mWeaponEffectPos)
            mWeaponEffectPos->ActivateAttachTrans(true);
        return;
    }
    const int32_t tribe = AvatarInfo.mTribe[0], gender = AvatarInfo.mGender;
    if (IsYoungJa())
        skeleton = AssetLoad::CreateYoungJaCharacterSkinLoad(0);
    else if (const Ref<VDPooledObject> pooled = VDObjectPool::SpawnObject(tribe * 1000 + gender))
        skeleton = pooled->Object();
    else
        skeleton = AssetLoad::CreateCharacterSkinLoad(tribe, gender, AvatarInfo.mTribe[1], 0, 0);
    if (!skeleton)
        return;
    skeleton->Attach(mMODEL);
    TakeSkeleton(*skeleton);
    // Entered in the record, so that the lookup at the top of this method can find the skeleton
    // when the player returns.
    mPCCacheInfo->SetEquipItemInfo(PCCacheInfo::Skeleton, 0, skeleton, nullptr);
}

// Shared by the reused and the new skeleton. On a battle field the clip player is replaced by an
// empty one, which FindClip then fills by name as motions are first needed. Clips left from the
// player's own tribe would otherwise be found there before the right ones were looked up.
void PlayerActor::TakeSkeleton(SceneObject& skeleton) {
    mSKELETON = skeleton.Get<PlayerCharSkeleton>();
    mWeaponEffectPos = skeleton.Get<WeaponEnhanceEffectPosition>();
    mModelAnim = skeleton.Get<ClipPlayer>();
    if (!UtilitySetting::IsBattleFieldZone())
        return;
    if (mModelAnim)
        Destroy(Ref<Component>(mModelAnim)); // with the motions of its own tribe
    mModelAnim = skeleton.Add<ClipPlayer>();
}

// Performs one step and returns false, or returns true when there is nothing to do: no model, a
// player no longer valid, loading not begun, or loading complete. InitModelVariables sets the
// state to None, so a player whose model is gone while he still waits in the queue is finished at
// the next call.
bool PlayerActor::LoadModel() {
    if (!mMODEL || !mValidState || mModelLoadState == EModelLoadState::None ||
        mModelLoadState == EModelLoadState::Complete)
        return true;
    // Needed again with each call, because for queued players the look made in CreateModel has
    // long ended and the record shows their own tribe between the steps.
    const BattleFieldLook look(AvatarInfo);
    const LoadStep step = NextLoadStep();
    mModelLoadState = step.next; // first, so that a part that fails does not hold up the others
    Guard("loading a part of a player", [&] { (this->*step.load)(); });
    return false;
}

// The case is the step already taken; the result pairs the state to enter with the loader that
// belongs to it. So Skeleton leads to the face, Face to the dress, and Vehicle_Effect falls to the
// default, which completes the model. A new part needs its own state, and its predecessor must
// point to it.
PlayerActor::LoadStep PlayerActor::NextLoadStep() const {
    using enum EModelLoadState;
    const bool topRank = ShowsTopRankCostume();
    switch (mModelLoadState) {
    case Skeleton:
        // A young Ja gets a face and then jumps to Vehicle_Saddle, past dress, weapon,
        // decorations, mask, pet and animal. Only the vehicle's effect and the completion remain
        // for him.
        return {IsYoungJa() ? Vehicle_Saddle : Face, &PlayerActor::LoadFaceSkin};
    case Face:
        return ChooseDress();
    case Head:
        return {Body, &PlayerActor::LoadBodySkin};
    case Body:
        return {Foot, &PlayerActor::LoadFootSkin};
    case Foot:
        return {Cape, &PlayerActor::LoadCapeSkin};
    case Cape:
    case Costume:
    case CastleCostume:
        // The weapon is loaded either way, but with the top rank costume the state is set to Mask
        // as if decorations and mask were done, so the next call goes straight to the pet.
        return {topRank ? Mask : Weapon, &PlayerActor::LoadWeapon};
    case Weapon:
        return {Deco1, &PlayerActor::LoadDeco1};
    case Deco1:
        return {Deco2, &PlayerActor::LoadDeco2};
    case Deco2:
        return {Mask, &PlayerActor::LoadMask};
    case Mask:
        return {Pet, &PlayerActor::LoadPet};
    case Pet:
        return {Animal, &PlayerActor::LoadAnimal};
    case Animal:
        return {Vehicle_Saddle, &PlayerActor::LoadVehicle_Saddle};
    case Vehicle_Saddle:
        return {Vehicle_Effect, &PlayerActor::LoadVehicle_EquipImproveEffect};
    default:
        return {Complete, &PlayerActor::CompleteModel};
    }
}

// The first match wins, in this order: battle field, top rank, castle, event costume, ordinary
// costume. A costume stands in for head, body, feet and cape, since its state leads directly to
// the weapon. Only without one does the chain go through Head, Body, Foot and Cape. Event and
// ordinary costumes also need a model number other than 0, so an item without a model leaves the
// normal clothes on.
PlayerActor::LoadStep PlayerActor::ChooseDress() const {
    using enum EModelLoadState;
    const auto hasModel = [&](int32_t slot) { return ItemTable().GET_3D_DATA_NUMBERE_WITH_ITEM_DATA(Worn(slot)) != 0; };
    if (UtilitySetting::IsBattleFieldZone())
        return {Costume, &PlayerActor::LoadCostume};
    if (ShowsTopRankCostume())
        return {Costume, &PlayerActor::LoadBattleFieldTopRankCostume};
    if (IsCastleCostumeEquipped() && IsCastleCostumeVisible())
        return {CastleCostume, &PlayerActor::LoadCastleCostume};
    if (IsCostumeVisible() && hasModel(S15_GAME_DEF::EQUIP_SLOT_14_EVENT_COSTUME))
        return {Costume, &PlayerActor::LoadEventCostume};
    if (IsCostumeVisible() && hasModel(S15_GAME_DEF::EQUIP_SLOT_09_COSTUME))
        return {Costume, &PlayerActor::LoadCostume};
    return {Head, &PlayerActor::LoadHeadSkin};
}

bool PlayerActor::ShowsTopRankCostume() const {
    return AVATAR_EXTENSIONS::CheckShowBattleFieldTopRankCostume(AvatarInfo);
}

// The order matters: outdated parts go first, so that the renderers gathered next belong to what
// remains. The last line lifts the loading reason for hiding the vehicle, which CreateModel sets
// for other players.
void PlayerActor::CompleteModel() {
    mPCCacheInfo->DestroyInvalidEquipItems();
    mModelRenderers = mMODEL->All<SkinnedRenderer>();
    CastShadow(); // some parts are older than the present reasons to cast none
    SetSuperPowerEffect();
    ShowVehicle(VSF_LOADING, true);
}

// Pet, animal and vehicle are destroyed through their own objects, since only DespawnModelObj
// places them under the model. InitModelVariables must come last, because it forgets the
// references needed here.
void PlayerActor::DestroyModelObj() {
    DestroyBuffEffects();
    Destroy(mMODEL);
    for (const Ref<Component>& companion :
         {Ref<Component>(mPetActor), Ref<Component>(mAnimalActor), Ref<Component>(mVehicleActor)})
        if (companion)
            Destroy(Ref<SceneObject>(companion->Object()));
    Destroy(mVehicleSaddle);
    DestroyAdditions();
    InitModelVariables();
}

// Keeps the model for a later return instead of destroying it. The companions are put under MODEL
// so that they travel with it into the cache, and buff effects and additions are destroyed
// beforehand. The references are dropped only at the end, after the cache has received the
// objects.
void PlayerActor::DespawnModelObj() {
    DestroyBuffEffects();
    DestroyAdditions(); // who takes the place next must not get them
    if (mMODEL) {
        mMODEL->SetActive(true);
        const auto putBack = [&](const auto& companion) {
            if (!companion)
                return;
            companion->Object().SetParent(mMODEL);
            companion->Off();
        };
        putBack(mPetActor);
        putBack(mAnimalActor);
        putBack(mVehicleActor);
        if (mWeaponEffectPos)
            mWeaponEffectPos->ActivateAttachTrans(false);
        UtilitySetting::SET_ACTIVE_GAMEOBJECT(false, battleFieldBuffObject);
        PCCacheManager::Instance().DespawnPCObject(mMODEL, mPartsBase, mUIInfo);
    }
    InitModelVariables();
}

void PlayerActor::DestroyBuffEffects() {
    Destroy(mSuperPowerEffectObj);
    Destroy(mSuperWeaponEffectObj);
    for (Ref<SceneObject>& effect : mBuffEffectObj)
        Destroy(std::exchange(effect, nullptr));
}

// Frees what is not covered by the cache record. The members are emptied as well as destroyed,
// because SetWristGameObject makes a wrist object only where the member is null, and
// InitModelVariables does not reset these.
void PlayerActor::DestroyAdditions() {
    for (const auto& [name, effect] : std::exchange(mDicWristEffectObj, {}))
        Destroy(effect);
    Destroy(std::exchange(mWristR, nullptr));
    Destroy(std::exchange(mWristL, nullptr));
    FreeBattleFieldTopRankCostume();
    mRightHand = nullptr;
}

void PlayerActor::FreeBattleFieldTopRankCostume() {
    Destroy(std::exchange(mBattleFieldTopRankCostume, nullptr));
    Destroy(std::exchange(mBattleFieldTopRankHair, nullptr));
    for (const Ref<SceneObject>& effect : std::exchange(mCostumeEffectObjects, {}))
        Destroy(effect);
    mBattleFieldTopRankCostumeLOD = nullptr;
}

// Destroys nothing. Whatever must not survive has to be destroyed before this call, and whatever
// was given to the cache lives on without the player. Hide flags of 0 mean that no reason for
// hiding is left.
void PlayerActor::InitModelVariables() {
    mMODEL = mPartsBase = nullptr;
    mSKELETON = nullptr;
    mModelAnim = nullptr;
    mModelRenderers.clear();
    for (Ref<SceneObject>* part :
         {&mFACE, &mHEAD, &mBODY, &mFOOT, &mCAPE, &mWEAPON, &mDECO_1, &mDECO_2, &mMask, &mCOSTUME, &mCASTLE_COSTUME,
          &mEventCostume, &mDeco1FxObj, &mMaskFxObj, &mVehicleSaddle, &mSuperPowerEffectObj, &mSuperWeaponEffectObj})
        *part = nullptr;
    for (Ref<VDActorLOD>* part :
         {&mFaceLOD, &mHeadLOD, &mBodyLOD, &mFootLOD, &mCapeLOD, &mWeaponLOD, &mDeco1LOD, &mDeco2LOD, &mMaskLOD,
          &mCostumeLOD, &mCastleCostumeLOD, &mVehicleLOD, &mEventCostumeLOD})
        *part = nullptr;
    mPetActor = nullptr;
    mAnimalActor = nullptr;
    mVehicleActor = nullptr;
    mVehicleEffect = nullptr;
    mWeaponEffectPos = nullptr;
    mBuffEffectObj = {};
    mBuffEffectHideFlag = mVehicleHideFlag = 0;
    mModelLoadState = EModelLoadState::None;
    mPCCacheInfo = nullptr;
}

// Switches the present wrist effects off first, so that one from an earlier item does not stay
// visible. A wrist object is made at the first item and then reused; with an item number below 1
// the side is left as it is, with its effects off.
void PlayerActor::SetWristGameObject() {
    for (const auto& [name, effect] : mDicWristEffectObj)
        if (effect)
            effect->SetActive(false);
    const auto show = [&](Ref<SceneObject>& wrist, int32_t slot, const char* name, const char* bone) {
        const int32_t item = Worn(slot);
        if (item < 1)
            return;
        if (!wrist)
            wrist = CreateWristObject(name, mSKELETON ? mSKELETON->FindBone(bone) : nullptr);
        if (wrist)
            SetWristData(wrist, item);
    };
    show(mWristR, S15_GAME_DEF::EQUIP_SLOT_14_EVENT_COSTUME, "R Wrist", "Bip01 R ForeArm");
    show(mWristL, S15_GAME_DEF::EQUIP_SLOT_15_BRACELET, "L Wrist", "Bip01 L ForeArm");
}

// Exchanges one part of a finished model. The table gives up to three steps for an index, run in
// order, with freeing before loading; unused places are null and skipped. Index 5, for example,
// loads the weapon, corrects the stance through HoldWeapon and renews the power effect. 16 and
// 99999 are no slots but select the two special costumes. An index without a row, such as 15,
// still reaches the common steps at the end, which is how the left wrist is renewed.
void PlayerActor::ResetForceEquipment(int32_t tEquipInfoIndex) {
    if (IsYoungJa())
        return;
    using Slot = S15_GAME_DEF;
    using Self = PlayerActor;
    constexpr int32_t CastleCostume = 16, TopRankCostume = 99999;
    static constexpr struct {
        int32_t slot;
        void (PlayerActor::*steps[3])();
    } parts[] = {
        {Slot::EQUIP_SLOT_00_PET, {&Self::FreePet, &Self::LoadPet}},
        {Slot::EQUIP_SLOT_01_CLOAK, {&Self::FreeCapeSkin, &Self::LoadCapeSkin}},
        {Slot::EQUIP_SLOT_02_CLOTH, {&Self::FreeBodySkin, &Self::LoadBodySkin, &Self::SetSuperPowerEffect}},
        {Slot::EQUIP_SLOT_03_NECKLACE, {&Self::SetSuperPowerEffect, &Self::RefreshVehicleEffect_AvatarEquipment}},
        {Slot::EQUIP_SLOT_04_GLOVES, {&Self::SetSuperPowerEffect}},
        {Slot::EQUIP_SLOT_05_WEAPON, {&Self::LoadWeapon, &Self::HoldWeapon, &Self::SetSuperPowerEffect}},
        {Slot::EQUIP_SLOT_06_SHOES, {&Self::FreeFootSkin, &Self::LoadFootSkin, &Self::SetSuperPowerEffect}},
        {Slot::EQUIP_SLOT_07_SOUL_ANIMAL, {&Self::ConditionalSummonAnimal}},
        {Slot::EQUIP_SLOT_08_RING, {&Self::SetSuperPowerEffect}},
        {Slot::EQUIP_SLOT_09_COSTUME, {&Self::FreeCostume, &Self::LoadCostume}},
        {Slot::EQUIP_SLOT_10_DECO_1, {&Self::FreeDeco1, &Self::LoadDeco1}},
        {Slot::EQUIP_SLOT_11_DECO_2, {&Self::FreeDeco2, &Self::LoadDeco2}},
        {Slot::EQUIP_SLOT_13_MASK, {&Self::FreeMask, &Self::LoadMask}},
        {Slot::EQUIP_SLOT_14_EVENT_COSTUME, {&Self::FreeEventCostume, &Self::LoadEventCostume}},
        {CastleCostume, {&Self::FreeCastleCostume, &Self::LoadCastleCostume}},
        {TopRankCostume, {&Self::FreeBattleFieldTopRankCostume, &Self::LoadBattleFieldTopRankCostume}},
    };
    for (const auto& [slot, steps] : parts)
        for (const auto step : steps)
            if (slot == tEquipInfoIndex && step)
                (this->*step)();
    // The steps may have removed renderers and added others, so the list is gathered anew.
    if (mMODEL)
        mModelRenderers = mMODEL->All<SkinnedRenderer>();
    SetWristGameObject();
    SetWeaponEffect();
}

// Moves a stance to the present weapon. The motions of a family follow its base number, one per
// weapon: 3 to 5, 7 to 9 and 28 to 30. In action 4 with mWeapon 3, family 2 matches and the action
// becomes 5. If it already fits, nothing restarts.
void PlayerActor::HoldWeapon() {
    const int32_t action = AvatarInfo.mG_ACTION_INFO.mIndex;
    for (const int32_t family : {2, 6, 27}) // combat idle, combat run, and what the server starts
        if (action > family && action <= family + 3 && action != family + AvatarInfo.mWeapon)
            return Change(family + AvatarInfo.mWeapon);
}

void PlayerActor::OnYoungJaVisibleChange() {
    if (!IsYoungJa())
        return;
    const bool visible = IsYoungJaVisible();
    if (mMODEL)
        mMODEL->SetActive(visible);
    UtilitySetting::SET_ACTIVE_GAMEOBJECT(visible, mPetActor);
    UtilitySetting::SET_ACTIVE_GAMEOBJECT(visible, mAnimalActor);
    ActivateUIInfo(UIHF_YOUNGJA, visible);
    ActivateBuffEffects(BAF_YOUNGJA, visible);
    if (!visible)
        return;
    // While hidden he may have been left at a height that no longer fits, so on showing again he
    // gets a new y for the same x and z before action 2 starts.
    const Vec3 place = GetCoord1();
    PutAt({place.x, S04_UTILITY_OBJECT::Instance().GET_Y_COORD_FOR_YJ(place.x, place.y, place.z), place.z});
    CHANGE_ACTION(2, false, false, false, false, 0);
}
