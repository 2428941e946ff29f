/*
 * Shows the other members of the own party in slots, and offers the options and the call to
 * gather. New data comes in through ShowMembers, which empties the slots, reads anew who leads,
 * fills the known members in from the front and marks the free places behind them. The buttons
 * come last, as they depend on the leadership just read.
 */
#include "ui/social/party/UIExistPartyState.h"

#include "core/S01_GLOBAL_OBJECT.h"
#include "core/VDStringTable.h"
#include "engine/scene/Description.h"
#include "engine/scene/SceneObject.h"
#include "engine/ui/TouchArea.h"
#include "net/S02_NETWORK_OBJECT.h"
#include "records/G_AVATAR_INFO.h"
#include "rules/CurrentCharacter.h"
#include "rules/Parties.h"
#include "ui/framework/Widgets.h"
#include "ui/social/party/UIPartyCreate.h"
#include "ui/social/party/UIPartyDefault.h"
#include "ui/social/party/UIPartyUserItem.h"

using namespace UtilitySetting;

DESCRIBE(UIExistPartyState, Component, btnOption, btnGatherMember, members, optionPopup, OnClickPartyOption,
         OnClickRecuruitPartyMember);

void UIExistPartyState::Initialize() {
    Reset();
    Object().SetActive(false);
}

void UIExistPartyState::Reset() {
    SET_ACTIVE_GAMEOBJECT(true, btnOption);
    SetActiveGatherPartyMember();
}

void UIExistPartyState::SetActiveGatherPartyMember() {
    setActiveGatherBtn(isPartyOwner);
}

void UIExistPartyState::setActiveGatherBtn(bool isActive) {
    SET_ACTIVE_GAMEOBJECT(isActive, btnGatherMember);
    if (btnGatherMember)
        SET_ENABLE_BOXCOLLIDER(isActive, btnGatherMember->Get<TouchArea>());
}

void UIExistPartyState::ClosePartyCreatePopup() {
    if (optionPopup)
        optionPopup->ClosePartyCreatePopup();
}

void UIExistPartyState::InitMemberData() {
    for (const Ref<UIPartyUserItem>& member : members)
        if (member)
            member->Initialize();
    // Must be read before Reset runs, which shows or hides the gather button by it.
    isPartyOwner = IsPartyLeader();
}

void UIExistPartyState::ShowMembers(bool isKnown, const std::vector<C_PartyMemberInfo>& list) {
    InitMemberData();
    // An unknown party leaves the slots empty and the buttons as they were.
    if (!isKnown)
        return;
    for (int32_t i = 0; i < std::min(int32_t(list.size()), members.Length()); ++i)
        if (members[i])
            members[i]->ShowMember(list[size_t(i)]);
    SetEmptyMemberData(int32_t(list.size()));
}

void UIExistPartyState::SetEmptyMemberData(int32_t emptyIndex) {
    // The own character has no slot, so a party for 5 has 4 others. With 2 members in the list,
    // slots 2 and 3 show a free place, and a slot from 4 on stays empty.
    const int32_t others = Global().mG_PARTY_INFO.mMemberNum - 1;
    for (int32_t i = emptyIndex; i < std::min(others, members.Length()); ++i)
        if (members[i])
            members[i]->ShowFreePlace();
    Reset();
}

void UIExistPartyState::OnClickPartyOption() {
    if (optionPopup)
        optionPopup->CreatePartyCreatePopup(UIPartyDefault::Settings, UIPartyDefault::Options, isPartyOwner);
}

void UIExistPartyState::OnClickRecuruitPartyMember() {
    const bool isTooSoon = GET_CURRENT_AVATAR().mPartyGatherTime >= 1;
    // While mPartyGatherTime is 1 or more nothing is sent, and the player gets the first text.
    // Otherwise a result other than 1 ends it here, without a message and with the button still
    // on.
    if (!isTooSoon && Network().T_PARTY_GATHER() != 1)
        return;
    Global().SHOW_MESSAGE_1(isTooSoon ? 10535_text : 990478_text);
    // Stays off until SetActiveGatherPartyMember runs again, which ShowMembers reaches through
    // Reset for a known party.
    setActiveGatherBtn(false);
}
