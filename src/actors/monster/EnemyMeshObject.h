#pragma once

#include "engine/Engine.h"

#include <vector>

/// The parts of a monster's model that show how much life it has left.
class EnemyMeshObject : public Component {
public:
    std::vector<Ref<SceneObject>> fullHP; // above half of it
    std::vector<Ref<SceneObject>> halfHP;

    void Show(bool half);

    static void Describe(Description& d);
};
