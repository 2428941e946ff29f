/*
 * Lets a player without a party create or search one, and gives access to the parties found, which
 * stay in the owner's partyInfoList. A search sets a flag that ShowFoundParties uses up to open
 * the list once; later calls just fill a list that is still open.
 */
#include "ui/social/party/UINonePartyState.h"

#include "engine/scene/Description.h"
#include "net/S02_NETWORK_OBJECT.h"
#include "ui/social/party/UIPartyCreate.h"
#include "ui/social/party/UIPartyDefault.h"
#include "ui/social/party/UIPartyMatching.h"

DESCRIBE(UINonePartyState, Component, partyCreate, OnClickPartyCreate, OnClickPartySearch, OnClickPartyQuickJoin);

void UINonePartyState::Initialize(const Ref<UIPartyMatching>& owner) {
    ownerPartyMatch = owner;
    Reset();
}

void UINonePartyState::ClosePartyCreatePopup() {
    // Closing forgets the search, so an answer that comes later does not open a popup.
    searches = false;
    if (partyCreate)
        partyCreate->ClosePartyCreatePopup();
}

void UINonePartyState::OnClickPartyCreate() {
    searches = false;
    if (partyCreate)
        partyCreate->CreatePartyCreatePopup(UIPartyDefault::Settings, UIPartyDefault::Create, true);
}

void UINonePartyState::OnClickPartySearch() {
    if (ownerPartyMatch)
        ownerPartyMatch->InitPartyInfoList();
    // A request that gives back zero or false leaves the flag off, and no list will open for it.
    searches = Network().T_PARTY_SEARCH();
}

const C_PartyInfo* UINonePartyState::GetPartyInfo(int32_t index) const {
    // The count is 0 without an owner, so the owner is touched just when it is there. The pointer
    // leads into the vector and must not be kept across a change of the list.
    return index >= 0 && index < GetPartyInfoMaxCnt() ? &ownerPartyMatch->partyInfoList[size_t(index)] : nullptr;
}

int32_t UINonePartyState::GetPartyInfoMaxCnt() const {
    return ownerPartyMatch ? int32_t(ownerPartyMatch->partyInfoList.size()) : 0;
}

void UINonePartyState::ShowFoundParties() {
    if (!partyCreate)
        return;
    const Ref<UIPartyDefault> open = partyCreate->defaultPartySetting;
    // The flag is cleared as it is read, so the next call does not replace the popup under the
    // player's hands.
    if (std::exchange(searches, false))
        partyCreate->CreatePartyCreatePopup(UIPartyDefault::PartyList, UIPartyDefault::Create, false);
    else if (open && open->currPopupType == UIPartyDefault::PartyList)
        open->ShowParties();
}
