#pragma once

#include "engine/Engine.h"

#include <vector>

namespace engine {
class BoxCollider;
}
class EnemyActor;

enum class GuradDoorDir : int32_t { LEFT, RIGHT };
enum class GuardDoorState : int32_t { BROKEN = -1, IDLE, BREAK };

/// The two gates of the vagabonds' town. Each stands as long as one of the guard towers around it does.
class VegabondTownGuardDoorManager : public Component {
public:
    static constexpr float DIST_DOOR_TO_GUARD_TOWERS = 5000; // squared

    Array<Ref<engine::BoxCollider>> DoorColliders{2};
    Array<Ref<SceneObject>> GuardDoorRoot{2}; // by GuradDoorDir, each with the whole gate and the broken one
    std::vector<Ref<EnemyActor>> LeftGuardTowers, RightGuardTowers;

    static void Describe(Description& d);

private:
    void Created() override;
    void Started() override;
    void Collect();
    void Show(GuradDoorDir side, GuardDoorState state) const;
};
