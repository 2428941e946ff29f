/*
 * Gives a monster its visible model and keeps that model for a while after the monster has gone.
 * ShowModel either takes the waiting model or has BuildModel load one, and both ways end in
 * TakeModel, which fetches the parts other methods use. DestroyCachedObj hides the models and sets
 * a delayed call to destroy them, which has to be cancelled whenever a model is used again. The
 * look follows the life left, and a second body and a name plate are added for those that have
 * them.
 */
#include "actors/effects/EffectKind.h"
#include "actors/monster/EnemyActor.h"
#include "actors/monster/EnemyMeshObject.h"
#include "actors/world/MonsterUIInfo.h"
#include "assets/AssetLoad.h"
#include "core/MONSTER_EXTENSIONS.h"
#include "core/S01_GLOBAL_OBJECT.h"
#include "core/SoundNumber.h"
#include "data/PlacesAndPeople.h"
#include "engine/base/Log.h"
#include "engine/base/Text.h"
#include "engine/scene/SceneObject.h"
#include "engine/space/Camera.h"
#include "engine/space/ClipPlayer.h"
#include "engine/space/SkinnedRenderer.h"
#include "records/G_OBJECT_FOR_MONSTER.h"
#include "ui/framework/UIController.h"
#include "world/InGameManager.h"
#include "world/scripts/Raid6thObjectManager.h"
#include "world/scripts/RaidManager.h"

using namespace engine;

// A model waits for some time after its monster has gone, so that the next one of the same kind need not be loaded.
// Those whose look tells how they are never wait.

/// The worse they are off, the higher; 0 for all others.
int32_t EnemyActor::SkinOfLife() const {
    // For kinds that change their mesh, 0.7 of life gives 0, 0.5 gives 1, 0.2 gives 2 and 0.05
    // gives 3. Those that break visibly know just two looks: 1 with no life left, otherwise 0.
    const float left = LifeLeft();
    if (MONSTER_EXTENSIONS::Check_ChangeMeshMonster(Kind()))
        return left < 0.1f ? 3 : left < 0.34f ? 2 : left < 0.67f ? 1 : 0;
    return BreaksVisibly() && MonsterInfo.mLifeInfo[1] == 0;
}

bool EnemyActor::BreaksVisibly() const {
    return Check_Raid6thDoor() || Is({MonsterKind::Stone, MonsterKind::Flower});
}

void EnemyActor::ShowModel() {
    InitShadowFlag();
    // Has to be set before BuildModel, which loads the model by it.
    skinIndex = SkinOfLife();
    if (Kind() == MonsterKind::FireZone)
        TellFireZone();
    if (mCachedObjIndex != Kind() || !mCachedObject || BreaksVisibly() ||
        MONSTER_EXTENSIONS::Check_ChangeMeshMonster(Kind()))
        return BuildModel();
    // Without this the call set by DestroyCachedObj would destroy the model while it is in use.
    CancelCalls(&EnemyActor::DestroyCachedObjInner);
    TakeModel();
}

void EnemyActor::TellFireZone() {
    if (const Ref<Raid6thObjectManager> hall = Raid6thObjectManager::Running())
        hall->SetFireZoneMonsterInfo(*this);
}

void EnemyActor::BuildModel() {
    // The old model goes first. If loading then fails, mCachedObjIndex stays at -1 and the next
    // ShowModel tries again.
    DestroyCachedObjInner();
    mCachedObject = AssetLoad::CreateMonsterSkinLoad(ModelNumber(), skinIndex);
    if (!mCachedObject)
        return Log(Format("Monster {0} cannot be seen: there is no model {1}", Kind(), ModelNumber()));
    mCachedObject->Attach(Object());
    mCachedObjIndex = Kind();
    TakeModel();
}

// Has to run after each build, because the animation, the mesh object and the renderers belong to
// one model and would otherwise point to the one before.
void EnemyActor::TakeModel() {
    mObject = mCachedObject;
    mObject->SetActive(true);
    mAnim = mObject->Get<ClipPlayer>();
    enemyMeshObject = mObject->Get<EnemyMeshObject>();
    const auto skins = mObject->All<SkinnedRenderer>();
    mRenderers.assign(skins.begin(), skins.end());
    for (const Ref<Visual>& renderer : mRenderers)
        renderer->SetEnabled(true); // the one before may have vanished
    InitShadowMode();
}

/// The dead have fallen before they come into view.
void EnemyActor::LieDown() {
    // Sets the clip to its end, so the last pose is shown without the fall. Without an animation
    // or a state nothing happens.
    if (const Ref<ClipState> fall = mAnim ? mAnim->State() : nullptr)
        fall->time = fall->Length();
}

void EnemyActor::ChangeEnemyMesh() {
    const int32_t skin = SkinOfLife();
    // Loads only when the look has changed. A summoned one with less than 1 of its time left keeps
    // its look; those that break visibly change regardless.
    if (skin == skinIndex || (!BreaksVisibly() && MONSTER_EXTENSIONS::GetSummonMonterLeftTime(MonsterInfo) < 1))
        return;
    skinIndex = skin;
    Guard("the changed look of a monster", [&] {
        BuildModel();
        // The new model has not played anything yet, so the current motion is started on it.
        PLAY_MOTION(false, false, false);
        const Vec3 place = GetCoord1();
        if (IsOwnSummon())
            Global().PLAY_3D_EFFECT_SOUND(place.x, place.y, place.z, 204_sound);
    });
}

void EnemyActor::SetEnemyMesh(bool isHalf) {
    if (!enemyMeshObject)
        return;
    enemyMeshObject->Show(isHalf);
    if (isHalf)
        CreateEffect(EffectKind::MonsterMotion, Kind(), 2);
}

// The model waits

void EnemyActor::DestroyCachedObj(float delay) {
    for (const Ref<SceneObject>& model : {mCachedObject, mSubCachedObject})
        if (model)
            model->SetActive(false);
    // An earlier call is dropped, so the delay counts from now and the models are not destroyed
    // too soon.
    CancelCalls(&EnemyActor::DestroyCachedObjInner);
    CallLater(&EnemyActor::DestroyCachedObjInner, delay);
}

void EnemyActor::DestroyCachedObjInner() {
    // BuildModel comes here directly. A call still waiting would later destroy the model it is
    // about to load.
    CancelCalls(&EnemyActor::DestroyCachedObjInner);
    Destroy(mCachedObject);
    Destroy(mSubCachedObject);
    mCachedObjIndex = -1;
}

// The second body

void EnemyActor::PrepareOtherBody() {
    // Loaded once and then kept. Its four motions, 746 to 749, are loaded along with it.
    if (!mSubCachedObject && Kind() == MonsterKind::StrongElderBrother) {
        mSubCachedObject = AssetLoad::CreateMonsterSkinLoad(OtherBody, 0);
        if (!mSubCachedObject)
            return;
        mSubCachedObject->Attach(Object());
        mSubAnim = mSubCachedObject->Get<ClipPlayer>();
        mRaidBossSubRenderers = mSubCachedObject->All<SkinnedRenderer>();
        for (int32_t motion = 746; mSubAnim && motion <= 749; ++motion)
            LoadAnimation(*mSubAnim, OtherBody, motion);
    }
    if (mSubCachedObject)
        mSubCachedObject->SetActive(true);
    // The body is active but unseen until ShowOtherBody turns its renderers on.
    set23RaidBossSubRendererEnabler(false);
}

// The name of one that a player has summoned

void EnemyActor::MakeNamePlate() {
    // Only a summoned monster carries the name of a player, so the others get no plate.
    if (MonsterInfo.mItemSummonAvatarName.empty())
        return;
    mUIInfo = MonsterUIInfo::Make();
    if (mUIInfo && mUIInfo->Obj_GuildIcon)
        mUIInfo->Obj_GuildIcon->SetActive(false);
}

void EnemyActor::ShowMonsterName(bool val) {
    if (!mUIInfo)
        return;
    // Follow is asked only if the plate is wanted, and its answer decides too. The plate stands
    // ObjectHeight above the monster's place.
    const bool shows = val && mUIInfo->Follow(GetCoord1() + Vec3(0, ObjectHeight, 0));
    mUIInfo->Object().SetActive(shows);
    if (shows)
        mUIInfo->SetMonsterNameHUD(MonsterInfo.mItemSummonAvatarName, MonsterInfo);
}
