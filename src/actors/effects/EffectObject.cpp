/*
 * Runs one effect that belongs to an actor. The three setters share Begin, which clears the old
 * effect, records the owner and looks up the EffectLook of the kind; they then store what is
 * peculiar to them and call LoadPrefab last, because the look's functions are handed this object
 * and may read it. Logic adds to the age and sets mValidState anew from IsOver. The owner is kept
 * as three numbers and looked up again when needed, not held by reference. An effect that ends in
 * Logic keeps its mObject until Off, which Begin also calls.
 */
#include "actors/effects/EffectObject.h"

#include "actors/effects/Body.h"
#include "actors/effects/EffectLook.h"
#include "engine/base/Clock.h"
#include "engine/base/Log.h"
#include "engine/base/Text.h"
#include "engine/scene/Description.h"
#include "engine/scene/SceneObject.h"
#include "records/G_OBJECT_FOR_NPC.h"
#include "world/InGameManager.h"
#include "world/services/S04_UTILITY_OBJECT.h"

using namespace engine;

DESCRIBE(EffectObject, Component);

bool EffectObject::Initialize() {
    Off();
    mG_ACTION_INFO = {};
    mG_ACTION_INFO.Initialize();
    return true;
}

void EffectObject::Set(int32_t tSortValue_1, int32_t tSortValue_2, int32_t tMasterObjectSort,
                       int32_t tMasterObjectServerIndex, int32_t tMasterObjectUniqueNumber,
                       const G_ACTION_INFO& tG_ACTION_INFO, int32_t tPriority) {
    Begin(tSortValue_1, tSortValue_2, tMasterObjectSort, tMasterObjectServerIndex, tMasterObjectUniqueNumber,
          tPriority);
    // Has to stand between the two calls: Begin resets the record, and LoadPrefab hands it on to
    // the look.
    mG_ACTION_INFO.Assign(tG_ACTION_INFO);
    LoadPrefab();
}

void EffectObject::SetNPCEffect(int32_t tSortValue_1, int32_t tSortValue_2, int32_t tMasterObjectSort,
                                int32_t tMasterObjectServerIndex, int32_t tMasterObjectUniqueNumber,
                                const G_OBJECT_FOR_NPC& tG_NPC_INFO, int32_t tPriority) {
    Begin(tSortValue_1, tSortValue_2, tMasterObjectSort, tMasterObjectServerIndex, tMasterObjectUniqueNumber,
          tPriority);
    // State 0 becomes 1. Off, called by Begin, leaves -1 here, so this must come after it.
    mState = tG_NPC_INFO.mState + 1;
    LoadPrefab();
}

void EffectObject::SetAnimalEffect(int32_t tSortValue_1, int32_t tSortValue_2, int32_t tMasterObjectSort,
                                   int32_t tMasterObjectServerIndex, int32_t tMasterObjectUniqueNumber,
                                   int32_t tPriority) {
    Begin(tSortValue_1, tSortValue_2, tMasterObjectSort, tMasterObjectServerIndex, tMasterObjectUniqueNumber,
          tPriority);
    LoadPrefab();
}

void EffectObject::Begin(int32_t kind, int32_t variant, int32_t sort, int32_t serverIndex, int32_t uniqueNumber,
                         int32_t priority) {
    // Destroys the object of the effect before. LoadPrefab can return without making a new one,
    // and the old one would then stay under the new owner.
    Off();
    mValidState = true;
    mSortValue_1 = kind;
    mSortValue_2 = variant;
    mMasterObjectSort = sort;
    mMasterObjectServerIndex = serverIndex;
    mMasterObjectUniqueNumber = uniqueNumber;
    mPriority = priority;
    mCreateTime = GameTime();
    mG_ACTION_INFO.Initialize();
    look = EffectLook::Of(kind);
}

void EffectObject::Off() {
    mValidState = false;
    mSortValue_1 = mSortValue_2 = 0;
    mMasterObjectSort = mMasterObjectServerIndex = mMasterObjectUniqueNumber = 0;
    mState = -1;
    mPriority = 0;
    mCreateTime = TimeForMotion = 0;
    look = nullptr;
    Destroy(mObject);
}

int32_t EffectObject::GetMasterClientIndex() const {
    const Ref<InGameManager> world = InGameManager::Instance();
    // While mValidState is false the answer is -1 without a search, so Begin sets the flag before
    // LoadPrefab asks for the owner.
    return mValidState && world
               ? world->GET_OBJECT_CLIENT_INDEX(mMasterObjectSort, mMasterObjectServerIndex, mMasterObjectUniqueNumber)
               : -1;
}

/// Whatever goes wrong, what has been made so far stays.
void EffectObject::LoadPrefab() {
    const std::optional<Body> owner = BodyOf(mMasterObjectSort, GetMasterClientIndex());
    // A return here leaves mObject null, and the next Logic then ends the effect.
    if (!look || !owner || (look->sort != 0 && look->sort != mMasterObjectSort))
        return;
    Guard(Format("effect {0}, {1} of {2} in action {3}", mSortValue_1, mSortValue_2, owner->object.Name(),
                 mG_ACTION_INFO.mIndex),
          [&] {
              // Stored before the name, the layer and the place are set, so Off can still destroy
              // it when one of those steps fails.
              mObject = look->make(*this);
              if (!mObject)
                  return;
              if (look->name)
                  mObject->SetName(look->name);
              if (look->onEffectLayer)
                  mObject->SetLayerOfAll(S04_UTILITY_OBJECT::EFFECT_LAYER);
              look->place(*this, *mObject, *owner);
          });
}

void EffectObject::Logic(float tTime) {
    TimeForMotion += tTime;
    mValidState = !IsOver();
    // Grow uses mObject unchecked; IsOver has just returned false, which it does only when there
    // is an object.
    if (mValidState && mSortValue_1 == EffectKind::BossGrowth)
        Grow();
}

bool EffectObject::IsOver() const {
    if (!mObject || !look)
        return true;
    // Comes before the search for the owner, so neither a missing owner nor the age ends these.
    // The landing mark takes the ordinary test below.
    if (mSortValue_1 == EffectKind::Boss && mSortValue_2 != EffectKind::LandingMark)
        return false; // until the boss itself takes it away
    const std::optional<Body> owner = BodyOf(mMasterObjectSort, GetMasterClientIndex());
    return !owner || look->over(*this, owner->action.mIndex, TimeForMotion);
}

void EffectObject::Grow() {
    const Vec3& scale = mObject->Scale();
    // Adds the whole age each time, not the time of one frame, so growth speeds up. With x at 9.5
    // and an age of 0.4 it becomes 9.9; at an age of 0.42 the sum would be 10.32, and the scale
    // stays at 9.9.
    if (scale.x + TimeForMotion < 10)
        mObject->SetScale(scale + TimeForMotion);
}
