#pragma once

#include "engine/base/Maths.h"
#include "records/G_PARTY_INFO.h"

#include <vector>

/// What the server has told of a party's member.
struct C_PartyMemberInfo {
    std::string tPartyName, tMemberName;
    int32_t tTribe_1 = 0, tTribe_2 = 0;
    int32_t tLevel = 0; // 0 unknown
    int32_t tZoneNumber = 0;
    engine::Vec3 Pos{};
    int32_t tLifeInfo_1 = 0, tLifeInfo_2 = 0; // the most, and what is left
    bool IsPartyOwner = false;
};

/// A party with those of its members that are known more closely.
struct C_PartyInfo {
    G_PARTY_INFO PartyInfo;
    std::vector<C_PartyMemberInfo> MemberList; // each name once
};
