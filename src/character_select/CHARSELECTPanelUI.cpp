/*
 * Shows the account's characters, puts the chosen one on the stage and leads on to the world, to
 * character creation or back to the title. The chosen slot is kept as an index from 0, while
 * requests and the current avatar slot count from 1. Whatever changes the choice or the records
 * ends in a rebuild of the texts, the scenery, the model and the buttons, in that order. Requests
 * that wait for an answer cover the screen, and the reply handlers uncover it. A countdown leaves
 * the screen when the player stays too long.
 */
#include "character_select/CHARSELECTPanelUI.h"

#include "actors/model/PlayerCharSkeleton.h"
#include "boot/TitleController.h"
#include "character_select/CharacterBtnUiInfo.h"
#include "character_select/models/CHARMODELManager.h"
#include "core/BroadCastMessenger.h"
#include "core/S01_GLOBAL_OBJECT.h"
#include "core/VDStringTable.h"
#include "data/Contents.h"
#include "engine/base/Clock.h"
#include "engine/device/Settings.h"
#include "engine/scene/Description.h"
#include "engine/scene/SceneObject.h"
#include "engine/ui/Label.h"
#include "engine/ui/Tween.h"
#include "net/S02_NETWORK_OBJECT.h"
#include "records/G_AVATAR_INFO.h"
#include "rules/AVATAR_EXTENSIONS.h"
#include "rules/CurrentCharacter.h"
#include "rules/Times.h"
#include "ui/framework/PressSound.h"
#include "ui/framework/Scenes.h"
#include "ui/framework/UIController.h"
#include "ui/framework/Widgets.h"
#include "world/camera/S12_CAMERA_OBJECT.h"

using namespace engine;

DESCRIBE(CHARSELECTPanelUI, CharacterListScreen, CharDeleteLabel, ConnectLabel, HpLabel, AtkLabel, GuildLabel,
         GuildSymbol, Lb_RemainDeleteTime, Lb_Delete, Bg_ServerTransfer, Lb_ServerTransfer, Bg_PreviewCreate,
         Obj_DeleteButton, Obj_DeletecancelButton, Obj_ConnectButton, levelEventLabel, OnClickPLAYGAME, OnClickBackBtn,
         OnClickDeleteCharacter, Onclick_DeleteCancel);

namespace {

void GoTo(UtilitySetting::E_TITLESCENE_UI_TYPE step) {
    // Does nothing when no title scene is present.
    if (TitleController::Instance)
        TitleController::Instance->ChangeTitleStep(step);
}

} // namespace

void CHARSELECTPanelUI::Initialize(int32_t depth) {
    setData(UtilitySetting::E_SCENE_TYPE::TITLE, Object());
    reset();
    CharacterListScreen::Initialize(depth);
    refresh_LevelAchieveEventLabel();
}

void CHARSELECTPanelUI::reset() {
    CharacterListScreen::reset();
    // Both run flags are cleared on initialization, so they do not carry over from an earlier
    // character.
    Settings().Set("IsRunState", 0);
    Settings().Set("IsAutoState", 0);
    const std::pair<const Ref<Label>&, int32_t> captions[] = {{CurrStepNameLabel, 100296}, {CharDeleteLabel, 100101},
                                                              {ConnectLabel, 100105},      {HpLabel, 100102},
                                                              {AtkLabel, 100103},          {GuildLabel, 100104}};
    for (const auto& [label, text] : captions)
        UtilitySetting::SET_LABEL_FIXCOLOR(label, VDStringTable::Get(text));
}

void CHARSELECTPanelUI::ActivateUI() {
    TakeStage();
    Reset_CharacterData();
    CharacterListScreen::ActivateUI();
    // The transfer banner must be settled before the leader info is refreshed, because the event
    // label stays hidden while the banner is active.
    SetServerTransferMessage();
    SetPreviewCreateMessage();
    Refresh_LeaderInfo();
    LayOutSlots();
}

void CHARSELECTPanelUI::Shown() {
    constexpr float patience = 180;
    // The countdown starts afresh each time the screen is shown. Nothing else in this class
    // restarts it, so choosing characters does not lengthen the stay.
    prevPageTime = patience;
    BroadCastMessenger::AddListener(BCMsgID::SERVER_R_DELETE_AVATAR, this, &CHARSELECTPanelUI::R_DELETE_AVATAR_OK);
    // The leader messages matter only while the server takes part in the level event; the reply to
    // a deletion is needed regardless.
    if (!LevelEventApplies())
        return;
    BroadCastMessenger::AddListener(BCMsgID::SERVER_R_SELECT_LEADER_CHARACTER, this,
                                    &CHARSELECTPanelUI::R_SELECT_LEADER_AVATAR_OK);
    BroadCastMessenger::AddListener(BCMsgID::SERVER_R_REFRESH_LEADER_CHARACTER, this,
                                    &CHARSELECTPanelUI::Refresh_LeaderInfo);
}

void CHARSELECTPanelUI::Hidden() {
    BroadCastMessenger::RemoveListeners(this);
}

void CHARSELECTPanelUI::Frame() {
    CharacterListScreen::Frame();
    prevPageTime -= FrameTime();
    if (prevPageTime >= 0)
        return;
    // Running out of time has the same effect as the back button. An open question is closed as
    // well, so that it does not outlive the screen it belongs to.
    OnClickBackBtn();
    ClosePopup();
}

bool CHARSELECTPanelUI::IsCharacterExist() {
    // A slot counts as used when its record has a name.
    return std::ranges::any_of(Global().mG_AVATAR_INFO,
                               [](const G_AVATAR_INFO& character) { return !character.mAvatarName.empty(); });
}

// The chosen character

void CHARSELECTPanelUI::Reset_CharacterData() {
    // The old model goes first, so none is left on the stage when the account has no character and
    // the title takes over.
    modelManager->ClearCharModel();
    if (!IsCharacterExist())
        return GoTo(UtilitySetting::E_TITLESCENE_UI_TYPE::TITLE);
    setCharacterData();
    ShowModel();
}

void CHARSELECTPanelUI::ShowModel() {
    modelManager->LoadCharModel(charAvatarSlotIndex);
    Set_Connectbutton();
    // The camera can follow the model only once it is loaded, and is left alone if loading gave no
    // skeleton.
    if (const Ref<S12_CAMERA_OBJECT> orbit = Orbit(); orbit && modelManager->mCharSkeleton)
        orbit->SetTarget(modelManager->mCharSkeleton->Object());
}

// Does not check the index itself; its callers do so with IsSlot. The current avatar slot is set
// along with the index, so other code sees the same choice.
void CHARSELECTPanelUI::ChooseSlot(int32_t slotIndex) {
    PlayPressSound();
    modelManager->ClearCharModel();
    charAvatarSlotIndex = slotIndex;
    UtilitySetting::SetCurrAvatarSlot(slotIndex + 1);
    setCharacterData();
    ShowModel();
    // The camera is reset only when the player picks a slot. A rebuild through Reset_CharacterData
    // merely gives it the new target.
    if (const Ref<S12_CAMERA_OBJECT> orbit = Orbit(); orbit && modelManager->mCharSkeleton)
        orbit->Reset();
}

void CHARSELECTPanelUI::OnClickCharacterChange(int32_t selectedSlotIndex) {
    if (IsSlot(selectedSlotIndex))
        ChooseSlot(selectedSlotIndex);
}

void CHARSELECTPanelUI::setCharacterData() {
    if (!IsSlot(charAvatarSlotIndex))
        return;
    ShowCharacter();
    constexpr int32_t sceneryOfLooks = 2000000;
    const ContentsLookup& data = Contents();
    // The scenery's second condition needs both the switch in the common table and a server that
    // is not a normal one.
    ShowScenery(Global().mG_AVATAR_INFO[charAvatarSlotIndex],
                data.GET_COMMON_INFO_ACTIVE_DATA(sceneryOfLooks) && data.ServerType() != E_SERVER_TYPE::NORMAL_SERVER);
    for (const Ref<::CharacterBtnUiInfo>& slot : CharacterBtnUiInfo)
        if (slot)
            slot->Refresh_SelectLeaderBtn();
}

void CHARSELECTPanelUI::Set_Connectbutton() {
    if (!IsSlot(charAvatarSlotIndex))
        return;
    const int32_t deleteTime = Global().mG_AVATAR_INFO[charAvatarSlotIndex].mDeleteTime;
    // A delete time of 0 means that the character stays: connect and delete are offered, though
    // delete is left out on a preview server. With another value the cancel button and the
    // remaining time take their place.
    const bool stays = deleteTime == 0;
    UtilitySetting::SET_ACTIVE_GAMEOBJECT(stays, Obj_ConnectButton);
    UtilitySetting::SET_ACTIVE_GAMEOBJECT(stays && !IsPreviewServer(), Obj_DeleteButton);
    UtilitySetting::SET_ACTIVE_GAMEOBJECT(!stays, Obj_DeletecancelButton);
    UtilitySetting::SET_ACTIVE_GAMEOBJECT(!stays, Lb_RemainDeleteTime);
    if (!stays)
        ShowRemainingTime(deleteTime);
}

void CHARSELECTPanelUI::ShowRemainingTime(int32_t deleteTime) {
    const TimeSpan left = UtilitySetting::SetRemainTime(deleteTime);
    // Exactly zero already counts as over. Then both labels switch to their final texts and a
    // message appears, which happens again at each rebuild while such a character is chosen.
    const bool over = left <= TimeSpan();
    UtilitySetting::SET_LABEL_FIXCOLOR(Lb_RemainDeleteTime,
                                       over ? VDStringTable::Get(10371) : UtilitySetting::Length(10370_text, left));
    UtilitySetting::SET_LABEL_FIXCOLOR(Lb_Delete, VDStringTable::Get(over ? 10368 : 10372));
    if (over)
        Global().SHOW_MESSAGE_1(10367);
}

void CHARSELECTPanelUI::SetPreviewCreateMessage() {
    UtilitySetting::SET_ACTIVE_GAMEOBJECT(IsPreviewServer(), Bg_PreviewCreate);
}

void CHARSELECTPanelUI::resetGlobalAvatarData(int32_t slotNumber) {
    // Slot 3 clears the name of entry 2. A number out of range clears nothing, but the current
    // slot is still chosen anew.
    if (IsSlot(slotNumber - 1))
        Global().mG_AVATAR_INFO[slotNumber - 1].mAvatarName.clear();
    Set_AvatarIndexPrfs();
}

void CHARSELECTPanelUI::Set_AvatarIndexPrfs() {
    // Each named slot overrides the one before, so the last one stands: with names in entries 0
    // and 2, slot 1 is set and then slot 3. Without names the current slot stays as it was.
    for (int32_t i = 0; i < SlotCount(INT32_MAX); ++i)
        if (!Global().mG_AVATAR_INFO[i].mAvatarName.empty())
            UtilitySetting::SetCurrAvatarSlot(i + 1);
}

// Ways out

void CHARSELECTPanelUI::OnClickCharacterCreate() {
    PlayPressSound();
    if (CreationClosed())
        return Global().SHOW_MESSAGE_1(10369);
    // A preview server allows a single character.
    if (IsPreviewServer() && IsCharacterExist())
        return Global().SHOW_MESSAGE_1(12423);
    modelManager->ClearCharModel();
    GoTo(UtilitySetting::E_TITLESCENE_UI_TYPE::CHAR_CREATE);
}

void CHARSELECTPanelUI::OnClickBackBtn() {
    PlayPressSound();
    // The connection belongs to the chosen server, so it is closed before the title lets the
    // player choose again.
    Network().Close();
    modelManager->ClearCharModel();
    GoTo(UtilitySetting::E_TITLESCENE_UI_TYPE::TITLE);
}

void CHARSELECTPanelUI::OnClickPLAYGAME() {
    PlayPressSound();
    if (IsPreviewServer())
        return Global().SHOW_MESSAGE_1(12422);
    if (!IsSlot(charAvatarSlotIndex))
        return;
    UtilitySetting::SetCurrAvatarSlot(charAvatarSlotIndex + 1); // a reply may have chosen another since
    Await(Network().T_ZONE_1(charAvatarSlotIndex + 1, 0, 0));
}

void CHARSELECTPanelUI::Await(int32_t sent) {
    // A result of 0 is taken to mean that nothing was sent. Covering the screen then would block
    // it for good, since the cover is lifted by a reply.
    if (sent != 0)
        UtilitySetting::SET_ACTIVE_GAMEOBJECT(true, Obj_Block);
}
