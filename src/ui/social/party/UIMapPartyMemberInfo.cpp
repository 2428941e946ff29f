/*
 * Keeps the list beside a map current: whenever it shows, it asks the server for the members and
 * sets the list up, and later news refreshes the rows.
 */
#include "ui/social/party/UIMapPartyMemberInfo.h"

#include "core/S01_GLOBAL_OBJECT.h"
#include "engine/scene/Description.h"
#include "engine/scene/SceneObject.h"
#include "net/S02_NETWORK_OBJECT.h"
#include "records/G_PARTY_INFO.h"
#include "rules/Parties.h"
#include "ui/social/party/UIMapPartyMemberScrollView.h"

DESCRIBE(UIMapPartyMemberInfo, Component, scrollView);

void UIMapPartyMemberInfo::Shown() {
    Initialize();
}

void UIMapPartyMemberInfo::Initialize() {
    // Without a party nothing is asked, but the list is still set up.
    if (UtilitySetting::HasParty())
        Network().T_PARTY_MEMBER();
    if (scrollView)
        scrollView->Initialize();
}

void UIMapPartyMemberInfo::SetActive(bool isActive) {
    Object().SetActive(isActive);
}

void UIMapPartyMemberInfo::AddPartyMemberData(const std::string& partyName) {
    // News under another party's name is dropped.
    if (scrollView && partyName == Global().mG_PARTY_INFO.mPartyName)
        scrollView->Reset();
}
