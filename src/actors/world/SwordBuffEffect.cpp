/*
 * Shows as many swords as a player has running buffs, and lets them trail after him. SetObject
 * ties the swords to a player and sets their number, and Refresh does so again for those already
 * tied to him. Frame moves the whole group, and does nothing until SetObject has named a player.
 */
#include "actors/world/SwordBuffEffect.h"

#include "actors/player/PlayerActor.h"
#include "core/S01_GLOBAL_OBJECT.h"
#include "engine/base/Clock.h"
#include "engine/base/Random.h"
#include "engine/scene/Description.h"
#include "engine/scene/Stage.h"
#include "engine/space/ClipPlayer.h"
#include "records/G_OBJECT_FOR_AVATAR.h"
#include "ui/contents/battlefield/BattleFieldUserBuffData.h"

#include <algorithm>

using namespace engine;

namespace {

int32_t ActiveBuffs(const std::string& player) {
    const auto& all = Global().dicUserBuffList;
    const auto found = all.find(player);
    if (found == all.end() || !found->second)
        return 0;
    return int32_t(std::ranges::count_if(found->second->listActiveBuffDatas,
                                         [](const auto& buff) { return buff.remainTime > 0; }));
}

/// Each from another moment on, so that they do not move in step.
void Swing(const Ref<SceneObject>& sword) {
    const Ref<SceneObject> blade = sword->Child(0);
    const Ref<ClipPlayer> motion = blade ? blade->Get<ClipPlayer>() : nullptr;
    if (motion && motion->Play("Idle.FX_Sword_001"))
        motion->State("Idle.FX_Sword_001")->SetNormalisedTime(RandomFloat(0, 1));
}

} // namespace

void SwordBuffEffect::SetObject(const std::string& avataName, PlayerActor& Actor) {
    playerActor = Actor;
    const int32_t buffs = ActiveBuffs(avataName);
    for (int32_t place = 0; place < listSwordObject.Length(); ++place) {
        const Ref<SceneObject>& sword = listSwordObject[place];
        // With 3 buffs and 5 swords, places 0 to 2 are shown. A sword that is right already is
        // skipped, so its motion does not jump to another moment.
        if (!sword || sword->Active() == (place < buffs))
            continue;
        sword->SetActive(place < buffs);
        if (place < buffs)
            Swing(sword);
    }
}

void SwordBuffEffect::Refresh(PlayerActor& player) {
    // Only root objects are looked at, so swords that hang below another object are not found.
    for (const Ref<SceneObject>& root : RootObjects())
        if (const Ref<SwordBuffEffect> swords = root->Get<SwordBuffEffect>(); swords && swords->playerActor == player)
            swords->SetObject(player.AvatarInfo.mAvatarName, player);
}

void SwordBuffEffect::Frame() {
    constexpr float leftBehind = 50, there = 0.001f; // squared distances
    if (!playerActor)
        return;
    const SceneObject& player = playerActor->Object();
    const Vec3 place = Object().Position(), way = player.Position() - place;
    const float distance = glm::dot(way, way);
    // More than about 7.1 units away, the root of 50, they jump to the player instead of flying
    // there.
    if (distance > leftBehind) {
        Object().SetPosition(player.Position());
        Object().SetRotation(player.Rotation());
        return;
    }
    // The height is left out so that the swords stay upright, and a way of no length has no
    // direction to look in.
    if (way.x != 0 || way.z != 0)
        Object().SetRotation(LookRotation({way.x, 0, way.z}));
    if (distance > there)
        Object().SetPosition(Lerp(place, player.Position(), FrameTime() * posSpeed));
}

DESCRIBE(SwordBuffEffect, Component, listSwordObject);
