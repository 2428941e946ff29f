/*
 * Runs the party popup, which shows the settings for a new party, the options of the own one or
 * the list of parties found. SetActiveType is the way in: it sets which choices can be pressed,
 * then the contents, then the visibility. What is chosen gathers in three fields, which
 * ShowChoices marks on the buttons and which the requests to create or to save send as they stand.
 * Closing tells the party tab which of the two tasks has ended.
 */
#include "ui/social/party/UIPartyDefault.h"

#include "core/S01_GLOBAL_OBJECT.h"
#include "core/VDStringTable.h"
#include "engine/scene/Description.h"
#include "engine/ui/Button.h"
#include "net/S02_NETWORK_OBJECT.h"
#include "records/G_PARTY_INFO.h"
#include "rules/Parties.h"
#include "ui/framework/Widgets.h"
#include "ui/social/party/UIPartyMatching.h"
#include "ui/social/party/UIPartySearchingScrollView.h"

using namespace UtilitySetting;

DESCRIBE(UIPartyDefault, UIObj, TitleLabel, PartyMemberCntLabel, ItemDistributeLabel, QuickPartyJoinLabel,
         OptionSaveBtnLabel, PartyCancelBtnLabel, PartyConfirmBtnLabel, ItemDistribute_EachLabel,
         ItemDistribute_TurnLabel, QuickPartyJoin_Y_Label, QuickPartyJoin_N_Label, Btns, ContentsRoot, BG_Lines,
         PartyMemeberCntBtns, ItemDistributeBtns, QuickJoinPartyBtns, ScrollView, OnClickPartyMember2,
         OnClickPartyMember3, OnClickPartyMember4, OnClickPartyMember5, OnClickItemDistribute_EACH,
         OnClickItemDistribute_TURN, OnClickQuickJoinParty_N, OnClickQuickJoinParty_Y, OnClickPartyCreate, OnClickExit,
         OnClickPartyOptionSave, OnClickPartyOut);

namespace {

// These are places in Btns, so their order must be that of the buttons in the scene.
enum Command : int32_t { CreateButton, CancelButton, SaveButton, LeaveButton };
// Taken from a number of members, this gives the place of its button: 2 members are at place 0 and
// 5 at place 3.
constexpr int32_t FewestMembers = 2;

void Show(const Array<Ref<SceneObject>>& objects, int32_t index, bool isActive) {
    // A place past the end is ignored, but a negative one must not be passed in.
    if (index < objects.Length())
        SET_ACTIVE_GAMEOBJECT(isActive, objects[index]);
}

/// Marks the one at this place, if there is one.
void Mark(const Array<Ref<SceneObject>>& choices, int32_t chosen) {
    constexpr int32_t mark = 1;
    // A choice with fewer than two children has no mark and is skipped. If the chosen place is not
    // in the array, the marks all go off.
    for (int32_t i = 0; i < choices.Length(); ++i)
        if (choices[i] && choices[i]->ChildCount() > mark)
            choices[i]->Child(mark)->SetActive(i == chosen);
}

/// From the first that is possible on.
void Enable(const Array<Ref<SceneObject>>& choices, bool isOn, int32_t first = 0) {
    // With isOn false the buttons all go off, whatever the first place is.
    for (int32_t i = 0; i < choices.Length(); ++i)
        if (const Ref<engine::Button> button = choices[i] ? choices[i]->Get<engine::Button>() : nullptr)
            button->SetEnabled(isOn && i >= first);
}

} // namespace

void UIPartyDefault::Initialize(int32_t depth) {
    setData(E_SCENE_TYPE::PLAY, Object());
    // Stays hidden until SetActiveType has chosen the contents.
    setactivate(false);
    ShowTexts();
    ShowChoices();
    const Ref<UIPartyMatching> tab = UIPartyMatching::Instance();
    // The list gets the panel that knows the parties found, so without the tab it is not set up.
    if (ScrollView && tab)
        ScrollView->Initialize(tab->uiNonePartyState);
    UIObj::Initialize(depth);
}

void UIPartyDefault::ShowTexts() {
    SET_LABEL(TitleLabel, VDStringTable::Get(100434));
    SET_LABEL(PartyMemberCntLabel, VDStringTable::Get(100437));
    SET_LABEL(ItemDistributeLabel, VDStringTable::Get(100438));
    SET_LABEL(QuickPartyJoinLabel, VDStringTable::Get(100439));
    SET_LABEL_FIXCOLOR(OptionSaveBtnLabel, VDStringTable::Get(100440));
    SET_LABEL_FIXCOLOR(PartyCancelBtnLabel, VDStringTable::Get(100085));
    SET_LABEL_FIXCOLOR(PartyConfirmBtnLabel, VDStringTable::Get(100434));
    SET_LABEL(ItemDistribute_EachLabel, VDStringTable::Get(100441));
    SET_LABEL(ItemDistribute_TurnLabel, VDStringTable::Get(100442));
    SET_LABEL(QuickPartyJoin_N_Label, VDStringTable::Get(100443));
    SET_LABEL(QuickPartyJoin_Y_Label, VDStringTable::Get(100444));
}

// What shows

void UIPartyDefault::SetActiveType(int32_t type, int32_t subType, bool partyOwner, bool isActive) {
    isPartyOwner = partyOwner;
    const int32_t members = HasParty() ? CountMembers(Global().mG_PARTY_INFO) : 0;
    // A party cannot be made smaller than it is: with 4 members the first place is 4 - 2 = 2,
    // which leaves the buttons for 4 and 5. Without a party it is -2, so a creator can press them
    // all.
    Enable(PartyMemeberCntBtns, isPartyOwner, members - FewestMembers);
    Enable(ItemDistributeBtns, isPartyOwner);
    Enable(QuickJoinPartyBtns, isPartyOwner);
    setCurrActiveContentsType(type, subType);
    setactivate(isActive);
}

void UIPartyDefault::setCurrActiveContentsType(int32_t type, int32_t subType) {
    currPopupType = type;
    currPopupSubType = subType;
    // A type out of range is remembered but leaves the contents as they were.
    if (type < Settings || type > PartyList)
        return;
    for (int32_t i = 0; i < ContentsRoot.Length(); ++i)
        Show(ContentsRoot, i, i == type);
    // The lines go with the settings alone; Unused leaves them as they are.
    if (type != Unused)
        SET_ACTIVE_GAMEOBJECT(type == Settings, BG_Lines);
    if (type == Settings)
        ShowSettings(subType);
}

void UIPartyDefault::ShowSettings(int32_t subType) {
    const bool creates = subType == Create;
    // An existing party brings its own values. For a new one the fields keep what they hold, as
    // there is no record to read.
    if (!creates)
        setPartyOptionSet();
    Show(Btns, CreateButton, creates);
    Show(Btns, CancelButton, true);
    // Who does not lead sees the options without being able to save them, but may leave like the
    // leader.
    Show(Btns, SaveButton, !creates && isPartyOwner);
    Show(Btns, LeaveButton, !creates);
}

void UIPartyDefault::setPartyOptionSet() {
    const G_PARTY_INFO& own = Global().mG_PARTY_INFO;
    // Overwrites the three choices, so what was picked and not saved is gone when the options open
    // again.
    currPartyMemberCnt = own.mMemberNum;
    currItemDistributeIndex = own.mItemRule;
    currQuickJoinPartyIndex = own.mSearchRule;
    ShowChoices();
}

void UIPartyDefault::ShowParties() {
    if (ScrollView)
        ScrollView->Reset();
}

void UIPartyDefault::ShowChoices() {
    // The rules count from 1 and the places from 0, so rule 1 marks place 0. A rule of 0 gives -1
    // and marks nothing.
    constexpr int32_t first = 1;
    Mark(PartyMemeberCntBtns, currPartyMemberCnt - FewestMembers);
    Mark(ItemDistributeBtns, currItemDistributeIndex - first);
    Mark(QuickJoinPartyBtns, currQuickJoinPartyIndex - first);
}

// What the player does

void UIPartyDefault::Pick(int32_t& choice, int32_t value) {
    // Holds the same rule as the disabled buttons. A creator passes, since UINonePartyState opens
    // the settings with partyOwner true.
    if (!isPartyOwner)
        return;
    choice = value;
    ShowChoices();
}

void UIPartyDefault::OnClickPartyCreate() {
    // The list of parties is opened with the subtype Create too, and there this button just closes
    // the popup.
    if (currPopupType != Settings)
        return OnClickExit();
    Network().T_PARTY_CREATE(currPartyMemberCnt, currItemDistributeIndex, currQuickJoinPartyIndex);
}

void UIPartyDefault::OnClickPartyOptionSave() {
    // Without a party, or for who does not lead it, nothing is sent.
    if (HasParty() && isPartyOwner)
        Network().T_PARTY_OPTION(currPartyMemberCnt, currItemDistributeIndex, currQuickJoinPartyIndex);
}

void UIPartyDefault::OnClickPartyOut() {
    Network().T_PARTY_LEAVE();
}

void UIPartyDefault::OnClickExit() {
    setactivate(false);
    const Ref<UIPartyMatching> tab = UIPartyMatching::Instance();
    // The subtype decides and not the type, so leaving the list of parties, which opens as Create,
    // also ends in OnConfirmPartyCreate. Without the tab the popup is just hidden.
    if (tab && currPopupSubType == Create)
        tab->OnConfirmPartyCreate();
    else if (tab)
        tab->OnConfirmPartyOptionChange();
}
