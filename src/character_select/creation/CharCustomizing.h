#pragma once

#include "engine/Engine.h"

class CharPreset;

/// The second step of a new character: gender, hair, face, weapon and name.
class CharCustomizing : public Component {
public:
    void Initialize();
    /// Forgets every choice and takes the character off the stage. The typed name stays.
    void Reset();
    void SetActive(bool isActive);

    /// Starts over with a tribe and gender. Impossible ones change nothing.
    void SetCurrTribeCharPresets(int32_t currTribeIndex, int32_t currGenderIndex, int32_t vagabondTribe);
    void SetCurrSelectWeaponDesc(int32_t currSelectWeaponIndex);

    bool ShowsNickName() const;
    std::string NickName() const;
    void ForgetNickName();

    void OnClickGenderMale() { ChooseGender(0); }
    void OnClickGenderFeMale() { ChooseGender(1); }
    void OnClickPreview();
    void OnClickNickNameInput();

    static void Describe(Description& d);

    Ref<::CharPreset> CharPreset;

private:
    void ChooseGender(int32_t gender);

    Array<Ref<SceneObject>> TribeIconSpr;
    Ref<Sprite> TribeIconBg;
    Array<Ref<SceneObject>> SelectGenderIconSpr;
    Ref<Label> previewLabel, SelectedTribeDesc, CurrSelectWeaponDesc, NickNameLabel, UserInputNickNameLabel;
    Ref<TextInput> InputUserNickName;

    int32_t currSelectTribeIndex = -1, currSelectVagabondTribeIndex = 0;
};
