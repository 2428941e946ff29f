#include "actors/player/PlayerActor.h"

#include "actors/model/G_AVATAR_SET_INFO.h"
#include "core/UtilitySetting.h"
#include "engine/scene/Description.h"
#include "net/records/G_OBJECT_FOR_AVATAR.h"

using namespace engine;

PlayerActor::PlayerActor() : AvatarInfo(kept.Make<G_OBJECT_FOR_AVATAR>()), avatarSetInfoList(MAX_SETS) {}
PlayerActor::~PlayerActor() = default;

DESCRIBE(PlayerActor, Component);

bool PlayerActor::IsYoungJa() const {
    return AvatarInfo.mGMState != 0;
}

bool PlayerActor::IsYoungJaVisible() const {
    return AvatarInfo.mGMState == 1;
}

bool PlayerActor::IsYoungJaButIsInvisible() const {
    return AvatarInfo.mGMState == 2;
}

Vec3 PlayerActor::GetCoord1() const {
    return AvatarInfo.mG_ACTION_INFO.Place();
}

float PlayerActor::GetObjectHeight() const {
    return mVehicleActor ? 2.5f : 1.8f;
}

int32_t PlayerActor::GetAvatarTribe() const {
    return UtilitySetting::IsBattleFieldZone() ? 2 : AvatarInfo.mTribe[0];
}

bool PlayerActor::IsCostumeVisible() const {
    return AvatarInfo.mCostumeViewState == 1;
}

bool PlayerActor::IsCastleCostumeVisible() const {
    return AvatarInfo.mCastleCostumeViewState == 0;
}

bool PlayerActor::IsCastleCostumeEquipped() const {
    return AvatarInfo.mCastleCostumeState == 1;
}
