#pragma once

#include "engine/Engine.h"
#include "engine/base/Keeper.h"

class MonsterUIInfo;
struct G_ACTION_INFO;
struct G_OBJECT_FOR_NPC;

/// An NPC in the zone.
class NPCActor : public Component {
    engine::Keeper kept; // of everything that is a reference below

public:
    NPCActor();
    static void Describe(Description& d);

    bool mValidState = false; // an NPC has this place
    int32_t ClientIndex = -1;
    int32_t ObjectIndex = -1, UniqueNumber = -1; // what the server calls it
    G_OBJECT_FOR_NPC& NpcInfo;                   // as the server last told
    float ObjectRadius = 0, ObjectHeight = 0;
    Ref<MonsterUIInfo> mUIInfo; // the name plate, if it has one

    bool Initialize();
    void Set(int32_t tClientIndex, int32_t tObjectIndex, int32_t tUniqueNumber, const G_OBJECT_FOR_NPC& npc);
    void SetNPCInfo(const G_OBJECT_FOR_NPC& npc);
    void R_G_ACTION_INFO_OK(const G_ACTION_INFO& action);
    void Off();
    void Logic(float tTime);
    Vec3 GetCoord1() const;

    bool IsRendererActive = true;
    bool IsForceRendererActive = true; // it is drawn only while both are true
    void ActivateRenderer(bool val);
    void ForceActivateRenderer(bool val);
    bool Check_ShowRenderer() const; // for those that stand only in some castles
    void ShowNpcName(bool val);
    void UpdateShadowCastingMode(int32_t flag, bool val); // a flag is a reason to cast none
    void ResetShadowCastingMode();

private:
    void LoadModel();
    void PLAY_MOTION(bool tCheckCrossFadeAnimation);
};
