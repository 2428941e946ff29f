#pragma once

#include "actors/effects/EffectKind.h"
#include "engine/Engine.h"
#include "records/G_ACTION_INFO.h"

struct EffectLook;
struct G_OBJECT_FOR_NPC;

/// An effect that belongs to an actor: the glow of a skill, the splash of a hit, the mark of a boss's attack. Actors
/// ask the play scene for one; it lends a place, and frees it when the effect has ended.
class EffectObject : public Component {
public:
    bool mValidState = false; // the place holds an effect
    int32_t mSortValue_1 = 0; // an EffectKind
    int32_t mSortValue_2 = 0; // its variant

    // To whom it belongs
    int32_t mMasterObjectSort = 0, mMasterObjectServerIndex = 0, mMasterObjectUniqueNumber = 0;
    G_ACTION_INFO mG_ACTION_INFO; // what that one did when the effect began
    int32_t mState = -1;          // an NPC's state then, plus 1

    double mCreateTime = 0; // when it began, in game time
    int32_t mPriority = 0;  // only what is as important may take its place

    bool Initialize();
    // Each begins an effect, in place of the one that is here.
    void Set(int32_t tSortValue_1, int32_t tSortValue_2, int32_t tMasterObjectSort, int32_t tMasterObjectServerIndex,
             int32_t tMasterObjectUniqueNumber, const G_ACTION_INFO& tG_ACTION_INFO, int32_t tPriority);
    void SetNPCEffect(int32_t tSortValue_1, int32_t tSortValue_2, int32_t tMasterObjectSort,
                      int32_t tMasterObjectServerIndex, int32_t tMasterObjectUniqueNumber,
                      const G_OBJECT_FOR_NPC& tG_NPC_INFO, int32_t tPriority);
    void SetAnimalEffect(int32_t tSortValue_1, int32_t tSortValue_2, int32_t tMasterObjectSort,
                         int32_t tMasterObjectServerIndex, int32_t tMasterObjectUniqueNumber, int32_t tPriority);
    /// Clears mValidState when the effect has ended.
    void Logic(float tTime);
    void Off();

    /// The owner's place in the pool of its sort; -1 when it is gone.
    int32_t GetMasterClientIndex() const;
    // The number of the effect that the owner's motion has; 0 for none (MotionEffects.cpp)
    int32_t GET_CHARACTER_MOTION_EFFECT() const;
    int32_t GET_MONSTER_MOTION_EFFECT(int32_t monsterIndex) const;

    static void Describe(Description& d);

private:
    void Begin(int32_t kind, int32_t variant, int32_t sort, int32_t serverIndex, int32_t uniqueNumber,
               int32_t priority);
    void LoadPrefab();
    bool IsOver() const;
    void Grow();

    const EffectLook* look = nullptr; // missing for a kind that does not exist
    float TimeForMotion = 0;          // since it began
    Ref<SceneObject> mObject;
};
