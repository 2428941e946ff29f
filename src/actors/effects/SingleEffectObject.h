#pragma once

#include "engine/Engine.h"

/// An effect with a sound that shows for a while where somebody stands: the firework that a player lets off. It is
/// used again, and keeps what it has loaded for the next time.
class SingleEffectObject {
public:
    enum class E_STATE : int32_t { Ready, Standby, Start, Playing, End };
    enum class E_EFFECT_TYPE : int32_t { None, Firecracker };

    void Init();
    bool IsuUsable() const { return mState == E_STATE::Ready; }
    /// Shows it at the object's place after startTime seconds, for playingTime seconds.
    void Set(E_EFFECT_TYPE type, int32_t index, float startTime, float playingTime, const Ref<SceneObject>& tr);
    void Logic(float time);

    E_STATE State() const { return mState; }
    Ref<SceneObject> Shown() const { return mObject; }

private:
    void LoadPrefab();

    E_STATE mState = E_STATE::Ready;
    E_EFFECT_TYPE mType = E_EFFECT_TYPE::None;
    int32_t mIndex = 0;   // of what is loaded
    float mTotalTime = 0; // in this state
    float mStartTime = 0, mPlayingTime = 0;
    Ref<SceneObject> mTr; // where it shows
    Ref<SceneObject> mObject;
    Ref<AudioSource> mAudioSource;
};
