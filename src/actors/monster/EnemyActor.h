#pragma once

#include "engine/Engine.h"
#include "engine/base/Keeper.h"

class MonsterUIInfo;
struct G_ACTION_INFO;
struct G_OBJECT_FOR_MONSTER;

/// A monster in the zone. Doors and walls of castles are monsters too.
class EnemyActor : public Component {
    engine::Keeper kept; // of everything that is a reference below

public:
    EnemyActor();
    static void Describe(Description& d);

    bool mValidState = false; // a monster has this place
    int32_t ClientIndex = -1;
    int32_t ObjectIndex = -1, UniqueNumber = -1; // what the server calls it
    G_OBJECT_FOR_MONSTER& MonsterInfo;           // as the server last told
    float ObjectRadius = 0, ObjectHeight = 0;
    int32_t mPathTestValue = 0; // 1 once the search for a target has given it up
    Ref<MonsterUIInfo> mUIInfo; // the name plate of one that a player has summoned

    bool Initialize();
    void Set(int32_t tClientIndex, int32_t tObjectIndex, int32_t tUniqueNumber, const G_OBJECT_FOR_MONSTER& monster);
    void SetMonsterInfo(const G_OBJECT_FOR_MONSTER& monster);
    void R_G_ACTION_INFO_OK(const G_ACTION_INFO& action);
    void Off();
    void Logic(float tTime);
    /// Where it is.
    Vec3 GetCoord1() const;

    void UpdateShadowCastingMode(int32_t flag, bool val); // a flag is a reason to cast none
    void ResetShadowCastingMode();
    void SetEnemyMesh(bool isHalf); // whole, or damaged
    void SetPhase_1();
    void SetRaidBossBrotherhoodSkillActive(bool isActive);

    bool CanPicking() const; // by a touch
    bool Check_Door() const;
    bool Check_Wall() const;

private:
    void LoadModel();
    void PLAY_MOTION();
};
