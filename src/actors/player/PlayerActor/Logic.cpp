/*
 * Drives a player through one frame: timers first, then the step of the present action, then what
 * follows from the new state. The first part runs for every player, while duel distance and battle
 * state concern the own character. Network calls are held back by timers or by a pending answer
 * and are tried again in a later frame.
 */
#include "actors/player/PlayerActor.h"
#include "assets/AssetLoad.h"
#include "core/S01_GLOBAL_OBJECT.h"
#include "engine/base/Clock.h"
#include "engine/scene/SceneObject.h"
#include "net/S02_NETWORK_OBJECT.h"
#include "records/G_OBJECT_FOR_AVATAR.h"
#include "rules/Fights.h"
#include "ui/contents/battlefield/UIPvp.h"
#include "world/InGameManager.h"
#include "world/Pools.h"
#include "world/services/S04_UTILITY_OBJECT.h"

using namespace engine;

void PlayerActor::Logic(float tTime) {
    // After a long pause the action step gets one second at most, so nobody is carried far in one
    // go. The timers still get the full time.
    constexpr float LongestStep = 1;
    RunTimers(tTime);
    // Without a loaded model the action stands still, but timers, buffs and reports go on.
    if (mSKELETON && mModelAnim)
        if (const ActionStep step = StepOf(AvatarInfo.mG_ACTION_INFO.mIndex))
            (this->*step)(std::min(tTime, LongestStep));
    ReportPlace(tTime);
    ShowBuffs();
    CheckZoneMove();
    CheckLifeAutoDrinkPotion();
    if (!IsOwn())
        return;
    CheckDuelDistance();
    CalmDown();
}

void PlayerActor::RunTimers(float tTime) {
    // Advanced before the action step, so its tests for the end of the motion already include this
    // frame.
    mTimeForMotion += tTime;
    // Each timer stops at the first value below 0, so a negative one has run out.
    for (float* left : {&mPostTimeForLifeCoolTime, &mPostTimeForBulletCoolTime, &manaBanLeft})
        if (*left >= 0)
            *left -= tTime;

    namespace Shared = UtilitySetting;
    if (!IsOwn() || !Shared::USE_HOSIN_SKILL_DELAY_T_INITIATE)
        return;
    Shared::DELTA_HOSIN_USE_T += tTime;
    // Falls from 1 to 0 over the delay: after 2 of 8 seconds it is 0.75.
    Shared::HOSIN_UI_AMOUNT = 1 - Shared::DELTA_HOSIN_USE_T / Shared::LIMIT_HOSIN_USE_DELAY_T;
    if (Shared::DELTA_HOSIN_USE_T >= Shared::LIMIT_HOSIN_USE_DELAY_T) {
        Shared::USE_HOSIN_SKILL_DELAY_T_INITIATE = false;
        Shared::DELTA_HOSIN_USE_T = Shared::HOSIN_UI_AMOUNT = 0;
    }
}

void PlayerActor::ReportPlace(float tTime) {
    constexpr float Interval = 0.5f;
    if (!CHECK_MOVE_ACTION_STATE())
        return;
    mT_COORD_TIME += tTime;
    const Vec3 place = GetCoord1();
    // The time is given up after a successful report, so a failed one is repeated in the next
    // frame. After 1.2 seconds without a report, 0.7 is left and the next frame reports again.
    if (mT_COORD_TIME >= Interval && Network().T_COORD(place.x, place.y, place.z) == 1)
        mT_COORD_TIME -= Interval; // what was held back follows, one a frame
}

void PlayerActor::ShowBuffs() {
    constexpr int32_t Shown = 11, Protection = 9; // rows
    const Array<int32_t>& buffs = AvatarInfo.mSkillBuffInfo;
    bool buff = false;
    for (int32_t row = 0; row < Shown; ++row)
        buff |= row != Protection && buffs(row, 0) != 0;
    const bool protection = buffs(Protection, 0) != 0;
    // Compared with the effect that exists, so nothing is rebuilt while the state lasts. An effect
    // that could not be created is tried again in the next frame.
    if (buff != bool(mBuffEffectObj[0]))
        SetBuffEffect(buff);
    if (protection != bool(mBuffEffectObj[1]))
        SetGangGiEffect(protection);
}

void PlayerActor::SetBuffEffect(bool val) {
    // The old effect goes first in either case, so a second call with true replaces it instead of
    // adding another.
    Destroy(std::exchange(mBuffEffectObj[0], nullptr));
    if (val)
        mBuffEffectObj[0] = Wear(AssetLoad::CreateCharacterEffectLoad(AvatarInfo.mTribe[0], 1, 14, false), {0, 0, 0});
}

void PlayerActor::SetGangGiEffect(bool val) {
    Destroy(std::exchange(mBuffEffectObj[1], nullptr));
    if (val)
        mBuffEffectObj[1] = Wear(AssetLoad::CreateCommonNameEffect("hosin_skill_02"), {0, 1.2f, 0});
}

Ref<SceneObject> PlayerActor::Wear(const Ref<SceneObject>& effect, const Vec3& place) const {
    if (effect) {
        effect->SetName("CHARACTER_EFFECT");
        effect->SetLayerOfAll(S04_UTILITY_OBJECT::EFFECT_LAYER);
        effect->Attach(Object(), place);
    }
    return effect;
}

/// Whoever goes away meanwhile takes back what was asked.
void PlayerActor::CheckDuelDistance() {
    constexpr int32_t asks = 1, isAsked = 2, cancels = 2;
    // Compared with a squared distance, so this is 10 units.
    constexpr float farthest = 100; // squared
    const int32_t state = AvatarInfo.mCommunityObjectInfo[0];
    const Ref<UIPvp> duel = state == asks || state == isAsked ? UIPvp::Instance() : nullptr;
    // While an answer is outstanding nothing is sent, which also keeps the cancelling from being
    // repeated in every frame.
    if (!duel || !duel->partner || Network().mWaitForPacketResult)
        return;
    const Ref<PlayerActor> partner = Find(InGameManager::Instance()->Players, *duel->partner);
    // A partner who is not in the pool has no distance to measure, and the request stands.
    if (partner && DistanceSquared(GetCoord1(), partner->GetCoord1()) > farthest)
        Network().T_COMMUNITY(cancels, duel->partner->index, duel->partner->unique);
}

void PlayerActor::CalmDown() {
    namespace Shared = UtilitySetting;
    if (!Shared::AVATAR_IS_BATTLE_STATE)
        return;
    Shared::BATTLE_STATE_CHANNEL_MOVE_DELAY_DELTA_T += FrameTime() * Shared::GLOBAL_DELTA_T;
    if (Shared::BATTLE_STATE_CHANNEL_MOVE_DELAY_DELTA_T >= Shared::BATTLE_STATE_CHANNEL_MOVE_DELAY_T) {
        Shared::AVATAR_IS_BATTLE_STATE = false;
        Shared::BATTLE_STATE_CHANNEL_MOVE_DELAY_DELTA_T = 0;
    }
}

bool PlayerActor::CHECK_FAST_RUN_CHK_TIME(float deltaTime) {
    mT_FAST_RUN_CHK_TIME += deltaTime;
    // True once more than half a second has gathered. The count then starts from 0, and any excess
    // is dropped.
    if (mT_FAST_RUN_CHK_TIME <= 0.5f)
        return false;
    mT_FAST_RUN_CHK_TIME = 0;
    return true;
}
