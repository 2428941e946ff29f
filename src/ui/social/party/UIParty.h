#pragma once

#include "ui/framework/UIObj.h"

class UINonePartyState;

/// The main menu's page of the party: how many are in it, or the ways into one. What a party can do stands in the play
/// screen's left menu, which the buttons open.
class UIParty : public UIObj {
public:
    Ref<Label> MenuLabel, BtnPartyDeleteLabel, BtnPartyTalkLabel, CurrPartyCntLabel;
    Ref<Label> PartyNickNameLabel, PartyCurrZoneLabel, PartyGuildNameLabel;

    bool isPartyOwner = false;
    int32_t tempPartyCnt = 0; // how many are in the party

    void Initialize(int32_t depth) override;
    void ActivateUI() override;
    void reset();
    void OnClickCreate();
    void OnClickSearch();
    void OnClickShow();

    static void Describe(Description& d);

private:
    static Ref<UINonePartyState> WaysIntoParty();

    Ref<SceneObject> inNone, inOne; // what shows then
};
