#pragma once

#include "engine/Engine.h"

#include <string>
#include <vector>

class UIBattleFieldPartySlot;

enum class E_BATTLE_ROYAL_MEMBER_STATE : int32_t { Live, Dead, Out };

/// The party that the battle field put the own character into.
struct BattleFieldPartyData {
    struct MemberData {
        std::string userName;
        E_BATTLE_ROYAL_MEMBER_STATE userState = E_BATTLE_ROYAL_MEMBER_STATE::Live;
        Vec3 userPos{0, 0, 0};
        Ref<UIBattleFieldPartySlot> userIconSlot; // missing for the own character

        void UpdateUserIconSlot(int32_t iconType); // an E_ICON_TYPE
    };

    std::string partyName;
    int32_t memberCount = 0;
    int32_t myIndex = -1; // the own character among the members
    std::vector<MemberData> listMemberData;
    bool isReady = true; // the server may be asked for somebody to watch

    void Init() { *this = {}; }
};
