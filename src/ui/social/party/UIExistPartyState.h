#pragma once

#include "ui/social/party/C_PartyInfo.h"

#include "engine/Engine.h"

class UIPartyCreate;
class UIPartyUserItem;

/// The own party: a slot for every other member and for every free place.
class UIExistPartyState : public Component {
public:
    Ref<SceneObject> btnOption, btnGatherMember;
    Array<Ref<UIPartyUserItem>> members;
    Ref<UIPartyCreate> optionPopup;
    bool isPartyOwner = false; // the own character leads the party

    void Initialize();
    /// Shows the buttons that the own character may press.
    void Reset();
    /// Empties all slots, then shows the members and the free places, if the party is known.
    void ShowMembers(bool isKnown, const std::vector<C_PartyMemberInfo>& list);
    /// The leader may call the members again.
    void SetActiveGatherPartyMember();
    void ClosePartyCreatePopup();

    void OnClickPartyOption();
    void OnClickRecuruitPartyMember();

    static void Describe(Description& d);

private:
    void InitMemberData();
    void SetEmptyMemberData(int32_t emptyIndex);
    void setActiveGatherBtn(bool isActive);
};
