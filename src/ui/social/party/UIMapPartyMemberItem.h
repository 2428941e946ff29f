#pragma once

#include "engine/Engine.h"

#include <string>

/// A member of the party beside a map.
class UIMapPartyMemberItem : public Component {
public:
    Ref<Sprite> partyMemberIconSpr;
    Ref<Label> partyMemberNameLabel, partyMemberLvLabel;

    void setPartyMemberIcon(bool isPartyKing);
    void setPartyMemberNameLabel(const std::string& name);
    void setPartyMemberLvLabel(int32_t lv);

    static void Describe(Description& d);
};
