#pragma once

#include "engine/Engine.h"

#include <string>

struct C_PartyInfo;
struct C_PartyMemberInfo;

/// A party that looks for members, with those who are known to be in it.
class UIPartySearchingItem : public Component {
public:
    std::string currPartyName;
    int32_t currPartyMaxNum = 0;
    Ref<Label> partyDescLabel, partyMemberCntLabel;
    // For each member's place
    Array<Ref<SceneObject>> MemberObj;
    Array<Ref<Label>> Name, Level;
    Array<Ref<Sprite>> Icon;

    void Initialize(const C_PartyInfo& partyInfo);
    void OnClickPartyEnter();

    static void Describe(Description& d);

private:
    void ShowMember(int32_t place, const C_PartyMemberInfo& member);
};
