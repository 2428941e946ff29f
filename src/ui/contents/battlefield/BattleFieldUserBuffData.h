#pragma once

#include "engine/Engine.h"

#include <string>
#include <vector>

class PlayerActor;

/// What the battlefield grants one player at the moment.
struct BattleFieldUserBuffData {
    struct ActiveBuffData {
        int32_t skillIndex = 0;
        int32_t remainTime = 0; // seconds
    };
    /// Shares that are added to the player's numbers.
    struct CorrectionUserStatus {
        float attack = 0, defense = 0, elementAttack = 0, elementDefense = 0;
        bool IsActiveCorrenctionBuff() const {
            return attack != 0 || defense != 0 || elementAttack != 0 || elementDefense != 0;
        }
    };

    std::string nickName;
    Ref<PlayerActor> playerActor; // while there is one of that name
    std::vector<ActiveBuffData> listActiveBuffDatas;
    CorrectionUserStatus correctionUserStatus;
};
