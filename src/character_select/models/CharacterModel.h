#pragma once

#include "engine/Engine.h"
#include "records/ITEM_FACTOR.h"
#include "rules/Costumes.h"

#include <map>
#include <string>
#include <vector>

class PlayerCharSkeleton;

/// What a character's record says of how it looks.
struct CharacterLook {
    /// Of one of the account's characters (G_AVATAR_INFO) or of a player in the zone (G_OBJECT_FOR_AVATAR).
    template <class Avatar> CharacterLook(const Avatar& avatar, bool skipCastleCheck);

    int32_t Item(int32_t slot) const { return mEquipInfo[slot].mIndex; }

    int32_t tribe, lookFlag; // lookFlag 1: looks like a vagabond
    int32_t gender, head, face, weaponKind;
    bool isGM, topRankCostume, costumeOn, capeOn;
    bool vagabond, hatOverEventCostume, costumeHidesHat;
    int32_t hatItem, weaponItem; // those that show
    Array<ITEM_FACTOR> mEquipInfo;
};

/// A character put together from a skeleton and the parts that its look asks for, breathing. Each build starts
/// over; parts that the content lacks are left out. Derived classes say where it stands.
class CharacterModel : public Component {
public:
    Ref<PlayerCharSkeleton> mCharSkeleton; // missing while there is no model

    void ClearCharModel();

protected:
    enum Slot { Hair, Face, Body, Legs, Weapon, Cape, Hat, Costume, Decoration2, SiegeCostume, Mask, Slots };
    static constexpr int32_t IdleMotion = 2;

    void Build(const CharacterLook& look);
    void PlayCharAnim(int32_t motion);

    /// The parent of all parts.
    virtual Ref<SceneObject> Root() = 0;
    /// Puts a new part, or the skeleton, below the root.
    virtual void Place(SceneObject& part) = 0;
    /// Dresses it in what goes before all costumes of its own. False when there is nothing such.
    virtual bool LoadUniform(const CharacterLook&) { return false; }
    virtual void PlaceBodyEffect(SceneObject& effect) { Place(effect); }
    /// All parts are there, but none moves yet.
    virtual void Complete() {}

    Ref<SceneObject> LoadCharSkinObj(const CharacterLook& look, int32_t part, int32_t index);
    void LoadWeapon(const CharacterLook& look);
    void LoadHead(const CharacterLook& look, UtilitySetting::Covering covering, int32_t costume);
    void LoadDecoration2(const CharacterLook& look);

    bool keepsOwnBones = true; // of parts, where the skeleton has none of that name
    Array<Ref<SceneObject>> mCharModelObjs{Slots};
    Ref<ClipPlayer> mCharAnim;

private:
    Ref<SceneObject> LoadGMCharSkinObj(int32_t part);
    bool LoadSkeleton(const CharacterLook& look);
    void LoadParts(const CharacterLook& look);
    void LoadBattleFieldTopRankCostume(const CharacterLook& look);
    void LoadCostume(const CharacterLook& look);
    void LoadClothes(const CharacterLook& look);
    void LoadHair(const CharacterLook& look);
    void LoadDECO_1(const CharacterLook& look);
    void LoadMask(const CharacterLook& look);
    void CheckCap();
    void ConditinoalAttachDeco1Fx(const Ref<SceneObject>& part);

    void AddLimb();

    void ShowWristEffects(const CharacterLook& look);
    void SetWristData(Ref<SceneObject>& anchor, const char* name, const char* bone, const CharacterLook& look,
                      int32_t item);
    Ref<SceneObject> GetWristEffectObject(const Ref<SceneObject>& anchor, const CharacterLook& look, int32_t item);
    void SetWeaponAttachPoints(const CharacterLook& look);
    void SetWeaponEffect(const CharacterLook& look);
    void SetSuperPowerEffect(const CharacterLook& look);
    void LoadCharAnims(const CharacterLook& look, int32_t motion);

    Ref<SceneObject> mBattleFieldTopRankHair, mSuperPowerEffectObj, mWristR, mWristL;
    std::vector<Ref<SceneObject>> mCostumeEffectObjects;
    std::map<std::string, Ref<SceneObject>> mDicWristEffectObj;
};
