/*
 * Loads, swaps and removes the skins a player wears, following his record. The usual path asks
 * Reuse whether the present part can stay, and otherwise frees it, loads a model and puts it on.
 * Costumes form a chain from the top rank costume over the castle, event and ordinary ones down to
 * the clothes: each loader that has nothing to show hands on to the next. The costume members are
 * shared state, read by IsDressed, ShownOnHead and SetHair, so a costume must be in place before
 * clothes and headgear are decided.
 */
#include "actors/effects/WeaponEnhanceEffectPosition.h"
#include "actors/model/HatHair.h"
#include "actors/model/PlayerCharSkeleton.h"
#include "actors/model/SkinPart.h"
#include "actors/player/PlayerActor/BattleFieldWeapon.h"
#include "actors/player/PlayerActor/Part.h"
#include "assets/AssetLoad.h"
#include "core/Shared.h"
#include "data/Items.h"
#include "engine/scene/SceneObject.h"
#include "rules/AVATAR_EXTENSIONS.h"
#include "rules/BattleFields.h"
#include "rules/Costumes.h"
#include "rules/ITEM_EXTENSIONS.h"
#include "rules/ItemKinds.h"

using namespace engine;

// What a player wears. Each part decides by the record whether it shows; costumes for the whole body take the place
// of the clothes. Game masters have a face only, which is all of them.

namespace {

int32_t ModelOf(int32_t item) {
    return ItemTable().GET_3D_DATA_NUMBERE_WITH_ITEM_DATA(item);
}

} // namespace

int32_t PlayerActor::Worn(int32_t slot) const {
    return AvatarInfo.mEquipInfo[slot].mIndex;
}

Ref<SceneObject> PlayerActor::LoadSkin(int32_t kind, int32_t number) const {
    // Relies on the order of the kinds: up to Legs, number 0 is still a model to load; beyond Legs
    // it means that nothing is worn.
    const bool noModel = number == 0 && kind > SkinPart::Legs; // nobody goes without clothes
    if (noModel || !mSKELETON)
        return nullptr;
    const int32_t tribe = AvatarInfo.mTribe[0], gender = AvatarInfo.mGender;
    // This kind is looked up without mTribe[1], which the other kinds need as well.
    if (kind == SkinPart::Decoration2)
        return AssetLoad::CreateCharacterSkinLoad(tribe, gender, kind, number);
    return AssetLoad::CreateCharacterSkinLoad(tribe, gender, AvatarInfo.mTribe[1], kind, number);
}

// The item is what Reuse compares, the number is the model to load. They differ for equipment,
// while face and hair pass the same value twice. PutOn is called even if no model came back.
void PlayerActor::Wear(const Part& part, int32_t item, int32_t kind, int32_t number) {
    if (Reuse(part, item))
        return;
    Free(part);
    PutOn(part, item, LoadSkin(kind, number));
}

void PlayerActor::WearOnHead(const Part& part, int32_t item, bool (*glows)(int32_t model)) {
    if (!Reuse(part, item)) {
        Free(part);
        const int32_t model = ModelOf(item);
        const Ref<SceneObject> made = LoadSkin(SkinPart::Hat, model);
        // A model that was made proves that there is a skeleton, since LoadSkin gives null without
        // one.
        if (made && glows(model))
            this->*part.effect = mSKELETON->HangEffect(*made);
        PutOn(part, item, made);
    }
    // Needed even when the part was kept, because the other headgear or the castle costume may
    // have changed since.
    SetHair();
}

// The body

void PlayerActor::LoadFaceSkin() {
    constexpr int32_t ofGameMaster = 999;
    if (!IsYoungJa())
        return Wear(Part::Face, AvatarInfo.mFace, SkinPart::Face, AvatarInfo.mFace);
    // Game masters share one face, so a fixed number takes the place of the face in the record and
    // lets later calls keep what is there.
    if (Reuse(Part::Face, ofGameMaster))
        return;
    FreeFaceSkin();
    // LoadSkin is bypassed here, and with it its test for a skeleton, so the test is made again.
    if (mSKELETON)
        PutOn(Part::Face, ofGameMaster, AssetLoad::CreateYoungJaCharacterSkinLoad(1));
}

UtilitySetting::HeadWear PlayerActor::ShownOnHead() const {
    using UtilitySetting::Covering;
    if (mBattleFieldTopRankCostume)
        return {};
    // The castle costume outranks the event costume, which outranks the ordinary one. Hiding
    // costumes rules out the event costume, but not the castle costume.
    const bool vagabond = AVATAR_EXTENSIONS::CheckVagabond(AvatarInfo), costumes = IsCostumeVisible();
    const Covering covering = AVATAR_EXTENSIONS::CheckViewCastleCostume(AvatarInfo) ? Covering::CastleCostume
                              : costumes && AVATAR_EXTENSIONS::CheckShowEventCostume(AvatarInfo)
                                  ? Covering::EventCostume
                                  : Covering::Costume;
    UtilitySetting::HeadWear shown = HeadWearBelow(covering, costumes ? Worn(S15_GAME_DEF::EQUIP_SLOT_09_COSTUME) : 0,
                                                   vagabond, AVATAR_EXTENSIONS::CheckShowHatDeco1(AvatarInfo));
    // Battle fields take away hair and mask whatever is worn; the hat is left as HeadWearBelow
    // decided.
    if (UtilitySetting::IsBattleFieldZone())
        shown.hair = shown.mask = false;
    return shown;
}

void PlayerActor::LoadHeadSkin() {
    if (IsYoungJa())
        return;
    if (!ShownOnHead().hair)
        return FreeHeadSkin();
    Wear(Part::Head, AvatarInfo.mHead, SkinPart::Hair, AvatarInfo.mHead);
    // Freshly loaded hair has to be hidden again if a hat or mask is already on.
    SetHair();
}

void PlayerActor::LoadBodySkin() {
    if (IsYoungJa())
        return;
    // A costume covers the whole body, so the clothes are freed and not merely hidden. They have
    // to be loaded anew once the last costume is gone.
    if (IsDressed())
        return FreeBodySkin();
    const int32_t item = Worn(S15_GAME_DEF::EQUIP_SLOT_02_CLOTH);
    Wear(Part::Body, item, SkinPart::Body, ModelOf(item));
}

void PlayerActor::LoadFootSkin() {
    if (IsYoungJa())
        return;
    if (IsDressed())
        return FreeFootSkin();
    const int32_t item = Worn(S15_GAME_DEF::EQUIP_SLOT_06_SHOES);
    Wear(Part::Foot, item, SkinPart::Legs, ModelOf(item));
}

void PlayerActor::LoadCapeSkin() {
    if (IsYoungJa())
        return;
    if (IsDressed() || AvatarInfo.mCapeViewState != 0)
        return FreeCapeSkin();
    const int32_t item = Worn(S15_GAME_DEF::EQUIP_SLOT_01_CLOAK);
    Wear(Part::Cape, item, SkinPart::Cape, ModelOf(item));
    // The second decoration takes the cape's place. LoadDeco2 does the same from its side, so the
    // result does not depend on which of them is loaded first.
    if (mDECO_2)
        SetCapeActive(false);
}

void PlayerActor::SetCapeActive(bool val) {
    const int32_t cape = Worn(S15_GAME_DEF::EQUIP_SLOT_01_CLOAK);
    // Capes of this step cannot be hidden, so they stay beside a second decoration. Showing a cape
    // is never refused.
    if (!val && ItemTable().GET_STEP_WITH_ITEM_DATA(cape) == SkinPart::OpenCapeStep)
        return;
    if (mCAPE)
        mCAPE->SetActive(val);
}

void PlayerActor::LoadWeapon() {
    if (IsYoungJa())
        return;
    // Comes first because it is handed the same record from which the item and the weapon type are
    // read below.
    if (UtilitySetting::IsBattleFieldZone())
        TakeBattleFieldWeapon(AvatarInfo);
    const int32_t item = AVATAR_EXTENSIONS::GetAdjWeapon_ItemIndex(AvatarInfo);
    if (Reuse(Part::Weapon, item)) {
        SetWeaponEffect(); // it may be better by now
        return ShowWeapon();
    }
    FreeWeapon();
    const int32_t type = AvatarInfo.mWeapon;
    // Types 1 and 2 map to the first and second weapon kind, and any other type to the third: type
    // 1 adds 0, type 2 adds 1, type 3 adds 2.
    const Ref<SceneObject> weapon = LoadSkin(SkinPart::Weapon + (type == 1 || type == 2 ? type - 1 : 2), ModelOf(item));
    // The old weapon is already freed by now, so without a model the player stands empty-handed
    // and no effect is set.
    if (!weapon)
        return;
    if (const Ref<WeaponEnhanceEffectPosition> places = weapon->Get<WeaponEnhanceEffectPosition>();
        places && mWeaponEffectPos)
        mWeaponEffectPos->SetWeaponTransform(*places, AvatarInfo.mTribe[0], type); // they end when it is put on
    PutOn(Part::Weapon, item, weapon);
    SetWeaponEffect();
    ShowWeapon();
}

/// Some costumes come with a weapon.
void PlayerActor::ReloadWeapon() {
    // Either item is enough: if PREV_CHANGE_EQUIP_ITEM is such a costume, the weapon is loaded
    // again even though the one worn now brings none.
    if (ITEM_EXTENSIONS::IsWeaponModelChangeCostume(UtilitySetting::PREV_CHANGE_EQUIP_ITEM) ||
        ITEM_EXTENSIONS::IsWeaponModelChangeCostume(AvatarInfo.mEquipInfo[S15_GAME_DEF::EQUIP_SLOT_09_COSTUME]))
        LoadWeapon();
}

// On the head

void PlayerActor::LoadHeadgear() {
    LoadHeadSkin();
    LoadDeco1();
    LoadMask();
}

void PlayerActor::LoadDeco1() {
    if (IsYoungJa())
        return;
    if (!ShownOnHead().hat)
        return FreeDeco1();
    // The lambda captures nothing, which is what lets it pass as the plain function pointer that
    // WearOnHead expects.
    WearOnHead(Part::Deco1, AVATAR_EXTENSIONS::GetDeco1HatModel(AvatarInfo),
               [](int32_t model) { return model == SkinPart::GlowingHat; });
}

void PlayerActor::LoadMask() {
    if (IsYoungJa())
        return;
    if (!ShownOnHead().mask)
        return FreeMask();
    WearOnHead(Part::Mask, Worn(S15_GAME_DEF::EQUIP_SLOT_13_MASK), UtilitySetting::HaveEffectMask);
}

/// Hats and masks bring their own hair. Of both, the hat's shows.
void PlayerActor::SetHair() {
    // The player's own hair shows only if he wears neither hat nor mask.
    SetHeadActive(!mDECO_1 && !mMask);
    if (mDECO_1)
        ShowHairBelow(*mDECO_1, mCASTLE_COSTUME ? NoHair : AvatarInfo.mHead);
    if (!mMask)
        return;
    const std::vector<Ref<SceneObject>> pieces = mMask->Children();
    // The first child with "Hair" in its name counts as the mask's hair. A mask without such a
    // child is left as it is.
    const auto hair =
        std::ranges::find_if(pieces, [](const auto& piece) { return piece->Name().find("Hair") != std::string::npos; });
    if (hair != pieces.end())
        (*hair)->SetActive(!mDECO_1);
}

void PlayerActor::SetHeadActive(bool val) {
    if (mHEAD)
        mHEAD->SetActive(val);
}

void PlayerActor::LoadDeco2() {
    if (IsYoungJa())
        return;
    if (mBattleFieldTopRankCostume)
        return FreeDeco2();
    const int32_t item = Worn(S15_GAME_DEF::EQUIP_SLOT_11_DECO_2);
    Wear(Part::Deco2, item, SkinPart::Decoration2, ModelOf(item));
    // Runs after Wear so that it sees the new state: without a decoration the cape comes back.
    SetCapeActive(!mDECO_2);
}

// Costumes, from the one that gives way to the one that covers all others

bool PlayerActor::IsDressed() const {
    return mCOSTUME || mCASTLE_COSTUME || mEventCostume || mBattleFieldTopRankCostume;
}

// The model is loaded before anything is freed. If there is none, the player keeps what he wears,
// and false tells the caller to try the next costume down the chain.
bool PlayerActor::Dress(const Part& costume, int32_t item, int32_t number) {
    const Ref<SceneObject> made = LoadSkin(SkinPart::Costume, number);
    if (!made)
        return false;
    for (const Part* other : {&Part::Body, &Part::Foot, &Part::Cape, &Part::Costume, &Part::EventCostume})
        Free(*other);
    PutOn(costume, item, made);
    // Must follow PutOn, since the hair shown under a hat depends on whether mCASTLE_COSTUME is
    // set.
    LoadHeadgear();
    return true;
}

void PlayerActor::LoadClothes() {
    LoadFootSkin();
    LoadBodySkin();
    LoadCapeSkin();
    LoadHeadgear();
}

void PlayerActor::LoadCostume() {
    if (IsYoungJa())
        return;
    const bool battleField = UtilitySetting::IsBattleFieldZone();
    // Below a higher costume this one is removed and only the hat is looked at again. Battle
    // fields skip this step and go on to the ordinary costume.
    if (!battleField && (mBattleFieldTopRankCostume || mCASTLE_COSTUME || mEventCostume)) {
        FreeCostume();
        return LoadDeco1();
    }
    const int32_t item = Worn(S15_GAME_DEF::EQUIP_SLOT_09_COSTUME);
    if (Reuse(Part::Costume, item))
        return LoadHeadgear();
    FreeCostume();
    ReloadWeapon();
    // On battle fields the costume is tried even if costumes are set not to show. The clothes are
    // the end of the chain when nothing could be put on.
    if (!(battleField || IsCostumeVisible()) || !Dress(Part::Costume, item, ModelOf(item)))
        LoadClothes();
}

void PlayerActor::LoadEventCostume() {
    if (IsYoungJa())
        return;
    // Only the two costumes above this one are tested; an ordinary costume does not stop it, as
    // Dress frees that one.
    if (mBattleFieldTopRankCostume || mCASTLE_COSTUME) {
        FreeEventCostume();
        return LoadDeco1();
    }
    ReloadWeapon();
    const int32_t item = Worn(S15_GAME_DEF::EQUIP_SLOT_14_EVENT_COSTUME);
    if (Reuse(Part::EventCostume, item))
        return LoadHeadgear();
    FreeEventCostume();
    const bool shown = IsCostumeVisible() && AVATAR_EXTENSIONS::CheckShowEventCostume(AvatarInfo); // not a bracelet
    if (!shown || !Dress(Part::EventCostume, item, ModelOf(item)))
        LoadCostume();
}

void PlayerActor::LoadCastleCostume() {
    if (IsYoungJa())
        return;
    if (mBattleFieldTopRankCostume)
        return FreeCastleCostume();
    const int32_t state = AvatarInfo.mCastleCostumeState;
    // What is compared is the state in the record, not an item: this costume lies in no equipment
    // slot, and its model follows from the guild role.
    if (Reuse(Part::CastleCostume, state))
        return;
    FreeCastleCostume();
    ReloadWeapon();
    if (!AVATAR_EXTENSIONS::CheckViewCastleCostume(AvatarInfo) ||
        !Dress(Part::CastleCostume, state, SkinPart::CastleCostume(AvatarInfo.mGuildMemberRole)))
        LoadEventCostume();
}

void PlayerActor::LoadBattleFieldTopRankCostume() {
    if (IsYoungJa())
        return;
    ReloadWeapon();
    // Unlike the other costumes, this one is freed and built anew on every call, without asking
    // Reuse.
    FreeBattleFieldTopRankCostume();
    const Ref<SceneObject> costume =
        ShowsTopRankCostume() ? LoadSkin(SkinPart::Costume, SkinPart::TopRankCostume) : nullptr;
    // Face and second decoration lie outside the costume chain, yet both are freed when this
    // costume is put on, so they have to be brought back here as well.
    if (!costume) {
        LoadCastleCostume();
        LoadFaceSkin();
        LoadDeco2();
        return;
    }
    // Freed only once the costume has loaded, so a failed load never strips the player. The weapon
    // is not in the list and stays in his hand.
    for (const Part* other : {&Part::CastleCostume, &Part::EventCostume, &Part::Face, &Part::Body, &Part::Foot,
                              &Part::Cape, &Part::Head, &Part::Deco1, &Part::Deco2, &Part::Mask, &Part::Costume})
        Free(*other);
    mBattleFieldTopRankCostume = costume;
    mCostumeEffectObjects = mSKELETON->HangEffects(costume);
    mSKELETON->AddLimb(*costume);
    costume->Attach(mPartsBase);
    InitShadowMode(costume);

    mBattleFieldTopRankHair = LoadSkin(SkinPart::Hat, SkinPart::TopRankHair);
    // Hang fails if the hair finds no such bone. The member is then emptied before the object is
    // destroyed, so that it never points to a destroyed one.
    if (mBattleFieldTopRankHair && !mSKELETON->Hang(*mBattleFieldTopRankHair, "Bip01 Head"))
        Destroy(std::exchange(mBattleFieldTopRankHair, nullptr));
    InitShadowMode(mBattleFieldTopRankHair);
}
