/*
 * Works out what a monster does during its current action. StepOf turns the action number into a
 * method and its frames, and that method moves the monster, watches the motion for blows and
 * changes the action once the motion or the way is over. Movement goes through Advance or Slide
 * towards mCoord_2. Blows go through ComesInto or ComesTo, which share mHIT_STATE so that one blow
 * counts once. Both have to be called between blows as well, because that is when the flag falls
 * back for the next one.
 */
#include "actors/Steps.h"
#include "actors/effects/EffectKind.h"
#include "actors/monster/EnemyActor.h"
#include "actors/player/PlayerActor.h"
#include "data/BOSS_SKILL_INFO.h"
#include "data/PlacesAndPeople.h"
#include "data/S03_DATA_OBJECT.h"
#include "engine/scene/SceneObject.h"
#include "records/G_OBJECT_FOR_MONSTER.h"
#include "records/MonsterAction.h"
#include "rules/CastleSiege.h"
#include "rules/Castles.h"
#include "world/InGameManager.h"
#include "world/services/S04_UTILITY_OBJECT.h"

#include <unordered_map>

using namespace engine;

namespace {

// In seconds. Advance and Slide hand it to InSteps as the limit for one step; at a speed of 30
// such a step covers 0.99.
constexpr float LongestStep = 0.033f;

} // namespace

// Gives a null pointer for an action that has no row, so callers have to check. Otherwise the
// pointer leads into the static table and stays valid.
const EnemyActor::Step* EnemyActor::StepOf(int32_t action) {
    using E = EnemyActor;
    struct Row {
        std::vector<int32_t> actions;
        Step step;
    };
    // The numbers mean what the method makes of them. Strike takes {17, 19} as the first and last
    // frame of one window, while Combo takes {26, 53, 80} as the middles of three. Row 521 stands
    // among the windows, but StrikeTargetTwice reads its 31 and 73 as two middles.
    static const std::vector<Row> rows = {
        {{MonsterAction::Appear}, {&E::Appear}},
        {{MonsterAction::Idle}, {&E::Stand}},
        {{MonsterAction::Walk}, {&E::Walk}},
        {{MonsterAction::Run, 828, 847}, {&E::Run}},
        {{MonsterAction::Attack}, {&E::Attack}},
        {{MonsterAction::KnockedBack}, {&E::FlyBack}},
        {{MonsterAction::Die}, {&E::Die}},
        {{201, 541}, {&E::PlayOnce}},

        // Blows: from one frame to another
        {{101}, {&E::StrikeTarget, {17, 19}}},
        {{102}, {&E::Strike, {17, 19}}},
        {{203}, {&E::Strike, {28, 30}}},
        {{301}, {&E::Strike, {30, 32}}},
        {{401}, {&E::Strike, {15, 17}}},
        {{501, 511}, {&E::Strike, {31, 33}}},
        {{521}, {&E::StrikeTargetTwice, {31, 73}}},
        {{531}, {&E::Strike, {35, 37}}},

        // Combos: around each of these frames
        {{701}, {&E::Combo, {35}}},
        {{702}, {&E::Combo, {46}}},
        {{705}, {&E::Combo, {14}}},
        {{711}, {&E::Combo, {28}}},
        {{712}, {&E::Combo, {26}}},
        {{714}, {&E::RepeatCombo, {16}}},
        {{721}, {&E::Combo, {15}}},
        {{722}, {&E::Combo, {41}}},
        {{725}, {&E::Combo, {18}}},
        {{731}, {&E::Combo, {25}}},
        {{732}, {&E::Combo, {47}}},
        {{735}, {&E::Combo, {26, 53, 80}}},
        {{741}, {&E::Combo, {34}}},
        {{742}, {&E::Combo, {45}}},
        {{745}, {&E::Combo, {18}}},
        {{751}, {&E::Combo, {42}}},
        {{752}, {&E::Combo, {30}}},
        {{755}, {&E::Combo, {42}}},
        {{757}, {&E::Combo, {7, 21, 33, 47, 60}}},
        {{821, 841, 861}, {&E::NormalCombo}},

        // Skills: their table names the frames
        {{781, 782, 785, 786, 787, 791, 792, 795, 796, 797, 800, 801, 802, 806, 807, 810}, {&E::UseSkill}},
        {{789, 804}, {&E::RepeatSkill}},
        {{824, 831, 842, 843, 846, 849, 864}, {&E::UseSkill}},
        {{827, 850}, {&E::UseOpenSkill}},
        {{908, 911, 914, 915, 918, 921, 922, 925, 928, 929, 932, 935, 936, 939, 942, 943, 946, 949, 950, 951, 954},
         {&E::UseSkill}},
        {{963, 966, 969, 972, 975, 978, 981, 984, 987, 990, 993, 996}, {&E::UseSkill}},

        // Bosses of raids
        {{MonsterAction::ChangePhase}, {&E::ChangePhase}},
        {{MonsterAction::Crouch}, {&E::Crouch}},
        {{MonsterAction::Leap}, {&E::Leap}},
        {{MonsterAction::Land}, {&E::Land, {6, 8}}},
        {{542, 543}, {&E::CallDown, {22, 24}}},
        {{544}, {&E::CallDown, {31, 33}}},
        {{551}, {&E::MarkPlaces}},
        {{552}, {&E::StrikePlaces}},
        {{561}, {&E::Vanish, {89}}},
        {{562}, {&E::ComeBack, {107, 109}}},
        {{563}, {&E::MarkCourse}},
        {{564}, {&E::Charge}},
        {{746}, {&E::ChangeBody}},
        {{747}, {&E::StrikeInOtherBody, {90, 92}}},
        {{748}, {&E::RunInOtherBody}},
        {{749}, {&E::ChangeBodyBack}},
        {{761}, {&E::ShowAndCombo, {32}}},
        {{762}, {&E::ShowAndCombo, {39}}},
        {{765, 776}, {&E::ShowAndCombo, {25}}},
        {{766}, {&E::Vanish, {62}}},
        {{767}, {&E::Hide}},
        {{768}, {&E::Show}},
        {{769}, {&E::StrikeAndRest, {37, 39}}},
        {{770, 772}, {&E::BeginSecondPhase}},
        {{771}, {&E::BeginSpecialSkill}},
        {{773}, {&E::AttackOtherTribes, {23}}},
        {{774}, {&E::AttackOtherTribes, {21}}},
        {{775}, {&E::AttackOtherTribes, {27}}},
    };
    // Built once from the rows, which must be static too and stay unchanged, since the map holds
    // pointers to their steps.
    static const auto steps = [] {
        std::unordered_map<int32_t, const Step*> steps;
        // By reference, as a copy of the row would leave the map pointing at a step that is gone.
        // If a number stood in two rows, emplace would keep the first.
        for (const Row& row : rows)
            for (const int32_t action : row.actions)
                steps.emplace(action, &row.step);
        return steps;
    }();
    const auto found = steps.find(action);
    return found == steps.end() ? nullptr : found->second;
}

// What follows

void EnemyActor::ToIdle() {
    CHANGE_ACTION(MonsterAction::Idle, true, false, false);
}

void EnemyActor::Next(int32_t action) {
    CHANGE_ACTION(action, false, false, false);
}

// Coming, standing and dying

void EnemyActor::Appear(const Frames&, float) {
    // A door stays in this action when its motion is over; the others go on to stand.
    if (!Check_Door() && MotionOver())
        CHANGE_ACTION(MonsterAction::Idle, true, true, false);
}

void EnemyActor::Stand(const Frames&, float) {
    if (Check_Door())
        return;
    // A wall shows its effect only during a siege attack and loses it otherwise. Holy stones reach
    // the second branch at any time. The flag keeps the effect from being created again on the
    // next call.
    if (Check_Wall() && !UtilitySetting::Check_SiegeAttack())
        HideIdleEffect();
    else if (!idleEffectAniInit && (Check_Wall() || Data().CHECK_HOLY_STONE_MONSTER(Kind()))) {
        CreateEffect(EffectKind::MonsterMotion, 2, 0);
        idleEffectAniInit = true;
    }
}

void EnemyActor::HideIdleEffect() {
    // The child is looked up only if the effect was begun. When it cannot be found the flag stays
    // set, so the search is repeated and no second effect is made.
    const Ref<SceneObject> effect = idleEffectAniInit ? Object().Child("MONSTER_EFFECT") : Ref<SceneObject>();
    if (!effect)
        return;
    Destroy(effect);
    idleEffectAniInit = false;
}

void EnemyActor::FlyBack(const Frames&, float time) {
    if (Check_Door())
        return;
    // The slide comes first: even if the motion is over, the monster turns idle only after its
    // speed has fallen to 0.
    if (Action().mSpeed > 0)
        Slide(time);
    else if (MotionOver())
        ToIdle();
}

void EnemyActor::Die(const Frames&, float time) {
    if (Check_Door())
        return;
    // Called for as long as the monster is dying; isDieEffectInitiated lets the effect through
    // once.
    setDieEffect();
    if (Action().mSpeed <= 0)
        return;
    Slide(time);
    // Past this point the speed has just fallen to 0. The check before the slide turns later calls
    // away, so the effects of rage are removed once.
    if (Action().mSpeed > 0)
        return;
    DeleteRaidEffects({EffectKind::Rage});
    if (Kind() == MonsterKind::YoungerBrother)
        DeleteRaidEffects({EffectKind::YoungerRage});
}

void EnemyActor::setDieEffect() {
    const bool breaks = Check_Wall() || UtilitySetting::IsCastleGate(Kind()) || Kind() == MonsterKind::Catapult ||
                        Data().CHECK_GUARD_MONSTER(Kind());
    // The exchange stands after breaks, so the flag is set only for kinds that have such an
    // effect.
    if (breaks && !std::exchange(isDieEffectInitiated, true))
        CreateEffect(EffectKind::MonsterMotion, Kind(), 0);
}

void EnemyActor::PlayOnce(const Frames&, float) {
    if (MotionOver())
        ToIdle();
}

// Moving

void EnemyActor::Walk(const Frames&, float time) {
    if (Advance(time))
        ToIdle();
}

void EnemyActor::Run(const Frames&, float time) {
    if (!Advance(time))
        return;
    // A door that has finished its way goes back to appearing, not to idling.
    if (Check_Door())
        CHANGE_ACTION(MonsterAction::Appear, true, false, false);
    else
        ToIdle();
}

// The height in place is ignored: the ground below x and z is looked up, starting from the present
// height, and above is added to it.
void EnemyActor::MoveTo(const Vec3& place, float above) {
    const float ground = S04_UTILITY_OBJECT::Instance().GET_Y_COORD(place.x, GetCoord1().y, place.z);
    Action().SetPlace({place.x, ground + above, place.z});
}

// The height is left out, so that lengths and directions are measured on the flat and slopes do
// not change the speed.
Vec3 EnemyActor::WayToGoal() const {
    const Array<float>& goal = Action().mCoord_2;
    const Vec3 place = GetCoord1();
    return {goal[0] - place.x, 0, goal[2] - place.z};
}

bool EnemyActor::Advance(float time, bool leaps) {
    bool arrived = false;
    const auto step = [&](float seconds) {
        const Vec3 way = WayToGoal();
        // Both are taken anew in each step, because the step before has moved the monster.
        const float length = Action().mSpeed * seconds, left = glm::length(way);
        arrived = left <= length;
        if (arrived)
            MoveTo({Action().mCoord_2[0], 0, Action().mCoord_2[2]});
        else
            MoveTo(GetCoord1() + Direction(way) * length, leaps ? HeightOfLeap(left - length) : 0);
        return !arrived;
    };
    InSteps(time, step, LongestStep);
    return arrived;
}

/// Its speed falls by what stands in place of a skill, each second.
void EnemyActor::Slide(float time) {
    G_ACTION_INFO& action = Action();
    const auto step = [&](float seconds) {
        // The speed falls before the move. From 10, with 20 in mSkillIndex and a step of 0.033, it
        // becomes 9.34 and the monster moves about 0.31. It cannot drop below 0, so the slide does
        // not turn back.
        action.mSpeed = std::max(action.mSpeed - float(action.mSkillIndex) * seconds, 0.f);
        if (action.mSpeed > 0)
            MoveTo(GetCoord1() + Direction(WayToGoal()) * action.mSpeed * seconds);
        return action.mSpeed > 0;
    };
    InSteps(time, step, LongestStep);
}

// Fighting

float EnemyActor::GET_FRONT_ANGLE(float tPostFront, int32_t tObjectSort, int32_t tObjectServerIndex,
                                  int32_t tObjectUniqueNumber) const {
    // Without a running game the angle passed in is returned unchanged.
    const Ref<InGameManager> play = InGameManager::Instance();
    const Vec3 own = GetCoord1();
    return play ? AngleToward(own, play->WhereIs(tObjectSort, tObjectServerIndex, tObjectUniqueNumber, own), tPostFront)
                : tPostFront;
}

void EnemyActor::Face() {
    G_ACTION_INFO& action = Action();
    action.mFront = GET_FRONT_ANGLE(action.mFront, action.mTargetObjectSort, action.mTargetObjectServerIndex,
                                    action.mTargetObjectUniqueNumber);
}

// True once for each stay in the window, both ends included. With {17, 19} the frames 16.5, 17.2,
// 18.1 and 19.4 give false, true, false, false, and the last one clears the flag again.
bool EnemyActor::ComesInto(const Frames& window) {
    const float frame = MotionFrame();
    return Strikes(frame >= window[0] && frame <= window[1]);
}

// A frame counts if it is at most 1 away from a hit, and the list is read up to the first value
// equal to end. With {26, 53, 80} the frame 25.2 gives true, 26.8 false, 27.5 clears the flag and
// 52.1 gives true again. Hits lying closer than 2 frames would merge into one.
bool EnemyActor::ComesTo(const Frames& hits, float end) {
    const float frame = MotionFrame();
    const auto last = std::ranges::find(hits, end);
    return Strikes(std::any_of(hits.begin(), last, [&](float hit) { return std::abs(frame - hit) <= 1; }));
}

// True only at the change from no blow to blow: the old state is swapped for the new one and has
// to have been false.
bool EnemyActor::Strikes(bool now) {
    return !std::exchange(mHIT_STATE, now) && now;
}

// ComesTo is called here for the state it keeps in mHIT_STATE. At the end of the motion nextAni
// follows, which may be the same action again.
void EnemyActor::AttackProcess(const Frames& tHitFrame, int32_t nextAni, float end) {
    if (MotionOver())
        Next(nextAni);
    else
        ComesTo(tHitFrame, end);
}

void EnemyActor::Attack(const Frames&, float) {
    if (Check_Door())
        return;
    G_ACTION_INFO& action = Action();
    const bool special = action.mSkillIndex == SpecialSkill;
    if (MotionOver()) {
        // A special skill is used up by one motion, so the next attack is a normal one. Other
        // values are kept.
        action.mSkillIndex = special ? 0 : action.mSkillIndex;
        return CHANGE_ACTION(MonsterAction::Idle, Kind() != MonsterKind::Catapult, false, false);
    }
    Face();
    // ComesTo has to stand before Throws, so that mHIT_STATE is kept up for monsters that do not
    // throw as well. A special skill uses just the first of its frames.
    if (ComesTo(special ? Frames{SkillHits(SpecialSkill)[0]} : NormalHits()) && Throws())
        Shoot(action);
}

/// The blows of the others are struck by hand.
bool EnemyActor::Throws() const {
    // Types 3 and 4 throw, 1 and 2 do not, and with any other type it is up to the kind. None of
    // them throws while the own player is IsYoungJa.
    const int32_t type = Data().GetMonsterAttackType(Kind());
    const Ref<PlayerActor> own = InGameManager::OwnPlayer();
    const bool throws = type == 3 || type == 4 || (type != 1 && type != 2 && Kind() == MonsterKind::LastRuler);
    return throws && !(own && own->IsYoungJa());
}

// Frames below 1 are left out and the others move up, four at most: 0, 12, 0, 30 becomes {12, 30,
// 0, 0}.
EnemyActor::Frames EnemyActor::NormalHits() const {
    Frames hits{};
    int count = 0;
    for (int32_t i = 0; i < Data().GetMonsterTotalHitNum(Kind()); ++i)
        if (const float frame = Data().GetMonsterHitFrame(Kind(), i); frame >= 1 && count < 4)
            hits[count++] = frame;
    return hits;
}

EnemyActor::Frames EnemyActor::SkillHits(int32_t skill) const {
    Frames hits{};
    // The copy checks no bounds, so mHitFrame must not be longer than Frames.
    std::ranges::copy(Data().GET_BOSS_SKILL_INFO(skill).mHitFrame, hits.begin());
    return hits;
}

void EnemyActor::Strike(const Frames& window, float) {
    if (MotionOver())
        ToIdle();
    else
        ComesInto(window);
}

// Turns to the target before the blow is judged, on every call, so the monster follows a target
// that moves.
void EnemyActor::StrikeTarget(const Frames& window, float time) {
    Face();
    Strike(window, time);
}

void EnemyActor::StrikeTargetTwice(const Frames& hits, float) {
    Face();
    if (MotionOver())
        ToIdle();
    else
        ComesTo(hits);
}

void EnemyActor::Combo(const Frames& hits, float) {
    AttackProcess(hits, MonsterAction::Idle);
}

/// Until the server says something else.
void EnemyActor::RepeatCombo(const Frames& hits, float) {
    const int32_t action = Action().mIndex;
    // Starts the same action over once the motion has run past its length. While that length is
    // still 0 there is nothing to measure against, and neither this nor AttackProcess runs.
    if (mTotalMotionTimeLength > 0 && mTimeForMotion > mTotalMotionTimeLength)
        CHANGE_ACTION(action, true, false, true);
    if (mTotalMotionTimeLength > 0)
        AttackProcess(hits, action);
}

void EnemyActor::NormalCombo(const Frames&, float time) {
    Combo(NormalHits(), time);
}

// The action number is also the number of the skill in the table.
void EnemyActor::UseSkill(const Frames&, float time) {
    Combo(SkillHits(Action().mIndex), time);
}

void EnemyActor::RepeatSkill(const Frames&, float time) {
    RepeatCombo(SkillHits(Action().mIndex), time);
}

/// The list of its frames ends at -1, so that its first moment can be one of them.
void EnemyActor::UseOpenSkill(const Frames&, float) {
    constexpr float end = -1;
    Frames hits = SkillHits(Action().mIndex);
    // The last slot is given up for the end mark, so the hits have to fit into those before it. A
    // 0 among them now counts as a hit at the very start.
    hits.back() = end;
    AttackProcess(hits, MonsterAction::Idle, end);
}
