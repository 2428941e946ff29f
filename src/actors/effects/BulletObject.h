#pragma once

#include "actors/effects/Body.h"
#include "core/VDQuadEqa.h"
#include "engine/Engine.h"
#include "records/G_ACTION_INFO.h"

#include <functional>

class PlayerActor;

enum class EMoveType : int32_t {
    None,
    Straight, // follows its target
    Parabola, // is lobbed at where the target stands
    Fixed,    // burns in its place
};

/// Something that was shot, on its way: a player's skill, what a monster throws. The play scene lends one for each
/// shot. It only shows the shot, except that the own character's client reports to the server what its shots hit,
/// and by what it is hit.
class BulletObject : public Component {
public:
    bool mValidState = false; // it flies, or its end still shows

    // Who shot
    int32_t mMasterObjectSort = 0; // 1 a player, else a monster
    int32_t mMasterObjectServerIndex = 0, mMasterObjectUniqueNumber = 0;
    int32_t mMasterObjectInfo_1 = 0, mMasterObjectInfo_2 = 0; // tribe and gender, or the monster's number

    enum State : int32_t { Free, ShotByPlayer, ShotByMonster, Ended, Struck, TargetGone };
    int32_t mState = Free;
    /// The shooter's at the moment of the shot, but with the shot's own place, speed and facing.
    G_ACTION_INFO mG_ACTION_INFO;

    bool Initialize();
    /// Sets out. The client index is the shooter's place in the pool of its sort.
    void Set(int32_t tMasterClientIndex, int32_t tMasterObjectSort, int32_t tMasterObjectServerIndex,
             int32_t tMasterObjectUniqueNumber, const G_ACTION_INFO& tG_ACTION_INFO);
    void Logic(float tTime);
    void Off();

    /// The target's place in the pool of its sort; -1 when it is gone.
    int32_t GetTargetClientIndex() const;
    /// What a player's shot looks like, by the shooter's action; 0 for nothing.
    int32_t GET_CHARACTER_BULLET_EFFECT() const;

    static void Describe(Description& d);

private:
    std::optional<Body> FindTarget() const;
    float Reach() const; // how far from the own character its target may be

    void LeavePlayer(const PlayerActor& player);
    void LeaveMonster(int32_t monster);
    void LeaveFrom(float radius, float height);
    bool Lob();
    void Show(const char* name, const std::function<Ref<SceneObject>()>& create);

    void FlyStraight(float tTime);
    void FlyForPlayer(float tTime);
    void FlyForMonster(float tTime);
    void FlyCurve(float tTime);
    struct Step {
        Vec3 from, to;
        bool arrives;
    };
    Step StepToward(const Body& target, float tTime);
    void ReportHit(int32_t hitState, int32_t sort, int32_t serverIndex, int32_t uniqueNumber) const;
    void End(State state);
    void Strike(int32_t effect); // ends it with an effect
    int32_t MonsterEffect() const;
    int32_t LateEffect() const;

    float TimeForMotion = 0;  // seconds in this state
    Ref<SceneObject> mObject; // the effect that shows
    EMoveType mMoveType = EMoveType::None;
    Vec3 mPBFirePos{0, 0, 0}, mPBMoveDir{0, 0, 0}; // where a lobbed shot begins, and the way to where it lands
    float mPBAccDist = 0;                          // of that way
    float mPBMoveTime = 0;                         // seconds that it takes
    VDQuadEqa mPBEqa;                              // the height on the way
};
