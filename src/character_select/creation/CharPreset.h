#pragma once

#include "character_select/LookChoices.h"

class CHARCREATEPanelUI;

/// A new character's hair, face and weapon: the buttons that choose them, and the character itself, whose parts each
/// stand and breathe by themselves. Tribes and genders count from 0; a vagabond looks like one of the other tribes.
class CharPreset : public Component {
public:
    void Initialize();
    /// The character as the look's own step shows it, with the first of everything.
    void SetPresets(int32_t tribe, int32_t gender, int32_t vagabondTribe);
    /// The same for the choice of a tribe, on the tribe's stage.
    void SetPreset_TribeSelect(int32_t tribe, int32_t gender, int32_t vagabondTribe);
    void ClearChar3DModel();
    /// The character again, once the stage has been another's.
    void ShowChosen() { loadCharacter3DModel(); }

    // What is chosen; -1 for nothing. Hair and faces are numbers of the content, weapons count from 1.
    int32_t CurrSelectHairIndex() const { return currSelectHairIndex; }
    int32_t CurrSelectFaceIndex() const { return currSelectFaceIndex; }
    int32_t CurrSelectWeaponIndex() const { return currSelectWeaponIndex; }
    int32_t CurrSelectGenderIndex() const { return currSelectGenderIndex; }

    void OnClickHair_RightArrow() { hairs.TurnPage(1); }
    void OnClickHair_LeftArrow() { hairs.TurnPage(-1); }
    void OnClickFace_RightArrow() { faces.TurnPage(1); }
    void OnClickFace_LeftArrow() { faces.TurnPage(-1); }
    /// The pressed button's name is its place, counted from 1.
    void OnClickSelect_HAIR_Preset(const Ref<SceneObject>& pressed);
    void OnClickSelect_FACE_Preset(const Ref<SceneObject>& pressed);
    void OnClickSelect_WEAPON_Preset_Num0() { ChooseWeapon(0); }
    void OnClickSelect_WEAPON_Preset_Num1() { ChooseWeapon(1); }
    void OnClickSelect_WEAPON_Preset_Num2() { ChooseWeapon(2); }

    static void Describe(Description& d);

private:
    enum Part { HairPart, FacePart, BodyPart, LegsPart, WeaponPart, HatPart, Parts };

    // While the player chooses, the camera can be turned around the character.
    void Shown() override;
    void Frame() override;
    void Hidden() override;

    void SelectFirst(int32_t tribe, int32_t gender, int32_t vagabondTribe);
    void SelectWeapon(int32_t place);
    void ChooseWeapon(int32_t place);
    void ShowWeaponDescription();
    void ShowIcons();
    const Ref<CHARCREATEPanelUI>& Screen();

    // The character (CharPreset/Model.cpp)

    int32_t LookTribe() const;
    void loadCharacter3DModel();
    void Load(Part part);
    void Replace(Part part);
    void PlayIdleMotion();

    Ref<CHARCREATEPanelUI> charCreatePanelUI;
    Array<Ref<Button>> ArrSpHair, ArrSpFace, ArrSpWeapon;
    Array<Ref<SceneObject>> ArrHairSet, ArrFaceSet; // pages
    Array<Ref<SceneObject>> SelectHairSpr, SelectFaceSpr, SelectWeaponSpr;
    Ref<SceneObject> leftFaceBtn, rightFaceBtn;

    LookChoices hairs, faces;
    int32_t currSelectHairIndex = -1, currSelectFaceIndex = -1, currSelectWeaponIndex = -1, currSelectGenderIndex = -1;
    Array<Ref<SceneObject>> charModelObjs{Parts};
    int32_t currSelectTribeIndex = 0, currSelectVagabondTribeIndex = 0;
};
