/*
 * The values are static, so whoever includes this reads and changes the same single copy, without
 * making an object.
 */
#pragma once

#include "data/ITEM_DATA.h"
#include "data/LEVEL_DATA.h"
#include "data/QUEST_DATA.h"
#include "data/SKILL_DATA.h"

/// Who plays, at a glance.
struct UserData {
    static inline std::string AccountName, CharacterName;
    static inline int32_t GameMoney = 0, CashMoney = 0;
    static inline LEVEL_DATA Level;
    static inline ITEM_DATA Item;
    static inline SKILL_DATA Skill;
    static inline QUEST_DATA Quest;
};
