#pragma once

#include "actors/model/CastsShadow.h"
#include "engine/Engine.h"
#include "engine/base/Keeper.h"

#include <string>

class MonsterUIInfo;
struct G_ACTION_INFO;
struct G_OBJECT_FOR_NPC;

/// An NPC in the zone. It stands where the server says, and is one of the things that a siege or a board for
/// declarations needs rather than a person when its number says so.
class NPCActor : public Component, public CastsShadow {
    engine::Keeper kept; // of everything that is a reference below

public:
    NPCActor();
    static void Describe(Description& d);

    bool mValidState = false; // an NPC has this place
    int32_t ClientIndex = -1;
    int32_t ObjectIndex = -1, UniqueNumber = -1; // what the server calls it
    G_OBJECT_FOR_NPC& NpcInfo;                   // as the server last told
    Ref<SceneObject> mObject;                    // the model, if it has one
    Ref<MonsterUIInfo> mUIInfo;                  // the name plate, if it has one
    float ObjectRadius = 0, ObjectHeight = 0;

    bool Initialize();
    void Set(int32_t tClientIndex, int32_t tObjectIndex, int32_t tUniqueNumber, const G_OBJECT_FOR_NPC& npc);
    void SetNPCInfo(const G_OBJECT_FOR_NPC& npc);
    void R_G_ACTION_INFO_OK(const G_ACTION_INFO& action);
    void CHANGE_ACTION(int32_t tActionIndex, bool tCheckCrossFadeAnimation);
    void Off();
    void Logic(float tTime);
    Vec3 GetCoord1() const;
    void HitEffect();
    void BulletHitEffect();

    bool IsRendererActive = true;
    bool IsForceRendererActive = true; // it is drawn only while both are true
    void ActivateRenderer(bool val);
    void ForceActivateRenderer(bool val);
    bool Check_ShowRenderer() const; // for those that only the master of a castle sees
    bool Check_ShowName() const;
    void ShowNpcName(bool val);

    static std::string MotionToString(int32_t MotionIndex);

private:
    void LoadModel();
    void MakeNamePlate();
    void PLAY_MOTION(bool tCheckCrossFadeAnimation);
    bool FindClip(const std::string& name);
    void CreateEffect(int32_t kind, int32_t variant);

    Ref<ClipPlayer> mAnim;
    float mTimeForMotion = 0, mTotalMotionTimeLength = 0; // since the present motion began, and of all of it
};
