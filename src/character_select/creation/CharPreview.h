#pragma once

#include "engine/Engine.h"

/// The last look before a character is made: it stands there in fine clothes and shows what it can do with its
/// weapon.
class CharPreview : public Component {
public:
    void Intialize();
    /// Vagabonds look like the tribe that they come from, but for their clothes. Indexes count from 0.
    void SetVagabondChacterData(int32_t tribeIndex, int32_t genderIndex, int32_t vagabondTribeIndex, int32_t hairIndex,
                                int32_t faceIndex, int32_t weaponIndex);
    void SetChacterData(int32_t tribeIndex, int32_t genderIndex, int32_t hairIndex, int32_t faceIndex,
                        int32_t weaponIndex);
    void ClearCharacterModel();
    void SetActive(bool isActive);

    void OnClick_MOTION_NUM_1() { ShowMotion(1); }
    void OnClick_MOTION_NUM_2() { ShowMotion(2); }
    void OnClick_MOTION_NUM_3() { ShowMotion(3); }

    static void Describe(Description& d);

private:
    static constexpr int32_t IdleMotion = 2;

    void LoadModel();
    Ref<SceneObject> LoadPart(int32_t part, int32_t data) const;
    int32_t LookTribe() const; // counted from 1
    void ShowMotion(int32_t number);
    void LoadMotion();
    void PlayMotion();
    Routine changeDefaultAnim(float length);

    Array<Ref<Label>> SelectLabel;
    Array<Ref<Sprite>> SelectIconSpr;
    Array<Ref<SceneObject>> charModelObjs{5}; // hair, face, body, legs, weapon

    int32_t currTribeIndex = -1, currVagabondTribeIndex = -1, currGenderIndex = -1;
    int32_t currHairIndex = -1, currFaceIndex = -1, currWeaponIndex = -1;
    int32_t currAniIndex = -1;
};
