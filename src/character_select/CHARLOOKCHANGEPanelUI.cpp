/*
 * Lets the player try another gender, hair and face on a working copy of the current character,
 * and asks the server to make the change. Activation copies the record, shows its choices and
 * loads the model; each effective click edits the copy and reloads the model. The record itself
 * serves as the yardstick for whether anything changed when the player confirms. The screen
 * listens for the server's reply only while it is shown, and a successful reply takes the player
 * back to the world.
 */
#include "character_select/CHARLOOKCHANGEPanelUI.h"

#include "character_select/models/CHARMODELManager.h"
#include "core/BroadCastMessenger.h"
#include "core/S01_GLOBAL_OBJECT.h"
#include "core/VDStringTable.h"
#include "data/Contents.h"
#include "engine/scene/Description.h"
#include "net/S02_NETWORK_OBJECT.h"
#include "records/CopyOf.h"
#include "rules/CurrentCharacter.h"
#include "rules/InventorySearch.h"
#include "ui/framework/Scenes.h"
#include "ui/framework/Tabs.h"
#include "ui/framework/Widgets.h"

using namespace engine;

void CHARLOOKCHANGEPanelUI::Describe(Description& d) {
    CharacterScreen::Describe(d);
    ADD_MEMBERS(d, CHARLOOKCHANGEPanelUI, SelectGenderIconSpr, hairSetObjs, faceSetObjs, hairButtons, faceBtns,
                hairSelectObjs, faceSelectObjs, leftFaceBtn, rightFaceBtn, OnClick_Gender, OnClick_Hair, OnClick_Face,
                OnClickHair_LeftArrow, OnClickHair_RightArrow, OnClickFace_LeftArrow, OnClickFace_RightArrow,
                OnClickConfirm, OnClickBackBtn);
    d.NameItems("hairButtons", {"1", "2", "3"});
    d.NameItems("faceBtns", {"1", "2", "3"});
}
REGISTER_COMPONENT(CHARLOOKCHANGEPanelUI);

void CHARLOOKCHANGEPanelUI::Initialize(int32_t) {
    setData(UtilitySetting::E_SCENE_TYPE::TITLE, Object());
    // Both choices must be opened before the pages are counted below. The face arrows appear only
    // when there is more than one page to turn.
    hairs.Open(LookChoices::Hair, hairButtons, hairSetObjs, hairSelectObjs);
    faces.Open(LookChoices::Face, faceBtns, faceSetObjs, faceSelectObjs);
    UtilitySetting::SET_ACTIVE_GAMEOBJECT(faces.PageCount() > 1, leftFaceBtn);
    UtilitySetting::SET_ACTIVE_GAMEOBJECT(faces.PageCount() > 1, rightFaceBtn);
    reset();
    // The depth passed in is ignored; this screen uses its own fixed one.
    CharacterScreen::Initialize(ChangeDepth);
}

void CHARLOOKCHANGEPanelUI::ActivateUI() {
    TakeStage();
    // Without a valid slot there is no character to copy, so neither the model nor the base screen
    // is started.
    if (!IsSlot(charAvatarSlotIndex))
        return;
    // Edits go to this copy, because doConfirm compares it with the record to find out whether
    // anything changed.
    avatarInfo = CopyOf(UtilitySetting::GET_CURRENT_AVATAR());
    ShowScenery(avatarInfo, Contents().ServerType() != E_SERVER_TYPE::NORMAL_SERVER);
    createCharacter();
    CharacterScreen::ActivateUI();
}

void CHARLOOKCHANGEPanelUI::Shown() {
    BroadCastMessenger::AddListener(BCMsgID::SERVER_R_LOOKCHANGE_AVATAR, this,
                                    &CHARLOOKCHANGEPanelUI::R_AVATAR_LOOK_CHANGE_OK);
}

void CHARLOOKCHANGEPanelUI::Hidden() {
    BroadCastMessenger::RemoveListeners(this);
}

void CHARLOOKCHANGEPanelUI::createCharacter() {
    ShowGender();
    hairs.Show(avatarInfo.mHead);
    faces.Show(avatarInfo.mFace);
    changeCharacter();
}

void CHARLOOKCHANGEPanelUI::ShowGender() {
    // Genders count from 1 and the icons from 0, so gender 2 lights icon 1. The hair and face
    // pictures depend on tribe and gender, so they are renewed along with it.
    ShowOnly(SelectGenderIconSpr, avatarInfo.mGender - 1);
    for (const LookChoices* choices : {&hairs, &faces})
        choices->ShowPictures(avatarInfo.mTribe[0], avatarInfo.mGender);
}

void CHARLOOKCHANGEPanelUI::changeCharacter() {
    modelManager->LoadCharModel(avatarInfo);
}

void CHARLOOKCHANGEPanelUI::OnClick_Gender(const Ref<SceneObject>& obj) {
    // The button is told by a digit in its name. "1" is looked for first, and a name with neither
    // digit keeps the present gender, which ends in the early return without a reload.
    const auto named = [&](const char* digit) { return obj->Name().find(digit) != std::string::npos; };
    const int32_t gender = named("1") ? 1 : named("2") ? 2 : avatarInfo.mGender;
    if (gender == avatarInfo.mGender)
        return;
    avatarInfo.mGender = gender;
    ShowGender();
    changeCharacter();
}

void CHARLOOKCHANGEPanelUI::OnClick_Hair(const Ref<SceneObject>& obj) {
    if (hairs.Choose(*obj, avatarInfo.mHead))
        changeCharacter();
}

void CHARLOOKCHANGEPanelUI::OnClick_Face(const Ref<SceneObject>& obj) {
    if (faces.Choose(*obj, avatarInfo.mFace))
        changeCharacter();
}

void CHARLOOKCHANGEPanelUI::doConfirm() {
    const G_AVATAR_INFO& now = UtilitySetting::GET_CURRENT_AVATAR();
    const int32_t item = Global().mUseItemNumber;
    // An unchanged look is refused with a message, so the item is not spent on nothing. If the
    // item is no longer in the inventory, nothing is sent.
    if (avatarInfo.mGender == now.mGender && avatarInfo.mHead == now.mHead && avatarInfo.mFace == now.mFace)
        ShowError(10360_text);
    else if (UtilitySetting::Get_InventoryInfoSlotIndex(item) != -1)
        Network().T_CHANGE_LOOK(UtilitySetting::CURR_AVATAR_INDEX + 1, avatarInfo.mGender, avatarInfo.mHead,
                                avatarInfo.mFace, item);
}

void CHARLOOKCHANGEPanelUI::R_AVATAR_LOOK_CHANGE_OK(int32_t resultIndex) {
    if (resultIndex == 0)
        OnClickBackBtn();
    else
        ShowError(100012_text);
}

void CHARLOOKCHANGEPanelUI::OnClickBackBtn() {
    ReturnToWorld(E_LOGIN_SCENE_STEP::E_LOOK_CHANGE);
}
