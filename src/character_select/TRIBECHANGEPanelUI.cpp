/*
 * Lets the player preview the current character in each tribe and pay to change to one while a
 * timed event runs. ActivateUI prepares a copy of the character for each tribe, and InitSelect
 * shows the copy that belongs to the selection. OnClickConfirm asks, OnConfirm checks and sends
 * the request, and R_TRIBE_CHANGE_OK takes the answer; success leads back to the world. Meanwhile
 * the screen asks for the event's state again and again, and mEventInfo holds the last one known.
 */
#include "character_select/TRIBECHANGEPanelUI.h"

#include "boot/TitleController.h"
#include "character_select/creation/TribeUI.h"
#include "character_select/models/CHARMODELManager.h"
#include "core/BroadCastMessenger.h"
#include "core/S01_GLOBAL_OBJECT.h"
#include "core/VDStringTable.h"
#include "data/CONTENTS_DATA.h"
#include "data/S03_DATA_OBJECT.h"
#include "engine/base/Text.h"
#include "engine/scene/Description.h"
#include "net/S02_NETWORK_OBJECT.h"
#include "records/CopyOf.h"
#include "rules/AVATAR_EXTENSIONS.h"
#include "rules/CurrentCharacter.h"
#include "rules/InventorySearch.h"
#include "rules/TribeChange.h"
#include "rules/TribeZones.h"
#include "ui/framework/Money.h"
#include "ui/framework/Scenes.h"
#include "ui/framework/UIController.h"
#include "ui/framework/Widgets.h"

using namespace engine;

DESCRIBE(TRIBECHANGEPanelUI, CharacterScreen, Label_Cost, Label_Time, Label_ItemInfo, Label_CashMoney, TribeBtnUI,
         TribeInfoUI, TribeSelectLockUI, OnClickJUNGPABtn, OnclickSAPABtn, OnClickMAGYOBtn, OnClickVAGABONDBtn,
         OnClickConfirm, OnClickBackBtn);

namespace {

// The second number is only the first of several rows: the original tribe, counted from 0, is
// added to it.
constexpr int32_t CostRow = 710, AllowedRows = 711; // of the contents table; a row for each tribe to leave

/// Says why the answer to the question leads nowhere.
void Refuse(int32_t text) {
    Global().SHOW_MESSAGE_2(text, {1, 0, 0});
    UIController::ClosePopup();
}

const CONTENTS_DATA& Contents(int32_t row) {
    return Data().GET_CONTENTS_DATA(row);
}

} // namespace

void TRIBECHANGEPanelUI::Initialize(int32_t) {
    setData(UtilitySetting::E_SCENE_TYPE::TITLE, Object());
    reset();
    // Needed before the screen is activated, because SetAvatarData hands it to JoinTribe.
    itemExchangeInfo = Data().LOAD_ITEM_EXCHANGE_CSV();
    CharacterScreen::Initialize(ChangeDepth);
}

void TRIBECHANGEPanelUI::ActivateUI() {
    // Sets charAvatarSlotIndex, so the check of the slot can only come after it.
    TakeStage();
    if (!IsSlot(charAvatarSlotIndex))
        return;
    const G_AVATAR_INFO& character = UtilitySetting::GET_CURRENT_AVATAR();
    // Has to be known before the copies are made, as SetAvatarData leaves the copy for this tribe
    // unconverted; IsAllowed picks its row by it, too.
    originalTribe = AVATAR_EXTENSIONS::GetTribe_Look(character) - 1;
    for (int32_t tribe = 0; tribe < TribeInfo::Tribes; ++tribe)
        SetAvatarData(tribe, character, avatarInfos[tribe]);
    tribeChangeCost = Contents(CostRow).GetOption(0);
    ShowAmount(Label_CashMoney, character.mGoldMoney);
    ShowGoldCost(Label_Cost, tribeChangeCost);
    UtilitySetting::SET_LABEL_FIXCOLOR(Label_ItemInfo, VDStringTable::Get(12592));

    if (TribeInfoUI)
        TribeInfoUI->Initialize();
    for (const Ref<TribeUI>& button : TribeBtnUI)
        if (button)
            button->Initialize();
    ShowScenery(character, true);
    // Needs avatarInfos filled, since it loads a model from there. It goes around IsAllowed, so
    // the character's own tribe is shown first whatever the table permits.
    InitSelect(originalTribe);
    CharacterScreen::ActivateUI();
    ActivateTribeBtn();
    // The state already known fills the label at once; the request that follows can only bring a
    // newer one later.
    mEventInfo = *Global().GetEventInfo(TIME_EVENT_INFO::TRIBE_CHANGE);
    SetTimeLabe(mEventInfo.mEventTime, !mEventInfo.IsIng());
    AskForEvent();
}

void TRIBECHANGEPanelUI::Shown() {
    constexpr float often = 30;
    // Hidden undoes all of this, so no answer or timer reaches the panel while it is not shown.
    BroadCastMessenger::AddListener(BCMsgID::SERVER_R_TRIBE_CHANGE, this, &TRIBECHANGEPanelUI::R_TRIBE_CHANGE_OK);
    BroadCastMessenger::AddListener(BCMsgID::UI_REFRESH_TimeEventCheck, this,
                                    &TRIBECHANGEPanelUI::Refresh_TimeEventActive);
    CallEvery(&TRIBECHANGEPanelUI::AskForEvent, often, often);
}

void TRIBECHANGEPanelUI::Hidden() {
    BroadCastMessenger::RemoveListeners(this);
    CancelCalls(&TRIBECHANGEPanelUI::AskForEvent);
}

bool TRIBECHANGEPanelUI::Check_IsChangeTribe() {
    return Global().changeCharacterStep == E_LOGIN_SCENE_STEP::E_TRIBE_CHANGE;
}

// The event

void TRIBECHANGEPanelUI::AskForEvent() {
    Network().T_GET_LOGIN_TIME_EVENT_INFO_BY_ONE_USER();
}

void TRIBECHANGEPanelUI::FocusChanged(bool gained) {
    if (gained && Running())
        AskForEvent();
}

void TRIBECHANGEPanelUI::Paused(bool paused) {
    if (paused && Running())
        AskForEvent();
}

void TRIBECHANGEPanelUI::Refresh_TimeEventActive() {
    const auto& events = Global().dicEventInfo;
    const auto found = events.find(TIME_EVENT_INFO::TRIBE_CHANGE);
    // With no entry for this event the last known state and its label stay.
    if (found == events.end())
        return;
    mEventInfo = *found->second;
    SetTimeLabe(mEventInfo.mEventTime, !mEventInfo.IsIng());
}

void TRIBECHANGEPanelUI::SetTimeLabe(int32_t remaindTime, bool isTimeOver) {
    // 125 left is passed to the text as 2 and 5. A running event with 0 left is raised to 1, and a
    // negative rest of an ended one to 0.
    const int32_t left = std::max(remaindTime, isTimeOver ? 0 : 1); // a running event never shows 0:00
    UtilitySetting::SET_LABEL_FIXCOLOR(Label_Time, VDStringTable::Get(12586, left / 60, left % 60));
}

// Tribes

void TRIBECHANGEPanelUI::SetAvatarData(int32_t tribeIndex, const G_AVATAR_INFO& originalAvatar,
                                       G_AVATAR_INFO& destAvatar) const {
    // JoinTribe works on a copy, so looking at other tribes does not alter the account's record.
    destAvatar = CopyOf(originalAvatar);
    if (tribeIndex != originalTribe)
        UtilitySetting::JoinTribe(destAvatar, tribeIndex + 1, itemExchangeInfo);
}

bool TRIBECHANGEPanelUI::IsAllowed(int32_t tribe) const {
    // For original tribe 2 this is row 713. Its list counts tribes from 1, so tribe 0 is allowed
    // when the list holds 1.
    return std::ranges::count(Contents(AllowedRows + originalTribe).mScales, tribe + 1) > 0;
}

void TRIBECHANGEPanelUI::ActivateTribeBtn() {
    for (int32_t i = 0; i < TribeSelectLockUI.Length(); ++i)
        UtilitySetting::SET_ACTIVE_GAMEOBJECT(!IsAllowed(i), TribeSelectLockUI[i]);
}

void TRIBECHANGEPanelUI::ClickTribe(int32_t tribe) {
    // A press on a locked tribe does nothing, and the earlier selection stays.
    if (IsAllowed(tribe))
        InitSelect(tribe);
}

void TRIBECHANGEPanelUI::InitSelect(int32_t tribe) {
    if (tribe < 0 || tribe >= TribeInfo::Tribes)
        return;
    // Kept for OnClickConfirm and OnConfirm, which name and request this tribe.
    selectTribeIndex = tribe;
    for (int32_t i = 0; i < TribeBtnUI.Length(); ++i)
        if (TribeBtnUI[i])
            TribeBtnUI[i]->OnTribeSelect(i == tribe, false);
    if (TribeInfoUI)
        TribeInfoUI->SetSelectTribeInfo(tribe);
    modelManager->LoadCharModel(avatarInfos[tribe]);
    if (TitleController::Instance)
        TitleController::Instance->ChangeTribeBG(tribe);
}

// The change

void TRIBECHANGEPanelUI::OnClickConfirm() {
    // Asked before the question opens, because OnConfirm goes by mEventInfo as it stands when the
    // player answers.
    AskForEvent();
    if (const Ref<UIController> screens = UIController::Instance())
        screens->OpenCommonPopup(
            VDStringTable::Get(12585),
            VDStringTable::Get(12591, UtilitySetting::GetTribeName(selectTribeIndex + 1, true), tribeChangeCost),
            Color(), {this, &TRIBECHANGEPanelUI::OnConfirm}, {this, &TRIBECHANGEPanelUI::OnCancel});
}

void TRIBECHANGEPanelUI::OnConfirm() {
    // The first obstacle decides: the event is over, the tribe is the old one, or the cash falls
    // short. Only when none applies does a request go out. Once the event is over, both answers of
    // the new popup lead back to the world.
    if (!mEventInfo.IsIng()) {
        const Callback back(this, &TRIBECHANGEPanelUI::OnClickBackBtn);
        if (const Ref<UIController> screens = UIController::Instance())
            screens->OpenCommonPopup(12585_text, 12577_text, Color(), back, back);
    } else if (selectTribeIndex == originalTribe) {
        Refuse(12587_text);
    } else if (!UtilitySetting::Check_HaveCash(tribeChangeCost)) {
        Refuse(10633_text);
    } else {
        // The tribe goes out counted from 1. This branch does not close the popup itself;
        // R_TRIBE_CHANGE_OK does so when the reply comes.
        Network().T_TRIBE_CHANGE(charAvatarSlotIndex, selectTribeIndex + 1);
    }
}

void TRIBECHANGEPanelUI::OnCancel() {
    UIController::ClosePopup();
}

void TRIBECHANGEPanelUI::R_TRIBE_CHANGE_OK(int32_t resultIndex, int32_t) {
    // Results from 1 index this list one lower, so 8 gives 12587, the text OnConfirm uses for an
    // unchanged tribe, and 10 gives 10633, its text for too little cash. Negative results and
    // those past the end fall back to 100012.
    static constexpr int32_t reasons[] = {12578_text, 12579_text, 12581_text,  12580_text, 12582_text,  12583_text,
                                          12584_text, 12587_text, 100012_text, 10633_text, 100012_text, 10301_text};
    if (resultIndex == 0)
        OnClickBackBtn();
    else
        ShowError(resultIndex > 0 && resultIndex <= int32_t(std::size(reasons)) ? reasons[resultIndex - 1]
                                                                                : 100012_text);
    // Closes the question after success and failure alike; after a failure the player stays here
    // and can choose again.
    OnCancel();
}

void TRIBECHANGEPanelUI::OnClickBackBtn() {
    // Serves the back button, the end of the event and a successful change. Repeated calls do no
    // harm, as ReturnToWorld acts only while the step is still this one.
    ReturnToWorld(E_LOGIN_SCENE_STEP::E_TRIBE_CHANGE);
}
