/*
 * Carries out what the player can do with a slot besides playing it: delete or restore the
 * character, make it the leader, or move it to another server. Deleting, choosing a leader and
 * moving each begin with a question in a popup; confirming closes it, sends a request and covers
 * the screen. The reply uncovers the screen, updates the shared records or the leader marks, and
 * refreshes what is shown. Deleting, restoring and moving share one request, whose last argument
 * is the target server, or 0 when the character does not move.
 */
#include "boot/TITLEPanelUI.h"
#include "character_select/CHARSELECTPanelUI.h"
#include "character_select/CharacterBtnUiInfo.h"
#include "core/Debug.h"
#include "core/S01_GLOBAL_OBJECT.h"
#include "core/VDStringTable.h"
#include "data/CONTENTS_DATA.h"
#include "data/S03_DATA_OBJECT.h"
#include "engine/scene/SceneObject.h"
#include "engine/ui/Label.h"
#include "net/S02_NETWORK_OBJECT.h"
#include "records/G_AVATAR_INFO.h"
#include "rules/CharacterNames.h"
#include "rules/CurrentCharacter.h"
#include "rules/Times.h"
#include "ui/framework/PressSound.h"
#include "ui/framework/UIController.h"
#include "ui/framework/Widgets.h"

using namespace engine;

namespace {

constexpr int32_t LevelEvent = 10, LeaderChoice = 26; // switches of the common table

const CONTENTS_DATA& Switch(int32_t key) {
    return Data().GET_COMMON_INFO_DATA(key);
}

} // namespace

void CHARSELECTPanelUI::ClosePopup() {
    UIController::ClosePopup();
}

// Deleting

void CHARSELECTPanelUI::OnClickDeleteCharacter() {
    PlayPressSound();
    if (!IsSlot(charAvatarSlotIndex))
        return;
    // The four texts stand for the ties that can hold a character back. A result other than 0 is
    // the text to show, and the question is then not asked.
    if (const int32_t tie =
            UtilitySetting::TieOf(Global().mG_AVATAR_INFO[charAvatarSlotIndex], {100528, 100529, 100530, 10366}))
        return ShowError(tie);
    // The slot is bound into the callback, so the answer applies to it even if another character
    // is chosen in the meantime.
    if (const Ref<UIController> screens = UIController::Instance())
        screens->SetActiveCharDeletePopup({this, &CHARSELECTPanelUI::onConfirmCHARDeleteCallback, charAvatarSlotIndex},
                                          {this, &CHARSELECTPanelUI::ClosePopup});
}

void CHARSELECTPanelUI::onConfirmCHARDeleteCallback(int32_t slotIndex) {
    ClosePopup();
    Await(Network().T_DELETE_AVATAR(slotIndex + 1, 0));
}

void CHARSELECTPanelUI::Onclick_DeleteCancel() {
    PressSilently();
    if (!IsSlot(charAvatarSlotIndex))
        return;
    const int32_t deleteTime = Global().mG_AVATAR_INFO[charAvatarSlotIndex].mDeleteTime;
    // Once the time has run out there is nothing left to cancel. The choice then falls back to the
    // current avatar, and no request is sent.
    if (deleteTime != 0 && UtilitySetting::SetRemainTime(deleteTime) <= TimeSpan()) {
        Global().SHOW_MESSAGE_1(10367);
        charAvatarSlotIndex = UtilitySetting::CURR_AVATAR_INDEX;
        Reset_CharacterData();
        // Set after the rebuild, which may write this label itself.
        UtilitySetting::SET_LABEL_FIXCOLOR(Lb_Delete, VDStringTable::Get(10368));
        return;
    }
    // The same request as for deleting; the delete time in the reply tells whether the character
    // is now marked or restored.
    Network().T_DELETE_AVATAR(charAvatarSlotIndex + 1, 0);
}

void CHARSELECTPanelUI::R_DELETE_AVATAR_OK(int32_t slotnumber, int32_t delteTime) {
    // Uncovered before the slot is checked, so a bad number cannot leave the screen blocked.
    UtilitySetting::SET_ACTIVE_GAMEOBJECT(false, Obj_Block);
    if (!IsSlot(slotnumber - 1))
        return Debug::LogErrorFormat("the server deletes in slot {0}, which does not exist", slotnumber);
    // Only this screen's index moves here; the current avatar slot follows when the player enters
    // the world.
    charAvatarSlotIndex = slotnumber - 1;
    // A reply of slot 2 with time 0 restores entry 1, and the rebuild brings its connect button
    // back. Another time marks it for deletion and shows the remaining time.
    Global().mG_AVATAR_INFO[charAvatarSlotIndex].mDeleteTime = delteTime;
    Reset_CharacterData();
}

// The leader in the event of level achievements

bool CHARSELECTPanelUI::LevelEventApplies() {
    return Switch(LevelEvent).CheckIsLevelAchieve();
}

bool CHARSELECTPanelUI::LeaderChoiceOpen() {
    // Needs both switches: the event must apply to the server and the choice of a leader must be
    // active.
    return LevelEventApplies() && Switch(LeaderChoice).mActive;
}

void CHARSELECTPanelUI::OnClick_SelectLeaderCharacter(int32_t selectedSlotIndex) {
    if (!IsSlot(selectedSlotIndex))
        return;
    // The character is put on the stage first, so the player sees whom the question is about.
    ChooseSlot(selectedSlotIndex);
    if (const Ref<UIController> screens = UIController::Instance())
        screens->SetActiveLeaderSelectPopup(
            {this, &CHARSELECTPanelUI::onConfirmSelectLeaderCallback, selectedSlotIndex},
            {this, &CHARSELECTPanelUI::ClosePopup});
}

void CHARSELECTPanelUI::onConfirmSelectLeaderCallback(int32_t slotIndex) {
    ClosePopup();
    Await(Network().T_LEVEL_EVENT_STATE(slotIndex + 1));
}

void CHARSELECTPanelUI::R_SELECT_LEADER_AVATAR_OK(int32_t leaderIndex) {
    UtilitySetting::SET_ACTIVE_GAMEOBJECT(false, Obj_Block);
    // Leaders count from 1: a leader of 3 marks entry 2 and unmarks the rest. The marks must be
    // set before the refresh below reads them for the buttons and the label.
    for (int32_t i = 0; i < SlotCount(CharacterBtnUiInfo.Length()); ++i)
        if (const Ref<::CharacterBtnUiInfo>& slot = CharacterBtnUiInfo[i])
            slot->Set_IsLeader(leaderIndex == i + 1);
    Refresh_LeaderInfo();
}

void CHARSELECTPanelUI::Refresh_LeaderInfo() {
    for (const Ref<::CharacterBtnUiInfo>& slot : CharacterBtnUiInfo)
        if (slot)
            slot->Refresh_SelectLeaderBtn();
    refresh_LevelAchieveEventLabel();
}

void CHARSELECTPanelUI::refresh_LevelAchieveEventLabel() {
    if (!levelEventLabel)
        return;
    // The frame to show or hide is the label's grandparent; without one only the text is updated.
    const Ref<SceneObject> above = levelEventLabel->Object().Parent();
    if (const Ref<SceneObject> frame = above ? above->Parent() : nullptr) {
        // Gives way to the transfer banner, so SetServerTransferMessage has to run before this.
        const bool shows = LeaderChoiceOpen() && !(Bg_ServerTransfer && Bg_ServerTransfer->Active());
        frame->SetActive(shows);
        if (shows)
            frame->SetPosition(NeedsBothLists() ? Vec3(0, 305, 0) : Vec3(473, 99, 0));
    }
    const CONTENTS_DATA& event = Switch(LevelEvent);
    // Without a leader the label asks for one or says so through its own text. With a leader the
    // event's three options fill the text, but only while the event is active; otherwise the label
    // keeps what it had.
    if (!Global().CHECK_HAVE_LEADER())
        UtilitySetting::SET_LABEL_FIXCOLOR(levelEventLabel, VDStringTable::Get(11984));
    else if (event.mActive)
        UtilitySetting::SET_LABEL_FIXCOLOR(
            levelEventLabel, VDStringTable::Get(11983, event.GetOption(0), event.GetOption(1), event.GetOption(2)));
}

// Moving to another server

int32_t CHARSELECTPanelUI::TransferTarget() {
    constexpr int32_t transfersFrom = 5000; // and the server's number
    const Ref<TITLEPanelUI> title = UIController::Find<TITLEPanelUI>("TITLE");
    const int32_t row = title ? title->currentSelectServerIndex() : -1;
    // A missing title gives row -1, which ends here before the title is used.
    if (row < 0 || row >= int32_t(title->Servers().size()))
        return 0;
    // Each server has its own switch: server 12 would be looked up under 5012. An inactive switch,
    // or one without scales, means that no transfer is open; otherwise the first scale is the
    // target.
    const CONTENTS_DATA& transfer = Switch(transfersFrom + title->Servers()[size_t(row)].mServerNumber);
    return transfer.mActive && !transfer.mScales.empty() ? transfer.mScales[0] : 0;
}

void CHARSELECTPanelUI::SetServerTransferMessage() {
    const int32_t target = TransferTarget();
    UtilitySetting::SET_ACTIVE_GAMEOBJECT(target != 0, Bg_ServerTransfer);
    if (target != 0)
        UtilitySetting::SET_LABEL_FIXCOLOR(Lb_ServerTransfer,
                                           VDStringTable::Get(12332, Data().GET_SERVER_NAME(target)));
}

void CHARSELECTPanelUI::OnClick_ServerTransfer(int32_t selectedSlotIndex) {
    // Kept in a field because the confirm callback, unlike the one for deleting, is given no slot.
    nServerTransferSlotIndex = selectedSlotIndex;
    PlayPressSound();
    if (!IsSlot(selectedSlotIndex))
        return;
    if (const int32_t tie =
            UtilitySetting::TieOf(Global().mG_AVATAR_INFO[selectedSlotIndex], {12326, 12325, 12328, 10366}))
        return ShowError(tie);
    if (const Ref<UIController> screens = UIController::Instance())
        screens->SetActiveServerTransferPopup({this, &CHARSELECTPanelUI::onConfirmServerTransferCallback},
                                              {this, &CHARSELECTPanelUI::ClosePopup});
}

void CHARSELECTPanelUI::onConfirmServerTransferCallback() {
    ClosePopup();
    // The target is looked up again on confirming, and nothing is sent if there is none by then.
    if (const int32_t target = TransferTarget())
        Await(Network().T_DELETE_AVATAR(nServerTransferSlotIndex + 1, target));
}

void CHARSELECTPanelUI::R_SERVER_TRANSFER_OK(int32_t slotnumber, int32_t) {
    UtilitySetting::SET_ACTIVE_GAMEOBJECT(false, Obj_Block);
    const int32_t moved = slotnumber - 1;
    if (!IsSlot(moved))
        return Debug::LogErrorFormat("the server moves slot {0}, which does not exist", slotnumber);
    Array<G_AVATAR_INFO>& characters = Global().mG_AVATAR_INFO;
    // The slot is emptied, not removed, so the other characters keep their slot numbers.
    characters[moved] = {};
    characters[moved].Initialize();
    // If the moved character was the chosen one, entry 0 takes over. If entry 0 itself moved, the
    // first one with a name does: with names left in 1 and 3, entry 1. If none is left, the index
    // stays 0 and the rebuild returns to the title. A choice of another character is not touched.
    if (moved == charAvatarSlotIndex) {
        charAvatarSlotIndex = 0;
        const auto first =
            std::ranges::find_if(characters, [](const G_AVATAR_INFO& other) { return !other.mAvatarName.empty(); });
        if (moved == 0 && first != characters.end())
            charAvatarSlotIndex = int32_t(first - characters.begin());
    }
    UtilitySetting::SetCurrAvatarSlot(charAvatarSlotIndex + 1);
    Reset_CharacterData();
}

void CHARSELECTPanelUI::R_SERVER_TRANSFER_FAIL(int32_t nIndex) {
    static constexpr int32_t reasons[] = {12331, 12336, 12329, 12330};
    UtilitySetting::SET_ACTIVE_GAMEOBJECT(false, Obj_Block);
    // Reasons count from 1, so 3 shows text 12329. A number outside the table shows the text of
    // reason 2 with an exclamation mark added, which tells the two cases apart.
    if (nIndex >= 1 && nIndex <= int32_t(std::size(reasons)))
        ShowError(reasons[nIndex - 1]);
    else
        ShowError(VDStringTable::Get(12336) + "!");
}
