/*
 * Turns a player's action into motion, effects and sound. An answer enters through
 * R_G_ACTION_INFO_OK, which copies it into AvatarInfo.mG_ACTION_INFO and calls CHANGE_ACTION; this
 * plays the clip through PLAY_MOTION and then brings vehicle, buff effects and weapon into line.
 * These methods read the present action from that shared record, so the index has to be stored
 * before they run. Clips are added to the player's ClipPlayer when first needed. Motion and hit
 * effects depend on the distance to the own player, and the swimming methods at the end begin
 * actions of the own character.
 */
#include "actors/companions/VehicleActor.h"
#include "actors/effects/EffectKind.h"
#include "actors/effects/WeaponEnhanceEffectPosition.h"
#include "actors/player/PlayerAction.h"
#include "actors/player/PlayerActor.h"
#include "core/S01_GLOBAL_OBJECT.h"
#include "core/SoundNumber.h"
#include "core/VDStringTable.h"
#include "data/S03_DATA_OBJECT.h"
#include "engine/base/Log.h"
#include "engine/base/Text.h"
#include "engine/scene/SceneObject.h"
#include "engine/space/ClipPlayer.h"
#include "net/S02_NETWORK_OBJECT.h"
#include "records/G_OBJECT_FOR_AVATAR.h"
#include "rules/MotionNames.h"
#include "ui/framework/Scenes.h"
#include "ui/framework/UIController.h"
#include "ui/hud/UIInGame.h"
#include "ui/hud/UIInGameCharacterInfo.h"
#include "ui/menu/hub/UITopMenu.h"
#include "world/InGameManager.h"
#include "world/services/S04_UTILITY_OBJECT.h"

#include <set>

using namespace engine;

namespace {

// A distance of 30, squared to spare the root in ToOwnPlayerSquared.
constexpr float Near = 900; // the square of how far off effects and sounds are worth making
constexpr int32_t WaterSound = 401_sound;

bool Resting(int32_t action) {
    return (action >= 2 && action <= 5) || action == 100 || action == 101 || action == 103;
}

/// Who lacks a motion tries it again with every frame.
void LogOnce(const std::string& line) {
    static std::set<std::string> logged;
    if (logged.insert(line).second)
        Log(line);
}

/// Motions that end elsewhere show how long they wait.
struct Gauge {
    int32_t skill;
    float seconds;
    int32_t title;
};
constexpr Gauge Gauges[] = {
    {0, 10, 10002},  {1, 5, 10003},   {2, 5, 10004},     {3, 5, 10005},     {4, 5, 10006},
    {5, 30, 10007},  {6, 30, 10008},  {7, 10, 12113},    {8, 10, 12113},    {9, 10, 12113},
    {10, 10, 12113}, {11, 10, 12234}, {1801, 10, 12234}, {1802, 10, 12234},
};

// A skill without a row in the table shows no gauge. Skill 1, for instance, shows one for 5
// seconds with text 10003.
void ShowGauge(int32_t skill, const Vec3& place) {
    for (const Gauge& gauge : Gauges)
        if (gauge.skill == skill)
            Global().SHOW_GAUGE(gauge.seconds, VDStringTable::Get(gauge.title));
    if (skill == 11)
        Global().PLAY_3D_EFFECT_SOUND(place.x, place.y, place.z, 435_sound);
}

void CloseTopMenu() {
    const Ref<UIController> screens = UIController::Instance();
    const Ref<UIObj> open =
        screens ? screens->FindCurrentSceneActivatUIObjByName(UtilitySetting::E_SCENE_TYPE::PLAY, "TopMenu") : nullptr;
    if (const Ref<UITopMenu> menu = open ? open->Object().Get<UITopMenu>() : nullptr)
        menu->OnClickExitBtn();
}

} // namespace

// Takes over an action for any player, own or other. With an unchanged index the three flags are
// false, so the motion is neither stopped nor given its effect and sound a second time.
void PlayerActor::R_G_ACTION_INFO_OK(const G_ACTION_INFO& action) {
    G_ACTION_INFO& present = AvatarInfo.mG_ACTION_INFO;
    // Both values have to be read before Assign, since present refers to the record that is
    // overwritten there. A move with mTargetObjectSort 0 counts as on its way.
    const bool changed = action.mIndex != present.mIndex,
               wasOnItsWay = PlayerAction::IsOnTheWay(present.mIndex) && present.mTargetObjectSort == 0;
    present.Assign(action);
    const int32_t now = present.mIndex;
    if (OnWater()) {
        if (now == 51)
            CreateEffect(EffectKind::AtFeet, EffectKind::FallsIntoWater);
        Global().PLAY_UI_EFFECT_SOUND(WaterSound);
    }
    // Skills 11 and 12 end in a resting action, so their buffs are cleared as soon as one arrives.
    if (Resting(now))
        ResetLockAndFreeSkill();
    CHANGE_ACTION(now, false, changed, changed, changed, 0);
    if (now == 1)
        CreateEffect(EffectKind::Appearance, 0);
    if (now == 54)
        mJumpPresentSpeed = 50;
    if (IsOwn())
        ShowOwnAction();
    if (IsOwn() && (wasOnItsWay || PlayerAction::IsDeath(now))) // one that it has not begun waits until this is over
        Global().mAUTO_MOVE_STATE = false;

    const Ref<PlayerActor> own = InGameManager::OwnPlayer();
    // The effect belongs to the player who calls the party together, and it is made only where the
    // own player shares his party name.
    if (now == PlayerAction::GatherParty && own && own->AvatarInfo.mPartyName == AvatarInfo.mPartyName)
        InGameManager::Instance()->CREATE_PARTY_SKILL_EFFECT_OBJECT(
            0, PlayerAction::GatherParty, ClientIndex, InGameManager::PlayerSort, ObjectIndex, UniqueNumber, present);
}

void PlayerActor::ShowOwnAction() {
    const G_ACTION_INFO& present = AvatarInfo.mG_ACTION_INFO;
    const Ref<InGameManager> manager = InGameManager::Instance();
    switch (present.mIndex) {
    case 107:
    case 111:
        // Guarded, so that trouble in the menu or the gauge does not keep the rest of the answer
        // from being handled.
        Guard("the gauge of the way home", [&] {
            CloseTopMenu();
            ShowGauge(present.mSkillIndex, GetCoord1());
        });
        break;
    case 112:
        CreateEffect(EffectKind::Mount, 3);
        break;
    case 122:
        CreateEffect(EffectKind::Mount, 2);
        break;
    case PlayerAction::GatherParty:
        // Goes through the handler of the button, and therefore only while automatic combat is on.
        if (manager && manager->mAUTO_COMBAT_STATE && UIInGame::Instance())
            UIInGame::Instance()->OnClickAutoCombat();
        break;
    default:
        break;
    }
}

// The index is written first because PLAY_MOTION, CHANGE_VEHICLE_ACTION and ShowWeapon take the
// action from the record and not from an argument. The vehicle follows after the motion, so that
// the clip time handed to it is that of the rider's new clip; without a clip it gets 0.
void PlayerActor::CHANGE_ACTION(int32_t tActionIndex, bool tCheckCrossFadeAnimation, bool tCheckStopAnimation,
                                bool tCheckMotionEffect, bool tCheckMotionSound, int32_t tEffectPriority) {
    AvatarInfo.mG_ACTION_INFO.mIndex = tActionIndex;
    PLAY_MOTION(tCheckCrossFadeAnimation, tCheckStopAnimation, tCheckMotionEffect, tCheckMotionSound, tEffectPriority);
    if (mVehicleActor) {
        OnVehicleShowChange(mVehicleHideFlag == 0); // a strike hides it, whatever ends that
        const Ref<ClipState> clip = mModelAnim ? mModelAnim->State() : nullptr;
        CHANGE_VEHICLE_ACTION(clip ? float(clip->time) : 0);
    }
    // Sitting and swimming add BAF_MOTION as a reason to hide the buff effects, and the next
    // action of another kind takes it away again.
    const bool sitsOrSwims = tActionIndex == 42 || tActionIndex == 43 || tActionIndex == PlayerAction::FloatOnWater ||
                             tActionIndex == PlayerAction::Swim;
    ActivateBuffEffects(BAF_MOTION, !sitsOrSwims);
    ShowWeapon();
}

// Runs with each change of action, so a weapon put away for a motion that needs both hands returns
// with the next one that does not. The transforms for its effects are switched along with it, or
// they would glow around an empty hand.
void PlayerActor::ShowWeapon() {
    const bool held = !PlayerAction::NeedsBothHands(AvatarInfo.mG_ACTION_INFO.mIndex);
    if (mWEAPON)
        mWEAPON->SetActive(held);
    if (mWeaponEffectPos)
        mWeaponEffectPos->ActivateAttachTrans(held);
}

void PlayerActor::Change(int32_t action, bool effect, bool sound) {
    CHANGE_ACTION(action, true, false, effect, sound, 0);
}

// Plays the clip for the action in the record. If the clip is missing, the method ends early: the
// former clip is left alone, and neither effect nor sound is made.
void PlayerActor::PLAY_MOTION(bool, bool tCheckStopAnimation, bool tCheckMotionEffect, bool tCheckMotionSound,
                              int32_t tEffectPriority) {
    // Reset ahead of the early returns, so that time counted for the former motion does not run
    // on. Without a clip the length stays 0.
    mT_COORD_TIME = mTimeForMotion = mTotalMotionTimeLength = 0;
    mHIT_STATE = false;
    if (!mModelAnim)
        return;
    const int32_t action = AvatarInfo.mG_ACTION_INFO.mIndex;
    const int32_t vehicle = mVehicleActor ? mVehicleActor->VehicleType : 0;
    const std::string name = GetMotionName(GetAvatarTribe(), AvatarInfo.mGender, action, AvatarInfo.mWeapon, vehicle);
    if (!FindClip(name, vehicle))
        return;
    if (tCheckStopAnimation)
        mModelAnim->Stop();
    mModelAnim->SetCurrent(name);
    mModelAnim->Play();
    if (action == PlayerAction::RunFast)
        mModelAnim->State()->speed = GetMotionSpeed();
    mTotalMotionTimeLength = mModelAnim->Length();
    // Set with each motion, so the first action after LockedRiding makes the clip player run
    // again.
    mModelAnim->SetEnabled(action != PlayerAction::LockedRiding); // a locked rider freezes

    const bool near = ToOwnPlayerSquared() < Near;
    if (tCheckMotionEffect) {
        const bool riding =
            action == PlayerAction::AttackRiding || action == 106 || (action >= 117 && action <= 121) || action == 123;
        if (near)
            CreateEffect(riding ? EffectKind::RidingMotion : EffectKind::PlayerMotion, 0, tEffectPriority);
        // The two landings are shown at any distance, unlike the motion effect above.
        if (action == 99)
            CreateEffect(EffectKind::AtFeet, EffectKind::Lands, tEffectPriority);
        if (action == 55)
            CreateEffect(EffectKind::AtFeet, EffectKind::LandsFromSkill, tEffectPriority);
    }
    if (tCheckMotionSound && near && !IsYoungJaButIsInvisible()) {
        const Vec3 place = GetCoord1();
        Global().PLAY_3D_CHARACTER_MOTION_SOUND(place.x, place.y, place.z, GetAvatarTribe(), AvatarInfo.mGender, action,
                                                AvatarInfo);
    }
}

// Looks in the clip player first and otherwise fetches the clip and adds it under the given name,
// so the next call finds it at once. The fetch reads action, gender and weapon from the record, so
// the name must have been formed from the same values; another clip would otherwise be stored
// under it for good.
bool PlayerActor::FindClip(const std::string& name, int32_t vehicleType) {
    if (mModelAnim->Has(name))
        return true;
    const int32_t tribe = GetAvatarTribe(), action = AvatarInfo.mG_ACTION_INFO.mIndex;
    const Ref<Clip> clip =
        S03_DATA_OBJECT::GET_CHARACTER_ANIM_CLIP(tribe, AvatarInfo.mGender, action, AvatarInfo.mWeapon, vehicleType);
    if (!clip) {
        LogOnce(Format("PlayerActor.PLAY_MOTION> Failed to Get_CharacterAnimationClip({0}_{1}_{2})", tribe,
                       AvatarInfo.mGender, action));
        return false;
    }
    mModelAnim->Add(clip, name);
    return true;
}

// Speed 7 is the normal pace with factor 1, and each unit more adds 0.025: speed 11 gives 4 *
// 0.125 * 0.2 + 1 = 1.1. Speed 15 is an exception with 1.5, where the formula would give 1.2.
float PlayerActor::GetMotionSpeed() const {
    const float speed = AvatarInfo.mG_ACTION_INFO.mSpeed;
    return speed == 15 ? 1.5f : (speed - 7) * 0.125f * 0.2f + 1;
}

// Puts the present clip at its end, so that the closing pose is reached without playing the way
// there.
void PlayerActor::SetAnimEndTime() {
    if (const Ref<ClipState> clip = mModelAnim ? mModelAnim->State() : nullptr)
        clip->time = clip->Length();
}

// Standing, running and dying are played in time with the rider. For other actions the vehicle
// idles, and -1 is passed because the rider's clip has no counterpart there. A locked rider and
// his vehicle freeze together.
void PlayerActor::CHANGE_VEHICLE_ACTION(float syncTime) {
    if (!mVehicleActor)
        return;
    const int32_t action = AvatarInfo.mG_ACTION_INFO.mIndex;
    switch (action) {
    case PlayerAction::StandRiding:
        mVehicleActor->PlayAnim(VehicleActor::Idle, syncTime);
        break;
    case PlayerAction::RunRiding:
        mVehicleActor->PlayAnim(VehicleActor::Run, syncTime);
        break;
    case PlayerAction::DieRiding:
        mVehicleActor->PlayAnim(VehicleActor::Die, syncTime);
        break;
    default:
        mVehicleActor->PlayAnim(VehicleActor::Idle, -1);
    }
    mVehicleActor->EnableAnim(action != PlayerAction::LockedRiding);
}

// The flag collects reasons for hiding, one bit each; val true removes a reason, false adds it.
// The effects are visible only at 0. If both BAF_MOTION and BAF_YOUNGJA are set, removing one
// changes nothing on the screen. The objects are touched only when the result turns from shown to
// hidden or back.
void PlayerActor::ActivateBuffEffects(int32_t flag, bool val) {
    const bool shown = mBuffEffectHideFlag == 0;
    mBuffEffectHideFlag = val ? mBuffEffectHideFlag & ~flag : mBuffEffectHideFlag | flag;
    const bool shows = mBuffEffectHideFlag == 0;
    if (shows == shown)
        return;
    for (const Ref<SceneObject>& effect :
         {mSuperPowerEffectObj, mSuperWeaponEffectObj, mBuffEffectObj[0], mBuffEffectObj[1]})
        if (effect)
            effect->SetActive(shows);
}

void PlayerActor::ResetLockAndFreeSkill() {
    Array<int32_t>& buffs = AvatarInfo.mSkillBuffInfo;
    // Rows 11 and 12 are cleared only where column 1 is still at least 1. The array belongs to the
    // record, so the change is seen by whoever reads the buffs next.
    for (const int32_t row : {11, 12})
        if (buffs(row, 1) >= 1)
            buffs(row, 0) = buffs(row, 1) = 0;
    RefreshOwnBuffs();
}

void PlayerActor::RefreshOwnBuffs() {
    if (const Ref<UIInGame> hud = UIInGame::Instance(); hud && hud->UICharacterInfo)
        hud->UICharacterInfo->UpdateCharacterBuffInfo();
}

// The strength is judged by damage as a share of mLifeInfo[0]. With 200 life, 42 damage is 21
// percent and gives variant 3, while 40 is 20 percent and gives 1. Life 0 is excluded ahead of the
// division and counts as a light hit.
void PlayerActor::HitEffect(int32_t tDamage) {
    if (tDamage < 1 || ToOwnPlayerSquared() > Near)
        return;
    const int32_t life = AvatarInfo.mLifeInfo[0];
    const bool heavy = life != 0 && ToInt(float(tDamage) / life * 100) >= 21;
    CreateEffect(EffectKind::PlayerHit, heavy ? 3 : 1);
}

void PlayerActor::BulletHitEffect() {
    if (ToOwnPlayerSquared() <= Near)
        CreateEffect(EffectKind::ShotHit, InGameManager::PlayerSort);
}

// Without an own player the distance is infinite, so every comparison with Near fails and nothing
// is made.
float PlayerActor::ToOwnPlayerSquared() const {
    const Ref<PlayerActor> own = InGameManager::OwnPlayer();
    return own ? DistanceSquared(GetCoord1(), own->GetCoord1()) : std::numeric_limits<float>::infinity();
}

void PlayerActor::CreateEffect(int32_t kind, int32_t variant, int32_t priority) {
    if (const Ref<InGameManager> manager = InGameManager::Instance())
        manager->CREATE_EFFECT_OBJECT(kind, variant, ClientIndex, InGameManager::PlayerSort, ObjectIndex, UniqueNumber,
                                      AvatarInfo.mG_ACTION_INFO, priority, true);
}

bool PlayerActor::OnWater() const {
    return S04_UTILITY_OBJECT::Instance().IsCurrCheckOnWater(GetCoord1(), GetObjectHeight());
}

bool PlayerActor::ChangeSwimIDLEState() {
    if (!BeginsToSwim())
        return false;
    G_ACTION_INFO idle = Next(PlayerAction::FloatOnWater, 0);
    // The goal is set to the starting place, because floating leads nowhere. Clone gives it an
    // array of its own; a shared one would move both points at once.
    idle.mCoord_2 = idle.mCoord_1.Clone();
    return BeginByHand(idle, true);
}

bool PlayerActor::ChangeSwimMOVEState() {
    return BeginsToSwim() && BeginByHand(Next(PlayerAction::Swim, 3.5f), true);
}

// The order of the tests counts. The summon request goes out last, and only for a visible own
// character on the water who has a vehicle, since it acts on the animal and is no mere question.
// Swimming begins only if it returns 1.
bool PlayerActor::BeginsToSwim() const {
    if (!IsOwn() || IsYoungJaButIsInvisible() || !OnWater())
        return false;
    return !mVehicleActor || Network().T_ANIMAL_SUMMON_STATE(0) == 1; // no animal swims
}
