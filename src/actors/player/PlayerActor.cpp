#include "actors/player/PlayerActor.h"

#include "actors/model/G_AVATAR_SET_INFO.h"
#include "engine/base/Log.h"
#include "engine/scene/Description.h"
#include "net/records/G_OBJECT_FOR_AVATAR.h"

using namespace engine;

PlayerActor::PlayerActor() : AvatarInfo(kept.Make<G_OBJECT_FOR_AVATAR>()), avatarSetInfoList(MAX_SETS) {}
PlayerActor::~PlayerActor() = default;

DESCRIBE(PlayerActor, Component);

Vec3 PlayerActor::GetCoord1() const {
    return AvatarInfo.mG_ACTION_INFO.Place();
}

void PlayerActor::ResetForceEquipment(int32_t) {
    NOT_BUILT();
}

void PlayerActor::ResetLockAndFreeSkill() {
    NOT_BUILT();
}

bool PlayerActor::Initialize() {
    NOT_BUILT();
}

void PlayerActor::Set(int32_t, int32_t, int32_t, const G_OBJECT_FOR_AVATAR&, bool) {
    NOT_BUILT();
}

void PlayerActor::Off() {
    NOT_BUILT();
}

void PlayerActor::R_G_ACTION_INFO_OK(const G_ACTION_INFO&) {
    NOT_BUILT();
}

void PlayerActor::SetAnimEndTime() {
    NOT_BUILT();
}

void PlayerActor::Logic(float) {
    NOT_BUILT();
}

void PlayerActor::ForceIdle() {
    NOT_BUILT();
}

void PlayerActor::PetLevelUpFX() {
    NOT_BUILT();
}

void PlayerActor::SetLODLevel(int32_t) {
    NOT_BUILT();
}

void PlayerActor::ActivatePartsBase(bool) {
    NOT_BUILT();
}

void PlayerActor::ActivateBuffEffects(int32_t, bool) {
    NOT_BUILT();
}

void PlayerActor::UpdateShadowCastingMode(int32_t, bool) {
    NOT_BUILT();
}

void PlayerActor::ResetShadowCastingMode() {
    NOT_BUILT();
}

void PlayerActor::updateForRootEffectFollowing() {
    NOT_BUILT();
}

void PlayerActor::updateForOutLawStateForNameLabel() {
    NOT_BUILT();
}

void PlayerActor::updateForHeadHudFollowing() {
    NOT_BUILT();
}

void PlayerActor::VisibleUIInfo(bool) {
    NOT_BUILT();
}

void PlayerActor::SetActiveLockOnIcon(bool) {
    NOT_BUILT();
}

bool PlayerActor::IsActiveLockOnIcon() const {
    NOT_BUILT();
}
