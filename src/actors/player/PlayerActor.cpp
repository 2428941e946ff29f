#include "actors/player/PlayerActor.h"

#include "actors/model/G_AVATAR_SET_INFO.h"
#include "engine/base/Log.h"
#include "net/records/G_OBJECT_FOR_AVATAR.h"

using namespace engine;

PlayerActor::PlayerActor() : AvatarInfo(kept.Make<G_OBJECT_FOR_AVATAR>()), avatarSetInfoList(MAX_SETS) {}
PlayerActor::~PlayerActor() = default;

Vec3 PlayerActor::GetCoord1() const {
    const Array<float>& place = AvatarInfo.mG_ACTION_INFO.mCoord_1;
    return {place[0], place[1], place[2]};
}

void PlayerActor::ResetForceEquipment(int32_t) {
    NOT_BUILT();
}

void PlayerActor::ResetLockAndFreeSkill() {
    NOT_BUILT();
}
