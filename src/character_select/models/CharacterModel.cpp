/*
 * Turns a character's record into a dressed and moving model. CharacterLook first flattens either
 * kind of avatar record into plain values. Build then clears the old model, loads a skeleton,
 * fills the slots of mCharModelObjs, binds those parts to the skeleton, adds the effects and
 * starts the idle motion. The slots are shared state: loaders write them and later steps read them
 * to decide what else shows, so the order of the calls matters. Without a skeleton the build ends
 * early.
 */
#include "character_select/models/CharacterModel.h"

#include "actors/effects/WeaponEnhanceEffectPosition.h"
#include "actors/model/HatHair.h"
#include "actors/model/PlayerCharSkeleton.h"
#include "actors/model/SkinPart.h"
#include "assets/AssetLoad.h"
#include "core/E_ITEM_TYPE.h"
#include "data/ITEM_DATA.h"
#include "data/Items.h"
#include "data/S15_GAME_DEF.h"
#include "engine/base/Text.h"
#include "engine/scene/SceneObject.h"
#include "engine/space/Clip.h"
#include "engine/space/ClipPlayer.h"
#include "engine/space/SkinnedRenderer.h"
#include "records/G_AVATAR_INFO.h"
#include "records/G_OBJECT_FOR_AVATAR.h"
#include "rules/AVATAR_EXTENSIONS.h"
#include "rules/Costumes.h"
#include "rules/CurrentCharacter.h"
#include "rules/EnhancementGlow.h"
#include "rules/ItemKinds.h"
#include "rules/SinItems.h"
#include "ui/framework/Widgets.h"

using namespace engine;
using namespace UtilitySetting;

// The two view states count in opposite ways: a costume shows when mCostumeViewState is not 0, a
// cape when mCapeViewState is 0.
template <class Avatar> CharacterLook::CharacterLook(const Avatar& avatar, bool skipCastleCheck)
    : tribe(AVATAR_EXTENSIONS::GetTribe0(avatar)), lookFlag(AVATAR_EXTENSIONS::GetTribe1(avatar)),
      gender(avatar.mGender), head(avatar.mHead), face(avatar.mFace), weaponKind(avatar.mWeapon),
      isGM(AVATAR_EXTENSIONS::Check_isGM(avatar)),
      topRankCostume(AVATAR_EXTENSIONS::CheckShowBattleFieldTopRankCostume(avatar)),
      costumeOn(avatar.mCostumeViewState != 0), capeOn(avatar.mCapeViewState == 0),
      vagabond(AVATAR_EXTENSIONS::CheckVagabond(avatar)),
      hatOverEventCostume(AVATAR_EXTENSIONS::CheckShowHatDeco1(avatar)),
      costumeHidesHat(UtilitySetting::Check_MustRemoveHatCostume(avatar, skipCastleCheck)),
      hatItem(AVATAR_EXTENSIONS::GetDeco1HatModel(avatar)),
      weaponItem(AVATAR_EXTENSIONS::GetAdjWeapon_ItemIndex(avatar)), mEquipInfo(avatar.mEquipInfo) {}
// The constructor's body is visible in this source alone, so a look can be made elsewhere just
// from the avatar types instantiated here. A third type would compile against the header and then
// fail to link.
template CharacterLook::CharacterLook(const G_AVATAR_INFO& avatar, bool skipCastleCheck);
template CharacterLook::CharacterLook(const G_OBJECT_FOR_AVATAR& avatar, bool skipCastleCheck);

namespace {

int32_t ModelOf(int32_t item) {
    return ItemTable().GET_3D_DATA_NUMBERE_WITH_ITEM_DATA(item);
}

// Index 0 means an empty slot, which has no type, so the kind is not looked up for it.
bool IsOfType(int32_t item, E_ITEM_TYPE type) {
    return item != 0 && IsKind(item, type);
}

} // namespace

void CharacterModel::Build(const CharacterLook& look) {
    ClearCharModel();
    // The old model is gone by now, so a skeleton that fails to load leaves nothing on the stage
    // rather than the previous character.
    if (!LoadSkeleton(look))
        return;
    LoadParts(look);
    SetWeaponAttachPoints(look); // before binding takes them away
    AddLimb();
    ShowWristEffects(look);
    SetWeaponEffect(look);
    SetSuperPowerEffect(look);
    Complete();
    LoadCharAnims(look, IdleMotion);
    PlayCharAnim(IdleMotion);
}

void CharacterModel::ClearCharModel() {
    // Each slot is emptied as its object is handed to Destroy, so later code that tests a slot
    // finds null and not an object that is going away.
    for (Ref<SceneObject>& part : mCharModelObjs)
        Destroy(std::exchange(part, nullptr));
    if (mCharSkeleton)
        Destroy(Ref<SceneObject>(mCharSkeleton->Object()));
    mCharSkeleton = nullptr;
    mCharAnim = nullptr;
    Destroy(std::exchange(mSuperPowerEffectObj, nullptr));
    // Sweeps up whatever else hangs below the root, including children that this class did not
    // make, so nothing that should outlive a rebuild may be parented there.
    if (const Ref<SceneObject> root = Root())
        for (const Ref<SceneObject>& rest : root->Children())
            Destroy(rest);
    // The cached wrist effects last for one build, because they hang on the wrist anchors that are
    // destroyed next.
    for (const auto& [key, effect] : std::exchange(mDicWristEffectObj, {}))
        Destroy(effect);
    Destroy(std::exchange(mWristR, nullptr));
    Destroy(std::exchange(mWristL, nullptr));
    Destroy(std::exchange(mBattleFieldTopRankHair, nullptr));
    for (const Ref<SceneObject>& effect : std::exchange(mCostumeEffectObjects, {}))
        Destroy(effect);
}

// Loading

Ref<SceneObject> CharacterModel::LoadCharSkinObj(const CharacterLook& look, int32_t part, int32_t index) {
    // A null result means that the part could not be made. It is passed on as it is, so the
    // caller's slot stays empty and later steps skip it.
    const Ref<SceneObject> made =
        AssetLoad::CreateCharacterSkinLoad(look.tribe, look.gender, look.lookFlag, part, index);
    if (made)
        Place(*made);
    return made;
}

Ref<SceneObject> CharacterModel::LoadGMCharSkinObj(int32_t part) {
    const Ref<SceneObject> made = AssetLoad::CreateYoungJaCharacterSkinLoad(part);
    if (made)
        Place(*made);
    return made;
}

bool CharacterModel::LoadSkeleton(const CharacterLook& look) {
    const Ref<SceneObject> skeleton =
        look.isGM ? LoadGMCharSkinObj(SkinPart::Skeleton) : LoadCharSkinObj(look, SkinPart::Skeleton, 0);
    if (!skeleton)
        return false;
    // The object may come without one of these components, which is why later steps test
    // mCharSkeleton and mCharAnim again.
    mCharSkeleton = skeleton->Get<PlayerCharSkeleton>();
    mCharAnim = skeleton->Get<ClipPlayer>();
    return true;
}

void CharacterModel::LoadParts(const CharacterLook& look) {
    // The first outfit that applies wins: GM, top rank, uniform, costume, clothes. LoadUniform
    // tests and loads in one call, so it may run only once the two before it are ruled out. The
    // type of the item in slot 14 is checked because ShowWristEffects reads the same slot for the
    // right bracelet, and a bracelet alone must not count as a costume.
    if (look.isGM)
        mCharModelObjs[Hair] = LoadGMCharSkinObj(1);
    else if (look.topRankCostume)
        LoadBattleFieldTopRankCostume(look);
    else if (LoadUniform(look))
        return;
    else if (look.costumeOn &&
             (look.Item(S15_GAME_DEF::EQUIP_SLOT_09_COSTUME) != 0 ||
              IsOfType(look.Item(S15_GAME_DEF::EQUIP_SLOT_14_EVENT_COSTUME), E_ITEM_TYPE::E_47_EVENT_COSTUME)))
        LoadCostume(look);
    else
        LoadClothes(look);
}

void CharacterModel::LoadBattleFieldTopRankCostume(const CharacterLook& look) {
    // This hair is loaded as a hat part but kept outside mCharModelObjs, so AddLimb does not bind
    // it; it hangs on the head bone instead. If it cannot be hung there it is destroyed, or it
    // would stay where Place put it.
    mBattleFieldTopRankHair = LoadCharSkinObj(look, SkinPart::Hat, SkinPart::TopRankHair);
    if (mBattleFieldTopRankHair && !(mCharSkeleton && mCharSkeleton->Hang(*mBattleFieldTopRankHair, "Bip01 Head")))
        Destroy(std::exchange(mBattleFieldTopRankHair, nullptr));
    LoadWeapon(look);
    mCharModelObjs[Costume] = LoadCharSkinObj(look, SkinPart::Costume, SkinPart::TopRankCostume);
    // The effects are remembered here so that ClearCharModel can destroy them.
    if (mCharSkeleton && mCharModelObjs[Costume])
        mCostumeEffectObjects = mCharSkeleton->HangEffects(mCharModelObjs[Costume], false);
}

void CharacterModel::LoadCostume(const CharacterLook& look) {
    mCharModelObjs[Face] = LoadCharSkinObj(look, SkinPart::Face, look.face);
    LoadWeapon(look);
    const int32_t costume = look.Item(S15_GAME_DEF::EQUIP_SLOT_09_COSTUME);
    const int32_t eventCostume = look.Item(S15_GAME_DEF::EQUIP_SLOT_14_EVENT_COSTUME);
    // An event costume goes before an ordinary one. With both worn, the model comes from slot 14,
    // LoadHead is given costume 0 and the second decoration is left off.
    const bool event = IsOfType(eventCostume, E_ITEM_TYPE::E_47_EVENT_COSTUME);
    mCharModelObjs[Costume] = LoadCharSkinObj(look, SkinPart::Costume, ModelOf(event ? eventCostume : costume));
    LoadHead(look, event ? Covering::EventCostume : Covering::Costume, event ? 0 : costume);
    if (!event)
        LoadDecoration2(look);
}

void CharacterModel::LoadClothes(const CharacterLook& look) {
    LoadHead(look, Covering::Costume, 0);
    mCharModelObjs[Face] = LoadCharSkinObj(look, SkinPart::Face, look.face);
    mCharModelObjs[Body] = LoadCharSkinObj(look, SkinPart::Body, ModelOf(look.Item(S15_GAME_DEF::EQUIP_SLOT_02_CLOTH)));
    mCharModelObjs[Legs] = LoadCharSkinObj(look, SkinPart::Legs, ModelOf(look.Item(S15_GAME_DEF::EQUIP_SLOT_06_SHOES)));
    LoadWeapon(look);
    LoadDecoration2(look);

    const int32_t cape = look.Item(S15_GAME_DEF::EQUIP_SLOT_01_CLOAK);
    // Needs LoadDecoration2 to have run: a cape shows beside a second decoration only if the
    // cape's step is OpenCapeStep.
    if (look.capeOn && ModelOf(cape) != 0 &&
        (!mCharModelObjs[Decoration2] || ItemTable().GET_STEP_WITH_ITEM_DATA(cape) == SkinPart::OpenCapeStep))
        mCharModelObjs[Cape] = LoadCharSkinObj(look, SkinPart::Cape, ModelOf(cape));
}

void CharacterModel::LoadHead(const CharacterLook& look, Covering covering, int32_t costume) {
    // The costume rules first say which of hat, hair and mask may show at all; the lines below
    // narrow that down by what is worn.
    const HeadWear shown = HeadWearBelow(covering, costume, look.vagabond, look.hatOverEventCostume);
    const bool hat = look.Item(S15_GAME_DEF::EQUIP_SLOT_10_DECO_1) != 0;
    const bool mask = shown.mask && look.Item(S15_GAME_DEF::EQUIP_SLOT_13_MASK) != 0;
    // Below an event costume the rules' answer is enough. Otherwise vagabonds go by
    // costumeHidesHat, and everyone else needs an item in slot 10. So a character who is no
    // vagabond and has slot 10 empty gets no hat below a costume, and its hair is considered next.
    const bool wearsHat =
        shown.hat && (covering == Covering::EventCostume || (look.vagabond ? !look.costumeHidesHat : hat));
    const bool bare = !shown.hat && !shown.mask && covering == Covering::Costume; // its hood is all that shows here
    // Hat and hair exclude each other here, since LoadDECO_1 deals with the hair below a hat
    // itself.
    if (wearsHat)
        LoadDECO_1(look);
    else if (shown.hair && !look.vagabond && !mask && !bare)
        LoadHair(look);
    if (!mask)
        return;
    LoadMask(look);
    // Has to follow LoadMask, because CheckCap works on the object in the Mask slot.
    if (hat || look.vagabond)
        CheckCap();
}

void CharacterModel::LoadHair(const CharacterLook& look) {
    mCharModelObjs[Hair] = LoadCharSkinObj(look, SkinPart::Hair, look.head);
}

void CharacterModel::LoadDECO_1(const CharacterLook& look) {
    const int32_t model = ModelOf(look.hatItem);
    mCharModelObjs[Hat] = LoadCharSkinObj(look, SkinPart::Hat, model);
    // Below a hat the hair is chosen by the head number, but a siege costume in its slot
    // suppresses it. That slot must therefore be filled before the head is loaded.
    if (mCharModelObjs[Hat])
        ShowHairBelow(*mCharModelObjs[Hat], mCharModelObjs[SiegeCostume] ? NoHair : look.head);
    if (model == SkinPart::GlowingHat)
        ConditinoalAttachDeco1Fx(mCharModelObjs[Hat]);
}

void CharacterModel::LoadMask(const CharacterLook& look) {
    const int32_t model = ModelOf(look.Item(S15_GAME_DEF::EQUIP_SLOT_13_MASK));
    // A mask is loaded as a hat part but has a slot of its own, so it can be worn together with a
    // hat.
    mCharModelObjs[Mask] = LoadCharSkinObj(look, SkinPart::Hat, model);
    if (UtilitySetting::HaveEffectMask(model))
        ConditinoalAttachDeco1Fx(mCharModelObjs[Mask]);
}

/// Under a hat, a mask shows without its own hair.
void CharacterModel::CheckCap() {
    // Goes through the direct children only and compares with regard to case: a child called
    // "Hair01" is switched off, one called "hair01" stays on.
    if (const Ref<SceneObject>& mask = mCharModelObjs[Mask])
        for (const Ref<SceneObject>& child : mask->Children())
            child->SetActive(child->Name().find("Hair") == std::string::npos);
}

void CharacterModel::ConditinoalAttachDeco1Fx(const Ref<SceneObject>& part) {
    if (part && mCharSkeleton)
        mCharSkeleton->HangEffect(*part);
}

void CharacterModel::LoadWeapon(const CharacterLook& look) {
    constexpr int32_t kinds = 3;
    // Kinds 1 to 3 map to consecutive part numbers, so kind 3 loads SkinPart::Weapon + 2. Another
    // kind, such as 0, leaves the slot empty, and the weapon effects are then skipped.
    if (look.weaponKind >= 1 && look.weaponKind <= kinds)
        mCharModelObjs[Weapon] =
            LoadCharSkinObj(look, SkinPart::Weapon + look.weaponKind - 1, ModelOf(look.weaponItem));
}

void CharacterModel::LoadDecoration2(const CharacterLook& look) {
    // Item 0 leaves the slot empty, which in LoadClothes allows a cape of any step.
    if (const int32_t item = look.Item(S15_GAME_DEF::EQUIP_SLOT_11_DECO_2))
        mCharModelObjs[Decoration2] = LoadCharSkinObj(look, SkinPart::Decoration2, ModelOf(item));
}

// Binding

void CharacterModel::AddLimb() {
    if (!mCharSkeleton)
        return;
    for (const Ref<SceneObject>& part : mCharModelObjs) {
        if (!part)
            continue;
        // Binds only what is in the slots; the top rank hair already hangs on its bone.
        mCharSkeleton->AddLimb(*part, keepsOwnBones);
        for (const Ref<SkinnedRenderer>& skin : part->All<SkinnedRenderer>())
            skin->castsShadow = false;
    }
}

// Effects

void CharacterModel::ShowWristEffects(const CharacterLook& look) {
    // All cached effects go off first, so that only those of the bracelets worn now come back on.
    for (const auto& [key, effect] : mDicWristEffectObj)
        UtilitySetting::SET_ACTIVE_GAMEOBJECT(false, effect);
    SetWristData(mWristR, "R Wrist", "Bip01 R ForeArm", look, look.Item(S15_GAME_DEF::EQUIP_SLOT_14_EVENT_COSTUME));
    SetWristData(mWristL, "L Wrist", "Bip01 L ForeArm", look, look.Item(S15_GAME_DEF::EQUIP_SLOT_15_BRACELET));
}

void CharacterModel::SetWristData(Ref<SceneObject>& anchor, const char* name, const char* bone,
                                  const CharacterLook& look, int32_t item) {
    if (item <= 0 || !mCharSkeleton)
        return;
    const Ref<SceneObject> arm = mCharSkeleton->FindBone(bone);
    if (!arm)
        return;
    // The anchor is a reference to mWristR or mWristL, so it is made once, slightly offset from
    // the forearm bone, and used again until the model is cleared.
    if (!anchor) {
        anchor = engine::Create(name, arm);
        anchor->SetPosition({-0.026f, 0, 0});
    }
    // The effect is reserved for items whose step counts as fully enhanced. For others the anchor
    // exists but stays empty.
    if (UtilitySetting::IsWristItemMaxEnhanceCount(ItemTable().GET_STEP_WITH_ITEM_DATA(item)))
        UtilitySetting::SET_ACTIVE_GAMEOBJECT(true, GetWristEffectObject(anchor, look, item));
}

Ref<SceneObject> CharacterModel::GetWristEffectObject(const Ref<SceneObject>& anchor, const CharacterLook& look,
                                                      int32_t item) {
    const bool isR = IsOfType(item, E_ITEM_TYPE::E_49_RIGHT_BRACELET);
    // The key is the item number, with a suffix for tribe 1 wearing a right bracelet while the
    // current avatar has weapon kind 3. Item 1234 is then cached as "1234_T" and otherwise as
    // "1234", so the two variants do not replace each other.
    std::string key = std::to_string(item);
    if (look.tribe == 1 && isR && UtilitySetting::GET_CURRENT_AVATAR().mWeapon == 3)
        key += "_T";
    if (const auto known = mDicWristEffectObj.find(key); known != mDicWristEffectObj.end())
        return known->second;
    const Ref<SceneObject> effect = UtilitySetting::LoadWristEffect(isR, look.tribe, look.lookFlag, look.gender, item);
    // Only a successful load enters the cache; after a failure the next call tries again.
    if (effect) {
        effect->Attach(anchor);
        effect->SetScale(0.1f);
        mDicWristEffectObj[key] = effect;
    }
    return effect;
}

void CharacterModel::SetWeaponAttachPoints(const CharacterLook& look) {
    const Ref<SceneObject>& weapon = mCharModelObjs[Weapon];
    if (!mCharSkeleton || !weapon)
        return;
    const Ref<WeaponEnhanceEffectPosition> own = mCharSkeleton->Object().Get<WeaponEnhanceEffectPosition>();
    const Ref<WeaponEnhanceEffectPosition> origin = weapon->Get<WeaponEnhanceEffectPosition>();
    // Hands the weapon's attach points to the skeleton's own component, which SetWeaponEffect uses
    // after the parts are bound.
    if (own && origin)
        own->SetWeaponTransform(*origin, look.tribe, look.weaponKind);
}

void CharacterModel::SetWeaponEffect(const CharacterLook& look) {
    if (!mCharSkeleton || !mCharModelObjs[Weapon])
        return;
    // The glow belongs to the weapon that shows, but its strength comes from the improvement of
    // the item in slot 5.
    if (const Ref<WeaponEnhanceEffectPosition> places = mCharSkeleton->Object().Get<WeaponEnhanceEffectPosition>())
        places->WeaponEffect(look.tribe, look.weaponKind, look.weaponItem,
                             look.mEquipInfo[S15_GAME_DEF::EQUIP_SLOT_05_WEAPON].mImprove,
                             UtilitySetting::IsActiveSuperPower(look.mEquipInfo), look.lookFlag);
}

void CharacterModel::SetSuperPowerEffect(const CharacterLook& look) {
    // Index 0 means that no super power is active.
    if (UtilitySetting::Get_ActiveSuperPowerIndex(look.mEquipInfo) == 0)
        return;
    mSuperPowerEffectObj = UtilitySetting::LoadSuperPowerBodyEffect(look.mEquipInfo, look.tribe, false);
    if (mSuperPowerEffectObj)
        PlaceBodyEffect(*mSuperPowerEffectObj);
}

// Motion

void CharacterModel::LoadCharAnims(const CharacterLook& look, int32_t motion) {
    // D3 pads to three digits, so motion 2 is called "A_002". PlayCharAnim must build the same
    // name to find the clip.
    const std::string name = Format("A_{0:D3}", motion);
    if (!mCharAnim || mCharAnim->Has(name))
        return;
    // If the clip cannot be loaded nothing is added, and the name stays unknown to the player.
    if (const Ref<Clip> clip = AssetLoad::CharacterAnimationLoad(look.tribe, look.gender, motion, 0, 0))
        mCharAnim->Add(clip, name);
}

void CharacterModel::PlayCharAnim(int32_t motion) {
    if (mCharAnim)
        mCharAnim->Play(Format("A_{0:D3}", motion));
}
