#pragma once

#include "ui/social/party/C_PartyInfo.h"

#include "engine/Engine.h"

class UIExistPartyState;
class UINonePartyState;

/// The party in the left menu: the members of the own one, or the ways into one. It keeps what the server tells of the
/// own party and of those that a search has found, and asks for news of the members while it shows.
///
/// A party has the name of its leader.
class UIPartyMatching : public Component {
public:
    /// That of the play screen; missing without one.
    static Ref<UIPartyMatching> Instance();

    Ref<Label> TitleLabel;
    Ref<UINonePartyState> uiNonePartyState; // shows while the own character is in no party
    Ref<UIExistPartyState> uiExistPartyState;
    std::vector<C_PartyInfo> partyInfoList; // each party once

    void Initialize();
    void SetActivate(bool isActive);

    // What the server tells

    /// A full party that is not known yet stays out.
    void UpdatePartyInfo(const G_PARTY_INFO& info);
    void UpdatePartyCreate(const G_PARTY_INFO& info);
    void UpdatePartyOption(const G_PARTY_INFO& info);
    void UpdatePartyMemberJoin(const G_PARTY_INFO& info);
    void UpdatePartyMemberLeave();
    void UpdatePartyMemberKickOff();
    void UpdatePartyMemberInfo(const C_PartyMemberInfo& member);
    void OnConfirmPartyCreate();
    void OnConfirmPartyOptionChange();

    /// Forgets all parties, before a search.
    void InitPartyInfoList() { partyInfoList.clear(); }
    /// Shows what fits: the own party, or the ways into one.
    void resetPartyInfoData();

    static void Describe(Description& d);

private:
    void Shown() override;
    void Hidden() override;

    C_PartyInfo* Find(const std::string& partyName);
    bool AddOwnParty();
    std::vector<C_PartyMemberInfo> GetPartMemberList();
    void UpdateUIMyPartyInfo();
    void ShowOwnPartyPage();
    void ShowTitle(const std::string& text);
    void setExistTitleLabel(const G_PARTY_INFO& info);
    void SendPartyInfo();
};
