/*
 * Keeps a list of parties with their known members, and switches the left menu between the page of
 * the own party and the page with the ways into one. Which party is the own one is read from the
 * global G_PARTY_INFO, not from the arguments, so that record has to be current before an Update
 * method runs. Data goes into partyInfoList first; UpdateUIMyPartyInfo then derives the title and
 * the member rows from it. While the panel shows, a repeating call asks the server for the
 * members, and UpdatePartyMemberInfo stores what is told of one.
 */
#include "ui/social/party/UIPartyMatching.h"

#include "core/S01_GLOBAL_OBJECT.h"
#include "core/VDStringTable.h"
#include "engine/base/Limited.h"
#include "engine/scene/Description.h"
#include "engine/scene/SceneObject.h"
#include "engine/ui/Label.h"
#include "engine/ui/TextLayout.h"
#include "net/S02_NETWORK_OBJECT.h"
#include "records/G_AVATAR_INFO.h"
#include "rules/CurrentCharacter.h"
#include "rules/Parties.h"
#include "ui/framework/Widgets.h"
#include "ui/hud/UIInGame.h"
#include "ui/hud/UI_LEFT_MENU.h"
#include "ui/social/party/UIExistPartyState.h"
#include "ui/social/party/UINonePartyState.h"

using namespace UtilitySetting;

DESCRIBE(UIPartyMatching, Component, TitleLabel, uiNonePartyState, uiExistPartyState);

namespace {

constexpr size_t MostParties = 100, MostMembers = 30; // of whom it remembers what the server told

const G_PARTY_INFO& OwnParty() {
    return Global().mG_PARTY_INFO;
}

bool IsOther(const std::string& member) {
    return !member.empty() && member != GET_CURRENT_AVATAR().mAvatarName;
}

/// Replaces what was known of him, or adds him.
void Keep(std::vector<C_PartyMemberInfo>& members, const C_PartyMemberInfo& member) {
    // The name is the key, so a member is listed once however often news of him comes.
    const auto known = std::ranges::find(members, member.tMemberName, &C_PartyMemberInfo::tMemberName);
    if (known == members.end())
        engine::AddLimited(members, member, MostMembers);
    else
        *known = member;
}

/// One of whom the server has told nothing yet.
C_PartyMemberInfo Unknown(const std::string& name, int32_t life) {
    // A party bears its leader's name, so comparing the two names is enough to tell whether he
    // leads. Both life values are the same number: 1 and 1 reads as full, 0 and 0 as empty.
    return {.tPartyName = OwnParty().mPartyName,
            .tMemberName = name,
            .tLifeInfo_1 = life,
            .tLifeInfo_2 = life,
            .IsPartyOwner = name == OwnParty().mPartyName};
}

} // namespace

Ref<UIPartyMatching> UIPartyMatching::Instance() {
    const Ref<UIInGame> hud = UIInGame::Instance();
    return hud && hud->LeftTopMenu ? hud->LeftTopMenu->partyMachInfo : nullptr;
}

void UIPartyMatching::Initialize() {
    if (uiNonePartyState)
        uiNonePartyState->Initialize(this);
    if (uiExistPartyState)
        uiExistPartyState->Initialize();
    // Without a party, names left in the global record would still be taken for members by the
    // loops over mMemberName.
    if (!HasParty())
        for (std::string& name : Global().mG_PARTY_INFO.mMemberName)
            name.clear();
    UpdateUIMyPartyInfo();
}

void UIPartyMatching::SetActivate(bool isActive) {
    // The pages are chosen only on the way from hidden to shown, and before the object turns
    // active, so that the wrong page does not appear first.
    if (isActive && !Object().Active())
        resetPartyInfoData();
    Object().SetActive(isActive);
}

void UIPartyMatching::Shown() {
    constexpr float Interval = 10;
    CallEvery(&UIPartyMatching::SendPartyInfo, 0, Interval);
}

void UIPartyMatching::Hidden() {
    CancelCalls(&UIPartyMatching::SendPartyInfo);
}

/// Only when there is somebody to ask for.
void UIPartyMatching::SendPartyInfo() {
    const Array<std::string>& members = OwnParty().mMemberName;
    // The length check has to come before members[0]. That first name must match the party the
    // character is in, or the list belongs to another party; a count of 1 means the player is
    // alone.
    if (HasParty() && members.Length() > 0 && members[0] == GET_CURRENT_AVATAR().mPartyName &&
        CountMembers(OwnParty()) != 1)
        Network().T_PARTY_MEMBER();
}

// What is known of parties

C_PartyInfo* UIPartyMatching::Find(const std::string& partyName) {
    // The result points into partyInfoList. Adding a party or clearing the list can make it
    // invalid, so look it up again afterwards instead of keeping it.
    const auto found = std::ranges::find_if(
        partyInfoList, [&](const C_PartyInfo& party) { return party.PartyInfo.mPartyName == partyName; });
    return found == partyInfoList.end() ? nullptr : &*found;
}

void UIPartyMatching::UpdatePartyInfo(const G_PARTY_INFO& info) {
    // A known party is overwritten even if it has become full, and keeps its MemberList. A new one
    // needs a free place: 4 of 5 is added with no members yet, 5 of 5 is left out.
    if (C_PartyInfo* known = Find(info.mPartyName))
        known->PartyInfo = info;
    else if (CountMembers(info) < info.mMemberNum)
        engine::AddLimited(partyInfoList, {info, {}}, MostParties);
}

/// False when it is known already, or there is none.
bool UIPartyMatching::AddOwnParty() {
    if (OwnParty().mPartyName.empty() || Find(OwnParty().mPartyName))
        return false;
    C_PartyInfo own;
    own.PartyInfo.Initialize();
    own.PartyInfo.Assign(OwnParty());
    engine::AddLimited(partyInfoList, own, MostParties);
    return true;
}

void UIPartyMatching::UpdatePartyMemberInfo(const C_PartyMemberInfo& member) {
    // This has to come before Find, since adding the own party can move the list's elements and
    // leave an earlier pointer dangling.
    const bool isNew = AddOwnParty();
    C_PartyInfo* party = Find(member.tPartyName);
    if (party && isNew) {
        constexpr int32_t full = 1;
        for (const std::string& name : OwnParty().mMemberName)
            if (IsOther(name))
                Keep(party->MemberList, Unknown(name, full));
    } else if (party && IsOther(member.tMemberName)) {
        Keep(party->MemberList, member);
    }
    // In a party the own page is drawn anew; otherwise the news can only concern the search
    // results, so those are.
    if (HasParty())
        UpdateUIMyPartyInfo();
    else if (uiNonePartyState)
        uiNonePartyState->ShowFoundParties();
}

/// The others in the own party, in its order.
std::vector<C_PartyMemberInfo> UIPartyMatching::GetPartMemberList() {
    std::vector<C_PartyMemberInfo> members;
    const C_PartyInfo* party = Find(OwnParty().mPartyName);
    if (!party)
        return members;
    // The order comes from the global record, not from MemberList, which is in order of arrival.
    // Someone without an entry still gets a row, with life 0 of 0.
    for (const std::string& name : OwnParty().mMemberName) {
        const auto known = std::ranges::find(party->MemberList, name, &C_PartyMemberInfo::tMemberName);
        if (IsOther(name))
            members.push_back(known == party->MemberList.end() ? Unknown(name, 0) : *known);
    }
    return members;
}

// Showing them

void UIPartyMatching::resetPartyInfoData() {
    const bool hasParty = HasParty();
    // The title is only switched off here. ShowTitle switches it on, once there is a text for it.
    if (!hasParty)
        SET_ACTIVE_GAMEOBJECT(false, TitleLabel);
    SET_ACTIVE_GAMEOBJECT(!hasParty, uiNonePartyState);
    SET_ACTIVE_GAMEOBJECT(hasParty, uiExistPartyState);
}

void UIPartyMatching::ShowTitle(const std::string& text) {
    SET_LABEL(TitleLabel, text);
    SET_ACTIVE_GAMEOBJECT(true, TitleLabel);
}

void UIPartyMatching::UpdateUIMyPartyInfo() {
    const G_PARTY_INFO& own = OwnParty();
    if (own.mPartyName.empty()) {
        // Without an own party the list is emptied too, search results included, and the options
        // popup closes. OnConfirmPartyOptionChange then ends in resetPartyInfoData, which brings
        // up the ways into a party.
        partyInfoList.clear();
        return OnConfirmPartyOptionChange(); // there is nothing left to change
    }
    ShowTitle(VDStringTable::Get(10537, engine::AsWritten(own.mPartyName), CountMembers(own), own.mMemberNum));
    if (uiExistPartyState)
        uiExistPartyState->ShowMembers(Find(own.mPartyName) != nullptr, GetPartMemberList());
    resetPartyInfoData();
}

/// After its leader has made or changed it, the title reads otherwise.
void UIPartyMatching::setExistTitleLabel(const G_PARTY_INFO& info) {
    if (Find(info.mPartyName))
        ShowTitle(engine::AsWritten(OwnParty().mPartyName) +
                  VDStringTable::Get(10539, CountMembers(OwnParty()), OwnParty().mMemberNum));
}

void UIPartyMatching::ShowOwnPartyPage() {
    if (uiNonePartyState)
        uiNonePartyState->Reset();
    if (uiExistPartyState)
        uiExistPartyState->Reset();
    UpdateUIMyPartyInfo();
}

void UIPartyMatching::UpdatePartyCreate(const G_PARTY_INFO& info) {
    // The order matters: the page refresh writes the ordinary title, and setExistTitleLabel then
    // replaces it. The other way round the new title would be lost at once.
    ShowOwnPartyPage();
    setExistTitleLabel(info);
}

void UIPartyMatching::UpdatePartyOption(const G_PARTY_INFO& info) {
    ShowOwnPartyPage();
    setExistTitleLabel(info);
}

void UIPartyMatching::UpdatePartyMemberJoin(const G_PARTY_INFO& info) {
    OnConfirmPartyCreate();
    Network().T_PARTY_MEMBER();
    UpdatePartyInfo(info);
    UpdateUIMyPartyInfo();
}

void UIPartyMatching::UpdatePartyMemberLeave() {
    // Once the own party is gone there is nobody left to ask about; the refresh below then clears
    // the list.
    if (!OwnParty().mPartyName.empty())
        Network().T_PARTY_MEMBER();
    UpdateUIMyPartyInfo();
}

void UIPartyMatching::UpdatePartyMemberKickOff() {
    // An empty own party here means that the player himself was sent away, so he is told. If it
    // was somebody else, this is the same as a member leaving.
    if (OwnParty().mPartyName.empty())
        Global().SHOW_MESSAGE_1(10538);
    UpdatePartyMemberLeave();
}

void UIPartyMatching::OnConfirmPartyCreate() {
    if (uiNonePartyState)
        uiNonePartyState->ClosePartyCreatePopup();
}

void UIPartyMatching::OnConfirmPartyOptionChange() {
    if (uiExistPartyState)
        uiExistPartyState->ClosePartyCreatePopup();
    resetPartyInfoData();
}
