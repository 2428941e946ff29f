/*
 * Carries out what bosses of raids do beyond plain blows: changing phase, leaping, striking
 * places, charging, vanishing and fighting in a second body. The methods are steps chosen by the
 * action number, and most hand over by changing the action or going idle. Some need an order:
 * Crouch measures the way that Leap flies and Land ends, and a marked course stays fixed until
 * RunCourse arrives. The places come from the network object and are read anew on each use, while
 * isRaidBossPhaseSecond carries the phase from one action to the next.
 */
#include "actors/effects/EffectKind.h"
#include "actors/monster/EnemyActor.h"
#include "core/BCMsgID.h"
#include "core/BroadCastMessenger.h"
#include "core/S01_GLOBAL_OBJECT.h"
#include "data/PlacesAndPeople.h"
#include "data/S03_DATA_OBJECT.h"
#include "engine/space/ClipPlayer.h"
#include "engine/space/SkinnedRenderer.h"
#include "net/S02_NETWORK_OBJECT.h"
#include "records/G_AVATAR_INFO.h"
#include "records/G_OBJECT_FOR_MONSTER.h"
#include "records/MonsterAction.h"
#include "rules/AVATAR_EXTENSIONS.h"
#include "rules/CurrentCharacter.h"
#include "rules/RaidZones.h"
#include "world/services/S04_UTILITY_OBJECT.h"

using namespace engine;

namespace {

/// What the server last named for an attack on places.
std::vector<Vec3> AttackedPlaces() {
    // The count is held between 0 and the number of rows, so a wrong one cannot lead outside the
    // array: 12 with 10 rows gives 10 places.
    const S02_NETWORK_OBJECT& network = Network();
    std::vector<Vec3> places(std::clamp(network.mCoordInfoNum, 0, network.mCoordInfo.Length(0)));
    for (int32_t i = 0; i < int32_t(places.size()); ++i)
        for (int axis = 0; axis < 3; ++axis)
            places[i][axis] = network.mCoordInfo(i, axis);
    return places;
}

/// The nearest one to a number that there is none of.
Vec3 Nearest(const std::vector<Vec3>& places, int32_t number) {
    // Of three places, number 7 gives the last and -1 the first. With none at all the result is
    // the origin.
    return places.empty() ? Vec3(0) : places[std::clamp(number, 0, int32_t(places.size()) - 1)];
}

/// Some effects come in three kinds, by the skill.
int32_t BySkill(const G_ACTION_INFO& action, int32_t first, int32_t between) {
    // With 542 and 3, skill 1 gives 542, skill 2 gives 545 and whatever else 548.
    const int32_t skill = action.mSkillIndex;
    return first + between * (skill == 1 ? 0 : skill == 2 ? 1 : 2);
}

// Takes both lists of renderers, whatever they point to. Empty entries are passed over and so are
// those already in the wanted state, since the steps ask for the same state again and again.
void Enable(const auto& renderers, bool on) {
    for (const auto& renderer : renderers)
        if (renderer && renderer->Enabled() != on)
            renderer->SetEnabled(on);
}

} // namespace

void EnemyActor::CreateRaidEffect(int32_t variant) const {
    CreateEffect(EffectKind::Boss, variant, 2);
}

// Unlike CreateRaidEffect it passes false at the end. Steps such as Charge and CallDown call it
// throughout their motion.
void EnemyActor::ShowOnce(int32_t kind, int32_t variant) const {
    CreateEffect(kind, variant, 2, false);
}

bool EnemyActor::CheckrRcoveryHPEffect(int32_t index) {
    return index == MonsterKind::FirstRuler || index == MonsterKind::LastRuler;
}

bool EnemyActor::IsInsideMonsterRectangle(float fTargetX, float fTargetZ, float fMonsterX, float fMonsterZ,
                                          float fFront, float mDirectionRadius, float mSideRadius) {
    return UtilitySetting::IsInsideMonsterRectangle(fTargetX, fTargetZ, fMonsterX, fMonsterZ, fFront, mDirectionRadius,
                                                    mSideRadius);
}

// Two phases

void EnemyActor::ChangePhase(const Frames&, float) {
    // One action serves both directions: when its motion ends, the second phase goes back to the
    // first and the first on to the second. Only the brothers show rage.
    if (!MotionOver())
        return;
    if (isRaidBossPhaseSecond) {
        SetPhase_1();
    } else {
        if (IsElderBrother() || IsYoungerBrother())
            CreateRaidEffect(IsElderBrother() ? EffectKind::Rage : EffectKind::YoungerRage);
        isRaidBossPhaseSecond = true;
    }
    ToIdle();
}

void EnemyActor::SetPhase_1() {
    // Does nothing in the first phase, so the effects are removed once for each second phase.
    if (!std::exchange(isRaidBossPhaseSecond, false))
        return;
    isRaidBossBrotherHoodSkillActivated = false; // its sign goes with the phase
    if (IsElderBrother())
        DeleteRaidEffects({EffectKind::Brotherhood, EffectKind::Rage});
    else if (IsYoungerBrother())
        DeleteRaidEffects({EffectKind::Brotherhood, EffectKind::YoungerRage});
}

// Acts only on a change, in the second phase, in a zone of the brotherhood and for a boss. Leaving
// the phase clears the sign in SetPhase_1, so a later call to end it finds nothing to do.
void EnemyActor::SetRaidBossBrotherhoodSkillActive(bool isActive) {
    if (!isRaidBossPhaseSecond || isActive == isRaidBossBrotherHoodSkillActivated ||
        !UtilitySetting::IsBrotherHoodRaidZone(Global().mZONE_NUMBER) || !Data().CHECK_BOSS_MONSTER(Kind()))
        return;
    isRaidBossBrotherHoodSkillActivated = isActive;
    if (!isActive)
        return DeleteRaidEffects({EffectKind::Brotherhood});
    const bool strong = Is({MonsterKind::StrongElderBrother, MonsterKind::StrongYoungerBrother});
    PlayMotionSound(strong ? 93 : ModelNumber(), EffectKind::Brotherhood);
    CreateEffect(strong ? EffectKind::MonsterMotion : EffectKind::Boss, EffectKind::Brotherhood, 2);
}

// Sets the phase and leaves the action as it is; nothing here goes idle when the motion ends.
void EnemyActor::BeginSecondPhase(const Frames&, float) {
    isRaidBossPhaseSecond = true;
}

// Strikes(true) gives true on the first call and false for as long as mHIT_STATE stays set, so the
// message is not sent again with each call.
void EnemyActor::BeginSpecialSkill(const Frames&, float) {
    isRaidBossPhaseSecond = true;
    if (Strikes(true)) // once a motion
        BroadCastMessenger::Broadcast(BCMsgID::SERVER_R_HIGH_RAID_BOSS_SPECIAL_SKILL, true);
}

/// Each spares one tribe.
void EnemyActor::AttackOtherTribes(const Frames& hits, float) {
    set12RaidBossRendererEnabler(true);
    isRaidBossPhaseSecond = true;
    // Actions 773, 774 and 775 stand for tribes 1, 2 and 3. For a player whose look is tribe 2,
    // action 774 ends here, before the hits and the message.
    if (AVATAR_EXTENSIONS::GetTribe_Look() == Action().mIndex - 772)
        return;
    AttackProcess(hits, MonsterAction::Idle);
    BroadCastMessenger::Broadcast(BCMsgID::SERVER_R_HIGH_RAID_BOSS_SPECIAL_SKILL, false);
}

// A leap at somebody

void EnemyActor::Crouch(const Frames&, float) {
    if (!MotionOver())
        return;
    const Array<float>& goal = Action().mCoord_2;
    // Half of the way is kept because the leap is highest there: for a way of 40 it is 20. It has
    // to be measured now, before the leap shortens the distance.
    mJUMP_POST_LENGTH = glm::length(WayToGoal()) / 2;
    mJUMP_MAX_HEIGHT = 25;
    raidBossJumpAttackDestinationPos = {goal[0], 0, goal[2]};
    CreateRaidEffect(EffectKind::LandingMark);
    CHANGE_ACTION(MonsterAction::Leap, true, false, false);
}

/// Straight up to the middle of its way, and straight down.
float EnemyActor::HeightOfLeap(float left) const {
    // With a way of 40 the half is 20: 40 left gives 0, 20 left gives 25, 10 left gives 12.5 and 0
    // left gives 0 again. A leap on the spot has a half of 0 and stays on the ground, which also
    // avoids dividing by it.
    return mJUMP_POST_LENGTH > 0 ? mJUMP_MAX_HEIGHT * (1 - std::abs(left - mJUMP_POST_LENGTH) / mJUMP_POST_LENGTH) : 0;
}

// Arrival ends the leap, not the motion. Advance has then put the boss on the ground at the goal,
// so the mark can go.
void EnemyActor::Leap(const Frames&, float time) {
    if (!Advance(time, true))
        return;
    DeleteRaidEffects({EffectKind::LandingMark});
    CHANGE_ACTION(MonsterAction::Land, true, false, false);
}

// The impact appears once, on entering the window, and stays until the motion is over. Then the
// goal of the leap is cleared as well.
void EnemyActor::Land(const Frames& window, float) {
    if (MotionOver()) {
        DeleteRaidEffects({EffectKind::Impact});
        raidBossJumpAttackDestinationPos = Vec3(0);
        ToIdle();
    } else if (ComesInto(window)) {
        CreateRaidEffect(EffectKind::Impact);
    }
}

// Attacks on an area

void EnemyActor::CallDown(const Frames& window, float) {
    const int32_t action = Action().mIndex;
    // The step of 3 keeps the three actions apart: 542 uses 542, 545 and 548, while 543 uses 543,
    // 546 and 549.
    ShowOnce(BySkill(Action(), action, 3));
    if (MotionOver())
        ToIdle();
    else if (ComesInto(window))
        PlayMotionSound(ModelNumber(), action);
}

void EnemyActor::MarkPlaces(const Frames&, float) {
    ShowOnce(EffectKind::BossSkill556);
    // One mark for each place; its number goes along as the variant, so that the marks differ.
    for (int32_t i = 0; i < int32_t(AttackedPlaces().size()); ++i)
        ShowOnce(BySkill(Action(), EffectKind::BossPointFirst, 1), i);
    if (MotionOver())
        ToIdle();
}

void EnemyActor::StrikePlaces(const Frames&, float) {
    if (MotionOver())
        return ToIdle();
    // Strikes twice, around frames 11 and 25. ComesTo lets each through once, so the sounds and
    // effects are not repeated on the frames beside them.
    if (!ComesTo({11, 25}))
        return;
    PlayMotionSound(ModelNumber(), 552);
    for (int32_t i = 0; i < int32_t(AttackedPlaces().size()); ++i)
        ShowOnce(EffectKind::BossPointLast, i);
    PlayMotionSound(ModelNumber(), 554);
}

Vec3 EnemyActor::GetRaidBossMultiAtkAREA_EFFECT(int32_t index) const {
    // A number beyond the list gives the nearest place, so an effect that outlasts its list still
    // gets a position.
    const Vec3 place = Nearest(AttackedPlaces(), index);
    return {place.x, S04_UTILITY_OBJECT::Instance().GET_Y_COORD(place.x, place.y, place.z), place.z}; // seen on slopes
}

// A charge

void EnemyActor::MarkCourse(const Frames&, float) {
    if (MotionOver())
        ToIdle();
    else
        setChargingCoursePathEffect();
}

/// Marks the way from where it stands over all places, once for each charge.
void EnemyActor::setChargingCoursePathEffect() {
    // The flag stays set until RunCourse arrives. Without it the course would be marked again on
    // each call of the motion.
    if (mIsCalculatingChargingPos)
        return;
    ForgetCourse();
    Vec3 from = GetCoord1();
    // Each leg starts where the one before ended: exchange hands over the old start and stores
    // this place as the next.
    for (const Vec3& place : AttackedPlaces())
        MarkLeg(std::exchange(from, place), place);
    mIsCalculatingChargingPos = true;
}

void EnemyActor::MarkLeg(Vec3 from, const Vec3& to) {
    // Marks stand 10 apart, and a leg ends within 5 of its goal, which is 25 squared. A leg of 32
    // gets marks at 10, 20 and 30, with 2 left. The limit of 30 ends the loop in any case.
    constexpr float between = 10, nearSquared = 25;
    constexpr int most = 30;
    mChargingCourseVDir = Direction(to - from);
    for (int left = most; left > 0 && DistanceSquared(from, to) >= nearSquared; --left) {
        from += mChargingCourseVDir * between;
        mBossChargingPos.push_back(from);
        // The number counts through all legs and is the index of the mark just added, so the mark
        // has to be in the list first.
        ShowOnce(EffectKind::BossCourse, int32_t(mBossChargingPos.size()) - 1);
    }
}

void EnemyActor::ForgetCourse() {
    mBossChargingPos.clear();
    mChargingCourseVDir = Vec3(0);
    mIsCalculatingChargingPos = false;
}

Vec3 EnemyActor::GetRaidBossChargingPATH_EFFECT(int32_t index) const {
    return Nearest(mBossChargingPos, index);
}

void EnemyActor::Charge(const Frames&, float time) {
    ShowOnce(BySkill(Action(), EffectKind::BossChargeFirst, 1));
    // The way may take longer than the motion, so its time starts over until the goal is reached.
    if (MotionOver())
        mTimeForMotion = 0; // it runs on
    RunCourse(time);
}

void EnemyActor::RunCourse(float time) {
    if (!Advance(time))
        return;
    // Allows the next course to be marked. The old marks stay in the list until then, so effects
    // can still ask for their place.
    mIsCalculatingChargingPos = false;
    ToIdle();
}

// Vanishing and coming back

void EnemyActor::Vanish(const Frames& from, float) {
    // The frame comes from the table: 89 for action 561 and 62 for 766. The boss stays hidden
    // afterwards, until a step such as ComeBack or Show turns it on.
    if (!MotionOver() && MotionFrame() >= from[0])
        set12RaidBossRendererEnabler(false);
}

void EnemyActor::Hide(const Frames&, float) {
    set12RaidBossRendererEnabler(false);
}

void EnemyActor::Show(const Frames&, float) {
    set12RaidBossRendererEnabler(true);
}

void EnemyActor::ComeBack(const Frames& window, float) {
    constexpr float seenFrom = 89;
    ShowOnce(EffectKind::BossGrowth);
    // MotionOver is asked too, so that the boss is seen again even if the motion ended with no
    // call from frame 89 on.
    if (MotionOver() || MotionFrame() >= seenFrom)
        set12RaidBossRendererEnabler(true);
    if (MotionOver())
        return Rest();
    if (ComesInto(window))
        ShowOnce(EffectKind::BossSkill562);
}

void EnemyActor::Rest() {
    PlayMotionSound(ModelNumber(), 562);
    ToIdle();
}

void EnemyActor::ShowAndCombo(const Frames& hits, float time) {
    set12RaidBossRendererEnabler(true);
    Combo(hits, time);
}

void EnemyActor::StrikeAndRest(const Frames& window, float) {
    // Ends at this frame without waiting for the motion to be over.
    constexpr float last = 91;
    if (MotionFrame() >= last)
        Rest();
    else
        ComesInto(window);
}

void EnemyActor::set12RaidBossRendererEnabler(bool isActive) {
    // Other kinds are left alone, so steps shared with them can call this freely.
    if (Is({603, MonsterKind::StrongElderBrother}) && Data().CHECK_BOSS_MONSTER(Kind()))
        Enable(mRenderers, isActive);
}

// The second body: the first one keeps its pose meanwhile

bool EnemyActor::InOtherBody() const {
    const int32_t action = Action().mIndex;
    return Kind() == MonsterKind::StrongElderBrother && action >= 746 && action <= 749;
}

void EnemyActor::set23RaidBossSubRendererEnabler(bool isActive) {
    Enable(mRaidBossSubRenderers, isActive);
}

void EnemyActor::PlaySubAnimation(bool tCheckCrossFadeAnimation, int32_t monster3dDataIndex, int32_t actionIndex) {
    if (mSubAnim)
        PlayClip(*mSubAnim, monster3dDataIndex, actionIndex, tCheckCrossFadeAnimation);
}

// Switches both bodies together, so that they are not seen at once.
void EnemyActor::ShowOtherBody(bool other) {
    set12RaidBossRendererEnabler(!other);
    set23RaidBossSubRendererEnabler(other);
}

void EnemyActor::ChangeBody(const Frames&, float) {
    ShowOtherBody(true);
}

void EnemyActor::StrikeInOtherBody(const Frames& window, float) {
    constexpr float last = 122;
    ShowOtherBody(true);
    if (MotionFrame() >= last)
        ToIdle();
    else
        ComesInto(window);
}

void EnemyActor::RunInOtherBody(const Frames&, float time) {
    ShowOtherBody(true);
    // The run lasts until it arrives, so the clip is started again whenever it has stopped.
    if (mSubAnim && !mSubAnim->Playing())
        PlaySubAnimation(true, OtherBody, Action().mIndex);
    RunCourse(time);
}

void EnemyActor::ChangeBodyBack(const Frames&, float) {
    constexpr float last = 46;
    // The second body is seen up to frame 46, and from there on the first.
    ShowOtherBody(MotionFrame() < last);
}
