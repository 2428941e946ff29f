#pragma once

#include "ui/framework/UIObj.h"

class CharCustomizing;
class CharPreview;
class CharacterCreate_Camera;
class TribeInfo;
class TribeSelect;
struct G_AVATAR_INFO;

/// Called "CHARCREATE": makes a new character, step by step. A vagabond is a tribe of its own here, but is created
/// as one of the tribe whose looks and weapons it takes. Indexes count from 0, weapons from 1; hair and faces are
/// numbers of the content.
class CHARCREATEPanelUI : public UIObj {
public:
    enum Step { Tribe, AboutTribe, Customizing, Preview, NickName };

    void Initialize(int32_t depth) override;
    void ActivateUI() override;
    void DeActivateUI() override;

    int32_t CurrCreateStep() const { return currCreateStep; } // -1 before the first
    void ChangeStep(int32_t nextStep);
    void OnClickBackBtn();
    void OnClickConfirm();

    void CreateAvatar(int32_t avatarTribeIndex, int32_t avatarGenderIndex, int32_t avatarHairIndex,
                      int32_t avatarFaceIndex, int32_t avatarWeaponIndex, const std::string& avatarNickName,
                      bool tNaingInTribe);
    void SetCurrSelectWeaponDesc(int32_t selectWeaponIndex);
    /// The server's answer; slots count from 1.
    void R_CREATE_AVATAR_OK(int32_t resultIndex, int32_t slotNumber, const G_AVATAR_INFO& avatarInfo);

    Ref<CharacterCreate_Camera> CharacterCam;

    static void Describe(Description& d);

private:
    void reset();
    void actStep();
    void ShowTribes();
    void ShowAboutTribe();
    void ShowCustomizing();
    void ShowPreview();
    void TakeTribe();
    void ShowTribeInfo();
    Routine testUIOpen();
    void LeaveTribes();
    void Create();
    bool CheckNickname() const;
    void Keep(int32_t slotNumber, const G_AVATAR_INFO& avatarInfo);
    static void CountFirstCharacter();
    void ClearModels();

    Ref<Label> CurrStepNameLabel, ConfirmBtnLabel;
    Ref<TribeSelect> SelectTribe;
    Ref<TribeInfo> SelectedTribeInfo;
    Ref<::CharCustomizing> CharCustomizing;
    Ref<::CharPreview> CharPreview;
    Ref<SceneObject> ConfirmBtn;
    Ref<SceneObject> BgSprObj, Bg_PreviewCreate;

    int32_t currCreateStep = -1;
    int32_t selectedTribeIndex = 0, selectedVagabondTribeIndex = 0;
};
