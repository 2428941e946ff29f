#pragma once

#include "ui/framework/UIObj.h"

/// The main menu's page of the party: its headings and how many are in it. What a party can do stands in the play
/// screen's left menu.
class UIParty : public UIObj {
public:
    Ref<Label> MenuLabel, BtnPartyDeleteLabel, BtnPartyTalkLabel, CurrPartyCntLabel;
    Ref<Label> PartyNickNameLabel, PartyCurrZoneLabel, PartyGuildNameLabel;

    bool isPartyOwner = false;
    int32_t tempPartyCnt = 0; // how many are in the party

    void Initialize(int32_t depth) override;
    void ActivateUI() override;

    static void Describe(Description& d);

private:
    void reset();
};
