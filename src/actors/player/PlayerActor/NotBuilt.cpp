// Operations of players whose own work comes later.

#include "actors/player/PlayerActor.h"
#include "engine/base/Log.h"

using namespace engine;

bool PlayerActor::Initialize() {
    NOT_BUILT();
}

void PlayerActor::Set(int32_t, int32_t, int32_t, const G_OBJECT_FOR_AVATAR&, bool) {
    NOT_BUILT();
}

void PlayerActor::Off() {
    NOT_BUILT();
}

Vec3 PlayerActor::GetTargetLocate(int32_t, int32_t, int32_t) const {
    NOT_BUILT();
}

Vec3 PlayerActor::GetTargetSkillLocate(int32_t) const {
    NOT_BUILT();
}

void PlayerActor::ChangeChannel(int32_t) {
    NOT_BUILT();
}

void PlayerActor::PetLevelUpFX() {
    NOT_BUILT();
}

void PlayerActor::R_G_ACTION_INFO_OK(const G_ACTION_INFO&) {
    NOT_BUILT();
}

void PlayerActor::CHANGE_ACTION(int32_t, bool, bool, bool, bool, int32_t) {
    NOT_BUILT();
}

float PlayerActor::GetMotionSpeed() const {
    NOT_BUILT();
}

void PlayerActor::SetAnimEndTime() {
    NOT_BUILT();
}

void PlayerActor::HitEffect(int32_t) {
    NOT_BUILT();
}

void PlayerActor::BulletHitEffect() {
    NOT_BUILT();
}

void PlayerActor::ResetLockAndFreeSkill() {
    NOT_BUILT();
}

void PlayerActor::Logic(float) {
    NOT_BUILT();
}

bool PlayerActor::CHECK_ACTION_COMMAND_POSSIBLE(bool) const {
    NOT_BUILT();
}

bool PlayerActor::CHECK_MOVE_ACTION_STATE() const {
    NOT_BUILT();
}

bool PlayerActor::IsLJumping() const {
    NOT_BUILT();
}

float PlayerActor::GET_FRONT_ANGLE(float, int32_t, int32_t, int32_t) const {
    NOT_BUILT();
}

float PlayerActor::GET_FRONT_ANGLE(float, const Vec3&) const {
    NOT_BUILT();
}

bool PlayerActor::CHECK_INVENTORY_SPACE(const ITEM_FACTOR&) {
    NOT_BUILT();
}

void PlayerActor::SetChangeWEAPONIDLE() {
    NOT_BUILT();
}

void PlayerActor::ForceIdle() {
    NOT_BUILT();
}

bool PlayerActor::DO_SKILL(int32_t, bool, bool, int32_t) {
    NOT_BUILT();
}

bool PlayerActor::DO_REGION_ATTACK_SKILL(int32_t) {
    NOT_BUILT();
}

bool PlayerActor::DO_NORMAL_ATTACK(bool, bool) {
    NOT_BUILT();
}

bool PlayerActor::DO_S_JUMP() {
    NOT_BUILT();
}

bool PlayerActor::DO_SITDOWN_AND_STAND() {
    NOT_BUILT();
}

bool PlayerActor::DO_GREET() {
    NOT_BUILT();
}

bool PlayerActor::DO_CHARGESIGN() {
    NOT_BUILT();
}

bool PlayerActor::DO_CHEER() {
    NOT_BUILT();
}

bool PlayerActor::DO_DRINK() {
    NOT_BUILT();
}

bool PlayerActor::DO_DICE() {
    NOT_BUILT();
}

int32_t PlayerActor::GetSkillGrade(int32_t) const {
    NOT_BUILT();
}

int32_t PlayerActor::FreeIdleIndex() const {
    NOT_BUILT();
}

bool PlayerActor::LoadModel() {
    NOT_BUILT();
}

void PlayerActor::ResetForceEquipment(int32_t) {
    NOT_BUILT();
}

void PlayerActor::OnYoungJaVisibleChange() {
    NOT_BUILT();
}

void PlayerActor::LoadFaceSkin() {
    NOT_BUILT();
}

void PlayerActor::LoadHeadSkin() {
    NOT_BUILT();
}

void PlayerActor::LoadBodySkin() {
    NOT_BUILT();
}

void PlayerActor::LoadFootSkin() {
    NOT_BUILT();
}

void PlayerActor::LoadCapeSkin() {
    NOT_BUILT();
}

void PlayerActor::LoadWeapon() {
    NOT_BUILT();
}

void PlayerActor::LoadDeco1() {
    NOT_BUILT();
}

void PlayerActor::LoadDeco2() {
    NOT_BUILT();
}

void PlayerActor::LoadMask() {
    NOT_BUILT();
}

void PlayerActor::LoadCostume() {
    NOT_BUILT();
}

void PlayerActor::LoadCastleCostume() {
    NOT_BUILT();
}

void PlayerActor::LoadEventCostume() {
    NOT_BUILT();
}

void PlayerActor::LoadBattleFieldTopRankCostume() {
    NOT_BUILT();
}

void PlayerActor::FreeBodySkin() {
    NOT_BUILT();
}

void PlayerActor::FreeFootSkin() {
    NOT_BUILT();
}

void PlayerActor::FreeCapeSkin() {
    NOT_BUILT();
}

void PlayerActor::FreeDeco1() {
    NOT_BUILT();
}

void PlayerActor::FreeDeco2() {
    NOT_BUILT();
}

void PlayerActor::FreeMask() {
    NOT_BUILT();
}

void PlayerActor::FreeCostume() {
    NOT_BUILT();
}

void PlayerActor::FreeCastleCostume() {
    NOT_BUILT();
}

void PlayerActor::FreeEventCostume() {
    NOT_BUILT();
}

void PlayerActor::FreeBattleFieldTopRankCostume() {
    NOT_BUILT();
}

void PlayerActor::LoadPet() {
    NOT_BUILT();
}

void PlayerActor::FreePet() {
    NOT_BUILT();
}

void PlayerActor::LoadAnimal() {
    NOT_BUILT();
}

void PlayerActor::LoadVehicle() {
    NOT_BUILT();
}

void PlayerActor::LoadVehicle_Saddle() {
    NOT_BUILT();
}

void PlayerActor::LoadVehicle_EquipImproveEffect() {
    NOT_BUILT();
}

void PlayerActor::ConditionalSummonAnimal() {
    NOT_BUILT();
}

void PlayerActor::VanishAnimal() {
    NOT_BUILT();
}

void PlayerActor::RefreshVehicleEffect_AvatarEquipment() {
    NOT_BUILT();
}

void PlayerActor::OnVehicleShowChange(int32_t) {
    NOT_BUILT();
}

void PlayerActor::SetSuperPowerEffect() {
    NOT_BUILT();
}

void PlayerActor::SetWeaponEffect() {
    NOT_BUILT();
}

void PlayerActor::LoadBulletEffect(bool) {
    NOT_BUILT();
}

std::string PlayerActor::GetMotionEffectName_Common() const {
    NOT_BUILT();
}

void PlayerActor::ActivateBuffEffects(int32_t, bool) {
    NOT_BUILT();
}

void PlayerActor::ActivateUIInfo(int32_t, bool) {
    NOT_BUILT();
}

void PlayerActor::UpdateShadowCastingMode(int32_t, bool) {
    NOT_BUILT();
}

void PlayerActor::ResetShadowCastingMode() {
    NOT_BUILT();
}

void PlayerActor::SetLODLevel(int32_t) {
    NOT_BUILT();
}

void PlayerActor::ActivatePartsBase(bool) {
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

void PlayerActor::Set_GuildIcon() {
    NOT_BUILT();
}

void PlayerActor::SetActiveLockOnIcon(bool) {
    NOT_BUILT();
}

bool PlayerActor::IsActiveLockOnIcon() const {
    NOT_BUILT();
}
