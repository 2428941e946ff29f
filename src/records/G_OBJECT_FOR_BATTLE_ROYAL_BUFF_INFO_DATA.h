#pragma once

#include "records/Wire.h"

/// One buff that acts on a participant of the battle royal.
struct G_OBJECT_FOR_BATTLE_ROYAL_BUFF_INFO_DATA : WireRecord<G_OBJECT_FOR_BATTLE_ROYAL_BUFF_INFO_DATA> {
    int32_t mBuffSkillIndex = 0;
    int32_t mBuffRemainTime = 0;

    template <class Visit, class... Self> static void Wire(Visit& visit, Self&... self) {
        visit(self.mBuffSkillIndex...);
        visit(self.mBuffRemainTime...);
    }

    void Initialize() { *this = {}; }
};
