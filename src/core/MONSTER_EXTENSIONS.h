#pragma once

#include <cstdint>

struct G_ACTION_INFO;
struct G_OBJECT_FOR_MONSTER;

/// Rules of monsters, by one in the zone or by its number in the monster table.
class MONSTER_EXTENSIONS {
public:
    static bool Check_ShowMonterHpBar(const G_OBJECT_FOR_MONSTER& monsterInfo);
    static bool Check_ShowMonterDamegeHUD(const G_OBJECT_FOR_MONSTER& monsterInfo);
    /// The tribe that it fights for; 0 for none.
    static int32_t GetMonsterTribe(int32_t monsterIndex);

    // When a summoned monster vanishes, in seconds since 1970, and how long until then: negative behind it
    static int32_t GetSummonMonsterFinishTime(const G_OBJECT_FOR_MONSTER& monsterInfo);
    static double GetSummonMonterLeftTime(const G_OBJECT_FOR_MONSTER& monsterInfo);
    /// Whether it is being sent away rather than killed.
    static bool Check_MonsterBanishing(const G_ACTION_INFO& actionInfo);

    // Monsters of events. All of them run away, and their body and the effect of hits change.

    static bool Check_ChangeMeshMonster(int32_t monsterIndex) { return monsterIndex >= 857 && monsterIndex <= 865; }
    static bool Check_ChangeHitEffect(int32_t monsterIndex) { return Check_ChangeMeshMonster(monsterIndex); }
    static bool Check_RunAWayMonster(int32_t monsterIndex) { return Check_ChangeMeshMonster(monsterIndex); }
    static bool Check_WaterMelon(int32_t monsterIndex) { return monsterIndex >= 857 && monsterIndex <= 859; }
    static bool Check_Uja(int32_t monsterindex) { return monsterindex >= 860 && monsterindex <= 862; }
    static bool Check_SnowMan(int32_t monsterindex) { return monsterindex >= 863 && monsterindex <= 865; }
};
