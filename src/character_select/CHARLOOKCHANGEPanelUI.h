#pragma once

#include "character_select/CharacterScreen.h"
#include "character_select/LookChoices.h"
#include "records/G_AVATAR_INFO.h"

/// Called "CHARLOOKCHANGE": gives the current character another gender, hair or face, for an item that the player used
/// in the world, and takes him back there.
class CHARLOOKCHANGEPanelUI : public CharacterScreen {
public:
    void Initialize(int32_t depth) override;
    void ActivateUI() override;

    // What the buttons do. Those of a choice tell which by their names.

    void OnClick_Gender(const Ref<SceneObject>& obj);
    void OnClick_Hair(const Ref<SceneObject>& obj);
    void OnClick_Face(const Ref<SceneObject>& obj);
    void OnClickHair_LeftArrow() { hairs.TurnPage(-1); }
    void OnClickHair_RightArrow() { hairs.TurnPage(1); }
    void OnClickFace_LeftArrow() { faces.TurnPage(-1); }
    void OnClickFace_RightArrow() { faces.TurnPage(1); }
    void OnClickConfirm() { doConfirm(); }
    void OnClickBackBtn();

    void R_AVATAR_LOOK_CHANGE_OK(int32_t resultIndex);

    static void Describe(Description& d);

private:
    void Shown() override;
    void Hidden() override;
    void createCharacter();
    void ShowGender();
    void changeCharacter();
    void doConfirm();

    Array<Ref<SceneObject>> SelectGenderIconSpr;
    Array<Ref<SceneObject>> hairSetObjs, faceSetObjs; // pages
    Array<Ref<Button>> hairButtons, faceBtns;
    Array<Ref<SceneObject>> hairSelectObjs, faceSelectObjs;
    Ref<SceneObject> leftFaceBtn, rightFaceBtn;

    LookChoices hairs, faces;
    /// The character as it would be. A hair or face that is not on offer stays until another is chosen.
    G_AVATAR_INFO avatarInfo;
};
