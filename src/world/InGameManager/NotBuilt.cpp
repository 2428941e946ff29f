// Operations of the play scene whose own work comes later.

#include "engine/base/Log.h"
#include "world/InGameManager.h"

using namespace engine;

void InGameManager::Initialize_Effects() {
    NOT_BUILT();
}

void InGameManager::loadBattleEffects() {
    NOT_BUILT();
}

void InGameManager::loadBattleHuds() {
    NOT_BUILT();
}

void InGameManager::loadBattleHitHuds() {
    NOT_BUILT();
}

void InGameManager::loadBattleExpHuds() {
    NOT_BUILT();
}

void InGameManager::Update_Effects(float) {
    NOT_BUILT();
}

void InGameManager::CREATE_EFFECT_OBJECT(int32_t, int32_t, int32_t, int32_t, int32_t, int32_t, const G_ACTION_INFO&,
                                         int32_t, bool) {
    NOT_BUILT();
}

void InGameManager::CREATE_NPC_STATE_EFFECT_OBJECT(int32_t, int32_t, int32_t, int32_t, int32_t, int32_t,
                                                   const G_OBJECT_FOR_NPC&, int32_t) {
    NOT_BUILT();
}

void InGameManager::CREATE_EFFECT_OBJECT_FOR_ANIMAL(int32_t, int32_t, int32_t, int32_t, int32_t, int32_t, int32_t) {
    NOT_BUILT();
}

int32_t InGameManager::GetAvailableIndexInEffectArray(int32_t) const {
    NOT_BUILT();
}

void InGameManager::DELETE_EFFECT_OBJECT_RAIDBOSS_EFFECT(int32_t, int32_t, int32_t, int32_t, int32_t) {
    NOT_BUILT();
}

void InGameManager::CREATE_PARTY_SKILL_EFFECT_OBJECT(int32_t, int32_t, int32_t, int32_t, int32_t, int32_t,
                                                     const G_ACTION_INFO&) {
    NOT_BUILT();
}

void InGameManager::LoadSingleEffectFirecracker(const std::string&, const std::string&) {
    NOT_BUILT();
}

void InGameManager::LoadSingleEffectObject(int32_t, int32_t, float, float, const Ref<SceneObject>&) {
    NOT_BUILT();
}

void InGameManager::SetBattleHudsObject(int32_t, const Ref<SceneObject>&, int32_t, bool) {
    NOT_BUILT();
}

void InGameManager::SetBattleExpHudObject(int32_t) {
    NOT_BUILT();
}

void InGameManager::SetBattleEffectHudObject(int32_t, const Ref<SceneObject>&) {
    NOT_BUILT();
}
