/*
 * Answers questions about the current avatar's party, its party skills and its running bonuses,
 * from the avatar record and the shared world state. The two position checks first need a valid
 * own player; they then get the members' places from MemberPlaces and test them against the world
 * or the portals. The bonus count adds up the avatar's timers and asks the two stone checks, which
 * compare the tribe from OwnLook with the stones' owners.
 */
#include "core/UtilitySetting.h"

#include "actors/player/PlayerActor.h"
#include "core/AVATAR_EXTENSIONS.h"
#include "core/S01_GLOBAL_OBJECT.h"
#include "data/PORTAL_DATA.h"
#include "data/S03_DATA_OBJECT.h"
#include "net/records/G_AVATAR_INFO.h"
#include "net/records/G_OBJECT_FOR_AVATAR.h"
#include "net/records/G_PARTY_INFO.h"
#include "net/records/G_WORLD_INFO.h"
#include "world/InGameManager.h"
#include "world/services/S04_UTILITY_OBJECT.h"

#include <algorithm>

using namespace engine;

namespace {

constexpr int32_t Members = UtilitySetting::ACTIVE_CONDITION_MINIMUM_PARTY_SKILL_MEMBER;

// Squared distances
constexpr float NearPortal = 2500;
// As plain distances, 2500 stands for 50 units and 500 for about 22.4.
constexpr float TooNearPortal = 500;

/// Where the members must stand for a party skill.
std::array<Vec3, Members> MemberPlaces(const PlayerActor& caster, int32_t skill) {
    // A copy, so that putting in the asked skill leaves the player's current action as it is.
    G_ACTION_INFO action = caster.AvatarInfo.mG_ACTION_INFO;
    action.mSkillIndex = skill;
    std::array<Vec3, Members> places;
    // Members are asked for by numbers from 1, while the array starts at 0.
    for (int32_t i = 0; i < Members; ++i)
        places[size_t(i)] = S04_UTILITY_OBJECT::Instance().Get_SKILL_MEMBER_LOCATION(i + 1, action);
    return places;
}

// An absent player and one in an invalid state both give an empty Ref, so callers need a single
// test.
Ref<PlayerActor> ValidOwnPlayer() {
    const Ref<PlayerActor> own = InGameManager::OwnPlayer();
    return own && own->mValidState ? own : Ref<PlayerActor>();
}

int32_t OwnLook() {
    return AVATAR_EXTENSIONS::GetTribe_Look(UtilitySetting::GET_CURRENT_AVATAR());
}

} // namespace

bool UtilitySetting::HasParty() {
    return !GET_CURRENT_AVATAR().mPartyName.empty();
}

// With 0 the question is whether any learned skill is a party skill; another number asks for
// exactly that skill.
bool UtilitySetting::HasPartySkill(int32_t currPartySkillIndex) {
    const Array<int32_t>& learned = GET_CURRENT_AVATAR().mSkillInfo;
    for (int row = 0; row < learned.Length(0); ++row) {
        const int32_t skill = learned(row, 0);
        if (skill != 0 && (currPartySkillIndex == 0 ? S03_DATA_OBJECT::Instance().CheckPartySkillIndex(skill)
                                                    : skill == currPartySkillIndex))
            return true;
    }
    return false;
}

// One name that is neither empty nor the avatar's own is enough.
bool UtilitySetting::IsEnoughMemberForPartySkillActive() {
    const std::string& own = GET_CURRENT_AVATAR().mAvatarName;
    return std::ranges::any_of(S01_GLOBAL_OBJECT::Instance().mG_PARTY_INFO.mMemberName,
                               [&](const std::string& name) { return !name.empty() && name != own; });
}

bool UtilitySetting::IsPossibleToUsePartySkill(int32_t currActiveSkillIndex) {
    const Ref<PlayerActor> own = ValidOwnPlayer();
    return own && std::ranges::all_of(MemberPlaces(*own, currActiveSkillIndex), [](const Vec3& place) {
               return S04_UTILITY_OBJECT::Instance().Is_Possible_Party_Skill_Active(place);
           });
}

// False means that a portal is too near, or that there is no valid own player. Without a portal
// list nothing is in the way.
bool UtilitySetting::CheckDistanceWithPortal(int32_t currActiveSkillIndex) {
    const Ref<PlayerActor> own = ValidOwnPlayer();
    if (!own)
        return false;
    const std::vector<PORTAL_DATA>* portals = InGameManager::Instance()->PORTAL;
    if (!portals)
        return true;
    for (const PORTAL_DATA& portal : *portals) {
        const Vec3 place{portal.mPos_X, portal.mPos_Y, portal.mPos_Z};
        const float distance = DistanceSquared(own->GetCoord1(), place);
        if (portal.mIndex <= 0 || distance >= NearPortal)
            continue;
        // The caster's own distance decides first, then the members' places. At 20 units the
        // square is 400 and the answer is no at once; at 30 units it is 900, so the places decide.
        if (distance < TooNearPortal || std::ranges::any_of(MemberPlaces(*own, currActiveSkillIndex), [&](Vec3 member) {
                return DistanceSquared(member, place) < TooNearPortal;
            }))
            return false;
    }
    return true;
}

// Twelve timers, the occupation reward and the stones give one each at most, so the highest count
// is 14.
int32_t UtilitySetting::HasEtcBuffCount() {
    const G_AVATAR_INFO& own = GET_CURRENT_AVATAR();
    const G_WORLD_INFO& world = S01_GLOBAL_OBJECT::Instance().mG_WORLD_INFO;
    int32_t count = 0;
    for (const int32_t left :
         {own.mPetDoubleTime, own.mPetDoubleTime_2, own.mPetDoubleTime_3, own.mLowLevelDoubleTime,
          own.mLowLevelDoubleTime_2, own.mLowLevelDoubleTime_3, own.mLowLevelDoubleTime_4, own.mLowLevelDoubleTime_5,
          own.mLowLevelDoubleTime_6, own.mAnimalDoubleTime_1, own.mAnimalDoubleTime_2, own.mAnimalDoubleTime_3})
        count += left > 0;
    count += SetRemainTime(world.mTribeOccupationBattleRewardTime) >= TimeSpan::Seconds(1) &&
             world.mTribeOccupationBattleWinTribe == OwnLook();
    // The two stone buffs are joined by "or": both together still add one.
    return count + (HasMonsterStoneBuff() || HasWarStoneBuff());
}

bool UtilitySetting::HasMonsterStoneBuff() {
    const G_WORLD_INFO& world = S01_GLOBAL_OBJECT::Instance().mG_WORLD_INFO;
    return world.mMonsterStone == OwnLook() && world.mMonsterStoneWarState == 0 && GetMonsterStoneBuffRemainTime() > 0;
}

bool UtilitySetting::HasWarStoneBuff() {
    const int32_t tribe = OwnLook();
    // The range test must come first, because the tribe less one is the index: tribe 1 reads entry
    // 0 and tribe 4 reads entry 3.
    return tribe >= 1 && tribe <= 4 && TribeStones()[size_t(tribe - 1)] == tribe &&
           S01_GLOBAL_OBJECT::Instance().mG_WORLD_INFO.mTribeStoneWarState == 0 && GetWarStoneBuffRemainTime() > 0;
}
