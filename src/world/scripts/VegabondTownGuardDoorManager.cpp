/*
 * Watches the monsters around two gates and shows each gate whole or broken. Collect runs on a
 * timer, gathers the monsters near each gate anew, and passes the state that follows from them to
 * Show. Created has to find the gates' objects first, since Show draws on them.
 */
#include "world/scripts/VegabondTownGuardDoorManager.h"

#include "actors/monster/EnemyActor.h"
#include "engine/scene/Description.h"
#include "engine/space/BoxCollider.h"
#include "records/G_OBJECT_FOR_MONSTER.h"
#include "records/MonsterAction.h"
#include "ui/framework/Widgets.h"
#include "world/InGameManager.h"

using namespace engine;

namespace {

using Towers = std::vector<Ref<EnemyActor>>;

/// Places of the pool count whether somebody is in them or not.
Towers Near(const Vec3& gate) {
    // The limit is a squared distance, so 5000 reaches about 70.7 units. Without an InGameManager
    // the list stays empty.
    Towers towers;
    if (const Ref<InGameManager> play = InGameManager::Instance())
        for (const Ref<EnemyActor>& monster : play->Enemys)
            if (DistanceSquared(monster->GetCoord1(), gate) < VegabondTownGuardDoorManager::DIST_DOOR_TO_GUARD_TOWERS)
                towers.push_back(monster);
    return towers;
}

GuardDoorState StateBehind(const Towers& towers) {
    // One tower that is not dying is enough. An empty list gives BREAK, so a gate with no monster
    // near it shows as broken.
    const bool stands = std::ranges::any_of(towers, [](const Ref<EnemyActor>& tower) {
        return tower->MonsterInfo.mG_ACTION_INFO.mIndex != MonsterAction::Die;
    });
    return stands ? GuardDoorState::IDLE : GuardDoorState::BREAK;
}

} // namespace

DESCRIBE(VegabondTownGuardDoorManager, Component, DoorColliders, GuardDoorRoot);

void VegabondTownGuardDoorManager::Created() {
    for (const GuradDoorDir side : {GuradDoorDir::RIGHT, GuradDoorDir::LEFT}) {
        // The enum's value is also the child's place: 0 is the left gate, 1 the right.
        GuardDoorRoot[int(side)] = Object().Child(int(side));
        Show(side, GuardDoorState::IDLE);
    }
}

void VegabondTownGuardDoorManager::Started() {
    constexpr float first = 1, again = 1.2f, interval = 0.2f;
    CallLater(&VegabondTownGuardDoorManager::Collect, first);
    // Repeats every 0.2 seconds, beginning 0.2 after the single first call.
    CallEvery(&VegabondTownGuardDoorManager::Collect, again, interval);
}

void VegabondTownGuardDoorManager::Collect() {
    constexpr Vec3 gate{461.5f, 0, 0};
    // The gates mirror each other across x = 0: left at -461.5, right at 461.5.
    LeftGuardTowers = Near(-gate);
    RightGuardTowers = Near(gate);
    Show(GuradDoorDir::LEFT, StateBehind(LeftGuardTowers));
    Show(GuradDoorDir::RIGHT, StateBehind(RightGuardTowers));
}

void VegabondTownGuardDoorManager::Show(GuradDoorDir side, GuardDoorState state) const {
    const Ref<SceneObject>& gate = GuardDoorRoot[int(side)];
    if (!gate)
        return;
    // Exactly one of the two is on: child 0 for IDLE, child 1 for both other states.
    UtilitySetting::SET_ACTIVE_GAMEOBJECT(state == GuardDoorState::IDLE, gate->Child(0));
    UtilitySetting::SET_ACTIVE_GAMEOBJECT(state != GuardDoorState::IDLE, gate->Child(1));
}
