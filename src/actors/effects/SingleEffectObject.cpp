/*
 * Plays a loaded object and its sound for a set time, as a machine of states that Set starts and
 * Logic drives. It goes from Standby through Start, Playing and End back to Ready, by at most one
 * state in a call, so the object appears one call after the delay has run out. After End the
 * object is only hidden, and Set uses it again when the index is the same.
 */
#include "actors/effects/SingleEffectObject.h"

#include "assets/AssetLoad.h"
#include "core/OptionData.h"
#include "engine/base/Text.h"
#include "engine/scene/SceneObject.h"
#include "engine/sound/AudioSource.h"
#include "world/InGameManager.h"

using namespace engine;

void SingleEffectObject::Init() {
    *this = {};
}

void SingleEffectObject::Set(E_EFFECT_TYPE type, int32_t index, float startTime, float playingTime,
                             const Ref<SceneObject>& tr) {
    mTr = tr;
    mState = E_STATE::Standby;
    mType = type;
    mStartTime = startTime;
    mPlayingTime = playingTime;
    mTotalTime = 0;
    // The sound source sits on the destroyed object, so its reference is dropped too.
    if (index != mIndex) {
        mIndex = index;
        Destroy(mObject);
        mAudioSource = {};
    }
    if (!mObject)
        LoadPrefab();
    // Logic does nothing without an object, so Standby would last for good and IsuUsable would
    // stay false.
    if (!mObject) {
        mState = E_STATE::Ready; // for another one, of which there may be something to show
        return;
    }
    // Set here and not on loading, so an object used again follows the present option.
    mAudioSource->SetVolume(OptionData::Instance().OptionSetting.GetEnableEffectSound() ? 1 : 0);
    // Copied once: the effect stays where it began when the object moves on.
    mObject->SetWorldPosition(mTr->WorldPosition());
    mObject->SetWorldRotation(mTr->WorldRotation());
}

void SingleEffectObject::LoadPrefab() {
    if (mType != E_EFFECT_TYPE::Firecracker)
        return;
    // One name serves the prefab and the sound: index 7 gives FX_PROMO_00007.
    const std::string name = Format("FX_PROMO_{0:00000}", mIndex);
    mObject = AssetLoad::CreateEffectPromoPrefab(name);
    if (!mObject)
        return;
    mAudioSource = mObject->GetOrAdd<AudioSource>();
    mAudioSource->SetClip(AssetLoad::CreateEffectPromoOgg(name));
    mObject->SetParent(InGameManager::Instance()->mSingleEffectObject);
    // Hidden until Logic reaches Start, which keeps the delay.
    mObject->SetActive(false);
}

void SingleEffectObject::Logic(float time) {
    if (!mObject || mState == E_STATE::Ready)
        return;
    mTotalTime += time;
    switch (mState) {
    case E_STATE::Standby:
        if (mTotalTime >= mStartTime)
            mState = E_STATE::Start;
        break;
    case E_STATE::Start:
        mState = E_STATE::Playing;
        // Playing time counts from here, without the delay. With a delay of 0.5 and steps of 0.2,
        // the third call reaches Start at 0.6 and the fourth shows the object and begins again at
        // 0.
        mTotalTime = 0;
        mObject->SetActive(true);
        break;
    case E_STATE::Playing:
        if (mTotalTime >= mPlayingTime)
            mState = E_STATE::End;
        break;
    case E_STATE::End:
        mState = E_STATE::Ready;
        mObject->SetActive(false);
        break;
    case E_STATE::Ready:
        break;
    }
}
