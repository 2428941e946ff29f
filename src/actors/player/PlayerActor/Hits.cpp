/*
 * Finds the moment at which a blow of the present motion lands and reports it. The motion time is
 * turned into a frame number and compared with the hit frames of the plain attack or the skill.
 * Lands turns the frames around a hit into a single event, kept in mHIT_STATE, so the process
 * functions have to run in every frame of the motion. From there the blow becomes a bullet, a hit
 * on the target or hits on several actors nearby.
 */
#include "actors/monster/EnemyActor.h"
#include "actors/player/PlayerActor.h"
#include "actors/world/NPCActor.h"
#include "data/S03_DATA_OBJECT.h"
#include "net/S02_NETWORK_OBJECT.h"
#include "records/G_OBJECT_FOR_AVATAR.h"
#include "records/G_OBJECT_FOR_MONSTER.h"
#include "rules/TargetFilter.h"
#include "world/InGameManager.h"

using namespace engine;

// When the blows of a motion land. The server decides what they do, but learns of each from the attacker.

namespace {

// Hit frames are counted at this rate whatever the real frame rate is: 0.5 seconds into the motion
// is frame 15.
constexpr float FramesPerSecond = 30;

/// Whether a frame lies around one of those in which a blow lands. Motions with a single blow give it more time.
bool IsInWindow(float frame, std::span<const int32_t> hits, float after) {
    // A hit at frame 14 with after = 1 covers frames 13 to 15; a single hit at 11 with after = 5
    // covers 10 to 16.
    return std::ranges::any_of(hits, [&](int32_t hit) { return frame >= hit - 1 && frame <= hit + after; });
}

/// Of the three plain attacks of each weapon: 1, 2 and 3 blows.
struct Blows {
    int32_t first;
    std::array<int32_t, 2> second;
    std::array<int32_t, 3> third;
};
// Picked by tribe, then by weapon. Tribe 1 with weapon 2 reads row 0, column 1: a blow at 9, or
// two at 12 and 30, or three at 24, 37 and 56.
constexpr Blows BlowsOfTribes[3][3] = {
    {{11, {14, 29}, {13, 38, 53}}, {9, {12, 30}, {24, 37, 56}}, {13, {13, 37}, {13, 37, 52}}},
    {{12, {17, 28}, {14, 27, 39}}, {17, {23, 38}, {21, 29, 40}}, {10, {16, 26}, {15, 24, 47}}},
    {{17, {13, 24}, {24, 38, 49}}, {14, {13, 33}, {20, 37, 58}}, {13, {13, 30}, {13, 31, 49}}},
};

float Girth(const PlayerActor& player) {
    return player.GetObjectRadius();
}
template <class Actor> float Girth(const Actor& actor) {
    return actor.ObjectRadius;
}

bool MayHurt(const EnemyActor& monster) {
    return UtilitySetting::CheckAttackTypeInSummonMonster(monster.MonsterInfo);
}
// Takes players and NPCs; for monsters the overload above is the closer match.
bool MayHurt(const Component&) {
    return true; // the rules for targets know all about it
}

int32_t RowOf(int32_t number) {
    // 1 gives 0, 2 gives 1 and any other number gives 2, so the index always stays inside the
    // table.
    return number == 1 || number == 2 ? number - 1 : 2;
}

} // namespace

bool PlayerActor::CHECK_NORMAL_ATTACK_HIT_FRAME(int32_t tNormalAttackSort) const {
    const Blows& blows = BlowsOfTribes[RowOf(AvatarInfo.mTribe[0])][RowOf(AvatarInfo.mWeapon)];
    const float frame = mTimeForMotion * FramesPerSecond;
    switch (tNormalAttackSort) {
    case 1:
        return IsInWindow(frame, {&blows.first, 1}, 5);
    case 2:
        return IsInWindow(frame, blows.second, 1);
    case 3:
        return IsInWindow(frame, blows.third, 1);
    default:
        return false;
    }
}

bool PlayerActor::CHECK_SKILL_ATTACK_HIT_FRAME(int32_t tSkillIndex) const {
    const S03_DATA_OBJECT& data = Data();
    // A negative count becomes 0, and then no frame matches. The list of frames must hold at least
    // count entries.
    const int32_t count = std::max(data.GET_SKILL_TOTALHIT_FRAME(tSkillIndex), 0);
    const std::span hits(data.GET_SKILL_HIT_FRAMES(tSkillIndex).begin(), size_t(count));
    return IsInWindow(mTimeForMotion * FramesPerSecond, hits, count == 1 ? 5 : 1);
}

bool PlayerActor::Lands(bool inWindow) {
    // True in the first frame of a window and false for the rest of it. Leaving the window clears
    // the state for the next blow: with hits at 14 and 29 it answers once from frame 13 on and
    // once more from 28 on.
    const bool before = std::exchange(mHIT_STATE, inWindow);
    return inWindow && !before;
}

void PlayerActor::PROCESS_FOR_NORMAL_ATTACK_HIT(int32_t tNormalAttackSort) {
    // IsOwn comes first, so the mHIT_STATE of other players' characters is left alone here.
    if (IsOwn() && Lands(CHECK_NORMAL_ATTACK_HIT_FRAME(tNormalAttackSort)))
        HitTarget(0);
}

void PlayerActor::PROCESS_FOR_SKILL_ATTACK_HIT(int32_t tSkillIndex, int32_t tCheckBulletExist,
                                               int32_t tCheckRegionAttack) {
    // There is no test for the own character here, because Shoot needs the bullets of all players.
    // Callers that want hits must test it themselves, as SkillAttack and StrikeSpecial do.
    if (!Lands(CHECK_SKILL_ATTACK_HIT_FRAME(tSkillIndex)))
        return;
    // A bullet takes precedence over a region attack, and no hit is reported along with it.
    if (tCheckBulletExist != 0)
        InGameManager::Instance()->CREATE_BULLET_OBJECT(ClientIndex, InGameManager::PlayerSort, ObjectIndex,
                                                        UniqueNumber, AvatarInfo.mG_ACTION_INFO);
    else if (tCheckRegionAttack != 0)
        HitAllAround(tSkillIndex);
    else
        HitTarget(tSkillIndex);
}

bool PlayerActor::Hit(int32_t sort, int32_t index, int32_t unique, int32_t skill) const {
    const Vec3 place = GetCoord1();
    return Network().T_HIT(1, place.x, place.y, place.z, sort, index, unique, AvatarInfo.mG_ACTION_INFO.mIndex,
                           skill) == 1;
}

bool PlayerActor::HitTarget(int32_t skill) const {
    const G_ACTION_INFO& action = AvatarInfo.mG_ACTION_INFO;
    return Hit(action.mTargetObjectSort, action.mTargetObjectServerIndex, action.mTargetObjectUniqueNumber, skill);
}

/// The selected one first, then players, monsters and NPCs as they come.
void PlayerActor::HitAllAround(int32_t skill) const {
    constexpr int32_t Most = 5;
    const InGameManager& play = *InGameManager::Instance();
    const float radius = Data().GetAttackRadius(AvatarInfo.mTribe[0], AvatarInfo.mWeapon, skill);
    // Shared by all three pools and both passes, so one blow strikes five actors at most.
    int32_t left = Most;
    const auto strike = [&](int32_t sort, const auto& pool, bool selected) {
        for (const auto& actor : pool) {
            const int32_t index = actor->ObjectIndex, unique = actor->UniqueNumber;
            // Measured to the edge of the target: a radius of 10 and a girth of 2 reach centres up
            // to 12 away. Squares are compared, here 144, which saves the root.
            const float reach = radius + Girth(*actor);
            if (left == 0 || !actor->mValidState || play.IsTarget(sort, index, unique) != selected ||
                DistanceSquared(GetCoord1(), actor->GetCoord1()) > reach * reach ||
                !play.CHECK_ATTACK_TARGET_POSSIBLE(sort, index, unique, 1) || !MayHurt(*actor))
                continue;
            Hit(sort, index, unique, skill);
            --left;
        }
    };
    // The first pass takes the selected target alone, so a crowd cannot use up the limit before
    // it. The second takes everybody else, so nobody is struck twice.
    for (const bool selected : {true, false}) {
        strike(InGameManager::PlayerSort, play.Players, selected);
        strike(InGameManager::MonsterSort, play.Enemys, selected);
        strike(InGameManager::NpcSort, play.Npcs, selected);
    }
}
