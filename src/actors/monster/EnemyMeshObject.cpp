/*
 * Show turns one list of parts on and the other off in the same call, and passes over empty
 * entries.
 */
#include "actors/monster/EnemyMeshObject.h"

#include "engine/scene/Description.h"
#include "engine/scene/SceneObject.h"

using namespace engine;

DESCRIBE(EnemyMeshObject, Component, fullHP, halfHP);

void EnemyMeshObject::Show(bool half) {
    const auto show = [](const std::vector<Ref<SceneObject>>& parts, bool on) {
        for (const Ref<SceneObject>& part : parts)
            if (part)
                part->SetActive(on);
    };
    show(fullHP, !half);
    show(halfHP, half);
}
