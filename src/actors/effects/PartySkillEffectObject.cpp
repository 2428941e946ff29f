/*
 * Decides whether a mark of a party skill still has a reason to show. Set stores the kind of mark
 * and who began it; Logic then asks HasReason, which reads the caster's present action, skill and
 * party and compares the party with the own player's. Losing the reason clears mValidState but
 * destroys nothing: that takes a call of DestroySelf.
 */
#include "actors/effects/PartySkillEffectObject.h"

#include "actors/player/PlayerActor.h"
#include "engine/scene/Description.h"
#include "engine/scene/SceneObject.h"
#include "records/G_OBJECT_FOR_AVATAR.h"
#include "world/InGameManager.h"

using namespace engine;

DESCRIBE(PartySkillEffectObject, Component);

void PartySkillEffectObject::Set(int32_t tSortValue_1, int32_t tSortValue_2, int32_t, int32_t tMasterObjectSort,
                                 int32_t tMasterObjectServerIndex, int32_t tMasterObjectUniqueNumber) {
    mValidState = true;
    mSortValue_1 = tSortValue_1;
    mSortValue_2 = tSortValue_2;
    mMasterObjectSort = tMasterObjectSort;
    mMasterObjectServerIndex = tMasterObjectServerIndex;
    mMasterObjectUniqueNumber = tMasterObjectUniqueNumber;
}

void PartySkillEffectObject::Logic(float) {
    mValidState = HasReason();
}

bool PartySkillEffectObject::HasReason() const {
    // Other sorts count as gone, since place is used below as an index into Players.
    const int32_t place = mMasterObjectSort == InGameManager::PlayerSort ? GetMasterClientIndex() : -1;
    if (place == -1)
        return false;
    const G_OBJECT_FOR_AVATAR& caster = InGameManager::Instance()->Players[place]->AvatarInfo;
    const std::string& ownParty = InGameManager::OwnPlayer()->AvatarInfo.mPartyName;
    const bool sameParty = caster.mPartyName == ownParty;
    const int32_t action = caster.mG_ACTION_INFO.mIndex, skill = caster.mG_ACTION_INFO.mSkillIndex;
    const bool needsParty = skill == 79 || skill == 81;
    // Two players without a party have equal, empty names, so sameParty holds for them; together
    // does not.
    const bool together = !ownParty.empty() && sameParty;

    // During action 59, skills 79 and 81 need a common party for both stance marks. For any other
    // skill exactly one of the two has a reason: Stance when the names match, StanceOfOthers when
    // they differ. The Begun kinds last through action 60 as well.
    switch (mSortValue_1) {
    case Stance:
        return action == 59 && (needsParty ? together : sameParty);
    case StanceOfOthers:
        return action == 59 && (needsParty ? together : !sameParty);
    case Begun:
        return (action == 59 || action == 60) && (!needsParty || together);
    case BegunToo:
        return action == 59 || action == 60;
    default:
        return false;
    }
}

// Destroys the scene object that carries this component, and the component goes with it.
void PartySkillEffectObject::DestroySelf() {
    mValidState = false;
    Destroy(Object());
}

int32_t PartySkillEffectObject::GetMasterClientIndex() const {
    return InGameManager::Instance()->GET_OBJECT_CLIENT_INDEX(mMasterObjectSort, mMasterObjectServerIndex,
                                                              mMasterObjectUniqueNumber);
}
