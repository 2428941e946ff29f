#pragma once

#include "engine/Engine.h"

/// A small window that asks only for a name, for a character whose looks are settled.
class CharNickName : public Component {
public:
    void Initialize();
    void SetActive(bool isActive);
    /// As CHARCREATEPanelUI::CreateAvatar takes them.
    void SetCharacterAvatarData(int32_t tribeIndex, int32_t genderIndex, int32_t hairIndex, int32_t faceIndex,
                                int32_t weaponIndex);

    void OnClickInputOk();
    void OnClickInputCancel();

    static void Describe(Description& d);

private:
    Ref<Label> NickNameInfoLabel;
    Ref<TextInput> InputUserNickName;
    Ref<Label> InputNickNameLabel, GuideNickNameLabel_1, GuideNickNameLabel_2, CancelBtnLabel, OkBtnLabel;

    int32_t createdAvatarTribeIndex = 0, createdAvatarGenderIndex = 0, createdAvatarHairIndex = 0,
            createdAvatarFaceIndex = 0, createdAvatarWeaponIndex = 0;
};
