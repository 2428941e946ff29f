/*
 * Runs a party skill from the gathering of its members to the common cast. Caster and members are
 * both in the Gathering action and are told apart by mSkillIndex, which is 0 for a member. The
 * caster marks four places and asks for Releasing once each is taken; a member, who joined through
 * JoinPartySkill, follows when he sees a caster of his party releasing. Progress is read from the
 * players' action records, so no separate state of the gathering is kept here.
 */
#include "actors/player/PlayerAction.h"
#include "actors/player/PlayerActor.h"
#include "core/S01_GLOBAL_OBJECT.h"
#include "records/G_OBJECT_FOR_AVATAR.h"
#include "rules/Parties.h"
#include "ui/hud/UIInGame.h"
#include "world/InGameManager.h"
#include "world/services/S04_UTILITY_OBJECT.h"

using namespace engine;

// A party skill needs four members at places around the one who casts it. They gather without a skill of their own.

namespace {

constexpr int32_t Gathering = PlayerAction::GatherParty, Releasing = PlayerAction::ReleasePartySkill;

bool Does(const PlayerActor& player, int32_t action, bool casts) {
    const G_ACTION_INFO& present = player.AvatarInfo.mG_ACTION_INFO;
    return player.mValidState && present.mIndex == action && (present.mSkillIndex != 0) == casts;
}

constexpr int32_t MemberNumbers[] = {1, 2, 3, 4};

Vec3 MemberPlace(const G_OBJECT_FOR_AVATAR& caster, int32_t number) {
    return S04_UTILITY_OBJECT::Instance().GET_PARTY_SKILL_MEMBER_LOCATION(number, caster.mG_ACTION_INFO);
}

bool IsBeside(const PlayerActor& player, const Vec3& place) {
    return DistanceSquared(player.GetCoord1(), place) < UtilitySetting::DISTANCE_PARTY_SKILLS_GROUND_EFFECT_WITH_POS_SQ;
}

} // namespace

void PlayerActor::CreatePartySkillEffect(int32_t sort, int32_t value) {
    InGameManager::Instance()->CREATE_PARTY_SKILL_EFFECT_OBJECT(sort, value, ClientIndex, InGameManager::PlayerSort,
                                                                ObjectIndex, UniqueNumber, AvatarInfo.mG_ACTION_INFO);
}

bool PlayerActor::SharesParty(const PlayerActor& other) const {
    return other.AvatarInfo.mPartyName == AvatarInfo.mPartyName;
}

void PlayerActor::CallParty(float) {
    // EndWith is asked only when the motion is over, and the sound and the change follow only if
    // it agrees.
    if (!MotionOver() || !EndWith(Gathering))
        return;
    if (IsOwn()) {
        const Ref<UIInGame> hud = UIInGame::Instance();
        if (hud && InGameManager::Instance()->mAUTO_COMBAT_STATE)
            hud->OnClickAutoCombat();
        Global().PLAY_UI_EFFECT_SOUND(418);
    }
    Change(Gathering, true, true);
}

void PlayerActor::Gather(float) {
    const bool casts = AvatarInfo.mG_ACTION_INFO.mSkillIndex != 0;
    if (casts)
        MarkPlaces();
    // For other players only the marks are made here. The own caster waits for four members, the
    // own member for a caster who is already releasing.
    if (IsOwn() && !INPUT_FOR_STOP() && (casts ? IsPartyComplete() : IsCasterReleasing()))
        Release();
}

/// Some skills are nobody else's business.
void PlayerActor::MarkPlaces() {
    constexpr int32_t Own = 0, Others = 5;
    const int32_t skill = AvatarInfo.mG_ACTION_INFO.mSkillIndex;
    // The caster may be somebody else, so his party is compared with that of the own player.
    // Outsiders get the effects in sort 5, and none at all for skills 79 and 81.
    const bool shared = SharesParty(*InGameManager::OwnPlayer());
    if (shared || (skill != 79 && skill != 81))
        for (const int32_t value : {1, 2, 3, 4, Gathering})
            CreatePartySkillEffect(shared ? Own : Others, value);
}

bool PlayerActor::IsPartyComplete() const {
    return std::ranges::all_of(MemberNumbers, [&](int32_t number) { return IsTaken(MemberPlace(AvatarInfo, number)); });
}

/// By a member who has come for the skill.
bool PlayerActor::IsTaken(const Vec3& place) const {
    return std::ranges::any_of(InGameManager::Instance()->Players, [&](const Ref<PlayerActor>& player) {
        // The caster does not fill a place himself, since his mSkillIndex is not 0.
        return Does(*player, Gathering, false) && SharesParty(*player) && IsBeside(*player, place);
    });
}

bool PlayerActor::JoinPartySkill() {
    for (const Ref<PlayerActor>& caster : InGameManager::Instance()->Players) {
        if (!Does(*caster, Gathering, true) || !SharesParty(*caster))
            continue;
        // Finds the lowest numbered place within reach; when that one is taken, the next caster is
        // tried, not the next place.
        const auto number = std::ranges::find_if(
            MemberNumbers, [&](int32_t number) { return IsBeside(*this, MemberPlace(caster->AvatarInfo, number)); });
        if (number == std::end(MemberNumbers) || IsTaken(MemberPlace(caster->AvatarInfo, *number)))
            continue;
        // A rider asks for StandRiding, which IsTaken does not count, so this request alone does
        // not fill the place.
        G_ACTION_INFO join = Next(mVehicleActor ? int32_t(PlayerAction::StandRiding) : Gathering, 0);
        join.mFront = GET_FRONT_ANGLE(join.mFront, caster->GetCoord1());
        join.mCoord_2 = join.mCoord_1.Clone();
        Request(join); // in the next frame again, if need be
        return true;
    }
    return false;
}

bool PlayerActor::IsCasterReleasing() const {
    return std::ranges::any_of(InGameManager::Instance()->Players, [&](const Ref<PlayerActor>& player) {
        return Does(*player, Releasing, true) && SharesParty(*player);
    });
}

void PlayerActor::Release() {
    G_ACTION_INFO release = Next(Releasing, 0);
    release.mCoord_2 = release.mCoord_1.Clone();
    // Keeping the skill index is what lets IsCasterReleasing recognise the caster and pass over
    // the members.
    release.mSkillIndex = AvatarInfo.mG_ACTION_INFO.mSkillIndex;
    const bool casts = release.mSkillIndex != 0;
    if (casts)
        CreatePartySkillEffect(1, Releasing);
    if (Request(release) && casts)
        Global().PLAY_UI_EFFECT_SOUND(419);
}

void PlayerActor::CastTogether(float time) {
    constexpr int32_t Great = 80;
    if (AvatarInfo.mG_ACTION_INFO.mSkillIndex == Great)
        CreatePartySkillEffect(2, Great);
    CastBuff(time);
}
