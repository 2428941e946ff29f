#include "ui/hud/UIInGameActorInfo.h"

#include "actors/monster/EnemyActor.h"
#include "actors/player/PlayerActor.h"
#include "actors/world/NPCActor.h"
#include "engine/base/Log.h"

void UIInGameActorInfo::reset() {
    NOT_BUILT();
}

void UIInGameActorInfo::SetUpdate_ActorNameInfo(const std::string&, const Color&, const Color&) {
    NOT_BUILT();
}

void UIInGameActorInfo::SetActive_PICK_PlayerActor(const Ref<PlayerActor>&, bool) {
    NOT_BUILT();
}

void UIInGameActorInfo::SetActive_PICK_NPCActor(const Ref<NPCActor>&, bool) {
    NOT_BUILT();
}

void UIInGameActorInfo::SetActive_PICK_EnemyActor(const Ref<EnemyActor>&) {
    NOT_BUILT();
}

void UIInGameActorInfo::SetActive_TargetActorInfo(int32_t, const Ref<SceneObject>&, int32_t) {
    NOT_BUILT();
}

void UIInGameActorInfo::SetUpdate_EnemeyHpInfo(int32_t, int32_t, const Ref<EnemyActor>&) {
    NOT_BUILT();
}
