#pragma once

#include "ui/social/party/C_PartyInfo.h"

#include "engine/Engine.h"

class UIPartyCreate;
class UIPartyMatching;

/// The ways into a party, for who is in none.
class UINonePartyState : public Component {
public:
    Ref<UIPartyCreate> partyCreate;
    Ref<UIPartyMatching> ownerPartyMatch;

    void Initialize(const Ref<UIPartyMatching>& owner);
    void Reset() { ClosePartyCreatePopup(); }
    void ClosePartyCreatePopup();

    void OnClickPartyCreate();
    void OnClickPartySearch();
    void OnClickPartyQuickJoin() {}

    // The parties that a search has found

    const C_PartyInfo* GetPartyInfo(int32_t index) const; // null when there is none
    int32_t GetPartyInfoMaxCnt() const;
    /// Opens their list after a search, and fills it again while it is open.
    void ShowFoundParties();

    static void Describe(Description& d);

private:
    bool searches = false; // and no party has shown yet
};
