/*
 * Answers whether the own character may do something now: whether it lives, rests or is held, and
 * whether its place allows a party skill or a summoning. The character is fetched anew from
 * InGameManager at each call, and the questions about it answer false when there is none. The two
 * checks for party skills share MemberPlaces, which works out the places from the character's
 * present action. OnceAtRest does not answer but puts off a request until the manager finds the
 * moment for it.
 */
#include "actors/player/OwnCharacter.h"

#include "actors/player/PlayerAction.h"
#include "actors/player/PlayerActor.h"
#include "core/S00_APP_DEF.h"
#include "core/S01_GLOBAL_OBJECT.h"
#include "core/Shared.h"
#include "data/PORTAL_DATA.h"
#include "engine/base/Text.h"
#include "engine/device/Settings.h"
#include "engine/ui/AnswersClick.h"
#include "records/G_AVATAR_INFO.h"
#include "records/G_OBJECT_FOR_AVATAR.h"
#include "records/MAILBOX_FACTOR.h"
#include "rules/Colours.h"
#include "rules/CurrentCharacter.h"
#include "rules/Mails.h"
#include "rules/Parties.h"
#include "rules/TribesAndMaps.h"
#include "world/InGameManager.h"
#include "world/services/S04_UTILITY_OBJECT.h"

#include <algorithm>

using namespace engine;

namespace {

// Besides standing, these include the runs 6 to 9, 50 and 104 of PlayerAction, so a running
// character counts as at rest too.
constexpr int32_t RestingActions[] = {2, 3, 4, 5, 6, 7, 8, 9, 28, 29, 30, 50, 100, 101, 103, 104};

constexpr int32_t Members = UtilitySetting::ACTIVE_CONDITION_MINIMUM_PARTY_SKILL_MEMBER;

// Squared distances
constexpr float NearPortal = 2500;
// As plain distances the two limits are 50 and about 22.4 units.
constexpr float TooNearPortal = 500;

/// Where the members must stand for a party skill.
std::array<Vec3, Members> MemberPlaces(const PlayerActor& caster, int32_t skill) {
    // A copy, so that asking about a skill does not change what the character is doing.
    G_ACTION_INFO action = caster.AvatarInfo.mG_ACTION_INFO;
    action.mSkillIndex = skill;
    std::array<Vec3, Members> places;
    // Members are numbered from 1 in the lookup, but their places are stored from 0.
    for (int32_t i = 0; i < Members; ++i)
        places[size_t(i)] = S04_UTILITY_OBJECT::Instance().Get_SKILL_MEMBER_LOCATION(i + 1, action);
    return places;
}

// PlayerActor::Set marks the character valid and Leave takes that back, so one that is not in the
// world counts as none.
Ref<PlayerActor> ValidOwnPlayer() {
    const Ref<PlayerActor> own = InGameManager::OwnPlayer();
    return own && own->mValidState ? own : Ref<PlayerActor>();
}

/// Where a tribe may summon monsters, in its home town. Its edge is outside.
struct SummonPlace {
    int32_t zone;
    float left, right, near, far;
};
// Found by tribe number minus one, so the order of the rows matters.
constexpr SummonPlace SummonPlaces[] = {
    {1, -20, 20, -20, 20}, {2, -39.4f, 0.57f, 107.55f, 147}, {3, -20, 20, -20, 20}, {100, -20, 20, -20, 20}};

} // namespace

bool UtilitySetting::IsCharacterAlive() {
    const Ref<PlayerActor> own = InGameManager::OwnPlayer();
    return own && own->AvatarInfo.mLifeInfo[1] > 0;
}

bool UtilitySetting::IsCharacterDead() {
    const Ref<PlayerActor> own = ValidOwnPlayer();
    return own && own->AvatarInfo.mLifeInfo[1] <= 0;
}

bool UtilitySetting::isCheckAnimationIdle() {
    const Ref<PlayerActor> own = InGameManager::OwnPlayer();
    return own && std::ranges::count(RestingActions, own->AvatarInfo.mG_ACTION_INFO.mIndex) > 0;
}

void UtilitySetting::OnceAtRest(int32_t refusal, std::function<int32_t()> request) {
    // The request moves into the order and may run after this function has returned, so whatever
    // it captures must live that long.
    if (const Ref<InGameManager> play = InGameManager::Instance())
        play->OrderAtRest([refusal, request = std::move(request)] {
            // Asked when the order runs and not when it is given, since the action may have
            // changed in between.
            if (!isCheckAnimationIdle())
                Global().SHOW_MESSAGE_2(refusal, Colours::Red);
            else if (request() == 0 && !AnswersClick()) // a click's refusal is told already
                Global().SHOW_MESSAGE_1(990204);
        });
}

bool UtilitySetting::IsHeldInPlace() {
    constexpr int32_t Lock = 11; // a row of buffs
    const Ref<PlayerActor> own = InGameManager::OwnPlayer();
    return own && own->AvatarInfo.mSkillBuffInfo(Lock, 0) > 0;
}

bool UtilitySetting::HasMyMail() {
    const Ref<InGameManager> play = InGameManager::Instance();
    return play && std::ranges::any_of(play->MailBox, [](const auto& mail) { return SecondsLeftOfMyMail(mail) > 0; });
}

bool UtilitySetting::IS_ON_MENU_NEWMARK() {
    // A missing entry is written as 0, so the mark shows at first for any version above 0.
    if (!Settings().Has(UPDATE_FIRST_CONNENT_NEWMARK))
        Settings().Set(UPDATE_FIRST_CONNENT_NEWMARK, 0);
    return Settings().Int(UPDATE_FIRST_CONNENT_NEWMARK) < S00_APP_DEF::mVERSION_VALUE || HasMyMail();
}

bool UtilitySetting::IsPossibleToUsePartySkill(int32_t currActiveSkillIndex) {
    const Ref<PlayerActor> own = ValidOwnPlayer();
    return own && std::ranges::all_of(MemberPlaces(*own, currActiveSkillIndex), [](const Vec3& place) {
               return S04_UTILITY_OBJECT::Instance().Is_Possible_Party_Skill_Active(place);
           });
}

bool UtilitySetting::CheckDistanceWithPortal(int32_t currActiveSkillIndex) {
    const Ref<PlayerActor> own = ValidOwnPlayer();
    if (!own)
        return false;
    for (const PORTAL_DATA& portal : InGameManager::Instance()->PORTAL) {
        const Vec3 place{portal.mPos_X, portal.mPos_Y, portal.mPos_Z};
        const float distance = DistanceSquared(own->GetCoord1(), place);
        // Distant portals are left out before the members' places are worked out. A portal 50
        // units or more from the character is thus not measured against the members.
        if (portal.mIndex <= 0 || distance >= NearPortal)
            continue;
        // The character's own distance is tested first; the members' places are needed only if
        // that one is far enough.
        if (distance < TooNearPortal || std::ranges::any_of(MemberPlaces(*own, currActiveSkillIndex), [&](Vec3 member) {
                return DistanceSquared(member, place) < TooNearPortal;
            }))
            return false;
    }
    return true;
}

std::string UtilitySetting::GET_BUFF_SKILL_2DSPR_NAME(int32_t sprIndex, int32_t buffIndex) {
    const Ref<PlayerActor> own = InGameManager::OwnPlayer();
    // For sprite 42, row 7 with a value above 40 gives "003_00042_1.IMG"; a value of 40, or
    // another row, gives "003_00042.IMG".
    const bool strong = buffIndex == 7 && own && own->AvatarInfo.mSkillBuffInfo(7, 0) > 40;
    return Format(strong ? "003_{0:D5}_1.IMG" : "003_{0:D5}.IMG", sprIndex);
}

bool UtilitySetting::SummonMonsterAvailable(int32_t) {
    const int32_t tribe = HomeTribe(GET_CURRENT_AVATAR());
    const Ref<PlayerActor> own = InGameManager::OwnPlayer();
    // Keeps the index below within the table: only tribes 1 to 4 have a row.
    if (!own || tribe < 1 || tribe > int32_t(std::size(SummonPlaces)))
        return false;
    const SummonPlace& place = SummonPlaces[tribe - 1];
    const Vec3 at = own->GetCoord1();
    // In zone 2, tribe 2 may summon at x = -10, z = 120, but not at z = 147, which is the edge
    // itself.
    return Global().mZONE_NUMBER == place.zone && at.x > place.left && at.x < place.right && at.z > place.near &&
           at.z < place.far;
}

bool UtilitySetting::IsNotUseSummonItem() {
    const Ref<PlayerActor> own = InGameManager::OwnPlayer();
    // Narrower than isCheckAnimationIdle: standing counts, running does not.
    return own && PlayerAction::IsStanding(own->AvatarInfo.mG_ACTION_INFO.mIndex);
}
